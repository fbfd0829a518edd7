// The alchemist family: potions for flonks, and on one path potions for towers.
#include "core/kinds.h"
#include "enemies/bursts.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

namespace {

// What changes from potion to potion, while the rhythm is left to the tower. The four figures are
// doubles filled by position, so two in the wrong order compile without complaint. The first three
// go into the volley, stun_step into the gun.
struct Recipe {
    const Kind* potion;
    double LP, PP, lifetime, stun_step;
};
// Read by position, poison has LP 1, PP 40, a lifetime of 15 and a stun_step of 120.
constexpr Recipe pop{&Pop_Potion, 2, 20, 15, 40}, poison{&Poison_Potion, 1, 40, 15, 120};

// Every gun that is made from a recipe passes through here, so the speed of 24 set below holds for
// all of those potions at once.
Gun throwing(const Manner& manner, const Recipe& it, double first, double period) {
    return {.manner = manner,
            .first = first,
            .period = period,
            .stun_step = it.stun_step,
            .volley = {{.shot = it.potion, .speed = 24, .LP = it.LP, .PP = it.PP, .lifetime = it.lifetime}}};
}

// The potion in its hand waits for a target.
Gun in_hand(const Recipe& recipe, double period) { return throwing(overarm, recipe, 52, period); }

// The others are thrown when they are ready, or not at all.
Gun brewing(const Recipe& recipe, double period, double first = 120) {
    // Mind the order: brewing takes period before first, throwing takes first before period. With
    // brewing(poison, 110) the first throw comes at 120 and the next ones every 110.
    return throwing({.early = 2, .gate = StunGate::zero_or_less}, recipe, first, period);
}

}  // namespace

const Kind Monkey_Alchemist = tower({
    .name = "Monkey_Alchemist",
    .place = {Family::MAl, 0},
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 42)},
});

const Kind Poison_Alchemist = tower({
    .name = "Poison_Alchemist",
    .place = {Family::MAl, 1},
    .price = 600,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 42), brewing(poison, 110)},
});

// Only the periods differ from Poison_Alchemist, 42 down to 28 and 110 down to 80; the recipes are
// the same two.
const Kind Faster_Brewing = tower({
    .name = "Faster_Brewing",
    .place = {Family::MAl, 2},
    .price = 430,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80)},
});

// --- flonks turn into paper, gold and diamonds

constexpr Recipe paper{&Paper_Potion, 1, 25, 15, 25}, gold{&Gold_Potion, 1, 35, 15, 35};

// Each tier lists all its guns anew, so the paper here replaces pop in the hand instead of joining
// it. It is thrown every 50, more slowly than the 28 of the tier below, while poison speeds up to
// 60.
const Kind Paper_Potion_Monkey = tower({
    .name = "Paper_Potion_Monkey",
    .place = {Family::MAl, 3, Way::L},
    .price = 2200,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(paper, 50), brewing(poison, 60)},
});

const Kind Alchemical_Mastery = tower({
    .name = "Alchemical_Mastery",
    .place = {Family::MAl, 4, Way::L},
    .price = 2500,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(gold, 43), brewing(poison, 80)},
});

// No throw and no target: the potion is struck at the tower's own position. It belongs to the
// ability, so the guns and their timers are not touched.
static void hand_out_diamonds(Game& g, Instance& tower) {
    strike(g, {.kind = &Diamond_Potion, .PP = 2500}, {tower.x, tower.y});
}

// The same gold as in Alchemical_Mastery, but every 23 instead of 43.
const Kind Diamond_Alchemist = tower({
    .name = "Diamond_Alchemist",
    .place = {Family::MAl, 5, Way::L},
    .price = 4400,
    .range = 110,
    .camo = 1,
    .lead = 1,
    .guns = {in_hand(gold, 23), brewing(poison, 80)},
    .ability = {.start = 0, .from = 36, .cap = 36, .act = hand_out_diamonds},
});

// --- stronger stuff

constexpr Recipe potent_splash{&Potent_Splash_Potion, 4, 30, 15, 120},
    potent_poison{&Potent_Poison, 1, 120, 15, 320};
// A function because the tiers differ in PP alone, 10 or 1; the lifetime of 50 and the stun_step
// of 160 hold for both.
constexpr Recipe droopy(double PP) { return {&Droopy_Potion, 1, PP, 50, 160}; }

const Kind Potent_Potions = tower({
    .name = "Potent_Potions",
    .place = {Family::MAl, 3, Way::M},
    .price = 1900,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(potent_splash, 28), brewing(potent_poison, 80)},
});

// The third gun starts at 90, ahead of the poison at 120, and then repeats every 44.
const Kind Droopy_Potions = tower({
    .name = "Droopy_Potions",
    .place = {Family::MAl, 4, Way::M},
    .price = 4100,
    .range = 110,
    .camo = 1,
    .lead = 1,
    .guns = {in_hand(potent_splash, 23), brewing(potent_poison, 80), brewing(droopy(10), 44, 90)},
});

