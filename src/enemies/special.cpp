/*
 * Turns a row of looks, speeds and events into a finished kind of flonk. special() puts that row
 * among the kind's own rows, and the events shared by all such kinds look it up there through
 * row(). A newborn gets its path and its radiation alarm before its own birth event runs. After
 * that each step destroys it if its code is below 1, or else dresses it and sets its speed. Damage
 * comes in through the row's intake, spikes or radiation.
 */
#include "enemies/special.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/illnesses.h"
#include "enemies/layers.h"
#include "enemies/pops.h"

namespace {

const SpecialRow& row(const Instance& flonk) { return row_of<SpecialRow>(flonk); }

constexpr HitRules splitting{.once = false,
                             .first_pop = true,
                             .thaws = false,
                             .shatter = Shatter::never,
                             .offsets = {.half = {0.001, 0.002},
                                         .single = 0.001,
                                         .zebra_pair = 0.002,
                                         .rainbow = {.four = 0.003, .two = 0.002, .one = 0.001}},
                             .inherits = Inherits::illnesses,
                             .copies_are = &Normal_Flonk_Branch};

void begin(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    flonk.bigflonk = row(flonk).bigflonk;
    flonk.normal = 1;
    watch_for_radiation(g, flonk);
    row(flonk).born(g, flonk);
}

void dress(Game& g, Instance& flonk) {
    shake_off(g, flonk);
    if (flonk.flonklayer >= 1) row(flonk).dress(g, flonk);
}

void walk(Game& g, Instance& flonk) {
    if (flonk.flonklayer < 1) return g.destroy(flonk);
    // Dressing shakes off glue and frost first, so pace() can only find a distraction or a stun. A
    // stun of 1 stops it, a distraction of 1 drives it back at 3 times bspeed.
    dress(g, flonk);
    flonk.path_speed = flonk.fast =
        pace(g, flonk, row(flonk).speed(g, flonk), {.stunned = 0, .distracted = -3});
}

void radiate(Game& g, Instance& flonk) {
    if (!radiation_ticks(g, flonk)) return;
    flare(g, flonk);
    // Read before the tick, because the tick may change the code. What was white goes on as pink,
    // whatever code the tick left.
    const bool white = same_code(flonk.flonklayer, layer_code::white);
    take_tick(g, flonk, splitting);
    if (white) flonk.flonklayer = layer_code::pink;
}

}  // namespace

void peel(Game& g, Instance& flonk, Instance& shot, const Blow& blow, double costs) {
    if (shot.PP <= 0 || (blow.once && counted(flonk, shot))) return;
    wear_down(g, flonk, shot, blow, flonk.flonklayer, shot.LP);
    // The price is the same whatever the damage, and need not be covered: a shot with 2 PP still
    // hits at a cost of 5.
    shot.PP -= costs;
    pop(g, flonk);
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

void prick(Game& g, Instance& flonk, Instance& spikes) { take_hit(g, flonk, spikes, splitting); }

Kind special(const char* name, const SpecialRow& numbers) {
    std::vector<AnyRow> rows = numbers.rows;
    // The kind holds on to this pointer after the call, while the argument may be a temporary,
    // hence kept().
    rows.emplace_back(&kept(numbers));
    if (numbers.intake) rows.emplace_back(numbers.intake);
    return {.name = name,
            .parent = &Flonk,
            .groups = numbers.intake ? std::vector{&Normal} : std::vector<const Kind*>{},
            .sprite = &numbers.sprite,
            .create = begin,
            .destroy = numbers.ends,
            .alarm = flonk_alarms({{0, numbers.clock}, {timer::radiation, radiate}}),
            .step = walk,
            .contacts = {{&Projectile, take_shot},
                         {&Spike_Proj, numbers.feels_spikes ? take_spikes : no_contact}},
            .dress = dress,
            .rows = rows};
}
