// The look of a track, drawn by the game from its map: ground, water, path, scenery and light.
#pragma once
#include "tracks/track.h"

// The field of a track, as large as the box: the ground of a run or the small picture in a list.
void draw_track(Canvas&, const Track&, const Box&);
// The whole view that a run is seen in; the field lies in it where the rules put it.
void draw_ground(Canvas&, const Track&);
std::string key_of_ground(std::string_view track);  // under which the canvas keeps that picture
// Nothing is seen of these two: the picture is painted ahead, so that it is there when it is drawn.
void prepare_track(Canvas&, const Track&, const Box&);
void prepare_ground(Canvas&, const Track&);
// Sparks that drift along a lane as the frames go by.
void draw_sparks(Canvas&, const Route& lane, double frame);

std::string track_picture(const Track&, const Box& part);  // as an SVG text
