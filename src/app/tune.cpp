/*
 * Reads a tune from text and plays it onto a tape. read_tune gathers the players, the parts and
 * their order; Performance then walks through that order, shares the bars of each part out into
 * strokes, turns their words into keys and lays each key down as a note. Places are counted in
 * beats until seconds applies tempo and swing. The chords of a part have to be gathered before its
 * other rows are played, because words like x and 5 look them up.
 */
#include "app/tune.h"

#include "app/rows.h"

#include <algorithm>
#include <cmath>

namespace {

struct Player {
    Timbre instrument;
    double gain = 1, pan = 0, room = 0;
    double octave = 3;                 // its chords begin here: 3 is c3, 3.5 is f#3
    double strum = 0;                  // seconds from one string to the next
    double echo = 0, echo_gain = 0.4;  // beats until it is heard again, on the other side
};

using Bars = std::vector<std::string>;
using Part = std::map<std::string, Bars>;

struct Chord {
    int root = 0;
    std::vector<int> tones;  // above the root
};

struct Tune {
    double tempo = 100, beats = 4, swing = 0.5, volume = 1;
    std::map<std::string, Player> players;
    std::map<std::string, Part> parts;
    std::vector<std::string> order;
};

const Dials<Tune> tune_dials = {{"tempo", {&Tune::tempo}},
                                {"beats", {&Tune::beats}},
                                {"swing", {&Tune::swing}},
                                {"volume", {&Tune::volume}}};
const Dials<Player> player_dials = {
    {"gain", {&Player::gain}},     {"pan", {&Player::pan}},     {"room", {&Player::room}},
    {"octave", {&Player::octave}}, {"strum", {&Player::strum}}, {"echo", {&Player::echo, &Player::echo_gain}},
};

// In semitones above the root. Each needs at least three tones, as step_of reads the second and
// third; a fourth answers to step 7.
const std::map<std::string, std::vector<int>> chord_tones = {
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},      {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},      {"sus2", {0, 2, 7}},
    {"sus4", {0, 5, 7}},     {"dim", {0, 3, 6}},       {"aug", {0, 4, 8}},        {"5", {0, 7, 12}},
    {"m7b5", {0, 3, 6, 10}}, {"9", {0, 4, 7, 10, 14}}, {"m9", {0, 3, 7, 10, 14}}, {"maj9", {0, 4, 7, 11, 14}},
    {"add9", {0, 4, 7, 14}}, {"madd9", {0, 3, 7, 14}},
};

// Takes the name of a note off the front of a word: c, f#, bb.
int note_name(std::string& word) {
    // The place of a letter is its distance from c in semitones, and the blanks are the black
    // keys: g stands at 7.
    static const std::string names = "c d ef g a b";
    auto place = names.find(static_cast<char>(std::tolower(word.empty() ? '?' : word[0])));
    if (place == std::string::npos || names[place] == ' ')
        throw std::runtime_error("'" + word + "' is no note");
    word.erase(0, 1);
    int note = static_cast<int>(place);
    // The result is not wrapped: cb gives -1, so that cb5 lands just below c5.
    for (; !word.empty() && (word[0] == '#' || word[0] == 'b'); word.erase(0, 1))
        note += word[0] == '#' ? 1 : -1;
    return note;
}

Chord chord_named(std::string word) {
    // What note_name leaves of the word is the kind of chord: f#m7 gives root 6 and m7. Adding 12
    // first turns the -1 of cb into 11.
    int root = (note_name(word) + 12) % 12;
    if (!chord_tones.contains(word)) throw std::runtime_error("there is no chord '" + word + "'");
    return {root, chord_tones.at(word)};
}

void read_bars(std::istream& row, Bars& bars) {
    // Blank pieces, such as the one before the first |, are no bars, so a silent bar needs a dot.
    for (std::string bar; std::getline(row, bar, '|');)
        if (bar.find_first_not_of(' ') != std::string::npos) bars.push_back(bar);
}

