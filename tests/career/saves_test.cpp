/*
 * Checks that a career survives being written, read, damaged and shared between games. The
 * CareerFile tests work on text alone and pass careers through the write and read of the formats.
 * The Saves tests work on real files in a Folder of their own, where open_saves ties a Game to the
 * folder before it saves by leave_game, enter_title, save_career or save_in_passing. Several Games
 * on one folder stand for copies running side by side or for the next start. What the player would
 * be told is read from news.
 */
#include "career/saves.h"

#include "career/formats.h"
#include "core/game.h"
#include "folder.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <gtest/gtest.h>
#include <locale>
#include <signal.h>
#include <span>
#include <sstream>
#include <sys/wait.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

// The newline that ends a text adds no empty line, so "a\nb\n" gives two lines and the count of a
// career file is that of its real lines.
std::vector<std::string> lines(const std::string& text) {
    std::vector<std::string> all;
    std::istringstream in(text);
    for (std::string line; std::getline(in, line);) all.push_back(line);
    return all;
}

// A career in which no two values are equal and none is round.
Career unlike_any_other() {
    // The names come from a default career as bettersave writes it, so a new member gets its own
    // value here without further work. The values climb by 1.7, which makes the first 1.8 and the
    // second 3.5.
    std::string text = "[KOVA]\n";
    double value = 0.1;
    for (const std::string& line : lines(bettersave.write({})))
        if (line[0] != '[') text += line.substr(0, line.find('=') + 1) + std::to_string(value += 1.7) + "\n";
    Career career = bettersave.read(text).career;
    // A third of 1e15 needs every digit of a double, so a format that rounds on the way is found
    // out.
    career.XP = 1e15 / 3;
    // xx is absent from bettersave, so reading the text above cannot fill it. Each value is a
    // third of the one before.
    for (double& xx : career.xx.values) xx = value /= 3;
    return career;
}

// A career holds nothing else.
std::span<double> numbers(Career& it) { return {reinterpret_cast<double*>(&it), sizeof it / sizeof(double)}; }

// Only the decimal sign and the grouping are replaced. The separator of thousands stays the comma
// of std::numpunct, so a stream in this locale writes 1234.5 as 1,234,5, which no format may let
// into its file.
struct DecimalComma : std::numpunct<char> {
    char do_decimal_point() const override { return ','; }
    std::string do_grouping() const override { return "\3"; }
};

// Places count from 0, with the section at 0. They pin both the order of the lines and how an
// index turns into a name: side M of DM becomes DM1, agents[102] becomes Agents1, and
// hardstone[20] goes by trackimpopmilestone20.
TEST(CareerFile, HoldsEveryValueUnderItsNameAndInItsPlace) {
    Career career;
    career.QV = 7;
    career.counter(Family::DM, Side::M) = 11;
    career.counter(Family::SuM, Side::R) = 3;
    career.counter(Family::MAp, Side::L) = 2;
    career.agents[102] = 4;
    career.specialmission[3] = 1;
    career.hardstone[20] = 75;
    career.nightstone[5] = 60;
    career.time[39] = 812.5;
    const auto file = lines(bettersave.write(career));
    // One line for the section and 453 for the members, the same number that file3 holds further
    // down.
    ASSERT_EQ(file.size(), 454u);
    const std::pair<int, const char*> places[] = {
        {0, "[KOVA]"},
        {27, "trackimpopmilestone20=75"},
        {138, "tracktime39=812.5"},
        {140, "QV=7"},
        {178, "specialcheck3=1"},
        {259, "DM0=0"},
        {260, "DM1=11"},
        {301, "MAp0=2"},
        {330, "SuM2=3"},
        {332, "Agents1=4"},
        {391, "challengecheck101=0"},
        {401, "tracknightmaremilestone5=60"},
        {369, "tracktime1=9999"},
        {453, "trophies=0"},
    };
    for (auto [place, line] : places) EXPECT_EQ(file[place], line);
}

// The numbers run 1, 2, 3 and on through the whole career, so two members that swap places in the
// file differ as surely as one that is lost.
TEST(CareerFile, HoldsEveryNumberThatACareerHas) {
    Career career;
    double value = 0;
    for (double& it : numbers(career)) it = ++value;
    career.xx = {};  // of the old forms alone
    Career read = bettersave.read(bettersave.write(career)).career;
    EXPECT_TRUE(std::ranges::equal(numbers(read), numbers(career)));
}

