/*
 * Reads the game's maps from JSON into Track values, refuses those that break the rules, and works
 * out from a Track where paths, walls and towers can go. The list of pictures is read first; then
 * each map passes through read_map, which fills a Track object by object and hands it to check
 * before it is kept. A fault found on the way is thrown as an exception, and the handlers it
 * passes put the object and then the file name in front of it. Reading happens once, on the first
 * call of tracks(), and later calls share that list. The functions at the end test a finished
 * Track square by square or along its lanes.
 */
#include "tracks/track.h"

#include "runtime/assets.h"
#include "runtime/kind.h"
#include "runtime/numbers.h"
#include "tracks/themes.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <stdexcept>

namespace {

using nlohmann::json;
namespace fs = std::filesystem;

const std::string picture_list = "scenery.json";

constexpr double usual_bend = 44;  // how far from a corner a curve begins to turn
// A lane of 1250 beside one of 1000 still passes; anything longer is refused by check.
constexpr double longest_to_shortest = 1.25;
constexpr double kerb_bend = 8;  // of the corners of a rectangle

// Being noreturn, it may stand as the last statement of a function or handler that owes a value,
// as in read_pictures, read_map and track.
[[noreturn]] void refuse(const std::string& what) { throw std::runtime_error(what); }

// Neither failure here names the file, whether it will not open or will not parse, so callers put
// the name in front.
json parsed(const fs::path& file) {
    std::ifstream in(file);
    if (!in) refuse("cannot be opened");
    return json::parse(in);
}

// --- shapes

// Long legs stay straight: only the ground near a corner is given to the curve. Short ones are all curve.
std::vector<Point> with_bends(const std::vector<Point>& corners, bool closed, double bend) {
    // A corner that bends yields up to three points: one on the leg before it, itself, and one on
    // the leg after. The tips of an open line stay single.
    std::vector<Point> result;
    std::size_t count = corners.size();
    auto turn_towards = [&](Point from, Point to) {
        // The share of the leg given to the curve. With a bend of 44, a leg of 100 gets points at
        // 44 and 56; a leg of 80 would need 0.55 from either end, so the points would pass each
        // other and are left out. The floor of 1 keeps two corners on the same spot from dividing
        // by zero.
        double part = bend / std::max(std::hypot(to.x - from.x, to.y - from.y), 1.0);
        if (part < 0.5) result.push_back({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
    };
    if (closed)  // a ring is joined in the middle of a leg, where it leaves no kink
        result.push_back({(corners[0].x + corners.back().x) / 2, (corners[0].y + corners.back().y) / 2});
    for (std::size_t i = 0; i < count; i++) {
        bool tip = !closed && (i == 0 || i + 1 == count);
        // Adding count before taking one away keeps the unsigned index from wrapping below zero at
        // the first corner of a ring.
        if (!tip) turn_towards(corners[i], corners[(i + count - 1) % count]);
        result.push_back(corners[i]);
        if (!tip) turn_towards(corners[i], corners[(i + 1) % count]);
    }
    if (closed) result.push_back(result.front());
    return result;
}

// Both ends are among the points, so there is one more than there are steps: a length of 100 at a
// spacing of 30 makes 4 steps and 5 points. Even a curve without length gives two.
std::vector<Point> samples(const Route& curve, double spacing) {
    int steps = std::max(1, static_cast<int>(std::ceil(curve.length() / spacing)));
    std::vector<Point> points;
    for (int i = 0; i <= steps; i++) points.push_back(curve.at(static_cast<double>(i) / steps));
    return points;
}

bool within(const Box& box, Point p) { return box.holds(p.x, p.y); }
// Boxes that only share an edge do not meet, so End may lie right against the field and a square
// right against a tunnel.
bool meet(const Box& a, const Box& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}
// Clamping finds the nearest point of the box, which for a point inside is the point itself, at
// distance 0. From a box reaching to (32, 32), the point (35, 36) is 5 away.
double distance_to(const Box& box, Point p) {
    return std::hypot(p.x - std::clamp(p.x, box.x, box.x + box.width),
                      p.y - std::clamp(p.y, box.y, box.y + box.height));
}

// --- reading a map

template <class Value>
std::optional<Value> property(const json& of, const char* name) {
    // An object without properties counts as one with an empty list. A property that is there but
    // of the wrong type throws instead of passing for absent, so defaults do not hide it.
    for (const json& it : of.value("properties", json::array()))
        if (it.at("name") == name) return it.at("value").get<Value>();
    return {};
}

template <class Value>
Value needed(const json& of, const char* name) {
    std::optional<Value> value = property<Value>(of, name);
    if (!value) refuse(std::string("has no property '") + name + "'");
    return *value;
}

Point place(const json& it) { return {it.at("x"), it.at("y")}; }
Box box(const json& it) { return {it.at("x"), it.at("y"), it.at("width"), it.at("height")}; }

double bend(const json& object) { return property<double>(object, "bend").value_or(usual_bend); }

// The file gives points relative to the object: one at (100, 50) with a point (20, -10) has a
// corner at (120, 40). A missing list is refused like one that is too short.
std::vector<Point> corners(const json& object, const char* kind) {
    if (object.value(kind, json::array()).size() < 2) refuse(std::string("is not a ") + kind);
    std::vector<Point> points;
    Point origin = place(object);
    for (const json& it : object.at(kind)) points.push_back({origin.x + place(it).x, origin.y + place(it).y});
    return points;
}

// The ring is left open at its end because Area::holds joins the last point to the first by
// itself.
std::vector<Point> ring(const std::vector<Point>& corners, double bend) {
    std::vector<Point> points = samples(Route("", with_bends(corners, true, bend), true), 8);
    points.pop_back();  // the first once more
    return points;
}

std::vector<Point> outline(const json& object) {
    if (object.contains("polygon")) return ring(corners(object, "polygon"), bend(object));
    auto [x, y, width, height] = box(object);
    if (!object.value("ellipse", false))
        return ring({{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}}, kerb_bend);
    // An ellipse is walked in 48 steps of 7.5 degrees and needs no bends. Angle 0 gives the middle
    // of its right edge, two half widths from x.
    std::vector<Point> points;
    for (double angle = 0; angle < 360; angle += 7.5)
        points.push_back({x + width / 2 * (1 + std::cos(radians(angle))),
                          y + height / 2 * (1 + std::sin(radians(angle)))});
    return points;
}

// `look_called` finds the row that the area is drawn by, and refuses a name that has none.
template <class Finder>
Area area(const json& object, Finder look_called) {
    return {std::string(look_called(needed<std::string>(object, "look")).name), outline(object)};
}

// The pictures that maps are furnished with: the editor's own list of them, beside the maps.
struct Picture {
    fs::path drawing;
    // The drawing's own size, against which scenery() measures how far a map has stretched it.
    double width = 0, height = 0;
    // Only a solid picture gets a ground that clear() keeps squares off; flat is merely handed on
    // to the Scenery.
    bool solid = false, flat = false;
};
using Pictures = std::map<std::size_t, Picture>;  // by the number that maps know them by

Pictures read_pictures(const fs::path& folder) try {
    Pictures all;
    const json set = parsed(folder / picture_list);
    for (const json& tile : set.at("tiles")) {
        std::string image = tile.at("image");
        if (!fs::exists(folder / image)) refuse("there is no drawing " + image);
        // Maps call a picture by a gid one above its id in the list, so id 4 is found under 5.
        // This counts on the list starting at gid 1 in each map.
        all[tile.at("id").get<std::size_t>() + 1] = {
            folder / image, tile.at("imagewidth"), tile.at("imageheight"),
            property<bool>(tile, "solid").value_or(false), property<bool>(tile, "flat").value_or(false)};
    }
    return all;
} catch (const std::exception& fault) {
    refuse(picture_list + ": " + fault.what());
}

// Towers may stand close: the rim of a picture leaves them their ground.
Box ground_under(const Scenery& piece, const Picture& picture) {
    // The rim taken off is one tile over the whole side, but never more than 40 percent of it. A
    // side of 5 tiles keeps 4; one of 2 tiles keeps 1.2 rather than 1.
    auto inner = [&](double side) {
        return std::max(0.6 * side * piece.size, side * piece.size - tile_size);
    };
    // These give the upright box around the turned picture: at 90 degrees c is 0 and s is 1, so
    // width and height change places. Without fabs, angles past a right angle would shrink the
    // sides.
    double c = std::fabs(std::cos(radians(piece.angle))), s = std::fabs(std::sin(radians(piece.angle)));
    double width = inner(picture.width * c + picture.height * s);
    double height = inner(picture.width * s + picture.height * c);
    // The piece's place is taken as the middle of the picture, not as a corner.
    return {piece.at.x - width / 2, piece.at.y - height / 2, width, height};
}

Scenery scenery(const json& object, const Pictures& pictures) {
    auto found = pictures.find(object.at("gid").get<std::size_t>());
    if (found == pictures.end()) refuse("is no picture of " + picture_list);
    const Picture& it = found->second;
    // The scale comes from the width alone, so a picture 100 wide drawn at 150 has size 1.5
    // whatever its height in the map.
    double size = object.at("width").get<double>() / it.width, angle = object.value("rotation", 0.0);
    Scenery piece{it.drawing, place(object), size, angle, {}, it.flat};
    if (it.solid) piece.ground = ground_under(piece, it);
    return piece;
}

Route lane(const json& object) {
    return {object.at("name"), with_bends(corners(object, "polyline"), false, bend(object)), true};
}

// Counted because a second spawn or End would silently replace the first in the Track.
struct Found {
    int spawns = 0, ends = 0;
};

// The order of the cases matters. A gid makes scenery of an object whatever its type, and only
// scenery may be turned; the shapes after it are read without their rotation, so a turned one
// would land in the wrong place.
void read_object(Track& track, const json& object, const Pictures& pictures, Found& found) {
    std::string type = object.value("type", "");
    if (object.contains("gid"))
        track.scenery.push_back(scenery(object, pictures));
    else if (object.value("rotation", 0.0) != 0)
        refuse("is turned, which only scenery may be");
    else if (type == "Lane")
        track.lanes.push_back(lane(object));
    else if (type == "FlonkSpawn")
        track.spawn = place(object), found.spawns++;
    else if (type == "End")
        track.end = box(object), found.ends++;
    else if (type == "Tunnel")
        track.tunnels.push_back(box(object));
    else if (type == "Solid")
        track.solids.push_back(area(object, solid_look));
    else if (type == "Water")
        track.water.push_back(area(object, water_look));
    else if (type == "Patch")
        track.patches.push_back(area(object, patch_look));
    else
        refuse("has the unknown type '" + type + "'");
}

// An object without a name goes by its type, as in "object 7 (Water)". Missing fields get
// defaults, so that naming a faulty object does not fail over the same gap.
std::string label(const json& object) {
    std::string name = object.value("name", "");
    std::string type = object.contains("gid") ? "scenery" : object.value("type", "");
    return "object " + std::to_string(object.value("id", 0)) + " (" + (name.empty() ? type : name) + ")";
}

void read_objects(Track& track, const json& map, const Pictures& pictures) {
    Found found;
    // Layers without objects are passed over. The try sits inside the loop so that the message can
    // name the very object.
    for (const json& layer : map.at("layers"))
        for (const json& object : layer.value("objects", json::array())) try {
                read_object(track, object, pictures, found);
            } catch (const std::exception& fault) {
                refuse(label(object) + ": " + fault.what());
            }
    // Judged only after all layers, since the spawn and End may lie in different ones.
    if (found.spawns != 1) refuse("needs one FlonkSpawn, has " + std::to_string(found.spawns));
    if (found.ends != 1) refuse("needs one End, has " + std::to_string(found.ends));
}

// --- judging a map

void check_lane(const Track& track, const Route& lane) {
    auto in_field = [](Point p) { return within(field, p); };
    // The lane is judged by points about a tile apart, from its start to its end.
    const std::vector<Point> way = samples(lane, tile_size);
    const auto enters = std::ranges::find_if(way, in_field);
    // The points from enters up to leaves are the lane's one stay in the field; a point inside
    // after that means it came back. For a lane that never enters, both are the end of the list,
    // so that case has a test of its own.
    const auto leaves = std::find_if_not(enters, way.end(), in_field);
    auto namesake = [&](const Route& other) { return other.name() == lane.name(); };
    // The lane counts itself, hence more than one.
    if (std::ranges::count_if(track.lanes, namesake) > 1) refuse(lane.name() + ": is the name of two lanes");
    if (in_field(lane.at(0))) refuse(lane.name() + ": starts inside the field");
    if (enters == way.end()) refuse(lane.name() + ": misses the field");
    if (std::any_of(leaves, way.end(), in_field)) refuse(lane.name() + ": leaves the field on its way");
    if (!within(track.end, lane.at(1))) refuse(lane.name() + ": does not end inside End");
}

void check(const Track& track) {
    if (track.grade < 1 || track.grade > 4) refuse("grade is not 1 to 4");
    if (!kind_named(track.tune) || !fs::exists(assets() / "music" / (track.tune + ".tune")))
        refuse("there is no tune '" + track.tune + "'");
    // Must come before the lengths are compared, as the shortest and longest of no lanes could not
    // be read.
    if (track.lanes.empty()) refuse("has no lane");
    if (track.water.empty()) refuse("has no Water");
    // Whatever roams the field is kept in by the walls and must never stray into the exit.
    if (meet(track.end, field)) refuse("End reaches into the field");
    for (const Route& lane : track.lanes) check_lane(track, lane);
    auto [shortest, longest] =
        std::minmax_element(track.lanes.begin(), track.lanes.end(),
                            [](const Route& a, const Route& b) { return a.length() < b.length(); });
    // Split flonks fall behind by a fraction of their lane, which has to mean the same on each.
    if (longest->length() > shortest->length() * longest_to_shortest)
        refuse(longest->name() + ": is much longer than " + shortest->name());
}

Track read_map(const fs::path& file, const Pictures& pictures) try {
    json map = parsed(file);
    Track track;
    std::string stem = file.stem().string();
    // The first character that is no digit must be the third, which leaves exactly two digits for
    // stoi and makes substr(3) valid. "7_Pond" is refused, and so is a bare "12".
    if (stem.find_first_not_of("0123456789") != 2) refuse("is not named like 01_Monkey_Meadows.json");
    track.number = std::stoi(stem);
    track.name = stem.substr(3);
    track.title = needed<std::string>(map, "title");
    track.title_pl = needed<std::string>(map, "title_pl");
    track.grade = needed<int>(map, "grade");
    track.theme = theme(needed<std::string>(map, "theme")).name;
    track.tune = needed<std::string>(map, "tune");
    track.lane_by_wave = property<bool>(map, "lane_by_wave").value_or(false);
    read_objects(track, map, pictures);
    // Needs the lanes, so it follows read_objects. A track with one lane still gets 2, and
    // Track::lane then answers both 0 and 1 with that lane.
    if (!track.lane_by_wave) track.cycled = std::max<int>(2, track.lanes.size());
    check(track);
    return track;
} catch (const std::exception& fault) {
    refuse(file.filename().string() + ": " + fault.what());
}

// --- what follows from a map

template <class Fits>
std::vector<Point> squares(Fits fits) {
    // The corners come row by row from the top, the upper left one of each square that passes.
    std::vector<Point> corners;
    for (double y = field.y; y < field.y + field.height; y += tile_size)
        for (double x = field.x; x < field.x + field.width; x += tile_size)
            if (fits(Box{x, y, tile_size, tile_size})) corners.push_back({x, y});
    return corners;
}

// How many of nine points spread over the square lie in the area.
int covered(const Box& square, const Area& area) {
    // The points keep a tenth of the side away from the edges, so an area that only grazes the rim
    // of a square counts as 0.
    int points = 0;
    for (double x : {0.1, 0.5, 0.9})
        for (double y : {0.1, 0.5, 0.9})
            points += area.holds({square.x + x * square.width, square.y + y * square.height});
    return points;
}

// Where the lanes run, tunnels included.
std::vector<Point> trodden(const Track& track) {
    // path_pieces leaves out the ground at tunnels, so the lanes are sampled again in finer steps.
    // Points may repeat, which does no harm to a test of distance.
    std::vector<Point> all = path_pieces(track);
    for (const Route& lane : track.lanes)
        for (Point p : samples(lane, path_piece_size / 3)) all.push_back(p);
    return all;
}

// Neither a path, a tunnel nor scenery stands in the way.
bool clear(const Box& square, const Track& track, const std::vector<Point>& path) {
    using std::ranges::none_of;
    // Scenery that is not solid has a ground without width. It is passed over first, because meet
    // can still say yes to an empty box lying inside a square. A path point blocks a square from
    // half a piece away, touching included.
    return none_of(track.tunnels, [&](const Box& tunnel) { return meet(square, tunnel); }) &&
           none_of(track.scenery,
                   [&](const Scenery& it) { return it.ground.width > 0 && meet(square, it.ground); }) &&
           none_of(path, [&](Point p) { return distance_to(square, p) <= path_piece_size / 2; });
}

}  // namespace

bool Area::holds(Point p) const {
    bool inside = false;
    // Counts the edges crossed on the way from p to the right; an odd number means inside. In a
    // square from 0 to 10, (5, 5) crosses only the right edge, while (-5, 5) crosses two. Without
    // an outline the loop never runs and the answer is no.
    for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++) {
        Point a = outline[i], b = outline[before];
        // Counting just one end of an edge as above p makes a shared corner count once, and it
        // skips level edges, whose division would be by zero.
        if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y))
            inside = !inside;
    }
    return inside;
}

