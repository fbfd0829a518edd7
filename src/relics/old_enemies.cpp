// The enemies of older days, which no wave sends. They follow signposts and have one pool, the shield.
#include "core/kinds.h"
#include "core/routines.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "relics/kinds.h"

namespace {

// One row of data for each old enemy. old() makes a kind of it, whose shared events begin,
// hold_out and the XP payment find the row again through row_of<Old>. What sets an enemy apart
// goes into born, every_frame, alarm and contacts.
struct Old {
    double code = 0, shield = 1, fast = 0;
    double XP = 0;                // however it ends
    // Kept as a pointer and followed only in begin, when the game runs, so it does not matter in
    // which order the files initialise their kinds.
    const Kind* looks = nullptr;  // like that blimp of today; none: by its code, or its own sprite
    const Sprite* sprite = nullptr;
    const Kind* holds = nullptr;  // what it turns into; the others just end
    Event born = nothing, every_frame = nothing;
    AlarmEvents alarm = {};
    std::vector<Contact> contacts = {};
};

// The run makes only the blimps tougher.
void begin(Game& g, Instance& flonk) {
    const Old& old = row_of<Old>(flonk);
    flonk.flonklayer = old.code;
    // With bpower 1.5 a Mini_Zudo starts with 75 * 1.5 = 112.5, while a Tree_Flonk keeps its 45.
    flonk.shield = old.shield * (old.looks ? g.bpower : 1);
    flonk.fast = old.fast;
    // A row with neither looks nor sprite needs a code that colour_row knows, because its result
    // is used without a test.
    flonk.sprite = old.looks ? old.looks->sprite : old.sprite ? old.sprite : colour_row(old.code)->sprite;
    // Comes last, so that born finds shield, speed and sprite in place and may change them.
    old.born(g, flonk);
}

void hold_out(Game& g, Instance& flonk) {
    const Old& old = row_of<Old>(flonk);
    if (old.looks) flonk.angle = flonk.direction;
    // Runs before the shield is checked, so an LPZ brought from 400 to nothing by one hit still
    // sends out its Projectile_Shield before it ends.
    old.every_frame(g, flonk);
    // Anything below 1 counts as used up, so a remainder of 0.5 does not keep it alive.
    if (flonk.shield < 1) old.holds ? g.change(flonk, *old.holds) : g.destroy(flonk);
}

// The row is usually a temporary, so the kind points to what kept() returns and not to the row
// itself. The default parent brings in the contacts of Zudo_Class; those that should react to hits
// in their own way pass Marker_Flonk instead.
Kind old(const char* name, const Old& row, const Kind& parent = Zudo_Class) {
    return {.name = name,
            .parent = &parent,
            .groups = {&Normal},
            .create = begin,
            .destroy = [](Game& g, Instance& flonk) { g.gain_XP(row_of<Old>(flonk).XP); },
            .alarm = row.alarm,
            .step = hold_out,
            .contacts = row.contacts,
            .rows = {&kept(row)}};
}

// --- blimps

void mend(Game& g, Instance& blimp) {
    // The pause shrinks as the full shield grows, so mending from nothing takes about 1600 frames
    // at any bpower. With 225 it is one point every 7.1 frames, with 450 one every 3.6.
    const double full = row_of<Old>(blimp).shield * g.bpower;
    if (blimp.shield < full) blimp.shield += 1;
    g.set(blimp, 0, 1600 / full);
}

// Happens once, a frame after birth, because the alarm is not set again.
void refill(Game& g, Instance& blimp) { blimp.shield = row_of<Old>(blimp).shield * g.bpower; }

// Needs a shot with pierce left, but takes none of it.
void feel_sharp_eyes(Game&, Instance& blimp, Instance& shot) {
    if (shot.PP > 0 && whole_up_to(shot.LP, 6)) blimp.shield -= shot.LP;
}

// A flag for something that an instance does only once: the LPZ sends out its shield, the stun
// shot hesitates.
struct Discharge {
    bool done = false;
};

// The numbers of the alarms follow the order in LPZ's row: 0 is zap, first after 90 frames and
// then every 15; 1 is recharge, first after 10 and then every 6.
void power_up(Game& g, Instance& lpz) {
    g.set(lpz, 0, 90);
    g.set(lpz, 1, 10);
}

void zap(Game& g, Instance& lpz) {
    g.create(Stun_Shot_100_Proj, lpz.x, lpz.y);
    g.set(lpz, 0, 15);
}

void recharge(Game& g, Instance& lpz) {
    // There is no upper limit, unlike in mend: an LPZ left alone grows beyond the 700 it began
    // with.
    lpz.shield += 7 * g.bpower;
    g.set(lpz, 1, 6);
}

void discharge_when_low(Game& g, Instance& lpz) {
    // The flag is touched only once the shield is low, and then stays set. An LPZ that recharges
    // above the threshold and falls below it again gets no second shield.
    if (lpz.shield < 300 * g.bpower && !std::exchange(own<Discharge>(lpz).done, true))
        g.create(Projectile_Shield, lpz.x, lpz.y);
}

// Both scales get the same value, so it stays round. From 0.04 it grows to about 4.8 in its 119
// frames.
void swell(Game&, Instance& shield) { shield.xscale = shield.yscale += 0.04; }

void begin_shield(Game& g, Instance& shield) {
    // Fetched here and not in the kind below: Energy_Blast is defined in another file and might
    // not be initialised yet when this file's constants are.
    shield.sprite = Energy_Blast.sprite;
    shield.xscale = shield.yscale = 0.04;
    g.set(shield, 0, 119);
}

template <int reach>
void seek(Game& g, Instance& shot) {
    // Any Trig in reach wins over a Stund, even a nearer one. At birth the marker must be closer
    // than 200, in each later step closer than 150, or the shot ends. Each step aims anew, so it
    // follows a marker that moves.
    for (const Kind* marker : {&Trig, &Stund})
        if (const Instance* it = g.nearest(*marker, {shot.x, shot.y}); it && distance(shot, *it) < reach)
            return g.head_for(shot, it->x, it->y, 8);
    g.destroy(shot);
}

// It hesitates for a frame before a tower that is stunned already.
void stun(Game& g, Instance& shot, Instance& tower) {
    // A tower that is not stunned is hit at once, as the flag is then not even looked at. For a
    // stunned one the first contact only sets the flag; the next adds to what is left, so 40
    // becomes 140.
    if (tower.stun > 0 && !std::exchange(own<Discharge>(shot).done, true)) return;
    tower.stun += 100;
    g.destroy(shot);
}

// --- small ones

void plant(Game& g, Instance& tree) {
    // The first sapling comes after 120 frames, set by wind_up in the row, and the others every
    // 180.
    g.create(Sapling_Flonk, tree.x, tree.y);
    g.set(tree, 0, 180);
}

// Alarm 0 ends the sapling after 1200 frames, alarm 1 bears fruit every 120. Nine reds come before
// the end; the tenth would fall on the last frame itself.
void take_root(Game& g, Instance& sapling) {
    g.set(sapling, 0, 1200);
    g.set(sapling, 1, 120);
}

void bear_fruit(Game& g, Instance& sapling) {
    Summon_Red(g, sapling);
    g.set(sapling, 1, 120);
}

void pop_at_any_hit(Game& g, Instance& flonk, Instance& shot) {
    if (shot.LP > 0) g.destroy(flonk);
}

// The old reds have code 1, so a Snipe pops them only while biglayer(g) is 1 too.
void pop_if_biggest(Game& g, Instance& flonk, Instance& snipe) {
    if (flonk.flonklayer == biglayer(g)) pop_at_any_hit(g, flonk, snipe);
}

template <int LP>
void pop_at(Game& g, Instance& flonk, Instance& shot) {
    // The strength must match exactly: a Projectile with LP 2 does nothing to a RedBlue_Flonk,
    // which asks for 1.
    if (shot.LP == LP) g.destroy(flonk);
}

// Does not bring the next flonk at once: Red_Blue_pop stands in between and makes it when its
// alarm runs out.
void lose_green(Game& g, Instance& flonk, Instance& shot) {
    if (shot.LP == 1) g.change(flonk, Red_Blue_pop);
}

Kind old_red(const char* name, double fast) {
    return old(
        name,
        {.code = 1, .fast = fast, .contacts = {{&Projectile, pop_at_any_hit}, {&Snipe, pop_if_biggest}}},
        Marker_Flonk);
}

Sprite small(const char* name) { return {.name = name, .width = 30, .height = 36, .shape = Shape::disc}; }
const Sprite Tree_Flonk_Spr = small("Tree_Flonk_Spr"), Sapling_Flonk_Spr = small("Sapling_Flonk_Spr"),
             RedBlue_Flonk_Spr = small("RedBlue_Flonk_Spr");
const Sprite Old_Stun_Shot_Spr{.name = "Old_Stun_Shot_Spr", .width = 18, .height = 18, .shape = Shape::disc};

}  // namespace

