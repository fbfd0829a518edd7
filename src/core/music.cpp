#include "core/music.h"

#include "bosses/kinds.h"

#include <algorithm>

namespace {

// A tune that nobody would hear is not even made.
void begin(Game& g, Instance& tune) {
    if (g.musicmute() > 0) g.play_music(tune.kind->name);
}

const Kind Tune{.name = "Tune", .create = begin};

const Kind tunes[] = {
    {"Meadows_Tune", &Tune},
    {"Real_MM_Music", &Tune},
    {"Lawless_Tune", &Tune},
    {"Vek_Tune", &Tune},
    {"Space_Tune", &Tune},
    {"Sun_Tune", &Tune},
    {"River_Tune", &Tune},
    {"Woods_Tune", &Tune},
    {"Factory_Tune", &Tune},
    {"Xtreme_Tune", &Tune},
    {"Fort_Tune", &Tune},
    {"Lava_Tune", &Tune},
    {"Intense_Desert_music", &Tune},
    {"Swamp_tune", &Tune},
    {"Minecart_Tune", &Tune},
    {"Depths_tube", &Tune},
    {"Monkey_Docks_music", &Tune},
    {"Sky_Tune", &Tune},
    {"Boss_Tune", &Tune},
    {"Crimson_Tune", &Tune},
    {"Title_Tune", &Tune},
    {"Vek_Theme", &Tune},
    {"Moon_Father_Theme", &Tune},
};

// --- the music of a run

constexpr int waves_a_tune = 10;
constexpr double shortest = 120;  // seconds that a tune is heard, however fast the waves come

// The tunes of the tracks. Each stands beside its kin, and the last beside the first.
constexpr const char* ring[] = {
    "Meadows_Tune", "River_Tune",         "Sky_Tune",      "Space_Tune",
    "Depths_tube",  "Crimson_Tune",       "Lava_Tune",     "Factory_Tune",
    "Xtreme_Tune",  "Minecart_Tune",      "Lawless_Tune",  "Intense_Desert_music",
    "Sun_Tune",     "Monkey_Docks_music", "Real_MM_Music", "Fort_Tune",
    "Swamp_tune",   "Woods_Tune",
};

struct Programme {
    std::size_t home = 0;  // the place of the track's own tune in the ring
    std::size_t turn = 0;  // so many others have followed it
    int waves = 0;         // that have begun
    bool next_is_due = false;
    std::string_view playing;
    double seconds = 0;  // for which it has been
};

// The track's own tune, its neighbour on one side, that on the other, and again.
const char* tune_of_track(const Programme& run) {
    constexpr std::size_t size = std::size(ring), steps[] = {0, 1, size - 1};
    return ring[(run.home + steps[run.turn % std::size(steps)]) % size];
}

// A theme goes before the tune that the others share. nullptr: none of them is about.
const char* tune_of_bosses(const Game& g) {
    const char* found = nullptr;
    for (const Instance& boss : g.all(Bounty)) {
        const char* tune = own<Anthem>(boss).tune;
        if (tune && (!found || tune != boss_tune)) found = tune;
    }
    return found;
}

void count_wave(Game&, Instance& music) {
    Programme& run = own<Programme>(music);
    run.next_is_due |= run.waves > 0 && run.waves % waves_a_tune == 0;
    run.waves++;
}

void play(Game& g, Programme& run, const char* tune) {
    if (run.playing == tune) return;
    run.playing = tune;
    run.seconds = 0;
    play_theme(g, tune);
}

void go_on(Game& g, Instance& music) {
    Programme& run = own<Programme>(music);
    const char* of_bosses = tune_of_bosses(g);
    play(g, run, of_bosses ? of_bosses : tune_of_track(run));
    run.seconds += 1 / g.room_speed;
    const bool due = g.sandbox == 1 ? !of_bosses : run.next_is_due;  // a sandbox has no waves to count
    if (!due || (!of_bosses && run.seconds < shortest)) return;
    run.next_is_due = false;
    run.turn++;
}

const Kind Run_Music{.name = "Run_Music", .step = go_on, .wave_starts = count_wave};

}  // namespace

void scr_Stop_Music(Game& g) { g.stop_sounds(); }

void play_theme(Game& g, const char* tune) {
    const Kind& theme = needed_kind(tune);
    if (g.count(theme) > 0) return;
    g.destroy_all(Tune);
    g.create(theme, 0, 0);
}

void play_through_run(Game& g, std::string_view first) {
    Programme& run = own<Programme>(g.create(Run_Music, 0, 0));
    run.home = std::ranges::find(ring, first) - std::begin(ring);
    play(g, run, tune_of_track(run));
}

void scr_Start_Music(Game& g) {
    scr_Stop_Music(g);
    for (const Kind& kind : tunes) {
        if (g.count(kind) == 0) continue;
        g.destroy_all(kind);
        g.create(kind, 0, 0);
    }
}
