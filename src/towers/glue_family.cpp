// The glue family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Glue_Gunner_L1{.name = "Glue_Gunner_L1", .parent = &Land_Tower};
