/*
 * Fills the ground with a pattern and lays the surface of the path. strew and lay pick one drawing
 * function by the kind in the look; it gathers shapes in Pens and paints them one after another,
 * later ones over earlier ones. Ground patterns are spread by scatter or by fixed loops, while
 * path patterns stand on the marks of along_lanes or follow a line along the lanes. The Dice
 * belong to the caller and go on to later layers, so the number and order of throws is part of the
 * picture.
 */
#include "core/track_textures.h"

#include <algorithm>

namespace {

// --- grounds

void tufts(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen blades, blossoms;
    scatter(dice, 46, [&](Point p) {
        double size = dice.between(0.7, 1.2);
        blades.move({p.x - 3 * size, p.y - 3 * size}).curve({p.x - size, p.y - size}, p);
        blades.move({p.x, p.y - 5 * size}).line(p);
        blades.move({p.x + 3 * size, p.y - 3 * size}).curve({p.x + size, p.y - size}, p);
    });
    scatter(dice, 74, [&](Point p) { blossoms.oval(p, 1.6, 1.6); });
    sheet.stroke(blades, look.mark, 1.6, 0.7);
    sheet.fill(blossoms, look.spark, 0.8);
}

void ripples(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen waves, grains;
    scatter(dice, 62, [&](Point p) {
        // Two waves per place, the second 6 further right and 6 lower. A wave is a crest and then
        // a trough of 14 each, 28 in all.
        for (double row : {0.0, 6.0}) {
            Point a{p.x + row, p.y + row};
            waves.move(a)
                .curve({a.x + 7, a.y - 5}, {a.x + 14, a.y})
                .curve({a.x + 21, a.y + 5}, {a.x + 28, a.y});
        }
    });
    scatter(dice, 50, [&](Point p) { grains.oval(p, 1.2, 1); });
    sheet.stroke(waves, look.mark, 1.6, 0.45);
    sheet.fill(grains, look.spark, 0.8);
}

// Lines between the tiles, with some tiles of another shade.
void tiled(Sheet& sheet, const GroundLook& look, Dice& dice, double pitch, double alpha) {
    Pen joints, shaded, bright;
    // Counts on the view beginning at 0, 0: the loops start at its corner but run to its width and
    // height. The lines take in the far border, while the tiles stop short of it.
    for (double x = view.x; x <= view.width; x += pitch) joints.move({x, 0}).line({x, view.height});
    for (double y = view.y; y <= view.height; y += pitch) joints.move({0, y}).line({view.width, y});
    for (double y = view.y; y < view.height; y += pitch)
        for (double x = view.x; x < view.width; x += pitch)
            if (dice.one_in(5)) (dice.one_in(2) ? shaded : bright).box({x, y, pitch, pitch});
    sheet.fill(shaded, look.mark, alpha * 0.3);
    sheet.fill(bright, look.spark, alpha * 0.5);
    sheet.stroke(joints, look.mark, 1.6, alpha);
    sheet.stroke(joints, look.spark, 1, alpha * 0.6, {1.3, 1.3});
}

void plates(Sheet& sheet, const GroundLook& look, Dice& dice) {
    tiled(sheet, look, dice, 64, 0.5);
    Pen rivets;
    // The 64 has to match the pitch handed to tiled, so that the rivets sit 7 in from the joints
    // on all four sides: 64 - 57 = 7.
    for (double y = 0; y < view.height; y += 64)
        for (double x = 0; x < view.width; x += 64)
            for (double dx : {7.0, 57.0})
                for (double dy : {7.0, 57.0}) rivets.oval({x + dx, y + dy}, 1.7, 1.7);
    sheet.fill(rivets, look.mark, 0.7);
}

void boards(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen joints, grain;
    for (double y = 0; y <= view.height; y += 16) {
        joints.move({0, y}).line({view.width, y});
        // A row throws its own first joint and its own lengths of 110 to 220, so the joints of
        // neighbouring rows seldom line up.
        for (double x = dice.below(150); x < view.width; x += dice.between(110, 220))
            joints.move({x, y}).line({x, y + 16});
    }
    scatter(dice, 48, [&](Point p) { grain.move(p).line({p.x + dice.between(8, 26), p.y}); });
    sheet.stroke(joints, look.mark, 1.4, 0.5);
    sheet.stroke(grain, look.spark, 1.2, 0.5);
}

void stars(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen small, large;
    scatter(dice, 26, [&](Point p) { small.oval(p, dice.between(0.6, 1.4), dice.between(0.6, 1.4)); });
    scatter(dice, 128, [&](Point p) {
        double r = dice.between(3, 6);
        // With the middle as the pull of all four curves, the sides bend inwards and leave four
        // sharp points.
        large.move({p.x, p.y - r}).curve(p, {p.x + r, p.y}).curve(p, {p.x, p.y + r});
        large.curve(p, {p.x - r, p.y}).curve(p, {p.x, p.y - r});
    });
    sheet.fill(small, look.mark, 0.8);
    sheet.fill(large, look.spark, 0.9);
}

void cracks(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen lines, chips;
    scatter(dice, 84, [&](Point p) {
        lines.move(p);
        // One throw of side settles how steeply the whole crack runs, and whether up or down. The
        // second leg turns back at 0.4 of the strength: with side 0.5 and throws of 10 the legs go
        // 5 down, 2 up and 5 down.
        double side = dice.between(-1, 1);
        for (int leg = 0; leg < 3; leg++) {
            p.x += dice.between(6, 14);
            p.y += side * dice.between(2, 10) * (leg % 2 ? -0.4 : 1);
            lines.line(p);
        }
    });
    scatter(dice, 58, [&](Point p) { chips.oval(p, dice.between(1, 2.6), dice.between(0.8, 1.8)); });
    sheet.stroke(lines, look.mark, 1.6, 0.5);
    sheet.fill(chips, look.spark, 0.6);
}

void leaves(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen first, second;
    scatter(dice, 34, [&](Point p) {
        Mark leaf{p, dice.below(360)};
        (dice.one_in(2) ? first : second)
            .move(leaf.off(-4, 0))
            .curve(leaf.off(0, -4), leaf.off(4, 0))
            .curve(leaf.off(0, 4), leaf.off(-4, 0));
    });
    sheet.fill(first, look.mark, 0.75);
    sheet.fill(second, look.spark, 0.75);
}

void flakes(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen drifts, glitter;
    scatter(dice, 70, [&](Point p) {
        double width = dice.between(10, 24);
        drifts.move(p).curve({p.x + width / 2, p.y - width / 3}, {p.x + width, p.y});
    });
    scatter(dice, 44, [&](Point p) { glitter.oval(p, 1.3, 1.3); });
    sheet.stroke(drifts, look.mark, 2, 0.45);
    sheet.fill(glitter, look.spark, 0.9);
}

void puffs(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen under, over;
    scatter(dice, 78, [&](Point p) {
        double r = dice.between(12, 26);
        // The under puff is larger and lies r * 0.3 lower, 6 for an r of 20, so it peeks out below
        // as a shadow.
        under.oval({p.x, p.y + r * 0.3}, r * 1.5, r * 0.8);
        over.oval(p, r * 1.4, r * 0.7);
    });
    sheet.fill(under, look.mark, 0.25);
    sheet.fill(over, look.spark, 0.5);
}

void rows(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen furrows, ears;
    for (double y = 5; y < view.height; y += 10.7) furrows.move({0, y}).line({view.width, y});
    scatter(dice, 24, [&](Point p) { ears.move(p).line({p.x + 3, p.y - 4}); });
    sheet.stroke(furrows, look.mark, 2.4, 0.28);
    sheet.stroke(ears, look.spark, 1.6, 0.6);
}

void traces(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen wires, pads;
    scatter(dice, 66, [&](Point p) {
        // A trace runs level, goes 10 up or down while moving on by 10, then runs 14 more: with a
        // run of 20 and a drop of 10 it ends 44 to the right and 10 lower, where the second pad
        // sits.
        double run = dice.between(14, 44), drop = dice.one_in(2) ? 10 : -10;
        wires.move(p)
            .line({p.x + run, p.y})
            .line({p.x + run + 10, p.y + drop})
            .line({p.x + run + 24, p.y + drop});
        pads.oval(p, 2.6, 2.6).oval({p.x + run + 24, p.y + drop}, 2.6, 2.6);
    });
    sheet.stroke(wires, look.mark, 1.8, 0.55);
    sheet.fill(pads, look.spark, 0.6);
}

// Soft squares that lock into each other.
void mat(Sheet& sheet, const GroundLook& look, Dice&) {
    Pen other, teeth;
    // Nine rows of sixteen squares of 64 cover 1024 by 576; a view of another size needs other
    // counts.
    for (int row = 0; row < 9; row++)
        for (int column = 0; column < 16; column++) {
            double x = column * 64, y = row * 64;
            // Only the odd squares are painted; the even ones are the soil that is there already.
            // A square also puts a knob of its own colour across its right and its lower edge.
            if ((row + column) % 2) other.box({x, y, 64, 64});
            ((row + column) % 2 ? other : teeth).oval({x + 64, y + 32}, 6, 6).oval({x + 32, y + 64}, 6, 6);
        }
    sheet.fill(other, look.mark);
    // The teeth belong to the even squares but reach into odd ones, so they have to be painted
    // after these.
    sheet.fill(teeth, look.main);
    Pen joints;
    for (double x = 0; x <= view.width; x += 64) joints.move({x, 0}).line({x, view.height});
    for (double y = 0; y <= view.height; y += 64) joints.move({0, y}).line({view.width, y});
    sheet.stroke(joints, look.spark, 1.2, 0.25);
}

void grid(Sheet& sheet, const GroundLook& look, Dice& dice) {
    Pen lines;
    for (double x = 0; x <= view.width; x += 32) lines.move({x, 0}).line({x, view.height});
    for (double y = 0; y <= view.height; y += 32) lines.move({0, y}).line({view.width, y});
    sheet.stroke(lines, look.mark, 3.4, 0.16);
    sheet.stroke(lines, look.mark, 1.1, 0.55);
    Pen lights;
    // Rounding moves a light to the nearest crossing: for an x of 50, 50 / 32 is about 1.56, so it
    // goes to 64, while 40 goes to 32.
    scatter(dice, 96, [&](Point p) {
        lights.oval({std::round(p.x / 32) * 32, std::round(p.y / 32) * 32}, 2.4, 2.4);
    });
    sheet.fill(lights, look.spark, 0.9);
}

// --- paths

void dust(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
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

void cobbles(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen stones, bright;
    bool shifted = false;
    for (const Mark& mark : along_lanes(track, 9)) {
        // Rows swing 2.4 to either side in turn: the first has its stones at -7.2, 2.4 and 12, the
        // next at -12, -2.4 and 7.2. The turn runs on from lane to lane.
        shifted = !shifted;
        for (double across : {-9.6, 0.0, 9.6}) {
            Point p = mark.off(0, across + (shifted ? 2.4 : -2.4));
            (dice.one_in(3) ? bright : stones).oval(p, dice.between(3.3, 4.1), dice.between(3.3, 4.1));
        }
    }
    sheet.fill(stones, look.main);
    sheet.fill(bright, look.light);
}

void across(Sheet& sheet, const Track& track, const PathLook& look, double pitch, double length,
            double width) {
    Pen first, second;
    bool other = false;
    // The length has to stay below the pitch for gaps to show: the planks of 6.6 that lay sets
    // every 8 leave 1.4.
    for (const Mark& mark : along_lanes(track, pitch))
        ((other = !other) ? first : second).polygon(mark.plank(length, width));
    sheet.fill(first, look.main);
    sheet.fill(second, look.light);
}

// A line on the path, so far from its middle.
Pen beside(const Track& track, double distance) {
    Pen pen;
    for (const Route& lane : track.lanes) {
        // Works out its own points, as way_of gives only the middle of the path, and goes on
        // beneath tunnels too. A lane has to be at least 10 long, or steps would be 0 in the
        // division below.
        int steps = static_cast<int>(lane.length() / 10);
        for (int i = 0; i <= steps; i++) {
            double progress = static_cast<double>(i) / steps;
            Point p = Mark{lane.at(progress), lane.direction_at(progress)}.off(0, distance);
            if (i)
                pen.line(p);
            else
                pen.move(p);
        }
    }
    return pen;
}

void rails(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    dust(sheet, track, look, dice);
    Pen sleepers;
    for (const Mark& mark : along_lanes(track, 13)) sleepers.polygon(mark.plank(5, 27));
    sheet.fill(sleepers, look.edge);
    for (double side : {-8.0, 8.0}) {
        Pen rail = beside(track, side);
        sheet.stroke(rail, "#2a2c38", 4.2);
        sheet.stroke(rail, look.light, 2);
    }
}

// Lines along both sides that open where lanes meet.
void border(Sheet& sheet, const Track& track, const PathLook& look, std::string_view colour, double width) {
    Pen way = way_of(track);
    // Both strokes take in all lanes at once, so where lanes meet the main colour of one wipes out
    // the side lines of the other. What remains is a line of the given width per side: for 3,
    // ((path_width - 2) - (path_width - 8)) / 2. The second stroke covers the middle of the path,
    // so other marks have to come after it.
    sheet.stroke(way, colour, path_width - 2);
    sheet.stroke(way, look.main, path_width - 2 - 2 * width);
}

void belt(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.light, 3);
    Pen arrows, joints;
    for (const Mark& mark : along_lanes(track, 26))
        arrows.move(mark.off(-4, -7)).line(mark.off(4, 0)).line(mark.off(-4, 7));
    for (const Mark& mark : along_lanes(track, 8.7)) joints.move(mark.off(0, -12)).line(mark.off(0, 12));
    sheet.stroke(joints, look.edge, 1.2, 0.5);
    sheet.stroke(arrows, look.mark, 3.6, 0.9);
}

void glow(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    // Reaches 4 beyond the path on both sides. The border then covers the middle, and what is left
    // of this stroke is a soft rim.
    sheet.stroke(way_of(track), look.light, path_width + 8, 0.25);
    border(sheet, track, look, look.light, 2.6);
    sheet.stroke(way_of(track), look.light, path_width - 18, 0.12);
    Pen beads;
    for (const Mark& mark : along_lanes(track, 24)) beads.oval(mark.at, 2.2, 2.2);
    sheet.fill(beads, look.mark, 0.9);
}

void stream(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen currents;
    for (const Mark& mark : along_lanes(track, 15)) {
        double side = dice.between(-10, 10), length = dice.between(7, 16);
        currents.move(mark.off(0, side)).curve(mark.off(length / 2, side + 2.4), mark.off(length, side));
    }
    sheet.stroke(currents, look.mark, 1.9, 0.85);
}

void ice(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    Pen scratches;
    for (const Mark& mark : along_lanes(track, 19)) {
        // The clamp below holds the far end within 12 of the middle: side 9 with a drift of 5
        // gives 14 and becomes 12.
        double side = dice.between(-10, 10), drift = dice.between(-6, 6);
        scratches.move(mark.off(0, side))
            .curve(mark.off(9, side), mark.off(18, std::clamp(side + drift, -12.0, 12.0)));
    }
    sheet.stroke(scratches, look.mark, 1.5, 0.8);
}

void tarmac(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.light, 2);
    Pen dashes;
    for (const Mark& mark : along_lanes(track, 26)) dashes.polygon(mark.plank(12, 2.8));
    sheet.fill(dashes, look.mark);
}

