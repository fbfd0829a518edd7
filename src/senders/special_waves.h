// The waves that encounters and rushes share: each is the standard wave of its number, and its bosses.
#pragma once
#include "spawner/waves.h"

namespace special_wave {

// clang-format off
enum Wave {
    red_bully, blue_bully, green_bully, yellow_bully, big_bully, pink_bully, bully_rage,
    ufo, first_scout, second_scout, ufo_2, spirals, mothership,
    super, super_duper, super_villain, super_2,
    zudo, zudo_2, mighty_fist, mightiest_zudo,
    mother, queen, monster_mom, monster_queen,
    terrible_1, terrible_2, hidden_terrible, terrible_3, terrible_4,
    // Those of the rushes alone.
    super_and_terrible, zudo_and_mother, pink_and_scout, scout_and_super, spirals_and_terrible,
    villain_and_mom, zudo_and_queen, demon, true_horror,
};
// clang-format on

int number_of(Wave);
const std::vector<Group>& bosses(Wave);
const WaveTimeline& timeline(Wave);

}  // namespace special_wave
