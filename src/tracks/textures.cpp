/*
 * Draws the textures of grounds and paths. The strewn functions cover a Plot, and the laid ones
 * surface the lanes once draw_path has put down edge and mark. Most gather their shapes in a few
 * pens and write them out at the end, which keeps a large number of shapes in a few SVG paths and
 * lets the order of the last calls decide what lies on top. The helpers above them turn lanes into
 * outlines and marks, minding tunnels and stretches that lanes share. Random sizes and places come
 * from the Dice handed in, so the order of the rolls is part of the picture.
 */
#include "tracks/textures.h"

#include <algorithm>

bool Plot::has_room(Point p, double room) const {
    // Without an area every point has room. Otherwise four points around it are tested, closer
    // above and below, as many marks are wider than tall: a room of 10 asks for 10 sideways and 7
    // up and down.
    return !area || (area->holds({p.x - room, p.y}) && area->holds({p.x + room, p.y}) &&
                     area->holds({p.x, p.y - room * 0.7}) && area->holds({p.x, p.y + room * 0.7}));
}

// Route takes a fraction of its length. way_of asks for distances a little below 0 and past the
// end, so fractions outside 0 to 1 must work there.
Mark mark_on(const Route& lane, double distance) {
    return {lane.at(distance / lane.length()), lane.direction_at(distance / lane.length())};
}

Pen way_of(const Track& track, const std::function<bool(Point)>& shown) {
    constexpr double step = 6;
    Pen pen;
    for (const Route& lane : track.lanes) {
        bool drawing = false;
        double heading = 0;  // at the last point of the stroke
        // Runs one step past the end, where goes_on turns false, so that a stroke still open gets
        // its last line.
        for (double at = 0; at < lane.length() + step; at += step) {
            Mark here = mark_on(lane, at), next = mark_on(lane, at + step);
            // Looks one step ahead, so that the stroke can begin before the first shown point.
            bool goes_on = at < lane.length() && shown(next.at);
            // Leaves out points until the heading has turned 3 degrees since the last one written,
            // so a straight stretch is a single line. On a bend of 1 degree a step, every second
            // step is written. A heading that wraps at 360 costs no more than an extra point.
            if (drawing && goes_on && std::fabs(next.angle - heading) < 3) continue;  // straight on
            // Begins 12 units before the first point shown and, below, ends 12 past the last one.
            // The path thus reaches in under a tunnel's roof and a bridge onto its banks, with no
            // gap.
            if (goes_on && !drawing) pen.move(mark_on(lane, at - step).at);
            if (drawing) pen.line(goes_on ? here.at : mark_on(lane, at + 2 * step).at);
            drawing = goes_on;
            heading = here.angle;
        }
    }
    return pen;
}

Pen way_of(const Track& track) {
    return way_of(track, [&](Point p) { return !track.in_tunnel(p); });
}

std::vector<Mark> along_lanes(const Track& track, double spacing) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes)
        for (double at = 0; at <= lane.length(); at += spacing) {
            Mark mark = mark_on(lane, at);
            // Where lanes run together, marks of a later lane fall within 0.8 of the spacing and
            // are left out, so boards or stones aren't drawn twice. Marks on a straight lane are a
            // full spacing apart and stay.
            auto taken = [&](const Mark& other) { return mark.near(other, spacing * 0.8); };
            if (!track.in_tunnel(mark.at) && std::ranges::none_of(marks, taken)) marks.push_back(mark);
        }
    return marks;
}

// --- grounds

