#include "runtime/assets.h"

std::filesystem::path assets() { return FLONKFALL_ASSETS; }