const Kind Camo_Zudo_Class{
    .name = "Camo_Zudo_Class", .parent = &Zudo_Class, .groups = {&Camo}, .create = [](Game&, Instance& it) {
        it.camo = 1;
    }};

const Kind Mini_Zudo =
    old("Mini_Zudo", {.code = 93, .shield = 75, .fast = 1.6, .XP = 74, .looks = &Mini_Zudo_Branch});
const Kind Zudo = old("Zudo", {.code = 348, .shield = 300, .fast = 1.2, .XP = 299, .looks = &Zudo_Branch});
const Kind BFB = old("BFB", {.code = 1248, .shield = 900, .fast = 0.9, .XP = 899, .looks = &BFB_Branch});
const Kind BRC = old("BRC", {.shield = 450, .fast = 0.8, .looks = &BRC_Branch});
const Kind Zomg = old("Zomg", {.shield = 4000, .fast = 0.6, .XP = 3999, .looks = &ZOMG_Branch});
const Kind OMEGA =
    old("OMEGA", {.shield = 15000, .fast = 0.6, .looks = &obj_BAD, .born = wind_up<1>, .alarm = {refill}});
const Kind DDT = old("DDT",
                     {.code = 288,
                      .shield = 240,
                      .fast = 4,
                      .looks = &DDT_Branch,
                      .contacts = {{&Camo_Lead, feel_sharp_eyes}}},
                     Marker_Flonk);
