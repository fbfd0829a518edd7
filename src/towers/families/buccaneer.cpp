// The buccaneer family: ships that fire darts and grapes, and send crews, planes and harpoons after them.
#include "core/marks.h"
#include "core/throws.h"
#include "core/towers.h"
#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/families/buccaneer_crews.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

static Kind ship(TowerRow row) {
    // This replaces any groups that a row names, so a ship that should belong to a second group
    // needs it added here.
    row.groups = {&Water_Monkey};
    return tower(row);
}

constexpr PlainGun broadside{on_the_beat, 16}, heavy_broadside{on_the_beat, 20};

// With two firings in a row out of every so many, it fires something more.
static Volleys twice_in(int firings, Volley more, Volleys always) {
    // Works on copies, as both volleys come in by value, so the caller's own stay untouched. With
    // firings = 3, {dart, grapes} grows to four entries: dart, grapes, the extra every 3, and the
    // extra every 3 after 1.
    more.every = firings;
    always.push_back(more);
    // The second copy is shifted by one firing, which puts the two extras next to each other. With
    // firings = 2 they would fill every firing, so a pause needs at least 3.
    more.after = 1;
    always.push_back(more);
    return always;
}

// Four shots 20 apart and none down the middle, where the dart goes. It must stay above the
// volleys that read it, since this file's objects are initialised from top to bottom.
static const std::vector<double> grape_spread{30, 10, -10, -30};
static const Volley dart{.shot = &Buccaneer_Dart, .speed = 25, .PP = 5, .lifetime = 21};
static const Volley grapes{.shot = &Grape, .speed = 23, .PP = 2, .lifetime = 10, .spread = grape_spread};

const Kind Monkey_Buccaneer = ship({
    .name = "Monkey_Buccaneer",
    .place = {Family::MB, 0},
    .range = 130,
    .guns = {broadside(24, 5, {dart})},
});

const Kind Grape_Shot = ship({
    .name = "Grape_Shot",
    .place = {Family::MB, 1},
    .price = 450,
    .range = 130,
    .guns = {broadside(24, 13, {dart, grapes})},
});

// The volley is that of Grape_Shot; the gain is a period of 18 instead of 24, which is four
// broadsides in the time of three, and a longer range with camo.
const Kind Crows_Nest = ship({
    .name = "Crows_Nest",
    .place = {Family::MB, 2},
    .price = 350,
    .range = 140,
    .camo = 1,
    .guns = {broadside(18, 13, {dart, grapes})},
});

// --- pirates, who go ashore whether or not anybody is coming

static Gun gangplank(const Kind& crew, double period) {
    // Only the address of the crew's kind is taken. The crews are defined in another file that may
    // be initialised later than this one, so nothing in here may read their contents.
    return {.manner = on_time, .first = 16, .period = period, .stun_step = 300, .volley = {ashore(crew)}};
}

// The two guns have clocks of their own, so the crews neither wait for a broadside nor hold one
// up.
const Kind Swashbucklers = ship({
    .name = "Swashbucklers",
    .place = {Family::MB, 3, Way::L},
    .price = 900,
    .range = 140,
    .camo = 1,
    .guns = {broadside(18, 13, {dart, grapes}), gangplank(Swashbuckler, 210)},
});

const Kind Monkey_Pirates = ship({
    .name = "Monkey_Pirates",
    .place = {Family::MB, 4, Way::L},
    .price = 1800,
    .range = 140,
    .camo = 1,
    .guns = {broadside(18, 13, {dart, grapes}), gangplank(Monkey_Pirate, 200)},
});

// The crews of all captains answer the call.
static void all_hands(Game& g, Instance& ship) {
    // This runs over all pirates of this kind on the field, those of other ships too, and each
    // takes over the targeting mode of the ship that called.
    for (Instance& pirate : g.all(Monkey_Pirate_2)) {
        pirate.targeting_mode = ship.targeting_mode;
        hurry(g, pirate, 2, 300);
    }
    // The captain is a kind of his own, so the loop above does not hurry captains who are already
    // ashore.
    shoot(g, ship, ashore(Monkey_Pirate_Captain));
}

// The gangplank must send Monkey_Pirate_2, because that is the kind all_hands looks for: with
// another crew the call would bring only the captain.
const Kind Pirate_Captain_Ship = ship({
    .name = "Pirate_Captain_Ship",
    .place = {Family::MB, 5, Way::L},
    .price = 6500,
    .range = 144,
    .camo = 1,
    .guns = {broadside(18, 13, {dart, grapes}), gangplank(Monkey_Pirate_2, 125)},
    .ability = {.from = 41, .cap = 41, .act = all_hands},
});

// --- the navy