namespace {

Pen lattice(const Plot& plot, double pitch) {
    Pen lines;
    for (double x = plot.box.x; x <= plot.right(); x += pitch)
        lines.move({x, plot.box.y}).line({x, plot.bottom()});
    for (double y = plot.box.y; y <= plot.bottom(); y += pitch)
        lines.move({plot.box.x, y}).line({plot.right(), y});
    return lines;
}

// Cut off at the right and lower border of the plot: 10 units before the border, a tile of 24 is
// 10 wide.
Box square_in(const Plot& plot, Point corner, double side) {
    return {corner.x, corner.y, std::min(side, plot.right() - corner.x),
            std::min(side, plot.bottom() - corner.y)};
}

// Lines between the tiles, with some tiles of another shade.
void tiled(Sheet& sheet, const GroundLook& look, const Plot& plot, double pitch) {
    Pen shaded, bright;
    plot.squares(pitch, [&](Point p) {
        // One tile in four changes its shade, and half of those get darker: about one in eight
        // each way.
        if (plot.dice.one_in(4)) (plot.dice.one_in(2) ? shaded : bright).box(square_in(plot, p, pitch));
    });
    sheet.fill(shaded, look.mark, 0.14);
    sheet.fill(bright, look.spark, 0.2);
    sheet.stroke(lattice(plot, pitch), look.mark, 1.6, 0.45);
    // The light line, moved a little right and down beside the dark one, makes the joint look like
    // a groove.
    sheet.stroke(lattice(plot, pitch), look.spark, 1, 0.3, {1.3, 1.3});
}

}  // namespace

