/*
 * Runs a sender on which each press sends a wave at once while two alarms on the same sender drive
 * the clock and the money. Getting ready clears the `Race` and shows the time but sets no alarm,
 * so both wait for the first wave. Each wave then gets an emitter of its own, which lets waves
 * overlap, and `g.wave` moves on to the next one to send. Per-frame steps add wages, melt surplus
 * money and take lives in overtime. `ClockRow` holds what differs between such runs, and every
 * sender that uses these functions needs one beside its `SenderRow`.
 */
#include "modes/clocked.h"

#include "career/rewards.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "modes/clocked_waves.h"
#include "modes/kinds.h"
#include "spawner/waves.h"
#include "towers/agents/kinds.h"

#include <cstdio>

namespace {

constexpr int ticks = 0, pays = 11;  // the sender's alarms
// At 30 frames a second, 3 frames make a tick of a tenth of a second, and the first payment comes
// after 6 seconds. The first two numbers belong together: changing one alone makes the clock run
// wrong.
constexpr double frames_a_tick = 3, ticks_a_second = 10, first_payment = 180;

struct Race {
    int ticks = 0;        // counted whole, so that a budget ends on the very tick
    double timewave = 0;  // payments so far
};

const ClockRow& clock_of(const Instance& sender) { return row_of<ClockRow>(sender); }

// --- the clock

void show_time(Game& g, const Instance& sender) {
    // Both values are in ticks and are divided only at the end. A budget of 60 seconds is 600
    // ticks; after 615 of them the time is -1.5, and that negative value is what overtime shows.
    const double budget = clock_of(sender).budget * ticks_a_second, gone = own<Race>(sender).ticks;
    g.time = (budget > 0 ? budget - gone : gone) / ticks_a_second;
}

void tick(Game& g, Instance& sender) {
    // An alarm goes off once, so each tick has to set the next.
    g.set(sender, ticks, frames_a_tick);
    own<Race>(sender).ticks += 1;
    show_time(g, sender);
}

// The time is shown here so that a full budget can be read before the first press. The tower limit
// is only ever lowered: a player's own smaller limit stays.
void get_set(Game& g, Instance& sender) {
    own<Race>(sender) = {};
    show_time(g, sender);
    g.life = row_of<SenderRow>(sender).outset.lives;
    g.towerlimit = std::min(g.towerlimit, clock_of(sender).families);
}

// --- the waves

// Every wave restarts the tick, so fast presses hold the clock.
void send(Game& g, Instance& sender, Start) {
    // The wave lives on its emitter and not on the sender, so a second press doesn't overwrite a
    // stack that is still coming.
    arm_slot(g, g.create(Flonk_Time_Sender, sender.x, sender.y), 1, clocked_wave(static_cast<int>(g.wave)),
             1);
    // Payments start with the first wave and then keep themselves going in `pay`; later presses
    // must not set this alarm again, or fast pressing would put the money off.
    if (g.wave == 1) g.set(sender, pays, first_payment);
    g.set(sender, ticks, frames_a_tick);
    // From here on `g.wave` is the wave to be sent next, one more than the number sent. The
    // payments, the goal text and the preview count on that.
    g.wave += 1;
}

// Fires first and looks at the amount afterwards, so the emitter goes as soon as its stack is used
// up. `nobody_left` waits for that.
void send_next(Game& g, Instance& emitter) {
    fire_slot(g, emitter, 1);
    if (own<Stacks>(emitter).front().amount <= 0) g.destroy(emitter);
}

// Between two flonks of a slow wave the track can be empty, so emitters that still stand count as
// well.
bool nobody_left(const Game& g) { return g.count(Flonk) == 0 && g.count(Flonk_Time_Sender) == 0; }

bool race_won(const Game& g, const Instance& sender) {
    return g.life > 0 && all_beaten(g, sender) && nobody_left(g);
}

// All waves can be sent and lost within seconds, so none of them earns anything: a little comes with the time
// for which a player holds out.
void earn_wages(Game& g, Instance&) {
    constexpr double for_a_minute = 4, minute = 60 * 30;  // monkey money; frames
    // Adds 4 / 1800 in each frame with a flonk on the track, however many there are. An empty
    // track earns nothing.
    if (g.outcome == Outcome::open && g.count(Flonk) > 0) g.wages += for_a_minute / minute;
}

// --- money and lives

// Less than after a wave: nobody wakes from a stun, and grown bushes get nothing.
void income_refresh(Game& g) {
    for (const Kind* kind : {&Banana_Tree, &Agent, &Flonkbury_Bush, &Wild_Bush})
        for (Instance& it : g.all(*kind))
            if (it.species->wave_paid) it.species->wave_paid(g, it);
}

// The count is read before it goes up, so the first payment has `paid` = 0. With one wave sent
// `g.wave` is 2, and the sum is 250 + 0 + 0.75 * 7 * 12 = 313. A second one at the same wave and a
// growth of 0.25 adds 13.75 and comes to 327 after rounding. The cash factor is applied after the
// rounding, so the money can have a fraction.
void pay(Game& g, Instance& sender) {
    const double paid = own<Race>(sender).timewave++;
    income_refresh(g);
    g.money += row_of<SenderRow>(sender).cash_factor *
               round_half_up(250 + clock_of(sender).growth * (paid * 5 * (paid + 10)) +
                             0.75 * (g.wave + 5) * (g.wave + 10));
    pay_interest(g, sender);
    // Payments come closer together as waves are sent: 179 frames apart after the first wave, 135
    // after the 89th.
    g.set(sender, pays, first_payment - std::floor(g.wave / 2));
}

// Half of the surplus goes each frame, so the money nears the cap without falling below it: with a
// cap of 1000, 1800 becomes 1400, then 1200.
void melt_money(Game& g, Instance& sender) {
    const double cap = clock_of(sender).money_cap;
    if (g.money > cap) g.money -= (g.money - cap) / 2;
}

// Takes one life per frame from the moment the budget reads 0. The test for a budget of 0 must
// stay, since a clock that counts up also starts at 0. A run that is already won loses nothing
// more.
void drain_in_overtime(Game& g, Instance& sender) {
    if (clock_of(sender).budget == 0 || g.time > 0 || g.outcome != Outcome::open || race_won(g, sender))
        return;
    g.life -= 1;
}

// --- what the player sees

const Sprite Clocked_Go_Spr{
    .name = "Clocked_Go_Spr", .width = 64, .height = 64, .origin_x = 0, .origin_y = 0};

void draw_button(const Game& g, const Instance& sender, Canvas& canvas) {
    constexpr double top_speed = 90;
    Box bar{sender.x + 17, sender.y + 51, 30, 6};
    canvas.sprite(Clocked_Go_Spr, {sender.x, sender.y});
    canvas.box(bar, {0x000000}, bar.height / 2);
    // The black box is drawn first at full width, then the same box is narrowed for the green one:
    // at a room speed of 30 it fills 10 of its 30 pixels, and from 90 on all of it.
    bar.width *= std::min(1.0, g.room_speed / top_speed);
    canvas.box(bar, {0x00ff00}, bar.height / 2);
}

// Uses the same `clocked_wave` and start frame as `send`, so the preview matches what comes. The
// check against the last wave also keeps the lookup inside the table.
std::vector<Group> coming(const Game& g, int wave) {
    if (wave > rules_of_run(g)->last_wave) return {};
    const Stack stack = clocked_wave(wave);
    return {{1, static_cast<int>(stack.amount), stack.type, stack.layer, stack.delay}};
}

std::string waves_sent(const Game& g) {
    auto whole = [](double number) { return std::to_string(static_cast<int>(number)); };
    return text(g, "waves_sent", {whole(g.wave - 1), whole(rules_of_run(g)->last_wave)});
}

// Only a won run shows a time. The wording depends on the direction of the clock, and for that the
// sender must still exist.
std::string result(const Game& g) {
    if (g.outcome != Outcome::won) return waves_sent(g);
    const bool counts_down = clock_of(*g.first(Wave_Sender)).budget > 0;
    return text(g, counts_down ? "time_left" : "time_taken", {clock_reading(g.time)});
}

// --- the time trial

void reward_time(Game& g, Instance&) {
    record_best_time(g);
    pay_for_time(g, {720, 600, 480, 360, 240}, {.QV = 2, .monkeymoney = 100});
}

}  // namespace

