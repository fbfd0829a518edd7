#include "app/raster.h"

#include "runtime/numbers.h"

#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <stdexcept>

namespace {

std::uint32_t* row(const Pixels& pixels, int y) {
    return reinterpret_cast<std::uint32_t*>(static_cast<char*>(pixels->pixels) + y * pixels->pitch);
}

bool empty(const Pixels& pixels, int x, int y, int width, int height) {
    for (int line = y; line < y + height; line++)
        for (int n = x; n < x + width; n++)
            if (row(pixels, line)[n] >> 24) return false;
    return true;
}

// Alpha, red, green and blue; the colours weighed with alpha, so that neighbours can be mixed.
using Sum = std::array<float, 4>;

void add(Sum& sum, std::uint32_t pixel, float weight) {
    float alpha = (pixel >> 24) * weight;
    sum[0] += alpha;
    for (int n = 1; n < 4; n++) sum[n] += alpha * (pixel >> (24 - 8 * n) & 255);
}

void add_at(Sum& sum, const Pixels& from, float x, float y) {
    int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
    if (left < 0 || top < 0 || left + 1 >= from->w || top + 1 >= from->h) return;
    float right = x - left, below = y - top;
    const std::uint32_t *upper = row(from, top) + left, *lower = row(from, top + 1) + left;
    add(sum, upper[0], (1 - right) * (1 - below));
    add(sum, upper[1], right * (1 - below));
    add(sum, lower[0], (1 - right) * below);
    add(sum, lower[1], right * below);
}

std::uint32_t mean(const Sum& sum, int samples, std::uint32_t tint) {
    if (sum[0] <= 0) return 0;
    std::uint32_t pixel = static_cast<std::uint32_t>(sum[0] / samples + 0.5f) << 24;
    for (int n = 1; n < 4; n++) {
        int shift = 24 - 8 * n;
        pixel |= static_cast<std::uint32_t>(sum[n] / sum[0] * (tint >> shift & 255) / 255 + 0.5f) << shift;
    }
    return pixel;
}

}  // namespace

Pixels blank(int width, int height) {
    return Pixels(SDL_CreateRGBSurfaceWithFormat(0, std::max(width, 1), std::max(height, 1), 32,
                                                 SDL_PIXELFORMAT_ARGB8888));
}

Pixels rasterise(const std::string& svg, int width, int height) {
    SDL_RWops* text = SDL_RWFromConstMem(svg.data(), svg.size());
    Pixels drawn(IMG_LoadSizedSVG_RW(text, width, height));
    SDL_RWclose(text);
    if (!drawn) throw std::runtime_error(std::string("a drawing cannot be read: ") + IMG_GetError());
    return Pixels(SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_ARGB8888, 0));
}

Pixels trimmed(Pixels all, double& x, double& y) {
    SDL_Rect kept{0, 0, all->w, all->h};
    while (kept.h > 1 && empty(all, 0, kept.y, all->w, 1)) kept.y++, kept.h--;
    while (kept.h > 1 && empty(all, 0, kept.y + kept.h - 1, all->w, 1)) kept.h--;
    while (kept.w > 1 && empty(all, kept.x, kept.y, 1, kept.h)) kept.x++, kept.w--;
    while (kept.w > 1 && empty(all, kept.x + kept.w - 1, kept.y, 1, kept.h)) kept.w--;
    // One empty pixel stays all around: soft edges need it.
    Pixels result = blank(kept.w + 2, kept.h + 2);
    SDL_Rect inside{1, 1, kept.w, kept.h};
    SDL_SetSurfaceBlendMode(all.get(), SDL_BLENDMODE_NONE);
    SDL_BlitSurface(all.get(), &kept, result.get(), &inside);
    x -= kept.x - 1;
    y -= kept.y - 1;
    return result;
}

Pixels turned(const Pixels& from, double angle, double xscale, double yscale, std::uint32_t tint, double& x,
              double& y) {
    double cosine = std::cos(radians(angle)), sine = std::sin(radians(angle));
    double left = 0, top = 0, right = 0, bottom = 0;
    for (double corner_x : {-x, from->w - x})
        for (double corner_y : {-y, from->h - y}) {
            double px = corner_x * xscale * cosine + corner_y * yscale * sine;
            double py = corner_y * yscale * cosine - corner_x * xscale * sine;
            left = std::min(left, px), right = std::max(right, px);
            top = std::min(top, py), bottom = std::max(bottom, py);
        }
    int origin_x = static_cast<int>(std::ceil(-left)), origin_y = static_cast<int>(std::ceil(-top));
    Pixels result =
        blank(origin_x + static_cast<int>(std::ceil(right)), origin_y + static_cast<int>(std::ceil(bottom)));
    for (int line = 0; line < result->h; line++)
        for (int n = 0; n < result->w; n++) {
            Sum sum{};
            for (double dy : {0.25, 0.75})
                for (double dx : {0.25, 0.75}) {
                    double px = n + dx - origin_x, py = line + dy - origin_y;
                    add_at(sum, from, static_cast<float>((px * cosine - py * sine) / xscale + x - 0.5),
                           static_cast<float>((px * sine + py * cosine) / yscale + y - 0.5));
                }
            row(result, line)[n] = mean(sum, 4, tint);
        }
    x = origin_x, y = origin_y;
    return result;
}
