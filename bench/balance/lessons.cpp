/*
 * Derives new habits from a lost match by drawing one or two changes at random, weighted by how
 * likely each is to help and by what went wrong. The changes work on a Thought, which holds a copy
 * of the habits beside the defeat, and each reports whether it altered anything. Afterwards
 * projects and dreads are put in the order that their readers expect.
 */
#include "lessons.h"

#include <algorithm>
#include <cmath>

namespace {

// Picks in one pass with a chance proportional to weight: each candidate replaces the pick with
// probability its / sum so far. Weights 1 and 3 leave the second in place three times out of four.
// Without a positive weight the result is nullptr; otherwise it points into the range, which has
// to outlive it.
template <class Range, class Weight>
auto* drawn(Range& all, Dice& dice, Weight weight) {
    decltype(&*std::begin(all)) pick = nullptr;
    double sum = 0;
    for (auto& it : all)
        if (const double its = weight(it); its > 0 && dice.below(sum += its) < its) pick = &it;
    return pick;
}

// Another one than it is, and rather a near one.
template <class Number>
bool shift(Number& it, std::initializer_list<double> among, Dice& dice) {
    // The list has to ascend and hold some other value than the present one. From 1 in {0.6, 0.8,
    // 1, 1.3}, the values 0.8 and 1.3 weigh 1/2 each and 0.6 weighs 1/3.
    const auto here = std::ranges::lower_bound(among, it);
    const double* pick = drawn(among, dice, [&](const double& other) {
        return other == it ? 0 : 1.0 / (1 + std::abs(&other - here));
    });
    it = *pick;
    return true;
}

// Habits are copied from the defeat, so the match itself stays as it was.
struct Thought {
    const Match& defeat;
    Dice& dice;
    Habits habits = defeat.habits;

    bool met_a_boss() const { return defeat.harm > 0 || defeat.boss_left > 0; }
    int some_waves_before(double most) const {
        return std::max<int>(defeat.first_wave, defeat.wave - dice.below(most));
    }

    // Passes on whether drawn found a regret: nullptr adds no project and counts as no change.
    bool resolve_on(const Builder::Regret* regret, int wave) {
        if (regret) habits.projects.push_back({wave, regret->tier->kind->name});
        return regret;
    }