TEST(CareerFile, EveryFormatBringsBackTheSameNumbersInAnyCountry) {
    // The new locale takes ownership of the facet and deletes it. The global locale serves every
    // stream made from here on, in later tests too, so the old one is kept for the end.
    const std::locale before = std::locale::global(std::locale(std::locale(), new DecimalComma));
    const Career career = unlike_any_other();
    for (const Format* format : {&bettersave, &file3, &file1}) {
        const Format::Reading reading = format->read(format->write(career));
        EXPECT_FALSE(reading.damaged) << format->file;
        EXPECT_EQ(reading.career.XP, career.XP);
        // Compared as text of the same format, since file1 holds a share of the career and the
        // members it leaves out could not come back.
        EXPECT_EQ(format->write(reading.career), format->write(career));
    }
    // The loop uses EXPECT and not ASSERT, so a failure there still gets as far as this line.
    std::locale::global(before);
}

TEST(CareerFile, TheOlderFormsHoldTheirShareUnderShortNames) {
    Career career;
    career.hardstone[16] = career.counter(Family::SuM, Side::R) = career.agents[103] = 7;
    // Each member brings exactly one colon, so counting colons counts members.
    const std::pair<const Format*, int> members[] = {{&file3, 453}, {&file1, 218}, {&file1_essentials, 156}};
    for (auto [format, count] : members) {
        const std::string text = format->write(career);
        EXPECT_EQ(std::ranges::count(text, ':'), count);
        EXPECT_EQ(text.find('\n'), text.npos);
        for (const char* member : {R"("tr16x":7)", R"("SuMR":7)", R"("sprinkler":7)"})
            EXPECT_NE(text.find(member), text.npos) << member;
        // time[20] was not set, and it has to come back as 9999 from the smallest form too, not as
        // 0.
        EXPECT_EQ(format->read(text).career.time[20], 9999);
    }
}

// Three formats with 3400 texts each make 10,200. Whatever is read from a broken text has to be a
// career that bettersave can write and then read again without finding damage, which a stray nan
// or infinity would spoil.
TEST(CareerFile, TenThousandDamagedFilesLoadWithNumbersOnly) {
    Dice dice(6);
    const char* junk[] = {
        "nan", "1e999", "e305", "-inf", "\"", "[", "{", "=", "\n", "true", "99999999999999999999999", "\0"};
    for (const Format* format : {&bettersave, &file3, &file1}) {
        const std::string whole = format->write(unlike_any_other());
        for (int i = 0; i < 3400; i++) {
            std::string text = whole;
            // One to three faults, each with equal chances of being a cut, an insertion of junk or
            // a changed byte: a third for the cut, then half of the other two thirds for the junk.
            for (int faults = 1 + dice.whole_below(3); faults > 0; faults--) {
                // The place may be the very end, where cutting and inserting are still allowed. A
                // changed byte needs one that exists, hence the check before it.
                const int place = dice.whole_below(int(text.size()) + 1);
                if (dice.one_in(3))
                    text.resize(place);
                else if (dice.one_in(2))
                    text.insert(place, junk[dice.whole_below(std::size(junk))]);
                else if (place < int(text.size()))
                    text[place] = char(dice.whole_below(256));
            }
            const std::string again = bettersave.write(format->read(text).career);
            ASSERT_FALSE(bettersave.read(again).damaged) << text;
        }
    }
}

#ifdef __SANITIZE_ADDRESS__
constexpr int kills = 50;  // a process takes long to copy there
#else
constexpr int kills = 1000;
#endif

// Saves without end, and says so once the first save is done.
[[noreturn]] void keep_saving(const fs::path& path, const std::string (&careers)[2], int told) {
    // Runs in the forked child. _exit leaves without the exit handlers and buffered output that
    // the child has copied from the test program.
    if (!write_safely(path, careers[0]) || write(told, "", 1) != 1) _exit(1);
    // Turn 1 writes careers[1], over the careers[0] that is already there, so each save changes
    // the content and a mixture of both would show.
    for (int turn = 1;; turn++) write_safely(path, careers[turn % 2]);
}

