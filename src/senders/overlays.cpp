/*
 * Lays two things over the field: a plain dark layer, and a crowd that draws faces on the flonks
 * and costs lives while there are too many. Each is an instance made by a function that takes the
 * sender. The crowd lives on its alarm 0, which is set at creation and then set again by drain
 * itself, so the draining goes on until the instance is destroyed.
 */
#include "senders/overlays.h"

#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "tracks/track.h"

namespace {

constexpr double over_the_field = -150;  // but behind the walls

// The origin is the top left corner, so an instance or picture placed at field.x, field.y covers
// the field exactly.
Sprite covering(const char* name) {
    return {.name = name,
            .width = field.width,
            .height = field.height,
            .shape = Shape::none,
            .origin_x = 0,
            .origin_y = 0};
}

const Sprite Darkness_Layer_Spr = covering("Darkness_Layer_Spr");
const Kind Darkness_Layer{.name = "Darkness_Layer", .sprite = &Darkness_Layer_Spr, .depth = over_the_field};

// --- the jeering crowd

const Sprite Crowd_Rage_Spr = covering("Crowd_Rage_Spr");
const Sprite Jeering_Face_Spr{
    .name = "Jeering_Face_Spr", .width = 22, .height = 22, .shape = Shape::none, .frames = 3};

constexpr double between_drains = 30;  // frames

// Eleven flonks are a crowd, ten are not. Draining and drawing both ask here, so the picture of
// rage shows just when lives are at stake.
bool is_crowded(const Game& g) { return g.count(Flonk) > 10; }

void drain(Game& g, Instance& crowd) {
    constexpr double for_each = 0.05;  // lives
    // Set again before the count is looked at, or the first quiet moment would end the draining
    // for good.
    g.set(crowd, 0, between_drains);
    // With 11 flonks this takes 0.55 lives every 30 frames, with 40 it takes 2.
    if (is_crowded(g)) take_lives_afar(g, for_each * g.count(Flonk));
}

void leave_in_endless_play(Game& g, Instance& crowd) {
    if (g.freeplay == 1) g.destroy(crowd);
}

void draw_jeers(const Game& g, const Instance&, Canvas& canvas) {
    const Track& here = track(static_cast<int>(g.track));
    for (const Instance& it : g.all(Flonk))
        if (!g.is(it, Bounty) && !here.in_tunnel({it.x, it.y}))
            canvas.sprite(Jeering_Face_Spr, canvas.place(it),
                          {.frame = static_cast<double>(it.id % Jeering_Face_Spr.frames),
                           .xscale = it.xscale,
                           .yscale = it.yscale});
    if (is_crowded(g)) canvas.sprite(Crowd_Rage_Spr, {field.x, field.y});
}

const Kind Jeering_Crowd{.name = "Jeering_Crowd",
                         .depth = boss_depth + 1,  // on the flonks, and never on a boss
                         .alarm = {drain},
                         .step = leave_in_endless_play,
                         .draw = draw_jeers};

}  // namespace

void darken(Game& g, Instance&) { g.create(Darkness_Layer, field.x, field.y); }

void let_the_crowd_jeer(Game& g, Instance&) { g.set(g.create(Jeering_Crowd, 0, 0), 0, between_drains); }
