// The arithmetic that rules of the game share.
#pragma once
#include <cmath>
#include <numbers>

inline double round_half_up(double x) { return std::floor(x + 0.5); }

// The next whole number, forgiving the last bits of a product such as 30 * 1.1.
inline double round_up(double x) { return std::ceil(x - 1e-9); }

// Layer codes are fractions used as names: a computed 6.1 has to find its row.
inline bool same_code(double a, double b) { return std::fabs(a - b) < 1e-5; }

constexpr double radians(double degrees) { return degrees * std::numbers::pi / 180; }
constexpr double degrees(double radians) { return radians * 180 / std::numbers::pi; }

// Directions run counter-clockwise from the right, while y grows downward.
inline double direction_of(double dx, double dy) { return degrees(std::atan2(-dy, dx)); }
