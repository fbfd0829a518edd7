// What a frame does in which order, and who takes part in it.
#include "runtime/diary.h"

#include <gtest/gtest.h>

namespace {

// A witness writes a letter for every event. In the phase that its `potency` names, it also does its deed.
struct Scene : Diary {
    // Called without a check for null, so a test must set it before a witness reaches the phase
    // named by its `potency`.
    void (*deed)(Scene&, Instance& self) = nullptr;
};

template <char letter>
void witness(Game& g, Instance& self) {
    // Only type 1 writes. A witness of type 0 can do its deed without leaving letters of its own
    // in the text.
    if (self.type == 1) note(g, {letter});
    // The cast holds only if the game really is a Scene, so witnesses must not be created in any
    // other game.
    if (self.potency == letter) static_cast<Scene&>(g).deed(static_cast<Scene&>(g), self);
}

const Sprite picture{.name = "Test_Witness"};
// One moment for each of the first five frames, enough for the longest test with witnesses, which
// runs three.
const Timeline every_frame{.at = {0, 1, 2, 3, 4},
                           .run = [](Game& g, Instance& self, std::size_t) { witness<'t'>(g, self); }};
const Kind Ground{.name = "Test_Ground", .sprite = &picture};
const Kind Witness{.name = "Test_Witness",
                   .sprite = &picture,
                   .create = [](Game& g, Instance& self) { g.play(self, every_frame); },
                   .alarm = {witness<'a'>},
                   .step = witness<'s'>,
                   .end_step = witness<'e'>,
                   .outside = witness<'o'>,
                   .contacts = {{&Ground, [](Game& g, Instance& self, Instance&) { witness<'c'>(g, self); }}},
                   .press = witness<'p'>};

Instance& stand_witness(Game& g, double noted) {
    Instance& it = g.create(Witness, -100, 100);  // outside the room, on the ground and under the pointer
    it.type = noted;
    return it;
}

// The ground gives the contact phase a partner, and the press waits for the next `run_frame`.
// Without them the letters c and p would be missing.
void set_stage(Scene& g) {
    g.create(Ground, -100, 100);
    g.send({Input::press, -100, 100});
}

TEST(Frame, RunsItsPhasesInOrderAndInEachTheOldestFirst) {
    Scene g;
    set_stage(g);
    // Two witnesses show both orders at once: "aapp" means that everyone finishes a phase before
    // anyone begins the next. The alarm set to 1 rings in the very first frame.
    for (int n = 0; n < 2; n++) g.set(stand_witness(g, 1), 0, 1);
    g.run_frame();
    EXPECT_EQ(g.text,
              "aapp"
              "ttss"
              "oocc"
              "ee");
}

TEST(Frame, TheNewbornMissThePhaseOfTheirBirthOnly) {
    struct {
        char born_in;
        const char* takes_part_in;
    } cases[] = {{'a', "ptsoce"}, {'p', "tsoce"}, {'t', "soce"}, {'s', "oce"},
                 {'o', "ce"},     {'c', "e"},     {'e', ""}};
    // The newborn takes part in each phase after the one it was born in. Born in the step 's', it
    // still writes "oce", and born in the last phase it writes nothing. The mother has type 0, so
    // the text is the child's alone.
    for (auto [phase, expected] : cases) {
        Scene g;
        g.deed = [](Scene& g, Instance& self) {
            self.potency = 0;
            stand_witness(g, 1);
        };
        set_stage(g);
        Instance& mother = stand_witness(g, 0);
        mother.potency = phase;
        g.set(mother, 0, 1);
        g.run_frame();
        EXPECT_EQ(g.text, expected) << "born in phase " << phase;
    }
}

TEST(Frame, AnAlarmCountsFromItsFrameWhoeverSetsItInWhicheverPhase) {
    for (char phase : {'a', 'p', 't', 's', 'o', 'c', 'e'}) {
        Scene g;
        g.deed = [](Scene& g, Instance& self) {
            // Cleared first, or the deed would be done again in the second frame and start the
            // alarms anew.
            self.potency = 0;
            for (Instance& it : g.all(Witness)) g.set(it, 1, 2);
            EXPECT_EQ(g.left(self, 1), 2);
        };
        set_stage(g);
        // One witness is older than the setter and one younger. Neither may lose a frame because
        // its turn in the phase was already over or still to come.
        stand_witness(g, 0);
        Instance& setter = stand_witness(g, 0);
        setter.potency = phase;
        g.set(setter, 0, 1);
        stand_witness(g, 0);
        // Set to 2 during frame 1, the alarm is due in frame 3 whatever the phase. It must
        // therefore still run after two frames and be over after the third. Alarm 1 has no action
        // of its own, so it is checked with `running`.
        g.run_frames(2);
        for (Instance& it : g.all(Witness)) EXPECT_TRUE(g.running(it, 1)) << phase;
        g.run_frame();
        for (Instance& it : g.all(Witness)) EXPECT_FALSE(g.running(it, 1)) << phase;
    }
}

// --- timelines

void tell_moment(Game& g, Instance& self, std::size_t moment) {
    // Written before the deed, so a moment is told even if the deed destroys the player or starts
    // another timeline.
    note(g, std::to_string(moment) + "@" + std::to_string(static_cast<int>(g.frame)) + " ");
    static_cast<Scene&>(g).deed(static_cast<Scene&>(g), self);
}
// At speed 1, moment 2 comes in frame 3, as moment 0 belongs to frame 1. At speed 2, frame 2
// covers everything from 2 up to but not including 4, so it tells both 2s and the 3. At speed 0.5,
// moment 2 waits until frame 5.
const Timeline wave{.at = {0, 2, 2, 3, 6}, .run = tell_moment};
const Timeline encore{.at = {1}, .run = [](Game& g, Instance&, std::size_t) { note(g, "encore "); }};
const Kind Player{.name = "Test_Player"};

TEST(Timelines, TellEveryMomentOnceAtAnySpeed) {
    struct {
        double speed;
        void (*deed)(Scene&, Instance&);
        const char* told;
    } cases[] = {
        {1, [](Scene&, Instance&) {}, "0@1 1@3 2@3 3@4 4@7 "},
        {2, [](Scene&, Instance&) {}, "0@1 1@2 2@2 3@2 4@4 "},
        {0.5, [](Scene&, Instance&) {}, "0@1 1@5 2@5 3@7 4@13 "},
        {1,
         [](Scene& g, Instance& self) {
             if (g.frame == 3) g.play(self, encore);
         },
         "0@1 1@3 encore "},
        {1,
         [](Scene& g, Instance& self) {
             // Starting the same timeline again drops what was left of it, even the second moment
             // of this frame, and begins with moment 0 in the next frame.
             if (g.frame == 3) g.play(self, wave);
         },
         "0@1 1@3 0@4 1@6 2@6 3@7 4@10 "},
        {1,
         [](Scene& g, Instance& self) {
             if (g.frame == 3) g.destroy(self);
         },
         "0@1 1@3 "},
    };
    for (auto& row : cases) {
        Scene g;
        g.deed = row.deed;
        Instance& player = g.create(Player, 0, 0);
        g.play(player, wave, row.speed);
        g.run_frames(14);
        EXPECT_EQ(g.text, row.told);
        // A timeline that has run out is cleared, but a destroyed player keeps the one it was
        // playing. The 14 frames are enough for the slowest row, which ends in frame 13.
        EXPECT_EQ(player.timeline, player.alive ? nullptr : &wave);
    }
}

// --- rooms

const Kind Guest{.name = "Test_Guest", .destroy = [](Game& g, Instance&) { note(g, "destroyed "); }};
const Room garden{.name = "Test_Garden", .furnish = [](Game& g) { g.create(Guest, 1, 1); }, .width = 300};

TEST(Rooms, AreLeftWhenTheFrameEndsAndNobodyIsDestroyed) {
    Diary g;
    Id old = g.create(Guest, 0, 0).id;
    g.room_speed = 90;
    g.go_to(garden);
    // `go_to` only announces the change. Until the frame ends the old room stays, here none at
    // all, and its guest can still be found.
    EXPECT_EQ(g.room, nullptr);
    EXPECT_TRUE(g.find(old));
    g.run_frame();
    EXPECT_EQ(g.room, &garden);
    EXPECT_EQ(g.room_speed, 30);
    EXPECT_EQ(g.find(old), nullptr);
    EXPECT_EQ(g.count(Guest), 1);
    // Ids go on counting across rooms, so an old id can't lead to a newcomer by mistake.
    EXPECT_GT(g.first(Guest)->id, old);
    // The old guest went without its destroy event, which would have written "destroyed ".
    EXPECT_EQ(g.text, "");
}

}  // namespace
