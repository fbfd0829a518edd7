// Runs against the clock. Every press sends a wave at once, and money comes by the clock instead of by the
// wave.
#pragma once
#include "core/sender.h"
#include "modes/outing.h"

struct ClockRow {
    double budget = 0;    // seconds that are counted down; 0: the clock counts up
    double growth = 0.2;  // how fast the payments grow with their own number
    double families = Choice{}.towerlimit;
    double money_cap = uncapped;  // what is above it melts away
};

// Its `cash_factor` is the share of every payment that the player gets.
SenderRow against_the_clock(const Outset&, double last_wave, Event reward);
Kind clocked_sender(const char* name, const SenderRow&, const ClockRow&);

// For each mark that the clock does not pass. A prize takes the place of the wages.
void pay_for_time(Game&, std::initializer_list<double> marks, const Outing::Prize&);

extern const Sprite Clock_Icon;
std::string clock_reading(double seconds);  // 3:07.5, and -0:02.0 in overtime
bool time_is_short(const Game&);            // the budget is nearly spent
