// When a run brings up its panels: it is won, it is lost, or it could go on for ever.
#pragma once
#include "core/game.h"

Instance& slide_in(Game&, const Kind& panel);  // from below
constexpr Point panel_rest{512, 275};          // where its friction stops it

struct Before {  // a state of the sender: what the run began with, to tell what it has opened
    Career career;
};

// Each happens once in a run, and what is lost is not won any more. A win pays the sender's reward.
void win(Game&);
void win_early(Game&);  // over a boss, or ahead of the last wave: the waves go on, and so may the player
void lose(Game&);

// The player is asked by one panel at a time: that of the victory asks too, for as long as it stands.
void offer_freeplay(Game&);
void put_victory_away(Game&);  // but not while it is still coming in
