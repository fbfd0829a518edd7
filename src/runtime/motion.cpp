// How objects move: freely, along paths, around obstacles and off walls.
#include "runtime/numbers.h"
#include "runtime/world.h"

#include <algorithm>

// Moves each in turn and only notes who has arrived or left the room; no event runs inside this
// loop.
void World::move_everyone() {
    const double right = width(), bottom = height();
    leaving.clear();
    for (Instance& it : Members(rolls[Species::moves])) {
        move(it);
        // Its own point is compared, not its picture, and a point on the very edge still counts as
        // inside.
        const bool inside = it.x >= 0 && it.y >= 0 && it.x <= right && it.y <= bottom;
        if (it.arrived || (!inside && it.species->outside)) leaving.push_back(&it);
    }
    // Makes every survey of a crowd out of date, so the next question in crowd_of sorts the
    // objects by their new places.
    places++;
}

inline void World::move(Instance& it) {
    if (it.frame_speed != 0 && it.sprite) {
        it.frame += it.frame_speed;
        // Keeps the fraction: with 10 frames, 10.25 becomes 0.25.
        if (it.frame >= it.sprite->frames) it.frame = std::fmod(it.frame, it.sprite->frames);
    }
    // Friction ends at a standstill and never pushes backwards: a speed of 0.3 with friction 0.5
    // becomes 0.
    if (it.friction != 0 && it.speed != 0)
        it.speed =
            it.speed > 0 ? std::max(0.0, it.speed - it.friction) : std::min(0.0, it.speed + it.friction);
    if (it.speed != 0) {
        it.heading.face(it.direction);
        it.x += it.speed * it.heading.cosine;
        // Subtracted because y grows downwards while direction 90 points up.
        it.y -= it.speed * it.heading.sine;
    }
    // Comes last and overwrites x and y, so speed does not shift whoever is on a route.
    if (it.route) follow_path(it);
}

void World::follow_path(Instance& it) {
    const Route& route = *it.route;
    bool forward = it.path_speed > 0, back = it.path_speed < 0;
    // Progress is a share of the route: 3 pixels on a length of 600 add 0.005. A route without
    // length is finished in one frame instead of dividing by zero.
    it.progress += route.length() > 0 ? it.path_speed / route.length() : forward - back;
    it.arrived = forward && it.progress >= 1;
    // Must come before the place is read, since it brings progress back into range and may change
    // offset and path_speed.
    if (it.arrived || (back && it.progress <= 0)) turn_at_end(it);
    Point place = route.at(it.progress);
    it.x = place.x + it.offset_x;
    it.y = place.y + it.offset_y;
    it.direction = route.direction_at(it.progress) + (it.path_speed < 0 ? 180 : 0);
    if (it.arrived && it.at_end == AtEnd::stop) it.route = nullptr;
}

void World::turn_at_end(Instance& it) {
    // Whole laps, rounded down: 1 for 1.25 and -1 for -0.25, so that taking them away leaves a
    // progress from 0 up to 1 in both directions.
    double laps = std::floor(it.progress);
    switch (it.at_end) {
        case AtEnd::stop:
            it.progress = it.arrived;
            break;  // pushed back to the start, it can set out again
        // Shifts the route by its own span so that nothing jumps: on a route from x 0 to 100,
        // progress 1.25 becomes 0.25 with an offset of 100, which is still x 125.
        case AtEnd::carry_on: {
            Point start = it.route->at(0), end = it.route->at(1);
            it.offset_x += laps * (end.x - start.x);
            it.offset_y += laps * (end.y - start.y);
            [[fallthrough]];
        }
        case AtEnd::restart:
            it.progress -= laps;
            break;
        case AtEnd::reverse:
            // Mirrors the overshoot, 1.1 to 0.9 and -0.1 to 0.1; the clamp catches a step longer
            // than the whole route.
            it.progress = std::clamp(it.arrived ? 2 - it.progress : -it.progress, 0.0, 1.0);
            it.path_speed = -it.path_speed;
    }
}

// Keeps a pointer to the route, which must outlive the journey. With from_here the route is
// shifted to begin where the object stands; otherwise the object jumps to its start.
void World::follow(Instance& it, const Route& route, double speed, AtEnd at_end, bool from_here) {
    Point start = route.at(0);
    it.route = &route;
    it.path_speed = speed;
    it.at_end = at_end;
    it.offset_x = from_here ? it.x - start.x : 0;
    it.offset_y = from_here ? it.y - start.y : 0;
    it.arrived = false;
    put_at(it, 0);
}

// Sets the last place as well, so that the jump does not look like a movement. Without a route
// only the rank changes.
void World::put_at(Instance& it, double progress) {
    it.progress = std::clamp(progress, 0.0, 1.0);
    if (!it.route) return;
    Point place = it.route->at(it.progress);
    it.x = it.last_x = place.x + it.offset_x;
    it.y = it.last_y = place.y + it.offset_y;
}

// Aims once; nothing here stops it at the point.
void World::head_for(Instance& it, double x, double y, double speed) {
    it.direction = direction_of(x - it.x, y - it.y);
    it.speed = speed;
}

// A few obstacles are asked one by one: they may have moved since they were sorted.
bool World::free_at(const Instance& it, Point place, const Kind& obstacles) const {
    constexpr int few = 100;
    if (!touchable(it)) return true;
    const Outline shape = outline_at(it, place);
    auto in_the_way = [&](const Instance& other) {
        return &other != &it && touchable(other) && meet(shape, outline(other));
    };
    if (count(obstacles) > few) {
        const Crowd& crowd = crowd_of(obstacles);
        // The sum of the half sides is never less than the half diagonal, so it covers a turned
        // box too: 3 and 4 give 7, where the corner is 5 away. Adding widest finds obstacles whose
        // centres lie further off but whose edges reach in.
        const double reach = shape.radius > 0 ? shape.radius : shape.half_width + shape.half_height;
        return !crowd.any(list(obstacles), shape.centre, reach + crowd.widest, in_the_way);
    }
    for (const Instance& obstacle : all(obstacles))
        if (in_the_way(obstacle)) return false;
    return true;
}

