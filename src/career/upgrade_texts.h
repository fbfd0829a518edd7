// The texts of the upgrade panel: where they stand in the table and on the panel.
#pragma once
#include "core/families.h"
#include "runtime/canvas.h"

#include <optional>
#include <string>

// The key of the step that leads to `tier`. Its name stands there, "_desc" behind the key is what it does,
// "_cost" its price as a text. The special path has texts of its own.
std::string upgrade_key(Family, Side, int tier, bool special = false);

// The price keeps to the panel's lower right corner, wherever the name is written.
void draw_upg_name(Canvas&, const Instance& panel, Point at, std::string_view name,
                   std::optional<std::string_view> cost = {});
void draw_upg_desc(Canvas&, Point at, std::string_view text, double flag = 0);  // 1: eleven pixels lower
