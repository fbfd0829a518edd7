#include "trial.h"

#include "bosses/boss.h"
#include "core/exit.h"
#include "core/kinds.h"
#include "core/track_room.h"
#include "coverage.h"
#include "hands.h"
#include "spawner/spawner.h"
#include "towers/tower.h"

#include <algorithm>
#include <cmath>
#include <iostream>

using namespace layer_code;

namespace {

constexpr int trial_track = 1, trial_frames = 750;
constexpr Stack streams[lone_boss] = {
    {.layer = yellow, .delay = 9},  {.layer = zebra, .delay = 12}, {.layer = ceramic, .delay = 24},
    {.layer = ceramic, .delay = 6}, {.layer = brick, .delay = 3},  {.layer = ZOMG, .delay = 150},
    {.layer = ZOMG, .delay = 25},   {.layer = HTA, .delay = 20},   {.layer = DDT, .delay = 50},
    {.layer = LPZ, .delay = 150},
};

struct Bend {
    Point tower, road = {};   // and the piece of the lane that is nearest to it
    double from = 1, to = 0;  // the part of the lane that passes it
    double close = 1;         // where slow blimps begin, or the trial would end before they are in reach
    double worth = 0;
};

// Whoever reaches everywhere stands where an ordinary tower would.
Bend best_bend(const Kind& tier, Coverage& coverage) {
    constexpr double margin = 48, step = 0.005, ordinary = 120, well_within = 0.9;
    const Track& here = track(trial_track);
    const double reach = reach_of(tier);
    const Coverage::View& view = coverage.with(reach < everywhere ? reach : ordinary);
    const bool swims = row(tier_of(tier).place.family).on_water();
    Bend bend{middle_of(std::ranges::max(swims ? water_places(here) : free_tiles(here), {},
                                         [&](Point tile) { return view[Coverage::cell_of(tile)][0]; }))};
    bend.worth = coverage.with(reach)[Coverage::cell_of(bend.tower)][0];
    double nearest = everywhere;
    for (double progress = 0; progress < 1; progress += step) {
        const Point at = here.lanes[0].at(progress);
        const double distance = std::hypot(at.x - bend.tower.x, at.y - bend.tower.y);
        if (distance < nearest) nearest = distance, bend.road = at;
        if (distance < reach * well_within) bend.close = std::min(bend.close, progress);
        if (distance > reach + margin) continue;
        bend.from = std::min(bend.from, progress);
        bend.to = progress;
    }
    return bend;
}

double harm_taken(const Instance& flonk) {
    return flonk.maxarmour - flonk.armour + flonk.maxshell - flonk.shell + flonk.maxshield - flonk.shield;
}

bool is_held(const Instance& flonk) {
    return flonk.glue > 0 || flonk.freeze > 0 || flonk.stun > 0 || flonk.distraction > 0 ||
           flonk.path_speed < 0;
}

class Range {  // a field with the one tower on it
public:
    Range(const Ladder& tier, const Bend& bend) : bend(bend) {
        constexpr double half_charged = 30;
        g.track = trial_track;
        g.wavenow = 1;
        lay_track(g);
        Instance& tower = g.create(*tier.front(), bend.tower.x, bend.tower.y);
        for (const Kind* next : std::span(tier).subspan(1)) g.change(tower, *next);
        tower.ability = std::max(tower.ability, half_charged);
        fix_markers(g, bend.road);
    }

    void pass(int frame) {
        for (Instance& it : g.all(Varada)) it.stun = 0;  // on a real field many would share the shots
        if (frame % reaction == 0) attend(g);
        pass_frame(g);
    }

    // Whoever has passed the tower is weighed and taken off the track.
    void pass(int frame, Stack stream) {
        if (std::fmod(frame, stream.delay) == 0) send(stream);
        pass(frame);
        for (Instance& flonk : g.all(Flonk)) {
            if (flonk.progress < bend.to && frame < trial_frames - 1) continue;
            stopped += harm_taken(flonk) - lives_of(flonk.flonklayer);
            g.destroy(flonk);
        }
    }

    Game g;
    double sent = 0, stopped = 0;  // layers

private:
    void send(Stack stream) {
        stream.shield = brimful;
        emit(g, *g.first(FlonkSpawn), stream);
        for (Instance& flonk : g.all(Flonk))
            if (flonk.progress == 0)
                g.put_at(flonk, stream.layer == ZOMG ? std::min(bend.close, bend.to) : bend.from);
        sent += lives_of(stream.layer);
        stopped += lives_of(stream.layer);
    }

