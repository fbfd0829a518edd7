// Auras, snow and bolts of the ice family: they chill whom they touch, and shards finish the work.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// It takes pierce to freeze, and a sharp eye to freeze the hidden.
static Affliction chill(double freeze, double frames = 30) {
    return {.what = &status::freeze, .value = freeze, .frames = frames, .on_camo = freeze, .above = 0};
}
// Blimps stand still from 2000 on.
static Affliction deadly_chill(double freeze, double frames) {
    return {.what = &status::freeze, .value = freeze, .frames = frames, .on_camo = 3000, .above = 0};
}

// --- auras that stand around their tower for a moment

constexpr double aura_width = 180;
static Kind aura(const char* name, ShotRow row) {
    row.shieldpop = -1;
    row.spent = Spent::stays;
    if (row.spins == 0) row.spins = 2;
    return shot(name, &Projectile, disc(aura_width), row);
}

const Kind Ice_Aura = aura("Ice_Aura", {.afflicts = chill(1)});
const Kind Enhanced_Ice_Aura = aura("Enhanced_Ice_Aura", {.afflicts = chill(2)});
const Kind Perma_Ice_Aura = aura("Perma_Ice_Aura", {.afflicts = chill(3)});
const Kind Zero_Ice_Aura = aura("Zero_Ice_Aura", {.afflicts = deadly_chill(2200, 90)});

// These last one frame; a picture of them stays a little longer. Ice this deep breaks off layers when it is
// popped, and from 60 on it also shatters.
static void leave_picture(Game& g, Instance& aura) { g.create(Visual_Aura, aura.x, aura.y); }
// In its first frame, when it has been told its size.
static void leave_picture_of_its_size(Game& g, Instance& aura) {
    if (first_time(aura)) g.create(aura.xscale > 1 ? Visual_Aura_II : Visual_Aura, aura.x, aura.y);
}
const Kind Deep_Ice_Aura = aura("Deep_Ice_Aura", {.afflicts = chill(30), .born = leave_picture});
const Kind Shard_Ice_Aura = aura("Shard_Ice_Aura", {.afflicts = chill(60), .fly = leave_picture_of_its_size});
const Kind Visual_Aura = harmless("Visual_Aura", phantom(aura_width), {.lifetime = 9});
const Kind Visual_Aura_II = harmless("Visual_Aura_II", phantom(aura_width), {.lifetime = 9, .scale = 1.2});

namespace {
struct KeptCold {
    double last = 0;  // frame
    int frames = 0;
};
}  // namespace

// These stay for as long as their tower does. They slow down, and keep deeper frost from thawing: for ten
// seconds in all with each flonk, or whoever stands in one would stand there for ever.
template <int percent>
static void blow_cold(Game& g, Instance& wind, Instance& flonk) {
    constexpr double chill = percent / 100.0;
    constexpr int longest = 300;
    if (flonk.freeze > chill) {
        KeptCold& kept = own<KeptCold>(flonk);
        kept.frames += std::exchange(kept.last, g.frame) != g.frame;
        if (kept.frames > longest) return;
    }
    afflict(g, wind, flonk, {.what = &status::freeze, .value = chill, .frames = 30});
}
const Kind Arctic_Aura =
    harmless("Arctic_Aura", disc(aura_width), {.spins = 1, .depth = on_the_road, .touch = blow_cold<30>});
const Kind Polar_Aura = harmless("Polar_Aura", disc(aura_width),
                                 {.spins = 1, .scale = 1.2, .depth = on_the_road, .touch = blow_cold<75>});

// --- snow

const Kind Snowball = shot("Snowball", &Projectile, disc(20), {.afflicts = chill(1)});
const Kind Snowmound = shot("Snowmound", &Projectile, disc(32), {.afflicts = chill(2)});
const Kind Snowburn =
    shot("Snowburn", &Projectile, disc(34),
         {.shieldpop = -1, .wall = AtWall::bounce, .grows = {.by = 0.015}, .afflicts = chill(3)});

// --- shards

const Kind Ice_Shard = shot("Ice_Shard", &Projectile, box(16, 8));
const Kind Blizzard_Shard =
    shot("Blizzard_Shard", &Projectile, box(18, 9),
         {.afflicts = {.what = &status::freeze, .value = 3, .frames = 15, .above = 4}});  // while it is fresh

// --- bolts of the ice wizards, and the weather they burst into

// Each burst is turned a little against the one before.
static void whirl(Game&, Instance& storm, Instance& shard) {
    shard.direction -= own<Whirl>(storm).degrees;
    own<Whirl>(storm).degrees += 5;
    shard.angle = shard.direction;
}
static Clock blizzard(double LP, double PP, double speed) {
    return {.first = 2,
            .every = 1,
            .throws = {{.kind = &Blizzard_Shard,
                        .number = 3,
                        .LP = LP,
                        .PP = PP,
                        .leadpop = 1,
                        .camopop = 1,
                        .speed = speed,
                        .lifetime = 9,
                        .also = whirl}}};
}
const Kind Blizzard_Aura =
    aura("Blizzard_Aura", {.spins = 3, .afflicts = chill(3), .clock = blizzard(1, 6, 16)});

// Where it strikes it stops even blimps, until it throws its first shards.
static void stop_blimps(Game& g, Instance& vortex, Instance& flonk) {
    bool zudofreeze = own<Whirl>(vortex).degrees == 0;
    if (zudofreeze) afflict(g, vortex, flonk, deadly_chill(2100, 30));
}
const Kind Polar_Vortex = aura(
    "Polar_Vortex", {.spins = -3, .afflicts = chill(3), .clock = blizzard(2, 10, 23), .touch = stop_blimps});

const Kind Ice_Magic = harmless("Ice_Magic", disc(20),
                                {.burst = {blast(Perma_Ice_Aura, 0.6),
                                           {.kind = &Ice_Shard,
                                            .number = 6,
                                            .LP = 1,
                                            .PP = 5,
                                            .speed = 16,
                                            .lifetime = 13,
                                            .from = Throw::chance}}});
const Kind Blizzard_Magic =
    harmless("Blizzard_Magic", disc(24), {.burst = {{.kind = &Blizzard_Aura, .lifetime = 60, .scale = 0.9}}});
const Kind Polar_Vortex_Magic = harmless("Polar_Vortex_Magic", disc(28),
                                         {.burst = {{.kind = &Polar_Vortex, .lifetime = 120, .scale = 1}}});
