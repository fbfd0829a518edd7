// What the loudspeaker has been asked for since a test last asked.
#pragma once
#include "core/game.h"

#include <string>
#include <utility>

inline std::string heard(Game& g, Cue::What what) {
    std::string all;
    for (const Cue& cue : std::exchange(g.cues, {}))
        if (cue.what == what) all += std::string(all.empty() ? "" : " ") + cue.name;
    return all;
}
