// What a layer code means: how a flonk of that code looks and moves, and the shield that fits around it.
#pragma once
#include "core/game.h"

struct LayerRow {
    double code;
    const Sprite* sprite;
    std::uint32_t juice;               // the colour of what flies about when it pops
    double scale, speed;               // in pixels a frame, before the run's own factor
    double static_speed;               // under an electric shield
    double shield;                     // the cap of a shield around it
    const Sprite* shielded = nullptr;  // its look in a shield, where that is no frame of its own sprite
    double bigflonk = 0, shell = 0;    // what towers see of it through the shield
};

const LayerRow* layer_row(double code);  // nullptr: no flonk has that code
std::uint32_t juice_of(const Instance& flonk);

extern const Sprite Ceramic_Flonk_Spr, Brick_Flonk_Spr;

// Frames of every sprite above, by the type code of the variant.
namespace variant {
constexpr double plain = 0, tattered = 1, shielded = 2, regrow = 3, camo = 4, lead = 5, electric = 6;
constexpr double camo_lead = 7, regrow_tattered = 8;
}  // namespace variant
