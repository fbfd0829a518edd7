/*
 * Looks up habits to start from on particular courses, and writes habits back as rows of the same
 * table. advice_for finds a row by the title of the course. as_advice goes the other way and
 * prints, as C++ source, the columns that differ from default Habits, ready to be pasted between
 * the other rows. Both depend on the title as the key, and the printed columns on the order in
 * which Habits declares its fields. Neither changes the table, so what is learned in a run takes
 * effect only once its row has been put there and the program built again.
 */
#include "advice.h"

#include "verdicts.h"

#include <map>

namespace {

// For the courses that none of his usual ways wins, and for one that is rich enough for a temple.
// Advice need not win as it stands: he goes on learning from there.
// clang-format off
const std::map<std::string, Habits> table = {
    {"Frozen_Lake",
     {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5, .resolve = 5,
      .projects = {{48, "Super_Wide_Funnel"}, {75, "Fire_God"}}}},
    {"Lava_Stream",
     {.variety = 0.3, .whims = 0.3, .dreads = {25, 38, 38, 38, 45},
      .projects = {{19, "Cursed_Katana_Ninja"}, {31, "Nuke_Strike"}, {62, "Flonk_Juicer"}}}},
    {"Lawless_Badlands",
     {.patience = 1, .variety = 1, .daring = 1.3, .resolve = 2.5, .thrift = 8,
      .dreads = {24, 25, 38, 38, 38, 45, 52, 84, 88},
      .projects = {{39, "Octo_Plasma"}, {39, "Octo_Plasma"}, {39, "Octo_Plasma"}}}},
    {"Lost_Pools",
     {.variety = 1.25, .daring = 1.3, .resolve = 2, .thrift = 8, .agents = 5,
      .dreads = {24, 25, 38, 38, 38, 45, 52, 84, 88},
      .projects = {{46, "Octo_Plasma"}, {46, "Octo_Plasma"}, {46, "Octo_Plasma"},
                   {46, "Octo_Plasma"}, {46, "Octo_Plasma"}}}},
    {"Shade_Woods",
     {.variety = 0.75, .daring = 1.3, .resolve = 3.5, .thrift = 8, .agents = 3,
      .dreads = {24, 25, 38, 38, 38, 45, 52, 84, 88},
      .projects = {{39, "Octo_Plasma"}, {39, "Octo_Plasma"}, {39, "Octo_Plasma"},
                   {39, "Octo_Plasma"}}}},
    {"Space_Portals",
     {.patience = 1, .variety = 1.5, .daring = 1.3, .whims = 0.3, .dreads = {25, 38, 38, 38, 45, 90},
      .projects = {{63, "Spike_Mini_Gun"}}}},
    {"Village",
     {.variety = 1, .daring = 1.3, .whims = 0.3, .resolve = 3.5, .thrift = 8, .agents = 5,
      .dreads = {24, 25, 38, 38, 38, 45, 52, 84, 86},
      .projects = {{46, "Octo_Plasma"}, {46, "Octo_Plasma"}, {46, "Octo_Plasma"}}}},
    {"Xtreme_Park",
     {.patience = 1, .variety = 1, .daring = 1.3, .resolve = 2.5, .thrift = 8,
      .dreads = {24, 25, 38, 38, 38, 45, 52, 84, 88},
      .projects = {{39, "Octo_Plasma"}, {39, "Octo_Plasma"}, {39, "Octo_Plasma"}}}},
    {"bosses_bully 5",
     {.patience = 2, .variety = 0.5, .awe = 3, .focus = 0.5, .thrift = 8,
      .projects = {{14, "Railgun_Tank"}}}},
    {"bosses_clown 5", {.patience = 1, .variety = 2, .daring = 0.8, .focus = 0.5, .dreads = {25}}},
    {"bosses_crawler 1 (No fifth tiers)",
     {.patience = 1, .variety = 1, .daring = 0.8, .padding = 0.25, .resolve = 100, .dreads = {43, 43, 45, 45},
      .projects = {{34, "Flechette_Darts"}}}},
    {"bosses_crawler 3",
     {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5,
      .projects = {{25, "Banana_Republic"}}}},
    {"bosses_crawler 4",
     {.patience = 2, .variety = 0.5, .daring = 1, .awe = 3, .focus = 1, .resolve = 2.5, .overtime = 8,
      .agents = 2,
      .projects = {{21, "Banana_Factory"}, {48, "Red_Shift"}, {60, "Red_Shift"}}}},
    {"bosses_destroyer 4", {.patience = 3, .daring = 0.6, .awe = 10, .focus = 1, .agents = 2}},
    {"bosses_flower 4", {.patience = 1, .variety = 1, .daring = 1, .padding = 0.25, .dreads = {56, 56}}},
    {"bosses_flying 1 (No fifth tiers)",
     {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5, .thrift = 4}},
    {"bosses_flying 3",
     {.patience = 1, .daring = 0.6, .focus = 0.5, .dreads = {40, 40},
      .projects = {{20, "Healthier_Bananas"}, {21, "Purification_Gun"}, {23, "Hidden_Monkey"}}}},
    {"bosses_flying 4",
     {.patience = 5, .variety = 0.5, .daring = 0.8, .padding = 0.1, .focus = 0.25, .resolve = 100, .thrift = 8,
      .overtime = 24, .agents = 4, .dreads = {42, 44, 45},
      .projects = {{17, "Banana_Tree"}, {18, "Tool_Sharpener"}, {22, "Banana_Republic"}}}},
    {"bosses_horror 4",
     {.patience = 2, .variety = 1, .awe = 3, .focus = 0.5, .thrift = 8, .agents = 2,
      .projects = {{27, "Omega_Rays"}, {41, "Hanger_5R_plus"}}}},
    {"bosses_knight 1 (No fifth tiers)",
     {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5,
      .projects = {{27, "Tactical_Shotgun"}}}},
    {"bosses_moon 1", {.patience = 3, .daring = 1.3, .awe = 3, .focus = 1, .overtime = 8, .agents = 1}},
    {"bosses_moon 1 (No fifth tiers)",
     {.patience = 1, .variety = 1, .daring = 0.8, .focus = 0.5, .agents = 2,
      .projects = {{39, "Mega_Fruit_Cannon"}}}},
    {"bosses_moon 2",
     {.variety = 1, .daring = 1, .padding = 0.25, .resolve = 5, .overtime = 8, .agents = 5,
      .projects = {{23, "Banana_Replicator"}, {34, "Gamma_Rays"}}}},
    {"bosses_moon 3",
     {.patience = 2, .daring = 1.3, .focus = 0.5, .resolve = 5, .overtime = 8, .agents = 4,
      .projects = {{20, "Flame_Jets"}, {21, "Banana_Factory"}, {30, "Banana_Factory"}, {40, "Supply_Drones"},
                   {46, "Red_Shift"}, {52, "Red_Shift"}}}},
    {"bosses_secret 1",
     {.patience = 3, .variety = 0.5, .daring = 0.6, .awe = 10, .focus = 1, .agents = 2, .dreads = {36},
      .projects = {{17, "Flame_Jets"}, {23, "Pirate_Captain_Ship"}}}},
    {"bosses_secret 1 (No fifth tiers)",
     {.patience = 3, .daring = 1.3, .awe = 3, .focus = 1, .overtime = 16, .agents = 3, .dreads = {36},
      .projects = {{33, "Flame_Jets"}}}},
    {"bosses_super 3", {.patience = 1, .variety = 1, .daring = 2.5, .padding = 0.25}},
    {"bosses_super 4",
     {.patience = 1, .variety = 0.5, .daring = 0.6, .focus = 0.5, .overtime = 16, .agents = 1,
      .projects = {{24, "Nuke_Strike"}, {29, "Zudo_Drain"}}}},
    {"bosses_terrible 4", {.patience = 2, .variety = 1, .awe = 3, .focus = 0.5, .thrift = 8}},
    {"bosses_terrible 5",
     {.patience = 2, .daring = 0.4, .awe = 10, .focus = 1, .resolve = 100, .agents = 5,
      .projects = {{15, "Flame_Jets"}, {16, "Banana_Factory"}, {28, "Flame_Jets"}, {31, "Shotgun_Plus"},
                   {33, "AHanger_5R"}, {43, "Red_Shift"}}}},
    {"bosses_vek 1",
     {.patience = 1, .variety = 1, .daring = 1, .padding = 0.25,
      .projects = {{33, "Golden_Barrage"}}}},
    {"bosses_worm 4",
     {.patience = 1, .variety = 1, .daring = 1, .padding = 0.25, .resolve = 100, .agents = 4, .dreads = {47},
      .projects = {{15, "Mastermind_Sub"}, {40, "Red_Hot_Tacks"}, {46, "AHanger_3L_Plus"}}}},
    {"mode_nightmare on Monkey_Meadows", {.patience = 2, .variety = 0.5, .awe = 3, .focus = 0.5}},
    {"mode_nightmare on The_Depths", {.patience = 2, .variety = 0.5, .awe = 3, .focus = 0.5}},
    {"mode_time_trial on Monkey_Meadows", {.patience = 1, .variety = 0.5, .projects = {{60, "Sun_Temple"}}}},
    {"race_hard_times", {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5, .agents = 2}},
    {"room_static (No special tiers)",
     {.patience = 2, .variety = 0.5, .awe = 3, .resolve = 5, .thrift = 8, .dreads = {45},
      .projects = {{34, "Hanger_5L"}, {42, "Village_Jams"}}}},
    {"rush_2", {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5, .thrift = 4}},
    {"rush_4",
     {.patience = 1, .daring = 1.7, .focus = 0.5, .resolve = 2.5, .agents = 1,
      .projects = {{30, "Red_Shift"}, {38, "Red_Shift"}, {39, "Regurgitator"},
                   {41, "Zudo_Assassin_Cannon"}}}},
    {"rush_god_why",
     {.patience = 1, .variety = 1, .daring = 1, .padding = 0.25,
      .projects = {{2, "Banana_Factory"}, {35, "Flechette_Darts"}, {42, "Hanger_5L"}}}},
    {"trial_savings",
     {.patience = 2, .variety = 0.5, .daring = 0.8, .resolve = 100,
      .projects = {{31, "Flame_Jets"}, {31, "Flame_Jets"}, {31, "Banana_Replicator"}, {41, "Gravity_Well"},
                   {45, "Gravity_Well"}}}},
    {"trial_slog", {.patience = 1, .variety = 1, .daring = 1, .padding = 0.25, .agents = 1}},
    {"trial_three_capes", {.patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5, .agents = 2}},
};
// clang-format on

}  // namespace

