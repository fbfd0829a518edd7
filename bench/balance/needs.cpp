/*
 * Translates the groups of a coming wave into needs: what sort of threat they are, how many layers
 * they bring and how long they can be shot at. The sort follows from the layer and from the pace,
 * which is the layers per frame that have to be removed. Bosses are left to need_of_boss, and
 * blimps yield two needs, for hull and cargo.
 */
#include "needs.h"

#include "bosses/boss.h"
#include "enemies/exit.h"
#include "enemies/layers.h"
#include "foes.h"

#include <algorithm>

using namespace layer_code;

namespace {

constexpr double flood_pace = 10, deluge_pace = 36, fleet_pace = 90;  // layers a frame

// At bspeed 2 a blimp takes 464 / 2 / 1.5, about 155 frames, and a tattered group half of that. A
// special kind or a layer without a row is taken to move like a blimp.
double frames_in_reach(const Game& g, const Group& group) {
    constexpr double reach = 464, blimp_speed = 1.5;
    const LayerRow* row = group.kind ? nullptr : layer_row(group.layer);
    const bool hasty = group.type == variant::tattered || group.type == variant::regrow_tattered;
    return reach / g.bspeed / (row ? row->speed : blimp_speed) / (hasty ? 2 : 1);
}

// Hulls with a nature of their own are told by layer at any pace; for the rest more than 90 layers
// a frame make a fleet.
Threat hull_of(double layer, double pace) {
    if (layer == HTA || layer == prismatic_HTA) return hard_hull;
    if (layer == DDT || layer == deadly_DDT) return fast_hull;
    if (layer == LPZ || layer == storm_LPZ) return shielded_hull;
    return pace > fleet_pace ? fleet : one_hull;
}

double coat_of(const Kind& special) {
    const Intake* intake = find_row<Intake>(special);
    const Guard guard = intake ? intake->guard : Guard::none;
    return guard == Guard::camo ? variant::camo : guard == Guard::lead ? variant::lead : variant::plain;
}

// An electric shield is twice as thick as a plain one, and so is a super shield.
double with_shield(double type) {
    // A plain shield gives 1.3, an electric or super one 1.6, anything else 1.
    constexpr double plain_one = 0.3;  // of what it holds
    const bool thick = type == variant::electric || type == variant::super_shielded;
    return 1 + plain_one * (thick ? 2 : type == variant::shielded ? 1 : 0);
}

// In a deluge many towers hit the same flonks, and what is fast gives them few chances.
constexpr double in_a_heap = 1.4, at_a_walk = 140;

// The hull of a blimp has to go early, or there is no way left for the cargo: it counts for more than it is.
std::vector<Need> needs_of(const Game& g, const Group& group) {
    constexpr double hull_part = 0.6, cargo_part = 0.7, for_each_grade = 40;
    if (group.kind && find_row<BossRow>(*group.kind)) return {need_of_boss(g, group)};
    const double layers =
        group.kind ? for_each_grade * group.layer : lives_of(group.layer) * with_shield(group.type);
    // From the arrival of the first to the moment the last leaves reach. Including for_one keeps
    // the span above zero for a single flonk.
    const double for_one = frames_in_reach(g, group), frames = group.last_frame() - group.frame + for_one;
    const double pace = group.amount * layers / frames;
    auto need = [&](Threat threat, double part = 1) {
        const double coat = group.kind ? coat_of(*group.kind) : group.type;
        // These two layers count as camo and lead whatever the type of their group says.
        const bool both = coat == variant::camo_lead || group.layer == DDT || group.layer == deadly_DDT;
        // In reach for 70 frames, a deluge counts 1.4 * 140 / 70 = 2.8 times; from 140 frames on
        // it stays at 1.4.
        if (threat == deluge) part *= in_a_heap * std::max(1.0, at_a_walk / for_one);
        return Need{threat,
                    part * layers,
                    1.0 * group.amount,
                    frames,
                    for_one,
                    both || coat == variant::camo,
                    both || coat == variant::lead};
    };
    auto by_pace = [&](Threat thin) {
        return pace > deluge_pace ? deluge : pace > flood_pace ? flood : thin;
    };
    if (group.kind) return {need(armour)};
    // The limits ascend, so the first that fits decides. Here 10 / 4 = 2.5 layers a frame already
    // make a crowd.
    if (group.layer <= purple) return {need(pace > flood_pace / 4 ? crowd : swarm)};
    if (group.layer <= prismatic) return {need(by_pace(crowd))};
    if (group.layer <= brick) return {need(by_pace(armour))};
    // The parts add up to 1.3 before bpower, which scales the hull alone. The cargo is a flood at
    // least, however thin the group.
    return {need(hull_of(group.layer, pace), hull_part * g.bpower), need(by_pace(flood), cargo_part)};
}

}  // namespace

std::vector<Need> needs_of_wave(const Game& g, int wave) {
    const SenderRow& rules = *rules_of_run(g);
    std::vector<Group> groups = rules.shown.coming ? rules.shown.coming(g, wave) : std::vector<Group>{};
    // Groups beside a boss are not part of what coming() returns and are added here; a run without
    // coming() starts from none.
    for (const BossWave& it : rules.bosses)
        if (it.wave == wave && it.beside)
            groups.push_back(named(0, it.amount, *it.beside, it.layer, 0, it.from));
    std::vector<Need> all;
    for (const Group& group : groups) std::ranges::copy(needs_of(g, group), std::back_inserter(all));
    return all;
}

// With bosses in waves 40 and 60 the answer is 60, even if the run goes on after that.
int deciding_wave(const Game& g) {
    const SenderRow& rules = *rules_of_run(g);
    if (rules.bosses.empty()) return rules.last_wave;
    return std::ranges::max(rules.bosses, {}, &BossWave::wave).wave;
}
