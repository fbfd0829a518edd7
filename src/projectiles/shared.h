// What several families of shots share: ways to fly and to choose a way, and rows that they have in common.
#pragma once
#include "core/routines.h"
#include "projectiles/shot.h"

#include <span>
#include <utility>

// --- ways to fly

void fly_in_a_loop(Game&, Instance& shot);  // back to whoever threw it
void go_with_pointer(Game&, Instance&);
bool come_to_press(Game&, Instance& marker);  // in `any_press`; false: that press was not on the field
void chase_pointer(Game&, Instance& shot);    // step by step, around the walls
void aim_at_pointer(Game&, Instance& shot, double speed, double spread = 0);
void jump_anywhere(Game&, Instance& shot);
void rebound(Game&, Instance& shot);  // off the walls

// Sets out for the nearest marker of an ability; false: there is none.
bool head_for_marker(Game&, Instance& shot, const Kind& marker, double speed);

// --- enemies

// The categories in which a shot looks for prey, in order. Hidden flonks count only if it can pop them.
std::span<const Kind* const> categories_seen_by(const Instance& shot);
bool has_hit(const Instance& shot, const Instance& flonk);
Instance* unhit_enemy(const Game&, const Instance& shot, double reach);  // the first that it finds

bool one_of(const Instance& flonk, std::span<const Kind* const> kinds);

void win_life(Game&, double chances);  // one in so many

// --- state

struct Whirl {  // how far it has turned what it throws
    double degrees = 0;
};

struct Once {  // for what it does only the first time
    bool done = false;
};
inline bool first_time(Instance& shot) { return !std::exchange(own<Once>(shot).done, true); }

struct Closing {  // it has chosen its prey, and goes for it
    bool closein = false;
};

// --- rows

constexpr double on_the_road = 5, above_all = -60;  // depths
constexpr int whirl_frames = 8;                     // of a picture that whirls by itself

// A hit of one frame that finds everybody. Each is a new shot, so it hits the same flonks again.
Throw pulse(const Kind&, double LP, double PP, double scale = 0, Meeting also = nullptr);

// Sweeps a half circle around its wielder.
constexpr double clockwise = -36, counterclockwise = 36;
Kind swing(const char* name, const Picture&, double turns, ShotRow);

// Slides to a stop on the road and waits there, even with no pierce left.
Kind pile(const char* name, const Kind* channel, const Picture&, ShotRow);

// Grows where it is made, then drifts towards the marker of its ability and hits everybody in every frame.
Kind drifting_bomb(const char* name, const Kind& hits);

// Follows the pointer until the player presses.
Kind cursor(const char* name, Event press);
