/*
 * Decides what a broken flonk leaves behind, from one table with a line for each kind or pair of
 * kinds. break_flonk calls spill, which finds the line, picks the first exception that fits the
 * cause, coat, crowd and wave, shows debris or a pop, and has let_out create the children from
 * their parent. Only then is the parent destroyed. The lives and faults asked for by kind are read
 * from the same lines, but only from their usual broods, so the exceptions play no part in them.
 */
#include "enemies/breaks.h"

#include "enemies/armour.h"
#include "enemies/graded.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "enemies/some.h"
#include "enemies/special_kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// Children have a code of their own, or their parent's less so much. Where both are given, the first holds
// when the parent finds its pool gone by itself.
struct Codes {
    // A 0 means not given. If less is given too, own holds only for Cause::step and less for the
    // other causes; own alone holds for all of them.
    double own = 0, less = 0;
    bool keeps_origin = false;  // they remember the code that their parent came with
};

// A pool left at 0 is not touched by fill, so the child keeps whatever it got when it was split
// off.
struct Pools {  // before the run's own factor. Most kinds fill theirs anew at their first step
    double armour = 0, maxarmour = 0, shell = 0, shield = 0;
};

// A number of 0 stands for no brood at all, and only then may kind stay null.
struct Brood {  // flonks of one kind that come out together
    int number = 0;
    const Kind* kind = nullptr;
    Codes codes = {};
    Pools pools = {};
    Flags flags = {};
    Inherits inherits = Inherits::nothing;
};

// A condition that is left out always passes, so a When with nothing in it would hold every time
// and hide the exceptions after it.
struct When {  // all that is named has to hold
    std::optional<Some<Cause>> by = {};
    std::optional<Coat> coat = {};
    const Kind* crowd_of = nullptr;  // 16 or more of just that kind
    double after_wave = 0;
};

// What is left out here comes from the line itself: an exception may change only the debris and
// keep the usual children. It has no say over and_also, which comes out regardless.
struct Instead {
    When when;
    std::optional<Brood> brood = {};
    std::optional<Debris> debris = {};
};

struct Break {
    std::vector<const Kind*> who;
    Debris debris = {};  // none: it pops
    struct {
        // Where on_spikes is not named it takes the value of usually, so a line with 0.005 alone
        // spaces its children alike for every cause.
        double usually = 0, on_spikes = usually;
    } apart = {};  // from child to child, in fractions of the path
    Brood brood, and_also = {};
    std::vector<Instead> instead = {};  // the first that holds
};

// --- the table

using enum Cause;
using namespace layer_code;
constexpr Some<Cause> step_or_shot = {step, shot};
// Foam, glue and force are missing here on purpose of the table: a break by one of them passes
// over the exceptions that ask for wear and gives the usual brood, unless its coat fits another.
constexpr Some<Cause> wear = {step, shot, spikes, corrosion, radiation};

Brood rainbows(int number, const Kind& kind) {
    return {number, &kind, {.own = rainbow, .keeps_origin = true}, {}, {}, Inherits::all};
}
Brood ceramics(int number, const Kind& kind, double armour, Flags flags = {}) {
    return {number, &kind, {.less = 30}, {.armour = armour, .maxarmour = armour}, flags, Inherits::all};
}
Brood solar_ceramics(int number) {
    return {number, &Solar_Ceramic, {.less = 2400}, {.armour = 35, .maxarmour = 35}};
}
// With both codes given, a shot that breaks a parent 40 below its full code lets out children 40
// below theirs, while a break found in the step gives them the fixed code.
constexpr Codes of_a_zudo{.own = brick, .less = 300}, of_a_mini{.own = ceramic, .less = 75};
constexpr Codes of_a_rocket{.own = brick, .less = 200};
constexpr Flags tattered{.tattered = true};

