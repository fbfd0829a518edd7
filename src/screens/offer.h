// Every run that the menus offer. They are built from these lists, and tests and measurements go through
// them.
#pragma once
#include "modes/modes.h"
#include "modes/outing.h"

// What makes a run harder or shorter, and what that adds to every point.
struct Modifier {
    double Choice::*value;
    const char* text;
    const Sprite& icon;
    double points = 0;
};
std::span<const Modifier> modifiers();

// A way to play a track: one of the modes, or a tier of its boss.
struct WayToPlay {
    const Mode& mode;
    std::string text;  // the key of the mode or of the family of bosses; "_rule" behind it tells it in a line
    Choice plain;      // without any modifier
    std::vector<double Choice::*> heeded;
    const Outing* boss = nullptr;
    int tier = 0;  // of that boss, from 1

    bool is_open(const Career& career) const { return !boss || boss->is_open(career); }
    bool is_rush() const {
        return mode.with_boss && !boss && heeded.empty();
    }  // in place of the standard game
    bool reads(const Modifier&) const;
    Choice wishes(const Choice& wished) const;  // the modifiers that it does not read are as in a new game
    Choice choice(const Choice& wished) const;  // for start_run: they are off, and the others earn points
};
const std::vector<WayToPlay>& ways_on(int track);  // the modes in their order, then the tiers
std::span<const WayToPlay> tiers_on(int track);

const std::vector<const Outing*>& outings(Outing::Sort);
constexpr Outing::Sort outing_sorts[] = {Outing::tower_room, Outing::trial, Outing::against_the_clock,
                                         Outing::rush};
const Outing* room_of(Family);  // in which its special path is won

// Whatever their modifiers.
bool is_same_run(const Choice&, const Choice&);
const Outing* outing_of(const Choice&);  // nullptr: it is a way to play a track

struct OfferedRun {
    std::string name;  // "Monkey_Meadows/mode_nightmare", "Monkey_Meadows/tier_2", "trial_slog"
    Choice choice;
    const Outing* card = nullptr;  // what it promises; nullptr: it is one of the modes
};
std::vector<OfferedRun> offered_runs();  // to a career that has opened them all
