// The canvas of the game on an SDL renderer: a window's, or one that only paints a picture.
#pragma once
#include "app/pictures.h"
#include "app/writer.h"

#include <map>

constexpr int view_width = 1024, view_height = 576;

class Painter : public Canvas {
public:
    explicit Painter(SDL_Renderer*, SDL_Surface* its_pixels = nullptr);  // where it paints on no window

    // Fits the view into a place of so many pixels, as large as it goes. `begin` starts a new picture.
    void fit(int width, int height);
    void show(const SDL_Rect& place, double pixels_per_unit);
    void begin(Colour = {0x26180f});
    // For pictures that follow each other: what takes long to make joins them when it is ready.
    void never_wait() { workshop.waits = false; }
    Point to_view(Point pixel) const { return {(pixel.x - view.x) / scale, (pixel.y - view.y) / scale}; }

    void sprite(const Sprite&, Point at, const Pose& = {}) override;
    void box(const Box&, Colour, double radius = 0) override;
    void frame(const Box&, Colour, double thickness = 2, double radius = 0) override;
    void disc(Point centre, double radius, Colour) override;
    void ring(Point centre, double radius, Colour, double thickness = 2) override;
    void line(Point from, Point to, Colour, double thickness = 2) override;
    void text(std::string_view, Point at, const Writing& = {}) override;
    Point text_size(std::string_view, const Writing& = {}) override;
    void drawing(std::string_view key, const Box&, std::string (*svg)(const void*), const void* of) override;

private:
    struct Drawing {
        Texture texture;
        int width = 0, height = 0;
        long seen = 0, came = 0;  // in which picture it was last drawn, and in which it arrived late
        bool solid = false;
        std::future<Pixels> ordered;
    };
    SDL_Surface* bare_pixels() const;
    void accept(Drawing&, const Pixels&);
    SDL_Rect pixels(const Box&) const;
    void fill(const SDL_Rect&, Colour);
    const Atlas::Piece& round(double radius, double thickness);
    void corners(const SDL_Rect&, int radius, int thickness, Colour);
    void copy(const Atlas::Piece&, const SDL_Rect& part, const SDL_Rect& to, Colour);

    SDL_Renderer* renderer;
    double scale = 1;
    SDL_Surface* paper;
    SDL_Rect view{};
    Workshop workshop;
    Pictures pictures;
    Writer writer;
    Atlas atlas;
    std::map<std::pair<int, int>, Atlas::Piece> rounds;  // by radius and thickness in half pixels
    std::map<std::string, Drawing, std::less<>> drawings;
    long begun = 0;  // pictures so far
};
