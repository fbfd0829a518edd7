// The cards of all runs against bosses: the tiers that a track offers, the tower rooms and the rushes.
#pragma once
#include "modes/outing.h"

struct BossCard {  // in the set-up of a track
    int track;
    std::string text;           // the key of its name; "_rule" behind it tells what these bosses do
    std::vector<Outing> tiers;  // each with the name and the picture of its boss, and no rule of its own
};

const std::vector<BossCard>& boss_cards();  // the families, the secret one, the moon and Vek
const BossCard* boss_card_on(int track);    // nullptr: there is no boss to choose

const std::vector<Outing>& tower_room_outings();  // in the order of the families
const std::vector<Outing>& rush_outings();

const Outing& vek_outing();
