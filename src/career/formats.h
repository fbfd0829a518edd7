// The career as text: the file that the game writes, and the two that its first versions wrote.
#pragma once
#include "core/career.h"

#include <string>

struct Format {
    const char* file;
    std::string (*write)(Career);
    struct Reading {
        Career career;           // what could not be read is as in a new career
        bool damaged = false;    // something stood there that no game writes, or its end is missing
        std::string newer = {};  // lines that only a newer version knows; none of a damaged file
    };
    Reading (*read)(std::string_view);
};

extern const Format bettersave, file3, file1;
std::string with_newer_lines(std::string bettersave, const std::string& newer);
extern const Format file1_essentials;  // file1 with no more than currencies, milestones and unlocks
