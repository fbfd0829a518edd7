// The challenges against the clock: all waves within a budget of time. Overtime costs a life in every frame.
#include "career/rewards.h"
#include "challenges/kinds.h"
#include "modes/clocked.h"

namespace {

// The less time is left, the more it pays.
void pay_for_time(Game& g, Instance&) {
    // These three-argument calls go to another overload, not back into this function.
    pay_for_time(g, {720, 600, 480}, {.monkeymoney = 60});
    pay_for_time(g, {360, 240}, {.QV = 1});
}

// The reward of a row that names none. It stores g.time under the number of the challenge and then
// pays as pay_for_time does. The career keeps these records for 101 to 106, so a race that uses it
// needs a number in that range.
void pay_and_record(Game& g, Instance& sender) {
    record_remaining(g.career, static_cast<int>(g.challenge), g.time);
    pay_for_time(g, sender);
}

// A row has to give number, last_wave and clock; the rest falls back to factors of 1 and a
// recorded win. Designated initializers must follow the order of these fields.
struct RaceRow {
    double number, last_wave;
    ClockRow clock;
    double toughness = 1, speed = 1, pay = 1;
    Event reward = pay_and_record;
};

Kind race(const char* name, const RaceRow& it) {
    SenderRow row = against_the_clock(
        {.money = 900, .toughness = it.toughness, .speed = it.speed, .challenge = it.number, .apart = true},
        it.last_wave, it.reward);
    // The pay of a race is no argument of against_the_clock, so it is set on the finished row.
    row.cash_factor = it.pay;
    return clocked_sender(name, row, it.clock);
}

}  // namespace

// Shares number 102 with TChallenge_2_Go, but pays without recording, so a win here leaves that
// record alone.
const Kind Time_Challenge_Basic =
    race("Time_Challenge_Basic",
         {.number = 102, .last_wave = 79, .clock = {.budget = 420}, .reward = pay_for_time});
const Kind TChallenge_1_Go =
    race("TChallenge_1_Go", {.number = 101, .last_wave = 89, .clock = {.budget = 360, .families = 1}});
const Kind TChallenge_2_Go =
    race("TChallenge_2_Go", {.number = 102, .last_wave = 79, .clock = {.budget = 420, .money_cap = 5000}});
const Kind TChallenge_3_Go =
    race("TChallenge_3_Go", {.number = 103, .last_wave = 89, .clock = {.budget = 180}});
const Kind TChallenge_4_Go =
    race("TChallenge_4_Go", {.number = 104, .last_wave = 79, .clock = {.budget = 240}});
const Kind TChallenge_5_Go =
    race("TChallenge_5_Go",
         {.number = 105, .last_wave = 89, .clock = {.budget = 390}, .toughness = 3, .pay = 0.2});
const Kind TChallenge_6_Go =
    race("TChallenge_6_Go", {.number = 106, .last_wave = 89, .clock = {.budget = 270}, .speed = 3.5});
