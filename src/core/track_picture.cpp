/*
 * Builds the picture of a track on a Sheet, layer upon layer, from the soil up to standing scenery
 * and light. track_picture sets that order, and later layers cover earlier ones. One Dice, started
 * from the track's number, goes by reference through soil, water and path, so one throw more or
 * less in an early layer shifts what the later ones get. draw_track and draw_ground hand the
 * canvas a name and a callback, which leads back to track_picture for the field or for the whole
 * view.
 */
#include "core/track_picture.h"

#include "core/track_textures.h"
#include "runtime/assets.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <stdexcept>

namespace {

// The outline pushed outwards, or inwards below 0. What would come too near another side is left out.
std::vector<Point> grown(const std::vector<Point>& outline, double by) {
    std::vector<Point> result;
    std::size_t count = outline.size();
    // The shoelace sum is twice the signed area; its sign tells which way round the outline runs,
    // so that growing goes outwards for either order. A corner moves square to the line between
    // its two neighbours: in the square 0,0 10,0 10,10 0,10 the corner 10,0 grown by 5 goes to
    // about 13.5,-3.5.
    double area = 0;
    for (std::size_t i = 0; i < count; i++) {
        Point a = outline[i], b = outline[(i + 1) % count];
        area += a.x * b.y - b.x * a.y;
    }
    for (std::size_t i = 0; i < count; i++) {
        Point a = outline[(i + count - 1) % count], b = outline[(i + 1) % count];
        double dx = b.x - a.x, dy = b.y - a.y, length = std::max(std::hypot(dx, dy), 1e-6);
        double side = area > 0 ? by / length : -by / length;
        Point pushed{outline[i].x + dy * side, outline[i].y - dx * side};
        // A pushed point is normally the full distance from its own corner, so the factor 0.95
        // lets that one pass. Shrunk by 10, a point within 9.5 of a corner is dropped, and a
        // narrow shape can end with few points or none.
        bool folded = std::any_of(outline.begin(), outline.end(), [&](Point other) {
            return std::hypot(other.x - pushed.x, other.y - pushed.y) < std::fabs(by) * 0.95;
        });
        if (!folded) result.push_back(pushed);
    }
    return result;
}

std::vector<Point> moved(std::vector<Point> outline, double x, double y) {
    for (Point& p : outline) p.x += x, p.y += y;
    return outline;
}

void draw_soil(Sheet& sheet, const GroundLook& look, Dice& dice) {
    sheet.fill(Pen().box(view), look.main);
    Pen light, dark;
    scatter(dice, 128, [&](Point p) { light.oval(p, dice.between(30, 80), dice.between(16, 40)); });
    scatter(dice, 150, [&](Point p) { dark.oval(p, dice.between(30, 70), dice.between(14, 36)); });
    sheet.fill(dark, look.dark, 0.28);
    sheet.fill(light, look.light, 0.4);
    strew(sheet, look, dice);
}

void draw_water(Sheet& sheet, const Area& area, Dice& dice) {
    const AreaLook& look = area_look(area.look);
    sheet.fill(Pen().polygon(grown(area.outline, 10)), look.rim);
    sheet.fill(Pen().polygon(grown(area.outline, 3)), look.deep);
    // Moved 3 down, the surface leaves a bank that is wide above and narrow below: 3 + 2 + 3 = 8
    // at the upper edge, 3 + 2 - 3 = 2 at the lower one.
    sheet.fill(Pen().polygon(moved(grown(area.outline, -2), 0, 3)), look.main);
    sheet.fill(Pen().polygon(grown(area.outline, -15)), look.deep, 0.4);
    Pen glints;
    scatter(dice, 34, [&](Point p) {
        // The length is thrown before the test, so a glint that is dropped uses as many throws as
        // one that is kept. The test keeps glints away from the shore.
        double length = dice.between(5, 12);
        if (area.holds({p.x - 8, p.y - 6}) && area.holds({p.x + length + 8, p.y + 6}))
            glints.move(p).curve({p.x + length / 2, p.y - 3}, {p.x + length, p.y});
    });
    sheet.stroke(glints, look.shine, 1.8, 0.7);
}

void draw_pit(Sheet& sheet, const Area& area, const AreaLook& look) {
    sheet.fill(Pen().polygon(grown(area.outline, 5)), look.rim);
    sheet.fill(Pen().polygon(area.outline), look.main);
    // The layers overlap, so the pit darkens in steps: where all three lie, 0.55 * 0.55 * 0.55,
    // about a sixth, of the main colour is left.
    for (double depth : {8.0, 18.0, 30.0})
        sheet.fill(Pen().polygon(moved(grown(area.outline, -depth), 0, 3)), look.deep, 0.45);
    sheet.stroke(Pen().polygon(area.outline), look.shine, 1.6, 0.6);
}

void draw_hill(Sheet& sheet, const std::vector<Point>& outline, const AreaLook& look) {
    sheet.fill(Pen().polygon(moved(outline, look.rise * 0.5, look.rise * 0.6)), "#000000", 0.22);
    sheet.fill(Pen().polygon(outline), look.deep);
    // The top is 3 smaller and raised by half the rise. With a rise of 9 that is 4.5, so 7.5 of
    // wall shows at the lower edge and none at the upper one, where the top reaches 1.5 beyond the
    // outline.
    std::vector<Point> top = moved(grown(outline, -3), 0, -look.rise * 0.5);
    sheet.fill(Pen().polygon(top), look.rim);
    sheet.fill(Pen().polygon(grown(top, -3)), look.main);
    sheet.stroke(Pen().polygon(moved(grown(top, -11), 0, -2)), look.shine, 2.2, 0.45);
}

void draw_solid(Sheet& sheet, const Area& area) {
    if (area.look.empty()) return;  // what stands there is drawn as scenery
    const AreaLook& look = area_look(area.look);
    if (look.rise > 0)
        draw_hill(sheet, area.outline, look);
    else
        draw_pit(sheet, area, look);
}

// --- the path

// Planks carry the path over water and pits.
void draw_bridges(Sheet& sheet, const Track& track, const BridgeLook& look) {
    auto deep = [&](Point p) {
        auto holds = [&](const Area& area) { return area.holds(p); };
        return std::any_of(track.water.begin(), track.water.end(), holds) ||
               std::any_of(track.solids.begin(), track.solids.end(), holds);
    };
    Pen beams, boards;
    // Beams of 11 set every 8 overlap into an unbroken support, while boards of 6.8 leave gaps of
    // 1.2 in which it shows.
    for (const Mark& mark : along_lanes(track, 8))
        if (deep(mark.at)) {
            beams.polygon(mark.plank(11, 44));
            boards.polygon(mark.plank(6.8, 34));
        }
    sheet.stroke(beams, "#04182c", 3, 0.18, {4, 7});
    sheet.fill(beams, look.beams);
    sheet.fill(boards, look.boards);
}

void draw_path(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen way = way_of(track);
    // The strokes share one middle line and go from wide to narrow, so a strip of the wider one
    // stays in sight: (path_width + 4 - path_width) / 2 = 2 of the edge colour per side.
    sheet.stroke(way, "#000000", path_width + 12, 0.12);
    sheet.stroke(way, look.edge, path_width + 4);
    sheet.stroke(way, look.mark, path_width);
    if (look.laid != Laid::cobbles && look.laid != Laid::planks) {  // these show the joints between them
        sheet.stroke(way, look.main, path_width - 4, 1, {0.8, 1.6});
        sheet.stroke(way, look.light, path_width * 0.45, 0.5);
    }
    lay(sheet, track, look, dice);
}

// Where a lane crosses the border of the field, going in or out.
std::vector<Mark> gates(const Track& track, bool out) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes) {
        // Walks inwards from the end of the lane, 2 at a time, until the field holds the point.
        // Nothing else ends the loop, so a lane has to pass through the field.
        double progress = out ? 1 : 0, step = (out ? -2 : 2) / lane.length();
        while (!field.holds(lane.at(progress).x, lane.at(progress).y)) progress += step;
        Mark gate{lane.at(progress), lane.direction_at(progress)};
        bool shown = std::any_of(marks.begin(), marks.end(), [&](const Mark& other) {
            return std::hypot(other.at.x - gate.at.x, other.at.y - gate.at.y) < path_width;
        });
        if (!shown) marks.push_back(gate);
    }
    return marks;
}

