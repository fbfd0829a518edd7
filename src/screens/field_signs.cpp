// What the field shows of its towers: which is selected, whose ability is ready, what a temple would take.
#include "career/texts.h"
#include "core/look.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "screens/tower_board.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "towers/families/super_temple.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <algorithm>
#include <cmath>

namespace {

double beat(const Game& g, const Canvas& canvas) {  // between 0 and 1, at any speed of the game
    return 0.5 + 0.5 * std::sin(6 * (g.frame + canvas.between) / g.room_speed);
}

double radius_around(const Instance& tower) { return std::max(26.0, 0.7 * bounds(tower).width); }

void draw_ring(Canvas& canvas, Point at, double radius, std::uint32_t colour) {
    canvas.ring(at, radius + 1, {ink, 0.7}, 5);
    canvas.ring(at, radius, {colour}, 3);
}

// --- the selection

// Once more, before its neighbours.
void draw_lifted(const Game& g, const Instance&, Canvas& canvas) {
    const Instance* tower = selected_tower(g);
    if (!tower) return;
    canvas.disc(canvas.place(*tower), radius_around(*tower), {0xffe9a0, 0.8});
    tower->species->draw(g, *tower, canvas);
}

void draw_sacrifice(const Game& g, const Instance& worshipper, Canvas& canvas) {
    const Sacrifice taken = sacrifice_for(g, worshipper);
    const Point site = canvas.place(worshipper);
    const Sprite& temple = *Sun_Temple.sprite;
    canvas.frame(box_around(site, temple.width, temple.height), {gold, 0.9}, 2, 6);
    for (const Instance* it : taken.absorbed) {
        canvas.line(canvas.place(*it), site, {gold, 0.3 + 0.5 * beat(g, canvas)}, 4);
        draw_ring(canvas, canvas.place(*it), 20, gold);
        draw_icon(canvas, Star_Icon, canvas.place(*it), 22);
    }
    for (const Instance* it : taken.crushed) {
        canvas.disc(canvas.place(*it), 16, {alarm_red, 0.75});
        draw_icon(canvas, Cross_Icon, canvas.place(*it), 22);
    }
}

void draw_selection(const Game& g, const Instance& tower, Canvas& canvas) {
    if (!tower.hovered) draw_reach(canvas, canvas.place(tower), tower.range);  // the pointer shows it too
    if (g.is(tower, Sun_Worshipper)) draw_sacrifice(g, tower, canvas);
    draw_ring(canvas, canvas.place(tower), radius_around(tower), gold);
}

// --- abilities

void draw_ability(const Game& g, const Instance& tower, Canvas& canvas) {
    const Point at = canvas.place(tower);
    if (ability_ready(tower)) {
        const Point badge{at.x + 13, std::max(at.y - 13, 9.0)};  // beside its face, and on the screen
        canvas.disc(badge, 8 + 2.5 * beat(g, canvas), {0xffffff, 0.8});
        canvas.disc(badge, 7.5, {0x1a5fb4});
        draw_icon(canvas, Bolt_Icon, badge, 17);
    } else {
        draw_bar(canvas, box_around({at.x, at.y + 13}, 26, 7), tower.active == 1 ? 1 : charged(tower),
                 tower.active == 1 ? gold : azure);
    }
}

void draw_signs(const Game& g, const Instance&, Canvas& canvas) {
    if (const Instance* tower = selected_tower(g)) draw_selection(g, *tower, canvas);
    for (const Instance& tower : g.all(Tower))
        if (tier_of(tower).ability) draw_ability(g, tower, canvas);
    for (const Kind* sort : {&Dart_Bombardment, &Mortar_Target})
        for (const Instance& marker : g.all(*sort))
            if (marker.select == 1 && marker.value != nobody)
                return draw_bubble(canvas, text(g, "aim_here"), {marker.x, marker.y - 44}, cream);
}

// --- neighbours

// Towers come and go seldom, and bosses move them: a look now and then is enough.
void find_the_crowded(Game& g, Instance& signs) {
    constexpr double every = 10, next_tile = 1.2 * tile_size;
    g.set(signs, 0, every);
    for (Instance& tower : g.all(Tower)) {
        int near = 0;
        for (const Instance& other : g.around(Tower, {tower.x, tower.y}, next_tile))
            near += other.id != tower.id;
        own<Footing>(tower).crowded = near > 0;
    }
}

const Kind Lifted_Tower{.name = "Lifted_Tower", .depth = -0.01, .draw = draw_lifted};
const Kind Tower_Signs{.name = "Tower_Signs",
                       .depth = -28,  // beneath the fruit
                       .create = find_the_crowded,
                       .alarm = {find_the_crowded},
                       .draw = draw_signs};

}  // namespace

void put_field_signs(Game& g) {
    g.create(Lifted_Tower, 0, 0);
    g.create(Tower_Signs, 0, 0);
}

// It marks the selected tower while that has something on offer, wherever a boss may shove it.
const Kind Upgrade_Sign{
    .name = "Upgrade_Sign", .depth = -40, .draw = [](const Game& g, const Instance&, Canvas& canvas) {
        const Instance* tower = selected_tower(g);
        if (!tower) return;
        const Point at = canvas.place(*tower);
        draw_icon(canvas, Up_Icon, {at.x - 22, at.y - 22}, 22);
    }};
