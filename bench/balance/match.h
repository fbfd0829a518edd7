// One whole game without a window, and what became of it.
#pragma once
#include "builder.h"
#include "courses.h"

constexpr int last_wave = 90;  // of the longest runs

struct Leaker {  // who has cost lives
    std::string name;
    bool boss = false, blimp = false;
    auto operator<=>(const Leaker&) const = default;
};

struct Match {
    Course course;
    Habits habits;
    int seed = 1;

    // After it is played:
    enum { lost, won, stuck } end = lost;  // stuck: neither came
    int wave = 0, of_waves = 0;            // in which it ended, and which decides
    int first_wave = 1;
    bool waves_overlap = false, by_the_clock = false;
    double boss_left = 0;  // the part of his hit points; 0: none was about
    double harm = 0;       // the hit points that all bosses have lost
    double frames = 0;
    std::array<double, last_wave + 1> lives_lost = {};  // by wave
    std::array<double, last_wave + 1> furthest = {};    // by wave: the part of a lane that anybody has passed
    std::map<Leaker, double> leaks = {};
    int longest_wave = 0, longest_frames = 0;  // from the press on Go until the track was clear
    std::map<Family, double> invested = {};
    std::string towers = {};
    std::vector<Builder::Regret> regrets = {};
    Purse gain = {};  // of the career, but for new ranks, which a richer one has already

    bool is_won() const { return end == won; }
    int reached() const { return is_won() ? last_wave + 1 : wave; }
    Leaker worst_leaker() const;
};
using Matches = std::vector<Match>;

void play(Match&, const Catalogue&);

double seconds_of_a_full_field();  // of one core, for all waves with a highest tier on every tile
