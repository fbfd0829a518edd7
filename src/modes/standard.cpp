// The standard game: ninety waves on a track, then the offer to go on for ever.
#include "career/progress.h"
#include "core/goodies.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "core/sender.h"
#include "modes/standard_waves.h"

#include <algorithm>

namespace {

void send_timeline(Game& g, Instance& sender, Start) {
    constexpr std::array shown = {6, 8, 12, 16, 20, 23, 30, 32, 40, 57, 59, 70, 78, 83};
    if (g.flonkinfo == 1 && std::ranges::count(shown, g.wave)) slide_in(g, Flonks_Indicator);
    g.play(sender, standard_timeline(static_cast<int>(g.wave)), 1 + g.wavesqueeze);
}

void enter_standard_mode(Game& g, Instance&) { g.challenge = 0; }

void celebrate(Game& g, Instance&) {
    if (g.wave == 91) slide_in(g, Victory);
}

struct Encounter {
    int track;
    Boss boss;
    int tiers;
    const char* sender;  // of the first tier; the others are numbered from 2
};
constexpr Encounter encounters[] = {
    {1, Boss::bully, 5, "Bully_Go"},      {4, Boss::mzudo, 4, "Mighty_Zudo_Go"},
    {7, Boss::horror, 4, "Begotten_Go"},  {2, Boss::ufo, 4, "UFO_Go"},
    {3, Boss::super, 4, "Super_Go"},      {10, Boss::mother, 4, "Mother_Go"},
    {9, Boss::lol, 5, "LUL_Go"},          {14, Boss::clown, 5, "Clown_Go"},
    {18, Boss::crawler, 4, "Crawler_Go"}, {19, Boss::flower, 4, "Blooming_Go"},
    {20, Boss::destroyer, 4, "tDoM_Go"},  {29, Boss::flying, 4, "Flying_Go"},
    {17, Boss::knight, 4, "Knight_Go"},   {27, Boss::worm, 4, "Worm_Go"},
};

// A track with a boss is played by that boss's own sender.
const Kind* boss_sender(const Game& g) {
    if (g.track == 16) return kind_named("Super_Bounty_Go_I");
    if (g.track == 22 && g.tier(Boss::bully) >= 1) return kind_named("Secret_Go");
    for (const Encounter& encounter : encounters) {
        if (encounter.track != g.track) continue;
        double tier = g.tier(encounter.boss);
        if (encounter.boss == Boss::bully) tier = std::min(tier, 5.0);
        if (tier < 1 || tier > encounter.tiers) return nullptr;
        std::string name = encounter.sender;
        return kind_named(tier == 1 ? name : name + std::to_string(static_cast<int>(tier)));
    }
    return nullptr;
}

const SenderRow standard{.send = send_timeline,
                         .last_wave = 90,
                         .steps_first = true,
                         .every_frame = {enter_standard_mode},
                         .payout = {refresh_towers, pay_wave_cash, pay_bonus_cash, score_wave, pay_last_wave,
                                    earn_wave<&Career::milestone>, earn_wave<&Career::milestone>, celebrate,
                                    skip_wave, hold_one_life, pay_interest, scr_Goodie_Use},
                         .freeplay = &Freeplay_Go,
                         .successor = boss_sender};

}  // namespace

const Kind Go = sender("Go", standard);