void ribbon(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    border(sheet, track, look, look.mark, 2.6);
    Pen diamonds;
    for (const Mark& mark : along_lanes(track, 24))
        diamonds.polygon({mark.off(-6, 0), mark.off(0, -5), mark.off(6, 0), mark.off(0, 5)});
    sheet.fill(diamonds, look.mark, 0.9);
}

void paved(Sheet& sheet, const Track& track, const PathLook& look, Dice&) {
    Pen joints;
    bool left = false;
    // Joints across come every 16, and a lengthwise one of 16 leads on towards the next, at -4 and
    // 5 in turn, so that the slabs of neighbouring rows are staggered.
    for (const Mark& mark : along_lanes(track, 16)) {
        left = !left;
        joints.move(mark.off(0, -14)).line(mark.off(0, 14));
        joints.move(mark.off(0, left ? -4 : 5)).line(mark.off(16, left ? -4 : 5));
    }
    sheet.stroke(joints, look.mark, 1.5, 0.75);
}

}  // namespace

bool under_roof(const Track& track, Point p) {
    return std::any_of(track.tunnels.begin(), track.tunnels.end(),
                       [&](const Box& it) { return it.holds(p.x, p.y); });
}

// Walks the lanes in steps of about 6 and draws a line of its own for a stretch in the open; a
// tunnel breaks it off, and the next uncovered point starts a new one.
Pen way_of(const Track& track) {
    Pen pen;
    for (const Route& lane : track.lanes) {
        int steps = static_cast<int>(lane.length() / 6);
        auto at = [&](int i) { return lane.at(static_cast<double>(i) / steps); };
        bool open = false;  // whether a stroke is being drawn
        for (int i = 0; i <= steps; i++) {
            Point before = at(i - 1), here = at(i), after = at(i + 1);
            bool covered = under_roof(track, here);
            // The cross product of two steps, 36 times the sine of the turn for steps of 6, so
            // 0.05 stands for about 0.08 degrees and points on a straight are skipped. At the
            // first and last point a neighbour lies off the lane, but there the bend plays no part
            // in the choice.
            double bend = (here.x - before.x) * (after.y - here.y) - (here.y - before.y) * (after.x - here.x);
            if (!open && !covered)
                pen.move(here);
            else if (open && (covered || i == steps || std::fabs(bend) > 0.05 || under_roof(track, after)))
                pen.line(here);
            // Set after the drawing, so the first covered point still gets its line and the path
            // reaches a little way into the tunnel.
            open = !covered;
        }
    }
    return pen;
}

