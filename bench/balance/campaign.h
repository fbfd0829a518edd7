// A player who tries one course again and again until he has won it, and learns from every defeat.
#pragma once
#include "match.h"

struct Campaign {
    Course course;
    Matches tries = {};  // may begin with games that were played for another purpose

    bool is_won() const { return !tries.empty() && best().is_won(); }
    const Match& best() const;
};

void fight(Campaign&, const Catalogue&, int most_tries);  // so many more
