/*
 * Paints a track as SVG text and hands it to the canvas under a key. track_picture stacks the
 * layers on one Sheet, so the order of its calls decides what covers what. The layers use the
 * coordinates of the whole view, and the Box given to the Sheet picks the part that shows. One
 * Dice, made from the track's number, passes through soil, relief and path in turn, so a roll
 * added in one shifts the random marks of those after it. The canvas paints through picture_of, to
 * which draw_field and draw_whole pass a View.
 */
#include "tracks/picture.h"

#include "tracks/terrain.h"

#include <algorithm>
#include <fstream>
#include <map>

namespace {

using std::ranges::any_of;

// --- the path

void draw_path(Sheet& sheet, const Track& track, const PathLook& look, Dice& dice) {
    const Pen way = way_of(track);
    sheet.stroke(way, shadow, path_width + 11, 0.14, {0.5, 1.5});
    // Each stroke covers the middle of the one before: 4 units wider than the next leaves an edge
    // of 2 on either side.
    sheet.stroke(way, look.edge, path_width + 4);
    sheet.stroke(way, look.mark, path_width);
    look.lay(sheet, track, look, dice);
}

// Planks between two rails carry the path over water and pits.
void draw_bridges(Sheet& sheet, const Track& track, const BridgeLook& look) {
    // Solids of any relief count, hills too, so a path that crosses a hill in the open gets a
    // bridge as well.
    auto afloat = [&](Point p) {
        auto holds = [&](const Area& area) { return area.holds(p); };
        return !track.in_tunnel(p) && (any_of(track.water, holds) || any_of(track.solids, holds));
    };
    const Pen spans = way_of(track, afloat);
    // Bands end straight, where the round cap of a stroke would bulge onto the bank. Rails 10
    // wider than the path under boards 1 wider leave 4.5 units of rail on either side.
    sheet.band(spans, shadow, path_width + 12, 0.25, {5, 9});
    sheet.band(spans, shadow, path_width + 13, 0.75);
    sheet.band(spans, look.rails, path_width + 10);
    sheet.band(spans, look.boards, path_width + 1);
    Pen joints;
    for (const Mark& mark : along_lanes(track, 8))
        if (afloat(mark.at)) joints.move(mark.off(0, -path_width / 2)).line(mark.off(0, path_width / 2));
    sheet.stroke(joints, look.rails, 1.3, 0.5);
}

// --- signs on the path

// How far along its lane a flonk first stands in the field, or last.
double border_on(const Route& lane, bool out) {
    // Walks from one end of the lane towards the other in steps of 2, so the result is that exact.
    // The lane must pass through the field, since only a point inside it ends the walk.
    double distance = out ? lane.length() : 0;
    while (!field.holds(mark_on(lane, distance).at.x, mark_on(lane, distance).at.y)) distance += out ? -2 : 2;
    return distance;
}

// Where lanes cross the border of the field, going in or out.
std::vector<Mark> gates(const Track& track, bool out) {
    std::vector<Mark> marks;
    for (const Route& lane : track.lanes) {
        Mark gate = mark_on(lane, border_on(lane, out));
        // Lanes that share a gate give one mark, that of the first lane. A second one would paint
        // its hazes twice.
        if (std::ranges::none_of(marks, [&](const Mark& other) { return gate.near(other, path_width); }))
            marks.push_back(gate);
    }
    return marks;
}

void add_arrow(Pen& pen, const Mark& mark, double ahead, double across, double size) {
    pen.move(mark.off(ahead - size / 2, across - size))
        .line(mark.off(ahead + size / 2, across))
        .line(mark.off(ahead - size / 2, across + size));
}

// Arrows show the way. They keep to the right where other lanes run against them.
void draw_arrows(Sheet& sheet, const Track& track) {
    constexpr double spacing = 120;
    std::vector<Mark> traffic, shown;
    // Samples of all lanes, the arrow's own included, so a lane that crosses itself or runs back
    // beside itself is noticed too.
    for (const Route& lane : track.lanes)
        for (double at = 0; at < lane.length(); at += 12) traffic.push_back(mark_on(lane, at));
    Pen arrows;
    // Starts past the chevrons of the entry and stops short of the doormat: a lane inside the
    // field from 40 to 640 is tried at 160, 280, 400 and 520.
    for (const Route& lane : track.lanes)
        for (double at = border_on(lane, false) + spacing; at < border_on(lane, true) - 64; at += spacing) {
            Mark mark = mark_on(lane, at);
            // The cosine is 1 for the same heading, 0 for a crossing and -1 for lanes that run
            // against each other, and needs no care where angles wrap at 360.
            auto with = [&](const Mark& other) { return std::cos(radians(other.angle - mark.angle)); };
            // Lanes that share a stretch would each put arrows there; one within 84 units that
            // points the same way is enough.
            auto repeats = [&](const Mark& it) { return mark.near(it, spacing * 0.7) && with(it) > 0.9; };
            auto opposes = [&](const Mark& it) { return mark.near(it, 12) && with(it) < -0.9; };
            // The lane's own samples count here, so a sharp bend, turned more than about 37
            // degrees within 20 units, gets no arrow either.
            auto crosses = [&](const Mark& it) { return mark.near(it, 20) && std::fabs(with(it)) < 0.8; };
            if (track.in_tunnel(mark.at) || any_of(shown, repeats) || any_of(traffic, crosses)) continue;
            shown.push_back(mark);
            add_arrow(arrows, mark, 0, any_of(traffic, opposes) ? 6.5 : 0, 5.5);
        }
    sheet.stroke(arrows, shadow, 5.6, 0.3);
    sheet.stroke(arrows, "#ffffff", 2.8, 0.85);
}

void add_heart(Pen& pen, Point p, double r) {
    pen.move({p.x, p.y + r})
        .curve({p.x - 1.5 * r, p.y - 0.1 * r}, {p.x - r, p.y - 0.75 * r})
        .curve({p.x - 0.45 * r, p.y - 1.3 * r}, {p.x, p.y - 0.5 * r})
        .curve({p.x + 0.45 * r, p.y - 1.3 * r}, {p.x + r, p.y - 0.75 * r})
        .curve({p.x + 1.5 * r, p.y - 0.1 * r}, {p.x, p.y + r});
}

// Flonks come out of a violet gloom, and must never get to the doormat with the heart: so on every track.
void draw_gates(Sheet& sheet, const Track& track) {
    // The pens wait until all hazes are on the sheet, so that no gate's haze can dull another
    // gate's signs.
    Pen arrows, mats, hearts;
    for (const Mark& gate : gates(track, false)) {
        sheet.haze(gate.off(-48, 0), 50, 50, {"#1c0838", 1});
        sheet.haze(gate.at, 76, 76, {"#6a24b8", 0.75});
        sheet.haze(gate.at, 34, 34, {"#1c0838", 0.95});
        for (double ahead : {30.0, 43.0, 56.0}) add_arrow(arrows, gate, ahead, 0, 8);
    }
    for (const Mark& gate : gates(track, true)) {
        sheet.haze(gate.at, 80, 80, {"#fff0a0", 0.6});
        // The mat is 32 long around a middle 18 before the border, so it reaches from 34 to 2
        // units before it.
        mats.polygon(Mark{gate.off(-18, 0), gate.angle}.plank(32, path_width - 2));
        add_heart(hearts, gate.off(-18, 0), 9.5);
    }
    sheet.stroke(arrows, "#2c1050", 7.5, 0.8);
    sheet.stroke(arrows, "#ffe04a", 3.8);
    sheet.stroke(mats, "#7a4418", 6);
    sheet.fill(mats, "#fff6dc");
    sheet.stroke(mats, "#ffc83a", 2.5);
    sheet.fill(hearts, "#f0405a");
    sheet.stroke(hearts, "#8a1830", 1.6);
}

// Small flonks vanish in the dark at a tunnel's mouth. Its roof is scenery of the map.
void draw_mouths(Sheet& sheet, const Track& track) {
    for (const Route& lane : track.lanes)
        for (double at = 0; at < lane.length(); at += 2) {
            Point here = mark_on(lane, at).at;
            if (track.in_tunnel(here) != track.in_tunnel(mark_on(lane, at + 2).at))
                sheet.haze(here, 28, 24, {shadow, 1});
        }
}

// --- scenery

// The body of a drawing without its frame.
std::string body_of(const std::filesystem::path& drawing) {
    std::ostringstream whole;
    // A file that can't be opened leaves the text empty. Both searches then fail, the npos + 1
    // below wraps to 0, and the body is empty too.
    whole << std::ifstream(drawing).rdbuf();
    const std::string text = whole.str();
    // The search for '>' begins at the svg tag, so an XML declaration or a comment ahead of it is
    // skipped.
    std::size_t start = text.find('>', text.find("<svg")) + 1;
    return text.substr(start, text.rfind("</svg>") - start);
}

// From the back to the front.
void draw_scenery(Sheet& sheet, const Track& track, bool flat) {
    std::vector<const Scenery*> order;
    for (const Scenery& it : track.scenery)
        if (it.flat == flat) order.push_back(&it);
    // What stands lower in the picture is nearer and covers what is behind it. Pieces at the same
    // height keep their order in the map.
    std::ranges::stable_sort(order, {}, [](const Scenery* it) { return it->at.y; });
    std::map<std::filesystem::path, std::string> bodies;
    for (const Scenery* it : order) {
        // A drawing that is placed many times is read from disk once for each call.
        auto [found, fresh] = bodies.try_emplace(it->drawing);
        if (fresh) found->second = body_of(it->drawing);
        sheet.place(found->second, it->at, it->angle, it->size);
    }
}

// The land below the field lies in shade: nothing can be built there.
void draw_shade(Sheet& sheet, const Theme& look) {
    // Twelve boxes, each starting 4 lower, lie over each other, so the shade deepens in steps: 3%
    // at the field's edge, about 31% from 44 units below.
    for (double below = 0; below < 48; below += 4)
        sheet.fill(Pen().box({0, field.y + field.height + below, whole_view.width, whole_view.height}),
                   hex(look.dusk.rgb), 0.03);
}

// Holds the track by reference and is itself a local of the caller, so a pointer to it is good
// only while canvas.drawing runs.
struct View {
    const Track& track;
    Box part;
};

std::string picture_of(const void* view) {
    const auto& [track, part] = *static_cast<const View*>(view);
    return track_picture(track, part);
}

void draw_field(Canvas& canvas, const Track& track, const Box& at) {
    // The smaller scale keeps the proportions and cuts what does not fit. Were the field 600 by
    // 400 and the box 150 by 50, the scale would be 4 and the part 600 by 200, starting 100 down.
    const double scale = std::min(field.width / at.width, field.height / at.height);
    const double width = at.width * scale, height = at.height * scale;
    const View view{
        track, {field.x + (field.width - width) / 2, field.y + (field.height - height) / 2, width, height}};
    canvas.drawing("track " + track.name, at, picture_of, &view);
}

void draw_whole(Canvas& canvas, const Track& track, const Box& at) {
    const View view{track, whole_view};
    canvas.drawing(key_of_ground(track.name), at, picture_of, &view);
}

// What is drawn there is made when there is time for it.
Box out_of_view(const Box& box) { return {-2 * whole_view.width, box.y, box.width, box.height}; }

}  // namespace