// Needs an outline with at least one point.
Box Area::bounds() const {
    auto [left, right] = std::ranges::minmax(outline, {}, &Point::x);
    auto [top, bottom] = std::ranges::minmax(outline, {}, &Point::y);
    return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

// By wave, taken is ignored and cycles count from 1: cycles 0 and 1 give the first lane, 3 the
// third, and one past the last lane gives null. Otherwise taken is the index itself, except that a
// single lane serves every number below cycled. The pointer leads into lanes and lasts only as
// long as they stay unchanged.
const Route* Track::lane(int taken, int cycle) const {
    if (lane_by_wave)
        taken = std::max(cycle, 1) - 1;  // before the first wave the first lane lies open
    else if (lanes.size() == 1 && taken < cycled)
        taken = 0;
    return taken >= 0 && taken < static_cast<int>(lanes.size()) ? &lanes[taken] : nullptr;
}

bool Track::in_tunnel(Point p) const {
    return std::ranges::any_of(tunnels, [&](const Box& it) { return within(it, p); });
}

std::vector<Track> read_tracks(const fs::path& folder) {
    const Pictures pictures = read_pictures(folder);
    std::vector<Track> all;
    for (const fs::path& file : files_in(folder, ".json")) {
        // The picture list lies in the same folder with the same ending, but is no map.
        if (file.filename() == picture_list) continue;
        all.push_back(read_map(file, pictures));
        // Numbers must run from 1 without gaps in the order the files come: if 04 follows 02, it
        // is the third and is told to be 3.
        if (all.back().number != std::ssize(all))
            refuse(file.filename().string() + ": should have the number " + std::to_string(all.size()));
    }
    return all;
}

const std::vector<Track>& tracks() {
    // If reading throws, nothing is kept and the next call tries again.
    static const std::vector<Track> all = read_tracks(assets() / "tracks");
    return all;
}

const Track& track(int number) {
    for (const Track& it : tracks())
        if (it.number == number) return it;
    refuse("there is no track " + std::to_string(number));
}

std::vector<Point> path_pieces(const Track& track) {
    std::vector<Point> pieces;
    // Sees the pieces kept so far, so the order of lanes counts: where a later lane runs within
    // half a piece of an earlier one, its points are dropped and shared ground is laid once.
    // Points of one lane lie about 0.7 of a piece apart and pass each other.
    auto bare = [&](Point p) {
        // Under a tunnel's roof nothing can be laid on the path, and what comes out shows again beyond it.
        for (const Box& tunnel : track.tunnels)
            if (distance_to(tunnel, p) <= path_piece_size / 2) return false;
        return within(field, p) && std::none_of(pieces.begin(), pieces.end(), [&](Point other) {
                   return std::hypot(p.x - other.x, p.y - other.y) < path_piece_size / 2;
               });
    };
    for (const Route& lane : track.lanes)
        for (Point p : samples(lane, path_piece_size * 0.7))
            if (bare(p)) pieces.push_back(p);
    return pieces;
}

std::vector<Point> wall_pieces() {
    std::vector<Point> corners;
    // Begins two rows above the view, so the wall goes on beyond its upper edge. Only the corner
    // of a square is tested against the field.
    for (double y = -2 * tile_size; y < 576; y += tile_size)
        for (double x = 0; x < 1024; x += tile_size)
            if (!field.holds(x, y)) corners.push_back({x, y});
    return corners;
}

std::vector<Point> free_tiles(const Track& track) {
    // Worked out once, as each square is held against the whole path.
    std::vector<Point> path = trodden(track);
    return squares([&](const Box& square) {
        auto reaches_in = [&](const Area& area) { return covered(square, area) > 0; };
        return std::ranges::none_of(track.solids, reaches_in) &&
               std::ranges::none_of(track.water, reaches_in) && clear(square, track, path);
    });
}

std::vector<Point> water_places(const Track& track) {
    std::vector<Point> path = trodden(track);
    return squares([&](const Box& square) {
        // One water must hold all nine points; two that share a square do not add up. A square on
        // the shore, with 1 to 8 points in water, is therefore neither here nor among the free
        // tiles.
        auto fills = [&](const Area& area) { return covered(square, area) == 9; };
        return std::ranges::any_of(track.water, fills) && clear(square, track, path);
    });
}
