/*
 * Runs the guns of a tower on its alarms, from the search for a target to the shots. guns::begin
 * sets the first alarms; after that each firing sets the next. A gun that aims goes by way of
 * look_out, which waits for a target on ready_alarm and then starts the gun's own timer, while the
 * others repeat on that timer alone. fire picks the link of the chain, winds the alarm, and leaves
 * the volleys to let_go and shoot. Counts of firings and links live in Firings, per tower and
 * timer.
 */
#include "towers/guns.h"

#include "core/kinds.h"
#include "core/targeting.h"
#include "core/throws.h"
#include "core/towers.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <utility>

// --- finding a target

bool by_mode(Game& g, Instance& tower) { return find_target(g, tower); }
bool whoever_is_near(Game& g, Instance& tower) { return find_in_reach(g, tower, tower.range); }
bool without_looking(Game&, Instance&) { return true; }

bool barest_road(Game& g, Instance& tower) {
    const Instance* barest = nullptr;
    // With no flonk on the field the search is skipped, and the target becomes nobody. Among
    // equally bare pieces the first stays.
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
double direction_for(Game& g, const Instance& tower, const Volley& volley, Point from, int n) {
    switch (volley.aim) {
        case Aim::facing:
            return tower.angle;
        case Aim::ring:
            return n * 360.0 / volley.count;
        case Aim::pointer:
            return direction_of(g.field_pointer.x - from.x, g.field_pointer.y - from.y);
        case Aim::random:
            return g.dice.below(360);
        case Aim::target:
            break;
    }
    const Instance* target = g.find(tower.target);
    return target ? direction_of(target->x - from.x, target->y - from.y) : tower.angle;
}

Payload payload_of(const Instance& tower, const Volley& volley) {
    return {.LP = volley.LP,
            .PP = volley.PP + (volley.buffed ? tower.ppbuff : 0),
            .leadpop = std::max(volley.leadpop, tower.leaddetect),
            .camopop = std::max(volley.camopop, tower.camodetect),
            .lifetime = volley.lifetime};
}

Point place_of(const Instance& tower, Point muzzle) {
    const double cosine = std::cos(radians(tower.angle)), sine = std::sin(radians(tower.angle));
    // y grows downwards, hence the minus signs: muzzle.x points ahead and muzzle.y to the left. At
    // an angle of 90 a muzzle of {10, 0} lies 10 above the tower.
    return {tower.x + muzzle.x * cosine - muzzle.y * sine, tower.y - muzzle.x * sine - muzzle.y * cosine};
}

void send(Game& g, Instance& tower, const Volley& volley, Point from, double direction) {
    Instance& shot = g.create(*volley.shot, from.x, from.y);
    // Without a lifetime the shot keeps the values its own kind gave it, and the tower's buffs do
    // not reach it.
    if (volley.lifetime > 0) hand_over(g, shot, payload_of(tower, volley));
    shot.target = tower.target;
    if (volley.scatter > 0) direction += g.dice.between(-volley.scatter, volley.scatter);
    // A volley without speed does not stop a shot that already moves by itself.
    if (volley.speed > 0 || shot.speed == 0) send_off(shot, direction, volley.speed);
    if (volley.scale != 1) shot.xscale = shot.yscale = volley.scale;
    if (volley.finish) volley.finish(g, tower, shot);
}

}  // namespace

Gun PlainGun::operator()(double period, double stun_step, Volleys volley) const {
    return {.manner = manner,
            .first = first,
            .period = period,
            .stun_step = stun_step,
            .volley = std::move(volley)};
}

Gun PlainGun::operator()(double period, double stun_step, const Volley& volley) const {
    return (*this)(period, stun_step, Volleys{volley});
}

std::vector<double> fan(int shots, double apart) {
    std::vector<double> spread;
    for (int n = 0; n < shots; n++) spread.push_back(n * apart);
    return spread;
}