// A child saves two careers in turn until it is killed at a random moment, and then the file has
// to be one of the two to the last byte. The waiting byte makes sure that a whole file is there
// before the first possible kill.
TEST(Saves, KillingTheGameLeavesTheOldCareerOrTheNewOne) {
    Folder folder;
    const std::string careers[] = {bettersave.write({}), bettersave.write(unlike_any_other())};
    const fs::path path = folder.path / bettersave.file;
    Dice dice(1);
    int halfway = 0;
    for (int i = 0; i < kills; i++) {
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const pid_t child = fork();
        if (child == 0) keep_saving(path, careers, ready[1]);
        // The child then holds the last writing end, so if it dies before its first save, read
        // returns 0 and the ASSERT fails instead of waiting for ever.
        close(ready[1]);
        char byte;
        ASSERT_EQ(read(ready[0], &byte, 1), 1);
        // Less than a millisecond, and different each time, so that the kills fall on different
        // steps of a save.
        usleep(dice.whole_below(1000));
        kill(child, SIGKILL);
        // Once the child has been waited for, nothing writes to the folder while the file is
        // compared.
        waitpid(child, nullptr, 0);
        close(ready[0]);
        const std::string found = folder.get(bettersave.file);
        ASSERT_TRUE(found == careers[0] || found == careers[1]) << found.size();
        // A save first fills the file ending in .new. If one is left behind, the kill came before
        // it took its final name, and remove returns true, which counts as 1.
        halfway += fs::remove(path.string() + ".new");
    }
    // Without such a kill the test would pass while having proved nothing about an interrupted
    // save.
    EXPECT_GT(halfway, 0) << "no kill came in the middle of a save";
}

// file3.sav is both the later file and the one with more XP. Once the game is left with 400, the
// next start has to prefer that save to both older files, and without any news.
TEST(Saves, TheNewestFileIsContinued) {
    Folder folder;
    Career old;
    old.XP = 100;
    folder.put("file1.sav", file1.write(old));
    old.XP = 300;
    folder.put("file3.sav", file3.write(old));
    Game g;
    open_saves(g, folder.path);
    EXPECT_EQ(g.career.XP, 300);
    g.career.XP = 400;
    leave_game(g);
    Game next;
    open_saves(next, folder.path);
    EXPECT_EQ(next.career.XP, 400);
    EXPECT_TRUE(next.news.empty());
}

TEST(Saves, EachFormLooksAfterItsOwnFile) {
    Folder folder;
    Game g;
    open_saves(g, folder.path);
    // Answers in the order bettersave, file3, file1, true where the file exists.
    auto there = [&] {
        return std::vector{scr_save_check(g), scr_save_check(g, file3), scr_save_check(g, file1)};
    };
    g.career.XP = 70;
    ASSERT_TRUE(just_in_case(g));
    EXPECT_EQ(there(), (std::vector{false, false, true}));
    g.career.XP = 80;
    ASSERT_TRUE(scr_save(g, file3) && scr_save(g));
    // The other two files hold 80 by now, so 70 can only come from file1.
    scr_load(g, file1);
    EXPECT_EQ(g.career.XP, 70);
    scr_save_cleanup(g);
    EXPECT_EQ(there(), (std::vector{true, true, false}));
    scr_load(g, file1);
    // The file is gone after the cleanup, and loading it leaves the career as it was.
    EXPECT_EQ(g.career.XP, 70);
}

// Each case has its damage and the XP that can still be read from it. A bad QV costs nothing but
// itself and falls back to 5, a file that stops early keeps its 70, and 1e308 is not accepted as
// XP, which stays 0.
TEST(Saves, WhatADamagedFileStillTellsIsKeptAndSoIsTheFile) {
    const std::pair<std::string, double> cases[] = {
        {"[KOVA]\nXP=12000\nQV=x\ntrophies=0", 12000},
        {"", 0},
        {"[KOVA]\nXP=70\n", 70},
        {std::string(bettersave.write({})).replace(900, 512, 512, '\0'), 0},
        {"[KOVA]\nXP=1e308\n", 0}};
    for (const auto& [damaged, XP] : cases) {
        SCOPED_TRACE(damaged);
        Folder folder;
        folder.put("bettersave.sav", damaged);
        Game g;
        open_saves(g, folder.path);
        EXPECT_EQ(g.career.XP, XP);
        EXPECT_EQ(g.career.QV, 5);
        EXPECT_EQ(g.news.size(), 1u);
        // open_saves has already put a sound file in place of the damaged one, without waiting for
        // a save.
        EXPECT_EQ(folder.get("bettersave.sav"), bettersave.write(g.career));
        // A second damage has to find another name, for damaged1 still holds the first file.
        folder.put("bettersave.sav", "damaged again");
        open_saves(g, folder.path);
        EXPECT_EQ(folder.get("bettersave.sav.damaged1"), damaged);
    }
}

