/*
 * Draws towers, flonks and whole fields onto canvases that record instead of paint, then checks
 * what was recorded. Seen keeps the last sprite and its pose, and Places adds up positions and
 * heights. Frames are run between the drawings, since the look depends on the state they leave
 * behind.
 */
#include "core/look.h"

#include "blank_canvas.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "runtime/canvas.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(Look, TowersWearTheLastHatThatIsSwitchedOn) {
    struct Case {
        double hat_2, hat_4, stun;
        const char* on_top;
    };
    // Hat_4 covers Hat_2 when both are at 100, a hat at 1 is not worn, and a stun is drawn over
    // the hat.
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

TEST(Look, NothingTremblesBehindAMenu) {
    struct Places : BlankCanvas {
        double sum = 0;
        void sprite(const Sprite&, Point at, const Pose& pose) override { sum += at.x + at.y + pose.yscale; }
    };
    Field g;
    // A flonk that was just hit is being squeezed, so there is something that could move between
    // the two drawings.
    g.touch(Dart, g.flonk(Normal_Flonk_Branch, 5), 1);
    g.run_frame();
    g.menu = &Dart_Monkey;
    g.run_frame();
    Places early, late;
    // Two different moments between the same two frames; with a menu open they must give the same
    // picture.
    early.between = 0.2;
    late.between = 0.9;
    g.draw(early);
    g.draw(late);
    EXPECT_EQ(early.sum, late.sum);
}

}  // namespace
