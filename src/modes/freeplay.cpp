// Endless play behind the last wave: ten waves that come round again, harder every time.
#include "career/rewards.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "runtime/numbers.h"
#include "spawner/spawner.h"

namespace {

// One stack of a wave. Pools grow with toughness, amounts and pace with every round.
struct Line {
    double layer, type, pool, amount, pause;
    double start = 1;
    bool after = false;  // counted from the end of the stack before it
};

const std::vector<Line> waves[10] = {
    {{48, 8, 30, 100, 4}, {48, 8, 30, 100, 4, 3}, {93, 0, 75, 60, 4, 60, true}},
    {{1248, 0, 900, 9, 64}, {1248, 2, 1255, 6, 100, 60, true}},
    {{348, 0, 300, 50, 16}, {68.5, 0, 60, 30, 24, 60, true}},
    {{593, 0, 500, 10, 32}, {93, 2, 100, 50, 16, 60, true}},
    {{48, 7, 30, 200, 4}, {351, 0, 303, 12, 48, 60, true}},
    {{1248, 0, 900, 12, 144}, {18, 6, 50, 144, 12, 60}},
    {{318, 0, 500, 4, 120}, {5248, 0, 4000, 3, 480, 60, true}},
    {{348, 2, 355, 40, 40}, {68.5, 0, 60, 40, 24, 120, true}},
    {{318, 0, 500, 6, 116}, {351, 0, 303, 15, 48, 180, true}},
    {{5248, 0, 4000, 5, 440}},
};

void arrive(Game& g, Instance& sender) {
    g.challenge = 0;
    g.cashflow = 0.01;
    g.freeplaycycle = 0;
    g.cashwavereward = 0;
    g.bpower = 1 + g.strongerflonks / 3;
    g.wave = 91;
    g.wavenow = 0;
    g.waveloop = g.wavespeed = 1;
    sender.afterwave = -1;
    sender.shiftpress = 0;
    sender.stacks.assign(11, {});
}

// Waves that start by themselves grow faster than those the player asks for.
void grow(Game& g, Start how) {
    g.bpower += how == Start::by_itself ? 1 : 0.2 + 0.2 * g.bpower;
    if (g.bspeed < 4) g.bspeed += how == Start::by_itself ? 0.25 : 0.15;
}

void begin_next_round(Game& g) {
    g.freeplaycycle += 1;
    if (g.waveloop < 4) g.waveloop += 0.4;
    if (g.wavespeed < 4) g.wavespeed += 0.4;
}

void send(Game& g, Instance& sender, Start how) {
    int place = static_cast<int>(g.wave - 10 * g.freeplaycycle) - 91;
    if (place == 0) grow(g, how);
    for (Stack& stack : sender.stacks) stack.type = 0;
    double start = 1, run = 0;
    int slot = 0;
    for (const Line& line : waves[place]) {
        Stack stack{line.layer, line.type, line.pool * g.bpower, round_half_up(line.amount * g.waveloop),
                    line.pause / g.wavespeed + (how == Start::by_itself ? 1 : 0)};
        if (line.layer != 48) stack.shield = round_half_up(stack.shield);
        start = line.after ? line.start + run : line.start;
        run = round_half_up(stack.amount * stack.delay);
        arm_slot(g, sender, ++slot, stack, start);
    }
    g.set(sender, 0, start + 60 + run);
    if (place == 9) begin_next_round(g);
}

void end_sending(Game& g, Instance&) {
    bool last_of_round = g.wave - 10 * g.freeplaycycle < 91;
    double cash = round_half_up(g.waveloop * 200 * 238) + round_half_up(g.waveloop * 60 * 491);
    end_wave(g, last_of_round ? g.cashwavereward : cash);
}

void keep_record(Game& g, Instance&) { record_best_wave(g); }

const SenderRow freeplay{.setup = arrive,
                         .send = send,
                         .last_wave = 0,
                         .space = true,
                         .alarms = alarms({{0, end_sending},
                                           {1, spawn<1>},
                                           {2, spawn<2>},
                                           {3, spawn<3>},
                                           {4, spawn<4>},
                                           {5, spawn<5>},
                                           {6, spawn<6>},
                                           {7, spawn<7>},
                                           {8, spawn<8>},
                                           {9, spawn<9>}}),
                         .every_frame = {hold_one_life, keep_record},
                         .payout = {refresh_towers, pay_wave_cash, pay_bonus_cash, pay_interest}};

}  // namespace

const Kind Freeplay_Go = sender("Freeplay_Go", freeplay);