// One step towards the point, turning aside as little as the obstacles allow. It would dither in front of a
// wall if it turned back after each step, so it does that only where no other way is left.
void World::step_around(Instance& it, Point to, double speed, const Kind& obstacles) {
    // The last step is shortened so that it lands on the point instead of passing it.
    double length = std::min(speed, std::hypot(to.x - it.x, to.y - it.y));
    if (length == 0) return;
    double straight = direction_of(to.x - it.x, to.y - it.y), before = it.direction;
    // Changes the object only if the new place is free, so a failed try leaves no trace.
    auto step = [&](double way) {
        Point next{it.x + length * std::cos(radians(way)), it.y - length * std::sin(radians(way))};
        if (!free_at(it, next, obstacles)) return false;
        it.x = next.x;
        it.y = next.y;
        it.direction = way;
        return true;
    };
    if (step(straight)) return;
    // The first round refuses turns of more than 120 degrees from its former direction, the second
    // allows every turn. Both widen by 15 degrees to either side, and if all fail it stays put.
    for (double sharpest : {120, 180})
        for (double aside = 15; aside <= 180; aside += 15)
            for (double way : {straight + aside, straight - aside})
                if (std::fabs(std::remainder(way - before, 360)) <= sharpest && step(way)) return;
}

void World::bounce(Instance& it, const Kind& walls) {
    if (free_at(it, {it.x, it.y}, walls)) return;
    // Tries each half of the last movement alone: if only the sideways half is free, the vertical
    // one hit something. Direction 30 then becomes -30 at a floor, 150 at a side wall and 210 in a
    // corner.
    bool along_x = free_at(it, {it.x, it.last_y}, walls), along_y = free_at(it, {it.last_x, it.y}, walls);
    it.x = it.last_x;
    it.y = it.last_y;
    it.direction = along_x && !along_y   ? -it.direction       // a floor or a ceiling
                   : along_y && !along_x ? 180 - it.direction  // a wall at its side
                                         : 180 + it.direction;
}

// Looks further and further around, so that a field full of homing shots does not measure every flonk.
Instance* World::nearest(const Kind& kind, Point point) const {
    Instance* best = nullptr;
    double shortest = 0;
    auto compare = [&](auto&& candidates) {
        for (Instance& it : candidates) {
            double away = std::hypot(it.x - point.x, it.y - point.y);
            if (best && away >= shortest) continue;
            best = &it;
            shortest = away;
        }
    };
    // Circles of 64, 128, 256 and 512 pixels: whoever is in one was nearer at the survey than
    // those outside it, so the first that yields somebody ends the search. The result is null only
    // if nobody of the kind is left.
    for (double radius = 64; radius < 1024 && !best; radius *= 2) compare(around(kind, point, radius));
    if (!best) compare(all(kind));
    return best;
}

bool World::any_within(const Kind& kind, const Instance& of, double reach) const {
    Box box = bounds(of);
    // Half the diagonal reaches the corners of the box. A box of 30 by 40 with reach 10 and widest
    // 20 searches 25 + 10 + 20 = 55 pixels around its centre; gap_below then decides.
    double half = std::hypot(box.width, box.height) / 2;
    const Crowd& crowd = crowd_of(kind);
    return crowd.any(list(kind), {box.x + box.width / 2, box.y + box.height / 2}, half + reach + crowd.widest,
                     [&](const Instance& it) { return &it != &of && gap_below(it, box, reach); });
}

Crowd& World::crowd_of(const Kind& kind) const {
    if (crowds.size() <= kind.number) crowds.resize(Kind::all().size());
    auto& crowd = crowds[kind.number];
    if (!crowd) crowd = std::make_unique<Crowd>();
    // Outside a frame places may change without being counted, so each question there surveys
    // anew.
    if (!in_frame || crowd->surveyed_at != places || !crowd->fits(list(kind)))
        crowd->survey(list(kind), width(), height());
    crowd->surveyed_at = places;
    return *crowd;
}

// Answers come in the order of the squares, so this suits only callers to whom order does not
// matter.
Nearby World::somehow_around(const Kind& kind, Point centre, double radius) const {
    return {answers, [&](auto& found) { crowd_of(kind).gather(list(kind), centre, radius, found); }};
}

// May also return some whose shapes do not touch the circle.
Nearby World::near_circle(const Kind& kind, Point centre, double radius) const {
    return somehow_around(kind, centre, radius + crowd_of(kind).widest);
}

Nearby World::around(const Kind& kind, Point centre, double radius) const {
    return {answers, [&](auto& found) {
                crowd_of(kind).gather(list(kind), centre, radius, found);
                // Restores the order of creation, which the squares lose.
                std::ranges::sort(found, {}, &Instance::id);
            }};
}

Nearby World::in_circle(const Kind& kind, Point centre, double radius) const {
    return {answers, [&](auto& found) {
                Crowd& crowd = crowd_of(kind);
                crowd.gather(list(kind), centre, radius + crowd.widest, found);
                // The widened search brings in too many; they go before the sort, which then has
                // less to do.
                std::erase_if(found, [&](const Instance* it) { return !circle_meets(centre, radius, *it); });
                std::ranges::sort(found, {}, &Instance::id);
            }};
}
