// What aces fire and drop.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

// Defines darts, a beam and bombs, most of them plain rows of data. Neva_Miss_Dart alone has code:
// its clock picks a prey, each later frame steers towards it until the dart is close, and a touch
// may set off powder loaded beforehand.
const Kind Ace_Dart = shot("Ace_Dart", &Projectile, box(24, 9));
const Kind Ace_Dart_Spin = shot("Ace_Dart_Spin", &Projectile, box(24, 9),
                                {.spent = Spent::waits, .edge = AtEdge::flies_on, .turns = 5});
const Kind Duster_Dart = shot("Duster_Dart", &Projectile, box(24, 9));
const Kind Flonk_Raker_Beam =
    shot("Flonk_Raker_Beam", &Projectile, blade(110, 10), {.shieldpop = -1, .spent = Spent::stays});
const Kind Dart_Shot = shot("Dart_Shot", &Projectile, box(26, 10),
                            {.spent = Spent::waits, .homes = {.speed = 27}, .retargets = 100});
const Kind Spectre_shot =
    harmless("Spectre_shot", box(28, 14), {.homes = {.speed = 28}, .burst = {blast(Medium_Explosion, 1.5)}});
const Kind Plane_Pineapple = harmless("Plane_Pineapple", disc(24),
                                      {.burst = {blast(Small_Explosion, 1.1)}, .bursts = Bursts::when_over});

// --- a dart that flies out, turns once on the flonk that is furthest along, and flies on past it

namespace {
struct Powder {
    bool loaded = false;
};
}  // namespace

// Flonks already hit are passed over, and on equal progress the first one found stays chosen. With
// nobody left the target becomes nobody, and the dart keeps its course.
static void choose_prey(Game& g, Instance& dart) {
    const Instance* prey = nullptr;
    for (const Kind* category : categories_seen_by(dart))
        for (Instance& flonk : g.all(*category))
            if ((!prey || flonk.progress > prey->progress) && !has_hit(dart, flonk)) prey = &flonk;
    dart.target = prey ? prey->id : nobody;
    own<Closing>(dart).closein = true;
}
static void close_in(Game& g, Instance& dart) {
    constexpr double speed = 28, too_close = 50;
    const Instance* prey = g.find(dart.target);
    if (!own<Closing>(dart).closein || !prey) return;
    g.head_for(dart, prey->x, prey->y, speed);
    // Let go only after steering once more, so the last course points straight at the prey. From a
    // gap of 60 one step of 28 leaves about 32, and the dart then flies on through instead of
    // circling.
    if (gap(dart, *prey) < too_close) dart.target = nobody;
}

void load_with_powder(Instance& dart) { own<Powder>(dart).loaded = true; }
static void explode(Game& g, Instance& dart, Instance&) {
    static const Throws explosion{
        {.kind = &Small_Explosion, .PP = 20, .leadpop = 1, .lifetime = blast_frames, .scale = 1.1}};
    // The exchange empties the powder as it reads it, so one load gives one explosion however many
    // flonks the dart touches.
    if (std::exchange(own<Powder>(dart).loaded, false)) throw_shots(g, dart, explosion);
}
const Kind Neva_Miss_Dart =
    shot("Neva_Miss_Dart", &Projectile, box(26, 10),
         {.clock = {.first = 10, .run = choose_prey}, .fly = close_in, .touch = explode});
