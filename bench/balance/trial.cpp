/*
 * Measures what a tower can do by letting it play short games on one track. try_out picks a place
 * for it, and nearly every measurement then builds a fresh Range there, so that nothing carries
 * over from one to the next. Streams of flonks and swaying bosses give its strengths, a neighbour
 * shows what it does for others, and stuns and abilities come last. The results gather in one
 * Findings, where weigh_care adds to the lives that weigh_support has set, so that order matters.
 * The stream operators write and read the same numbers.
 */
#include "trial.h"

#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/track_room.h"
#include "coverage.h"
#include "enemies/exit.h"
#include "hands.h"
#include "spawner/spawner.h"
#include "towers/tower.h"

#include <algorithm>
#include <cmath>
#include <iostream>

using namespace layer_code;

namespace {

constexpr int trial_track = 1, trial_frames = 750;
// So a wave counts as 1.4 * 750 = 1050 frames.
constexpr double trials_in_a_wave = 1.4;
// Indexed by Threat, so the entries must keep the order of the enum up to lone_boss. A delay of
// 150 sends five blimps in a trial, at frames 0, 150, 300, 450 and 600.
constexpr Stack streams[lone_boss] = {
    {.layer = yellow, .delay = 9},  {.layer = zebra, .delay = 12}, {.layer = ceramic, .delay = 24},
    {.layer = ceramic, .delay = 6}, {.layer = brick, .delay = 3},  {.layer = ZOMG, .delay = 150},
    {.layer = ZOMG, .delay = 25},   {.layer = HTA, .delay = 20},   {.layer = DDT, .delay = 50},
    {.layer = LPZ, .delay = 150},
};

struct Bend {
    Point tower, road = {};   // and the piece of the lane that is nearest to it
    // The range starts inside out, so that the first point in reach sets both ends.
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
    // The tile is chosen with the ordinary reach if the tower's own has no limit, but its worth is
    // taken with the real one, by which the strength is divided later.
    Bend bend{middle_of(std::ranges::max(swims ? water_places(here) : free_tiles(here), {},
                                         [&](Point tile) { return view[Coverage::cell_of(tile)][0]; }))};
    bend.worth = coverage.with(reach)[Coverage::cell_of(bend.tower)][0];
    double nearest = everywhere;
    for (double progress = 0; progress < 1; progress += step) {
        const Point at = here.lanes[0].at(progress);
        const double distance = std::hypot(at.x - bend.tower.x, at.y - bend.tower.y);
        // This comes before the test of reach, so the nearest piece of road is found in any case.
        if (distance < nearest) nearest = distance, bend.road = at;
        if (distance < reach * well_within) bend.close = std::min(bend.close, progress);
        if (distance > reach + margin) continue;
        bend.from = std::min(bend.from, progress);
        // Overwritten at each point in reach, so it ends at the last one. If the lane leaves the
        // range and comes back, the gap between is included.
        bend.to = progress;
    }
    return bend;
}

double harm_taken(const Instance& flonk) {
    return flonk.maxarmour - flonk.armour + flonk.maxshell - flonk.shell + flonk.maxshield - flonk.shield;
}

// A blimp may be sticky or cold and fly on all the same.
bool is_held(const Instance& flonk) {
    // Ordinary flonks count as held under any of these effects, or when they move backwards; a
    // blimp only when it really stands still or goes back, and has left the start.
    if (flonk.bigflonk >= smallest_blimp) return flonk.progress > 0 && flonk.path_speed <= 0;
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
        // The tower is bought from the shop and upgraded step by step, so it goes through each
        // change that it would in a real game.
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
        // Frame 0 sends the first one. With a delay of 9 the last comes at frame 747, which makes
        // 84.
        if (std::fmod(frame, stream.delay) == 0) send(stream);
        pass(frame);
        for (Instance& flonk : g.all(Flonk)) {
            // In the last frame all that is still on the track is weighed too, or it would count
            // as stopped.
            if (flonk.progress < bend.to && frame < trial_frames - 1) continue;
            // send has credited the flonk in full, so here only what got through is taken back,
            // less the damage to its outer layers. If 10 lives were sent and a remnant of 4
            // passes, 6 were stopped.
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
        // Progress 0 marks the flonks just sent. They skip the way to the tower, which would use
        // up the trial.
        for (Instance& flonk : g.all(Flonk))
            if (flonk.progress == 0)
                g.put_at(flonk, stream.layer == ZOMG ? std::min(bend.close, bend.to) : bend.from);
        sent += lives_of(stream.layer);
        stopped += lives_of(stream.layer);
    }

    // A reference, so the bend must outlive the Range.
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
    // Layers a frame, divided by the worth of the place: 1500 layers in 750 frames at a worth of 2
    // give a strength of 1. It never falls below zero.
    return {std::max(0.0, range.stopped) / trial_frames / bend.worth,
            range.stopped > nearly_all * range.sent};
}

struct Partner {  // he sways to and fro on the road before the tower
    const Kind& kind;
    double sway, pace;  // pixels to each side; radians a frame
    int segments = 1;
};
// In the order of the enum from lone_boss on. A pace of 0.07 takes about 90 frames to and fro, one
// of 0.11 about 57.
const Partner partners[threats - lone_boss] = {
    {Big_Bully_Flonk, 30, 0.07}, {Big_Bully_Flonk, 70, 0.11},     {tDoM, 30, 0.01},
    {tDoM_Phase_Zero, 30, 0.01}, {Jumbo_Worm_Flonk, 150, 0.1, 8}, {Titanium_Worm_Flonk, 150, 0.1, 8},
};

double against_boss(const Ladder& tier, const Bend& bend, const Partner& partner) {
    constexpr double plenty = 1e8, behind = 0.4;
    Range range(tier, bend);
    Game& g = range.g;
    for (int n = 0; n < partner.segments; n++) {
        Instance& boss = g.create(partner.kind, bend.road.x, bend.road.y);
        // So many hitpoints that the boss should outlast the trial, and all the harm can be read
        // from what is missing.
        give_hitpoints(boss, plenty);
        g.leave_path(boss);
        g.stop(boss, first_timer);
    }
    for (int frame = 0; frame < trial_frames; frame++) {
        for (int n = 0; Instance & boss : g.all(partner.kind)) {
            // Each segment lags 0.4 radians behind the one before, so a worm is drawn out along
            // the road.
            boss.x = bend.road.x + partner.sway * std::sin(partner.pace * frame - behind * n++);
            boss.y = bend.road.y;
        }
        range.pass(frame);
    }
    // A boss that is gone would take its harm out of the sum below, and the tower would look
    // weaker than it is.
    if (g.count(partner.kind) < partner.segments)
        throw std::logic_error(tier.back()->name + std::string(" does away with a boss"));
    double harm = 0;
    for (const Instance& boss : g.all(partner.kind)) harm += plenty - boss.hitpoints;
    // Hitpoints a frame, so 75000 in a trial give 100. Unlike the strength against streams, this
    // is not divided by the worth of the place.
    return harm / trial_frames;
}

Bend across_the_field(Bend bend) {
    constexpr double far = 260;
    // 260 pixels away, towards the half of the field where the tower does not stand.
    bend.road = {bend.tower.x + (bend.tower.x < field.x + field.width / 2 ? far : -far), field.height / 2};
    return bend;
}

void weigh_strength(const Ladder& tier, const Bend& bend, Findings& found) {
    // From the last hull down, because a tower that idled looks at the result of the next threat,
    // which must be there already.
    for (int threat = shielded_hull; threat >= swarm; threat--) {
        const Score score = against(tier, bend, streams[threat]);
        // Only these are followed by a denser stream of their sort. After deluge come the blimps,
        // and after fleet the hulls with their own rules.
        const bool comes_denser = threat < deluge || threat == one_hull;
        // A tower that ran out of targets shows less than it can do. If it idled at 0.8 against
        // armour and reached 2 against flood, armour gets 2 as well.
        found.strength[threat] = score.idled && comes_denser
                                     ? std::max(score.strength, found.strength[threat + 1])
                                     : score.strength;
    }
    for (int threat = lone_boss; threat < threats; threat++)
        found.strength[threat] = against_boss(tier, bend, partners[threat - lone_boss]);
    // The share of its strength that is left when the boss is far off, at most 1. Without strength
    // against a boss there is nothing to divide by.
    if (reach_of(*tier.back()) >= everywhere && found.strength[lone_boss] > 0)
        found.afar = std::min(
            1.0, against_boss(tier, across_the_field(bend), partners[0]) / found.strength[lone_boss]);
    // A strong tower gets the denser stream. If it stopped everything both with and without the
    // coat, the two results would be equal and hide a loss.
    const bool strong = found.strength[crowd] > found.strength[swarm] && tier_of(*tier.back()).place.tier > 3;
    Stack stream = streams[strong ? flood : crowd];
    const double plain = against(tier, bend, stream).strength;
    for (auto [coat, part] : {std::pair{variant::camo, &found.camo}, {variant::lead, &found.lead}}) {
        // Assigned and not added, so each coat is tried alone. A strength of 2 that falls to 1.5
        // gives 0.75.
        stream.type = coat;
        *part = plain > 0 ? std::min(1.0, against(tier, bend, stream).strength / plain) : 0;
    }
}

// On the nearest tile that even a temple leaves free. What is left of his price stays in the purse.
Id place_neighbour(Game& g, Point tower, Family family = Family::BM) {
    constexpr double apart = 2 * tile_size;
    // Clears the tiles closer than one and a half tile sizes to the tower, then takes the nearest
    // of those left.
    for (Instance& tile : g.all(Block))
        if (distance_to_box(tower, tile) < apart - tile_size / 2) g.destroy(tile);
    g.money = row(family).price;
    // The id is returned because the neighbour may vanish during the trial; callers look it up
    // again each time.
    return place_tower(g, family, *g.nearest(Block, tower))->id;
}

// A wave with a boomerang thrower beside it. Waves last longer than a trial, but bear fruit only once.
void weigh_support(const Ladder& tier, const Bend& bend, Findings& found) {
    constexpr double worth_of_pierce = 0.06, for_waves = 8;
    constexpr double for_all = 1.2;  // a potion that hurries more is for one tower only
    Range range(tier, bend);
    Game& g = range.g;
    const Id neighbour = place_neighbour(g, bend.tower);
    found.discount = g.money;
    g.life = (g.life - Run{}.life) / for_waves;  // what its walls have granted
    // From zero, so that the purse then holds only what the start of the wave brings. It is
    // emptied again below, because only the money of the trial itself is scaled up to a wave.
    g.money = 0;
    g.tell(&Species::wave_starts);
    gather_fruit(g);
    found.income = std::exchange(g.money, 0);
    found.interest = g.cashinflate;
    const bool village = tier_of(*tier.back()).place.family == Family::MV;
    double boost = 0;
    for (int frame = 0; frame < trial_frames; frame++) {
        range.pass(frame, streams[armour]);
        const Instance* it = g.find(neighbour);
        if (!it) continue;
        // The highest rate in any frame, without the limit of for_all that the boost has.
        found.hurries = std::max(found.hurries, it->attackrate - 1);
        for (const Instance& shot : g.all(Projectile))
            if (village) found.hones = std::max(found.hones, shot.LP - 1);
        // A rate of 1.15 with a ppbuff of 1 adds 1.15 * 1.06 - 1 = 0.219. A rate of 1.5 counts as
        // 1.2 unless it comes from a village.
        boost += (village ? it->attackrate : std::min(it->attackrate, for_all)) *
                     (1 + worth_of_pierce * it->ppbuff) -
                 1;
        // Rewritten in each frame: after the last the boost is the average over the trial, while
        // camo and lead are as last seen.
        found.aura = {1 + boost / trial_frames, it->camodetect == 1, it->leaddetect == 1};
    }
    found.income += g.money * trials_in_a_wave;
    found.lives = g.life;
}

// The hits of a quick neighbour thaw what is frozen.
double hold_on(const Ladder& tier, const Bend& bend, const Stack& stream) {
    Range range(tier, bend);
    place_neighbour(range.g, bend.tower, Family::SuM);
    double held = 0, seen = 0;
    for (int frame = 0; frame < trial_frames; frame++) {
        range.pass(frame, stream);
        // Each flonk counts once a frame, so the result is the share of their time on the track in
        // which they are held.
        for (const Instance& flonk : range.g.all(Flonk)) seen += 1, held += is_held(flonk);
    }
    return held / std::max(1.0, seen);
}

// Beside a stunned neighbour, with an ability that a trial is too short to charge.
void weigh_care(const Ladder& tier, const Bend& bend, Findings& found) {
    constexpr double dazed = 1e6, frames_a_charge = 30;
    auto stun_left = [&](const Ladder& beside) {
        Range range(beside, bend);
        Game& g = range.g;
        const Id neighbour = place_neighbour(g, bend.tower);
        if (Instance* it = g.find(neighbour)) it->stun = dazed;
        emit(g, *g.first(FlonkSpawn), {.layer = ZOMG, .shield = brimful});
        for (int frame = 0; frame < trial_frames; frame++) pass_frame(g);
        // A neighbour that is gone counts as still dazed, so nothing is cured.
        return g.find(neighbour) ? g.find(neighbour)->stun : dazed;
    };
    // What the shop's tower leaves is the yardstick, so the stun that wears off by itself drops
    // out. For that tower itself the result should be about zero.
    found.cures = std::max(0.0, stun_left({tier.front()}) - stun_left(tier));

    Range range(tier, bend);
    Instance& tower = *range.g.first(*tier.back());
    const double lives = range.g.life, charge = tier_of(tower).ability.from;
    // A tier whose ability needs no charge has nothing to weigh here.
    if (charge == 0) return;
    tower.ability = charge;
    abilities::use(range.g, tower);
    for (int frame = 0; frame <= tier_of(tower).ability.lasts + 1; frame++) pass_frame(range.g);
    // The gain of one use times the uses in a wave. A charge of 35 takes 35 * 30 = 1050 frames,
    // exactly one wave, so the gain counts once.
    found.lives +=
        std::max(0.0, range.g.life - lives) * trials_in_a_wave * trial_frames / (charge * frames_a_charge);
}

// One list for writing and reading, so the order in a notebook can't drift apart. Changing it
// makes older lines mean something else, and a longer list makes them fail to read.
template <class Findings, class Visit>
void each_number(Findings& it, Visit visit) {
    for (auto& strength : it.strength) visit(strength);
    visit(it.camo), visit(it.lead), visit(it.income), visit(it.lives), visit(it.holds);
    visit(it.aura.boost), visit(it.aura.camo), visit(it.aura.lead), visit(it.discount);
    visit(it.interest), visit(it.cures), visit(it.hurries), visit(it.hones), visit(it.afar);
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
    // One for each thread, kept for its next tiers, so the threads don't share it.
    thread_local Coverage coverage(track(trial_track));
    const Bend bend = best_bend(*tier.back(), coverage);
    Findings found;
    weigh_strength(tier, bend, found);
    weigh_support(tier, bend, found);
    weigh_care(tier, bend, found);
    // The average of two shares of time, one for small flonks and one for a blimp, so a tower that
    // holds only one sort gets at most half.
    found.holds =
        (hold_on(tier, bend, {.layer = rainbow, .delay = 45}) + hold_on(tier, bend, streams[one_hull])) / 2;
    return found;
}
