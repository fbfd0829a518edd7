// The shots of older days, which no tower throws any more. Most find their own way when they are made, and
// they pay pierce for every frame in which they touch a flonk.
// They stay because the old towers and flonks name them.
#include "core/kinds.h"
#include "core/routines.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "relics/kinds.h"

namespace {

const Kind Glue{.name = "Glue"};  // a category that the oldest look for first; no enemy stands in it

// It sets out for the nearest enemy of the first category that has one in reach; false: there is none.
bool aim(Game& g, Instance& shot, std::initializer_list<const Kind*> categories, double reach, double speed) {
    // The order of the categories counts before distance: only the nearest of each is tried, and a
    // later category gets its turn when that one is missing or out of reach. With a reach of 100
    // and Normal ahead of Shield, a Normal at 90 is chosen over a Shield at 10. A gap of exactly
    // 100 is already too far.
    for (const Kind* category : categories) {
        const Instance* prey = g.nearest(*category, {shot.x, shot.y});
        if (!prey || gap(shot, *prey) >= reach) continue;
        g.head_for(shot, prey->x, prey->y, speed);
        // This has to follow head_for, since the picture is turned to the direction of the new
        // course.
        shot.angle = shot.direction;
        return true;
    }
    return false;
}

// Without prey it is not made at all.
template <int reach, int speed, const Kind&... categories>
void seek(Game& g, Instance& shot) {
    if (!aim(g, shot, {&categories...}, reach, speed)) g.destroy(shot);
}
constexpr Event seek_glued = seek<100, 23, Glue, Normal, Shield, Lead>;

struct Account {
    double paid = 0;
};

// It keeps its own account, so that a frame with a hit costs no more than one without.
void pay(Game& g, Instance& shot, Instance&) {
    // Pierce is worked out afresh from the row and the count, not lowered from its present value,
    // so whatever else was written to PP is lost at the next payment. A Lazer with 3 in its row
    // goes to 2, then 1, and is destroyed when the third payment leaves 0.
    shot.PP = row_of<ShotRow>(shot).PP - ++own<Account>(shot).paid;
    if (shot.PP < 1) g.destroy(shot);
}

using Categories = std::vector<const Kind*>;
// A category in neither list gets no entry from old_shot. With plain_only, for instance, neither
// Camo nor CamoLead is entered.
struct Touches {
    Categories cost, end;  // one pierce a frame; the shot, at once
};
const Touches plain_only{.cost = {&Normal}, .end = {&Lead, &Shield}};
const Touches no_lead{.cost = {&Normal, &CamoLead}, .end = {&Lead, &Shield}};
const Touches all_seen{.cost = {&Normal, &CamoLead, &Lead}, .end = {&Shield}};
const Touches all_bare{.cost = {&Normal, &CamoLead, &Lead, &Camo}, .end = {&Shield}};
const Touches all_soft{.cost = {&Normal, &Camo}, .end = {&CamoLead, &Lead, &Shield}};

// The row is taken by value, so the entries are added to a copy, behind those that the caller has
// put into `meets`. Lead or Camo among the costs also sets the matching pop flag, while CamoLead
// alone sets none: all_bare sets both flags, all_seen only leadpop, no_lead neither.
Kind old_shot(const char* name, const Picture& picture, const Touches& touches, ShotRow row) {
    for (const Kind* category : touches.cost) {
        row.meets.push_back({category, pay});
        if (category == &Lead) row.leadpop = 1;
        if (category == &Camo) row.camopop = 1;
    }
    for (const Kind* category : touches.end) row.meets.push_back({category, end_on_touch});
    return shot(name, &Projectile, picture, row);
}

// A flonk less than one layer below the biggest still counts. If biglayer gives 5, layers 4.5 and
// 5 cost pierce, and layer 4 costs nothing.
void pay_for_the_biggest(Game& g, Instance& snipe, Instance& flonk) {
    if (flonk.flonklayer > biglayer(g) - 1) pay(g, snipe, flonk);
}

constexpr Picture bolt = box(22, 10);

}  // namespace

// --- they seek

