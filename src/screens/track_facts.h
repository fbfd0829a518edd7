// What several screens tell of tracks: their names, and how far the player has come on them.
#pragma once
#include "screens/widgets.h"
#include "tracks/track.h"

constexpr int grades = 4;

const std::string& title_of(const Game&, const Track&);
const std::string& grade_name(const Game&, int grade);
double last_standard_wave();

struct Progress {
    double done = 0, of = 0;  // of 0: there is no end to it
};
bool is_mastered(const Career&, const Track&);
Progress mastered(const Career&, int grade);  // 0: in all grades

std::vector<Label> records_on(const Career&, const Track&);  // none where he has never passed a wave
void draw_framed(Canvas&, const Track&, const Box&);
