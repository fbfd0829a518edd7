/*
 * Draws sprites from images rasterised at a limited number of densities. `draw` picks the frame
 * and density and gets an image through `best_at_hand`, which asks the store to make what is
 * lacking. Without reachable pixels, `copy` hands the image to the renderer; otherwise small
 * sprites come from ready-turned prints and larger ones are stamped afresh. The area stamped in
 * one picture decides in `begin` whether the next is stamped roughly.
 */
#include "app/pictures.h"

#include "app/art.h"
#include "app/stamp.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

using namespace std::chrono_literals;

namespace {

constexpr double largest_print = 130;  // pixels across; larger ones would fill the memory with their turns

// Few enough that a picture seen at many sizes is not drawn for each of them.
int step_for(double density) {
    // Two steps for each doubling, rounded up so that images are shrunk rather than enlarged:
    // density 1.2 gives step 1, which is 1.41. The tiny subtraction keeps an exact step from
    // slipping to the next by a rounding error, and the clamp keeps the logarithm finite.
    return static_cast<int>(std::ceil(2 * std::log2(std::clamp(density, 0.05, 500.0)) - 1e-6));
}
double density_at(int step) { return std::exp2(step / 2.0); }

double size_of(const Sprite& sprite) { return std::max(sprite.width, sprite.height); }

// Drawings may stick out of their box by a third of its size.
Image rasterised(const Sprite& sprite, int frame, int step, bool for_stamping) {
    Art::Picture picture = game_art().picture(sprite.name, frame);
    double fit = std::min(sprite.width / picture.width, sprite.height / picture.height);
    double margin = std::max(picture.width, picture.height) / 3;
    // Limits the longer side to about 2000 pixels, margins included. The density may thus be lower
    // than the step says, so the image carries its own and drawing divides by that.
    const double density =
        std::min(density_at(step), 2000 / (fit * (std::max(picture.width, picture.height) + 2 * margin)));
    double pixel = 1 / (density * fit);
    int width = static_cast<int>(std::ceil((picture.width + 2 * margin) / pixel));
    int height = static_cast<int>(std::ceil((picture.height + 2 * margin) / pixel));
    char head[200];
    std::snprintf(head, sizeof head,
                  R"(<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" viewBox="%f %f %f %f">)",
                  width, height, -width * pixel / 2, -height * pixel / 2, width * pixel, height * pixel);
    Image image{rasterise(head + picture.svg + "</svg>", width, height), step,
                width / 2.0 + (sprite.origin_x - 0.5) * sprite.width * density,
                height / 2.0 + (sprite.origin_y - 0.5) * sprite.height * density, density};
    image.pixels = trimmed(std::move(image.pixels), image.x, image.y);
    if (for_stamping) premultiply(*image.pixels);
    return image;
}

}  // namespace

// In a hail of shots nobody sees how smooth each one is.
void Pictures::begin() {
    constexpr long hail = 2'000'000, calm = 1'200'000;
    // Two thresholds keep it from flickering: at 1.5 million pixels a rough picture stays rough
    // and a smooth one stays smooth.
    rough = !workshop.waits && std::exchange(covered, 0) > (rough ? calm : hail);
}

// Shelves are added in the order of `Sprite::all()`, so that a sprite's number is its index. Each
// sprite's row gets its full length at once, because the store keeps pointers to the shelves.
std::vector<Shelf>& Pictures::frames(const Sprite& sprite) {
    while (shelves.size() <= sprite.number)
        shelves.emplace_back(game_art().frames(Sprite::all()[shelves.size()]->name));
    return shelves[sprite.number];
}

// If none has come yet, a small one is made.
Image* Pictures::best_at_hand(const Sprite& sprite, int frame, double density) {
    constexpr double quick = 160, stand_in = 64;  // pixels across
    Shelf& shelf = frames(sprite)[frame];
    auto job = [&](int step) {
        // The job may run later, so it copies the frame, the step and whether to premultiply,
        // instead of looking at the easel then.
        return [&sprite, frame, step, stamped = easel.pixels != nullptr] {
            return rasterised(sprite, frame, step, stamped);
        };
    };
    const int step = step_for(density);
    if (shelf.lacks(step)) store.make(shelf, size_of(sprite) * density < quick ? 4ms : 0ms, job(step));
    // A sprite of size 100 at density 3 wants step 4 and gets step -1 for now, about 71 pixels
    // across. If there is no time even for this, the pending order stands and `draw` leaves the
    // sprite out.
    if (shelf.sizes.empty())
        store.make(shelf, 10ms, job(std::min(step - 1, step_for(stand_in / size_of(sprite)))));
    return store.at_hand(shelf, step);
}

