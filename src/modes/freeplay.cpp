// Endless play behind the last wave.
#include "core/kinds.h"

const Kind Freeplay_Go{.name = "Freeplay_Go"};
