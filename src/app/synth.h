// A small synthesiser. A timbre is a few voices, each a row of numbers; what it plays is the same every time.
#pragma once
#include <map>
#include <span>
#include <string>
#include <tuple>
#include <vector>

constexpr int sample_rate = 44100;

enum class Waveform { sine, triangle, saw, pulse, noise, pluck };

struct Voice {  // times are in seconds; a decay is the time in which a sound falls to a third
    Waveform wave = Waveform::sine;
    double gain = 1, pan = 0, room = 0;  // room: how much of it echoes
    double ratio = 1, hz = 0;            // a multiple of the note's pitch, or a pitch of its own
    double after = 0, attack = 0.002, decay = 0.3, sustain = 0, release = 0.05;
    double bend = 0, bend_time = 0.05;  // begins so many semitones off and glides home
    double vibrato = 0, vibrato_hz = 5.5;
    double fm_ratio = 1, fm = 0, fm_decay = 0.3;  // a second sine that shakes the first
    double width = 0.5;                           // of a pulse
    double bright = 0.5;                          // of a plucked string
    double spread = 0;                            // two of it, so many semitones apart, left and right
    double low = 0, band = 0, high = 0;           // what a filter lets pass, in hertz
    double sweep = 0, sweep_time = 0.1;           // the filter begins so many octaves off
    double ring = 0.7;                            // how sharply it resonates
};
using Timbre = std::vector<Voice>;

struct Moment {  // one sample for each ear
    float left = 0, right = 0;
};
using Recording = std::vector<Moment>;

struct Note {
    double at = 0, length = 0.1, hz = 0, loudness = 1, pan = 0;
};

// Where notes are gathered. A loop lets what rings on past its end sound at its beginning.
class Tape {
public:
    explicit Tape(double loop_seconds = 0);
    void play(const Timbre&, const Note&, double room = 0);  // the timbre has to outlive the tape
    Recording develop();                                     // the echoes of the room come in here

private:
    // A tune repeats itself: each note is sung once, then copied.
    const std::vector<float>& sung(const Voice&, double hz, double length);
    std::map<std::tuple<const Voice*, long, long>, std::vector<float>> songbook;
    void add(const std::vector<float>& sound, const Note&, double room);
    Recording dry, room;
    bool loop;
};

void soften_peaks(std::span<Moment>);
void level(Recording&, double loudness);  // as loud to the ear as every other recording levelled so

// A sound with a name: an effect or an instrument.
struct Patch {
    Timbre voices;
    double length = 0.1;            // how long an effect is held
    double takes = 4, variety = 1;  // recorded so many times, over a range of so many semitones
    double at_once = 3;             // no more of them together
};
using Patches = std::map<std::string, Patch>;

// A paragraph a patch: its name and dials, then a row for each voice.
Patches read_patches(const std::string& file);
