/*
 * Draws what flies, and supplies its two sorts of path: closed loops as routes, and sweeps to and
 * fro across the field. `begin_sweep` sets place and speed but no direction. `sweep_back` then
 * only mirrors the direction it finds and changes the height.
 */
#include "towers/shared/fliers.h"

#include "core/kinds.h"
#include "core/look.h"
#include "projectiles/shared.h"

#include <numbers>

// It has no reach to show, and no village has ever paid for it.
const Kind Flier{.name = "Flier",
                 .parent = &Defender,
                 .groups = {&Aircraft},
                 .destroy = nothing,
                 .enter = nothing,
                 .draw = draw_flier};

const Kind Flying_Turret{.name = "Flying_Turret",
                         .parent = &Turrets,
                         .contacts = {{&Wall, no_contact}},
                         .enter = nothing,
                         .draw = draw_flier};

void face_ahead(Game&, Instance& flier) { flier.angle = flier.direction; }

// Its shadow keeps to the ground.
void draw_flier(const Game& g, const Instance& flier, Canvas& canvas) {
    const Point at = canvas.place(flier);
    // Drawn before the flier so that it lies beneath, with the same pose but dark and faint.
    Pose shadow = pose_of(flier);
    shadow.tint = 0;
    shadow.alpha = 0.22;
    canvas.sprite(*flier.sprite, {at.x + 9, at.y + 17}, shadow);
    canvas.instance(flier);
    if (flier.stun > 0) draw_stars(g, at, 1, canvas);
}

Route closed_loop(const char* name, Point (*place)(double turned)) {
    constexpr int corners = 240;
    std::vector<Point> curve;
    // The remainder makes the last corner use 0 instead of two pi, so it equals the first exactly
    // and rounding leaves no gap.
    for (int n = 0; n <= corners; n++) curve.push_back(place(2 * std::numbers::pi * (n % corners) / corners));
    return {name, curve};
}

void begin_sweep(Instance& flier, double speed, double y) {
    constexpr double out_of_sight = -45;
    jump_to(flier, {out_of_sight, y});
    flier.speed = speed;
}

void sweep_back(Instance& flier, double y) {
    jump_to(flier, {flier.x, y});
    // Mirrors the course left to right and keeps its climb: 0 becomes 180, and 20 becomes 160.
    flier.angle = flier.direction = 180 - flier.direction;
}
