/*
 * Makes shots that steer towards one enemy in every step and decide for themselves what each touch
 * does. `heavy` wires a HeavyRow to the shared handlers: `begin` sets the shot up, `fly` ends it
 * or steers it, and `touch` asks the gates whether a contact counts, then applies the hit and the
 * effect. `target` ties these together, since find_prey chooses it and `opens` always lets it
 * through. Pierce does so too: `hit` may use it up and leave it to `fly` to end the shot. The
 * effects are lists of throws, or functions that act on the enemy touched.
 */
#include "projectiles/heavy.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/status.h"
#include "enemies/heavy_hits.h"
#include "enemies/kinds.h"
#include "projectiles/heavy_row.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot_look.h"

#include <algorithm>

namespace {

// Works only for kinds made by `heavy`, as these carry a HeavyRow among their rows.
const HeavyRow& row(const Instance& shot) { return row_of<HeavyRow>(shot); }

// --- flight

constexpr int life_alarm = 0, unheard_alarm = 1;
constexpr double longest_chase = 600;  // frames: it may be after somebody whom it cannot hurt
constexpr double steers_within = 2000;

// Copies the numbers of the row into the new shot and arms life_alarm, whose handler end_now ends
// a shot that is still flying after 600 frames.
void begin(Game& g, Instance& shot) {
    const HeavyRow& start = row(shot);
    shot.LP = shot.PP = 1;
    shot.shieldpop = shot.armourpop = start.shieldpop;
    shot.shellpop = start.shellpop;
    shot.xscale = shot.yscale = start.scale;
    shot.jolt = g.frame;
    g.set(shot, life_alarm, longest_chase);
}

// Keeps the target as long as it can be found, and only then looks for another within `range` of
// the shot. A search without result stores `nobody`, so the next step searches again.
const Instance* find_prey(const Game& g, Instance& shot) {
    if (const Instance* target = g.find(shot.target)) return target;
    auto categories = categories_seen_by(shot);
    // Cuts off the last category for shots that cannot pop lead. This relies on lead being last
    // and on the list not being empty, since the size minus one would wrap around.
    if (shot.leadpop != 1) categories = categories.first(categories.size() - 1);  // lead comes last
    const Instance* next = foremost_and_strongest(g, categories, {shot.x, shot.y}, shot.range);
    shot.target = next ? next->id : nobody;
    return next;
}

// Its last stride ends on its prey: a whole one could carry it to and fro over a small flonk.
void chase(Game& g, Instance& shot, double speed) {
    const Instance* prey = find_prey(g, shot);
    // With speed 30 and prey 12 away the stride is 12. The other branch keeps the direction and
    // brings the speed back up to at least 30, so a shot that lost its prey after a short stride
    // does not crawl on.
    if (prey && gap(shot, *prey) < steers_within)
        g.head_for(shot, prey->x, prey->y, std::min(speed, distance(shot, *prey)));
    else
        shot.speed = std::max(shot.speed, speed);
}

// The pierce is checked first because `hit` can leave a shot at zero without destroying it. A row
// speed of 0 skips the chase altogether, so such a shot never looks for prey here.
void fly(Game& g, Instance& shot) {
    if (shot.PP <= 0) return g.destroy(shot);
    if (row(shot).speed > 0) chase(g, shot, row(shot).speed);
    shot.angle = shot.direction;
}

// --- a touch

struct Patience {
    int hit = 0;  // touches that it has let pass, over all enemies
};

Counts gate_for(const Gates& gates, const HeavyHit& enemy) {
    switch (enemy.breed) {
        case Breed::colour:
            return gates.colour;
        case Breed::hidden_colour:
            return gates.hidden_colour;
        case Breed::wrapper:
            return gates.wrapper;
        case Breed::ceramic:
            return gates.ceramic;
        case Breed::brick:
            return gates.brick;
        case Breed::blimp:
            return gates.blimp;
        case Breed::boss:
            return gates.boss;
        default:
            return enemy.slips ? Counts::patient : Counts::open;
    }
}

// The target passes every gate and costs no patience, nor does a touch refused by a `target` gate.
// At a `patient` gate the first ten touches see 0 to 9 and are refused, and the eleventh sees 10
// and counts, as do all after it. Touches in later frames by the same enemy add to the same count.
bool opens(Counts gate, Instance& shot, const Instance& flonk) {
    constexpr int patience = 10;
    if (gate == Counts::open || flonk.id == shot.target) return true;
    if (gate == Counts::target) return false;
    int& hit = own<Patience>(shot).hit;
    return hit++ >= patience;
}

// A shot that has crushed armour goes on until the frame is over, and crushes all else that it touches.
void hit(Game& g, Instance& shot, Instance& flonk, const HeavyHit& enemy) {
    if (is_crushed_by(flonk, shot)) {
        // A strike pays pierce only for rare ones; other shots pay 1 for each enemy crushed. The
        // shot is not destroyed here even at zero, so it can go on crushing until `fly` ends it.
        if (!row(shot).strike || enemy.breed == Breed::rare) shot.PP -= 1;
        return g.destroy(flonk);
    }
    damage(g, flonk, shot, enemy.blow);
    if (shot.PP <= 0) g.destroy(shot);
}

// A shot that lies in a heap of those whom it cannot hurt would burst on each of them in every frame.
struct Refused {
    // The start value is meant to match no frame, so a new shot is not refused from the outset.
    double frame = -1;
};

void take_effect(Game& g, Instance& shot, Instance& from, Instance& flonk) {
    const HeavyEffect effect = row(shot).effect;
    if (effect && own<Refused>(shot).frame != g.frame) effect(g, from, flonk);
}

// The effect on a rare one comes with every touch, also with those that do not count.
void touch(Game& g, Instance& shot, Instance& flonk) {
    const HeavyRow& rules = row(shot);
    const HeavyHit& enemy = heavy_hit_of(flonk);
    const bool rare = enemy.breed == Breed::rare, boss = enemy.breed == Breed::boss;
    // Immune enemies and those in `passes` leave before `opens` is asked, so they use up no
    // patience and cannot end the shot.
    if (enemy.breed == Breed::immune || (rare && rules.on_rare == OnRare::nothing)) return;
    if (one_of(flonk, rules.passes)) return;

    // Ask this only once for each touch, since `opens` also counts it. A rare one goes on even if
    // the touch does not count, but then only for its effect.
    const bool counts = opens(gate_for(rules.gates, enemy), shot, flonk);
    if (!counts && !rare) return;
    // Kept so that it can be seen below whether the hit cost any pierce.
    const double PP = shot.PP;
    // For common enemies the effect has to come before the hit, which may destroy them: it starts
    // from the enemy, and `cripple` does nothing to one that is no longer alive.
    if (!rare && !boss) take_effect(g, shot, flonk, flonk);
    if (counts) hit(g, shot, flonk, enemy);
    if (boss) take_effect(g, shot, rules.strike ? flonk : shot, flonk);
    if (rare && rules.on_rare == OnRare::hit_and_effect) take_effect(g, shot, shot, flonk);
    // An enemy still alive and no pierce lost means that the touch achieved nothing, so further
    // effects are held back until the next frame.
    if (rules.effect && flonk.alive && shot.PP == PP) own<Refused>(shot).frame = g.frame;
    // Reached only by touches that count or that met a rare one, so an enemy that the gate refused
    // does not end the shot.
    if (rules.ended_by && rules.ended_by(flonk)) g.destroy(shot);
}

// --- effects: rings and blasts burst lead and find camouflage, whatever the shot does

struct Ring {
    int number;
    double LP, PP = 1, speed, lifetime;
    double first = 0;  // degrees from the ring that is thrown with it
};

// The ring starts at a chance angle, and `first` turns it from there.
Throw fragments(const Ring& ring) {
    return {.kind = &Frag,
            .number = ring.number,
            .LP = ring.LP,
            .PP = ring.PP,
            .leadpop = 1,
            .camopop = 1,
            .speed = ring.speed,
            .lifetime = ring.lifetime,
            .from = Throw::chance,
            .first = ring.first};
}

// set_off takes such lists by reference as template arguments, so they must have static storage
// and cannot be locals.
const Throws five_shards{fragments({.number = 5, .LP = 4, .speed = 24, .lifetime = 5})};
const Throws five_hard_shards{fragments({.number = 5, .LP = 4, .PP = 2, .speed = 24, .lifetime = 5})};
// Five shards stand 72 degrees apart, so 36 puts the second ring into the gaps of the first. The
// slow ring reaches about 15 * 6 = 90 units, the fast one 27 * 6 = 162.
const Throws ten_shards{fragments({.number = 5, .LP = 4, .speed = 15, .lifetime = 6}),
                        fragments({.number = 5, .LP = 4, .speed = 27, .lifetime = 6, .first = 36})};
const Throws rocket_blast{contact_blast(5, 60, 1.4)};
// Copies the blast out of rocket_blast, which must therefore stay defined above it. Six shards
// stand 60 degrees apart, hence the 30 for the second ring.
const Throws blast_and_shards{rocket_blast.front(),
                              fragments({.number = 6, .LP = 5, .speed = 15, .lifetime = 7}),
                              fragments({.number = 6, .LP = 5, .speed = 27, .lifetime = 7, .first = 30})};
const Throws strike_blast{contact_blast(10, 60, 1.4)};

// The hard shards differ only in their PP of 2 instead of 1.
void shatter(Game& g, Instance& from, Instance& flonk) {
    const bool hard = g.is(flonk, BFB_Branch) || g.is(flonk, Bounty);
    throw_shots(g, from, hard ? five_hard_shards : five_shards);
}

// It may cut a longer stop short.
void cripple(Game& g, Instance&, Instance& blimp) {
    // Zero stands for an enemy that this cannot stop. The old stun timer is halted before the new
    // one is laid on, so only the new length counts.
    const double frames = heavy_hit_of(blimp).stopped_for;
    if (frames == 0 || !blimp.alive) return;
    g.stop(blimp, timer::stun);
    lay_on(g, blimp, status::stun, made_for_blimps, frames);
}

bool is_floaty(const Instance& flonk) { return World::is(flonk, Floaty_Branch); }
bool is_wrapper(const Instance& flonk) { return heavy_hit_of(flonk).breed == Breed::wrapper; }

using enum Counts;
// hidden_colour is not named but takes its default from `colour`, so it is patient as well. The
// same holds for First_Strike_Missile.
constexpr Gates aimed{.colour = patient, .wrapper = patient, .ceramic = patient};

}  // namespace