// The order of exceptions matters, since the first that holds wins. Narrow ones stand before wide
// ones: for Zudo_Branch, the crowd after wave 75 comes before the crowd alone, which would
// otherwise always be chosen. For Ceramic_Lag_Branch the coats come before wear, so a regrow one
// gives two children and a plain one that is shot gives one.
const Break breaks[] = {
    {.who = {&Ceramic_Flonk_Branch},
     .brood = rainbows(2, Normal_Flonk_Branch),
     .instead = {{{.coat = Coat::regrow}, rainbows(2, Regrow_Flonk_Branch)},
                 {{.coat = Coat::lead}, rainbows(2, Lead_Flonk_Branch)},
                 {{.coat = Coat::camo}, rainbows(2, Camo_Flonk_Branch)}}},

    {.who = {&Ceramic_Lag_Branch},
     .brood = rainbows(2, Normal_Flonk_Branch),
     .instead = {{{.coat = Coat::regrow}, rainbows(2, Regrow_Flonk_Branch)},
                 {{.coat = Coat::lead}, rainbows(2, Lead_Flonk_Branch)},
                 {{.coat = Coat::camo}, rainbows(2, Camo_Flonk_Branch)},
                 {{.by = wear}, rainbows(1, Normal_Flonk_Branch)}}},

    {.who = {&Brick_Flonk_Branch, &Brick_Lag_Branch},
     .brood = ceramics(2, Ceramic_Flonk_Branch, 10),
     .instead = {{{.coat = Coat::regrow}, ceramics(2, Ceramic_Flonk_Branch, 10, {.regrow = true})},
                 {{.coat = Coat::lead}, ceramics(2, Ceramic_Flonk_Branch, 10, {.lead = true})},
                 {{.coat = Coat::camo}, ceramics(2, Ceramic_Flonk_Branch, 10, {.camo = true})},
                 {{.by = wear, .crowd_of = &Ceramic_Flonk_Branch}, ceramics(1, Ceramic_Lag_Branch, 20)}}},

    {.who = {&Mini_Zudo_Branch},
     .debris = {.pieces = 5, .flies = 50},
     .apart = {.usually = 0.003, .on_spikes = 0.002},
     .brood = {4, &Ceramic_Flonk_Branch, of_a_mini, {.armour = 10, .maxarmour = 10}},
     .instead = {{{.by = wear, .after_wave = 75},
                  Brood{4, &Ceramic_Lag_Branch, of_a_mini, {.armour = 10, .maxarmour = 10}}}}},

    {.who = {&HTA_Branch},
     .debris = {.pieces = 10, .flies = 50},
     .apart = {.usually = 0.005, .on_spikes = 0.002},
     .brood = {4, &Shielded_Flonk_Branch, {.less = 60, .keeps_origin = true}, {.shield = 30}},
     .instead = {{.when = {.by = Some{spikes, radiation}}, .debris = Debris{.pieces = 5, .flies = 50}}}},

    {.who = {&Zudo_Branch},
     .debris = {.pieces = 10, .flies = 55},
     .apart = {.usually = 0.004, .on_spikes = 0.002},
     .brood = {4, &Brick_Flonk_Branch, of_a_zudo, {.armour = 30}},
     .instead = {{{.by = step_or_shot, .crowd_of = &Brick_Flonk_Branch, .after_wave = 75},
                  Brood{4, &Brick_Lag_Branch, {.less = 300}, {.armour = 50}}},
                 {{.by = step_or_shot, .crowd_of = &Brick_Flonk_Branch},
                  Brood{4, &Brick_Flonk_Branch, {.less = 300}, {.armour = 50}}},
                 {{.by = Some{step, spikes, corrosion, radiation}, .after_wave = 75},
                  Brood{4, &Brick_Lag_Branch, of_a_zudo, {.armour = 30}}}}},

    {.who = {&DDT_Branch},
     .debris = {.pieces = 15, .flies = 55},
     .apart = {.usually = 0.005, .on_spikes = 0.002},
     .brood = {6,
               &Brick_Flonk_Branch,
               {.own = brick, .less = 303},
               {.armour = 30},
               {.tattered = true, .camo = true, .lead = true}}},

    {.who = {&BRC_Branch},
     .debris = {.pieces = 15, .flies = 60},
     .apart = {.usually = 0.005},
     .brood = {8, &Mini_Zudo_Branch, {.own = mini, .less = 500}, {.shell = 75}}},

    {.who = {&BFB_Branch},
     .debris = {.pieces = 20, .flies = 60},
     .apart = {.usually = 0.006, .on_spikes = 0.002},
     .brood = {3, &Zudo_Branch, {.own = ZUDO, .less = 900, .keeps_origin = true}, {.shell = 300}}},

    {.who = {&ZOMG_Branch},
     .debris = {.pieces = 30, .flies = 65},
     .apart = {.usually = 0.0075, .on_spikes = 0.002},
     .brood = {3, &BFB_Branch, {.own = BFB, .less = 4000, .keeps_origin = true}, {.shell = 900}},
     .instead = {{.when = {.by = Some{spikes}}, .debris = Debris{.pieces = 30, .flies = 65, .XP = 2}}}},

    {.who = {&Rocket_Blimp_Branch},
     .debris = {.pieces = 10, .flies = 55},
     .apart = {.usually = 0.004, .on_spikes = 0.002},
     .brood = {4, &Brick_Flonk_Branch, of_a_rocket, {.armour = 30}, tattered},
     .instead = {{{.by = step_or_shot, .crowd_of = &Brick_Flonk_Branch},
                  Brood{4, &Brick_Lag_Branch, {.own = brick}, {.armour = 50}}},
                 {{.by = Some{shot, spikes}, .after_wave = 50},
                  Brood{4, &Brick_Lag_Branch, of_a_rocket, {.armour = 30}, tattered}},
                 {{.by = wear, .after_wave = 50},
                  Brood{4, &Brick_Lag_Branch, {.own = brick}, {.armour = 30}, tattered}},
                 {{.by = Some{corrosion, radiation}},
                  Brood{4, &Brick_Flonk_Branch, {.own = brick}, {.armour = 30}, tattered}}}},

    {.who = {&Mega_BRC_Branch},
     .debris = {.pieces = 15, .flies = 60},
     .apart = {.usually = 0.001},
     .brood = {1, &BRC_Branch, {.own = BRC}, {.shell = 500}},
     .and_also = {32, &Brick_Lag_Branch, {.own = brick}}},

    {.who = {&Deadly_DDT_Branch},
     .debris = {.pieces = 15, .flies = 55},
     .apart = {.usually = 0.0075},
     .brood = {6, &DDT_Branch, {.own = DDT}, {.shell = 300}}},

    {.who = {&The_Party_Blimp_Branch},
     .debris = {.pieces = 15, .flies = 60},
     .apart = {.usually = 0.003},
     .brood = {1, &ZOMG_Branch, {.own = ZOMG}, {.shell = 4000}},
     .and_also = {18, &Rocket_Blimp_Branch, {.own = rocket}, {.shell = 300}}},

    {.who = {&LPZ_Branch},
     .debris = {.pieces = 15, .flies = 55},
     .apart = {.usually = 0.003, .on_spikes = 0.002},
     .brood = {10, &Static_Flonk_Branch, {.less = 300}, {.shield = 35}}},

    {.who = {&Storm_LPZ_Branch},
     .debris = {.pieces = 15, .flies = 55},
     .apart = {.usually = 0.003},
     .brood = {10, &Static_Flonk_Branch, {.own = mini}, {.shield = 150}},
     .instead = {{{.by = Some{step}}, Brood{10, &Static_Flonk_Branch, {.own = mini}, {.shield = 200}}}}},

    {.who = {&Prismatic_HTA_Branch},
     .apart = {.usually = 0.003},
     .brood = {1, &HTA_Branch, {.less = 10000, .keeps_origin = true}, {.shell = 60}},
     .and_also =
         {9, &Spectrum_Flonk_Branch, {.own = 9}, {.armour = 250, .maxarmour = 250}, {}, Inherits::illnesses}},

    {.who = {&Solar_Blimp},
     .debris = {.pieces = 15, .flies = 55, .XP = 4},
     .apart = {.usually = 0.0015, .on_spikes = 0.002},
     .brood = solar_ceramics(12),
     .instead = {{{.by = Some{spikes}}, solar_ceramics(10), Debris{.pieces = 10, .flies = 55}}}},

    {.who = {&obj_BAD},
     .debris = {.pieces = 30, .flies = 65},
     .apart = {.usually = 0.0075, .on_spikes = 0.002},
     .brood = {3, &BFB_Branch, {.less = 4000, .keeps_origin = true}, {.shell = 900}},
     .instead = {{{.by = Some{step}}, Brood{1, &Normal_Flonk_Branch, {.own = red}}},
                 {.when = {.by = Some{spikes}}, .debris = Debris{.pieces = 30, .flies = 65, .XP = 2}}}},
};

