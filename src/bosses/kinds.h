// The bosses and their henchmen by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Bounty;      // the parent of every boss
extern const Kind Wind_Maker;  // the group of the flying ones
extern const Kind Misleader;   // the group of those who lead flonks onto the lanes of other tracks
extern const Kind Boss_Wreck;  // what blows up, piece by piece, where a great one has died

extern const Kind Big_Bully_Flonk, Big_Bully_Flonk_Pink, Big_Rage_Flonk, Big_Bully_Rage, Rage_God, Quib_Flonk;
extern const Kind Big_Bully_Flonk_Red, Big_Bully_Flonk_Blue, Big_Bully_Flonk_Green, Big_Bully_Flonk_Yellow;
extern const Kind Big_No_Win, Fire_Finger;

extern const Kind Super_Flonk, Super_Duper_Flonk, Super_Villain_Flonk, Super_Flonk_2, Super_Flonk_3;
extern const Kind Super_Punch_Flonk, Stun_Energy;

extern const Kind UFO_Flonk, UFO_No_Win, UFO_Flonk_2, Mothership, Mothership_Spawn;
extern const Kind UFO_spiral, UFO_Big_Spiral, UFO_spiral_No, UFO_shield_no, Ufo_drain;

extern const Kind Clown_Flonk, Joker_Flonk, Demon_Clown, Demon_Clown_II, Trickster_God;
extern const Kind Star_Ball, Bomb_Ball, Hungry_Hungry_Flonk, Monkey_Terror, Joker_Effect;

extern const Kind Blooming_Flonk, Sprout_Flonk, Monkey_Eater, Eternal_Spring_Flonk;

extern const Kind Track_Crawler, Widow_Flonk;
extern const Kind Spider_Flonk, Spider_Flonk_II;  // out of egg sacs

extern const Kind The_Mother, The_Queen, Monster_Mom, Monster_Queen, Creep_Flonk, Eye_Flonk, Weird_Flonk;

extern const Kind Mighty_Zudo, Mighty_Zudo_2, Mighty_Fist, Mightiest_Zudo;

extern const Kind Knight_Flonk, White_Knight, Paladin_Flonk, Parade_Flonk, Light_Ball, Fly_Ball;

extern const Kind Worm_Flonk, Lead_Worm_Flonk, Jumbo_Worm_Flonk, Lumbo_Worm_Flonk, Titanium_Worm_Flonk;

extern const Kind Flying_Flonk, Higher_Flonk, Awoken_Flonk, Almighty_Flonk, Wind_Gust, Undying_Flonk;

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
extern const Kind Vek_Beam;

extern const Kind Patrol_Flonk_Branch;
