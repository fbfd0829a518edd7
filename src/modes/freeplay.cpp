// Endless play behind the last wave: ten waves that come round again, harder every time.
#include "career/rewards.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "modes/kinds.h"
#include "runtime/numbers.h"
#include "spawner/spawner.h"
#include "spawner/waves.h"

namespace {

using namespace layer_code;
using namespace variant;

constexpr int waves_a_round = 10;
constexpr double breath = 60;  // frames from the end of the last stack to the end of the wave

struct Moment {
    double frame;
    bool after = false;  // counted from the end of the stack before it
};
constexpr Moment after(double frames) { return {frames, true}; }

// One stack of a wave. Pools grow with toughness, amounts and pace with every round.
struct Line {
    double layer, type, pool, amount, pause;
    Moment start = {1};
};

const std::vector<Line> waves[waves_a_round] = {
    {{brick, regrow_tattered, 30, 100, 4},
     {brick, regrow_tattered, 30, 100, 4, {3}},
     {mini, plain, 75, 60, 4, after(60)}},
    {{BFB, plain, 900, 9, 64}, {BFB, shielded, 1255, 6, 100, after(60)}},
    {{ZUDO, plain, 300, 50, 16}, {HTA, plain, 60, 30, 24, after(60)}},
    {{BRC, plain, 500, 10, 32}, {mini, shielded, 100, 50, 16, after(60)}},
    {{brick, camo_lead, 30, 200, 4}, {DDT, plain, 303, 12, 48, after(60)}},
    {{BFB, plain, 900, 12, 144}, {ceramic, electric, 50, 144, 12, {60}}},
    {{LPZ, plain, 500, 4, 120}, {ZOMG, plain, 4000, 3, 480, after(60)}},
    {{ZUDO, shielded, 355, 40, 40}, {HTA, plain, 60, 40, 24, after(120)}},
    {{LPZ, plain, 500, 6, 116}, {DDT, plain, 303, 15, 48, after(180)}},
    {{ZOMG, plain, 4000, 5, 440}},
};

int first_wave(const Game& g) { return static_cast<int>(rules_of_run(g)->outset.wave); }

int place_in_round(const Game& g) {
    return static_cast<int>(g.wave - first_wave(g) - waves_a_round * g.freeplaycycle);
}

void arrive(Game& g, Instance& sender) {
    g.freeplaycycle = 0;
    g.waveloop = g.wavespeed = 1;
    scr_Stack_Initialize(sender);
}

// Rounds that begin by themselves grow faster than those the player asks for.
void grow(Game& g, Start how) {
    g.bpower += how == Start::by_itself ? 1 : 0.2 + 0.2 * g.bpower;
    if (g.bspeed < 4) g.bspeed += how == Start::by_itself ? 0.25 : 0.15;
}

// Of the factors on amounts and pace.
double a_round_later(double factor) { return factor < 4 ? factor + 0.4 : factor; }

void prepare_next_round(Game& g) {
    g.freeplaycycle += 1;
    g.waveloop = a_round_later(g.waveloop);
    g.wavespeed = a_round_later(g.wavespeed);
}

// For whoever begins further ahead.
void skip_rounds(Game& g, Start how) {
    for (; place_in_round(g) >= waves_a_round; prepare_next_round(g)) grow(g, how);
}

// Only the bricks that open a round keep the fraction of their pool.
Stack stack_of(const Game& g, const Line& line, Start how) {
    const bool exact = place_in_round(g) == 0 && line.layer == brick;
    const double pool = line.pool * g.bpower;
    return {.layer = line.layer,
            .type = line.type,
            .shield = exact ? pool : round_half_up(pool),
            .amount = round_half_up(line.amount * g.waveloop),
            .delay = line.pause / g.wavespeed + (how == Start::by_itself ? 1 : 0)};
}

void send(Game& g, Instance& sender, Start how) {
    skip_rounds(g, how);
    const int place = place_in_round(g);
    if (place == 0) grow(g, how);
    for (Stack& stack : own<Stacks>(sender)) stack.type = plain;
    double start = 0, run = 0;
    int slot = 0;
    for (const Line& line : waves[place]) {
        const Stack stack = stack_of(g, line, how);
        start = line.start.frame + (line.start.after ? run : 0);
        run = round_half_up(stack.amount * stack.delay);
        arm_slot(g, sender, ++slot, stack, start);
    }
    g.set(sender, 0, start + run + breath);
    if (place == waves_a_round - 1) prepare_next_round(g);
}

// Every wave of a round is worth the layers of its first: 200 bricks and 60 small blimps. By the end of the
// tenth the next round is prepared, so that one keeps the cash of the ninth.
void end_sending(Game& g, Instance&) {
    const double cash = round_half_up(g.waveloop * 200 * 238) + round_half_up(g.waveloop * 60 * 491);
    wave_end(g, place_in_round(g) < 0 ? g.cashwavereward : cash);
}

template <Tracks Career::*beyond>
void keep_record(Game& g, Instance&) {
    record_best_wave(g, beyond, first_wave(g) - 1);
}

std::vector<Group> coming(const Game& g, int wave) {
    const int since = wave - first_wave(g);
    if (since < 0) return {};
    double loop = 1;
    for (int round = since / waves_a_round; round > 0; round--) loop = a_round_later(loop);
    std::vector<Group> all;
    for (const Line& line : waves[since % waves_a_round])
        all.push_back(
            {line.start.frame, static_cast<int>(round_half_up(line.amount * loop)), line.type, line.layer});
    return all;
}

SenderRow endless(double from_wave, double toughness, Event record) {
    return {.outset = {.wave = from_wave, .toughness = toughness, .income = 0.01, .carries_on = true},
            .prepare = arrive,
            .trigger = Trigger::release,
            .space = true,
            .send = send,
            .alarms = {end_sending, spawn<1>, spawn<2>, spawn<3>},
            .every_frame = {hold_one_life, record},
            .payout = {after_wave_refresh, pay_wave_cash, pay_bonus_cash, pay_interest, scr_Goodie_Use},
            .shown = {.coming = coming}};
}

}  // namespace

const Kind Freeplay_Go = sender("Freeplay_Go", endless(91, 1, keep_record<&Career::bestwave>));
const Kind Hard_Freeplay_Go =
    sender("Hard_Freeplay_Go", endless(76, 1.1, keep_record<&Career::besthardwave>));
const Kind Night_Freeplay_Go =
    sender("Night_Freeplay_Go", endless(61, 1.2, keep_record<&Career::bestnightwave>));
