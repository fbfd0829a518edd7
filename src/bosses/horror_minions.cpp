// What the horrors bring forth: demons that lap the track, spirits that drift off it, and the soul eater.
#include "bosses/shared.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "projectiles/shared.h"

namespace {

// Gives three spawned kinds their behaviour. The soul eater runs on a ring of alarms: settle sets
// opening, open_wide sets vanishing and biting, and vanish sets settling again, until serve
// removes it. The steps share the eater's own fields: target, picked in settle, is what cling and
// bite look up, and fast, raised in vanish, shortens the waits that stage works out. The spirit
// needs no alarms, since its motion is drift_off and escape, and the demon is plain data.
const Sprite Demon_Flonk_Spr = boss_sprite("Demon_Flonk_Spr", 40),
             Demon_Spirit_Spr = boss_sprite("Demon_Spirit_Spr", 36),
             Soul_Eater_spr = boss_sprite("Soul_Eater_spr", 64);

// --- a spirit that gets out of the room has got through

void drift_off(Game& g, Instance& spirit) {
    spirit.direction = g.dice.below(360);
    spirit.speed = 0.4;
}

void escape(Game& g, Instance& spirit) {
    // Half a sprite is added on every side, so a spirit 36 wide must be 18 past the edge before it
    // counts as gone.
    const double rim = spirit.sprite->width / 2;
    const Box room{-rim, -rim, g.width() + 2 * rim, g.height() + 2 * rim};
    if (!room.holds(spirit.x, spirit.y)) put_at_exit(g, spirit);
}

// --- the soul eater settles on a tower, bites, and is gone again, each time a little sooner

constexpr int settling = 0, opening = 1, vanishing = 2, biting = 3;  // its alarms

// At a fast of 1 a stage lasts 360 frames, at 1.05 about 343. fast must not be 0.
double stage(const Instance& eater) { return 360 / eater.fast; }

void cling(Game& g, Instance& eater) {
    if (const Instance* tower = g.find(eater.target)) jump_to(eater, {tower->x, tower->y});
}

// The target has to be picked first, because cling looks it up to know where to jump.
void settle(Game& g, Instance& eater) {
    pick_any_tower(g, eater);
    cling(g, eater);
    eater.sprite = &Soul_Eater_spr;
    g.set(eater, opening, stage(eater));
}

void open_wide(Game& g, Instance& eater) {
    cling(g, eater);
    g.set(eater, vanishing, stage(eater));
    // This wait is fixed while the stages shrink, so the bite comes before the vanishing as long
    // as fast is below 12.
    g.set(eater, biting, 30);
}

void bite(Game& g, Instance& eater) {
    // The tower is looked up anew, as it may have gone since settle chose it. The stun is added to
    // what is there, so bites pile up.
    if (Instance* tower = g.find(eater.target)) tower->stun += 6666;
}

void vanish(Game& g, Instance& eater) {
    cling(g, eater);
    // Set before fast is raised, so the new pace first counts in the next settle.
    g.set(eater, settling, stage(eater));
    eater.fast += 0.05;
    eater.sprite = &sprite798;
}

void serve(Game& g, Instance& eater) {
    if (g.count(True_Horror) + g.count(True_Horror_X) == 0) g.destroy(eater);
}

}  // namespace

// Its master gives it its hit points.
const Kind Demon_Flonk = boss("Demon_Flonk", {.code = 10006,
                                              .sprite = Demon_Flonk_Spr,
                                              .dmgpower = 9,
                                              .speed = 2,
                                              .motion = on_lane,
                                              .at_exit = AtExit::laps});

const Kind Demon_Spirit = boss("Demon_Spirit", {.code = 10006,
                                                .sprite = Demon_Spirit_Spr,
                                                .hitpoints = 333,
                                                .dmgpower = 666,
                                                .tough = false,
                                                .motion = {drift_off, escape},
                                                .at_exit = AtExit::leaves});

// The alarm set at birth starts the ring; after that each step sets the next one.
const Kind Soul_Eater =
    boss("Soul_Eater",
         {.code = 10009,
          .sprite = Soul_Eater_spr,
          .hitpoints = 166600,
          .speed = 1.5,
          .hide = {.glue = Hide::adds},
          .alarm = alarms({{settling, settle}, {opening, open_wide}, {vanishing, vanish}, {biting, bite}}),
          .announces = {biting},
          .born = [](Game& g, Instance& eater) { g.set(eater, settling, 1); },
          .every_frame = serve});
