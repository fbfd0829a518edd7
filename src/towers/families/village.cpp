// The village family: it attacks nobody, and helps whoever stands around it.
#include "core/throws.h"
#include "projectiles/kinds.h"
#include "towers/families/village_forge.h"
#include "towers/families/village_influencers.h"
#include "towers/shared/building.h"
#include "towers/shared/manners.h"
#include "tracks/track.h"

namespace {

// Its areas are as wide as its range, but the jams are heard a little further.
void found_village(Game& g, Instance& village) {
    constexpr double jams_reach = 150;
    // This comes first because the loop below can only widen areas that exist by then. They are
    // known by their value, the id of their village, so those of other villages keep their size. A
    // range of 110 gives a scale of 1.1, and the right path gets 1.5 whatever its range.
    begin_building(g, village);
    const double reach = tier_of(village).place.way == Way::R ? jams_reach : village.range;
    for (Instance& area : g.all(Influencer))
        if (area.value == village.id) area.xscale = area.yscale = reach / influencer_radius;
}

const Kind Village{.name = "Village", .parent = &Tower, .groups = {&Building}, .create = found_village};

// The parent has to be in the row before tower() makes a Kind of it, since found_village hangs on
// that parent.
Kind village(TowerRow row) {
    count_as(row, Monkey_Village);
    row.parent = &Village;
    return tower(row);
}

// Both lists must stand above the rows that copy them. Drums lift towers to a ppbuff of 1 and an
// attackrate of 1.15, jams to 2 and 1.25. These are floors, so a tower within both has 2 and 1.25,
// not the sum.
const std::vector<Owned> drums = {{&Pop_Area_Influencer}, {&Speed_Area_Influencer}};
const std::vector<Owned> jams = {{&Speedx2}, {&Popx2}};

}  // namespace

// --- the trunk

const Kind Monkey_Village = village({
    .name = "Monkey_Village",
    .place = {Family::MV, 0},
    .range = 110,
});
const Kind Tool_Sharpener = village({
    .name = "Tool_Sharpener",
    .place = {Family::MV, 1},
    .price = 800,
    .range = 110,
    .owns = {{&Pop_Area_Influencer}},
});
const Kind Jungle_Drums = village({
    .name = "Jungle_Drums",
    .place = {Family::MV, 2},
    .price = 1300,
    .range = 110,
    .owns = drums,
});

// --- left: what its neighbours see

const Kind Camo_Radar = village({
    .name = "Camo_Radar",
    .place = {Family::MV, 3, Way::L},
    .price = 2000,
    .range = 110,
    .owns = {{&Pop_Area_Influencer}, {&Speed_Area_Influencer}, {&Camo_Area_Influencer}},
});
// No camo area is needed beside the intelligence: brief sets camodetect together with leaddetect.
// It works on Sharpenable towers, though, where the camo area works on Drummable ones.
const Kind Monkey_Intelligence_Bureau = village({
    .name = "Monkey_Intelligence_Bureau",
    .place = {Family::MV, 4, Way::L},
    .price = 2500,
    .range = 110,
    .owns = {{&Pop_Area_Influencer}, {&Speed_Area_Influencer}, {&Intelligence_Area_Influencer}},
});

static void call_out(Game& g, Instance& village) {
    g.create(Arm_Call, village.x, village.y).value = village.id;
}

// Arm_Call is not brought along with the other areas, because call_out creates one each time the
// ability acts.
const Kind Call_to_Arms = village({
    .name = "Call_to_Arms",
    .place = {Family::MV, 5, Way::L},
    .price = 15000,
    .range = 110,
    .ability = {.from = 49, .cap = 50, .energized = false, .act = call_out},
    .owns = {{&Pop_Area_Influencer},
             {&Speed_Area_Influencer},
             {&Intelligence_Area_Influencer},
             {.kind = &Arm_Call, .brought = false}},
});

// --- middle: lives and interest, for as long as it stands

static void grant(Game& g, double times, double interest) {
    // With times at 1 and -1 the same three lines give and take back, so whatever is added here is
    // undone without a second list. Several forts add up.
    g.life += fort_lives * times;
    g.dmgreduction += 0.25 * times;
    g.cashinflate += interest * times;
}
// The interest is a template argument because born and ends take plain functions. Both must name
// the same number, or a village would take back another interest than it gave.
template <int interest>
static void raise_walls(Game& g, Instance&) {
    grant(g, 1, interest);
}
template <int interest>
static void raze_walls(Game& g, Instance&) {
    grant(g, -1, interest);
}

const Kind Monkey_Fort_Village = village({
    .name = "Monkey_Fort_Village",
    .place = {Family::MV, 3, Way::M},
    .price = 3000,
    .range = 110,
    .owns = drums,
    .born = raise_walls<0>,
    .ends = raze_walls<0>,
});
const Kind Monkey_Town = village({
    .name = "Monkey_Town",
    .place = {Family::MV, 4, Way::M},
    .price = 9000,
    .range = 110,
    .owns = drums,
    .born = raise_walls<1>,
    .ends = raze_walls<1>,
});

