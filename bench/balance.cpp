// The balance player: plays whole games without a window, on all cores, and judges the waves by them.
#include "balance/report.h"

#include <atomic>
#include <future>
#include <iostream>
#include <sstream>
#include <thread>

namespace {

constexpr const char* help =
    R"(bench_balance        plays every track and judges every target; fails if one is missed
  --tracks 1,8,21    only these tracks
  --career WHICH     only "first" (no tier 4) or "full" (everything unlocked)
  --seeds N          games for each way to build (else 3)
  --threads N        (else all cores)
  --mixed            leaves out the single towers and the timing of a full field
  --games            also prints every game with its towers, and what each tier is good against
)";

struct Options {
    std::vector<int> tracks;
    std::vector<Unlocked> careers = {Unlocked::nothing, Unlocked::everything};
    int seeds = 3;
    int threads = std::max(1U, std::thread::hardware_concurrency());
    bool only_mixed = false, games = false;
};

int number_in(const std::string& word, int most) {
    const int number = std::stoi(word);
    if (number < 1 || number > most) throw std::invalid_argument(word);
    return number;
}

Options read_options(const std::vector<std::string>& words) {
    constexpr int plenty = 1000;
    const int all_tracks = static_cast<int>(tracks().size());
    Options options;
    for (std::size_t n = 0; n < words.size(); n++) {
        const std::string& word = words[n];
        if (word == "--mixed")
            options.only_mixed = true;
        else if (word == "--games")
            options.games = true;
        else if (word == "--seeds")
            options.seeds = number_in(words.at(++n), plenty);
        else if (word == "--threads")
            options.threads = number_in(words.at(++n), plenty);
        else if (word == "--career" && (words.at(++n) == "first" || words[n] == "full"))
            options.careers = {words[n] == "first" ? Unlocked::nothing : Unlocked::everything};
        else if (word == "--tracks") {
            std::istringstream list(words.at(++n));
            for (std::string one; std::getline(list, one, ',');)
                options.tracks.push_back(number_in(one, all_tracks));
        } else
            throw std::invalid_argument(word);
    }
    if (options.tracks.empty())
        for (const Track& it : tracks()) options.tracks.push_back(it.number);
    return options;
}

// --- who plays

const Habits mixed_ways[] = {
    {.name = "spends early", .patience = 0, .variety = 0.3},
    {.name = "saves for a tier", .patience = 2, .variety = 0.3},
    {.name = "mixes families", .patience = 1, .variety = 1.5},
};
const Habits idle{.name = "no towers", .idle = true};

// One for every family and one for the end of each of its paths, in a hurry and patiently.
std::vector<Habits> single_ways(Unlocked career) {
    constexpr int first_career_ends = 3;
    std::vector<Habits> ways;
    for (const Tier& tier : tiers()) {
        const Place& place = tier.row().place;
        const bool last = career == Unlocked::everything
                              ? next_tiers(*tier.kind).empty()
                              : place.tier == first_career_ends && !place.special();
        if (tier.before && !last) continue;
        const std::string name = tier.kind->name + std::string(last ? "" : ", any path");
        ways.push_back({.name = name, .patience = 1, .only = &tier});
        ways.push_back({.name = name + ", saving", .patience = 5, .only = &tier});
    }
    return ways;
}

// Single towers are many, so they play only every fourth track.
Matches schedule(const Options& options) {
    static const std::map<Unlocked, std::vector<Habits>> singles = {
        {Unlocked::nothing, single_ways(Unlocked::nothing)},
        {Unlocked::everything, single_ways(Unlocked::everything)}};
    Matches all;
    for (std::size_t n = 0; n < options.tracks.size(); n++) {
        const int track = options.tracks[n];
        all.push_back({track, Unlocked::nothing, &idle});
        for (Unlocked career : options.careers) {
            for (const Habits& way : mixed_ways)
                for (int seed = 1; seed <= options.seeds; seed++) all.push_back({track, career, &way, seed});
            if (options.only_mixed || n % 4 != 0) continue;
            for (const Habits& way : singles.at(career)) all.push_back({track, career, &way});
        }
    }
    return all;
}

void play_all(Matches& all, int threads) {
    std::atomic<std::size_t> next = 0;
    std::vector<std::future<void>> players;
    while (threads-- > 0)
        players.push_back(std::async(std::launch::async, [&] {
            for (std::size_t n; (n = next++) < all.size();) play(all[n]);
        }));
    for (auto& player : players) player.get();
}

bool measure(const Options& options) {
    Matches all = schedule(options);
    play_all(all, options.threads);
    if (options.games) print_tiers(), print_games(all);
    std::cout << "The ways to build, from left to right:";
    for (const Habits& way : mixed_ways) std::cout << (&way == mixed_ways ? " " : " | ") << way.name;
    std::cout << '\n';
    print_tracks(all);
    print_single_towers(all);
    return print_targets(all, options.only_mixed ? std::nullopt : std::optional(seconds_of_a_full_field()));
}

}  // namespace

int main(int count, char** words) try {
    Options options;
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
