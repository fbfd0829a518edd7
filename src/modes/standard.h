// The standard game: ninety waves on a track, then the offer to go on for ever.
#pragma once
#include "core/sender.h"

// A row that sends its waves, for all who play them by rules of their own.
SenderRow standard_waves_row();
