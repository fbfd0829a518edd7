/*
 * Builds the shots that add to the stun of a tower, and the webs that some of them leave behind.
 * Kinds made by enemy_shot descend from Enemy_Shot, whose contact with a tower runs stun_tower;
 * those with a `meets` of their own name a handler that calls stun_tower first and then does
 * something more. How much is added comes from the potency of the shot itself, while its row sets
 * the limits and says whether it outlasts the touch. The `fly` hooks turn that same potency into a
 * picture.
 */
#include "projectiles/enemy_shots.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/plight.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "runtime/numbers.h"

namespace {

// The cap is compared first, so a tower can end up above it.
void stun_tower(Game& g, Instance& shot, Instance& tower) {
    const Stunning& stuns = row_of<ShotRow>(shot).stuns;
    // The limit is the smaller of the fixed cap and a multiple of the shot's own potency. A
    // Stun_Shot of potency 20 has min(2500, 5 * 20) = 100: a tower at 99 goes to 119, one at 100
    // gets nothing.
    if (tower.stun < std::min(stuns.cap, stuns.potencies * shot.potency)) tower.stun += shot.potency;
    // A shot that does not last ends at its first touch, even if the limit kept it from adding
    // anything.
    if (!stuns.lasts) g.destroy(shot);
}

// --- the picture tells how strong a shot is

constexpr double strongest = 2500;
// The place in the list is the frame number, so the order must follow the picture and not the size
// of the values: 150 is frame 6 and 60 is frame 7.
constexpr std::array<double, 9> heats{14, 18, 22, 26, 30, 46, 150, 60, strongest};
const Sprite Stun_100_Spr{
    .name = "Stun_100_Spr", .width = 40, .height = 40, .shape = Shape::disc, .frames = 4};

// A potency that is not in the list leaves the frame as it was. With `strengths`, 60 gives frame 5
// and 72 gives frame 7.
void show_potency(Instance& shot, std::span<const double> by_frame) {
    for (std::size_t n = 0; n < by_frame.size(); n++)
        if (same_code(shot.potency, by_frame[n])) shot.frame = static_cast<double>(n);
}
void show_heat(Game&, Instance& shot) { show_potency(shot, heats); }
// show_strength comes first because it may change the sprite that is tested next. Only the
// Stun_100_Spr picture is set running here; in the others the frame stands for the potency and has
// to keep still.
void show_strength_alive(Game& g, Instance& shot) {
    show_strength(g, shot);
    if (shot.sprite == &Stun_100_Spr) shot.frame_speed = 1;
}

// --- what some of them do besides

// Whatever belongs to the tower stays behind.
void carry_off(Game& g, Instance& shot, Instance& tower) {
    // The tower lands at x between 128 and 800 and y between 96 and 384, whatever is there
    // already.
    constexpr Box somewhere{128, 96, 672, 288};
    stun_tower(g, shot, tower);
    jump_to(tower,
            {somewhere.x + g.dice.below(somewhere.width), somewhere.y + g.dice.below(somewhere.height)});
}

// The web is laid where the shot is, not at the centre of the tower. stun_tower may have called
// destroy on the shot by then, so this needs its position to stay readable afterwards.
void spin_web(Game& g, Instance& shot, Instance& tower) {
    stun_tower(g, shot, tower);
    g.create(Web, shot.x, shot.y);
}

// Moves the web to the nearest crossing of a 16 by 16 mesh. x = 100 gives 6.25, rounded to 6, so
// 96; x = 104 gives 6.5, rounded up to 7, so 112.
void line_up(Game&, Instance& web) {
    constexpr double mesh = 16;
    jump_to(web, {mesh * round_half_up(web.x / mesh), mesh * round_half_up(web.y / mesh)});
}

// Each touch writes the current frame into the tower's mark, so the mark goes out of date by
// itself once the touches stop and nobody has to clear it.
void entangle(Game& g, Instance& web, Instance& tower) {
    stun_tower(g, web, tower);
    own<Webbed>(tower).frame = g.frame;
}

// Webs lie on the ground, where nothing swallows them, and hold a tower without any cap.
Kind web(const char* name, double across, double lifetime, Event born = nullptr) {
    // Since `lasts` is set, stun_tower leaves the web in place, and it can add its potency of 2
    // touch after touch until its lifetime is over.
    return harmless(name, disc(across),
                    {.potency = 2,
                     .lifetime = lifetime,
                     .depth = on_the_road,
                     .stuns = {.lasts = true},
                     .born = born,
                     .meets = {{&Varada, entangle}}});
}

}  // namespace