// The rows handed in below are temporaries, so the kind points to what `kept` returns and not to
// the parameter. The carrier is static because all heavy kinds share its address. Its timer is an
// alarm without a handler, so the value that comes as a lifetime ends nothing.
Kind heavy(const char* name, const Picture& picture, const HeavyRow& numbers) {
    static constexpr Carrier carrier{.timer = unheard_alarm, .faces_ahead = true};
    return {.name = name,
            .sprite = &sprite_for(name, picture),
            .depth = ShotRow{}.depth,
            .create = begin,
            .alarm = alarms({{life_alarm, end_now}}),
            .step = fly,
            .outside = end_now,
            .contacts = {{&Flonk, touch}},
            .draw = draw_shot,
            .rows = {&kept(numbers), &carrier}};
}

// Replaces the lifetime that `pulse` gave with blast_frames.
Throw contact_blast(double LP, double PP, double scale) {
    Throw it = pulse(Medium_Explosion, LP, PP, scale);
    it.lifetime = blast_frames;
    return it;
}

// --- the seven

const Sprite Heat_Snipe_spr{.name = "Heat_Snipe_spr", .width = 30, .height = 7};
const Sprite Fourty_eight_caliber{.name = "Fourty_eight_caliber", .width = 36, .height = 10};

const Kind Sniper_Dart = heavy("Sniper_Dart", box(26, 6), {.speed = 54, .gates = aimed});

