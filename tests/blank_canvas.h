// A canvas that paints nothing. A test overrides what it wants to hear of.
#pragma once
#include "runtime/canvas.h"

#include <string>

struct BlankCanvas : Canvas {
    void sprite(const Sprite&, Point, const Pose&) override {}
    void box(const Box&, Colour, double) override {}
    void frame(const Box&, Colour, double, double) override {}
    void disc(Point, double, Colour) override {}
    void ring(Point, double, Colour, double) override {}
    void line(Point, Point, Colour, double) override {}
    void text(std::string_view, Point, const Writing&) override {}
    Point text_size(std::string_view, const Writing&) override { return {}; }
    void drawing(std::string_view, const Box&, std::string (*)(const void*), const void*) override {}
};

struct Seen : BlankCanvas {
    std::string last;  // drawn on top of the rest
    Pose pose;
    void sprite(const Sprite& sprite, Point, const Pose& as) override { last = sprite.name, pose = as; }
};
