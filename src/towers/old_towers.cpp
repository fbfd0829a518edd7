// Towers from before the families: the darters, the plain line that later families were modelled on, the
// cobras, and monkeys that are super for a while.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/towers.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"
#include "towers/kinds.h"
#include "towers/tower.h"

// --- the darters and the plain line

constexpr double line = 100001;

// Finding and facing use the same function, so the player's targeting mode has no say in either.
constexpr Manner throwing{.look = whoever_is_near,
                          .offset = 2,
                          .wait = 2,
                          .rounded = true,
                          .faces = whoever_is_near,
                          .wind_up = show<DM_attack_animation>};

// The ends of these lines cannot be selected, so they cannot be sold either.
static const Kind Old_Timer{
    .name = "Old_Timer", .parent = &Tower, .press = [](Game& g, Instance&) { scr_towernot(g); }};

const Kind Darter_Monkey = tower({
    .name = "Darter_Monkey",
    .place = {Family::DM, 0, Way::trunk, line},
    .range = 120,
    .attack = {.manner = throwing, .period = 30, .stun_step = 2, .carefree = true},
    .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30, .spread = {7, -7}}},
    .becomes = {{&Darterer_Monkey, 100}},
});
// Four darts instead of two, at 3 and 12 degrees to either side, and a firing works off 4 points
// of stun instead of 2. It ends its line, hence the parent that refuses a press, and no `becomes`.
const Kind Darterer_Monkey = tower({
    .name = "Darterer_Monkey",
    .parent = &Old_Timer,
    .place = {Family::DM, 1, Way::trunk, line},
    .range = 125,
    .attack = {.manner = throwing, .period = 30, .stun_step = 4, .carefree = true},
    .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30, .spread = {3, -3, 12, -12}}},
});

// `blank` cannot make this one: its dart is faster and lives longer (20 and 30 against 15 and 11),
// and it names a range.
const Kind Blank_Tower_0M = tower({
    .name = "Blank_Tower_0M",
    .place = {Family::DM, 0, Way::trunk, line},
    .range = 120,
    .attack = {.manner = throwing, .period = 30, .carefree = true},
    .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30}},
    .becomes = {{&Blank_Tower_1M, 100}},
});

// From tier 3 on the parent is Old_Timer, which cannot be selected, so `next` is of use only to
// the tiers below.
static Kind blank(const char* name, int tier, Way way, const std::vector<Upgrade>& next = {}) {
    return tower({
        .name = name,
        .parent = tier < 3 ? &Tower : &Old_Timer,
        .place = {Family::DM, tier, way, line},
        .attack = {.manner = throwing, .period = 30, .carefree = true},
        .volley = {{.shot = &Dart, .speed = 15, .lifetime = 11}},
        .becomes = next,
    });
}
const Kind Blank_Tower_1M = blank("Blank_Tower_1M", 1, Way::trunk, {{&Blank_Tower_2M, 100}});
// Three ordinary ways and one special: the upgrade panel offers the first three, or the last alone
// once the tower is armed.
const Kind Blank_Tower_2M = blank(
    "Blank_Tower_2M", 2, Way::trunk,
    {{&Blank_Tower_3L, 100}, {&Blank_Tower_3M, 100}, {&Blank_Tower_3R, 100}, {&Blank_Tower_3M_Alt, 100}});
const Kind Blank_Tower_3L = blank("Blank_Tower_3L", 3, Way::L);
const Kind Blank_Tower_3M = blank("Blank_Tower_3M", 3, Way::M);
const Kind Blank_Tower_3R = blank("Blank_Tower_3R", 3, Way::R);
const Kind Blank_Tower_3L_Alt = blank("Blank_Tower_3L_Alt", 3, Way::special);
const Kind Blank_Tower_3M_Alt = blank("Blank_Tower_3M_Alt", 3, Way::special);
const Kind Blank_Tower_3R_Alt = blank("Blank_Tower_3R_Alt", 3, Way::special);

// --- the cobras, whose shots find their own way

