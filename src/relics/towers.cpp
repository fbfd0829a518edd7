// Towers from before the families: the darters, the plain line that later families were modelled on, the
// cobras, and monkeys that are super for a while.
// No shop offers them; a tile still takes the darter, and the developer's panel all of them.
#include "core/towers.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"
#include "runtime/numbers.h"
#include "towers/kinds.h"
#include "towers/tower.h"

// --- the darters and the plain line

constexpr double line = 100001;

// Even where they could throw at camouflaged flonks, they do not turn to them.
static bool whoever_is_plain(Game& g, Instance& tower) {
    const double camodetect = std::exchange(tower.camodetect, 0);
    const bool found = whoever_is_near(g, tower);
    tower.camodetect = camodetect;
    return found;
}

constexpr Manner throwing{.look = whoever_is_near,
                          .aims = 2,
                          .rounded = true,
                          .gate = StunGate::zero_or_less,
                          .faces = whoever_is_plain,
                          .wind_up = show<DM_attack_animation>};

// The ends of these lines cannot be selected, so they cannot be sold either.
static const Kind Old_Timer{
    .name = "Old_Timer", .parent = &Tower, .press = [](Game& g, Instance&) { scr_towernot(g); }};
static const Kind Stiff_Old_Timer{.name = "Stiff_Old_Timer", .parent = &Old_Timer, .step = nothing};

const Kind Darter_Monkey = tower({
    .name = "Darter_Monkey",
    .place = {Family::DM, 0, Way::trunk, line},
    .range = 120,
    .guns = {{.manner = throwing,
              .period = 30,
              .stun_step = 2,
              .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30, .spread = {7, -7}}}}},
    .becomes = {{&Darterer_Monkey, 100}},
});
const Kind Darterer_Monkey = tower({
    .name = "Darterer_Monkey",
    .parent = &Old_Timer,
    .place = {Family::DM, 1, Way::trunk, line},
    .range = 125,
    .guns = {{.manner = throwing,
              .period = 30,
              .stun_step = 4,
              .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30, .spread = {3, -3, 12, -12}}}}},
});

const Kind Blank_Tower_0M = tower({
    .name = "Blank_Tower_0M",
    .place = {Family::DM, 0, Way::trunk, line},
    .range = 120,
    .guns = {{.manner = throwing, .period = 30, .volley = {{.shot = &Dart, .speed = 20, .lifetime = 30}}}},
    .becomes = {{&Blank_Tower_1M, 100}},
});

static Kind blank(const char* name, const Place& place, const std::vector<Upgrade>& next = {}) {
    return tower({
        .name = name,
        .parent = next.empty() ? &Stiff_Old_Timer : &Tower,
        .place = place,
        .guns = {{.manner = throwing,
                  .period = 30,
                  .volley = {{.shot = &Dart, .speed = 15, .lifetime = 11}}}},
        .becomes = next,
    });
}
const Kind Blank_Tower_1M =
    blank("Blank_Tower_1M", {Family::DM, 1, Way::trunk, line}, {{&Blank_Tower_2M, 100}});
const Kind Blank_Tower_2M = blank("Blank_Tower_2M", {Family::DM, 2, Way::trunk, line},
                                  {{&Blank_Tower_3L, 100},
                                   {&Blank_Tower_3M, 100},
                                   {&Blank_Tower_3R, 100},
                                   {&Blank_Tower_3L_Alt, 100},
                                   {&Blank_Tower_3M_Alt, 100},
                                   {&Blank_Tower_3R_Alt, 100}});
const Kind Blank_Tower_3L = blank("Blank_Tower_3L", {Family::DM, 3, Way::L, line});
const Kind Blank_Tower_3M = blank("Blank_Tower_3M", {Family::DM, 3, Way::M, line});
const Kind Blank_Tower_3R = blank("Blank_Tower_3R", {Family::DM, 3, Way::R, line});

// This line has a special tier on every side. Each is counted with a family whose special path lies there.
static_assert(row(Family::BM).special == Side::L && row(Family::NM).special == Side::R);
const Kind Blank_Tower_3L_Alt = blank("Blank_Tower_3L_Alt", {Family::BM, 3, Way::special, line});
const Kind Blank_Tower_3M_Alt = blank("Blank_Tower_3M_Alt", {Family::DM, 3, Way::special, line});
const Kind Blank_Tower_3R_Alt = blank("Blank_Tower_3R_Alt", {Family::NM, 3, Way::special, line});