TEST(CareerFile, IsSoundFromAnOlderGameWithAByteOrderMarkWithoutItsLastNewlineAndWithExtremeValues) {
    Career career;
    career.XP = std::numeric_limits<double>::infinity();
    career.QV = std::nan("");
    // Infinity and NaN are written as numbers that can be read back, infinity as 1e18.
    const std::string whole = bettersave.write(career), lately = "challengecheck6=0\n";
    std::string older = whole;
    // A line that an older game did not know is no damage as long as the end of the file is there.
    // The cases above that stop before trophies do count as damaged.
    older.erase(older.find(lately), lately.size());
    for (const std::string& text :
         {whole, older, "\xef\xbb\xbf" + whole, whole.substr(0, whole.size() - 1)}) {
        EXPECT_FALSE(bettersave.read(text).damaged);
        EXPECT_EQ(bettersave.read(text).career.XP, 1e18);
    }
}

// The unknown lines are put right behind the section, and a save moves them to just before
// trophies, which has to stay last.
TEST(Saves, LinesOfANewerVersionStayUnlessTheirFileIsDamaged) {
    Career career;
    career.XP = 700;
    const std::string newer = "trackmilestone40=90\nmedals=gold\n", usual = bettersave.write(career);
    Folder folder;
    folder.put("bettersave.sav", "[KOVA]\n" + newer + usual.substr(usual.find('\n') + 1));
    Game g;
    open_saves(g, folder.path);
    // Two saves in a row, since the lines might survive the first and be lost or doubled by the
    // second.
    for (const double XP : {800, 900}) {
        g.career.XP = XP;
        enter_title(g);
        const std::string saved = folder.get("bettersave.sav");
        EXPECT_EQ(saved, with_newer_lines(bettersave.write(g.career), newer));
        EXPECT_TRUE(saved.ends_with(newer + "trophies=0\n"));
    }
    // This file lacks its end, so it is damaged, and its unknown lines are not carried into the
    // new one.
    folder.put("bettersave.sav", "[KOVA]\nXP=5\n" + newer);
    open_saves(g, folder.path);
    EXPECT_EQ(folder.get("bettersave.sav"), bettersave.write(g.career));
}

// idle has changed nothing, so on the title it takes over the 111 without a word. second has a
// change of its own. With XP equal at 0, its 222 takes the usual file, the 111 is put aside as
// other1, and the player is told.
TEST(Saves, TwoGamesOnOneCareerLoseNothingOfEachOther) {
    Folder folder;
    Game first, idle, second;
    for (Game* g : {&first, &idle, &second}) open_saves(*g, folder.path), enter_title(*g);
    first.career.monkeymoney = 111;
    leave_game(first);
    enter_title(idle);
    EXPECT_EQ(idle.career.monkeymoney, 111);
    EXPECT_TRUE(idle.news.empty());
    second.career.monkeymoney = 222;
    leave_game(second);
    EXPECT_EQ(bettersave.read(folder.get("bettersave.sav")).career.monkeymoney, 222);
    EXPECT_EQ(bettersave.read(folder.get("bettersave.sav.other1")).career.monkeymoney, 111);
    ASSERT_EQ(second.news.size(), 1u);
    EXPECT_STREQ(second.news[0], "career_changed");
}

TEST(Saves, OfTwoCareersTheOneWithMoreExperienceStaysAndTheNextStartSaysSoOnce) {
    Folder folder;
    Game idle, better, last;
    for (Game* g : {&idle, &better, &last}) open_saves(*g, folder.path);
    better.career.XP = 5000;
    leave_game(better);
    // idle has nothing of its own to save. If it wrote its empty career, that would take the place
    // of the 5000 or end up as one more copy.
    leave_game(idle);
    last.career.XP = 30;
    leave_game(last);
    // This time the career that is being saved goes aside, because its 30 XP are fewer than the
    // 5000 in the file.
    EXPECT_EQ(bettersave.read(folder.get("bettersave.sav.other1")).career.XP, 30);
    EXPECT_FALSE(fs::exists(folder.path / "bettersave.sav.other2"));
    // The first start after it brings one piece of news, the second none.
    for (const std::size_t told : {1, 0}) {
        Game next;
        open_saves(next, folder.path);
        EXPECT_EQ(next.career.XP, 5000);
        EXPECT_EQ(next.news.size(), told);
    }
}

