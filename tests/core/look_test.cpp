#include "core/look.h"

#include "blank_canvas.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "runtime/canvas.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Seen : BlankCanvas {
    std::string last;  // drawn on top of the rest
    Pose pose;
    void sprite(const Sprite& sprite, Point, const Pose& as) override { last = sprite.name, pose = as; }
};

TEST(Look, TowersWearTheLastHatThatIsSwitchedOn) {
    struct Case {
        double hat_2, hat_4, stun;
        const char* on_top;
    };
    for (auto [hat_2, hat_4, stun, on_top] : std::initializer_list<Case>{{100, 100, 0, "Hat_4"},
                                                                         {100, 1, 0, "Hat_2"},
                                                                         {1, 1, 0, "Dart_Monkey_Sprite"},
                                                                         {100, 0, 3, "Stund_Spr"}}) {
        Field g;
        g.career.goodies[2] = hat_2;
        g.career.goodies[4] = hat_4;
        Instance& tower = g.create(Dart_Monkey, 100, 100);
        tower.stun = stun;
        Seen canvas;
        draw_tower(g, tower, canvas);
        EXPECT_EQ(canvas.last, on_top);
    }
}

TEST(Look, AHitSqueezesAFlonkForAMoment) {
    Field g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 5);
    g.touch(Dart, flonk, 1);
    Seen canvas;
    g.run_frame();
    draw_flonk(g, flonk, canvas);
    EXPECT_LT(canvas.pose.yscale, 0.9 * flonk.yscale);
    g.run_frames(10);
    draw_flonk(g, flonk, canvas);
    EXPECT_EQ(canvas.pose.yscale, flonk.yscale);
}

TEST(Look, OfThousandsOfShotsAShareIsDrawn) {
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

// Faster than three times a second they would hurt the eyes.
TEST(Look, OfTenLargeBlastsInASecondAtMostThreeAreSeenWhole) {
    Field g;
    g.run_frames(30);
    int whole = 0;
    for (int n = 0; n < 10; n++) {
        Instance& blast = g.create(Medium_Explosion, 100, 100);
        blast.xscale = blast.yscale = 3;
        g.run_frames(3);
        Seen canvas;
        draw_shot(g, blast, canvas);
        whole += canvas.pose.xscale == 3;
        g.destroy(blast);
    }
    EXPECT_GE(whole, 1);
    EXPECT_LE(whole, 3);
}

TEST(Look, NothingTremblesBehindAMenu) {
    struct Places : BlankCanvas {
        double sum = 0;
        void sprite(const Sprite&, Point at, const Pose& pose) override { sum += at.x + at.y + pose.yscale; }
    };
    Field g;
    g.touch(Dart, g.flonk(Normal_Flonk_Branch, 5), 1);
    g.run_frame();
    g.menu = &Dart_Monkey;
    g.run_frame();
    Places early, late;
    early.between = 0.2;
    late.between = 0.9;
    g.draw(early);
    g.draw(late);
    EXPECT_EQ(early.sum, late.sum);
}

}  // namespace
