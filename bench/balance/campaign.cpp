#include "campaign.h"

#include "advice.h"
#include "lessons.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

const Habits ways[] = {
    {.name = "farms", .patience = 1, .variety = 0.5, .daring = 0.8, .focus = 0.5},
    {.name = "fights", .patience = 2, .variety = 0.5, .haste = 1.3, .awe = 3, .focus = 0.5, .thrift = 8},
    {.name = "farms boldly", .patience = 3, .daring = 1.3, .haste = 0.8, .awe = 3, .focus = 1, .overtime = 8},
    {.name = "hoards lives", .patience = 1, .variety = 1, .daring = 1, .haste = 1.6, .padding = 0.25},
    {.name = "fears bosses", .patience = 3, .daring = 0.6, .awe = 10, .focus = 1},
    {.name = "saves up", .patience = 1, .awe = 10, .focus = 1, .resolve = 2.5, .thrift = 16},
};

// How near it came. Against a boss it counts more what he has suffered than for how long he was borne, and of
// two games that end alike the better one had more lives until then and fewer things to keep in mind.
double merit_of(const Match& it) {
    constexpr double won = 1e6, for_harm = 15, scratch = 2000, lives_a_wave = 300, for_a_thought = 0.02;
    if (it.is_won()) return won;
    const double waves = std::min(it.wave, it.of_waves) + std::max(0, it.wave - it.of_waves) / 4.0;
    const double early_leaks = std::accumulate(it.lives_lost.begin(), it.lives_lost.begin() + it.wave, 0.0);
    return waves + for_harm * std::log1p(it.harm / scratch) - std::min(0.9, early_leaks / lives_a_wave) -
           for_a_thought * (it.habits.projects.size() + it.habits.dreads.size());
}

// First the openings, then he varies the best of his games, and now and then begins afresh with other luck,
// mostly in the first way. An early defeat takes little of his time, and counts as a part of a try.
void keep_trying(Campaign& campaign, const Catalogue& tiers, const std::vector<Habits>& openings, int agents,
                 double tries, Dice& dice) {
    constexpr double least_effort = 0.1, whole_try = 45;  // waves
    constexpr int afresh = 4;
    for (std::size_t n = 0; tries > 0 && !campaign.is_won(); n++) {
        Match match{campaign.course, openings[n % openings.size()]};
        if (n >= openings.size() && dice.one_in(afresh))
            match = {campaign.course, openings[n % 2 ? 0 : n % openings.size()], static_cast<int>(n)};
        else if (n >= openings.size())
            match = {campaign.course, after_a_defeat(campaign.best(), dice), campaign.best().seed};
        match.habits.agents = agents;
        play(match, tiers);
        tries -= std::max(least_effort, std::pow(match.wave / whole_try, 2));
        campaign.tries.push_back(std::move(match));
    }
}

}  // namespace

// Of equals the latest, so that he does not stand still.
const Match& Campaign::best() const {
    return *std::ranges::max_element(tries.rbegin(), tries.rend(), {}, merit_of);
}

// Agents cost the money of his career, so he brings more than he was told only when little hope is left,
// and never to the standard game.
void fight(Campaign& campaign, const Catalogue& tiers, int most_tries) {
    constexpr double desperate = 0.7;  // of his tries
    constexpr int more_agents = 2;
    std::vector<Habits> openings(std::begin(ways), std::end(ways));
    if (!campaign.tries.empty()) openings.resize(1);
    if (const auto advice = advice_for(campaign.course))
        openings.insert(openings.begin(), *advice)->name = "takes advice";
    for (Habits& it : openings) it.favourite = campaign.course.family;
    const int agents = openings.front().agents;
    Dice dice(most_tries);
    const double first_tries = (campaign.course.sort == Course::standard ? 1 : desperate) * most_tries;
    keep_trying(campaign, tiers, openings, agents, first_tries, dice);
    openings.front() = campaign.best().habits;
    keep_trying(campaign, tiers, openings, agents + more_agents, most_tries - first_tries, dice);
}
