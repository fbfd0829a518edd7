// The senders that take a track over from the standard game, family by family and tier by tier. None of them
// wins its run: the end of its last boss does.
#include "bosses/kinds.h"
#include "enemies/kinds.h"
#include "screens/kinds.h"
#include "senders/boss_sender.h"
#include "senders/overlays.h"

#include <algorithm>

namespace {

using namespace special_wave;

// --- bullies. The last one hides on a track of its own.

const Kind bullies[] = {
    encounter("Bully_Go",
              {.outset = from_10,
               .specials = {big_bully},
               .rooms = {{.room = "Village_Challenge",
                          .life = 200,
                          .money = 35000,
                          .bpower = 0.6,
                          .bosses = {{.wave = 20, .beside = &Big_Bully_Flonk_Yellow, .amount = 5}}}}}),
    encounter("Bully_Go2", {.outset = from_10,
                            .specials = {red_bully, blue_bully, green_bully, yellow_bully, pink_bully},
                            .rooms = {{.room = "Apprentice_Challenge", .life = 369},
                                      {.room = "Alchemist_Challenge", .life = 569}}}),
    encounter("Bully_Go3",
              {.outset = from_10,
               .specials = {red_bully, blue_bully, green_bully, yellow_bully},
               .bosses = {comes(30, Big_Rage_Flonk, 1)},
               .rooms = {{.room = "Spactory_Challenge", .life = 1000, .money = 3000, .bspeed = 0.7}}}),
    encounter("Bully_Go4", {.outset = from_10,
                            .specials = {red_bully, blue_bully, green_bully, yellow_bully, bully_rage},
                            .bosses = {comes(30, Big_No_Win, 1)}}),
    encounter("Bully_Go5", {.outset = from_10,
                            .specials = {red_bully, blue_bully, green_bully, yellow_bully},
                            .bosses = {comes(30, Big_No_Win, 1), comes(45, Rage_God, 100)}}),
    encounter("Secret_Go", {.outset = from_1,
                            .bosses = {comes(37, Quib_Flonk)},
                            .rooms = {{.room = "Sub_Challenge", .life = 500}}}),
};

// Special waves carry their own numbers, so none are given here: when such a wave is due, `send`
// plays its timeline instead of the standard one. In Farm_Challenge three values are replaced,
// while bspeed, which is not named, stays as it was.
const Kind ufos[] = {
    encounter("UFO_Go", {.outset = from_10,
                         .specials = {ufo},
                         .rooms = {{.room = "Farm_Challenge", .life = 200, .money = 20000, .bpower = 0.2}}}),
    encounter("UFO_Go2", {.outset = from_10, .specials = {first_scout, second_scout, ufo_2}}),
    encounter("UFO_Go3", {.outset = from_10, .specials = {spirals}}),
    encounter("UFO_Go4", {.outset = from_10, .specials = {second_scout, mothership}}),
};

// Without room rules, rule_in finds the empty rule, and the run starts alike in all rooms.
const Kind supers[] = {
    encounter("Super_Go", {.outset = from_15, .specials = {super}}),
    encounter("Super_Go2", {.outset = from_15, .specials = {super_duper}}),
    encounter("Super_Go3", {.outset = from_15, .specials = {super_villain}}),
    encounter("Super_Go4", {.outset = from_15, .specials = {super_2}}),
};

// A room may change a single value: Heli_Challenge sets money to 1500 and leaves lives, bspeed and
// bpower alone.
const Kind zudos[] = {
    encounter("Mighty_Zudo_Go", {.outset = from_20, .specials = {zudo}}),
    encounter("Mighty_Zudo_Go2", {.outset = from_20, .specials = {zudo_2}}),
    encounter(
        "Mighty_Zudo_Go3",
        {.outset = from_20, .specials = {mighty_fist}, .rooms = {{.room = "Heli_Challenge", .money = 1500}}}),
    encounter("Mighty_Zudo_Go4", {.outset = from_20, .specials = {mightiest_zudo}}),
};

// Just the first tier has a room rule. It belongs to that encounter, so the other tiers would
// start in Mortar_Challenge with their plain outset.
const Kind mothers[] = {
    encounter(
        "Mother_Go",
        {.outset = from_20,
         .specials = {mother},
         .rooms = {{.room = "Mortar_Challenge", .life = 800, .money = 7000, .bspeed = 0.8, .bpower = 0.65}}}),
    encounter("Mother_Go2", {.outset = from_20, .specials = {queen}}),
    encounter("Mother_Go3", {.outset = from_20, .specials = {monster_mom}}),
    encounter("Mother_Go4", {.outset = from_20, .specials = {monster_queen}}),
};

// --- the horrors hang in their chains from the start, and the waves are slow

Kind horrors(const char* name, std::initializer_list<const Kind*> chained, std::vector<RoomRule> rooms = {}) {
    // Worked on as a copy, so the slower speed below does not touch from_10 or the other families
    // that use it. Money 3000 and wave 10 remain.
    Plan plan{.outset = from_10, .rooms = std::move(rooms)};
    plan.outset.speed = 0.8;
    // Wave 0 stands for the start. `prepare` brings these bosses once, before the first wave, and
    // boss_waves leaves them out, because there is no wave to mark for them.
    for (const Kind* horror : chained) plan.bosses.push_back(comes(from_the_start, *horror, 1));
    return encounter(name, plan);
}

// The order in `prepare` matters for Dartling_Challenge: the chained ones are born first, and
// bspeed becomes 0.65 after that, so it does not slow them.
const Kind chained_sets[] = {
    horrors("Begotten_Go", {&Begotten_Flonk_A, &Begotten_Flonk_B},
            {{.room = "Dartling_Challenge", .money = 4000, .bspeed = 0.65}}),
    horrors("Begotten_Go2", {&Non_Main_Chain_A, &Non_Main_Chain_B, &Darkness_Flonk_A, &Darkness_Flonk_B}),
    horrors("Begotten_Go3", {&Non_Main_Chain_A, &Non_Main_Chain_B, &Demon_Flonk_A, &Demon_Flonk_B}),
    horrors("Begotten_Go4", {&Non_Main_Chain_A, &Non_Main_Chain_B, &Non_Demon_A, &Non_Demon_B, &True_Horror}),
};

// --- the terrible ones

const RoomRule super_room{.room = "Super_Challenge", .life = 3000, .money = 12500};

// super_room must stay above this table, since the constants of a file that need code to run are
// set up from top to bottom. The fifth tier mixes both ways: hidden_terrible replaces a standard
// wave, while the bosses on waves 35 to 50 come on top of whatever is played. Its begins runs
// before anything else in `prepare`.
const Kind terribles[] = {
    encounter("LUL_Go", {.outset = from_15, .specials = {terrible_1}}),
    encounter("LUL_Go2", {.outset = from_15, .specials = {terrible_2}}),
    encounter("LUL_Go3", {.outset = from_15, .specials = {hidden_terrible, terrible_3}}),
    encounter("LUL_Go4",
              {.outset = from_15, .specials = {hidden_terrible, terrible_4}, .rooms = {super_room}}),
    encounter("LUL_Go5", {.outset = from_15,
                          .specials = {hidden_terrible},
                          .bosses = {comes(35, DDT_Terrible, 100), comes(36, DDT_Terrible, 100),
                                     comes(37, DDT_Terrible, 100), comes(40, HTA_Terrible, 100),
                                     comes(45, HTA_Terrible, 100), comes(50, Emoji_God, 100)},
                          .rooms = {super_room},
                          .begins = let_the_crowd_jeer}),
};

// With no special waves, the standard waves are all played and the clowns come in addition. The
// same boss may be listed more than once, as in Clown_Go5, where Clown_Flonk comes on waves 30, 40
// and 41.
const Kind clowns[] = {
    encounter("Clown_Go", {.outset = from_15,
                           .bosses = {comes(30, Clown_Flonk)},
                           .rooms = {{.room = "Sub_Challenge", .life = 500}}}),
    encounter("Clown_Go2",
              {.outset = from_15,
               .cash_factor = 1.1,
               .bosses = {comes(30, Clown_Flonk), comes(42, Joker_Flonk)},
               .rooms = {{.room = "Bucc_Challenge", .life = 600, .money = 5500, .bspeed = 0.9}}}),
    encounter("Clown_Go3", {.outset = from_15, .bosses = {comes(30, Clown_Flonk), comes(45, Demon_Clown)}}),
    encounter("Clown_Go4",
              {.outset = from_15, .bosses = {comes(30, Clown_Flonk), comes(47, Demon_Clown_II)}}),
    encounter("Clown_Go5", {.outset = from_15,
                            .bosses = {comes(30, Clown_Flonk), comes(40, Clown_Flonk), comes(41, Clown_Flonk),
                                       comes(50, Trickster_God)}}),
};

// --- crawlers come through the dark, to a field where their eggs lie

constexpr Point egg_places[] = {{480, 96}, {128, 64}, {256, 352}, {512, 384}, {608, 192}};
// The counts given to crawlers index these tables from the front, so they may be at most 5 for
// egg_places and 4 here. More eggs need more places first.
constexpr Point speedy_egg_places[] = {{384, 96}, {640, 416}, {256, 244}, {768, 32}};

// The plan comes by value, and the eggs are added behind the bosses that the table names. With 3
// eggs the first three places are used: 480,96, then 128,64 and 256,352.
Kind crawlers(const char* name, int eggs, int speedy_eggs, Plan plan) {
    constexpr double layer = 50;
    for (int n = 0; n < eggs; n++)
        plan.bosses.push_back(comes_at(from_the_start, Flonk_Sac, egg_places[n], layer));
    for (int n = 0; n < speedy_eggs; n++)
        plan.bosses.push_back(comes_at(from_the_start, Speed_Sac, speedy_egg_places[n], layer));
    // Replaces any begins that the plan brought along. `prepare` calls it before it brings the
    // bosses of the start, so it is already dark when the eggs are laid.
    plan.begins = darken;
    return encounter(name, plan);
}

// The two numbers after the name are plain eggs and speedy eggs: Crawler_Go4 has 5 and 4, and so
// fills both tables. Where crawlers come in pairs, their places at y -64 and 544 are equally far,
// 304, from the 240 of from_the_left.
const Kind nests[] = {
    crawlers("Crawler_Go", 0, 0,
             {.outset = from_15,
              .bosses = {comes_at(32, Track_Crawler, from_the_left)},
              .rooms = {{.room = "Chipper_Challenge", .money = 5000, .bspeed = 0.8, .bpower = 0.2}}}),
    crawlers("Crawler_Go2", 3, 0,
             {.outset = from_15,
              .bosses = {comes_at(32, Track_Crawler, from_the_left), comes_at(40, Track_Crawler, {96, -64}),
                         comes_at(40, Track_Crawler, {96, 544})},
              .rooms = {{.room = "Plasma_Challenge", .life = 600, .money = 9000, .bspeed = 0.8}}}),
    crawlers("Crawler_Go3", 5, 0,
             {.outset = from_20,
              .bosses = {comes_at(38, Track_Crawler, {128, -64}), comes_at(38, Track_Crawler, {128, 544}),
                         comes_at(46, Widow_Flonk, from_the_left)}}),
    crawlers("Crawler_Go4", 5, 4,
             {.outset = from_20,
              .bosses = {comes_at(44, Widow_Flonk, from_the_left), comes_at(52, Widow_Flonk, {96, -64}),
                         comes_at(52, Widow_Flonk, {96, 544})}}),
};

// --- flowers

BossWave sprout(double wave) { return comes(wave, Sprout_Flonk, 9); }
// Like sprout, it fixes the boss and the 9, so the tables below need to give just the wave.
BossWave bloom(double wave) { return comes(wave, Blooming_Flonk, 9); }

// The sprouts come three waves apart and the bloom follows after the same distance: 30, 33, 36 and
// then 39 in Blooming_Go2. Boomerang_Challenge names no money, so the player keeps what the outset
// gave.
const Kind flowers[] = {
    encounter(
        "Blooming_Go",
        {.outset = from_20,
         .cash_factor = 1.1,
         .bosses = {bloom(36)},
         .rooms = {{.room = "Glue_Challenge", .life = 600, .money = 2000, .bspeed = 0.6, .bpower = 0.5}}}),
    encounter("Blooming_Go2",
              {.outset = from_20,
               .cash_factor = 1.1,
               .bosses = {sprout(30), sprout(33), sprout(36), bloom(39)},
               .rooms = {{.room = "Ice_Challenge", .life = 600, .money = 6500, .bspeed = 0.7, .bpower = 0.5},
                         {.room = "Boomerang_Challenge", .life = 300, .bspeed = 0.8, .bpower = 0.6}}}),
    encounter("Blooming_Go3",
              {.outset = from_20,
               .bosses = {sprout(33), sprout(36), sprout(39), comes(42, Monkey_Eater, 50), bloom(45)}}),
    encounter("Blooming_Go4", {.outset = from_20,
                               .bosses = {sprout(33), sprout(36), sprout(39), comes(42, Monkey_Eater, 50),
                                          bloom(45), comes(54, Eternal_Spring_Flonk, 90)}}),
};

// --- the destroyer: whom it has struck down, no payout raises again

void refresh_but_for_stun(Game& g, Instance&) { g.tell(&Species::wave_paid); }

// A destroyer has a single boss and no room rules, so wave and phase are all that tells the tiers
// apart. The change to the payout is made through amends, which encounter calls last, when the row
// is otherwise complete.
Kind destroyer(const char* name, double wave, const Kind& phase) {
    return encounter(name,
                     {.outset = from_20, .bosses = {comes(wave, phase, 900)}, .amends = [](SenderRow& row) {
                          // The step is swapped where it stands, so the order of the payout
                          // remains. If back_to_back no longer listed after_wave_refresh, nothing
                          // would be replaced, and no error would tell. The lambda must not
                          // capture anything, because amends is a plain function pointer.
                          std::ranges::replace(row.payout, &after_wave_refresh, &refresh_but_for_stun);
                      }});
}

// The first two tiers bring the same boss one wave apart; the last two bring tDoM_Phase_Zero
// instead, on waves 44 and 48.
const Kind destroyers[] = {
    destroyer("tDoM_Go", 42, tDoM),
    destroyer("tDoM_Go2", 43, tDoM),
    destroyer("tDoM_Go3", 44, tDoM_Phase_Zero),
    destroyer("tDoM_Go4", 48, tDoM_Phase_Zero),
};

// --- flyers, knights and worms, after whom the last three waves are never skipped

Kind late_family(const char* name, Plan plan) {
    // Down from the default of 90. It is set after the plan has arrived, so a skip_limit written
    // in one of the tables below would have no effect.
    plan.skip_limit = 87;
    return encounter(name, plan);
}

// A wave number is the wave with which the boss comes, not a pause after the one before: in
// Flying_Go4 they come on 30, 33 and 42.
const Kind flyers[] = {
    late_family("Flying_Go", {.outset = from_15, .bosses = {comes(30, Flying_Flonk)}}),
    late_family("Flying_Go2", {.outset = from_15, .bosses = {comes(33, Higher_Flonk)}}),
    late_family("Flying_Go3",
                {.outset = from_15, .bosses = {comes(30, Flying_Flonk), comes(39, Awoken_Flonk)}}),
    late_family("Flying_Go4",
                {.outset = from_15,
                 .bosses = {comes(30, Flying_Flonk), comes(33, Flying_Flonk), comes(42, Almighty_Flonk)}}),
};

// One boss a tier, on wave 35 for the first two and on 45 for the others.
const Kind knights[] = {
    late_family("Knight_Go", {.outset = from_20, .bosses = {comes(35, Knight_Flonk)}}),
    late_family("Knight_Go2", {.outset = from_20, .bosses = {comes(35, White_Knight)}}),
    late_family("Knight_Go3", {.outset = from_20, .bosses = {comes(45, Paladin_Flonk)}}),
    late_family("Knight_Go4", {.outset = from_20, .bosses = {comes(45, Parade_Flonk)}}),
};

// The plan passes through three hands: here it gets its begins, late_family sets the skip limit,
// and encounter turns it into a kind.
Kind wormy(const char* name, Plan plan) {
    // dig_den needs the game alone, so the lambda is there to give it the form of an Event. It
    // runs at the head of `prepare`, long before the first worm is sent on wave 30.
    plan.begins = [](Game& g, Instance&) { dig_den(g); };
    return late_family(name, plan);
}

// Worms have a list of their own because they are sent with a delay, counted in frames from the
// sending of the wave. It is 30 unless given: in Worm_Go4 the head of the titanium_worm appears
// after 600. boss_waves adds their waves to the row so that the screens can mark them.
const Kind worms[] = {
    wormy("Worm_Go", {.outset = from_15, .worms = {{30, plain_worm}}}),
    wormy("Worm_Go2", {.outset = from_15, .worms = {{30, plain_worm}, {40, jumbo_worm}}}),
    wormy("Worm_Go3", {.outset = from_15, .worms = {{30, lead_worm}, {40, lumbo_worm}}}),
    wormy("Worm_Go4",
          {.outset = from_15, .worms = {{30, lead_worm}, {40, lumbo_worm}, {45, titanium_worm, 600}}}),
};

// --- the three steps to the moon, and who waits behind it

constexpr Point in_line_with_the_exit{-60, 240};

// Endless play would lose the way.
void lead_to_vek(SenderRow& row) {
    // Winning leads to the room of pictures, and the press on its last page starts the next run.
    // The run must therefore end here, which is why freeplay is taken away as well.
    row.reward = [](Game& g, Instance&) { g.go_to(Vek_Transition); };
    row.freeplay = nullptr;
}

// Just the third step has its row amended; the first two keep the reward and the freeplay of the
// common row. Vek_Go uses none of the shared outsets: it starts with 500 and names no wave, so
// that stays at the default of Outset.
const Kind moon[] = {
    encounter("Moon_Go",
              {.outset = from_20,
               .bosses = {comes(30, Moon_UFO), comes(36, Shield_Moon_UFO), comes(44, Lunatic_Flonk)}}),
    encounter("Moon_Go2", {.outset = from_20,
                           .bosses = {comes_at(40, mMmZudo, in_line_with_the_exit, strongest),
                                      comes(50, Darkside_Blimp)}}),
    encounter("Moon_Go3", {.outset = from_20, .bosses = {comes(56, Moon_God)}, .amends = lead_to_vek}),
    encounter("Vek_Go", {.outset = {.money = 500, .speed = 1, .apart = true},
                         .cash_factor = 0.66,
                         .bosses = {comes(30, Flonk_Vek_Phase_1, 9)}}),
};

}  // namespace
