// The spike factories: they shoot at nobody, but throw piles onto the barest road in reach while flonks live.
#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

namespace {

// The larger number stands for no limit at all: it serves as the range of one factory and as the
// extra reach of the spike rings.
constexpr double reach = 95, any_distance = 100000;

// From tier 3 on its piles burst lead.
Kind factory(TowerRow row, double range = reach) {
    // Range, camo and lead are set over whatever the row holds. A factory that needs another range
    // must pass it as the second argument, as Spike_Storm does.
    row.range = range;
    row.camo = 1;
    row.lead = row.place.tier >= 3;
    return tower(row);
}

}  // namespace

// In the plain tiers the second number of the gun equals the size of the heap, 6 and 6 here. They
// are separate arguments, and nothing keeps them equal.
const Kind Spike_Factory = factory({
    .name = "Spike_Factory",
    .place = {Family::SF, 0},
    .guns = {road_gun(61, 6, heap(Spike_Pile, 6))},
});

const Kind Bigger_Piles = factory({
    .name = "Bigger_Piles",
    .place = {Family::SF, 1},
    .price = 700,
    .guns = {road_gun(61, 12, heap(Spike_Pile, 12))},
});

// The same heap of 12 as before, but about twice as often: a period of 31 instead of 61.
const Kind Faster_Piling = factory({
    .name = "Faster_Piling",
    .place = {Family::SF, 2},
    .price = 1250,
    .guns = {road_gun(31, 12, heap(Spike_Pile, 12))},
});

// --- balls, mines, and a wall where the player wants it

const Kind Spikeball_Factory = factory({
    .name = "Spikeball_Factory",
    .place = {Family::SF, 3, Way::L},
    .price = 2400,
    .guns = {road_gun(28, 21, heap(Spikeball_Pile, 21))},
});

// Here the gun's second number, 96, is far above the heap's 21, so the pairing of the smaller
// tiers must not be carried over to the mines.
const Kind Spiked_Mines = factory({
    .name = "Spiked_Mines",
    .place = {Family::SF, 4, Way::L},
    .price = 8500,
    .guns = {road_gun(15, 96, heap(Spiked_Mine, 21))},
});

const Kind Spike_Wall = factory({
    .name = "Spike_Wall",
    .place = {Family::SF, 5, Way::L},
    .price = 13500,
    .guns = {road_gun(13, 100, heap(Spiked_Mine, 25))},
    .ability = {.from = 40, .cap = 40, .act = sends_out<Wall_Place>},
});

// --- larger and larger piles

const Kind Titanium_Spikes = factory({
    .name = "Titanium_Spikes",
    .place = {Family::SF, 3, Way::M},
    .price = 3000,
    .picture = "Titanium_Factory_Spr",
    .guns = {road_gun(31, 24, heap(Titanium_Pile, 24, 1800))},
});

// The period stays at 31 and the heap grows from 24 to 75, so each throw brings about three times
// as much.
const Kind Planetery_Spikes = factory({
    .name = "Planetery_Spikes",
    .place = {Family::SF, 4, Way::M},
    .price = 7800,
    .guns = {road_gun(31, 75, heap(Planetery_Pile, 75, 1950))},
});

// It throws about a third as often as the tier before, 91 against 31, but a heap of 1000 against
// 75 more than makes up for it.
const Kind Nebula = factory({
    .name = "Nebula",
    .place = {Family::SF, 5, Way::M},
    .price = 25000,
    .guns = {road_gun(91, 600, heap(Star_Pile, 1000, 2250))},
});

// --- piles that shred blimps, then spikes that go and find them

constexpr double hunt = 60;  // frames that such a spike lasts

// This gun looks for blimps and not for a road, and at any distance. It takes its first delay from
// road_gun, so that both guns of a tower start together even if that delay changes.
static Gun spike_ring(double period, double stun_step, int spikes, double LP) {
    return {.manner = {.look = leading_blimp,
                       .gate = StunGate::zero_or_less,
                       .further = any_distance,
                       .faces = nullptr},
            .first = road_gun.first,
            .period = period,
            .stun_step = stun_step,
            .volley = {{.shot = &Trvlr_Spike,
                        .speed = 11,
                        .LP = LP,
                        .lifetime = hunt,
                        .aim = Aim::ring,
                        .count = spikes}}};
}

