#include "tiers.h"

#include "core/exit.h"
#include "core/kinds.h"
#include "core/track_room.h"
#include "coverage.h"
#include "enemies/layers.h"
#include "hands.h"
#include "spawner/spawner.h"

#include <algorithm>
#include <cmath>

using namespace layer_code;

namespace {

constexpr double dense_pace = 10;  // layers a frame

// --- the trial: one tower in the best bend of a track with one lane, and more flonks than it can stop

constexpr int trial_track = 1, trial_frames = 900;
constexpr Stack streams[threats] = {
    {.layer = yellow, .delay = 9},  {.layer = zebra, .delay = 12}, {.layer = ceramic, .delay = 24},
    {.layer = ceramic, .delay = 6}, {.layer = ZOMG, .delay = 150}, {.layer = HTA, .delay = 60},
    {.layer = DDT, .delay = 100},   {.layer = LPZ, .delay = 300},
};

struct Bend {
    Point tower;
    double from = 1, to = 0;  // the part of the lane that passes it
    double worth = 0;
};

Bend best_bend(const TowerRow& tower) {
    constexpr double margin = 48, step = 0.005;
    const Track& here = track(trial_track);
    Coverage coverage(here);
    Bend bend;
    for (Point tile : row(tower.place.family).on_water() ? water_places(here) : free_tiles(here))
        if (const double worth = coverage.of(middle_of(tile), tower.range)[0]; worth > bend.worth)
            bend = {.tower = middle_of(tile), .worth = worth};
    for (double progress = 0; progress < 1; progress += step) {
        const Point at = here.lanes[0].at(progress);
        if (std::hypot(at.x - bend.tower.x, at.y - bend.tower.y) > tower.range + margin) continue;
        bend.from = std::min(bend.from, progress);
        bend.to = progress;
    }
    return bend;
}

double harm_taken(const Instance& flonk) {
    return flonk.maxarmour - flonk.armour + flonk.maxshell - flonk.shell + flonk.maxshield - flonk.shield;
}

void send_into(Game& g, const Bend& bend, Stack stream) {
    stream.shield = brimful;
    emit(g, *g.first(FlonkSpawn), stream);
    for (Instance& flonk : g.all(Flonk))
        if (flonk.progress == 0) g.put_at(flonk, bend.from);
}

// Whoever has passed the tower is weighed and taken off the track.
double layers_stopped(const Kind& kind, const Bend& bend, const Stack& stream) {
    Game g;
    g.track = trial_track;
    lay_track(g);
    Instance& tower = g.create(kind, bend.tower.x, bend.tower.y);
    double stopped = 0;
    for (int frame = 0; frame < trial_frames; frame++) {
        if (std::fmod(frame, stream.delay) == 0) {
            send_into(g, bend, stream);
            stopped += lives_of(stream.layer);
        }
        tower.stun = 0;  // on a real field it would be one of many to take the shots
        pass_frame(g);
        for (Instance& flonk : g.all(Flonk)) {
            if (flonk.progress < bend.to && frame < trial_frames - 1) continue;
            stopped += harm_taken(flonk) - lives_of(flonk.flonklayer);
            g.destroy(flonk);
        }
    }
    return std::max(0.0, stopped);
}

void try_out(Tier& tier) {
    const Bend bend = best_bend(tier.row());
    for (int threat = 0; threat < threats; threat++)
        tier.strength[threat] = layers_stopped(*tier.kind, bend, streams[threat]) / trial_frames / bend.worth;
}

void enter(std::deque<Tier>& all, const Kind& kind, const Tier* before, double cost) {
    Tier& tier = all.emplace_back(&kind, before, cost);
    try_out(tier);
    for (const Upgrade& next : next_tiers(kind)) enter(all, *next.into, &tier, cost + next.price);
}

}  // namespace

double frames_in_reach(const Group& group) {
    constexpr double reach = 400, blimp_speed = 1.5;
    const LayerRow* row = layer_row(group.layer);
    const bool hasty = group.type == variant::tattered || group.type == variant::regrow_tattered;
    return reach / (row ? row->speed : blimp_speed) / (hasty ? 2 : 1);
}

// The hull of a blimp has to go early, or there is no way left for the cargo: it counts for more than it is.
std::vector<Need> needs_of(const Group& group) {
    constexpr double hull_part = 0.75, cargo_part = 0.7;
    const double layers = lives_of(group.layer);
    const bool dense =
        group.amount * layers / (group.last_frame() - group.frame + frames_in_reach(group)) > dense_pace;
    const bool both = group.type == variant::camo_lead || group.layer == DDT;
    auto need = [&](Threat threat, double part = 1) {
        return Need{threat, part * layers, both || group.type == variant::camo,
                    both || group.type == variant::lead};
    };
    if (group.layer <= purple) return {need(swarm)};
    if (group.layer <= prismatic) return {need(dense ? flood : crowd)};
    if (group.layer <= brick) return {need(dense ? flood : armour)};
    const Threat shell = group.layer == HTA   ? hard_hull
                         : group.layer == DDT ? fast_hull
                         : group.layer == LPZ ? shielded_hull
                                              : hull;
    return {need(shell, hull_part), need(dense ? flood : armour, cargo_part)};
}

double Tier::against(const Need& need) const {
    const bool helpless = (need.camo && row().camo == 0) || (need.lead && row().lead == 0);
    return helpless ? 0 : strength[need.threat];
}

bool Tier::leads_to(const Tier& goal) const {
    return this == &goal || (goal.before && leads_to(*goal.before));
}

const Tier& Tier::step_from(const Tier* owned) const {
    return before == owned ? *this : before->step_from(owned);
}

const std::deque<Tier>& tiers() {
    static const std::deque<Tier> tried = [] {
        std::deque<Tier> all;
        for (const FamilyRow& family : families)
            if (const Kind* first = kind_named(family.tower); first && find_row<TowerRow>(*first))
                enter(all, *first, nullptr, family.price);
        return all;
    }();
    return tried;
}
