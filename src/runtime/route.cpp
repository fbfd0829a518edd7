/*
 * Turns the corners of a path into samples at equal distances, so that equal progress covers equal
 * length and a place is found by index, without a search. The constructor rounds the corners if
 * asked, measures the line and walks its legs once; direction_at then reads the finished samples
 * on both sides of a place.
 */
#include "runtime/route.h"

#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double sample_distance = 2;

double length_of(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

}  // namespace

// Rounds every corner: the curve runs from middle to middle and bends towards the corner between them.
std::vector<Point> Route::rounded(const std::vector<Point>& corners) {
    if (corners.size() < 3) return corners;
    std::vector<Point> curve{corners.front()};
    for (std::size_t i = 1; i + 1 < corners.size(); i++) {
        Point from = i == 1 ? corners[0] : mix(corners[i - 1], corners[i], 0.5);
        Point to = i + 2 == corners.size() ? corners[i + 1] : mix(corners[i], corners[i + 1], 0.5);
        for (int step = 1; step <= 16; step++) {
            double t = step / 16.0;
            curve.push_back(mix(mix(from, corners[i], t), mix(corners[i], to, t), t));
        }
    }
    return curve;
}

Route::Route(std::string name, const std::vector<Point>& corners, bool smooth) : title(std::move(name)) {
    std::vector<Point> line = smooth ? rounded(corners) : corners;
    for (std::size_t i = 1; i < line.size(); i++) total += length_of(line[i - 1], line[i]);
    if (line.empty()) return;

    // At least one piece, so that even a line without length divides by 1. A total of 5 makes 3
    // pieces and 4 samples.
    int pieces = std::max(1, static_cast<int>(std::ceil(total / sample_distance)));
    samples.reserve(pieces + 1);
    std::size_t leg = 1;
    double behind = 0;  // length of the legs already passed
    for (int i = 0; i <= pieces; i++) {
        double along = total * i / pieces;
        while (leg + 1 < line.size() && along > behind + length_of(line[leg - 1], line[leg])) {
            behind += length_of(line[leg - 1], line[leg]);
            leg++;
        }
        if (line.size() == 1)
            samples.push_back(line[0]);
        else {
            double here = length_of(line[leg - 1], line[leg]);
            // Corners on the same spot make a leg of length 0, which must not be divided by.
            samples.push_back(
                mix(line[leg - 1], line[leg], here > 0 ? std::min(1.0, (along - behind) / here) : 0));
        }
    }
}

double Route::direction_at(double progress) const {
    double step = total > 0 ? sample_distance / total : 0;
    Point behind = at(progress - step), ahead = at(progress + step);
    // The shortcuts give what direction_of would: an equal y makes its -dy -0.0, for which atan2
    // yields -0.0 to the right and -180 degrees to the left.
    if (ahead.y == behind.y && ahead.x != behind.x)
        return ahead.x > behind.x ? -0.0 : -180;  // most roads are straight
    if (ahead.x == behind.x && ahead.y != behind.y) return ahead.y < behind.y ? 90 : -90;
    return direction_of(ahead.x - behind.x, ahead.y - behind.y);
}
