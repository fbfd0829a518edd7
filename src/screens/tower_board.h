// How the desk below the field is shared while it tells about the selected tower.
#pragma once
#include "screens/run_places.h"
#include "towers/offers.h"

bool shows_tower(const Game&);  // and not what the shop has chosen or is asked about

struct BoardPlaces {
    Box portrait, name, special;  // the special path takes the end of the name's room
    Box sell, aim;
    Box paths;       // for the three of them side by side
    Box note, next;  // the same room, where only one thing is left to be had or done
};
constexpr BoardPlaces board_places = [] {
    BoardPlaces it;
    Box rest = places::desk;
    it.portrait = shrunk(cut_left(rest, 62, 3), 0, 1);
    Box orders = cut_left(rest, 204, 3), heading = cut_top(orders, 42, 1);
    it.name = heading;
    it.special = cut_right(heading, 70);
    it.sell = cut_left(orders, 77, 3);
    it.aim = orders;
    it.paths = rest;
    it.note = shrunk(cut_left(rest, 187, 3), 0, 1);
    it.next = rest;
    return it;
}();

void put_deals(Game&);        // what the tower can become
void put_orders(Game&);       // what it can be told
void put_field_signs(Game&);  // what is shown at the tower itself

std::string why_locked(const Game&, const Deal&);
