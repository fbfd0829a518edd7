/*
 * Turns the end of a run into panels. `outcome` goes from open to won, and from either to lost, so
 * a repeated call changes nothing.
 */
#include "core/panels.h"

#include "core/kinds.h"
#include "core/sender.h"

Instance& slide_in(Game& g, const Kind& kind) {
    Instance& panel = g.create(kind, 512, 800);
    panel.direction = 90;
    // The friction eats the speed in steps of 5: 70 + 65 + ... + 5 = 525 pixels up from 800 gives
    // the 275 of `panel_rest`.
    panel.speed = 75;
    panel.friction = 5;
    return panel;
}

void win(Game& g) {
    if (g.outcome != Outcome::open) return;
    g.outcome = Outcome::won;
    if (Instance* sender = g.first(Wave_Sender))
        if (const Event reward = find_row<SenderRow>(begun_by(*sender))->reward) reward(g, *sender);
    g.destroy_all(Freeplay_Ask);
    slide_in(g, Victory);
}

void win_early(Game& g) {
    // This has to look at `outcome` before `win` closes it.
    g.won_early |= g.outcome == Outcome::open;
    win(g);
}

void lose(Game& g) {
    if (g.outcome == Outcome::lost) return;
    g.outcome = Outcome::lost;
    g.cashflow = 0;  // the towers fight on behind the panel, but earn nothing by it
    g.destroy_all(Freeplay_Ask);
    g.destroy_all(Victory);
    slide_in(g, Failure);
}

void offer_freeplay(Game& g) {
    if (g.count(Freeplay_Ask) == 0 && g.count(Victory) == 0) g.create(Freeplay_Ask, 480, 240);
}

void put_victory_away(Game& g) {
    for (Instance& panel : g.all(Victory))
        if (panel.speed == 0) g.destroy(panel);
}
