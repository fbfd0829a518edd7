// What the upgrade panel offers for the selected tower, read from its tower code.
#pragma once
#include "career/families.h"

#include <optional>
#include <string>
#include <vector>

class Canvas;
struct Instance;
struct Point;

struct Offer {
    std::string key;  // of its texts
    int pathup = 0;   // what a buy has to set besides `up`; 0 is nothing
};

// One for a tower of the first tiers, three where the paths part, none at the top and for anything that is
// no tower of the 24 families.
std::vector<Offer> upgrade_offers(double tower_code);

// The key of the step that leads to `tier` on a path; the special path has texts of its own.
std::string upgrade_key(Family, Side, int tier, bool special = false);

// The price stands in the panel's lower right corner, wherever the name is written.
void draw_upg_name(Canvas&, const Instance& panel, Point at, std::string_view name,
                   std::optional<std::string_view> cost = {});
void draw_upg_desc(Canvas&, Point at, std::string_view text, double flag = 0);
