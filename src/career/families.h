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

struct FamilyRow {
    Family family;
    const char* prefix;  // of its counters in the career
    const char* text;    // of its texts
    const char* name;
    Side special;       // the path whose place the special path takes
    const char* tower;  // the kind that is placed first
    double price, village_discount;
    constexpr bool on_water() const { return family == Family::MS || family == Family::MB; }
    const char* challenge;  // the room in which the special path is won
};

// In the order of the tower kinds.
inline constexpr std::array<FamilyRow, 24> families = {{
    {Family::DM, "DM", "dart", "Dart Monkey", Side::M, "Dart_Monkey", 200, 40, "Dart_Challenge"},
    {Family::TS, "TS", "tack", "Tack Shooter", Side::M, "Tack_Shooter", 370, 74, "Tack_Challenge"},
    {Family::BM, "BM", "boomerang", "Boomerang Thrower", Side::L, "Boomerang_Thrower", 380, 76,
     "Boomerang_Challenge"},
    {Family::SnM, "SnM", "sniper", "Sniper Monkey", Side::L, "Sniper_Monkey", 420, 84, "Sniper_Challenge"},
    {Family::NM, "NM", "ninja", "Ninja Monkey", Side::R, "Ninja_Monkey", 590, 118, "Ninja_Challenge"},
    {Family::BC, "BC", "bomb", "Bomb Cannon", Side::R, "Bomb_Cannon", 650, 130, "Bomb_Challenge"},
    {Family::MS, "MS", "sub", "Monkey Sub", Side::L, "Monkey_Sub", 400, 80, "Sub_Challenge"},
    {Family::CT, "CT", "charge", "Charge Tower", Side::L, "Charge_Tower", 450, 90, "Charge_Challenge"},
    {Family::GG, "GG", "glue", "Glue Gunner", Side::M, "Glue_Gunner_L1", 450, 90, "Glue_Challenge"},
    {Family::IM, "IM", "ice", "Ice Monkey", Side::R, "Ice_Monkey", 510, 102, "Ice_Challenge"},
    {Family::MB, "MB", "bucc", "Monkey Buccaneer", Side::L, "Monkey_Buccaneer", 500, 100, "Bucc_Challenge"},
    {Family::ME, "ME", "engi", "Monkey Engineer", Side::M, "Monkey_Engineer", 470, 94, "Engineer_Challenge"},
    {Family::MA, "MA", "ace", "Monkey Ace", Side::R, "Hanger_0X", 810, 162, "Ace_Challenge"},
    {Family::BCh, "BCh", "chipp", "Flonkchipper", Side::M, "Flonkchipper", 600, 120, "Chipper_Challenge"},
    {Family::MAl, "MAl", "alche", "Monkey Alchemist", Side::R, "Monkey_Alchemist", 720, 144,
     "Alchemist_Challenge"},
    {Family::MAp, "MAp", "magic", "Monkey Apprentice", Side::M, "Monkey_Apprentice", 450, 90,
     "Apprentice_Challenge"},
    {Family::BT, "BT", "farm", "Banana Tree", Side::M, "Banana_Tree", 900, 180, "Farm_Challenge"},
    {Family::MV, "MV", "villa", "Monkey Village", Side::R, "Monkey_Village", 1200, 240, "Village_Challenge"},
    {Family::ML, "ML", "morta", "Mortar Launcher", Side::R, "Mortar_Launcher", 720, 156, "Mortar_Challenge"},
    {Family::DG, "DG", "dartli", "Dartling Gunner", Side::L, "Dartling_Gunner", 950, 190,
     "Dartling_Challenge"},
    {Family::SF, "SF", "spikef", "Spike Factory", Side::M, "Spike_Factory", 750, 150, "Spactory_Challenge"},
    {Family::HP, "HP", "heli", "Heli Pilot", Side::L, "AHanger_0X", 1250, 250, "Heli_Challenge"},
    {Family::PM, "PM", "static", "Plasma Monkey", Side::L, "Plasma_Monkey_", 1050, 210, "Plasma_Challenge"},
    {Family::SuM, "SuM", "super", "Super Monkey", Side::R, "Super_Monkey", 2500, 500, "Super_Challenge"},
}};

constexpr const FamilyRow& row(Family family) { return families[int(family) - 1]; }
