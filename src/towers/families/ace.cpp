// The ace family: an airfield is bought and upgraded, and its plane does the work.
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/families/ace_planes.h"
#include "towers/shared/aiming.h"
#include "towers/shared/building.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

// Its plane reaches everywhere, so it has no circle to show.
static const Kind Airfield{.name = "Airfield", .parent = &Tower, .create = begin_building, .enter = nothing};

// Fills in what all airfields share, so that the lines below give only name, tier, way, price,
// plane and ability. Left out, the ability is an empty one.
static Kind airfield(const char* name, int tier, Way way, double price, const Owned& plane,
                     const Ability& ability = {}) {
    return tower({.name = name,
                  .parent = &Airfield,
                  .groups = {&Building},
                  .place = {Family::MA, tier, way},
                  .price = price,
                  .range = whole_field,
                  .camo = 1,
                  .ability = ability,
                  .owns = {plane}});
}

// Each blast hits everybody once, out to the corners of the field.
static void drop_the_bomb(Game& g, Instance&) {
    // The spot is fixed, so it makes no difference where the airfield that drops it stands.
    constexpr Strike blast{
        .kind = &Medium_Explosion, .LP = 150, .PP = 20'000'000, .lifetime = blast_frames, .scale = 12};
    // The blasts lie on top of each other and each lets 0.7 of the background through. Seven leave
    // 0.7 to the seventh, about 0.08, so together they look almost solid. Whoever is there for all
    // of them is hit seven times.
    for (int n = 0; n < 7; n++) strike(g, blast, {432, 240}).alpha = 0.3;
    g.sound("Large_Boom");
}

// Tiers 0 to 2 are the trunk; each of the ways below goes on from tier 3 to tier 5.
const Kind Hanger_0X = airfield("Hanger_0X", 0, Way::trunk, 0, {&Monkey_Ace, ace_start});
const Kind Hanger_1X = airfield("Hanger_1X", 1, Way::trunk, 440, {&Faster_Firing, ace_start});
const Kind Hanger_2X = airfield("Hanger_2X", 2, Way::trunk, 500, {&Piercing_Darts, ace_start});

const Kind Hanger_3L = airfield("Hanger_3L", 3, Way::L, 900, {&Gatling_Gun, ace_start});
// This tier and the next start their planes with dogfighter_start, all other airfields with
// ace_start.
const Kind Hanger_4L = airfield("Hanger_4L", 4, Way::L, 3300, {&Dog_Fighter, dogfighter_start});
const Kind Hanger_5L = airfield("Hanger_5L", 5, Way::L, 12500, {&Dog_Fighter_2, dogfighter_start},
                                {.from = 50, .cap = 50, .act = sends_out<Sidewinder_Ace>});

const Kind Hanger_3M = airfield("Hanger_3M", 3, Way::M, 2800, {&Neva_Miss, ace_start});
const Kind Hanger_4M = airfield("Hanger_4M", 4, Way::M, 4500, {&Splodey_Darts, ace_start});
const Kind Hanger_5M = airfield("Hanger_5M", 5, Way::M, 19000, {&Spectre, ace_start});

const Kind Hanger_3R = airfield("Hanger_3R", 3, Way::R, 2500, {&Operation_Dart_Storm, ace_start});
const Kind Hanger_4R = airfield("Hanger_4R", 4, Way::R, 4500, {&Flonk_Duster, ace_start});
// Only this airfield and Hanger_5L have an ability; the last tiers of the other two ways rely on
// their planes alone.
const Kind Hanger_5R = airfield("Hanger_5R", 5, Way::R, 16000, {&Ground_Zero, ace_start},
                                {.from = 42, .cap = 50, .act = drop_the_bomb});

// The special way runs beside R with the same tiers at higher prices: 3600 against 2500, 6500
// against 4500, and 36000 against 16000.
const Kind Hanger_3R_plus = airfield("Hanger_3R_plus", 3, Way::special, 3600, {&ODSplus, ace_start});
const Kind Hanger_4R_plus =
    airfield("Hanger_4R_plus", 4, Way::special, 6500, {&Flonk_Duster_plus, ace_start});
const Kind Hanger_5R_plus = airfield("Hanger_5R_plus", 5, Way::special, 36000, {&Flonk_Raker, ace_start});
