#include "enemies/flyers.h"

#include "core/exit.h"
#include "core/kinds.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double flies_free = 100'000;  // its size class

void begin(Game& g, Instance& flyer, double bigflonk, double lifetime) {
    flyer.shielded = 1;
    flyer.bigflonk = bigflonk;
    g.set(flyer, 0, lifetime);
    g.set(flyer, 5, 24);
}

void end_if_bare(Game& g, Instance& flyer) {
    if (flyer.shield < 1) g.destroy(flyer);
}

void meet_shot(Game& g, Instance& flyer, Instance& shot) {
    clink(g);
    hit_shield(g, flyer, shot);
    end_if_bare(g, flyer);
}

// Illnesses eat at its code, not at its shield.
constexpr HitRules ill{};

void corrode(Game& g, Instance& flyer) {
    if (flyer.corrosion <= 0) return;
    g.set(flyer, 4, round_up(60 / flyer.corrosion));
    take_tick(g, flyer, ill);
}

void radiate(Game& g, Instance& flyer) {
    if (flyer.radiation < 1) return;
    g.set(flyer, 5, 30);
    if (flyer.radiation > 1 && g.dice.one_in(3)) explode(g, flyer);
    take_tick(g, flyer, ill);
}

void tumble(Game& g, Instance& block) {
    drift(block);
    block.xscale = block.yscale = 1.15;
    block.frame = std::clamp(block.flonklayer / 3 - 1, 0., 4.);
    block.angle = block.direction - 90;
    end_if_bare(g, block);
}

void spiral(Game& g, Instance& satellite) {
    satellite.direction += 1.5;
    satellite.speed += 0.005 / satellite.speed;
    satellite.frame = std::floor(satellite.flonklayer / 15);
    satellite.xscale = satellite.yscale = 0.9 + satellite.flonklayer / 150;
    end_if_bare(g, satellite);
}

// Ever faster towards the end of the track. What has held it up has cost it its speed for good.
void home_in(Game& g, Instance& comet) {
    constexpr double standstill = 0.01;
    if (std::abs(comet.fast) < standstill) comet.fast = standstill;
    comet.fast += 0.005 / comet.fast;
    if (comet.freeze > 0) comet.fast = 0;
    comet.fast = pace(comet, comet.fast, 0.3 * g.bspeed, -0.5 * g.bspeed);
    if (const Instance* end = g.first(End)) g.head_for(comet, end->x, end->y, comet.fast);
    comet.angle = comet.direction;
    comet.frame = std::floor(comet.flonklayer / 30);
    comet.xscale = comet.yscale = 1.3 + comet.flonklayer / 150;
    end_if_bare(g, comet);
}

Kind flyer(const char* name, const Sprite& sprite, Event create, Event fly, const Toll& toll,
           Meeting with_wall = no_contact) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Shield},
            .sprite = &sprite,
            .create = create,
            .alarm = alarms({{0, vanish}, {4, corrode}, {5, radiate}, {6, thaw}, {8, wake}, {9, turn_back}}),
            .step = fly,
            .contacts = {{&Projectile, meet_shot}, {&Wall, with_wall}},
            .toll = &toll};
}

const Sprite Blocker_Flonk_Spr{
    .name = "Blocker_Flonk_Spr", .width = 34, .height = 34, .shape = Shape::box, .frames = 5};
const Sprite Satellite_Flonk_Spr{
    .name = "Satellite_Flonk_Spr", .width = 34, .height = 34, .shape = Shape::disc, .frames = 5};
const Sprite Comet_Flonk_Spr{
    .name = "Comet_Flonk_Spr", .width = 44, .height = 34, .shape = Shape::disc, .frames = 3};

}  // namespace

void drift(Instance& flonk) {
    constexpr double crawl = 0.4;
    flonk.friction = flonk.speed > crawl ? 0.02 : 0;
    flonk.speed = std::max(flonk.speed, crawl);
}

void bounce_off(Game& g, Instance& flonk, Instance& wall) {
    g.bounce(flonk, Wall);
    double away = radians(direction_to(wall, flonk));
    flonk.x += 2 * std::cos(away);
    flonk.y -= 2 * std::sin(away);
}

void expire_soon(Game& g, Instance& flonk) {
    flonk.bigflonk = flies_free;
    g.set(flonk, 0, 180 + g.dice.below(60));
}

void vanish(Game& g, Instance& flonk) { g.destroy(flonk); }

const Kind Block_Branch = flyer(
    "Block_Branch", Blocker_Flonk_Spr,
    [](Game& g, Instance& it) { begin(g, it, flies_free, 180 + g.dice.below(60)); }, tumble, no_toll,
    bounce_off);
const Kind Satellite_Flonk_Branch = flyer(
    "Satellite_Flonk_Branch", Satellite_Flonk_Spr,
    [](Game& g, Instance& it) { begin(g, it, flies_free, 1200); }, spiral, no_toll);
const Kind Comet_Flonk_Branch = flyer(
    "Comet_Flonk_Branch", Comet_Flonk_Spr, [](Game& g, Instance& it) { begin(g, it, 0, 3000); }, home_in,
    comet_toll);