namespace strewn {

void tufts(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen blades, blossoms;
    plot.scatter(46, 5, [&](Point p) {
        double size = plot.dice.between(0.7, 1.2);
        // All three blades end in p, the root; the outer two lean away to the sides.
        blades.move({p.x - 3 * size, p.y - 3 * size}).curve({p.x - size, p.y - size}, p);
        blades.move({p.x, p.y - 5 * size}).line(p);
        blades.move({p.x + 3 * size, p.y - 3 * size}).curve({p.x + size, p.y - size}, p);
    });
    plot.scatter(74, 5, [&](Point p) { blossoms.oval(p, 1.6, 1.6); });
    sheet.stroke(blades, look.mark, 1.6, 0.7);
    sheet.fill(blossoms, look.spark, 0.8);
}

void ripples(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen waves, grains;
    plot.scatter(62, 34, [&](Point p) {
        // The second wave lies 6 right and 6 down of the first. Each is 28 long, a crest followed
        // by a trough.
        for (double row : {0.0, 6.0}) {
            Point a{p.x + row, p.y + row};
            waves.move(a)
                .curve({a.x + 7, a.y - 5}, {a.x + 14, a.y})
                .curve({a.x + 21, a.y + 5}, {a.x + 28, a.y});
        }
    });
    plot.scatter(50, 34, [&](Point p) { grains.oval(p, 1.2, 1); });
    sheet.stroke(waves, look.mark, 1.6, 0.45);
    sheet.fill(grains, look.spark, 0.8);
}

void stars(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen small, large;
    plot.scatter(26, 6,
                 [&](Point p) { small.oval(p, plot.dice.between(0.6, 1.4), plot.dice.between(0.6, 1.4)); });
    plot.scatter(128, 6, [&](Point p) {
        double r = plot.dice.between(3, 6);
        // The middle is the control point of all four curves, which pulls the sides inwards and
        // leaves four sharp points.
        large.move({p.x, p.y - r}).curve(p, {p.x + r, p.y}).curve(p, {p.x, p.y + r});
        large.curve(p, {p.x - r, p.y}).curve(p, {p.x, p.y - r});
    });
    sheet.fill(small, look.mark, 0.8);
    sheet.fill(large, look.spark, 0.9);
}

void cracks(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen lines, chips;
    plot.scatter(84, 30, [&](Point p) {
        lines.move(p);
        double side = plot.dice.between(-1, 1);
        for (int leg = 0; leg < 3; leg++) {
            p.x += plot.dice.between(6, 14);
            // The middle leg turns back at 40%, which makes the line jagged. With a side of 0.5
            // and rolls of 10, y changes by 5, -2 and 5.
            p.y += side * plot.dice.between(2, 10) * (leg % 2 ? -0.4 : 1);
            lines.line(p);
        }
    });
    plot.scatter(58, 30,
                 [&](Point p) { chips.oval(p, plot.dice.between(1, 2.6), plot.dice.between(0.8, 1.8)); });
    sheet.stroke(lines, look.mark, 1.6, 0.5);
    sheet.fill(chips, look.spark, 0.6);
}

void leaves(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen first, second;
    plot.scatter(34, 6, [&](Point p) {
        // Offsets are taken in the leaf's own frame, so it turns as a whole. The curves get half
        // as far as their control points: 8 long, 4 wide.
        Mark leaf{p, plot.dice.below(360)};
        (plot.dice.one_in(2) ? first : second)
            .move(leaf.off(-4, 0))
            .curve(leaf.off(0, -4), leaf.off(4, 0))
            .curve(leaf.off(0, 4), leaf.off(-4, 0));
    });
    sheet.fill(first, look.mark, 0.75);
    sheet.fill(second, look.spark, 0.75);
}

void flakes(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen drifts, glitter;
    plot.scatter(70, 22, [&](Point p) {
        double width = plot.dice.between(10, 24);
        drifts.move(p).curve({p.x + width / 2, p.y - width / 3}, {p.x + width, p.y});
    });
    plot.scatter(44, 22, [&](Point p) { glitter.oval(p, 1.3, 1.3); });
    sheet.stroke(drifts, look.mark, 2, 0.45);
    sheet.fill(glitter, look.spark, 0.9);
}

void puffs(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen under, over;
    plot.scatter(78, 30, [&](Point p) {
        double r = plot.dice.between(12, 26);
        // Lower and a little larger than the top, so its shade shows mainly below: 8 units of it
        // for an r of 20.
        under.oval({p.x, p.y + r * 0.3}, r * 1.5, r * 0.8);
        over.oval(p, r * 1.4, r * 0.7);
    });
    sheet.fill(under, look.mark, 0.25);
    sheet.fill(over, look.spark, 0.5);
}

void traces(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen wires, pads;
    plot.scatter(66, 70, [&](Point p) {
        // After the run comes a slanted step of 10 and a last piece of 14, so the longest wire
        // spans 44 + 24 = 68.
        double run = plot.dice.between(14, 44), drop = plot.dice.one_in(2) ? 10 : -10;
        wires.move(p)
            .line({p.x + run, p.y})
            .line({p.x + run + 10, p.y + drop})
            .line({p.x + run + 24, p.y + drop});
        pads.oval(p, 2.6, 2.6).oval({p.x + run + 24, p.y + drop}, 2.6, 2.6);
    });
    sheet.stroke(wires, look.mark, 1.8, 0.55);
    sheet.fill(pads, look.spark, 0.6);
}

void setts(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen stones, bright;
    plot.scatter(19, 9, [&](Point p) {
        (plot.dice.one_in(3) ? bright : stones).oval(p, plot.dice.between(4, 7), plot.dice.between(3, 4.5));
    });
    sheet.fill(stones, look.mark, 0.35);
    sheet.fill(bright, look.spark, 0.5);
}

void stalks(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen stems, ears;
    plot.scatter(13, 3, [&](Point p) {
        Point tip{p.x + plot.dice.between(0, 3), p.y - 11};
        stems.move(p).line(tip);
        ears.oval(tip, 2, 4.5);
    });
    sheet.stroke(stems, look.mark, 1.6, 0.8);
    // Filled after the stems and at full strength, so that the ears hide the stems' tips.
    sheet.fill(ears, look.spark);
}

void glaze(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen gleams;
    plot.scatter(70, 26, [&](Point p) {
        double length = plot.dice.between(8, 18);
        gleams.move({p.x - length, p.y + length * 0.7}).line({p.x + length, p.y - length * 0.7});
        // Runs parallel to the long gleam, as 0.42 / 0.6 is the same slope of 0.7.
        gleams.move({p.x + 4, p.y + 6}).line({p.x + 4 + length * 0.6, p.y + 6 - length * 0.42});
    });
    sheet.stroke(gleams, look.spark, 3, 0.5);
    // Comes last, so the cracks lie over the gleams.
    cracks(sheet, look, plot);
}

void slabs(Sheet& sheet, const GroundLook& look, const Plot& plot) { tiled(sheet, look, plot, tile_size); }

void plates(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    tiled(sheet, look, plot, 2 * tile_size);
    Pen rivets;
    plot.squares(2 * tile_size, [&](Point p) {
        // The cut size counts, so on a plate at the border the rivets still sit 7 from its real
        // edges: at 7 and 23 if 30 are left.
        Box plate = square_in(plot, p, 2 * tile_size);
        for (double x : {7.0, plate.width - 7})
            for (double y : {7.0, plate.height - 7}) rivets.oval({p.x + x, p.y + y}, 1.7, 1.7);
    });
    sheet.fill(rivets, look.mark, 0.7);
}

void boards(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen joints, grain;
    // Ending 8 before the bottom avoids a last row that is a mere sliver.
    for (double y = plot.box.y; y < plot.bottom() - 8; y += 16) {
        joints.move({plot.box.x, y}).line({plot.right(), y});
        // Every row rolls the place of its first joint, so joints of neighbouring rows seldom line
        // up.
        for (double x = plot.box.x + plot.dice.below(150); x < plot.right(); x += plot.dice.between(110, 220))
            joints.move({x, y}).line({x, y + 16});
    }
    plot.scatter(48, 26, [&](Point p) { grain.move(p).line({p.x + plot.dice.between(8, 26), p.y}); });
    sheet.stroke(joints, look.mark, 1.4, 0.5);
    sheet.stroke(grain, look.spark, 1.2, 0.5);
}

void rows(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen furrows, ears;
    for (double y = plot.box.y + 5; y < plot.bottom(); y += tile_size / 3)
        furrows.move({plot.box.x + 3, y}).line({plot.right() - 3, y});
    plot.scatter(20, 6, [&](Point p) { ears.move(p).line({p.x + 2, p.y - 5}); });
    sheet.stroke(furrows, look.mark, 2.4, 0.28);
    sheet.stroke(ears, look.spark, 2, 0.7);
}

// Soft squares that lock into each other.
void mat(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    constexpr double side = 3 * tile_size;
    Pen other, teeth;
    plot.squares(side, [&](Point p) {
        // Column plus row, odd on every other square as on a chessboard: column 2 and row 1 give
        // 3. Rounding takes care of small errors in the coordinates.
        bool odd = std::lround((p.x - plot.box.x + p.y - plot.box.y) / side) % 2;
        if (odd) other.box(square_in(plot, p, side));
        // Teeth are set on the right and lower edges alone, as the other two belong to the
        // neighbours. A centre 4 beyond the edge with a radius of 9 sticks out 13.
        for (Point tooth : {Point{p.x + side + 4, p.y + side / 2}, Point{p.x + side / 2, p.y + side + 4}})
            if (plot.has_room(tooth, 10)) (odd ? other : teeth).oval(tooth, 9, 9);
    });
    sheet.fill(other, look.mark);
    // Must follow the odd squares, since these teeth reach into them. Even squares are the bare
    // ground and need no fill of their own.
    sheet.fill(teeth, look.main);
    Pen pimples;
    plot.scatter(26, 5, [&](Point p) { pimples.oval(p, 1.5, 1.5); });
    sheet.fill(pimples, look.spark, 0.45);
}

void grid(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    // A wide faint line under a thin clear one looks like a glow.
    sheet.stroke(lattice(plot, tile_size), look.mark, 3.4, 0.12);
    sheet.stroke(lattice(plot, tile_size), look.mark, 1.1, 0.4);
    Pen lights;
    plot.squares(tile_size, [&](Point p) {
        if (plot.dice.one_in(9)) lights.oval(p, 2.4, 2.4);
    });
    sheet.fill(lights, look.spark, 0.9);
}

// Stripes both ways, darker where they cross.
void checks(Sheet& sheet, const GroundLook& look, const Plot& plot) {
    Pen upright, level;
    // Stripes that would stick out are left out; the 1 forgives rounding in the last one that
    // fits. Where both directions cross, two layers of 25% add up to about 44%.
    for (double x = plot.box.x; x + tile_size <= plot.right() + 1; x += 2 * tile_size)
        upright.box({x, plot.box.y, tile_size, plot.box.height});
    for (double y = plot.box.y; y + tile_size <= plot.bottom() + 1; y += 2 * tile_size)
        level.box({plot.box.x, y, plot.box.width, tile_size});
    sheet.fill(upright, look.mark, 0.25);
    sheet.fill(level, look.spark, 0.25);
}

}  // namespace strewn

