/*
 * Defines the icons that the screens share, each a constant sprite that carries its own name as
 * text. The header must be included here: a constant at namespace level is private to its source
 * unless it was declared extern before, and the other screens would then fail to link.
 */
#include "screens/icons.h"

const Sprite Heart_Icon{"Heart_Icon"}, Coin_Icon{"Coin_Icon"}, Star_Icon{"Star_Icon"}, Flag_Icon{"Flag_Icon"},
    Lock_Icon{"Lock_Icon"}, Cross_Icon{"Cross_Icon"}, Tick_Icon{"Tick_Icon"}, Bolt_Icon{"Bolt_Icon"};
const Sprite Play_Icon{"Play_Icon"}, Again_Icon{"Again_Icon"}, Leave_Icon{"Leave_Icon"},
    Back_Icon{"Back_Icon"}, Pause_Icon{"Pause_Icon"}, Up_Icon{"Up_Icon"}, Sights_Icon{"Sights_Icon"};
const Sprite XP_Icon{"XP_Icon"}, Monkeymoney_Icon{"Monkeymoney_Icon"}, QV_Icon{"QV_Icon"};
const Sprite Here_Icon{"Here_Icon"}, Sprig_Icon{"Sprig_Icon"}, Warning_Icon{"Warning_Icon"},
    Rays_Icon{"Rays_Icon"};
const Sprite Medal_Icon{"Medal_Icon"}, Cup_Icon{"Cup_Icon"}, Gear_Icon{"Gear_Icon"},
    Endless_Icon{"Endless_Icon"}, Gift_Icon{"Gift_Icon"};
const Sprite Strong_Icon{"Strong_Icon"}, Squeeze_Icon{"Squeeze_Icon"}, Skip_Icon{"Skip_Icon"},
    Skull_Icon{"Skull_Icon"}, Question_Icon{"Question_Icon"};
const Sprite Music_Icon{"Music_Icon"}, Sound_Icon{"Sound_Icon"}, Screen_Icon{"Screen_Icon"},
    Globe_Icon{"Globe_Icon"};
const Sprite Tower_Room_Icon{"Tower_Room_Icon"}, Trial_Icon{"Trial_Icon"}, Rush_Icon{"Rush_Icon"};
const Sprite Switch_Icon{.name = "Switch_Icon", .frames = 2};
// One more targeting mode needs one more picture, and this count raised with it.
const Sprite Aim_Icon{.name = "Aim_Icon", .frames = 5};
const Sprite Grade_Icon{.name = "Grade_Icon", .frames = 4};
