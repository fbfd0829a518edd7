// The chipper family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Flonkchipper{.name = "Flonkchipper", .parent = &Land_Tower};