// --- reading it

const Break* break_of(const Instance& flonk) {
    // Lines are tried from the top and the first that World::is accepts is taken.
    for (const Break& row : breaks)
        for (const Kind* kind : row.who)
            if (World::is(flonk, *kind)) return &row;
    // A kind without a line lets nothing out; spill returns quietly and break_flonk still takes
    // the flonk away.
    return nullptr;
}

// For counting ahead there is no cause, so own wins whenever it is given. A parent at 1000 with
// only less at 300 gives 700; with neither, the result is the parent's own code, which knows_code
// and lives_in turn down.
double code_in(const Brood& brood, double code) {
    return brood.codes.own > 0 ? brood.codes.own : code - brood.codes.less;
}

// A child has a code below its parent's, or counting them would never end.
bool knows_code(const Brood& brood, double code) {
    const double its = code_in(brood, code);
    // Graded kinds are let through without a layer row because they have rows of their own, but
    // even their code has to lie below the parent's.
    return its < code && (layer_row(its) || find_row<GradedRow>(*brood.kind));
}

// Counts the number in the table, not what brood_of makes of it: 4 children with 10 lives each add
// 40. A brood of none, or one whose code is not lower, adds 0.
double lives_in(const Brood& brood, double code) {
    return brood.number > 0 && code_in(brood, code) < code ? brood.number * lives_of(code_in(brood, code))
                                                           : 0;
}

