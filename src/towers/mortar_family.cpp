// The mortar family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Mortar_Launcher{.name = "Mortar_Launcher", .parent = &Land_Tower};
