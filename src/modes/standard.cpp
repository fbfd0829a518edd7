/*
 * Puts together the row of the standard game: standard_waves_row holds the sending and foretelling
 * of its waves, which other rules can build on, and standard_game adds the payout, the condition
 * for winning and the successor.
 */
#include "modes/standard.h"

#include "career/progress.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "modes/encounters.h"
#include "modes/standard_waves.h"

namespace {

void send_timeline(Game& g, Instance& sender, Start) {
    g.play(sender, standard_timeline(static_cast<int>(g.wave)), 1 + g.wavesqueeze);
}

std::vector<Group> coming(const Game&, int wave) {
    // Waves count from 1, so wave 90 is entry 89; past the end of the table nothing is foretold.
    return wave <= std::ssize(standard_waves()) ? standard_waves()[wave - 1].groups : std::vector<Group>{};
}

SenderRow standard_game() {
    SenderRow row = standard_waves_row();
    row.payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash,
                  score_wave,         pay_last_wave, earn_wave<&Career::milestone>,
                  skip_wave,          hold_one_life, pay_interest,
                  scr_Goodie_Use};
    row.won = all_beaten;
    row.successor = boss_sender;
    return row;
}

}  // namespace

SenderRow standard_waves_row() {
    return {.send = send_timeline,
            .card = card_of,
            .last_wave = 90,
            .freeplay = &Freeplay_Go,
            .shown = {.coming = coming, .best = &Career::milestone}};
}

const Kind Go = sender("Go", standard_game());