void Pictures::draw(const Sprite& sprite, Point at, const Pose& pose) {
    const int count = static_cast<int>(frames(sprite).size());
    if (count == 0 || pose.alpha <= 0) return;
    // Wraps negative frames too: with 4 frames, -1 becomes 3.
    const int frame = (static_cast<int>(std::floor(pose.frame)) % count + count) % count;
    const double density = scale * std::max(std::fabs(pose.xscale), std::fabs(pose.yscale));
    const double finer =
        size_of(sprite) * density < 300 ? 1.4 : 1;  // small ones would blur when they are turned
    Image* image = best_at_hand(sprite, frame, finer * density);
    if (!image) return;
    if (!easel.pixels) return copy(*image, at, pose);
    const Image& it = *image;
    const SDL_Rect& view = easel.view;
    // Prints go to whole pixels, and rounding needs finite numbers. One sum tests all three, as an
    // infinity or NaN in any of them makes it not finite.
    if (size_of(sprite) * density < largest_print && std::isfinite(at.x + at.y + pose.angle))
        return print_of(sprite, frame, it, pose)
            .put(easel.dry(), view, view.x + std::lround(at.x), view.y + std::lround(at.y), pose.alpha);
    covered += stamp(
        easel.dry(), view,
        {*it.pixels, it.x, it.y, view.x + at.x, view.y + at.y, pose.angle, scale * pose.xscale / it.density,
         scale * pose.yscale / it.density, pose.alpha, pose.tint, rough});
}

// Density is part of the key but not of the hash, so looks that differ in it alone share a hash
// and are told apart by comparison.
std::size_t Pictures::Look::operator()(const Look& it) const {
    std::size_t hash = it.sprite->number;
    for (std::size_t part : {it.frame, it.width, it.height, it.angle, static_cast<int>(it.tint)})
        hash = hash * 1'000'003 + part;
    return hash;
}

const Print& Pictures::print_of(const Sprite& sprite, int frame, const Image& from, const Pose& pose) {
    const double size = size_of(sprite) * scale, turns = pose.angle / 360;
    const int width = std::lround(size * pose.xscale), height = std::lround(size * pose.yscale);
    // The count is a multiple of 4, so quarter turns are exact. A size of 40 gives 80 steps of 4.5
    // degrees: -90 becomes step 60, and 359 rounds to 80, which the remainder brings back to 0.
    const int steps = std::clamp(std::max(std::abs(width), std::abs(height)) / 2 * 4, 16, 120);
    const int angle = std::lround((turns - std::floor(turns)) * steps) % steps;
    const double across = size_of(sprite) * from.density;
    return prints.get({&sprite, frame, width, height, angle, from.density, pose.tint}, [&] {
        return Print({*from.pixels, from.x, from.y, 0, 0, angle * 360.0 / steps, width / across,
                      height / across, 1, pose.tint});
    });
}

void Pictures::copy(Image& it, Point at, const Pose& pose) {
    SDL_Texture* page = atlas.page_of(it.piece, *it.pixels);
    const SDL_Rect& part = it.piece.part;
    // Alpha and colour stay with an SDL texture until they are set again, so both are set for each
    // copy.
    SDL_SetTextureAlphaMod(page, static_cast<Uint8>(std::min(pose.alpha, 1.0) * 255 + 0.5));
    double across = scale * std::fabs(pose.xscale) / it.density,
           down = scale * std::fabs(pose.yscale) / it.density;
    int flip = (pose.xscale < 0 ? SDL_FLIP_HORIZONTAL : 0) | (pose.yscale < 0 ? SDL_FLIP_VERTICAL : 0);
    // SDL mirrors inside the target rectangle, so the origin moves to the other side: 10 in a part
    // 40 wide becomes 30.
    SDL_FPoint centre{static_cast<float>((pose.xscale < 0 ? part.w - it.x : it.x) * across),
                      static_cast<float>((pose.yscale < 0 ? part.h - it.y : it.y) * down)};
    SDL_FRect to{static_cast<float>(at.x) - centre.x, static_cast<float>(at.y) - centre.y,
                 static_cast<float>(part.w * across), static_cast<float>(part.h * down)};
    SDL_SetTextureColorMod(page, pose.tint >> 16 & 255, pose.tint >> 8 & 255, pose.tint & 255);
    // SDL turns clockwise for positive angles, hence the minus.
    SDL_RenderCopyExF(easel.renderer, page, &part, &to, -pose.angle, &centre,
                      static_cast<SDL_RendererFlip>(flip));
}
