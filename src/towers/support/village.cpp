// Villages and the areas in which they lower prices.
#include "core/kinds.h"

const Kind Monkey_Village{.name = "Monkey_Village", .groups = {&Building}};
const Kind Price_Area_Influencer{.name = "Price_Area_Influencer"};
const Kind Priceagain{.name = "Priceagain"};
