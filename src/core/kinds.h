// The kinds that the whole game names: the parents of everything and the furniture of a track.
#pragma once
#include "runtime/kind.h"

// Enemies. The categories are groups through which towers and shots reach them.
extern const Kind Flonk;
extern const Kind Normal, Camo, Lead, CamoLead, Shield, Zudo_Class_Flonks;

// Damage channels: which of a flonk's contacts a shot sets off.
extern const Kind Projectile, Spike_Proj, Glue_Glob, Foam;
extern const Kind Spike_Pile;

// What a tower or a unit is. Each is a group that stands in those below that reach it.
extern const Kind Land_Tower, Water_Monkey;  // the ordinary ones; subs and ships
extern const Kind Aircraft;                  // and whatever else is stunned and helped, but has no tile
extern const Kind Building;                  // farms, villages, pads
extern const Kind Healer, Summoner;          // the healing line; the line of the Necromancer
extern const Kind Agent, Turrets;

// What can happen to it.
extern const Kind Varada;        // stun shots, hearts, potions, the call to arms; a wave's end ends its stun
extern const Kind Selectable;    // it is deselected with the others, and sold while selected
extern const Kind Sharpenable;   // villages give it pierce and intelligence
extern const Kind Drummable;     // villages give it speed and an eye for camouflage
extern const Kind Mothers_Prey;  // a mother's pulse stuns it
extern const Kind Shufflable;    // a boss moves it to another place
extern const Kind Crushable;     // a temple beside it is its end

extern const Kind Defender;  // the parent of towers and units: the pointer shows its reach
extern const Kind Real_Range_Disk, Upgrade_Sign;
extern const Kind Monkey_Village, Price_Area_Influencer, Priceagain;  // they lower prices around them

// Farms and their fruit.
extern const Kind Banana_Tree, Banana_Factory, Healthy_Bananas, Healthier_Bananas, Life_Insurance;
extern const Kind Banana, Super_Banana, Healthy_Banana, Healthier_Banana, Revenge_Banana, Blood_Banana;

// The track.
extern const Kind FlonkSpawn, End, Path, Tunnel, Wall, Block, Water_Place;

// The run.
extern const Kind Go, Freeplay_Go, auto_start_button, sell_tower_butt;
extern const Kind Failure, Victory, Freeplay_Ask, Flonks_Indicator, Wave_Panel;

// Size classes, as `bigflonk` tells them.
constexpr double smallest_blimp = 3, smallest_boss = 10000;
