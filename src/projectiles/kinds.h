// Every shot, explosion, cloud and pile of the game by name.
#pragma once
#include "runtime/kind.h"

// Dart family.
extern const Kind Dart, Flonktonium_Dart, TankDart, Bombard_Dart_Proj;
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

// Ice family.
extern const Kind Ice_Shard;

// Alchemists.
extern const Kind Loopy_Flonk, Loop_View;

// What enemies throw at towers.
extern const Kind Stun_Shot, Sun_Stun_Shot, Dark_Fist, Stun_Dart, Stun_Laser, Stun_Plasma, Storm_Strike;
extern const Kind Patrol_Flonk_Shot, Ninja_Flonk_Shuriken, Robo_Flonk_Laser, Dimension_Teleport;
extern const Kind Fire_Fist, Vek_Punch, Vek_Dart, Rage_Circle, Web_Shot, Web;
