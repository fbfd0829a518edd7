// Shots that several families make in the same way: slashes, strikes from afar, and shots in another look.
#pragma once
#include "towers/ability.h"
#include "towers/guns.h"

struct Slash {
    const Kind& blade;
    double LP = 1, PP, scale = 1.5;
    double from = 96;  // it begins so many degrees beside its target, and sweeps across it
    int every = 1;
};
Volley slash(const Slash&);

// Thrown onto the road, where it waits.
Volley heap(const Kind& pile, double PP, double lifetime = 1350);

// Appears at that place without a speed. It finds lead and camouflage.
struct Strike {
    const Kind* kind;
    double LP = 1, PP;
    double lifetime = 0, scale = 0;  // 0: those of its own row
};
Instance& strike(Game&, const Strike&, Point at);

// It grows where the tower stands, and then drifts towards a marker that follows the pointer.
void strike_by_marker(Game&, const Instance& tower, const Strike&);

// The player aims with the pointer for so many frames, and then it comes down on his marker.
Ability aimed(Ability, double frames, Event strikes);

Point near_the_mark(Game&, Point mark);  // where a shell comes down that is meant for it

template <const Sprite& picture>
void looks_like(Game&, Instance&, Instance& shot) {  // for a Volley's `finish`
    shot.sprite = &picture;
}
