// The apprentice family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Monkey_Apprentice{.name = "Monkey_Apprentice", .parent = &Land_Tower};
