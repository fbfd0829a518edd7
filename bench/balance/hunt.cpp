/*
 * Gives at most one aiming order per call to the towers that fight. It picks the titled boss with
 * the least health left, ranks the towers by how much better they are against him than against a
 * flood, and lets the first part of that ranking hunt. The others return to the foremost flonk or
 * the busiest point.
 */
#include "hunt.h"

#include "bosses/boss.h"
#include "core/targeting.h"
#include "foes.h"
#include "hands.h"
#include "projectiles/kinds.h"
#include "towers/tower.h"

#include <algorithm>
#include <cmath>

namespace {

// Whom he would rather be rid of: the one who is nearest to his end.
const Instance* quarry(const Game& g) {
    const Instance* weakest = nullptr;
    for (const Instance& it : g.all(Bounty))
        if (const BossRow* row = find_row<BossRow>(it); row && row->title)
            if (!weakest || health_of(g, it).left < health_of(g, *weakest).left) weakest = &it;
    return weakest;
}

// Where he is out of reach, the foremost matter more than the strong.
double mode_against(Game& g, Instance tower) {
    // The tower is a copy, so this mode is tried out without touching the real one.
    tower.targeting_mode = targeting::strong;
    const Instance* found = find_target(g, tower);
    return found && g.is(*found, Bounty) ? targeting::strong : targeting::first;
}

// False: it needs no order.
bool direct(Game& g, Instance& tower, const Instance* boss, Point busiest) {
    constexpr double off_the_mark = 25;
    if (const Instance* marker = owned_by(g, tower, Mortar_Target)) {
        const Point mark = boss && is_slow(*boss->kind) ? Point{boss->x, boss->y} : busiest;
        // A marker within 25 of its goal stays, or small shifts would use up the one order.
        if (!field.holds(mark.x, mark.y) || std::hypot(mark.x - marker->x, mark.y - marker->y) < off_the_mark)
            return false;
        return move_marker(g, tower, mark);
    }
    const double mode = boss ? mode_against(g, tower) : targeting::first;
    return mode != tower.targeting_mode && choose_aim(g, tower, mode);
}

}  // namespace

void direct_the_hunt(Game& g, const Ground& ground, double focus) {
    const Instance* boss = quarry(g);
    std::vector<const Site*> fighters;
    for (const Site& it : ground.built)
        if (it.tower->fights()) fighters.push_back(&it);
    const Threat threat = boss ? threat_of(*boss->kind) : lone_boss;
    std::ranges::stable_sort(fighters, std::greater{}, [&](const Site* it) {
        // The tiny addend avoids a division by zero and puts towers without any strength against a
        // flood in front.
        return it->tower->strength[threat] / (it->tower->strength[flood] + 1e-9);
    });
    for (std::size_t rank = 0; const Site* site : fighters) {
        // With focus 0.25 and ten fighters, ranks 0, 1 and 2 are below 2.5, so three hunt.
        const bool hunts = rank++ < focus * fighters.size();
        Instance* tower = g.find(site->there);
        if (tower && direct(g, *tower, hunts ? boss : nullptr, ground.coverage.busiest())) return;
    }
}
