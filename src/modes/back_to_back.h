// What encounters, rushes and two challenges share: the standard waves, each once the one before is sent.
#pragma once
#include "core/sender.h"

SenderRow back_to_back(const Outset&);
