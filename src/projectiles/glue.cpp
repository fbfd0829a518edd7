// Globs of glue that fly, weave and split, and glue that waits on the road.
#include "core/kinds.h"
#include "core/status.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// The plainest glob is also the channel of all the others.
const Kind Glue_Glob = shot("Glue_Glob", nullptr, disc(14), {.gluepotency = 1});
const Kind Corrosive_Glob =
    shot("Corrosive_Glob", &Glue_Glob, disc(16), {.gluepotency = 1.1, .corrosionpotency = 1.5});
const Kind Thick_Glob = shot("Thick_Glob", &Glue_Glob, disc(18), {.gluepotency = 5, .corrosionpotency = 1.5});
const Kind Acid_Glob =
    shot("Acid_Glob", &Glue_Glob, disc(16), {.gluepotency = 2, .corrosionpotency = 4, .scale = 1.5});

const Kind Dissolver_Glob =
    shot("Dissolver_Glob", &Glue_Glob, disc(18),
         {.gluepotency = 1.2, .corrosionpotency = 5, .weaves = {.accel = 10, .flip = 6}});
// Liquid_Glob_1 and Liquid_Glob_2 differ only in the sign of `accel`, so they weave as mirror
// images, and so do the two Zudo globs. Change the numbers of one together with those of its
// partner.
const Kind Liquid_Glob_1 =
    shot("Liquid_Glob_1", &Glue_Glob, disc(18),
         {.gluepotency = 2, .corrosionpotency = 20, .weaves = {.accel = 10, .flip = 6}});
const Kind Liquid_Glob_2 =
    shot("Liquid_Glob_2", &Glue_Glob, disc(18),
         {.gluepotency = 2, .corrosionpotency = 20, .weaves = {.accel = -10, .flip = 6}});
const Kind Zudo_Glob_1 =
    shot("Zudo_Glob_1", &Glue_Glob, disc(20),
         {.gluepotency = 2.5, .corrosionpotency = 40, .weaves = {.accel = 10, .flip = 6}});
const Kind Zudo_Glob_2 =
    shot("Zudo_Glob_2", &Glue_Glob, disc(20),
         {.gluepotency = 2.5, .corrosionpotency = 40, .weaves = {.accel = -10, .flip = 6}});

// Venom drips from these on their whole way.
const Kind Venom_Glob_Small =
    shot("Venom_Glob_Small", &Glue_Glob, disc(18), {.gluepotency = 1, .corrosionpotency = 6, .scale = 0.6});
const Kind Venom_Glob_Medium =
    shot("Venom_Glob_Medium", &Glue_Glob, disc(18), {.gluepotency = 1, .corrosionpotency = 6, .scale = 0.99});
// With `first` and `every` both 1, the clock throws in every frame of the flight. The kind of the
// drop brings its glue numbers, while its LP, PP and lifetime come from the caller. At speed 3 a
// lifetime of 12 carries a drop about 36 units.
static Clock drip(const Kind& drop, double LP, double PP, double lifetime) {
    return {.first = 1,
            .every = 1,
            .throws = {{.kind = &drop,
                        .LP = LP,
                        .PP = PP,
                        .leadpop = 1,
                        .camopop = 1,
                        .speed = 3,
                        .lifetime = lifetime,
                        .from = Throw::ahead,
                        .spread = 6}}};
}
const Kind Venom_Glob = shot(
    "Venom_Glob", &Glue_Glob, disc(22),
    {.gluepotency = 2.1, .corrosionpotency = 10, .scale = 1.2, .clock = drip(Venom_Glob_Small, 1, 4, 12)});
// Its drops last 18 frames instead of 12, so they get about 54 units away from its path, where
// those of Venom_Glob get 36. Bouncing off walls also lengthens the trail.
const Kind Cobra_Glob = shot("Cobra_Glob", &Glue_Glob, disc(26),
                             {.gluepotency = 3,
                              .corrosionpotency = 44,
                              .wall = AtWall::bounce,
                              .scale = 1.2,
                              .clock = drip(Venom_Glob_Medium, 2, 6, 18)});

const Kind Glue_Pile = pile("Glue_Pile", &Glue_Glob, disc(34),
                            {.gluepotency = 2, .corrosionpotency = 2, .faces = Faces::as_it_was, .lands = 5});
const Kind Crazy_Glue_Pile =
    pile("Crazy_Glue_Pile", &Glue_Glob, disc(38),
         {.gluepotency = 6, .corrosionpotency = 2.5, .faces = Faces::as_it_was, .lands = 5});

// Holds blimps: as long as they are in it, and then for a while that depends on their size.
static void hold_blimp(Game& g, Instance&, Instance& blimp) {
    // This is the hold for a blimp that matches no entry of the table.
    constexpr double at_least = 30;
    // Being static, the table is built once, at the first call, and it stores only the addresses
    // of the kinds.
    static const struct {
        const Kind* kind;
        double frames;
    } holds[]{{&Mini_Zudo_Branch, 600},    {&Zudo_Branch, 300},     {&HTA_Branch, 270},
              {&BFB_Branch, 180},          {&BRC_Branch, 180},      {&DDT_Branch, 180},
              {&Rocket_Blimp_Branch, 180}, {&ZOMG_Branch, 120},     {&Prismatic_HTA_Branch, 90},
              {&Mega_BRC_Branch, 90},      {&Deadly_DDT_Branch, 90}};
    // Every entry is tried and the longest match wins, so the order of the table does not matter,
    // even for a blimp that belongs to two of the branches. A BFB gets max(30, 180) = 180 frames.
    double longest = at_least;
    for (auto [kind, frames] : holds)
        if (g.is(blimp, *kind)) longest = std::max(longest, frames);
    // This runs at every touch, so the hold is renewed while the blimp lies in the glue and runs
    // out only after the last touch.
    lay_on(g, blimp, status::glue, stuck_fast, longest);
}
// The glue lies for 180 frames, but a hold can outlast it: a Mini_Zudo touched in the last of them
// stays stuck for up to 600 more.
const Kind Zudo_Glue = harmless("Zudo_Glue", disc(110),
                                {.lifetime = 180,
                                 .faces = Faces::as_it_was,
                                 .depth = on_the_road,
                                 .meets = {{&Zudo_Class_Flonks, hold_blimp}}});

// The position is read before the cursor is destroyed, and destroying it makes each cursor good
// for one pouring.
static void pour_out(Game& g, Instance& cursor) {
    g.create(Zudo_Glue, cursor.x, cursor.y);
    g.destroy(cursor);
}
const Kind Zudo_Pile_Place = cursor("Zudo_Pile_Place", pour_out);
