// The canvas of the game on an SDL renderer: a window's, or one that only paints a picture.
#pragma once
#include "app/drawings.h"
#include "app/pictures.h"
#include "app/writer.h"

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
    Point to_view(Point pixel) const {
        return {(pixel.x - easel.view.x) / scale, (pixel.y - easel.view.y) / scale};
    }

    void sprite(const Sprite& sprite, Point at, const Pose& pose = {}) override {
        pictures.draw(sprite, {at.x * scale, at.y * scale}, pose);
    }
    void box(const Box&, Colour, double radius = 0) override;
    void frame(const Box&, Colour, double thickness = 2, double radius = 0) override;
    void disc(Point centre, double radius, Colour) override;
    void ring(Point centre, double radius, Colour, double thickness = 2) override;
    void line(Point from, Point to, Colour, double thickness = 2) override;
    void text(std::string_view text, Point at, const Writing& writing = {}) override {
        writer.write(text, at, writing);
    }
    Point text_size(std::string_view text, const Writing& writing = {}) override {
        return writer.size(text, writing);
    }
    void drawing(std::string_view key, const Box&, std::string (*svg)(const void*), const void* of) override;
    void forget(std::string_view drawing) { drawings.forget(drawing); }

private:
    SDL_Surface* bare_pixels() const;
    SDL_Rect pixels(const Box&) const;

    Easel easel;
    SDL_Surface* paper;
    double scale = 1;
    Workshop workshop;
    ImageStore store;
    Pictures pictures;
    Drawings drawings;
    Writer writer;
};
