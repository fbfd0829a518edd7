// Who hears the player's hands.
#include "runtime/diary.h"

#include <gtest/gtest.h>

namespace {

const Sprite picture{.name = "Test_Button", .width = 40, .height = 40};

// One function serves all events, with the letter telling them apart. With type 1 and the letter p
// it writes "1p ".
template <char letter>
void hear(Game& g, Instance& self) {
    note(g, {static_cast<char>('0' + self.type), letter, ' '});
    if (self.potency == letter) {
        // Cleared so that the button creates only one newcomer. Its type 9 would show in the text
        // if it heard anything of the same input.
        self.potency = 0;
        g.create(*self.kind, self.x, self.y).type = 9;
    }
    // This takes the button itself along, and the kinds derived from its kind too: a press on 1
    // also removes the Loud_Button 2, so "2p" is never heard.
    if (self.impact == letter) g.destroy_all(*self.kind);
}
const Kind Button{.name = "Test_Button",
                  .sprite = &picture,
                  .press = hear<'p'>,
                  .tap = hear<'t'>,
                  .any_press = hear<'a'>,
                  .any_release = hear<'r'>,
                  .enter = hear<'+'>,
                  .leave = hear<'-'>,
                  .wheel_up = hear<'u'>,
                  .wheel_down = hear<'d'>,
                  .middle_press = hear<'m'>,
                  .keys = {{Key::space, hear<' '>}}};
// Its own key comes on top of those of its parent, so it hears both space and enter, while a plain
// Button hears only space.
const Kind Loud_Button{.name = "Test_Loud_Button", .parent = &Button, .keys = {{Key::enter, hear<'!'>}}};
const Kind Panel{.name = "Test_Panel", .sprite = &picture, .press = hear<'P'>, .covers = true};

// The buttons are 40 wide and cover x from 80 to 120 and from 100 to 140, so 110 hits both and 85
// only the first. A press is heard as entering, press, any press and then tap, each by all
// concerned before the next begins. Any press also reaches those who aren't under the pointer.
TEST(Input, ReachesThoseWhoStoodThereWhenItArrived) {
    struct {
        const char* what;
        std::vector<Input> inputs;
        void (*prepare)(Game&, Instance& one, Instance& two);  // one at 100, two at 120
        const char* heard;
    } cases[] = {
        {"a press on both", {{Input::press, 110, 100}}, {}, "1+ 2+ 1p 2p 1a 2a 1t 2t "},
        {"a press on one", {{Input::press, 85, 100}}, {}, "1+ 1p 1a 2a 1t "},
        {"a press beside", {{Input::press, 500, 500}}, {}, "1a 2a "},
        {"what a press creates does not hear it, nor the release that came with it",
         {{Input::press, 85, 100}, {Input::release, 85, 100}},
         [](Game&, Instance& one, Instance&) { one.potency = 'p'; },
         "1+ 1p 1a 2a 1t 1r 2r "},
        {"a press that destroys them",
         {{Input::press, 110, 100}},
         [](Game&, Instance& one, Instance&) { one.impact = 'p'; },
         "1+ 2+ 1p "},
        {"the unseen",
         {{Input::press, 110, 100}},
         [](Game&, Instance& one, Instance&) { one.visible = false; },
         "2+ 2p 1a 2a 2t "},
        {"a panel above covers",
         {{Input::press, 110, 100}},
         [](Game& g, Instance& one, Instance& two) {
             // The panel lies between the two: a greater depth is further back. It keeps the press
             // from 1 but not from 2, and 1 still hears that there was a press somewhere.
             g.create(Panel, 110, 100).type = 3;
             one.depth = 1;
             two.depth = -1;
         },
         "2+ 2p 3P 1a 2a 2t "},
        {"the pointer comes and goes", {{Input::move, 85, 100}, {Input::press, 500, 100}}, {}, "1a 2a "},
        {"wheel and middle",
         {{Input::wheel_up}, {Input::wheel_down}, {Input::middle}},
         {},
         "1u 2u 1d 2d 1m 2m "},
        {"keys", {{Input::key, 0, 0, Key::space}, {Input::key, 0, 0, Key::enter}}, {}, "1  2  2! "},
    };
    for (auto& row : cases) {
        Diary g;
        Instance &one = g.create(Button, 100, 100), &two = g.create(Loud_Button, 120, 100);
        one.type = 1;
        two.type = 2;
        // Rows with {} have a null pointer here and keep the buttons as they were created.
        if (row.prepare) row.prepare(g, one, two);
        for (const Input& input : row.inputs) g.send(input);
        g.run_frame();
        EXPECT_EQ(g.text, row.heard) << row.what;
    }
}

TEST(Input, ThePointerIsNoticedWhenAButtonMovesUnderIt) {
    Diary g;
    Instance& button = g.create(Button, 100, 100);
    g.send({Input::move, 300, 100});
    g.run_frame();
    // No input arrives after the first frame, so entering and leaving have to be noticed from the
    // button's own movement. Its type was never set, which gives the 0 in the text.
    button.x = 300;
    g.run_frames(2);
    EXPECT_EQ(g.pointer.x, 300);
    button.x = 100;
    g.run_frames(2);
    EXPECT_EQ(g.text, "0+ 0- ");
}

}  // namespace
