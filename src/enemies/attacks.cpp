/*
 * Aims at towers and creates the shots and flonks sent from an enemy. Aimed attacks go through
 * aim, which notes the chosen tower in the enemy itself; let_fly then copies that target into each
 * flonk, so the choice has to come before the throw.
 */
#include "enemies/attacks.h"

#include "core/targeting.h"
#include "core/throws.h"
#include "enemies/offspring.h"

namespace {

using Pick = Instance* (*)(Game&, const Instance& from, double reach);

const Instance* aim(Game& g, Instance& from, Pick pick, double reach) {
    const Instance* tower = pick(g, from, reach);
    from.range = reach;
    // Written even when no tower is found, so that an old target does not linger.
    from.target = tower ? tower->id : nobody;
    return tower;
}

}  // namespace

Instance* shoot_at_tower(Game& g, Instance& from, const Stunner& stunner) {
    const Instance* tower = aim(g, from, least_stunned_tower, stunner.reach);
    if (!tower) return nullptr;
    Instance& shot = g.create(stunner.shot, from.x, from.y);
    shot.target = tower->id;
    shot.potency = stunner.potency;
    g.head_for(shot, tower->x, tower->y, stunner.speed);
    return &shot;
}

void shoot_all_round(Game& g, const Instance& from, int number, const Kind& kind, double speed,
                     double potency) {
    const double turned = g.dice.below(1);
    for (int n = 0; n < number; n++) {
        Instance& shot = g.create(kind, from.x, from.y);
        // Only the start is left to chance: four shots with turned at 0.5 leave at 45, 135, 225
        // and 315 degrees.
        send_off(shot, (turned + n) * 360 / number, speed);
        shot.potency = potency;
    }
}

const Instance* pick_any_tower(Game& g, Instance& from) {
    // More than the diagonal of the 1024 by 576 view, which is about 1175.
    constexpr double anywhere = 2000;
    return aim(g, from, random_tower, anywhere);
}

void throw_at_tower(Game& g, Instance& from, const Kind& kind, std::initializer_list<Handful> handfuls) {
    const Instance* tower = pick_any_tower(g, from);
    // A crowded field stops the throw, but the enemy keeps its new target.
    if (!tower || is_crowded(g)) return;
    for (const Handful& it : handfuls)
        for (int n = 0; n < it.number; n++) {
            Instance& flonk = let_fly(g, from, kind, it.code, it.shield);
            g.head_for(flonk, tower->x, tower->y, it.speed + g.dice.between(-it.slower, it.faster));
            // Has to follow head_for, since it bends the course set there.
            flonk.direction += g.dice.between(-it.astray, it.astray);
        }
}

void let_fly_all_round(Game& g, const Instance& from, const Kind& kind, const Wreath& wreath) {
    // Twelve flonks stand 30 degrees apart by default, so chance turns the wreath by up to 30.
    const double first = wreath.turned + g.dice.below(wreath.apart);
    for (int n = 0; n < wreath.number; n++) {
        Instance& flonk = let_fly(g, from, kind, wreath.code, wreath.shield);
        mark(flonk, {.tattered = wreath.tattered});
        flonk.direction = first + n * wreath.apart;
        flonk.speed = wreath.speed;
        if (wreath.sprite) flonk.sprite = wreath.sprite;
    }
}

Instance& let_fly(Game& g, const Instance& from, const Kind& kind, double code, double shield) {
    Instance& flonk = g.create(kind, from.x, from.y);
    give_code(flonk, code);
    flonk.shield = flonk.maxshield = shield;
    flonk.target = from.target;
    return flonk;
}
