/*
 * Looks for a target, makes the shots of a volley and keeps the time between firings. With a
 * manner that waits, the main attack goes back and forth between two alarms: fire lets go and sets
 * ready_alarm, and look_out watches until somebody is there and sets fire_alarm. Without a wait,
 * fire sets its own alarm anew. Side attacks run on their own timers, but fire and fire_beside
 * both go through let_go, which looks once more, shoots and works off stun. begin has to come
 * first, as it sets the count and the first alarms.
 */
#include "towers/attack.h"

#include "core/kinds.h"
#include "core/targeting.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"
#include "towers/tower.h"

#include <algorithm>

// --- finding a target

bool by_mode(Game& g, Instance& tower) { return find_target(g, tower); }
bool whoever_is_near(Game& g, Instance& tower) { return find_in_reach(g, tower, tower.range); }
bool without_looking(Game&, Instance&) { return true; }

// Without a Flonk on the field the search is skipped, target becomes nobody and the tower holds
// its fire. Between equally bare pieces the first one found stays.
bool barest_road(Game& g, Instance& tower) {
    const Instance* barest = nullptr;
    if (g.count(Flonk) > 0)
        for (const Instance& piece : g.in_circle(Path, {tower.x, tower.y}, tower.range))
            if (!barest || piece.spike < barest->spike) barest = &piece;
    tower.target = barest ? barest->id : nobody;
    return barest;
}

double aim_of(const Game& g, const Instance& tower) {
    const Instance* target = g.find(tower.target);
    return target ? direction_to(tower, *target) : tower.angle;
}

// --- a volley

namespace {

// Of the n-th shot, before the spread.
double direction_for(Game& g, const Instance& tower, const Volley& volley, int n) {
    switch (volley.aim) {
        case Aim::facing:
            return tower.angle;
        case Aim::ring:
            return n * 360.0 / volley.count;
        case Aim::pointer:
            return direction_of(g.pointer.x - tower.x, g.pointer.y - tower.y);
        case Aim::random:
            return g.dice.below(360);
        case Aim::target:
            break;
    }
    return aim_of(g, tower);
}

Charge charge_of(const Instance& tower, const Volley& volley) {
    return {.LP = volley.LP,
            .PP = volley.PP + tower.ppbuff,
            .leadpop = std::max(volley.leadpop, tower.leaddetect),
            .camopop = std::max(volley.camopop, tower.camodetect),
            .lifetime = volley.lifetime};
}

void send(Game& g, const Instance& tower, const Volley& volley, double direction) {
    Instance& shot = g.create(*volley.shot, tower.x, tower.y);
    if (volley.lifetime > 0) hand_over(g, shot, charge_of(tower, volley));
    shot.target = tower.target;
    if (volley.scatter > 0) direction += g.dice.between(-volley.scatter, volley.scatter);
    if (volley.speed > 0) {
        shot.speed = volley.speed;
        shot.direction = direction;
        if (const ShotRow* row = shot.kind->shot; !row || row->faces == Faces::ahead) shot.angle = direction;
    }
    if (volley.scale != 1) shot.xscale = shot.yscale = volley.scale;
    // Comes last, so that it can still change the speed, direction and scale set above.
    if (volley.finish) volley.finish(tower, shot);
}

}  // namespace

std::vector<double> fan(int shots, double apart) {
    std::vector<double> spread;
    for (int n = 0; n < shots; n++) spread.push_back(n * apart);
    return spread;
}

void shoot(Game& g, Instance& tower, const Volley& volley, double turned) {
    bool recoils = volley.speed > 0 && volley.aim != Aim::ring;
    if (recoils) tower.jolt = g.frame;
    for (int n = 0; n < volley.count; n++) {
        // Worked out once for the whole spread: with Aim::random its shots stay together as a fan.
        // A count of 2 and a spread of 3 make 6 shots.
        double direction = direction_for(g, tower, volley, n) + turned;
        for (double off : volley.spread) send(g, tower, volley, direction + off);
    }
}

// --- keeping time

namespace {

constexpr int again_alarm = 1;

// A period of 27 with an offset of 2 gives 27 / 2 - 2 = 11.5 at attackrate 2, or 12 if the manner
// rounds.
double pause_after(const Instance& tower, const Attack& attack) {
    const Manner& manner = attack.manner;
    double frames = attack.period / (manner.fixed ? 1 : tower.attackrate) - manner.offset;
    return manner.rounded ? round_half_up(frames) : frames;
}

// The two alarms of the main attack pass a fraction of a frame on to each other, as one alarm does to itself:
// else a small hurry would be lost on a fast tower.
void pass_on(Game& g, Instance& tower, int alarm, double frames) {
    g.set(tower, alarm, frames - g.overdue());
}

// `count` holds the firings of the main attack that have found a target.
void let_go(Game& g, Instance& tower, const Attack& attack, const Volleys& volleys) {
    bool able = tower.stun == 0 || (tower.stun < 0 && attack.carefree);
    if (able && attack.manner.look(g, tower)) {
        // Compares addresses, so fire must pass the row's own attack and not a copy. The count
        // goes up before the volleys: the first firing is turned by 0, and a volley with every = 3
        // leaves at 3, 6 and so on. Side volleys read this same count without raising it.
        if (&attack == &row_of(tower).attack) tower.count += 1;
        for (const Volley& volley : volleys)
            if (std::fmod(tower.count, volley.every) == 0)
                shoot(g, tower, volley, volley.turn * (tower.count - 1));
    }
    if (able && attack.then) attack.then(g, tower);
    // A stun of 5 with a step of 2 leaves 3. A stun below zero is back at 0 after one turn,
    // whether or not the attack was carefree.
    tower.stun = std::max(0.0, tower.stun - attack.stun_step);
}

}  // namespace

void attacks::begin(Game& g, Instance& tower) {
    const TowerRow& row = row_of(tower);
    tower.count = 0;
    g.set(tower, fire_alarm, row.attack.first);
    for (const SideAttack& side : row.side_attacks) g.set(tower, side.timer, side.attack.first);
}

void attacks::fire(Game& g, Instance& tower) {
    const TowerRow& row = row_of(tower);
    if (row.attack.period == 0) return;
    // The next alarm is set before let_go, so an event run by the attack can still set it
    // otherwise.
    if (row.attack.manner.wait > 0)
        pass_on(g, tower, ready_alarm, pause_after(tower, row.attack));
    else
        g.set(tower, fire_alarm, pause_after(tower, row.attack));
    if (row.attack.again > 0) g.set(tower, again_alarm, row.attack.again);
    let_go(g, tower, row.attack, row.volley);
}

// Nobody in sight: it looks again in the next frame.
void attacks::look_out(Game& g, Instance& tower) {
    const Manner& manner = row_of(tower).attack.manner;
    if (manner.wait == 0) return;  // left over from the tier before
    if (!manner.look(g, tower)) return g.set(tower, ready_alarm, 1);
    if (manner.wind_up) manner.wind_up(g, tower);
    pass_on(g, tower, fire_alarm, manner.wait);
}

// Alarm 1 serves the repeated shot as well as side attacks on timer 1; a row with both lets both
// go when it rings.
void attacks::fire_beside(Game& g, Instance& tower, int timer) {
    const TowerRow& row = row_of(tower);
    if (timer == again_alarm && row.attack.again > 0) let_go(g, tower, row.attack, row.volley);
    for (const SideAttack& side : row.side_attacks) {
        if (side.timer != timer) continue;
        g.set(tower, timer, pause_after(tower, side.attack));
        let_go(g, tower, side.attack, side.volley);
    }
}