// --- paths

namespace {

// Sunk a little, and worn bright in the middle.
void tread(Sheet& sheet, const Track& track, const PathLook& look) {
    const Pen way = way_of(track);
    // Narrower and moved right and down, so on a level stretch 3.6 units of the mark beneath stay
    // visible above and 0.4 below, like the shade of a sunken way.
    sheet.stroke(way, look.main, path_width - 4, 1, {0.8, 1.6});
    sheet.stroke(way, look.light, path_width * 0.45, 0.5);
}

// A line on the path, so far from its middle.
Pen beside(const Track& track, double distance) {
    Pen pen;
    for (const Route& lane : track.lanes) {
        // Goes on through tunnels, unlike way_of, and relies on the roof, which is drawn later, to
        // hide it.
        pen.move(mark_on(lane, 0).off(0, distance));
        for (double at = 10; at < lane.length(); at += 10) pen.line(mark_on(lane, at).off(0, distance));
    }
    return pen;
}

// Lines along both sides that open where lanes meet.
void border(Sheet& sheet, const Track& track, const PathLook& look, std::string_view colour, double width) {
    Pen way = way_of(track);
    sheet.stroke(way, colour, path_width - 2);
    // One pen holds all lanes, so this second stroke clears the middle of every lane at once, also
    // where another lane's border would cross it. What remains is `width` on either side.
    sheet.stroke(way, look.main, path_width - 2 - 2 * width);
}

}  // namespace

