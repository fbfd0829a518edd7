/*
 * Paints the land of a track in two passes: draw_soil lays the ground and its patches, and
 * draw_relief later adds solids and water. Each area is built up in layers: strokes around its
 * outline, fills inside it, and copies of the outline, drawn in by shrunk or shifted by slid, that
 * give it depth. The inner half of a stroke vanishes under a fill that follows, so the order of
 * the two matters. The same Dice runs through all areas in the order of the map.
 */
#include "tracks/terrain.h"

#include <algorithm>

namespace {

using Outline = std::vector<Point>;

// --- outlines

// Drawn in from all sides. What would come too near another side is left out.
Outline shrunk(const Area& area, double by) {
    const Outline& outline = area.outline;
    std::size_t count = outline.size();
    Outline result;
    for (std::size_t i = 0; i < count; i++) {
        // The neighbours on both sides, round the end of the list; adding count first keeps the
        // unsigned index from going below 0.
        Point a = outline[(i + count - 1) % count], b = outline[(i + 1) % count];
        // The direction along the outline at this point. Dividing by radians(1) turns it into the
        // degrees that a Mark takes.
        Mark along{outline[i], -std::atan2(b.y - a.y, b.x - a.x) / radians(1)};
        // A probe one unit to the side tells where the inside is, so outlines may run either way
        // round.
        Point pushed = along.off(0, area.holds(along.off(0, 1)) ? by : -by);
        // The slack of 0.9 keeps a point from being dropped for its own origin. With `by` 10 that
        // lies at a squared distance of 100, above 90; another outline point 9 away gives 81 and
        // drops it. A narrow area may lose all its points.
        bool folded = std::ranges::any_of(outline, [&](Point other) {
            double dx = other.x - pushed.x, dy = other.y - pushed.y;
            return dx * dx + dy * dy < by * by * 0.9;
        });
        if (!folded) result.push_back(pushed);
    }
    return result;
}

// Slid down the picture (up below 0) as far as each point stays in the area. We look from a little to the
// south, so what this uncovers is the far wall of a hollow, or the near wall of a hill.
Outline slid(const Area& area, double by) {
    // Keeps each step below 4 units, so that a point stops close to the border: 6 makes two steps
    // of 3.
    int steps = static_cast<int>(std::fabs(by) / 4) + 1;
    Outline result = area.outline;
    // Points are moved but not dropped, so index i here still belongs to index i of the outline.
    // draw_wall counts on that.
    for (Point& p : result)
        for (int i = 0; i < steps && area.holds({p.x, p.y + by / steps}); i++) p.y += by / steps;
    return result;
}

// polygon gives back a reference to the temporary pen, and a Pen can't be copied, so it is moved
// out before the temporary dies.
Pen pen(const Outline& outline) { return std::move(Pen().polygon(outline)); }

// --- grounds

void mottle(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    for (std::string_view colour : {look.dark, look.light})
        plot.scatter(170, 60, [&](Point p) {
            sheet.haze(p, plot.dice.between(60, 110), plot.dice.between(40, 70), {colour, 0.55});
        });
}

void mark_ground(Sheet& sheet, const GroundLook& look, const Area& area, Dice& dice) {
    Plot plot{dice, area.bounds(), &area};
    mottle(sheet, look, plot);
    look.strew(sheet, look, plot);
}

void draw_patch(Sheet& sheet, const Area& area, Dice& dice) {
    const PatchLook& look = patch_look(area.look);
    const Pen edge = pen(area.outline);
    // Without a kerb the ground fades into its surroundings: three strokes overlap to about 59%
    // next to the edge, and the widest alone leaves 26%.
    if (look.kerb.empty()) {
        for (double width : {36.0, 24.0, 12.0}) sheet.stroke(edge, look.ground.main, width, 0.26);
    } else {
        sheet.stroke(edge, shadow, 7, 0.16, {1, 2.5});
    }
    sheet.fill(edge, look.ground.main);
    mark_ground(sheet, look.ground, area, dice);
    if (!look.kerb.empty()) sheet.stroke(edge, look.kerb, 4.5);
}

// --- water

void draw_water(Sheet& sheet, const Area& area, Dice& dice) {
    const WaterLook& look = water_look(area.look);
    const Pen edge = pen(area.outline);
    sheet.stroke(edge, shadow, 18, 0.13, {0.5, 1.5});
    sheet.stroke(edge, look.shore, 13);
    sheet.fill(edge, look.deep);
    // What the slide uncovers, up to 6 units along the northern bank, keeps the deep colour and
    // looks like the bank's shade.
    sheet.fill(pen(slid(area, 6)), look.shallow);
    // The layers add up to about 53% in the middle, so the water seems to get deeper away from the
    // banks.
    for (double depth : {13.0, 22.0, 36.0}) sheet.fill(pen(shrunk(area, depth)), look.deep, 0.22);
    sheet.stroke(edge, shadow, 2, 0.5);

    Pen glints;
    Outline surf = shrunk(area, 7);
    // Every other pair of steps gets a glint. shrunk leaves points out, so neighbours may lie far
    // apart, and the limit of 24 stops a glint from cutting across the water.
    for (std::size_t i = 0; i + 2 < surf.size(); i += 4)
        if (std::hypot(surf[i].x - surf[i + 2].x, surf[i].y - surf[i + 2].y) < 24)
            glints.move(surf[i]).curve(surf[i + 1], surf[i + 2]);
    Plot{dice, area.bounds(), &area}.scatter(36, 16, [&](Point p) {
        double half = dice.between(3, 7);
        glints.move({p.x - half, p.y}).curve({p.x, p.y + 4}, {p.x + half, p.y});
    });
    sheet.stroke(glints, look.glint, 1.7, 0.6);
}

// --- solid ground

// The face of a cliff, in layers and clefts. Gives what is left of the area: its top or its floor.
Area draw_wall(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    double depth = look.relief == Relief::hill ? -look.height : look.height;
    Area rest{area.look, slid(area, depth)};
    sheet.fill(pen(area.outline), look.wall);
    // The second fill lies on the first, so a pit darkens towards its floor and a hill brightens
    // towards its top. A height of 30 puts the ledges at 10.5 and 21.
    for (double part : {0.35, 0.7})
        sheet.fill(pen(slid(area, depth * part)), depth > 0 ? shadow : look.rim, 0.2);
    Pen clefts;
    for (std::size_t i = 0; i < area.outline.size(); i += 1 + dice.whole_below(3)) {
        Point from = area.outline[i];
        double height = rest.outline[i].y - from.y;
        // A cleft is drawn where the wall shows in nearly its full height: of 30 units, more than
        // 27 must have been slid.
        if (std::fabs(height) > look.height * 0.9)
            clefts.move({from.x, from.y + height * dice.between(0.1, 0.5)}).line(rest.outline[i]);
    }
    sheet.stroke(clefts, shadow, 1.6, 0.3);
    sheet.fill(pen(rest.outline), look.ground.main);
    mark_ground(sheet, look.ground, rest, dice);
    return rest;
}

void draw_hill(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    for (double width : {26.0, 12.0}) sheet.stroke(pen(area.outline), shadow, width, 0.16, {3, 3});
    sheet.stroke(pen(area.outline), shadow, 11, 0.75);
    Area top = draw_wall(sheet, area, look, dice);
    // Narrower than the dark stroke of 11 beneath it, so 2 units of that stay as a line around the
    // foot.
    sheet.stroke(pen(area.outline), look.wall, 7);
    sheet.stroke(pen(top.outline), look.rim, 4, 1, {0, 2});
}

void draw_pit(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    // The wall's fill covers the inner half, which leaves a rim of 5 outside the pit.
    sheet.stroke(pen(area.outline), look.rim, 10);
    draw_wall(sheet, area, look, dice);
    sheet.stroke(pen(area.outline), shadow, 2.2, 0.7);
}

// The land around a gap is cloud, and billows into it.
void draw_gap(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    sheet.fill(pen(area.outline), look.ground.main);
    for (double depth : {18.0, 28.0, 42.0}) sheet.fill(pen(shrunk(area, depth)), look.ground.light, 0.3);
    mark_ground(sheet, look.ground, area, dice);
    // Two pens, so that no underside of a puff covers the top of its neighbour.
    Pen under, over;
    for (std::size_t i = 0; i < area.outline.size(); i += 2) {
        Point p = area.outline[i];
        double radius = dice.between(10, 17);
        under.oval({p.x, p.y + look.height}, radius + 1, radius);
        over.oval(p, radius + 1, radius - 2);
    }
    sheet.fill(under, look.wall);
    sheet.fill(over, look.rim);
}

void draw_molten(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    const Pen edge = pen(area.outline);
    for (double width : {70.0, 46.0, 26.0}) sheet.stroke(edge, look.ground.main, width, 0.11);
    sheet.stroke(edge, look.rim, 10);
    sheet.fill(edge, look.wall);
    sheet.fill(pen(slid(area, look.height)), look.ground.main);
    for (double depth : {9.0, 16.0}) sheet.fill(pen(shrunk(area, depth)), look.ground.light, 0.6);
    // Strewn directly and not through mark_ground, whose mottling would lie over the bright core.
    look.ground.strew(sheet, look.ground, {dice, area.bounds(), &area});
}

void draw_solid(Sheet& sheet, const Area& area, const SolidLook& look, Dice& dice) {
    // With no default, compilers can warn when a new Relief has no case here.
    switch (look.relief) {
        case Relief::hill:
            return draw_hill(sheet, area, look, dice);
        case Relief::pit:
            return draw_pit(sheet, area, look, dice);
        case Relief::gap:
            return draw_gap(sheet, area, look, dice);
        case Relief::molten:
            return draw_molten(sheet, area, look, dice);
    }
}

}  // namespace

void draw_soil(Sheet& sheet, const Track& track, Dice& dice) {
    const GroundLook& look = theme(track.theme).ground;
    const Plot everywhere{dice, whole_view};
    sheet.fill(Pen().box(whole_view), look.main);
    mottle(sheet, look, everywhere);
    look.strew(sheet, look, everywhere);
    for (const Area& it : track.patches) draw_patch(sheet, it, dice);
}

void draw_relief(Sheet& sheet, const Track& track, Dice& dice) {
    auto draw_solids = [&](bool hills) {
        for (const Area& it : track.solids) {
            const SolidLook& look = solid_look(it.look);
            if ((look.relief == Relief::hill) == hills) draw_solid(sheet, it, look, dice);
        }
    };
    draw_solids(false);  // a river may run on the floor of a chasm, and under the foot of a hill
    for (const Area& it : track.water) draw_water(sheet, it, dice);
    draw_solids(true);
}