constexpr double traffic = 0.95;  // what is left of every flonk's speed

// A city gives back only what it has taken: a speed that a boss has set since is no longer its doing. Endless
// play only adds to the speed, so there its share is always in it.
struct Traffic {
    double bspeed = 0;  // as the cities have left it
};
// Two cities on a speed of 1 bring it to 0.95 and then 0.9025, and both remember 0.9025. When one
// goes, 0.95 is restored and the other remembers that, so it can still give back its own share
// later.
static void steer_traffic(Game& g, const Instance& city, double bspeed) {
    if (own<Traffic>(city).bspeed != g.bspeed && !g.freeplay) return;
    // This has to run before g.bspeed changes, as it picks the cities that still agree with the
    // old speed. Comparing doubles exactly works because what they remember is a copy of that
    // speed.
    for (Instance& it : g.all(*city.kind))
        if (own<Traffic>(it).bspeed == g.bspeed) own<Traffic>(it).bspeed = bspeed;
    g.bspeed = bspeed;
}

// There is room for one more tower on its roofs.
static Point roof_of(const Instance& city) { return {city.x - tile_size / 2, city.y - tile_size / 2}; }

static void raise_city(Game& g, Instance& city) {
    raise_walls<2>(g, city);
    // Without this the new city would still remember 0, and steer_traffic would take the speed for
    // somebody else's and return.
    own<Traffic>(city).bspeed = g.bspeed;
    steer_traffic(g, city, g.bspeed * traffic);
    g.create(Block, roof_of(city).x, roof_of(city).y);
}

static void raze_city(Game& g, Instance& city) {
    raze_walls<2>(g, city);
    steer_traffic(g, city, g.bspeed / traffic);
    // The tile is known only by its place, which roof_of works out exactly as it did when the tile
    // was made. The first match ends the loop.
    for (Instance& tile : g.all(Block))
        if (tile.x == roof_of(city).x && tile.y == roof_of(city).y) return g.destroy(tile);
}

const Kind Monkey_Metropolis = village({
    .name = "Monkey_Metropolis",
    .place = {Family::MV, 5, Way::M},
    .price = 18000,
    .range = 190,
    .owns = drums,
    .born = raise_city,
    .ends = raze_city,
});

// --- right: louder drums, then energy for abilities

const Kind Village_Jams = village({
    .name = "Village_Jams",
    .place = {Family::MV, 3, Way::R},
    .price = 2500,
    .range = 140,
    .owns = jams,
});

constexpr double pulse_frames = 8;
static const Gun pulse = {.manner = like_clockwork,
                          .first = 16,
                          .period = 30,
                          .volley = {{.shot = &Energy_Disk, .PP = 100, .lifetime = pulse_frames},
                                     {.shot = &Energy_Disk_Only, .lifetime = pulse_frames}}};

const Kind High_Energy_Beacon = village({
    .name = "High_Energy_Beacon",
    .groups = {&Energy_Source},
    .place = {Family::MV, 4, Way::R},
    .price = 6000,
    .range = 140,
    .guns = {pulse},
    .owns = jams,
});

static void energize(Game& g, Instance& village) {
    // These disks do not pass through shoot, so no volley gives them a lifetime. let_live gives
    // them the same 8 frames as the pulses.
    for (const Kind* disk : {&Super_Energy, &Super_Energy_Only})
        let_live(g, g.create(*disk, village.x, village.y), pulse_frames);
}

const Kind Monkey_Energizer = village({
    .name = "Monkey_Energizer",
    .groups = {&Energy_Source},
    .place = {Family::MV, 5, Way::R},
    .price = 20000,
    .range = 140,
    .guns = {pulse},
    .ability = {.from = 74, .cap = 75, .energized = false, .act = energize},
    .owns = jams,
});

// --- special: it works on the shots that pass

const Kind Blacksmith_Village = village({
    .name = "Blacksmith_Village",
    .place = {Family::MV, 3, Way::special},
    .price = 3500,
    .range = 150,
    .owns = drums,
    .every_frame = hammer_shots,
});
// The range counts twice: it scales the areas of the drums to 1.5, and it is the gap up to which
// harden_shots reaches for shots.
const Kind Flonkbane_Village = village({
    .name = "Flonkbane_Village",
    .place = {Family::MV, 4, Way::special},
    .price = 16000,
    .range = 150,
    .owns = drums,
    .every_frame = harden_shots,
});
const Kind Fission_Village = village({
    .name = "Fission_Village",
    .place = {Family::MV, 5, Way::special},
    .price = 45000,
    .range = 160,
    .owns = drums,
    .every_frame = split_shots,
});
