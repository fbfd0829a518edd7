// Writes vector drawings: a pen collects outlines, a sheet fills and strokes them.
#pragma once
#include "runtime/canvas.h"

#include <iomanip>
#include <sstream>
#include <string>
#include <vector>

// One outline, or many of one colour: a picture of few shapes is drawn quickly.
class Pen {
public:
    // Coordinates keep one decimal: 12.34 is written as 12.3.
    Pen() { d << std::fixed << std::setprecision(1); }
    Pen& move(Point p) { return put('M', p); }
    Pen& line(Point p) { return put('L', p); }
    Pen& curve(Point by, Point to) {
        d << 'Q' << by.x << ' ' << by.y << ' ' << to.x << ' ' << to.y;
        return *this;
    }
    Pen& polygon(const std::vector<Point>& points) {
        for (std::size_t i = 0; i < points.size(); i++) put(i ? 'L' : 'M', points[i]);
        d << 'Z';
        return *this;
    }
    Pen& box(const Box& b) {
        d << 'M' << b.x << ' ' << b.y << 'h' << b.width << 'v' << b.height << 'h' << -b.width << 'Z';
        return *this;
    }
    // Two half arcs, since SVG draws nothing for a single arc that ends where it starts. Around
    // (10, 5) with rx 4 it starts at x = 6, goes 8 to the right and 8 back.
    Pen& oval(Point c, double rx, double ry) {
        d << 'M' << c.x - rx << ' ' << c.y << 'a' << rx << ' ' << ry << " 0 1 0 " << 2 * rx << " 0a" << rx
          << ' ' << ry << " 0 1 0 " << -2 * rx << " 0Z";
        return *this;
    }
    std::string text() const { return d.str(); }

private:
    Pen& put(char what, Point p) {
        // The letter itself parts one pair of numbers from the next, so no blank is needed: M1.0
        // 2.0L3.0 4.0.
        d << what << p.x << ' ' << p.y;
        return *this;
    }
    std::ostringstream d;
};

class Sheet {
public:
    explicit Sheet(const Box& part) {
        // The view begins at the part's own corner, so shapes keep the coordinates of the whole
        // picture, and one unit is one pixel.
        out << std::fixed << std::setprecision(2) << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\""
            << part.width << "\" height=\"" << part.height << "\" viewBox=\"" << part.x << ' ' << part.y
            << ' ' << part.width << ' ' << part.height << "\">\n";
    }
    void fill(const Pen& pen, std::string_view colour, double alpha = 1) {
        out << "<path d=\"" << pen.text() << "\" fill=\"" << colour << "\" fill-opacity=\"" << alpha
            << "\"/>\n";
    }
    void stroke(const Pen& pen, std::string_view colour, double width, double alpha = 1, Point shift = {}) {
        out << "<path d=\"" << pen.text() << "\" fill=\"none\" stroke=\"" << colour << "\" stroke-width=\""
            << width << "\" stroke-opacity=\"" << alpha
            << "\" stroke-linecap=\"round\" stroke-linejoin=\"round\"";
        if (shift.x != 0 || shift.y != 0)
            out << " transform=\"translate(" << shift.x << ' ' << shift.y << ")\"";
        out << "/>\n";
    }
    // Another drawing, with its middle here.
    void place(const std::string& drawing, Point at, double angle, double size) {
        // SVG applies these from right to left: the drawing is sized, then turned about its
        // origin, then moved. It goes in as raw markup.
        out << "<g transform=\"translate(" << at.x << ' ' << at.y << ") rotate(" << angle << ") scale("
            << size << ")\">" << drawing << "</g>\n";
    }
    // Light around a point that turns to dusk far from it.
    void light(const Box& box, Point centre, double radius, Colour sun, Colour dusk) {
        // Centre and radius are in the sheet's coordinates, not in shares of the box. The id is
        // fixed, so a sheet has room for one light.
        out << "<defs><radialGradient id=\"light\" gradientUnits=\"userSpaceOnUse\" cx=\"" << centre.x
            << "\" cy=\"" << centre.y << "\" r=\"" << radius << "\">";
        stop(0, sun.rgb, sun.alpha);
        // Both colours are fully transparent where they change over, so no edge shows. With radius
        // 200 the sun has faded out at 90 and the dusk sets in at 92.
        stop(0.45, sun.rgb, 0);
        stop(0.46, dusk.rgb, 0);
        stop(1, dusk.rgb, dusk.alpha);
        out << "</radialGradient></defs>\n";
        fill(Pen().box(box), "url(#light)");
    }
    // The closing tag goes only into the returned copy, so more can be drawn afterwards.
    std::string text() const { return out.str() + "</svg>\n"; }

private:
    void stop(double offset, std::uint32_t rgb, double alpha) {
        // The width holds for the next value only and pads it to six digits: 0xff10 becomes
        // 00ff10.
        out << "<stop offset=\"" << offset << "\" stop-color=\"#" << std::hex << std::setfill('0')
            << std::setw(6) << rgb << std::dec << "\" stop-opacity=\"" << alpha << "\"/>";
    }
    std::ostringstream out;
};
