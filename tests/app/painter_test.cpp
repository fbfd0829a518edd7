#include "app/paper.h"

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
        double x = 6, y = 6;
        Pixels result = turned(source, angle, xscale, 1, 0xffffff, x, y);
        auto at = [&](int dx, int dy) {
            auto* row = static_cast<char*>(result->pixels) + (int(y) + dy) * result->pitch;
            return reinterpret_cast<std::uint32_t*>(row)[int(x) + dx];
        };
        EXPECT_EQ(at(right, down), 0xffff0000) << angle;
        EXPECT_EQ(at(-right, -down), 0u) << angle;
    }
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
