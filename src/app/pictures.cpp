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
    return static_cast<int>(std::ceil(2 * std::log2(std::clamp(density, 0.05, 500.0)) - 1e-6));
}
double density_at(int step) { return std::exp2(step / 2.0); }

double size_of(const Sprite& sprite) { return std::max(sprite.width, sprite.height); }

}  // namespace

void Pictures::resize(double pixels_per_unit) { scale = pixels_per_unit; }

// In a hail of shots nobody sees how smooth each one is.
void Pictures::begin() {
    constexpr long hail = 2'000'000, calm = 1'200'000;
    rough = !workshop.waits && std::exchange(covered, 0) > (rough ? calm : hail);
    begun++;
    std::erase_if(awaited, [&](Picture* it) {
        if (is_ready(it->ordered)) accept(*it, it->ordered.get());
        return !it->ordered.valid();
    });
    make_room();
}

void Pictures::forget() {
    awaited.clear();
    pictures.clear();
    atlas.clear();
    kept = 0;
}

// Those go first that have not been seen for the longest time.
void Pictures::make_room() {
    constexpr long most = 20'000'000;
    for (long unseen = 4096; kept > most && unseen > 1; unseen /= 4)
        for (std::vector<Sizes>& sprite : pictures)
            for (Sizes& frame : sprite)
                std::erase_if(frame, [&](const auto& size) {
                    const bool goes = size.second.seen < begun - unseen && !size.second.ordered.valid();
                    if (goes) kept -= area(size.second.drawing.pixels);
                    return goes;
                });
}

std::vector<Pictures::Sizes>& Pictures::frames(const Sprite& sprite) {
    while (pictures.size() <= sprite.number)
        pictures.emplace_back(game_art().frames(Sprite::all()[pictures.size()]->name));
    return pictures[sprite.number];
}

// Drawings may stick out of their box by a third of its size.
Pictures::Drawing Pictures::rasterised(const Sprite& sprite, int frame, int step, bool for_stamping) {
    Art::Picture picture = game_art().picture(sprite.name, frame);
    double fit = std::min(sprite.width / picture.width, sprite.height / picture.height);
    double margin = std::max(picture.width, picture.height) / 3;
    const double density =
        std::min(density_at(step), 2000 / (fit * (std::max(picture.width, picture.height) + 2 * margin)));
    double pixel = 1 / (density * fit);
    int width = static_cast<int>(std::ceil((picture.width + 2 * margin) / pixel));
    int height = static_cast<int>(std::ceil((picture.height + 2 * margin) / pixel));
    char head[200];
    std::snprintf(head, sizeof head,
                  R"(<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" viewBox="%f %f %f %f">)",
                  width, height, -width * pixel / 2, -height * pixel / 2, width * pixel, height * pixel);
    Drawing drawing{rasterise(head + picture.svg + "</svg>", width, height),
                    width / 2.0 + (sprite.origin_x - 0.5) * sprite.width * density,
                    height / 2.0 + (sprite.origin_y - 0.5) * sprite.height * density, density};
    drawing.pixels = trimmed(std::move(drawing.pixels), drawing.x, drawing.y);
    if (for_stamping) premultiply(*drawing.pixels);
    return drawing;
}

void Pictures::accept(Picture& picture, Drawing drawing) {
    kept += area(drawing.pixels);
    picture.drawing = std::move(drawing);
}

// What takes long is ordered. Until it comes another size stands in for it, if need be a small one.
Pictures::Picture* Pictures::best_at_hand(const Sprite& sprite, int frame, double density) {
    constexpr double quick = 160, stand_in = 64;  // pixels across
    Sizes& sizes = frames(sprite)[frame];
    auto job = [&](int step) {
        return [&sprite, frame, step, stamped = easel.pixels != nullptr] {
            return rasterised(sprite, frame, step, stamped);
        };
    };
    const int step = step_for(density);
    Picture& wanted = sizes[step];
    wanted.seen = begun;
    if (!wanted.drawing.pixels && !wanted.ordered.valid()) {
        if (workshop.waits || (size_of(sprite) * density < quick && workshop.has_time(4ms))) {
            accept(wanted, workshop.make_now(job(step)));
        } else {
            wanted.ordered = workshop.order(job(step));
            awaited.push_back(&wanted);
        }
    }
    if (wanted.drawing.pixels) return &wanted;
    for (auto size = sizes.rbegin(); size != sizes.rend(); ++size)
        if (size->second.drawing.pixels) return &size->second;
    if (!workshop.has_time(10ms)) return nullptr;
    const int small = std::min(step - 1, step_for(stand_in / size_of(sprite)));
    accept(sizes[small] = {}, workshop.make_now(job(small)));
    return &sizes[small];
}