Tune read_tune(const std::string& file, const Patches& instruments) {
    Tune tune;
    // Both point into maps, which leave their entries where they are as others are added.
    Part* part = nullptr;
    Bars* bars = nullptr;
    read_rows(file, [&](const std::string& first, std::istringstream& row, bool) {
        std::string name;
        if (first == "order") {
            while (row >> name) tune.order.push_back(name);
        } else if (first == "player") {
            std::string instrument;
            row >> name >> instrument;
            if (!instruments.contains(instrument))
                throw std::runtime_error("there is no instrument " + instrument);
            Player& player = tune.players[name] = {.instrument = instruments.at(instrument).voices};
            turn(player_dials, player, row);
        } else if (first == "part") {
            // The word like is only stepped over. The model has to stand earlier in the file, or
            // at throws.
            std::string like, model;
            row >> name >> like >> model;
            part = &(tune.parts[name] = model.empty() ? Part{} : tune.parts.at(model));
        } else if (first == "|" && bars) {
            read_bars(row, *bars);
        } else if (part && (first == "chords" || tune.players.contains(first))) {
            bars = &(*part)[first];
            bars->clear();
            read_bars(row, *bars);
        } else {
            // Not a player known so far, so it should be a dial; going back lets turn read the
            // first word again.
            row.seekg(0);
            turn(tune_dials, tune, row);
        }
    });
    return tune;
}

// The words of a bar; a group in brackets counts as one.
std::vector<std::string> words_of(const std::string& bar) {
    std::vector<std::string> words;
    int depth = 0;
    bool between = true;
    for (char letter : bar) {
        if (letter == ' ' && depth == 0) {
            between = true;
            continue;
        }
        if (between) words.emplace_back();
        between = false;
        depth += (letter == '[') - (letter == ']');
        words.back() += letter;
    }
    if (depth != 0) throw std::runtime_error("a bracket is missing in" + bar);
    return words;
}

struct Stroke {
    double at, length;  // in beats
    std::string word;
};

// Each word gets an equal share of the time.
void share_out(const std::string& bar, double at, double length, std::vector<Stroke>& strokes) {
    std::vector<std::string> words = words_of(bar);
    double share = length / static_cast<double>(words.size());
    for (const std::string& word : words) {
        // In a bar of 4 beats, e5 - g5 [a5 g5] gives e5 two beats, g5 one and the last two half a
        // beat each. A - at the start of a bar prolongs the last stroke of the bar before; with no
        // stroke yet, its time just passes.
        if (word[0] == '[')
            share_out(word.substr(1, word.size() - 2), at, share, strokes);
        else if (word != "-")
            strokes.push_back({at, share, word});
        else if (!strokes.empty())
            strokes.back().length += share;
        at += share;
    }
}

std::vector<Stroke> strokes_of(const Bars& row, int bars, double beats) {
    std::vector<Stroke> strokes;
    for (int bar = 0; bar < bars; bar++) share_out(row[bar % row.size()], bar * beats, beats, strokes);
    return strokes;
}

int length(const Part& part) {
    std::size_t bars = 0;
    for (const auto& [player, row] : part) bars = std::max(bars, row.size());
    return static_cast<int>(bars);
}

double hertz(double key) { return 440 * std::exp2((key - 69) / 12); }

class Performance {
public:
    // seconds and beats read tune, so it has to be declared before tape.
    Performance(const Tune& tune, bool loop) : tune(tune), tape(loop ? seconds(beats()) : 0) {}

    Recording play() {
        for (const std::string& name : tune.order) {
            const Part& part = tune.parts.at(name);
            int bars = length(part);
            // Their beats count from the start of the part, so those of the last part must not
            // linger.
            chords.clear();
            if (part.contains("chords"))
                for (const Stroke& it : strokes_of(part.at("chords"), bars, tune.beats))
                    chords.emplace_back(it.at, chord_named(it.word));
            for (const auto& [player, row] : part)
                if (player != "chords")
                    for (const Stroke& it : strokes_of(row, bars, tune.beats))
                        strike(tune.players.at(player), it);
            start += bars * tune.beats;
        }
        return tape.develop();
    }

private:
    double beats() const {
        int bars = 0;
        for (const std::string& name : tune.order) bars += length(tune.parts.at(name));
        return bars * tune.beats;
    }
    double seconds(double beat) const {
        // Sums of thirds may come out a hair below a whole beat; this counts them as whole.
        double whole = std::floor(beat + 1e-6), rest = std::max(0.0, beat - whole);
        // With swing 0.6, beat 1.5 is moved to 1.6, which at tempo 100 is 0.96 seconds instead of
        // 0.9.
        double swung = rest < 0.5 ? rest * 2 * tune.swing : tune.swing + (rest - 0.5) * 2 * (1 - tune.swing);
        return (whole + swung) * 60 / tune.tempo;
    }

