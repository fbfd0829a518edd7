// The rushes: bosses of many families in one run, which is the same for everybody, whatever he has chosen.
#include "senders/rushes.h"

#include "bosses/defeat.h"
#include "bosses/kinds.h"
#include "career/progress.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "senders/boss_sender.h"

#include <algorithm>

namespace {

using namespace special_wave;

// The rules belong to the kind that began the run, which need not be the kind of the sender passed
// in.
const SenderRow& rules_of_rush(const Instance& sender) { return *find_row<SenderRow>(begun_by(sender)); }

// Without bosses, everybody has to fall.
bool all_have_fallen(const Game& g, const SenderRow& rush) {
    // A last boss wave of 0 means a rush without bosses. Both tests ask for a wave beyond the last
    // one: if the last boss comes in wave 42, an empty field during wave 42 does not win yet,
    // because he may still be on his way.
    const double last = last_boss_wave(rush);
    return last > 0 ? g.wave > last && g.count(Bounty) == 0 : g.wave > rush.last_wave && g.count(Flonk) == 0;
}

// It stays when the sender makes way for endless play, in which a rush can still be won.
const Kind Rush_Referee{.name = "Rush_Referee", .step = [](Game& g, Instance&) {
                            // Looks up the rules anew in each step through the first Wave_Sender,
                            // so one must exist for as long as the referee does.
                            if (all_have_fallen(g, rules_of_rush(*g.first(Wave_Sender)))) win_encounter(g);
                        }};

// Has the form of a sender's event, so that begin_rush can call it and without_bosses can hand it
// over as its prepare step.
void call_referee(Game& g, Instance&) { g.create(Rush_Referee, 0, 0); }

// Only the first is the game of its track, and sets the records there. None introduces anybody.
void begin_rush(Game& g, Instance& sender) {
    g.flonkinfo = 0;
    // reward() later files the milestone under trackselect, so this line decides which track gets
    // the record.
    if (g.is(sender, Super_Bounty_Go_I)) g.trackselect = g.track;
    call_referee(g, sender);
}

void reward(Game& g, Instance& sender) {
    // Comes before the check of the track, so the mission counts even where no record is kept.
    // Turbo_Bounty_Go_I has no mission and passes over this.
    if (const MissionStep* step = mission_of(begun_by(sender)))
        complete_mission(g.career, step->mission, step->value);
    if (!on_track(g)) return;
    double& mastered = g.career.milestone[static_cast<int>(g.trackselect)];
    // Keeps the better of the two, so a shorter rush never lowers a milestone already reached.
    mastered = std::max(mastered, rules_of_rush(sender).last_wave);
}

// Swaps the common wage for the one that goes by the milestones, wherever it stands in the payout.
// A payout without it stays as it is. The reward of the row is replaced, not added to.
void amend(SenderRow& row) {
    std::ranges::replace(row.payout, &earn_wage, Event{earn_wave<&Career::milestone>});
    row.reward = reward;
}

// These two are not won any more once the player goes on for ever.
void amend_please_no(SenderRow& row) {
    // This function takes the place of amend in the plan, so it has to call it itself, or the wage
    // and the reward would be left out.
    amend(row);
    row.only_once_won = true;
}

// Rushes differ only in money and lives at the outset. The other four values are the same for all
// that use this, and a change here reaches every one of them.
constexpr Outset with(double money, double lives) {
    return {.money = money, .lives = lives, .toughness = 0.8, .stronger = 0, .speed = 0.8, .faster = 0};
}

// The plan is a copy. Its begins, its amends and outset.apart are overwritten here, so setting
// them in a plan below has no effect; another amends goes in as the third argument.
Kind rush(const char* name, Plan plan, void (*amends)(SenderRow&) = amend) {
    plan.outset.apart = true;
    plan.begins = begin_rush;
    plan.amends = amends;
    return encounter(name, plan);
}

const RoomRule ace_room{.room = "Ace_Challenge", .life = 600};

// The waves alone, all ninety of them.
SenderRow without_bosses() {
    // Does not pass through rush(), so what it shares with the others is set by hand: the run
    // apart and the referee. begin_rush and amend do not apply to it.
    SenderRow row = back_to_back(from_1);
    row.outset.apart = true;
    row.prepare = call_referee;
    row.shown.best = nullptr;
    return row;
}

}  // namespace

// The four numbered rushes climb evenly: from each to the next 190 more money, 50 more lives and
// 0.1 more cash_factor.
const Kind Super_Bounty_Go_I =
    rush("Super_Bounty_Go_I", {.outset = with(1240, 300),
                               .cash_factor = 1.6,
                               .specials = {big_bully, ufo, super_and_terrible, zudo_and_mother},
                               .rooms = {ace_room}});

// The specials are names from the table of special waves, which gives their numbers: here 17, 19,
// 21, 23, 25, 30, 35, 37, 39 and 40. No two in one list may fall on the same wave, which is why
// bosses that share one have a joined name such as scout_and_super.
const Kind Super_Bounty_Go_II =
    rush("Super_Bounty_Go_II", {.outset = with(1430, 350),
                                .cash_factor = 1.7,
                                .specials = {red_bully, blue_bully, green_bully, yellow_bully, pink_and_scout,
                                             scout_and_super, ufo_2, zudo_2, queen, terrible_2}});

