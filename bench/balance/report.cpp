/*
 * Turns a list of finished games into tables and verdicts. report_standard_games first drops the
 * games of another length, then hands the rest to the printers and the judges, which narrow them
 * further with where and a Question. Medians, means and text columns are computed from such
 * narrowed lists, so most helpers need at least one game, and their callers look for empty lists
 * first. The order of the games is kept throughout, because the grouping by habits compares
 * neighbours in the list.
 */
#include "report.h"

#include "tracks/track.h"

#include <algorithm>
#include <cstdio>
#include <functional>
#include <numeric>
#include <set>

namespace {

constexpr int easiest = 1, hardest = 4, last_ten = 81;
constexpr std::size_t best_singles = 12;

// --- asking the games

using Question = std::function<bool(const Match&)>;

// Keeps the order of the games, on which waves_by_habits and singles depend.
Matches where(const Matches& all, const Question& holds) {
    Matches some;
    std::ranges::copy_if(all, std::back_inserter(some), holds);
    return some;
}

bool mixed(const Match& it) { return !it.habits.only && !it.habits.idle; }
// The career is captured by value, so the Question may outlive this call.
Question mixed_with(Unlocked career) {
    return [=](const Match& it) { return mixed(it) && it.course.career == career; };
}
Question on_track(int number) {
    return [=](const Match& it) { return it.course.track() == number; };
}
Question of_grade(int grade) {
    return [=](const Match& it) { return track(it.course.track()).grade == grade; };
}
bool is_won(const Match& it) { return it.is_won(); }

std::set<int> tracks_of(const Matches& games) {
    std::set<int> numbers;
    for (const Match& it : games) numbers.insert(it.course.track());
    return numbers;
}

std::vector<int> waves_reached(const Matches& games) {  // in rising order
    std::vector<int> waves;
    for (const Match& it : games) waves.push_back(it.reached());
    std::ranges::sort(waves);
    return waves;
}
// With an even number of games this is the upper of the middle two: of 20, 30, 40 and 50 it gives
// 40. The list must not be empty.
int median(const Matches& games) { return waves_reached(games)[games.size() / 2]; }
double mean(const Matches& games) {
    // The mean of no games would be 0 / 0, so callers have to pass at least one.
    const std::vector<int> waves = waves_reached(games);
    return std::accumulate(waves.begin(), waves.end(), 0.0) / games.size();
}

// How easy a track is: the waves reached on it, by both careers.
double ease(const Matches& all, int number) { return mean(where(where(all, mixed), on_track(number))); }

// --- tables

// The waves that cost most, in their order, with the lives that a game loses there on average.
std::string losses(const Matches& games, std::size_t most) {
    std::vector<std::pair<int, double>> lost;
    for (int wave = 1; wave <= last_wave; wave++) {
        double lives = 0;
        for (const Match& it : games) lives += it.lives_lost[wave] / games.size();
        // Waves that cost less than half a life on average are left out, however large most is.
        if (lives >= 0.5) lost.emplace_back(wave, lives);
    }
    // Sorted twice: by lives to cut the list to the worst, then by wave to print it in order. With
    // averages of 3 at wave 20, 12 at wave 40 and 7 at wave 60, and most = 2, the text is " 40:12
    // 60:7".
    std::ranges::stable_sort(lost, std::greater{}, &std::pair<int, double>::second);
    lost.resize(std::min(lost.size(), most));
    std::ranges::sort(lost);
    std::string text;
    for (auto [wave, lives] : lost) text += line(" %d:%.0f", wave, lives);
    return text;
}

std::string waves_by_habits(const Matches& games) {
    std::string text;
    for (std::size_t n = 0; n < games.size(); n++) {
        // A bar goes wherever the habits change from one game to the next, so games of the same
        // habits have to be neighbours. Both " won" and the number fill four places, which keeps
        // the columns straight.
        if (n > 0 && games[n].habits.name != games[n - 1].habits.name) text += " |";
        text += is_won(games[n]) ? " won" : line("%4d", games[n].reached());
    }
    return text;
}

// The rhythm of the waves: how much of the track each of them covers, in the games that live to see it.
std::string pressure(const Matches& games) {
    std::string text;
    // The loop ends at the furthest wave reached, so at least one game has seen each wave and the
    // division below never meets zero.
    for (int wave = 1; wave <= waves_reached(games).back() && wave <= last_wave; wave++) {
        double sum = 0, seen = 0;
        for (const Match& it : games)
            if (it.reached() >= wave) sum += it.furthest[wave], seen++;
        // A new row begins at waves 1, 11, 21 and so on.
        if (wave % 10 == 1) text += line("\n   %2d:", wave);
        text += line(" %3.0f", 100 * sum / seen);
    }
    return text;
}

struct Single {  // one tower alone, and the mixed ways on the same tracks
    std::string name;
    Matches games;
    double mixed_mean = 0;

