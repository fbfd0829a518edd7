// What the upgrade panel shows for the tower that is selected.
#pragma once
#include "towers/upgrades.h"

struct Deal {  // one button of the panel
    const Kind* into = nullptr;
    double price = 0;
    Family family = {};
    int tier = 0;
    Side side = {};        // whose counter opens it, and what the request names where the paths part
    bool special = false;  // the special tier in the place of that side's own
    bool open = false;
};

struct TowerPanel {
    const Instance* tower = nullptr;  // nullptr: no tower of a family is selected
    std::vector<Deal> deals;          // none at the end of a path; up to three where the paths part
    bool can_arm = false;             // choose the family in the shop, then press the tower
    bool armed = false;               // then only the special tier is for sale
    bool aims = false;                // the targeting mode means something to it
    bool has_ability = false, ready = false;
};

const Instance* selected_tower(const Game&);  // nullptr: none
void pick_up_again(Game&, Instance& tower);   // as a press does, but its ability keeps still
double charged(const Instance& tower);        // how far its ability is, from 0 to 1

TowerPanel tower_panel(const Game&);
void request(Game&, const Deal&);  // the tower buys in its next turn if there is money
