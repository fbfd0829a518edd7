/*
 * Sounds are checked from three sides: whether the names used in the source and by the tracks
 * exist, whether written tunes give the right notes, and what the loudspeaker makes of many
 * effects at once. Tunes are rendered to samples and measured there. For the loudspeaker a game
 * collects cues, which are handed over and then counted or weighed on the mixer's channels, with a
 * dummy driver so that nothing is really heard. The last tests leave the loudspeaker out and ask
 * which cues a game gave.
 */
#include "app/sound.h"

#include "app/tune.h"
#include "enemies/kinds.h"
#include "heard.h"
#include "run.h"
#include "runtime/assets.h"
#include "screens/kinds.h"
#include "towers/kinds.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <SDL_timer.h>
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

bool has(const std::vector<std::string>& names, const std::string& name) {
    return std::ranges::find(names, name) != names.end();
}

// Every name that the code hands to this function in so many words, and where.
std::map<std::string, std::string> asked_of(const std::string& function) {
    std::map<std::string, std::string> names;
    // Only names written directly as text match. One that is passed in a variable is not found
    // this way.
    const std::string call = "." + function + "(\"";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(assets() / "../src")) {
        if (!entry.is_regular_file()) continue;
        std::ifstream in(entry.path());
        const std::string code(std::istreambuf_iterator<char>(in), {});
        for (std::size_t at = code.find(call); at != code.npos; at = code.find(call, at)) {
            at += call.size();
            // If several files use a name, the one read last is kept as its place, which is enough
            // for the message.
            names[code.substr(at, code.find('"', at) - at)] = entry.path();
        }
    }
    return names;
}

TEST(Sound, EveryNameThatTheGameAsksForIsThere) {
    auto effects = asked_of("sound"), music = asked_of("play_music");
    effects.merge(asked_of("play"));
    // Tunes of tracks come from the maps and not from the code, so they are added here with the
    // track as their place.
    for (const Track& it : tracks()) music[it.tune] = it.name;
    // If the search found nothing, the loops below would pass without checking anything.
    ASSERT_FALSE(effects.empty());
    for (const auto& [name, where] : effects) EXPECT_TRUE(has(sounds(), name)) << where << " plays " << name;
    for (const auto& [name, where] : music) EXPECT_TRUE(has(tunes(), name)) << where << " plays " << name;
}

// Plays a row of one player whose tone is as plain as can be, over a chord of A.
Recording hear(const std::string& row, double release = 0.01) {
    // The process number keeps tests that run at the same time from writing to each other's file.
    const std::string file = testing::TempDir() + "flonkfall_" + std::to_string(getpid()) + ".tune";
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before it is read.
    std::ofstream(file) << "tempo 60\nplayer a tone octave 4\norder p\npart p\nchords | A\na " << row;
    const Patches instruments = {{"tone", {.voices = {{.sustain = 1, .release = release}}}}};
    Recording recording = perform(file, instruments, true);
    std::filesystem::remove(file);
    return recording;
}

std::string loud_eighths(const Recording& bar) {
    std::string loud;
    for (std::size_t i = 0; i < 8; i++) {
        // Each eighth is probed around its middle, away from the starts and ends of notes: for the
        // first at 1/16 of the bar, for the second at 3/16.
        auto middle = bar.begin() + bar.size() * (2 * i + 1) / 16;
        bool heard = std::any_of(middle, middle + 200, [](Moment it) { return std::fabs(it.left) > 0.003; });
        loud += heard ? 'x' : '.';
    }
    return loud;
}

TEST(Tunes, ABarIsSharedByWhatStandsInIt) {
    // The words share the bar equally, so each of the four gets two eighths.
    EXPECT_EQ(loud_eighths(hear("| c4 . c4 .")), "xx..xx..");
    // A dash holds the note before it, and brackets divide one share again: the rest and the note
    // inside get an eighth each.
    EXPECT_EQ(loud_eighths(hear("| c4 - . [. c4]")), "xxxx...x");
    EXPECT_EQ(loud_eighths(hear("| [. c4] .")), "..xx....");
    EXPECT_EQ(loud_eighths(hear("| . . . c4", 0.1)), "x.....xx") << "the end rings on in the beginning";
}

TEST(Tunes, NotesAndStepsHaveTheirPitch) {
    // Plain numbers are steps of the chord, here A. A comma lowers them an octave and an
    // apostrophe raises them, so "5," is the E below 440 and "3'" a C sharp above it.
    const std::pair<const char*, double> cases[] = {{"a4", 440}, {"bb3", 233.08}, {"f#5", 739.99},
                                                    {"1", 440},  {"5,", 329.63},  {"3'", 1108.73}};
    for (auto [word, hertz] : cases) {
        Recording tone = hear(std::string("| ") + word);
        int swings = 0;
        // Rises through zero within one second are the hertz. The count starts a second in, when
        // the tone is steady.
        for (int i = sample_rate; i < 2 * sample_rate; i++)
            swings += tone[i].left < 0 && tone[i + 1].left >= 0;
        EXPECT_NEAR(swings, hertz, 1.5) << word;
    }
}

TEST(Tunes, EveryOneCanBePlayedAndGoesRoundInAMinute) {
    Patches instruments = read_patches(assets() / "music/instruments.txt");
    for (auto& [name, patch] : instruments)  // the notes are what counts here
        patch.voices = {{.hz = patch.voices.front().hz, .decay = 0.001, .release = 0.001}};
    for (const std::string& name : tunes()) {
        double seconds =
            double(perform(assets() / "music" / (name + ".tune"), instruments, true).size()) / sample_rate;
        EXPECT_TRUE(seconds >= 20 && seconds <= 60.1) << name << " lasts " << seconds;
    }
}

