// First tiers without a row. A tile takes them at their price; the shop offers only towers that have one.
// They can be seen from outside, so that a family which brings its own cannot be linked beside them.
#include "core/kinds.h"
#include "core/towers.h"

static Kind unarmed(const char* name) { return {.name = name, .parent = &Varada, .create = scr_tower_setup}; }

// What takes off from a pad is stunned, not the pad.
static Kind pad(const char* name) { return {.name = name, .groups = {&Selectable}}; }

extern const Kind Sniper_Monkey = unarmed("Sniper_Monkey");
extern const Kind Ninja_Monkey = unarmed("Ninja_Monkey");
extern const Kind Bomb_Cannon = unarmed("Bomb_Cannon");
extern const Kind Charge_Tower = unarmed("Charge_Tower");
extern const Kind Glue_Gunner_L1 = unarmed("Glue_Gunner_L1");
extern const Kind Ice_Monkey = unarmed("Ice_Monkey");
extern const Kind Monkey_Engineer = unarmed("Monkey_Engineer");
extern const Kind Flonkchipper = unarmed("Flonkchipper");
extern const Kind Monkey_Alchemist = unarmed("Monkey_Alchemist");
extern const Kind Monkey_Apprentice = unarmed("Monkey_Apprentice");
extern const Kind Mortar_Launcher = unarmed("Mortar_Launcher");
extern const Kind Dartling_Gunner = unarmed("Dartling_Gunner");
extern const Kind Spike_Factory = unarmed("Spike_Factory");
extern const Kind Plasma_Monkey_ = unarmed("Plasma_Monkey_");
extern const Kind Super_Monkey = unarmed("Super_Monkey");

extern const Kind Hanger_0X = pad("Hanger_0X");
extern const Kind AHanger_0X = pad("AHanger_0X");
