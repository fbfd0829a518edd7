// The senders of the modes by name, but for those of the standard game.
#pragma once
#include "runtime/kind.h"

extern const Kind Impoppable_Go, Nightmare_Go, object1680;
extern const Kind Hard_Freeplay_Go, Night_Freeplay_Go;
extern const Kind Time_Tryer;  // and the parent of all that run against the clock
extern const Kind Flonk_Time_Sender;
extern const Kind Sandbox_Go, sandbox_sender;

extern const Kind Minecarts;
