// Where the game finds its pictures, tracks, tunes, texts and its font: beside the program, or where it was
// installed.
#pragma once
#include <filesystem>
#include <vector>

std::filesystem::path assets();
std::filesystem::path font_file();

// By name. Hidden files and those of other endings are passed over; without an ending, it lists the folders.
std::vector<std::filesystem::path> files_in(const std::filesystem::path& folder, std::string_view ending);
