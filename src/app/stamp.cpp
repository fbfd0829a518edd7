/*
 * Draws a picture turned, stretched and tinted onto pixels, and keeps such results for reuse.
 * stamp goes through the ground row by row, finds by the inverse turn where a row enters and
 * leaves the picture, and lets walk_row fetch the pixels in fixed-point steps. Print stamps once
 * onto a blank surface and stores the filled stretches, which put then lays down with no more than
 * clipping and an alpha. Pictures must be premultiplied beforehand.
 */
#include "app/stamp.h"

#include "app/blend.h"
#include "runtime/numbers.h"

namespace {

using namespace blend;

struct Walk {  // through the picture along one row of the ground, in 65536ths of its pixels
    std::uint32_t u, v, du, dv;
};

template <bool rough>
void walk_row(std::uint32_t* ground, int length, const SDL_Surface& picture, Walk at, const Colours& dye) {
    const auto* pixels = static_cast<const std::uint32_t*>(picture.pixels);
    const int pitch = picture.pitch / 4;
    paint_row(ground, length, dye, [&](auto whole_batch) {
        // A batch fetches four neighbouring pixels at once; otherwise all four places hold the
        // same single pixel.
        const Packed steps = whole_batch ? Packed{0, 1, 2, 3} : Packed{};
        const Packed u = at.u + steps * at.du, v = at.v + steps * at.dv,
                     place = (v >> 16) * pitch + (u >> 16);
        at.u += (whole_batch ? batch : 1) * at.du, at.v += (whole_batch ? batch : 1) * at.dv;
        auto corner = [&](int aside) {
            const std::uint32_t* from = pixels + aside;
            return unpacked(Packed{from[place[0]], from[place[1]], from[place[2]], from[place[3]]});
        };
        if (rough) return corner(0);
        const Parts right = twice(u >> 8 & 255), down = twice(v >> 8 & 255);
        // Reads the pixels to the right and below as well, so u and v must stay short of the last
        // column and row; the limits that stamp gives to narrow see to that.
        return mixed(mixed(corner(0), corner(1), right), mixed(corner(pitch), corner(pitch + 1), right),
                     down);
    });
}

struct Extent {
    double left, top, right, bottom;
};

Extent extent_of(const Stamp& it) {
    const double cosine = std::cos(radians(it.angle)), sine = std::sin(radians(it.angle));
    // Starting at the anchor point keeps it in the box even when the origin lies outside the
    // picture. Print needs that, or its origins could become negative.
    Extent all{it.x, it.y, it.x, it.y};
    for (double u : {-it.origin_x, it.picture.w - it.origin_x})
        for (double v : {-it.origin_y, it.picture.h - it.origin_y}) {
            const double x = it.x + u * it.xscale * cosine + v * it.yscale * sine;
            const double y = it.y + v * it.yscale * cosine - u * it.xscale * sine;
            all = {std::min(all.left, x), std::min(all.top, y), std::max(all.right, x),
                   std::max(all.bottom, y)};
        }
    return all;
}

// Narrows the stretch of a row down to where start + n * step lies between 0 and the limit.
void narrow(double start, double step, double limit, double& from, double& to) {
    constexpr double safe = 0.05;  // more than a walk loses by its whole numbers
    if (std::fabs(step) < 1e-9) {
        if (start < safe || start > limit - safe) to = from - 1;
        return;
    }
    // A start of -3 with steps of 0.5 and a limit of 20 leaves 6.1 to 45.9. min and max allow for
    // negative steps, which enter from the far side.
    const double one = (safe - start) / step, other = (limit - safe - start) / step;
    from = std::max(from, std::min(one, other));
    to = std::min(to, std::max(one, other));
}

}  // namespace

void premultiply(SDL_Surface& it) {
    // Works in place; a second call would darken the soft pixels again.
    SDL_PremultiplyAlpha(it.w, it.h, it.format->format, it.pixels, it.pitch, it.format->format, it.pixels,
                         it.pitch);
}

