/*
 * Brings a chosen boss into a running game at the place of a button. callable_bosses lists the
 * choices as pointers to kinds, grouped by family; call_boss takes one kind and finds its way in
 * by comparing addresses. An ordinary boss is created singly by appear, while the saucer ring and
 * the worms take paths of their own.
 */
#include "modes/sandbox_bosses.h"

#include "bosses/kinds.h"
#include "bosses/ufos.h"
#include "bosses/worms.h"

namespace {

// Layer and highest layer are both set to 1 after the creation, over whatever stood there before.
Instance& appear(Game& g, const Kind& kind, Point at) {
    Instance& boss = g.create(kind, at.x, at.y);
    boss.flonklayer = boss.flonkmaxlayer = 1;
    return boss;
}

// All saucers start at the button; only the direction and speed of their places set them apart.
void call_ring(Game& g, Point button) {
    for (const RingPlace& it : saucer_ring(UFO_spiral_No, UFO_shield_no)) {
        Instance& saucer = appear(g, *it.saucer, button);
        saucer.direction = it.direction;
        saucer.speed = it.speed;
    }
}

}  // namespace

const std::vector<std::vector<const Kind*>>& callable_bosses() {
    static const std::vector<std::vector<const Kind*>> families = {
        {&Big_Bully_Flonk, &Big_Rage_Flonk, &Big_Bully_Rage, &Big_Bully_Flonk_Red, &Big_Bully_Flonk_Blue,
         &Big_Bully_Flonk_Green, &Big_Bully_Flonk_Yellow},
        {&Mighty_Zudo, &Mighty_Zudo_2, &Mighty_Fist, &Mightiest_Zudo},
        {&UFO_Flonk, &UFO_spiral_No, &Mothership},
        {&Super_Flonk, &Super_Duper_Flonk, &Super_Villain_Flonk, &Super_Flonk_2},
        {&The_Mother, &The_Queen, &Monster_Mom, &Monster_Queen},
        {&Terrible_1, &Terrible_2, &DDT_Terrible, &Terrible_4},
        {&Clown_Flonk, &Joker_Flonk, &Demon_Clown, &Demon_Clown_II},
        {&Blooming_Flonk, &Sprout_Flonk, &Monkey_Eater, &Eternal_Spring_Flonk},
        {&tDoM, &tDoM_Phase_Zero},
        {&Flying_Flonk, &Higher_Flonk, &Awoken_Flonk, &Almighty_Flonk},
        {&Knight_Flonk, &White_Knight, &Paladin_Flonk, &Parade_Flonk},
        {&Worm_Flonk, &Jumbo_Worm_Flonk, &Lead_Worm_Flonk, &Lumbo_Worm_Flonk, &Titanium_Worm_Flonk},
        {&Moon_UFO, &Shield_Moon_UFO, &mMmZudo, &Lunatic_Flonk, &Darkside_Blimp, &Moon_God},
    };
    return families;
}

// The cases are told apart by address, so a copy of a kind would match none of them. Worms leave
// without using the button; a destroyer has its tier set before appear creates it.
void call_boss(Game& g, const Kind& boss, Point button) {
    if (&boss == &UFO_spiral_No) return call_ring(g, button);
    for (const Worm& worm : {plain_worm, jumbo_worm, lead_worm, lumbo_worm, titanium_worm})
        if (worm.kind == &boss) return send_worm(g, worm);
    // Destroyers take their hit points from the tier. It is this run's alone.
    if (&boss == &tDoM || &boss == &tDoM_Phase_Zero) g.boss_tier[static_cast<int>(Boss::destroyer)] = 2;
    appear(g, boss, button);
}
