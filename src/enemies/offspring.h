// How a flonk comes out of another one, or takes its place.
#pragma once
#include "core/game.h"
#include "core/kinds.h"

#include <algorithm>

enum class Inherits {
    nothing,    // a blimp's children come out clean
    illnesses,  // corrosion and radiation
    all         // it stays frozen and glued too
};

// Nothing that copies or splits flonks takes the field far beyond this many: then only one comes out of each.
constexpr int most_flonks = 3000;
inline bool is_crowded(const Game& g) { return g.count(Flonk) >= most_flonks; }
inline int brood_of(const Game& g, int usually) { return is_crowded(g) ? std::min(usually, 1) : usually; }

// On its parent's lane, a fraction of the path behind it, with its codes and the shots that it has counted.
Instance& child_on_lane(Game&, const Instance& parent, const Kind&, double behind = 0);

// The same, and with what clings to the parent.
Instance& split_copy(Game&, const Instance& parent, const Kind&, double behind = 0, Inherits = Inherits::all);

// A flonk of another kind goes on in its place.
Instance& become(Game&, Instance& flonk, const Kind& into, Inherits = Inherits::illnesses);

// Removes a flonk whole, for whoever grabs it or turns it into something else: it leaves nothing behind.
void take_away(Game&, Instance& flonk);

struct Flags {  // the variants that a creator can ask for
    bool tattered = false, regrow = false, camo = false, lead = false;
};
void mark(Instance& flonk, const Flags&);  // sets those that are asked for, and clears none

inline void give_code(Instance& flonk, double code) { flonk.flonklayer = flonk.flonkmaxlayer = code; }
