/*
 * Makes the short-lived marks of the field: aims, throwing arms, gleams, and coins and hearts that
 * rise. Creating one sets an alarm that ends it and, for most, spreads its pictures over that
 * time. An aim also keeps in Sight where the pointer was when it came. While it is selected it
 * sits on the strongest flonk; once the pointer moves or a press confirms the place, it follows
 * the pointer instead.
 */
#include "core/marks.h"

#include "core/game.h"
#include "core/kinds.h"
#include "core/targeting.h"

namespace {

// --- aims

struct Sight {  // own<Sight>(mark)
    Point pointer;
};

bool same(Point a, Point b) { return a.x == b.x && a.y == b.y; }

// Flonks outside the field don't count, and among equals the first found stays. nullptr if none is
// in sight.
const Instance* strongest_in_sight(const Game& g) {
    auto strength = [](const Instance& it) { return rank_of(it, targeting::strong); };
    const Instance* pick = nullptr;
    for (const Instance& it : g.all(Flonk))
        if (Box{0, 0, g.width(), g.height()}.holds(it.x, it.y) && (!pick || strength(it) > strength(*pick)))
            pick = &it;
    return pick;
}

// It is selected until the player shows it a place. Meanwhile it finds one for itself.
void take_sight(Game& g, Instance& mark) {
    // Nothing here selects the mark again, so moving the pointer back to its old place doesn't
    // return it to the hunt.
    if (is_shown_place(g, mark)) mark.select = 0;
    const Instance* prey = mark.select == 1 ? strongest_in_sight(g) : nullptr;
    mark.x = prey ? prey->x : g.field_pointer.x;
    mark.y = prey ? prey->y : g.field_pointer.y;
}

// Lets the player choose the very place where the pointer already was, which is_shown_place can't
// notice. The press counts only while both pointers agree.
void hear_press(Game& g, Instance& mark) {
    if (same(g.pointer, g.field_pointer)) mark.select = 0;
}

// Its pictures run once while it is there.
void show_for(Game& g, Instance& mark, double frames) {
    g.set(mark, 0, frames);
    // Eight pictures over 96 frames advance by 1/12 a frame, so the last one ends with the mark.
    mark.frame_speed = mark.sprite->frames / frames;
}
// The duration is a template argument because a create event takes just the game and the instance.
template <int frames>
void last(Game& g, Instance& mark) {
    show_for(g, mark, frames);
}

Sprite arm(const char* name, int frames) {  // lies over the tower that throws
    return {.name = name, .width = 44, .height = 44, .shape = Shape::none, .frames = frames};
}

const Sprite Aim_Spr{.name = "Aim_Spr", .shape = Shape::disc, .frames = 8};  // rockets burst on it
const Sprite No_Panel_Spr{.name = "No_Panel_Spr", .shape = Shape::none};
const Sprite Throw_Spr = arm("Throw_Spr", 5), Left_Hand_Animation = arm("Left_Hand_Animation", 5),
             Toss_Spr = arm("Toss_Spr", 4);
const Sprite Gleam_Spr{.name = "Gleam_Spr", .width = 80, .height = 80, .shape = Shape::none, .frames = 6};
const Sprite Transform_Spr{.name = "Transform_Spr", .frames = 1};
const Sprite Indicator_Spr{.name = "Indicator_Spr", .shape = Shape::none};

// The duration lies in the kind's row, so that one take_aim serves aims of different lengths.
struct AimRow {
    double frames;
};

void take_aim(Game& g, Instance& mark) {
    show_for(g, mark, row_of<AimRow>(mark).frames);
    await_place(g, mark);
}

// Losing 0.2 a frame, a speed of 4 is used up after 20 frames, just as the alarm ends the mark.
void rise(Game& g, Instance& mark) {
    last<20>(g, mark);
    mark.direction = 90;
    mark.speed = 4;
    mark.friction = 0.2;
}

const Sprite Lost_Heart_Spr{.name = "Lost_Heart_Spr", .shape = Shape::none};
const Kind Lost_Heart{
    .name = "Lost_Heart", .sprite = &Lost_Heart_Spr, .depth = -60, .create = rise, .alarm = {end_now}};

// The limit holds for each kind by itself, so coins don't crowd out hearts.
void send_up(Game& g, const Kind& kind, const Instance& from) {
    constexpr int most = 12;
    if (g.count(kind) >= most) return;
    Instance& mark = g.create(kind, from.x, from.y);
    mark.xscale = mark.yscale = 0.7;
    // Added to the upward 90 that rise has set, this fans the marks out by up to 30 degrees either
    // way: id 75 gives 14 - 30 = -16, a heading of 74.
    mark.direction += static_cast<double>(mark.id % 61) - 30;
}

// Alarm 0 brings in the left hand after 5 frames, and alarm 1 ends the mark after 10. The 5
// pictures in between, at one a frame, just fill the gap.
void wait_for_the_other_hand(Game& g, Instance& mark) {
    g.set(mark, 0, 5);
    g.set(mark, 1, 10);
}

void throw_with_the_other_hand(Game&, Instance& hand) {
    hand.sprite = &Left_Hand_Animation;
    hand.frame_speed = 1;
}

}  // namespace

void await_place(Game& g, Instance& mark) {
    mark.select = 1;
    own<Sight>(mark).pointer = g.field_pointer;
}

bool is_shown_place(const Game& g, const Instance& mark) {
    return !same(g.field_pointer, own<Sight>(mark).pointer);
}

void show_income(Game& g, const Instance& earner) { send_up(g, Indicator, earner); }
void show_lost_life(Game& g, const Instance& flonk) { send_up(g, Lost_Heart, flonk); }

Kind aim_mark(const char* name, double frames) {
    return {.name = name,
            .sprite = &Aim_Spr,
            .depth = -60,
            .create = take_aim,
            .alarm = {end_now},
            .step = take_sight,
            .any_press = hear_press,
            .rows = {&kept(AimRow{frames})}};
}

const Kind Dart_Bombardment = aim_mark("Dart_Bombardment", 96);
const Kind Ability_Lock = aim_mark("Ability_Lock", 105);

const Kind DM_attack_animation{
    .name = "DM_attack_animation", .sprite = &Throw_Spr, .depth = -20, .create = last<5>, .alarm = {end_now}};
const Kind Other_DM_attack_animation{.name = "Other_DM_attack_animation",
                                     .sprite = &No_Panel_Spr,
                                     .depth = -20,
                                     .create = wait_for_the_other_hand,
                                     .alarm = {throw_with_the_other_hand, end_now}};
const Kind Toss_animation{
    .name = "Toss_animation", .sprite = &Toss_Spr, .depth = -20, .create = last<4>, .alarm = {end_now}};

const Kind Gleam{.name = "Gleam", .sprite = &Gleam_Spr, .depth = -20, .create = last<9>, .alarm = {end_now}};

const Kind SM_Transform{
    .name = "SM_Transform", .sprite = &Transform_Spr, .create = last<2>, .alarm = {end_now}};
const Kind Indicator{
    .name = "Indicator", .sprite = &Indicator_Spr, .depth = -60, .create = rise, .alarm = {end_now}};
