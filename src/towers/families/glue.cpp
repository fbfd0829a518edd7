// The glue family slows and corrodes more than it pops. How strongly, each glob knows by itself.
#include "core/status.h"
#include "projectiles/kinds.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

#include <cmath>

constexpr PlainGun glue_gun{{.aims = 1, .early = 1, .gate = StunGate::zero_or_less}, 33};

const Kind Glue_Gunner_L1 = tower({
    .name = "Glue_Gunner_L1",
    .place = {Family::GG, 0},
    .range = 111,
    .lead = 1,
    .guns = {glue_gun(30, 6, {{.shot = &Glue_Glob, .speed = 21, .LP = 0, .PP = 2, .lifetime = 11}})},
});

const Kind Piercing_Glue = tower({
    .name = "Piercing_Glue",
    .place = {Family::GG, 1},
    .price = 240,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(27, 7, {{.shot = &Glue_Glob, .speed = 24, .PP = 4, .lifetime = 11}})},
});

const Kind Corrosive_Glue = tower({
    .name = "Corrosive_Glue",
    .place = {Family::GG, 2},
    .price = 300,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(24, 13, {{.shot = &Corrosive_Glob, .speed = 24, .PP = 4, .lifetime = 11}})},
});

// --- hoses

const Kind Glue_Hose = tower({
    .name = "Glue_Hose",
    .place = {Family::GG, 3, Way::L},
    .price = 1500,
    .range = 122,
    .lead = 1,
    .guns = {glue_gun(7, 15,
                      {{.shot = &Corrosive_Glob, .speed = 24, .PP = 12, .lifetime = 14, .scatter = 6}})},
});

static const Volley thick_glue{
    .shot = &Thick_Glob, .speed = 24, .PP = 20, .lifetime = 14, .scatter = 6, .scale = 1.3};

const Kind Thick_Glue_Splatter = tower({
    .name = "Thick_Glue_Splatter",
    .place = {Family::GG, 4, Way::L},
    .price = 2500,
    .range = 122,
    .lead = 1,
    .guns = {glue_gun(6, 20, {thick_glue})},
});

// While the track is sticky, whoever follows a lane gets two thirds as far in each frame. The run's own speed
// is never touched, so neither a sale nor a sender can leave it wrong. The oldest acts for all of them.
static void hold_back(Game& g, Instance& sticky) {
    if (g.first(*sticky.kind) != &sticky) return;
    const double lost = 1 - std::pow(2. / 3, g.count(*sticky.kind));
    for (Instance& flonk : g.all(Flonk)) {
        if (!flonk.route || flonk.route->length() == 0 || flonk.progress <= 0 || flonk.progress >= 1)
            continue;
        const Point came_from{flonk.last_x, flonk.last_y};
        g.put_at(flonk, flonk.progress - lost * flonk.path_speed / flonk.route->length());
        flonk.last_x = came_from.x;
        flonk.last_y = came_from.y;
    }
}
static const Kind Sticky_Track{.name = "Sticky_Track",
                               .create = [](Game& g, Instance& it) { g.set(it, 0, 180); },
                               .alarm = {end_now},
                               .end_step = hold_back};

// It replaces what clings to them, even if that was stronger.
static void glue_everybody(Game& g, Instance& striker) {
    for (Instance& flonk : g.all(Flonk)) {
        flonk.glue = 5;
        flonk.corrosion = 2;
        g.set(flonk, timer::corrosion, 1);
    }
    g.create(Sticky_Track, striker.x, striker.y);
}

const Kind Glue_Striker = tower({
    .name = "Glue_Striker",
    .place = {Family::GG, 5, Way::L},
    .price = 6500,
    .range = 133,
    .camo = 1,
    .lead = 1,
    .guns = {glue_gun(4, 20, {thick_glue})},
    .ability = {.from = 40, .cap = 40, .act = glue_everybody},
});

// --- solvents, which weave on their way

const Kind Flonk_Dissolver = tower({
    .name = "Flonk_Dissolver",
    .place = {Family::GG, 3, Way::M},
    .price = 1800,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(20, 44, {{.shot = &Dissolver_Glob, .speed = 16, .PP = 6, .lifetime = 24}})},
});

static Volleys braid(const Kind& left, const Kind& right, double PP) {
    return {{.shot = &left, .speed = 18, .PP = PP, .lifetime = 27},
            {.shot = &right, .speed = 18, .PP = PP, .lifetime = 27}};
}

const Kind Flonk_Liquefier = tower({
    .name = "Flonk_Liquefier",
    .place = {Family::GG, 4, Way::M},
    .price = 6000,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(16, 208, braid(Liquid_Glob_1, Liquid_Glob_2, 6))},
});

const Kind Zudo_Poison = tower({
    .name = "Zudo_Poison",
    .place = {Family::GG, 5, Way::M},
    .price = 16000,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(12, 416, braid(Zudo_Glob_1, Zudo_Glob_2, 10))},
});

// --- factories, which lay puddles on the road

const Kind Glue_Factory = tower({
    .name = "Glue_Factory",
    .place = {Family::GG, 3, Way::R},
    .price = 2000,
    .range = 95,
    .camo = 1,
    .lead = 1,
    .guns = {road_gun(35, 25, heap(Glue_Pile, 20, 800))},
    .born = stand_straight,
});

const Kind Crazy_Glue_Factory = tower({
    .name = "Crazy_Glue_Factory",
    .place = {Family::GG, 4, Way::R},
    .price = 5000,
    .range = 95,
    .camo = 1,
    .lead = 1,
    .guns = {road_gun(33, 28, heap(Crazy_Glue_Pile, 25, 900))},
    .born = stand_straight,
});

const Kind Propeller_Glue = tower({
    .name = "Propeller_Glue",
    .place = {Family::GG, 5, Way::R},
    .price = 6600,
    .range = 95,
    .camo = 1,
    .lead = 1,
    .guns = {road_gun(23, 35, heap(Crazy_Glue_Pile, 25, 900))},
    .ability = {.from = 35, .cap = 50, .act = sends_out<Zudo_Pile_Place>},
    .born = stand_straight,
});

// --- acid and venom

const Kind Acid_Shooter = tower({
    .name = "Acid_Shooter",
    .place = {Family::GG, 3, Way::special},
    .price = 2600,
    .range = 116,
    .lead = 1,
    .guns = {glue_gun(19, 38, {{.shot = &Acid_Glob, .speed = 20, .LP = 2, .PP = 8, .lifetime = 24}})},
});

const Kind Venomous_Monkey = tower({
    .name = "Venomous_Monkey",
    .place = {Family::GG, 4, Way::special},
    .price = 9000,
    .range = 136,
    .lead = 1,
    .guns = {glue_gun(18, 302, {{.shot = &Venom_Glob, .speed = 16, .LP = 2, .PP = 40, .lifetime = 33}})},
});

// The timer that ends a blimp's distraction also frees it from glue.
static void stare_at_blimps(Game& g, Instance&) {
    for (Instance& blimp : g.all(Zudo_Class_Flonks)) lay_on(g, blimp, status::glue, stuck_fast, 120);
}

const Kind King_Cobra = tower({
    .name = "King_Cobra",
    .place = {Family::GG, 5, Way::special},
    .price = 28000,
    .range = 146,
    .lead = 1,
    .guns = {glue_gun(16, 1302, {{.shot = &Cobra_Glob, .speed = 26, .LP = 2, .PP = 110, .lifetime = 99}})},
    .ability = {.above = 39, .act = stare_at_blimps},
});
