#include "towers/attack.h"

#include "core/targeting.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"
#include "towers/tower.h"

#include <algorithm>

bool by_mode(Game& g, Instance& tower) { return find_target(g, tower); }
bool whoever_is_near(Game& g, Instance& tower) { return find_in_reach(g, tower, tower.range); }

double aim_of(const Game& g, const Instance& tower) {
    const Instance* target = g.find(tower.target);
    return target ? direction_to(tower, *target) : tower.angle;
}

std::vector<double> ring(int shots, double apart) {
    std::vector<double> directions;
    for (int n = 0; n < shots; n++) directions.push_back(n * apart);
    return directions;
}

namespace {

constexpr int first_alarm = 0, second_alarm = 1, lookout_alarm = 11;

double aim_of(const Game& g, const Instance& tower, const Volley& volley) {
    if (!volley.around.empty()) return 0;
    return volley.facing ? tower.angle : aim_of(g, tower);
}

Charge charge(const Instance& tower, const Volley& volley) {
    return {.LP = volley.LP,
            .PP = volley.PP + tower.ppbuff,
            .leadpop = std::max(volley.leadpop, tower.leaddetect),
            .camopop = std::max(volley.camopop, tower.camodetect),
            .lifetime = volley.lifetime};
}

void wait_for_next(Game& g, Instance& tower, const Attack& attack, int alarm) {
    const Manner& manner = attack.manner;
    double frames = attack.period / tower.attackrate - manner.offset;
    g.set(tower, manner.wait > 0 ? lookout_alarm : alarm, manner.rounded ? round_half_up(frames) : frames);
}

void let_go(Game& g, Instance& tower, const Attack& attack, const Volleys& volleys) {
    bool able = tower.stun == 0 || (tower.stun < 0 && attack.carefree);
    if (able && attack.manner.look(g, tower)) {
        tower.count += 1;
        for (const Volley& volley : volleys)
            if (std::fmod(tower.count, volley.every) == 0)
                shoot(g, tower, volley, volley.turn * (tower.count - 1));
    }
    tower.stun = std::max(0.0, tower.stun - attack.stun_step);
}

}  // namespace

void shoot(Game& g, Instance& tower, const Volley& volley, double turned) {
    double aim = aim_of(g, tower, volley) + turned;
    if (volley.around.empty()) tower.jolt = g.frame;
    for (double off : volley.around.empty() ? volley.spread : volley.around) {
        Instance& shot = g.create(*volley.shot, tower.x, tower.y);
        if (volley.lifetime > 0) hand_over(g, shot, charge(tower, volley));
        shot.target = tower.target;
        if (volley.speed > 0) {
            shot.speed = volley.speed;
            shot.direction = aim + off;
            if (volley.scatter > 0) shot.direction += g.dice.between(-volley.scatter, volley.scatter);
            shot.angle = shot.direction;
        }
        if (volley.scale != 1) shot.xscale = shot.yscale = volley.scale;
        if (volley.finish) volley.finish(tower, shot);
    }
}

void attacks::begin(Game& g, Instance& tower) {
    const TowerRow& row = *tower.kind->tower;
    tower.count = 0;
    g.set(tower, first_alarm, row.attack.first);
    if (row.attack_2.period > 0) g.set(tower, second_alarm, row.attack_2.first);
}

void attacks::fire(Game& g, Instance& tower) {
    const TowerRow& row = *tower.kind->tower;
    if (row.attack.period == 0) return;
    wait_for_next(g, tower, row.attack, first_alarm);
    if (row.attack.again > 0) g.set(tower, second_alarm, row.attack.again);
    let_go(g, tower, row.attack, row.volley);
}

void attacks::fire_second(Game& g, Instance& tower) {
    const TowerRow& row = *tower.kind->tower;
    if (row.attack.again > 0) return let_go(g, tower, row.attack, row.volley);
    if (row.attack_2.period == 0) return;
    wait_for_next(g, tower, row.attack_2, second_alarm);
    let_go(g, tower, row.attack_2, row.volley_2);
}

// Nobody in sight: it looks again in the next frame.
void attacks::look_out(Game& g, Instance& tower) {
    const Manner& manner = tower.kind->tower->attack.manner;
    if (manner.wait == 0) return;
    if (!manner.look(g, tower)) return g.set(tower, lookout_alarm, 1);
    if (manner.wind_up) manner.wind_up(g, tower);
    g.set(tower, first_alarm, manner.wait);
}
