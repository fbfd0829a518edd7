// The shadow that a ninja sends out. A sun temple learns from it as from one of his family.
#pragma once
#include "runtime/kind.h"

extern const Kind Crouching_Monkey;
