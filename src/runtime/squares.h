// Who is near? The room is cut into squares, and each of them knows who touches it. The outermost ones know
// those beyond, too.
#pragma once
#include "runtime/canvas.h"

#include <algorithm>
#include <cmath>
#include <vector>

template <class Entry>
class Squares {
public:
    void clear(double width, double height) {
        columns = std::max(1.0, std::ceil(width / size));
        rows = std::max(1.0, std::ceil(height / size));
        squares.resize(columns * rows);
        for (std::vector<Entry>& square : squares) square.clear();
        entries = 0;
    }
    void add(const Box& box, const Entry& entry) {
        const auto [left, right, top, bottom] = touched_by(box);
        for (int row = top; row <= bottom; row++)
            for (int column = left; column <= right; column++, entries++)
                squares[row * columns + column].push_back(entry);
    }
    // Whether somebody in the squares of the box passes the test. Whoever touches several comes up again.
    template <class Test>
    bool any(const Box& box, Test test) const {
        const auto [left, right, top, bottom] = touched_by(box);
        for (int row = top; row <= bottom; row++)
            for (int column = left; column <= right; column++)
                for (const Entry& entry : squares[row * columns + column])
                    if (test(entry)) return true;
        return false;
    }

    std::size_t entries = 0;  // no question can bring up more

private:
    static constexpr double size = 64;
    struct Range {
        int left, right, top, bottom;
    };
    static int along(double place, int squares) {
        return place > 0 ? static_cast<int>(std::min(place / size, squares - 1.0)) : 0;
    }
    Range touched_by(const Box& box) const {
        return {along(box.x, columns), along(box.x + box.width, columns), along(box.y, rows),
                along(box.y + box.height, rows)};
    }

    int columns = 0, rows = 0;
    std::vector<std::vector<Entry>> squares;
};
