/*
 * Turns a table of waves into a sender that works through numbered stacks. stack_sender puts the
 * table and its handlers into the row; send looks up the current wave and arms a slot for each of
 * its lines, and a further alarm closes the wave through wave_end. The same table serves coming,
 * which foretells a wave without sending it.
 */
#include "modes/stack_waves.h"

#include "spawner/spawner.h"

namespace {

constexpr int wave_ends = 0;  // the alarm; those from 1 on are the slots'
constexpr int first_special_slot = 10;

struct Source {
    StackTable table;
};

const StackWave* entry(const Instance& sender, double wave) {
    return row_of<Source>(sender).table(static_cast<int>(wave));
}

double worth(const Game& g, const Instance& sender, const StackPool& pool) {
    const double factor = pool.factor == StackPool::of_mode  ? own<Sending>(sender).bpower
                          : pool.factor == StackPool::of_run ? g.bpower
                                                             : 1;
    return pool.whole ? round_half_up(pool.value * factor) : pool.value * factor;
}

void send(Game& g, Instance& sender, Start) {
    const StackWave& wave = *entry(sender, g.wave);
    const double pace = 1 / (g.wavesqueeze + 1);
    // worth reads this for pools that are of_mode, so it has to be set before the lines are armed.
    own<Sending>(sender).bpower = row_of<SenderRow>(sender).outset.toughness;
    Stacks& stacks = own<Stacks>(sender);
    // This has to come before the arming, or it would wipe the types of the new wave's own lines.
    for (Stack& stack : stacks) stack.type = variant::plain;
    if (wave.income > 0) g.cashflow = wave.income;
    // A wavesqueeze of 1 makes the pace 0.5: an end of 600 then comes at 1 + 300 = 301.
    g.set(sender, wave_ends, 1 + wave.end * pace);
    for (const StackLine& line : wave.stacks)
        arm_slot(g, sender, line.slot,
                 {.layer = line.layer,
                  .type = line.type,
                  .shield = line.pool ? worth(g, sender, *line.pool) : stacks[line.slot - 1].shield,
                  .amount = line.amount,
                  .delay = line.squeezable ? line.delay * pace : line.delay},
                 1 + line.start * pace);
}

void end_sending(Game& g, Instance& sender) { wave_end(g, entry(sender, g.wave)->cash); }

std::vector<Group> coming(const Game& g, int number) {
    std::vector<Group> all;
    const StackWave* wave = entry(*g.first(Wave_Sender), number);
    if (!wave) return all;
    for (const StackLine& line : wave->stacks) {
        Group group{line.start, static_cast<int>(line.amount), line.type, line.layer, line.delay};
        if (line.slot >= first_special_slot) group.kind = kind_sent(line.layer, line.type, Form::special);
        all.push_back(group);
    }
    return all;
}

}  // namespace

Kind stack_sender(const char* name, SenderRow row, StackTable table) {
    using enum Form;
    row.send = send;
    // The place in this list is the number of the alarm and of the slot: 0 closes the wave, 10 and
    // 11 send specials, in step with first_special_slot.
    row.alarms = {end_sending,        spawn<1, regen>, spawn<2, extended>, spawn<3, extended>,
                  spawn<4, extended>, spawn<5>,        spawn<6>,           spawn<7>,
                  spawn<8>,           spawn<9>,        spawn<10, special>, spawn<11, special>};
    row.shown.coming = coming;
    return sender(name, row, {&kept(Source{table})});
}
