/*
 * Pictures are painted into memory and single pixels, sums of coverage or sizes of text are
 * compared with what they must be. A Paper lets its pixels be read directly, while a GraphicsCard
 * hands the painter a renderer only, so that both ways of painting can be compared. A painter told
 * never to wait may show a picture later, so its tests draw repeatedly or look at what the first
 * draw must give. The cache is tested by itself with a record of what it had to make.
 */
#include "app/cache.h"
#include "app/player.h"
#include "app/stamp.h"
#include "core/track_room.h"
#include "screens/looks.h"

#include <SDL_timer.h>
#include <gtest/gtest.h>
#include <set>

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
    // For {90, -2} the point 3 to the right is mirrored and stretched to 6 on the left, and a
    // quarter turn counter-clockwise brings it to 6 below the middle. Up is negative here.
    for (auto [angle, xscale, right, down] : cases) {
        Pixels ground = blank(40, 40);
        stamp(*ground, {0, 0, 40, 40}, {*source, 6, 6, 20, 20, angle, xscale});
        auto at = [&](int dx, int dy) {
            return static_cast<std::uint32_t*>(ground->pixels)[(20 + dy) * 40 + 20 + dx] & 0xffffff;
        };
        EXPECT_EQ(at(right, down), 0xff0000u) << angle;
        // The opposite point must be empty, otherwise a picture turned or mirrored the wrong way
        // could pass.
        EXPECT_EQ(at(-right, -down), 0u) << angle;
    }
}

