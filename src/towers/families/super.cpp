// The super monkeys: dear, and faster than anybody. The sun's path goes on in super_temple.cpp.
#include "enemies/exit.h"
#include "projectiles/kinds.h"
#include "towers/families/super_temple.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

#include <algorithm>
#include <cmath>

// Defines the super monkey and the tiers of its four paths, short of the temple and the god, each
// as a constant table that tower() turns into a Kind. Most guns come from these three presets,
// which differ only in manner; a call adds the timing, then the stun step, then the volley. What a
// table cannot say is done by small functions hooked into it, which take their numbers from
// template arguments, constants or the robot's own tier.
constexpr PlainGun fires{on_the_beat, 2}, fires_rounded{on_whole_frames, 2}, streams{unhurried, 2};

const Kind Super_Monkey = tower({
    .name = "Super_Monkey",
    .place = {Family::SuM, 0},
    .range = 135,
    .guns = {fires(2, 1, {.shot = &Dart, .speed = 21, .lifetime = 20})},
});

const Kind Laser_Vision = tower({
    .name = "Laser_Vision",
    .place = {Family::SuM, 1},
    .price = 2400,
    .range = 150,
    .guns = {fires(2, 2, {.shot = &Eye_Laser, .speed = 24, .PP = 2, .lifetime = 24})},
});

const Kind Plasma_Vision = tower({
    .name = "Plasma_Vision",
    .place = {Family::SuM, 2},
    .price = 4600,
    .range = 155,
    .lead = 1,
    .guns = {streams(1, 3, {.shot = &Eye_Plasma, .speed = 27, .PP = 3, .lifetime = 28})},
});

const Kind Sun_Worshipper = tower({
    .name = "Sun_Worshipper",
    .place = {Family::SuM, 3, Way::M},
    .price = 16500,
    .range = 163,
    .lead = 1,
    .guns = {fires_rounded(2, 45,
                           {.shot = &Sun_Shot, .speed = 27, .PP = 20, .lifetime = 28, .spread = {0, 8, -8}})},
});

// --- the dark: waves and swords that win lives back, then a bad dream

static Gun sword(double period, double LP) {
    // Only the period and LP differ between the tiers that carry a sword: 20 and 13 for
    // Dark_Monkey, 16 and 25 for Nightmare. It is a gun of its own beside the waves, so neither
    // waits for the other.
    return {.manner = on_the_beat,
            .first = 30,
            .period = period,
            .stun_step = 500,
            .volley = {slash({.blade = Dark_Sword, .LP = LP, .PP = 50, .scale = 1.6})}};
}

const Kind Nega_Monkey = tower({
    .name = "Nega_Monkey",
    .place = {Family::SuM, 3, Way::L},
    .price = 9000,
    .range = 155,
    .lead = 1,
    .guns = {fires(4, 25, {.shot = &Energy_Wave, .speed = 25, .LP = 5, .PP = 5, .lifetime = 30})},
});

const Kind Dark_Monkey = tower({
    .name = "Dark_Monkey",
    .place = {Family::SuM, 4, Way::L},
    .price = 19900,
    .range = 155,
    .lead = 1,
    .guns = {fires(4, 49, {.shot = &Dark_Wave, .speed = 30, .LP = 7, .PP = 7, .lifetime = 30}),
             sword(20, 13)},
});

// On a short lane the exit takes a flonk before the last stretch, and on any lane a long blimp.
static bool about_to_get_through(const Game& g, const Instance& flonk) {
    // The reach grows with the flonk's speed, so that a fast one is caught before it steps over
    // the exit: at a path speed of 4 the End is looked for within 12. The absolute value keeps a
    // negative speed from shrinking the reach.
    constexpr double last_stretch = 0.975, to_spare = 8;
    if (flonk.progress > last_stretch) return true;
    return is_bound_for_exit(flonk) && g.any_within(End, flonk, std::fabs(flonk.path_speed) + to_spare);
}

// They wake up at the start, even bosses.
static void send_back(Game& g, Instance&) {
    // Runs on every step of the dream, not once, so that flonks which come near the exit later are
    // caught too. The start has to stay below last_stretch, or a flonk just sent back would pass
    // the test again at the next step.
    constexpr double start = 0.025;
    for (Instance& flonk : g.all(Flonk))
        if (about_to_get_through(g, flonk)) g.put_at(flonk, start);
}

// Three things share this length: the dream's alarm, its fading and the life of the holes. Were
// the alarm set higher than this, dream_frames - left would begin below zero in draw_dream.
constexpr double dream_frames = 240;

// Night falls on the field, and lifts again.
static void draw_dream(const Game& g, const Instance& dream, Canvas& canvas) {
    // The smallest of dusk, the frames left and the frames gone by sets the depth, so it rises for
    // 20 frames, holds, and falls for the last 20. With 235 left, 5 have gone by: 5 / 20 = 0.25 of
    // the darkest, an alpha of 0.075. With 120 left it is the full 0.3.
    constexpr double dusk = 20, darkest = 0.3;
    const double left = g.left(dream, 0), deep = std::min({dusk, left, dream_frames - left}) / dusk;
    canvas.box({0, 0, g.width(), g.height()}, {0x1c0a3c, darkest * deep});
}

const Kind Bad_Dream{.name = "Bad_Dream",
                     .depth = 1,
                     .create = [](Game& g, Instance& dream) { g.set(dream, 0, dream_frames); },
                     .alarm = {end_now},
                     .step = send_back,
                     .draw = draw_dream};

