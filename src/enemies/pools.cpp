#include "enemies/pools.h"

#include "core/lanes.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr int crowd = 16;  // of a kind; from then on fewer but stronger ones come

enum class Origin { own, parents, less };  // the code that a child is said to have come with

struct Pools {  // before the run's own factor; what is not named here is left as it comes
    double armour = 0, maxarmour = 0, shell = 0, shield = 0;
};
struct Flags {
    double camo = 0, lead = 0, regrow = 0, tattered = 0;
};

struct Brood {  // flonks of one kind that come out together
    const Kind* kind = nullptr;
    int number = 0;
    double code = 0;  // their layer
    Origin origin = Origin::own;
    Pools pools = {};
    Flags flags = {};
    bool clean = true;  // of what clung to their parent
};

struct Debris {
    int pieces = 0;    // none: it pops
    double flies = 0;  // how much faster than 5 the fastest is
    double XP = 1;     // for each
};

struct Apart {  // from child to child, in fractions of the path
    double usually = 0, after_spikes = 0;
};

struct Moment {
    const Game& g;
    const Instance& flonk;
    Cause cause;
    Coat coat;

    bool caused_by(std::initializer_list<Cause> causes) const {
        return std::ranges::count(causes, cause) > 0;
    }
};

struct Break {
    const Kind *who, *twin = nullptr;
    Debris debris = {};
    Apart apart = {};
    Brood first, second = {};
    void (*adapt)(const Moment&, Break&) = nullptr;
};

// --- what the moment makes of a row

void free_colours(const Moment& now, Break& out) {
    static const Kind* const kinds[] = {&Normal_Flonk_Branch, &Regrow_Flonk_Branch, &Lead_Flonk_Branch,
                                        &Camo_Flonk_Branch};
    out.first.kind = kinds[static_cast<int>(now.coat)];
    bool strong = now.g.is(now.flonk, Ceramic_Lag_Branch);
    if (strong && now.coat == Coat::plain && !now.caused_by({Cause::foam, Cause::force}))
        out.first.number = 1;
}

void free_ceramics(const Moment& now, Break& out) {
    Brood& ceramics = out.first;
    ceramics.code = now.flonk.flonklayer - 30;
    ceramics.flags.lead = now.coat == Coat::lead;
    ceramics.flags.camo = now.coat == Coat::camo;
    ceramics.flags.regrow = now.coat == Coat::regrow;
    bool heeds_crowd = now.coat == Coat::plain && !now.caused_by({Cause::foam, Cause::force});
    if (!heeds_crowd || now.g.count(Ceramic_Flonk_Branch) < crowd) return;
    ceramics.kind = &Ceramic_Lag_Branch;
    ceramics.number = 1;
    ceramics.pools = {.armour = 20, .maxarmour = 20};
}

bool crowded_by_bricks(const Moment& now) {
    return now.caused_by({Cause::step, Cause::shot}) && now.g.count(Brick_Flonk_Branch) >= crowd;
}
bool later_than(const Moment& now, double wave) { return now.g.wave > wave && now.cause != Cause::force; }

void free_bricks(const Moment& now, Break& out) {
    bool crowded = crowded_by_bricks(now);
    if (crowded) out.first.pools.armour = 50;
    if (crowded) out.first.origin = Origin::less;
    if (later_than(now, 75) && (crowded || now.cause != Cause::shot)) out.first.kind = &Brick_Lag_Branch;
}

void free_fast_bricks(const Moment& now, Break& out) {
    bool crowded = crowded_by_bricks(now);
    if (crowded) out.first.pools.armour = 50;
    if (crowded) out.first.flags.tattered = 0;
    if (crowded || later_than(now, 50)) out.first.kind = &Brick_Lag_Branch;
}

void free_late_ceramics(const Moment& now, Break& out) {
    if (later_than(now, 75)) out.first.kind = &Ceramic_Lag_Branch;
}

void scatter_less(const Moment& now, Break& out) {
    out.first.origin = Origin::parents;
    if (now.caused_by({Cause::spikes, Cause::radiation})) out.debris.pieces = 5;
}

