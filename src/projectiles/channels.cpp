// The damage channels that are no shots themselves: which of a flonk's contacts their children set off.
#include "core/kinds.h"

const Kind Projectile{.name = "Projectile"};
const Kind Spike_Proj{.name = "Spike_Proj"};
