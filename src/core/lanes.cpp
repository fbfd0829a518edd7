#include "core/lanes.h"

#include "core/kinds.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

const Track* track_played(const Game& g) {
    return g.track >= 1 && g.track <= tracks().size() ? &track(static_cast<int>(g.track)) : nullptr;
}

}  // namespace

const Route* lane_route(const Game& g, double lane) {
    const Track* here = track_played(g);
    return here ? here->lane(static_cast<int>(lane), static_cast<int>(std::max(1.0, g.cycle))) : nullptr;
}

void scr_Flonk_Paths(Game& g, Instance& flonk) {
    flonk.hits.clear();
    if (flonk.progress != 0) return;
    const Track* here = track_played(g);
    for (Instance& spawn : g.all(FlonkSpawn)) {
        flonk.path = spawn.path;
        spawn.path = spawn.path < (here ? here->cycled : 2) - 1 ? spawn.path + 1 : 0;
    }
    flonk.move = lane_route(g, flonk.path);
    if (flonk.move) g.follow(flonk, *flonk.move, 0);
}

void set_on_lane_of(Game& g, Instance& flonk, const Instance& parent, double behind) {
    flonk.path = parent.path;
    flonk.move = parent.move;
    if (!flonk.move) return;
    g.follow(flonk, *flonk.move, 0);
    g.put_at(flonk, parent.progress - behind);
}
