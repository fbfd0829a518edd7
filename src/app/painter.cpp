#include "app/painter.h"

#include <algorithm>
#include <cmath>

namespace {

bool is_plain(SDL_Renderer* renderer) {
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
}

Uint8 byte(double part) { return static_cast<Uint8>(std::clamp(part, 0.0, 1.0) * 255 + 0.5); }

SDL_Color colour(Colour from) {
    return {static_cast<Uint8>(from.rgb >> 16), static_cast<Uint8>(from.rgb >> 8),
            static_cast<Uint8>(from.rgb), byte(from.alpha)};
}

bool is_solid(SDL_Surface* surface) {
    for (int y = 0; y < surface->h; y++) {
        auto* row =
            reinterpret_cast<const std::uint32_t*>(static_cast<char*>(surface->pixels) + y * surface->pitch);
        if (std::any_of(row, row + surface->w, [](std::uint32_t pixel) { return pixel >> 24 != 255; }))
            return false;
    }
    return true;
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer, SDL_Surface* its_pixels)
    : renderer(renderer),
      paper(its_pixels),
      pictures(renderer, workshop),
      writer(renderer),
      atlas(renderer, 2048, 2048, 2) {
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

void Painter::fit(int width, int height) {
    double wanted = std::min(width / double{view_width}, height / double{view_height});
    int w = static_cast<int>(std::lround(view_width * wanted)),
        h = static_cast<int>(std::lround(view_height * wanted));
    show({(width - w) / 2, (height - h) / 2, w, h}, wanted);
}

void Painter::show(const SDL_Rect& place, double pixels_per_unit) {
    view = place;
    SDL_RenderSetViewport(renderer, &place);
    scale = pixels_per_unit;
    pictures.resize(scale);
    writer.resize(scale);
}

void Painter::begin(Colour ground) {
    begun++;
    std::erase_if(drawings, [&](const auto& drawing) { return drawing.second.seen < begun - 600; });
    auto [red, green, blue, alpha] = colour(ground);
    SDL_SetRenderDrawColor(renderer, red, green, blue, alpha);
    SDL_RenderClear(renderer);
    workshop.begin_picture();
    SDL_Surface* bare = bare_pixels();
    const bool holds_view = bare && view.x + view.w <= bare->w && view.y + view.h <= bare->h;
    pictures.begin(holds_view ? bare : nullptr, view);
}

// nullptr: only the renderer can reach them.
SDL_Surface* Painter::bare_pixels() const {
    if (paper || !is_plain(renderer)) return paper;
    SDL_Surface* window = SDL_GetWindowSurface(SDL_RenderGetWindow(renderer));
    return window && window->format->BytesPerPixel == 4 && window->format->Rmask == 0xff0000 ? window
                                                                                             : nullptr;
}

void Painter::sprite(const Sprite& sprite, Point at, const Pose& pose) {
    pictures.draw(sprite, {at.x * scale, at.y * scale}, pose);
}

void Painter::text(std::string_view text, Point at, const Writing& writing) {
    writer.write(text, at, writing);
}

Point Painter::text_size(std::string_view text, const Writing& writing) { return writer.size(text, writing); }

// --- shapes: straight pieces are filled, round ones are cut from discs and rings that are drawn once

SDL_Rect Painter::pixels(const Box& box) const {
    int x = static_cast<int>(std::lround(box.x * scale)), y = static_cast<int>(std::lround(box.y * scale));
    return {x, y, static_cast<int>(std::lround((box.x + box.width) * scale)) - x,
            static_cast<int>(std::lround((box.y + box.height) * scale)) - y};
}

void Painter::fill(const SDL_Rect& rect, Colour with) {
    if (rect.w <= 0 || rect.h <= 0) return;
    auto [red, green, blue, alpha] = colour(with);
    SDL_SetRenderDrawColor(renderer, red, green, blue, alpha);
    SDL_RenderFillRect(renderer, &rect);
}

// A white ring; with its thickness as large as its radius it is a disc.
const Atlas::Piece& Painter::round(double radius, double thickness) {
    std::pair key{static_cast<int>(std::lround(radius * 2)), static_cast<int>(std::lround(thickness * 2))};
    if (auto found = rounds.find(key); found != rounds.end()) return found->second;
    double outer = key.first / 2.0, inner = outer - key.second / 2.0;
    int side = 2 * static_cast<int>(std::ceil(outer));
    Pixels white = blank(side, side);
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++) {
            double away = std::hypot(x + 0.5 - side / 2.0, y + 0.5 - side / 2.0);
            double covered = std::clamp(outer - away + 0.5, 0.0, 1.0);
            if (inner > 0) covered -= std::clamp(inner - away + 0.5, 0.0, 1.0);
            static_cast<std::uint32_t*>(white->pixels)[y * white->pitch / 4 + x] =
                0xffffff | std::uint32_t{byte(covered)} << 24;
        }
    Atlas::Piece piece;
    if (!atlas.add(white.get(), piece)) {
        rounds.clear();
        atlas.clear();
        atlas.add(white.get(), piece);
    }
    return rounds[key] = piece;
}

void Painter::copy(const Atlas::Piece& piece, const SDL_Rect& part, const SDL_Rect& to, Colour with) {
    auto [red, green, blue, alpha] = colour(with);
    SDL_SetTextureColorMod(piece.page, red, green, blue);
    SDL_SetTextureAlphaMod(piece.page, alpha);
    SDL_Rect from{piece.part.x + part.x, piece.part.y + part.y, part.w, part.h};
    SDL_RenderCopy(renderer, piece.page, &from, &to);
}

void Painter::corners(const SDL_Rect& place, int radius, int thickness, Colour with) {
    const Atlas::Piece& piece = round(radius, thickness);
    for (int x : {0, 1})
        for (int y : {0, 1})
            copy(piece, {x * radius, y * radius, radius, radius},
                 {place.x + x * (place.w - radius), place.y + y * (place.h - radius), radius, radius}, with);
}

void Painter::box(const Box& box, Colour with, double radius) {
    SDL_Rect place = pixels(box);
    int r = std::min(static_cast<int>(std::lround(radius * scale)), std::min(place.w, place.h) / 2);
    if (r > 0) corners(place, r, r, with);
    fill({place.x + r, place.y, place.w - 2 * r, r}, with);
    fill({place.x, place.y + r, place.w, place.h - 2 * r}, with);
    fill({place.x + r, place.y + place.h - r, place.w - 2 * r, r}, with);
}

void Painter::frame(const Box& box, Colour with, double thickness, double radius) {
    SDL_Rect place = pixels(box);
    int t = std::max(1, static_cast<int>(std::lround(thickness * scale)));
    int r = std::min(static_cast<int>(std::lround(radius * scale)), std::min(place.w, place.h) / 2);
    if (r > 0) corners(place, r = std::max(r, t), t, with);
    int corner =
        std::max(r, t);  // the upright sides stand between the corners, which the others fill if need be
    fill({place.x + r, place.y, place.w - 2 * r, t}, with);
    fill({place.x + r, place.y + place.h - t, place.w - 2 * r, t}, with);
    fill({place.x, place.y + corner, t, place.h - 2 * corner}, with);
    fill({place.x + place.w - t, place.y + corner, t, place.h - 2 * corner}, with);
}

void Painter::disc(Point centre, double radius, Colour with) { ring(centre, radius, with, radius); }

void Painter::ring(Point centre, double radius, Colour with, double thickness) {
    if (radius <= 0) return;
    double shrink = std::max(1.0, radius * scale / 1000);  // the largest are stretched
    const Atlas::Piece& piece = round(radius * scale / shrink, std::min(thickness, radius) * scale / shrink);
    int side = static_cast<int>(std::lround(piece.part.w * shrink));
    copy(piece, {0, 0, piece.part.w, piece.part.h},
         {static_cast<int>(std::lround(centre.x * scale - side / 2.0)),
          static_cast<int>(std::lround(centre.y * scale - side / 2.0)), side, side},
         with);
}

// A band whose long edges fade over one pixel.
void Painter::line(Point from, Point to, Colour with, double thickness) {
    double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    if (length == 0) return;
    double half = std::max(thickness * scale, 1.0) / 2;
    double across_x = -dy / length, across_y = dx / length;
    SDL_Color full = colour(with), none = full;
    none.a = 0;
    SDL_Vertex corners[8];
    for (int n = 0; n < 8; n++) {
        Point end = n < 4 ? from : to;
        double offsets[] = {-half - 0.5, -half + 0.5, half - 0.5, half + 0.5};
        double aside = offsets[n % 4];
        corners[n] = {{static_cast<float>(end.x * scale + across_x * aside),
                       static_cast<float>(end.y * scale + across_y * aside)},
                      n % 4 == 0 || n % 4 == 3 ? none : full,
                      {}};
    }
    constexpr int bands[] = {0, 1, 4, 1, 5, 4, 1, 2, 5, 2, 6, 5, 2, 3, 6, 3, 7, 6};
    SDL_RenderGeometry(renderer, nullptr, corners, 8, bands, std::size(bands));
}

void Painter::accept(Drawing& drawing, const Pixels& drawn) {
    drawing.texture.reset(SDL_CreateTextureFromSurface(renderer, drawn.get()));
    drawing.width = drawn->w, drawing.height = drawn->h;
    drawing.solid = is_solid(drawn.get());
}

// A short drawing is made while the picture waits, or words would stand there without their plate; only
// while its old size stands in for it can it be put off. A long one, a track, is ordered and fades in.
void Painter::drawing(std::string_view key, const Box& box, std::string (*svg)(const void*), const void* of) {
    using namespace std::chrono_literals;
    constexpr std::size_t short_text = 20'000;
    constexpr int quick_pixels = 300'000, fading = 8;
    SDL_Rect place = pixels(box);
    auto found = drawings.find(key);
    if (found == drawings.end()) found = drawings.emplace(key, Drawing{}).first;
    Drawing& drawing = found->second;
    drawing.seen = begun;
    if (is_ready(drawing.ordered) && workshop.has_time(10ms)) {
        if (!drawing.texture) drawing.came = begun;
        workshop.make_now([&] { return accept(drawing, drawing.ordered.get()), true; });
    }
    // Rounding makes the same box a pixel wider here and there.
    auto fits = [&] {
        return drawing.texture && std::abs(drawing.width - place.w) <= 1 &&
               std::abs(drawing.height - place.h) <= 1;
    };
    const bool missed = !drawing.texture;
    if (!fits() && !drawing.ordered.valid() && (missed || workshop.has_time(12ms))) {
        const std::string text = workshop.make_now([&] { return svg(of); });
        auto job = [text, place] { return rasterise(text, place.w, place.h); };
        if (workshop.waits || (text.size() < short_text && (missed || place.w * place.h < quick_pixels)))
            accept(drawing, workshop.make_now(job));
        else
            drawing.ordered = workshop.order(job);
    }
    if (!drawing.texture) return;
    if (fits()) place.w = drawing.width, place.h = drawing.height;
    const double alpha = drawing.came > 0 && drawing.solid ? (begun - drawing.came + 1.0) / fading : 1;
    SDL_SetTextureBlendMode(drawing.texture.get(),
                            drawing.solid && alpha >= 1 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetTextureAlphaMod(drawing.texture.get(), byte(alpha));
    SDL_RenderCopy(renderer, drawing.texture.get(), nullptr, &place);
}
