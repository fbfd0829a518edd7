/*
 * Turns campaigns, games and a catalogue of tiers into printed tables, and hands the targets to
 * the caller's Verdicts. A report prints its rows as it goes, gathers the names of those that
 * fail, and judges once the list is complete. print_tiers shows figures and judges nothing. No
 * report needs another to have run first, but the order of calls is the order of the text.
 */
#include "victories.h"

#include "advice.h"

#include <algorithm>

namespace {

std::string ending_of(const Match& it) {
    const std::string help =
        it.habits.agents > 0 ? line(", with agents (%d of each line)", it.habits.agents) : "";
    if (it.is_won()) return line("won in wave %d", it.wave) + help;
    std::string text =
        line("%s in wave %d of %d", it.end == Match::stuck ? "STUCK" : "LOST", it.wave, it.of_waves);
    // boss_left is a fraction: 0.25 is written as 25 %.
    if (it.boss_left > 0) text += line(", %.0f %% of the boss left", 100 * it.boss_left);
    return text + (it.end == Match::stuck ? ", held open by " : ", most lives to ") + it.worst_leaker().name +
           help;
}

std::string losses_of(const Match& it) {
    std::string text = "lives lost, by wave:";
    // The wave itself is the index, from 1 up, so slot 0 is passed over. A loss of less than one
    // life is left out, though 0.6 would be rounded to 1.
    for (int wave = 1; wave <= last_wave; wave++)
        if (it.lives_lost[wave] >= 1) text += line(" %d:%.0f", wave, it.lives_lost[wave]);
    return text;
}

void add(std::string& list, const std::string& name) { list += (list.empty() ? "" : ", ") + name; }

bool does_something(const Tier& it) {
    return it.discount > 0 || it.fights() || it.income > 0 || it.lives > 0 || it.holds > 0 || it.aura.helps();
}

// One clear gain is enough, whatever else got worse. Clear is more than 2 %: from 100 a tier must
// pass 102, and from 0 anything above it will do.
bool is_better(const Tier& it, const Tier& before) {
    constexpr double clearly = 1.02;
    for (int threat = 0; threat < threats; threat++)
        if (it.strength[threat] > clearly * before.strength[threat]) return true;
    // A new measure has no say until it is named here, and it must be a double like the others, as
    // the list holds pointers of one type.
    for (const auto good : {&Tier::camo, &Tier::lead, &Tier::income, &Tier::lives, &Tier::holds,
                            &Tier::interest, &Tier::cures, &Tier::hurries, &Tier::hones})
        if (it.*good > clearly * before.*good) return true;
    // Reach needs no margin. The bools compare as 0 and 1, so camo or lead counts when gained, not
    // when lost.
    return it.reach > before.reach || it.aura.boost > clearly * before.aura.boost ||
           it.aura.camo > before.aura.camo || it.aura.lead > before.aura.lead;
}

}  // namespace

void report_campaigns(const std::vector<Campaign>& all, Verdicts& verdicts) {
    for (int sort = 0; sort < Course::sorts; sort++) {
        int played = 0, won = 0;
        std::string missing;
        for (const Campaign& it : all) {
            if (it.course.sort != sort) continue;
            // The heading waits for the first campaign of its sort, so a sort that was not played
            // leaves no empty table.
            if (played++ == 0) std::printf("\nThe %s: tries, and the best of them\n", sort_names[sort]);
            std::printf("   %-44s %2zu  %s\n", it.course.title().c_str(), it.tries.size(),
                        ending_of(it.best()).c_str());
            if (it.tries.size() > 1)
                std::printf("      %s\n", as_advice(it.course, it.best().habits).c_str());
            if (!it.is_won())
                std::printf("      %s\n      %s\n", losses_of(it.best()).c_str(), it.best().towers.c_str());
            won += it.is_won();
            if (!it.is_won()) add(missing, it.course.title());
        }
        // Without this, a sort with no campaigns would be judged as met, with 0 of 0.
        if (played > 0)
            verdicts.judge(won == played, line("Each of the %s is won", sort_names[sort]),
                           line("%d of %d", won, played) + (missing.empty() ? "" : ", not " + missing));
    }
}

void report_families(const Matches& games, Verdicts& verdicts) {
    std::printf("\nThe families: in how many won games, and the most coins in one\n");
    std::string missing;
    for (const FamilyRow& family : families) {
        int wins = 0;
        double most = 0;
        for (const Match& it : games)
            if (it.is_won() && it.invested.contains(family.family))
                wins++, most = std::max(most, it.invested.at(family.family));
        std::printf("   %-10s %4d %8.0f\n", family.text, wins, most);
        if (wins == 0) add(missing, family.text);
    }
    verdicts.judge(missing.empty(), "Every family is bought in a game that is won",
                   missing.empty() ? "all" : "not " + missing);
}

void print_tiers(const Catalogue& tiers) {
    std::printf(
        "\nLayers a second for 1000 coins\n%-27s %6s  swarm  crowd armour  flood deluge   hull  fleet    HTA "
        "   DDT"
        "    LPZ   boss  swift hulled  cased   worm   hard camo lead holds income lives boost\n",
        "", "cost");
    for (const Tier& it : tiers) {
        std::printf("%-27s %6.0f", it.kind->name, it.cost);
        // Strength is in layers a frame, at 30 frames a second: 0.5 for a cost of 750 gives 0.5 *
        // 30 * 1000 / 750 = 20.0.
        for (double strength : it.strength) std::printf(" %6.1f", strength * 30 * 1000 / it.cost);
        std::printf(" %4.1f %4.1f %5.2f %6.0f %5.0f %5.2f\n", it.camo, it.lead, it.holds, it.income, it.lives,
                    it.aura.boost);
    }
}

void report_idle_tiers(const Catalogue& tiers, Verdicts& verdicts) {
    std::string idle, no_better;
    for (const Tier& it : tiers) {
        if (!does_something(it)) add(idle, it.kind->name);
        // A tier with none before it has nothing to beat and is skipped. These names are printed
        // but do not touch the verdict.
        if (it.before && !is_better(it, *it.before)) add(no_better, it.kind->name);
    }
    std::printf("\nNo trial shows these to be better than the tier before: %s\n", no_better.c_str());
    verdicts.judge(idle.empty(), "Every tier pops, earns, helps or holds",
                   idle.empty() ? "all" : "not " + idle);
}
