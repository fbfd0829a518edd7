// Lays colours over pixels, several at once. All colours are weighed with their alpha.
#pragma once
#include <algorithm>
#include <cstdint>
#include <cstring>

namespace blend {

// Each of the four parts of a pixel has sixteen bits.
constexpr int batch = 4;
using Parts = std::uint16_t __attribute__((vector_size(4 * batch)));
using Packed = std::uint32_t __attribute__((vector_size(4 * batch)));

// Every second lane of sixteen bits: blue and green lie in the even ones, red and alpha in the odd
// ones. The empty upper byte takes the products.
struct Colours {
    Parts red_blue, alpha_green;
};

inline Colours unpacked(Packed pixels) { return {(Parts)pixels & 255, (Parts)pixels >> 8}; }
inline Parts twice(Packed value) { return (Parts)(value | value << 16); }

// A share from 0 to 256 keeps the sum within 255 * 256 = 65280, which still fits sixteen bits.
inline Colours mixed(const Colours& one, const Colours& other, Parts share) {  // of the other, in 256ths
    return {(one.red_blue * (256 - share) + other.red_blue * share) >> 8,
            (one.alpha_green * (256 - share) + other.alpha_green * share) >> 8};
}

// In 256ths.
inline Colours dye_of(double opacity, std::uint32_t tint) {
    // Full opacity is 256, not 255, so that multiplying and shifting by eight leaves a part as it
    // was.
    const double alpha = std::min(opacity, 1.0) * 256;
    auto part = [&](int shift) { return static_cast<std::uint32_t>(alpha * (tint >> shift & 255) / 255); };
    return {(Parts)(Packed{} + (part(16) << 16 | part(0))),
            (Parts)(Packed{} + (static_cast<std::uint32_t>(alpha) << 16 | part(8)))};
}

// No part may exceed its alpha, or the sum could spill into the neighbouring part. With colour
// 100, alpha 128 and ground 200 it gives 100 + (200 * 128 >> 8) = 200.
inline Packed over(Packed ground, Colours colours, const Colours& dye) {
    colours = {colours.red_blue * dye.red_blue >> 8, colours.alpha_green * dye.alpha_green >> 8};
    const Parts through = 256 - twice((Packed)colours.alpha_green >> 16);
    const Colours below = unpacked(ground);
    return (Packed)((colours.red_blue + (below.red_blue * through >> 8)) |
                    (colours.alpha_green + (below.alpha_green * through >> 8)) << 8);
}

// Four pixels at a time, then the rest one by one. `next` tells the colours of so many.
template <class Next>
void paint_row(std::uint32_t* ground, int length, const Colours& dye, Next next) {
    for (; length >= batch; length -= batch, ground += batch) {
        Packed below;
        std::memcpy(&below, ground, sizeof below);
        below = over(below, next(std::true_type()), dye);
        std::memcpy(ground, &below, sizeof below);
    }
    // One pixel fills lane 0, the other lanes are zero, and [0] takes it out again.
    for (; length > 0; length--, ground++) *ground = over(Packed{*ground}, next(std::false_type()), dye)[0];
}

inline void lay_row(std::uint32_t* ground, int length, const Colours& dye, const std::uint32_t* pixels) {
    paint_row(ground, length, dye, [&](auto whole_batch) {
        Packed some{*pixels};
        // Copied, because a row may start at an address that is not aligned for a vector.
        if (whole_batch) std::memcpy(&some, pixels, sizeof some);
        pixels += whole_batch ? batch : 1;
        return unpacked(some);
    });
}

inline void wash_row(std::uint32_t* ground, int length, const Colours& dye, std::uint32_t pixel) {
    // Nothing of the ground would remain: 256 - 255 lets 1 through, and 255 * 1 >> 8 is 0. Lane 1
    // holds the alpha.
    if (pixel >> 24 == 255 && dye.alpha_green[1] == 256) return void(std::fill_n(ground, length, pixel));
    const Colours colours = unpacked(Packed{} + pixel);
    paint_row(ground, length, dye, [&](auto) { return colours; });
}

}  // namespace blend
