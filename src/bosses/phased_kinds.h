// The bosses that change during a fight, or come as a chain, by name.
#pragma once
#include "runtime/kind.h"

// Horrors stand chained on the field from the start. Those of the rushes (X) stand where they are made.
extern const Kind Begotten_Flonk_A, Begotten_Flonk_B, Darkness_Flonk_A, Darkness_Flonk_B;
extern const Kind Demon_Flonk_A, Demon_Flonk_B, Non_Demon_A, Non_Demon_B, True_Horror;
extern const Kind Non_Main_Chain_A, Non_Main_Chain_B;
extern const Kind Horror_Flonk_X, Dark_Flonk_X, Demon_Flonk_X, True_Horror_X;
extern const Kind Demon_Flonk, Demon_Spirit, Soul_Eater, Destruction;

extern const Kind tDoM_Phase_Zero, tDoM, tDoM_Phase_Two;
extern const Kind Destroyer_Blade, Destroyer_Missile, DEATH_EXPLOSION;

extern const Kind Terrible_1, Terrible_2, Terrible_3, Terrible_4, Emoji_God;
extern const Kind Emoji_Flonk, DDT_Terrible, HTA_Terrible;

extern const Kind Moon_UFO, Shield_Moon_UFO, Lunatic_Flonk, mMmZudo, Darkside_Blimp, Moon_God, Moon_Father;
extern const Kind Space_Ball, Moon_Punch;

extern const Kind Flonk_Vek_Phase_1, Flonk_Vek_Phase_2, Vek_s_Birthday_Nightmare;

constexpr int moon_mission = 12;  // its steps are the lunatic, the dark side and Vek

extern const Sprite sprite798;  // all that is seen of one who is between two places