void Pictures::draw(const Sprite& sprite, Point at, const Pose& pose) {
    const int count = static_cast<int>(frames(sprite).size());
    if (count == 0 || pose.alpha <= 0) return;
    const int frame = (static_cast<int>(std::floor(pose.frame)) % count + count) % count;
    const double density = scale * std::max(std::fabs(pose.xscale), std::fabs(pose.yscale));
    const double finer =
        size_of(sprite) * density < 300 ? 1.4 : 1;  // small ones would blur when they are turned
    Picture* picture = best_at_hand(sprite, frame, finer * density);
    if (!picture) return;
    picture->seen = begun;
    if (!easel.pixels) return copy(*picture, at, pose);
    const Drawing& it = picture->drawing;
    const SDL_Rect& view = easel.view;
    if (size_of(sprite) * density < largest_print && std::isfinite(at.x + at.y + pose.angle))
        return print_of(sprite, frame, it, pose)
            .put(easel.dry(), view, view.x + std::lround(at.x), view.y + std::lround(at.y), pose.alpha);
    covered += stamp(
        easel.dry(), view,
        {*it.pixels, it.x, it.y, view.x + at.x, view.y + at.y, pose.angle, scale * pose.xscale / it.density,
         scale * pose.yscale / it.density, pose.alpha, pose.tint, rough});
}

std::size_t Pictures::Look::operator()(const Look& it) const {
    std::size_t hash = it.sprite->number;
    for (std::size_t part : {it.frame, it.width, it.height, it.angle, static_cast<int>(it.tint)})
        hash = hash * 1'000'003 + part;
    return hash;
}

const Print& Pictures::print_of(const Sprite& sprite, int frame, const Drawing& from, const Pose& pose) {
    const double size = size_of(sprite) * scale, turns = pose.angle / 360;
    const int width = std::lround(size * pose.xscale), height = std::lround(size * pose.yscale);
    const int steps = std::clamp(std::max(std::abs(width), std::abs(height)) / 2 * 4, 16, 120);
    const int angle = std::lround((turns - std::floor(turns)) * steps) % steps;
    const double across = size_of(sprite) * from.density;
    return prints.get({&sprite, frame, width, height, angle, from.density, pose.tint}, [&] {
        return Print({*from.pixels, from.x, from.y, 0, 0, angle * 360.0 / steps, width / across,
                      height / across, 1, pose.tint});
    });
}

// A full atlas is filled again from what is kept here: nothing has to be rasterised twice for that.
void Pictures::copy(Picture& picture, Point at, const Pose& pose) {
    const Drawing& drawing = picture.drawing;
    Atlas::Piece& piece = picture.piece;
    if (!piece.page && !atlas.add(drawing.pixels.get(), piece)) {
        for (std::vector<Sizes>& sprite : pictures)
            for (Sizes& frame : sprite)
                for (auto& [step, size] : frame) size.piece = {};
        atlas.clear();
        if (!atlas.add(drawing.pixels.get(), piece)) return;
    }
    SDL_SetTextureAlphaMod(piece.page, static_cast<Uint8>(std::min(pose.alpha, 1.0) * 255 + 0.5));
    double across = scale * std::fabs(pose.xscale) / drawing.density,
           down = scale * std::fabs(pose.yscale) / drawing.density;
    int flip = (pose.xscale < 0 ? SDL_FLIP_HORIZONTAL : 0) | (pose.yscale < 0 ? SDL_FLIP_VERTICAL : 0);
    SDL_FPoint centre{static_cast<float>((pose.xscale < 0 ? piece.part.w - drawing.x : drawing.x) * across),
                      static_cast<float>((pose.yscale < 0 ? piece.part.h - drawing.y : drawing.y) * down)};
    SDL_FRect to{static_cast<float>(at.x) - centre.x, static_cast<float>(at.y) - centre.y,
                 static_cast<float>(piece.part.w * across), static_cast<float>(piece.part.h * down)};
    SDL_SetTextureColorMod(piece.page, pose.tint >> 16 & 255, pose.tint >> 8 & 255, pose.tint & 255);
    SDL_RenderCopyExF(easel.renderer, piece.page, &piece.part, &to, -pose.angle, &centre,
                      static_cast<SDL_RendererFlip>(flip));
}
