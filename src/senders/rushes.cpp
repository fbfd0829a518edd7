// The rushes, which are the same for everybody, whatever he has chosen.
#include "career/progress.h"
#include "core/goodies.h"
#include "modes/back_to_back.h"

namespace {

void ignore_choice(Game& g, Instance& sender) {
    g.life = row_of<SenderRow>(sender).outset.lives;
    g.pointmultiplier = 1;
    g.flonkinfo = g.wavesqueeze = 0;
    g.lock = Choice{}.lock;
    g.towerlimit = Choice{}.towerlimit;
}

Kind rush(const char* name, double money, double lives, double cash_factor) {
    SenderRow row = back_to_back(
        {.money = money, .lives = lives, .toughness = 0.8, .stronger = 0, .speed = 0.8, .faster = 0});
    row.prepare = ignore_choice;
    row.payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash,
                  score_wave,         pay_last_wave, earn_wave<&Career::milestone>,
                  pay_interest,       scr_Goodie_Use};
    row.cash_factor = cash_factor;
    row.won = all_beaten;
    return sender(name, row);
}

const Kind Super_Bounty_Go_I = rush("Super_Bounty_Go_I", 1240, 300, 1.6);

}  // namespace
