// The foot soldier of the flying bosses. Shot down, it is a heap of dust for a while, and then walks on, as
// long as one of them is about.
#include "bosses/kinds.h"
#include "enemies/exit.h"
#include "enemies/graded.h"
#include "enemies/pops.h"
#include "enemies/special_kinds.h"

namespace {

void crumble(Game& g, Instance& flonk) {
    pop(g, flonk);
    if (g.count(Wind_Maker) > 0) leave_dust(g, flonk);
}

void rise(Game& g, Instance& flonk) {
    Graded_Flonk.create(g, flonk);
    flonk.dmgpower = 30;
}

const Sprite Undying_Spr{.name = "Undying_Spr", .width = 26, .height = 32, .shape = Shape::disc, .frames = 2};

constexpr double no_grade = -1;  // it keeps the armour that it is given
const GradedRow undying{.bigflonk = 10012,
                        .armour = 60,
                        .cap = {.armour = {}, .grades = {no_grade}},
                        .speed = {.hurried = {1}},
                        .look = {.sprite = Undying_Spr, .frame = {-1, 0.1}, .scale = {0.9, 0.05}},
                        .corrodes = {.points = 0},
                        .farewell = {crumble}};

const Kind Undying_Body = graded("Undying_Body", undying);

}  // namespace

const Kind Undying_Flonk{
    .name = "Undying_Flonk", .parent = &Undying_Body, .create = rise, .rows = {&minion_toll}};
