// How the desk below the field is shared while it tells about the selected tower.
#pragma once
#include "screens/run_places.h"
#include "towers/offers.h"

bool shows_tower(const Game&);  // and not what the shop has chosen or is asked about

struct BoardPlaces {
    Box portrait, aim, sell;
    Box paths;       // for the three of them side by side
    Box note, next;  // the same room, where only one thing is left to be had or done
};
constexpr BoardPlaces board_places = [] {
    BoardPlaces it;
    Box rest = places::desk;
    it.portrait = shrunk(cut_left(rest, 56, 3), 0, 1);
    const Grid orders{cut_left(rest, 88, 3), 1, 2, 1};
    it.aim = orders.cell(0);
    it.sell = orders.cell(1);
    it.paths = rest;
    it.note = shrunk(cut_left(rest, 184, 3), 0, 1);
    it.next = rest;
    return it;
}();

void put_deals(Game&);   // what the tower can become
void put_orders(Game&);  // what it can be told

std::string why_locked(const Game&, const Deal&);
