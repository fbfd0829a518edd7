/*
 * Draws vector pictures at the size their place asks for, and keeps the finished sizes on a shelf.
 * `draw` finds the shelf, has a missing size made, and takes what is at hand: the right size goes
 * to `put`, another one to `stretch`. If the easel has pixels, rows are blended into them here; if
 * not, the image becomes a texture and the renderer draws it. Both ways share the fading and the
 * placing.
 */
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

Image rasterised(const std::string& svg, int height, bool for_stamping) {
    Image image{.pixels = rasterise(svg, 0, height), .size = height};
    image.is_solid = is_solid(*image.pixels);
    // The blending of rows expects parts weighed with their alpha. In a solid image that would
    // change nothing, so it is spared.
    if (for_stamping && !image.is_solid) premultiply(*image.pixels);
    return image;
}

// Rounding makes the same box a pixel higher here and there.
int height_at_hand(const Shelf& shelf, int height) {
    // The smallest size from one below to one above: for 50, a shelf with 49 or 51 will do, but
    // one with 52 leaves it at 50.
    const auto near = shelf.sizes.lower_bound(height - 1);
    return near != shelf.sizes.end() && near->first <= height + 1 ? near->first : height;
}

}  // namespace

Drawings::Drawing& Drawings::drawing(std::string_view key) {
    const auto found = drawings.find(key);
    return found != drawings.end() ? found->second : drawings[std::string(key)];
}

// A short drawing is made while the picture waits, or words would stand there without their plate. A long
// one, a track, is ordered; if there is no other size of it, it fades in.
void Drawings::draw(std::string_view key, const SDL_Rect& place, const Source& source) {
    constexpr std::size_t short_text = 20'000;
    constexpr double fading = 8;  // pictures
    const SDL_Rect view{0, 0, easel.view.w, easel.view.h};
    const bool in_view = SDL_HasIntersection(&place, &view);
    // What lies outside the view is prepared only while nobody waits and the workshop is idle, so
    // it never delays what is seen.
    const bool has_leisure = !workshop.waits && workshop.is_idle() && workshop.has_time(1ms);
    if (SDL_RectEmpty(&place) || !(in_view || has_leisure)) return;
    auto& [shelf, is_long] = drawing(key);
    const int height = height_at_hand(shelf, place.h);
    if (shelf.lacks(height) && (!is_long || workshop.has_time(4ms))) {
        std::string svg = workshop.make_now(source);
        is_long = svg.size() > short_text;
        // The job may outlast this call when nobody waits for it, so it owns its text and takes
        // the height and the kind of easel by value.
        store.make(shelf, is_long ? 0ms : 1h,
                   [svg = std::move(svg), height, stamped = easel.pixels != nullptr] {
                       return rasterised(svg, height, stamped);
                   });
    }
    Image* it = store.at_hand(shelf, height);
    // An ordered drawing may have no size ready yet. Nothing is drawn then, and a later call tries
    // again.
    if (!it) return;
    if (!easel.pixels) hand_over(*it);
    // Grows by an eighth with each picture: 1/8 when `seen` equals `came`, and full at seven more.
    // A `came` of 0 means no fading.
    const double alpha = it->came > 0 ? std::min((it->seen - it->came + 1) / fading, 1.0) : 1;
    if (in_view) shelf.sizes.contains(height) ? put(*it, place, alpha) : stretch(*it, place, alpha);
}

// To the graphics card.
void Drawings::hand_over(Image& it) {
    // Done once for an image. Its pixels are given up afterwards, so from then on the texture is
    // all there is to draw from.
    if (it.texture) return;
    it.texture.reset(SDL_CreateTextureFromSurface(easel.renderer, it.pixels.get()));
    SDL_SetTextureScaleMode(it.texture.get(), SDL_ScaleModeLinear);
    it.pixels.reset();
}

// Keeps the ends unscaled and fills the middle with one column. An image 100 wide in a place of
// 140 gives 50, 40 and 50; in a place of 60 it gives 30, 0 and 30, and the empty middle is
// skipped.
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
    // Pixels are written directly below, so the rows must be cut to the view first. The renderer
    // gets the whole place.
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
        // A single column has one colour in each row, so it is washed across. A solid image at
        // full alpha can be copied without blending, and the rest is weighed pixel by pixel.
        if (count == 1)
            blend::wash_row(ground, seen.w, dye, *pixels);
        else if (it.is_solid && alpha == 1)
            std::copy_n(pixels + seen.x - to.x, seen.w, ground);
        else
            blend::lay_row(ground, seen.w, dye, pixels + seen.x - to.x);
    }
}

void Drawings::stretch(const Image& it, const SDL_Rect& place, double alpha) {
    if (!easel.pixels) return put_columns(it, 0, it.width, place, alpha);
    // The place is told in the view, the stamp in the whole surface, hence the added corner. The
    // 1.0 keeps the division from being whole: 30 / 40 must give 0.75, not 0.
    stamp(easel.dry(), easel.view,
          {*it.pixels, 0, 0, 1.0 * easel.view.x + place.x, 1.0 * easel.view.y + place.y, 0,
           1.0 * place.w / it.width, 1.0 * place.h / it.height, alpha});
}