// The title has to match a key to the letter, brackets included: "bosses_moon 1" and "bosses_moon
// 1 (No fifth tiers)" are separate rows with different advice. A course whose title changes loses
// its advice without an error, as it then looks like one that has no row.
std::optional<Habits> advice_for(const Course& course) {
    const auto found = table.find(course.title());
    // The row is copied, so whoever receives it can go on changing the habits without touching the
    // table. Wrapping it in std::optional gives both branches a common type.
    return found == table.end() ? std::nullopt : std::optional(found->second);
}

// Habits that differ from the defaults only by patience 2, awe 3 and one dreaded wave 36 become
// {"title", {.patience = 2, .awe = 3, .dreads = {36}}}, with the comma that ends a row.
std::string as_advice(const Course& course, const Habits& habits) {
    // The measure for what can be left out. Rows rely on the same defaults, so a changed default
    // in Habits also changes the advice of every row that does not name that column.
    const Habits plain;
    std::string row;
    auto add = [&](const char* column, const std::string& value) {
        // The inner brackets make a std::string first; column is a bare pointer and could not be
        // added to the literal. Only the first column goes without a comma, which is why an empty
        // row is asked for.
        row += (row.empty() ? "." : ", .") + (column + (" = " + value));
    };
    // Takes a pointer to a member of any arithmetic type, so whole and fractional columns share
    // one path.
    auto number = [&](const char* column, auto Habits::*it) {
        // The factor 1.0 turns an int into the double that %g expects. %g keeps six significant
        // digits and drops trailing zeros: 2 stays 2, 0.25 stays 0.25, but 0.1234567 becomes
        // 0.123457, so a row can differ slightly from the habits it came from.
        if (habits.*it != plain.*it) add(column, line("%g", 1.0 * habits.*it));
    };
    // words turns one element into text, which lets waves and projects share the commas and
    // braces.
    auto list = [&](const char* column, const auto& all, auto words) {
        std::string text;
        for (const auto& it : all) text += (text.empty() ? "" : ", ") + words(it);
        // An empty list leaves no column at all, like a number at its default.
        if (!text.empty()) add(column, '{' + text + '}');
    };
    // From here on the calls have to follow the declaration order in Habits, because C++ rejects
    // designated initializers that are out of order. A new field needs its own call at the right
    // place, or it is silently missing from the rows.
    number("patience", &Habits::patience), number("variety", &Habits::variety);
    number("daring", &Habits::daring), number("haste", &Habits::haste), number("whims", &Habits::whims);
    number("padding", &Habits::padding), number("awe", &Habits::awe), number("hulls", &Habits::hulls);
    // The name, idle, only and favourite fields of Habits are not written, so a row does not carry
    // them.
    number("focus", &Habits::focus), number("resolve", &Habits::resolve), number("thrift", &Habits::thrift),
        number("overtime", &Habits::overtime), number("agents", &Habits::agents);
    // Order and repetitions are kept, so 25, 38, 38 comes out as {25, 38, 38}.
    list("dreads", habits.dreads, [](int wave) { return std::to_string(wave); });
    // The order matters to Builder::next_project, which takes the projects one after the other and
    // stops at the first whose wave has not come. A project for wave 20 listed behind one for wave
    // 40 would wait until 40.
    list("projects", habits.projects,
         [](const Project& it) { return line("{%d, \"%s\"}", it.wave, it.tier.c_str()); });
    // The title is put in quotes as it is, without escaping, so it can serve as a key only if it
    // holds no quotes or backslashes.
    return "{\"" + course.title() + "\", {" + row + "}},";
}
