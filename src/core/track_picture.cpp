#include "core/track_picture.h"

#include "core/track_themes.h"
#include "runtime/dice.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <fstream>
#include <iomanip>
#include <map>
#include <sstream>

namespace {

constexpr Box view{0, 0, 1024, 576};
constexpr double path_width = 32;

// --- writing shapes

// One outline, or many of one colour: a picture of few shapes is drawn quickly.
struct Pen {
    std::ostringstream d;
    Pen() { d << std::fixed << std::setprecision(1); }
    Pen& move(Point p) { return put('M', p); }
    Pen& line(Point p) { return put('L', p); }
    Pen& curve(Point by, Point to) {
        d << 'Q' << by.x << ' ' << by.y << ' ' << to.x << ' ' << to.y;
        return *this;
    }
    Pen& close() {
        d << 'Z';
        return *this;
    }
    Pen& polygon(const std::vector<Point>& points) {
        for (std::size_t i = 0; i < points.size(); i++) put(i ? 'L' : 'M', points[i]);
        return close();
    }
    Pen& oval(Point c, double rx, double ry) {
        d << 'M' << c.x - rx << ' ' << c.y << 'a' << rx << ' ' << ry << " 0 1 0 " << 2 * rx << " 0a" << rx
          << ' ' << ry << " 0 1 0 " << -2 * rx << " 0Z";
        return *this;
    }

private:
    Pen& put(char what, Point p) {
        d << what << p.x << ' ' << p.y;
        return *this;
    }
};

struct Sheet {
    std::ostringstream out;
    Sheet() { out << std::fixed << std::setprecision(2); }
    void fill(const Pen& pen, const char* colour, double alpha = 1) {
        out << "<path d=\"" << pen.d.str() << "\" fill=\"" << colour << "\" fill-opacity=\"" << alpha
            << "\"/>\n";
    }
    void stroke(const Pen& pen, const char* colour, double width, double alpha = 1, const char* more = "") {
        out << "<path d=\"" << pen.d.str() << "\" fill=\"none\" stroke=\"" << colour << "\" stroke-width=\""
            << width << "\" stroke-opacity=\"" << alpha
            << "\" stroke-linecap=\"round\" stroke-linejoin=\"round\" " << more << "/>\n";
    }
    // A disc of light or dusk that fades towards its rim, or from its rim inwards.
    void glow(const std::string& id, Point c, double radius, const char* colour, double inside,
              double outside) {
        out << "<defs><radialGradient id=\"" << id << "\" gradientUnits=\"userSpaceOnUse\" cx=\"" << c.x
            << "\" cy=\"" << c.y << "\" r=\"" << radius << "\"><stop offset=\"0\" stop-color=\"" << colour
            << "\" stop-opacity=\"" << inside << "\"/><stop offset=\"" << (outside > inside ? 0.55 : 0)
            << "\" stop-color=\"" << colour << "\" stop-opacity=\"" << inside
            << "\"/><stop offset=\"1\" stop-color=\"" << colour << "\" stop-opacity=\"" << outside
            << "\"/></radialGradient></defs>\n";
    }
    void flood(const std::string& paint) {
        out << "<rect x=\"" << view.x << "\" y=\"" << view.y << "\" width=\"" << view.width << "\" height=\""
            << view.height << "\" fill=\"" << paint << "\"/>\n";
    }
};

// --- places for small things

template <class Put>
void strew(Dice& dice, double pitch, Put put) {
    for (double y = view.y; y < view.height; y += pitch)
        for (double x = view.x; x < view.width; x += pitch)
            put(Point{x + dice.below(pitch), y + dice.below(pitch)});
}

struct Mark {
    Point at;
    double angle;
    Point off(double along, double across) const {
        double c = std::cos(radians(angle)), s = std::sin(radians(angle));
        return {at.x + along * c + across * s, at.y - along * s + across * c};
    }
};

// Marks along all lanes; where lanes share the ground, the first one's are enough.
std::vector<Mark> along_lanes(const Track& track, double spacing) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes) {
        std::size_t others = marks.size();
        int steps = static_cast<int>(lane.length() / spacing);
        for (int i = 0; i <= steps; i++) {
            double progress = i * spacing / lane.length();
            Point p = lane.at(progress);
            bool taken = std::any_of(marks.begin(), marks.begin() + others, [&](const Mark& other) {
                return std::hypot(other.at.x - p.x, other.at.y - p.y) < spacing * 0.8;
            });
            if (!taken) marks.push_back({p, lane.direction_at(progress)});
        }
    }
    return marks;
}

