#include "app/player.h"
#include "app/stamp.h"
#include "screens/looks.h"

#include <SDL_timer.h>
#include <gtest/gtest.h>

namespace {

// Turning is counter-clockwise, mirroring comes first, and the colours stay clean at the edges.
TEST(Painter, TurnsAndMirrorsPictures) {
    Pixels source = blank(12, 12);  // a red bar from the middle to the right
    SDL_Rect bar{6, 4, 5, 4};
    SDL_FillRect(source.get(), &bar, 0xffff0000);
    struct {
        double angle, xscale;
        int x, y;  // where the bar is then, seen from the middle
    } cases[] = {{0, 1, 3, 0}, {90, 1, 0, -3}, {180, 1, -3, 0}, {0, -1, -3, 0}, {90, -2, 0, 6}};
    for (auto [angle, xscale, right, down] : cases) {
        Pixels ground = blank(40, 40);
        stamp(*ground, {0, 0, 40, 40}, {*source, 6, 6, 20, 20, angle, xscale});
        auto at = [&](int dx, int dy) {
            return static_cast<std::uint32_t*>(ground->pixels)[(20 + dy) * 40 + 20 + dx] & 0xffffff;
        };
        EXPECT_EQ(at(right, down), 0xff0000u) << angle;
        EXPECT_EQ(at(-right, -down), 0u) << angle;
    }
}

TEST(Painter, ThatNeverWaitsSoonShowsTheSamePicture) {
    Player player;
    Paper patient(512, 288), hurried(512, 288);
    hurried.painter().never_wait();
    player.look(patient);
    auto alike = [&] {
        for (int n = 0; n < 512 * 288; n += 7)
            if (patient.pixel(n % 512, n / 512) != hurried.pixel(n % 512, n / 512)) return false;
        return true;
    };
    for (int tries = 0; tries < 3000 && !alike(); tries++) player.look(hurried), SDL_Delay(10);
    EXPECT_TRUE(alike());
}

TEST(Painter, ThatNeverWaitsStillShowsAPanelWithItsFirstPicture) {
    Paper paper(view_width, view_height);
    paper.painter().never_wait();
    const std::uint32_t bare = paper.pixel(512, 288);
    draw_plate(paper.painter(), Plate::board, whole_screen);
    EXPECT_NE(paper.pixel(512, 288), bare);
}

TEST(Painter, TextBreaksAtTheSameWordsInEveryWindow) {
    Paper small(512, 288), large(2048, 1152);
    Writing narrow{.letters = Letters::small, .wrap = 120};
    const char* text = "Małpa rzuca strzałką w pierwszego flonka";
    Point size = small.painter().text_size(text, narrow);
    EXPECT_LE(size.x, 120);
    EXPECT_GT(size.y, 2 * small.painter().text_size("Małpa", narrow).y);
    EXPECT_EQ(size.y, large.painter().text_size(text, narrow).y);
    EXPECT_EQ(size.x, large.painter().text_size(text, narrow).x);
}

}  // namespace
