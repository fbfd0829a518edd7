#include "screens/icons.h"

const Sprite Heart_Icon{"Heart_Icon"}, Coin_Icon{"Coin_Icon"}, Star_Icon{"Star_Icon"}, Flag_Icon{"Flag_Icon"},
    Lock_Icon{"Lock_Icon"}, Cross_Icon{"Cross_Icon"}, Tick_Icon{"Tick_Icon"}, Bolt_Icon{"Bolt_Icon"};
const Sprite Play_Icon{"Play_Icon"}, Again_Icon{"Again_Icon"}, Leave_Icon{"Leave_Icon"},
    Back_Icon{"Back_Icon"};
const Sprite Music_Icon{.name = "Music_Icon", .frames = 2}, Sound_Icon{.name = "Sound_Icon", .frames = 2},
    Screen_Icon{.name = "Screen_Icon", .frames = 2};
const Sprite XP_Icon{"XP_Icon"}, Monkeymoney_Icon{"Monkeymoney_Icon"}, QV_Icon{"QV_Icon"};
const Sprite Medal_Icon{"Medal_Icon"}, Gear_Icon{"Gear_Icon"}, Endless_Icon{"Endless_Icon"};
const Sprite Strong_Icon{"Strong_Icon"}, Squeeze_Icon{"Squeeze_Icon"}, Skip_Icon{"Skip_Icon"},
    Skull_Icon{"Skull_Icon"};
const Sprite Here_Icon{"Here_Icon"}, Sprig_Icon{"Sprig_Icon"};
