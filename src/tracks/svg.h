// Writes vector drawings: a pen collects outlines, a sheet fills and strokes them.
#pragma once
#include "runtime/canvas.h"

#include <iomanip>
#include <set>
#include <sstream>
#include <string>
#include <vector>

inline std::string hex(std::uint32_t rgb) {
    // The width holds for the next output alone, so it is set after the '#'. Zeros fill up small
    // values: 0xff gives #0000ff.
    std::ostringstream text;
    text << '#' << std::hex << std::setfill('0') << std::setw(6) << rgb;
    return text.str();
}

// Drops the first character unseen, so the '#' must be there: #ffe04a gives 0xffe04a. Text without
// hex digits after it makes stoul throw.
inline std::uint32_t rgb_of(std::string_view hex) {
    return std::stoul(std::string(hex.substr(1)), nullptr, 16);
}

// The colour is a view and owns nothing: the text behind it must outlive the Tint.
struct Tint {
    std::string_view colour;
    double alpha;
};

// One outline, or many of one colour: a picture of few shapes is drawn quickly.
class Pen {
public:
    Pen() { d << std::fixed << std::setprecision(1); }
    Pen& move(Point p) { return put('M', p); }
    Pen& line(Point p) { return put('L', p); }
    // A quadratic curve: it is pulled towards `by` but does not pass through it.
    Pen& curve(Point by, Point to) {
        d << 'Q' << by.x << ' ' << by.y << ' ' << to.x << ' ' << to.y;
        return *this;
    }
    Pen& polygon(const std::vector<Point>& points) {
        // The first point is an M, which starts a new outline, so many polygons can share one pen.
        for (std::size_t i = 0; i < points.size(); i++) put(i ? 'L' : 'M', points[i]);
        d << 'Z';
        return *this;
    }
    Pen& box(const Box& b) {
        d << 'M' << b.x << ' ' << b.y << 'h' << b.width << 'v' << b.height << 'h' << -b.width << 'Z';
        return *this;
    }
    Pen& oval(Point c, double rx, double ry) {
        // Two half arcs, since SVG draws nothing for an arc that ends where it began. Around (10,
        // 5) with rx 2 it starts at 8, goes 4 right to 12 and 4 back.
        d << 'M' << c.x - rx << ' ' << c.y << 'a' << rx << ' ' << ry << " 0 1 0 " << 2 * rx << " 0a" << rx
          << ' ' << ry << " 0 1 0 " << -2 * rx << " 0Z";
        return *this;
    }
    std::string text() const { return d.str(); }

private:
    Pen& put(char what, Point p) {
        d << what << p.x << ' ' << p.y;
        return *this;
    }
    // A stream can be moved but not copied, and the same then holds for a Pen.
    std::ostringstream d;
};

// Elements are written at once in the order of the calls, and what comes later covers what came
// before.
class Sheet {
public:
    explicit Sheet(const Box& part) {
        out << std::fixed << std::setprecision(2) << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\""
            << part.width << "\" height=\"" << part.height << "\" viewBox=\"" << part.x << ' ' << part.y
            << ' ' << part.width << ' ' << part.height << "\">\n";
    }
    void fill(const Pen& pen, std::string_view colour, double alpha = 1) {
        out << "<path d=\"" << pen.text() << "\" fill=\"" << colour << "\" fill-opacity=\"" << alpha
            << "\"/>\n";
    }
    void stroke(const Pen& pen, std::string_view colour, double width, double alpha = 1, Point shift = {}) {
        trace(pen, {colour, alpha}, width, shift, "round");
    }
    // A stroke with its ends cut straight.
    void band(const Pen& pen, std::string_view colour, double width, double alpha = 1, Point shift = {}) {
        trace(pen, {colour, alpha}, width, shift, "butt");
    }
    // An oval of colour that fades to nothing at its rim.
    void haze(Point centre, double rx, double ry, Tint tint) {
        std::string id = "haze" + std::string(tint.colour.substr(1));
        // A colour's gradient is written the first time it is used. Its strength goes into the
        // circle's opacity instead, so one gradient serves hazes of any alpha and, by scaling a
        // circle of radius 100, of any size.
        if (hazes.insert(id).second)
            gradient(id, {}, 100, {{0, {tint.colour, 1}}, {0.4, {tint.colour, 0.7}}, {1, {tint.colour, 0}}});
        out << "<circle r=\"100\" fill=\"url(#" << id << ")\" opacity=\"" << tint.alpha
            << "\" transform=\"translate(" << centre.x << ' ' << centre.y << ") scale(" << rx / 100 << ' '
            << ry / 100 << ")\"/>\n";
    }
    // Another drawing, with its middle here.
    void place(const std::string& drawing, Point at, double angle, double size) {
        // The drawing is scaled first, then turned, then moved, so it must be drawn around its own
        // origin.
        out << "<g transform=\"translate(" << at.x << ' ' << at.y << ") rotate(" << angle << ") scale("
            << size << ")\">" << drawing << "</g>\n";
    }
    // Light around a point that turns to dusk far from it.
    void light(const Box& box, Point centre, double radius, Colour sun, Colour dusk) {
        // Named strings, because the tints below only view them.
        const std::string near = hex(sun.rgb), far = hex(dusk.rgb);
        // The colours change over where both are clear: with a radius of 700 the sun is gone at
        // 294 and dusk begins after 301. The id is fixed, so a sheet has room for one light.
        gradient("light", centre, radius,
                 {{0, {near, sun.alpha}}, {0.42, {near, 0}}, {0.43, {far, 0}}, {1, {far, dusk.alpha}}});
        fill(Pen().box(box), "url(#light)");
    }
    // The closing tag goes on the copy, so the sheet can still be drawn on afterwards.
    std::string text() const { return out.str() + "</svg>\n"; }

private:
    void trace(const Pen& pen, Tint tint, double width, Point shift, const char* ends) {
        out << "<path d=\"" << pen.text() << "\" fill=\"none\" stroke=\"" << tint.colour
            << "\" stroke-width=\"" << width << "\" stroke-opacity=\"" << tint.alpha << "\" stroke-linecap=\""
            << ends << "\" stroke-linejoin=\"round\" transform=\"translate(" << shift.x << ' ' << shift.y
            << ")\"/>\n";
    }
    void gradient(const std::string& id, Point centre, double radius,
                  std::initializer_list<std::pair<double, Tint>> stops) {
        out << "<defs><radialGradient id=\"" << id << "\" gradientUnits=\"userSpaceOnUse\" cx=\"" << centre.x
            << "\" cy=\"" << centre.y << "\" r=\"" << radius << "\">";
        for (auto [offset, tint] : stops)
            out << "<stop offset=\"" << offset << "\" stop-color=\"" << tint.colour << "\" stop-opacity=\""
                << tint.alpha << "\"/>";
        out << "</radialGradient></defs>\n";
    }

    std::ostringstream out;
    std::set<std::string> hazes;  // whose gradients are written
};
