// The groups through which towers and shots reach enemies. Standing in one brings no behaviour with it.
#include "core/kinds.h"

const Kind Normal{.name = "Normal"};
const Kind Camo{.name = "Camo"};
const Kind Lead{.name = "Lead"};
const Kind CamoLead{.name = "CamoLead"};
