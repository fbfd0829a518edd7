// The ninja family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Ninja_Monkey{.name = "Ninja_Monkey", .parent = &Land_Tower};