const Kind Shotgun_Slug =
    heavy("Shotgun_Slug", box(22, 12), {.gates = aimed, .effect = shatter, .ended_by = is_floaty});
const Kind Shotgun_Slug_Plus =
    heavy("Shotgun_Slug_Plus", box(24, 14), {.gates = aimed, .effect = set_off<ten_shards>});

const Kind Flonkzooka_Shot =
    heavy("Flonkzooka_Shot", box(30, 13), {.effect = set_off<rocket_blast>, .ended_by = is_floaty});
const Kind Flonkzooka_Shot_Plus =
    heavy("Flonkzooka_Shot_Plus", box(32, 14), {.effect = set_off<blast_and_shards>});

// Hidden colours count only if they are its target, however many touches it has let pass, while
// plain colours stay open.
const Kind Cripple_Zudo_Dart =
    heavy("Cripple_Zudo_Dart", box(36, 10),
          {.shellpop = 50, .gates = {.hidden_colour = target, .wrapper = patient}, .effect = cripple});

// Floaty and Block ones are passed over entirely, and among blimps only the target counts. A
// wrapper ends the missile with the first touch that counts, whatever pierce is left.
const Kind First_Strike_Missile = heavy(
    "First_Strike_Missile", box(56, 20),
    {.shieldpop = -1,
     .gates = {.colour = patient, .wrapper = patient, .ceramic = patient, .brick = patient, .blimp = target},
     .effect = set_off<strike_blast>,
     .on_rare = OnRare::hit,
     .strike = true,
     .passes = {&Floaty_Branch, &Block_Branch},
     .ended_by = is_wrapper});

// A candidate must match or beat the choice so far in both values. After one with progress 50 and
// layer 3, one with 60 and layer 2 is turned down, while another 50 and 3 takes over. The result
// thus depends on the order of the search and need not be the foremost of all.
Instance* foremost_and_strongest(const Game& g, std::span<const Kind* const> categories, Point centre,
                                 double radius) {
    Instance* pick = nullptr;
    for (const Kind* category : categories)
        for (Instance& flonk : g.in_circle(*category, centre, radius))
            if (!pick || (flonk.progress >= pick->progress && flonk.flonklayer >= pick->flonklayer))
                pick = &flonk;
    return pick;
}
