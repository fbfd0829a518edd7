#include "towers/tower.h"

#include "core/kinds.h"
#include "core/look.h"
#include "core/marks.h"
#include "core/targeting.h"
#include "core/towers.h"
#include "projectiles/kinds.h"

#include <algorithm>
#include <deque>
#include <string>

namespace {

void look_as_it_is(Instance& tower) {
    tower.sprite = tower.species->sprite;
    tower.frame = frame_at_rest(tower);
    tower.frame_speed = 0;
    tower.xscale = tower.yscale = 1;
}

void face_somebody(Game& g, Instance& tower) {
    const Attack& attack = row_of(tower).attack;
    if (attack.period == 0 || !attack.manner.faces || !attack.manner.faces(g, tower)) return;
    tower.angle = direction_to(tower, *g.find(tower.target));
}

void open_sign(Game& g, const Instance& tower) {
    g.upgradeselect = 1;
    g.create(Upgrade_Sign, tower.x - 16, tower.y - 16);
}

void arm_special_path(Game& g, Instance& tower) {
    tower.specialpath = can_arm(g, tower) && g.towerselect == row_of(tower).place.number();
    if (tower.specialpath == 0) return;
    g.towerselect = 0;
    clear_tiles(g);
}

template <int timer>
void side_alarm(Game& g, Instance& tower) {
    attacks::fire_beside(g, tower, timer);
}

}  // namespace

// A tower may look larger than its tile, but only the tile is its own.
const Sprite& tower_sprite(const char* name, int frames) {
    static std::deque<Sprite> sprites;
    return sprites.emplace_back(name, 44, 44, Shape::disc, frames, 0.5, 0.5, 7);
}

void begin_tower(Game& g, Instance& tower) {
    const TowerRow& row = row_of(tower);
    scr_tower_setup(g, tower);
    tower.range = row.range;
    tower.camodetect = row.camo;
    tower.leaddetect = row.lead;
    tower.sweep = 0;
    look_as_it_is(tower);
    attacks::begin(g, tower);
    if (row.ability.act) abilities::begin(g, tower);
    tower.jolt = g.frame;
    g.create(Gleam, tower.x, tower.y);
}

void run_tower(Game& g, Instance& tower) {
    face_somebody(g, tower);
    if (Event settle = row_of(tower).attack.manner.settle) settle(g, tower);
    consider_upgrade(g, tower);
    tower.ability = std::min(tower.ability, row_of(tower).ability.cap);
}

// A tier that offers nothing, or nothing yet, is selected without a sign: it can still be sold.
void select_tower(Game& g, Instance& tower) {
    scr_towernot(g);
    arm_special_path(g, tower);
    tower.select = 1;
    g.tower = tower_code(tower);
    if (offers_something(g, tower)) open_sign(g, tower);
    abilities::use(g, tower);
}

void hurry(Game& g, Instance& tower, double attackrate, double frames) {
    tower.attackrate = attackrate;
    g.set(tower, calm_alarm, frames);
}

void calm_down(Game&, Instance& tower) {
    tower.attackrate = 1;
    tower.sprite = tower.species->sprite;
}

std::array<Event, 12> tower_alarms() {
    return alarms({{fire_alarm, attacks::fire},
                   {ready_alarm, attacks::look_out},
                   {1, side_alarm<1>},
                   {5, side_alarm<5>},
                   {6, side_alarm<6>},
                   {7, side_alarm<7>},
                   {charge_alarm, abilities::charge},
                   {act_alarm, abilities::act},
                   {spend_alarm, abilities::spend},
                   {calm_alarm, calm_down}});
}

const Kind Tower{.name = "Tower",
                 .parent = &Varada,
                 .create = begin_tower,
                 .alarm = tower_alarms(),
                 .step = run_tower,
                 .press = select_tower};

Kind tower(const TowerRow& numbers) {
    static std::deque<TowerRow> rows;
    static std::deque<std::string> names;
    const TowerRow& row = rows.emplace_back(numbers);
    const char* picture =
        row.picture ? row.picture : names.emplace_back(std::string(row.name) + "_Spr").c_str();
    return {.name = row.name,
            .parent = row.parent,
            .groups = row.ability.act ? std::vector{&Chargeable} : std::vector<const Kind*>{},
            .sprite = &tower_sprite(picture, row.frames),
            .draw = row.attack.manner.wind_up && row.frames == 1 ? draw_thrower : draw_tower,
            .tower = &row};
}
