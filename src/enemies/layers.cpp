#include "enemies/layers.h"

#include "runtime/numbers.h"

#include <algorithm>

namespace {

// Every colour has one frame for each variant.
const Sprite Red_Flonk_Spr{"Red_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Orange_Flonk_Spr{"Orange_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Blue_Flonk_Spr{"Blue_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Cyan_Flonk_Spr{"Cyan_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Green_Flonk_Spr{"Green_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Lime_Flonk_Spr{"Lime_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Yellow_Flonk_Spr{"Yellow_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Amber_Flonk_Spr{"Amber_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Pink_Flonk_Spr{"Pink_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Purple_Flonk_Spr{"Purple_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Black_Flonk_Spr{"Black_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite White_Flonk_Spr{"White_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Zebra_Flonk_Spr{"Zebra_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Rainbow_Flonk_Spr{"Rainbow_Flonk_Spr", 30, 36, Shape::disc, 9};
const Sprite Prismatic_Flonk_Spr{"Prismatic_Flonk_Spr", 30, 36, Shape::disc, 9};

const Sprite Shielded_Mini_Zudo_Spr{"Shielded_Mini_Zudo_Spr", 50, 32};
const Sprite Shielded_Zudo_Spr{"Shielded_Zudo_Spr", 72, 44};
const Sprite Shielded_BFB_Spr{"Shielded_BFB_Spr", 92, 56};
const Sprite Shielded_ZOMG_Spr{"Shielded_ZOMG_Spr", 104, 62};
const Sprite Shielded_HTA_Spr{"Shielded_HTA_Spr", 54, 54, Shape::disc};
const Sprite Shielded_DDT_Spr{"Shielded_DDT_Spr", 76, 40};
const Sprite Shielded_BRC_Spr{"Shielded_BRC_Spr", 80, 52};

constexpr LayerRow rows[] = {
    // code, look, juice, scale, speed, under static, shield
    {1, &Red_Flonk_Spr, 0xff5a5f, 0.9, 1.6, 1.6, 1},
    {1.5, &Orange_Flonk_Spr, 0xffa24a, 1, 2.2, 2, 2},
    {2, &Blue_Flonk_Spr, 0x6c95ff, 0.95, 2, 2, 2},
    {2.5, &Cyan_Flonk_Spr, 0x8cecff, 1.05, 2.6, 2.4, 4},
    {3, &Green_Flonk_Spr, 0x66d070, 1, 2.4, 2.4, 3},
    {3.5, &Lime_Flonk_Spr, 0xd0ff6a, 1.1, 3, 2.8, 6},
    {4, &Yellow_Flonk_Spr, 0xffee70, 1.05, 4.4, 4.4, 4},
    {4.5, &Amber_Flonk_Spr, 0xe8a53c, 1.15, 5, 4.8, 8},
    {5, &Pink_Flonk_Spr, 0xff9fce, 1.1, 4.8, 4.8, 5},
    {5.5, &Purple_Flonk_Spr, 0xb07cf0, 1.2, 5.4, 5.2, 10},
    {6, &Black_Flonk_Spr, 0x7d7890, 0.85, 2.4, 2.4, 8},
    {6.1, &White_Flonk_Spr, 0xffffff, 0.85, 2.8, 2.8, 8},
    {6.5, &Black_Flonk_Spr, 0x7d7890, 0.95, 3, 2.8, 8},  // what a worn prismatic passes through
    {7, &Zebra_Flonk_Spr, 0xd8d6e0, 1.15, 2.8, 2.8, 11},
    {7.5, &Zebra_Flonk_Spr, 0xd8d6e0, 1.25, 3.4, 3.2, 11},
    {8, &Rainbow_Flonk_Spr, 0xff9a5a, 1.2, 3.8, 3.6, 15},
    {8.5, &Prismatic_Flonk_Spr, 0xd8b8ff, 1.3, 4.4, 4, 30},
    {18, &Ceramic_Flonk_Spr, 0xe08a55, 1.25, 3.8, 3.2, 25, nullptr, 1},
    {48, &Brick_Flonk_Spr, 0xd06a5a, 1.3, 2.5, 2.5, 55, nullptr, 2},
    {68.5, &Shielded_HTA_Spr, 0xbff0ff, 1.25, 1.8, 1.8, 75.5, &Shielded_HTA_Spr, 3.5, 60},
    {93, &Shielded_Mini_Zudo_Spr, 0xbff0ff, 1.3, 2.1, 2.1, 100, &Shielded_Mini_Zudo_Spr, 3, 75},
    {348, &Shielded_Zudo_Spr, 0xbff0ff, 1.3, 1.5, 1.5, 355, &Shielded_Zudo_Spr, 4, 300},
    {351, &Shielded_DDT_Spr, 0xbff0ff, 1.25, 4, 4, 358, &Shielded_DDT_Spr, 5.5, 303},
    {593, &Shielded_BRC_Spr, 0xbff0ff, 1.35, 1, 1, 600, &Shielded_BRC_Spr, 4.5, 500},
    {1248, &Shielded_BFB_Spr, 0xbff0ff, 1.4, 1.15, 1.15, 1255, &Shielded_BFB_Spr, 5, 900},
    {5248, &Shielded_ZOMG_Spr, 0xbff0ff, 1.5, 0.95, 0.95, 5255, &Shielded_ZOMG_Spr, 6, 4000},
};

}  // namespace

const Sprite Ceramic_Flonk_Spr{"Ceramic_Flonk_Spr", 32, 38, Shape::disc, 15};
const Sprite Brick_Flonk_Spr{"Brick_Flonk_Spr", 34, 40, Shape::disc, 15};

const LayerRow* layer_row(double code) {
    auto found = std::ranges::find_if(rows, [&](const LayerRow& row) { return same_code(row.code, code); });
    return found == std::end(rows) ? nullptr : found;
}

std::uint32_t juice_of(const Instance& flonk) {
    auto worn = std::ranges::find(rows, flonk.sprite, &LayerRow::sprite);
    return worn == std::end(rows) ? 0xffffff : worn->juice;
}
