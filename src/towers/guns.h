// How towers and units attack. A gun finds somebody, waits a moment, lets go, and works off its owner's stun.
#pragma once
#include "core/game.h"

#include <string>

// Ways of finding a target. Each leaves it in `target` and says whether the tower may fire.
bool by_mode(Game&, Instance& tower);          // as the player has told this tower
bool whoever_is_near(Game&, Instance& tower);  // the first whose shape its range reaches
bool barest_road(Game&, Instance& tower);      // the piece of Path with the least on it, while enemies live
bool without_looking(Game&, Instance& tower);  // it needs none

enum class StunGate {  // with which stun it fires
    zero,
    zero_or_less,  // also while a cure has brought it below zero
    any
};

// How a family goes about its attacks. A tower that always sees somebody fires every
// period / attackrate - early frames.
struct Manner {
    bool (*look)(Game&, Instance& tower) = by_mode;
    double aims = 0;       // frames of its period, once it sees somebody. 0: it fires by the clock alone
    double early = 0;      // so many frames before its period is over
    bool rounded = false;  // to whole frames, under a faster attackrate
    bool fixed = false;    // no attackrate hurries it
    StunGate gate = StunGate::zero;
    double further = 0;                               // so much beyond its range it looks
    bool (*faces)(Game&, Instance& tower) = by_mode;  // whom the first gun turns it to; nullptr: nobody
    Event wind_up = nullptr;                          // what it shows when it has seen somebody
    Event settle = nullptr;                           // what brings its picture back to rest, frame by frame
};

// The way to its target, which may be a piece of the road. Without one: where it looks.
double aim_of(const Game&, const Instance& tower);

// Shows the arm that throws.
template <const Kind& arm>
void show(Game& g, Instance& tower) {
    g.create(arm, tower.x, tower.y).angle = aim_of(g, tower);
}

enum class Aim {
    target,
    facing,  // where the tower looks
    ring,    // evenly all round, beginning at the right
    pointer,
    random,
};

struct Volley {  // shots of one kind that leave together
    const Kind* shot = nullptr;
    double speed = 0;  // 0: it is only aimed, unless it finds its own way
    double LP = 1, PP = 1;
    double lifetime = 0;  // 0: it carries nothing but what its own row says
    Aim aim = Aim::target;
    int count = 1;
    std::vector<double> spread = {0};  // in place of each of them a shot for each, so many degrees off
    double turn = 0;                   // degrees by which a volley is turned against the one before
    double scatter = 0;                // by chance, up to so many degrees to either side
    double scale = 1;
    int every = 1, after = 0;  // only with every n-th firing of its gun, not counting the first so many
    bool buffed = true;        // the tower's `ppbuff` adds to its pierce
    double leadpop = 0, camopop = 0;  // 1: even if the tower detects none
    Meeting finish = nullptr;         // tower and shot, once the shot has the above
};
using Volleys = std::vector<Volley>;

std::vector<double> fan(int shots, double apart);  // a spread that begins at 0

struct Link {  // a further firing in the chain of a gun
    double period = 0, stun_step = 1;
    Volleys volley = {};
};

constexpr int gun_timers = 9;     // the alarms from 0 on
constexpr double not_armed = -1;  // a gun that waits for somebody else to set its timer

struct Gun {
    Manner manner = {};
    double first = 30, period = 0;  // frames: from its beginning to the first firing, and on to the next
    double stun_step = 1;           // what a firing works off; while stunned it does nothing else
    double behind = 0;  // in place of a rhythm of its own: so many frames after the gun before it in the list
    int timer = -1;     // by default its place in the list. A running one outlasts an upgrade
    Point muzzle = {};  // so far ahead of its owner's middle, and so far to the left
    Event act = nullptr;   // with every firing that finds a target, after the volley
    Event then = nullptr;  // after every firing that no stun holds back, with a target or without
    Volleys volley = {};
    std::vector<Link> chain = {};  // they take turns with the above, and then it begins again
};
using Guns = std::vector<Gun>;

// The gun of a family, whose tiers differ in no more than its rhythm and its shots: deck_gun(18, 3, {darts}).
struct PlainGun {
    Manner manner;
    double first;

    Gun operator()(double period, double stun_step, Volleys) const;
    Gun operator()(double period, double stun_step, const Volley&) const;
};

struct Armament {  // the row of whatever has guns
    double range, camo, lead;
    Guns guns;  // each knows its timer

    Armament(double range, double camo, double lead, Guns);
    const Gun* on(int timer) const;  // nullptr: that one is free
    std::string fault() const;       // empty: every gun can fire
};

struct Firings {  // own<Firings>(tower)
    struct {
        int found = 0;         // how many of them have found a target
        std::size_t link = 0;  // whose turn it is; 0 is the gun's own
    } of[gun_timers];
};

// All of them turned by so many degrees, from that muzzle.
void shoot(Game&, Instance& tower, const Volley&, double turned = 0, Point muzzle = {});

void work_off_stun(Instance& tower, double points);

// Events of whatever has guns.
constexpr int fire_alarm = 0;    // of its first gun
constexpr int ready_alarm = 11;  // of the one gun that waits for a target
namespace guns {
void begin(Game&, Instance& tower);  // its range, its eyes and its timers
void turn(Game&, Instance& tower);   // in every frame
AlarmEvents alarms(Answers besides = {});
}  // namespace guns
