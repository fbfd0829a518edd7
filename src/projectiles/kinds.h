// Every shot, explosion, cloud and pile of the game by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Dart;
