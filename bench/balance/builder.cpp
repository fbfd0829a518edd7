#include "builder.h"

#include "core/kinds.h"
#include "core/sender.h"
#include "foes.h"
#include "hands.h"
#include "screens/tower_shop.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

namespace {

constexpr double faded = 0.1;          // what is left of a worry at the end of his foresight
constexpr double composure = 0.3;      // keeps the worry about what nobody can hit within bounds
constexpr double boss_foresight = 16;  // waves
constexpr std::size_t most_worries = 48;
constexpr double outgrown = 6;  // he sells a tower only for one that costs so many times as much

bool is_temple(const Tier& it) {
    return it.place.family == Family::SuM && it.place.way == Way::M && it.place.tier >= 4;
}

// A temple crushes what stands beside it.
bool has_room_for_a_temple(const Site& site, const std::vector<Site>& built) {
    return std::ranges::none_of(built, [&](const Site& it) {
        const double apart = std::max(std::abs(it.at.x - site.at.x), std::abs(it.at.y - site.at.y));
        return it.there != site.there && apart < 2 * tile_size;
    });
}

}  // namespace

Builder::Builder(Game& g, const Catalogue& tiers, const Habits& habits, std::uint64_t seed)
    : ground(g, tiers), g(g), tiers(tiers), habits(habits), had(g.money) {
    constexpr double whim = 0.08, first_income = 0.1;
    Dice dice(seed);
    for (double& it : liking) it = std::exp(dice.between(-habits.whims, habits.whims));
    liking_of_cell.resize(Coverage::cell_of({field.x + field.width, field.y + field.height}) + 1);
    for (double& it : liking_of_cell) it = dice.between(1 - whim, 1 + whim);
    income = first_income * g.money * g.cashflow;
}

void Builder::spend() {
    if (habits.idle) return;
    for (;;) {
        ground.survey();
        look_ahead();
        const Wish wish = best_wish();
        if (!pursue(wish)) return;
        if (wish.is_a_project) projects_done++, begun = nobody;
    }
}

void Builder::note_wave(double lives_lost) {
    constexpr double alarming = 40, calms = 0.98, most_nervous = 2.5;
    income = (income + g.money + spent - std::exchange(had, g.money + spent)) / 2;
    nerves = std::clamp(nerves * (calms + std::min(0.4, lives_lost / alarming)), 1.0, most_nervous);
}

// --- what is coming

double Builder::Worry::fear(double more_strength) const {
    const double load = coming / (std::max(0.0, ready + more_strength) + composure * coming);
    return weight * load * load;
}

// Against a boss one great weapon is as good as many small ones, until there is enough.
double Builder::Worry::relief(double more_strength) const {
    if (!need.boss || more_strength <= 0) return fear() - fear(more_strength);
    const double a_little = std::min(more_strength, coming / 10);
    return (fear() - fear(a_little)) * std::min(more_strength, 2 * coming) / a_little;
}

// The strip beside the field shows eight waves. A large defence changes slowly, so later he thinks further.
int Builder::foresight() const {
    constexpr double on_the_strip = 8;
    return std::max({on_the_strip, g.wave / 3, 2 * crowding});
}

// By rule of thumb, in layers a frame.
double Builder::strength_of_agents() const {
    constexpr double one_of_each_line = 0.2, waves_to_double = 10;
    return habits.agents * one_of_each_line * (1 + (g.wave - rules_of_run(g)->outset.wave) / waves_to_double);
}

// A blimp does not spread over the lanes: whichever it takes has to stop all of it.
void Builder::worry_about(const Need& need, int in_waves, double factor) {
    const Coverage& coverage = ground.coverage;
    auto add = [&](std::size_t way, double traffic) {
        const double flonks =
            std::max(crowding * need.flonks * traffic / need.frames, 1 / need.frames_for_one);
        Worry worry{need, in_waves,
                    way,  factor * nerves * flonks * need.layers,
                    0,    std::pow(faded, 1.0 * in_waves / foresight()) * traffic};
        if (need.boss) {
            worry.coming = flonks * need.layers * std::pow(factor, 0.25);
            worry.weight = factor * std::pow(faded, in_waves / boss_foresight);
        }
        if (!need.boss && !is_hull(need.threat)) worry.ready = strength_of_agents() * traffic;
        for (const Site& site : ground.built)
            worry.ready += ground.strength(site, site.tower, need, way, site.around);
        worries.push_back(worry);
    };
    if (need.boss == Need::on_laps) return add(coverage.laps(), 1);
    if (need.boss == Need::at_the_gate) return add(coverage.gate(), 1);
    if (need.boss == Need::in_the_sky) return add(coverage.sky(), 1);
    for (std::size_t lane = 0; lane < coverage.lanes(); lane++) add(lane, coverage.traffic(lane));
}

