// The ace family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Hanger_0X{.name = "Hanger_0X", .parent = &Building};
