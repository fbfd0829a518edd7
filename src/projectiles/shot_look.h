// How shots are drawn, so that a hail of them hides nobody and no blast hurts the eyes.
#pragma once
#include "core/game.h"

void draw_shot(const Game&, const Instance& shot, Canvas&);
void feed_fire(Game&, Instance& blast);  // every frame, so that it is seen
