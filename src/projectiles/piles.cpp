// Piles that are thrown onto the road, or laid there, and wait for flonks.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

#include <algorithm>

const Kind Foam = shot("Foam", nullptr, disc(30),
                       {.shieldpop = -1, .faces = Faces::anywhere, .depth = on_the_road, .lands = 5});

// --- piles of spikes: their picture shows how many are left

static Kind spikes(const char* name, const char* picture, double shieldpop, double shellpop = 0,
                   double wears = 2) {
    ShotRow row;
    row.shieldpop = shieldpop;
    row.shellpop = shellpop;
    row.faces = Faces::anywhere;
    row.wears = wears;
    row.depth = on_the_road;
    row.lands = 5;
    return shot(name, &Spike_Proj, {26, 26, Shape::disc, 6, 0.5, picture}, row);
}
const Kind Spike_Pile = spikes("Spike_Pile", "Big_Spikes", 1);
const Kind Banana_Pile = spikes("Banana_Pile", "Banana_Spikes", 1);
const Kind Shredr_Pile = spikes("Shredr_Pile", "Zudo_Shredr_spike_spr", 12, 3);
const Kind Titanium_Pile = spikes("Titanium_Pile", "Titanium_Spikes_spr", 12, 0, 4);

// --- balls, mines and walls

const Kind Spikeball_Pile =
    shot("Spikeball_Pile", &Spike_Proj, {30, 30, Shape::disc, 1, 0.5, "Spike_Ball_Pile"},
         {.shieldpop = 24, .armourpop = 3, .faces = Faces::anywhere, .depth = on_the_road, .lands = 5});

// These blow up when they end, however that comes.
static const Throw last_word{
    .kind = &Small_Explosion, .LP = 3, .PP = 25, .leadpop = 1, .lifetime = 8, .scale = 1.3};
const Kind Spiked_Mine = shot("Spiked_Mine", &Spike_Proj, disc(30),
                              {.shieldpop = 24,
                               .armourpop = 3,
                               .faces = Faces::anywhere,
                               .depth = on_the_road,
                               .lands = 5,
                               .burst = {last_word},
                               .bursts = Bursts::always});
const Kind Spiked_Wall = shot("Spiked_Wall", &Spike_Proj, box(64, 44),
                              {.LP = 3,
                               .shieldpop = -0.25,
                               .armourpop = 3,
                               .faces = Faces::as_it_was,
                               .depth = on_the_road,
                               .lands = 5,
                               .burst = {last_word},
                               .bursts = Bursts::always});

static void build_wall(Game& g, Instance& cursor) {
    Instance& wall = g.create(Spiked_Wall, cursor.x, cursor.y);
    hand_over(g, wall, {8, 1500, 1, 1, 900});
    wall.xscale = wall.yscale = 1.25;
    g.destroy(cursor);
}
const Kind Wall_Place = cursor("Wall_Place", build_wall);

// --- stars and planets: the more pierce, the larger; some of them grow back

template <int full>
static void grow_back(Game&, Instance& pile) {
    if (pile.PP < full) pile.PP += 1;
}
const Kind Planetery_Pile =
    shot("Planetery_Pile", &Spike_Proj, disc(34),
         {.shieldpop = 35, .faces = Faces::anywhere, .girth = {0.5, 0.01}, .depth = on_the_road, .lands = 4});
const Kind Star_Pile = shot("Star_Pile", &Spike_Proj, disc(36),
                            {.shieldpop = 35,
                             .faces = Faces::anywhere,
                             .girth = {0.5, 0.001},
                             .depth = on_the_road,
                             .lands = 3,
                             .clock = {.first = 2, .every = 2, .run = grow_back<1000>}});
const Kind Sun_Pile = shot("Sun_Pile", &Spike_Proj, disc(36),
                           {.shieldpop = -1,
                            .faces = Faces::anywhere,
                            .girth = {0.3, 0.01},
                            .depth = on_the_road,
                            .lands = 3,
                            .clock = {.first = 2, .every = 3, .run = grow_back<120>}});

// --- a force shield pushes everybody back and fades as it is used up

static void fade(Game&, Instance& shield) {
    shield.count = std::max(shield.count, shield.PP);
    shield.alpha = shield.PP / shield.count;
    shield.xscale = shield.yscale = 1;
}
const Kind Spactory_Shield = shot("Spactory_Shield", &Spike_Proj, disc(40),
                                  {.shieldpop = -0.25,
                                   .faces = Faces::as_it_was,
                                   .depth = on_the_road,
                                   .lands = 3,
                                   .afflicts = {Ailment::distraction, 1.1, 30},
                                   .fly = fade});

// --- a spike that goes for blimps instead of waiting for them

static void set_out(Game& g, Instance& spike) {
    if (!g.find(spike.target)) g.destroy(spike);
    spike.count = 1;
}
static void chase(Game& g, Instance& spike) {
    const Instance* prey = spike.count == 1 ? g.find(spike.target) : nullptr;
    if (prey) g.head_for(spike, prey->x, prey->y, 14);
}
const Kind Trvlr_Spike = shot("Trvlr_Spike", &Projectile, disc(20),
                              {.shellpop = 3, .clock = {.first = 6, .run = set_out}, .fly = chase});