void shoot(Game& g, Instance& tower, const Volley& volley, double turned, Point muzzle) {
    bool recoils = volley.speed > 0 && volley.aim != Aim::ring;
    if (recoils) tower.jolt = g.frame;
    const Point from = place_of(tower, muzzle);
    // The shots number count times the size of spread: a count of 2 with two offsets sends four,
    // and an empty spread sends none.
    for (int n = 0; n < volley.count; n++) {
        double direction = direction_for(g, tower, volley, from, n) + turned;
        for (double off : volley.spread) send(g, tower, volley, from, direction + off);
    }
}

void work_off_stun(Instance& tower, double points) { tower.stun = std::max(0.0, tower.stun - points); }

// --- the list of guns

Armament::Armament(double range, double camo, double lead, Guns list)
    : range(range), camo(camo), lead(lead), guns(std::move(list)) {
    for (int place = 0; Gun & gun : guns) {
        if (gun.timer < 0) gun.timer = place;
        place++;
    }
}

const Gun* Armament::on(int timer) const {
    const auto found = std::ranges::find(guns, timer, &Gun::timer);
    return found == guns.end() ? nullptr : &*found;
}

static const char* fault_in(const Gun& gun, const Armament& arms) {
    if (gun.timer >= gun_timers) return "has a timer that is not for guns";
    // Guns are told apart by address, so the gun must be the one inside arms, not a copy.
    if (arms.on(gun.timer) != &gun) return "has the timer of another";
    if (gun.behind > 0 && &gun == &arms.guns.front()) return "is behind nobody";
    if ((gun.behind > 0) == (gun.period > 0)) return "needs either a period or a gun that it is behind";
    if (gun.volley.empty() && !gun.act && !gun.then) return "does nothing";
    if (std::ranges::count(gun.volley, nullptr, &Volley::shot) > 0) return "has a volley without a shot";
    // Only one gun may wait, since there is a single ready_alarm and look_out serves the first
    // such gun alone.
    auto waits = [](const Gun& it) { return it.manner.aims > 0 && it.behind == 0; };
    if (waits(gun) && &*std::ranges::find_if(arms.guns, waits) != &gun)
        return "waits for a target, as another does";
    return nullptr;
}

std::string Armament::fault() const {
    for (std::size_t n = 0; n < guns.size(); n++)
        if (const char* fault = fault_in(guns[n], *this)) return "gun " + std::to_string(n + 1) + " " + fault;
    return "";
}

// --- keeping time

