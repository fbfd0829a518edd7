// The manner of a gun that is only a timer.
#pragma once
#include "towers/guns.h"

// For what nothing hurries and no stun holds back.
constexpr Manner like_clockwork{
    .look = without_looking, .fixed = true, .gate = StunGate::any, .faces = nullptr};
