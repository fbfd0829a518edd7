// The horrors of the depths, and those that the rushes bring.
#include "bosses/chains.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "enemies/offspring.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

// --- where they stand, and the way that they crawl to the exit

const Route& Horror_Path_A() {
    // Built at the first call and kept. The lairs below hold the function and not the route, which
    // lets them be constexpr.
    static const Route path("Horror_Path_A",
                            {{224, 192},
                             {300, 100},
                             {420, 120},
                             {384, 224},
                             {190, 270},
                             {200, 390},
                             {340, 350},
                             {464, 400},
                             {464, 520}},
                            true);
    return path;
}
const Route& Horror_Path_B() {
    // The last two points are the same as in Horror_Path_A, so both paths meet at 464, 400 and
    // leave the field together.
    static const Route path("Horror_Path_B",
                            {{704, 288},
                             {740, 130},
                             {560, 110},
                             {544, 256},
                             {720, 340},
                             {700, 420},
                             {580, 360},
                             {464, 400},
                             {464, 520}},
                            true);
    return path;
}
// Borrows the first lane of the prison track, which must therefore have at least one.
const Route& Horror_Path_X() { return track(prison_track).lanes.front(); }

// left and right repeat the fourth point of their paths, and the far ones below repeat the first.
// Whoever moves such a point has to move it in both places.
constexpr Lair left{Point{384, 224}, Horror_Path_A}, right{Point{544, 256}, Horror_Path_B};
constexpr Lair far_left{Point{224, 192}, Horror_Path_A, 1}, far_right{Point{704, 288}, Horror_Path_B, 1};
// middle names no path, and in_prison names a path but no point.
constexpr Lair middle{field_middle}, in_prison{.path = Horror_Path_X};

// --- what they do once they are free

void hold_lives(Game& g, Instance&) { g.life = std::min(g.life, 1.0); }

// A kind names one event as its haunts, so the sweep calls hold_lives itself. Without that call a
// warden would clear the blocks but leave the player more than one life.
void sweep_tiles(Game& g, Instance& boss) {
    g.destroy_all(Block);
    hold_lives(g, boss);
}

void sip(Game& g, Instance&) {
    // The check comes before the taking: at 1.05 lives a sip is still asked for, from 1 down none
    // is.
    if (g.life > 1) take_lives_afar(g, 0.1);
}

void sip_insured(Game& g, Instance& boss) {
    // About one run in twenty makes this extra call. It stands outside the check in sip, so it is
    // made at 1 life too.
    if (g.dice.one_in(20)) take_lives_afar(g, 0, 1);
    sip(g, boss);
}

// It walks a lane, from as far along as its master has come.
void send_demon(Game& g, Instance& boss) {
    Instance& demon = g.create(Demon_Flonk, boss.x, boss.y);
    // Both figures are a hundredth of the master's maxpoints and not of its hitpoints, so a
    // wounded master sends demons as strong as a fresh one. A maxpoints of 10000 gives 100.
    give_code(demon, boss.maxpoints / 100);
    give_hitpoints(demon, boss.maxpoints / 100);
    // create places the demon at the master's position; this puts it at the same progress on its
    // own lane.
    g.put_at(demon, boss.progress);
    // The event sets its own alarm again. Without this line a single demon would come.
    g.set(boss, begetting, g.dice.between(600, 900));
}

// Each is so many thousandths stronger than the one before.
template <int growth>
void send_spirit(Game& g, Instance& boss) {
    Instance& spirit = g.create(Demon_Spirit, boss.x, boss.y);
    give_code(spirit, boss.dmgpower);
    // The spirit takes the present dmgpower, before it grows: at 20000 it gets 20 hit points, and
    // with a growth of 25 the next gets 20.5.
    give_hitpoints(spirit, boss.dmgpower / 1000);
    // The boss's own dmgpower carries the growth from one spirit to the next, so the boss gains
    // with them. At 25 it is about 1.28 times as high after ten spirits. The .0 matters: whole
    // numbers would divide to 0 and nothing would grow.
    boss.dmgpower *= 1 + growth / 1000.0;
    g.set(boss, begetting, 66);
}

// As the freed event of a warden this sets the punching alarm anew, 900 to 1200 frames ahead.
void rest_fist(Game& g, Instance& boss) { g.set(boss, punching, g.dice.between(900, 1200)); }

// The percentage is a template argument, so each use is a plain function that fits a row's ends.
// 80 leaves bspeed at 0.8 and 100 puts it back to 1, whatever it was before.
template <int percent>
void lift_darkness(Game& g, Instance&) {
    g.destroy_all(Destruction);
    g.bspeed = percent / 100.0;
}

// --- looks

const Sprite Begotten_Spr = boss_sprite("Begotten_Spr", 76), Darkness_Spr = boss_sprite("Darkness_Spr", 82),
             Horror_Demon_Spr = boss_sprite("Horror_Demon_Spr", 88),
             Non_Demon_Spr = boss_sprite("Non_Demon_Spr", 76),
             Side_Chain_Spr = boss_sprite("Side_Chain_Spr", 52),
             Sleeping_Horror_Spr = boss_sprite("Sleeping_Horror_Spr", 104),
             True_Horror_Spr = boss_sprite("True_Horror_Spr", 112);

