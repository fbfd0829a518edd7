/*
 * Reads a tower code as the text keys of the upgrades it can buy next, and draws an upgrade's
 * name, price and description. upgrade_offers splits the code into digits and has upgrade_key name
 * the step one tier up; pathup goes back to the caller with each offer.
 */
#include "career/offers.h"

#include "runtime/canvas.h"
#include "runtime/numbers.h"

// Tiers 1 and 2 ignore the path and count from 0, so a dart's tier 1 is dart_0. Its tier 3 is
// dart_L1 on the left, but dart_R1+ on the special path, whatever the side.
std::string upgrade_key(Family family, Side side, int tier, bool special) {
    const std::string prefix = std::string(row(family).text) + "_";
    if (tier <= 2) return prefix + std::to_string(tier - 1);
    return prefix + (special ? "R" : std::string(letter(side))) + std::to_string(tier - 2) +
           (special ? "+" : "");
}

// The thousandths of a code are its digits: kind.tier, path, and the host of a special path that is armed.
std::vector<Offer> upgrade_offers(double tower_code) {
    // Rounded, since a fraction is inexact and truncation could lose a digit: 4.231 gives kind 4,
    // tier 2, path 3, host 1.
    const long digits = std::lround(tower_code * 1000);
    const long kind = digits / 1000, tier = digits / 100 % 10, path = digits / 10 % 10, host = digits % 10;
    if (kind < 1 || kind > int(families.size()) || tier >= 5) return {};
    const Family family = Family(kind);
    if (tier == 2 && host) return {{upgrade_key(family, Side(host), 3, true), int(host)}};
    if (tier != 2) return {{upgrade_key(family, Side(path), int(tier) + 1, path > 3)}};
    std::vector<Offer> paths;
    for (Side side : sides) paths.push_back({upgrade_key(family, side, 3), int(side)});
    return paths;
}

void draw_upg_name(Canvas& canvas, const Instance& panel, Point at, std::string_view name,
                   std::optional<std::string_view> cost) {
    canvas.text(name, at, {.letters = Letters::medium, .wrap = 150});
    if (cost)
        canvas.text(*cost, {panel.x + 230, panel.y + 65},
                    {.letters = Letters::medium, .align = Align::right});
}

void draw_upg_desc(Canvas& canvas, Point at, std::string_view text, double flag) {
    canvas.text(text, {at.x - 3, at.y + (flag == 1 ? 3 : -8)}, {.letters = Letters::small, .wrap = 140});
}
