/*
 * Reads the maps, judges them, and works out from them where path, walls, towers and boats may go.
 * `tracks` loads the whole folder once; `read_track` takes one file through its properties and
 * objects to a final check, so a Track that comes out has lanes, one spawn and one end. Faults are
 * thrown as short texts, and each level that catches one puts its own name in front. The functions
 * at the end only read a finished Track and compute their lists anew at every call.
 */
#include "core/track.h"

#include "core/track_themes.h"
#include "runtime/assets.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace {

using nlohmann::json;
namespace fs = std::filesystem;

constexpr double usual_bend = 44;  // how far from a corner a curve begins to turn
// With a shortest lane of 1000, the longest may measure up to 1250.
constexpr double longest_to_shortest = 1.25;

// The text names the fault alone. `read_objects` and `read_track` put object and file before it,
// as in "01_Monkey_Meadows.json: object 7 (End): ...".
[[noreturn]] void refuse(const std::string& what) { throw std::runtime_error(what); }

json parsed(const fs::path& file) {
    std::ifstream in(file);
    if (!in) refuse("cannot be opened");
    return json::parse(in);
}

// --- shapes

// Long legs stay straight: only the ground near a corner is given to the curve. Short ones are all curve.
std::vector<Point> with_bends(const std::vector<Point>& corners, bool closed, double bend) {
    std::vector<Point> result;
    std::size_t count = corners.size();
    auto turn_towards = [&](Point from, Point to) {
        // The bend as a share of the leg. A leg of 200 gives 0.22, so a point is set 44 from each
        // of its ends and the stretch between stays straight. A leg of 80 gives 0.55: the two
        // points would pass each other, so none is set. The 1.0 keeps corners that coincide from
        // dividing by zero.
        double part = bend / std::max(std::hypot(to.x - from.x, to.y - from.y), 1.0);
        if (part < 0.5) result.push_back({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
    };
    for (std::size_t i = 0; i < count; i++) {
        // The ends of an open line have a neighbour on one side only and get no bend. For a closed
        // one the index wraps around, so its first corner also turns towards its last.
        bool tip = !closed && (i == 0 || i + 1 == count);
        if (!tip) turn_towards(corners[i], corners[(i + count - 1) % count]);
        result.push_back(corners[i]);
        if (!tip) turn_towards(corners[i], corners[(i + 1) % count]);
    }
    // The outline returns to its first point, which is the bend before corner 0 or, on a short
    // leg, the corner itself.
    if (closed) result.push_back(result.front());
    return result;
}

std::vector<Point> samples(const Route& curve, double spacing) {
    // Rounded up, so the steps are rather shorter than `spacing` than longer: 100 at a spacing of
    // 8 makes 13 steps and 14 points, both ends included. At least one step keeps the division
    // below valid for a curve without length.
    int steps = std::max(1, static_cast<int>(std::ceil(curve.length() / spacing)));
    std::vector<Point> points;
    for (int i = 0; i <= steps; i++) points.push_back(curve.at(static_cast<double>(i) / steps));
    return points;
}

bool within(const Box& box, Point p) { return box.holds(p.x, p.y); }
// Boxes that merely share an edge do not meet, so a tile may lie flush against a tunnel or a piece
// of scenery.
bool meet(const Box& a, const Box& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}
// Measured to the nearest point of the box, and 0 for a point inside it.
double distance_to(const Box& box, Point p) {
    return std::hypot(p.x - std::clamp(p.x, box.x, box.x + box.width),
                      p.y - std::clamp(p.y, box.y, box.y + box.height));
}

// --- reading a map

template <class Value>
Value property(const json& of, const char* name, const Value& otherwise) {
    // An object without a list of properties counts as one with an empty list. A value of the
    // wrong type throws instead of falling back to `otherwise`.
    for (const json& it : of.value("properties", json::array()))
        if (it.at("name") == name) return it.at("value").get<Value>();
    return otherwise;
}

template <class Value>
Value needed(const json& map, const char* name) {
    for (const json& it : map.value("properties", json::array()))
        if (it.at("name") == name) return it.at("value").get<Value>();
    // Never returns, which is why no value follows.
    refuse(std::string("the map has no property '") + name + "'");
}

Point place(const json& it) { return {it.at("x"), it.at("y")}; }
Box box(const json& it) { return {it.at("x"), it.at("y"), it.at("width"), it.at("height")}; }

std::vector<Point> corners(const json& object, const char* kind) {
    if (!object.contains(kind)) refuse(std::string("is not a ") + kind);
    std::vector<Point> points;
    Point origin = place(object);
    // Points are stored relative to their object: (10, 0) in an object at (100, 50) lies at (110,
    // 50).
    for (const json& it : object.at(kind)) points.push_back({origin.x + place(it).x, origin.y + place(it).y});
    return points;
}

Area area(const json& object) {
    Area result{property<std::string>(object, "look", ""), {}};
    if (object.value("ellipse", false)) {
        Box around = box(object);
        // 48 points, 7.5 degrees apart, make the full round. An ellipse of width 100 at x = 0
        // starts at x = 100 and reaches x = 0 at the 24th step.
        for (int i = 0; i < 48; i++)
            result.outline.push_back({around.x + around.width / 2 * (1 + std::cos(radians(i * 7.5))),
                                      around.y + around.height / 2 * (1 + std::sin(radians(i * 7.5)))});
    } else if (object.contains("polygon")) {
        // Drawn polygons get the same bends as lanes and are then broken into short straight
        // pieces, since `Area::holds` knows only straight edges.
        result.outline =
            samples(Route("", with_bends(corners(object, "polygon"), true, usual_bend), true), 8);
    } else {
        Box sides = box(object);
        result.outline = {{sides.x, sides.y},
                          {sides.x + sides.width, sides.y},
                          {sides.x + sides.width, sides.y + sides.height},
                          {sides.x, sides.y + sides.height}};
    }
    return result;
}

// The pictures that maps are furnished with: the editor's own list of them, beside the maps.
struct Furniture {
    std::string look;
    double width = 0, height = 0;
    bool solid = false, flat = false;
};

std::vector<Furniture> read_furniture(const fs::path& file) {
    std::vector<Furniture> all;
    const json set = parsed(file);
    for (const json& tile : set.at("tiles")) {
        std::size_t id = tile.at("id");
        // The id is the index. Ids may have gaps and come in any order: a first id of 3 leaves 0
        // to 2 without a look, and `scenery` refuses those.
        if (all.size() <= id) all.resize(id + 1);
        all[id] = {fs::path(tile.at("image").get<std::string>()).stem().string(), tile.at("imagewidth"),
                   tile.at("imageheight"), property(tile, "solid", false), property(tile, "flat", false)};
    }
    return all;
}

// Towers may stand close: only the middle of a picture takes their ground.
Box ground_under(const Scenery& piece, const Furniture& picture) {
    // The upright box around the turned picture, cut to 60 percent. A picture of 100 by 40 at size
    // 1, turned by 90 degrees, has c = 0 and s = 1 and takes 24 by 60.
    double c = std::fabs(std::cos(radians(piece.angle))), s = std::fabs(std::sin(radians(piece.angle)));
    double width = 0.6 * piece.size * (picture.width * c + picture.height * s);
    double height = 0.6 * piece.size * (picture.width * s + picture.height * c);
    return {piece.at.x - width / 2, piece.at.y - height / 2, width, height};
}

Scenery scenery(const json& object, const std::vector<Furniture>& furniture) {
    // The map counts pictures from 1. A missing number becomes 0 - 1, which wraps to the largest
    // value there is and is refused by the next line.
    std::size_t picture = object.value("gid", std::size_t{0}) - 1;
    if (picture >= furniture.size() || furniture[picture].look.empty())
        refuse("is no picture of scenery.json");
    const Furniture& it = furniture[picture];
    // The scale comes from the width alone; a height stretched differently in the editor has no
    // effect.
    double size = object.at("width").get<double>() / it.width, angle = object.value("rotation", 0.0);
    Scenery piece{it.look, place(object), size, angle, {}, it.flat};
    // Otherwise the ground keeps a width of 0, by which `free_tiles` knows that the piece is in
    // nobody's way.
    if (it.solid) piece.ground = ground_under(piece, it);
    return piece;
}

struct Found {
    int spawns = 0, ends = 0;
};

void read_object(Track& track, const json& object, const std::vector<Furniture>& furniture, Found& found) {
    std::string type = object.value("type", "");
    // A picture is known by its number, whatever its type says, so this has to be asked before the
    // types.
    if (object.contains("gid"))
        track.scenery.push_back(scenery(object, furniture));
    else if (type == "Lane")
        track.lanes.emplace_back(
            object.at("name"),
            with_bends(corners(object, "polyline"), false, property(object, "bend", usual_bend)), true);
    else if (type == "FlonkSpawn")
        track.spawn = place(object), found.spawns++;
    else if (type == "End")
        track.end = box(object), found.ends++;
    else if (type == "Tunnel")
        track.tunnels.push_back(box(object));
    else if (type == "Solid")
        track.solids.push_back(area(object));
    else if (type == "Water")
        track.water.push_back(area(object));
    else
        refuse("has the unknown type '" + type + "'");
}

std::string label(const json& object) {
    std::string name = object.value("name", ""), type = object.value("type", "");
    return "object " + std::to_string(object.value("id", 0)) + " (" + (name.empty() ? type : name) + ")";
}

void read_objects(Track& track, const json& map, const std::vector<Furniture>& furniture) {
    // Counted over all layers together, so a second spawn is noticed even on another layer.
    Found found;
    for (const json& layer : map.at("layers"))
        for (const json& object : layer.value("objects", json::array())) try {
                read_object(track, object, furniture, found);
            } catch (const std::exception& fault) {
                // Caught for each object, so that the message can say which one is at fault, even
                // when the fault is a missing key reported by the JSON library.
                refuse(label(object) + ": " + fault.what());
            }
    if (found.spawns != 1) refuse("needs one FlonkSpawn, has " + std::to_string(found.spawns));
    if (found.ends != 1) refuse("needs one End, has " + std::to_string(found.ends));
}

// --- judging a map

void check_lane(const Track& track, const Route& lane) {
    // Flonks have to come in from outside and leave through the exit, so both ends of the lane are
    // tested.
    if (within(field, lane.at(0))) refuse(lane.name() + ": starts inside the field");
    if (!within(track.end, lane.at(1))) refuse(lane.name() + ": does not end inside End");
}

void check(const Track& track) {
    if (track.grade < 1 || track.grade > 4) refuse("grade is not 1 to 4");
    // Has to precede the comparison of lengths, which dereferences the shortest and the longest
    // lane.
    if (track.lanes.empty()) refuse("has no lane");
    // The result is dropped: the name is looked up here so that a lookup that throws does so while
    // the map is being read.
    theme(track.theme);
    for (const std::vector<Area>* areas : {&track.solids, &track.water})
        for (const Area& it : *areas)
            if (!it.look.empty()) area_look(it.look);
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

std::vector<Track> read_all() {
    std::vector<Track> all;
    // The list of pictures lies in the same folder and is no map. A single map that is refused
    // ends the reading of all of them.
    for (const auto& entry : fs::directory_iterator(assets() / "tracks"))
        if (entry.path().extension() == ".json" && entry.path().stem() != "scenery")
            all.push_back(read_track(entry.path()));
    // A folder is listed in no particular order, so the order is made here.
    std::sort(all.begin(), all.end(), [](const Track& a, const Track& b) { return a.number < b.number; });
    return all;
}

// --- what follows from a map

template <class Fits>
std::vector<Point> squares(Fits fits) {
    std::vector<Point> corners;
    // Goes row by row from the field's upper left corner; the points returned are the corners of
    // the tiles, not their middles.
    for (double y = field.y; y < field.y + field.height; y += tile_size)
        for (double x = field.x; x < field.x + field.width; x += tile_size)
            if (fits(Box{x, y, tile_size, tile_size})) corners.push_back({x, y});
    return corners;
}

// How many of nine points spread over the square lie in the area.
int covered(const Box& square, const Area& area) {
    // The points lie at 10, 50 and 90 percent of each side, so an area that reaches less than a
    // tenth into a tile from the side does not count. `free_tiles` accepts only 0, `water_places`
    // only 9.
    int points = 0;
    for (double x : {0.1, 0.5, 0.9})
        for (double y : {0.1, 0.5, 0.9})
            points += area.holds({square.x + x * square.width, square.y + y * square.height});
    return points;
}

// Where the lanes run, tunnels included.
std::vector<Point> trodden(const Track& track) {
    // The pieces alone would leave gaps under the tunnels, so the lanes are sampled once more, and
    // closer.
    std::vector<Point> all = path_pieces(track);
    for (const Route& lane : track.lanes)
        for (Point p : samples(lane, path_piece_size / 3)) all.push_back(p);
    return all;
}

bool on_path(const Box& square, const std::vector<Point>& path) {
    // Half a piece is how far the path reaches to either side of its middle line.
    return std::any_of(path.begin(), path.end(),
                       [&](Point p) { return distance_to(square, p) <= path_piece_size / 2; });
}

}  // namespace

bool Area::holds(Point p) const {
    bool inside = false;
    // Counts the edges to the right of the point; an odd number means inside. In a square from 0
    // to 10, the point (5, 5) has only the edge at x = 10 to its right. Level edges fail the first
    // test, so the division never meets a zero, and an empty outline holds nothing, as the loop
    // does not run.
    for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++) {
        Point a = outline[i], b = outline[before];
        if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y))
            inside = !inside;
    }
    return inside;
}

