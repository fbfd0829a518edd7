// The parent of what hangs on the pointer: the next press on the field is for it.
#pragma once
#include "runtime/kind.h"

extern const Kind In_Hand;
