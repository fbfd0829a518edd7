// The 24 tower families. The shop, the tiles, the towers, the texts and the career file read this one table.
#pragma once
#include <array>
#include <string_view>

// A family's number is its tower kind: what `towerselect` holds and a tower code begins with.
enum class Family {
    DM = 1,
    TS,
    BM,
    SnM,
    NM,
    BC,
    MS,
    CT,
    GG,
    IM,
    MB,
    ME,
    MA,
    BCh,
    MAl,
    MAp,
    BT,
    MV,
    ML,
    DG,
    SF,
    HP,
    PM,
    SuM
};

// The left, middle and right path of upgrades: what `pathup` holds and a tower code ends with.
enum class Side { L = 1, M, R };
inline constexpr std::array sides = {Side::L, Side::M, Side::R};
constexpr std::string_view letter(Side side) { return std::string_view("LMR").substr(int(side) - 1, 1); }

// Which request buys the special tier of a tower that is armed for it.
enum class Buys { on_host, on_any };

struct FamilyRow {
    Family family;
    const char* prefix;  // of its counters in the career
    const char* text;    // of its texts
    Side special;        // the host: the path whose place the special path takes
    Buys armed;
    const char* tower;  // the kind that is placed first
    double price, village_discount;
    const char* challenge;  // the room in which the special path is won

    constexpr bool on_water() const { return family == Family::MS || family == Family::MB; }
};

// In the order of the tower kinds.
// clang-format off
inline constexpr auto families = std::to_array<FamilyRow>({
    {Family::DM,  "DM",  "dart",      Side::M, Buys::on_host, "Dart_Monkey",        200,  40, "Dart_Challenge"},
    {Family::TS,  "TS",  "tack",      Side::M, Buys::on_any,  "Tack_Shooter",       370,  74, "Tack_Challenge"},
    {Family::BM,  "BM",  "boomerang", Side::L, Buys::on_host, "Boomerang_Thrower",  380,  76, "Boomerang_Challenge"},
    {Family::SnM, "SnM", "sniper",    Side::L, Buys::on_any,  "Sniper_Monkey",      420,  84, "Sniper_Challenge"},
    {Family::NM,  "NM",  "ninja",     Side::R, Buys::on_host, "Ninja_Monkey",       590, 118, "Ninja_Challenge"},
    {Family::BC,  "BC",  "bomb",      Side::R, Buys::on_any,  "Bomb_Cannon",        650, 130, "Bomb_Challenge"},
    {Family::MS,  "MS",  "sub",       Side::L, Buys::on_host, "Monkey_Sub",         400,  80, "Sub_Challenge"},
    {Family::CT,  "CT",  "charge",    Side::L, Buys::on_any,  "Charge_Tower",       450,  90, "Charge_Challenge"},
    {Family::GG,  "GG",  "glue",      Side::M, Buys::on_host, "Glue_Gunner_L1",     450,  90, "Glue_Challenge"},
    {Family::IM,  "IM",  "ice",       Side::R, Buys::on_host, "Ice_Monkey",         510, 102, "Ice_Challenge"},
    {Family::MB,  "MB",  "bucc",      Side::L, Buys::on_host, "Monkey_Buccaneer",   500, 100, "Bucc_Challenge"},
    {Family::ME,  "ME",  "engi",      Side::M, Buys::on_host, "Monkey_Engineer",    470,  94, "Engineer_Challenge"},
    {Family::MA,  "MA",  "ace",       Side::R, Buys::on_any,  "Hanger_0X",          810, 162, "Ace_Challenge"},
    {Family::BCh, "BCh", "chipp",     Side::M, Buys::on_any,  "Flonkchipper",       600, 120, "Chipper_Challenge"},
    {Family::MAl, "MAl", "alche",     Side::R, Buys::on_host, "Monkey_Alchemist",   720, 144, "Alchemist_Challenge"},
    {Family::MAp, "MAp", "magic",     Side::M, Buys::on_host, "Monkey_Apprentice",  450,  90, "Apprentice_Challenge"},
    {Family::BT,  "BT",  "farm",      Side::M, Buys::on_host, "Banana_Tree",        900, 180, "Farm_Challenge"},
    {Family::MV,  "MV",  "villa",     Side::R, Buys::on_host, "Monkey_Village",    1200, 240, "Village_Challenge"},
    {Family::ML,  "ML",  "morta",     Side::R, Buys::on_any,  "Mortar_Launcher",    720, 156, "Mortar_Challenge"},
    {Family::DG,  "DG",  "dartli",    Side::L, Buys::on_any,  "Dartling_Gunner",    950, 190, "Dartling_Challenge"},
    {Family::SF,  "SF",  "spikef",    Side::M, Buys::on_host, "Spike_Factory",      750, 150, "Spactory_Challenge"},
    {Family::HP,  "HP",  "heli",      Side::L, Buys::on_host, "AHanger_0X",        1250, 250, "Heli_Challenge"},
    {Family::PM,  "PM",  "static",    Side::L, Buys::on_host, "Plasma_Monkey_",    1050, 210, "Plasma_Challenge"},
    {Family::SuM, "SuM", "super",     Side::R, Buys::on_host, "Super_Monkey",      2500, 500, "Super_Challenge"},
});
// clang-format on

constexpr const FamilyRow& row(Family family) { return families[int(family) - 1]; }
