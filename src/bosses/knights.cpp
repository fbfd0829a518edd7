// The knights walk the track behind turning guards of light, and throw swords and shields.
#include "bosses/boss.h"
#include "enemies/attacks.h"
#include "enemies/special_kinds.h"
#include "runtime/numbers.h"

namespace {

// Sends knights round the track that throw rings of swords and shields and keep pairs of light
// balls turning beside them. The builder stores an Arsenal with each kind, and the throws and the
// guards read it back through row_of. The angle of the guards belongs to the single knight and is
// kept in Guarding. Timers start the throws, while the frame event places the guards anew.
struct Arsenal {
    Wreath swords, shields;
    std::vector<double> guards = {85};  // a pair at each distance
};

// Kept for each knight, so two on the field turn their guards apart from each other.
struct Guarding {
    double orb_ang = 0;
};

void throw_swords(Game& g, Instance& knight) {
    let_fly_all_round(g, knight, Sword_Flonk, row_of<Arsenal>(knight).swords);
}

void throw_shields(Game& g, Instance& knight) {
    let_fly_all_round(g, knight, Shield_Flonk, row_of<Arsenal>(knight).shields);
}

// Each guard lasts one frame.
void post_guards(Game& g, Instance& knight) {
    // Two degrees a frame make a full turn in 180 frames. The angle is stored before use and may
    // grow past 360, which sine and cosine do not mind.
    const double angle = own<Guarding>(knight).orb_ang += 2;
    // The minus is for a field whose y grows downward: at 90 degrees a guard at distance 85 stands
    // at y - 85, above the knight.
    const Point arm{std::cos(radians(angle)), -std::sin(radians(angle))};
    for (double distance : row_of<Arsenal>(knight).guards)
        for (double out : {distance, -distance}) {
            // out takes both signs, so each distance gives two guards on opposite sides. {85, 215}
            // makes four.
            Instance& guard = g.create(Light_Ball, knight.x + out * arm.x, knight.y + out * arm.y);
            guard.xscale = guard.yscale = 0.8;
        }
}

void charge_then_march(Game&, Instance& knight) {
    // Worked out from progress and not from a flag, so a knight whose progress falls below 0.2
    // again charges again, at three times its pace.
    knight.path_speed = knight.progress < 0.2 ? 3 * knight.fast : knight.fast;
}

Kind knight(const char* name, BossRow row, const Arsenal& arsenal) {
    row.family = Boss::knight;
    row.dmgpower = 99999;
    row.speed = 0.12;
    row.hide = hull;
    row.motion = {take_lane, charge_then_march};
    row.at_exit = AtExit::laps;
    // Only a row without timers gets these; Parade_Flonk brings its own.
    if (row.timers.empty()) row.timers = {{throw_swords, 300, 450}, {throw_shields, 300, 900}};
    // Has to follow the defaults, so that they quicken as well as the timers that a row brought
    // along.
    for (Timer& timer : row.timers) timer.quickens = 0.01;
    row.every_frame = post_guards;
    row.defeat = {.decides = Defeat::its_tier};
    // The arsenal is a temporary of the caller, so the kind is given what kept returns and not the
    // address of the parameter.
    return boss(name, row, {&kept(arsenal)});
}

const Sprite Knight_Spr = boss_sprite("Knight_Spr", 68),
             White_Knight_Spr = boss_sprite("White_Knight_Spr", 72);
const Sprite Paladin_Spr = boss_sprite("Paladin_Spr", 64), Parade_Spr = boss_sprite("Parade_Spr", 66);

}  // namespace

const Kind Knight_Flonk = knight(
    "Knight_Flonk",
    {.tier = 1, .title = "boss_knight", .sprite = Knight_Spr, .scale = 1.2, .hitpoints = 13500},
    {.swords = {.number = 4, .shield = 50, .speed = 5}, .shields = {.number = 8, .shield = 100, .speed = 3}});

const Kind White_Knight = knight(
    "White_Knight",
    {.tier = 2, .title = "boss_white_knight", .sprite = White_Knight_Spr, .scale = 1.2, .hitpoints = 15500},
    {.swords = {.number = 8, .shield = 50, .speed = 5},
     .shields = {.number = 10, .shield = 100, .speed = 3}});

const Kind Paladin_Flonk =
    knight("Paladin_Flonk",
           {.tier = 3, .title = "boss_paladin", .sprite = Paladin_Spr, .scale = 1.5, .hitpoints = 27500},
           {.swords = {.number = 8, .shield = 105, .speed = 5, .sprite = &Paladin_Sword_Spr},
            .shields = {.number = 12, .shield = 250, .speed = 3, .sprite = &Paladin_Shield_Spr}});

// Its shields make a fan, not a ring.
const Kind Parade_Flonk = knight(
    "Parade_Flonk",
    {.tier = 4,
     .title = "boss_parade",
     .sprite = Parade_Spr,
     .scale = 1.6,
     .hitpoints = 31500,
     .timers = {{throw_swords, 300, 300}, {throw_shields, 300, 1200}}},
    {.swords = {.number = 8, .shield = 115, .speed = 5, .sprite = &Paladin_Sword_Spr},
     .shields =
         {.number = 8, .apart = 30, .code = 13, .shield = 550, .speed = 3, .sprite = &Paladin_Shield_Spr},
     .guards = {85, 215}});
