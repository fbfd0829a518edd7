// Clouds that turn enemies into paper, gold or diamond.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Paper_Cloud = shot("Paper_Cloud", nullptr, disc(84, 8), {.timer = 1, .frame_speed = 1});
const Kind Gold_Splash = shot("Gold_Splash", nullptr, disc(84, 8), {.timer = 1, .frame_speed = 1});
const Kind Diamond_Splash = shot("Diamond_Splash", nullptr, disc(84, 8), {.timer = 1, .frame_speed = 1});
