// The signs that stand for things: a heart for lives, a coin for money.
#pragma once
#include "runtime/sprite.h"

extern const Sprite Heart_Icon, Coin_Icon, Star_Icon, Flag_Icon, Lock_Icon, Cross_Icon, Tick_Icon, Bolt_Icon;
extern const Sprite Play_Icon, Again_Icon, Leave_Icon, Back_Icon;
extern const Sprite XP_Icon, Monkeymoney_Icon, QV_Icon;
extern const Sprite Here_Icon, Sprig_Icon;
extern const Sprite Medal_Icon, Gear_Icon, Endless_Icon;
extern const Sprite Strong_Icon, Squeeze_Icon, Skip_Icon, Skull_Icon;
extern const Sprite Music_Icon, Sound_Icon, Screen_Icon;  // the second picture is switched off
