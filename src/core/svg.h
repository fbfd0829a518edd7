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
    Pen& oval(Point c, double rx, double ry) {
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
    std::ostringstream d;
};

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
        out << "<path d=\"" << pen.text() << "\" fill=\"none\" stroke=\"" << colour << "\" stroke-width=\""
            << width << "\" stroke-opacity=\"" << alpha
            << "\" stroke-linecap=\"round\" stroke-linejoin=\"round\"";
        if (shift.x != 0 || shift.y != 0)
            out << " transform=\"translate(" << shift.x << ' ' << shift.y << ")\"";
        out << "/>\n";
    }
    // Another drawing, with its middle here.
    void place(const std::string& drawing, Point at, double angle, double size) {
        out << "<g transform=\"translate(" << at.x << ' ' << at.y << ") rotate(" << angle << ") scale("
            << size << ")\">" << drawing << "</g>\n";
    }
    // A box filled with light that changes from the middle of a disc to its rim.
    void glow(const Box& box, Point centre, double radius, std::string_view colour, double inside,
              double outside) {
        std::string id = "glow" + std::to_string(glows++);
        double plain = outside > inside ? 0.5 : 0;  // dusk begins far from the middle
        out << "<defs><radialGradient id=\"" << id << "\" gradientUnits=\"userSpaceOnUse\" cx=\"" << centre.x
            << "\" cy=\"" << centre.y << "\" r=\"" << radius << "\"><stop offset=\"" << plain
            << "\" stop-color=\"" << colour << "\" stop-opacity=\"" << inside
            << "\"/><stop offset=\"1\" stop-color=\"" << colour << "\" stop-opacity=\"" << outside
            << "\"/></radialGradient></defs>\n";
        fill(Pen().box(box), "url(#" + id + ")");
    }
    std::string text() const { return out.str() + "</svg>\n"; }

private:
    std::ostringstream out;
    int glows = 0;
};
