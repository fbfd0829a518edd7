// Every shot, explosion, cloud and pile of the game by name.
#pragma once
#include "runtime/kind.h"

// Dart family.
extern const Kind Dart, Flonktonium_Dart, TankDart, Bombard_Dart_Proj;
// In C++ a const object at namespace scope is private to its source file unless an extern
// declaration comes first, so a file that defines one of these kinds has to include this header or
// other files will not link to it. An initialiser may take the address of a kind from another
// file, as the mines do with Small_Explosion, but it cannot count on that kind's fields being
// filled in yet.
extern const Kind Spikeball, Spike_Plus, Juggernaut_Ball;

// Tack family.
extern const Kind Tack, Red_Hot_Tack, Blade, Water_Tack, Torque_Blade, Storm_Tack, Flame_Jet, RoF;
extern const Kind Firecracker, Firework_I, Firework_II, Firework_III, Firework_IV;
extern const Kind Fire_Frag, Fire_Streak, Firey_Explosion, Firework_Explosion;

// Boomerang family.
extern const Kind Boomerang, Glaive, Turbo_Glaive, Ricochet_Glaive, King_Glaive, Lord_Glaive, Extra_pop;
extern const Kind Plasmarang, Masterang, Megarang, Plasmasaber, Plasmasaber_Plus;

// Explosions and the bomb family.
extern const Kind Small_Explosion, Medium_Explosion, Zudo_Explosion;
extern const Kind Bomb, Big_Bomb1, Cluster_Bomb, Impact_Bomb, King_Bomb, Zudo_Mauler_Proj;
extern const Kind Pineapple_proj, Mega_Pineapple, Moap_Pineapple;
extern const Kind Frag, Cluster, Impactor, Pineapple_Chunk;
extern const Kind Pop_Projectile, Big_Bang, Pop_Again, Big_Again;
extern const Kind Missile, Zudo_Ass_Proj, Zudo_Ass_Missile;

// Snipers.
extern const Kind Sniper_Shot, Rail_Tank_Shot, RPG;

// Ninjas.
extern const Kind Shuriken, Golden_Ninja_Star, Distraction_Shot, Flash_Bomb_Proj, Flash;
// Sai and Alt_Sai carry equal numbers and sweep in opposite directions. Crouching_Blade is the one
// that also goes with the pointer while it sweeps.
extern const Kind Sai, Alt_Sai, Katana, Cursed_Blade, Cursed_Katana, Crouching_Blade;

// Submarines.
extern const Kind Monkey_Sub_Dart, Barbed_Dart, Airburst_Dart, Airwave_Dart, Super_Airwave_Dart, Smart_Dart;
extern const Kind Torpedo, Ballisitic_Missile, Blocker;
extern const Kind Control_Dart, Control_Attack, Master_Dart, Master_Attack;  // they end with their submarine

// Charge family.
extern const Kind Charge_Proj, Super_Charge, Powerful_Charge, Mega_Charge, Mega_Mega_Charge, Burst_Charge;
extern const Kind Orbital_Charge, Magnetic_Charge, Gravity_Bomb, Gravity_Boom, Mega_Proj, Mega_Mega_Proj;
extern const Kind Small_Energy, Big_Energy, Energy_Bomb, Bomb_hits;

// Glue family.
extern const Kind Corrosive_Glob, Thick_Glob, Acid_Glob, Dissolver_Glob, Liquid_Glob_1, Liquid_Glob_2;
extern const Kind Zudo_Glob_1, Zudo_Glob_2, Venom_Glob, Venom_Glob_Small, Cobra_Glob, Venom_Glob_Medium;
extern const Kind Glue_Pile, Crazy_Glue_Pile, Zudo_Pile_Place, Zudo_Glue;

