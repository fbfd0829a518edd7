// What all bosses share.
#include "bosses/kinds.h"
#include "core/kinds.h"

const Kind Bounty{.name = "Bounty", .parent = &Flonk, .groups = {&Normal}};
