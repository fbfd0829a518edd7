// The sniper family: one heavy shot at a time, at whoever is anywhere on the field.
#include "projectiles/heavy.h"
#include "projectiles/kinds.h"
#include "towers/families/sniper_drones.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"

// From tier 1 on it bursts lead, and from tier 2 on it sees camouflage.
static Kind sniper(TowerRow row) {
    // What is set from here on overrides the row, so range, lead and camo written into a single
    // sniper have no effect. The tier in .place decides instead: tier 0 gets neither, tier 1 lead
    // only, tier 2 and above both.
    row.frames = recoil_frames;
    row.range = whole_field;
    row.lead = row.place.tier >= 1;
    row.camo = row.place.tier >= 2;
    return tower(row);
}

// No village sharpens a heavy shot: it is meant for one.
static Volley round_of(const Kind& shot, double LP, Meeting look = nullptr) {
    // The look is handed on as the finish of the volley, and a null look leaves the shot without
    // one. PP is not set here, so it keeps the default of Volley.
    return {.shot = &shot, .speed = 30, .LP = LP, .lifetime = heavy_reach, .buffed = false, .finish = look};
}
// Both serve the same Sniper_Dart, so the tiers that use them share one kind of shot and differ in
// LP and look.
constexpr Meeting hot = looks_like<Heat_Snipe_spr>, large = looks_like<Fourty_eight_caliber>;

// Only the first tier uses this manner; the others take recoiling.
constexpr Manner by_the_book{.aims = 1, .rounded = true, .wind_up = rewind_picture, .settle = play_picture};

// In the rows that fire a Sniper_Dart, stun_step equals the LP of the round, here 3 and 3. Nothing
// derives one from the other, so both numbers must be changed together to keep this.
const Kind Sniper_Monkey = sniper({
    .name = "Sniper_Monkey",
    .place = {Family::SnM, 0},
    .picture = "Sniper_Monkey_Sprite",
    .guns = {{.manner = by_the_book,
              .first = 72,
              .period = 61,
              .stun_step = 3,
              .volley = {round_of(Sniper_Dart, 3)}}},
});

// The delay before the first shot stays at 72, while the period drops from 61 to 51 and the LP
// rises from 3 to 5.
const Kind Full_Metal_Jacket = sniper({
    .name = "Full_Metal_Jacket",
    .place = {Family::SnM, 1},
    .price = 500,
    .picture = "Full_Metal_Sniper_Sprite",
    .guns = {{.manner = recoiling,
              .first = 72,
              .period = 51,
              .stun_step = 5,
              .volley = {round_of(Sniper_Dart, 5)}}},
});

// The third and later tiers of three of the four ways start from this gun: compare the LP of 7 and
// the hot look with the rows below.
const Kind Heat_Sniper = sniper({
    .name = "Heat_Sniper",
    .place = {Family::SnM, 2},
    .price = 1200,
    .guns = {{.manner = recoiling,
              .first = 60,
              .period = 41,
              .stun_step = 7,
              .volley = {round_of(Sniper_Dart, 7, hot)}}},
});

// --- slugs that shatter, then rockets

const Kind Tactical_Shotgun = sniper({
    .name = "Tactical_Shotgun",
    .place = {Family::SnM, 3, Way::L},
    .price = 1200,
    .picture = "Tactical_Shotgun_spr",
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 33,
              .stun_step = 39,
              .volley = {round_of(Shotgun_Slug, 7)}}},
});

// The LP remains 7 as with the slug before it. The stun_step of 247 is therefore not tied to the
// round's LP, unlike in the rows with plain darts.
const Kind Flonkzooka = sniper({
    .name = "Flonkzooka",
    .place = {Family::SnM, 4, Way::L},
    .price = 3300,
    .picture = "Flonkzooka_spr",
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 33,
              .stun_step = 247,
              .volley = {round_of(Flonkzooka_Shot, 7)}}},
});

// It finds the marker by itself.
static void launch_rpg(Game& g, Instance& tower) {
    // No speed is given, so the default of Volley holds. Like the gun's rounds this rocket is not
    // buffed, but its LP and PP are its own and do not follow those of the gun.
    shoot(g, tower, {.shot = &RPG, .LP = 800, .PP = 200, .lifetime = 30, .scale = 2, .buffed = false});
}

// The ability goes through aimed, which receives launch_rpg as its action; the gun above it keeps
// its own period of 22.
const Kind RPG_Strike = sniper({
    .name = "RPG_Strike",
    .place = {Family::SnM, 5, Way::L},
    .price = 7500,
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 22,
              .stun_step = 247,
              .volley = {round_of(Flonkzooka_Shot, 10)}}},
    .ability = aimed({.from = 35, .cap = 35}, 85, launch_rpg),
});

