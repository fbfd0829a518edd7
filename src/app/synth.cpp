/*
 * Reads timbres from text, sings them sample by sample and mixes the notes into stereo recordings.
 * Tape::play hands each voice to sung, which lets sing run once for a given voice, pitch and
 * length; add then mixes that mono sound into two buffers, dry and room. develop sends room
 * through the echoes, adds them to dry and moves dry out, so it has to be the last call on a tape.
 * Noise starts from one fixed state each time, so the same input gives the same samples.
 */
#include "app/synth.h"

#include "app/rows.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <optional>

namespace {

constexpr double turn_of_circle = 2 * std::numbers::pi;
constexpr int breath = 16;  // pitch and filter move on after so many samples
constexpr double inaudible = 4e-4;

double semitones(double count) { return std::exp2(count / 12); }

// The table has one entry more than steps, so that the last step has a right-hand neighbour too. A
// quarter turn gives place 512, where the sine is 1.
double sine(double turns) {
    constexpr int steps = 2048;
    static const auto table = [] {
        std::array<double, steps + 1> values;
        for (int i = 0; i <= steps; i++) values[i] = std::sin(turn_of_circle * i / steps);
        return values;
    }();
    double place = (turns - std::floor(turns)) * steps;
    int i = static_cast<int>(place);
    return table[i] + (table[i + 1] - table[i]) * (place - i);
}

// A xorshift generator. Its state must not be zero, or it would stay zero for ever.
class Hiss {
public:
    double next() {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state * 0x1p-31 - 1;
    }

private:
    std::uint32_t state = 0x9e3779b9;
};

// Rounds the jump of a saw or a pulse, which would whistle at pitches that are not in the note.
double rounding(double phase, double step) {
    // Near -1 just after the jump and near 1 just before it. saw subtracts this, so both sides
    // meet at 0. A step below 0.5 keeps the two ranges apart.
    if (phase < step) return -(1 - phase / step) * (1 - phase / step);
    if (phase > 1 - step) return (1 - (1 - phase) / step) * (1 - (1 - phase) / step);
    return 0;
}

double saw(double phase, double step) { return 2 * phase - 1 - rounding(phase, step); }

// A string that is plucked: a burst of noise runs round a loop as long as one swing of it, and softens.
class PluckedString {
public:
    PluckedString(const Voice& voice, double hz) {
        // For 441 Hz a swing is 100 samples: 99 in the line, half of one in the softening and a
        // rest of 0.5 for the tuning filter, whose factor is then 1/3.
        double period = sample_rate / hz - 0.5;  // the softening takes half a sample
        line.resize(std::max(2, static_cast<int>(period)));
        double rest = period - static_cast<int>(period);
        tuning = (1 - rest) / (1 + rest);
        keep = std::exp(-1 / (hz * voice.decay));
        Hiss hiss;
        double soft = 0, mean = 0;
        for (double& sample : line) {
            soft += (hiss.next() - soft) * voice.bright;
            mean += (sample = soft) / line.size();
        }
        double power = 0;
        for (double& sample : line) power += (sample - mean) * (sample - mean) / line.size();
        // The softening hardly weakens a mean as it goes round the loop, so it is taken out.
        // Dividing by the root of the power makes a dull string begin as loud as a bright one.
        for (double& sample : line) sample = (sample - mean) * 0.4 / std::sqrt(power);
    }
    double next() {
        double now = line[place];
        double softened = keep * 0.5 * (now + before);
        before = now;
        // Delays by the fraction of a sample that the line cannot hold.
        tuned = tuning * (softened - tuned) + last_softened;
        last_softened = softened;
        line[place] = tuned;
        if (++place == line.size()) place = 0;
        return now;
    }

private:
    std::vector<double> line;
    std::size_t place = 0;
    double keep, tuning, before = 0, tuned = 0, last_softened = 0;
};

class Filter {  // a state-variable filter, which stays calm while its pitch moves
public:
    // With one of the three set, the sum is that one; with none it is 0 and the filter lets
    // everything through.
    explicit Filter(const Voice& v) : voice(v), hz(v.low + v.band + v.high) {}
    void move(double seconds) {
        if (hz == 0) return;
        double now = hz * std::exp2(voice.sweep * std::exp(-seconds / voice.sweep_time));
        // The tangent runs off to infinity at half the sample rate, so the pitch stops short of
        // it.
        double g = std::tan(std::numbers::pi * std::min(now / sample_rate, 0.45));
        a1 = 1 / (1 + g * (g + 1 / voice.ring));
        a2 = g * a1;
        a3 = g * a2;
    }
    double pass(double in) {
        if (hz == 0) return in;
        double rest = in - second;
        double band = a1 * first + a2 * rest, low = second + a2 * first + a3 * rest;
        first = 2 * band - first;
        second = 2 * low - second;
        if (voice.low) return low;
        if (voice.band) return band / voice.ring;
        return in - band / voice.ring - low;
    }

private:
    const Voice& voice;
    double hz, a1 = 0, a2 = 0, a3 = 0, first = 0, second = 0;
};

class Envelope {
public:
    // At least one sample, so that every sound begins at 0 and does not click.
    Envelope(const Voice& v, double length)
        : voice(v), attack(std::max(1.0, v.attack * sample_rate)), end(length * sample_rate) {}
    double next() {
        double loud = voice.sustain + (1 - voice.sustain) * fall;
        if (age < attack)
            loud = age / attack;
        else
            fall *= falling;
        if (age++ >= end) rest *= resting;
        return loud * rest;
    }
    // A sustain of 0 lets the decay alone end a sound before its length is up: with a decay of 0.3
    // that takes about 2.3 seconds.
    bool over() const { return age > attack && rest * std::max(fall, voice.sustain) < inaudible; }

private:
    const Voice& voice;
    double attack, end, age = 0, fall = 1, rest = 1;
    double falling = std::exp(-1 / (voice.decay * sample_rate));
    double resting = std::exp(-1 / (voice.release * sample_rate));
};

// One voice of one note, as loud as its gain says.
std::vector<float> sing(const Voice& voice, double hz, double length) {
    std::vector<float> sound;
    Hiss hiss;
    Filter filter(voice);
    Envelope envelope(voice, length);
    std::optional<PluckedString> string;
    // A string takes its pitch here once; bend and vibrato do not reach it.
    if (voice.wave == Waveform::pluck) string.emplace(voice, hz);
    double phase = 0, step = 0, shaking = 0;
    while (!envelope.over()) {
        // Also true of the very first sample, which sets step and the filter before they are used.
        if (sound.size() % breath == 0) {
            double seconds = double(sound.size()) / sample_rate;
            double bend = voice.bend * std::exp(-seconds / voice.bend_time);
            double vibrato = voice.vibrato * std::min(1.0, seconds * 3) * sine(seconds * voice.vibrato_hz);
            step = std::min(0.45, hz * semitones(bend + vibrato) / sample_rate);
            shaking = voice.fm * std::exp(-seconds / voice.fm_decay) / turn_of_circle;
            filter.move(seconds);
        }
        double value = 0;
        switch (voice.wave) {
            case Waveform::sine:
                value = sine(phase + (shaking > 0 ? shaking * sine(phase * voice.fm_ratio) : 0));
                break;
            case Waveform::triangle:
                value = 1 - 4 * std::fabs(phase - std::floor(phase) - 0.5);
                break;
            case Waveform::saw:
                value = saw(phase - std::floor(phase), step);
                break;
            case Waveform::pulse: {
                double other = phase + voice.width;
                // The slopes of the two saws cancel and leave two levels: with width 0.25, 1.5 for
                // a quarter of the time and -0.5 for the rest, so the mean is 0.
                value = saw(phase - std::floor(phase), step) - saw(other - std::floor(other), step);
                break;
            }
            case Waveform::noise:
                value = hiss.next();
                break;
            case Waveform::pluck:
                value = string->next();
                break;
        }
        phase += step;
        sound.push_back(static_cast<float>(filter.pass(value) * envelope.next() * voice.gain));
    }
    return sound;
}

class Delay {
public:
    explicit Delay(int length) : line(length) {}
    // The oldest sample; ask for it before say overwrites it.
    float heard() const { return line[place]; }
    void say(float now) {
        line[place] = now;
        if (++place == line.size()) place = 0;
    }
    // Rough walls: a sound becomes a cluster of itself, with no colour of its own.
    float scatter(float in) {
        float out = heard() - 0.6f * in;
        say(in + 0.6f * out);
        return out;
    }

private:
    std::vector<float> line;
    std::size_t place = 0;
};

// The room: four echoes feed each other, each time a little duller.
class Room {
public:
    Moment answer(Moment in) {
        for (Delay& wall : left_walls) in.left = wall.scatter(in.left);
        for (Delay& wall : right_walls) in.right = wall.scatter(in.right);
        float half = 0;
        // All four are read before one is written, since each is fed from their sum.
        for (int i = 0; i < 4; i++) {
            dull[i] += (echoes[i].heard() - dull[i]) * 0.55f;
            half += dull[i] * 0.5f;
        }
        // This mixing keeps the energy: 1, 0, 0, 0 becomes -0.5, 0.5, 0.5, 0.5. The factor 0.84
        // makes the room fade; at 1 or more it could ring for ever.
        for (int i = 0; i < 4; i++) echoes[i].say(0.84f * (half - dull[i]) + (i % 2 ? in.right : in.left));
        return {(dull[0] + dull[2]) * 0.5f, (dull[1] + dull[3]) * 0.5f};
    }

private:
    std::array<Delay, 3> left_walls = {Delay(113), Delay(337), Delay(557)};
    std::array<Delay, 3> right_walls = {Delay(131), Delay(311), Delay(601)};
    // All primes, so that the echoes seldom fall together.
    std::array<Delay, 4> echoes = {Delay(1447), Delay(1811), Delay(2243), Delay(2801)};
    std::array<float, 4> dull = {};
};

const Dials<Voice> voice_dials = {
    {"gain", {&Voice::gain}},
    {"pan", {&Voice::pan}},
    {"room", {&Voice::room}},
    {"ratio", {&Voice::ratio}},
    {"hz", {&Voice::hz}},
    {"after", {&Voice::after}},
    {"attack", {&Voice::attack}},
    {"decay", {&Voice::decay}},
    {"sustain", {&Voice::sustain}},
    {"release", {&Voice::release}},
    {"bend", {&Voice::bend, &Voice::bend_time}},
    {"vibrato", {&Voice::vibrato, &Voice::vibrato_hz}},
    {"fm", {&Voice::fm_ratio, &Voice::fm, &Voice::fm_decay}},
    {"width", {&Voice::width}},
    {"bright", {&Voice::bright}},
    {"spread", {&Voice::spread}},
    {"low", {&Voice::low}},
    {"band", {&Voice::band}},
    {"high", {&Voice::high}},
    {"sweep", {&Voice::sweep, &Voice::sweep_time}},
    {"ring", {&Voice::ring}},
};

const Dials<Patch> patch_dials = {
    {"length", {&Patch::length}},
    {"takes", {&Patch::takes, &Patch::variety}},
    {"at_once", {&Patch::at_once}},
};

const std::map<std::string, Waveform> waves = {
    {"sine", Waveform::sine},   {"triangle", Waveform::triangle}, {"saw", Waveform::saw},
    {"pulse", Waveform::pulse}, {"noise", Waveform::noise},       {"pluck", Waveform::pluck},
};

Voice read_voice(const std::string& wave, std::istream& row) {
    if (!waves.contains(wave)) throw std::runtime_error("no such wave: " + wave);
    Voice voice{.wave = waves.at(wave)};
    turn(voice_dials, voice, row);
    return voice;
}

}  // namespace