long stamp(SDL_Surface& onto, const SDL_Rect& within, const Stamp& it) {
    constexpr double too_small = 0.002, one = 65536;
    if (!(std::fabs(it.xscale) > too_small && std::fabs(it.yscale) > too_small) ||
        !std::isfinite(it.x + it.y + it.angle))
        return 0;
    const double cosine = std::cos(radians(it.angle)), sine = std::sin(radians(it.angle));
    const auto [left, top, right, bottom] = extent_of(it);
    // One ground pixel to the right moves this far in the picture: half a pixel at twice the size.
    // Taking off `centred` puts whole numbers at pixel centres, so a picture neither turned nor
    // stretched stays sharp on whole pixels.
    const double du = cosine / it.xscale, dv = sine / it.yscale, centred = it.rough ? 0 : 0.5;
    const Colours dye = dye_of(it.alpha, it.tint);
    long covered = 0;
    for (double y = std::max<double>(within.y, std::floor(top));
         y < std::min<double>(within.y + within.h, bottom); y++) {
        const double dx = 0.5 - it.x, dy = y + 0.5 - it.y;
        const double u = (dx * cosine - dy * sine) / it.xscale + it.origin_x - centred;
        const double v = (dx * sine + dy * cosine) / it.yscale + it.origin_y - centred;
        double from = within.x, to = within.x + within.w - 1;
        narrow(u, du, it.picture.w - 1, from, to);
        narrow(v, dv, it.picture.h - 1, from, to);
        from = std::ceil(from);
        if (to < from) continue;
        // A stretch from 6.1 to 45.9 covers columns 7 to 45, which are 39.
        const int length = static_cast<int>(to - from) + 1;
        auto fixed = [](double value) {
            // By way of a signed number, since a negative double cannot be cast straight to an
            // unsigned one; the wrap-around then makes negative steps add up.
            return static_cast<std::uint32_t>(static_cast<std::int32_t>(value * one));
        };
        auto* row = row_of(onto, static_cast<int>(y));
        (it.rough ? walk_row<true>
                  : walk_row<false>)(row + static_cast<int>(from), length, it.picture,
                                     {fixed(u + from * du), fixed(v + from * dv), fixed(du), fixed(dv)}, dye);
        covered += length;
    }
    return covered;
}

Print::Print(Stamp it) {
    // At 0 the extent shows how far the picture reaches from its point. A left of -7.3 and a right
    // of 5.6 give an origin of 8 and a width of 14.
    it.x = it.y = 0;
    const Extent extent = extent_of(it);
    it.x = origin_x = static_cast<int>(std::ceil(-extent.left));
    it.y = origin_y = static_cast<int>(std::ceil(-extent.top));
    const Pixels whole =
        blank(origin_x + static_cast<int>(extent.right) + 1, origin_y + static_cast<int>(extent.bottom) + 1);
    stamp(*whole, {0, 0, whole->w, whole->h}, it);
    for (int y = 0; y < whole->h; y++) {
        const std::uint32_t* row = row_of(*whole, y);
        int from = 0, to = whole->w;
        while (from < to && row[from] >> 24 == 0) from++;
        while (from < to && row[to - 1] >> 24 == 0) to--;
        if (from == to) continue;
        const int length = (to - from + batch - 1) / batch * batch;  // nothing is left over from the batches
        rows.push_back({from, y, length, static_cast<int>(pixels.size())});
        pixels.insert(pixels.end(), row + from, row + to);
        // Ten pixels become twelve in batches of four; the added ones are transparent.
        pixels.resize(rows.back().first + length);
    }
    pixels.shrink_to_fit();
}

void Print::put(SDL_Surface& onto, const SDL_Rect& within, int x, int y, double alpha) const {
    const Colours dye = dye_of(alpha, 0xffffff);
    for (const Row& row : rows) {
        const int line = y - origin_y + row.y, start = x - origin_x + row.x;
        const int from = std::max(start, within.x), to = std::min(start + row.length, within.x + within.w);
        if (line < within.y || line >= within.y + within.h || from >= to) continue;
        // What the clipping cuts off on the left is skipped in the stored pixels too.
        lay_row(row_of(onto, line) + from, to - from, dye, &pixels[row.first + from - start]);
    }
}