void Builder::look_ahead() {
    worries.clear();
    const int next = static_cast<int>(g.wave), last = rules_of_run(g)->last_wave;
    const int first = g.count(Flonk) > 0 ? std::max(1, next - static_cast<int>(crowding)) : next;
    for (int wave = first; wave < next + std::max<int>(foresight(), boss_foresight) && wave <= last; wave++) {
        if (!needs.contains(wave)) needs[wave] = needs_of_wave(g, wave);
        for (const Need& need : needs[wave])
            if (need.boss ? wave >= next : wave < next + foresight())
                worry_about(need, std::max(0, wave - next), habits.expects(wave, need));
    }
    for (const Need& need : needs_of_bosses_about(g)) worry_about(need, 0, habits.awe);
    std::ranges::stable_sort(worries, std::greater{}, [](const Worry& it) { return it.fear(); });
    worries.resize(std::min(worries.size(), most_worries));
}

// For what is some waves off there is time to buy more.
bool Builder::feels_safe(double daring) const {
    constexpr double with_each_wave = 1.22;
    constexpr int near = 8;
    return std::ranges::all_of(worries, [&](const Worry& it) {
        return it.in_waves >= near || (it.need.boss && it.in_waves > 2) ||
               it.coming < daring * it.ready * std::pow(with_each_wave, it.in_waves);
    });
}

bool Builder::dares_to_save() const {
    constexpr int at_hand = 2;
    return std::ranges::all_of(worries, [&](const Worry& it) {
        return it.need.boss || it.in_waves >= at_hand || it.coming < habits.resolve * it.ready;
    });
}

// --- what would help

const Tier* Builder::Wish::kept() const {
    return site->tower && site->tower->leads_to(*goal) ? site->tower : nullptr;
}

int Builder::waves_to_afford(double price) const {
    constexpr double never = 1000;
    return price <= g.money ? 0 : std::min(never, std::ceil((price - g.money) / std::max(1.0, income)));
}

double Builder::taste_for(const Tier& goal) const {
    constexpr double favourite_part = 0.1, longing = 30;
    const Family family = goal.place.family;
    const bool his_own = !habits.only || goal.leads_to(*habits.only) || habits.only->leads_to(goal);
    const Refusal refused = refusal(g, static_cast<double>(family));
    if (!his_own || !opened(g, goal.place) || refused == Refusal::shut || refused == Refusal::limit) return 0;
    const double all = ground.invested(), part = ground.invested(family) / (1 + all);
    if (family == habits.favourite && part < favourite_part && goal.cost < all * favourite_part * 2)
        return longing;
    return liking[static_cast<int>(family)] / (1 + habits.variety * part);
}

