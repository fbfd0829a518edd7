// Every wave sender is one machine: it is the Go button of its run, starts the waves, pays for them and steps
// the speed. A row says with which numbers, from which source of waves, and in which order it pays.
#pragma once
#include "core/game.h"

struct Outset {  // of a run
    double money = 750, lives = 200, wave = 1;
    double toughness = 1, stronger = 1.0 / 3;  // of the flonks, and what the run's modifier adds to it
    double speed = 1.16, faster = 0.25;
    double income = 1;        // factor of the waves' cash and of what pops teach
    double points = 1;        // factor of all points, on top of the player's choice
    double challenge = 0;     // its number, if it is one
    bool carries_on = false;  // the run at hand, with its money, lives, points and speed
};

struct Fixture {  // stands on the field from the start
    const Kind* kind;
    Point at;
};

enum class Trigger { tap, press, release };

enum class Gate {  // when a wave is paid and the next one may come
    clear_track,   // once everybody is gone; it comes by a press or by the switch
    all_sent,      // as soon as everybody is sent; it comes by itself
    open,          // with every press, and nothing is paid
};

enum class Start { by_hand, by_itself };

struct BossWave {
    double wave;
    const Timeline* instead = nullptr;  // of what the wave would have sent
    const Kind* beside = nullptr;       // at every spawn point
    int amount = 1;
    double layer = 1;
};

// What a press does to the speed while flonks are about: it goes round through 30, 60 and 90 frames a second.
void speed_step(Game&, Instance& sender);       // the first press gives 60
void late_speed_step(Game&, Instance& sender);  // the first press gives 30

void scr_Fast_Forward(const Game&, const Instance& sender, Canvas&);  // the button, with the speed beside it

struct SenderRow {
    Outset outset = {};
    std::vector<Fixture> fixtures = {};
    Event prepare = nullptr;  // whatever else its run begins with

    // The button.
    Trigger trigger = Trigger::tap;
    bool space = false;  // the space key presses it too
    Event speed = speed_step;
    Drawing draw = scr_Fast_Forward;

    // The waves. What sends one also ends it, by wave_end.
    Gate gate = Gate::clear_track;
    void (*send)(Game&, Instance& sender, Start) = nullptr;  // nullptr: it starts none
    std::array<Event, 12> alarms = {};                       // its stacks, its clocks, the end of sending
    std::vector<BossWave> bosses = {};
    bool (*has_card)(int wave) = nullptr;  // that introduces a flonk
    double last_wave = 0;                  // 0: there is none
    std::vector<Event> every_frame = {};

    // The payout: its steps in their order, the rule for lives among them, and the numbers they read.
    std::vector<Event> payout = {};
    double cash_factor = 1;  // on the cash that is already rounded
    double interest_cap = 10000;
    double skip_limit = 87;                       // the last wave that can be skipped
    double last_bonus = 5000, bonus_share = 0.5;  // points; the share of all points that becomes experience

    // The end.
    bool (*won)(const Game&, const Instance& sender) = nullptr;  // nullptr: not by its waves
    Event reward = nullptr;                                      // once, for winning
    const Kind* freeplay = nullptr;  // who takes over when the player goes on for ever
    bool keeps_autostart = false;    // for that one

    const Kind* (*successor)(const Game&) = nullptr;  // who plays this track instead
};

extern const Kind Wave_Sender;  // the parent of them all
Kind sender(const char* name, const SenderRow&);

void press(Game&, Instance& sender);
void wave_end(Game&, double cash);  // everybody is sent; from now on `wave` is the next one
bool cleared(const Game&);          // and nobody is left

// Steps of a payout.
void after_wave_refresh(Game&, Instance& sender);
void pay_wave_cash(Game&, Instance& sender);
void pay_bonus_cash(Game&, Instance& sender);
void score_wave(Game&, Instance& sender);
void pay_last_wave(Game&, Instance& sender);
void skip_wave(Game&, Instance& sender);
void hold_one_life(Game&, Instance& sender);    // two rules for who may lose no life: he keeps only one,
void wear_down_lives(Game&, Instance& sender);  // or a little less of them with every wave
void pay_interest(Game&, Instance& sender);

// A test of victory: the last wave is sent and nobody is left.
bool all_beaten(const Game&, const Instance& sender);