    const Bend& bend;
};

struct Score {
    double strength;
    bool idled;  // it stopped nearly all, and could have done more
};

Score against(const Ladder& tier, const Bend& bend, const Stack& stream) {
    constexpr double nearly_all = 0.75;
    Range range(tier, bend);
    for (int frame = 0; frame < trial_frames; frame++) range.pass(frame, stream);
    return {std::max(0.0, range.stopped) / trial_frames / bend.worth,
            range.stopped > nearly_all * range.sent};
}

// He sways to and fro on the road before the tower.
double against_boss(const Ladder& tier, const Bend& bend) {
    constexpr double plenty = 1e8, sway = 30, slowly = 0.07;
    Range range(tier, bend);
    Instance& boss = range.g.create(Big_Bully_Flonk, bend.road.x, bend.road.y);
    const Id id = boss.id;
    give_hitpoints(boss, plenty);
    range.g.leave_path(boss);
    for (int frame = 0; frame < trial_frames; frame++) {
        boss.x = bend.road.x + sway * std::sin(slowly * frame);
        boss.y = bend.road.y;
        range.pass(frame);
        if (!range.g.find(id))
            throw std::logic_error(tier.back()->name + std::string(" does away with a boss"));
    }
    return (plenty - boss.hitpoints) / trial_frames;
}

void weigh_strength(const Ladder& tier, const Bend& bend, Findings& found) {
    for (int threat = shielded_hull; threat >= swarm; threat--) {
        const Score score = against(tier, bend, streams[threat]);
        const bool comes_denser = threat < deluge || threat == one_hull;
        found.strength[threat] = score.idled && comes_denser
                                     ? std::max(score.strength, found.strength[threat + 1])
                                     : score.strength;
    }
    found.strength[lone_boss] = against_boss(tier, bend);
    const bool strong = found.strength[crowd] > found.strength[swarm] && tier_of(*tier.back()).place.tier > 3;
    Stack stream = streams[strong ? flood : crowd];
    const double plain = against(tier, bend, stream).strength;
    for (auto [coat, part] : {std::pair{variant::camo, &found.camo}, {variant::lead, &found.lead}}) {
        stream.type = coat;
        *part = plain > 0 ? std::min(1.0, against(tier, bend, stream).strength / plain) : 0;
    }
}

// On the nearest tile that even a temple leaves free.
Id place_neighbour(Game& g, Point tower, Findings& found) {
    constexpr double apart = 2 * tile_size;
    for (Instance& tile : g.all(Block))
        if (distance_to_box(tower, tile) < apart - tile_size / 2) g.destroy(tile);
    g.money = row(Family::BM).price;
    const Id id = place_tower(g, Family::BM, *g.nearest(Block, tower))->id;
    found.discount = g.money;
    return id;
}

// A wave with a boomerang thrower beside it. Waves last longer than a trial, but bear fruit only once.
void weigh_support(const Ladder& tier, const Bend& bend, Findings& found) {
    constexpr double worth_of_pierce = 0.06, trials_in_a_wave = 1.4, for_waves = 8;
    Range range(tier, bend);
    Game& g = range.g;
    const Id neighbour = place_neighbour(g, bend.tower, found);
    g.life = (g.life - Run{}.life) / for_waves;  // what its walls have granted
    g.money = 0;
    g.tell(&Species::wave_starts);
    gather_fruit(g);
    found.income = std::exchange(g.money, 0);
    double boost = 0, seen = 0;
    for (int frame = 0; frame < trial_frames; frame++) {
        range.pass(frame, streams[armour]);
        for (const Instance& flonk : g.all(Flonk)) seen += 1, found.holds += is_held(flonk);
        const Instance* it = g.find(neighbour);
        if (!it) continue;
        boost += it->attackrate * (1 + worth_of_pierce * it->ppbuff) - 1;
        found.aura = {1 + boost / trial_frames, it->camodetect == 1, it->leaddetect == 1};
    }
    found.income += g.money * trials_in_a_wave;
    found.lives = g.life;
    found.holds /= std::max(1.0, seen);
}

template <class Findings, class Visit>
void each_number(Findings& it, Visit visit) {
    for (auto& strength : it.strength) visit(strength);
    visit(it.camo), visit(it.lead), visit(it.income), visit(it.lives), visit(it.holds);
    visit(it.aura.boost), visit(it.aura.camo), visit(it.aura.lead), visit(it.discount);
}

}  // namespace

std::ostream& operator<<(std::ostream& out, const Findings& it) {
    each_number(it, [&](auto number) { out << ' ' << number; });
    return out;
}

std::istream& operator>>(std::istream& in, Findings& it) {
    each_number(it, [&](auto& number) { in >> number; });
    return in;
}

// Planes fly, and dartlings shoot, wherever their row's range ends.
double reach_of(const Kind& tier) {
    const TowerRow& it = tier_of(tier);
    const bool unbound = it.place.family == Family::MA || it.place.family == Family::DG;
    return unbound ? everywhere : std::min(it.range, everywhere);
}

Findings try_out(const Ladder& tier) {
    thread_local Coverage coverage(track(trial_track));
    const Bend bend = best_bend(*tier.back(), coverage);
    Findings found;
    weigh_strength(tier, bend, found);
    weigh_support(tier, bend, found);
    return found;
}