const Sprite Clock_Icon{"Clock_Icon"};

// There is no payout list, because money comes from the `pays` alarm. `last_wave` can be 89 at
// most, the length of the wave table.
SenderRow against_the_clock(const Outset& outset, double last_wave, Event reward) {
    return {.outset = outset,
            .prepare = get_set,
            .trigger = Trigger::press,
            .space = true,
            .speeds = {},
            .draw = draw_button,
            .gate = Gate::open,
            .send = send,
            .alarms = alarms({{ticks, tick}, {pays, pay}}),
            .last_wave = last_wave,
            .every_frame = {earn_wages, melt_money, drain_in_overtime},
            .interest_cap = uncapped,
            .won = race_won,
            .reward = reward,
            .shown = {.coming = coming, .goal = waves_sent, .result = result, .clock = true}};
}

// The prize is added once for each mark reached, and a time equal to a mark counts. With the marks
// of the time trial, 300 seconds meet four of five and bring 8 `QV` and 400 `monkeymoney`. If no
// mark is met, the wages stay as they are.
void pay_for_time(Game& g, std::initializer_list<double> marks, const Outing::Prize& prize) {
    for (const double mark : marks) {
        if (g.time > mark) continue;
        g.career.QV += prize.QV;
        g.career.monkeymoney += prize.monkeymoney;
        g.wages = 0;
    }
}

// Naming `Time_Tryer` as the parent is what lets `time_is_short` find these senders too.
Kind clocked_sender(const char* name, const SenderRow& rules, const ClockRow& clock) {
    return sender(name, rules, {&kept(clock)}, Time_Tryer);
}

// The budget is left at 0, so this clock counts up.
const Kind Time_Tryer = sender(
    "Time_Tryer", against_the_clock({.money = 900, .stronger = 0, .speed = 1, .faster = 0}, 89, reward_time),
    {&kept(ClockRow{.growth = 0.25})});

// It sends one wave and ends with its last flonk.
const Kind Flonk_Time_Sender{.name = "Flonk_Time_Sender", .alarm = alarms({{1, send_next}})};

std::string clock_reading(double seconds) {
    // Rounding to whole tenths before splitting lets the carry run through: 59.96 seconds become
    // 600 tenths and read 1:00.0, not 0:60.0. The sign is written apart, since the digits come
    // from the absolute value.
    const int tenths = static_cast<int>(std::lround(std::fabs(seconds) * 10));
    char reading[32];
    std::snprintf(reading, sizeof reading, "%s%d:%02d.%d", seconds < 0 ? "-" : "", tenths / 600,
                  tenths / 10 % 60, tenths % 10);
    return reading;
}

// Stays true in overtime, where the time is negative. It is false for clocks that count up and
// where no such sender exists.
bool time_is_short(const Game& g) {
    constexpr double last_seconds = 30;
    const Instance* sender = g.first(Time_Tryer);
    return sender && clock_of(*sender).budget > 0 && g.time < last_seconds;
}
