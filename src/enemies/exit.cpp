/*
 * Makes the player pay for enemies that touch the End. The contact calls judge, which finds the
 * enemy's Toll row or falls back on the common one, reads the price, removes the enemy unless it
 * stays, and lets take_lives charge it. Whether the game is lost is settled by watch_lives, right
 * after a leak and again in every step.
 */
#include "enemies/exit.h"

#include "core/intruders.h"
#include "core/kinds.h"
#include "core/marks.h"
#include "core/panels.h"
#include "enemies/layers.h"

namespace {

struct Price {
    double code, lives;
};
constexpr Price rag_and_solar[] = {{11, 21}, {12, 43}, {13, 87}, {23, 209}, {300, 600}, {2413, 3290}};

double by_layer(const Instance& flonk) { return lives_of(flonk.flonklayer); }
double by_power(const Instance& flonk) { return flonk.dmgpower; }
// A code missing from the table costs its own number, while 12 is found there and costs 43.
double by_rag(const Instance& flonk) {
    const Price* price = find_code<Price>(rag_and_solar, flonk.flonklayer);
    return price ? price->lives : flonk.flonklayer;
}
double by_paint(const Instance& flonk) { return 10 * lives_of(flonk.flonklayer) + 1; }
// Where lives_of gives 4, paint costs 41; a bomb costs the same above code 5, and 40 up to it.
double by_bomb(const Instance& flonk) { return by_paint(flonk) - (flonk.flonklayer <= 5 ? 1 : 0); }
double by_trojan(const Instance& flonk) { return flonk.flonklayer == 1 ? 25 : by_paint(flonk); }

constexpr Toll common_toll{by_layer, false};

// Waves that go on behind a win take it back from nobody but him who plays on.
void watch_lives(Game& g, Instance&) {
    if (g.life <= 0 && !(g.won_early && g.count(Victory) > 0)) lose(g);
}

// With 200 points and a dmgreduction of 2, a worth of 40 costs 20 lives and 200 * 20 / 400 = 10
// points.
void take_lives(Game& g, const Toll& toll, double worth) {
    constexpr double all_points = 400;  // are gone with so many lives
    const double lost = worth / g.dmgreduction;
    g.life -= lost;
    if (!toll.dearly && g.points > 0) g.points -= g.points * lost / all_points;
    // Set before the tell, so that whoever hears life_lost finds this leak.
    g.leak = {.ouch = toll.dearly ? worth : lost, .singly = toll.dearly};
    g.tell(&Species::life_lost);
}

// Lanes may pass the exit on their way out, so most flonks are only let through in the second half.
void judge(Game& g, Instance& end, Instance& flonk) {
    const Toll* its_own = find_row<Toll>(flonk);
    const Toll& toll = its_own ? *its_own : common_toll;
    if (!toll.lives || (!toll.anywhere && !is_bound_for_exit(flonk))) return;
    // Read while the flonk is still there; destroying it comes after.
    const double worth = toll.lives(flonk);
    if (!toll.stays) g.destroy(flonk);
    // After a loss enemies are still removed here, but cost nothing more.
    if (g.outcome == Outcome::lost) return;
    take_lives(g, toll, worth);
    if (worth > 0) {
        g.sound("Life_Lost");
        show_lost_life(g, flonk);
        blame(g, flonk, worth / g.dmgreduction);
    }
    watch_lives(g, end);
}

const Sprite End_Spr{.name = "End_Spr", .width = 64, .height = 64};

}  // namespace

const Toll rag_toll{by_rag}, solar_toll{by_rag};
const Toll minion_toll{by_power}, boss_toll{.lives = by_power, .stays = true};
const Toll bomb_toll{.lives = by_bomb, .dearly = true}, paint_toll{.lives = by_paint, .dearly = true};
const Toll trojan_toll{.lives = by_trojan, .dearly = true};
const Toll comet_toll{.lives = [](const Instance&) { return 150.0; }, .dearly = true};
const Toll free_toll{[](const Instance&) { return 0.0; }}, no_toll{nullptr};

const Kind End{.name = "End",
               .sprite = &End_Spr,
               .create = [](Game& g, Instance&) { g.time = 0; },
               .step = watch_lives,
               .contacts = {{&Flonk, judge}},
               .draw = [](const Game&, const Instance&, Canvas&) {},
               .judges = Judges::first};
