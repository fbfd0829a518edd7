// Cursors that place something on the road itself.
#include "core/kinds.h"

const Kind Pile_Place{.name = "Pile_Place"};
const Kind Pineapple_Place{.name = "Pineapple_Place"};
