// What the tabs of the career screen open. Everything on a page stands on its board and goes with it.
#pragma once
#include "career/shop.h"
#include "screens/layout.h"

constexpr Box career_page = shrunk({8, 128, 1008, 440}, 12);  // on the board

void show_family(Game&, const Instance& board, Family);  // the tiers that it sells
void show_wares(Game&, const Instance& board, decltype(Ware::sort));
void show_records(Game&, const Instance& board);

void draw_way_to_rank(const Career&, const Box&, Canvas&);  // the end of a run shows it too
