// Every tower of a tower family by name.
#pragma once
#include "runtime/kind.h"

// Dart.
extern const Kind Dart_Monkey, Dart_Monkey_2, Dart_Monkey_3;
extern const Kind Flonktonium_Darts, Dart_Monkey_Gunner, Dart_Tank;
extern const Kind Spike_o_Pult, Triple_Pult, Juggernaut;
extern const Kind Triple_Dart_Monkey, Dart_Forest_Ranger, SMFC_Aficionado;
extern const Kind Spike_o_Pult_Plus, Spike_Assault_Rifle, Spike_Mini_Gun;