// Compares addresses, so unlike break_of it needs no living flonk but finds only kinds that are
// named in the table themselves.
const Break* line_of(const Kind& kind) {
    for (const Break& row : breaks)
        if (std::ranges::count(row.who, &kind)) return &row;
    return nullptr;
}

bool holds(const When& when, const Game& g, Cause cause, Coat coat) {
    constexpr int crowd = 16;
    // A coat that is not asked for is replaced by the actual one and so always matches. The wave
    // has to be past the limit: with after_wave at 75, wave 75 fails and 76 passes.
    return (!when.by || when.by->has(cause)) && when.coat.value_or(coat) == coat &&
           (!when.crowd_of || g.count(*when.crowd_of) >= crowd) &&
           (when.after_wave == 0 || g.wave > when.after_wave);
}

void give_codes(Instance& child, const Instance& parent, const Codes& codes, Cause cause) {
    // Leaves early, so the subtraction and keeps_origin below apply only to the other causes and
    // to children without a code of their own.
    if (codes.own > 0 && cause == step) return give_code(child, codes.own);
    // Current and full code are lowered by the same amount, which carries over any layers the
    // parent had already lost. keeps_origin comes last because it overwrites the full code set
    // here.
    child.flonklayer = codes.less > 0 ? parent.flonklayer - codes.less : codes.own;
    child.flonkmaxlayer = codes.less > 0 ? parent.flonkmaxlayer - codes.less : codes.own;
    if (codes.keeps_origin) child.flonkmaxlayer = parent.flonkmaxlayer;
}

