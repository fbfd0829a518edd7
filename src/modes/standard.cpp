// The standard game: ninety waves on a track, then the offer to go on for ever.
#include "career/progress.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "modes/standard_waves.h"

#include <algorithm>

namespace {

void send_timeline(Game& g, Instance& sender, Start) {
    constexpr std::array shown = {6, 8, 12, 16, 20, 23, 30, 32, 40, 57, 59, 70, 78, 83};
    if (g.flonkinfo == 1 && std::ranges::count(shown, g.wave)) slide_in(g, Flonks_Indicator);
    g.play(sender, standard_timeline(static_cast<int>(g.wave)), 1 + g.wavesqueeze);
}

void enter_standard_mode(Game& g, Instance&) { g.challenge = 0; }

void celebrate(Game& g, Instance&) {
    if (g.wave == 91) slide_in(g, Victory);
}

// A track with a boss is played by that boss's own sender.
const Kind* boss_sender(const Game& g) {
    const Encounter* here = encounter_on(static_cast<int>(g.track));
    return here ? sender_of(*here, g.tier(here->boss)) : nullptr;
}

const SenderRow standard{.send = send_timeline,
                         .last_wave = 90,
                         .steps_first = true,
                         .every_frame = {enter_standard_mode},
                         .payout = {refresh_towers, pay_wave_cash, pay_bonus_cash, score_wave, pay_last_wave,
                                    earn_wave<&Career::milestone>, celebrate, skip_wave, hold_one_life,
                                    pay_interest, scr_Goodie_Use},
                         .freeplay = &Freeplay_Go,
                         .successor = boss_sender};

}  // namespace

const Kind Go = sender("Go", standard);
