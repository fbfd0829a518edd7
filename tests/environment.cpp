// The tests never touch a player's saves, wherever he keeps them.
#include <cstdlib>

[[maybe_unused]] static const int forgotten = unsetenv("FLONKFALL_SAVES");