const Kind LPZ = old("LPZ", {.code = 93,
                             .shield = 700,
                             .fast = 1,
                             .XP = 74,
                             .looks = &LPZ_Branch,
                             .born = power_up,
                             .every_frame = discharge_when_low,
                             .alarm = {zap, recharge}});

// Its own row has no XP; the reward of 74 is in the row of the Mini_Zudo it turns into.
const Kind Shielded_Mini_Zudo =
    old("Shielded_Mini_Zudo", {.shield = 75, .fast = 1.6, .looks = &Mini_Zudo_Branch, .holds = &Mini_Zudo});
const Kind Super_Shielded_Mini_Zudo = old("Super_Shielded_Mini_Zudo", {.shield = 225,
                                                                       .fast = 1.6,
                                                                       .looks = &Mini_Zudo_Branch,
                                                                       .holds = &Mini_Zudo,
                                                                       .born = wind_up<3>,
                                                                       .alarm = {mend}});
const Kind Shielded_Zudo =
    old("Shielded_Zudo", {.shield = 300, .fast = 1.2, .looks = &Zudo_Branch, .holds = &Zudo});

const Kind Projectile_Shield{.name = "Projectile_Shield",
                             .create = begin_shield,
                             .alarm = {end_now},
                             .step = swell,
                             .contacts = {{&Projectile, end_the_other}}};
// Has no sprite and no events: it is only a place for the stun shot to steer towards.
const Kind Trig{.name = "Trig"};
const Kind Stun_Shot_100_Proj{.name = "Stun_Shot_100_Proj",
                              .sprite = &Old_Stun_Shot_Spr,
                              .create = seek<200>,
                              .step = seek<150>,
                              .contacts = {{&Varada, stun}}};

const Kind Tree_Flonk =
    old("Tree_Flonk",
        {.shield = 45, .fast = 0.9, .sprite = &Tree_Flonk_Spr, .born = wind_up<120>, .alarm = {plant}});
const Kind Sapling_Flonk =
    old("Sapling_Flonk",
        {.shield = 12, .sprite = &Sapling_Flonk_Spr, .born = take_root, .alarm = {end_now, bear_fruit}});

// The crazy one has fast 0, and signposts multiply by that, so they turn it but leave it standing.
const Kind Glued_Red_Flonk = old_red("Glued_Red_Flonk", 0.6), Slow_Red_Flonk = old_red("Slow_Red_Flonk", 0.3),
           Crazy_Red_Flonk = old_red("Crazy_Red_Flonk", 0);
const Kind RedBlue_Flonk = old("RedBlue_Flonk",
                               {.code = 2,
                                .fast = 1.6,
                                .sprite = &RedBlue_Flonk_Spr,
                                .contacts = {{&Projectile, pop_at<1>}, {&Snipe, pop_at<3>}}},
                               Marker_Flonk);
const Kind RedBlueGreen_Flonk =
    old("RedBlueGreen_Flonk",
        {.code = 3, .fast = 2, .contacts = {{&Projectile, lose_green}, {&Snipe, pop_at<3>}}}, Marker_Flonk);