TEST(Painter, ThatNeverWaitsSoonShowsTheSamePicture) {
    Player player;
    Paper patient(512, 288), hurried(512, 288);
    hurried.painter().never_wait();
    player.look(patient);
    auto alike = [&] {
        // Every seventh pixel is enough to compare and keeps the many rounds quick.
        for (int n = 0; n < 512 * 288; n += 7)
            if (patient.pixel(n % 512, n / 512) != hurried.pixel(n % 512, n / 512)) return false;
        return true;
    };
    // The hurried painter is asked again until its pictures have arrived. With 10 ms between tries
    // it gets at least 30 seconds before the test gives up.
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

// A painter that is not told of its pixels paints as on a graphics card.
struct GraphicsCard {
    // Members are built in the order of their declaration: the renderer needs the pixels, and the
    // painter needs the renderer. They go in the opposite order, so neither outlives what it draws
    // on.
    GraphicsCard(int width, int height) : pixels(blank(width, height)) { painter.fit(width, height); }

    const SDL_Surface& picture() {
        // SDL may hold drawing commands back, so they are carried out before the pixels are read.
        SDL_RenderFlush(renderer.get());
        return *pixels;
    }

    Pixels pixels;
    std::unique_ptr<SDL_Renderer, Free<SDL_DestroyRenderer>> renderer{
        SDL_CreateSoftwareRenderer(pixels.get())};
    Painter painter{renderer.get()};
};

TEST(Painter, ShowsTheSameRunOnAGraphicsCard) {
    constexpr int width = view_width, height = view_height;
    Player player;
    start_run(player.game, {});
    player.run(30);
    player.game.create(*kind_named("Dart_Monkey"), 300, 200);
    player.press(300, 200);  // its range and its panel
    Paper paper(width, height);
    GraphicsCard card(width, height);
    player.look(paper);
    card.painter.begin();
    player.game.draw(card.painter);
    double apart = 0;
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            for (const int part : {0, 8, 16})
                apart += std::abs(int(paper.pixel(x, y) >> part & 255) -
                                  int(row_of(card.picture(), y)[x] >> part & 255));
    // This is the mean difference of a colour channel, out of 255. Small differences at edges
    // pass, but a missing panel or a shifted picture would add up.
    EXPECT_LT(apart / (3 * width * height), 4);
}

// A small view leaves room for two such pictures, and for none once it has not been seen for a while.
TEST(Painter, ShowsTheRightSpriteWhenItHadToMakeRoom) {
    GraphicsCard card(64, 64);
    Painter& painter = card.painter;
    painter.show({0, 0, 64, 64}, 1);
    auto looks = [&] {
        std::vector<std::uint32_t> seen;
        for (const char* tower : {"Dart_Monkey", "Tack_Shooter", "Ice_Monkey", "Ninja_Monkey"}) {
            const Sprite& sprite = *Species(*kind_named(tower)).sprite;
            painter.begin({0});
            // Whatever the sprite measures, it is drawn 1100 across, far larger than the view, and
            // just the middle pixel is read.
            painter.sprite(sprite, {32, 32}, {.xscale = 1100 / sprite.width, .yscale = 1100 / sprite.height});
            seen.push_back(row_of(card.picture(), 32)[32]);
        }
        return seen;
    };
    const std::vector<std::uint32_t> first = looks();
    // The four middles must differ in colour, or a mix-up of sprites would go unnoticed below.
    EXPECT_EQ(std::set(first.begin(), first.end()).size(), first.size());
    EXPECT_EQ(looks(), first);
    // Twenty frames without these sprites let their pictures go, so the last round has to make
    // them again.
    for (int n = 0; n < 20; n++) painter.begin();
    EXPECT_EQ(looks(), first);
}

TEST(Painter, CoversWhatAShapeCoversAndNothingBesideTheView) {
    constexpr double pi = std::numbers::pi;
    const struct {
        void (*paint)(Canvas&);
        double area;
    } cases[] = {
        {[](Canvas& it) {
             it.box({10, 10, 50, 20}, {});
         },
         1000},
        {[](Canvas& it) {
             // The corner radius of 99 is limited to half the height, 10. That leaves 30 by 20 in
             // the middle and a full circle from the four corners, all at half strength.
             it.box({10, 10, 50, 20}, {0xffffff, 0.5}, 99);
         },
         (600 + 100 * pi) / 2},
        {[](Canvas& it) {
             it.frame({10, 10, 50, 20}, {}, 3);
         },
         1000 - 44 * 14},
        {[](Canvas& it) {
             it.disc({40.3, 30.6}, 12.2, {});
         },
         12.2 * 12.2 * pi},
        {[](Canvas& it) {
             // The line lies inside the radius: from 18 to 20, hence 400 - 324.
             it.ring({40, 30}, 20, {}, 2);
         },
         (400 - 324) * pi},
        {[](Canvas& it) {
             // The centre sits on a corner of the view, so a quarter of the disc is seen.
             it.disc({0, 60}, 20, {});
         },
         100 * pi},
        {[](Canvas& it) {
             it.disc({0, 0}, 1e12, {});
         },
         80 * 60},
    };
    Paper paper(100, 80);
    // The view leaves a margin of 10 on each side of the paper. The sum below runs over the whole
    // paper, so paint that strays into the margin counts as too much area.
    paper.painter().show({10, 10, 80, 60}, 1);
    for (const auto& [paint, area] : cases) {
        paper.painter().begin({0});
        paint(paper.painter());
        double covered = 0;
        // White on black makes the blue channel a measure of coverage, with partly covered edge
        // pixels counted as fractions.
        for (int n = 0; n < 100 * 80; n++) covered += (paper.pixel(n % 100, n / 100) & 255) / 255.0;
        EXPECT_NEAR(covered, area, area / 100);
    }
}

TEST(Painter, MakesADrawingOnceAndDrawsItOutInItsMiddle) {
    // It is static because the lambda becomes a plain function pointer and so cannot capture
    // anything.
    static int made;
    auto flag = [](const void*) -> std::string {
        made++;
        return R"(<svg width="30" height="10"><rect width="30" height="10" fill="#0f0"/>
            <rect width="10" height="10" fill="#f00"/><rect x="20" width="10" height="10" fill="#00f"/></svg>)";
    };
    Paper paper(view_width, view_height);
    made = 0;
    for (const double left : {100, 100, -30}) {
        paper.painter().begin({0});
        // The height grows from 10 to 40, so the red and blue ends become 40 wide and keep their
        // shape. The green middle alone is drawn out, from 40 to 460.
        paper.painter().drawing("flag", {left, 0, 500, 40}, flag, nullptr);
        const int x = static_cast<int>(left);
        EXPECT_EQ(paper.pixel(x + 39, 20), 0xff0000u);
        EXPECT_EQ(paper.pixel(x + 40, 20), 0x00ff00u);
        EXPECT_EQ(paper.pixel(x + 459, 20), 0x00ff00u);
        EXPECT_EQ(paper.pixel(x + 499, 20), 0x0000ffu);
        EXPECT_EQ(paper.pixel(x + 500, 20), 0u);
    }
    // Three draws at two places share one making, and only forgetting the name leads to another.
    EXPECT_EQ(made, 1);
    paper.painter().forget("flag");
    paper.painter().drawing("flag", {0, 0, 500, 40}, flag, nullptr);
    EXPECT_EQ(made, 2);
}

TEST(Cache, ForgetsWhatWasNotAskedForTheLongestTime) {
    Cache<char, std::string> cache(2500);
    std::string made;
    // Two strings of 1000 fit into 2500. When c comes, a was asked for more recently than b, so b
    // goes and has to be made again at the end.
    for (const char key : std::string("abacab"))
        cache.get(key, [&] { return made += key, std::string(1000, key); });
    EXPECT_EQ(made, "abcb");
}

TEST(Painter, TextBreaksAtTheSameWordsInEveryWindow) {
    Paper small(512, 288), large(2048, 1152);
    Writing narrow{.letters = Letters::small, .wrap = 120};
    const char* text = "Małpa rzuca strzałką w pierwszego flonka";
    Point size = small.painter().text_size(text, narrow);
    EXPECT_LE(size.x, 120);
    EXPECT_GT(size.y, 2 * small.painter().text_size("Małpa", narrow).y);
    // Text is measured in units of the view, so a window four times as wide must not change where
    // lines break.
    EXPECT_EQ(size.y, large.painter().text_size(text, narrow).y);
    EXPECT_EQ(size.x, large.painter().text_size(text, narrow).x);
    // With no room at all a word still breaks after its slash, and the wider piece, "camo/", sets
    // the width.
    narrow.wrap = 1;
    EXPECT_EQ(small.painter().text_size("camo/lead", narrow).x, small.painter().text_size("camo/", narrow).x);
}

}  // namespace
