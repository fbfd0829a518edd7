// The destroyer comes in up to three phases, and each sends blades or missiles that put towers out for good.
#include "bosses/boss.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/attacks.h"
#include "enemies/offspring.h"
#include "projectiles/shared.h"

namespace {

// Runs a boss whose phases follow each other: the end of the casing creates tDoM, and the end of
// tDoM launches the core from tier 2 up. Each phase goes round its lane and by timer sends a
// weapon after one chosen tower, a missile at the top tier and a blade otherwise. The tier is read
// from the run each time it is needed, and it is 0 when the destroyer appears outside its own
// encounters. The weapon carries its tower's id, which ties together the aiming, the hit and the
// ring that warns the player.
int tier(const Game& g) { return static_cast<int>(g.tier(Boss::destroyer)); }
constexpr int top_tier = 4;

// --- its weapons

constexpr double weapon_speed = 4;

// The tower is not destroyed; it keeps its place under a stun too long to wait out.
void put_out(Game&, Instance&, Instance& tower) { tower.stun = 1'999'999'999; }

// A tower that stands in the way stops it, unharmed.
void cut(Game& g, Instance& blade, Instance& tower) {
    if (tower.id == blade.target) put_out(g, blade, tower);
    g.destroy(blade);
}

// The missile itself stuns nobody. The explosion it leaves does, and that puts out whichever
// towers it meets, not only the target.
void go_off(Game& g, Instance& missile, Instance&) {
    g.create(DEATH_EXPLOSION, missile.x, missile.y);
    g.destroy(missile);
}

// The two weapons differ only in lifetime and in what they do on meeting a tower. At speed 4, a
// lifetime of 300 gives the blade some 1200 pixels of flight.
Kind weapon(const char* name, double lifetime, Meeting strikes) {
    return harmless(name, disc(30),
                    {.lifetime = lifetime,
                     .faces = Faces::as_it_was,
                     .spins = 15,
                     .depth = above_all,
                     .homes = {.speed = weapon_speed},
                     .meets = {{&Varada, strikes}, {&Turrets, end_the_other}}});
}

void attack(Game& g, Instance& phase) {
    const Instance* tower = pick_any_tower(g, phase);
    if (!tower) return;
    Instance& sent = g.create(tier(g) == top_tier ? Destroyer_Missile : Destroyer_Blade, phase.x, phase.y);
    // An id is kept rather than a pointer, because the tower may be sold while the weapon is on
    // its way. Whoever needs the tower looks it up again and must expect to find none.
    sent.target = tower->id;
    g.head_for(sent, tower->x, tower->y, weapon_speed);
}

// The player sees who is doomed, in time to sell him.
void draw_with_sights(const Game& g, const Instance& phase, Canvas& canvas) {
    // The boss is drawn first, so the rings lie over it. They are found by the kind of weapon and
    // not by its sender, so a weapon still gets its ring from the next phase. The sine swings the
    // ring's size between 23 and 29.
    draw_boss(g, phase, canvas);
    for (const Kind* kind : {&Destroyer_Blade, &Destroyer_Missile})
        for (const Instance& sent : g.all(*kind))
            if (const Instance* tower = g.find(sent.target))
                canvas.ring(canvas.place(*tower), 26 + 3 * std::sin(g.frame / 2), {0xff3b3b}, 4);
}

// --- its phases

// In the graveyard it always takes the middle lane.
void roll_in(Game& g, Instance& phase) {
    constexpr double graveyard = 20;
    // The order matters: the graveyard's route replaces the one just taken, and start_lap then
    // needs the final one.
    take_lane(g, phase);
    if (g.track == graveyard) phase.move = lane_route(g, 1);
    start_lap(g, phase);
}

// Outside its own encounters the run does not make it any tougher.
void arm(Game& g, Instance& phase) {
    // The comparison gives 0 or 1, and so picks the second image of the sprite at the top tier.
    phase.frame = tier(g) == top_tier;
    if (tier(g) == 0) give_hitpoints(phase, row_of<BossRow>(phase).hitpoints);
}

void shed_casing(Game& g, Instance& casing) {
    // Entry 0 is for runs outside its own encounters. The index is capped, so a tier above 4 would
    // still read 50000.
    constexpr double inside[top_tier + 1] = {40000, 41000, 41000, 36000, 50000};  // by tier, in every run
    // In this sandbox mode the phases do not follow each other; the casing simply ends.
    if (g.sandbox == 1) return;
    Instance& next = g.create(tDoM, casing.x, casing.y);
    set_on_lane_of(g, next, casing);
    // This has to follow the creation, since it replaces the hitpoints that arm and the kind have
    // given.
    give_hitpoints(next, inside[std::min(tier(g), top_tier)]);
}

// The condition matches the defeat rules of the two kinds: tDoM decides tier 1 alone, and from
// tier 2 on the win belongs to the core, which must therefore appear.
void launch_core(Game& g, Instance& hulk) {
    if (g.sandbox == 0 && tier(g) > 1) give_code(g.create(tDoM_Phase_Two, hulk.x, hulk.y), 900);
}

// In this sandbox mode defeat returns before anything is paid, and with it the step that clears
// the tier, so the tier is cleared here.
void stand_down(Game& g, Instance&) {
    if (g.sandbox == 1) g.boss_tier[static_cast<int>(Boss::destroyer)] = 0;
}

const Sprite tDoM_Casing_Spr{.name = "tDoM_Casing_Spr", .width = 150, .height = 96, .frames = 2};
const Sprite tDoM_Spr{.name = "tDoM_Spr", .width = 132, .height = 80, .frames = 2};
const Sprite tDoM_Core_Spr{.name = "tDoM_Core_Spr", .width = 80, .height = 48, .frames = 2};

Kind phase(const char* name, BossRow row) {
    row.family = Boss::destroyer;
    row.facing = Facing::ahead;
    row.motion = {roll_in, keep_pace};
    row.at_exit = AtExit::laps;
    row.timers = {{.run = attack, .first = 600, .every = 1200, .quickens = 0.04}};
    row.born = arm;
    row.draw = draw_with_sights;
    return boss(name, row);
}

}  // namespace

const Kind Destroyer_Blade = weapon("Destroyer_Blade", 300, cut);
const Kind Destroyer_Missile = weapon("Destroyer_Missile", 0, go_off);
const Kind DEATH_EXPLOSION = harmless("DEATH_EXPLOSION", disc(96),
                                      {.lifetime = 8,
                                       .faces = Faces::as_it_was,
                                       .spins = 9,
                                       .depth = above_all,
                                       .sound = "Blimp_Destroyed",
                                       .meets = {{&Varada, put_out}}});

// It has no defeat rule, so its end decides nothing and only hands over to tDoM.
const Kind tDoM_Phase_Zero = phase(
    "tDoM_Phase_Zero",
    {.tier = 3,
     .title = "boss_destroyer_casing",
     .sprite = tDoM_Casing_Spr,
     .hitpoints = 25000,
     .hitpoints_by_tier = {25000, 25000, 25000, 50000},
     .dmgpower = 40000,
     .speed = 0.07,
     .hide = {.shots = {.bonus = &Damage::shieldpop, .extra = 0.25, .absorbs = true}, .spikes = hull.spikes},
     .ends = shed_casing});

const Kind tDoM = phase("tDoM", {.tier = 1,
                                 .title = "boss_destroyer",
                                 .sprite = tDoM_Spr,
                                 .hitpoints = 40000,
                                 .hitpoints_by_tier = {51000, 51000, 46000, 60000},
                                 .dmgpower = 40000,
                                 .speed = 0.0775,
                                 .hide = hull,
                                 .ends = launch_core,
                                 .defeat = {.decides = Defeat::its_tier}});

// Decides tiers 2 to 4, except in the last rush. Its reward runs in place of the usual bounty.
const Kind tDoM_Phase_Two =
    phase("tDoM_Phase_Two", {.tier = top_tier,
                             .title = "boss_destroyer_core",
                             .sprite = tDoM_Core_Spr,
                             .hitpoints = 10000,
                             .hitpoints_by_tier = {10000, 10000, 13333, 23333},
                             .dmgpower = 190,
                             .speed = 3.09,
                             .hide = hull,
                             .ends = stand_down,
                             .defeat = {.decides = Defeat::up_to_its_tier,
                                        .from_tier = 2,
                                        .unless = in_last_rush,
                                        .reward = [](Game& g) { destroyer_step(g.career); }}});