// Takes the row by value so that it can set `spent`; whatever a caller put there is overwritten.
Kind enemy_shot(const char* name, const Picture& picture, ShotRow row) {
    row.spent = Spent::stays;
    return shot(name, &Enemy_Shot, picture, row);
}

// The value 2500 is not in `strengths`, so show_potency leaves the frame alone and the shot gets a
// sprite of its own instead. Nothing here changes the sprite back.
void show_strength(Game&, Instance& shot) {
    show_potency(shot, strengths);
    if (same_code(shot.potency, strongest)) shot.sprite = &Stun_100_Spr;
}

const Kind Enemy_Shot{.name = "Enemy_Shot", .contacts = {{&Varada, stun_tower}}};

// The number of frames is taken from `strengths`, so a potency added to that list also needs a
// frame in this picture and in those of Dark_Fist and Web_Shot.
const Kind Stun_Shot = enemy_shot(
    "Stun_Shot", disc(16, strengths.size()),
    {.faces = Faces::as_it_was, .stuns = {.cap = 2500, .potencies = 5}, .fly = show_strength_alive});
const Kind Sun_Stun_Shot =
    enemy_shot("Sun_Stun_Shot", disc(18, heats.size()), {.faces = Faces::as_it_was, .fly = show_heat});
const Kind Dark_Fist =
    enemy_shot("Dark_Fist", disc(26, strengths.size()), {.stuns = {.cap = 666}, .fly = show_strength});
const Kind Stun_Dart = enemy_shot("Stun_Dart", box(24, 9), {.stuns = {.cap = 400}});
const Kind Stun_Laser = enemy_shot("Stun_Laser", box(34, 8), {.stuns = {.cap = 400}});
const Kind Stun_Plasma = enemy_shot("Stun_Plasma", disc(22), {.stuns = {.cap = 400}});
const Kind Fire_Finger = enemy_shot("Fire_Finger", box(30, 16), {.stuns = {.cap = 400}});
const Kind Patrol_Flonk_Shot = enemy_shot("Patrol_Flonk_Shot", box(20, 10), {.stuns = {.potencies = 5}});
const Kind Ninja_Flonk_Shuriken =
    enemy_shot("Ninja_Flonk_Shuriken", disc(18, 8),
               {.faces = Faces::as_it_was, .homes = {.speed = 4}, .stuns = {.potencies = 5}});
const Kind Dimension_Teleport = enemy_shot("Dimension_Teleport", disc(30),
                                           {.faces = Faces::as_it_was,
                                            .homes = {.speed = 4},
                                            .stuns = {.cap = 400},
                                            .meets = {{&Varada, carry_off}}});
const Kind Web_Shot =
    enemy_shot("Web_Shot", disc(18, strengths.size()),
               {.faces = Faces::as_it_was, .fly = show_strength, .meets = {{&Varada, spin_web}}});

// These go on through the towers they touch.
const Kind Robo_Flonk_Laser =
    enemy_shot("Robo_Flonk_Laser", box(34, 8, 8), {.stuns = {.potencies = 5, .lasts = true}});
const Kind Storm_Strike = enemy_shot("Storm_Strike", box(44, 20), {.stuns = {.cap = 2500, .lasts = true}});
const Kind Fire_Fist = enemy_shot("Fire_Fist", box(40, 30), {.stuns = {.cap = 400, .lasts = true}});
const Kind Vek_Punch = enemy_shot("Vek_Punch", box(34, 26), {.stuns = {.cap = 1000, .lasts = true}});
const Kind Vek_Dart = enemy_shot("Vek_Dart", box(26, 10), {.stuns = {.cap = 300, .lasts = true}});
const Kind Stun_Energy =
    enemy_shot("Stun_Energy", blade(96, 44), {.lifetime = 1, .stuns = {.cap = 400, .lasts = true}});
const Kind Rage_Circle = enemy_shot("Rage_Circle", disc(160),
                                    {.potency = 10, .lifetime = 8, .stuns = {.cap = 400, .lasts = true}});

const Kind Web = web("Web", 54, 300);
// It lies twenty times as long as Web, and only this one is moved onto the mesh when it is born.
const Kind Track_Web = web("Track_Web", 48, 6000, line_up);
