/*
 * Follows the music through the cues that a game puts out: when a tune starts, when it gives way
 * to another, and when it has to stay. heard collects the music cues since it was last asked, so
 * the tests call it once beforehand to drop older ones. Then they let something happen, run frames
 * and compare the names.
 */
#include "core/music.h"

#include "bosses/kinds.h"
#include "heard.h"
#include "run.h"
#include "tracks/track.h"

#include <gtest/gtest.h>

namespace {

TEST(Music, BeginsAgainOnceAfterEverythingIsSilent) {
    Game g;
    const Kind& tune = *kind_named("Lava_Tune");
    g.create(tune, 0, 0);
    g.create(tune, 0, 0);
    // Drops the cues of the two creations, so the two counted below come from scr_Start_Music.
    g.cues.clear();
    scr_Start_Music(g);
    EXPECT_EQ(g.count(tune), 1);
    ASSERT_EQ(g.cues.size(), 2);
    // Silence has to come first, or it would cut off the tune that was just started.
    EXPECT_EQ(g.cues[0].what, Cue::silence);
    EXPECT_STREQ(g.cues[1].name, "Lava_Tune");
}

TEST(Music, ARunBeginsWithTheTuneOfItsTrack) {
    for (const Track& it : tracks()) {
        NewRun g({.track = double(it.number)});
        EXPECT_EQ(heard(g, Cue::music), it.tune) << it.name;
    }
}

// It sends a wave whenever it is pressed, and nobody comes.
const Kind Test_Drill = sender(
    "Test_Drill", {.speeds = {}, .gate = Gate::open, .send = [](Game& g, Instance&, Start) { g.wave += 1; }});

TEST(Music, KinTakeTurnsEveryTenWavesButNoneForLessThanTwoMinutes) {
    struct Case {
        double speed;
        int seconds_a_wave;
        std::string programme;
    };
    // Ten waves of 15 seconds make 150, so the tune changes every 150 seconds. Ten waves of 2
    // seconds make just 20, so there the two minutes hold and it changes at 120. At fourfold
    // speed, 13 seconds a wave give 130. The fourth change falls within the 500 seconds in the
    // second row alone.
    for (const auto& [speed, seconds_a_wave, programme] :
         std::initializer_list<Case>{{1, 15, "150 River_Tune 300 Woods_Tune 450 Meadows_Tune "},
                                     {1, 2, "120 River_Tune 240 Woods_Tune 360 Meadows_Tune 480 River_Tune "},
                                     {4, 13, "130 River_Tune 260 Woods_Tune 390 Meadows_Tune "}}) {
        NewRun g(Test_Drill);
        g.room_speed = 30 * speed;
        // Drops the opening tune, so that the log holds changes and nothing else.
        heard(g, Cue::music);
        std::string log;
        for (int second = 0; second < 500; second++) {
            if (second % seconds_a_wave == 0) press(g, g.sender());
            g.run_frames(static_cast<int>(g.room_speed));
            if (const std::string tune = heard(g, Cue::music); !tune.empty())
                log += std::to_string(second) + " " + tune + " ";
        }
        EXPECT_EQ(log, programme) << speed << " " << seconds_a_wave;
    }
}

TEST(Music, BossesBringTheirsAndThatOfTheTrackReturnsWithTheLast) {
    NewRun g;
    auto after = [&](auto happens) {
        heard(g, Cue::music);
        happens();
        g.run_frame();
        return heard(g, Cue::music);
    };
    Id chained = nobody;
    EXPECT_EQ(after([&] { chained = g.create(Begotten_Flonk_A, 0, 0).id; }), "") << "it is still in chains";
    EXPECT_EQ(after([&] { g.set(*g.find(chained), 0, 1); }), "Boss_Tune");
    EXPECT_EQ(after([&] { g.create(Moon_Father, 400, 200); }), "Moon_Father_Theme");
    // A second boss beside Moon_Father does not take his theme away.
    EXPECT_EQ(after([&] { g.create(Big_Bully_Flonk, 400, 200); }), "");
    EXPECT_EQ(after([&] { g.destroy_all(Moon_Father); }), "Boss_Tune");
    // Begotten_Flonk_A is still there, so the boss tune goes on without being started again.
    EXPECT_EQ(after([&] { g.destroy_all(Big_Bully_Flonk); }), "");
    EXPECT_EQ(after([&] { g.destroy_all(Bounty); }), "Meadows_Tune");
    g.create(Big_Bully_Flonk, 400, 200);
    // The boss's tune is still heard, but that of the track comes after it and is the one that
    // lasts into the new run.
    EXPECT_EQ(after([&] { start_again(g); }), "Boss_Tune Meadows_Tune");
}

}  // namespace
