/*
 * Turns what is painted in units of the view into pixels of the renderer. `fit` or `show` places
 * the view and sets the scale, which the shapes, sprites, drawings and writing then share. `begin`
 * opens each picture: it clears the ground, finds out whether the pixels can be reached directly,
 * and starts the workshop, the store and the sprites on the new picture.
 */
#include "app/painter.h"

#include "app/shapes.h"

#include <algorithm>
#include <cmath>

namespace {

bool is_plain(SDL_Renderer* renderer) {
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer, SDL_Surface* its_pixels)
    : easel{renderer},
      paper(its_pixels),
      store(easel, workshop),
      pictures(easel, workshop, store),
      drawings(easel, workshop, store),
      writer(renderer) {
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

// The tighter side decides and the rest is left as equal borders: 1920 x 1200 gives a scale of
// 1.875, a view of 1920 x 1080 and 60 pixels above it.
void Painter::fit(int width, int height) {
    double wanted = std::min(width / double{view_width}, height / double{view_height});
    int w = static_cast<int>(std::lround(view_width * wanted)),
        h = static_cast<int>(std::lround(view_height * wanted));
    show({(width - w) / 2, (height - h) / 2, w, h}, wanted);
}

void Painter::show(const SDL_Rect& place, double pixels_per_unit) {
    easel.view = place;
    SDL_RenderSetViewport(easel.renderer, &place);
    scale = pixels_per_unit;
    pictures.resize(scale);
    writer.resize(scale);
}

void Painter::begin(Colour ground) {
    clear(easel, ground);
    SDL_Surface* bare = bare_pixels();
    // Compares whether there are pixels, not which, so a new surface of the same kind keeps the
    // store. Pending orders are forgotten as well, before `store.begin` could take them in.
    if (!bare != !easel.pixels) store.forget();  // they were made for the other way
    easel.pixels = bare;
    workshop.begin_picture();
    store.begin();
    pictures.begin();
}

// Asked anew for each picture, since SDL replaces a window's surface when the window changes size.
// A layout other than four bytes with red at 0xff0000, or a view reaching past the right or lower
// edge, leaves the painting to the renderer.
SDL_Surface* Painter::bare_pixels() const {
    SDL_Surface* it = paper;
    if (!it && is_plain(easel.renderer)) it = SDL_GetWindowSurface(SDL_RenderGetWindow(easel.renderer));
    const SDL_Rect& view = easel.view;
    const bool suits = it && it->format->BytesPerPixel == 4 && it->format->Rmask == 0xff0000;
    return suits && view.x + view.w <= it->w && view.y + view.h <= it->h ? it : nullptr;
}

// Whole ones, so that straight edges are sharp.
SDL_Rect Painter::pixels(const Box& box) const {
    // Rounds the edges, not the width, so that neighbours meet. At scale 1.5, boxes of width 1 at
    // x 1 and 2 cover pixels 2 to 3 and 3 to 5, without a gap.
    int x = static_cast<int>(std::lround(box.x * scale)), y = static_cast<int>(std::lround(box.y * scale));
    return {x, y, static_cast<int>(std::lround((box.x + box.width) * scale)) - x,
            static_cast<int>(std::lround((box.y + box.height) * scale)) - y};
}

void Painter::box(const Box& box, Colour with, double radius) { frame(box, with, Rounded::solid, radius); }

void Painter::frame(const Box& box, Colour with, double thickness, double radius) {
    const SDL_Rect it = pixels(box);
    paint(easel,
          Rounded{{it.x + it.w / 2.0, it.y + it.h / 2.0},
                  it.w / 2.0,
                  it.h / 2.0,
                  std::round(radius * scale),
                  std::round(thickness * scale)},
          with);
}

void Painter::disc(Point centre, double radius, Colour with) { ring(centre, radius, with, Rounded::solid); }

void Painter::ring(Point centre, double radius, Colour with, double thickness) {
    const double r = radius * scale;
    paint(easel, Rounded{{centre.x * scale, centre.y * scale}, r, r, r, thickness * scale}, with);
}

void Painter::line(Point from, Point to, Colour with, double thickness) {
    paint(easel, Band{{from.x * scale, from.y * scale}, {to.x * scale, to.y * scale}, thickness * scale},
          with);
}

void Painter::drawing(std::string_view key, const Box& box, std::string (*svg)(const void*), const void* of) {
    // The lambda copies the pointer `of`, not what it points at, which has to live until the SVG
    // is written.
    drawings.draw(key, pixels(box), [=] { return svg(of); });
}