struct Listener {
    Listener() {
        for (const char* name : crowds) {  // they are being recorded
            // An effect is silent until its recording is ready, so it is tried until something
            // plays, at most 2000 times with 5 ms between.
            for (int i = 0; i < 2000 && play(name, 1) == 0; i++) continue;
            // The channels are emptied so that a test does not count what was played here.
            Mix_HaltChannel(-1);
        }
    }
    int play(const char* name, int times) {  // how many are heard together
        for (; times > 0; times--) game.play(name);
        return listen();
    }
    int listen() {
        loudspeaker.play(game);
        SDL_Delay(5);
        // Asked about channel -1, the mixer tells how many channels are playing.
        return Mix_Playing(-1);
    }
    // Of one effect alone it is 1.
    static double power() {
        // Volumes are squared and added: two effects at full volume give 2, and one at half volume
        // gives 0.25.
        double all = 0;
        for (int channel = 0; channel < Mix_AllocateChannels(-1); channel++)
            if (Mix_Playing(channel)) all += std::pow(Mix_Volume(channel, -1) / double{MIX_MAX_VOLUME}, 2);
        return all;
    }

    static constexpr const char* crowds[] = {"Popping",  "Small_Boom",  "Blimp_Hit",
                                             "Lead_Hit", "Ceramic_Hit", "Lightning_Sound"};
    // This has to stand before the loudspeaker, because members are set up in this order and SDL
    // reads the driver's name when sound is opened.
    int silent = setenv("SDL_AUDIODRIVER", "dummy", 1);
    Loudspeaker loudspeaker;
    Game game;
};

TEST(Loudspeaker, ACrowdOfPopsLeavesRoomForOthers) {
    Listener ear;
    int most = 0;
    for (int i = 0; i < 40; i++) most = std::max(most, ear.play("Popping", 1000));
    EXPECT_TRUE(most > 0 && most < 20) << most;
    Mix_HaltChannel(-1);
    ear.game.settings.effects = false;
    EXPECT_EQ(ear.play("Popping", 1000), 0) << "sounds are switched off";
    ear.game.play_music("No_Such_Tune");
    ear.play("No_Such_Effect", 1);
    // Names that do not exist must be used up like others and not stay in the queue.
    EXPECT_TRUE(ear.game.cues.empty());
}

TEST(Loudspeaker, ManyCrowdsTogetherAreHardlyLouderThanOne) {
    Listener ear;
    double loudest = 0;
    for (int i = 0; i < 200; i++) {
        for (const char* name : Listener::crowds)
            for (int n = 0; n < 20; n++) ear.game.play(name);
        ear.listen();
        loudest = std::max(loudest, Listener::power());
    }
    // More than 1 shows that several effects really sounded together, so the upper limit is not
    // met by silence.
    EXPECT_TRUE(loudest > 1 && loudest < 6) << loudest;
}

TEST(Loudspeaker, WhoeverBuysTierAfterTierHearsEach) {
    Listener ear;
    for (int i = 0; i < 2000 && ear.play("Tower_Upgraded", 1) == 0; i++) continue;  // it is being recorded
    // The loop above leaves one playing, so the second purchase makes two, and each further one
    // adds a channel without cutting off an earlier one.
    for (int tier = 2; tier <= 6; tier++) EXPECT_EQ(ear.play("Tower_Upgraded", 1), tier);
}

TEST(Loudspeaker, OnlyTheFieldBehindTheTitleIsHalfAsLoud) {
    Listener ear;
    ear.game.create(Parade, 0, 0);
    ear.play("Popping", 1);
    // Half the volume, squared.
    EXPECT_NEAR(Listener::power(), 0.25, 0.01);
    Mix_HaltChannel(-1);
    ear.play("Button", 1);
    EXPECT_EQ(Listener::power(), 1);
}

TEST(Moments, ThatMatterAreHeard) {
    NewRun g;
    Instance& tower = g.create(Blade_Maelstrom, 300, 200);
    tower.ability = 1000;
    // The answer is not used. The call takes away the cues given so far, so that the next one
    // tells of the ability alone.
    heard(g, Cue::effect);
    abilities::use(g, tower);
    EXPECT_EQ(heard(g, Cue::effect), "Ability");
    g.create(Dart_Monkey, 400, 200).select = g.up = 1;
    g.run_frame();
    EXPECT_EQ(heard(g, Cue::effect), "Tower_Upgraded");
}

TEST(Moments, AWaveThatIsPaidIsPraisedUnlessTheWinIs) {
    struct Case {
        double wave, autostart;
        std::string praise;
    };
    for (const auto& [wave, autostart, praise] : std::initializer_list<Case>{
             {5, 0, "Wave_Won"}, {5, 1, "Money Wave_Start"}, {90, 0, "Rank_Up Victory"}}) {
        NewRun g({.flonkinfo = 0});
        g.wave = wave;
        g.press_go();
        // One weak flonk is put in afresh each frame. The field is never empty, so the wave runs
        // to its end without being won early, and none gets far enough to cost lives.
        for (; g.wavenow == 1; g.run_frame()) {
            g.destroy_all(Flonk);
            g.create(Normal_Flonk_Branch, 0, 0);
        }
        // With the field empty, the next frame is the one that pays for the wave.
        g.destroy_all(Flonk);
        g.autostart = autostart;
        heard(g, Cue::effect);
        g.run_frame();
        EXPECT_EQ(heard(g, Cue::effect), praise) << wave;
    }
}

}  // namespace
