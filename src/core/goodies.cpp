/*
 * Sends guests onto the field as a run's points pass thresholds, and switches off worn goodies in
 * the career. The run's use counters tie it together: scr_Goodie_Use compares the score with
 * thresholds reckoned from them, and each sender raises its own counter, which moves the next
 * threshold on.
 */
#include "core/goodies.h"

#include "core/kinds.h"
#include "core/sender.h"
#include "enemies/kinds.h"

namespace {

using namespace goodie;

// Both ends count. Only what is worn changes, so a goodie in another state keeps it.
void take_off(Career& career, int first, int last) {
    for (int goodie = first; goodie <= last; goodie++)
        if (career.wears(goodie)) career.goodies[goodie] = Career::switched_off;
}

// From the left, anywhere between two heights and two speeds.
Instance& fly_in(Game& g, const Kind& kind, double top, double bottom, double slow, double fast) {
    Instance& guest = g.create(kind, -96, g.dice.between(top, bottom));
    guest.speed = g.dice.between(slow, fast);
    return guest;
}

// One use is counted for each call, however many spawn points send a blimp.
void send_blimp(Game& g, const Kind& kind, double& uses) {
    for (Instance& spawn : g.all(FlonkSpawn)) {
        Instance& blimp = g.create(kind, spawn.x, spawn.y);
        blimp.shell = blimp.maxshell = 999'000;
        blimp.flonklayer = blimp.flonkmaxlayer = 40'000;
    }
    uses += 1;
}

void send_storm(Game& g) {
    constexpr double way = 1200;
    for (int n = 0; n < 10; n++) {
        Instance& guest = fly_in(g, obj_Supra_Storm, 32, 464, 1, 4);
        // The alarm is set for when the guest has covered 1200 at its starting speed: 300 frames
        // at speed 4, 1200 at speed 1.
        g.set(guest, 0, way / guest.speed);
    }
    g.superGoodieUse += 1;
}

void send_love(Game& g) {
    for (int n = 0; n < 6; n++) g.create(obj_Love_Flonk, g.dice.between(96, 828), 540);
    g.loveGoodieUse += 1;
}

void send_saucer(Game& g) {
    fly_in(g, obj_ULO, 48, 240, 3, 4);
    g.uloGoodieUse += 1;
}

}  // namespace

void scr_Monkey_Goodie_Off(Career& career) { take_off(career, 1, 5); }
void scr_Flonk_Goodie_Off(Career& career) { take_off(career, 6, 10); }

void bring_piggy_bank(Game& g) {
    if (g.career.uses(piggy_bank)) g.wealthiness += 1;
}

// Nobody sets out who could hold up a victory, or take it away.
void scr_Goodie_Use(Game& g, Instance&) {
    if (is_decided(g)) return;
    const double score = g.points;
    if (score >= 75'000 && g.litGoodieUse == 0) send_blimp(g, obj_Lit_Zudo, g.litGoodieUse);
    if (score >= 100'000 * (g.superGoodieUse + 1) && g.career.uses(storm)) send_storm(g);
    if (score >= 50'000 * (g.loveGoodieUse + 1) && g.career.uses(love)) send_love(g);
    // Must follow the first sending, which makes the counter 1. A score that leaps from below
    // 75,000 to 400,000 therefore brings two rounds in one call; the third waits for 750,000.
    if (score >= 375'000 * g.litGoodieUse && g.litGoodieUse >= 1) send_blimp(g, obj_Lit_Zudo, g.litGoodieUse);
    if (score >= 666'000 * (g.badGoodieUse + 1)) send_blimp(g, obj_BAD, g.badGoodieUse);
    if (score >= 0 && g.uloGoodieUse == 0) send_saucer(g);
}