std::string track_picture(const Track& track, const Box& part) {
    const Theme& look = theme(track.theme);
    Dice dice(track.number);
    Sheet sheet(part);
    draw_soil(sheet, track, dice);
    draw_scenery(sheet, track, true);
    sheet.light(whole_view, {360, 150}, 700, look.sun, look.dusk);
    draw_relief(sheet, track, dice);
    draw_path(sheet, track, look.path, dice);
    // A stream is water itself and needs no planks where it meets other water.
    if (look.path.lay != laid::stream) draw_bridges(sheet, track, look.bridge);
    draw_arrows(sheet, track);
    draw_mouths(sheet, track);
    draw_gates(sheet, track);
    draw_scenery(sheet, track, false);
    draw_shade(sheet, look);
    return sheet.text();
}

std::string key_of_ground(std::string_view track) { return "ground " + std::string(track); }

// The colour of its ground is there at once.
void draw_track(Canvas& canvas, const Track& track, const Box& at) {
    canvas.box(at, {rgb_of(theme(track.theme).ground.main)});
    draw_field(canvas, track, at);
}

void draw_ground(Canvas& canvas, const Track& track) { draw_whole(canvas, track, whole_view); }

void prepare_track(Canvas& canvas, const Track& track, const Box& at) {
    // Goes through draw_field with the same key and the same size of box, as the part that is
    // painted follows from the box's width and height.
    draw_field(canvas, track, out_of_view(at));
}

void prepare_ground(Canvas& canvas, const Track& track) {
    draw_whole(canvas, track, out_of_view(whole_view));
}

void draw_sparks(Canvas& canvas, const Route& lane, double frame) {
    constexpr double spacing = 36;
    // Sparks move one unit a frame. At frame 40 they stand at 4, 40, 76 and so on; each time the
    // start falls back to 0, the next spark has just reached 36, so no jump is seen.
    for (double at = std::fmod(frame, spacing); at < lane.length(); at += spacing) {
        Point spark = lane.at(at / lane.length());
        canvas.disc(spark, 7, {0xff9a20, 0.4});
        canvas.disc(spark, 3.5, {0xf06a10});
    }
}
