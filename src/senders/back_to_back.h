// What encounters and rushes share: the standard waves, each as soon as the one before is sent.
#pragma once
#include "core/sender.h"

SenderRow back_to_back(const Outset&);
