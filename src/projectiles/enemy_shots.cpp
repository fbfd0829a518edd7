// What enemies throw at towers: a touch adds to the tower's points of inaction.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"

#include <array>
#include <span>

namespace {

constexpr double no_limit = 1e9;
constexpr double strongest = 2500;
const Sprite Stun_100_Spr{
    .name = "Stun_100_Spr", .width = 40, .height = 40, .shape = Shape::disc, .frames = 4};

// The picture tells how strong a shot is.
void show_potency(Instance& shot, std::span<const double> potencies) {
    for (std::size_t n = 0; n < potencies.size(); n++)
        if (same_code(shot.potency, potencies[n])) shot.frame = static_cast<double>(n);
}
void show_strength(Game&, Instance& shot) {
    static constexpr std::array<double, 8> potencies{4, 8, 12, 16, 20, 60, 120, 72};
    show_potency(shot, potencies);
    if (shot.potency == strongest) shot.sprite = &Stun_100_Spr;
}
void show_strength_alive(Game& g, Instance& shot) {
    show_strength(g, shot);
    if (shot.sprite == &Stun_100_Spr) shot.frame_speed = 1;
}
void show_heat(Game&, Instance& shot) {
    static constexpr std::array<double, 9> potencies{14, 18, 22, 26, 30, 46, 150, 60, strongest};
    show_potency(shot, potencies);
}

void carry_off(Game& g, Instance&, Instance& tower) {
    tower.x = 128 + g.dice.below(672);
    tower.y = 96 + g.dice.below(288);
}

void rage(Game&, Instance& circle) { circle.potency = 10; }

void hold_fast(Game&, Instance& web) { web.potency = 2; }
void hold_fast_in_line(Game& g, Instance& web) {
    hold_fast(g, web);
    web.x = 16 * round_half_up(web.x / 16);
    web.y = 16 * round_half_up(web.y / 16);
}

}  // namespace

const Kind Stun_Shot =
    shot("Stun_Shot", nullptr, disc(16, 8),
         {.faces = Faces::as_it_was, .stuns = {.below = 2500, .potencies = 5}, .fly = show_strength_alive});
const Kind Sun_Stun_Shot = shot("Sun_Stun_Shot", nullptr, disc(18, 9),
                                {.faces = Faces::as_it_was, .stuns = {.below = no_limit}, .fly = show_heat});
const Kind Dark_Fist =
    shot("Dark_Fist", nullptr, disc(26, 8), {.stuns = {.below = 666}, .fly = show_strength});
const Kind Rage_Stun = shot("Rage_Stun", nullptr, {18, 18, Shape::disc, 8, 0.5, "Static_Shot_Spr"},
                            {.faces = Faces::as_it_was, .stuns = {.below = 400}, .fly = show_strength});
const Kind Stun_Dart = shot("Stun_Dart", nullptr, box(24, 9), {.stuns = {.below = 400}});
const Kind Stun_Laser = shot("Stun_Laser", nullptr, box(34, 8), {.stuns = {.below = 400}});
const Kind Stun_Plasma = shot("Stun_Plasma", nullptr, disc(22), {.stuns = {.below = 400}});
const Kind Patrol_Flonk_Shot =
    shot("Patrol_Flonk_Shot", nullptr, box(20, 10), {.stuns = {.below = no_limit, .potencies = 5}});
const Kind Ninja_Flonk_Shuriken =
    shot("Ninja_Flonk_Shuriken", nullptr, disc(18, 8),
         {.faces = Faces::as_it_was, .homes = {.speed = 4}, .stuns = {.below = no_limit, .potencies = 5}});
const Kind Dimension_Teleport =
    shot("Dimension_Teleport", nullptr, disc(30),
         {.faces = Faces::as_it_was, .homes = {.speed = 4}, .stuns = {.below = 400}, .touch = carry_off});

// These go on through the towers they touch.
const Kind Robo_Flonk_Laser = shot("Robo_Flonk_Laser", nullptr, {34, 8, Shape::box, 8},
                                   {.stays = true, .stuns = {.below = no_limit, .potencies = 5}});
const Kind Storm_Strike =
    shot("Storm_Strike", nullptr, box(44, 20), {.stays = true, .stuns = {.below = 2500}});
const Kind Fire_Fist = shot("Fire_Fist", nullptr, box(40, 30), {.stays = true, .stuns = {.below = 400}});
const Kind Vek_Punch = shot("Vek_Punch", nullptr, box(34, 26), {.stays = true, .stuns = {.below = 1000}});
const Kind Vek_Dart = shot("Vek_Dart", nullptr, box(26, 10), {.stays = true, .stuns = {.below = 300}});
const Kind Rage_Circle = shot("Rage_Circle", nullptr, disc(160),
                              {.lifetime = 8, .stays = true, .stuns = {.below = 400}, .born = rage});

const Kind Web_Shot = shot("Web_Shot", nullptr, disc(18, 8),
                           {.faces = Faces::as_it_was,
                            .stuns = {.below = no_limit},
                            .burst = {{.kind = &Web, .as_it_is = true}},
                            .fly = show_strength});
const Kind Web =
    shot("Web", nullptr, disc(54),
         {.lifetime = 300, .stays = true, .depth = 5, .stuns = {.below = no_limit}, .born = hold_fast});
const Kind Track_Web = shot(
    "Track_Web", nullptr, disc(48),
    {.lifetime = 6000, .stays = true, .depth = 5, .stuns = {.below = no_limit}, .born = hold_fast_in_line});