    void strike(const Player& player, const Stroke& stroke) {
        std::string word = stroke.word;
        double loudness = std::fmod(stroke.at, tune.beats) < 0.01 ? 1
                          : std::fmod(stroke.at, 1) < 0.01        ? 0.92
                                                                  : 0.84;
        for (; word.back() == '!' || word.back() == '?'; word.pop_back())
            loudness *= word.back() == '!' ? 1.3 : 0.6;
        if (word == ".") return;
        int string = 0;
        for (double key : keys(player, word, stroke.at)) {
            // No hand strikes twice alike.
            strokes++;
            // Up to 6 ms late and 12 percent weaker. Both come from the count of strokes and not
            // from chance, so a tune is the same each time.
            double late = 0.006 * std::fmod(strokes * 0.618, 1), weak = 0.12 * std::fmod(strokes * 0.755, 1);
            // The length is the difference of two swung times, so that a note is stretched or
            // shortened along with its beat.
            sound(player, {.at = seconds(start + stroke.at) + late + player.strum * string++,
                           .length = seconds(start + stroke.at + stroke.length) - seconds(start + stroke.at),
                           .hz = hertz(key),
                           .loudness = player.gain * loudness * (1 - weak),
                           .pan = player.pan});
        }
    }

    void sound(const Player& player, Note note) {
        tape.play(player.instrument, note, player.room);
        for (int again = 0; player.echo > 0 && again < 2; again++) {
            note.at += player.echo * 60 / tune.tempo;
            note.loudness *= player.echo_gain;
            // The first echo comes from the other side, the second from the note's own.
            note.pan = -note.pan;
            tape.play(player.instrument, note, player.room);
        }
    }

    // Which keys of a piano a word asks for; middle c is 60.
    std::vector<double> keys(const Player& player, const std::string& word, double at) const {
        int lowest = static_cast<int>(std::lround(12 * (player.octave + 1)));
        // The key does not matter to a voice with a pitch of its own; the first voice decides for
        // the whole instrument.
        if (word == "x" && player.instrument.front().hz > 0) return {0};  // a drum
        std::vector<double> keys;
        if (word == "x") {
            const Chord& chord = chord_at(at);
            // Each tone is moved into the octave above lowest: from 48, a G chord gives 55, 59 and
            // 50. Sorting them lets a strum run from low to high.
            for (int tone : chord.tones) keys.push_back(from(lowest, chord.root + tone));
            std::sort(keys.begin(), keys.end());
            return keys;
        }
        std::istringstream notes(word);
        for (std::string note; std::getline(notes, note, '+');)
            keys.push_back(std::isdigit(note[0]) ? step_of(chord_at(at), note, lowest) : key_of(note));
        return keys;
    }

    const Chord& chord_at(double beat) const {
        const Chord* now = nullptr;
        // They stand in order of time, so the last that has begun is the one. The 0.01 forgives
        // rounding of the beats.
        for (const auto& [at, chord] : chords)
            if (at < beat + 0.01) now = &chord;
        if (!now) throw std::runtime_error("no chord to play to");
        return *now;
    }

    static double key_of(std::string note) {
        int key = note_name(note);
        return key + 12 * (std::stoi(note) + 1);
    }

    // The same note at or above the lowest key.
    static int from(int lowest, int key) { return lowest + ((key - lowest) % 12 + 12) % 12; }

    static double step_of(const Chord& chord, const std::string& word, int lowest) {
        const auto& tones = chord.tones;
        // Steps 3, 5 and 7 follow the chord, the others do not. Without a fourth tone, 7 is the
        // octave of the root. Other digits make at throw.
        const std::map<char, int> steps = {{'1', 0},
                                           {'2', 2},
                                           {'3', tones[1]},
                                           {'4', 5},
                                           {'5', tones[2]},
                                           {'6', 9},
                                           {'7', tones.size() > 3 ? tones[3] : 12},
                                           {'9', 14}};
        auto octaves = std::count(word.begin(), word.end(), '\'') - std::count(word.begin(), word.end(), ',');
        return from(lowest, chord.root) + steps.at(word[0]) + 12.0 * octaves;
    }

    // The tape knows voices by their address in here, so the tune must outlive the performance and
    // not change.
    const Tune& tune;
    Tape tape;
    std::vector<std::pair<double, Chord>> chords;  // and the beats at which they begin
    double start = 0;                              // of the part, in beats
    int strokes = 0;
};

}  // namespace

Recording perform(const std::string& file, const Patches& instruments, bool loop) {
    const Tune tune = read_tune(file, instruments);
    try {
        Recording recording = Performance(tune, loop).play();
        level(recording, 0.1 * tune.volume);
        return recording;
    } catch (const std::exception& fault) {
        // The words of a bar are not looked at until they are played, so a wrong note or chord is
        // found only here and still needs the name of the file.
        throw std::runtime_error(file + ": " + fault.what());
    }
}
