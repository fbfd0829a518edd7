#include "campaign.h"

#include <algorithm>
#include <cmath>

namespace {

const Habits ways[] = {
    {.name = "farms", .patience = 1, .variety = 0.5, .daring = 0.8},
    {.name = "fights", .patience = 2, .variety = 0.5, .haste = 1.3, .whims = 0.2},
    {.name = "farms boldly", .patience = 1, .variety = 0.3, .daring = 1.2, .haste = 0.8, .whims = 0.3},
    {.name = "hoards lives",
     .patience = 1,
     .variety = 1,
     .daring = 1,
     .haste = 1.6,
     .whims = 0.4,
     .padding = 0.25},
    {.name = "farms warily", .patience = 0, .variety = 1, .daring = 0.55, .whims = 0.5},
    {.name = "has his whims", .patience = 3, .variety = 0, .daring = 0.9, .haste = 1.3, .whims = 0.9},
};

// What has cost many lives he takes more seriously, and most of all what has ended the game.
Lessons learnt(const Match& defeat, Lessons lessons) {
    constexpr double many = 15, warning = 1.25, shock = 1.5, awe = 2.5;
    const Leaker culprit = defeat.worst_leaker();
    if (culprit.boss || defeat.boss_left > 0) lessons.bosses *= awe;
    if (culprit.blimp) lessons.hulls *= std::sqrt(warning);
    if (culprit.boss) return lessons;
    for (int wave = 1; wave <= last_wave; wave++)
        if (defeat.lives_lost[wave] >= many)
            lessons.waves.try_emplace(wave, 1).first->second *= wave == defeat.wave ? shock : warning;
    return lessons;
}

}  // namespace

// Against a boss it counts more what is left of him than for how long he was borne.
const Match& Campaign::best() const {
    return *std::ranges::max_element(tries, {}, [](const Match& it) {
        return std::tuple(it.is_won(), std::min(it.wave, it.of_waves), -it.boss_left, it.wave);
    });
}

// An early defeat takes little of his time, and counts as a part of a try. Whenever he has come further than
// ever, he keeps his way for another try.
void fight(Campaign& campaign, const Catalogue& tiers, int most_tries) {
    constexpr double least_effort = 0.1, whole_try = 45;  // waves
    Lessons lessons = campaign.tries.empty() ? Lessons{} : learnt(campaign.best(), {});
    bool promising = false;
    double effort = 0;
    for (int n = 0; effort < most_tries && !campaign.is_won(); n += !promising) {
        Match match{campaign.course, ways[n % std::size(ways)], static_cast<int>(campaign.tries.size()) + 1,
                    lessons};
        if (campaign.tries.empty()) match.habits.favourite = campaign.course.family;
        play(match, tiers);
        effort += std::max(least_effort, std::pow(match.wave / whole_try, 2));
        campaign.tries.push_back(std::move(match));
        promising = campaign.tries.size() > 1 && &campaign.best() == &campaign.tries.back();
        lessons = learnt(campaign.tries.back(), campaign.best().lessons);
        if (!promising) lessons = learnt(campaign.best(), lessons);
    }
}
