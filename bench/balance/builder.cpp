#include "builder.h"

#include "core/kinds.h"
#include "hands.h"
#include "modes/standard_waves.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

namespace {

constexpr double faded = 0.1;      // what is left of a worry at the end of his foresight
constexpr double composure = 0.3;  // keeps the worry about what nobody can hit within bounds
constexpr double whim = 0.08;

// The strip beside the field shows eight waves. A large defence changes slowly, so later he thinks further.
int foresight(const Game& g) { return std::max(8, static_cast<int>(g.wave) / 3); }

}  // namespace

Builder::Builder(Game& g, const Habits& habits, std::uint64_t seed)
    : g(g), habits(habits), coverage(track(static_cast<int>(g.track))) {
    Dice dice(seed);
    for (const Kind* ground : {&Block, &Water_Place})
        for (const Instance& tile : g.all(*ground))
            sites.push_back({tile.id, middle_of({tile.x, tile.y}), ground == &Water_Place,
                             dice.between(1 - whim, 1 + whim)});
}

void Builder::spend() {
    while (!habits.idle && buy_next(best_wish())) {
    }
}

double Builder::Worry::fear(double more_strength) const {
    const double load = coming / (ready + more_strength + composure * coming);
    return weight * load * load;
}

double Builder::strength(const Site& site, const Tier* tower, const Need& need, std::size_t lane) {
    return tower ? tower->against(need) * coverage.of(site.at, tower->row().range)[lane] : 0;
}

// A blimp does not spread over the lanes: whichever it takes has to stop all of it.
Builder::Worry Builder::worry_about(const Group& group, const Need& need, int in_waves, std::size_t lane) {
    const double frames = group.last_frame() - group.frame + frames_in_reach(group);
    const double flonks =
        std::max(group.amount * coverage.traffic(lane) / frames, 1 / frames_in_reach(group));
    Worry worry{need, in_waves,
                lane, flonks * need.layers_each,
                0,    std::pow(faded, 1.0 * in_waves / foresight(g)) * coverage.traffic(lane)};
    for (const Site& site : sites) worry.ready += strength(site, site.tower, need, lane);
    return worry;
}

Builder::Worries Builder::worries() {
    Worries all;
    const int next = static_cast<int>(g.wave) - 1;
    for (int ahead = 0; ahead < foresight(g) && next + ahead < std::ssize(standard_waves()); ahead++)
        for (const Group& group : standard_waves()[next + ahead].groups)
            for (const Need& need : needs_of(group))
                for (std::size_t lane = 0; lane < coverage.lanes(); lane++)
                    all.push_back(worry_about(group, need, ahead, lane));
    return all;
}

// Late in a run whatever is worth having costs the pay of several waves.
int Builder::patience() const { return habits.patience + static_cast<int>(g.wave) / 16; }

// Beyond his patience the count stops.
int Builder::waves_to_afford(double price) const {
    int waves = 0;
    double money = g.money;
    for (auto wave = static_cast<std::size_t>(g.wave); money < price && waves <= patience(); wave++, waves++)
        if (wave <= standard_waves().size()) money += standard_waves()[wave - 1].cash;
    return waves;
}

double Builder::taste_for(const Tier& goal) const {
    const bool his_own = !habits.only || goal.leads_to(*habits.only) || habits.only->leads_to(goal);
    if (!his_own || !opened(g, goal.row().place)) return 0;
    return 1 / (1 + habits.variety * invested(goal.row().place.family) / (1 + invested()));
}

// The free one that sees most of the lanes where this tower is wanted.
const Builder::Site* Builder::best_tile(const Tier& tower, const Worries& worries) {
    std::vector<double> wanted(coverage.lanes());
    for (const Worry& worry : worries)
        wanted[worry.lane] += worry.fear() - worry.fear(tower.against(worry.need));
    const Site* best = nullptr;
    double most = 0;
    for (const Site& site : sites) {
        if (site.tower || site.water != row(tower.row().place.family).on_water()) continue;
        const std::vector<double>& reach = coverage.of(site.at, tower.row().range);
        const double seen = site.liking * std::inner_product(reach.begin(), reach.end(), wanted.begin(), 0.0);
        if (seen > most) best = &site, most = seen;
    }
    return best;
}

// The fear that each coin takes away. What he has to save for is no help against the waves until then.
double Builder::worth_of(const Site& site, const Tier& goal, const Worries& worries) {
    const double price = goal.price_from(site.tower);
    const int wait = waves_to_afford(price);
    if (wait > patience()) return 0;
    double relief = 0;
    for (const Worry& worry : worries)
        if (worry.in_waves >= wait)
            relief += worry.fear() - worry.fear(strength(site, &goal, worry.need, worry.lane) -
                                                strength(site, site.tower, worry.need, worry.lane));
    return relief / price;
}

Builder::Wish Builder::best_wish() {
    const Worries all = worries();
    Wish best;
    for (const Tier& goal : tiers()) {
        const double taste = taste_for(goal);
        if (taste == 0) continue;
        const Site* tile = best_tile(goal, all);
        for (Site& site : sites) {
            const bool on_the_way = site.tower && site.tower != &goal && site.tower->leads_to(goal);
            if (&site != tile && !on_the_way) continue;
            const double worth = worth_of(site, goal, all) * taste * site.liking;
            if (worth > best.worth) best = {&site, &goal, worth};
        }
    }
    return best;
}

bool Builder::buy_next(const Wish& wish) {
    if (!wish.site) return false;
    Site& site = *wish.site;
    const Tier& step = wish.goal->step_from(site.tower);
    if (g.money < step.price_from(site.tower)) return false;
    Instance* there = g.find(site.there);
    if (!site.tower)
        there = place_tower(g, step.row().place.family, *there);
    else if (!upgrade_tower(g, *there, *step.kind))
        there = nullptr;
    if (g.outcome != Outcome::open) return false;  // lost meanwhile, where waves do not wait for him
    if (!there) throw std::logic_error(std::string("The game refuses to sell ") + step.kind->name);
    site.there = there->id;
    site.tower = &step;
    return true;
}

double Builder::invested(std::optional<Family> only) const {
    double coins = 0;
    for (const Site& site : sites)
        if (site.tower && (!only || site.tower->row().place.family == only)) coins += site.tower->cost;
    return coins;
}

std::string Builder::towers() const {
    std::string list;
    for (const Tier& tier : tiers())
        if (const auto count = std::ranges::count(sites, &tier, &Site::tower))
            list += (list.empty() ? "" : ", ") + std::to_string(count) + " " + tier.kind->name;
    return list;
}