const Route* Track::lane(int taken, int cycle) const {
    // Wave 3 takes the third lane whatever was asked for. A wave beyond the last lane gets
    // nullptr.
    if (lane_by_wave)
        taken = std::max(cycle, 1) - 1;  // before the first wave the first lane lies open
    else if (lanes.size() == 1 && taken < cycled)
        taken = 0;
    return taken >= 0 && taken < static_cast<int>(lanes.size()) ? &lanes[taken] : nullptr;
}

Track read_track(const fs::path& file) try {
    json map = parsed(file);
    Track track;
    std::string stem = file.stem().string();  // 01_Monkey_Meadows
    // Reading stops at the underscore, so 01 becomes 1. The name begins after three characters,
    // which means that file names need exactly two digits and a separator.
    track.number = std::stoi(stem);
    track.name = stem.substr(3);
    track.title = needed<std::string>(map, "title");
    track.title_pl = needed<std::string>(map, "title_pl");
    track.grade = needed<int>(map, "grade");
    track.theme = needed<std::string>(map, "theme");
    track.tune = needed<std::string>(map, "tune");
    track.lane_by_wave = property(map, "lane_by_wave", false);
    read_objects(track, map, read_furniture(file.parent_path() / "scenery.json"));
    // At least 2 even for a single lane, which `Track::lane` relies on. Maps that choose by wave
    // keep the default.
    if (!track.lane_by_wave) track.cycled = std::max<int>(2, track.lanes.size());
    // Needs everything above: lanes, end, areas and theme must have been read.
    check(track);
    return track;
} catch (const std::exception& fault) {
    refuse(file.filename().string() + ": " + fault.what());
}

