// How every light shot works: it carries its damage to whom it touches, moves by a function, and ends by
// its lifetime, its pierce or the edge of the room. A kind is a row of numbers.
#pragma once
#include "core/game.h"

enum class EndsBy { alarm0, alarm1, alarm2 };  // villages lengthen, halve and compare these alarms
enum class AtEdge { ends, flies_on, wraps };
enum class AtWall { nothing, bounce, jump, push };

struct ShotRow {
    double LP = 1, PP = 1, leadpop = 0, camopop = 0;  // nearly always overwritten by the creator
    double shieldpop = 0, armourpop = 0, shellpop = 0;
    EndsBy ends_by = EndsBy::alarm0;
    double lifetime = 0;  // of its own; 0: its creator arms the alarm
    bool stays = false;   // although its pierce is spent
    AtEdge edge = AtEdge::ends;
    AtWall wall = AtWall::nothing;
    bool turns = true;                                    // its picture faces its direction
    Event born = nullptr, fly = nullptr, ends = nullptr;  // what it does besides
    Meeting touch = nullptr;                              // with a flonk that has just taken its hit
};

// `channel` says which of a flonk's contacts it sets off; nullptr: none, it hurts by what it bursts into.
Kind shot(const char* name, const Kind* channel, const Sprite&, const ShotRow&);

struct Charge {  // what a tower hands over; PP already holds the tower's bonus
    double LP = 1, PP = 1, leadpop = 0, camopop = 0, lifetime = 0;
};
void hand_over(Game&, Instance& shot, const Charge&);
