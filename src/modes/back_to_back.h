// What encounters, rushes and two challenges share: the standard waves, each once the one before is sent.
#pragma once
#include "core/sender.h"

SenderRow back_to_back(const Outset&);

// A boss never reads its layer code, but towers that go for the strong or the weak do.
constexpr double strongest = 1000;

inline BossWave comes(double wave, const Kind& boss, double layer = strongest) {
    return {.wave = wave, .beside = &boss, .layer = layer};
}
inline BossWave comes_at(double wave, const Kind& boss, Point at, double layer = 100) {
    return {.wave = wave, .beside = &boss, .layer = layer, .from = Entrance{at}};
}
