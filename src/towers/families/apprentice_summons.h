// What apprentices call to their side, and the spells that they share with the wizard of a challenge room.
#pragma once
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"

extern const Kind Skeleton, Skele_Knight, Reaper, Fire_Pheonix, Storm_Cloud;

Gun spell(double first, double period, double stun_step, const Volley&, const Manner& = on_the_beat);
Gun magic_bolt(double period, double first = 24);
Gun fireball(double period);
Gun lightning_ring(double period);
Volley tornado(double LP, double lifetime);

struct Souls {  // own<Souls>(summoner)
    double necro = 0;
};

struct Summoning {
    Toss minion;
    double above, takes;  // the points at which a minion comes, and what it costs: the rest is a debt
};

// For every frame of a summoner: a minion if it has the points, and a point if something popped near it.
void summon_by_pops(Game&, Instance& summoner, const Summoning&);