// The volley in dream names no speed; each hole gets its own here, so that the sixteen spread out
// unevenly.
static void drift(Game& g, Instance&, Instance& hole) { hole.speed = g.dice.between(2, 18); }

static void dream(Game& g, Instance& tower) {
    // The place matters to neither hook of the dream: send_back goes through all flonks, and
    // draw_dream covers the whole field.
    g.create(Bad_Dream, 464, 236);
    shoot(g, tower,
          {.shot = &Nightmare_Hole,
           .LP = 50,
           .PP = 100000,
           .lifetime = dream_frames,
           .aim = Aim::random,
           .count = 16,
           .finish = drift});
}

const Kind Nightmare = tower({
    .name = "Nightmare",
    .place = {Family::SuM, 5, Way::L},
    .price = 44000,
    .range = 155,
    .lead = 1,
    .guns = {fires(4, 64, {.shot = &Dark_Wave, .speed = 30, .LP = 9, .PP = 9, .lifetime = 30}),
             sword(16, 25)},
    .ability = {.from = 60, .cap = 60, .act = dream},
});

// --- robots, which fire from both sides

constexpr Point right_side{0, -8}, left_side{0, 8};

// Fires the second shot of a pair. It is handed no volley, so it reads the one in the robot's
// current tier; the twin gun must therefore stay the first in its table, with its shot first in
// the volley.
static void other_side(Game& g, Instance& robot) {
    shoot(g, robot, tier_of(robot).guns.front().volley.front(), 0, left_side);
}
static Gun twin(double stun_step, const Volley& volley) {
    Gun gun = streams(1, stun_step, volley);
    // The gun's own volley leaves from the right and the act adds the same shot from the left, so
    // both sides share one timer and one stun step, 16 apart.
    gun.muzzle = right_side;
    gun.act = other_side;
    return gun;
}

const Kind Robo_Monkey = tower({
    .name = "Robo_Monkey",
    .place = {Family::SuM, 3, Way::R},
    .price = 10000,
    .range = 175,
    .camo = 1,
    .lead = 1,
    .guns = {twin(10, {.shot = &Eye_Plasma, .speed = 27, .PP = 5, .lifetime = 33})},
});

const Kind Technological_Terror = tower({
    .name = "Technological_Terror",
    .place = {Family::SuM, 4, Way::R},
    .price = 27000,
    .range = 178,
    .camo = 1,
    .lead = 1,
    .guns = {twin(36, {.shot = &Green_Plasma, .speed = 30, .LP = 3, .PP = 6, .lifetime = 33, .scale = 1.3})},
});

// PP is a template argument because the ability's hooks are plain functions with no room for a
// number: 3000000 serves as the repeated act, ten times that as the opening blast in detonate.
template <int PP>
static void annihilate(Game& g, Instance& robot) {
    shoot(g, robot,
          {.shot = &Annihilation, .LP = 900, .PP = PP, .lifetime = 24, .aim = Aim::random, .scale = 3});
}
static void detonate(Game& g, Instance& robot) {
    annihilate<30000000>(g, robot);
    g.sound("Large_Boom");
}

const Kind Annihilator = tower({
    .name = "Annihilator",
    .place = {Family::SuM, 5, Way::R},
    .price = 54000,
    .range = 178,
    .camo = 1,
    .lead = 1,
    .guns = {twin(96, {.shot = &Red_Plasma, .speed = 33, .LP = 6, .PP = 10, .lifetime = 33, .scale = 1.4})},
    .ability =
        {.from = 36, .cap = 36, .period = 1, .lasts = 6, .announce = detonate, .act = annihilate<3000000>},
});

// --- fans of pure energy

const Kind Energy_Blast_Monkey = tower({
    .name = "Energy_Blast_Monkey",
    .place = {Family::SuM, 3, Way::special},
    .price = 21000,
    .range = 165,
    .lead = 1,
    .guns = {fires_rounded(2, 80,
                           {.shot = &Pure_Energy_Blast,
                            .speed = 27,
                            .LP = 2,
                            .PP = 10,
                            .lifetime = 28,
                            .spread = {-12, -3, 3, 12}})},
});

// It has to live at file scope, since looks_like takes it as a template argument and a local
// variable could not serve there.
static const Sprite Super_Energy_Blast_spr{
    .name = "Super_Energy_Blast_spr", .width = 28, .height = 28, .shape = Shape::disc};

// Shared by the two highest tiers, which pass in only LP and PP. The shot is the same kind that
// Energy_Blast_Monkey fires; the finish gives it the larger tiers' own look, so no second kind is
// needed.
static Volley five_blasts(double LP, double PP) {
    return {.shot = &Pure_Energy_Blast,
            .speed = 31,
            .LP = LP,
            .PP = PP,
            .lifetime = 28,
            .spread = {0, -12, -6, 6, 12},
            .scale = 1.2,
            .finish = looks_like<Super_Energy_Blast_spr>};
}

const Kind Super_Energy_Monkey = tower({
    .name = "Super_Energy_Monkey",
    .place = {Family::SuM, 4, Way::special},
    .price = 55000,
    .range = 175,
    .lead = 1,
    .guns = {fires_rounded(4, 600, five_blasts(12, 12))},
});

const Kind Arcane_Guardian_Monkey = tower({
    .name = "Arcane_Guardian_Monkey",
    .place = {Family::SuM, 5, Way::special},
    .price = 155000,
    .picture = "Arcane_Guardian_Spr",
    .range = 190,
    .lead = 1,
    .guns = {fires_rounded(2, 1225, five_blasts(18, 15))},
});