// Droopy potions come about three times as often as a tier below, every 15 against 44, but each
// has a PP of 1 instead of 10.
const Kind Chemical_Engineer = tower({
    .name = "Chemical_Engineer",
    .place = {Family::MAl, 5, Way::M},
    .price = 8000,
    .range = 140,
    .camo = 1,
    .lead = 1,
    .guns = {in_hand(potent_splash, 8), brewing(potent_poison, 34), brewing(droopy(1), 15, 90)},
});

// --- the healing line

namespace {

// A step between Tower and the three healers, there to give them an enter that does nothing.
// Whatever all three should share can be set here.
const Kind Healing_Line{.name = "Healing_Line", .parent = &Tower, .enter = nothing};

// The look function picks the tower to be served, so it decides what the potion is for. With the
// gate at any and a stun_step of 0 the gun neither waits for the alchemist's own stun to end nor
// works it off.
Gun for_towers(bool (*look)(Game&, Instance&), double period, const Volley& potion) {
    return {.manner = {.look = look, .early = 2, .gate = StunGate::any},
            .period = period,
            .stun_step = 0,
            .volley = {potion}};
}
Gun healing() { return for_towers(most_stunned_tower, 20, {.shot = &Healing_Potion, .speed = 3}); }
// Same frame as healing, with another choice of tower: the slowest instead of the most stunned,
// every 30 instead of every 20.
Gun boosting() { return for_towers(slowest_tower, 30, {.shot = &Boost_Potion, .speed = 2}); }

}  // namespace

// Pop and poison keep the pace of Faster_Brewing; healing is a third gun beside them and does not
// use up their throws.
const Kind Healing_Potions = tower({
    .name = "Healing_Potions",
    .parent = &Healing_Line,
    .groups = {&Healer},
    .place = {Family::MAl, 3, Way::R},
    .price = 1000,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80), healing()},
});

const Kind Boost_Potions = tower({
    .name = "Boost_Potions",
    .parent = &Healing_Line,
    .groups = {&Healer},
    .place = {Family::MAl, 4, Way::R},
    .price = 2000,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80), healing(), boosting()},
});

// The guns are those of Boost_Potions unchanged; this tier adds its ability.
const Kind Amplifier = tower({
    .name = "Amplifier",
    .parent = &Healing_Line,
    .groups = {&Healer},
    .place = {Family::MAl, 5, Way::R},
    .price = 9000,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80), healing(), boosting()},
    .ability = {.from = 55, .cap = 55, .act = sends_out<Amplify_Potion>},
});

// --- flonks lose their place, and then their minds

constexpr Recipe space(double PP) { return {&Space_Potion, 1, PP, 14, PP}; }
// PP is used twice, as the potion's PP and as the stun_step, so raising one raises the other:
// loopy(1, 100) gives LP 1, PP 100 and a stun_step of 100.
constexpr Recipe loopy(double LP, double PP) { return {&Loopy_Potion, LP, PP, 14, PP}; }

const Kind Space_Potions = tower({
    .name = "Space_Potions",
    .place = {Family::MAl, 3, Way::special},
    .price = 3000,
    .range = 110,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80), brewing(space(50), 40, 30)},
});

// Four guns with timers of their own. Space and loopy both start at 30, then part ways at 30 and
// 60.
const Kind Loopy_Potions = tower({
    .name = "Loopy_Potions",
    .place = {Family::MAl, 4, Way::special},
    .price = 8300,
    .range = 122,
    .camo = 1,
    .lead = 1,
    .guns = {in_hand(pop, 28), brewing(poison, 80), brewing(space(60), 30, 30),
             brewing(loopy(1, 100), 60, 30)},
});

// Everybody up to a brick goes loopy, with a hit for each of his layers. Blimps only lose some passengers.
static void spread_helium(Game& g, Instance&) {
    // Both tests must hold: a layer below 50 and a size below the smallest blimp. Those that fail
    // either are left as they are by this loop.
    for (Instance& flonk : g.all(Flonk))
        if (flonk.flonklayer < 50 && flonk.bigflonk < smallest_blimp) {
            // The loopy one is made first because make_loopy still reads the old flonk, which is
            // taken away right after. The hits come from flonklayer, so one of layer 8 gets 8.
            make_loopy(g, flonk, 2, flonk.flonklayer);
            take_away(g, flonk);
        }
    // Blimps go through loopy_scr and are not taken away here.
    for (Instance& blimp : g.all(Zudo_Class_Flonks)) loopy_scr(g, blimp);
}

const Kind Helium_Haze = tower({
    .name = "Helium_Haze",
    .place = {Family::MAl, 5, Way::special},
    .price = 26000,
    .range = 122,
    .camo = 1,
    .lead = 1,
    .guns = {in_hand(pop, 16), brewing(poison, 36), brewing(space(60), 20, 30),
             brewing(loopy(2, 120), 13, 30)},
    .ability = {.from = 51, .act = spread_helium},
});
