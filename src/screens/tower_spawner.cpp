// A developer's panel for trying towers in a running game: `flonkfall --debug` puts it into every run. The
// wheel picks a tower, the middle button changes between towers and pages, Enter creates the tower at the
// pointer. F1 clears the towers, F2 the enemies, F3 sends a red.
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "core/kinds.h"
#include "core/routines.h"
#include "screens/kinds.h"
#include "screens/widgets.h"
#include "towers/tower.h"

#include <algorithm>
#include <sstream>

namespace {

// The names are parted by spaces, and the position of a name is its row. The first name of a page
// also stands for the whole page in the left column.
struct Page {
    // The wheel goes round at this number, not at the count of names. The fourth page has height
    // 16 and 15 names, so its row 16 is blank; a name beyond the height could not be reached.
    int height;  // rows; what is not named below stays empty
    const char* towers;
};
// Neighbouring literals are joined without a gap, so a line that goes on must end in a space.
// Without it Spike_o_Pult and Triple_Pult on the first page would become one name, and the rows
// after them would move up.
constexpr Page pages[] = {
    {15,
     "Dart_Monkey Dart_Monkey_2 Dart_Monkey_3 Flonktonium_Darts Dart_Monkey_Gunner Dart_Tank Spike_o_Pult "
     "Triple_Pult Juggernaut Triple_Dart_Monkey Dart_Forest_Ranger SMFC_Aficionado Spike_o_Pult_Plus "
     "Spike_Assault_Rifle Spike_Mini_Gun"},
    {15,
     "Tack_Shooter Faster_Shooting Even_More_Tacks Blade_Shooter Torque_Blades Blade_Maelstrom Red_Hot_Tacks "
     "Flame_Jets Ring_of_Fire Tack_Sprayer Tack_Storm Tack_Typhoon Bomb_Sprayer Fire_Crackers "
     "Fireworks_Shooter"},
    {15,
     "Boomerang_Thrower Multi_Pop_Thrower Glaive_Thrower Plasmarangs Masterangs Megarang_Toss "
     "Glaive_Ricochet Glaive_King Glaive_Lord Bionic_Boomer Doublerangs Turbo_Charge Plasmasaber_Thrower "
     "Plasmasaber_Knight Projectile_Master"},
    {16,
     "Sniper_Monkey Full_Metal_Jacket Heat_Sniper Tactical_Shotgun Flonkzooka RPG_Strike Deadly_Precision "
     "Brick_Layer Zudo_Crippler Semi_Automatic_Rifle Machine_Gun Supply_Drones Shotgun_Plus Flonkzooka_Plus "
     "Railgun_Tank"},
    {16,
     "Ninja_Monkey Sharp_Shurikens Ninja_Training Distraction Flash_Bombs Mass_Distraction Double_Shot "
     "Flonkjitzu Ninja_God Sai_Ninja Katana_Ninja Hidden_Monkey Bloody_Sai_Ninja Cursed_Katana_Ninja "
     "Cursed_Blade_Ninja Crouching_Monkey"},
    {15,
     "Bomb_Cannon Big_Bombs Missile_Launcher Flonk_Buster_Cannon Zudo_Mauler Zudo_Assassin_Cannon "
     "Cluster_Bombs Flonk_Impactor Explosion_King Pineapple_Launcher Mega_Fruit_Cannon MOAP_Cannon "
     "Pop_Cannon Explosion_Machine Big_Bang_Machine"},
    {15,
     "Monkey_Sub Barbed_Darts_Sub Twin_Guns Airburst_Sub Assault_Wave_Sub Blockade_Sub Support_Sub "
     "Flonktonium_Reactor Anti_Matter_Reactor Torpedo_Sub Ballistic_Missile_Sub First_Strike_Sub Smart_Sub "
     "Control_Sub Mastermind_Sub"},
    {15,
     "Charge_Tower Charge_Storage Powerful_Charges Charge_Battery Charge_Burst Charge_Overload "
     "Orbital_Discharge Magnetic_Charge_Tower Gravity_Bomb_Charger Tesla_Coil Giga_Pops Lightning_Bomb "
     "Super_Charge_Tower Mega_Charger Mega_Mega_Charger"},
    {15,
     "Glue_Gunner_L1 Piercing_Glue Corrosive_Glue Glue_Hose Thick_Glue_Splatter Glue_Striker Flonk_Dissolver "
     "Flonk_Liquefier Zudo_Poison Glue_Factory Crazy_Glue_Factory Propeller_Glue Acid_Shooter "
     "Venomous_Monkey King_Cobra"},
    {15,
     "Ice_Monkey Enhanced_Freeze Perma_Frost Snowball_Thrower Snowmound_Cannon Freezerburn_Cannon_XL "
     "Arctic_Wind Polar_Winds Absolute_Zero Deep_Freeze Ice_Shards Ice_Storm Ice_Wizard Blizzard_Wizard "
     "Polar_Vortex_Mage"},
    {23,
     "Monkey_Buccaneer Grape_Shot Crows_Nest Swashbucklers Monkey_Pirates Pirate_Captain_Ship Destroyer "
     "Supreme_Battleship Aircraft_Carrier Cannon_Ship Harpoon_Ship ZUDO_Takedown Dreadnaut_Ship "
     "Cursed_Pirate_Ship Ghost_Ship Swashbuckler Monkey_Pirate Monkey_Pirate_2 Dread_Monkey Cursed_Monkey "
     "Haunted_Monkey Monkey_Pirate_Captain Boat_Plane"},
    {25,
     "Monkey_Engineer Sentry_Turrets Faster_Engineering Shield_Buster EMPs Grid_Lock Super_Nail_Gun "
     "Super_Sentries Omega_Tech Cleansing_Foamer Purification_Gun Flonk_Containment_Unit Drone_Engineer "
     "Electroneer The_Machine Sentry_Turret Super_Turret Omega_Turret EMP_Turret Nano_Bot Nano_Bot_II "
     "Flonk_Bust_Trap Sentry_Drone Sentry_Drone_II Sentry_Drone_III"},
    {15,
     "Hanger_0X Hanger_1X Hanger_2X Hanger_3L Hanger_4L Hanger_5L Hanger_3M Hanger_4M Hanger_5M Hanger_3R "
     "Hanger_4R Hanger_5R Hanger_3R_plus Hanger_4R_plus Hanger_5R_plus"},
    {15,
     "Flonkchipper Succier_Chipper Advanced_Suction Flonk_Juicer Regurgitator Vampire_Blender Razor_Shreder "
     "Quad_Core_Rotors Super_Wide_Funnel Triple_Nozzle_Chipper Turbo_Sucker Supa_Vac Dense_Chipper "
     "Gravity_Well Singularity_Engine"},
    {15,
     "Monkey_Alchemist Poison_Alchemist Faster_Brewing Paper_Potion_Monkey Alchemical_Mastery "
     "Diamond_Alchemist Potent_Potions Droopy_Potions Chemical_Engineer Healing_Potions Boost_Potions "
     "Amplifier Space_Potions Loopy_Potions Helium_Haze"},
    {18,
     "Monkey_Apprentice Fire_Balls Lightning_Rings Dragons_Breath Pheonix_Flames Fire_God Necromancer "
     "Army_of_Darkness Dark_God Whirlwind Tempest_Tornado Wind_God Adept_Wizard Arcane_Wizard Pop_Elemental "
     "Skeleton Skele_Knight Reaper"},
    {15,
     "Monkey_Village Tool_Sharpener Jungle_Drums Camo_Radar Monkey_Intelligence_Bureau Call_to_Arms "
     "Monkey_Fort_Village Monkey_Town Monkey_Metropolis Village_Jams High_Energy_Beacon Monkey_Energizer "
     "Blacksmith_Village Flonkbane_Village Fission_Village"},
    {15,
     "Banana_Tree Banana_Farm Banana_Plantation Healthy_Bananas Healthier_Bananas Golden_Fruit "
     "Banana_Republic Banana_Factory Banana_Replicator Passive_Income Life_Insurance Insurance_Fraud "
     "Rubberlust_Farm Flonkbait_Farm Bananabeam_Farm"},
    {15,
     "Mortar_Launcher Faster_Launching Ordinance Napalm_Launcher Fire_Strike Nuke_Strike Deep_Impact Big_One "
     "Ion_Cannon Battery_Pack Staggering_Explosions Pop_and_Awe Battery_Plus Carpet_Bombing "
     "Cross_Hyper_Beam"},
    {15,
     "Dartling_Gunner Directed_Darts Barrel_Spin Unloader Flechette_Darts Golden_Barrage Laser_Cannon "
     "Ray_of_Doom Hyper_Ultra_Beam Hydra_Rockets Rocket_Storm Flonk_Area_Denial_System Unloader_Plus "
     "Golden_Bolts Golden_Shower_Shooter"},
    {15,
     "Spike_Factory Bigger_Piles Faster_Piling Spikeball_Factory Spiked_Mines Spike_Wall Titanium_Spikes "
     "Planetery_Spikes Nebula Zudo_Shredr Trvlr_Spikes Spike_Storm Shield_Generator "
     "Ultra_Forcefield_Generator Lockdown_Factory"},
    {15,
     "AHanger_0X AHanger_1X AHanger_2X AHanger_3L AHanger_4L AHanger_5L AHanger_3M AHanger_4M AHanger_5M "
     "AHanger_3R AHanger_4R AHanger_5R AHanger_3L_Plus AHanger_4L_Plus AHanger_5L_Plus"},
    {16,
     "Plasma_Monkey_ Quad_Plasma Potent_Plasma Flonk_Drain Octo_Plasma Zudo_Drain Solar_Flare Gamma_Rays "
     "Omega_Rays Radiation FlonkX Red_Shift Plasmawhip_Monkey Plasmapunch_Monkey Doomfist_Monkey "
     "Radiation_Zone"},
    {16,
     "Super_Monkey Laser_Vision Plasma_Vision Nega_Monkey Dark_Monkey Nightmare Sun_Worshipper Sun_Temple "
     "Sun_God Robo_Monkey Technological_Terror Annihilator Energy_Blast_Monkey Super_Energy_Monkey "
     "Arcane_Guardian_Monkey Sun_Turret"},
    {22,
     "Angry_Squirrel Agitated_Squirrel Buff_Squirrel Acorn_Fury Banana_Mobile Banana_Supermobile "
     "Banana_Duster Banana_Drifter Flonkbury_Bush Thorn_Bush Garden_of_Thorns Wild_Bush Monkey_Nurse "
     "Monkey_Medic Holy_Monkey Divine_Monkey Sprinkler Water_Hose Triple_Nozzle Tidal_Wave"},
};
// Pages count from 1, so the size of the table is also the last valid number, and the index is one
// less.
constexpr int last_page = std::size(pages);

// Lives on the panel's instance. page must stay within 1 and last_page, because tower_at and turn
// index the table with page - 1 unchecked; next keeps it there.
struct Browsing {
    int page = 1, row = 1;  // what is picked, both from 1
    bool by_page = false;   // the wheel turns the pages
    // Set by a press on the panel and cleared by a release anywhere; while it holds, the panel
    // moves with the pointer.
    bool grabbed = false;
};

// nullptr: nothing stands there.
const Kind* tower_at(int page, int row) {
    // Names are read from the front until the wanted one is reached: row 3 of page 1 takes three
    // reads and ends with Dart_Monkey_3. When the names run out the read fails, which is how blank
    // rows come about.
    std::istringstream names(pages[page - 1].towers);
    std::string name;
    for (int n = 0; n < row; n++)
        if (!(names >> name)) return nullptr;
    // A kind without a sprite counts as absent too, so whoever draws the result needs to test only
    // the pointer before using its sprite.
    const Kind* kind = kind_named(name);
    return kind && kind->sprite ? kind : nullptr;
}

// Gives nullptr on a blank row, so its callers test it: Enter then creates nothing, and no card is
// drawn.
const Kind* picked_tower(const Instance& it) {
    return tower_at(own<Browsing>(it).page, own<Browsing>(it).row);
}

// Goes round at both ends: from 15 of 15 a step of 1 gives 1, and from 1 a step of -1 gives 15. A
// longer step past an end would also land on 1 or last, without carrying the rest over.
int next(int from, int last, int step) {
    const int to = from + step;
    return to > last ? 1 : to < 1 ? last : to;
}

void turn(Instance& it, int step) {
    Browsing& at = own<Browsing>(it);
    if (at.by_page) at.page = next(at.page, last_page, step);
    // A new page starts at row 1, as the old row may not exist there: row 25 of a page with 25
    // rows lies past the end of one with 15. Otherwise the row goes round within the height of the
    // open page.
    at.row = at.by_page ? 1 : next(at.row, pages[at.page - 1].height, step);
}

// Only the meaning of the wheel changes; page and row stay, so the same tower remains picked.
void change_column(Game&, Instance& it) { own<Browsing>(it).by_page = !own<Browsing>(it).by_page; }

void create_tower(Game& g, Instance& it) {
    const Kind* kind = picked_tower(it);
    if (!kind) return;
    // The tower goes straight into the game. Unlike the shop, this asks neither refusal nor
    // towerselect, so locks, limit, money and ground are not looked at here.
    Instance& tower = g.create(*kind, g.pointer.x, g.pointer.y);
    tower.depth = -1;
    tower.targeting_mode = 0;
}

void send_red(Game& g, Instance&) {
    // Without a FlonkSpawn there is nowhere to send from, and the key does nothing. If there are
    // several, the first is used.
    if (const Instance* spawn = g.first(FlonkSpawn)) Summon_Red(g, *spawn);
}

// The instance's own position lies below this box, not in it: at (400, 300) the panel covers x
// from 255 to 500 and y from 100 to 260. take_hold tests the same box that draw paints, so the
// place to seize is the place that is seen.
Box panel_of(const Instance& it) { return {it.x - 145, it.y - 200, 245, 160}; }

// A press may fall anywhere, so the pointer is tested against the panel. The answer is stored
// either way, and a press beside the panel leaves it ungrabbed.
void take_hold(Game& g, Instance& it) {
    own<Browsing>(it).grabbed = panel_of(it).holds(g.pointer.x, g.pointer.y);
}

void follow_hand(Game& g, Instance& it) {
    if (!own<Browsing>(it).grabbed) return;
    it.x = g.pointer.x;
    // The 100 keeps the pointer on the panel, which then reaches from 100 above it to 60 below.
    // Without it the pointer would end up 40 under the lower edge. Wherever the panel was seized,
    // it jumps to this same hold.
    it.y = g.pointer.y + 100;
}

// Five pictures; the one that is picked is marked, and is the fifth once the list has to scroll.
template <class Picture>
void draw_column(Canvas& canvas, Point top, double marker, int picked, Picture picture) {
    // Five pictures of 32 fill the panel's height of 160, so the three numbers have to change
    // together.
    constexpr int shown = 5;
    // With 3 picked, first is 0, so 1 to 5 are shown and the third is marked. With 8 picked, first
    // is 3, so 4 to 8 are shown, and the mark stays on the fifth.
    const int first = std::max(0, picked - shown);
    // picture is asked with numbers from 1. A nullptr leaves its place blank and does not move the
    // others up.
    for (int n = 0; n < shown; n++)
        if (const Kind* kind = picture(first + n + 1))
            draw_portrait(canvas, *kind->sprite, {top.x + 16, top.y + 16 + 32 * n}, 32);
    canvas.disc({marker, top.y + 16 + 32 * (std::min(picked, shown) - 1)}, 8, {0xffffff});
}

// What no upgrade leads to has no texts in the table, and goes by the name of its kind.
void draw_card(const Game& g, const Instance& it, const Kind& tower, Canvas& canvas) {
    const Point name{it.x + 10, it.y - 26}, description{it.x + 13, it.y + 2};
    canvas.box({it.x, it.y - 34, 240, 128}, {0x000000, 0.7}, 8);
    draw_portrait(canvas, *tower.sprite, {it.x + 198, it.y + 12}, 64);
    // The row may be missing, so the pointer is tested before its place is read. A line above 0 or
    // a tier of 0 also leads to the plain name.
    const TowerRow* tier = find_row<TowerRow>(tower);
    if (!tier || tier->place.line > 0 || tier->place.tier == 0)
        return draw_upg_name(canvas, it, name, tower.name);
    const Place& place = tier->place;
    // One key serves three texts: bare for the name, with "_cost" for the price and "_desc" for
    // the description. The price is asked of "en" outright, while the other two go through text
    // with the game.
    const std::string key = upgrade_key(place.family, place.side(), place.tier, place.special());
    draw_upg_name(canvas, it, name, text(g, key), get_txt("en", key + "_cost"));
    draw_upg_desc(canvas, description, text(g, key + "_desc"), 1);
}

void draw(const Game& g, const Instance& it, Canvas& canvas) {
    const Browsing& at = own<Browsing>(it);
    // Painted first so that the pictures lie over it. The card of the picked tower hangs below: it
    // begins at it.y - 34, which is 6 under the panel's lower edge.
    canvas.box(panel_of(it), {0x000000, 0.5}, 8);
    draw_column(canvas, {it.x - 16, it.y - 200}, it.x + 54, at.row,
                [&](int row) { return tower_at(at.page, row); });
    // tower_at does not check its page, so a number past the last is answered here. The rows need
    // no such test, as their names simply run out.
    draw_column(canvas, {it.x - 124, it.y - 200}, it.x - 68, at.page,
                [](int page) { return page > last_page ? nullptr : tower_at(page, 1); });
    if (const Kind* tower = picked_tower(it)) draw_card(g, it, *tower, canvas);
    canvas.text("0", {0, 0});
}

}  // namespace

// Dragging is spread over three handlers: any_press decides, step moves, and any_release ends it,
// even off the panel. Wheel up steps towards 1 and from there round to the end.
const Kind tower_spawner{.name = "tower_spawner",
                         .depth = -800,
                         .step = follow_hand,
                         .any_press = take_hold,
                         .any_release = [](Game&, Instance& it) { own<Browsing>(it).grabbed = false; },
                         .wheel_up = [](Game&, Instance& it) { turn(it, -1); },
                         .wheel_down = [](Game&, Instance& it) { turn(it, 1); },
                         .middle_press = change_column,
                         .keys = {{Key::enter, create_tower},
                                  {Key::f1, [](Game& g, Instance&) { g.destroy_all(Varada); }},
                                  {Key::f2, [](Game& g, Instance&) { g.destroy_all(Flonk); }},
                                  {Key::f3, send_red}},
                         .draw = draw};