// Arrows show where flonks come from, a chequered line where they must never get to.
void draw_gates(Sheet& sheet, const Track& track) {
    Pen arrows, line, squares;
    for (const Mark& gate : gates(track, false))
        for (double ahead : {18.0, 30.0, 42.0})
            arrows.move(gate.off(ahead - 4, -7)).line(gate.off(ahead + 4, 0)).line(gate.off(ahead - 4, 7));
    for (const Mark& gate : gates(track, true)) {
        // The line covers 19 to 5 short of the gate. Two columns of squares 7 long fill that
        // depth, at -15.5 and -8.5, and the rows take them in turn; five rows of 6.4 span -16 to
        // 16 across.
        line.polygon(Mark{gate.off(-12, 0), gate.angle}.plank(14, path_width));
        for (int row = 0; row < 5; row++)
            squares.polygon(
                Mark{gate.off(row % 2 ? -15.5 : -8.5, -12.8 + 6.4 * row), gate.angle}.plank(7, 6.4));
    }
    sheet.stroke(arrows, "#20182c", 6, 0.4, {0.5, 1.5});
    sheet.stroke(arrows, "#ffffff", 3.6, 0.9);
    sheet.fill(line, "#ffffff");
    sheet.fill(squares, "#3a3048");
}

std::vector<Point> rounded(const Box& b, double radius) {
    double r = std::min({radius, b.width / 2, b.height / 2}), right = b.x + b.width, low = b.y + b.height;
    std::vector<Point> outline;
    // The extra 7.5 degrees keep the angles off 0, 90, 180 and 270, so neither cosine nor sine is
    // 0 and a corner gets six points, the first quarter from 7.5 to 82.5.
    for (int i = 0; i < 24; i++) {
        double angle = radians(i * 15 + 7.5), c = std::cos(angle), s = std::sin(angle);
        outline.push_back({(c > 0 ? right - r : b.x + r) + c * r, (s > 0 ? low - r : b.y + r) + s * r});
    }
    return outline;
}

