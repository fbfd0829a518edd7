/*
 * Builds the list of runs a player can choose against bosses, each an Outing with its picture, its
 * choice, its reward and two tests on the career: whether it is open and whether it is won. Boss
 * tiers are made first from the boss tables, then chained so that one opens on the win of another.
 * Tower rooms are altered copies of boss tiers or of the first rush, so building them builds those
 * lists too. Each list is a local static, filled on the first call and constant from then on,
 * which is why references and pointers into it can be kept.
 */
#include "senders/outings.h"

#include "bosses/boss.h"
#include "career/rewards.h"
#include "challenges/kinds.h"
#include "modes/encounters.h"
#include "senders/rushes.h"
#include "tracks/track.h"

#include <algorithm>
#include <stdexcept>

namespace {

// It is won with that step of a mission.
Outing on_mission(Outing it, MissionStep step) {
    // A career that stands just before this step: for the step {11, 4} it holds 3 in place 11, for
    // a plain {7} it holds 0. The reward is worked out against it, not against an empty career.
    Career ready;
    ready.specialmission[step.mission] = step.value - 1;
    it = paying(
        it, [=](Career& career) { complete_mission(career, step.mission, step.value); }, ready);
    // The test is "at least", so a later step of the same mission counts the earlier ones as won.
    // The lambda copies the step, because the parameter is gone when the test runs.
    it.won = [=](const Career& career) { return career.specialmission[step.mission] >= step.value; };
    return it;
}

// Copies the win test of the earlier outing as it stands now, so that one must have its won set
// before it is passed in. An opens already set in the second outing is replaced.
Outing after(const Outing& earlier, Outing it) {
    it.opens = earlier.won;
    return it;
}

// --- the tiers of a track

Outing facing(const Kind& boss, const Choice& choice) {
    // A missing title throws while the list is being built, so the mistake shows at the first call
    // and not when the card is drawn.
    const BossRow& row = *find_row<BossRow>(boss);
    if (!row.title) throw std::logic_error(std::string(boss.name) + " has a card, but no title");
    Outing it{Outing::boss_tier, row.title, &row.sprite, choice};
    // The family covers all its bosses at once, while Mothership is picked out of the ufo family
    // by its address. A copy of that kind would not match.
    it.bleeds = row.family == Boss::lol || &boss == &Mothership;
    return it;
}

// Finds the sender that brings this tier of the encounter and makes the choice that starts it on
// the encounter's track. The tier is also noted under the number of the boss family, so the order
// of the Boss enum matters here.
Choice at_tier(const Encounter& here, int tier) {
    const Kind* sender = sender_of(here, tier);
    if (!sender)
        throw std::logic_error("Tier " + std::to_string(tier) + " of track " + std::to_string(here.track) +
                               " has a card, but no sender like " + here.sender);
    Choice choice = sent_on(here.track, *sender);
    choice.boss_tier[static_cast<int>(here.boss)] = tier;
    return choice;
}

// A higher tier counts for those below it, whose bounties would be lost: so they come in their order.
BossCard family(Boss family, const char* text, std::initializer_list<const Kind*> bosses) {
    // The place in the list is the tier, counted from 1, so moving or removing a boss renumbers
    // those behind it. The same boss may stand there twice, as Track_Crawler does for tiers 1 and
    // 2.
    const Encounter& here = encounter_with(family);
    const int number = career_number(family);
    BossCard card{here.track, text, {}};
    for (int tier = 1; const Kind* boss : bosses) {
        Outing it = facing(*boss, at_tier(here, tier));
        it = paying(it, [=](Career& career) { pay_bounty(career, number, tier); });
        // Tier 1 opens with a bounty of 0, thus from the start. With a bounty of 2, tiers 1 and 2
        // are won, tier 3 is open and tier 4 is still closed. Capturing by value matters, since
        // tier goes on counting after the lambda is made.
        it.opens = [=](const Career& career) { return career.bounty[number] >= tier - 1; };
        it.won = [=](const Career& career) { return career.bounty[number] >= tier; };
        card.tiers.push_back(it);
        tier++;
    }
    return card;
}

// The twin who falls last decides, and one of them is worth less.
BossCard twins(BossCard card) {
    // Only tier 1 gets the deduction. The card must already hold a tier, because front() of an
    // empty vector is undefined.
    card.tiers.front().reward.unit_less = 1;
    return card;
}

// It pays at every defeat, and no career remembers it.
BossCard secret() {
    // Neither opens nor won is set here, so both keep what an Outing starts with, and the reward
    // is given outright instead of being worked out from a change in the career.
    Outing it = facing(Quib_Flonk, at_tier(*encounter_on(hideout_track), 1));
    it.reward = worth(pay_for_secret);
    return {hideout_track, "bosses_secret", {it}};
}

// The third step ends with the defeat of Vek.
BossCard moon_steps() {
    // All three steps belong to the one moon mission and differ in the value it must reach. The
    // sender is looked up by its name.
    auto step = [](int number, const Kind& boss, const char* sender) {
        return on_mission(facing(boss, sent_on(moon_track, needed_kind(sender))), {moon_mission, number});
    };
    // The first two are kept by name because each is needed twice, as an entry and as the one that
    // opens the next. Step 2 opens once the mission stands at 1, step 3 once it stands at 2.
    const Outing first = step(1, Lunatic_Flonk, "Moon_Go");
    const Outing second = after(first, step(2, Darkside_Blimp, "Moon_Go2"));
    return {moon_track, "bosses_moon", {first, second, after(second, step(3, Moon_God, "Moon_Go3"))}};
}

// --- the tower rooms

constexpr std::nullopt_t first_rush = std::nullopt;  // in place of a boss

// Says which existing fight a tower room borrows. An empty boss stands for the first rush, and
// tier then has no effect; otherwise tier counts from 1 within the card of that boss.
struct TowerRoom {
    Family family;
    std::optional<Boss> boss;
    int tier = 1;
    std::vector<Fixture> fixtures = {};
};

// The order of the rows becomes the order of tower_room_outings(). The boss and tier of each row
// must exist on a card of boss_cards().
const TowerRoom tower_rooms[] = {
    {Family::DM, Boss::mzudo, 1, {{&Supra_Mankey, {464, 80}}}},
    {Family::TS, Boss::ufo, 2},
    {Family::BM, Boss::flower, 2},
    {Family::SnM, Boss::bully, 1, {{&Challenge_Drones, {240, 176}}}},
    {Family::NM, Boss::mother, 2},
    {Family::BC, Boss::super, 2},
    {Family::MS, Boss::clown, 1, {{&Blockade_Challenge_Sub, {432, 240}}}},
    {Family::CT, Boss::lol, 2, {{&Challenge_Bomb, {304, 144}}}},
    {Family::GG, Boss::flower, 1},
    {Family::IM, Boss::flower, 2},
    {Family::MB, Boss::clown, 2},
    {Family::ME, Boss::ufo, 3, {{&Challenge_Contain, {592, 272}}, {&Challenge_Grid, {176, 208}}}},
    {Family::MA, first_rush},
    {Family::BCh, Boss::crawler, 1},
    {Family::MAl, Boss::bully, 2},
    {Family::MAp, Boss::bully, 2, {{&Super_Necro, {272, 208}}}},
    {Family::BT, Boss::ufo, 1},
    {Family::MV, Boss::bully, 1},
    {Family::ML, Boss::mother, 1},
    {Family::DG, Boss::horror, 1},
    {Family::SF, Boss::bully, 3},
    {Family::HP, Boss::mzudo, 3, {{&Support_Relief, {176, 80}}}},
    {Family::PM, Boss::crawler, 2},
    {Family::SuM, Boss::lol, 4},
};
// This compares the number of rows only. That no family stands twice, and that they keep their
// order, is up to whoever edits the table.
static_assert(std::size(tower_rooms) == families.size(), "Each family has one room");

// Gives a reference into one of the lists, so the caller copies before changing anything.
// Family::MA has no boss and gets the front of rush_outings(), so that entry must stay first
// there.
const Outing& fight_in(const TowerRoom& room) {
    if (room.boss == first_rush) return rush_outings().front();
    // Tiers count from 1 and the vector from 0: Family::ME with ufo and tier 3 takes index 2,
    // UFO_spiral. The index is not checked, so the table must stay within the card.
    return boss_card_on(encounter_with(*room.boss).track)->tiers[room.tier - 1];
}

// The run of its boss under another name: it opens with that one, and pays what that one pays.
Outing outing_of(const TowerRoom& room) {
    // The lambda below holds this row by reference, so it has to live as long as the list of
    // rooms.
    const FamilyRow& family = row(room.family);
    // A copy, so the boss card stays as it was. What is not overwritten below carries over, above
    // all opens and the rest of the reward.
    Outing it = fight_in(room);
    it.sort = Outing::tower_room;
    it.text = std::string("room_") + family.text;
    it.picture = needed_kind(family.tower).sprite;
    it.choice.room_name = family.challenge;
    it.choice.fixtures = room.fixtures;
    it.reward.special_path = room.family;
    // Replaces the win test of the borrowed fight: beating the boss elsewhere does not count as
    // winning the room, only the opened special path does.
    it.won = [&](const Career& career) { return career.opens_special(family.family, first_special_tier); };
    return it;
}

// --- the rushes

const Sprite Prison_Break_I_Icon{"Prison_Break_I_Icon"}, Prison_Break_II_Icon{"Prison_Break_II_Icon"},
    Prison_Break_III_Icon{"Prison_Break_III_Icon"}, Prison_Break_IV_Icon{"Prison_Break_IV_Icon"},
    Turbo_Rush_Icon{"Turbo_Rush_Icon"}, Please_No_Icon{"Please_No_Icon"}, God_Why_Icon{"God_Why_Icon"},
    No_Rest_Icon{"No_Rest_Icon"};

// The room falls back to the one a fresh Choice has, so a rush without a room of its own starts
// like an ordinary run.
Outing rush(const char* text, const Sprite& picture, const Kind& sender,
            std::string_view room = Choice{}.room_name) {
    const Outing it{Outing::rush, text, &picture, sent_on(prison_track, sender, room)};
    const MissionStep* step = mission_of(sender);
    // Super_Bounty_Go_I has mission 7 and goes through on_mission. Turbo_Bounty_Go_I and Bounty_Go
    // have none and come back with neither a reward nor a win test set here.
    return step ? on_mission(it, *step) : it;
}

}  // namespace

