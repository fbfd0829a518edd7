// What lies on the shelves of the career screen.
#pragma once
#include "career/shop.h"

void show_family(Game&, Family);  // the tiers that it sells
void show_wares(Game&, decltype(Ware::sort));
void show_records(Game&);
void clear_shelves(Game&);

bool shows(const Game&, decltype(Ware::sort));
extern const Kind Record_Board;
