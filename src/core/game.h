// The state of one game. Every event receives it; nothing is global.
#pragma once
#include "core/career.h"
#include "core/player.h"
#include "runtime/world.h"

enum class Boss {  // the families of encounters that a track can be given, in the career's order
    bully,
    mzudo,
    horror,
    ufo,
    super,
    mother,
    lol,
    clown,
    flower,
    crawler,
    destroyer,
    flying,
    knight,
    worm,
    count
};

// Under which the career keeps a family's bounties. Its boss code is 10000 more.
constexpr int career_number(Boss boss) { return static_cast<int>(boss) + 1; }

struct Fixture {  // stands on the field from the start
    const Kind* kind;
    Point at;
};

// What the player has chosen before a run. Its mode, its towns and its tiles change some of it; starting the
// next run replaces it whole, so nothing leaks from one to the other.
struct Choice {
    double track = 1, trackselect = 1;
    std::string_view room_name = "track";  // by which bosses and senders know where they are
    const Kind* sent_by = nullptr;         // its sender; nullptr: that of the standard game
    std::vector<Fixture> fixtures = {};    // the towers of that room
    double strongerflonks = 0, fasterflonks = 0, noliveslost = 0;  // the run's modifiers
    double waveskip = 0, wavesqueeze = 0, flonkinfo = 1;
    double pointmultiplier = 1, dmgreduction = 1;
    double wealthiness = 0;  // adds to the bonus of every wave
    double challenge = 0, sandbox = 0;
    std::array<double, static_cast<int>(Boss::count)> boss_tier = {};  // 0 is no boss
    std::array<double, families.size() + 1> lock = open_locks();  // by tower kind: 0 shut, 1 open, 2 in use
    double towerlimit = 1000;

    double tier(Boss boss) const { return boss_tier[static_cast<int>(boss)]; }

private:
    static constexpr std::array<double, families.size() + 1> open_locks() {
        std::array<double, families.size() + 1> locks = {};
        locks.fill(1);
        return locks;
    }
};

enum class Outcome { open, won, lost };  // a run that is won can go on, and still be lost

struct Leak {             // a flonk that has got through
    double ouch = 0;      // the lives for which insured farms are paid
    bool singly = false;  // life by life, not by fifties
};

// One game on one track.
struct Run {
    Outcome outcome = Outcome::open;
    bool won_early = false;  // the waves go on behind the win
    double money = 750, life = 200, points = 0;
    double wave = 1, wavenow = 0, cycle = 0;
    double cashwavereward = 0, cashflow = 1, cashinflate = 0;
    double freeplay = 0, autostart = 0, time = 0;
    double bpower = 1, bspeed = 1.16;  // how tough and how fast flonks are
    double game_speed = 1;             // the Go button's factor
    double freeplaycycle = 0, waveloop = 1, wavespeed = 1;
    double wiredfunds = 0;
    Leak leak;  // the last one
    // Selection: the tower code of the panel, the choice waiting to be placed, the request to buy. Nothing in
    // the game reads `tower` and `towerplace`.
    double tower = 0, towerselect = 0, towerplace = 0;
    double up = 0, pathup = 0, upgradeselect = 0;
    Purse before;      // what the player had when the run began
    double wages = 0;  // monkey money that the run has earned and not yet paid
    double litGoodieUse = 0, superGoodieUse = 0, loveGoodieUse = 0, badGoodieUse = 0, uloGoodieUse = 0;
};

struct PopLog {  // where the pops were that ended in that frame
    double frame = -1;
    std::vector<Point> places;
};

struct Glare {  // what blasts may still light up of the field, and when that was reckoned
    double left = 0, frame = 0;
};

struct Game : World, Choice, Run {
    explicit Game(std::uint64_t seed = 1) : World(*this, seed) {}

    Career career;
    Settings settings;
    Saves saves;
    News news;
    PopLog pop_log;
    Glare glare;
    Choice chosen;  // what the run began with

    bool debug = false;  // every run has the developer's panel

    bool soundmute() const { return !settings.effects; }
    double musicmute() const { return settings.music ? 1 : 0; }  // what is left of the music's volume

    // Experience for what is hit or popped. A run without income teaches nothing.
    void gain_XP(double amount) { career.XP += amount * cashflow; }

    // A sound effect of the field, which the player may have switched off.
    void sound(const char* effect) {
        if (!soundmute()) play(effect);
    }
};

// The answers that kinds of every sort give to an event or a contact.
inline void end_now(Game& g, Instance& it) { g.destroy(it); }
inline void end_on_touch(Game& g, Instance& it, Instance&) { g.destroy(it); }
inline void end_the_other(Game& g, Instance&, Instance& other) { g.destroy(other); }
