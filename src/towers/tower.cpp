/*
 * Builds the Kind of a tower tier from its row and supplies the events that tiers share. A tier
 * that begins gets its look, guns, ability and owned units; in every frame the guns turn before an
 * upgrade is considered, and at the end the owned units are taken back. Selecting a tower stores
 * its code in the game, and may open the upgrade sign and use the ability.
 */
#include "towers/tower.h"

#include "core/kinds.h"
#include "core/look.h"
#include "core/marks.h"
#include "core/towers.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"
#include "towers/offers.h"

#include <algorithm>
#include <deque>

namespace {

void look_as_it_is(Instance& tower) {
    tower.sprite = tower.species->sprite;
    tower.frame = frame_at_rest(tower);
    tower.frame_speed = 0;
    tower.xscale = tower.yscale = 1;
}

void open_sign(Game& g, const Instance& tower) {
    g.upgradeselect = 1;
    g.create(Upgrade_Sign, tower.x - 16, tower.y - 16);
}

void arm_special_path(Game& g, Instance& tower) {
    // Assigned on every call, so selecting the tower again without its own number in towerselect
    // disarms it.
    tower.specialpath = can_arm(g, tower) && g.towerselect == tier_of(tower).place.number();
    if (tower.specialpath == 0) return;
    g.towerselect = 0;
    clear_tiles(g);
}

void bring_owned(Game& g, Instance& tower) {
    // The id in `value` is what owned_by searches for later.
    for (const Owned& it : tier_of(tower).owns)
        if (it.brought) g.create(*it.kind, tower.x + it.beside.x, tower.y + it.beside.y).value = tower.id;
}

// Its row has its say, and then the parent that the row names.
void end_tier(Game& g, Instance& tower) {
    const TowerRow& row = tier_of(tower);
    for (const Owned& it : row.owns) take_back(g, tower, *it.kind);
    if (row.ends) row.ends(g, tower);
    // Climbs to the nearest ancestor with a destroy event, so one of them must have it. Below
    // Never_Settles that is `nothing`, and the climb ends there.
    const Kind* parent = row.parent;
    while (!parent->destroy) parent = parent->parent;
    parent->destroy(g, tower);
}

const Sprite* sprite_of(const TowerRow& row) {
    if (row.sprite) return row.sprite;
    return &tower_sprite(row.picture ? row.picture : picture_name(row.name), row.frames);
}

Drawing drawing_of(const TowerRow& row) {
    if (row.draw) return row.draw;
    // The first gun alone decides: it needs a wind-up, and the picture must have a single frame.
    return !row.guns.empty() && row.guns.front().manner.wind_up && row.frames == 1 ? draw_thrower : nullptr;
}

}  // namespace

// A tower may look larger than its tile, but only the tile is its own.
const Sprite& tower_sprite(const char* name, int frames) {
    // A deque that grows at its end leaves its elements where they are, so references handed out
    // earlier stay valid.
    static std::deque<Sprite> sprites;
    return sprites.emplace_back(name, 44, 44, Shape::disc, frames, 0.5, 0.5, 7);
}

void begin_tower(Game& g, Instance& tower) {
    const TowerRow& row = tier_of(tower);
    look_as_it_is(tower);
    guns::begin(g, tower);
    if (row.ability) abilities::begin(g, tower);
    bring_owned(g, tower);
    tower.jolt = g.frame;
    g.create(Gleam, tower.x, tower.y);
    // Runs last, so that it finds the guns, the ability and the owned units already set up.
    if (row.born) row.born(g, tower);
}

void run_tower(Game& g, Instance& tower) {
    guns::turn(g, tower);
    if (Event more = tier_of(tower).every_frame) more(g, tower);
    consider_upgrade(g, tower);
    // Comes after the upgrade, so that a tower which has just changed is held to the cap of its
    // new tier.
    tower.ability = std::min(tower.ability, tier_of(tower).ability.cap);
}

// A tier that offers nothing, or nothing yet, is selected without a sign: it can still be sold.
void pick_up_again(Game& g, Instance& tower) {
    scr_towernot(g);
    arm_special_path(g, tower);
    tower.select = 1;
    g.tower = tower_code(tower);
    if (offers_something(g, tower)) open_sign(g, tower);
}

void select_tower(Game& g, Instance& tower) {
    pick_up_again(g, tower);
    if (!tier_of(tower).ability.costly) abilities::use(g, tower);
}

Instance* owned_by(const Game& g, const Instance& tower, const Kind& kind) {
    for (Instance& it : g.all(kind))
        if (it.value == tower.id) return &it;
    return nullptr;
}

const Kind Tower{
    .name = "Tower",
    .parent = &Defender,
    .create = begin_tower,
    .alarm = guns::alarms(
        {{charge_alarm, abilities::charge}, {act_alarm, abilities::act}, {end_alarm, abilities::end}}),
    .step = run_tower,
    .press = select_tower};

const Kind Never_Settles{.name = "Never_Settles", .parent = &Tower, .destroy = nothing};

Kind tower(const TowerRow& numbers) {
    // The Kind refers to the row after this call has ended, so it must point to the kept row and
    // not to the argument, which may be a temporary.
    const TowerRow& row = kept(numbers);
    std::vector<const Kind*> groups = row.groups;
    if (row.ability && row.ability.energized) groups.push_back(&Chargeable);
    return {.name = row.name,
            .parent = row.parent,
            .groups = groups,
            .sprite = sprite_of(row),
            .destroy = end_tier,
            .draw = drawing_of(row),
            .rows = {&row, &kept(Armament(row.range, row.camo, row.lead, row.guns))}};
}
