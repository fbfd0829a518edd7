// One wave of any mode against a handful of towers by the way in, and how long it goes on once everybody has
// been sent.
#pragma once
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "modes/kinds.h"
#include "towers/tower.h"

#include <algorithm>
#include <string>

struct Post {  // a tower, and how far along the track it stands
    const Kind* tower;
    double progress;
};

struct OneWave {
    const Kind* mode;
    int track = 1, wave = 1;
    std::vector<Post> posts = {};
    std::uint64_t seed = 1;
};

struct Ending {
    int frames = 0;        // behind the last flonk, until the wave is paid
    int most = 0;          // flonks that were about together
    std::size_t mark = 0;  // of its frame, its experience and its dice: another one, and the game has changed
};

inline void build(Game& g, const Post& post) {
    const Point lane = lane_route(g, 0)->at(post.progress);
    const bool swims = row(tier_of(*post.tower).place.family).on_water() && g.count(Water_Place) > 0;
    Instance& ground = *g.nearest(swims ? Water_Place : Block, lane);
    const Box tile = bounds(ground);
    g.destroy(ground);
    g.create(*post.tower, tile.x + tile.width / 2, tile.y + tile.height / 2);
}

inline void begin(Game& g, const OneWave& it) {
    start_run(g, {.track = 1. * it.track, .trackselect = 1. * it.track, .sent_by = it.mode});
    g.run_frames(2);
    g.freeplay = it.wave > row_of<SenderRow>(*g.first(Wave_Sender)).last_wave;
    g.run_frames(2);
    g.wave = it.wave;
    for (const Post& post : it.posts) build(g, post);
    const Point watched = lane_route(g, 0)->at(it.posts.front().progress);
    g.send({Input::move, watched.x, watched.y});
    press(g, *g.first(Wave_Sender));
}

inline Ending play(const OneWave& it, int patience) {
    Game g(it.seed);
    begin(g, it);
    Ending ending;
    while (own<Sending>(*g.first(Wave_Sender)).afterwave == Sending::unpaid && ending.frames < patience) {
        g.life = g.money = 1e9;
        g.run_frame();
        ending.frames += g.wavenow == 0;
        ending.most = std::max(ending.most, g.count(Flonk));
    }
    for (const double it : {g.frame, g.career.XP, g.dice.below(1)})
        ending.mark = 31 * ending.mark + std::hash<double>{}(it);
    return ending;
}

// A few towers of these tiers, in a late wave of one of the three modes or of endless play.
inline OneWave some_wave(std::uint64_t seed, const std::vector<const Kind*>& tiers) {
    struct Waves {
        const Kind* mode;
        int first, last;
    };
    const Waves all[] = {{&Go, 20, 90}, {&Go, 91, 100}, {&Impoppable_Go, 20, 75}, {&Nightmare_Go, 15, 60}};
    constexpr int prison = 16;  // whose waves never end
    Dice dice(seed);
    const Waves& waves = all[dice.whole_below(std::size(all))];
    OneWave it{.mode = waves.mode, .seed = seed};
    it.wave = waves.first + dice.whole_below(waves.last - waves.first + 1);
    it.track = 1 + dice.whole_below(34);
    if (it.track == prison) it.track = 1;
    for (int towers = 2 + dice.whole_below(7); towers > 0; towers--)
        it.posts.push_back({tiers[dice.whole_below(tiers.size())], dice.between(0.05, 0.5)});
    return it;
}

inline std::string name_of(const OneWave& it) {
    std::string name = std::string(it.mode->name) + " " + std::to_string(it.wave) + " on track " +
                       std::to_string(it.track) + ":";
    for (const Post& post : it.posts) name += std::string(" ") + post.tower->name;
    return name;
}
