// What a layer code means: who has it, and how it looks and moves.
#pragma once
#include "core/game.h"
#include "runtime/numbers.h"

#include <span>

namespace layer_code {
constexpr double red = 1, orange = 1.5, blue = 2, cyan = 2.5, green = 3, lime = 3.5, yellow = 4, amber = 4.5,
                 pink = 5, purple = 5.5, black = 6, white = 6.1, zebra = 7, rainbow = 8, prismatic = 8.5;
constexpr double ceramic = 18, brick = 48;
constexpr double mini = 93, HTA = 68.5, ZUDO = 348, BRC = 593, BFB = 1248, DDT = 351, LPZ = 318, ZOMG = 5248;

// Only the hard modes and the sandbox send these.
constexpr double rocket = 248, storm_LPZ = 918, mega_BRC = 2593, prismatic_HTA = 10068.5, party = 17248;
constexpr double deadly_DDT = 3318, called_deadly_DDT = 3351;  // sent by a wave; called by the player
}  // namespace layer_code

struct LayerRow {
    double code;
    const Sprite* sprite = nullptr;
    std::uint32_t juice = 0xffffff;  // the colour of what flies about when it pops
    double scale = 1, speed = 0;     // pixels a frame, before the run's own factor

    struct {  // of a colour. What comes out of the others is in breaks.cpp
        int number = 1;
        double code = 0;
    } holds = {};

    struct {                            // when one travels with it inside
        double cap = 0;                 // of a plain shield, before the run's own factor; 0: none fits
        double frame = 0;               // of the great shields
        double charged = 0;             // what counts as its speed under an electric one; 0: its own
        const Sprite* blimp = nullptr;  // its look in a plain one
        bool capped = true;             // else it keeps the pool that it is given, short of a brimful one
    } shield = {};

    // From the ceramic up, a code is a kind of its own.
    const Kind* kind = nullptr;
    double bigflonk = 0, armour = 0, shell = 0;
    double lives = 0;  // that it costs; 0: its pool and all that comes out of it
};

constexpr double colours_below = 9;

const LayerRow* layer_row(double code);   // nullptr: no flonk has that code
std::span<const LayerRow> heavy_rows();   // from the ceramic up
const LayerRow* colour_row(double code);  // the last colour that is not above it; nullptr below red
std::uint32_t juice_of(const Instance& flonk);

// The lives behind a layer code: the flonk's own pool and all that would have come out of it.
double lives_of(double code);

// The row of a table that is kept by layer code; nullptr where it has none.
template <class Row>
const Row* find_code(std::span<const Row> rows, double code) {
    for (const Row& row : rows)
        if (same_code(row.code, code)) return &row;
    return nullptr;
}

// Frames of the colours, of ceramics and of bricks: the type code of each variant.
namespace variant {
constexpr double plain = 0, tattered = 1, shielded = 2, regrow = 3, camo = 4, lead = 5, electric = 6;
constexpr double camo_lead = 7, regrow_tattered = 8;
constexpr double super_shielded = 12, healing = 13;  // shields with pictures of their own
}  // namespace variant

// The type codes of the special spawner, whose layer code is a grade.
namespace graded_type {
constexpr double stuffed = 1, ninja = 2, robo = 3, patrol = 4, barrier = 5, planetarium = 6, spectrum = 7;
}  // namespace graded_type
