// The senders that take a track over from the standard game. They send its waves back to back, most of them
// from a later one on. The menu offers an encounter once its row names the waves on which bosses come.
#include "career/progress.h"
#include "modes/standard.h"

namespace {

// Starts from a fresh copy of the standard row and replaces what differs; fields not named here
// stay as in the standard game. Callers get their own copy and may change it further, as rush
// does.
SenderRow back_to_back(const Outset& outset) {
    SenderRow row = standard_waves_row();
    row.outset = outset;
    row.trigger = Trigger::release;
    row.space = true;
    row.speed = late_speed_step;
    row.gate = Gate::all_sent;
    // This replaces the standard payout as a whole, so a step that is missing here does not
    // happen. The refresh stands first, ahead of the steps that pay and score.
    row.payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash,  score_wave,
                  pay_last_wave,      skip_wave,     wear_down_lives, pay_interest};
    // No amount reaches infinity, so interest grows with the money without a limit.
    row.interest_cap = std::numeric_limits<double>::infinity();
    row.keeps_autostart = true;
    return row;
}

// --- encounters

constexpr Outset from_1{.stronger = 0.25, .speed = 1};
// A later start comes with more money: 3000 at wave 10, 4500 at 15 and 6500 at 20. Speed is not
// named in these three and keeps the default of Outset, unlike in from_1.
constexpr Outset from_10{.money = 3000, .wave = 10, .stronger = 0.25};
constexpr Outset from_15{.money = 4500, .wave = 15, .stronger = 0.25};
constexpr Outset from_20{.money = 6500, .wave = 20, .stronger = 0.25};

// Encounters with the same outset get equal rows and differ by name alone.
Kind encounter(const char* name, const Outset& outset) { return sender(name, back_to_back(outset)); }

const Kind encounters[] = {
    encounter("Bully_Go", from_10),        encounter("Bully_Go2", from_10),
    encounter("Bully_Go3", from_10),       encounter("Bully_Go4", from_10),
    encounter("Bully_Go5", from_10),       encounter("UFO_Go", from_10),
    encounter("UFO_Go2", from_10),         encounter("UFO_Go3", from_10),
    encounter("UFO_Go4", from_10),         encounter("Begotten_Go", from_10),
    encounter("Begotten_Go2", from_10),    encounter("Begotten_Go3", from_10),
    encounter("Begotten_Go4", from_10),    encounter("Worm_Go", from_15),
    encounter("Worm_Go2", from_15),        encounter("Worm_Go3", from_15),
    encounter("Worm_Go4", from_15),        encounter("Flying_Go", from_15),
    encounter("Flying_Go2", from_15),      encounter("Flying_Go3", from_15),
    encounter("Flying_Go4", from_15),      encounter("Clown_Go", from_15),
    encounter("Clown_Go2", from_15),       encounter("Clown_Go3", from_15),
    encounter("Clown_Go4", from_15),       encounter("Clown_Go5", from_15),
    encounter("Super_Go", from_15),        encounter("Super_Go2", from_15),
    encounter("Super_Go3", from_15),       encounter("Super_Go4", from_15),
    encounter("LUL_Go", from_15),          encounter("LUL_Go2", from_15),
    encounter("LUL_Go3", from_15),         encounter("LUL_Go4", from_15),
    encounter("LUL_Go5", from_15),         encounter("Crawler_Go", from_15),
    encounter("Crawler_Go2", from_15),     encounter("Crawler_Go3", from_20),
    encounter("Crawler_Go4", from_20),     encounter("Knight_Go", from_20),
    encounter("Knight_Go2", from_20),      encounter("Knight_Go3", from_20),
    encounter("Knight_Go4", from_20),      encounter("Blooming_Go", from_20),
    encounter("Blooming_Go2", from_20),    encounter("Blooming_Go3", from_20),
    encounter("Blooming_Go4", from_20),    encounter("Mighty_Zudo_Go", from_20),
    encounter("Mighty_Zudo_Go2", from_20), encounter("Mighty_Zudo_Go3", from_20),
    encounter("Mighty_Zudo_Go4", from_20), encounter("tDoM_Go", from_20),
    encounter("tDoM_Go2", from_20),        encounter("tDoM_Go3", from_20),
    encounter("tDoM_Go4", from_20),        encounter("Mother_Go", from_20),
    encounter("Mother_Go2", from_20),      encounter("Mother_Go3", from_20),
    encounter("Mother_Go4", from_20),      encounter("Secret_Go", from_1),
};

// --- the rush, which is the same for everybody, whatever he has chosen

void ignore_choice(Game& g, Instance& sender) {
    // Lives are read from the sender's own row, so one function serves any rush, whatever number
    // it was made with.
    g.life = sender.kind->sender->outset.lives;
    g.pointmultiplier = 1;
    g.flonkinfo = g.wavesqueeze = 0;
    // A Choice made on the spot holds the defaults, so these two follow along if the defaults
    // change.
    g.lock = Choice{}.lock;
    g.towerlimit = Choice{}.towerlimit;
}

// Builds on the same row as the encounters, but starts without a wave of its own and with strength
// and speed that do not grow, since stronger and faster are 0.
Kind rush(const char* name, double money, double lives, double cash_factor) {
    SenderRow row = back_to_back(
        {.money = money, .lives = lives, .toughness = 0.8, .stronger = 0, .speed = 0.8, .faster = 0});
    row.prepare = ignore_choice;
    // Compared with back_to_back, skip_wave and wear_down_lives are left out, and earn_wave counts
    // the wave towards the milestone of the career. Interest still comes last, after the cash of
    // the wave.
    row.payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash,
                  score_wave,         pay_last_wave, earn_wave<&Career::milestone>,
                  pay_interest};
    row.cash_factor = cash_factor;
    row.won = all_beaten;
    return sender(name, row);
}

// The numbers are money 1240, lives 300 and a cash factor of 1.6.
const Kind Super_Bounty_Go_I = rush("Super_Bounty_Go_I", 1240, 300, 1.6);

}  // namespace
