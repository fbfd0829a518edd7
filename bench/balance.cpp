// The balance player: plays whole games without a window, on all cores, and judges the game by them.
#include "balance/crew.h"
#include "balance/pacing.h"
#include "balance/report.h"
#include "balance/victories.h"
#include "tracks/track.h"

#include <algorithm>
#include <chrono>
#include <functional>
#include <iostream>
#include <mutex>
#include <ranges>
#include <set>
#include <sstream>
#include <thread>

namespace {

// Shown whenever read_options throws, so an unknown word prints it and ends the run with code 2.
// The defaults named here repeat those in Options, and the two have to be changed together.
constexpr const char* help =
    R"(bench_balance        plays everything and judges every target; fails if one is missed
  --short            a few minutes: a track of each grade, no single towers, every sixth of the other runs
  --only PARTS       some of: tracks,singles,modes,encounters,challenges,rooms,rushes,speed
  --tracks 1,8,21    the standard game only on these
  --named A,B        of the other runs only those with one of these words in their name
  --career WHICH     the standard game only with "first" (no tier 4) or "full" (everything unlocked)
  --seeds N          standard games for each way to build (else 3)
  --tries N          at a run before he gives it up (else 80)
  --threads N        (else all cores)
  --notebook FILE    keeps what the trials of the tiers have shown; delete it when a tower changes
  --games            also prints every game with its towers, and what each tier is good against
)";

struct Options {
    // Also the list of names that --only accepts, since read_value checks against a fresh Options.
    // All but tracks, singles and speed are compared with sort_names in campaigns, so the spelling
    // has to agree with it.
    std::set<std::string> parts = {"tracks",     "singles", "modes",  "encounters",
                                   "challenges", "rooms",   "rushes", "speed"};
    std::vector<int> tracks;
    std::vector<std::string> named = {""};
    std::vector<Unlocked> careers = {Unlocked::nothing, Unlocked::everything};
    int seeds = 3, tries = 80;
    // hardware_concurrency may return 0 when it cannot tell the number of cores; at least one
    // thread has to remain.
    int threads = std::max(1U, std::thread::hardware_concurrency());
    std::size_t every = 1;  // of the other runs
    std::string notebook;
    bool games = false;
};

// Takes 1 to most, both included. std::stoi throws std::invalid_argument where it finds no number
// and std::out_of_range for one too large; both are logic errors like the one thrown here, so main
// answers them all with the help.
int number_in(const std::string& word, int most) {
    const int number = std::stoi(word);
    if (number < 1 || number > most) throw std::invalid_argument(word);
    return number;
}

std::vector<std::string> listed_in(const std::string& word) {
    std::vector<std::string> all;
    std::istringstream list(word);
    for (std::string one; std::getline(list, one, ',');) all.push_back(one);
    return all;
}

// Options take effect in the order of the words: --tries after --short replaces the 4 set here,
// one before it is overwritten. Tracks are added to those already listed.
void shorten(Options& options) {
    std::set<int> grades;
    // insert(...).second is true only for a grade not met before, so grades 1, 1, 2, 1, 3 would
    // pick the first, third and fifth track.
    for (const Track& it : tracks())
        if (grades.insert(it.grade).second) options.tracks.push_back(it.number);
    options.parts.erase("singles");
    options.tries = 4;
    options.every = 6;
}

// A --career with any other value than the two fits no branch and ends in the throw at the bottom,
// like an unknown option.
void read_value(Options& options, const std::string& option, const std::string& value) {
    constexpr int plenty = 1000;
    if (option == "--seeds")
        options.seeds = number_in(value, plenty);
    else if (option == "--tries")
        options.tries = number_in(value, plenty);
    else if (option == "--threads")
        options.threads = number_in(value, plenty);
    else if (option == "--notebook")
        options.notebook = value;
    else if (option == "--named")
        options.named = listed_in(value);
    else if (option == "--career" && (value == "first" || value == "full"))
        options.careers = {value == "first" ? Unlocked::nothing : Unlocked::everything};
    else if (option == "--tracks")
        for (const std::string& one : listed_in(value))
            options.tracks.push_back(number_in(one, tracks().size()));
    else if (option == "--only") {
        // The list replaces the parts instead of adding to them. Having just been emptied,
        // options.parts cannot tell which names are valid, hence the fresh Options below.
        options.parts.clear();
        for (const std::string& one : listed_in(value))
            options.parts.insert(Options{}.parts.contains(one) ? one : throw std::invalid_argument(one));
    } else
        throw std::invalid_argument(option);
}

Options read_options(const std::vector<std::string>& words) {
    Options options;
    // A value is skipped by the second n++, so that it is not read as an option. If the last
    // option lacks its value, words.at throws std::out_of_range, which leads to the help as well.
    for (std::size_t n = 0; n < words.size(); n++) {
        if (words[n] == "--short")
            shorten(options);
        else if (words[n] == "--games")
            options.games = true;
        else
            read_value(options, words[n], words.at(n + 1)), n++;
    }
    // Can only be decided after the last word, because both --short and --tracks fill this list.
    if (options.tracks.empty())
        for (const Track& it : tracks()) options.tracks.push_back(it.number);
    return options;
}

