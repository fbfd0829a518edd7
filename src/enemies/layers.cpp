#include "core/kinds.h"
#include "enemies/kinds.h"
const Kind Normal_Flonk_Branch{.name = "Normal_Flonk_Branch", .parent = &Flonk, .groups = {&Normal}};
