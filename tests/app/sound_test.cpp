#include "app/sound.h"

#include "runtime/assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>

namespace {

std::string text_of(const std::filesystem::path& file) {
    std::ifstream in(file);
    return {std::istreambuf_iterator<char>(in), {}};
}

TEST(Sound, EveryNameThatTheGameAsksForIsThere) {
    std::vector<std::string> effects = sounds(), music = tunes();
    const std::regex asked(R"re(\b(?:play|sound|play(_music))\("([^"]+)")re");
    for (const auto& file : std::filesystem::recursive_directory_iterator(assets() / "../src")) {
        if (!file.is_regular_file()) continue;
        std::string text = text_of(file);
        for (std::sregex_iterator it(text.begin(), text.end(), asked), end; it != end; ++it) {
            const auto& names = (*it)[1].matched ? music : effects;
            EXPECT_NE(std::find(names.begin(), names.end(), (*it)[2]), names.end())
                << file.path() << " plays " << (*it)[2];
        }
    }
}

TEST(Sound, AnUnknownNameIsSilence) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Loudspeaker loudspeaker;
    Game game;
    for (int i = 0; i < 100; i++) {
        game.play("No_Such_Effect");
        game.play_music("No_Such_Tune");
        loudspeaker.play(game);
        EXPECT_TRUE(game.cues.empty());
    }
}

}  // namespace
