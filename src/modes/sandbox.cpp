// The sandbox: money and lives never run out, nothing is earned, and nobody comes unless the player calls
// him.
#include "career/texts.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "modes/kinds.h"
#include "towers/shared/pickups.h"

namespace {

void keep_full(Game& g, Instance&) {
    g.life = 999'999;
    g.money = 9'999'999;
}

void open_sandbox(Game& g, Instance& sender) {
    g.sandbox = 1;
    keep_full(g, sender);
}

// With autostart, every frame of an empty track counts as a wave that is passed.
void count_idle_frame(Game& g, Instance& sender) {
    if (g.autostart == 1 && cleared(g)) own<Sending>(sender).afterwave = Sending::unpaid;
}

// Nurses would drop them without end. The oldest stay, so that they can be picked up.
void cap_hearts(Game& g, Instance&) {
    constexpr int most = 30;
    for (const Kind* kind : {&Health_Heart, &Divine_Heart})
        for (int n = 0; Instance & heart : g.all(*kind))
            if (++n > most) g.destroy(heart);
}

// Only the seven oldest families take a sandbox over, and only with their first four tiers.
const Kind* encounter_instead(const Game& g) {
    constexpr Boss youngest = Boss::lol;
    constexpr int top_tier = 4;
    const Encounter* here = encounter_on(static_cast<int>(g.track));
    if (!here || here->boss > youngest || tiers_of(*here) < top_tier) return nullptr;
    if (g.tier(here->boss) <= top_tier) return boss_sender(g);
    return here->boss == Boss::bully ? sender_of(*here, top_tier) : nullptr;
}

std::string name_of_mode(const Game& g) { return text(g, "mode_sandbox"); }
std::string how_to_begin(const Game& g) { return text(g, "sandbox_goal"); }

}  // namespace

const Kind Sandbox_Go =
    sender("Sandbox_Go",
           {.outset = {.stronger = 0.25, .speed = 1, .income = 0},
            .prepare = open_sandbox,
            .speeds = {1, 2, 4},
            .every_frame = {keep_full, count_idle_frame},
            .payout = {after_wave_refresh, cap_hearts, pay_bonus_cash, score_wave, skip_wave, pay_interest},
            .interest_cap = uncapped,
            .skip_limit = 88,
            .successor = encounter_instead,
            .shown = {.goal = how_to_begin, .result = name_of_mode}});
