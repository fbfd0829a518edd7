// The boomerang family: throwers whose shots come back, bounce on or fly again.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/targeting.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <algorithm>

// Shared by the throwers that swing an arm. Glaive_Lord, Bionic_Boomer and Doublerangs name no
// manner and Turbo_Charge writes its own, so none of those asks for the toss animation.
constexpr Manner tossing{.aims = 2, .wind_up = show<Toss_animation>};

// A spread with a single entry is still a single shot, turned by 15 from the line of aim. The
// boomerangs and plain glaives leave this way, while the plasma shots and the bouncing glaives
// have no such offset.
const Kind Boomerang_Thrower = tower({
    .name = "Boomerang_Thrower",
    .place = {Family::BM, 0},
    .range = 110,
    .guns = {{.manner = tossing,
              .first = 42,
              .period = 36,
              .stun_step = 3,
              .volley = {{.shot = &Boomerang, .speed = 20, .PP = 4, .lifetime = 19, .spread = {-15}}}}},
});

// The arm is as quick as before, with a period of 36. What improves is the PP, from 4 to 8, and
// the wait before the first throw, from 42 to 39.
const Kind Multi_Pop_Thrower = tower({
    .name = "Multi_Pop_Thrower",
    .place = {Family::BM, 1},
    .price = 200,
    .range = 110,
    .guns = {{.manner = tossing,
              .first = 39,
              .period = 36,
              .stun_step = 7,
              .volley = {{.shot = &Boomerang, .speed = 20, .PP = 8, .lifetime = 19, .spread = {-15}}}}},
});

// From here on each row of the family says lead = 1 for itself. There is no wrapper here that sets
// it for all, as cannon does for the bombs, so a new row without it gets the default.
const Kind Glaive_Thrower = tower({
    .name = "Glaive_Thrower",
    .place = {Family::BM, 2},
    .price = 330,
    .range = 115,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 32,
              .period = 28,
              .stun_step = 12,
              .volley = {{.shot = &Glaive, .speed = 23, .PP = 13, .lifetime = 19, .spread = {-15}}}}},
});

// Plasma that flies out and back, up to the giant among boomerangs.
const Kind Plasmarangs = tower({
    .name = "Plasmarangs",
    .place = {Family::BM, 3, Way::L},
    .price = 800,
    .range = 115,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 18,
              .stun_step = 25,
              .volley = {{.shot = &Plasmarang, .speed = 24, .PP = 25, .lifetime = 20}}}},
});

// The shot gains 10 PP over Plasmarangs, but most of the gain is in the pace: with a period of 13
// instead of 18 it throws about seven times where the other throws five.
const Kind Masterangs = tower({
    .name = "Masterangs",
    .place = {Family::BM, 4, Way::L},
    .price = 2000,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 13,
              .stun_step = 40,
              .volley = {{.shot = &Masterang, .speed = 24, .PP = 35, .lifetime = 20}}}},
});

// Nobody is out of reach of it. Without an enemy the charge is gone all the same.
static void toss_megarang(Game& g, Instance& tower) {
    // Built at the first toss and then kept. It is const and holds nothing of the tower, so all
    // towers can share it.
    static const Volley megarang = {.shot = &Megarang, .speed = 45, .LP = 30, .PP = 1000, .lifetime = 20};
    // Only the search is widened, here to 125 + 1000 = 1125 for an unchanged range; tower.range
    // itself stays as it was, so the ordinary gun reaches no further.
    if (find_in_reach(g, tower, tower.range + 1000)) shoot(g, tower, megarang);
}

// The gun goes on throwing Masterangs, now with 2 LP and a period of 11. The Megarang comes from
// the ability alone.
const Kind Megarang_Toss = tower({
    .name = "Megarang_Toss",
    .place = {Family::BM, 5, Way::L},
    .price = 4000,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 11,
              .stun_step = 70,
              .volley = {{.shot = &Masterang, .speed = 24, .LP = 2, .PP = 35, .lifetime = 20}}}},
    .ability = {.above = 29, .act = toss_megarang},
});

// Glaives that ricochet.
const Kind Glaive_Ricochet = tower({
    .name = "Glaive_Ricochet",
    .place = {Family::BM, 3, Way::M},
    .price = 1200,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 32,
              .period = 28,
              .stun_step = 40,
              .volley = {{.shot = &Ricochet_Glaive, .speed = 24, .PP = 60, .lifetime = 144}}}},
});

// The first throw waits for 32 although the later ones follow every 21, so a new tower starts more
// slowly than it goes on.
const Kind Glaive_King = tower({
    .name = "Glaive_King",
    .place = {Family::BM, 4, Way::M},
    .price = 2700,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 32,
              .period = 21,
              .stun_step = 100,
              .volley = {{.shot = &King_Glaive, .speed = 33, .PP = 120, .lifetime = 224}}}},
});

// The glaive is slower than the king's, 18 against 33, but has 2 LP and 1000 PP, and a lifetime of
// 244 in which to use them up.
const Kind Glaive_Lord = tower({
    .name = "Glaive_Lord",
    .place = {Family::BM, 5, Way::M},
    .price = 7500,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {{.first = 32,
              .period = 21,
              .stun_step = 1000,
              .volley = {{.shot = &Lord_Glaive, .speed = 18, .LP = 2, .PP = 1000, .lifetime = 244}}}},
});