// The run's factor is applied here and nowhere else in this table's path. At a factor of 1.5,
// armour of 10 becomes 15 and a shell of 75, or 112.5, is rounded to 113. Shell and shield set
// their maximum too, while armour leaves it alone unless maxarmour is given.
void fill(const Game& g, Instance& child, const Pools& pools) {
    if (pools.armour > 0) child.armour = pools.armour * g.bpower;
    if (pools.maxarmour > 0) child.maxarmour = pools.maxarmour * g.bpower;
    if (pools.shell > 0) child.shell = child.maxshell = round_half_up(pools.shell * g.bpower);
    if (pools.shield > 0) child.shield = child.maxshield = pools.shield * g.bpower;
}

void let_out(Game& g, const Instance& parent, Brood brood, Cause cause, double apart,
             const BreakOptions& options) {
    // Only broods that inherit everything are affected; the rest already take less. The brood is
    // passed by value, so these changes never reach the table.
    const bool afresh = options.afresh && brood.inherits == Inherits::all;
    if (afresh) brood.inherits = Inherits::illnesses;
    // The option replaces a shield but never gives one to a brood that has none.
    if (brood.pools.shield > 0) brood.pools.shield = options.shield.value_or(brood.pools.shield);
    for (int n = 0; n < brood_of(g, brood.number); n++) {
        // The first child comes out at no distance and the others follow in steps: four at 0.004
        // lie at 0, 0.004, 0.008 and 0.012.
        Instance& child = split_copy(g, parent, *brood.kind, n * apart, brood.inherits);
        // Without the parent's record of hits, the shot that broke the armour can strike the child
        // as well.
        if (afresh) child.hits = {};
        give_codes(child, parent, brood.codes, cause);
        mark(child, brood.flags);
        fill(g, child, brood.pools);
    }
}

}  // namespace

void spill(Game& g, const Instance& flonk, Cause cause, const BreakOptions& options) {
    const Break* row = break_of(flonk);
    if (!row) return;
    const Coat coat = options.coat.value_or(outer_coat(flonk));
    // The choice is made once, before anything is created, so the new children cannot change the
    // count of a crowd that decides about them.
    auto instead =
        std::ranges::find_if(row->instead, [&](const Instead& it) { return holds(it.when, g, cause, coat); });
    const bool usual = instead == row->instead.end();

    // Debris comes from the exception if it names any, else from the line, and an XP in the
    // options overrides both. With no pieces the flonk pops instead.
    Debris debris = usual ? row->debris : instead->debris.value_or(row->debris);
    debris.XP = options.XP.value_or(debris.XP);
    debris.pieces > 0 ? debris_burst(g, flonk, debris) : pop(g, flonk);

    // A distance in the options goes before the table's, even on spikes, and serves both broods.
    const double apart = options.apart.value_or(cause == spikes ? row->apart.on_spikes : row->apart.usually);
    let_out(g, flonk, usual ? row->brood : instead->brood.value_or(row->brood), cause, apart, options);
    let_out(g, flonk, row->and_also, cause, apart, options);
}

// Adds both usual broods at the given code; a kind without a line holds 0 lives.
double lives_inside(const Kind& kind, double code) {
    const Break* row = line_of(kind);
    return row ? lives_in(row->brood, code) + lives_in(row->and_also, code) : 0;
}

// An empty second brood is no fault, but the first must have at least one child. The answer is a
// string literal, so nobody has to free it.
const char* fault_inside(const Kind& kind, double code) {
    const Break* row = line_of(kind);
    if (!row || row->brood.number < 1) return "holds nobody: it has no line in enemies/breaks.cpp";
    for (const Brood& brood : {row->brood, row->and_also})
        if (brood.number > 0 && !knows_code(brood, code))
            return "lets out children whose layer code nobody has, says enemies/breaks.cpp";
    return nullptr;
}

void break_flonk(Game& g, Instance& flonk, Cause cause, const BreakOptions& options) {
    // Several things may find the pool gone in the same frame; once the flonk is no longer alive,
    // later calls do nothing and its children come out only once.
    if (!flonk.alive) return;
    if (find_row<GradedRow>(flonk))
        flonk.armour = 0;  // these say their farewell as they go
    else
        spill(g, flonk, cause, options);
    // Comes last because spill copies the children from the flonk.
    g.destroy(flonk);
}
