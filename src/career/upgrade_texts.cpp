#include "career/upgrade_texts.h"

std::string upgrade_key(Family family, Side side, int tier, bool special) {
    const std::string prefix = std::string(row(family).text) + "_";
    if (tier <= 2) return prefix + std::to_string(tier - 1);
    const std::string step = std::to_string(tier - 2);
    return prefix + (special ? "R" + step + "+" : std::string(letter(side)) + step);
}

void draw_upg_name(Canvas& canvas, const Instance& panel, Point at, std::string_view name,
                   std::optional<std::string_view> cost) {
    canvas.text(name, at, {.wrap = 150});
    if (cost) canvas.text(*cost, {panel.x + 230, panel.y + 65}, {.align = Align::right});
}

void draw_upg_desc(Canvas& canvas, Point at, std::string_view text, double flag) {
    canvas.text(text, {at.x - 3, at.y + (flag == 1 ? 3 : -8)}, {.letters = Letters::small, .wrap = 140});
}
