#include "enemies/flyers.h"

#include "core/exit.h"
#include "core/kinds.h"
#include "enemies/damage.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// --- those that are nothing but a shield

void begin(Game& g, Instance& flyer) {
    flyer.shielded = 1;
    watch_for_radiation(g, flyer);
}

void end_if_bare(Game& g, Instance& flyer) {
    if (flyer.shield < 1) g.destroy(flyer);
}

// Illnesses eat at its code, not at its shield.
constexpr HitRules ill{.copies_are = &Floaty_Branch};

void corrode(Game& g, Instance& flyer) {
    if (corrosion_ticks(g, flyer, {60, Period::next_frame})) take_tick(g, flyer, ill);
}

void radiate(Game& g, Instance& flyer) {
    if (!radiation_ticks(g, flyer)) return;
    flare(g, flyer);
    take_tick(g, flyer, ill);
}

void show(Instance& flyer, double frame, double scale) {
    flyer.frame = std::clamp(std::floor(frame), 0., flyer.sprite->frames - 1.);
    flyer.xscale = flyer.yscale = scale;
}

// --- blocks tumble into the line of fire

const Sprite Blocker_Flonk_Spr{.name = "Blocker_Flonk_Spr", .width = 34, .height = 34, .frames = 5};

void begin_block(Game& g, Instance& block) {
    begin(g, block);
    begin_drifting(g, block);
}

void tumble(Game& g, Instance& block) {
    drift(block);
    show(block, block.flonklayer / 3 - 1, 1.15);
    block.angle = block.direction - 90;
    end_if_bare(g, block);
}

// --- satellites and comets gather speed, the less the faster they are

constexpr double urge = 0.005, standstill = 0.01;

double faster(double speed) {
    if (std::abs(speed) < standstill) speed = standstill;
    return speed + urge / speed;
}

const Sprite Satellite_Flonk_Spr{
    .name = "Satellite_Flonk_Spr", .width = 34, .height = 34, .shape = Shape::disc, .frames = 5};

void begin_satellite(Game& g, Instance& satellite) {
    begin(g, satellite);
    satellite.bigflonk = flies_free;
    g.set(satellite, 0, 1200);
}

void spiral(Game& g, Instance& satellite) {
    satellite.direction += 1.5;
    satellite.speed = faster(satellite.speed);
    show(satellite, satellite.flonklayer / 15, 0.9 + satellite.flonklayer / 150);
    end_if_bare(g, satellite);
}

const Sprite Comet_Flonk_Spr{
    .name = "Comet_Flonk_Spr", .width = 44, .height = 34, .shape = Shape::disc, .frames = 3};

void begin_comet(Game& g, Instance& comet) {
    begin(g, comet);
    comet.fast = 0.5;
    g.set(comet, 0, 3000);
}

// Straight to the end of the track. What has held it up has cost it its speed for good.
void home_in(Game& g, Instance& comet) {
    const double fast = comet.freeze > 0 ? 0 : faster(comet.fast);
    comet.fast = pace(g, comet, fast, {.stunned = 0.3, .distracted = -0.5});
    if (const Instance* end = g.first(End)) g.head_for(comet, end->x, end->y, comet.fast);
    comet.angle = comet.direction;
    show(comet, comet.flonklayer / 30, 1.3 + comet.flonklayer / 150);
    end_if_bare(g, comet);
}

Kind flyer(const char* name, const Sprite& sprite, Event create, Event fly, const Toll& toll,
           Meeting with_wall = no_contact) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &sprite,
            .create = create,
            .alarm = flonk_alarms({{0, end_now}, {timer::corrosion, corrode}, {timer::radiation, radiate}}),
            .step = fly,
            .contacts = {{&Projectile, take_shot_clinking}, {&Wall, with_wall}},
            .rows = {&shield_intake, &toll}};
}

}  // namespace

double nearness_to_end(const Game& g, const Instance& flonk) {
    constexpr double far_off = 2000;
    const Instance* end = g.nearest(End, {flonk.x, flonk.y});
    return end ? (far_off - gap(flonk, *end)) / far_off : 0;
}

void begin_drifting(Game& g, Instance& flonk) {
    flonk.bigflonk = flies_free;
    g.set(flonk, 0, 180 + g.dice.below(60));
}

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

const Kind Block_Branch = flyer("Block_Branch", Blocker_Flonk_Spr, begin_block, tumble, no_toll, bounce_off);
const Kind Satellite_Flonk_Branch =
    flyer("Satellite_Flonk_Branch", Satellite_Flonk_Spr, begin_satellite, spiral, no_toll);
const Kind Comet_Flonk_Branch =
    flyer("Comet_Flonk_Branch", Comet_Flonk_Spr, begin_comet, home_in, comet_toll);