TEST(Saves, ThePlayerIsToldOfAFolderOrOfSettingsThatAreOfNoUse) {
    Folder folder;
    fs::create_directory_symlink("circle", folder.path / "circle");  // nobody can enter it
    folder.put("file", "");
    folder.put("settings.json", R"({"saves": "/els)");
    // An empty path names no folder, and none can be made below a plain file. In the last case the
    // folder is fine and the settings break off in the middle of a string.
    const std::pair<fs::path, const char*> cases[] = {{"", "career_no_folder"},
                                                      {folder.path / "file" / "below", "career_no_folder"},
                                                      {folder.path / "circle", "career_unreadable"},
                                                      {folder.path, "settings_damaged"}};
    for (const auto& [path, news] : cases) {
        Game g;
        open_saves(g, path);
        ASSERT_FALSE(g.news.empty()) << path;
        // The last news is compared, as others may come before it.
        EXPECT_STREQ(g.news.back(), news);
    }
    EXPECT_EQ(folder.get("settings.json.damaged1"), R"({"saves": "/els)");
}

TEST(Saves, WhatCannotBeReadIsNeverWrittenOver) {
    Folder folder;
    // A directory under the name of the file exists but cannot be read as a career. Opening and
    // saving both run into it, yet it is told once.
    fs::create_directory(folder.path / "bettersave.sav");
    Game g;
    open_saves(g, folder.path);
    EXPECT_FALSE(save_career(g));
    ASSERT_EQ(g.news.size(), 1u);
    EXPECT_STREQ(g.news[0], "career_unreadable");
}

TEST(Saves, ARefusedSaveLosesNeitherTheFileNorTheCareer) {
    Folder folder;
    Game g;
    open_saves(g, folder.path);
    ASSERT_TRUE(save_career(g));
    // A directory that is not empty stands where the .new file has to go, so it can be neither
    // opened for writing nor simply removed.
    fs::create_directories(folder.path / "bettersave.sav.new" / "taken");  // the disk says no
    g.career.XP = 500;
    // The title also takes up a career from the file, and here that would throw away the 500 that
    // could not be saved.
    enter_title(g);
    EXPECT_EQ(g.career.XP, 500);
    EXPECT_EQ(g.news.size(), 1u);
    EXPECT_EQ(folder.get("bettersave.sav"), bettersave.write({}));
    leave_game(g);
    Game next;
    open_saves(next, folder.path);
    ASSERT_EQ(next.news.size(), 1u);
    EXPECT_STREQ(next.news[0], "career_not_saved");
    // A game on the title has nothing to save as a rule, but a save that failed earlier is still
    // owed. It is made up for here, and its news goes away.
    const Room title{"Start_Screen", [](Game&) {}};
    g.room = &title;
    fs::remove_all(folder.path / "bettersave.sav.new");
    leave_game(g);
    EXPECT_EQ(bettersave.read(folder.get("bettersave.sav")).career.XP, 500);
    EXPECT_TRUE(g.news.empty());
}

// The career starts with 150, and the wages of 40 make it 190. Saving in passing must not use them
// up, nor may entering the title add them a second time.
TEST(Saves, ARunIsPaidOnceHoweverItIsLeft) {
    Folder folder;
    const Room track{"Monkey_Meadows", [](Game&) {}}, title{"Start_Screen", [](Game&) {}};
    Game g;
    open_saves(g, folder.path);
    g.room = &track;
    g.wages = 40;
    save_in_passing(g);
    enter_title(g);
    EXPECT_EQ(g.career.monkeymoney, 190);
    g.room = &title;
    g.career.monkeymoney = 0;
    leave_game(g);  // the title has nothing to save
    Game next;
    open_saves(next, folder.path);
    EXPECT_EQ(next.career.monkeymoney, 190);
}

TEST(Saves, InPassingItReadsAsIfTheRunHadBeenLeftAndTheRunGoesOnAsItWas) {
    Folder folder;
    Game g;
    open_saves(g, folder.path);
    save_in_passing(g);
    EXPECT_FALSE(fs::exists(folder.path / bettersave.file));  // nothing was earned
    g.career.XP = 12'000;                                     // worth ten ranks
    g.wages = 40.6;
    Career career = g.career;
    // Saved twice, since wages added to the file at each save would show up in the second.
    for (int minute = 0; minute < 2; minute++) save_in_passing(g);
    EXPECT_TRUE(std::ranges::equal(numbers(g.career), numbers(career)));
    EXPECT_EQ(g.wages, 40.6);
    const std::string saved = folder.get(bettersave.file);
    leave_game(g);
    // Leaving pays for real what was paid in the file alone before, and has to arrive at the same
    // text.
    EXPECT_EQ(folder.get(bettersave.file), saved);
    // 150 to begin with, 40.6 rounded to 41, and 5 for each of ten ranks, which makes 241.
    EXPECT_EQ(bettersave.read(saved).career.monkeymoney, 150 + 41 + 10 * 5);
}

