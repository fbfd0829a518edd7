// What the screens between runs have in common.
#pragma once
#include "modes/outing.h"
#include "screens/widgets.h"

void come_home(Game&);     // whatever a run has earned is saved, and nothing else of it is left
void furnish_menu(Game&);  // the land behind it and the news

// Tracks and challenges are chosen alike: the way back and the tabs on the left, cards on the right.
constexpr Box card_table{206, 8, 810, 560};
void put_side(Game&, const Kind& tab, int tabs, int first_number);
Box draw_tab_face(Canvas&, const Instance& tab, bool open);

struct Progress {
    double done = 0, of = 0;  // of 0: there is no end to it

    void operator+=(const Progress& more) { done += more.done, of += more.of; }
};
Progress summed(const auto& all, const auto& progress_of) {
    Progress found;
    for (const auto& it : all) found += progress_of(it);
    return found;
}
void draw_progress(Canvas&, const Box&, Progress, std::uint32_t colour);  // a bar with its numbers

// Side by side from the left, each as wide as it needs.
void draw_labels(Canvas&, const std::vector<Label>&, Box, const Writing&);
void draw_mark(Canvas&, const Box&, bool won);  // a tick on green, or the empty place for it

std::vector<Label> labels_of(const Game&, const Outing::Prize&);
void draw_outing(Canvas&, const Outing&, const Box&, double alpha = 1);  // its picture
Progress progress_in(const Career&, const Outing&);  // one that keeps no record counts for nothing
Progress outings_won(const Career&, Outing::Sort);
