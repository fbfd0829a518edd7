// Crawlers and spiders ignore the track: they creep straight to its end and shoot webs at towers.
#include "bosses/boss.h"
#include "enemies/attacks.h"
#include "projectiles/kinds.h"

namespace {

// Builds two sorts of boss that make straight for the end and shoot webs at towers by timer.
// Crawlers fire in rounds of three, lay webs on the ground with the last shot and can decide a
// tier, while spiders repeat a single shot. What they have in common is set by the two builder
// functions, so the kinds below give only their own numbers and the length of the rest or reload.
void shoot_web(Game& g, Instance& boss) {
    shoot_at_tower(g, boss, {.shot = Web_Shot, .reach = 300, .speed = 9, .potency = 100});
}

void shoot_and_weave(Game& g, Instance& boss) {
    shoot_web(g, boss);
    // Five webs, one under the boss and four at the corners of a square 64 wide around it.
    for (Point at : {Point{0, 0}, {32, 32}, {32, -32}, {-32, 32}, {-32, -32}})
        g.create(Track_Web, boss.x + at.x, boss.y + at.y);
}

// Three shots, and then it rests. It decides two tiers, once no other boss is left.
Kind crawler(const char* name, BossRow row, double rests) {
    // The three timers start 90 apart and must share one cycle to keep that spacing. With a rest
    // of 800 the cycle is 980: shots at 300, 390 and 480, then again from 1280, which is 800 after
    // the third.
    const double cycle = 90 + 90 + rests;
    row.family = Boss::crawler;
    row.facing = Facing::ahead;
    row.dmgpower = 90000;
    row.motion = homing;
    row.at_exit = AtExit::presses;
    row.timers = {{shoot_web, 300, cycle}, {shoot_web, 390, cycle}, {shoot_and_weave, 480, cycle}};
    // Track_Crawler, of tier 2, decides tiers 1 and 2; Widow_Flonk, of tier 4, decides 3 and 4.
    row.defeat = {.decides = Defeat::up_to_its_tier, .from_tier = row.tier - 1, .outlasted_by = &Bounty};
    return boss(name, row);
}

// No defeat is set, so the default holds and a spider's end neither wins the run nor pays.
Kind spider(const char* name, BossRow row, double reloads) {
    row.family = Boss::crawler;
    row.motion = homing;
    row.at_exit = AtExit::leaves;
    row.timers = {{.run = shoot_web, .first = 300, .every = reloads, .up_to = 600}};
    return boss(name, row);
}

const Sprite Track_Crawler_Spr = boss_sprite("Track_Crawler_Spr", 80),
             Widow_Spr = boss_sprite("Widow_Spr", 88);
const Sprite Spider_Flonk_Spr{.name = "Spider_Flonk_Spr", .width = 64, .height = 56, .shape = Shape::disc};
const Sprite Spider_Flonk_II_Spr{
    .name = "Spider_Flonk_II_Spr", .width = 64, .height = 56, .shape = Shape::disc};

}  // namespace

const Kind Track_Crawler = crawler("Track_Crawler",
                                   {.tier = 2,
                                    .title = "boss_crawler",
                                    .sprite = Track_Crawler_Spr,
                                    .scale = 1.3,
                                    .hitpoints = 14400,
                                    .speed = 0.0475},
                                   800);

const Kind Widow_Flonk = crawler(
    "Widow_Flonk",
    {.tier = 4, .title = "boss_widow", .sprite = Widow_Spr, .scale = 1.45, .hitpoints = 39400, .speed = 0.05},
    400);

const Kind Spider_Flonk = spider(
    "Spider_Flonk", {.sprite = Spider_Flonk_Spr, .hitpoints = 1200, .dmgpower = 240, .speed = 0.055}, 900);

const Kind Spider_Flonk_II =
    spider("Spider_Flonk_II",
           {.sprite = Spider_Flonk_II_Spr, .hitpoints = 1600, .dmgpower = 400, .speed = 0.15}, 600);
