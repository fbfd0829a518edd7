// Where an object can be touched, and the four distances of the game.
#pragma once
#include "runtime/canvas.h"

struct Outline {  // a disc, or a box that may be turned
    Point centre;
    double half_width, half_height;
    double cosine = 1, sine = 0;
    bool disc = false;
    double radius() const { return (half_width + half_height) / 2; }
};
Outline outline(const Instance&);            // it must have a sprite
Outline outline_at(const Instance&, Point);  // if it stood there
Box bounds(const Outline&);                  // the upright box around it
bool meet(const Outline&, const Outline&);

bool touchable(const Instance&);
Box bounds(const Instance&);
bool overlap(const Instance&, const Instance&);                  // shape against shape
bool overlap_at(const Instance&, Point, const Instance& other);  // if it stood there

double distance(const Instance&, const Instance&);  // centre to centre
double gap(const Instance&, const Instance&);       // between the boxes, 0 when they touch
double gap(const Box&, const Box&);
bool circle_meets(Point centre, double radius, const Instance&);  // circle against shape
double distance_to_box(Point, const Instance&);                   // point to box, 0 inside

double direction_to(const Instance& from, const Instance& to);
