// What the tabs of the career screen open.
#pragma once
#include "career/shop.h"
#include "screens/menu_parts.h"

constexpr Box career_page = shrunk({8, 128, 1008, 440}, 12);  // on the board

// The box is where it will stand once the shop has slid in.
Instance& put_on_page(Game&, const Instance& shop, const Kind&, Box at_rest, double count = 0);

constexpr double counter_width = 290;
constexpr Box shop_shelf{career_page.x, career_page.y, career_page.width - counter_width - 10,
                         career_page.height};

extern const Kind Page_Board;
void show_families(Game&, const Instance& shop);
void show_tiers(Game&, const Instance& shop, Family, const Box& shelf);
void show_wares(Game&, const Instance& shop, decltype(Ware::sort));
void show_records(Game&);

bool is_tier_of(const Ware&, Family);
Progress tiers_opened(const Career&, Family, const std::vector<Ware>& all);
void draw_way_to_rank(const Career&, const Box&, Canvas&);  // the end of a run shows it too