const std::vector<Track>& tracks() {
    // Read at the first call and kept until the program ends, so references into it stay valid. If
    // reading throws, the next call tries again.
    static const std::vector<Track> all = read_all();
    return all;
}

const Track& track(int number) {
    for (const Track& it : tracks())
        if (it.number == number) return it;
    refuse("there is no track " + std::to_string(number));
}

std::vector<Point> path_pieces(const Track& track) {
    std::vector<Point> pieces;
    auto bare = [&](Point p) {
        // Under a tunnel's roof nothing can be laid on the path, and what comes out shows again beyond it.
        for (const Box& tunnel : track.tunnels)
            if (distance_to(tunnel, p) <= path_piece_size / 2) return false;
        // A piece must keep half its size from all those laid before, so lanes that cross or share
        // a stretch are not paved twice. The test sees `pieces` grow, and the earlier lane wins.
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
    // Starts two tiles above the screen and covers 1024 by 576 below that; a tile belongs to the
    // wall when its upper left corner lies outside the field.
    for (double y = -2 * tile_size; y < 576; y += tile_size)
        for (double x = 0; x < 1024; x += tile_size)
            if (!field.holds(x, y)) corners.push_back({x, y});
    return corners;
}

std::vector<Point> free_tiles(const Track& track) {
    std::vector<Point> path = trodden(track);
    return squares([&](const Box& square) {
        for (const Area& area : track.solids)
            if (covered(square, area)) return false;
        for (const Area& area : track.water)
            if (covered(square, area)) return false;
        for (const Box& tunnel : track.tunnels)
            if (meet(square, tunnel)) return false;
        for (const Scenery& it : track.scenery)
            if (it.ground.width > 0 && meet(square, it.ground)) return false;
        return !on_path(square, path);
    });
}

std::vector<Point> water_places(const Track& track) {
    std::vector<Point> path = trodden(track);
    return squares([&](const Box& square) {
        // All nine points must lie in the same area; two ponds that meet within a tile do not add
        // up.
        return !on_path(square, path) &&
               std::any_of(track.water.begin(), track.water.end(),
                           [&](const Area& area) { return covered(square, area) == 9; });
    });
}
