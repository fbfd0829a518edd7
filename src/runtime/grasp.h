// A press that comes near enough to what has this row is its alone: nobody else hears of it.
#pragma once
#include <limits>

struct Grasp {
    double reach = 0;  // pixels beyond its picture
};
constexpr Grasp grasps_any_press{std::numeric_limits<double>::infinity()};
