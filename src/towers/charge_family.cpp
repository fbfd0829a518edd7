// The charge family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Charge_Tower{.name = "Charge_Tower", .parent = &Land_Tower};