    // In waves: above zero, the tower alone gets further than the mixed ways do.
    double lead() const { return mean(games) - mixed_mean; }
};

std::vector<Single> singles(const Matches& all, Unlocked career) {  // the best first
    std::vector<Single> found;
    for (const Match& it : all) {
        if (!it.habits.only || it.course.career != career) continue;
        // Only the last entry is compared, so the games of one tower must stand together in the
        // list, or it would get two entries.
        if (found.empty() || found.back().name != it.habits.name) found.push_back({it.habits.name, {}});
        found.back().games.push_back(it);
    }
    // Needs the complete lists of games, hence a second pass. The par is averaged over the tower's
    // own games: one game on a track with par 40 and one on a track with par 60 give 50, so a
    // choice of easy tracks brings no advantage.
    for (Single& single : found)
        for (const Match& it : single.games)
            single.mixed_mean += par_for(it.course, all) / single.games.size();
    std::ranges::stable_sort(found, std::greater{}, &Single::lead);
    return found;
}

// --- targets

void judge_idleness(Verdicts& verdicts, const Matches& all) {
    // The waves are in rising order, so the last is the best that any idle game did, and one that
    // lasts too long fails the target.
    const auto waves = waves_reached(where(all, [](const Match& it) { return it.habits.idle; }));
    if (!waves.empty())
        verdicts.judge(waves.back() <= 12, "Without towers a run is lost by wave 12",
                       line("by wave %d", waves.back()));
}

void judge_first_career(Verdicts& verdicts, const Matches& games) {
    if (games.empty()) return;
    for (auto [grade, name, from, to] :
         {std::tuple{easiest, "easiest", 30, 45}, {hardest, "hardest", 15, 25}}) {
        // A set is sorted, so its two ends are the worst and the best track. Medians of 32, 38 and
        // 44 all lie within 30 to 45 because 32 and 44 do.
        std::set<int> medians;
        for (int number : tracks_of(where(games, of_grade(grade))))
            medians.insert(median(where(games, on_track(number))));
        if (medians.empty()) continue;
        verdicts.judge(*medians.begin() >= from && *medians.rbegin() <= to,
                       line("A first career reaches wave %d to %d on each of the %s tracks", from, to, name),
                       line("medians %d to %d", *medians.begin(), *medians.rbegin()));
    }
    const int earliest = waves_reached(games).front();
    verdicts.judge(earliest >= 8, "A first career never loses before wave 8",
                   line("wave %d at the earliest", earliest));
}

void judge_full_career(Verdicts& verdicts, const Matches& games) {
    // Both bounds are strict: with above = 0.5, five games of ten fail and six pass. A bound of -1
    // or 2 can't be missed, which leaves that side open. Without games there is no verdict.
    auto judge_share = [&](const Matches& among, const Question& counts, double above, double below,
                           const char* target) {
        const double some = where(among, counts).size(), all = among.size();
        if (all > 0)
            verdicts.judge(some > above * all && some < below * all,
                           std::string("With everything unlocked ") + target,
                           line("%.0f of %.0f", some, all));
    };
    // The first two shares are taken of all games on tracks of that grade, the third of the lost
    // games alone.
    judge_share(where(games, of_grade(easiest)), is_won, 0.5, 2, "most games on the easiest tracks are won");
    judge_share(where(games, of_grade(hardest)), is_won, -1, 0.25, "few games on the hardest tracks are won");
    judge_share(
        where(games, std::not_fn(is_won)), [](const Match& it) { return it.reached() >= last_ten; }, 0.5, 2,
        "most defeats come in the last ten waves");
}

void judge_single_towers(Verdicts& verdicts, const Matches& all, Unlocked career) {
    const std::vector<Single> found = singles(all, career);
    if (found.empty()) return;
    // The list begins with the greatest lead, so if this one is not ahead, no other is. A draw
    // passes.
    const Single& best = found.front();
    verdicts.judge(best.lead() <= 0,
                   line("%s, no single tower goes further than the mixed ways", name_of(career)),
                   line("%s %.1f, mixed %.1f", best.name.c_str(), mean(best.games), best.mixed_mean));
}

void judge_grades(Verdicts& verdicts, const Matches& all) {
    // Ease is averaged over both careers, so it is judged only when each of them has mixed games.
    for (Unlocked career : {Unlocked::nothing, Unlocked::everything})
        if (std::ranges::none_of(all, mixed_with(career))) return;
    constexpr double luck = 2;  // waves by which other seeds move the ease of a track
    int disorder = 0;
    const std::set<int> numbers = tracks_of(all);
    // Counts a track once, however many tracks of a higher grade turn out easier. At grade 1 with
    // ease 40, a grade 2 track with 41.5 is within luck, but one with 43 counts against it.
    for (int a : numbers)
        disorder += std::ranges::any_of(numbers, [&](int b) {
            return track(a).grade < track(b).grade && ease(all, a) < ease(all, b) - luck;
        });
    verdicts.judge(disorder == 0, "No track is clearly harder than one of a higher grade",
                   line("%d are", disorder));
}

void judge_length(Verdicts& verdicts, const Matches& games) {
    if (games.empty()) return;
    // One slow wave in one game is enough to fail. At 30 frames a second the limit is 3600 frames.
    const Match& longest = *std::ranges::max_element(games, {}, &Match::longest_frames);
    const double seconds = longest.longest_frames / 30.0;
    verdicts.judge(
        seconds <= 120, "No wave takes more than two minutes until the track is clear",
        line("%.0f s, wave %d on track %d", seconds, longest.longest_wave, longest.course.track()));
}

void print_tracks(const Matches& all) {
    const std::set<int> played = tracks_of(all);
    std::vector<int> numbers(played.begin(), played.end());
    // The order comes from both careers together, so the two tables list their tracks alike.
    std::ranges::stable_sort(numbers, std::greater{}, [&](int number) { return ease(all, number); });
    for (Unlocked career : {Unlocked::nothing, Unlocked::everything}) {
        const Matches games = where(all, mixed_with(career));
        if (games.empty()) continue;
        std::printf("\n%s\n   %-22s grade  ease median  waves reached by each way; wave:lives lost there\n",
                    name_of(career), "track");
        // The ease in a row is that of both careers, while the median, the waves and the losses
        // belong to the career of the table.
        for (int number : numbers) {
            const Matches here = where(games, on_track(number));
            std::printf("%2d %-22s %5d %5.1f %6d %s  ;%s\n", number, track(number).name.c_str(),
                        track(number).grade, ease(all, number), median(here), waves_by_habits(here).c_str(),
                        losses(here, 5).c_str());
        }
        // last_wave as the limit cuts nothing, so every wave that costs half a life or more is
        // shown.
        std::printf("   On all tracks:%s\n", losses(games, last_wave).c_str());
        std::printf("   How far the foremost flonk of each wave gets, in %% of its lane:%s\n",
                    pressure(games).c_str());
    }
}

void print_single_towers(const Matches& all) {
    for (Unlocked career : {Unlocked::nothing, Unlocked::everything}) {
        std::vector<Single> found = singles(all, career);
        if (found.empty()) continue;
        // The list is sorted by lead, so the cut takes the weakest. The smaller of the two sizes
        // keeps it within a short list.
        found.erase(found.begin() + std::min(found.size(), best_singles), found.end());
        std::printf("\n%s, the best of those who buy one tower again and again, against the mixed ways\n",
                    name_of(career));
        for (const Single& it : found)
            std::printf("   %-36s %+5.1f %s  ;%s\n", it.name.c_str(), it.lead(),
                        waves_by_habits(it.games).c_str(), losses(it.games, 5).c_str());
    }
}

}  // namespace