namespace laid {

void dust(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    tread(sheet, track, look);
    Pen pebbles, dents;
    for (const Mark& mark : along_lanes(track, 13)) {
        // Shifted by up to 6 along the lane, nearly half the spacing of 13, so that no rows can be
        // made out.
        Point p = mark.off(dice.between(-6, 6), dice.between(-11, 11));
        if (dice.one_in(3))
            pebbles.oval(p, dice.between(1, 2.4), dice.between(0.9, 1.8));
        else
            dents.oval(p, dice.between(2, 5), dice.between(1.2, 2));
    }
    sheet.fill(dents, look.mark, 0.45);
    sheet.fill(pebbles, look.edge, 0.5);
}

void cobbles(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    // No tread is laid here: the gaps between the stones show what draw_path has put beneath them.
    Pen stones, bright;
    bool shifted = false;
    for (const Mark& mark : along_lanes(track, 9)) {
        shifted = !shifted;
        for (double across : {-9.6, 0.0, 9.6}) {
            // Rows move by turns 2.4 to either side. They are then 4.8 apart, half the distance
            // between stones, so stones lie against gaps.
            Point p = mark.off(0, across + (shifted ? 2.4 : -2.4));
            (dice.one_in(3) ? bright : stones).oval(p, dice.between(3.3, 4.1), dice.between(3.3, 4.1));
        }
    }
    sheet.fill(stones, look.main);
    sheet.fill(bright, look.light);
}

void planks(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    sheet.stroke(way_of(track), look.main, path_width - 2);
    Pen bright, joints;
    for (const Mark& mark : along_lanes(track, 9)) {
        if (dice.one_in(3)) bright.polygon(mark.plank(8, path_width - 3));
        // 4.5 is half the spacing, so the joint falls midway between two planks, which at 8 long
        // leave 1 free.
        joints.move(mark.off(4.5, -15)).line(mark.off(4.5, 15));
    }
    sheet.fill(bright, look.light);
    sheet.stroke(joints, look.mark, 1.3, 0.6);
}

void rails(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    dust(sheet, track, look, dice);
    Pen sleepers;
    for (const Mark& mark : along_lanes(track, 13)) sleepers.polygon(mark.plank(5, 27));
    sheet.fill(sleepers, look.edge);
    for (double side : {-8.0, 8.0}) {
        Pen rail = beside(track, side);
        // Shows as a dark rim of 1.1 on either side of the bright rail.
        sheet.stroke(rail, "#2a2c38", 4.2);
        sheet.stroke(rail, look.light, 2);
    }
}

// Rolls nothing, but takes the Dice because all laid functions are called the same way through
// PathLook.
void belt(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.light, 3);
    Pen joints;
    for (const Mark& mark : along_lanes(track, 8.7)) joints.move(mark.off(0, -12)).line(mark.off(0, 12));
    sheet.stroke(joints, look.edge, 1.6, 0.6);
}

