// How a tower attacks: it finds somebody, waits a moment, lets go, and works off its stun.
#pragma once
#include "core/game.h"

// Ways of finding a target. Each leaves it in `target` and says whether there is one.
bool by_mode(Game&, Instance& tower);          // as the player has told this tower
bool whoever_is_near(Game&, Instance& tower);  // the first whose shape its range reaches

// How a family goes about its attacks. At attackrate 1 a tower that always sees somebody fires every
// period - offset + wait frames.
struct Manner {
    bool (*look)(Game&, Instance& tower) = by_mode;
    double offset = 0, wait = 0;                      // no wait: it keeps time whether or not it sees anybody
    bool rounded = false;                             // to whole frames, under a faster attackrate
    bool (*faces)(Game&, Instance& tower) = by_mode;  // whom it turns to in every frame; nullptr: nobody
    Event wind_up = nullptr;                          // what it shows when it has seen somebody
    Event settle = nullptr;                           // what brings its picture back to rest, frame by frame
};

// Shows the arm that throws.
double aim_of(const Game&, const Instance& tower);
template <const Kind& arm>
void show(Game& g, Instance& tower) {
    g.create(arm, tower.x, tower.y).angle = aim_of(g, tower);
}

struct Volley {  // shots of one kind that leave together
    const Kind* shot = nullptr;
    double speed = 0;  // 0: it finds its own way
    double LP = 1, PP = 1;
    double lifetime = 0;               // 0: it carries nothing but what its own row says
    std::vector<double> spread = {0};  // a shot for each, so many degrees off the way to the target
    std::vector<double> around = {};   // or a shot in each of these directions, wherever the target is
    bool facing = false;               // aims where the tower looks, not at its target
    double turn = 0;                   // degrees by which a volley is turned against the one before
    double scatter = 0;                // by chance, up to so many degrees to either side
    double scale = 1;
    int every = 1;                    // only with every n-th firing
    double leadpop = 0, camopop = 0;  // 1: even if the tower detects none
    void (*finish)(const Instance& tower, Instance& shot) = nullptr;
};

std::vector<double> ring(int shots, double apart);

using Volleys = std::vector<Volley>;

struct Attack {
    Manner manner = {};
    double first = 30, period = 0;  // frames: from its beginning to the first firing, and between two
    double stun_step = 1;           // what a firing works off; while stunned it does nothing else
    bool carefree = false;          // fires also while a cure has brought its stun below zero
    double again = 0;               // fires once more, so many frames later
};

void shoot(Game&, Instance& tower, const Volley&, double turned = 0);  // by degrees, all of them

// Events of a tower: its first attack has alarm 0 and looks out by alarm 11, the second has alarm 1.
namespace attacks {
void begin(Game&, Instance& tower);
void fire(Game&, Instance& tower);
void fire_second(Game&, Instance& tower);
void look_out(Game&, Instance& tower);
}  // namespace attacks
