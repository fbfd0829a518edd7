#include "app/drawings.h"

#include "app/blend.h"
#include "app/stamp.h"

using namespace std::chrono_literals;

namespace {

bool is_solid(const SDL_Surface& it) {
    for (int y = 0; y < it.h; y++)
        if (std::any_of(row_of(it, y), row_of(it, y) + it.w,
                        [](std::uint32_t pixel) { return pixel >> 24 != 255; }))
            return false;
    return true;
}

}  // namespace

void Drawings::begin() {
    begun++;
    for (auto& [key, drawing] : drawings) {
        if (!is_ready(drawing.ordered)) continue;
        Image image = drawing.ordered.get();
        if (drawing.sizes.empty()) image.came = begun;
        accept(drawing, std::move(image));
    }
    make_room();
}

void Drawings::forget() {
    drawings.clear();
    kept = 0;
}

void Drawings::forget(std::string_view key) {
    const auto found = drawings.find(key);
    if (found == drawings.end()) return;
    for (const Image& it : found->second.sizes) kept -= long{it.width} * it.height;
    drawings.erase(found);
}

// Those go first that have not been seen for the longest time.
void Drawings::make_room() {
    constexpr long views = 7;
    for (long unseen = 4096; kept > views * easel.view.w * easel.view.h && unseen > 1; unseen /= 2) {
        for (auto& [key, drawing] : drawings)
            std::erase_if(drawing.sizes, [&](const Image& it) {
                const bool goes = it.seen < begun - unseen;
                if (goes) kept -= long{it.width} * it.height;
                return goes;
            });
        std::erase_if(drawings,
                      [](const auto& it) { return it.second.sizes.empty() && !it.second.ordered.valid(); });
    }
}

Drawings::Image Drawings::rasterised(const std::string& svg, int height, bool for_stamping) {
    Pixels pixels = rasterise(svg, 0, height);
    const bool solid = is_solid(*pixels);
    if (for_stamping && !solid) premultiply(*pixels);
    return {.width = pixels->w, .height = pixels->h, .pixels = std::move(pixels), .solid = solid};
}

void Drawings::accept(Drawing& drawing, Image image) {
    if (!easel.pixels) {
        image.texture.reset(SDL_CreateTextureFromSurface(easel.renderer, image.pixels.get()));
        SDL_SetTextureScaleMode(image.texture.get(), SDL_ScaleModeLinear);
        image.pixels.reset();
    }
    image.seen = begun;
    kept += long{image.width} * image.height;
    drawing.sizes.push_back(std::move(image));
}

// A short drawing is made while the picture waits, or words would stand there without their plate. A long
// one, a track, is ordered.
void Drawings::make(Drawing& drawing, int height, const Source& source) {
    constexpr std::size_t short_text = 20'000;
    if (drawing.ordered.valid() || (drawing.is_long && !workshop.has_time(4ms))) return;
    std::string svg = workshop.make_now(source);
    drawing.is_long = svg.size() > short_text;
    auto job = [svg = std::move(svg), height, stamped = easel.pixels != nullptr] {
        return rasterised(svg, height, stamped);
    };
    if (workshop.waits || !drawing.is_long)
        accept(drawing, workshop.make_now(std::move(job)));
    else
        drawing.ordered = workshop.order(std::move(job));
}

// Rounding makes the same box a pixel higher here and there.
Drawings::Image* Drawings::of_height(Drawing& drawing, int height) {
    for (Image& it : drawing.sizes)
        if (std::abs(it.height - height) <= 1) return &it;
    return nullptr;
}

// Until it comes another size stands in for it. If there is none, it fades in.
void Drawings::draw(std::string_view key, const SDL_Rect& place, const Source& source) {
    constexpr double fading = 8;  // pictures
    const SDL_Rect view{0, 0, easel.view.w, easel.view.h};
    const bool in_view = SDL_HasIntersection(&place, &view);
    const bool has_leisure = !workshop.waits && workshop.is_idle() && workshop.has_time(1ms);
    if (SDL_RectEmpty(&place) || !(in_view || has_leisure)) return;
    auto found = drawings.find(key);
    Drawing& drawing = (found != drawings.end() ? found : drawings.emplace(key, Drawing{}).first)->second;
    if (!of_height(drawing, place.h)) make(drawing, place.h, source);
    if (drawing.sizes.empty()) return;
    Image* fitting = of_height(drawing, place.h);
    Image& image = fitting ? *fitting : drawing.sizes.back();
    image.seen = begun;
    const double alpha = image.came > 0 ? std::min((begun - image.came + 1) / fading, 1.0) : 1;
    if (in_view) fitting ? put(image, place, alpha) : stretch(image, place, alpha);
}

void Drawings::put(const Image& it, const SDL_Rect& place, double alpha) {
    const int ends = std::min(it.width, place.w), left = ends / 2, right = ends - left;
    put_columns(it, 0, left, {place.x, place.y, left, it.height}, alpha);
    put_columns(it, left, 1, {place.x + left, place.y, place.w - ends, it.height}, alpha);
    put_columns(it, it.width - right, right, {place.x + place.w - right, place.y, right, it.height}, alpha);
}

// As many as their place is wide, or one that fills it.
void Drawings::put_columns(const Image& it, int first, int count, const SDL_Rect& to, double alpha) {
    const SDL_Rect view{0, 0, easel.view.w, easel.view.h}, from{first, 0, count, it.height};
    SDL_Rect seen;
    if (!SDL_IntersectRect(&to, &view, &seen)) return;
    if (!easel.pixels) {
        SDL_SetTextureAlphaMod(it.texture.get(), static_cast<Uint8>(255 * alpha));
        SDL_RenderCopy(easel.renderer, it.texture.get(), &from, &to);
        return;
    }
    SDL_Surface& onto = easel.dry();
    const blend::Colours dye = blend::dye_of(alpha, 0xffffff);
    for (int y = seen.y; y < seen.y + seen.h; y++) {
        std::uint32_t* ground = row_of(onto, easel.view.y + y) + easel.view.x + seen.x;
        const std::uint32_t* pixels = row_of(*it.pixels, y - to.y) + first;
        if (count == 1)
            blend::wash_row(ground, seen.w, dye, *pixels);
        else if (it.solid && alpha == 1)
            std::copy_n(pixels + seen.x - to.x, seen.w, ground);
        else
            blend::lay_row(ground, seen.w, dye, pixels + seen.x - to.x);
    }
}

void Drawings::stretch(const Image& it, const SDL_Rect& place, double alpha) {
    if (!easel.pixels) {
        SDL_SetTextureAlphaMod(it.texture.get(), static_cast<Uint8>(255 * alpha));
        SDL_RenderCopy(easel.renderer, it.texture.get(), nullptr, &place);
        return;
    }
    stamp(easel.dry(), easel.view,
          {*it.pixels, 0, 0, 1.0 * easel.view.x + place.x, 1.0 * easel.view.y + place.y, 0,
           1.0 * place.w / it.width, 1.0 * place.h / it.height, alpha});
}
