#include "app/pictures.h"

#include "app/art.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <cstdio>

namespace {

double size_of(const Sprite& sprite) { return std::max(sprite.width, sprite.height); }

// Few enough that a picture seen at many sizes is not drawn for each of them.
double next_density(double density) {
    return std::exp2(std::ceil(2 * std::log2(std::max(density, 0.25)) - 1e-6) / 2);
}

}  // namespace

std::size_t Pictures::Hash::operator()(const Key& key) const {
    std::uint64_t look = (std::uint64_t{key.sprite} << 32 | key.frame << 24) ^ key.tint;
    std::uint64_t size = std::uint64_t{static_cast<std::uint16_t>(key.width)} << 32 |
                         std::uint64_t{static_cast<std::uint16_t>(key.height)} << 16 |
                         static_cast<std::uint16_t>(key.angle);
    std::uint64_t mixed = (look * 0x9e3779b97f4a7c15 ^ size) * 0xbf58476d1ce4e5b9;
    return mixed ^ mixed >> 32;
}

void Pictures::resize(double pixels_per_unit) {
    if (scale == pixels_per_unit) return;
    scale = pixels_per_unit;
    forget();
}

void Pictures::forget() {
    masters.clear();
    pictures.clear();
    atlas.clear();
}

int Pictures::frames(const Sprite& sprite) {
    while (counted.size() <= sprite.number)
        counted.push_back(game_art().frames(Sprite::all()[counted.size()]->name));
    return counted[sprite.number];
}

// Drawings may stick out of their box by a third of its size.
Pictures::Drawing Pictures::draw(const Sprite& sprite, int frame, double density) const {
    Art::Picture picture = game_art().picture(sprite.name, frame);
    double fit = std::min(sprite.width / picture.width, sprite.height / picture.height);
    double margin = std::max(picture.width, picture.height) / 3;
    density = std::min(density, 2000 / (fit * (std::max(picture.width, picture.height) + 2 * margin)));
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
    return drawing;
}

const Pictures::Drawing& Pictures::master(const Sprite& sprite, int frame, double density) {
    density = next_density(density);
    Key key{.sprite = static_cast<std::uint32_t>(sprite.number),
            .frame = static_cast<std::uint32_t>(frame),
            .width = static_cast<std::int16_t>(density * 8)};
    auto [found, fresh] = masters.try_emplace(key);
    if (fresh) found->second = draw(sprite, frame, density);
    return found->second;
}

const Pictures::Picture& Pictures::keep(const Key& key, const Drawing& drawing) {
    Picture picture{{}, drawing.x, drawing.y, drawing.density};
    if (!atlas.add(drawing.pixels.get(), picture)) {
        forget();
        atlas.add(drawing.pixels.get(), picture);
    }
    return pictures[key] = picture;
}

const Pictures::Picture& Pictures::ready_made(const Sprite& sprite, int frame, const Pose& pose) {
    double size = size_of(sprite) * scale;
    Key key{.sprite = static_cast<std::uint32_t>(sprite.number),
            .frame = static_cast<std::uint32_t>(frame),
            .width = static_cast<std::int16_t>(std::clamp(std::round(size * pose.xscale), -2000.0, 2000.0)),
            .height = static_cast<std::int16_t>(std::clamp(std::round(size * pose.yscale), -2000.0, 2000.0)),
            .tint = pose.tint};
    int largest = std::max(std::abs(key.width), std::abs(key.height));
    double steps = std::clamp(2.0 * largest, 16.0, 720.0);  // so fine that its rim moves by a pixel or two
    double turns = pose.angle / 360;
    key.angle = static_cast<std::int16_t>((turns - std::floor(turns)) * steps + 0.5);
    if (key.angle == static_cast<int>(steps)) key.angle = 0;
    if (auto found = pictures.find(key); found != pictures.end()) return found->second;
    const Drawing& from = master(sprite, frame, 2 * largest / size_of(sprite));
    Drawing drawing{{}, from.x, from.y};
    double across = key.width / size_of(sprite) / from.density,
           down = key.height / size_of(sprite) / from.density;
    drawing.pixels =
        turned(from.pixels, key.angle * 360 / steps, across, down, key.tint, drawing.x, drawing.y);
    return keep(key, drawing);
}

const Pictures::Picture& Pictures::stretchable(const Sprite& sprite, int frame, const Pose& pose) {
    double density = next_density(scale * std::max(std::fabs(pose.xscale), std::fabs(pose.yscale)));
    Key key{.sprite = static_cast<std::uint32_t>(sprite.number),
            .frame = static_cast<std::uint32_t>(frame),
            .width = static_cast<std::int16_t>(density * 8)};
    auto found = pictures.find(key);
    return found != pictures.end() ? found->second : keep(key, draw(sprite, frame, density));
}

void Pictures::draw(const Sprite& sprite, Point at, const Pose& pose) {
    int frames = this->frames(sprite);
    if (frames == 0 || pose.alpha <= 0) return;
    int frame = static_cast<int>(std::floor(pose.frame)) % frames;
    if (frame < 0) frame += frames;
    const Picture& picture = plain ? ready_made(sprite, frame, pose) : stretchable(sprite, frame, pose);
    SDL_SetTextureAlphaMod(picture.page, static_cast<Uint8>(std::min(pose.alpha, 1.0) * 255 + 0.5));
    if (plain) {
        SDL_Rect to{static_cast<int>(std::lround(at.x - picture.x)),
                    static_cast<int>(std::lround(at.y - picture.y)), picture.part.w, picture.part.h};
        SDL_RenderCopy(renderer, picture.page, &picture.part, &to);
        return;
    }
    double across = scale * std::fabs(pose.xscale) / picture.density,
           down = scale * std::fabs(pose.yscale) / picture.density;
    int flip = (pose.xscale < 0 ? SDL_FLIP_HORIZONTAL : 0) | (pose.yscale < 0 ? SDL_FLIP_VERTICAL : 0);
    SDL_FPoint centre{static_cast<float>((pose.xscale < 0 ? picture.part.w - picture.x : picture.x) * across),
                      static_cast<float>((pose.yscale < 0 ? picture.part.h - picture.y : picture.y) * down)};
    SDL_FRect to{static_cast<float>(at.x) - centre.x, static_cast<float>(at.y) - centre.y,
                 static_cast<float>(picture.part.w * across), static_cast<float>(picture.part.h * down)};
    SDL_SetTextureColorMod(picture.page, pose.tint >> 16 & 255, pose.tint >> 8 & 255, pose.tint & 255);
    SDL_RenderCopyExF(renderer, picture.page, &picture.part, &to, -pose.angle, &centre,
                      static_cast<SDL_RendererFlip>(flip));
}
