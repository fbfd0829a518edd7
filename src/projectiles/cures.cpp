// What frees towers from their stun, and what charges their abilities.
#include "bosses/kinds.h"
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"
#include "towers/kinds.h"

#include <algorithm>

// --- hearts, thrown by nurses

template <int points>
static void comfort(Game& g, Instance& heart, Instance& tower) {
    if (tower.stun > 0) tower.stun -= points;
    g.destroy(heart);
}
static Kind heart(const char* name, Meeting comforts) {
    return harmless(name, disc(18),
                    {.faces = Faces::as_it_was, .meets = {{&Varada, comforts}, {&Flier, no_contact}}});
}
const Kind Monkey_Heart = heart("Monkey_Heart", comfort<5>);
const Kind Monkey_Heart_2 = heart("Monkey_Heart_2", comfort<15>);
const Kind Holy_Heart = heart("Holy_Heart", comfort<30>);

// --- pulses of submarines and reactors. They also wash the camouflage off flonks.

template <int points>
static void free_tower(Game&, Instance&, Instance& tower) {
    tower.stun = std::max(0.0, tower.stun - points);
}
static Kind radiance(const char* name, const Kind* channel, Meeting frees) {
    return shot(name, channel, disc(130),
                {.PP = 100,
                 .leadpop = 1,
                 .camopop = 1,
                 .shieldpop = -1,
                 .lifetime = 21,
                 .spent = Spent::stays,
                 .faces = Faces::anywhere,
                 .scale = 1.2,
                 .grows = {.by = 0.04},
                 .meets = {{&Varada, frees}}});
}
const Kind Sub_Energy = radiance("Sub_Energy", nullptr, free_tower<200>);
const Kind Flonktonium_Energy = radiance("Flonktonium_Energy", &Projectile, free_tower<300>);

// --- a zone that swallows nearly all that enemies throw, made anew in every frame

const Kind Support_Zone_ = harmless("Support_Zone_", disc(170),
                                    {.lifetime = 1,
                                     .scale = 1.2,
                                     .meets = {{&Enemy_Shot, end_the_other},
                                               {&Stun_Energy, no_contact},
                                               {&Fire_Finger, no_contact},
                                               {&Vek_Beam, no_contact}}});

// --- energy disks: each charges, once, all abilities near a source of energy

const Kind Energy_Source{.name = "Energy_Source"};
const Kind Chargeable{.name = "Chargeable"};

template <int tenths>
static void charge_abilities(Game& g, Instance& disk, Instance&) {
    constexpr double reach = 140;
    if (!first_time(disk)) return;
    for (Instance& tower : g.all(Chargeable))
        if (g.any_within(Energy_Source, tower, reach))  // counted in tenths, so that ten of them are 1
            tower.ability = round_half_up(10 * tower.ability + tenths) / 10;
}
// The village that it comes from sets it off: a farm or a pad is no Varada, and the furthest lie beyond it.
static Kind energy_disk(const char* name, Spent spent, Meeting charges) {
    return shot(name, &Projectile, disc(200),
                {.PP = 100,
                 .leadpop = 1,
                 .camopop = 1,
                 .shieldpop = -1,
                 .spent = spent,
                 .spins = -6,
                 .scale = 1.3,
                 .meets = {{&Varada, charges}, {&Energy_Source, charges}}});
}
const Kind Energy_Disk = energy_disk("Energy_Disk", Spent::ends_below_one, charge_abilities<1>);
const Kind Super_Energy = energy_disk("Super_Energy", Spent::stays, charge_abilities<1000>);
const Kind Energy_Disk_Only = harmless("Energy_Disk_Only", phantom(260), {.spins = -6});
const Kind Super_Energy_Only = harmless("Super_Energy_Only", phantom(260), {.spins = -6});
