// Keeps the career and the settings on the disk, so that neither a crash nor a full disk loses them.
#pragma once
#include "career/formats.h"

#include <filesystem>
#include <string>

struct Game;

// Reads what the player left behind. `usual` is where the platform keeps such things; the environment
// variable FLONKFALL_SAVES names another folder, and a setting can move the career alone.
void open_saves(Game&, const std::filesystem::path& usual);

// The career is saved when a run ends or is left, after every purchase, and by the three moments below.
// False: the old file stays as it is, and the player will be told.
bool save_career(Game&);
bool save_settings(Game&);

void enter_title(Game&);  // the title shows what the file holds
void leave_game(Game&);   // the window closes
// Now and then, in case the game is ended without a word: the file reads as if the run had been left, and the
// run goes on as if nothing had been saved. What another game has written since stays.
void save_in_passing(Game&);

// What the player has not read when the window goes to the background.
void note_untold_news(const Game&);
void recall_news(Game&);

// One file of the career, whichever form it has. The game itself writes only the newest.
bool scr_save(Game&, const Format& = bettersave);
bool scr_save_check(const Game&, const Format& = bettersave);  // its file is there
void scr_load(Game&, const Format& = bettersave);              // without its file nothing happens
bool just_in_case(Game&);                                      // the essentials, in the oldest form
void scr_save_cleanup(const Game&);                            // removes the oldest file, and no other

// At every moment the file holds either the old text or the new one, whole.
bool write_safely(const std::filesystem::path&, const std::string& text);
