// What the tabs of the career screen open.
#pragma once
#include "career/shop.h"
#include "screens/layout.h"

constexpr Box career_page = shrunk({8, 128, 1008, 440}, 12);  // on the board

// The box is where it will stand once the shop has slid in.
Instance& put_on_page(Game&, const Instance& shop, const Kind&, Box at_rest, double count = 0);

void show_family(Game&, const Instance& shop, Family);  // the tiers that it sells
void show_wares(Game&, const Instance& shop, decltype(Ware::sort));
extern const Kind Achieve_Control;  // shows records and medals

void draw_way_to_rank(const Career&, const Box&, Canvas&);  // the end of a run shows it too