// An exception from facing() or at_tier() leaves the static unbuilt, and the next call tries
// again. vek_outing() keeps a static of its own, and this list holds a copy of it.
const std::vector<BossCard>& boss_cards() {
    static const std::vector<BossCard> all = {
        family(Boss::bully, "bosses_bully",
               {&Big_Bully_Flonk, &Big_Bully_Flonk_Pink, &Big_Rage_Flonk, &Big_Bully_Rage, &Rage_God}),
        family(Boss::ufo, "bosses_ufo", {&UFO_Flonk, &UFO_Flonk_2, &UFO_spiral, &Mothership}),
        family(Boss::super, "bosses_super",
               {&Super_Flonk, &Super_Duper_Flonk, &Super_Villain_Flonk, &Super_Flonk_2}),
        family(Boss::mzudo, "bosses_zudo", {&Mighty_Zudo, &Mighty_Zudo_2, &Mighty_Fist, &Mightiest_Zudo}),
        twins(family(Boss::horror, "bosses_horror",
                     {&Begotten_Flonk_A, &Darkness_Flonk_A, &Demon_Flonk_A, &True_Horror})),
        family(Boss::lol, "bosses_terrible",
               {&Terrible_1, &Terrible_2, &Terrible_3, &Terrible_4, &Emoji_God}),
        family(Boss::mother, "bosses_mother", {&The_Mother, &The_Queen, &Monster_Mom, &Monster_Queen}),
        family(Boss::clown, "bosses_clown",
               {&Clown_Flonk, &Joker_Flonk, &Demon_Clown, &Demon_Clown_II, &Trickster_God}),
        family(Boss::knight, "bosses_knight", {&Knight_Flonk, &White_Knight, &Paladin_Flonk, &Parade_Flonk}),
        family(Boss::crawler, "bosses_crawler", {&Track_Crawler, &Track_Crawler, &Widow_Flonk, &Widow_Flonk}),
        family(Boss::flower, "bosses_flower",
               {&Blooming_Flonk, &Blooming_Flonk, &Monkey_Eater, &Eternal_Spring_Flonk}),
        family(Boss::destroyer, "bosses_destroyer",
               {&tDoM, &tDoM_Phase_Two, &tDoM_Phase_Zero, &tDoM_Phase_Zero}),
        secret(),
        moon_steps(),
        {party_track, "bosses_vek", {vek_outing()}},
        family(Boss::worm, "bosses_worm",
               {&Worm_Flonk, &Jumbo_Worm_Flonk, &Lumbo_Worm_Flonk, &Titanium_Worm_Flonk}),
        family(Boss::flying, "bosses_flying", {&Flying_Flonk, &Higher_Flonk, &Awoken_Flonk, &Almighty_Flonk}),
    };
    return all;
}

