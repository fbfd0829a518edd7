// The signs that stand for things: a heart for lives, a coin for money.
#pragma once
#include "runtime/sprite.h"

extern const Sprite Heart_Icon, Coin_Icon, Star_Icon, Flag_Icon, Lock_Icon, Cross_Icon, Tick_Icon, Bolt_Icon;
extern const Sprite Play_Icon, Again_Icon, Leave_Icon, Back_Icon, Pause_Icon, Up_Icon, Sights_Icon;
extern const Sprite XP_Icon, Monkeymoney_Icon, QV_Icon;
extern const Sprite Here_Icon, Sprig_Icon, Warning_Icon, Rays_Icon;
extern const Sprite Medal_Icon, Cup_Icon, Gear_Icon, Endless_Icon, Gift_Icon;
extern const Sprite Strong_Icon, Squeeze_Icon, Skip_Icon, Skull_Icon, Question_Icon;
extern const Sprite Music_Icon, Sound_Icon, Screen_Icon, Globe_Icon;
extern const Sprite Tower_Room_Icon, Trial_Icon, Rush_Icon;
extern const Sprite Switch_Icon;  // off and on
extern const Sprite Aim_Icon;     // a picture for each targeting mode
extern const Sprite Grade_Icon;   // a medal for each grade of tracks
