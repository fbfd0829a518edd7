#include "core/lanes.h"

#include "core/kinds.h"
#include "core/track.h"
#include "runtime/numbers.h"

const Route* lane_route(const Game& g, double lane) {
    if (g.track < 1 || g.track > tracks().size()) return nullptr;
    const Track& here = track(static_cast<int>(g.track));
    if (here.lanes.size() == 1) return &here.lanes.front();
    if (here.by_cycle) lane = g.cycle < 1 ? 0 : g.cycle - 1;  // every wave comes along another lane
    return lane >= 0 && lane < here.lanes.size() ? &here.lanes[static_cast<std::size_t>(lane)] : nullptr;
}

void scr_Flonk_Paths(Game& g, Instance& flonk) {
    flonk.hits.clear();
    if (flonk.progress != 0) return;
    std::size_t turns = g.track >= 1 && g.track <= tracks().size() ? track(static_cast<int>(g.track)).turns : 2;
    for (Instance& spawn : g.all(FlonkSpawn)) {
        flonk.path = spawn.path;
        spawn.path = spawn.path < turns - 1 ? spawn.path + 1 : 0;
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
