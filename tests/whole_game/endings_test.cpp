// Every wave ends, whoever stands beside the track, and long before stragglers are led to the exit.
#include "../bench/defence.h"
#include "whole_game/one_wave.h"

#include <gtest/gtest.h>

namespace {

// play gives up after `long_time` frames, so a wave that never ends returns exactly that number
// and fails the strict comparison. The frames count only once nobody is left to be sent, while the
// crowd is measured over the whole wave.
void expect_an_end(const OneWave& it) {
    constexpr int long_time = 4600, crowd = 3300;
    const Ending ending = play(it, long_time);
    EXPECT_LT(ending.frames, long_time) << name_of(it);
    EXPECT_LT(ending.most, crowd) << name_of(it);
}

// Whoever holds flonks, throws them back, freezes, glues or carries them.
constexpr const char* holders[] = {"Shield_Generator",
                                   "Ultra_Forcefield_Generator",
                                   "Lockdown_Factory",
                                   "Arctic_Wind",
                                   "Polar_Winds",
                                   "Absolute_Zero",
                                   "Deep_Freeze",
                                   "Ice_Storm",
                                   "Snowball_Thrower",
                                   "Freezerburn_Cannon_XL",
                                   "Ice_Wizard",
                                   "Polar_Vortex_Mage",
                                   "Whirlwind",
                                   "Tempest_Tornado",
                                   "Space_Potions",
                                   "AHanger_3R",
                                   "AHanger_5R",
                                   "Distraction",
                                   "Mass_Distraction",
                                   "Staggering_Explosions",
                                   "Pop_and_Awe",
                                   "Blockade_Sub",
                                   "Thick_Glue_Splatter",
                                   "Glue_Striker",
                                   "Crazy_Glue_Factory",
                                   "Triple_Nozzle_Chipper",
                                   "Supa_Vac"};

struct Waves {
    // Also becomes the last part of the test's name, so it has to be unique and made of letters,
    // digits and underscores.
    const char* bring;
    const Kind* mode;
    int wave;
    std::vector<const char*> beside = {"Dart_Monkey_2", "Dart_Monkey_2"};
};
// Found by GoogleTest through the type of its argument; without it a failure would print the bytes
// of the struct.
void PrintTo(const Waves& it, std::ostream* out) { *out << it.bring; }

const Waves hard_to_hurt[] = {
    {"electric_shields", &Go, 23},        {"bricks_for_a_lure", &Go, 50, {"Flonkbait_Farm", "Robo_Monkey"}},
    {"regrowing_flonks", &Go, 76},        {"regrowing_armour", &Go, 91},
    {"super_shields", &Nightmare_Go, 15}, {"hidden_armour", &Nightmare_Go, 18},
    {"planetariums", &Nightmare_Go, 36},
};

// Carries the parameter for the TEST_P alone. The plain TEST further down shares the name but not
// the fixture, and the two do not clash, because the parameterised suite is registered with the
// prefix Bringing.
struct EveryWaveEnds : testing::TestWithParam<Waves> {};

TEST_P(EveryWaveEnds, WhoeverHoldsItUp) {
    for (const char* holder : holders) {
        // The holder stands first, a fifth of the way along the lane. Each companion comes 0.07
        // behind the post before it, so two of them stand at 0.27 and 0.34 and meet what the
        // holder has let through or thrown back.
        OneWave it{.mode = GetParam().mode, .wave = GetParam().wave, .posts = {{&needed_kind(holder), 0.2}}};
        for (const char* tower : GetParam().beside)
            it.posts.push_back({&needed_kind(tower), it.posts.back().progress + 0.07});
        expect_an_end(it);
    }
}

INSTANTIATE_TEST_SUITE_P(Bringing, EveryWaveEnds, testing::ValuesIn(hard_to_hurt),
                         [](const auto& it) { return std::string(it.param.bring); });

// The seed alone settles mode, wave, track and towers. By default random_seed is 0 and the games
// are 0 to 49, the same in each run; a seed of 1 gives 50 to 99, so no two seeds share a game.
TEST(EveryWaveEnds, WithManyStrongTowersByTheWayIn) {
    const Tiers tiers = tiers_from(3, families.size());
    for (int game = 0; game < 50; game++)
        expect_an_end(some_wave(50 * GTEST_FLAG_GET(random_seed) + game, tiers));
}

}  // namespace