// first has not seen what second saved, so in passing it leaves the file alone and puts nothing
// aside. A refused save in passing is silent too, while save_career tells of it.
TEST(Saves, InPassingNothingIsWrittenOverAnotherGameOrToldOfAFullDisk) {
    Folder folder;
    Game first, second;
    for (Game* g : {&first, &second}) open_saves(*g, folder.path), g->career.XP = 70;
    leave_game(second);
    const std::string others = folder.get(bettersave.file);
    first.career.XP = 90;
    save_in_passing(first);
    EXPECT_EQ(folder.get(bettersave.file), others);
    fs::create_directories(folder.path / "bettersave.sav.new" / "taken");  // the disk says no
    second.career.XP = 80;
    save_in_passing(second);
    EXPECT_EQ(folder.get(bettersave.file), others);
    EXPECT_TRUE(first.news.empty() && second.news.empty());
    save_career(second);
    EXPECT_EQ(second.news.size(), 1u);
    fs::remove_all(folder.path / "bettersave.sav.new");
    save_in_passing(second);
    EXPECT_TRUE(second.news.empty()) << "what was saved after all is not lost";
    second.career.XP = 90;
    // With the file gone, a save in passing does not start a new one, which would stand beside the
    // real career once that is back.
    fs::rename(folder.path / bettersave.file, folder.path / "away");  // as with its drive
    save_in_passing(second);
    EXPECT_FALSE(fs::exists(folder.path / bettersave.file));
    fs::rename(folder.path / "away", folder.path / bettersave.file);
    leave_game(second);
    EXPECT_TRUE(second.news.empty()) << "it is the file that it knows";
}

TEST(Saves, InPassingAFullDiskStaysToldThoughNothingWasEarned) {
    Folder folder;
    fs::create_directories(folder.path / "bettersave.sav.new" / "taken");  // the disk says no
    Game g;
    open_saves(g, folder.path);
    save_career(g);
    // Nothing was earned, so nothing gets written, and the news of the failed save must not be
    // cleared as if it had worked.
    save_in_passing(g);
    EXPECT_EQ(g.news.size(), 1u);
}

TEST(Saves, SettingsStayAndCanMoveTheCareer) {
    Folder folder;
    Game g;
    open_saves(g, folder.path);
    g.settings.language = "pl";
    g.settings.music = false;
    const fs::path elsewhere = folder.path / "elsewhere";
    g.settings.saves = elsewhere;
    ASSERT_TRUE(save_settings(g));
    Game next;
    open_saves(next, folder.path);
    EXPECT_EQ(next.settings.language, "pl");
    EXPECT_FALSE(next.settings.music);
    // The folder from the settings is not created when it is missing, so that no second career
    // begins in its place.
    EXPECT_FALSE(save_career(next) || fs::exists(elsewhere));  // its drive is not there
    ASSERT_EQ(next.news.size(), 1u);
    EXPECT_STREQ(next.news[0], "career_no_folder");

    Career far;
    far.XP = 800;
    fs::create_directory(elsewhere);
    // The unnamed stream closes at the end of this statement, so the file is complete before the
    // title looks for it.
    std::ofstream(elsewhere / "bettersave.sav") << bettersave.write(far);
    enter_title(next);
    EXPECT_EQ(next.career.XP, 800);
}

TEST(Saves, ALinkToACareerStaysALink) {
    Folder folder;
    const fs::path link = folder.path / "bettersave.sav";
    fs::create_directory(folder.path / "synced");
    // The target is relative to the folder of the link and does not exist yet. A save that renamed
    // its new file over the link would replace it, and the synced file would stay missing.
    fs::create_symlink("synced/career", link);
    Game g;
    open_saves(g, folder.path);
    g.career.XP = 60;
    ASSERT_TRUE(save_career(g));
    EXPECT_TRUE(fs::is_symlink(link));
    EXPECT_EQ(folder.get("synced/career"), bettersave.write(g.career));
}

}  // namespace