// Arms that never rest.
const Kind Bionic_Boomer = tower({
    .name = "Bionic_Boomer",
    .place = {Family::BM, 3, Way::R},
    .price = 1400,
    .range = 115,
    .lead = 1,
    .guns = {{.first = 8,
              .period = 7,
              .stun_step = 12,
              .volley = {{.shot = &Glaive, .speed = 23, .PP = 13, .lifetime = 19, .spread = {-15}}}}},
});

// The two glaives lie 9 to either side of the old offset: -6 and -24 have their middle at -15, so
// the pair covers the path of the single glaive from both sides.
const Kind Doublerangs = tower({
    .name = "Doublerangs",
    .place = {Family::BM, 4, Way::R},
    .price = 2100,
    .range = 115,
    .lead = 1,
    .guns = {{.first = 8,
              .period = 6,
              .stun_step = 24,
              .volley = {{.shot = &Glaive, .speed = 23, .PP = 13, .lifetime = 19, .spread = {-6, -24}}}}},
});

// The 4 is also the threshold in sharpen_in_a_hurry. Lower it here alone, and the glaives of a
// hurried tower may no longer be sharpened.
static void turbo(Game& g, Instance& tower) { hurry(g, tower, 4, 450); }
static void sharpen_in_a_hurry(Game&, Instance& tower, Instance& glaive) {
    // The rate is read as each glaive is finished, so glaives already in the air keep the LP they
    // left with. The test does not ask where the rate came from: a tower that reaches 4 by other
    // means gets the 2 LP as well.
    if (tower.attackrate >= 4) glaive.LP = 2;
}

// The ability lasts only 1, because the length of the rush, 450, is handed to hurry. Both glaives
// of the spread pass through the finish hook.
const Kind Turbo_Charge = tower({
    .name = "Turbo_Charge",
    .place = {Family::BM, 5, Way::R},
    .price = 5400,
    .range = 120,
    .lead = 1,
    .guns = {{.manner = {.rounded = true},
              .first = 8,
              .period = 4,
              .stun_step = 30,
              .volley = {{.shot = &Turbo_Glaive,
                          .speed = 23,
                          .PP = 16,
                          .lifetime = 19,
                          .spread = {-6, -24},
                          .finish = sharpen_in_a_hurry}}}},
    .ability = {.above = 39, .lasts = 1, .act = turbo},
});

// Sabers of plasma that look for their next victim themselves.
const Kind Plasmasaber_Thrower = tower({
    .name = "Plasmasaber_Thrower",
    .place = {Family::BM, 3, Way::special},
    .price = 1900,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 25,
              .stun_step = 70,
              .volley = {{.shot = &Plasmasaber, .speed = 27, .LP = 2, .PP = 35, .lifetime = 20}}}},
});

// This sets the number and does not add to it, so whatever juggle the saber had before is lost.
static void ten_more_legs(Game&, Instance&, Instance& saber) { saber.juggle = 10; }

// The sabers are faster than those of Plasmasaber_Thrower but live shorter: 36 times 15 is 540,
// and 27 times 20 is the same 540.
const Kind Plasmasaber_Knight = tower({
    .name = "Plasmasaber_Knight",
    .place = {Family::BM, 4, Way::special},
    .price = 5500,
    .range = 135,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 15,
              .stun_step = 140,
              .volley = {{.shot = &Plasmasaber_Plus,
                          .speed = 36,
                          .LP = 2,
                          .PP = 70,
                          .lifetime = 15,
                          .finish = ten_more_legs}}}},
});

// Whatever flies, whoever has sent it, turns on the master's target and grows stronger on the way.
static void steer_everything(Game& g, Instance& master) {
    // Looked up afresh at each call, so when the target is gone the shots swing to the next one.
    // With nobody to aim at they fly on unchanged and gain nothing.
    const Instance* target = find_target(g, master);
    if (!target) return;
    for (Instance& shot : g.all(Projectile)) {
        // Some kinds of shot are marked in their row as out of reach, and they keep their course
        // and their strength.
        if (!row_of<ShotRow>(shot).reachable) continue;
        // The gain builds on the speed the shot has now, so it adds up from call to call for as
        // long as the shot lives.
        g.head_for(shot, target->x, target->y, shot.speed + 1);
        // One point per call: a saber that leaves with 105 PP and is steered 15 times has 120.
        shot.PP += 1;
        // A floor and not a gain: 1 LP becomes 2, while the 3 LP of the master's own sabers stay
        // 3. The literal is 2.0 because std::max wants both arguments of one type.
        shot.LP = std::max(shot.LP, 2.0);
    }
}

// Period 1 and lasts 300 make steer_everything act over and over, unlike the other abilities of
// the family, which do their work in one go. Its gains per call are small for that reason.
const Kind Projectile_Master = tower({
    .name = "Projectile_Master",
    .place = {Family::BM, 5, Way::special},
    .price = 17000,
    .range = 135,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = tossing,
              .first = 25,
              .period = 11,
              .stun_step = 405,
              .volley = {{.shot = &Plasmasaber_Plus,
                          .speed = 36,
                          .LP = 3,
                          .PP = 105,
                          .lifetime = 15,
                          .finish = ten_more_legs}}}},
    .ability = {.from = 33, .period = 1, .lasts = 300, .act = steer_everything},
});