// Ice family.
extern const Kind Ice_Aura, Enhanced_Ice_Aura, Perma_Ice_Aura, Zero_Ice_Aura, Deep_Ice_Aura, Shard_Ice_Aura;
// They share one count, kept with the flonk and raised at most once a frame, so standing in two of
// them does not use up the 300 frames twice as fast. It runs while the flonk is frozen deeper than
// the aura's own chill, 0.3 for Arctic_Aura and 0.75 for Polar_Aura.
extern const Kind Arctic_Aura, Polar_Aura;  // they end with their tower
// Pictures that stay for nine frames in place of an aura that is gone sooner. Shard_Ice_Aura picks
// the second, 1.2 times as large, when its own xscale is above 1; Deep_Ice_Aura leaves the first
// whatever its size.
extern const Kind Visual_Aura, Visual_Aura_II;
extern const Kind Snowball, Snowmound, Snowburn, Ice_Shard, Blizzard_Shard;
// The three magics do their work through what they burst into: Blizzard_Aura for 60 frames,
// Polar_Vortex for 120. Both storms throw three shards a frame that live nine frames, so about 27
// shards of each storm are in flight at a time.
extern const Kind Ice_Magic, Blizzard_Magic, Polar_Vortex_Magic, Blizzard_Aura, Polar_Vortex;

// Buccaneers and their crews.
extern const Kind Buccaneer_Dart, Grape, Dreadnaut_Dart, Cursed_Dart, Ship_Bomb, Harpoon, Takedown_Harpoon;
extern const Kind Pirate_Sword, Cutlass, Alt_Cutlass;

// Chippers.
extern const Kind Rotten_Rubber, Gravity_Crush, Black_Hole, Hole_hit, Blender, Blender_Attack;

// Aces.
extern const Kind Ace_Dart, Ace_Dart_Spin, Duster_Dart, Neva_Miss_Dart, Flonk_Raker_Beam;
// Spectre_shot and Plane_Pineapple are built as harmless and leave the popping to the blast they
// burst into, so their strength is changed there. Dart_Shot hits by itself.
extern const Kind Dart_Shot, Spectre_shot, Plane_Pineapple;

// Engineers.
extern const Kind Nail, Omega_Nail, Shield_Nail, Shield_Blast_Nail, EMP_Blast_Nail, Shield_bomb, EMP_Blast;
extern const Kind Electro_Bolt, Flonkbust_Plasma;

// Alchemists.
extern const Kind Pop_Potion, Space_Potion, Loopy_Potion, Poison_Potion, Potent_Splash_Potion, Potent_Poison;
extern const Kind Droopy_Potion, Paper_Potion, Gold_Potion, Diamond_Potion;
extern const Kind Pop_Cloud, Space_Cloud, Loopy_Cloud, Poison_Cloud, Potent_Splash, Potent_Cloud;
extern const Kind Paper_Cloud, Gold_Splash, Diamond_Splash, Paper_Flonk, Gold_Flonk, Diamond_Flonk;
extern const Kind Poison_Damage, Droopy_Drop, Loopy_Flonk, Loop_View;
extern const Kind Boost_Potion, Healing_Potion, Amplify_Potion, Boost_Aura, Heal_Aura;

// Apprentices and their minions.
extern const Kind Magic_bolt, Arcane_bolt, Pop_bolt, Adept_bolt, Dragon_Fire, Fire_ball, Bone, Scythe;
extern const Kind Lightning_Ring, Storm_Bolt, Whirlwind_proj, Tempest_Tornado_proj;

// Mortars.
extern const Kind Mortar_Target;  // `value` is its tower
extern const Kind Ion_Beam, Cross_Beam, Big_One_Explode, Stagger_Explosion, Awe_Explosion;
// Each of the three explosions lays one Napalm for each piece of road it meets, up to 12, 18 and
// 150 patches. The count belongs to the single explosion, so two that overlap can both burn the
// same piece.
extern const Kind Napalm, Napalm_Explosion, Strike_Explosion, Nuke_Explosion;