const Kind Destroyer = ship({
    .name = "Destroyer",
    .place = {Family::MB, 3, Way::M},
    .price = 2200,
    .range = 140,
    .camo = 1,
    .guns = {{.manner = on_the_beat,
              .first = 4,
              .period = 4,
              .stun_step = 9,
              .volley = {{.shot = &Buccaneer_Dart, .speed = 25, .PP = 6, .lifetime = 21},
                         {.shot = &Grape,
                          .speed = 23,
                          .PP = 2,
                          .lifetime = 10,
                          .spread = grape_spread,
                          .every = 3,
                          .after = 1}}}},
});

static const Volley navy_dart{.shot = &Buccaneer_Dart, .speed = 30, .PP = 6, .lifetime = 21};
// Twelve darts 7 apart, from 38.5 to -38.5. The inner two are at 3.5 and -3.5, and the navy_dart
// fired with them goes between.
static const Volley dart_fan{
    .shot = &Buccaneer_Dart,
    .speed = 27,
    .PP = 6,
    .lifetime = 10,
    .spread = {38.5, 31.5, 24.5, 17.5, 10.5, 3.5, -3.5, -10.5, -17.5, -24.5, -31.5, -38.5}};

// In eight firings it sends eight single darts and two fans of twelve, 32 darts in all.
const Kind Supreme_Battleship = ship({
    .name = "Supreme_Battleship",
    .place = {Family::MB, 4, Way::M},
    .price = 4200,
    .range = 144,
    .camo = 1,
    .guns = {{.manner = on_whole_frames,
              .first = 2,
              .period = 2,
              .stun_step = 15,
              .volley = twice_in(8, dart_fan, {navy_dart})}},
});

// The fan comes in two of five firings instead of two of eight: 5 + 24 = 29 darts in five firings.
// The planes have a gun of their own whose stun step is 0, in keeping with its manner.
const Kind Aircraft_Carrier = ship({
    .name = "Aircraft_Carrier",
    .place = {Family::MB, 5, Way::M},
    .price = 14000,
    .range = 160,
    .camo = 1,
    .guns =
        {{.manner = on_whole_frames,
          .first = 2,
          .period = 2,
          .stun_step = 18,
          .volley = twice_in(5, dart_fan, {navy_dart})},
         {.manner = even_if_stunned,
          .first = 4,
          .period = 230,
          .stun_step = 0,
          .volley = {{.shot = &Boat_Plane, .speed = 2, .aim = Aim::ring, .spread = {240}, .turn = -120}}}},
});

// --- cannons, and harpoons that are thrust rather than thrown

static const Gun cannons = heavy_broadside(
    17, 35, twice_in(3, {.shot = &Ship_Bomb, .speed = 28, .PP = 50, .lifetime = 20}, {dart, grapes}));

// With speed 1 and a lifetime of 12 the harpoon hardly leaves the ship, which is what makes it a
// thrust. It carries its own leadpop.
static Gun harpoon(double period, double LP) {
    return {
        .first = 64,
        .period = period,
        .stun_step = 84,
        .volley = {
            {.shot = &Harpoon, .speed = 1, .LP = LP, .PP = 12, .lifetime = 12, .scale = 1.2, .leadpop = 1}}};
}

// Three rows share the gun named cannons, so a change to it reaches Harpoon_Ship and ZUDO_Takedown
// too.
const Kind Cannon_Ship = ship({
    .name = "Cannon_Ship",
    .place = {Family::MB, 3, Way::R},
    .price = 1000,
    .range = 145,
    .camo = 1,
    .guns = {cannons},
});

const Kind Harpoon_Ship = ship({
    .name = "Harpoon_Ship",
    .place = {Family::MB, 4, Way::R},
    .price = 2100,
    .range = 145,
    .camo = 1,
    .lead = 1,
    .guns = {cannons, harpoon(45, 10)},
});

static void take_down(Game& g, Instance& ship) {
    // The marker shows where to strike, and only the first one found counts. Without one nothing
    // is thrown.
    const Instance* marker = g.first(Dart_Bombardment);
    if (!marker) return;
    // This has to come before shoot, which is given no target of its own. The ship keeps the
    // marker as its target afterwards, as nothing here puts the old one back.
    ship.target = marker->id;
    shoot(g, ship,
          {.shot = &Takedown_Harpoon,
           .speed = 1,
           .LP = 5,
           .PP = 100'000,
           .lifetime = 12,
           .scale = 1.5,
           .buffed = false});
}

