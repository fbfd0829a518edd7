// The standard game: ninety waves on a track, then the offer to go on for ever.
#include "career/progress.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "modes/standard_waves.h"

namespace {

void send_timeline(Game& g, Instance& sender, Start) {
    const int wave = static_cast<int>(g.wave);
    if (g.flonkinfo == 1 && card_of(wave)) slide_in(g, Flonks_Indicator).count = wave;
    g.play(sender, standard_timeline(wave), 1 + g.wavesqueeze);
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
