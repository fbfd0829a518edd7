// The plasma family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Plasma_Monkey_{.name = "Plasma_Monkey_", .parent = &Land_Tower};
