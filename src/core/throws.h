// How anybody hands a shot what it carries and sends it on its way: a tower, a flonk, another shot.
#pragma once
#include "core/game.h"

struct Carrier {       // the row of whatever can be handed something
    int timer;         // the alarm that ends it
    bool faces_ahead;  // its picture turns the way it is sent
};

struct Payload {  // PP already holds the tower's bonus
    double LP = 1, PP = 1, leadpop = 0, camopop = 0, lifetime = 0;
};
void hand_over(Game&, Instance& shot, const Payload&);
void let_live(Game&, Instance& shot, double frames);
void send_off(Instance& shot, double direction, double speed);

struct Throw {
    const Kind* kind = nullptr;
    int number = 1;
    double LP = 0, PP = 0;                          // 0: what their thrower has left
    double leadpop = 0, camopop = 0;                // at least
    bool as_it_is = false;                          // carries what its own row says
    double speed = 0, lifetime = 0, scale = 0;      // 0: those of its own row
    enum From { zero, chance, ahead } from = zero;  // the way of the first: a fixed one, any, the thrower's
    double first = 0, apart = 0;                    // degrees; not apart: evenly around
    double spread = 0;                              // up to so many degrees to either side by chance
    Meeting also = nullptr;                         // thrower and shot, once the shot has the above
};
using Throws = std::vector<Throw>;

void throw_shots(Game&, Instance& thrower, const Throws&);
