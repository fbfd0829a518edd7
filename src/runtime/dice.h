// The one source of chance in a game: the same seed rolls the same game on every machine.
#pragma once
#include <cstdint>

class Dice {
public:
    explicit Dice(std::uint64_t seed) : state(seed) {}

    double below(double limit) { return limit * (next() >> 11) * 0x1p-53; }  // 0 <= result < limit
    double between(double low, double high) { return low + below(high - low); }
    int whole_below(int limit) { return static_cast<int>(below(limit)); }
    bool one_in(double chances) { return below(chances) < 1; }

private:
    std::uint64_t next() {
        std::uint64_t z = (state += 0x9e3779b97f4a7c15);
        z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
        z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
        return z ^ (z >> 31);
    }
    std::uint64_t state;
};