void pay_for_spikes(const Moment& now, Break& out) {
    if (now.cause == Cause::spikes) out.debris.XP = 2;
}

void leave_a_red(const Moment& now, Break& out) {
    pay_for_spikes(now, out);
    if (now.cause == Cause::step) out.first = {&Normal_Flonk_Branch, 1, 1, Origin::own, {}, {}, false};
}

void charge_more(const Moment& now, Break& out) {
    if (now.cause == Cause::step) out.first.pools.shield = 200;
}

// --- what is in whom

const Break breaks[] = {
    {.who = &Ceramic_Flonk_Branch,
     .twin = &Ceramic_Lag_Branch,
     .first = {nullptr, 2, 8, Origin::parents, {}, {}, false},
     .adapt = free_colours},
    {.who = &Brick_Flonk_Branch,
     .twin = &Brick_Lag_Branch,
     .first = {&Ceramic_Flonk_Branch, 2, 18, Origin::less, {.armour = 10, .maxarmour = 10}, {}, false},
     .adapt = free_ceramics},

    {.who = &Mini_Zudo_Branch,
     .debris = {5, 50},
     .apart = {0.003, 0.002},
     .first = {&Ceramic_Flonk_Branch, 4, 18, Origin::less, {.armour = 10, .maxarmour = 10}},
     .adapt = free_late_ceramics},
    {.who = &HTA_Branch,
     .debris = {10, 50},
     .apart = {0.005, 0.002},
     .first = {&Shielded_Flonk_Branch, 4, 8.5, Origin::parents, {.shield = 30}},
     .adapt = scatter_less},
    {.who = &Zudo_Branch,
     .debris = {10, 55},
     .apart = {0.004, 0.002},
     .first = {&Brick_Flonk_Branch, 4, 48, Origin::less, {.armour = 30}},
     .adapt = free_bricks},
    {.who = &DDT_Branch,
     .debris = {15, 55},
     .apart = {0.005, 0.002},
     .first =
         {&Brick_Flonk_Branch, 6, 48, Origin::less, {.armour = 30}, {.camo = 1, .lead = 1, .tattered = 1}}},
    {.who = &BRC_Branch,
     .debris = {15, 60},
     .apart = {0.005, 0.005},
     .first = {&Mini_Zudo_Branch, 8, 93, Origin::less, {.shell = 75}}},
    {.who = &BFB_Branch,
     .debris = {20, 60},
     .apart = {0.006, 0.002},
     .first = {&Zudo_Branch, 3, 348, Origin::parents, {.shell = 300}}},
    {.who = &ZOMG_Branch,
     .debris = {30, 65},
     .apart = {0.0075, 0.002},
     .first = {&BFB_Branch, 3, 1248, Origin::parents, {.shell = 900}},
     .adapt = pay_for_spikes},

    {.who = &obj_BAD,
     .debris = {30, 65},
     .apart = {0.0075, 0.002},
     .first = {&BFB_Branch, 3, 1248, Origin::own, {.shell = 900}},
     .adapt = leave_a_red},

    {.who = &Rocket_Blimp_Branch,
     .debris = {10, 55},
     .apart = {0.004, 0.002},
     .first = {&Brick_Flonk_Branch, 4, 48, Origin::own, {.armour = 30}, {.tattered = 1}},
     .adapt = free_fast_bricks},
    {.who = &Mega_BRC_Branch,
     .debris = {15, 60},
     .apart = {0.001, 0.001},
     .first = {&BRC_Branch, 1, 593, Origin::own, {.shell = 500}},
     .second = {&Brick_Lag_Branch, 32, 48}},
    {.who = &Deadly_DDT_Branch,
     .debris = {15, 55},
     .apart = {0.0075, 0.0075},
     .first = {&DDT_Branch, 6, 351, Origin::own, {.shell = 300}}},
    {.who = &The_Party_Blimp_Branch,
     .debris = {15, 60},
     .apart = {0.003, 0.003},
     .first = {&ZOMG_Branch, 1, 5248, Origin::own, {.shell = 4000}},
     .second = {&Rocket_Blimp_Branch, 18, 248, Origin::own, {.shell = 300}}},

    {.who = &LPZ_Branch,
     .debris = {15, 55},
     .apart = {0.003, 0.002},
     .first = {&Static_Flonk_Branch, 10, 18, Origin::own, {.shield = 35}}},
    {.who = &Storm_LPZ_Branch,
     .debris = {15, 55},
     .apart = {0.003, 0.003},
     .first = {&Static_Flonk_Branch, 10, 93, Origin::own, {.shield = 150}},
     .adapt = charge_more},
    {.who = &Prismatic_HTA_Branch,
     .apart = {0.003, 0.003},
     .first = {&HTA_Branch, 1, 68.5, Origin::parents, {.shell = 60}},
     .second = {&Spectrum_Flonk_Branch, 9, 9, Origin::own, {.armour = 250, .maxarmour = 250}, {}, false}},
};

