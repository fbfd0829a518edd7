// The areas that villages spread. Each lifts the towers that it touches to a floor, and none undoes that.
#pragma once
#include "core/game.h"

extern const Kind Influencer;              // the parent of all: a disk that is touched, but not seen
constexpr double influencer_radius = 100;  // at scale 1

extern const Kind Pop_Area_Influencer, Popx2, Speed_Area_Influencer, Speedx2;
extern const Kind Camo_Area_Influencer, Intelligence_Area_Influencer;
extern const Kind Arm_Call;
