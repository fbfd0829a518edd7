// What can be asked of the program from a shell.
#pragma once
#include <optional>
#include <string>
#include <vector>

// Does what the words ask and returns the program's exit code; nothing when they ask for the game itself.
std::optional<int> obey(const std::vector<std::string>& words);
