// The bomb family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Bomb_Cannon{.name = "Bomb_Cannon", .parent = &Land_Tower};
