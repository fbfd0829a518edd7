#include "foes.h"

#include "bosses/boss.h"
#include "core/kinds.h"
#include "runtime/numbers.h"
#include "tracks/track.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double brief_fight = 900, long_fight = 5000;  // frames

// Some heal, and some have phases: none is taken lightly.
double hitpoints_of(const Game& g, const BossRow& boss) {
    constexpr double at_least = 3000, whole_worm = 30000;  // its row tells of one segment
    if (boss.family == Boss::worm) return whole_worm;
    const std::size_t tier = boss.family ? g.tier(*boss.family) : 0;
    const bool by_tier = tier >= 1 && tier <= boss.hitpoints_by_tier.size();
    return std::max(at_least, by_tier ? boss.hitpoints_by_tier[tier - 1] : boss.hitpoints) * g.bpower;
}

// The secret one throws the towers about, so that it is all one where he walks.
Need need_of(const Kind& kind, double hitpoints) {
    const BossRow& boss = *find_row<BossRow>(kind);
    const bool on_the_road = boss.motion.sets_out == take_lane && &kind != &Quib_Flonk;
    const Need::Boss where = boss.family == Boss::lol ? Need::at_the_gate
                             : on_the_road            ? Need::on_laps
                                                      : Need::in_the_sky;
    return {threat_of(kind), hitpoints, 1, brief_fight, brief_fight, boss.hide.camo, boss.hide.lead, where};
}

struct March {  // of a slow boss
    Point from;
    double speed;
    const Route* route = nullptr;  // without one he makes for the exit
    double progress = 0;
};

// Towers are bought for the next stretch of his way, and he has to fall well before its end.
void meet_on_his_way(const Game& g, Need& need, const March& march) {
    constexpr int marks = 5;
    constexpr double next_stretch = 3000, in_time = 0.7;  // frames; of the way that is left
    const Instance& exit = *g.first(End);
    const double dx = exit.x - march.from.x, dy = exit.y - march.from.y;
    const double length = march.route ? march.route->length() : std::max(1.0, std::hypot(dx, dy));
    const double left = 1 - march.progress, ahead = std::min(left, march.speed * next_stretch / length);
    for (int n = 1; n <= marks; n++) {
        const double part = march.progress + ahead * n / marks;
        need.trail.push_back(march.route ? march.route->at(part)
                                         : Point{march.from.x + part * dx, march.from.y + part * dy});
    }
    const double frames = march.speed > 0 ? in_time * left * length / march.speed : long_fight;
    need.frames = need.frames_for_one = std::clamp(frames, brief_fight, long_fight);
}

}  // namespace

Threat threat_of(const Kind& kind) {
    constexpr double swift = 3;
    const BossRow& boss = *find_row<BossRow>(kind);
    if (boss.hide.pierce > 1) return hard_worm;
    if (boss.family == Boss::worm) return worm;
    if (boss.hide.shots.absorbs) return cased_boss;
    if (boss.hide.shots.bonus) return hulled_boss;
    return boss.speed >= swift || boss.family == Boss::bully ? swift_boss : lone_boss;
}

bool is_slow(const Kind& kind) {
    constexpr double at_a_crawl = 0.35;
    const BossRow& boss = *find_row<BossRow>(kind);
    return &kind != &Quib_Flonk && (boss.speed < at_a_crawl || boss.family == Boss::horror);
}

Need need_of_boss(const Game& g, const Group& coming) {
    const BossRow& boss = *find_row<BossRow>(*coming.kind);
    Need need = need_of(*coming.kind, coming.amount * hitpoints_of(g, boss));
    if (!is_slow(*coming.kind)) return need;
    const double speed = boss.speed * g.bspeed;
    if (need.boss == Need::on_laps)
        meet_on_his_way(g, need, {{}, speed, &track(static_cast<int>(g.track)).lanes.front()});
    else if (coming.from)
        meet_on_his_way(g, need, {coming.from->at, boss.family == Boss::horror ? 0 : speed});
    return need;
}

// Small fry falls by the way, and the segments of a worm are one foe.
std::vector<Need> needs_of_bosses_about(const Game& g) {
    constexpr double small_fry = 500;
    std::vector<Need> all;
    for (const Instance& it : g.all(Bounty)) {
        const BossRow* boss = find_row<BossRow>(it);
        if (!boss || it.kind == &Weird_Flonk || (boss->hide.pool && g.first(*it.kind) != &it)) continue;
        if (!boss->title && it.hitpoints < small_fry) continue;
        Need& need = all.emplace_back(need_of(*it.kind, health_of(g, it).left + 1));
        if (!is_slow(*it.kind)) continue;
        meet_on_his_way(
            g, need,
            it.route ? March{{}, it.path_speed, it.route, it.progress} : March{{it.x, it.y}, it.speed});
    }
    return all;
}
