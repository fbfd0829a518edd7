// A boss is a row: its body, how it takes blows, how it gets about, what it does again and again, and what
// its defeat brings. bullies.cpp shows a whole family.
#pragma once
#include "bosses/defeat.h"
#include "bosses/kinds.h"
#include "bosses/motions.h"
#include "enemies/damage.h"

#include <optional>

struct Channel {                      // how it takes shots, or spikes
    double Damage::*bonus = nullptr;  // what they carry on top of LP
    double extra = 0;                 // lost with every hit, whatever they carry
    bool absorbs = false;             // ends all but those that are made for shields
    double pays = 0;                  // money for each LP that lands
};

struct Hide {
    Channel shots = {}, spikes = {};
    bool lead = false, camo = false;
    double pierce = 1;  // that a hit costs. Above 1 it breaks whatever has less
    enum Glue {
        replaces,  // stronger glue brings its own corrosion, or none
        adds       // the strongest glue and the strongest corrosion stay, each by itself
    } glue = replaces;
    double corrodes_from = 1;
    Dies dies = Dies::below_one;
    const Kind* pool = nullptr;  // whose hit points pay for its hits, if not its own
};
constexpr Hide hull{.shots = {&Damage::shellpop}, .spikes = {&Damage::shellpop}};

struct Timer {  // an attack, or the sending of minions
    Event run;
    double first, every = 0;  // frames; 0: only once
    double up_to = 0;         // and so many more by chance
    double quickens = 0;      // added to the boss's `spawnspeed` with each firing, which then divides `every`
    double (*pause)(const Instance& boss) = nullptr;  // in place of `every`
    bool announced = true;                            // the player sees it coming
};

enum class AtExit {
    passes,   // and costs nothing
    laps,     // costs its `dmgpower`, and starts again with more of it
    presses,  // costs that in every frame
    leaves    // costs that once, and is gone
};

enum class Facing { upright, ahead, left_or_right };

struct BossRow {
    // Who it is. The screens show name and hit points of those that have a title.
    std::optional<Boss> family = {};
    int tier = 0;                 // 0: a henchman
    const char* title = nullptr;  // the key of its name among the texts
    double code = 0;              // 0: that of its family
    const Sprite& sprite;
    double frame = 0, scale = 1;
    Facing facing = Facing::upright;

    // Its body.
    double hitpoints = 0;
    std::vector<double> hitpoints_by_tier = {};  // in their place while tier 1, 2, ... is played
    double dmgpower = 0;
    double speed = 1;                   // its `fast`, which is fixed at its birth
    bool tough = true, hurried = true;  // `bpower` scales its hit points, `bspeed` its speed
    Hide hide = {};

    Motion motion = {};
    AtExit at_exit = AtExit::passes;
    double dearer = 1;  // with each lap

    // What it does.
    std::vector<Timer> timers = {};  // six at most; those of one frame fire in this order
    double spawnspeed = 1;
    AlarmEvents alarm = {};           // 0 to 3 and 7 are its own, but for the 0 of a motion that turns
    std::vector<int> announces = {};  // which of these the player sees coming
    const char* theme = nullptr;      // its own music, in place of the tune of all bosses
    Event born = nullptr, every_frame = nullptr, at_frames_end = nullptr;
    Event lapped = nullptr;
    void (*struck)(Game&, Instance& boss, bool by_spikes) = nullptr;  // in every frame of contact
    std::vector<Contact> meets = {};
    std::vector<const Kind*> groups = {};
    Drawing draw = nullptr;  // in place of draw_boss, which it may call

    // Its end, whatever the run.
    Event ends = nullptr;
    Defeat defeat = {};
};

Kind boss(const char* name, const BossRow&, std::vector<AnyRow> more = {});

inline Sprite boss_sprite(const char* name, double across, int frames = 1) {
    return {.name = name, .width = across, .height = across, .shape = Shape::disc, .frames = frames};
}

struct Tempo {  // a boss's state
    double spawnspeed = 1;
};
constexpr int first_timer = 10;  // the alarm of the first of its timers

void die_if_spent(Game&, Instance& boss);
void give_hitpoints(Instance& boss, double hitpoints);

// Lives that a boss takes without reaching the exit. Insured farms are paid for so many.
void take_lives_afar(Game&, double lives, double insured = 0);

// --- what the player sees

constexpr double boss_depth = -14;  // above the blimps

struct Health {
    double left, full;
};
Health health_of(const Game&, const Instance& boss);

// The boss of the highest tier among those with a title, the oldest of equals; nullptr: none lives.
const Instance* leading_boss(const Game&);

// One with a title has music for as long as it lives, is heard when it comes, and goes up in more than a
// puff.
void bring_music(Instance& boss);
void make_entrance(Game&, const Instance& boss);
void make_exit(Game&, const Instance& boss);

// Its shadow, its body, its hit points, the attack that is coming, and where it is while it is out of sight.
void draw_boss(const Game&, const Instance& boss, Canvas&);
