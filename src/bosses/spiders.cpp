// The spiders that hatch from egg sacs: they creep straight to the end of the track and shoot webs at towers.
#include "bosses/kinds.h"
#include "core/exit.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "enemies/damage.h"
#include "enemies/flyers.h"
#include "enemies/gauge.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"

namespace {

struct SpiderRow {
    double hitpoints, speed;  // before the run's own factors
    double dmgpower;          // lives, if it gets through
    double reloads;           // frames at least
    const Sprite& sprite;
};

// Hit points and speed are scaled once, at birth, by the run's factors. Alarm 0 is set here for
// the first time, so no web flies in the first 300 frames.
void begin(Game& g, Instance& spider) {
    const SpiderRow& row = row_of<SpiderRow>(spider);
    spider.bigflonk = 10010;
    spider.hitpoints = spider.maxpoints = row.hitpoints * g.bpower;
    spider.dmgpower = row.dmgpower;
    spider.fast = row.speed * g.bspeed;
    g.set(spider, 0, 300);
}

// The alarm is set again before the shot and whether or not a tower is in reach, so a spider that
// finds no target tries again later. With 900 in the row the wait runs from 900 to just under 1500
// frames.
void shoot(Game& g, Instance& spider) {
    g.set(spider, 0, row_of<SpiderRow>(spider).reloads + g.dice.below(600));
    shoot_at_tower(g, spider, {.shot = Web_Shot, .reach = 300, .speed = 9, .potency = 100});
}

// Nothing slows it.
void creep(Game& g, Instance& spider) {
    // The heading is worked out afresh each step from `fast`. That is why a lower speed set
    // elsewhere doesn't last.
    if (const Instance* end = g.first(End)) g.head_for(spider, end->x, end->y, spider.fast);
    spider.progress = nearness_to_end(g, spider);
}

constexpr Intake intake{.pool = &Layers::hitpoints,
                        .spikes = {.cause = Cause::spikes, .force = 0.25, .once = false}};

// The kind keeps the address of its row, and the row refers to its sprite. Both must therefore
// outlive the kind and stand above it, as the constants below do.
Kind spider(const char* name, const SpiderRow& row) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &row.sprite,
            .create = begin,
            .alarm = flonk_alarms({{0, shoot}}),
            .step = creep,
            .contacts = {{&Projectile, take_shot}, {&Spike_Proj, take_spikes}},
            .draw = draw_with_hitpoints,
            .rows = {&row, &intake, &minion_toll}};
}

const Sprite Spider_Flonk_Spr{.name = "Spider_Flonk_Spr", .width = 64, .height = 56, .shape = Shape::disc};
const SpiderRow first{
    .hitpoints = 1200, .speed = 0.055, .dmgpower = 240, .reloads = 900, .sprite = Spider_Flonk_Spr};

const Sprite Spider_Flonk_II_Spr{
    .name = "Spider_Flonk_II_Spr", .width = 64, .height = 56, .shape = Shape::disc};
const SpiderRow second{
    .hitpoints = 1600, .speed = 0.15, .dmgpower = 400, .reloads = 600, .sprite = Spider_Flonk_II_Spr};

}  // namespace

const Kind Spider_Flonk = spider("Spider_Flonk", first);
const Kind Spider_Flonk_II = spider("Spider_Flonk_II", second);
