// What the career buys between runs. Everything that the game can already show is for sale.
#pragma once
#include "core/game.h"

#include <string>
#include <vector>

struct Ware {
    enum { tier, agent, goodie } sort = tier;
    std::string key;  // of its name; "_desc" behind it is what it does
    double monkeymoney = 0, QV = 0;

    const Kind* tower = nullptr;  // the tier that it opens, or the agent
    int number = 0;               // of the agent in the stock, of the goodie
    const Sprite* picture = nullptr;
};

// By family and path. The special path joins once its tower's challenge is won.
std::vector<Ware> wares(const Career&);

enum class Answer {
    yes,
    owned,        // goodies are then switched, not bought
    tier_before,  // of the same path comes first
    monkeymoney,  // is short
    QV
};
Answer may_buy(const Career&, const Ware&);
bool buy(Game&, const Ware&);  // pays, hands over and saves; a refused purchase changes nothing

// Of the hats only one is worn, of the faces too.
void switch_goodie(Game&, int goodie);

double tiers_bought(const Career&);  // what a tower room has opened was not bought
bool can_buy_a_tier(const Career&);

// The price of a tier in the career, from its price in a run. The first fifteen that a career buys cost less.
double unlock_price(double tower_price);
double unlock_price(const Career&, double tower_price);
double special_price(double tower_price);  // in QV
