/*
 * Builds the keys under which upgrade texts are stored and draws name, price and description on
 * the panel.
 */
#include "career/upgrade_texts.h"

std::string upgrade_key(Family family, Side side, int tier, bool special) {
    const std::string prefix = std::string(row(family).text) + "_";
    // Tiers 1 and 2 are shared by all paths and end in 0 and 1. From tier 3 the count restarts:
    // tier 5 gives the side's letter and 3, or R3+ on the special path.
    if (tier <= 2) return prefix + std::to_string(tier - 1);
    const std::string step = std::to_string(tier - 2);
    return prefix + (special ? "R" + step + "+" : std::string(letter(side)) + step);
}

namespace {

constexpr double line_spacing = 12;
constexpr Writing font_upgr_name{.letters = Letters::small, .wrap = 150, .spacing = line_spacing};
constexpr Writing font_cost{.letters = Letters::medium, .align = Align::right};
constexpr Writing font1{.letters = Letters::small, .wrap = 140, .spacing = line_spacing};

}  // namespace

void draw_upg_name(Canvas& canvas, const Instance& panel, Point at, std::string_view name,
                   std::optional<std::string_view> cost) {
    canvas.text(name, at, font_upgr_name);
    // Without a cost only the name is drawn.
    if (cost) canvas.text(*cost, {panel.x + 230, panel.y + 65}, font_cost);
}

void draw_upg_desc(Canvas& canvas, Point at, std::string_view text, double flag) {
    canvas.text(text, {at.x - 3, at.y + (flag == 1 ? 3 : -8)}, font1);
}
