// How a tower attacks: it finds somebody, waits a moment, lets go, and works off its stun.
#pragma once
#include "core/game.h"

// Ways of finding a target. Each leaves it in `target` and says whether the tower may fire.
bool by_mode(Game&, Instance& tower);          // as the player has told this tower
bool whoever_is_near(Game&, Instance& tower);  // the first whose shape its range reaches
bool barest_road(Game&, Instance& tower);      // the piece of Path with the least on it, while enemies live
bool without_looking(Game&, Instance& tower);  // it needs none

// How a family goes about its attacks. A tower that always sees somebody fires every
// period / attackrate - offset + wait frames.
struct Manner {
    bool (*look)(Game&, Instance& tower) = by_mode;
    double offset = 0, wait = 0;                      // no wait: it keeps time whether or not it sees anybody
    bool rounded = false;                             // to whole frames, under a faster attackrate
    bool fixed = false;                               // no attackrate hurries it
    bool (*faces)(Game&, Instance& tower) = by_mode;  // whom it turns to in every frame; nullptr: nobody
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
    double speed = 0;  // 0: it finds its own way
    double LP = 1, PP = 1;
    double lifetime = 0;  // 0: it carries nothing but what its own row says
    Aim aim = Aim::target;
    int count = 1;
    std::vector<double> spread = {0};  // in place of each of them a shot for each, so many degrees off
    double turn = 0;                   // degrees by which a volley is turned against the one before
    double scatter = 0;                // by chance, up to so many degrees to either side
    double scale = 1;
    int every = 1;                    // only with every n-th firing of the main attack
    double leadpop = 0, camopop = 0;  // 1: even if the tower detects none
    void (*finish)(const Instance& tower, Instance& shot) = nullptr;
};
using Volleys = std::vector<Volley>;

std::vector<double> fan(int shots, double apart);  // a spread that begins at 0

struct Attack {
    Manner manner = {};
    double first = 30, period = 0;  // frames: from its beginning to the first firing, and between two
    double stun_step = 1;           // what a firing works off; while stunned it does nothing else
    bool carefree = false;          // fires also while a cure has brought its stun below zero
    double again = 0;               // fires once more, so many frames later
    Event then = nullptr;           // after every firing that no stun holds back, with a target or without
};

// Beside the main attack, in its own time. It never waits for a target.
struct SideAttack {
    int timer = 1;  // its alarm: 1, 5, 6 or 7
    Attack attack;
    Volleys volley;
};

void shoot(Game&, Instance& tower, const Volley&, double turned = 0);  // by degrees, all of them

// Events of a tower: its birth, the two alarms of its main attack, and those beside it.
constexpr int fire_alarm = 0, ready_alarm = 11;
namespace attacks {
void begin(Game&, Instance& tower);
void fire(Game&, Instance& tower);
void look_out(Game&, Instance& tower);
void fire_beside(Game&, Instance& tower, int timer);
}  // namespace attacks
