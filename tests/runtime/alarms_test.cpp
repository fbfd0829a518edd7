/*
 * Checks when alarms ring, and how setting, stopping, raising and copying them work together. A
 * Clock writes the number of the alarm and the frame into a Diary, so a whole course of events can
 * be compared as one string such as "0@3 ". A setting may be a fraction: the alarm rings in the
 * first frame that reaches the due time.
 */
#include "runtime/diary.h"

#include <gtest/gtest.h>

namespace {

// Writes down which alarm rang in which frame, and sets it again if it has a period.
template <int alarm>
void ring(Game& g, Instance& self) {
    note(g, std::to_string(alarm) + "@" + std::to_string(static_cast<int>(g.frame)) + " ");
    // Called from within the ring, this counts on from the moment the alarm was due, not from the
    // frame it rang in. A period of 1.5 falls due at 1.5, 3, 4.5 and 6 and so rings in frames 2,
    // 3, 5 and 6.
    if (self.range != 0) g.set(self, alarm, self.range);
}
const Kind Clock{.name = "Test_Clock", .alarm = {ring<0>, ring<1>, ring<2>}};

TEST(Alarms, RingWhenTheyFallDue) {
    struct {
        const char* what;
        void (*set)(Game&, Instance&);
        const char* rings;  // within six frames
    } cases[] = {
        {"once", [](Game& g, Instance& it) { g.set(it, 0, 3); }, "0@3 "},
        {"zero is the next frame", [](Game& g, Instance& it) { g.set(it, 0, 0); }, "0@1 "},
        {"so is less", [](Game& g, Instance& it) { g.set(it, 0, -5); }, "0@1 "},
        {"a part of a frame", [](Game& g, Instance& it) { g.set(it, 0, 2.1); }, "0@3 "},
        {"the last setting counts", [](Game& g, Instance& it) { g.set(it, 0, 2), g.set(it, 0, 5); }, "0@5 "},
        {"stopped", [](Game& g, Instance& it) { g.set(it, 0, 2), g.stop(it, 0); }, ""},
        {"raised", [](Game& g, Instance& it) { g.set(it, 0, 2), g.set_at_least(it, 0, 4); }, "0@4 "},
        {"never lowered", [](Game& g, Instance& it) { g.set(it, 0, 5), g.set_at_least(it, 0, 4); }, "0@5 "},
        {"raised from nothing", [](Game& g, Instance& it) { g.set_at_least(it, 0, 4); }, "0@4 "},
        {"in ascending number",
         [](Game& g, Instance& it) { g.set(it, 2, 3), g.set(it, 0, 3), g.set(it, 1, 2.5); }, "0@3 1@3 2@3 "},
        {"copied",
         [](Game& g, Instance& it) {
             Instance& other = g.create(Clock, 0, 0);
             g.set(other, 0, 4);
             g.copy_alarm(other, it, 0);
             g.set(it, 1, 2);
             // Alarm 1 of `other` was never set, so the copy stops the one just set to 2 and no
             // "1@2" appears. Only the copied alarm 0 rings, in frame 4, even though its source is
             // destroyed.
             g.copy_alarm(other, it, 1);  // that it is not running is copied too
             g.destroy(other);
         },
         "0@4 "},
        {"again from the moment it was due", [](Game& g, Instance& it) { g.set(it, 0, it.range = 1.5); },
         "0@2 0@3 0@5 0@6 "},
        {"once a frame at most", [](Game& g, Instance& it) { g.set(it, 0, it.range = 0.25); },
         "0@1 0@2 0@3 0@4 0@5 0@6 "},
        {"a sum of fractions", [](Game& g, Instance& it) { g.set(it, 0, it.range = 1.2); },
         "0@2 0@3 0@4 0@5 0@6 "},
    };
    // A new Diary for each row starts the frames from zero again, so the first frame run is number
    // 1.
    for (auto& row : cases) {
        Diary g;
        Instance& clock = g.create(Clock, 0, 0);
        row.set(g, clock);
        g.run_frames(6);
        EXPECT_EQ(g.text, row.rings) << row.what;
    }
}

TEST(Alarms, CanBeRead) {
    Game g;
    Instance& clock = g.create(Clock, 0, 0);
    g.set(clock, 0, 3);
    g.run_frame();
    EXPECT_EQ(g.left(clock, 0), 2);
    EXPECT_FALSE(g.running(clock, 1));
    // An alarm that isn't running reads as a huge number, so a test for "due soon" comes out false
    // without asking `running` first.
    EXPECT_GT(g.left(clock, 1), 1e9);
}

}  // namespace
