// The words on the command line.
#include "app/options.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Each case must end with code 2 and exactly one line break on the error stream.
TEST(CommandLine, ABadWordGetsOneLineAndFails) {
    const std::vector<std::string> cases[] = {{"--bogus"},
                                              {"--track"},
                                              {"--track", "99"},
                                              {"--frames", "99999999999"},
                                              {"--room", "Nowhere"},
                                              {"--sender", "Dart"},
                                              {"--put", "Wave_Sender,1,1"},
                                              {"--track", "1", "--flonks", "12345,1"}};
    for (const auto& words : cases) {
        // The last word of the case names it when an expectation fails.
        SCOPED_TRACE(words.back());
        testing::internal::CaptureStderr();
        EXPECT_EQ(obey(words), 2);
        // Fetching the captured text also ends the capture, so each round has to start its own.
        EXPECT_EQ(std::ranges::count(testing::internal::GetCapturedStderr(), '\n'), 1);
    }
    // A sound command line gives 0.
    EXPECT_EQ(obey({"--room", "God_Why_Tier_4", "--track", "1", "--frames", "2"}), 0);
}

}  // namespace
