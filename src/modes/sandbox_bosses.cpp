#include "modes/sandbox_bosses.h"

#include "bosses/kinds.h"
#include "bosses/ufos.h"
#include "bosses/worms.h"

#include <algorithm>

namespace {

struct BossFamily {
    double first_code;
    std::vector<const Kind*> kinds;
};

constexpr double UFO_ring = 10042, first_destroyer = 10111, last_destroyer = 10112;

const BossFamily boss_families[] = {
    {10011,
     {&Big_Bully_Flonk, &Big_Rage_Flonk, &Big_Bully_Rage, &Big_Bully_Flonk_Red, &Big_Bully_Flonk_Blue,
      &Big_Bully_Flonk_Green, &Big_Bully_Flonk_Yellow}},
    {10021, {&Mighty_Zudo, &Mighty_Zudo_2, &Mighty_Fist, &Mightiest_Zudo}},
    {10041, {&UFO_Flonk, &UFO_spiral_No, &Mothership}},
    {10051, {&Super_Flonk, &Super_Duper_Flonk, &Super_Villain_Flonk, &Super_Flonk_2}},
    {10061, {&The_Mother, &The_Queen, &Monster_Mom, &Monster_Queen}},
    {10071, {&Terrible_1, &Terrible_2, &DDT_Terrible, &Terrible_4}},
    {10081, {&Clown_Flonk, &Joker_Flonk, &Demon_Clown, &Demon_Clown_II}},
    {10091, {&Blooming_Flonk, &Sprout_Flonk, &Monkey_Eater, &Eternal_Spring_Flonk}},
    {10111, {&tDoM, &tDoM_Phase_Zero}},
    {10121, {&Flying_Flonk, &Higher_Flonk, &Awoken_Flonk, &Almighty_Flonk}},
    {10131, {&Knight_Flonk, &White_Knight, &Paladin_Flonk, &Parade_Flonk}},
    {10141, {&Worm_Flonk, &Jumbo_Worm_Flonk, &Lead_Worm_Flonk, &Lumbo_Worm_Flonk, &Titanium_Worm_Flonk}},
    {20001, {&Moon_UFO, &Shield_Moon_UFO, &mMmZudo, &Lunatic_Flonk, &Darkside_Blimp, &Moon_God}},
};

Instance& appear(Game& g, const Kind& kind, Point at) {
    Instance& boss = g.create(kind, at.x, at.y);
    boss.flonklayer = boss.flonkmaxlayer = 1;
    return boss;
}

void call_ring(Game& g, Point button) {
    for (const RingPlace& it : saucer_ring(UFO_spiral_No, UFO_shield_no)) {
        Instance& saucer = appear(g, *it.saucer, button);
        saucer.direction = it.direction;
        saucer.speed = it.speed;
    }
}

}  // namespace

std::vector<std::vector<double>> boss_codes() {
    std::vector<std::vector<double>> all;
    for (const BossFamily& family : boss_families) {
        all.emplace_back();
        for (std::size_t n = 0; n < family.kinds.size(); n++) all.back().push_back(family.first_code + n);
    }
    return all;
}

const Kind& boss_with_code(double code) {
    const auto family = std::ranges::upper_bound(boss_families, code, {}, &BossFamily::first_code) - 1;
    return *family->kinds.at(static_cast<std::size_t>(code - family->first_code));
}

void call_boss(Game& g, double code, Point button) {
    if (code == UFO_ring) return call_ring(g, button);
    for (const Worm& worm : {plain_worm, jumbo_worm, lead_worm, lumbo_worm, titanium_worm})
        if (worm.kind == &boss_with_code(code)) return send_worm(g, worm);
    // Destroyers take their hit points from the tier. It is this run's alone.
    if (code >= first_destroyer && code <= last_destroyer) g.boss_tier[static_cast<int>(Boss::destroyer)] = 2;
    appear(g, boss_with_code(code), button);
}