void burst(Game& g, const Instance& flonk, const Break& out) {
    if (out.debris.pieces == 0) pop(g, flonk);
    for (int n = 0; n < out.debris.pieces; n++) {
        Instance& piece = g.create(Real_Pop_, flonk.x, flonk.y);
        piece.direction = g.dice.below(360);
        piece.speed = 5 + g.dice.below(out.debris.flies);
        g.career.XP += out.debris.XP * g.cashflow;
    }
}

void fill(const Game& g, Instance& child, const Pools& pools) {
    if (pools.armour > 0) child.armour = pools.armour * g.bpower;
    if (pools.maxarmour > 0) child.maxarmour = pools.maxarmour * g.bpower;
    if (pools.shell > 0) child.shell = child.maxshell = round_half_up(pools.shell * g.bpower);
    if (pools.shield > 0) child.shield = child.maxshield = pools.shield * g.bpower;
}

void mark(Instance& child, const Flags& flags) {
    if (flags.camo) child.camo = 1;
    if (flags.lead) child.lead = 1;
    if (flags.regrow) child.regrow = 1;
    if (flags.tattered) child.tattered = 1;
}

void release(Game& g, const Instance& flonk, const Brood& brood, double apart) {
    for (int n = 0; n < brood.number; n++) {
        Instance& child = g.create(*brood.kind, flonk.x, flonk.y);
        if (!brood.clean) inherit(g, flonk, child, true);
        child.hits = flonk.hits;
        child.flonklayer = brood.code;
        child.flonkmaxlayer = brood.origin == Origin::own ? brood.code : flonk.flonkmaxlayer;
        if (brood.origin == Origin::less) child.flonkmaxlayer -= flonk.flonklayer - brood.code;
        mark(child, brood.flags);
        fill(g, child, brood.pools);
        set_on_lane_of(g, child, flonk, n * apart);
    }
}

}  // namespace

void strike(Game& g, Instance& flonk, Instance& shot, const Blow& blow, double& pool, double bonus) {
    if (shot.PP < 1 || (blow.once && counted(flonk, shot))) return;
    pool -= blow.force * (shot.LP + bonus);
    shot.PP -= blow.costs;
    if (blow.cause != Cause::spikes) count_in(g, flonk, shot);
}

void damage(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (flonk.kind->hurt) flonk.kind->hurt(g, flonk, shot, blow);
}

void spill(Game& g, const Instance& flonk, Cause cause, const BreakOptions& how) {
    auto row = std::ranges::find_if(
        breaks, [&](const Break& row) { return row.who == flonk.kind || row.twin == flonk.kind; });
    if (row == std::end(breaks)) return;
    Break out = *row;
    if (cause == Cause::step) out.first.origin = Origin::own;
    if (out.adapt) out.adapt({g, flonk, cause, how.coat}, out);
    if (how.XP > 0) out.debris.XP = how.XP;
    double apart = how.apart >= 0           ? how.apart
                   : cause == Cause::spikes ? out.apart.after_spikes
                                            : out.apart.usually;
    burst(g, flonk, out);
    release(g, flonk, out.first, apart);
    release(g, flonk, out.second, apart);
}

void break_flonk(Game& g, Instance& flonk, Cause cause, const BreakOptions& how) {
    spill(g, flonk, cause, how);
    g.destroy(flonk);
}