Patches read_patches(const std::string& file) {
    Patches patches;
    Patch* patch = nullptr;
    read_rows(file, [&](const std::string& first, std::istream& row, bool indented) {
        if (indented && patch) {
            patch->voices.push_back(read_voice(first, row));
        } else {
            // A map leaves its entries where they are, so the pointer holds while others are
            // added. A name that comes again adds voices to its old patch.
            patch = &patches[first];
            turn(patch_dials, *patch, row);
        }
    });
    return patches;
}

Tape::Tape(double loop_seconds)
    : dry(std::size_t(loop_seconds * sample_rate)), room(dry), loop(loop_seconds > 0) {}

void Tape::play(const Timbre& timbre, const Note& note, double room) {
    for (const Voice& voice : timbre) {
        double hz = voice.hz > 0 ? voice.hz : voice.ratio * note.hz;
        Note part = note;
        part.at += voice.after;
        part.pan += voice.pan;
        if (voice.spread == 0) {
            add(sung(voice, hz, note.length), part, room + voice.room);
            continue;
        }
        part.loudness *= 0.7;
        for (double side : {-0.5, 0.5}) {
            part.pan = note.pan + side * 1.4;
            add(sung(voice, hz * semitones(voice.spread * side), note.length), part, room + voice.room);
        }
    }
}

