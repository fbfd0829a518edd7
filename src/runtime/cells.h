// The squares into which a field is sorted, so that neighbours are found without looking at everybody.
#pragma once
#include <algorithm>

constexpr double cell_size = 64;

// Which of a row of cells holds a place so far from its start. The last one at each end holds all beyond.
inline int cell(double from_start, int cells) {
    return from_start > 0 ? static_cast<int>(std::min(from_start / cell_size, cells - 1.0)) : 0;
}
