// Every wave sender is one machine: it is the Go button of its run, starts the waves, pays for them and steps
// the speed. A row says with which numbers, from which source of waves, and in which order it pays.
#pragma once
#include "core/game.h"

#include <optional>
#include <string>

struct Outset {  // of a run
    double money = 750, lives = 200, wave = 1;
    double toughness = 1, stronger = 1.0 / 3;  // of the flonks, and what the run's modifier adds to it
    double speed = 1.16, faster = 0.25;
    double income = 1;        // factor of the waves' cash and of what pops teach
    double points = 1;        // factor of all points, on top of the player's choice
    double challenge = 0;     // its number, if it is one
    bool carries_on = false;  // the run at hand, with its money, lives, points and speed
    bool apart = false;  // from its track: the player's modifiers do not count, and it sets no record there
};

enum class Trigger { tap, press, release };

enum class Gate {  // when a wave is paid and the next one may come
    clear_track,   // once everybody is gone; it comes by a press or by the switch
    all_sent,      // as soon as everybody is sent; it comes by itself
    open,          // with every press, and nothing is paid
};

enum class Start { by_hand, by_itself };

struct Entrance {  // for whom no lane leads in
    Point at;
    double direction = 0, speed = 0;
};

// One of a kind at every spawn point, or at its own entrance. A shield of 0 leaves it the one it has.
void bring(Game&, const Kind&, double layer, const std::optional<Entrance>& = {}, double shield = 0);

struct BossWave {  // several may name the same wave
    double wave;
    const Kind* beside = nullptr;  // nullptr: the wave brings its boss itself
    int amount = 1;
    double layer = 1;
    std::optional<Entrance> from = {};
};
void bring_bosses(Game&, const std::vector<BossWave>&, double wave);

struct Group;
struct Card;
struct Shown {  // what the screens tell of a sender's run
    std::vector<Group> (*coming)(const Game&,
                                 int wave) = nullptr;  // whom that wave brings, but for its bosses
    std::string (*goal)(const Game&) = nullptr;        // nullptr: the wave, and the last one if there is one
    std::string (*result)(const Game&) = nullptr;      // nullptr: the wave in which it has ended
    Tracks Career::*best = nullptr;                    // how far the player has come on this track before
    bool clock = false;                                // it is run against `time`
};

void scr_Fast_Forward(const Game&, const Instance& sender, Canvas&);  // the button, with the speed beside it

constexpr double uncapped = std::numeric_limits<double>::infinity();

struct SenderRow {
    Outset outset = {};
    std::vector<Fixture> fixtures = {};
    Event prepare = nullptr;  // whatever else its run begins with

    // The button.
    Trigger trigger = Trigger::tap;
    bool space = false;                      // the space key presses it too
    std::vector<double> speeds = {1, 2, 3};  // through which presses lead, round and round; or none
    Drawing draw = scr_Fast_Forward;

    // The waves. What sends one also ends it, by wave_end.
    Gate gate = Gate::clear_track;
    void (*send)(Game&, Instance& sender, Start) = nullptr;  // nullptr: it starts none
    AlarmEvents alarms = {};                                 // its stacks, its clocks, the end of sending
    std::vector<BossWave> bosses = {};
    const Card* (*card)(int wave) = nullptr;  // that introduces a flonk; nullptr: none
    double last_wave = 0;                     // 0: there is none
    std::vector<Event> every_frame = {};

    // The payout: its steps in their order, the rule for lives among them, and the numbers they read.
    std::vector<Event> payout = {};
    double cash_factor = 1;                       // on the cash that is already rounded
    double interest_cap = 10000;                  // or `uncapped`
    double lives_kept = 0.97;                     // where they are worn down
    double skip_limit = 87;                       // the last wave that can be skipped
    double last_bonus = 5000, bonus_share = 0.5;  // points; the share of all points that becomes experience

    // The end.
    bool (*won)(const Game&, const Instance& sender) = nullptr;  // nullptr: not by its waves
    Event reward = nullptr;                                      // once, however the run is won
    const Kind* freeplay = nullptr;  // who takes over when the player goes on for ever
    bool keeps_autostart = false;    // for that one
    bool only_once_won = false;      // before that, nobody is asked to go on

    const Kind* (*successor)(const Game&) = nullptr;  // who plays this track instead

    Shown shown = {};
};

struct Sending {  // the state of every sender
    enum { never_started, unpaid, paid } afterwave = never_started;
    double bpower = 0;     // its own toughness; 0: that of the run
    double last_sent = 0;  // the frame in which a wave was last being sent
};

extern const Kind Wave_Sender;  // the parent of them all
Kind sender(const char* name, const SenderRow&, std::vector<AnyRow> more = {},
            const Kind& parent = Wave_Sender);

double last_boss_wave(const SenderRow&);  // 0: all are there from the start, or there is none

const SenderRow* rules_of_run(const Game&);    // nullptr: no sender stands in the room
const Kind& begun_by(const Instance& sender);  // itself, or who made way for endless play
bool can_go_on_for_ever(const Game&);          // the last wave is sent, and somebody would take over

// Somebody is still to come. Behind the last wave `wavenow` says so for good, and it is not true. A race
// counts as one wave, from its first press on.
bool is_sending(const Game&);
bool wave_is_on(const Game&);  // that, or somebody is about
bool is_decided(const Game&);  // with this payout the run is won, or its last wave is behind us

// It takes the tile or the water on which it stands.
Instance& set_up(Game&, const Fixture&);

void press(Game&, Instance& sender);
void wave_end(Game&, double cash);  // everybody is sent; from now on `wave` is the next one
bool cleared(const Game&);          // and nobody is left
double wave_in_play(const Game&);   // one that has been sent is in play until the track is clear

// Steps of a payout.
void after_wave_refresh(Game&, Instance& sender);
void pay_wave_cash(Game&, Instance& sender);
void pay_bonus_cash(Game&, Instance& sender);
void pay_full_bonus(Game&, Instance& sender);  // the same, whatever its `cash_factor`
void score_wave(Game&, Instance& sender);
void pay_last_wave(Game&, Instance& sender);
void skip_wave(Game&, Instance& sender);
void hold_one_life(Game&, Instance& sender);    // two rules for who may lose no life: he keeps only one,
void wear_down_lives(Game&, Instance& sender);  // or a little less of them with every wave
void pay_interest(Game&, Instance& sender);

// A test of victory: the last wave is sent and nobody is left.
bool all_beaten(const Game&, const Instance& sender);
