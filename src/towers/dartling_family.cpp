// The dartling family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Dartling_Gunner{.name = "Dartling_Gunner", .parent = &Land_Tower};
