/*
 * Answers what a layer code stands for: look, speed, contents, shield and lives. Codes below 9 are
 * looked up in a constant table of colours, higher ones in a table filled on the first call from
 * the kinds' armour and blimp rows. layer_row wants a matching code, while colour_row settles for
 * the nearest colour beneath. lives_of follows what each row holds, and juice_of goes by the
 * sprite worn, not by the code.
 */
#include "enemies/layers.h"

#include "core/targeting.h"
#include "enemies/armour.h"
#include "enemies/blimps.h"
#include "enemies/breaks.h"
#include "enemies/kinds.h"

#include <algorithm>

namespace {

using namespace layer_code;

Sprite colour(const char* name) {
    // One frame for each variant code from plain, 0, to regrow_tattered, 8; the shield codes 12
    // and 13 lie beyond this strip.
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
    {.code = red,
     .sprite = &Red_Flonk_Spr,
     .juice = 0xff5a5f,
     .scale = 0.9,
     .speed = 1.6,
     .shield = {.cap = 1}},
    {.code = orange,
     .sprite = &Orange_Flonk_Spr,
     .juice = 0xffa24a,
     .scale = 1,
     .speed = 2.2,
     .holds = {3, red},
     .shield = {.cap = 2, .frame = 11, .charged = 2}},
    {.code = blue,
     .sprite = &Blue_Flonk_Spr,
     .juice = 0x6c95ff,
     .scale = 0.95,
     .speed = 2,
     .shield = {.cap = 2, .frame = 1}},
    {.code = cyan,
     .sprite = &Cyan_Flonk_Spr,
     .juice = 0x8cecff,
     .scale = 1.05,
     .speed = 2.6,
     .holds = {3, blue},
     .shield = {.cap = 4, .frame = 12, .charged = 2.4}},
    {.code = green,
     .sprite = &Green_Flonk_Spr,
     .juice = 0x66d070,
     .scale = 1,
     .speed = 2.4,
     .shield = {.cap = 3, .frame = 2}},
    {.code = lime,
     .sprite = &Lime_Flonk_Spr,
     .juice = 0xd0ff6a,
     .scale = 1.1,
     .speed = 3,
     .holds = {3, green},
     .shield = {.cap = 6, .frame = 13, .charged = 2.8}},
    {.code = yellow,
     .sprite = &Yellow_Flonk_Spr,
     .juice = 0xffee70,
     .scale = 1.05,
     .speed = 4.4,
     .shield = {.cap = 4, .frame = 3}},
    {.code = amber,
     .sprite = &Amber_Flonk_Spr,
     .juice = 0xe8a53c,
     .scale = 1.15,
     .speed = 5,
     .holds = {3, yellow},
     .shield = {.cap = 8, .frame = 14, .charged = 4.8}},
    {.code = pink,
     .sprite = &Pink_Flonk_Spr,
     .juice = 0xff9fce,
     .scale = 1.1,
     .speed = 4.8,
     .shield = {.cap = 5, .frame = 4}},
    {.code = purple,
     .sprite = &Purple_Flonk_Spr,
     .juice = 0xb07cf0,
     .scale = 1.2,
     .speed = 5.4,
     .holds = {3, pink},
     .shield = {.cap = 10, .frame = 15, .charged = 5.2}},
    {.code = black,
     .sprite = &Black_Flonk_Spr,
     .juice = 0x7d7890,
     .scale = 0.85,
     .speed = 2.4,
     .holds = {2, pink},
     .shield = {.cap = 8, .frame = 5}},
    {.code = white,
     .sprite = &White_Flonk_Spr,
     .juice = 0xffffff,
     .scale = 0.85,
     .speed = 2.8,
     .holds = {2, pink},
     .shield = {.cap = 8, .frame = 6}},
    {.code = 6.5,
     .sprite = &Black_Flonk_Spr,
     .juice = 0x7d7890,
     .scale = 0.95,
     .speed = 3,
     .holds = {3, black}},
    {.code = zebra,
     .sprite = &Zebra_Flonk_Spr,
     .juice = 0xd8d6e0,
     .scale = 1.15,
     .speed = 2.8,
     .holds = {2, black},
     .shield = {.cap = 11, .frame = 7}},
    {.code = 7.5,
     .sprite = &Zebra_Flonk_Spr,
     .juice = 0xd8d6e0,
     .scale = 1.25,
     .speed = 3.4,
     .holds = {3, zebra}},
    {.code = rainbow,
     .sprite = &Rainbow_Flonk_Spr,
     .juice = 0xff9a5a,
     .scale = 1.2,
     .speed = 3.8,
     .holds = {2, zebra},
     .shield = {.cap = 15, .frame = 8, .charged = 3.6}},
    {.code = prismatic,
     .sprite = &Prismatic_Flonk_Spr,
     .juice = 0xd8b8ff,
     .scale = 1.3,
     .speed = 4.4,
     .holds = {3, rainbow},
     .shield = {.cap = 30, .frame = 16, .charged = 4}},
};

// Looks in a plain shield; the blimps without a shield cap in heavy_rows have none here.
const Sprite Shielded_Mini_Zudo_Spr{.name = "Shielded_Mini_Zudo_Spr", .width = 50, .height = 32};
const Sprite Shielded_Zudo_Spr{.name = "Shielded_Zudo_Spr", .width = 72, .height = 44};
const Sprite Shielded_BFB_Spr{.name = "Shielded_BFB_Spr", .width = 92, .height = 56};
const Sprite Shielded_ZOMG_Spr{.name = "Shielded_ZOMG_Spr", .width = 104, .height = 62};
const Sprite Shielded_HTA_Spr{.name = "Shielded_HTA_Spr", .width = 54, .height = 54, .shape = Shape::disc};
const Sprite Shielded_DDT_Spr{.name = "Shielded_DDT_Spr", .width = 76, .height = 40};
const Sprite Shielded_BRC_Spr{.name = "Shielded_BRC_Spr", .width = 80, .height = 52};

// Completes a row from the kind's own tables. What the caller passes stays where the kind has no
// such table, and the LPZs depend on this, as their numbers sit in an LpzRow. Their bigflonk and
// shell are written out by hand below and must follow lpz.cpp.
LayerRow row_of(const Kind& kind, LayerRow row) {
    row.sprite = kind.sprite;
    row.kind = &kind;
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

}  // namespace

// Made on first use, since it reads kinds of other files.
std::span<const LayerRow> heavy_rows() {
    // The order is free, as find_code compares row by row, but of two rows with one code the later
    // would never be found. One kind may have several codes, as Deadly_DDT_Branch has.
    static const LayerRow rows[] = {
        row_of(Ceramic_Flonk_Branch, {.code = ceramic, .shield = {.cap = 25, .frame = 9, .charged = 3.2}}),
        row_of(Brick_Flonk_Branch, {.code = brick, .shield = {.cap = 55, .frame = 10}}),
        row_of(
            HTA_Branch,
            {.code = HTA, .shield = {.cap = 75.5, .frame = 4, .blimp = &Shielded_HTA_Spr, .capped = false}}),
        row_of(Mini_Zudo_Branch, {.code = mini, .shield = {.cap = 100, .blimp = &Shielded_Mini_Zudo_Spr}}),
        row_of(Rocket_Blimp_Branch, {.code = rocket}),
        row_of(LPZ_Branch, {.code = LPZ, .bigflonk = 6.5, .shell = 300}),
        row_of(Zudo_Branch, {.code = ZUDO, .shield = {.cap = 355, .frame = 1, .blimp = &Shielded_Zudo_Spr}}),
        row_of(DDT_Branch, {.code = DDT,
                            .shield = {.cap = 358, .frame = 5, .blimp = &Shielded_DDT_Spr, .capped = false}}),
        row_of(BRC_Branch, {.code = BRC,
                            .shield = {.cap = 600, .frame = 6, .blimp = &Shielded_BRC_Spr, .capped = false}}),
        row_of(Storm_LPZ_Branch, {.code = storm_LPZ, .bigflonk = 16.5, .shell = 1000}),
        row_of(BFB_Branch, {.code = BFB, .shield = {.cap = 1255, .frame = 2, .blimp = &Shielded_BFB_Spr}}),
        row_of(Mega_BRC_Branch, {.code = mega_BRC}),
        row_of(Deadly_DDT_Branch, {.code = called_deadly_DDT}),
        row_of(Deadly_DDT_Branch, {.code = deadly_DDT}),
        row_of(ZOMG_Branch, {.code = ZOMG, .shield = {.cap = 5255, .frame = 3, .blimp = &Shielded_ZOMG_Spr}}),
        row_of(Prismatic_HTA_Branch, {.code = prismatic_HTA, .lives = 13700}),
        row_of(The_Party_Blimp_Branch, {.code = party}),
    };
    return rows;
}

const LayerRow* layer_row(double code) {
    // The split falls in the gap between prismatic, 8.5, and ceramic, 18, so asking for a colour
    // never causes the heavy table to be made.
    return find_code(code < colours_below ? std::span<const LayerRow>(colours) : heavy_rows(), code);
}

double lives_of(double code) {
    if (code >= guest_code) return 0;
    const LayerRow* row = layer_row(code);
    if (!row) {
        // The margin keeps a code a hair under a whole number from dropping to the one below. The
        // nested call gets a whole number, so it cannot take this turn again.
        const double whole = std::floor(code + 1e-5);
        if (!same_code(code, whole)) return lives_of(whole);  // a 5.1 is a 5
        // Armour that has grown back stands one above its code.
        const bool grown = same_code(code, ceramic + 1) || same_code(code, brick + 1);
        // So 19 counts as a ceramic, 18, and 49 as a brick, 48. Another whole code without a row,
        // such as 12, counts as itself.
        return grown ? lives_of(code - 1) : std::max(0.0, whole);
    }
    if (row->lives > 0) return row->lives;
    // Only heavy rows name a kind. A pool that it lacks is 0, so both can be added without asking
    // which it has.
    if (row->kind) return row->armour + row->shell + lives_inside(*row->kind, code);
    // This ends because a colour holds only lower codes. Prismatic costs 1 + 3 * 47 = 142: rainbow
    // is 1 + 2 * 23, zebra 1 + 2 * 11, black 1 + 2 * 5, and pink, which names no contents, is its
    // own code, 5.
    return row->holds.code > 0 ? 1 + row->holds.number * lives_of(row->holds.code) : code;
}

// Asked twice a frame for every flonk: it looks from the whole code on.
const LayerRow* colour_row(double code) {
    // The place of the first row for each whole code. Running backwards lets the lowest place win,
    // so 6 leads to black and not to white. The colours must stay sorted, with a row for each
    // whole number from 1 to 8. Being made at compile time, it can already serve Layered_Flonk
    // while globals are set up.
    static constexpr auto first_of = [] {
        std::array<int, static_cast<int>(colours_below)> places = {};
        for (int n = std::size(colours); n-- > 0;) places[static_cast<int>(colours[n].code)] = n;
        return places;
    }();
    const double reached = code + 1e-5;
    // The negated test turns a NaN away too, before it can be cast to an index.
    if (!(reached > red)) return nullptr;
    // The cap at 8 keeps the index in range: a 12 starts at rainbow and walks on to prismatic. A
    // 6.7 starts at black, passes white and stops at 6.5, as 7 is not reached.
    const LayerRow* row = &colours[first_of[static_cast<int>(std::min(reached, rainbow))]];
    while (row + 1 != std::end(colours) && row[1].code < reached) row++;
    return row;
}

std::uint32_t juice_of(const Instance& flonk) {
    if (const ArmourRow* armour = find_row<ArmourRow>(flonk)) return armour->look.dust;
    // The first match is enough, since rows that share a sprite, such as 6 and 6.5, have the same
    // juice. A sprite that is no colour's gives white.
    auto worn = std::ranges::find(colours, flonk.sprite, &LayerRow::sprite);
    return worn == std::end(colours) ? 0xffffff : worn->juice;
}
