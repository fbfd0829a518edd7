/*
 * Draws rounded shapes and straight bands with soft edges. paint brings the measures of a shape
 * into range, then either washes it onto the pixels row by row or hands triangles to the SDL
 * renderer. Both ways start from the four nested outlines of lines_of. Bands and clear use the
 * renderer in either case.
 */
#include "app/shapes.h"

#include "app/blend.h"
#include "runtime/numbers.h"

#include <array>
#include <cmath>
#include <vector>

namespace {

// Every shape lies between four lines: it fades in between the first two, and out between the last two.
constexpr int lines = 4;
using Lines = std::array<Rounded, lines>;

Rounded grown(Rounded it, double by) {
    it.half_width += by, it.half_height += by;
    it.radius = std::max(it.radius + by, 0.0);
    return it;
}

// From the outside in. Those of a solid shape end in its middle.
Lines lines_of(const Rounded& it) {
    constexpr double blur = 0.499;  // just short of the pixels beside a sharp edge
    // The cap keeps half sizes from falling below zero. A solid disc of radius 10 gets outlines of
    // 10.499, 9.501, 0 and 0; a ring 3 thick gets 10.499, 9.501, 7.499 and 6.501.
    const double deepest = std::min(it.half_width, it.half_height);
    auto at = [&](double depth) { return grown(it, -std::min(depth, deepest)); };
    return {at(-blur), at(blur), at(it.thickness - blur), at(it.thickness + blur)};
}

// --- by the renderer

// `place(step, line)` tells where each of the four lines is at so many steps along the shape.
template <class Place>
void paint_strips(SDL_Renderer* renderer, int steps, Colour with, Place place) {
    std::vector<SDL_Vertex> corners;
    std::vector<int> triangles;
    for (int step = 0; step < steps; step++)
        for (int line = 0; line < lines; line++) {
            const Point at = place(step, line);
            // The renderer blends from no alpha on these lines to full alpha on the inner two. In
            // a solid shape the last two coincide, so its middle does not fade.
            const bool is_edge = line == 0 || line == lines - 1;
            corners.push_back({{static_cast<float>(at.x), static_cast<float>(at.y)},
                               colour({with.rgb, is_edge ? 0 : with.alpha}),
                               {}});
            if (const int n = step * lines + line; step > 0 && line > 0)
                triangles.insert(triangles.end(), {n - lines - 1, n - lines, n - 1, n - lines, n, n - 1});
        }
    SDL_RenderGeometry(renderer, nullptr, corners.data(), corners.size(), triangles.data(), triangles.size());
}

void paint_around(SDL_Renderer* renderer, const Rounded& it, Colour with) {
    constexpr Point corners[] = {{1, 1}, {-1, 1}, {-1, -1}, {1, -1}};
    const int bends = 2 + static_cast<int>(2 * std::sqrt(it.radius));  // none cuts off a tenth of a pixel
    const Lines all = lines_of(it);
    paint_strips(renderer, 4 * bends + 1, with, [&](int step, int line) {
        const Rounded& on = all[line];
        // Each corner takes `bends` steps over 90 degrees, and the step to the next corner draws
        // the straight side. The one extra step comes back to corner 0 at 360 degrees and closes
        // the outline.
        const Point side = corners[step / bends % 4];
        const double angle = radians(90 * (step / bends + step % bends / (bends - 1.0)));
        return Point{on.middle.x + side.x * (on.half_width - on.radius) + on.radius * std::cos(angle),
                     on.middle.y + side.y * (on.half_height - on.radius) + on.radius * std::sin(angle)};
    });
}

// --- onto the pixels

double half_width_at(const Rounded& it, double y) {
    // With a radius of 5 and half sizes of 10, a row 8 from the middle is 3 into the corner: 10 -
    // 5 + 4 = 9. Rows beyond the height return first, which keeps the root from a negative number.
    const double down = std::fabs(y - it.middle.y), into_corner = down - (it.half_height - it.radius);
    if (down >= it.half_height) return 0;
    if (into_corner <= 0) return it.half_width;
    return it.half_width - it.radius + std::sqrt(it.radius * it.radius - into_corner * into_corner);
}

double cover_at(const Rounded& it, double x, double y) {
    const double across = std::fabs(x - it.middle.x) - (it.half_width - it.radius),
                 down = std::fabs(y - it.middle.y) - (it.half_height - it.radius);
    // How far the point lies inside the outer edge; negative outside. With a thickness of 3,
    // depths of 0, 1 and 3 give a cover of 0.5, 1 and 0.5.
    const double depth = it.radius - (across > 0 && down > 0 ? std::sqrt(across * across + down * down)
                                                             : std::max(across, down));
    return std::clamp(depth + 0.5, 0.0, 1.0) - std::clamp(depth - it.thickness + 0.5, 0.0, 1.0);
}

void paint_rows(SDL_Surface& onto, const SDL_Rect& view, const Rounded& it, Colour with) {
    const Lines all = lines_of(it);
    const blend::Colours dye = blend::dye_of(with.alpha, 0xffffff);
    // The first pixel whose centre lies beyond `at`: 3.2 gives 3, 3.6 gives 4. Clamping before the
    // cast keeps far-off shapes from overflowing the int.
    auto pixel = [](double at, int most) { return static_cast<int>(std::clamp<double>(at + 0.5, 0, most)); };
    const int bottom = pixel(it.middle.y + all[0].half_height, view.h);
    for (int y = pixel(it.middle.y - all[0].half_height, view.h); y < bottom; y++) {
        std::uint32_t* row = row_of(onto, view.y + y) + view.x;
        auto soft = [&](int from, int to) {
            for (int x = from; x < to; x++) {
                const blend::Colours part =
                    blend::dye_of(with.alpha * cover_at(it, x + 0.5, y + 0.5), 0xffffff);
                blend::wash_row(row + x, 1, part, 0xff000000 | with.rgb);
            }
        };
        auto full = [&](int from, int to) {
            blend::wash_row(row + from, to - from, dye, 0xff000000 | with.rgb);
        };
        int left[lines], right[lines];
        for (int n = 0; n < lines; n++) {
            const double half = half_width_at(all[n], y + 0.5);
            left[n] = pixel(it.middle.x - half, view.w), right[n] = pixel(it.middle.x + half, view.w);
        }
        // Neighbouring stretches share their bounds, so each pixel is washed once; twice would
        // show in a translucent colour. In a solid shape both halves meet in the middle.
        soft(left[0], left[1]), full(left[1], left[2]), soft(left[2], left[3]);
        soft(right[3], right[2]), full(right[2], right[1]), soft(right[1], right[0]);
    }
}

}  // namespace

