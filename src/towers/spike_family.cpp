// The spike family. A tile takes its first tier at its price; the shop offers it once that has a row.
#include "core/kinds.h"

const Kind Spike_Factory{.name = "Spike_Factory", .parent = &Land_Tower};
