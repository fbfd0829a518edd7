// How a screen is divided: pieces are cut off a box one after the other, or it is laid out as a grid.
#pragma once
#include "runtime/canvas.h"

#include <algorithm>

constexpr Box whole_screen{0, 0, 1024, 576};

constexpr Point middle(const Box& box) { return {box.x + box.width / 2, box.y + box.height / 2}; }
constexpr double shorter_side(const Box& box) { return std::min(box.width, box.height); }

constexpr Box box_around(Point at, double width, double height) {
    return {at.x - width / 2, at.y - height / 2, width, height};
}
constexpr Box shrunk(const Box& box, double across, double down) {
    return {box.x + across, box.y + down, box.width - 2 * across, box.height - 2 * down};
}
constexpr Box shrunk(const Box& box, double by) { return shrunk(box, by, by); }
constexpr Box shifted(const Box& box, double right, double down) {
    return {box.x + right, box.y + down, box.width, box.height};
}

// Each returns the piece and leaves in `rest` what lies beyond the gap.
constexpr Box cut_left(Box& rest, double width, double gap = 0) {
    const Box piece{rest.x, rest.y, width, rest.height};
    rest.x += width + gap;
    rest.width -= width + gap;
    return piece;
}
constexpr Box cut_right(Box& rest, double width, double gap = 0) {
    rest.width -= width + gap;
    return {rest.x + rest.width + gap, rest.y, width, rest.height};
}
constexpr Box cut_top(Box& rest, double height, double gap = 0) {
    const Box piece{rest.x, rest.y, rest.width, height};
    rest.y += height + gap;
    rest.height -= height + gap;
    return piece;
}
constexpr Box cut_bottom(Box& rest, double height, double gap = 0) {
    rest.height -= height + gap;
    return {rest.x, rest.y + rest.height + gap, rest.width, height};
}

struct Grid {
    Box box;
    int columns = 1, rows = 1;
    double gap = 6;

    constexpr Box cell(int n) const {  // row by row, from 0
        const double width = (box.width + gap) / columns, height = (box.height + gap) / rows;
        return {box.x + n % columns * width, box.y + n / columns * height, width - gap, height - gap};
    }
};

// The grid in which so many pictures are largest.
constexpr Grid roomiest(const Box& box, int cells, double gap) {
    Grid best{box, 1, std::max(cells, 1), gap};
    for (int columns = 2; columns <= cells; columns++) {
        const Grid grid{box, columns, (cells + columns - 1) / columns, gap};
        if (shorter_side(grid.cell(0)) > shorter_side(best.cell(0))) best = grid;
    }
    return best;
}
