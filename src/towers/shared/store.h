// A store of charges fills slowly and is fired fast: a tower that has had to wait begins with a burst.
#pragma once
#include "towers/guns.h"

struct Store {                   // own<Store>(tower)
    double charge = 0, cap = 0;  // it may be given more than its cap, and then fills no further
};

template <int cap>
void empty_store(Game&, Instance& tower) {  // for `born`
    own<Store>(tower) = {.cap = cap};
}

template <bool (*look)(Game&, Instance&)>
bool while_charged(Game& g, Instance& tower) {
    return own<Store>(tower).charge > 0 && look(g, tower);
}

struct Storing {
    double first_refill = 8, refills_every = 0;  // a hurry shortens only this
    double fires_every = 0;
    double stun_step = 1;  // with every refill
    bool (*look)(Game&, Instance&) = while_charged<by_mode>;
    bool (*faces)(Game&, Instance&) = nullptr;
    Volley shot = {};  // for each charge
};

// The gun that fires the store and the one that fills it.
Guns from_a_store(const Storing&);

void overload(Game&, Instance& tower);  // as an ability: far more than it holds, all at once

// The tower, with a ring of lamps that shows how full it is.
void draw_with_store(const Game&, const Instance& tower, Canvas&);