    // One of his towers may cost so much.
    double means() const {
        // After 10000 invested the limit is 6000; after 4000 it is 3000, not 2400.
        constexpr double part = 0.6, at_least = 3000;
        double all = 0;
        for (const auto& [family, coins] : defeat.invested) all += coins;
        return std::max(at_least, part * all);
    }
};

// --- each says whether there was anything to change

bool dread_a_wave(Thought& it) {
    const auto& lost = it.defeat.lives_lost;
    const double* costly = drawn(lost, it.dice, [](double lives) { return lives; });
    if (!costly || (it.defeat.worst_leaker().boss && it.dice.one_in(2))) return false;
    // The distance from the start of the array is the wave. Where waves overlap, the loss may stem
    // from the one before, so half the time that is blamed.
    const int wave = costly - lost.data() - (it.defeat.waves_overlap && it.dice.one_in(2));
    // Each entry multiplies what he expects of that wave by 1.6, so naming it twice gives 2.56.
    it.habits.dreads.insert(it.habits.dreads.end(), 1 + it.dice.whole_below(2), wave);
    return true;
}

// Small change he spends well enough without a plan.
bool want_a_fighter(Thought& it) {
    // The exponent varies how strictly worth decides: at 1 a doubled worth counts twice, at 3
    // eight times. The price is a factor too, which favours the larger plans.
    const double choosy = it.dice.between(1, 4), means = it.means();
    const auto* regret = drawn(it.defeat.regrets, it.dice, [&](const Builder::Regret& one) {
        return one.tier->cost > means ? 0 : std::pow(one.worth, choosy) * one.tier->cost;
    });
    const double waves = it.defeat.wave - it.defeat.first_wave;
    return it.resolve_on(regret, it.some_waves_before(it.dice.one_in(2) ? waves : waves / 2 + 2) - 1);
}

bool want_a_helper(Thought& it) {
    constexpr double soon = 16;  // waves in which income has to pay for itself
    const double means = it.means();
    const auto* regret = drawn(it.defeat.regrets, it.dice, [&](const Builder::Regret& one) {
        const Tier& tier = *one.tier;
        const bool cares = tier.lives > 0 || tier.cures > 0 || tier.aura.helps();
        // Income of 60 brings 960 in 16 waves: a tier for 800 weighs 2, one for 1000 weighs 1 if
        // it helps otherwise and else 0.
        return tier.cost > means ? 0 : tier.income * soon > tier.cost ? 2 : cares;
    });
    const double waves = it.defeat.wave - it.defeat.first_wave;
    if (!regret || regret->tier->income == 0 || regret->tier->lives > 0)
        return it.resolve_on(regret, it.some_waves_before(waves));
    // Mere income has to come in the first half of the run, or it has no time to pay for itself.
    return it.resolve_on(regret, it.defeat.first_wave + it.dice.below(waves / 2));
}

bool think_a_project_over(Thought& it) {
    std::vector<Project>& projects = it.habits.projects;
    if (projects.empty()) return false;
    const auto project = projects.begin() + it.dice.whole_below(projects.size());
    const int later = 1 + it.dice.whole_below(5);
    switch (it.dice.whole_below(4)) {
        case 0:
            projects.erase(project);
            break;
        case 1:
            // The new entry is complete before the vector grows, so project may still be read
            // here.
            projects.push_back({project->wave + later - 1, project->tier});
            break;
        default:
            project->wave += it.dice.one_in(2) ? later : -later;
    }
    return true;
}

bool face_bosses_otherwise(Thought& it) {
    if (!it.met_a_boss()) return false;
    // Awe is shifted in half of the cases, overtime in a sixth and focus in a third.
    if (it.dice.one_in(2)) return shift(it.habits.awe, {0.1, 0.3, 1, 3, 10, 30, 100}, it.dice);
    if (it.dice.one_in(3)) return shift(it.habits.overtime, {0, 8, 16, 24}, it.dice);
    return shift(it.habits.focus, {0, 0.25, 0.5, 1}, it.dice);
}

bool fear_blimps(Thought& it) {
    return it.defeat.worst_leaker().blimp && shift(it.habits.hulls, {0.7, 1, 1.5, 2, 3}, it.dice);
}

bool change_his_temper(Thought& it) {
    Habits& his = it.habits;
    // Case 7 can come up only in games by the clock. Cases 5 and 6 fall to the default, which
    // makes daring twice as likely as any other trait.
    switch (it.dice.whole_below(it.defeat.by_the_clock ? 8 : 7)) {
        case 0:
            return shift(his.patience, {0, 1, 2, 3, 5}, it.dice);
        case 1:
            return shift(his.variety, {0, 0.5, 1, 2}, it.dice);
        case 2:
            return shift(his.padding, {0, 0.1, 0.25}, it.dice);
        case 3:
            return shift(his.thrift, {0, 4, 8, 16}, it.dice);
        case 4:
            return shift(his.resolve, {0.7, 1, 1.5, 2.5, 5, 100}, it.dice);
        case 7:
            return shift(his.haste, {0.6, 0.8, 1, 1.3, 1.6, 2, 3}, it.dice);
        default:
            return shift(his.daring, {0, 0.4, 0.6, 0.8, 1, 1.3, 1.7, 2.5, 4}, it.dice);
    }
}

struct Lesson {
    bool (*changes)(Thought&);
    double likely;
};
// The weights add up to 18, so a fighter is wanted in 5 of 18 draws.
constexpr Lesson lessons[] = {{dread_a_wave, 2},         {want_a_fighter, 5},        {want_a_helper, 2},
                              {think_a_project_over, 3}, {face_bosses_otherwise, 2}, {fear_blimps, 1},
                              {change_his_temper, 3}};

}  // namespace

Habits after_a_defeat(const Match& defeat, Dice& dice) {
    Thought thought{defeat, dice};
    // A lesson that had nothing to change subtracts 0, and another is drawn. This ends because
    // change_his_temper can always change something.
    for (int changes = dice.one_in(3) ? 2 : 1; changes > 0;)
        changes -= drawn(lessons, dice, [](const Lesson& it) { return it.likely; })->changes(thought);
    Habits& habits = thought.habits;
    // Lessons may move a project to before the first wave; it is lifted back before sorting.
    for (Project& project : habits.projects) project.wave = std::max(project.wave, defeat.first_wave);
    std::ranges::stable_sort(habits.projects, {}, &Project::wave);
    std::ranges::sort(habits.dreads);
    return habits;
}
