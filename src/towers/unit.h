// A unit has a range, guns and a way to move, but no place in a family and no price: a helicopter, a turret,
// a ship's crew.
#pragma once
#include "core/kinds.h"
#include "projectiles/shot.h"
#include "towers/guns.h"

constexpr int life_alarm = 9;  // ends it; whoever throws a unit may set it

struct UnitRow {
    const char* name;
    const Kind* parent = &Turrets;         // brings its contacts and what the pointer does
    std::vector<const Kind*> groups = {};  // what can happen to it, besides what can to its parent
    Picture picture = disc(32);
    double depth = 0;
    double range = 105, camo = 0, lead = 0;
    double lifetime = 0;  // 0: as long as its owner leaves it
    Guns guns = {};
    Event born = nullptr;
    Event moves = nullptr;  // in every frame, before it turns to its target
    Drawing draw = nullptr;
};

Kind unit(const UnitRow&);
