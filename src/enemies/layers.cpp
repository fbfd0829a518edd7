#include "enemies/layers.h"

#include "enemies/armour.h"
#include "enemies/blimps.h"
#include "enemies/kinds.h"

#include <algorithm>

namespace {

using namespace layer_code;

Sprite colour(const char* name) {
    constexpr int variants = 9;
    return {.name = name, .width = 30, .height = 36, .shape = Shape::disc, .frames = variants};
}
const Sprite Red_Flonk_Spr = colour("Red_Flonk_Spr");
const Sprite Orange_Flonk_Spr = colour("Orange_Flonk_Spr");
const Sprite Blue_Flonk_Spr = colour("Blue_Flonk_Spr");
const Sprite Cyan_Flonk_Spr = colour("Cyan_Flonk_Spr");
const Sprite Green_Flonk_Spr = colour("Green_Flonk_Spr");
const Sprite Lime_Flonk_Spr = colour("Lime_Flonk_Spr");
const Sprite Yellow_Flonk_Spr = colour("Yellow_Flonk_Spr");
const Sprite Amber_Flonk_Spr = colour("Amber_Flonk_Spr");
const Sprite Pink_Flonk_Spr = colour("Pink_Flonk_Spr");
const Sprite Purple_Flonk_Spr = colour("Purple_Flonk_Spr");
const Sprite Black_Flonk_Spr = colour("Black_Flonk_Spr");
const Sprite White_Flonk_Spr = colour("White_Flonk_Spr");
const Sprite Zebra_Flonk_Spr = colour("Zebra_Flonk_Spr");
const Sprite Rainbow_Flonk_Spr = colour("Rainbow_Flonk_Spr");
const Sprite Prismatic_Flonk_Spr = colour("Prismatic_Flonk_Spr");

// 6.5 and 7.5 are never sent: an ill prismatic passes through them.
constexpr LayerRow colours[] = {
    {.code = red, .sprite = &Red_Flonk_Spr, .juice = 0xff5a5f, .scale = 0.9, .speed = 1.6},
    {.code = orange, .sprite = &Orange_Flonk_Spr, .juice = 0xffa24a, .scale = 1, .speed = 2.2},
    {.code = blue, .sprite = &Blue_Flonk_Spr, .juice = 0x6c95ff, .scale = 0.95, .speed = 2},
    {.code = cyan, .sprite = &Cyan_Flonk_Spr, .juice = 0x8cecff, .scale = 1.05, .speed = 2.6},
    {.code = green, .sprite = &Green_Flonk_Spr, .juice = 0x66d070, .scale = 1, .speed = 2.4},
    {.code = lime, .sprite = &Lime_Flonk_Spr, .juice = 0xd0ff6a, .scale = 1.1, .speed = 3},
    {.code = yellow, .sprite = &Yellow_Flonk_Spr, .juice = 0xffee70, .scale = 1.05, .speed = 4.4},
    {.code = amber, .sprite = &Amber_Flonk_Spr, .juice = 0xe8a53c, .scale = 1.15, .speed = 5},
    {.code = pink, .sprite = &Pink_Flonk_Spr, .juice = 0xff9fce, .scale = 1.1, .speed = 4.8},
    {.code = purple, .sprite = &Purple_Flonk_Spr, .juice = 0xb07cf0, .scale = 1.2, .speed = 5.4},
    {.code = black, .sprite = &Black_Flonk_Spr, .juice = 0x7d7890, .scale = 0.85, .speed = 2.4},
    {.code = white, .sprite = &White_Flonk_Spr, .juice = 0xffffff, .scale = 0.85, .speed = 2.8},
    {.code = 6.5, .sprite = &Black_Flonk_Spr, .juice = 0x7d7890, .scale = 0.95, .speed = 3},
    {.code = zebra, .sprite = &Zebra_Flonk_Spr, .juice = 0xd8d6e0, .scale = 1.15, .speed = 2.8},
    {.code = 7.5, .sprite = &Zebra_Flonk_Spr, .juice = 0xd8d6e0, .scale = 1.25, .speed = 3.4},
    {.code = rainbow, .sprite = &Rainbow_Flonk_Spr, .juice = 0xff9a5a, .scale = 1.2, .speed = 3.8},
    {.code = prismatic, .sprite = &Prismatic_Flonk_Spr, .juice = 0xd8b8ff, .scale = 1.3, .speed = 4.4},
};

LayerRow row_of(double code, const Kind& kind) {
    LayerRow row{.code = code, .sprite = kind.sprite, .kind = &kind};
    if (const ArmourRow* its = find_row<ArmourRow>(kind)) {
        row.juice = its->look.dust;
        row.scale = its->look.scale;
        row.speed = its->speed;
        row.bigflonk = its->bigflonk;
        row.armour = its->armour;
    }
    if (const BlimpRow* its = find_row<BlimpRow>(kind)) {
        row.scale = its->look.scale;
        row.speed = its->speed.usually;
        row.bigflonk = its->bigflonk;
        row.shell = its->shell;
    }
    return row;
}

// Made on first use, since it reads kinds of other files.
std::span<const LayerRow> heavies() {
    static const LayerRow rows[] = {
        row_of(ceramic, Ceramic_Flonk_Branch),
        row_of(brick, Brick_Flonk_Branch),
        row_of(HTA, HTA_Branch),
        row_of(mini, Mini_Zudo_Branch),
        row_of(rocket, Rocket_Blimp_Branch),
        row_of(LPZ, LPZ_Branch),
        row_of(ZUDO, Zudo_Branch),
        row_of(DDT, DDT_Branch),
        row_of(BRC, BRC_Branch),
        row_of(storm_LPZ, Storm_LPZ_Branch),
        row_of(BFB, BFB_Branch),
        row_of(mega_BRC, Mega_BRC_Branch),
        row_of(deadly_DDT, Deadly_DDT_Branch),
        row_of(called_deadly_DDT, Deadly_DDT_Branch),
        row_of(ZOMG, ZOMG_Branch),
        row_of(prismatic_HTA, Prismatic_HTA_Branch),
        row_of(party, The_Party_Blimp_Branch),
    };
    return rows;
}

}  // namespace

const LayerRow* layer_row(double code) {
    return find_code(code < colours_below ? std::span<const LayerRow>(colours) : heavies(), code);
}

// Asked twice a frame for every flonk: it looks from the whole code on.
const LayerRow* colour_row(double code) {
    static constexpr auto first_of = [] {
        std::array<int, static_cast<int>(colours_below)> places = {};
        for (int n = std::size(colours); n-- > 0;) places[static_cast<int>(colours[n].code)] = n;
        return places;
    }();
    const double reached = code + 1e-5;
    if (!(reached > red)) return nullptr;
    const LayerRow* row = &colours[first_of[static_cast<int>(std::min(reached, rainbow))]];
    while (row + 1 != std::end(colours) && row[1].code < reached) row++;
    return row;
}

std::uint32_t juice_of(const Instance& flonk) {
    if (const ArmourRow* armour = find_row<ArmourRow>(flonk)) return armour->look.dust;
    auto worn = std::ranges::find(colours, flonk.sprite, &LayerRow::sprite);
    return worn == std::end(colours) ? 0xffffff : worn->juice;
}