// The charge is spent at the press and not when take_down runs, so it is gone even if take_down
// then finds no marker.
const Kind ZUDO_Takedown = ship({
    .name = "ZUDO_Takedown",
    .place = {Family::MB, 5, Way::R},
    .price = 9100,
    .range = 148,
    .camo = 1,
    .lead = 1,
    .guns = {cannons, harpoon(37, 20)},
    .ability = aimed({.from = 57, .cap = 57, .spends = Spends::at_the_press}, 90, take_down),
});

// --- ships under a curse

static const Sprite Fire_Grape_spr{.name = "Fire_Grape_spr", .width = 14, .height = 14, .shape = Shape::disc};

// These are ordinary grapes of the same kind in another dress: the finish hook only swaps the
// look. They live for 20 instead of 10, so they fly about twice as far as plain grapes.
static Volley fire_grapes(double LP, double PP) {
    return {.shot = &Grape,
            .speed = 23,
            .LP = LP,
            .PP = PP,
            .lifetime = 20,
            .spread = grape_spread,
            .finish = looks_like<Fire_Grape_spr>};
}

const Kind Dreadnaut_Ship = ship({
    .name = "Dreadnaut_Ship",
    .place = {Family::MB, 3, Way::special},
    .price = 2400,
    .range = 140,
    .camo = 1,
    .lead = 1,
    .guns = {broadside(12, 22,
                       {{.shot = &Dreadnaut_Dart, .speed = 25, .PP = 10, .lifetime = 21}, fire_grapes(1, 3)}),
             gangplank(Dread_Monkey, 210)},
});

// It appears anywhere and is drawn to the ship, through whoever is in the way.
static Instance& summon_dart(Game& g, Instance& ship, double LP, double PP) {
    // Two declarations in a row fix the order of the draws, x before y. As arguments of create
    // they could be drawn in either order, and the same dice would give other places.
    const double x = g.dice.below(g.width()), y = g.dice.below(g.height());
    Instance& dart = g.create(Cursed_Dart, x, y);
    // The dart is made by hand and does not go through shoot, so the ship's PP buff is added here
    // and its lead and camo detection are passed on here.
    hand_over(g, dart,
              {.LP = LP,
               .PP = PP + ship.ppbuff,
               .leadpop = ship.leaddetect,
               .camopop = ship.camodetect,
               .lifetime = 120});
    send_off(dart, direction_to(dart, ship), 3);
    // The ship is remembered by id and not by pointer.
    dart.value = ship.id;
    return dart;
}
static void curse(Game& g, Instance& ship) { summon_dart(g, ship, 1, 20); }
// The dart has already been sent off when it is dressed, so only its look and height change. The
// dart returned by summon_dart is used for this, while curse lets it go.
static void haunt(Game& g, Instance& ship) {
    Instance& dart = summon_dart(g, ship, 5, 30);
    dart.sprite = &Ghost_Dart_Spr;
    dart.yscale = 1.1;
}
// This gun has an act in place of a volley. With a period of 3 and a lifetime of 120, an unhurried
// ship can have about 40 darts under way at a time.
static Gun summoning(Event summon) {
    return {.manner = on_whole_frames, .first = 4, .period = 3, .stun_step = 20, .act = summon};
}

const Kind Cursed_Pirate_Ship = ship({
    .name = "Cursed_Pirate_Ship",
    .place = {Family::MB, 4, Way::special},
    .price = 6000,
    .range = 160,
    .camo = 1,
    .lead = 1,
    .guns = {broadside(12, 88,
                       {{.shot = &Dreadnaut_Dart, .speed = 25, .LP = 2, .PP = 20, .lifetime = 21},
                        fire_grapes(2, 6)}),
             gangplank(Cursed_Monkey, 210), summoning(curse)},
});

// One firing sends five darts of one kind: a strong one ahead, and four smaller ones where other
// ships have their grapes.
static const Volleys ghost_fire{{.shot = &Dreadnaut_Dart,
                                 .speed = 28,
                                 .LP = 5,
                                 .PP = 25,
                                 .lifetime = 21,
                                 .finish = looks_like<Cursed_Fire>},
                                {.shot = &Dreadnaut_Dart,
                                 .speed = 23,
                                 .LP = 4,
                                 .PP = 10,
                                 .lifetime = 20,
                                 .spread = grape_spread,
                                 .scale = 0.7,
                                 .finish = looks_like<Cursed_Fire>}};

// It fires every 8 instead of 12 and lands a crew every 150 instead of 210, and its summoning gun
// calls haunt, whose darts have 5 LP instead of 1.
const Kind Ghost_Ship = ship({
    .name = "Ghost_Ship",
    .place = {Family::MB, 5, Way::special},
    .price = 24000,
    .range = 160,
    .camo = 1,
    .lead = 1,
    .guns = {broadside(8, 145, ghost_fire), gangplank(Haunted_Monkey, 150), summoning(haunt)},
});
