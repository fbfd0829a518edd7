// The towers that other files name.
#pragma once
#include "runtime/kind.h"

// Dart.
extern const Kind Dart_Monkey, Dart_Monkey_2, Dart_Monkey_3;
extern const Kind Flonktonium_Darts, Dart_Monkey_Gunner, Dart_Tank;
extern const Kind Spike_o_Pult, Triple_Pult, Juggernaut;
extern const Kind Triple_Dart_Monkey, Dart_Forest_Ranger, SMFC_Aficionado;
extern const Kind Spike_o_Pult_Plus, Spike_Assault_Rifle, Spike_Mini_Gun;

// Tack.
extern const Kind Tack_Shooter, Faster_Shooting, Even_More_Tacks;
extern const Kind Blade_Shooter, Torque_Blades, Blade_Maelstrom;
extern const Kind Red_Hot_Tacks, Flame_Jets, Ring_of_Fire;
extern const Kind Tack_Sprayer, Tack_Storm, Tack_Typhoon;
extern const Kind Bomb_Sprayer, Fire_Crackers, Fireworks_Shooter;

// Boomerang.
extern const Kind Boomerang_Thrower, Multi_Pop_Thrower, Glaive_Thrower;
extern const Kind Plasmarangs, Masterangs, Megarang_Toss;
extern const Kind Glaive_Ricochet, Glaive_King, Glaive_Lord;
extern const Kind Bionic_Boomer, Doublerangs, Turbo_Charge;
extern const Kind Plasmasaber_Thrower, Plasmasaber_Knight, Projectile_Master;

// The parent of planes, the bird of fire and the storm cloud. No cure that is thrown reaches so high.
extern const Kind Flier;
