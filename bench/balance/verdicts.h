// The targets that the game is tuned to, one line for each.
#pragma once
#include <cstdio>
#include <string>

template <class... Values>
std::string line(const char* format, Values... values) {
    char text[300];
    std::snprintf(text, sizeof text, format, values...);
    return text;
}

struct Verdicts {
    std::string lines;
    bool all_met = true;

    void judge(bool met, const std::string& target, const std::string& measured) {
        lines += (met ? "met      " : "NOT MET  ") + target + ": " + measured + '\n';
        all_met &= met;
    }
};
