// Sparks, coins and guards are no flonks: they neither draw fire nor hold a wave open.
#include "bosses/shared.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/routines.h"
#include "runtime/numbers.h"

namespace {

void flash(Game& g, Instance& spark) {
    // Anything from nothing to double size, drawn once for each spark.
    spark.xscale = spark.yscale = g.dice.below(2);
    g.set(spark, 0, g.dice.between(8, 20));
}

void fly_to_thief(Game& g, Instance& coin) {
    constexpr double swallowed = 24;
    // Looked up by id in every frame, because the thief may be gone before the coin arrives. Then
    // the coin goes too.
    const Instance* thief = g.find(coin.target);
    if (!thief || distance(coin, *thief) < swallowed) return g.destroy(coin);
    // Aimed anew each time, as the thief moves. A step of 8 is well below the 24 at which it is
    // swallowed, so the coin cannot jump across.
    g.head_for(coin, thief->x, thief->y, 8);
}

// Alarm 0 ends a guard, so whoever sets that alarm decides how long it lives.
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
const Sprite Ufo_drain_Spr{.name = "Ufo_drain_Spr", .width = 14, .height = 14, .shape = Shape::none};
const Sprite Light_Ball_Spr{.name = "Light_Ball_Spr", .width = 56, .height = 56, .shape = Shape::disc};
const Sprite Fly_Ball_Spr{.name = "Fly_Ball_Spr", .width = 56, .height = 56, .shape = Shape::disc};

}  // namespace

const Sprite sprite798 = boss_sprite("sprite798", 40);

const Kind Joker_Effect{.name = "Joker_Effect",
                        .sprite = &Joker_Effect_Spr,
                        .depth = -40,
                        .create = flash,
                        .alarm = alarms({{0, end_now}})};

const Kind Ufo_drain{.name = "Ufo_drain", .sprite = &Ufo_drain_Spr, .depth = -40, .step = fly_to_thief};

const Kind Light_Ball = guard("Light_Ball", Light_Ball_Spr, wind_up<1>);
const Kind Fly_Ball = guard("Fly_Ball", Fly_Ball_Spr, wind_up<300>);

void scatter_sparks(Game& g, Point at, const Sparks& sparks) {
    // With fewest at 3 and more at 8 this makes between 3 and 11 sparks.
    for (double n = round_half_up(sparks.fewest + g.dice.below(sparks.more)); n > 0; n--) {
        Instance& spark = g.create(Joker_Effect, at.x, at.y);
        spark.tint = sparks.colour;
        spark.direction = g.dice.below(360);
        spark.speed = 3 + g.dice.below(sparks.faster);
    }
}

void push_flonks(Game& g, const Push& push) {
    constexpr int sparkling = 60;  // in a larger crowd nobody would see the flonks for the sparks
    // n counts only flonks that were moved. Beyond the limit they are still pushed, just without
    // sparks.
    for (int n = 0; Instance & flonk : g.all(Flonk)) {
        if (!flonk.route) continue;
        // Takes a share of the way still ahead, so a flonk near the end moves less. From 0.4 with
        // a divisor of 10 it comes to 0.46.
        double there = flonk.progress + (1 - flonk.progress) / (push.one_in + g.dice.below(push.or_more));
        // Gives a boss part of its way back: 0.46 becomes 0.406 with a divisor of 10.
        if (push.spares_bosses && g.is(flonk, Bounty)) there -= (1 - there) / g.dice.between(10, 15);
        g.put_at(flonk, there);
        if (n++ < sparkling)
            scatter_sparks(g, {flonk.x, flonk.y},
                           {.fewest = 3, .more = 8, .colour = push.colour, .faster = 7});
    }
}

void snatch_coin(Game& g, Instance& saucer) {
    // The coin keeps the id and not a pointer, which fly_to_thief needs to notice that the saucer
    // is gone.
    g.create(Ufo_drain, g.field_pointer.x, g.field_pointer.y).target = saucer.id;
}

Instance& drop_guard(Game& g, double scale) {
    Instance& ball = g.create(Fly_Ball, g.dice.between(32, 932), 0);
    ball.speed = g.dice.between(0.5, 2.5);
    ball.direction = 270;
    ball.xscale = ball.yscale = scale;
    // Replaces the time a Fly_Ball gets at its creation. In 2000 frames even the slowest falls
    // 1000 pixels.
    g.set(ball, 0, 2000);
    return ball;
}

void eat_shot(Game& g, Instance&, Instance& shot) {
    // A shot gets through if it is large enough or strong enough; either is sufficient.
    if (shot.xscale < 5 && shot.PP < 100) g.destroy(shot);
}
