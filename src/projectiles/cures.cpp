// What frees towers from their stun, and what charges their abilities.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

#include <algorithm>

// --- hearts, thrown by nurses

template <int points>
static void comfort(Game& g, Instance& heart, Instance& tower) {
    if (tower.stun > 0) tower.stun -= points;
    g.destroy(heart);
}
static Kind heart(const char* name, Meeting comforts) {
    ShotRow row;
    row.faces = Faces::as_it_was;
    row.meets = {{&Varada, comforts}};
    return shot(name, nullptr, disc(18), row);
}
const Kind Monkey_Heart = heart("Monkey_Heart", comfort<5>);
const Kind Monkey_Heart_2 = heart("Monkey_Heart_2", comfort<15>);
const Kind Holy_Heart = heart("Holy_Heart", comfort<30>);

// --- pulses of submarines and reactors. They also wash the camouflage off flonks.

template <int points>
static void free_tower(Game&, Instance&, Instance& tower) {
    tower.stun = std::max(0.0, tower.stun - points);
}
static Kind pulse(const char* name, const Kind* channel, Meeting frees) {
    ShotRow row;
    row.PP = 100;
    row.leadpop = row.camopop = 1;
    row.shieldpop = -1;
    row.lifetime = 21;
    row.stays = true;
    row.faces = Faces::anywhere;
    row.scale = 1.2;
    row.grows = {.by = 0.04};
    row.meets = {{&Varada, frees}};
    return shot(name, channel, disc(130), row);
}
const Kind Sub_Energy = pulse("Sub_Energy", nullptr, free_tower<200>);
const Kind Flonktonium_Energy = pulse("Flonktonium_Energy", &Projectile, free_tower<300>);

// --- a zone that swallows what enemies throw, made anew in every frame

static std::vector<Contact> all_enemy_shots() {
    std::vector<Contact> all;
    for (const Kind* kind :
         {&Sun_Stun_Shot, &Stun_Shot, &Storm_Strike, &Vek_Punch, &Vek_Dart, &Dimension_Teleport,
          &Robo_Flonk_Laser, &Patrol_Flonk_Shot, &Ninja_Flonk_Shuriken, &Dark_Fist, &Fire_Fist, &Web_Shot,
          &Rage_Circle, &Stun_Plasma, &Stun_Laser, &Stun_Dart, &Rage_Stun})
        all.push_back({kind, [](Game& g, Instance&, Instance& shot) { g.destroy(shot); }});
    return all;
}
const Kind Support_Zone_ =
    shot("Support_Zone_", nullptr, disc(170), {.lifetime = 1, .scale = 1.2, .meets = all_enemy_shots()});

// --- energy disks: each charges, once, all abilities near a source of energy

const Kind Energy_Source{.name = "Energy_Source"};
const Kind Chargeable{.name = "Chargeable"};

template <int tenths>
static void charge_abilities(Game& g, Instance& disk, Instance&) {
    constexpr double reach = 140;
    if (disk.active == 1) return;
    disk.active = 1;
    for (Instance& tower : g.all(Chargeable))
        if (g.any_within(Energy_Source, tower, reach)) tower.ability += tenths / 10.0;
}
static Kind energy_disk(const char* name, bool stays, Meeting charges) {
    ShotRow row;
    row.PP = 100;
    row.leadpop = row.camopop = 1;
    row.shieldpop = -1;
    row.stays = stays;
    row.spins = -6;
    row.scale = 1.3;
    row.meets = {{&Varada, charges}};
    return shot(name, &Projectile, disc(200), row);
}
const Kind Energy_Disk = energy_disk("Energy_Disk", false, charge_abilities<1>);
const Kind Super_Energy = energy_disk("Super_Energy", true, charge_abilities<1000>);
const Kind Energy_Disk_Only = shot("Energy_Disk_Only", nullptr, phantom(260), {.spins = -6});
const Kind Super_Energy_Only = shot("Super_Energy_Only", nullptr, phantom(260), {.spins = -6});