const std::vector<float>& Tape::sung(const Voice& voice, double hz, double length) {
    // The key holds the voice's address, hundredths of a hertz and steps of 5 ms: lengths of 0.25
    // and 0.252 seconds share one sound. An entry is empty only when new, as sing gives at least
    // one sample.
    auto& sound = songbook[{&voice, std::lround(hz * 100), std::lround(length * 200)}];
    if (sound.empty()) sound = sing(voice, hz, length);
    return sound;
}

void Tape::add(const std::vector<float>& sound, const Note& note, double share) {
    // A pan of -1 is heard on the left only and 0 gives each ear 0.71, so the power is the same
    // wherever a note stands.
    double angle = (std::clamp(note.pan, -1.0, 1.0) + 1) * std::numbers::pi / 4;
    auto left = static_cast<float>(note.loudness * std::cos(angle));
    auto right = static_cast<float>(note.loudness * std::sin(angle));
    auto echo = static_cast<float>(share);
    auto start = static_cast<std::size_t>(std::max(0.0, note.at) * sample_rate);
    // Only a tape that is no loop grows. One index serves both buffers, so they must stay equally
    // long.
    if (!loop && dry.size() < start + sound.size()) {
        dry.resize(start + sound.size());
        room.resize(dry.size());
    }
    // In a loop, a note that begins or rings past the end comes round to the beginning.
    std::size_t i = start % dry.size();
    for (float sample : sound) {
        dry[i].left += sample * left;
        dry[i].right += sample * right;
        room[i].left += sample * left * echo;
        room[i].right += sample * right * echo;
        if (++i == dry.size()) i = 0;
    }
}

