/*
 * Lays out the pages of everybody who can be called into a sandbox, and carries out a single call.
 * call creates a sender of its own for each call, then either hands a boss to call_boss or arms
 * one slot of that sender with layer, type, pool and amount. The slot's alarm does the spawning,
 * and alarm 0 ends the sender.
 */
#include "modes/sandbox_calls.h"

#include "modes/kinds.h"
#include "modes/sandbox_bosses.h"
#include "spawner/spawner.h"

namespace {

using namespace layer_code;
using namespace variant;
using namespace graded_type;

constexpr int special_slot = 10, batch_size = 20;

constexpr double walkers[] = {red,    orange, blue,  cyan,  green,   lime,      yellow,  amber, pink,
                              purple, black,  white, zebra, rainbow, prismatic, ceramic, brick};

struct Hull {
    double code, pool;  // before the run's own factor
};
constexpr Hull hulls[] = {  // that differ from what their layer code usually has
    {LPZ, 500},
    {storm_LPZ, 3500},
    {mega_BRC, 1500},
    {prismatic_HTA, 10000}};

// --- pools

double shield_around(double code) {
    return code + (code == black ? 2 : code == zebra ? 4 : code > zebra ? 7 : 0);
}

double armour_of_special(const Call& it) {
    // Type codes have to be 1 to 7 here, hence the shift by one. Type 3 at grade 5 has 0 + 12 * 5
    // = 60; type 4 has 80 at any grade.
    constexpr double by_grade[] = {0, 8, 12, 0, 10, 30, 0}, steady[] = {0, 0, 0, 80, 0, 0, 250};
    const int type = static_cast<int>(it.type) - 1;
    return steady[type] + by_grade[type] * it.code;
}

// Specials have to leave first, as their code is a grade and not a layer code for layer_row. Only
// the last case heeds the run's bpower: at 1.5, LPZ has 500 * 1.5 = 750.
double pool_of(const Game& g, const Call& it) {
    if (it.sort == Call::special) return armour_of_special(it);
    if (it.sort == Call::batch) return it.code + 7;
    if (it.type == shielded) return shield_around(it.code);
    if (it.type == electric) return 2 * shield_around(it.code);
    const Hull* hull = find_code<Hull>(hulls, it.code);
    const LayerRow& usual = *layer_row(it.code);
    const double pool = (hull ? hull->pool : usual.armour + usual.shell) * g.bpower;
    return it.code > brick ? round_half_up(pool) : pool;
}

// --- pages

CallPage in_every_coat(double code) {
    // Counts through the type codes, so those from plain to regrow_tattered must follow each other
    // in steps of one.
    CallPage page;
    for (double type = plain; type <= regrow_tattered; type++) page.push_back({code, type});
    return page;
}

CallPage of_type(double type, std::initializer_list<double> codes, Call::Sort sort = Call::flonk) {
    CallPage page;
    for (const double code : codes) page.push_back({code, type, sort});
    return page;
}

// First 17 pages of walkers, then 9 that are written out, then one for each of the 13 boss
// families: 39 in all.
std::vector<CallPage> lay_out() {
    std::vector<CallPage> pages;
    for (const double code : walkers) pages.push_back(in_every_coat(code));
    pages.insert(pages.end(),
                 {of_type(plain, {blue, pink, rainbow, ceramic, mini}, Call::batch),
                  of_type(plain, {mini, HTA, ZUDO, DDT, LPZ, BRC, BFB, ZOMG}),
                  of_type(shielded, {mini, HTA, ZUDO, DDT, BRC, BFB, ZOMG}),
                  of_type(plain, {rocket, storm_LPZ, mega_BRC, called_deadly_DDT, prismatic_HTA, party}),
                  of_type(stuffed, {1, 2, 3, 4, 5}, Call::special),
                  of_type(ninja, {1, 2, 3, 4, 5, 10}, Call::special),
                  of_type(robo, {1, 2, 3, 4, 5, 10}, Call::special),
                  of_type(barrier, {1, 2, 3, 4, 5, 6}, Call::special),
                  {{10, planetarium, Call::special},
                   {20, planetarium, Call::special},
                   {9, spectrum, Call::special},
                   {1, patrol, Call::special}}});
    for (const std::vector<const Kind*>& family : callable_bosses()) {
        pages.emplace_back();
        for (const Kind* boss : family) pages.back().push_back({.boss = boss});
    }
    return pages;
}

// --- the sender of one call

// Where the wave chooses the lane, chance does so here.
void roll_lane(Game& g, Instance&) { g.cycle = 1 + g.dice.whole_below(4); }

// The long span is for a batch: 20 at 30 frames apart take about 600, and alarm 0 must not end the
// sender before that.
void begin_call(Game& g, Instance& sender) {
    constexpr double longest_call = 700;
    g.cycle = 1;
    g.set(sender, 0, longest_call);
}

}  // namespace

const Kind sandbox_sender{
    .name = "sandbox_sender",
    .create = begin_call,
    .alarm = alarms(
        {{0, end_now}, {1, spawn<1, Form::sandbox>}, {special_slot, spawn<special_slot, Form::special>}}),
    .step = roll_lane};

const std::vector<CallPage>& call_pages() {
    static const std::vector<CallPage> pages = lay_out();
    return pages;
}

// The boss is asked for first, since a boss call leaves its sort at flonk and its codes at 0.
Group guest_of(const Call& it) {
    if (it.boss) return named(0, 1, *it.boss, 1);
    if (it.sort == Call::special) return named(0, 1, *kind_sent(it.code, it.type, Form::special), it.code);
    return {0, it.sort == Call::batch ? batch_size : 1, it.type, it.code};
}

void call(Game& g, const Call& it, Point button) {
    constexpr double short_call = 70, delay = 30;
    Instance& sender = g.create(sandbox_sender, button.x, button.y);
    if (it.boss) return call_boss(g, *it.boss, button);
    // Replaces the 700 from begin_call, so it has to come after the creation. A boss call has
    // returned by now: its sender keeps the long span, with no slot armed.
    if (it.sort != Call::batch) g.set(sender, 0, short_call);
    // With a wavesqueeze of 0.5 the delay is 30 / 1.5 = 20.
    arm_slot(g, sender, it.sort == Call::special ? special_slot : 1,
             {.layer = it.code,
              .type = it.type,
              .shield = pool_of(g, it),
              .amount = static_cast<double>(guest_of(it).amount),
              .delay = delay / (1 + g.wavesqueeze)},
             1);
}