// Sets marks at the given distance, but none under a tunnel or where an older mark is near, so
// that a stretch shared by several lanes gets its planks or arrows once.
std::vector<Mark> along_lanes(const Track& track, double spacing) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes) {
        std::size_t first = marks.size();
        int steps = static_cast<int>(lane.length() / spacing);
        for (int i = 0; i <= steps; i++) {
            double progress = i * spacing / lane.length();
            Point p = lane.at(progress);
            // The last three marks of this lane are near by nature and aren't compared, while
            // those of earlier lanes are: with first at 10 and 11 marks the first 10 count, with
            // 20 marks the first 17. The min keeps the unsigned size from going below 0.
            std::size_t older = std::max(first, marks.size() - std::min<std::size_t>(marks.size(), 3));
            bool taken = std::any_of(marks.begin(), marks.begin() + older, [&](const Mark& other) {
                return std::hypot(other.at.x - p.x, other.at.y - p.y) < spacing * 0.8;
            });
            if (!taken && !under_roof(track, p)) marks.push_back({p, lane.direction_at(progress)});
        }
    }
    return marks;
}

void strew(Sheet& sheet, const GroundLook& look, Dice& dice) {
    switch (look.strewn) {
        case Strewn::tufts:
            return tufts(sheet, look, dice);
        case Strewn::ripples:
            return ripples(sheet, look, dice);
        case Strewn::slabs:
            return tiled(sheet, look, dice, 32, 0.45);
        case Strewn::plates:
            return plates(sheet, look, dice);
        case Strewn::boards:
            return boards(sheet, look, dice);
        case Strewn::stars:
            return stars(sheet, look, dice);
        case Strewn::cracks:
            return cracks(sheet, look, dice);
        case Strewn::leaves:
            return leaves(sheet, look, dice);
        case Strewn::flakes:
            return flakes(sheet, look, dice);
        case Strewn::puffs:
            return puffs(sheet, look, dice);
        case Strewn::rows:
            return rows(sheet, look, dice);
        case Strewn::traces:
            return traces(sheet, look, dice);
        case Strewn::mat:
            return mat(sheet, look, dice);
        case Strewn::grid:
            return grid(sheet, look, dice);
    }
}

void lay(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    // Comes after the base strokes of draw_path, so a surface either adds to them or paints over
    // them.
    switch (look.laid) {
        case Laid::dust:
            return dust(sheet, track, look, dice);
        case Laid::cobbles:
            return cobbles(sheet, track, look, dice);
        case Laid::planks:
            return across(sheet, track, look, 8, 6.6, 28);
        case Laid::rails:
            return rails(sheet, track, look, dice);
        case Laid::belt:
            return belt(sheet, track, look, dice);
        case Laid::glow:
            return glow(sheet, track, look, dice);
        case Laid::stream:
            return stream(sheet, track, look, dice);
        case Laid::ice:
            return ice(sheet, track, look, dice);
        case Laid::tarmac:
            return tarmac(sheet, track, look, dice);
        case Laid::ribbon:
            return ribbon(sheet, track, look, dice);
        case Laid::slabs:
            return paved(sheet, track, look, dice);
    }
}
