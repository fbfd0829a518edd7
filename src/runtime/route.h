// A curve that objects follow: a lane of a track, the flight of a plane.
#pragma once
#include <algorithm>
#include <string>
#include <vector>

struct Point {
    double x = 0, y = 0;
};

class Route {
public:
    Route() = default;
    Route(std::string name, const std::vector<Point>& corners, bool smooth = false);

    const std::string& name() const { return title; }
    double length() const { return total; }
    Point at(double progress) const {  // 0 is the start, 1 the end
        if (samples.empty()) return {};
        const int last = static_cast<int>(samples.size()) - 1;
        const double place = progress > 0 ? std::min(progress, 1.0) * last : 0;
        const int before = static_cast<int>(place);
        return mix(samples[before], samples[std::min(before + 1, last)], place - before);
    }
    double direction_at(double progress) const;

private:
    static Point mix(Point a, Point b, double t) { return {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t}; }
    static std::vector<Point> rounded(const std::vector<Point>& corners);

    std::string title;
    double total = 0;
    std::vector<Point> samples;  // evenly spaced along the curve
};