// Where lanes go into a tunnel and come out, looking away from it.
std::vector<Mark> mouths(const Track& track, const Box& tunnel) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes) {
        bool inside = false;
        for (double at = 0; at <= lane.length(); at += 2) {
            Point p = lane.at(at / lane.length());
            // Only a change between inside and outside leaves a mark. On the way in the direction
            // is turned by 180 degrees, since the lane heads into the tunnel there.
            if (tunnel.holds(p.x, p.y) == inside) continue;
            inside = !inside;
            marks.push_back({p, lane.direction_at(at / lane.length()) + (inside ? 180 : 0)});
        }
    }
    return marks;
}

// Small flonks vanish in the dark of the mouths; large ones pass over the roof.
void draw_tunnel(Sheet& sheet, const Track& track, const Box& tunnel, std::string_view roof) {
    Pen stones, dark;
    for (const Mark& mouth : mouths(track, tunnel)) {
        bool level = std::fabs(std::cos(radians(mouth.angle))) > 0.7;
        stones.oval(mouth.off(4, 0), level ? 15 : 22, level ? 22 : 15);
        dark.oval(mouth.off(4, 0), level ? 11 : 17, level ? 17 : 11);
    }
    sheet.fill(stones, "#8c8896");
    sheet.fill(dark, "#15121f");
    Box walls{tunnel.x - 2, tunnel.y - 2, tunnel.width + 4, tunnel.height + 4};
    draw_hill(sheet, rounded(walls, 22), {"", "#e8e6ee", roof, "#3a3640", "#ffffff", 9});
}

// --- scenery

// The body of a drawing without its frame.
std::string drawing_of(const std::string& look) {
    std::ifstream in(assets() / "tracks/scenery" / (look + ".svg"));
    std::string text(std::istreambuf_iterator<char>(in), {});
    std::size_t start = text.find('>', text.find("<svg")) + 1, end = text.rfind("</svg>");
    // A file that can't be opened gives an empty text, so this test catches it as well as a file
    // without the closing tag.
    if (end == std::string::npos)
        throw std::runtime_error("there is no drawing of '" + look + "' for the tracks");
    return text.substr(start, end - start);
}

void draw_scenery(Sheet& sheet, const Track& track, bool flat) {
    std::vector<const Scenery*> order;
    for (const Scenery& it : track.scenery)
        if (it.flat == flat) order.push_back(&it);
    // What stands lower in the picture is drawn later and covers what stands behind it; on equal
    // heights the order of the track is kept.
    std::stable_sort(order.begin(), order.end(),
                     [](const Scenery* a, const Scenery* b) { return a->at.y < b->at.y; });
    std::map<std::string, std::string> drawings;
    for (const Scenery* it : order) {
        auto [found, fresh] = drawings.try_emplace(it->look);
        if (fresh) found->second = drawing_of(it->look);
        sheet.place(found->second, it->at, it->angle, it->size);
    }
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
    Sheet sheet(part);
    draw_soil(sheet, look.ground, dice);
    draw_scenery(sheet, track, true);
    for (const Area& it : track.water) draw_water(sheet, it, dice);
    for (const Area& it : track.solids) draw_solid(sheet, it);
    draw_path(sheet, track, look.path, dice);
    if (look.path.laid != Laid::stream) draw_bridges(sheet, track, look.bridge);
    draw_gates(sheet, track);
    if (!look.roof.empty())
        for (const Box& it : track.tunnels) draw_tunnel(sheet, track, it, look.roof);
    draw_scenery(sheet, track, false);
    sheet.light(view, {260, 60}, 860, look.sun, look.dusk);
    return sheet.text();
}

void draw_track(Canvas& canvas, const Track& track, const Box& at) {
    const std::string size = std::to_string(std::lround(at.width));  // it is seen small and large at once
    // Widths that round to the same whole number share a name: 119.8 and 120.2 both end in 120.
    canvas.drawing("track " + track.name + " " + size, at, field_picture, &track);
}

void draw_ground(Canvas& canvas, const Track& track) {
    canvas.drawing("ground " + track.name, view, whole_picture, &track);
}
