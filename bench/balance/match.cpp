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

// Where waves come back to back, one is over as soon as the next begins.
bool over(const Game& g, double wave) {
    if (g.first(Wave_Sender)->kind->sender->gate != Gate::all_sent) return cleared(g);
    return wave < last_wave ? g.wave > wave : g.outcome == Outcome::won;
}

int play_wave(Game& g) {
    const std::string where = "Track " + std::to_string(static_cast<int>(g.track)) + ", wave " +
                              std::to_string(static_cast<int>(g.wave));
    const double wave = g.wave;
    press(g, *g.first(Wave_Sender));
    int frames = 0;
    for (; !over(g, wave) && g.life > 0; frames++) {
        if (frames == never) throw std::runtime_error(where + " never ends");
        if (frames % reaction == 0) use_abilities(g);
        pass_frame(g);
    }
    pass_frame(g);  // pays
    return frames;
}

}  // namespace

void play(Match& match) {
    Game g(match.seed);
    begin(g, match.track, match.career);
    Builder builder(g, *match.habits, match.seed);
    for (match.reached = 1; match.reached < won; match.reached++) {
        builder.spend();
        const double lives = g.life;
        const int frames = play_wave(g);
        match.lives_lost[match.reached] = lives - std::max(0.0, g.life);
        if (g.life <= 0) break;
        if (frames > match.longest_frames) match.longest_frames = frames, match.longest_wave = match.reached;
    }
    match.towers = builder.towers();
}

double seconds_of_a_full_field() {
    const std::clock_t start = std::clock();
    Game g;
    begin(g, 1, Unlocked::everything);
    build(g, g.count(Block));
    while (g.wave < won) {
        play_wave(g);
        if (g.life <= 0) throw std::runtime_error("A full field of towers loses");
    }
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}