// Where it sees most of the ways on which it is wanted; a village, where most money stands around it.
// Whoever reaches everywhere or fights nobody leaves the good tiles to the others.
const Site* Builder::best_place(const Tier& goal, const std::vector<Site>& among) {
    constexpr double far = 400;
    std::vector<double> wanted(ground.coverage.sky() + 1);
    std::vector<std::pair<const Need*, double>> on_trails;
    for (const Worry& it : worries) {
        const double relief = it.fear() - it.fear(goal.against(it.need, {}));
        if (it.need.trail.empty())
            wanted[it.way] += relief;
        else
            on_trails.emplace_back(&it.need, relief);
    }
    auto merit = [&](const Site& site) {
        if (goal.place.family == Family::MV) {
            double helped = 0;
            for (const Site& it : ground.built)
                if (it.tower->fights() && Ground::within_aura(site, goal, it))
                    helped += it.tower->cost * (it.around.boost < goal.aura.boost ? 1 : 0.2);
            return helped / (3 + ground.value_of(site));
        }
        if (goal.place.family == Family::BT)
            return goal.place.special() ? ground.value_of(site) + 1 : 1 / (1 + ground.value_of(site));
        const Coverage::Sight& sight = ground.sight(site, goal);
        double seen = std::inner_product(sight.begin(), sight.end(), wanted.begin(), 1e-12);
        for (const auto& [need, relief] : on_trails)
            seen += relief * Ground::hold_on_trail(site, goal, *need);
        seen *= site.around.boost;
        return goal.reach > far ? seen / (3 + ground.value_of(site)) : seen;
    };
    const Site* best = nullptr;
    double most = 0;
    for (const Site& site : among) {
        if (site.water != row(goal.place.family).on_water()) continue;
        if (site.tower && (site.tower->cost * outgrown > goal.cost || site.tower->leads_to(goal))) continue;
        if (is_temple(goal) && !has_room_for_a_temple(site, ground.built)) continue;
        if (const double it = merit(site) * liking_of_cell[site.cell]; it > most) best = &site, most = it;
    }
    return best;
}

// A free tile, that of a tower which he has outgrown, and the towers that are on the way to it.
std::vector<const Site*> Builder::places_for(const Tier& goal) {
    std::vector<const Site*> places = {best_place(goal, ground.free)};
    if (goal.cost <= g.money) places.push_back(best_place(goal, ground.built));
    std::erase(places, nullptr);
    for (const Site& site : ground.built)
        if (site.tower != &goal && site.tower->leads_to(goal) &&
            (!is_temple(goal) || has_room_for_a_temple(site, ground.built)))
            places.push_back(&site);
    return places;
}

// The fear that it takes away. What he has to save for is no help against the waves until then.
double Builder::relief_by(const Wish& wish, int wait) {
    const Site& site = *wish.site;
    std::vector<const Site*> helped;
    for (const Site& it : ground.built)
        if (wish.goal->aura.helps() && Ground::within_aura(site, *wish.goal, it)) helped.push_back(&it);
    double relief = 0;
    for (const Worry& worry : worries) {
        if (worry.in_waves < wait && (!worry.need.boss || wait > worry.in_waves + 1 + habits.thrift / 2))
            continue;
        auto strength = [&](const Site& at, const Tier* tier, const Aura& around) {
            return ground.strength(at, tier, worry.need, worry.way, around);
        };
        double more = strength(site, wish.goal, site.around) - strength(site, site.tower, site.around);
        for (const Site* it : helped)
            more += strength(*it, it->tower, joined(it->around, wish.goal->aura)) -
                    strength(*it, it->tower, it->around);
        relief += worry.relief(more);
    }
    return relief;
}

// For each coin. Late in a run whatever is worth having costs the pay of several waves. A tile is worth
// something too.
double Builder::worth_of(const Wish& wish, int patience) {
    constexpr double rent = 0.004;
    const int wait = waves_to_afford(wish.price());
    if (wait > patience + g.wave / 16) return 0;
    return relief_by(wish, wait) / (wish.price() + (wish.site->tower ? 0 : rent * spent));
}

// A temple takes the best towers around it, so he builds none unless he has set his mind on it.
Builder::Wish Builder::best_defence() {
    const int patience = habits.patience + (dares_to_save() ? habits.thrift : 0);
    Wish best;
    for (const Tier& goal : tiers) {
        if (is_temple(goal) || (!goal.fights() && !goal.aura.helps())) continue;
        const double taste = taste_for(goal);
        if (taste == 0) continue;
        for (const Site* site : places_for(goal)) {
            const bool needed = site->tower && (site->tower->income > 0 || site->tower->lives > 0 ||
                                                site->tower->aura.helps());
            Wish wish{site, &goal};
            if (needed && !wish.kept()) continue;
            wish.worth = worth_of(wish, patience) * taste;
            if (wish.worth > best.worth) best = wish;
        }
    }
    return best;
}

