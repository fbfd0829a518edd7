/*
 * A single lamp in the middle of a room is drawn, pressed and drawn again in windows of several
 * shapes, to show that drawing and pressing agree on places.
 */
#include "app/player.h"

#include <gtest/gtest.h>

namespace {

const Sprite Dab{.name = "Test_Dab", .width = 20, .height = 20};
const Kind Lamp{.name = "Test_Lamp",
                .sprite = &Dab,
                .tap = [](Game&, Instance& lamp) { lamp.count++; },
                .draw =
                    [](const Game&, const Instance& lamp, Canvas& canvas) {
                        // Blue until the first tap has raised the count, then yellow.
                        canvas.box({lamp.x - 10, lamp.y - 10, 20, 20}, {lamp.count ? 0xffff00u : 0x0000ffu});
                    }};
const Room lamp_room{"lamp", [](Game& g) { g.create(Lamp, 512, 288); }};

// The view keeps its shape in a window of any size, and a press lands where it is seen.
TEST(Player, SeesWhatItPresses) {
    struct {
        // The last window is far too tall, so the view takes its full width and is centred in
        // height, at 900.
        int width, height, x, y;
    } windows[] = {{1024, 576, 512, 288}, {2048, 1152, 1024, 576}, {1000, 1800, 500, 900}};
    for (auto [width, height, x, y] : windows) {
        Player player(lamp_room);
        Paper paper(width, height);
        player.look(paper);
        EXPECT_EQ(paper.pixel(x, y), 0x0000ffu);
        Point place = paper.painter().to_view({double(x), double(y)});
        player.press(place.x, place.y);
        player.look(paper);
        EXPECT_EQ(paper.pixel(x, y), 0xffff00u);
        // A lamp 20 high must not reach a quarter of the window further down.
        EXPECT_NE(paper.pixel(x, y + height / 4), 0xffff00u);
    }
}

}  // namespace
