// The kinds that the whole game names: the parents of everything and the furniture of a track.
#pragma once
#include "runtime/kind.h"

// Enemies. The categories are groups through which towers and shots reach them.
extern const Kind Flonk;
extern const Kind Normal, Camo, Lead, CamoLead, Shield, Zudo_Class_Flonks;

// Damage channels: which of a flonk's contacts a shot sets off.
extern const Kind Projectile, Spike_Proj, Glue_Glob, Foam;
extern const Kind Spike_Pile;

// Towers.
extern const Kind Varada, Turrets, Water_Monkey, Agent;
extern const Kind Selectable;  // all that a press can select, also farms, villages and pads
extern const Kind Real_Range_Disk, Woosh, Upgrade_Sign;
extern const Kind Pile_Place, Pineapple_Place;  // cursors that place something on the road
extern const Kind Monkey_Village, Price_Area_Influencer, Priceagain;  // they lower prices around them

// Farms and their fruit.
extern const Kind Banana_Tree, Banana_Factory, Healthy_Bananas, Healthier_Bananas, Life_Insurance;
extern const Kind Banana, Super_Banana, Healthy_Banana, Healthier_Banana, Revenge_Banana, Blood_Banana;

// The track.
extern const Kind FlonkSpawn, End, Path, Tunnel, Wall, Block, Water_Place;

// The run.
extern const Kind Go, Freeplay_Go, auto_start_button, sell_tower_butt;
extern const Kind Failure, Victory, Freeplay_Ask, Flonks_Indicator, Wave_Panel;