Pen ribbon(const Track& track) {
    Pen pen;
    for (const Route& lane : track.lanes) {
        int steps = static_cast<int>(lane.length() / 8);
        double turned = 1000;
        for (int i = 0; i <= steps; i++) {
            double progress = static_cast<double>(i) / steps, direction = lane.direction_at(progress);
            if (i == 0)
                pen.move(lane.at(0));
            else if (i == steps || std::fabs(direction - turned) > 0.5)
                pen.line(lane.at(progress));
            turned = direction;
        }
    }
    return pen;
}

std::vector<Point> grown(const std::vector<Point>& outline, double by) {
    std::vector<Point> result;
    std::size_t count = outline.size();
    double area = 0;
    for (std::size_t i = 0; i < count; i++) {
        Point a = outline[i], b = outline[(i + 1) % count];
        area += a.x * b.y - b.x * a.y;
    }
    for (std::size_t i = 0; i < count; i++) {
        Point a = outline[(i + count - 1) % count], b = outline[(i + 1) % count];
        double dx = b.x - a.x, dy = b.y - a.y, length = std::max(std::hypot(dx, dy), 1e-6);
        double side = area > 0 ? by / length : -by / length;
        result.push_back({outline[i].x + dy * side, outline[i].y - dx * side});
    }
    return result;
}

// --- the ground

void tuft(Pen& pen, Point p, double size) {
    pen.move({p.x - 3 * size, p.y - 3 * size}).curve({p.x - size, p.y - size}, p);
    pen.move({p.x, p.y - 5 * size}).line(p);
    pen.move({p.x + 3 * size, p.y - 3 * size}).curve({p.x + size, p.y - size}, p);
}

void draw_strewn(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen marks, sparks;
    strew(dice, 46, [&](Point p) { tuft(marks, p, dice.between(0.7, 1.2)); });
    strew(dice, 74, [&](Point p) { sparks.oval(p, 1.6, 1.6); });
    sheet.stroke(marks, look.mark, 1.6, 0.7);
    sheet.fill(sparks, look.spark, 0.8);
}

void draw_soil(Sheet& sheet, const GroundLook& look, Dice& dice) {
    sheet.flood(look.main);
    Pen light, dark;
    strew(dice, 128, [&](Point p) { light.oval(p, dice.between(30, 80), dice.between(16, 40)); });
    strew(dice, 150, [&](Point p) { dark.oval(p, dice.between(30, 70), dice.between(14, 36)); });
    sheet.fill(dark, look.dark, 0.28);
    sheet.fill(light, look.light, 0.4);
    draw_strewn(sheet, look, dice);
}

// --- water and solid ground

void draw_water(Sheet& sheet, const Area& area, Dice& dice) {
    const AreaLook& look = area_look(area.look);
    sheet.fill(Pen().polygon(grown(area.outline, 9)), look.bank);
    sheet.fill(Pen().polygon(grown(area.outline, 3)), look.deep);
    std::vector<Point> inner = grown(area.outline, -2);
    for (Point& p : inner) p.y += 3;
    sheet.fill(Pen().polygon(inner), look.main);
    sheet.fill(Pen().polygon(grown(area.outline, -16)), look.deep, 0.45);
    Pen glints;
    strew(dice, 34, [&](Point p) {
        double length = dice.between(5, 12);
        if (area.holds({p.x - 8, p.y - 6}) && area.holds({p.x + length + 8, p.y + 6}))
            glints.move(p).curve({p.x + length / 2, p.y - 3}, {p.x + length, p.y});
    });
    sheet.stroke(glints, look.shine, 1.8, 0.7);
}