const Kind Normal_Projectile = shot("Normal_Projectile", &Projectile, bolt);
const Kind Lead_Projectile = shot("Lead_Projectile", &Projectile, bolt, {.born = seek_glued});
// The cost list stays empty because old_shot would tie its categories to the plain `pay`, which
// charges for flonks of every size. The two entries given here take its place, and old_shot adds
// only the ends for Lead and Shield.
const Kind Snipe = old_shot(
    "Snipe", bolt, {.cost = {}, .end = no_lead.end},
    {.born = seek_glued, .meets = {{&Normal, pay_for_the_biggest}, {&CamoLead, pay_for_the_biggest}}});
const Kind Glue_Projectile = old_shot("Glue_Projectile", bolt, plain_only, {.born = seek_glued});
const Kind Camo_Lead = old_shot("Camo_Lead", bolt, all_bare, {.born = seek_glued});
const Kind Cobra_Shot_Proj = old_shot("Cobra_Shot_Proj", bolt, no_lead,
                                      {.LP = 2, .lifetime = 10, .born = seek<110, 20, Normal, Shield, Lead>});
const Kind Lazer = old_shot("Lazer", bolt, no_lead,
                            {.PP = 3, .lifetime = 30, .born = seek<180, 26, Normal, Shield, Lead, Camo>});
const Kind Magic = old_shot("Magic", disc(20, 4), all_seen,
                            {.PP = 2,
                             .lifetime = 8,
                             .faces = Faces::as_it_was,
                             .frame_speed = 1,
                             .born = seek<115, 23, Normal, Shield, Lead>});
const Kind Ultra_Fire_Proj =
    old_shot("Ultra_Fire_Proj", bolt, no_lead,
             {.LP = 2, .PP = 12, .lifetime = 15, .born = seek<400, 33, Normal, Shield, Lead, Camo>});
// With Camo in front, it sets out for a camouflaged flonk within 130 even when a Normal is closer.
const Kind Smite =
    shot("Smite", &Projectile, bolt,
         {.lifetime = 9, .born = seek<130, 22, Camo, Normal, Shield, Lead>, .touch = end_on_touch});
const Kind Fireball = harmless(
    "Fireball", disc(20), {.burst = {blast(Small_Explosion)}, .born = seek<115, 21, Normal, Shield, Lead>});

// Two calls are needed because lead is approached at 23 and the others at 21. The second runs only
// if the first found nobody, so lead is chosen only when no Normal or Shield has its nearest
// within 150, and the spark is destroyed when both fail.
static void hurry_at_lead(Game& g, Instance& spark) {
    constexpr double reach = 150;
    if (!aim(g, spark, {&Normal, &Shield}, reach, 21) && !aim(g, spark, {&Lead}, reach, 23)) g.destroy(spark);
}
const Kind Spark =
    old_shot("_", named("Old_Spark_Spr", box(18, 10)), no_lead, {.lifetime = 30, .born = hurry_at_lead});

// --- they fly towards the pointer

static void need_enemy_near(Game& g, Instance& shot) {
    // The check is made once, at birth. A shot that has passed it flies on even if the field
    // empties afterwards.
    if (!g.any_within(Flonk, shot, 1000)) g.destroy(shot);
}
const Kind Laser =
    old_shot("Laser", box(30, 8), all_bare,
             {.PP = 10, .lifetime = 27, .to_pointer = {.speed = 30, .spread = 5}, .born = need_enemy_near});
const Kind Mortar_Shell =
    shot("Mortar_Shell", &Projectile, disc(20), {.spent = Spent::stays, .to_pointer = {.speed = 28}});

// The deviation, up to 12 to either side, is added after seek has set the course. Added before, it
// would be overwritten by the new heading.
static void seek_roughly(Game& g, Instance& flechette) {
    seek<120, 20, Flonk>(g, flechette);
    flechette.direction += g.dice.between(-12, 12);
}
const Kind Golden_Flechette_Proj = old_shot("Golden_Flechette_Proj", bolt, all_soft,
                                            {.LP = 2, .PP = 2, .lifetime = 10, .born = seek_roughly});

