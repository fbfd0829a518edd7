// The two hard modes: fewer waves than the standard game, tougher and faster flonks, and less and less money.
#include "bosses/kinds.h"
#include "career/progress.h"
#include "core/goodies.h"
#include "enemies/kinds.h"
#include "modes/kinds.h"
#include "modes/stack_waves.h"
#include "spawner/waves.h"

#include <algorithm>

namespace {

using namespace stack_words;

// clang-format off
constexpr Card nightmare_cards[] = {
    { 9, stuffed,        1,             "card_stuffed",     &Stuffed_Flonk_Branch},
    {15, super_shielded, green,         "card_super_shield"},
    {18, ninja,          1,             "card_ninja",       &Ninja_Flonk_Branch},
    {19, robo,           1,             "card_robo",        &Robo_Flonk_Branch},
    {20, patrol,         1,             "card_patrol",      &Patrol_Flonk_Branch},
    {24, barrier,        3,             "card_barrier",     &Barrier_Flonk_Branch},
    {28, spectrum,       9,             "card_spectrum",    &Spectrum_Flonk_Branch},
    {30, planetarium,    10,            "card_planetarium", &Planetarium_Flonk_Branch},
    {40, plain,          rocket,        "card_rocket"},
    {44, plain,          prismatic_HTA, "card_prismatic_HTA"},
    {47, plain,          mega_BRC,      "card_mega_BRC"},
    {54, plain,          deadly_DDT,    "card_deadly_DDT"},
    {55, plain,          storm_LPZ,     "card_storm_LPZ"},
    {60, plain,          party,         "card_party"},
};
// clang-format on

const Card* nightmare_card(int wave) { return find_wave<Card>(nightmare_cards, wave); }

// The career member is a template argument because `earn_wave` takes it as one. The same member is
// shown as the best, so what is earned and what is displayed can't drift apart.
template <Tracks Career::*stone>
SenderRow hard_mode(const Outset& outset, double last_wave, const Kind& freeplay) {
    return {.outset = outset,
            .trigger = Trigger::press,
            .speeds = {1, 2, 4},
            .last_wave = last_wave,
            .payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash, pay_interest, hold_one_life,
                       score_wave, pay_last_wave, earn_wave<stone>, skip_wave, scr_Goodie_Use},
            .skip_limit = last_wave - 2,
            .bonus_share = 1,
            .won = all_beaten,
            .freeplay = &freeplay,
            .shown = {.best = stone}};
}

// The last wave, 75, has to fit the freeplay sender, whose outset begins at 76. Whoever changes
// one must change the other.
SenderRow impoppable() {
    return hard_mode<&Career::hardstone>(
        {.money = 900, .toughness = 1.1, .speed = 1.33, .income = 0.75, .points = 1.5}, 75, Hard_Freeplay_Go);
}

SenderRow nightmare() {
    // Here too the freeplay goes on right behind the last wave: 60 here, 61 there.
    SenderRow row = hard_mode<&Career::nightstone>(
        {.money = 1200, .toughness = 1.2, .speed = 1.33, .income = 0.7, .points = 2}, 60, Night_Freeplay_Go);
    row.card = nightmare_card;
    return row;
}

// `Mode::choice` sets `trackselect` to the track; this sets it back to 0 when the sender prepares.
// The payout of the mild nightmare still holds `earn_wave`, so this step must not be dropped.
void keep_no_record(Game& g, Instance&) { g.trackselect = 0; }

// Works on a copy of the nightmare row, so whatever isn't named here follows any change made
// there: the money, the toughness of 1.2, the 60 waves, the cards and the freeplay.
SenderRow mild_nightmare() {
    SenderRow row = nightmare();
    row.outset.stronger = 0.25;
    row.outset.speed = 1.25;
    row.outset.points = 1.5;
    row.space = true;
    row.speeds = {1, 2, 3};
    row.prepare = keep_no_record;
    // Swaps the step in its place and so keeps the order of the payout. If `hold_one_life` ever
    // left the list of `hard_mode`, this would do nothing and give no error.
    std::ranges::replace(row.payout, Event{hold_one_life}, Event{wear_down_lives});
    row.lives_kept = 0.92;
    row.interest_cap = uncapped;
    row.shown.best = nullptr;
    return row;
}

}  // namespace

const Kind Impoppable_Go = stack_sender("Impoppable_Go", impoppable(), scr_Impoppable_Mode_Waves);
const Kind Nightmare_Go = stack_sender("Nightmare_Go", nightmare(), scr_Nightmare_Mode_Waves);
// Shares the wave script with `Nightmare_Go`, so a change to those waves reaches both.
const Kind object1680 = stack_sender("object1680", mild_nightmare(), scr_Nightmare_Mode_Waves);