// --- who plays the standard game

const Habits mixed_ways[] = {
    {.name = "spends early", .patience = 0, .variety = 0.3, .whims = 0.3},
    {.name = "saves for a tier", .patience = 2, .variety = 0.3, .daring = 0.5, .whims = 0.3},
    {.name = "mixes families", .patience = 1, .variety = 1.5, .daring = 0.8, .whims = 0.3},
};
const Habits idle{.name = "no towers", .idle = true};

// Who has unlocked everything has played for long, and knows which waves are the walls.
Match game_of(Habits way, int track, Unlocked career, int seed = 1) {
    // way is a copy, so these waves go into this one match and leave the shared habits as they
    // are.
    if (career == Unlocked::everything) way.dreads = {25, 38, 38, 38, 45};
    return {standard_game(track, career), way, seed};
}

// One for every family and one for the end of each of its paths, in a hurry and patiently.
std::vector<Habits> single_ways(const Catalogue& tiers, Unlocked career) {
    // A first career stops before tier 4, so there the end of a path is tier 3. Asking for
    // next_tiers would not do, as the catalogue goes on beyond it.
    constexpr int first_career_ends = 3;
    std::vector<Habits> ways;
    for (const Tier& tier : tiers) {
        const bool last = career == Unlocked::everything
                              ? next_tiers(*tier.kind).empty()
                              : tier.place.tier == first_career_ends && !tier.place.special();
        // What stays is the first tier of each family, which leaves the path open, and the last of
        // each path. In a first career tiers 1 and 2 that have one before them are passed over.
        if (tier.before && !last) continue;
        const std::string name = tier.kind->name + std::string(last ? "" : ", any path");
        // only points into the catalogue, which therefore has to outlive every match made from
        // these ways; measure keeps it until its end.
        ways.push_back({.name = name, .patience = 1, .only = &tier});
        ways.push_back({.name = name + ", saving", .patience = 5, .only = &tier});
    }
    return ways;
}

// Those of a full career are the longest, and come first.
Matches standard_games(const Options& options) {
    // With the defaults a track gets 2 careers * 3 ways * 3 seeds = 18 games, and an idle one
    // below. Within a career the games of a track stay next to each other, which campaigns relies
    // on.
    Matches all;
    for (Unlocked career : std::views::reverse(options.careers))
        for (int number : options.tracks)
            for (const Habits& way : mixed_ways)
                for (int seed = 1; seed <= options.seeds; seed++)
                    all.push_back(game_of(way, number, career, seed));
    for (int number : options.tracks) all.push_back(game_of(idle, number, Unlocked::nothing));
    return all;
}

// Single towers are many hundreds, so they play only every twelfth track.
std::vector<Matches> single_races(const Options& options, const Catalogue& tiers) {
    // Counted in the chosen tracks, not in track numbers: indices 0, 12, 24 and so on. With twelve
    // tracks or fewer only the first is raced on.
    constexpr std::size_t every = 12;
    std::vector<Matches> all;
    for (Unlocked career : std::views::reverse(options.careers))
        for (const Habits& way : single_ways(tiers, career)) {
            // The reference holds only until the next emplace_back may move the vector, so it must
            // not leave this round of the loop.
            Matches& race = all.emplace_back();
            for (std::size_t n = 0; n < options.tracks.size(); n += every)
                race.push_back(game_of(way, options.tracks[n], career));
        }
    return all;
}

// Who has fallen far behind the mixed ways is spared the other tracks.
void run_race(Matches& race, const Matches& standard, const Catalogue& tiers) {
    constexpr double hopeless = 10;  // waves, in all
    // Waves beyond par are subtracted again: 6 behind, 2 ahead and 7 behind make 11, and the race
    // stops there. The game that crosses the limit has been played and is kept.
    double behind = 0;
    auto next = race.begin();
    for (; next != race.end() && behind < hopeless; next++) {
        play(*next, tiers);
        behind += par_for(next->course, standard) - next->reached();
    }
    // Matches that were not played hold no result and must not reach the diary or the reports.
    race.erase(next, race.end());
}

// --- what has to be won

// A track begins with the games that a full career has played on it.
std::vector<Campaign> campaigns(const Options& options, const Matches& standard) {
    std::vector<Campaign> all;
    for (const Match& it : standard) {
        if (it.course.career != Unlocked::everything || !options.parts.contains("tracks")) continue;
        // A change of track starts a new campaign. This works only while the games of one track
        // are neighbours; otherwise a track would get several campaigns.
        if (all.empty() || all.back().course.track() != it.course.track()) all.push_back({it.course});
        all.back().tries.push_back(it);
    }
    // n counts only the courses that pass both tests before it, because && stops at the first that
    // fails. With every = 6 the 1st, 7th and 13th of those are taken.
    for (std::size_t n = 0; const Course& it : other_courses()) {
        const bool named = std::ranges::any_of(
            options.named, [&](const std::string& word) { return it.name.find(word) != std::string::npos; });
        if (named && options.parts.contains(sort_names[it.sort]) && n++ % options.every == 0)
            all.push_back({it});
    }
    return all;
}

