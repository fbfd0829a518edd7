#include "core/sender.h"

#include "core/kinds.h"
#include "core/panels.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double most_interest = 10000, last_skip = 87;
const Sprite sprite278{.name = "sprite278", .width = 64, .height = 64, .origin_x = 0, .origin_y = 0};
const Sprite Going{.name = "Going", .width = 64, .height = 64, .frames = 8, .origin_x = 0, .origin_y = 0};

const SenderRow& row(const Instance& sender) { return *sender.kind->sender; }

void show(Instance& sender, const Sprite& sprite) {
    sender.sprite = &sprite;
    sender.frame = 0;
    sender.frame_speed = 0.25;
}

void set_up_run(Game& g, Instance& sender) {
    const SenderRow& start = row(sender);
    if (g.count(auto_start_button) == 0) g.create(auto_start_button, 944, 544);
    if (start.setup) return start.setup(g, sender);
    static_cast<Run&>(g) = Run{};
    g.before = g.career;
    g.bpower = start.toughness + start.stronger * g.strongerflonks;
    g.bspeed = start.speed + start.faster * g.fasterflonks;
    g.wave = start.wave;
    g.money = start.money;
    g.life = g.noliveslost == 1 ? 1 : start.lives;
    sender.afterwave = -1;
    sender.shiftpress = 0;
}

bool lost(const Game& g) { return g.count(Failure) > 0; }

// A wave that is over is paid before anything new begins.
void settle(Game& g, Instance& sender) {
    if (!cleared(g) || sender.afterwave != 0 || lost(g)) return;
    show(sender, sprite278);
    for (Event pay : row(sender).payout) pay(g, sender);
    sender.afterwave = 1;
}

void offer_freeplay(Game& g) {
    if (g.count(Freeplay_Ask) == 0) g.create(Freeplay_Ask, 480, 240);
}

bool past_last_wave(const Game& g, const Instance& sender) {
    return row(sender).last_wave > 0 && g.wave > row(sender).last_wave;
}

void start_wave(Game& g, Instance& sender, Start how) {
    if (lost(g)) return;
    sender.afterwave = 0;
    show(sender, Going);
    g.sound("Wave_Start");
    g.tell(&Species::wave_starts);
    g.wavenow = 1;
    g.cycle = g.cycle >= 4 ? 1 : g.cycle + 1;
    if (past_last_wave(g, sender))
        offer_freeplay(g);
    else
        row(sender).send(g, sender, how);
}

void step_speed(Game& g, Instance& sender) {
    auto next = [&] { sender.shiftpress = sender.shiftpress >= 2 ? 0 : sender.shiftpress + 1; };
    if (row(sender).steps_first) next();
    g.game_speed = sender.shiftpress + 1;
    g.room_speed = 30 * g.game_speed;
    if (!row(sender).steps_first) next();
}

bool may_start(const Game& g, const Instance& sender) {
    return row(sender).waits ? cleared(g) : g.wavenow == 0;
}

// Hands the run over, if somebody else plays this track or the player goes on for ever.
bool hand_over(Game& g, Instance& sender) {
    const SenderRow& now = row(sender);
    const Kind* next = now.successor ? now.successor(g) : nullptr;
    if (!next && g.freeplay == 1 && now.freeplay) {
        g.autostart = 0;
        next = now.freeplay;
    }
    if (next) g.change(sender, *next);
    return next;
}

void run(Game& g, Instance& sender) {
    settle(g, sender);
    if (hand_over(g, sender)) return;
    for (Event duty : row(sender).every_frame) duty(g, sender);
    if (g.autostart == 1 && may_start(g, sender)) start_wave(g, sender, Start::by_itself);
}

// Two bars beside the button fill with the speed of the game.
void draw_go_button(const Game& g, const Instance& sender, Canvas& canvas) {
    canvas.instance(sender);
    double full = std::min(1.0, g.room_speed / 90), length = 44 * full;
    std::uint32_t colour = 0xff0000 | static_cast<std::uint32_t>(255 * (1 - full)) << 8;
    for (double x : {8, 53}) {
        canvas.box({sender.x + x, sender.y + 10, 3, 44}, {0x000000});
        canvas.box({sender.x + x, sender.y + 54 - length, 3, length}, {colour});
    }
}

}  // namespace

Kind sender(const char* name, const SenderRow& numbers) {
    return {.name = name,
            .sprite = &sprite278,
            .depth = -203,
            .create = set_up_run,
            .alarm = numbers.alarms,
            .step = run,
            .tap = press,
            .keys = {{Key::space,
                      [](Game& g, Instance& it) {
                          if (row(it).space) press(g, it);
                      }}},
            .draw = draw_go_button,
            .sender = &numbers};
}

bool cleared(const Game& g) { return g.wavenow == 0 && g.count(Flonk) == 0; }

void press(Game& g, Instance& sender) {
    settle(g, sender);
    if (g.count(Flonk) > 0) step_speed(g, sender);
    if (past_last_wave(g, sender)) offer_freeplay(g);
    if (may_start(g, sender)) start_wave(g, sender, Start::by_hand);
}

void end_wave(Game& g, double cash) {
    g.cashwavereward = cash;
    g.wavenow = 0;
    g.wave += 1;
}

void refresh_towers(Game& g, Instance&) { g.tell(&Species::wave_paid); }

void pay_wave_cash(Game& g, Instance&) {
    g.money += round_half_up(g.cashwavereward * g.cashflow * (1 + 0.1 * g.cashinflate));
}

void pay_bonus_cash(Game& g, Instance&) { g.money += 20 * g.wealthiness - 1 + g.wave; }

void score_wave(Game& g, Instance&) {
    g.points += (100 + 3 * g.wave + std::sqrt(g.cashwavereward)) * g.pointmultiplier;
    if (g.points >= 0) g.points += std::sqrt(std::max(0.0, g.money)) * g.pointmultiplier;
}

void pay_last_wave(Game& g, Instance& sender) {
    if (!past_last_wave(g, sender)) return;
    g.points += 5000 * g.pointmultiplier;
    g.career.XP += g.points / 2;
}

void skip_wave(Game& g, Instance&) {
    if (g.wave <= last_skip && g.waveskip == 1 && g.dice.one_in(5)) g.wave += 1;
}

void hold_one_life(Game& g, Instance&) {
    if (g.noliveslost == 1) g.life = std::min(g.life, 1.0);
}

void pay_interest(Game& g, Instance&) {
    double gain = g.money * 0.03 * g.cashinflate;
    if (gain <= 0) return;
    if (gain < most_interest)
        g.money = round_half_up(g.money + gain);
    else
        g.money += most_interest;
}
