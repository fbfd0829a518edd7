// Sparks and guards. They are no flonks: they neither draw fire nor hold a wave open.
#include "bosses/henchmen.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "runtime/numbers.h"

namespace {

// Makes the small helpers of the bosses: sparks that scatter from a point and guards that swallow
// shots. Both end by alarm 0, which their create event sets, so a caller who wants another
// lifetime must set that alarm after creating them.
void flash(Game& g, Instance& spark) {
    spark.xscale = spark.yscale = g.dice.below(2);
    g.set(spark, 0, g.dice.between(8, 20));
}

// A create event receives just the game and the instance, so the lifetime is passed as a template
// argument.
template <int frames>
void stand_guard(Game& g, Instance& guard) {
    g.set(guard, 0, frames);
}

Kind guard(const char* name, const Sprite& sprite, Event create) {
    return {.name = name,
            .sprite = &sprite,
            .depth = -6,
            .create = create,
            .alarm = alarms({{0, end_now}}),
            .contacts = {{&Projectile, eat_shot}},
            .judges = Judges::second};
}

const Sprite Joker_Effect_Spr{.name = "Joker_Effect_Spr", .width = 12, .height = 12, .shape = Shape::none};
const Sprite Light_Ball_Spr{.name = "Light_Ball_Spr", .width = 56, .height = 56, .shape = Shape::disc};
const Sprite Fly_Ball_Spr{.name = "Fly_Ball_Spr", .width = 56, .height = 56, .shape = Shape::disc};

}  // namespace

const Kind Joker_Effect{.name = "Joker_Effect",
                        .sprite = &Joker_Effect_Spr,
                        .depth = -40,
                        .create = flash,
                        .alarm = alarms({{0, end_now}})};

const Kind Light_Ball = guard("Light_Ball", Light_Ball_Spr, stand_guard<1>);
const Kind Fly_Ball = guard("Fly_Ball", Fly_Ball_Spr, stand_guard<300>);

void scatter_sparks(Game& g, Point at, const Sparks& sparks) {
    // The sum is rounded to a whole count: 12 and a draw of 4.6 make 17 sparks.
    for (double n = round_half_up(sparks.fewest + g.dice.below(sparks.more)); n > 0; n--) {
        Instance& spark = g.create(Joker_Effect, at.x, at.y);
        spark.tint = sparks.colour;
        spark.direction = g.dice.below(360);
        spark.speed = 3 + g.dice.below(sparks.faster);
    }
}

Instance& drop_guard(Game& g, double scale) {
    Instance& ball = g.create(Fly_Ball, g.dice.between(32, 932), 0);
    ball.speed = g.dice.between(0.5, 2.5);
    ball.direction = 270;
    ball.xscale = ball.yscale = scale;
    // Replaces the 300 set at creation. The slowest ball, at 0.5, can then still fall 1000 pixels.
    g.set(ball, 0, 2000);
    return ball;
}

// A shot gets through if it is scaled to 5 or more, or if its PP is at least 100; either is
// enough.
void eat_shot(Game& g, Instance&, Instance& shot) {
    if (shot.xscale < 5 && shot.PP < 100) g.destroy(shot);
}