// --- all of it

// Tells of each job as it ends, since all of them take long.
class Diary {
public:
    Diary(const char* jobs, std::size_t count, bool games) : jobs(jobs), count(count), games(games) {}

    void note(std::span<const Match> played) {
        constexpr std::size_t reports = 20;
        // Jobs end on different threads. The lock keeps the printed games whole and the count in
        // done right.
        const std::scoped_lock lock(pen);
        if (games) std::ranges::for_each(played, print_game);
        std::fflush(stdout);
        done++;
        // Integer division lets about twenty lines through. Of 60 jobs, the 2nd gives 40 / 60 = 0
        // and is silent, the 3rd gives 60 / 60 = 1 and is told. The last job is always told.
        if (done * reports / count == (done - 1) * reports / count) return;
        const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - began;
        std::fprintf(stderr, "%zu of %zu %s after %.0f s\n", done, count, jobs, taken.count());
    }

private:
    // The pointer is kept, not the text, so callers have to pass something lasting such as a
    // literal.
    const char* jobs;
    std::size_t count, done = 0;
    bool games;
    std::mutex pen;
    std::chrono::steady_clock::time_point began = std::chrono::steady_clock::now();
};

// The races are short, and keep the cores busy while the last campaigns are fought.
void fight_and_race(std::vector<Campaign>& campaigns, std::vector<Matches>& races, const Matches& standard,
                    const Catalogue& tiers, const Options& options) {
    Diary diary("campaigns and single towers", campaigns.size() + races.size(), options.games);
    std::vector<std::function<void()>> jobs;
    for (Campaign& it : campaigns)
        jobs.push_back([&, before = it.tries.size()] {
            fight(it, tiers, options.tries);
            // The tries before this point are standard games, which the first diary has told of
            // already. The span is made after the fight, since a vector that grows may move its
            // elements.
            diary.note(std::span(it.tries).subspan(before));
        });
    // Jobs hold references to the elements, so neither vector may change its size while they run.
    // The race is cut to the games played before it is noted.
    for (Matches& it : races) jobs.push_back([&] { run_race(it, standard, tiers), diary.note(it); });
    share_out(jobs, options.threads, [](auto& job) { job(); });
}

bool measure(const Options& options) {
    std::fprintf(stderr, "Trying out the tiers\n");
    const Catalogue tiers(options.threads, options.notebook);
    if (options.games) print_tiers(tiers);

    // Single towers are measured against the standard games, so those are played for singles even
    // without tracks.
    const bool singly = options.parts.contains("singles"),
               on_tracks = singly || options.parts.contains("tracks");
    Matches standard = on_tracks ? standard_games(options) : Matches{};
    Diary diary("standard games", standard.size(), options.games);
    share_out(standard, options.threads, [&](Match& it) { play(it, tiers), diary.note({&it, 1}); });

    // Has to wait for the standard games, because it copies them with their results.
    std::vector<Campaign> fought = campaigns(options, standard);
    std::vector<Matches> races = singly ? single_races(options, tiers) : std::vector<Matches>{};
    fight_and_race(fought, races, standard, tiers, options);
    // Only now may standard grow: until the races were over, their jobs read it for par. The
    // matches left in races are moved from and no longer of use.
    for (Matches& race : races) std::ranges::move(race, std::back_inserter(standard));

    Verdicts verdicts;
    if (on_tracks) {
        std::printf("The ways to build, from left to right:");
        for (const Habits& way : mixed_ways)
            std::printf("%s%s", &way == mixed_ways ? " " : " | ", way.name.c_str());
        std::printf("\n");
    }
    report_standard_games(standard, verdicts);
    report_campaigns(fought, verdicts);
    Matches best;
    for (const Campaign& it : fought) best.push_back(it.best());
    // With --short only every sixth course is played, too few to judge the families by.
    if (options.every == 1 && options.parts.contains("rooms")) report_families(best, verdicts);
    report_idle_tiers(tiers, verdicts);
    report_pacing(standard, fought, verdicts);
    if (options.parts.contains("speed")) {
        const double seconds = seconds_of_a_full_field();
        verdicts.judge(seconds < 30, "Ninety waves against a full field take one core less than 30 s",
                       line("%.1f s", seconds));
    }
    std::printf("\n%s", verdicts.lines.c_str());
    return verdicts.all_met;
}

}  // namespace

int main(int count, char** words) try {
    Options options;
    // Only a logic error from reading the words means a wrong call and code 2. One that leaves
    // measure goes to the outer handler, which prints its message and returns 1, the same code as
    // for a missed target.
    try {
        options = read_options({words + 1, words + count});
    } catch (const std::logic_error&) {
        std::cerr << help;
        return 2;
    }
    return measure(options) ? 0 : 1;
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
