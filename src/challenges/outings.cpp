/*
 * Lists the trials and races that the player can choose, each with its text, picture, sender and
 * prize. Small builders make the entries: trial and race fill in the basics, hunt adds a bounty
 * and its condition, and recorded wraps any of them to read its result from the career. The
 * functions stored in an outing receive the career when they are called, so one static list serves
 * every career.
 */
#include "challenges/outings.h"

#include "bosses/boss.h"
#include "career/rewards.h"
#include "challenges/kinds.h"
#include "core/sender.h"
#include "modes/kinds.h"

namespace {

const Sprite Savings_Icon{"Savings_Icon"}, Menagerie_Icon{"Menagerie_Icon"}, Stampede_Icon{"Stampede_Icon"},
    Slog_Icon{"Slog_Icon"}, Siege_Icon{"Siege_Icon"}, Three_Capes_Icon{"Three_Capes_Icon"},
    Long_Haul_Icon{"Long_Haul_Icon"}, Bad_Dream_Icon{"Bad_Dream_Icon"};
const Sprite Warm_Up_Icon{"Warm_Up_Icon"}, One_Family_Icon{"One_Family_Icon"},
    Leaky_Purse_Icon{"Leaky_Purse_Icon"}, Sprint_Icon{"Sprint_Icon"}, Sundown_Icon{"Sundown_Icon"},
    Hard_Times_Icon{"Hard_Times_Icon"}, Blur_Icon{"Blur_Icon"};

// The sender needs a SenderRow, as the result is used without a test for null. Its challenge
// number is the index into the career's records.
int number_of(const Outing& it) {
    return static_cast<int>(find_row<SenderRow>(*it.choice.sent_by)->outset.challenge);
}

Outing trial(const char* text, const Sprite& picture, const Choice& choice,
             Outing::Prize prize = challenge_prize) {
    return {Outing::trial, text, &picture, choice, prize};
}

// It pays the bounty of its last boss, which would close the tiers below: so those have to be beaten first.
Outing hunt(const char* text, const Sprite& picture, const Choice& choice) {
    // Needs a sender with at least one boss, and the last one must have a BossRow: family and tier
    // come from there, not from the list below.
    const BossRow& boss = *find_row<BossRow>(*find_row<SenderRow>(*choice.sent_by)->bosses.back().beside);
    const int family = career_number(*boss.family), tier = boss.tier;
    Outing it =
        paying(trial(text, picture, choice), [=](Career& career) { pay_bounty(career, family, tier); });
    // A boss of tier 3 opens once the family's bounty stands at 2 or more. Tier 1 has nothing
    // before it and stays without a condition.
    if (tier == 1) return it;
    it.after = {*boss.family, tier - 1};
    it.opens = [=](const Career& career) { return career.bounty[family] >= tier - 1; };
    return it;
}

Outing race(const char* text, const Sprite& picture, const Choice& choice) {
    return {Outing::against_the_clock, text, &picture, choice, challenge_prize};
}

// The career keeps its record under its number.
Outing recorded(Outing it) {
    // Copied into the functions below, which outlive this call. Trials and races are kept in
    // separate records, so the same number can stand for one of each; only races also have a time
    // to show.
    const int number = number_of(it);
    if (it.sort == Outing::trial) {
        it.won = [=](const Career& career) { return career.challenge[number] > 0; };
    } else {
        it.won = [=](const Career& career) { return has_won_race(career, number); };
        it.time_left = [=](const Career& career) { return career.time_challenge[number]; };
    }
    return it;
}

}  // namespace

const std::vector<Outing>& challenge_outings() {
    // Entries without recorded get no test for a win from here. The empty braces in the bad
    // dream's entry replace the default prize, which the other plain trials receive.
    static const std::vector<Outing> all = {
        recorded(trial("trial_savings", Savings_Icon, sent_on(14, Challenge_1_Go))),
        recorded(trial("trial_menagerie", Menagerie_Icon, sent_on(26, Challenge_2_Go))),
        recorded(trial("trial_stampede", Stampede_Icon, sent_on(27, Challenge_3_Go))),
        recorded(trial("trial_slog", Slog_Icon, sent_on(3, Challenge_4_Go))),
        recorded(hunt("trial_siege", Siege_Icon, sent_on(4, Challenge_5_Go, "Challenge_5_Room"))),
        recorded(
            hunt("trial_three_capes", Three_Capes_Icon, sent_on(23, Challenge_6_Go, "Challenge_6_Room"))),
        trial("trial_long_haul", Long_Haul_Icon, sent_on(5, Challenge_Impo_Bsic)),
        trial("trial_bad_dream", Bad_Dream_Icon, sent_on(7, object1680), {}),

        race("race_warm_up", Warm_Up_Icon, sent_on(1, Time_Challenge_Basic)),
        recorded(race("race_one_family", One_Family_Icon, sent_on(17, TChallenge_1_Go))),
        recorded(race("race_leaky_purse", Leaky_Purse_Icon, sent_on(10, TChallenge_2_Go))),
        recorded(race("race_sprint", Sprint_Icon, sent_on(2, TChallenge_3_Go))),
        recorded(race("race_sundown", Sundown_Icon, sent_on(8, TChallenge_4_Go))),
        recorded(race("race_hard_times", Hard_Times_Icon, sent_on(4, TChallenge_5_Go))),
        recorded(race("race_blur", Blur_Icon, sent_on(18, TChallenge_6_Go))),
    };
    return all;
}
