// The sun temple and the sun god: what they take from the towers around them, and what they make of it.
#pragma once
#include "towers/guns.h"

extern const Kind Sun_Worshipper, Sun_Temple, Sun_God;

struct Sacrifice {
    std::vector<Instance*> absorbed;  // the temple learns from them, and their tiles come back
    std::vector<Instance*> crushed;   // they only stand in its way
    double lives = 0;                 // that go with the forts among them
};
// What a temple in the place of this tower would take.
Sacrifice sacrifice_for(const Game&, const Instance& tower);

struct Powers {  // own<Powers>(temple)
    std::array<int, families.size() + 1> absorbed = {};
    double charge = 0;  // shots in store, once it has learned from a charge tower

    int& of(Family family) { return absorbed[static_cast<int>(family)]; }
    int of(Family family) const { return absorbed[static_cast<int>(family)]; }
};

enum class Sun { temple, god };
Guns sun_guns(Sun);  // all but the first wait until they are woken

// Starts the gun, if there is one, that fires what the temple has learned from this family.
void wake_gun_of(Game&, Instance& temple, Family);
