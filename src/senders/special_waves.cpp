/*
 * Turns names of special waves into finished timelines, in which bosses are laid over the standard
 * wave of the same number. The rows are written down once, the joined ones being put together from
 * the single ones, and each row is then made into a timeline. Both maps are local statics filled
 * on first use, so the references handed out last. A name without a row makes at() throw
 * std::out_of_range.
 */
#include "senders/special_waves.h"

#include "bosses/kinds.h"
#include "bosses/ufos.h"
#include "modes/standard_waves.h"
#include "senders/boss_sender.h"
#include "tracks/track.h"

#include <algorithm>
#include <map>

namespace special_wave {

namespace {

// A terrible one drains lives for as long as it lives, so it comes between two crowds, not in one.
constexpr double thinned_out = 240, lull = 600;

// The number counts standard waves from 1. Frames of the bosses count from the start of the whole
// wave and are not moved by crowd_from.
struct Row {
    int number;
    std::vector<Group> bosses;
    double crowd_from = 0;  // the frame in which the standard wave begins
};

Group one(const Kind& boss, double frame = 0) { return named(frame, 1, boss, strongest); }
// They cross the field in the time that a punch takes to land.
Group punches(int amount) {
    return named(60, amount, Super_Punch_Flonk, 100, 90, Entrance{{40, 240}, 0, 2.7});
}
// A horror stands where it is made.
Group chained(const Kind& horror) { return named(0, 1, horror, strongest, 0, Entrance{field_middle}); }
Group guards(int amount) { return named(60, amount, Weird_Flonk, 10, 90, Entrance{field_middle}); }

std::vector<Group> ring_of_spirals() {
    std::vector<Group> all;
    // Every saucer gets a group of its own, because direction and speed belong to the entrance of
    // a group and differ from place to place.
    for (const RingPlace& it : saucer_ring(UFO_spiral, UFO_Big_Spiral))
        all.push_back(named(0, 1, *it.saucer, 1, 0, Entrance{field_middle, it.direction, it.speed}));
    return all;
}

// The boss comes in frame 240 and the standard wave begins in frame 600, which leaves him 360
// frames before the next crowd.
Row terrible(int number, const Kind& boss) { return {number, {one(boss, thinned_out)}, lull}; }

// The number of the first row stays and that of the other is ignored, so both must belong to the
// same wave. The later start of the crowd wins: super with 0 and terrible_1 with 600 give 600. The
// first row comes in as a copy, so the single wave in the map is not changed.
Row joined(Row row, const Row& other) {
    std::ranges::copy(other.bosses, std::back_inserter(row.bosses));
    row.crowd_from = std::max(row.crowd_from, other.crowd_from);
    return row;
}

// A boss that wins whatever the tier never stands in a wave that a higher tier shares.
std::map<Wave, Row> lay_out() {
    std::map<Wave, Row> it = {
        {red_bully, {17, {one(Big_Bully_Flonk_Red)}}},
        {blue_bully, {19, {one(Big_Bully_Flonk_Blue)}}},
        {green_bully, {21, {one(Big_Bully_Flonk_Green)}}},
        {yellow_bully, {23, {one(Big_Bully_Flonk_Yellow)}}},
        {big_bully, {20, {one(Big_Bully_Flonk)}}},
        {pink_bully, {25, {one(Big_Bully_Flonk_Pink)}}},
        {bully_rage, {40, {one(Big_Bully_Rage)}}},

        {ufo, {25, {one(UFO_Flonk)}}},
        {first_scout, {25, {one(UFO_No_Win)}}},
        {second_scout, {30, {one(UFO_No_Win)}}},
        {ufo_2, {35, {one(UFO_Flonk_2)}}},
        {spirals, {30, ring_of_spirals()}},
        {mothership, {43, {one(Mothership)}}},

        {super, {30, {one(Super_Flonk)}}},
        {super_duper, {30, {one(Super_Duper_Flonk)}}},
        {super_villain, {35, {one(Super_Villain_Flonk), punches(2)}}},
        {super_2, {35, {one(Super_Flonk_2), punches(3)}}},

        {zudo, {35, {one(Mighty_Zudo)}}},
        {zudo_2, {37, {one(Mighty_Zudo_2)}}},
        {mighty_fist, {38, {one(Mighty_Fist)}}},
        {mightiest_zudo, {39, {one(Mightiest_Zudo)}}},

        {mother, {35, {one(The_Mother)}}},
        {queen, {39, {one(The_Queen)}}},
        {monster_mom, {35, {one(Monster_Mom), guards(2)}}},
        {monster_queen, {39, {one(Monster_Queen), guards(3)}}},

        {terrible_1, terrible(30, Terrible_1)},
        {terrible_2, terrible(40, Terrible_2)},
        {hidden_terrible, {30, {one(DDT_Terrible)}}},
        {terrible_3, terrible(40, Terrible_3)},
        {terrible_4, terrible(45, Terrible_4)},

        {demon, {25, {chained(Demon_Flonk_X)}}},
        {true_horror, {25, {chained(True_Horror_X)}}},
    };
    // Has to follow the single rows, since [] on a missing name would quietly add an empty one
    // with number 0. This wave gets Super_Flonk and the horror in frame 0, Terrible_1 in frame 240
    // and the crowd from frame 600.
    it[super_and_terrible] = joined(joined(it[super], it[terrible_1]), {30, {chained(Horror_Flonk_X)}});
    it[zudo_and_mother] = joined(it[zudo], it[mother]);
    it[pink_and_scout] = joined(joined(it[pink_bully], it[first_scout]), {25, {chained(Dark_Flonk_X)}});
    it[scout_and_super] = joined(it[second_scout], it[super_duper]);
    // hidden_terrible is made without a lull, so here all bosses and the crowd start together.
    it[spirals_and_terrible] = joined(it[spirals], it[hidden_terrible]);
    it[villain_and_mom] = joined(it[super_villain], it[monster_mom]);
    it[zudo_and_queen] = joined(it[mightiest_zudo], it[monster_queen]);
    return it;
}

const std::map<Wave, Row>& rows() {
    static const std::map<Wave, Row> all = lay_out();
    return all;
}

WaveTimeline timeline_of(const Row& row) {
    ::Wave wave = standard_waves()[row.number - 1];
    // Works on a copy, so the standard wave keeps its frames. Groups and end move by the same
    // amount, or the wave would end before its delayed crowd had come.
    for (Group& group : wave.groups) group.frame += row.crowd_from;
    wave.end += row.crowd_from;
    // A boss group that runs longer than the crowd stretches the wave to one frame past its last
    // boss, so that none is cut off.
    for (const Group& boss : row.bosses) wave.end = std::max(wave.end, boss.last_frame() + 1);
    wave.groups.insert(wave.groups.begin(), row.bosses.begin(), row.bosses.end());
    return WaveTimeline(wave);
}

}  // namespace

int number_of(Wave it) { return rows().at(it).number; }

const std::vector<Group>& bosses(Wave it) { return rows().at(it).bosses; }

const WaveTimeline& timeline(Wave it) {
    // All timelines are built in the first call, so later calls only look one up.
    static const std::map<Wave, WaveTimeline> timelines = [] {
        std::map<Wave, WaveTimeline> all;
        for (const auto& [name, row] : rows()) all.emplace(name, timeline_of(row));
        return all;
    }();
    return timelines.at(it);
}

}  // namespace special_wave