// --- the true one only wakes

void wake_up(Game& g, Instance& boss) {
    // Both figures are halved, so the share of health left stays the same: 100000 of 136666
    // becomes 50000 of 68333.
    boss.hitpoints /= 2;
    boss.maxpoints /= 2;
    // The row starts with the sleeping sprite, and only this line changes it.
    boss.sprite = &True_Horror_Spr;
    // Sets the first spirit 135 frames ahead; from then on send_spirit sets the alarm itself,
    // every 66 frames.
    g.set(boss, begetting, 135);
    // The eater is made here once and then looks after itself. It leaves when no true horror of
    // either kind is left.
    g.create(Soul_Eater, boss.x, boss.y);
}

// Clears every Destruction before the waking. True_Horror is freed by this event, True_Horror_X by
// the bare wake_up, which leaves them standing.
void wake_in_daylight(Game& g, Instance& boss) {
    g.destroy_all(Destruction);
    wake_up(g, boss);
}

// --- the rows

template <int tier, int units>
void pay_less(Game& g) {
    // A reward is a plain function that gets only the game, so tier and units are bound as
    // template arguments: pay_less<1, 3> pays for tier 1 with 3 units.
    pay_bounty(g.career, career_number(Boss::horror), tier, units);
}

template <const Kind& twin>
bool lives(const Game& g) {
    // The twin is bound by reference and counted only when asked. That is why each of the two
    // begotten can name the other, though one must be defined first.
    return g.count(twin) > 0;
}

// Shared by the darkness and the demon. It has no unless and no reward, where begotten asks after
// the twin.
constexpr Defeat last_of_all{.decides = Defeat::any_tier, .outlasted_by = &Bounty};

// The twin who dies last decides what the two are worth.
Kind begotten(const char* name, const Lair& lair, double corrodes_from, Event begets,
              bool (*twin_lives)(const Game&), void (*reward)(Game&)) {
    // The two callers differ in what they pass. A corrodes from 1, begets demons and has no
    // reward; B corrodes from 4, begets nothing and pays. While one twin lives, twin_lives is true
    // for the other, so the first death does not decide.
    return horror(
        name,
        {.tier = 1,
         .title = "boss_begotten",
         .sprite = Begotten_Spr,
         .hitpoints = 8666,
         .speed = 0.036,
         .hide = {.corrodes_from = corrodes_from, .dies = Dies::at_zero},
         .defeat =
             {.decides = Defeat::any_tier, .unless = twin_lives, .outlasted_by = &Bounty, .reward = reward}},
        {.lair = lair, .chained = 26666, .last_life = true, .haunts = hold_lives, .begets = begets});
}

// The row has no tier, title or defeat, and the horror part adds no haunts: a side chain neither
// decides a fight nor touches the lives.
Kind side_chain(const char* name, const Lair& lair) {
    return horror(name, {.sprite = Side_Chain_Spr, .hitpoints = 1666, .speed = 0.055},
                  {.lair = lair, .chained = 11000});
}

// Its darkness and the slowness in it stay when it dies.
Kind darkness(const char* name, const Lair& lair) {
    return horror(name,
                  {.tier = 2,
                   .title = "boss_darkness",
                   .sprite = Darkness_Spr,
                   .hitpoints = 14666,
                   .speed = 0.036,
                   .defeat = last_of_all},
                  {.lair = lair,
                   .chained = 30666,
                   .heals = 1000,
                   .flonk_speed = 0.45,
                   .darkens = true,
                   .last_life = true,
                   .haunts = hold_lives});
}

// Differs from the darkness above by its fist, by more healing and by begetting demons through
// send_demon.
Kind demon(const char* name, const Lair& lair) {
    return horror(name,
                  {.tier = 3,
                   .title = "boss_horror_demon",
                   .sprite = Horror_Demon_Spr,
                   .hitpoints = 16666,
                   .speed = 0.036,
                   .defeat = last_of_all},
                  {.lair = lair,
                   .chained = 33666,
                   .fist = {150},
                   .heals = 1666,
                   .flonk_speed = 0.45,
                   .darkens = true,
                   .last_life = true,
                   .haunts = hold_lives,
                   .begets = send_demon});
}

// A warden has no tier and no defeat. Its ends event clears the darkness and sets bspeed back to
// 1, which the rows of darkness and demon above do not do. The limit on lives comes through
// sweep_tiles.
Kind warden(const char* name, const Lair& lair) {
    return horror(name,
                  {.title = "boss_horror_warden",
                   .sprite = Non_Demon_Spr,
                   .hitpoints = 13666,
                   .speed = 0.036,
                   .ends = lift_darkness<100>},
                  {.lair = lair,
                   .chained = 30666,
                   .fist = {150, 3},
                   .heals = 1666,
                   .flonk_speed = 0.45,
                   .darkens = true,
                   .haunts = sweep_tiles,
                   .freed = rest_fist});
}