namespace {

// The frames spent on aiming are taken off here, as look_out adds them again. A period of 33 at an
// attackrate of 1.15 is 28.7 frames; with aims at 1 and early at 0, the pause is 27.7.
double pause_after(const Instance& tower, const Manner& manner, double period) {
    double frames = period / (manner.fixed ? 1 : tower.attackrate) - (manner.aims + manner.early);
    return manner.rounded ? round_half_up(frames) : frames;
}

// The two alarms of a gun that waits pass a fraction of a frame on to each other, as one alarm does to
// itself: else a small hurry would be lost on a fast tower.
void pass_on(Game& g, Instance& tower, int alarm, double frames) {
    g.set(tower, alarm, frames - g.overdue());
}

void wind(Game& g, Instance& tower, const Gun& gun, double period) {
    const Guns& all = row_of<Armament>(tower).guns;
    // A gun that is behind has no period and is started by its neighbour before it in the list, so
    // the order of the list matters. This comes before the return below, so that such a gun can
    // start the next one in turn.
    if (&gun != &all.back() && (&gun)[1].behind > 0) g.set(tower, (&gun)[1].timer, (&gun)[1].behind);
    if (gun.behind > 0) return;
    if (gun.manner.aims > 0)
        pass_on(g, tower, ready_alarm, pause_after(tower, gun.manner, period));
    else
        g.set(tower, gun.timer, pause_after(tower, gun.manner, period));
}

bool passes(StunGate gate, double stun) {
    return stun == 0 || gate == StunGate::any || (stun < 0 && gate == StunGate::zero_or_less);
}

bool finds_target(Game& g, Instance& tower, const Manner& manner) {
    if (manner.further == 0) return manner.look(g, tower);
    // Only the search sees the wider range; it is put back before anything else reads it.
    const double range = std::exchange(tower.range, tower.range + manner.further);
    const bool found = manner.look(g, tower);
    tower.range = range;
    return found;
}

void let_go(Game& g, Instance& tower, const Gun& gun, const Volleys& volleys) {
    if (finds_target(g, tower, gun.manner)) {
        // Only firings with a target count. With after at 2 and every at 3 a volley goes out at
        // the 5th, 8th and 11th. The first is not turned, as turn is multiplied by found - 1.
        const int found = ++own<Firings>(tower).of[gun.timer].found;
        for (const Volley& volley : volleys)
            if (found > volley.after && (found - volley.after) % volley.every == 0)
                shoot(g, tower, volley, volley.turn * (found - 1), gun.muzzle);
        if (gun.act) gun.act(g, tower);
    }
    if (gun.then) gun.then(g, tower);
}

void fire(Game& g, Instance& tower, int timer) {
    const Gun* gun = row_of<Armament>(tower).on(timer);
    if (!gun) return;  // left over from the tier before
    std::size_t& turn = own<Firings>(tower).of[timer].link;
    const Link* link = turn > 0 ? &gun->chain[turn - 1] : nullptr;
    // Turn 0 is the gun itself, and the links follow: with two links it goes 0, 1, 2, 0. It moves
    // on even when stun or a missing target keeps the shots back.
    turn = (turn + 1) % (gun->chain.size() + 1);
    // The next alarm is set before the stun is asked about, so a stunned gun keeps its rhythm.
    wind(g, tower, *gun, link ? link->period : gun->period);
    if (passes(gun->manner.gate, tower.stun)) let_go(g, tower, *gun, link ? link->volley : gun->volley);
    // Stun is worked off after the gate, so the firing that ends it is still lost. Where the gate
    // asks for zero, a stun of 20 with a step of 8 costs three firings: 20, 12, 4.
    if (const double step = link ? link->stun_step : gun->stun_step; step > 0) work_off_stun(tower, step);
}

template <int timer>
void fire(Game& g, Instance& tower) {
    fire(g, tower, timer);
}

// Nobody in sight: it looks again in the next frame.
void look_out(Game& g, Instance& tower) {
    for (const Gun& gun : row_of<Armament>(tower).guns) {
        if (gun.manner.aims == 0) continue;
        // The target may be gone by the time the gun fires; then no volley is sent and the full
        // pause still passes.
        if (!finds_target(g, tower, gun.manner)) return g.set(tower, ready_alarm, 1);
        if (gun.manner.wind_up) gun.manner.wind_up(g, tower);
        return pass_on(g, tower, gun.timer, gun.manner.aims);
    }
}

}  // namespace

void guns::begin(Game& g, Instance& tower) {
    const Armament& arms = row_of<Armament>(tower);
    scr_tower_setup(g, tower);
    // The row's values overwrite what the tower had, so buffs to these fields do not outlast a new
    // tier.
    tower.range = arms.range;
    tower.camodetect = arms.camo;
    tower.leaddetect = arms.lead;
    own<Firings>(tower) = {};
    for (const Gun& gun : arms.guns)
        if (gun.behind == 0 && gun.first != not_armed) g.set(tower, gun.timer, gun.first);
}

void guns::turn(Game& g, Instance& tower) {
    const Guns& all = row_of<Armament>(tower).guns;
    if (all.empty()) return;
    const Manner& manner = all.front().manner;
    // Only the first gun decides how the tower turns and settles, whatever the others' manners
    // say.
    if (manner.faces && manner.faces(g, tower)) tower.angle = aim_of(g, tower);
    if (manner.settle) manner.settle(g, tower);
}

AlarmEvents guns::alarms(Answers besides) {
    // The place in this list is the number of the alarm, so fire<n> must stand at place n.
    const AlarmEvents timers = {fire<0>, fire<1>, fire<2>, fire<3>, fire<4>,
                                fire<5>, fire<6>, fire<7>, fire<8>};
    return ::alarms(besides, ::alarms({{calm_alarm, calm_down}, {ready_alarm, look_out}}, timers));
}
