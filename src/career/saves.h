// Keeps the career and the settings on the disk, so that neither a crash nor a full disk loses them.
#pragma once
#include <filesystem>
#include <string>

struct Game;

// Reads what the player left behind. `usual` is where the platform keeps such things; the environment
// variable FLONKFALL_SAVES names another folder, and a setting can move the career alone.
void open_saves(Game&, const std::filesystem::path& usual);

// The career is saved when a run ends or is left, after every purchase, and by the two moments below.
// False: the old file stays as it is, and the player will be told.
bool save_career(Game&);
bool save_settings(Game&);

void enter_title(Game&);  // the title shows what the file holds
void leave_game(Game&);   // the window closes or goes to the background

// At every moment the file holds either the old text or the new one, whole.
bool write_safely(const std::filesystem::path&, const std::string& text);
