// Everything that can be played, and with which career it has to be won.
#pragma once
#include "core/game.h"

#include <optional>

enum class Unlocked { nothing, no_fifth, no_special, everything };
const char* name_of(Unlocked);
Career career_with(Unlocked);

struct Course {
    enum Sort { standard, mode, encounter, challenge, room, rush, sorts };

    Sort sort;
    std::string name;
    Choice choice;
    Unlocked career = Unlocked::everything;
    std::optional<Family> family = {};  // whose room it is

    std::string title() const;  // no two are alike
    int track() const { return static_cast<int>(choice.track); }
};
constexpr const char* sort_names[] = {"tracks", "modes", "encounters", "challenges", "rooms", "rushes"};

Course standard_game(int track, Unlocked);
std::vector<Course> other_courses();  // than the standard game
