/*
 * Strings games that were already played into one long career and judges the hours it takes.
 * report_pacing picks the runs, and a Life goes through them one after another on a single Game: a
 * run pays its wages, adds its time and ends in finish, where the money goes into tiers. The tiers
 * bought decide when each of the two loops stops. The hours and the money spent then feed the
 * verdicts, so the races can only be judged after the last loop.
 */
#include "pacing.h"

#include "career/progress.h"
#include "career/rewards.h"
#include "career/shop.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

constexpr double frames_an_hour = 30 * 3600, for_ever = 1000;

// He begins on the easiest tracks. With a few fourth tiers he plays as a full career does, on all of them,
// and after every run he takes on a boss or a challenge, at which he needs some tries.
class Life {
public:
    // A game that reached wave 10 is paid for waves 2 to 10, so nine times. g.wave itself is the
    // counter, set before each call of earn_wave.
    void play_track(const Match& it) {
        g.trackselect = it.course.track();
        for (g.wave = 2; g.wave <= it.reached(); g.wave++) earn_wave(g, g.career.milestone);
        g.career.XP += it.gain.XP;
        finish(it.frames);
    }

    void take_on(const Match& it) {
        constexpr double tries = 2;
        // A lost outing pays nothing but still costs its time. With two tries, 54000 frames at
        // speed 1 make a full hour.
        if (it.is_won()) {
            g.career.XP += it.gain.XP;
            g.career.QV += it.gain.QV;
            g.career.monkeymoney += it.gain.monkeymoney;
        }
        raise_special_counter(g.career, it.course.choice.room_name);
        finish(tries * it.frames);
    }

    bool has_learnt() const { return bought >= 3; }
    bool has_everything() const {
        return std::ranges::all_of(families, [&](const FamilyRow& it) {
            return g.career.opens_special(it.family, 5) &&
                   std::ranges::all_of(sides, [&](Side side) { return g.career.opens(it.family, side, 5); });
        });
    }

    double hours = 0, hours_to_first_tier = for_ever;
    double spent = 0;  // monkey money, on tiers

private:
    double speed() const { return hours < 5 ? 1 : hours < 20 ? 1.5 : 2; }  // with his pauses

    void finish(double frames) {
        hours += frames / speed() / frames_an_hour;
        finish_run(g);
        // The shelf is taken once, so what a purchase newly puts on offer waits for the next run.
        // He buys from the cheapest up and passes over what buy refuses.
        std::vector<Ware> shelf = wares(g.career);
        std::ranges::stable_sort(shelf, {}, &Ware::monkeymoney);
        for (const Ware& it : shelf) {
            if (it.sort != Ware::tier || !buy(g, it)) continue;
            spent += it.monkeymoney;
            if (bought++ == 0) hours_to_first_tier = hours;
        }
    }

    Game g;
    int bought = 0;
};

// A room pays the bounty of its boss, which the boss's own run has paid already.
Matches outings_among(const std::vector<Campaign>& campaigns) {
    Matches all;
    for (const Campaign& it : campaigns) {
        if (it.course.sort == Course::standard || it.course.career == Unlocked::no_fifth) continue;
        all.push_back(it.best());
        if (it.course.sort == Course::room) all.back().gain = {0, 0, 0};
    }
    std::ranges::stable_sort(all, {}, &Match::frames);
    return all;
}

// A race pays at every win, and no press makes it faster.
double hours_to_win(double monkeymoney, const Match& race) {
    // To earn 1000 from a race that pays 50 in 5400 frames takes 20 wins, or one hour.
    return monkeymoney / race.gain.monkeymoney * race.frames / frames_an_hour;
}

void judge_races(const std::vector<Campaign>& campaigns, const Life& life, Verdicts& verdicts) {
    // If no race was won this stays at for_ever, and the verdict holds.
    double least = for_ever;
    std::string best_paid;
    for (const Campaign& it : campaigns) {
        if (!it.best().by_the_clock || !it.is_won()) continue;
        const double hours = hours_to_win(life.spent, it.best());
        if (hours < least) least = hours, best_paid = it.course.name;
    }
    verdicts.judge(least > life.hours / 4, "No race alone pays for that in a quarter of the time",
                   line("%.0f, by %s", least, best_paid.c_str()));
}

}  // namespace

void report_pacing(const Matches& standard, const std::vector<Campaign>& campaigns, Verdicts& verdicts) {
    Matches early, late;
    for (const Match& it : standard) {
        if (it.habits.only || it.habits.idle || it.of_waves != last_wave) continue;
        if (it.course.career == Unlocked::everything) late.push_back(it);
        if (it.course.career == Unlocked::nothing && track(it.course.track()).grade == 1) early.push_back(it);
    }
    if (early.empty() || late.empty()) return;
    // Sorted by seed and then by habits, one way of playing goes over its tracks before the next
    // way begins.
    std::ranges::stable_sort(late, {}, [](const Match& it) { return std::pair(it.seed, it.habits.name); });
    const auto life = std::make_unique<Life>();
    // The runs are used in turn, from the first again after the last. The limit on hours ends a
    // career that never gets its tiers.
    for (std::size_t n = 0; !life->has_learnt() && life->hours < for_ever; n++)
        life->play_track(early[n % early.size()]);
    verdicts.judge(life->hours_to_first_tier <= 0.75,
                   "A career opens its first tier 4 within three quarters of an hour",
                   line("%.1f", life->hours_to_first_tier));

    const Matches outings = outings_among(campaigns);
    const auto rooms =
        std::ranges::count(outings, Course::room, [](const Match& it) { return it.course.sort; });
    if (rooms < std::ssize(families)) return;
    // Each outing is taken on once, the shortest first; after that only the tracks are left to
    // earn from.
    for (std::size_t n = 0; !life->has_everything() && life->hours < for_ever; n++) {
        life->play_track(late[n % late.size()]);
        if (n < outings.size()) life->take_on(outings[n]);
    }
    verdicts.judge(std::abs(life->hours - 100) <= 15, "It opens everything in about a hundred",
                   line("%.0f", life->hours));
    judge_races(campaigns, *life, verdicts);
}
