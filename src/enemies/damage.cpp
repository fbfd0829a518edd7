/*
 * Turns the touch of a shot into a loss from one of the enemy's pools. The enemy's Intake row
 * decides the way: a blunt blow goes to bludgeon, a row with its own function gets everything
 * else, and the rest pass the guard, take the blow and are tested for their end. The shot may be
 * spent or destroyed on the way, so callers must not count on it afterwards.
 */
#include "enemies/damage.h"

#include "enemies/hit.h"
#include "enemies/pops.h"
#include "runtime/numbers.h"

namespace {

// The two rules part at a remnant: with 0.5 left a below_one pool is gone, an at_zero pool still
// holds.
bool is_gone(const Instance& flonk, const Intake& intake) {
    return intake.dies == Dies::at_zero ? flonk.*intake.pool <= 0 : flonk.*intake.pool < 1;
}

// Not a mere question: a shot without leadpop is destroyed by asking.
bool bursts_lead(Game& g, Instance& shot, bool rings) {
    if (shot.leadpop > 0) return true;
    if (rings) g.sound("Lead_Hit");
    g.destroy(shot);
    return false;
}

bool is_open_to(Guard guard, const Instance& shot) {
    const bool lead = guard == Guard::lead || guard == Guard::camo_and_lead;
    const bool camo = guard == Guard::camo || guard == Guard::camo_and_lead;
    return (!lead || shot.leadpop > 0) && (!camo || shot.camopop > 0);
}

void bludgeon(Game& g, Instance& flonk, Instance& shot, const Blow& blow, const Intake& intake) {
    if (blow.guarded && !is_open_to(intake.guard, shot)) return;
    // Rows that leave pool unset lose hitpoints instead.
    double& pool = intake.pool ? flonk.*intake.pool : flonk.hitpoints;
    pool -= shot.LP;
    flonk.jolt = g.frame;
    if (pool < 0) intake.ends(g, flonk, blow);
    g.destroy(shot);
}

}  // namespace

void damage(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    const Intake* intake = find_row<Intake>(flonk);
    if (!flonk.alive || !intake) return;
    if (blow.blunt) return bludgeon(g, flonk, shot, blow, *intake);
    if (intake->own) return intake->own(g, flonk, shot, blow);
    if (!is_gone(flonk, *intake) && gets_through(g, intake->guard, shot, blow))
        intake->strikes ? intake->strikes(g, flonk, shot, blow) : strike(g, flonk, shot, blow, *intake);
    // Asked again outside the guard, so a pool drained by other means ends its owner at the next
    // touch, even by a shot that the guard keeps out.
    if (is_gone(flonk, *intake)) intake->ends(g, flonk, blow);
}

void break_down(Game& g, Instance& flonk, const Blow& blow) {
    break_flonk(g, flonk, blow.cause, blow.breaking);
}

bool gets_through(Game& g, Guard guard, Instance& shot, const Blow& blow) {
    switch (blow.guarded ? guard : Guard::none) {
        case Guard::none:
            break;
        case Guard::lead:
            return bursts_lead(g, shot, blow.cause == Cause::shot);
        case Guard::camo:
            return shot.camopop > 0 || blow.cause == Cause::foam;
        case Guard::camo_on_the_road:
            return shot.camopop > 0 || (blow.cause != Cause::spikes && blow.cause != Cause::glue);
        case Guard::camo_and_lead:
            // The order matters: a shot blind to camouflage flies on, and only one that sees it
            // can break on the lead.
            return shot.camopop > 0 && bursts_lead(g, shot, false);
    }
    return true;
}

bool lands(const Instance& flonk, const Instance& shot, const Blow& blow) {
    return shot.PP >= 1 && !(blow.once && counted(flonk, shot));
}

void wear_down(const Game& g, Instance& flonk, const Instance& shot, const Blow& blow, double& pool,
               double amount) {
    // A harmless shot takes nothing but is still remembered, so its turn is used up.
    if (!harmless(shot)) pool -= amount;
    if (blow.cause != Cause::spikes) count_in(g, flonk, shot);
}

void strike(Game& g, Instance& flonk, Instance& shot, const Blow& blow, const Intake& intake) {
    if (!lands(flonk, shot, blow)) return;
    const double carried = shot.LP + (intake.bonus ? shot.*intake.bonus : 0);
    // The extra is not multiplied: against a shield, LP 1 with shieldpop 2 at force 2 takes 0.25 +
    // 2 * 3 = 6.25.
    wear_down(g, flonk, shot, blow, flonk.*intake.pool, intake.extra + blow.force * carried);
    if (intake.fate == Fate::loses_pierce)
        shot.PP -= blow.costs;
    else if (shot.shieldpop >= 0)
        g.destroy(shot);
}

double full_pool(const Game& g, double base) { return round_up(base * g.bpower); }

void take_shot(Game& g, Instance& flonk, Instance& shot) { damage(g, flonk, shot); }

void take_shot_clinking(Game& g, Instance& flonk, Instance& shot) {
    clink(g);
    damage(g, flonk, shot);
}

void take_spikes(Game& g, Instance& flonk, Instance& spikes) {
    damage(g, flonk, spikes, row_of<Intake>(flonk).spikes);
}
