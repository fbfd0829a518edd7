/*
 * Checks how `draw_shot` thins out, shrinks and fades shots when many are about. Each test fills a
 * Field, draws a shot on a fresh Seen canvas and reads back what arrived there: `last` is empty if
 * nothing was drawn, and `pose` holds the size and strength. The canvas must be new for each shot,
 * or the traces of an earlier one would be taken for its own.
 */
#include "projectiles/shot_look.h"

#include "blank_canvas.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(ShotLook, OfThousandsOfShotsAShareIsDrawn) {
    // Out of 2000 shots about 800 darts but only 400 patches of napalm are drawn, so the share
    // depends on the kind. The margin of 50 leaves room for an uneven choice.
    for (const auto& [kind, share] : {std::pair{&Dart, 800}, {&Napalm, 400}}) {
        Field g;
        for (int n = 0; n < 2000; n++) g.create(*kind, 100, 100);
        int drawn = 0;
        for (const Instance& shot : g.all(*kind)) {
            Seen canvas;
            draw_shot(g, shot, canvas);
            drawn += !canvas.last.empty();
        }
        EXPECT_NEAR(drawn, share, 50) << kind->name;
    }
}

TEST(ShotLook, EachOfACrowdIsSeenAtEverySpeed) {
    for (double speed : {30, 60, 90, 120}) {
        Field g;
        g.room_speed = speed;
        for (int n = 0; n < 300; n++) g.create(Dart, 100, 100).speed = 15;
        for (const Instance& shot : g.all(Dart)) {
            Seen canvas;
            draw_shot(g, shot, canvas);
            // These are the lower limits for a crowd of 300: however fast the room runs, no dart
            // may fall below a quarter of its strength or 0.4 of its size.
            ASSERT_GE(canvas.pose.alpha, 0.25) << speed;
            ASSERT_GE(canvas.pose.xscale, 0.4) << speed;
        }
    }
}

TEST(ShotLook, AWhirlIsClearAndTheImagesBehindItGiveWay) {
    const struct {
        const Kind& kind;
        int number;
        double speed, room_speed, least, most;  // of size and strength
    } cases[] = {{Torque_Blade, 72, 27, 30, 0.7, 1},
                 {Loopy_Flonk, 150, 20, 30, 0.35, 1},
                 {Loopy_Flonk, 150, 20, 90, 0.35, 1},
                 {Loop_View, 750, 0, 30, 0, 0.1}};
    for (const auto& it : cases) {
        Field g;
        g.room_speed = it.room_speed;
        for (int n = 0; n < it.number; n++) g.create(it.kind, 100, 100).speed = it.speed;
        Seen canvas;
        draw_shot(g, *g.first(it.kind), canvas);
        // Size times strength, since an image can give way by shrinking, by fading or by both.
        // Half the size at half the strength counts as 0.25.
        const double seen = canvas.pose.xscale * canvas.pose.alpha;
        EXPECT_TRUE(seen >= it.least && seen <= it.most) << it.kind.name << ": " << seen;
    }
}

TEST(ShotLook, OfBlastsThatCoverTheFieldTogetherOneIsSeenWhole) {
    Field g;
    g.run_frames(30);
    for (int n = 0; n < 7; n++) {
        Instance& blast = g.create(Medium_Explosion, 432, 240);
        blast.xscale = blast.yscale = 12;
    }
    g.run_frames(1);
    Seen canvas;
    draw_shot(g, *g.first(Medium_Explosion), canvas);
    EXPECT_EQ(canvas.pose.xscale, 12);
}

// Faster than three times a second they would hurt the eyes.
TEST(ShotLook, OfTenLargeBlastsInASecondAtMostThreeAreSeenWhole) {
    Field g;
    g.run_frames(30);
    int whole = 0;
    for (int n = 0; n < 10; n++) {
        Instance& blast = g.create(Medium_Explosion, 100, 100);
        blast.xscale = blast.yscale = 3;
        // Ten blasts three frames apart fill the 30 frames of one second. Each is destroyed before
        // the next is made, so the limit has to work over time and not by counting the blasts that
        // stand together.
        g.run_frames(3);
        Seen canvas;
        draw_shot(g, blast, canvas);
        whole += canvas.pose.xscale == 3;
        g.destroy(blast);
    }
    EXPECT_GE(whole, 1);
    EXPECT_LE(whole, 3);
}

}  // namespace