SDL_Color colour(Colour from) {
    return {static_cast<Uint8>(from.rgb >> 16), static_cast<Uint8>(from.rgb >> 8),
            static_cast<Uint8>(from.rgb), static_cast<Uint8>(std::clamp(from.alpha, 0.0, 1.0) * 255 + 0.5)};
}

void clear(const Easel& easel, Colour with) {
    const auto [red, green, blue, alpha] = colour(with);
    SDL_SetRenderDrawColor(easel.renderer, red, green, blue, alpha);
    SDL_RenderClear(easel.renderer);
}

void paint(const Easel& easel, Rounded it, Colour with) {
    // Written as a negation so that NaN fails too. The thickness is left out of the finite test,
    // since a solid shape has an infinite one.
    if (!(it.half_width > 0 && it.half_height > 0 && with.alpha > 0) ||
        !std::isfinite(it.middle.x + it.middle.y + it.half_width + it.half_height))
        return;
    it.radius = std::clamp(it.radius, 0.0, std::min(it.half_width, it.half_height));
    // A thinner frame could put the third outline outside the second.
    it.thickness = std::max(it.thickness, 1.0);
    easel.pixels ? paint_rows(easel.dry(), easel.view, it, with) : paint_around(easel.renderer, it, with);
}

void paint(const Easel& easel, const Band& it, Colour with) {
    const double dx = it.to.x - it.from.x, dy = it.to.y - it.from.y, length = std::hypot(dx, dy);
    if (length == 0) return;
    const double half = std::max(it.thickness, 1.0) / 2;
    // Distances from the centre line, at right angles to it: a thickness of 4 gives -2.5, -1.5,
    // 1.5 and 2.5. Only the long sides fade; the ends are cut off sharply.
    const double aside[lines] = {-half - 0.5, -half + 0.5, half - 0.5, half + 0.5};
    paint_strips(easel.renderer, 2, with, [&](int step, int line) {
        const Point end = step == 0 ? it.from : it.to;
        return Point{end.x - dy / length * aside[line], end.y + dx / length * aside[line]};
    });
}