const Kind Zudo_Shredr = factory({
    .name = "Zudo_Shredr",
    .place = {Family::SF, 3, Way::R},
    .price = 3400,
    .guns = {road_gun(16, 12, heap(Shredr_Pile, 12))},
});

// The piles and the ring have separate periods, 14 and 12, so they drift apart after the start.
// The ring sends 8 spikes with a LP of 1.
const Kind Trvlr_Spikes = factory({
    .name = "Trvlr_Spikes",
    .place = {Family::SF, 4, Way::R},
    .price = 6600,
    .guns = {road_gun(14, 12, heap(Shredr_Pile, 12)), spike_ring(12, 8, 8, 1)},
});

// A row along the top of the field, and one along its bottom.
static void rain_spikes(Game& g, const Instance& factory, const Instance& blimp) {
    // The 16 spikes of a row stand at x 64, 114 and so on up to 814, and two rows make 32 in one
    // call.
    constexpr int in_a_row = 16;
    constexpr double left = 64, apart = 50, speed = 14;
    for (double y : {0, 480})
        for (int n = 0; n < in_a_row; n++) {
            // The PP grows with the factory's own buff. It has to be added by hand, since strike
            // is given the finished numbers and not the tower.
            Instance& spike = strike(g, {&Trvlr_Spike, 5, 1 + factory.ppbuff, hunt}, {left + n * apart, y});
            // The target is stored as an id, and the spike is also given its first heading at
            // once, towards where the blimp is now.
            spike.target = blimp.id;
            g.head_for(spike, blimp.x, blimp.y, speed);
        }
}

// The search must come first: it leaves the id of the blimp it found in factory.target, which the
// same line then looks up. Without a blimp the rain is left out, but the piles still fall on each
// piece of road.
static void storm(Game& g, Instance& factory) {
    if (leading_blimp(g, factory)) rain_spikes(g, factory, *g.find(factory.target));
    for (const Instance& road : g.all(Path)) strike(g, {&Shredr_Pile, 1, 8, 150}, {road.x, road.y});
}

// The wide range is passed beside the row, because factory would overwrite a range written inside
// it. The ability repeats storm every 5 frames while it lasts, so rows of spikes follow one
// another.
const Kind Spike_Storm = factory(
    {
        .name = "Spike_Storm",
        .place = {Family::SF, 5, Way::R},
        .price = 15500,
        .guns = {road_gun(10, 12, heap(Shredr_Pile, 12)), spike_ring(10, 12, 10, 2)},
        .ability = {.from = 50, .cap = 50, .delay = 5, .period = 5, .lasts = 55, .act = storm},
    },
    any_distance);

// --- barriers that push flonks back

const Kind Shield_Generator = factory({
    .name = "Shield_Generator",
    .place = {Family::SF, 3, Way::special},
    .price = 3500,
    .guns = {road_gun(105, 105, heap(Spactory_Shield, 105, 1300))},
});

// Against the tier before, the shield grows from 105 to 305 and comes more often, every 70 frames
// instead of 105.
const Kind Ultra_Forcefield_Generator = factory({
    .name = "Ultra_Forcefield_Generator",
    .place = {Family::SF, 4, Way::special},
    .price = 11500,
    .guns = {road_gun(70, 305, heap(Spactory_Shield, 305, 1800))},
});

static void close_the_road(Game& g, Instance&) {
    // A strike takes no finish, so the look is set on the instance it returns. Each piece of road
    // gets its own barrier, however many already lie there.
    for (const Instance& road : g.all(Path))
        strike(g, {&Spactory_Shield, 2, 750, 750}, {road.x, road.y}).sprite = &Lockdown_spr;
}

// The volley is written out because it needs a LP of 2 and another look besides. The gun's second
// number is again the product of both, 2 * 410 = 820.
const Kind Lockdown_Factory = factory({
    .name = "Lockdown_Factory",
    .place = {Family::SF, 5, Way::special},
    .price = 42500,
    .guns = {road_gun(50, 820,
                      {.shot = &Spactory_Shield,
                       .speed = 13,
                       .LP = 2,
                       .PP = 410,
                       .lifetime = 1800,
                       .finish = looks_like<Lockdown_spr>})},
    .ability = {.from = 60, .act = close_the_road},
});
