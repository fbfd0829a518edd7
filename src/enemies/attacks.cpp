#include "enemies/attacks.h"

Instance& shoot_at(Game& g, const Instance& from, const Instance& tower, const Kind& kind, double speed,
                   double potency) {
    Instance& shot = g.create(kind, from.x, from.y);
    shot.target = tower.id;
    shot.potency = potency;
    g.head_for(shot, tower.x, tower.y, speed);
    return shot;
}

void throw_at(Game& g, const Instance& from, const Instance& tower, const Kind& kind, const Volley& volley) {
    for (int n = 0; n < volley.number; n++) {
        Instance& flonk = g.create(kind, from.x, from.y);
        flonk.flonklayer = flonk.flonkmaxlayer = volley.code;
        flonk.shield = flonk.maxshield = volley.shield;
        g.head_for(flonk, tower.x, tower.y, volley.speed + g.dice.between(-volley.slower, volley.faster));
        flonk.direction += g.dice.between(-volley.astray, volley.astray);
    }
}