void draw_solid(Sheet& sheet, const Area& area) {
    if (area.look.empty()) return;
    const AreaLook& look = area_look(area.look);
    std::vector<Point> shade = area.outline, top = grown(area.outline, -3);
    for (Point& p : shade) p.x += look.rise * 0.5, p.y += look.rise * 0.6;
    for (Point& p : top) p.y -= look.rise * 0.5;
    sheet.fill(Pen().polygon(shade), "#000000", 0.22);
    sheet.fill(Pen().polygon(area.outline), look.deep);
    sheet.fill(Pen().polygon(top), look.bank);
    sheet.fill(Pen().polygon(grown(top, -3)), look.main);
}

// --- the path

void draw_dust(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen pebbles, dents;
    for (const Mark& mark : along_lanes(track, 13)) {
        Point p = mark.off(dice.between(-6, 6), dice.between(-11, 11));
        if (dice.one_in(3))
            pebbles.oval(p, dice.between(1, 2.4), dice.between(0.9, 1.8));
        else
            dents.oval(p, dice.between(2, 5), dice.between(1.2, 2));
    }
    sheet.fill(dents, look.mark, 0.45);
    sheet.fill(pebbles, look.edge, 0.5);
}

void draw_path(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen way = ribbon(track);
    sheet.stroke(way, "#000000", path_width + 12, 0.12);
    sheet.stroke(way, look.edge, path_width + 4);
    sheet.stroke(way, look.mark, path_width);
    sheet.stroke(way, look.main, path_width - 4, 1, "transform=\"translate(0.8 1.6)\"");
    sheet.stroke(way, look.light, path_width * 0.45, 0.55);
    draw_dust(sheet, track, look, dice);
}

// --- scenery

// The body of a drawing without its frame.
std::string drawing_of(const std::string& look) {
    std::ifstream in(std::filesystem::path(FLONKFALL_ASSETS) / "tracks/scenery" / (look + ".svg"));
    std::string text(std::istreambuf_iterator<char>(in), {});
    std::size_t start = text.find('>', text.find("<svg")) + 1, end = text.rfind("</svg>");
    return end == std::string::npos ? "" : text.substr(start, end - start);
}

void draw_scenery(Sheet& sheet, const Track& track) {
    std::vector<const Scenery*> order;
    for (const Scenery& it : track.scenery) order.push_back(&it);
    std::stable_sort(order.begin(), order.end(),
                     [](const Scenery* a, const Scenery* b) { return a->at.y < b->at.y; });
    std::map<std::string, std::string> drawings;
    for (const Scenery* it : order) {
        auto [found, fresh] = drawings.try_emplace(it->look);
        if (fresh) found->second = drawing_of(it->look);
        sheet.out << "<g transform=\"translate(" << it->at.x << ' ' << it->at.y << ") rotate(" << it->angle
                  << ") scale(" << it->size << ")\">" << found->second << "</g>\n";
    }
}

void draw_light(Sheet& sheet, const Theme& look) {
    sheet.glow("sun", {220, 40}, 620, look.sun, look.sun_strength, 0);
    sheet.flood("url(#sun)");
    sheet.glow("dusk", {464, 230}, 600, look.dusk, 0, look.dusk_strength);
    sheet.flood("url(#dusk)");
}

std::string whole_picture(const void* track) {
    return track_picture(*static_cast<const Track*>(track), view);
}
std::string field_picture(const void* track) {
    return track_picture(*static_cast<const Track*>(track), field);
}

}  // namespace

std::string track_picture(const Track& track, const Box& part) {
    const Theme& look = theme(track.theme);
    Dice dice(track.number);
    Sheet sheet;
    sheet.out << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" << part.width << "\" height=\""
              << part.height << "\" viewBox=\"" << part.x << ' ' << part.y << ' ' << part.width << ' '
              << part.height << "\">\n";
    draw_soil(sheet, look.ground, dice);
    for (const Area& it : track.water) draw_water(sheet, it, dice);
    for (const Area& it : track.solids) draw_solid(sheet, it);
    draw_path(sheet, track, look.path, dice);
    draw_scenery(sheet, track);
    draw_light(sheet, look);
    sheet.out << "</svg>\n";
    return sheet.out.str();
}

void draw_track(Canvas& canvas, const Track& track, const Box& at) {
    canvas.drawing("track " + track.name, at, field_picture, &track);
}

void draw_ground(Canvas& canvas, const Track& track) {
    canvas.drawing("ground " + track.name, view, whole_picture, &track);
}