const Kind Super_Bounty_Go_III = rush(
    "Super_Bounty_Go_III", {.outset = with(1620, 400),
                            .cash_factor = 1.8,
                            .specials = {red_bully, blue_bully, green_bully, yellow_bully, demon,
                                         spirals_and_terrible, villain_and_mom, mighty_fist, terrible_3}});

// The specials fall on waves 17 to 45, and terrible_4 is the last of them.
const Kind Super_Bounty_Go_IV =
    rush("Super_Bounty_Go_IV",
         {.outset = with(1810, 450),
          .cash_factor = 1.9,
          .specials = {red_bully, blue_bully, green_bully, yellow_bully, true_horror, second_scout, super_2,
                       zudo_and_queen, bully_rage, mothership, terrible_4}});

// Places single bosses by wave instead of naming special waves. Two may share a wave, as the two
// in 35 do.
const Kind Turbo_Bounty_Go_I = rush(
    "Turbo_Bounty_Go_I",
    {.outset = with(1300, 300),
     .cash_factor = 1.6,
     .bosses = {comes(27, Flying_Flonk), comes(30, Clown_Flonk), comes_at(32, Track_Crawler, from_the_left),
                comes(35, Blooming_Flonk), comes(35, Knight_Flonk), comes(42, tDoM)},
     .worms = {{25, plain_worm}},
     .rooms = {ace_room}});

const Kind Please_No_Bounty_Go_I = rush(
    "Please_No_Bounty_Go_I",
    {.outset = with(1300, 500),
     .cash_factor = 2.2,
     .bosses = {comes(20, Big_Bully_Flonk), comes(25, UFO_Flonk), comes(27, Flying_Flonk),
                comes(30, Super_Flonk), comes(30, Terrible_1), comes_at(32, Track_Crawler, from_the_left),
                comes(33, Clown_Flonk), comes(35, Blooming_Flonk), comes(36, Mighty_Zudo),
                comes(36, The_Mother), comes(40, Knight_Flonk), comes(42, tDoM)},
     .worms = {{25, plain_worm}},
     .rooms = {ace_room}},
    amend_please_no);

// Uses both ways at once: the special waves bring the coloured bullies and the ring of saucers,
// the list below brings single bosses. The two Widow_Flonks of wave 52 differ only in where they
// enter.
const Kind Please_No_Bounty_Go_IV =
    rush("Please_No_Bounty_Go_IV",
         {.outset = with(3000, 500),
          .cash_factor = 3,
          .specials = {red_bully, blue_bully, green_bully, yellow_bully, spirals},
          // clang-format off
          .bosses = {comes(30, Big_Rage_Flonk), comes(30, Flying_Flonk),
                     comes(30, DDT_Terrible), comes(31, DDT_Terrible), comes(32, DDT_Terrible),
                     comes(33, Clown_Flonk), comes(35, Blooming_Flonk), comes(35, Super_Flonk_2),
                     comes(39, Mothership),
                     comes(40, Big_Bully_Rage), comes(40, Mightiest_Zudo), comes(40, Monster_Queen),
                     comes(42, Almighty_Flonk), comes_at(44, Widow_Flonk, from_the_left),
                     comes(45, Terrible_4), comes(45, Demon_Clown_II), comes(45, Eternal_Spring_Flonk),
                     comes(48, tDoM_Phase_Zero), comes(50, Parade_Flonk),
                     comes_at(52, Widow_Flonk, {0, 40}), comes_at(52, Widow_Flonk, {0, 440})},
          // clang-format on
          .worms = {{25, {&Lead_Worm_Flonk, 80, 9500, 2}},
                    {40, {&Lumbo_Worm_Flonk, 75, 30500, 4}},
                    {45, {&Titanium_Worm_Flonk, 70, 35500, 5}}},
          .rooms = {ace_room}},
         amend_please_no);

// Made straight from a finished row, since there is no plan of bosses to turn into one.
const Kind Bounty_Go = sender("Bounty_Go", without_bosses());

// Kinds are told apart by their address, so only these very objects are found, not copies. Where
// only the mission is given, the value to reach is 1.
const MissionStep* mission_of(const Kind& rush) {
    static constexpr std::pair<const Kind*, MissionStep> missions[] = {
        {&Super_Bounty_Go_I, {7}},   {&Super_Bounty_Go_II, {8}},        {&Super_Bounty_Go_III, {9}},
        {&Super_Bounty_Go_IV, {10}}, {&Please_No_Bounty_Go_I, {11, 1}}, {&Please_No_Bounty_Go_IV, {11, 4}}};
    // The reference matters: the address handed back is that of the entry in the static table,
    // which lasts, and not of a copy in the loop.
    for (const auto& [sender, step] : missions)
        if (sender == &rush) return &step;
    return nullptr;
}
