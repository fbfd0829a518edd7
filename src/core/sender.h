// Every wave sender is one machine: it starts waves, pays for them and steps the speed. A row says with
// which numbers, from which source of waves, and in which order it pays.
#pragma once
#include "core/game.h"

enum class Start { by_hand, by_itself };

struct SenderRow {
    // The run's setup. Toughness and speed grow with the run's modifiers.
    double money = 750, lives = 200, wave = 1;
    double toughness = 1, stronger = 1.0 / 3;
    double speed = 1.16, faster = 0.25;
    void (*setup)(Game&, Instance& sender) = nullptr;  // in place of all the above

    // How a wave starts.
    bool waits = true;  // for a clear track; others start the next wave as soon as the last one is sent
    void (*send)(Game&, Instance& sender, Start) = nullptr;
    double last_wave = 90;              // 0: there is none
    bool space = false;                 // the space key presses it too
    std::array<Event, 12> alarms = {};  // its stacks, and the end of sending

    // The speed: the Go button of the standard game steps first and then sets, the others the other way.
    bool steps_first = false;

    // What happens every frame, and the steps of the payout in their order.
    std::vector<Event> every_frame = {};
    std::vector<Event> payout = {};

    const Kind* freeplay = nullptr;                   // who takes over when the player goes on for ever
    const Kind* (*successor)(const Game&) = nullptr;  // who plays this track instead
};

Kind sender(const char* name, const SenderRow&);

bool cleared(const Game&);  // everything is sent and nobody is left
void press(Game&, Instance& sender);

// Steps of a payout, for the rows to put in their order.
void refresh_towers(Game&, Instance&);
void pay_wave_cash(Game&, Instance&);
void pay_bonus_cash(Game&, Instance&);
void score_wave(Game&, Instance&);
void pay_last_wave(Game&, Instance&);
void skip_wave(Game&, Instance&);
void hold_one_life(Game&, Instance&);
void pay_interest(Game&, Instance&);

// The end of a wave, called by whatever sends it.
void end_wave(Game&, double cash);