// Takes the first card with this track, so two cards on one track would hide the second. The
// pointer stays good because the list never changes once built.
const BossCard* boss_card_on(int track) {
    const auto found = std::ranges::find(boss_cards(), track, &BossCard::track);
    return found == boss_cards().end() ? nullptr : &*found;
}

// The first call runs through fight_in() and so fills boss_cards() and rush_outings(). Neither of
// them may ever call this function, or its static would be entered again while still being built.
const std::vector<Outing>& tower_room_outings() {
    static const std::vector<Outing> all = [] {
        std::vector<Outing> rooms;
        for (const TowerRoom& room : tower_rooms) rooms.push_back(outing_of(room));
        return rooms;
    }();
    return all;
}

const std::vector<Outing>& rush_outings() {
    static const std::vector<Outing> all = [] {
        // Each is made without a condition first and then chained below. after() reads only the
        // win test of the earlier one, so it does not matter that the plain second is passed on
        // and not its chained form.
        const Outing first = rush("rush_1", Prison_Break_I_Icon, Super_Bounty_Go_I, "Prison_Break_I"),
                     second = rush("rush_2", Prison_Break_II_Icon, Super_Bounty_Go_II, "Prison_Break_II"),
                     third = rush("rush_3", Prison_Break_III_Icon, Super_Bounty_Go_III, "Prison_Break_III"),
                     fourth = rush("rush_4", Prison_Break_IV_Icon, Super_Bounty_Go_IV, "Prison_Break_IV"),
                     please_no = rush("rush_please_no", Please_No_Icon, Please_No_Bounty_Go_I),
                     god_why = rush("rush_god_why", God_Why_Icon, Please_No_Bounty_Go_IV, "God_Why_Tier_4");
        // The second rush opens when mission 7 stands at 1. The two please-no rushes share mission
        // 11: the harder one opens at 1 and is won at 4.
        return std::vector{first,
                           after(first, second),
                           after(second, third),
                           after(third, fourth),
                           rush("rush_turbo", Turbo_Rush_Icon, Turbo_Bounty_Go_I),
                           please_no,
                           after(please_no, god_why),
                           rush("rush_no_rest", No_Rest_Icon, Bounty_Go)};
    }();
    return all;
}

// The first way to him leads over the moon. Who has beaten him may come straight back.
const Outing& vek_outing() {
    static const Outing vek = [] {
        const Outing it = on_mission(facing(Flonk_Vek_Phase_1, sent_on(party_track, needed_kind("Vek_Go"))),
                                     {moon_mission, 3});
        // Opens and won become the same test, the moon mission at 3, so the outing is closed until
        // its own goal has been reached by way of the third moon step.
        return after(it, it);
    }();
    return vek;
}
