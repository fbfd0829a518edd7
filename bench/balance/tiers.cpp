/*
 * Builds the tree of tiers that the shop sells and fills in what each is good for, from the
 * notebook or by a trial. The constructor enters all tiers before the threads start, so that each
 * thread then only writes the findings of its own tier. Afterwards a Tier answers from these
 * findings and from its chain of before pointers, which ends at the shop's tower.
 */
#include "tiers.h"

#include "crew.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <mutex>
#include <sstream>

namespace {

std::map<std::string, Findings> read_notes(const std::filesystem::path& notebook) {
    std::map<std::string, Findings> notes;
    std::ifstream in(notebook);
    for (std::string line, name; std::getline(in, line);) {
        std::istringstream note(line);
        // A line with too few numbers fails to read and is skipped, so its tier is tried again. If
        // a name occurs twice, the later line counts.
        if (Findings found; note >> name >> found) notes[name] = found;
    }
    return notes;
}

void add_note(const std::filesystem::path& notebook, const Tier& tier) {
    static std::mutex pen;
    // The threads of the catalogue share one notebook, and the lock keeps their lines whole.
    const std::scoped_lock lock(pen);
    std::ofstream out(notebook, std::ios::app);
    // endl flushes, so finished trials are kept if a later one stops the run, and a failed write
    // shows at once.
    if (!(out << tier.kind->name << tier << std::endl))
        throw std::runtime_error("Cannot write " + notebook.string());
}

Ladder ladder_to(const Tier& tier) {
    // The shop's tower ends up in front and the tier itself at the back, as the trials expect.
    Ladder ladder = tier.before ? ladder_to(*tier.before) : Ladder{};
    ladder.push_back(tier.kind);
    return ladder;
}

}  // namespace

// The trial against the DDT has its coats in it.
double Tier::against(const Need& need, const Aura& around) const {
    constexpr double for_its_speed = 0.6;
    const double seen = need.camo && !around.camo ? camo : 1, burst = need.lead && !around.lead ? lead : 1;
    if (need.threat != fast_hull) return around.boost * strength[need.threat] * seen * burst;
    // A tower that can't see camo may still fight beside one that shows it, if the lead can be
    // burst too. With strength 10 against one hull, lead 0.5 and only camo shown, that gives 0.6 *
    // 10 * 0.5 = 3.
    const bool helped = around.camo && (around.lead || lead > 0);
    return around.boost *
           std::max(strength[fast_hull], helped ? for_its_speed * strength[one_hull] * burst : 0);
}

bool Tier::fights() const { return std::ranges::max(strength) > 0; }

bool Tier::leads_to(const Tier& goal) const {
    return this == &goal || (goal.before && leads_to(*goal.before));
}

const Tier& Tier::step_from(const Tier* owned) const {
    // owned must be nullptr or an earlier tier on this very path, or the recursion runs past the
    // shop's tower.
    return before == owned ? *this : before->step_from(owned);
}

void Catalogue::enter(const Kind& kind, const Tier* before, double cost) {
    // A deque leaves its elements in place as it grows, so pointers to tiers stay valid.
    // all.size() is read before the tier is added and so is its index.
    all.push_back({{}, &kind, before, cost, reach_of(kind), tier_of(kind).place, all.size()});
    const Tier* tier = by_kind[kind.number] = &all.back();
    for (const Upgrade& next : next_tiers(kind)) enter(*next.into, tier, cost + next.price);
}

const Tier& Catalogue::named(const std::string& name) const {
    const Kind* kind = kind_named(name);
    if (!kind || !of(*kind)) throw std::invalid_argument("No shop sells " + name);
    return *of(*kind);
}

Catalogue::Catalogue(int threads, const std::filesystem::path& notebook) : by_kind(Kind::all().size()) {
    for (const FamilyRow& family : families) enter(*kind_named(family.tower), nullptr, family.price);
    const auto notes = read_notes(notebook);
    share_out(all, threads, [&](Tier& tier) {
        const auto noted = notes.find(tier.kind->name);
        static_cast<Findings&>(tier) = noted != notes.end() ? noted->second : try_out(ladder_to(tier));
        if (noted == notes.end() && !notebook.empty()) add_note(notebook, tier);
    });
}
