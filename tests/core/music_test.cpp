#include "core/music.h"

#include <gtest/gtest.h>

TEST(Music, BeginsAgainOnceAfterEverythingIsSilent) {
    Game g;
    const Kind& tune = *kind_named("Lava_Tune");
    g.create(tune, 0, 0);
    g.create(tune, 0, 0);
    g.cues.clear();
    scr_Start_Music(g);
    EXPECT_EQ(g.count(tune), 1);
    ASSERT_EQ(g.cues.size(), 2);
    EXPECT_EQ(g.cues[0].what, Cue::silence);
    EXPECT_STREQ(g.cues[1].name, "Lava_Tune");
}