Recording Tape::develop() {
    constexpr std::size_t tail = 2 * sample_rate;
    if (!loop) {
        dry.resize(dry.size() + tail);
        room.resize(dry.size());
    }
    Room hall;
    // Plays the last two seconds of a loop to the hall and drops the answers, so that its
    // beginning hears the echoes of its end.
    for (std::size_t i = 0; loop && i < tail; i++)
        hall.answer(room[room.size() - 1 - (tail - 1 - i) % room.size()]);
    for (std::size_t i = 0; i < dry.size(); i++) {
        Moment answer = hall.answer(room[i]);
        dry[i] = {dry[i].left + answer.left, dry[i].right + answer.right};
    }
    auto heard = [](const Moment& it) { return std::fabs(it.left) + std::fabs(it.right) > 0.001f; };
    // Cuts the silence off the end, which leaves nothing if nothing is heard. A loop keeps its
    // length, or it would lose the beat.
    if (!loop) dry.erase(std::find_if(dry.rbegin(), dry.rend(), heard).base(), dry.end());
    return std::move(dry);
}

void soften_peaks(std::span<Moment> recording) {
    constexpr float knee = 0.6f;
    auto soften = [](float x) {
        // Up to 0.6 nothing changes; beyond, the curve bends towards 0.97 and never passes it. A
        // sample of 1 becomes about 0.89.
        float over = std::fabs(x) - knee;
        return over <= 0 ? x : std::copysign(knee + (0.97f - knee) * std::tanh(over / (0.97f - knee)), x);
    };
    for (Moment& it : recording) it = {soften(it.left), soften(it.right)};
}

void level(Recording& recording, double loudness) {
    double low_left = 0, low_right = 0, power = 0;  // the ear takes little notice of the lowest notes
    for (const Moment& it : recording) {
        low_left += (it.left - low_left) * 0.02;
        low_right += (it.right - low_right) * 0.02;
        double left = it.left - low_left, right = it.right - low_right;
        power += left * left + right * right;
    }
    // Silence and an empty recording stop here, before the division.
    if (power == 0) return;
    auto gain = static_cast<float>(loudness / std::sqrt(power / recording.size()));
    for (Moment& it : recording) it = {it.left * gain, it.right * gain};
    soften_peaks(recording);
}
