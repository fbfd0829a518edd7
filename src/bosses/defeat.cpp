#include "bosses/defeat.h"

#include "bosses/boss.h"
#include "career/rewards.h"
#include "core/panels.h"
#include "tracks/track.h"

namespace {

struct Claim {
    const BossRow* beaten = nullptr;
    int tier = 0;
};

bool undecided(const Game& g) { return g.outcome == Outcome::open && g.life > 0; }

// The tier that is paid for it in this run; none: it decides nothing here.
std::optional<int> tier_decided(const Game& g, const BossRow& row) {
    const Defeat& rule = row.defeat;
    if (rule.decides == Defeat::nothing || (rule.unless && rule.unless(g))) return {};
    const int tier = rule.decides == Defeat::any_tier ? row.tier : static_cast<int>(g.tier(*row.family));
    return decides_tier(row, tier) ? std::optional(tier) : std::nullopt;
}

void pay(Game& g, const Claim& claim) {
    const BossRow& row = *claim.beaten;
    if (row.defeat.reward)
        row.defeat.reward(g);
    else
        pay_bounty(g.career, career_number(*row.family), claim.tier);
    if (row.family) g.boss_tier[static_cast<int>(*row.family)] = 0;
}

// The one test for a winner. It comes at the end of a frame, when the exit has charged whoever got through
// and every boss has made its heirs, and so it holds in whichever order they die.
void judge(Game& g, Instance& verdict) {
    const Claim claim = own<Claim>(verdict);
    const Kind* others = claim.beaten->defeat.outlasted_by;
    if (others && g.count(*others) > 0) return;
    g.destroy(verdict);
    if (!undecided(g)) return;
    pay(g, claim);
    win_encounter(g);
}

const Kind Verdict{.name = "Verdict", .end_step = judge};

bool is_last_of_rush(const Game& g, const Defeat& rule) {
    const int others = g.count(Bounty) - 1;  // who dies still counts itself
    return rule.rush_wave > 0 && g.wave >= rule.rush_wave && others <= rule.company;
}

// A rush brings tiers that the player has not reached yet. Paid early, they would close those below them.
bool is_next_tier(const Game& g, const BossRow& row) {
    return g.career.bounty[career_number(*row.family)] >= row.tier - 1;
}

}  // namespace

bool decides_tier(const BossRow& row, int tier) {
    const Defeat& rule = row.defeat;
    const int lowest = rule.decides == Defeat::up_to_its_tier ? rule.from_tier : row.tier;
    return rule.decides != Defeat::nothing && tier >= lowest && tier <= row.tier;
}

void defeat(Game& g, Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    const std::optional<int> tier = tier_decided(g, row);
    if (!tier || g.sandbox == 1 || !undecided(g)) return;
    const Claim claim{&row, *tier};
    if (!in_rush(g))
        own<Claim>(g.create(Verdict, 0, 0)) = claim;
    else if (is_last_of_rush(g, row.defeat) && is_next_tier(g, row))
        pay(g, claim);
}

int bosses_to_beat(const Game& g) {
    const Instance* leader = leading_boss(g);
    if (!leader || in_rush(g)) return g.count(Bounty);
    const Kind* others = row_of<BossRow>(*leader).defeat.outlasted_by;
    return others ? g.count(*others) : 1;
}

void win_encounter(Game& g) {
    if (!undecided(g)) return;
    raise_special_counter(g.career, g.room_name);
    win_early(g);
}

bool in_rush(const Game& g) { return g.track == prison_track; }

bool in_last_rush(const Game& g) { return g.room_name == "God_Why_Tier_4"; }
