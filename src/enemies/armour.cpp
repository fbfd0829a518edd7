// Ceramics, bricks and blimps.
#include "core/kinds.h"
#include "enemies/kinds.h"

const Kind Ceramic_Flonk_Branch{.name = "Ceramic_Flonk_Branch", .parent = &Flonk, .groups = {&Normal}};
const Kind Brick_Flonk_Branch{.name = "Brick_Flonk_Branch", .parent = &Flonk, .groups = {&Normal}};
const Kind Mini_Zudo_Branch{
    .name = "Mini_Zudo_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind Zudo_Branch{.name = "Zudo_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind BFB_Branch{.name = "BFB_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind ZOMG_Branch{.name = "ZOMG_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind HTA_Branch{.name = "HTA_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind DDT_Branch{.name = "DDT_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
const Kind BRC_Branch{.name = "BRC_Branch", .parent = &Flonk, .groups = {&Normal, &Zudo_Class_Flonks}};
