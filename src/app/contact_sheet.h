// One picture of all sprites, each with its name and frames.
#pragma once
#include <string>

// Only those whose name or file holds `wanted`. Returns whether every sprite of the game has its picture,
// and tells on the standard error which have none.
bool write_contact_sheet(const std::string& file, const std::string& wanted);
