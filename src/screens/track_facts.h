// What several screens tell of tracks: their names, and how far the player has come on them.
#pragma once
#include "screens/menu_parts.h"
#include "screens/offer.h"
#include "tracks/track.h"

constexpr int grades = 4, most_of_a_grade = 9;  // the menus have room for so many tracks

const std::string& title_of(const Game&, const Track&);
const std::string& grade_name(const Game&, int grade);
double last_standard_wave();

bool is_mastered(const Career&, const Track&);
Progress mastered(const Career&, int grade);  // 0: in all grades

Progress tiers_beaten(const Career&, const Track&);  // of those that a career remembers
const WayToPlay* next_boss(const Career&,
                           const Track&);  // or the last, when all are beaten; nullptr: it has none

bool keeps_records(const Mode&);
std::vector<Label> labels_of(const Game&, const Mode&, const TrackRecord&);
void draw_framed(Canvas&, const Track&, const Box&);
