/*
 * Draws a flonk and, above it, a rounded bar for one of its pools. The public draw functions
 * differ only in the pool they pass to draw_with, which decides whether a bar is due. The layout
 * lies in draw_gauge, which takes a ready share and does no such check.
 */
#include "enemies/gauge.h"

#include "core/look.h"

#include <algorithm>

namespace {

constexpr std::uint32_t ink = 0x2b1b2e, shield_blue = 0x7fdcff;

std::uint32_t by_health(double left) {
    return left >= 2. / 3 ? 0x7be04a : left >= 1. / 3 ? 0xffd23c : 0xff5a4a;
}

void draw_with(const Game& g, const Instance& flonk, Canvas& canvas, double pool, double cap, bool shield) {
    draw_flonk(g, flonk, canvas);
    // A pool above 0 and below its cap also proves that the cap is above 0, so the division holds.
    if (pool > 0 && pool < cap) draw_gauge(flonk, canvas, pool / cap, shield);
}

}  // namespace

void draw_gauge(const Instance& flonk, Canvas& canvas, double left, bool shield) {
    constexpr double height = 4, rim = 1.5;
    const double size = bounds(flonk).height;
    // A sprite 32 wide at scale 1.2 gives 21.1, which is raised to 24.
    const double width = std::clamp(0.55 * flonk.xscale * flonk.sprite->width, 24.0, 72.0);
    const Point at = canvas.place(flonk);
    const Box bar{at.x - width / 2, at.y - size / 2 - 10, width, height};
    canvas.box({bar.x - rim, bar.y - rim, width + 2 * rim, height + 2 * rim}, {ink}, height / 2 + rim);
    // The filling stays at least as wide as it is high, so its round ends fit even at 1%.
    canvas.box({bar.x, bar.y, std::max(height, width * std::min(1.0, left)), height},
               {shield ? shield_blue : by_health(left)}, height / 2);
}

void draw_with_shield(const Game& g, const Instance& flonk, Canvas& canvas) {
    draw_with(g, flonk, canvas, flonk.shield, flonk.maxshield, true);
}
void draw_with_armour(const Game& g, const Instance& flonk, Canvas& canvas) {
    draw_with(g, flonk, canvas, flonk.armour, flonk.maxarmour, false);
}
void draw_with_shell(const Game& g, const Instance& flonk, Canvas& canvas) {
    draw_with(g, flonk, canvas, flonk.shell, flonk.maxshell, false);
}
void draw_with_hitpoints(const Game& g, const Instance& flonk, Canvas& canvas) {
    draw_with(g, flonk, canvas, flonk.hitpoints, flonk.maxpoints, false);
}