// Both true horrors share this row and differ here only in hit points and reward. in_last_rush is
// the unless, so within the last rush their death does not decide.
BossRow true_horror(double hitpoints, void (*reward)(Game&)) {
    return {.tier = 4,
            .title = "boss_true_horror",
            .sprite = Sleeping_Horror_Spr,
            .hitpoints = hitpoints,
            .meets = {{&Block, end_the_other}},
            .defeat = {.decides = Defeat::any_tier,
                       .unless = in_last_rush,
                       .outlasted_by = &Bounty,
                       .rush_wave = 45,
                       .reward = reward}};
}

// The reward may be left out. Of the three kinds that use this, only Demon_Flonk_X passes one.
constexpr Defeat in_a_rush(double wave, void (*reward)(Game&) = nullptr) {
    return {.decides = Defeat::any_tier, .outlasted_by = &Bounty, .rush_wave = wave, .reward = reward};
}

}  // namespace

// Names Begotten_Flonk_B before it is defined. Only its address is needed here, and the header
// declares it.
const Kind Begotten_Flonk_A =
    begotten("Begotten_Flonk_A", left, 1, send_demon, lives<Begotten_Flonk_B>, nullptr);
const Kind Begotten_Flonk_B =
    begotten("Begotten_Flonk_B", right, 4, nullptr, lives<Begotten_Flonk_A>, pay_less<1, 3>);
const Kind Non_Main_Chain_A = side_chain("Non_Main_Chain_A", far_left);
const Kind Non_Main_Chain_B = side_chain("Non_Main_Chain_B", far_right);
const Kind Darkness_Flonk_A = darkness("Darkness_Flonk_A", left);
const Kind Darkness_Flonk_B = darkness("Darkness_Flonk_B", right);
const Kind Demon_Flonk_A = demon("Demon_Flonk_A", left);
const Kind Demon_Flonk_B = demon("Demon_Flonk_B", right);
const Kind Non_Demon_A = warden("Non_Demon_A", left);
const Kind Non_Demon_B = warden("Non_Demon_B", right);

// Its spirits grow by 25 thousandths each, those of True_Horror_X by 10: after fifty spirits that
// is about 3.4 times the first dmgpower against 1.6.
const Kind True_Horror = horror("True_Horror", true_horror(136666, nullptr),
                                {.lair = middle,
                                 .chained = 40666,
                                 .flonk_speed = 1.4,
                                 .last_life = true,
                                 .haunts = hold_lives,
                                 .begets = send_spirit<25>,
                                 .freed = wake_in_daylight});

// --- those of the rushes drain lives, where the others take them

const Kind Horror_Flonk_X =
    horror("Horror_Flonk_X",
           {.tier = 1,
            .title = "boss_begotten",
            .sprite = Begotten_Spr,
            .hitpoints = 12666,
            .speed = 0.045,
            .defeat = in_a_rush(36)},
           {.lair = in_prison, .chained = 26333, .cut = 600, .mends = true, .haunts = sip_insured});

// When it ends, bspeed goes to 0.8 and not to 1. Demon_Flonk_X shares this, and the same rush
// wave.
const Kind Dark_Flonk_X = horror("Dark_Flonk_X",
                                 {.tier = 2,
                                  .title = "boss_darkness",
                                  .sprite = Darkness_Spr,
                                  .hitpoints = 16666,
                                  .speed = 0.045,
                                  .ends = lift_darkness<80>,
                                  .defeat = in_a_rush(40)},
                                 {.lair = in_prison,
                                  .chained = 33666,
                                  .cut = 900,
                                  .mends = true,
                                  .heals = 2500,
                                  .flonk_speed = 0.35,
                                  .darkens = true,
                                  .haunts = sip_insured});

// Shares wave 40 with Dark_Flonk_X, but only this one carries a reward.
const Kind Demon_Flonk_X = horror("Demon_Flonk_X",
                                  {.tier = 3,
                                   .title = "boss_horror_demon",
                                   .sprite = Horror_Demon_Spr,
                                   .hitpoints = 18666,
                                   .speed = 0.045,
                                   .ends = lift_darkness<80>,
                                   .defeat = in_a_rush(40, pay_less<2, 5>)},
                                  {.lair = in_prison,
                                   .chained = 33666,
                                   .cut = 900,
                                   .fist = {1500},
                                   .mends = true,
                                   .heals = 3333,
                                   .flonk_speed = 0.35,
                                   .darkens = true,
                                   .haunts = sip_insured,
                                   .begets = send_demon});

// Its lair is empty, with neither a point nor a path. It sips without the extra call of
// sip_insured and does not cap the lives at 1 as True_Horror does.
const Kind True_Horror_X = horror("True_Horror_X", true_horror(146666, pay_less<4, 3>),
                                  {.lair = {},
                                   .chained = 39666,
                                   .fist = {15000},
                                   .flonk_speed = 1,
                                   .haunts = sip,
                                   .begets = send_spirit<10>,
                                   .freed = wake_up});
