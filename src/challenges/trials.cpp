// The numbered challenges. They are the same for everybody. Those without a boss pay at every win.
#include "bosses/kinds.h"
#include "career/progress.h"
#include "career/rewards.h"
#include "career/texts.h"
#include "challenges/kinds.h"
#include "challenges/menagerie.h"
#include "challenges/outings.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "modes/back_to_back.h"
#include "modes/stack_waves.h"
#include "modes/standard.h"

namespace {

void pay_prize(Game& g, Instance&) {
    g.career.QV += challenge_prize.QV;
    g.career.monkeymoney += challenge_prize.monkeymoney;
}

void record(Game& g, Instance& sender) {
    const double number = find_row<SenderRow>(begun_by(sender))->outset.challenge;
    win_challenge(g.career, static_cast<int>(number));
}

void pay_and_record(Game& g, Instance& sender) {
    record(g, sender);
    pay_prize(g, sender);
}

// What they all have in common, on top of a row that sends waves.
SenderRow trial(SenderRow row, const Outset& outset) {
    row.outset = outset;
    row.outset.apart = true;
    row.space = true;
    row.interest_cap = uncapped;
    row.shown.best = nullptr;
    return row;
}

// Its waves come by the button, and with the last one it is over.
SenderRow with_an_end(SenderRow row, Trigger trigger) {
    row.trigger = trigger;
    row.won = all_beaten;
    row.reward = pay_and_record;
    row.freeplay = nullptr;
    return row;
}

// --- 1: a fortune at the start, and nothing ever after

void earn_nothing(Game& g, Instance&) { g.cashflow = 0; }

SenderRow savings() {
    SenderRow row = trial(with_an_end(standard_waves_row(), Trigger::release),
                          {.money = 80'000, .wave = 31, .speed = 1, .income = 0, .challenge = 1});
    row.every_frame = {earn_nothing};
    row.payout = {after_wave_refresh, score_wave, pay_last_wave, earn_wage, pay_interest};
    return row;
}

// --- 2: chosen waves

void send_chosen(Game& g, Instance& sender, Start) {
    g.play(sender, menagerie_timeline(static_cast<int>(g.wave)));
}

void on_to_the_next_chosen(Game& g, Instance&) {
    const auto next = menagerie_waves().lower_bound(static_cast<int>(g.wave));
    g.wave = next == menagerie_waves().end() ? behind_the_menagerie : next->first;
}

std::vector<Group> coming_chosen(const Game&, int wave) {
    const auto found = menagerie_waves().find(wave);
    return found == menagerie_waves().end() ? std::vector<Group>{} : found->second.groups;
}

std::string on_the_way_to(const Game& g, int last) {
    const int wave = std::min(static_cast<int>(wave_in_play(g)), last);
    return text(g, "wave_of", {std::to_string(wave), std::to_string(last)});
}

SenderRow menagerie() {
    SenderRow row = trial(with_an_end(standard_waves_row(), Trigger::press),
                          {.money = 2700, .wave = 12, .speed = 1, .challenge = 2});
    row.send = send_chosen;
    row.last_wave = last_of_the_menagerie;
    row.payout = {earn_wage,  on_to_the_next_chosen, after_wave_refresh, pay_wave_cash, pay_bonus_cash,
                  score_wave, pay_last_wave,         pay_interest,       scr_Goodie_Use};
    row.cash_factor = 1.8;
    row.shown.coming = coming_chosen;
    row.shown.result = [](const Game& g) { return on_the_way_to(g, last_of_the_menagerie); };
    return row;
}

// --- 3 and 4: the waves of the impoppable mode, fast and slow

SenderRow stacked(Outset outset, double cash_factor) {
    outset.toughness = 1.1;
    outset.income = 0.75;
    outset.points = 1.5;
    SenderRow row = trial(with_an_end({.last_wave = 75}, Trigger::press), outset);
    row.payout = {after_wave_refresh, pay_wave_cash, pay_full_bonus, pay_interest,
                  score_wave,         pay_last_wave, earn_wage,      scr_Goodie_Use};
    row.cash_factor = cash_factor;
    row.bonus_share = 1;
    return row;
}

SenderRow long_haul() {
    SenderRow row = stacked({.money = 900, .speed = 1.25, .challenge = 4}, 1);
    row.reward = pay_prize;
    return row;
}

constexpr int enough = 74;

void end_encore(Game& g, Instance&) {
    if (g.wave <= enough + 1 || g.life <= 0) return;
    g.won_early = false;  // nothing is left to play on for
    g.destroy_all(Victory);
    slide_in(g, Victory);
}

// The last wave is an encore, for its bonus.
SenderRow won_early(SenderRow row) {
    row.won = [](const Game& g, const Instance&) { return g.wave > enough && g.count(Flonk) == 0; };
    row.payout.push_back(end_encore);
    row.shown.goal = [](const Game& g) {
        return on_the_way_to(g, wave_in_play(g) > enough ? enough + 1 : enough);
    };
    return row;
}

// --- 5 and 6: no pause between the waves, and a boss whose end is the win

SenderRow boss_hunt(Outset outset, double cash_factor, std::vector<BossWave> bosses) {
    outset.speed = 1;
    outset.points = 1.5;
    SenderRow row = trial(back_to_back(outset), outset);
    row.cash_factor = cash_factor;
    row.bosses = std::move(bosses);
    row.reward = record;  // what it pays is the bounty of its boss
    return row;
}

}  // namespace

const Kind Challenge_1_Go = sender("Challenge_1_Go", savings());
const Kind Challenge_2_Go = sender("Challenge_2_Go", menagerie());
const Kind Challenge_3_Go = stack_sender(
    "Challenge_3_Go", won_early(stacked({.money = 1800, .lives = 600, .speed = 1.6, .challenge = 3}, 0.75)),
    challenge_waves);
const Kind Challenge_4_Go = stack_sender(
    "Challenge_4_Go", won_early(stacked({.money = 4200, .wave = 15, .speed = 0.75, .challenge = 4}, 0.5)),
    challenge_waves);
const Kind Challenge_5_Go =
    sender("Challenge_5_Go", boss_hunt({.challenge = 5}, 1, {comes(35, Mighty_Zudo)}));
const Kind Challenge_6_Go =
    sender("Challenge_6_Go", boss_hunt({.lives = 300, .challenge = 6}, 0.8,
                                       {comes(10, Super_Flonk, 100), comes(20, Super_Duper_Flonk, 100),
                                        comes(30, Super_Villain_Flonk, 100)}));
const Kind Challenge_Impo_Bsic = stack_sender("Challenge_Impo_Bsic", long_haul(), challenge_waves);