// Dartling guns.
extern const Kind Dartling_Dart, Directed_Dart, Unloaded_Dart, Unload_plus_D, Flechette_Dart, Flechette;
extern const Kind Laser_Blast, Doom_Ray, Hyper_Ray, Money_Ray, Hydra_Rocket, Golden_Rocket;
extern const Kind Golden_Bolt, Golden_Bolt_Plus, Golden_Shot, Gold_Dart, Golden_Shower;

// Spike factories.
extern const Kind Banana_Pile, Shredr_Pile, Titanium_Pile, Spikeball_Pile, Spiked_Mine, Spiked_Wall,
    Wall_Place;
// Star_Pile wins back one pierce every second frame while it is below 1000; Planetery_Pile only
// shrinks as it is used. Trvlr_Spike is a shot and no pile: when its clock runs at frame 6 it is
// destroyed if its target is gone.
extern const Kind Planetery_Pile, Star_Pile, Spactory_Shield, Trvlr_Spike;

// Helicopters.
extern const Kind Spin_Dart_L1, Spin_Dart_L2, Spin_Dart_R1, Spin_Dart_R2, Fortress_Dart;
extern const Kind Rail_Laser, Rail_Laser_Plus, Giga_Drill, Flonk_Gas, Gas_See, Flonk_Gas_X, Gas_See_X;
extern const Kind Apache_Missile_L, Apache_Missile_R, Blowback;

// Plasma.
extern const Kind Plasma_See, Potent_See, Sun_See, Gamma_See, Radiation_See, Flonkx_See, Drain_See;
// Size and speed are set apart from those of the visible bolts, so a change to one does not reach
// the other: Sun_See is 18 across and Sun_Hit 16. Omega_Hit has no visible partner in the line
// above.
extern const Kind Plasma_Hit, Potent_Hit, Sun_Hit, Gamma_Hit, Radiation_Hit, Flonkx_Hit, Drain_Hit, Omega_Hit;
extern const Kind Zudo_Plasma, Plasma_Whip, Plasma_Punch, Doom_Fist, Whip_Again;

// Super monkeys.
extern const Kind Eye_Laser, Eye_Plasma, Green_Plasma, Red_Plasma, Pure_Energy_Blast;
extern const Kind Energy_Wave, Dark_Wave, Dark_Sword, Nightmare_Hole, Nightmare_Shot, Annihilation;

// The sun temple.
extern const Kind Sun_Dart, Sun_Tack, Sun_Glue, Sun_Glue_2, Sun_Heli_1, Sun_Heli_2, Sun_Rang, Sun_Star;
extern const Kind Sun_Bomb, Sun_Explosion, Sun_Sub_Dart, Sun_Potion, Sun_Cloud, Sun_Wind, Dartling_Sun;
// Sun_Pile wins back one pierce every third frame while it is below 120, so from 60 it needs about
// 180 quiet frames to be full.
extern const Kind Sun_Pile, Temple_Plasma, Sun_Snipe, Sun_Charge, Sun_Shot;

// Agents.
extern const Kind Thorn, Wild_Vines, Angry_Acorn, Fury_Acorn, Fury_Acorn_2, Water_Drop, Big_Splash,
    Water_Splash;

// What helps towers.
extern const Kind Monkey_Heart, Monkey_Heart_2, Holy_Heart, Sub_Energy, Flonktonium_Energy, Support_Zone_;
extern const Kind Energy_Disk, Super_Energy, Energy_Disk_Only, Super_Energy_Only;
extern const Kind Energy_Source, Chargeable;  // groups: who anchors the disks, whose abilities they charge

// What enemies throw at towers.
extern const Kind Enemy_Shot;  // the parent of all but the webs
extern const Kind Stun_Shot, Sun_Stun_Shot, Dark_Fist, Stun_Dart, Stun_Laser, Stun_Plasma;
extern const Kind Patrol_Flonk_Shot, Ninja_Flonk_Shuriken, Dimension_Teleport, Robo_Flonk_Laser, Storm_Strike;
extern const Kind Fire_Fist, Vek_Punch, Vek_Dart, Rage_Circle, Web_Shot, Web, Track_Web;
