// Piles that are thrown onto the road and wait there for flonks.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

constexpr double on_the_road = 5;  // their depth

const Kind Spike_Pile =
    shot("Spike_Pile", &Spike_Proj, {24, 24, Shape::disc, 6, 0.5, "Big_Spikes"},
         {.shieldpop = 1, .faces = Faces::anywhere, .wears = 2, .depth = on_the_road, .lands = 5});
const Kind Foam = shot("Foam", nullptr, disc(30),
                       {.shieldpop = -1, .faces = Faces::anywhere, .depth = on_the_road, .lands = 5});