void glow(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    // Reaches 4 units past the path on either side and lights up the ground there; the border
    // covers its middle.
    sheet.stroke(way_of(track), look.light, path_width + 8, 0.25);
    border(sheet, track, look, look.light, 2.6);
    sheet.stroke(way_of(track), look.light, path_width - 18, 0.12);
    Pen beads;
    for (const Mark& mark : along_lanes(track, 24)) beads.oval(mark.at, 2.2, 2.2);
    sheet.fill(beads, look.mark, 0.9);
}

// track_picture compares a look's lay with this very function to leave out bridges, so a stream
// drawn through another function would get them.
void stream(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    tread(sheet, track, look);
    Pen currents;
    for (const Mark& mark : along_lanes(track, 15)) {
        double side = dice.between(-10, 10), length = dice.between(7, 16);
        currents.move(mark.off(0, side)).curve(mark.off(length / 2, side + 2.4), mark.off(length, side));
    }
    sheet.stroke(currents, look.mark, 1.9, 0.85);
}

void ice(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    tread(sheet, track, look);
    Pen scratches;
    for (const Mark& mark : along_lanes(track, 19)) {
        double side = dice.between(-10, 10), drift = dice.between(-6, 6);
        // Starts straight, then drifts aside. The clamp keeps its end on the path: a side of 10
        // with a drift of 6 stops at 12.
        scratches.move(mark.off(0, side))
            .curve(mark.off(9, side), mark.off(18, std::clamp(side + drift, -12.0, 12.0)));
    }
    sheet.stroke(scratches, look.mark, 1.5, 0.8);
}

void tarmac(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.light, 2);
    Pen dashes;
    // Dashes of 12 every 26 units leave gaps of 14.
    for (const Mark& mark : along_lanes(track, 26)) dashes.polygon(mark.plank(12, 2.8));
    sheet.fill(dashes, look.mark);
}

void ribbon(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.mark, 2.6);
    Pen diamonds;
    // Built from offsets of the mark, so each diamond points along the lane, 12 long and 10 wide.
    for (const Mark& mark : along_lanes(track, 24))
        diamonds.polygon({mark.off(-6, 0), mark.off(0, -5), mark.off(6, 0), mark.off(0, 5)});
    sheet.fill(diamonds, look.mark, 0.9);
}

void slabs(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    tread(sheet, track, look);
    Pen joints;
    bool left = false;
    for (const Mark& mark : along_lanes(track, 16)) {
        left = !left;
        joints.move(mark.off(0, -14)).line(mark.off(0, 14));
        // As long as the spacing, so it reaches the next cross joint. Its place changes from block
        // to block, so that the long joints don't run on in one line.
        joints.move(mark.off(0, left ? -4 : 5)).line(mark.off(16, left ? -4 : 5));
    }
    sheet.stroke(joints, look.mark, 1.5, 0.75);
}

}  // namespace laid