// Shared by the launch and by come_back, so that a turn has the same speed and spread as the first
// throw.
constexpr ToPointer roughly{.speed = 28, .spread = 12};
// The pointer is looked up anew at each run, so the shot follows where the player has moved it.
// Alarm 1 then gets a fresh random wait of at least 6 and less than 15, which keeps the turns
// irregular.
static void come_back(Game& g, Instance& gold) {
    aim_at_pointer(g, gold, roughly.speed, roughly.spread);
    g.set(gold, 1, g.dice.between(6, 15));
}
// The shot is harmless itself; the flechettes that it throws on every frame do the work. Each of
// them looks for prey within 120 when it is made, so where no flonk is that close they vanish at
// once.
const Kind Golden_Shot_Proj = harmless(
    "Golden_Shot_Proj", box(40, 16),
    {.lifetime = 270,
     .to_pointer = roughly,
     .clock = {.first = 15, .run = come_back},
     .second_clock = {.first = 1, .every = 1, .throws = {{.kind = &Golden_Flechette_Proj, .as_it_is = true}}},
     .born = need_enemy_near});

// --- a shell and the target that it flies to

static void fix_or_free(Game&, Instance& target) { target.select = 1 - target.select; }
// `select` is 1 while the target goes with the pointer and 0 while it is fixed. It is born with 1,
// and each press swaps the two through 1 - select.
static void follow_while_free(Game& g, Instance& target) {
    if (target.select == 1) go_with_pointer(g, target);
}
const Kind Target = harmless("Target", disc(40),
                             {.edge = AtEdge::flies_on,
                              .depth = above_all,
                              .born = [](Game&, Instance& target) { target.select = 1; },
                              .fly = follow_while_free,
                              .press = fix_or_free});
// Used at birth and again in flight, so the shell corrects its course when the target is moved. If
// head_for_marker reports no target, the shell is destroyed, as it would have nowhere to end.
static void fly_to_target(Game& g, Instance& shell) {
    if (!head_for_marker(g, shell, Target, 23)) g.destroy(shell);
}
const Kind Bombardment =
    harmless("Bombardment", disc(24),
             {.born = fly_to_target, .fly = fly_to_target, .meets = {{&Target, end_on_touch}}});

// --- blasts and the rest

const Kind Multi_Explosion =
    explosion("Multi_Explosion", 84, {.sound = "Small_Boom", .afflicts = with_pierce(stun_for(15))});

// Whoever is inside goes with the shield.
static void strip(Game& g, Instance&, Instance& flonk) {
    // Flonks without a shield are left alone. For the others each touch takes 2, and 1 or less is
    // the end: a shield of 5 drops to 3 and survives, then to 1, and the flonk is destroyed.
    if (flonk.shielded != 1) return;
    flonk.shield -= 2;
    if (flonk.shield <= 1) g.destroy(flonk);
}
const Kind Shield_Blast = explosion("Shield_Blast", 70, {.touch = strip});
const Kind Zudo_Boom_Proj =
    old_shot("Zudo_Boom_Proj", disc(84), all_seen, {.LP = 2, .PP = 20, .lifetime = 1});
const Kind Maelstrom_Proj = old_shot("Maelstrom_Proj", disc(60), no_lead, {.PP = 100, .lifetime = 30});

const Kind Grilled_Pineapple = harmless(
    "Grilled_Pineapple", disc(24), {.burst = {blast(Medium_Explosion, 1.1)}, .bursts = Bursts::when_over});
const Kind Shard_Bolt =
    harmless("Shard_Bolt", disc(20),
             {.burst = {blast(Medium_Explosion, 1.2),
                        {.kind = &Frag, .number = 8, .LP = 1, .PP = 1, .speed = 17, .lifetime = 5}}});
const Kind naw = shot("naw", &Projectile, box(30, 10), {.spins = 45});

// The more pierce it has, the heavier it is.
static void drag_along(Game&, Instance& cloud) { cloud.speed = 22 - 0.2 * cloud.PP; }
// drag_along sets the speed from the pierce that is left, so the cloud gets faster as it is used
// up: 60 pierce gives 22 - 12 = 10, and 10 pierce gives 20. At 110 it would stand still.
const Kind Droopy_Cloud = shot("Droopy_Cloud", &Projectile, disc(84),
                               {.shieldpop = -1,
                                .timer = 1,
                                .spent = Spent::waits,
                                .wall = AtWall::bounce,
                                .girth = {.base = 0.5, .each = 0.01},
                                .fly = drag_along});