// --- the cobras, whose shots find their own way

static bool the_first_of_all(Game& g, Instance& tower) {
    constexpr double reach = 100;
    const Instance* flonk = g.any_within(Flonk, tower, reach) ? g.first(Flonk) : nullptr;
    tower.target = flonk ? flonk->id : nobody;
    return flonk;
}
constexpr Manner spitting{.look = without_looking, .faces = the_first_of_all};

// As long as money is short it drops every request to buy, for whichever tower.
static void run_cobra(Game& g, Instance& cobra) {
    run_tower(g, cobra);
    if (g.money < 175) g.up = 0;
}
static void select_if_free(Game& g, Instance& cobra) {
    if (g.upgradeselect == 0) select_tower(g, cobra);
}
static const Kind Snake{.name = "Snake", .parent = &Tower, .step = run_cobra, .press = select_if_free};

static Kind cobra(const char* name, const Kind& parent) {
    return tower({
        .name = name,
        .parent = &parent,
        .place = {Family::DM, 0, Way::trunk, 100},
        .guns = {{.manner = spitting,
                  .first = 27,
                  .period = 27,
                  .stun_step = 2,
                  .volley = {{.shot = &Cobra_Shot_Proj}}}},
        .becomes = {{&Dart_Monkey_2, 150}},
    });
}
const Kind Cobra = cobra("Cobra", Snake);

// It is paid for a number of enemies, and asks for more of them each time. `level` counts the payments.
static void earn(Game& g, Instance& cobra) {
    double milestone = 67;
    for (int paid = 0; paid < cobra.level; paid++) milestone = round_half_up((milestone + 100) * 1.2);
    if (g.wiredfunds != milestone) return;
    g.wiredfunds -= milestone;
    g.money += 75;
    g.create(Indicator, cobra.x - 32, cobra.y - 32);
    cobra.level += 1;
}
static void hire_checker(Game& g, Instance& cobra) {
    begin_tower(g, cobra);
    g.create(Funds_Checkers, cobra.x, cobra.y).value = cobra.id;
}
static const Kind Snake_On_Salary{
    .name = "Snake_On_Salary", .parent = &Snake, .create = hire_checker, .end_step = earn};

const Kind Wired_Funds_Cobra = cobra("Wired_Funds_Cobra", Snake_On_Salary);

// --- super for a while

constexpr int turn_back_alarm = 1;

static void turn_super(Game& g, Instance& tower) {
    begin_tower(g, tower);
    g.set(tower, turn_back_alarm, 450);
}
static void turn_back(Game& g, Instance& tower) { g.change(tower, *tier_of(tower).becomes.front().into); }

// It fires through what is left of a stun, and works off more than it has.
static void drop_dart(Game& g, Instance& tower) {
    const Gun& gun = tier_of(tower).guns.front();
    g.set(tower, fire_alarm, gun.period / tower.attackrate);
    if (tower.stun < 1) shoot(g, tower, gun.volley.front());
    if (tower.stun > 0) tower.stun -= gun.stun_step;
}

static const Kind Super_For_Now{.name = "Super_For_Now",
                                .parent = &Tower,
                                .create = turn_super,
                                .alarm = {drop_dart, turn_back},
                                .step = nothing,
                                .press = nothing};

const Kind SM_X1 = tower({
    .name = "SM_X1",
    .parent = &Super_For_Now,
    .place = {Family::DM, 0},
    .guns = {{.first = 4, .period = 4, .stun_step = 1, .volley = {{.shot = &Dart}}}},
    .becomes = {{&Dart_Monkey, 0}},
});
const Kind SM_X2 = tower({
    .name = "SM_X2",
    .parent = &Super_For_Now,
    .place = {Family::DM, 1},
    .guns = {{.first = 4, .period = 3, .stun_step = 2, .volley = {{.shot = &Dart}}}},
    .becomes = {{&Dart_Monkey_2, 0}},
});
