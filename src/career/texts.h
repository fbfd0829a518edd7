// Every text that the player reads, by key. They stand in assets/texts, one folder for each language.
#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

struct Game;

// In the player's language or, where that lacks the key, in English.
const std::string& text(const Game&, std::string_view key);

// The same with each {} replaced by the next value: "Wave {} of {}".
std::string text(const Game&, std::string_view key, std::initializer_list<std::string> values);

bool has_text(std::string_view language, std::string_view key);  // without borrowing it from English

// The table of the upgrades alone, upgrades.json: "not found" where this language lacks the key. An upgrade
// has three texts: its name, and the same key with "_desc" and "_cost" behind it. A translation in another
// file of the language goes before the table.
const std::string& get_txt(std::string_view language, std::string_view key);
