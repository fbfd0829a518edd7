/*
 * Hands out lanes in turn and sets flonks on their curves. The spawn points hold the shared state:
 * the next lane in their path, and in Signpost a track that overrides the run's own. Every lookup
 * goes through track_played, which takes the first spawn's word and gives nullptr for a number
 * outside the list.
 */
#include "core/lanes.h"

#include "core/kinds.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

struct Signpost {      // at the spawn point
    double track = 0;  // 0: that of the run
};

const Track* track_played(const Game& g) {
    const Instance* spawn = g.first(FlonkSpawn);
    const double shown = spawn ? own<Signpost>(*spawn).track : 0, number = shown > 0 ? shown : g.track;
    return number >= 1 && number <= tracks().size() ? &track(static_cast<int>(number)) : nullptr;
}

}  // namespace

const Route* lane_route(const Game& g, double lane) {
    const Track* here = track_played(g);
    return here ? here->lane(static_cast<int>(lane), static_cast<int>(std::max(1.0, g.cycle))) : nullptr;
}

// Hits are cleared even for a flonk under way; only its lane is then left alone.
void scr_Flonk_Paths(Game& g, Instance& flonk) {
    flonk.hits.clear();
    if (flonk.progress != 0) return;
    const Track* here = track_played(g);
    for (Instance& spawn : g.all(FlonkSpawn)) {
        flonk.path = spawn.path;
        // The flonk has taken the old value by now. With three cycled lanes the spawn goes 0, 1,
        // 2, 0; without a track it alternates between two.
        spawn.path = spawn.path < (here ? here->cycled : 2) - 1 ? spawn.path + 1 : 0;
    }
    flonk.move = lane_route(g, flonk.path);
    if (flonk.move) g.follow(flonk, *flonk.move, 0);
}

void take_lanes_from(Game& g, double track) {
    for (Instance& spawn : g.all(FlonkSpawn)) {
        own<Signpost>(spawn).track = track;
        if (!lane_route(g, spawn.path)) spawn.path = 0;  // that track has fewer
    }
}

void set_on_lane_of(Game& g, Instance& flonk, const Instance& parent, double behind) {
    flonk.path = parent.path;
    flonk.move = parent.move;
    if (!flonk.move) return;
    g.follow(flonk, *flonk.move, 0);
    g.put_at(flonk, parent.progress - behind);
}
