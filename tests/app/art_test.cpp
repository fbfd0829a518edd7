/*
 * Drawings written as short texts are read by Art and compared with the exact SVG or the exact
 * fault that must come out. Each test hands its text to one helper, which writes it to a folder
 * and reads that folder. After that a drawing is asked for by sprite name and frame number, and
 * frames are counted from 0.
 */
#include "app/art.h"

#include "folder.h"
#include "runtime/sprite.h"

#include <gtest/gtest.h>

namespace {

// The text is stored as test.art, which is why the expected faults begin with that name.
Art art_of(const std::string& text) {
    Folder folder;
    folder.put("test.art", text);
    return Art(folder.path);
}

TEST(Art, SpritesInheritAndChangeLayers) {
    Art art = art_of(R"~(
colours ink=#000
part hat colour=#ff0000
 <circle r="$size" fill="$colour" stroke="$ink"/>
sprite Plain 32 32 size=4
 hat
 <rect id="box" fill="url(#box)"/>
sprite Fancy like Plain size=5
 hat at 1 2 colour=#00ff00
 hat2: hat scale 2 under hat
 frame
 frame size=6
  no hat
 frame like 1 size=7
)~");
    EXPECT_EQ(art.faults(), std::vector<std::string>{});
    // Fancy's size=5 replaces Plain's 4 in the inherited layers too, while the red is the part's
    // own default.
    std::string red = R"~(<circle r="5" fill="#ff0000" stroke="#000"/>)~";
    std::string box = R"~(<rect id="n1-box" fill="url(#n1-box)"/>)~";
    std::string twice = R"~(<g transform="translate(0 0) rotate(0) scale(2 2)">)~";
    EXPECT_EQ(art.picture("Plain", 0).svg, R"~(<circle r="4" fill="#ff0000" stroke="#000"/>)~" + box);
    // The hat2 layer comes first because it goes under hat, and it stays red because only hat was
    // given another colour.
    EXPECT_EQ(art.picture("Fancy", 0).svg,
              twice + red + R"~(</g><g transform="translate(1 2) rotate(0) scale(1 1)">)~" +
                  R"~(<circle r="5" fill="#00ff00" stroke="#000"/></g>)~" + box);
    EXPECT_EQ(art.frames("Fancy"), 3);
    // Frame 2 starts from frame 1, so the hat stays away, and its own size=7 beats the 6 there.
    EXPECT_EQ(art.picture("Fancy", 2).svg,
              twice + R"~(<circle r="7" fill="#ff0000" stroke="#000"/></g>)~" + box);
    EXPECT_EQ(art.frames("hat"), 0);
}

TEST(Art, FramesGoOnFromAnotherSprite) {
    Art art = art_of(R"~(
part fan turned=0
 <path d="$turned"/>
sprite Blimp 8 8
 fan
 frames 3 turned=40
sprite Wreck like Blimp
 frames of Blimp
 frame
  no fan
)~");
    EXPECT_EQ(art.faults(), std::vector<std::string>{});
    EXPECT_EQ(art.frames("Blimp"), 3);
    // Three frames with a step of 40 give 0, 40 and 80.
    EXPECT_EQ(art.picture("Wreck", 2).svg, R"~(<path d="80.000000"/>)~");
    EXPECT_EQ(art.picture("Wreck", 3).svg, "");
}

TEST(Art, FaultsNameTheirPlace) {
    struct {
        const char *text, *fault;
    } cases[] = {
        {"sprite A 8 8\n hat", "test.art:2: there is no drawing called hat (A, frame 0)"},
        {"sprite A 8 8\n <circle fill=\"$fur\"/>", "test.art:2: nothing says what $fur is (A, frame 0)"},
        {"part hat\n <circle/>\nsprite A 8 8\n hat colr=#fff", "test.art:4: hat has no $colr (A, frame 0)"},
        {"sprite A 8 8 fur=#red\n <circle fill=\"$fur+9\"/>", "test.art:2: #red is no colour (A, frame 0)"},
        {"sprite A 8 8\n frame\n  no hat", "test.art:3: there is no layer called hat (A, frame 0)"},
        {"sprite A 8 8\n <text>A</text>", "test.art:2: <text> cannot be drawn here"},
        {"sprite A 8 8\n <g>", "test.art:2: <g> is never closed"},
        {"sprite A 8 8\n <circle r=\"2/>", "test.art:2: <circle> is not closed, or a quote is missing"},
        {"sprite A 8 8\n\nsprite A 8 8", "test.art:3: A is already drawn at test.art:1"},
        {"sprite A like A", "test.art:1: A is like itself (A, frame 0)"},
    };
    for (const auto& [text, fault] : cases) {
        Art art = art_of(text);
        EXPECT_EQ(art.faults().empty() ? "" : art.faults()[0], fault) << text;
    }
}

}  // namespace
