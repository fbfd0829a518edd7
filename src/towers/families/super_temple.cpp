// The sun temple covers three by three tiles. Whatever stands on them is crushed, but the best towers, there
// and around it, are absorbed.
#include "towers/families/super_temple.h"

#include "core/look.h"
#include "core/marks.h"
#include "towers/families/ninja.h"
#include "towers/shared/building.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

// A little less than three tiles, so that it touches neither the tiles nor the towers beside them.
Sprite pyramid(const char* name) { return {.name = name, .width = 94, .height = 94}; }
const Sprite Sun_Temple_Spr = pyramid("Sun_Temple_Spr"), Sun_God_Spr = pyramid("Sun_God_Spr");

// --- whom it takes

// A ninja's shadow counts as one of his family, though it stands on no tile.
bool is_shadow(const Instance& it) { return World::is(it, Crouching_Monkey); }

// The ends of the three ordinary paths; of its own family only the worshippers.
bool is_worthy(const Instance& it) {
    const TowerRow* row = find_row<TowerRow>(it);
    if (!row) return is_shadow(it);
    if (row->place.family == Family::SuM) return World::is(it, Sun_Worshipper);
    return row->place.tier == 5 && !row->place.special() && row->place.line == 0;
}

// --- absorbing

double lives_lent_by(const Instance& it) {
    const TowerRow* row = find_row<TowerRow>(it);
    const bool is_fort = row && row->place.family == Family::MV && row->place.way == Way::M;
    return is_fort ? fort_lives : 0;
}

void remove(Game& g, Instance& tower) {
    if (tower.select == 1) scr_towernot(g);
    g.destroy(tower);
}

// Who has stood on the roof of a city still stands there.
void give_tile_back(Game& g, const Kind& ground, Point middle) {
    const Instance* lodger = g.nearest(Crushable, middle);
    if (lodger && lodger->x == middle.x && lodger->y == middle.y) return;
    g.create(ground, middle.x - tile_size / 2, middle.y - tile_size / 2);
}

void absorb(Game& g, Instance& temple, Instance& tower) {
    constexpr double further_sight = 10;
    const Family family = is_shadow(tower) ? Family::NM : tier_of(tower).place.family;
    own<Powers>(temple).of(family) += 1;
    wake_gun_of(g, temple, family);
    if (family == Family::SnM || family == Family::MS) temple.range += further_sight;
    remove(g, tower);
    g.create(Gleam, tower.x, tower.y);
    if (!is_shadow(tower))
        give_tile_back(g, row(family).on_water() ? Water_Place : Block, {tower.x, tower.y});
}

void absorb_all(Game& g, Instance& temple) {
    for (Instance* tower : sacrifice_for(g, temple).absorbed) absorb(g, temple, *tower);
}

// --- the ground on which it stands

constexpr int absorb_alarm = ready_alarm;  // none of its guns waits for a target

// Where two temples meet, the older one gives way, as its buyer was told.
bool has_just_risen(const Game& g, const Instance& it) {
    return g.is(it, Sun_Temple) && g.running(it, absorb_alarm);
}

void crush(Game& g, Instance&, Instance& tower) {
    if (!has_just_risen(g, tower)) remove(g, tower);
}
void absorb_or_crush(Game& g, Instance& temple, Instance& tower) {
    if (has_just_risen(g, tower)) return;
    absorb_all(g, temple);
    if (tower.alive) remove(g, tower);
}

const Kind& ground_at(Point middle, const std::vector<Point>& water) {
    const auto holds_it = [&](Point corner) {
        return Box{corner.x, corner.y, tile_size, tile_size}.holds(middle.x, middle.y);
    };
    return std::ranges::any_of(water, holds_it) ? Water_Place : Block;
}

// All but the middle one. A god who takes the temple's place covers them again in the same frame.
void give_tiles_back(Game& g, Instance& temple) {
    const std::vector<Point> water = water_places(track(static_cast<int>(g.track)));
    for (int column : {-1, 0, 1})
        for (int line : {-1, 0, 1}) {
            const Point middle{temple.x + column * tile_size, temple.y + line * tile_size};
            if (column != 0 || line != 0) give_tile_back(g, ground_at(middle, water), middle);
        }
}

const Kind Pyramid{.name = "Pyramid",
                   .parent = &Tower,
                   .destroy = give_tiles_back,
                   .contacts = {{&Block, end_the_other}, {&Water_Place, end_the_other}, {&Crushable, crush}}};
const Kind Hungry_Pyramid{.name = "Hungry_Pyramid",
                          .parent = &Pyramid,
                          .alarm = alarms({{absorb_alarm, absorb_all}}),
                          .contacts = {{&Crushable, absorb_or_crush}}};

// --- the two tiers

const Sprite Sun_Idol_Spr{.name = "Sun_Idol_Spr", .width = 48, .height = 48, .shape = Shape::none};

// The building stands still; only the idol on top of it turns.
template <int percent>
void draw_pyramid(const Game& g, const Instance& temple, Canvas& canvas) {
    constexpr double size = percent / 100.0;
    const Point at = canvas.place(temple);
    canvas.sprite(*temple.sprite, {at.x + 4, at.y + 6}, {.alpha = 0.25, .tint = 0});
    canvas.sprite(*temple.sprite, at);
    canvas.sprite(Sun_Idol_Spr, at, {.angle = temple.angle, .xscale = size, .yscale = size});
    if (temple.stun > 0) draw_stars(g, at, 1.5, canvas);
}

void consecrate(Game& g, Instance& temple) {
    g.sound("Temple_sound");
    g.set(temple, absorb_alarm, 3);
}

// The god knows all that his temple has learned, and learns no more.
void ascend(Game& g, Instance& god) {
    Powers& powers = own<Powers>(god);
    powers.charge = 0;
    for (const FamilyRow& it : families)
        if (powers.of(it.family) > 0) wake_gun_of(g, god, it.family);
}

}  // namespace

Sacrifice sacrifice_for(const Game& g, const Instance& tower) {
    constexpr double reach = 180;  // from box to box
    Instance site = tower;
    site.sprite = &Sun_Temple_Spr;
    Sacrifice taken;
    for (Instance& it : g.all(Selectable)) {
        if (it.id == tower.id) continue;
        if (is_worthy(it) && gap(site, it) <= reach)
            taken.absorbed.push_back(&it);
        else if (g.is(it, Crushable) && overlap(site, it))
            taken.crushed.push_back(&it);
        else
            continue;
        taken.lives += lives_lent_by(it);
    }
    return taken;
}

const Kind Sun_Temple = tower({
    .name = "Sun_Temple",
    .parent = &Hungry_Pyramid,
    .place = {Family::SuM, 4, Way::M},
    .price = 90000,
    .sprite = &Sun_Temple_Spr,
    .range = 200,
    .camo = 1,
    .lead = 1,
    .guns = sun_guns(Sun::temple),
    .born = consecrate,
    .draw = draw_pyramid<100>,
});

const Kind Sun_God = tower({
    .name = "Sun_God",
    .parent = &Pyramid,
    .place = {Family::SuM, 5, Way::M},
    .price = 600000,
    .sprite = &Sun_God_Spr,
    .range = 280,
    .camo = 1,
    .lead = 1,
    .guns = sun_guns(Sun::god),
    .born = ascend,
    .draw = draw_pyramid<138>,
});
