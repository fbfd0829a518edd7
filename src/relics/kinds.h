// What no run creates any more. These kinds stay, whole and tested, because living ones still name them and
// a room or the developer's panel can put any of them on the field.
#pragma once
#include "runtime/kind.h"

// Signposts on the ground, which led flonks before there were lanes.
extern const Kind FlonkPath;              // the guide line between them
extern const Kind Up, Down, Left, Right;  // go that way
extern const Kind Warp1, Conveyor;
extern const Kind Marker_Flonk;    // the parent of those who follow them
extern const Kind Funds_Checkers;  // counts their ends for the cobra that it stands beside

// Towers from before the families.
extern const Kind Darter_Monkey, Darterer_Monkey;
extern const Kind Blank_Tower_0M, Blank_Tower_1M, Blank_Tower_2M;
extern const Kind Blank_Tower_3L, Blank_Tower_3M, Blank_Tower_3R;
extern const Kind Blank_Tower_3L_Alt, Blank_Tower_3M_Alt, Blank_Tower_3R_Alt;
extern const Kind Cobra, Wired_Funds_Cobra, SM_X1, SM_X2;

// Odds and ends around the towers.
extern const Kind Woosh;                        // a gust that hurries whom it touches
extern const Kind Pile_Place, Pineapple_Place;  // cursors of what was put on the road itself

// The blimps of older days.
extern const Kind Zudo_Class, HTA, Camo_Zudo_Class, Mini_Zudo, Zudo, BFB, BRC, DDT, LPZ, Zomg, OMEGA;
extern const Kind Shielded_Mini_Zudo, Super_Shielded_Mini_Zudo, Shielded_Zudo;
extern const Kind Projectile_Shield, Stun_Shot_100_Proj;  // the weapons of that LPZ
extern const Kind Trig, Stund;                            // and what one of them seeks

// Other enemies that nobody sends.
extern const Kind Tree_Flonk, Sapling_Flonk, Glued_Red_Flonk, Slow_Red_Flonk, Crazy_Red_Flonk, RedBlue_Flonk,
    RedBlueGreen_Flonk;
extern const Kind Red_Blue_pop;  // between the last two
extern const Kind Trojan_Standby, Projectile_Horror, Familiar_Flonk;

// The shots of older days.
extern const Kind Normal_Projectile, Lead_Projectile, Snipe, Glue_Projectile, Camo_Lead, Cobra_Shot_Proj,
    Spark;
extern const Kind Lazer, Magic, Ultra_Fire_Proj, Smite, Fireball, Laser, Mortar_Shell, Target, Bombardment;
extern const Kind Golden_Shot_Proj, Golden_Flechette_Proj, Multi_Explosion, Zudo_Boom_Proj, Grilled_Pineapple;
extern const Kind Shard_Bolt, Shield_Blast, Maelstrom_Proj, naw, Droopy_Cloud;
