// A curve that objects follow: a lane of a track, the flight of a plane.
#pragma once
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
    Point at(double progress) const;  // 0 is the start, 1 the end
    double direction_at(double progress) const;

private:
    std::string title;
    double total = 0;
    std::vector<Point> samples;  // evenly spaced along the curve
};