void print_game(const Match& it) {
    double invested = 0;
    for (const auto& [family, coins] : it.invested) invested += coins;
    // The game is wrapped in a list of one, so that the helpers for many games serve here too; the
    // averages are then its own numbers.
    std::printf("%s, %s, %s, seed %d:%s, lost%s, most to %s\n      for %.0f: %s\n", it.course.name.c_str(),
                name_of(it.course.career), it.habits.name.c_str(), it.seed, waves_by_habits({it}).c_str(),
                losses({it}, 8).c_str(), it.worst_leaker().name.c_str(), invested, it.towers.c_str());
}

double par_for(const Course& course, const Matches& standard) {
    // The game's seed and habits don't matter here, only its career and track. At least one mixed
    // game must match.
    return mean(where(standard, [&](const Match& it) {
        return mixed(it) && it.course.career == course.career && it.course.track() == course.track();
    }));
}

// The track that is never played without its bosses has no ninety waves to judge.
void report_standard_games(const Matches& played, Verdicts& verdicts) {
    const Matches all = where(played, [](const Match& it) { return it.of_waves == last_wave; });
    print_tracks(all);
    print_single_towers(all);
    judge_idleness(verdicts, all);
    judge_first_career(verdicts, where(all, mixed_with(Unlocked::nothing)));
    judge_full_career(verdicts, where(all, mixed_with(Unlocked::everything)));
    for (Unlocked career : {Unlocked::nothing, Unlocked::everything})
        judge_single_towers(verdicts, all, career);
    judge_grades(verdicts, all);
    // Games with a single tower or none are left out, so their slow waves don't count.
    judge_length(verdicts, where(all, mixed));
}
