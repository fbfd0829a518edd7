// Piles that are thrown onto the road, or laid there, and wait for flonks.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

#include <algorithm>

// Foam is a channel of its own.
const Kind Foam = pile("Foam", nullptr, disc(30), {.shieldpop = -1, .faces = Faces::anywhere, .lands = 5});

// --- piles of spikes: their picture shows how many are left

static Kind spikes(const char* name, const char* picture, ShotRow row) {
    constexpr int stages = 6;
    row.faces = Faces::anywhere;
    row.lands = 5;
    return pile(name, &Spike_Proj, named(picture, disc(26, stages)), row);
}
const Kind Spike_Pile = spikes("Spike_Pile", "Big_Spikes", {.shieldpop = 1, .wears = 2});
const Kind Banana_Pile = spikes("Banana_Pile", "Banana_Spikes", {.shieldpop = 1, .wears = 2});
const Kind Shredr_Pile =
    spikes("Shredr_Pile", "Zudo_Shredr_spike_spr", {.shieldpop = 12, .shellpop = 3, .wears = 2});
const Kind Titanium_Pile = spikes("Titanium_Pile", "Titanium_Spikes_spr", {.shieldpop = 12, .wears = 4});

// --- balls, mines and walls

const Kind Spikeball_Pile = pile("Spikeball_Pile", &Spike_Proj, named("Spike_Ball_Pile", disc(30)),
                                 {.shieldpop = 24, .armourpop = 3, .faces = Faces::anywhere, .lands = 5});

// These blow up when they end, however that comes.
static const Throw last_word{
    .kind = &Small_Explosion, .LP = 3, .PP = 25, .leadpop = 1, .lifetime = blast_frames, .scale = 1.3};
const Kind Spiked_Mine = pile("Spiked_Mine", &Spike_Proj, disc(30),
                              {.shieldpop = 24,
                               .armourpop = 3,
                               .faces = Faces::anywhere,
                               .lands = 5,
                               .burst = {last_word},
                               .bursts = Bursts::always});
const Kind Spiked_Wall = pile("Spiked_Wall", &Spike_Proj, box(64, 44),
                              {.LP = 3,
                               .shieldpop = -0.25,
                               .armourpop = 3,
                               .faces = Faces::as_it_was,
                               .lands = 5,
                               .burst = {last_word},
                               .bursts = Bursts::always});

static void build_wall(Game& g, Instance& cursor) {
    Instance& wall = g.create(Spiked_Wall, cursor.x, cursor.y);
    hand_over(g, wall, {.LP = 8, .PP = 1500, .leadpop = 1, .camopop = 1, .lifetime = 900});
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
    pile("Planetery_Pile", &Spike_Proj, disc(34),
         {.shieldpop = 35, .faces = Faces::anywhere, .girth = {.base = 0.5, .each = 0.01}, .lands = 4});
const Kind Star_Pile = pile("Star_Pile", &Spike_Proj, disc(36),
                            {.shieldpop = 35,
                             .faces = Faces::anywhere,
                             .girth = {.base = 0.5, .each = 0.001},
                             .lands = 3,
                             .second_clock = {.first = 2, .every = 2, .run = grow_back<1000>}});
const Kind Sun_Pile = pile("Sun_Pile", &Spike_Proj, disc(36),
                           {.shieldpop = -1,
                            .faces = Faces::anywhere,
                            .girth = {.base = 0.3, .each = 0.01},
                            .lands = 3,
                            .second_clock = {.first = 2, .every = 3, .run = grow_back<120>}});

// --- a force shield pushes everybody back and fades as it is used up

namespace {
struct Force {
    double maxPP = 0;
};
}  // namespace

static void fade(Game&, Instance& shield) {
    double& maxPP = own<Force>(shield).maxPP;
    maxPP = std::max(maxPP, shield.PP);
    shield.alpha = maxPP > 0 ? shield.PP / maxPP : 0;
    shield.xscale = shield.yscale = 1;
}
// Only whom it hurts, and as long as he leaves something of it, or it would hold him for ever.
static void push_back(Game& g, Instance& shield, Instance& flonk) {
    if (shield.PP > 0 && shield.PP < g.PP_before) afflict(g, shield, flonk, distract(1.1, 30));
}
const Kind Spactory_Shield =
    pile("Spactory_Shield", &Spike_Proj, disc(40),
         {.shieldpop = -0.25, .faces = Faces::as_it_was, .lands = 3, .fly = fade, .touch = push_back});
const Sprite Lockdown_spr{.name = "Lockdown_spr", .width = 44, .height = 44, .shape = Shape::disc};

// --- a spike that goes for blimps instead of waiting for them

static void set_out(Game& g, Instance& spike) {
    if (!g.find(spike.target)) g.destroy(spike);
    own<Closing>(spike).closein = true;
}
static void chase(Game& g, Instance& spike) {
    constexpr double speed = 14;
    const Instance* prey = g.find(spike.target);
    if (prey && own<Closing>(spike).closein) g.head_for(spike, prey->x, prey->y, speed);
}
const Kind Trvlr_Spike = shot("Trvlr_Spike", &Projectile, disc(20),
                              {.shellpop = 3, .clock = {.first = 6, .run = set_out}, .fly = chase});
