#include "match.h"

#include "../defence.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "hands.h"

#include <ctime>
#include <stdexcept>

namespace {

constexpr int reaction = 10;            // frames between two looks at his abilities
constexpr int never = 10 * 60 * 30;     // a wave that lasts so long hangs
constexpr double highest_counter = 13;  // opens every tier of a path, and the special ones

void begin(Game& g, int track, Unlocked career) {
    if (career == Unlocked::everything)
        for (auto& family : g.career.counters) family.fill(highest_counter);
    Choice choice;
    choice.track = choice.trackselect = track;
    start_run(g, choice);
    pass_frame(g);
    pass_frame(g);  // in which a track may be handed to a sender of its own
}

bool back_to_back(const Game& g) { return rules_of_run(g)->gate == Gate::all_sent; }

// Where waves come back to back, one is over as soon as the next begins.
bool over(const Game& g, int wave) {
    if (g.outcome != Outcome::open) return true;
    return back_to_back(g) ? wave < last_wave && g.wave > wave : cleared(g);
}

std::runtime_error trouble(const Game& g, int wave, const char* what) {
    return std::runtime_error(track(static_cast<int>(g.track)).name + ", wave " + std::to_string(wave) +
                              what);
}

int frames_until_over(Game& g, int wave) {
    int frames = 0;
    for (; !over(g, wave); frames++) {
        if (frames == never) throw trouble(g, wave, " never ends");
        if (frames % reaction == 0) use_abilities(g);
        pass_frame(g);
    }
    return frames;
}

// The payout may bring a guest, whom the next wave has to wait for.
int play_wave(Game& g, int wave) {
    press(g, *g.first(Wave_Sender));
    if (g.outcome == Outcome::open && (g.wavenow != 1 || g.wave != wave))
        throw trouble(g, wave, " does not start");
    const int frames = frames_until_over(g, wave);
    pass_frame(g);
    frames_until_over(g, wave);
    return frames;
}

}  // namespace

void play(Match& match) {
    Game g(match.seed);
    begin(g, match.track, match.career);
    Builder builder(g, *match.habits, match.seed);
    for (match.reached = 1; match.reached < won; match.reached++) {
        const double lives = g.life;
        builder.spend();
        const int frames = play_wave(g, match.reached);
        match.lives_lost[match.reached] = lives - std::max(0.0, g.life);
        if (g.life <= 0) break;
        if (frames > match.longest_frames) match.longest_frames = frames, match.longest_wave = match.reached;
    }
    match.invested = builder.invested();
    match.towers = builder.towers();
}

double seconds_of_a_full_field() {
    const std::clock_t start = std::clock();
    Game g;
    begin(g, 1, Unlocked::everything);
    build(g, g.count(Block));
    for (int wave = 1; wave <= last_wave; wave++) {
        play_wave(g, wave);
        if (g.life <= 0) throw std::runtime_error("A full field of towers loses");
    }
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}
