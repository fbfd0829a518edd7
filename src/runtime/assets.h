// Where the game finds its pictures, tracks, tunes and texts.
#pragma once
#include <filesystem>

std::filesystem::path assets();
