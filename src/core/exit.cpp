#include "core/exit.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "core/panels.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// What a flonk holds back: its own pool, and the flonks that come out of it.
struct Worth {
    double code, pool;
    int children = 0;
    double child = 0;
};
constexpr Worth worths[] = {
    {1.5, 1, 3, 1},     {2.5, 1, 3, 2},    {3.5, 1, 3, 3},    {4.5, 1, 3, 4},      {5.5, 1, 3, 5},
    {6, 1, 2, 5},       {6.1, 1, 2, 5},    {6.5, 1, 3, 6},    {7, 1, 2, 6},        {7.5, 1, 3, 7},
    {8, 1, 2, 7},       {8.5, 1, 3, 8},    {18, 10, 2, 8},    {19, 10, 2, 8},      {48, 30, 2, 18},
    {49, 30, 2, 18},    {93, 75, 4, 18},   {348, 300, 4, 48}, {1248, 900, 3, 348}, {5248, 4000, 3, 1248},
    {68.5, 60, 4, 8.5}, {351, 303, 6, 48}, {593, 500, 8, 93}, {318, 300, 10, 18},
};

struct Price {
    double code, lives;
};
// The largest leave more than one kind of flonk behind.
constexpr Price large[] = {{248, 1252},   {918, 5910},    {2593, 14044},   {3318, 13386},
                           {3351, 13386}, {17248, 55504}, {10068.5, 13700}};
constexpr Price rag_and_solar[] = {{11, 21}, {12, 43}, {13, 87}, {23, 209}, {300, 600}, {2413, 3290}};

const Price* find_price(std::span<const Price> prices, double code) {
    auto found =
        std::ranges::find_if(prices, [&](const Price& price) { return same_code(price.code, code); });
    return found == prices.end() ? nullptr : &*found;
}

double by_layer(const Instance& flonk) { return lives_of(flonk.flonklayer); }
double by_power(const Instance& flonk) { return flonk.dmgpower; }
double by_rag(const Instance& flonk) {
    const Price* price = find_price(rag_and_solar, flonk.flonklayer);
    return price ? price->lives : flonk.flonklayer;
}
double by_paint(const Instance& flonk) { return 10 * lives_of(flonk.flonklayer) + 1; }
double by_bomb(const Instance& flonk) { return by_paint(flonk) - (flonk.flonklayer <= 5 ? 1 : 0); }
double by_trojan(const Instance& flonk) { return flonk.flonklayer == 1 ? 25 : by_paint(flonk); }

constexpr Toll common_toll{by_layer, false};

// Waves that go on behind a win take it back from nobody but him who plays on.
void watch_lives(Game& g, Instance&) {
    if (g.life <= 0 && !(g.won_early && g.count(Victory) > 0)) lose(g);
}

void take_lives(Game& g, const Toll& toll, double worth) {
    constexpr double all_points = 400;  // are gone with so many lives
    const double lost = worth / g.dmgreduction;
    g.life -= lost;
    if (!toll.dearly && g.points > 0) g.points -= g.points * lost / all_points;
    g.leak = {.ouch = toll.dearly ? worth : lost, .singly = toll.dearly};
    g.tell(&Species::life_lost);
}

// Lanes may pass the exit on their way out, so most flonks are only let through in the second half.
void judge(Game& g, Instance& end, Instance& flonk) {
    const Toll* its_own = find_row<Toll>(flonk);
    const Toll& toll = its_own ? *its_own : common_toll;
    if (!toll.lives || (!toll.anywhere && flonk.progress <= 0.5)) return;
    if (toll.stays && g.outcome == Outcome::lost) return;
    const double worth = toll.lives(flonk);
    if (!toll.stays) g.destroy(flonk);
    take_lives(g, toll, worth);
    if (worth > 0) {
        g.sound("Life_Lost");
        show_lost_life(g, flonk);
    }
    watch_lives(g, end);
}

const Sprite End_Spr{.name = "End_Spr", .width = 64, .height = 64};

}  // namespace

double lives_of(double code) {
    constexpr double guests = 30'000;  // what is left of one that a great score brings costs nothing
    if (code >= guests) return 0;
    if (const Price* price = find_price(large, code)) return price->lives;
    for (const Worth& worth : worths)
        if (same_code(code, worth.code)) return worth.pool + worth.children * lives_of(worth.child);
    const double whole = std::floor(code + 1e-5);
    return same_code(code, whole) ? std::max(0.0, whole) : lives_of(whole);  // a 5.1 is a 5
}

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
