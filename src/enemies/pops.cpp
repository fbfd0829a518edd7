// What is seen and heard when something pops. A frame later it pays experience and points.
#include "core/game.h"
#include "core/kinds.h"
#include "enemies/kinds.h"

namespace {

constexpr int most_sounds = 4;

const Sprite Pop_Spr{"Pop_Spr", 48, 48, Shape::none, 4};
const Sprite Debris_Spr{"Debris_Spr", 24, 24, Shape::none, 4};
const Sprite RedBlue_Flonk_Spr{"RedBlue_Flonk_Spr", 30, 36, Shape::disc};

void end(Game& g, Instance& it) { g.destroy(it); }

// --- what stays to be seen for a moment

const Sprite Shreds_Spr{"Shreds_Spr", 48, 48, Shape::none, 5};

const Kind Shreds{.name = "Shreds",
                  .sprite = &Shreds_Spr,
                  .depth = 1,
                  .create =
                      [](Game& g, Instance& shreds) {
                          shreds.frame_speed = 0.6;
                          g.set(shreds, 0, 8);
                      },
                  .alarm = {end}};

const Kind Wreckage{.name = "Wreckage",
                    .sprite = &Debris_Spr,
                    .depth = -14,
                    .create =
                        [](Game& g, Instance& piece) {
                            piece.speed = 3;
                            piece.friction = 0.15;
                            g.set(piece, 0, 18);
                        },
                    .alarm = {end},
                    .step =
                        [](Game&, Instance& piece) {
                            piece.angle += 15;
                            piece.alpha -= 0.05;
                        }};

const Sprite Wreck_Spr{"Wreck_Spr", 64, 64, Shape::none, 8};
const Kind Wreck{.name = "Wreck",
                 .sprite = &Wreck_Spr,
                 .depth = -13,
                 .create = [](Game& g, Instance& cloud) { cloud.frame_speed = 1, g.set(cloud, 0, 8); },
                 .alarm = {end}};

// One cloud for all pieces that burst out of the same blimp: the more there are, the larger it is.
void puff(Game& g, const Instance& piece) {
    Instance* cloud = g.nearest(Wreck, {piece.x, piece.y});
    if (!cloud || distance(*cloud, piece) > 0) cloud = &g.create(Wreck, piece.x, piece.y);
    cloud->xscale = cloud->yscale = cloud->xscale + 0.06;
}

// The fuller the field, the less of it there is: nobody is to be hidden by it.
void leave(Game& g, const Instance& pop, const Kind& trace, double frame) {
    if (g.count(trace) * (400 + g.count(Flonk)) > 9000) return;
    Instance& left = g.create(trace, pop.x, pop.y);
    left.angle = pop.angle;
    left.xscale = left.yscale = 0.6 + pop.angle / 600;  // or those of many in one place would form a ring
    left.direction = pop.direction;
    left.tint = pop.tint;
    left.frame = frame;
}

// --- what it pays

struct Reward {
    double XP, for_rank, points;
};

void pay(Game& g, Instance& pop, const Reward& reward) {
    g.destroy(pop);
    g.career.XP += (reward.XP + reward.for_rank * g.career.rank) * g.cashflow;
    if (g.freeplay == 0) g.points += reward.points * g.pointmultiplier * g.cashflow;
}

void burst(Game& g, Instance& pop) {
    int look = g.dice.whole_below(16);
    pop.frame = look % 4;
    pop.angle = look * 22.5;
    if (g.count(Pop_) < most_sounds) g.sound("Popping");
}

}  // namespace

const Kind Pop_{.name = "Pop_",
                .sprite = &Pop_Spr,
                .depth = -15,
                .create = [](Game& g, Instance& pop) { burst(g, pop), g.set(pop, 0, 1); },
                .alarm = {[](Game& g, Instance& pop) {
                    leave(g, pop, Shreds, 0);
                    pay(g, pop, {1, 0.025, 1});
                }}};

const Kind Real_Pop_{.name = "Real_Pop_",
                     .sprite = &Debris_Spr,
                     .depth = -15,
                     .create = [](Game& g, Instance& pop) { burst(g, pop), puff(g, pop), g.set(pop, 0, 2); },
                     .alarm = {[](Game& g, Instance& pop) {
                         leave(g, pop, Wreckage, pop.frame);
                         pay(g, pop, {2, 0.06, 5});
                     }}};

const Kind Harmless_Pop{.name = "Harmless_Pop",
                        .sprite = &Pop_Spr,
                        .depth = -15,
                        .create =
                            [](Game& g, Instance& pop) {
                                if (g.count(Pop_) > 0) g.play("Popping");
                                g.set(pop, 0, 2);
                            },
                        .alarm = {end}};

const Kind Red_Blue_pop{.name = "Red_Blue_pop",
                        .sprite = &Pop_Spr,
                        .depth = -15,
                        .create = [](Game& g, Instance& pop) { g.career.XP += g.cashflow, g.set(pop, 0, 2); },
                        .alarm = {[](Game& g, Instance& pop) {
                            g.create(RedBlue_Flonk, pop.x, pop.y);
                            g.destroy(pop);
                        }}};

const Kind RedBlue_Flonk{
    .name = "RedBlue_Flonk", .sprite = &RedBlue_Flonk_Spr, .create = [](Game&, Instance& flonk) {
        flonk.flonklayer = 2;
        flonk.fast = 1.6;
        flonk.shield = 1;
    }};