// --- ever heavier bullets

const Kind Deadly_Precision = sniper({
    .name = "Deadly_Precision",
    .place = {Family::SnM, 3, Way::M},
    .price = 3000,
    .picture = "Deadly_Precision_spr",
    .guns = {{.manner = recoiling,
              .first = 57,
              .period = 37,
              .stun_step = 18,
              .volley = {round_of(Sniper_Dart, 18, large)}}},
});

// Against the tier before, the period falls only from 37 to 34, and the gain comes from the LP of
// 48 in place of 18.
const Kind Brick_Layer = sniper({
    .name = "Brick_Layer",
    .place = {Family::SnM, 4, Way::M},
    .price = 6350,
    .picture = "Brick_Layer_spr",
    .guns = {{.manner = recoiling,
              .first = 54,
              .period = 34,
              .stun_step = 48,
              .volley = {round_of(Sniper_Dart, 48, large)}}},
});

// Here stun_step and LP part: 75 against 100. The shot is also a kind of its own, so a change to
// Sniper_Dart does not reach this tier.
const Kind Zudo_Crippler = sniper({
    .name = "Zudo_Crippler",
    .place = {Family::SnM, 5, Way::M},
    .price = 15500,
    .guns = {{.manner = recoiling,
              .first = 54,
              .period = 33,
              .stun_step = 75,
              .volley = {round_of(Cripple_Zudo_Dart, 100)}}},
});

// --- ever more of them

const Kind Semi_Automatic_Rifle = sniper({
    .name = "Semi_Automatic_Rifle",
    .place = {Family::SnM, 3, Way::R},
    .price = 3300,
    .picture = "Semi_Auto_Spr",
    .guns = {{.manner = recoiling,
              .first = 18,
              .period = 12,
              .stun_step = 7,
              .volley = {round_of(Sniper_Dart, 7, hot)}}},
});

// The period is half that of the tier before, 6 against 12. The short first delay of 8 suits it,
// for a delay of 60 would cost ten shots.
const Kind Machine_Gun = sniper({
    .name = "Machine_Gun",
    .place = {Family::SnM, 4, Way::R},
    .price = 5700,
    .picture = "Machine_gun_spr",
    .guns = {{.manner = recoiling,
              .first = 8,
              .period = 6,
              .stun_step = 10,
              .volley = {round_of(Sniper_Dart, 10, hot)}}},
});

// The drones get nothing from this gun: their own LP, speed and period are set where they are
// defined. Only the targeting mode of the tower goes with them.
const Kind Supply_Drones = sniper({
    .name = "Supply_Drones",
    .place = {Family::SnM, 5, Way::R},
    .price = 12500,
    .guns = {{.manner = recoiling,
              .first = 8,
              .period = 5,
              .stun_step = 10,
              .volley = {round_of(Sniper_Dart, 10, hot)}}},
    .ability = {.start = 0, .from = 48, .cap = 48, .act = send_supply_drones},
});

// --- twice the shards, and in the end a tank

const Kind Shotgun_Plus = sniper({
    .name = "Shotgun_Plus",
    .place = {Family::SnM, 3, Way::special},
    .price = 2100,
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 27,
              .stun_step = 39,
              .volley = {round_of(Shotgun_Slug_Plus, 7)}}},
});

// Speed and LP come from round_of as in the ordinary way, so the gain lies in the other kind of
// shot and in a period of 27 instead of 33.
const Kind Flonkzooka_Plus = sniper({
    .name = "Flonkzooka_Plus",
    .place = {Family::SnM, 4, Way::special},
    .price = 5900,
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 27,
              .stun_step = 247,
              .volley = {round_of(Flonkzooka_Shot_Plus, 7)}}},
});

// Two guns run side by side, each with its own timer. Both start at 61, and by their periods alone
// the second fires five times, 60 / 12, for each shot of the first. The rail shot is written out
// because round_of would fix its speed at 30 and switch off buffs.
const Kind Railgun_Tank = sniper({
    .name = "Railgun_Tank",
    .place = {Family::SnM, 5, Way::special},
    .price = 27000,
    .picture = "Flonkzooka_Base_spr",
    .guns = {{.manner = recoiling,
              .first = 61,
              .period = 60,
              .stun_step = 5250,
              .volley = {{.shot = &Rail_Tank_Shot, .speed = 99, .LP = 90, .PP = 70, .lifetime = 40}}},
             {.manner = {.early = 1},
              .first = 61,
              .period = 12,
              .stun_step = 247,
              .volley = {round_of(Flonkzooka_Shot_Plus, 7)}}},
});