static bool always(Game&, Instance&) { return true; }
// The reach only decides whether it turns to anybody. Whom it turns to is the game's first Flonk,
// which need not be the one within reach. With none in reach the target is cleared.
static bool the_first_of_all(Game& g, Instance& tower) {
    constexpr double reach = 100;
    const Instance* flonk = g.any_within(Flonk, tower, reach) ? g.first(Flonk) : nullptr;
    tower.target = flonk ? flonk->id : nobody;
    return flonk;
}
// `always` picks nobody, so a cobra fires by the clock on an empty field too; `faces` only turns
// it.
constexpr Manner spitting{.look = always, .faces = the_first_of_all};

// A cobra is only heard while no other tower has its sign open, and it keeps all purchases waiting as long as
// money is short.
static const Kind Snake{
    .name = "Snake",
    .parent = &Tower,
    .step =
        [](Game& g, Instance& cobra) {
            run_tower(g, cobra);
            // `up` is the game's and not the cobra's, so this drops a request whichever tower it
            // was meant for. The cobra itself has had its turn by then, since run_tower comes
            // first.
            if (g.money < 175) g.up = 0;
        },
    .press =
        [](Game& g, Instance& cobra) {
            if (g.upgradeselect == 0) select_tower(g, cobra);
        },
};

const Kind Cobra = tower({
    .name = "Cobra",
    .parent = &Snake,
    .place = {Family::DM, 0, Way::trunk, 100},
    .attack = {.manner = spitting, .first = 27, .period = 27, .stun_step = 2},
    .volley = {{.shot = &Cobra_Shot_Proj}},
    .becomes = {{&Dart_Monkey_2, 150}},
});

// It is paid for a number of enemies, and asks for more of them each time. `level` counts the payments.
static void earn(Game& g, Instance& cobra) {
    double milestone = 67;
    // The milestone is worked out anew from `level`: 67 at level 0, then (67 + 100) * 1.2 = 200.4,
    // rounded to 200, then 360, then 552.
    for (int paid = 0; paid < cobra.level; paid++) milestone = round_half_up((milestone + 100) * 1.2);
    // Only an exact match pays. Paying brings the counter down to zero, so the next milestone is
    // counted from nothing.
    if (g.wiredfunds != milestone) return;
    g.wiredfunds -= milestone;
    g.money += 75;
    g.create(Indicator, cobra.x - 32, cobra.y - 32);
    cobra.level += 1;
}
static const Kind Snake_On_Salary{.name = "Snake_On_Salary", .parent = &Snake, .end_step = earn};

const Kind Wired_Funds_Cobra = tower({
    .name = "Wired_Funds_Cobra",
    .parent = &Snake_On_Salary,
    .place = {Family::DM, 0, Way::trunk, 100},
    .attack = {.manner = spitting, .first = 27, .period = 27, .stun_step = 2},
    .volley = {{.shot = &Cobra_Shot_Proj}},
    .becomes = {{&Dart_Monkey_2, 150}},
});

// --- super for a while

static const Kind Super_For_Now{
    .name = "Super_For_Now",
    .parent = &Tower,
    .create =
        [](Game& g, Instance& tower) {
            begin_tower(g, tower);
            // After 450 frames alarm 1 changes the tower into the first entry of `becomes`, so
            // each tower with this parent needs one. By default alarm 1 is also the timer of a
            // second gun, which leaves room for one gun here.
            g.set(tower, 1, 450);
        },
    .alarm =
        alarms({{1, [](Game& g, Instance& tower) { g.change(tower, *tower.kind->tower->becomes[0].into); }}}),
    .step = nothing,
    .press = nothing,
};
constexpr Manner dropping{.look = always};

// The price of 0 is not asked for: the alarm makes the change, not a purchase.
const Kind SM_X1 = tower({
    .name = "SM_X1",
    .parent = &Super_For_Now,
    .place = {Family::DM, 0},
    .attack = {.manner = dropping, .first = 4, .period = 4, .stun_step = 1},
    .volley = {{.shot = &Dart}},
    .becomes = {{&Dart_Monkey, 0}},
});
const Kind SM_X2 = tower({
    .name = "SM_X2",
    .parent = &Super_For_Now,
    .place = {Family::DM, 1},
    .attack = {.manner = dropping, .first = 4, .period = 3, .stun_step = 2},
    .volley = {{.shot = &Dart}},
    .becomes = {{&Dart_Monkey_2, 0}},
});
