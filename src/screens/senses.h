// Who sees camouflage and who bursts lead, and which flonks ask for it. One pair of signs stands for both.
#pragma once
#include "core/game.h"
#include "screens/looks.h"

struct Group;
struct Intruder;

struct Senses {
    bool camo = false, lead = false;

    Senses operator|(Senses other) const { return {camo || other.camo, lead || other.lead}; }
    Senses without(Senses other) const { return {camo && !other.camo, lead && !other.lead}; }
};

bool fights(const Kind& tower);           // farms, villages and nurses have no use for senses
Senses senses_of(const Kind& tower);      // with those of the units that it brings
Senses senses_of(const Instance& tower);  // and with what its neighbours lend it
Senses needed_against(const Group&);
Senses needed_against(const Intruder&);

extern const Sprite Camo_Icon, Lead_Icon;  // the second frame is struck through

// Those that it has, from this place on and a step apart.
void draw_senses(Canvas&, Senses, Point first, Point step, double size);