// Of money or of lives: the most in a wave for each coin, with the waves that pass while he saves.
Builder::Wish Builder::best_yield(double Findings::*yield, double most_for_one) {
    constexpr int longest_wait = 4;
    Wish best{.worth = 1 / most_for_one};
    for (const Tier& goal : tiers) {
        if (goal.*yield <= 0 || taste_for(goal) == 0) continue;
        for (const Site* site : places_for(goal)) {
            Wish wish{site, &goal};
            const int wait = waves_to_afford(wish.price());
            const double more = goal.*yield - (site->tower ? site->tower->*yield : 0);
            if (wait > longest_wait || more <= 0 || (site->tower && !wish.kept())) continue;
            wish.worth = 1 / (wish.price() / more + wait / 2.0);
            if (wish.worth > best.worth) best = wish;
        }
    }
    return best;
}

// One that cannot be done, since there is no place for it or the run forbids it, is given up.
Builder::Wish Builder::next_project() {
    constexpr double for_its_own_sake = 1e-6;
    for (; projects_done < habits.projects.size() && habits.projects[projects_done].wave <= g.wave;
         projects_done++) {
        const Tier& goal = tiers.named(habits.projects[projects_done].tier);
        if (taste_for(goal) == 0) continue;
        Wish best;
        for (const Site* site : places_for(goal)) {
            Wish wish{.site = site, .goal = &goal, .is_a_project = true};
            if (site->there == begun && wish.kept()) return wish;
            if (site->tower && !wish.kept() && best.site) continue;
            wish.worth = std::max(for_its_own_sake, relief_by(wish, 0)) / wish.price();
            if (wish.worth > best.worth) best = wish;
        }
        if (best.site) return best;
    }
    return {};
}

std::vector<Builder::Regret> Builder::regrets() {
    ground.survey();
    look_ahead();
    std::erase_if(worries, [](const Worry& it) { return it.in_waves > 1; });
    std::vector<Regret> all;
    for (const Tier& goal : tiers) {
        if (taste_for(goal) == 0) continue;
        const Site* site = best_place(goal, ground.free);
        if (!site) site = best_place(goal, ground.built);
        if (site) all.push_back({&goal, std::max(0.0, relief_by({site, &goal}, 0)) / goal.cost});
    }
    return all;
}

// Income has to pay for itself well before the end. Beside full pay by the clock, farms are of no use.
Builder::Wish Builder::best_wish() {
    constexpr double to_enjoy = 0.7, for_a_life = 1000, for_lives = 2;
    const double waves_left = deciding_wave(g) + habits.overtime - g.wave;
    if (const Wish project = next_project(); project.site && dares_to_save()) return project;
    if (rules_of_run(g)->gate == Gate::open && rules_of_run(g)->cash_factor >= 1) return best_defence();
    if (spent_on_lives < habits.padding * spent && feels_safe(for_lives * habits.daring))
        if (const Wish lives = best_yield(&Findings::lives, for_a_life); lives.site) return lives;
    if (waves_left > 0 && feels_safe(habits.daring))
        if (const Wish money = best_yield(&Findings::income, to_enjoy * waves_left); money.site) return money;
    return best_defence();
}

// As far as his money goes. False: not all the way.
bool Builder::pursue(const Wish& wish) {
    if (!wish.site || g.money < wish.goal->step_from(wish.kept()).price_from(wish.kept())) return false;
    Instance* there = g.find(wish.site->there);
    if (wish.site->tower && !wish.kept()) {
        sell_tower(g, *there);
        there = tile_at(g, wish.site->at);
        if (!there) return true;  // a boss has moved it off the tiles
    }
    for (const Tier* owned = wish.kept(); owned != wish.goal;) {
        const Tier& step = wish.goal->step_from(owned);
        const double price = step.price_from(owned);
        if (g.money < price) return false;
        there = owned ? upgrade_tower(g, *there, *step.kind) : place_tower(g, step.place.family, *there);
        if (g.outcome != Outcome::open) return false;  // where waves do not wait for him
        if (!there && cleared(g))
            throw std::logic_error(std::string("The game refuses to sell ") + step.kind->name);
        if (!there) return false;
        fix_markers(g, ground.coverage.busiest());
        if (wish.is_a_project) begun = there->id;
        spent += price;
        if (wish.goal->lives > 0) spent_on_lives += price;
        owned = &step;
    }
    return true;
}
