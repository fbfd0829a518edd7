// All that the balance player does to a game. It goes the player's way: the shop may refuse, a tile takes the
// price, an upgrade is a request that the tower serves or drops.
#pragma once
#include "core/game.h"
#include "core/stock.h"

void pass_frame(Game&);

Instance* tile_at(const Game&, Point);  // nullptr: none is free there

// The tower; nullptr: refused.
Instance* place_tower(Game&, Family, Instance& tile);
Instance* upgrade_tower(Game&, Instance& tower, const Kind& into);
void sell_tower(Game&, Instance& tower);
void place_agent(Game&, Line, Instance* ground);  // nullptr for one who sets out by himself

// False: the tower takes no such order just now.
bool choose_aim(Game&, Instance& tower, double mode);
bool move_marker(Game&, Instance& mortar, Point to);

void fix_markers(Game&, Point at);  // of the mortars that wait for one
void gather_fruit(Game&, int at_most = std::numeric_limits<int>::max());

int loans_of_lives(const Game&);  // by the pads whose ability lasts

// Whom he fears most: whoever is about to get through, else the boss, else the foremost. nullptr: nobody.
const Instance* most_urgent(const Game&);

// What he does a few times in every second of a wave: he points at the most urgent, sets off the abilities
// that are of use now, and picks up some fruit. While a boss is near, he keeps the abilities for him if he
// can.
constexpr int reaction = 8;  // frames
void attend(Game&, bool boss_is_near = false);
