#include "app/stamp.h"

#include "runtime/numbers.h"

#include <algorithm>
#include <cstring>

namespace {

// Several pixels at once, each of their four parts in sixteen bits.
constexpr int batch = 4;
using Parts = std::uint16_t __attribute__((vector_size(4 * batch)));
using Packed = std::uint32_t __attribute__((vector_size(4 * batch)));

struct Colours {
    Parts red_blue, alpha_green;
};

Colours unpacked(Packed pixels) { return {(Parts)pixels & 255, (Parts)pixels >> 8}; }
Parts twice(Packed value) { return (Parts)(value | value << 16); }

Colours mixed(const Colours& one, const Colours& other, Parts share) {  // of the other, in 256ths
    return {(one.red_blue * (256 - share) + other.red_blue * share) >> 8,
            (one.alpha_green * (256 - share) + other.alpha_green * share) >> 8};
}

// In 256ths.
Colours dye_of(const Stamp& it) {
    const double alpha = std::min(it.alpha, 1.0) * 256;
    auto part = [&](int shift) { return static_cast<std::uint32_t>(alpha * (it.tint >> shift & 255) / 255); };
    return {(Parts)(Packed{} + (part(16) << 16 | part(0))),
            (Parts)(Packed{} + (static_cast<std::uint32_t>(alpha) << 16 | part(8)))};
}

Packed over(Packed ground, Colours colours, const Colours& dye) {
    colours = {colours.red_blue * dye.red_blue >> 8, colours.alpha_green * dye.alpha_green >> 8};
    const Parts through = 256 - twice((Packed)colours.alpha_green >> 16);
    const Colours below = unpacked(ground);
    return (Packed)((colours.red_blue + (below.red_blue * through >> 8)) |
                    (colours.alpha_green + (below.alpha_green * through >> 8)) << 8) |
           0xff000000;
}

struct Walk {  // through the picture along one row of the ground, in 65536ths of its pixels
    std::int32_t u, v, du, dv;
};

template <bool rough>
void paint_row(std::uint32_t* ground, int length, const SDL_Surface& picture, Walk at, const Colours& dye) {
    const auto* pixels = static_cast<const std::uint32_t*>(picture.pixels);
    const int pitch = picture.pitch / 4;
    auto paint = [&](int here) {
        Packed corners[4] = {}, right = {}, down = {}, below = {};
#pragma GCC unroll 4
        for (int n = 0; n < here; n++, at.u += at.du, at.v += at.dv) {
            const std::uint32_t* from = pixels + (at.v >> 16) * pitch + (at.u >> 16);
            corners[0][n] = from[0];
            if (rough) continue;
            corners[1][n] = from[1], corners[2][n] = from[pitch], corners[3][n] = from[pitch + 1];
            right[n] = at.u >> 8 & 255, down[n] = at.v >> 8 & 255;
        }
        Colours colours = unpacked(corners[0]);
        if (!rough)
            colours = mixed(mixed(colours, unpacked(corners[1]), twice(right)),
                            mixed(unpacked(corners[2]), unpacked(corners[3]), twice(right)), twice(down));
        std::memcpy(&below, ground, 4 * here);
        below = over(below, colours, dye);
        std::memcpy(ground, &below, 4 * here);
    };
    for (; length >= batch; length -= batch, ground += batch) paint(batch);
    for (; length > 0; length--, ground++) paint(1);
}

// Narrows the stretch of a row down to where start + n * step lies between 0 and the limit.
void narrow(double start, double step, double limit, double& from, double& to) {
    constexpr double safe = 0.05;  // more than a walk loses by its whole numbers
    if (std::fabs(step) < 1e-9) {
        if (start < safe || start > limit - safe) to = from - 1;
        return;
    }
    const double one = (safe - start) / step, other = (limit - safe - start) / step;
    from = std::max(from, std::min(one, other));
    to = std::min(to, std::max(one, other));
}

}  // namespace

void premultiply(SDL_Surface& it) {
    SDL_PremultiplyAlpha(it.w, it.h, it.format->format, it.pixels, it.pitch, it.format->format, it.pixels,
                         it.pitch);
}

long stamp(SDL_Surface& onto, const SDL_Rect& within, const Stamp& it) {
    constexpr double too_small = 0.002, one = 65536;
    if (!(std::fabs(it.xscale) > too_small && std::fabs(it.yscale) > too_small) ||
        !std::isfinite(it.x + it.y + it.angle))
        return 0;
    const double cosine = std::cos(radians(it.angle)), sine = std::sin(radians(it.angle));
    double top = it.y, bottom = it.y;
    for (double u : {-it.origin_x, it.picture.w - it.origin_x})
        for (double v : {-it.origin_y, it.picture.h - it.origin_y}) {
            const double y = it.y + v * it.yscale * cosine - u * it.xscale * sine;
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
    const double du = cosine / it.xscale, dv = sine / it.yscale, centred = it.rough ? 0 : 0.5;
    const Colours dye = dye_of(it);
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
        const int length = static_cast<int>(to - from) + 1;
        auto fixed = [](double value) { return static_cast<std::int32_t>(value * one); };
        auto* row = static_cast<std::uint32_t*>(onto.pixels) + static_cast<int>(y) * (onto.pitch / 4);
        (it.rough ? paint_row<true>
                  : paint_row<false>)(row + static_cast<int>(from), length, it.picture,
                                      {fixed(u + from * du), fixed(v + from * dv), fixed(du), fixed(dv)},
                                      dye);
        covered += length;
    }
    return covered;
}
