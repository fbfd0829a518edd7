// What the game knows of the person who plays it, besides the career: his settings and where they are kept.
#pragma once
#include <optional>
#include <string>
#include <vector>

struct Settings {
    std::string language = "en";
    bool music = true, effects = true, fullscreen = false;
    std::string saves;  // a folder for the career, if it shall not lie beside the settings
};

struct Saves {
    std::string folder;                    // "" keeps nothing: tests and measurements play without a past
    bool loaded = false;                   // only a career that was read may be written back
    bool refused = false;                  // the last save
    std::optional<std::string> seen = {};  // what the career's file held when this game last read or wrote it
    std::string newer;                     // lines of that file that only a newer version knows
};

using News = std::vector<const char*>;  // texts that the player has to see; who shows them empties the list
