// What a player who knows a course would tell one who does not.
#pragma once
#include "courses.h"
#include "habits.h"

std::optional<Habits> advice_for(const Course&);
std::string as_advice(const Course&, const Habits&);  // a row for the table in advice.cpp
