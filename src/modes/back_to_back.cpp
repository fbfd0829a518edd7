/*
 * Builds the row of a sender that plays the standard waves on a given outset: it starts from the
 * standard row and replaces the start, gate, payout, interest cap and autostart.
 */
#include "modes/back_to_back.h"

#include "career/progress.h"
#include "core/goodies.h"
#include "modes/standard.h"

SenderRow back_to_back(const Outset& outset) {
    SenderRow row = standard_waves_row();
    row.outset = outset;
    row.trigger = Trigger::release;
    row.space = true;
    row.gate = Gate::all_sent;
    row.payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash,  score_wave,   pay_last_wave,
                  earn_wage,          skip_wave,     wear_down_lives, pay_interest, scr_Goodie_Use};
    row.interest_cap = uncapped;
    row.keeps_autostart = true;
    return row;
}
