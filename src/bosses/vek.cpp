// Vek steps out of a vortex, attacks, and is somewhere else, ever faster. Every hit on him pays.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "career/rewards.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"

namespace {

// The first three set each other in turn: appearing, attacking, leaving and appearing again.
// Volleying runs beside them, from the start of an attack until its breath is gone.
constexpr int appearing = 0, attacking = 1, leaving = 2, volleying = 3;  // his alarms

struct Attack {
    Event volley;
    double costs, gap;  // of his breath; frames
    // What a row leaves out falls back on these: `{blooms, 1, 9}` costs 1 from the start and waits
    // 5 frames after the first volley, then 9. `{blimp_guard, 5, 40, 10, 60}` pays 10 and waits 60
    // the first time.
    double first_costs = costs, first_gap = 5;
};

struct Phase {
    std::vector<Attack> attacks;  // each as likely as the next
    double hitpoints_a_breath;
    double rages_below;  // hit points
    bool rages_once;     // or whenever he is slower than 6
    double rank;         // by which towers aim at him
};

// What one Vek remembers between alarms. `attack` points into the list in his phase's row, so that
// list must not change while he lives.
struct Mood {
    const Attack* attack = nullptr;
    double breath = 0;  // what is left of that attack
    int volleys = 0;    // that it has had
    bool raged = false;
};

// --- volleys

void blooms(Game& g, Instance& vek) {
    const Mood& mood = own<Mood>(vek);
    // The blooms weaken as his breath goes. With 10 left the first volley has code 5, turned by 30
    // degrees; the next, with 9 left, has code 2, turned by 27.
    const double code = round_up(mood.breath / (mood.volleys == 0 ? 2 : 5));
    let_fly_all_round(g, vek, Bloom_Branch, {.number = 4, .code = code, .turned = 3 * mood.breath});
}

void guard(Game& g, Instance& vek) {
    let_fly(g, vek, Super_Shielded_Flonk_Branch, layer_code::ceramic, 50 * g.bpower);
}
void blimp_guard(Game& g, Instance& vek) {
    let_fly(g, vek, Super_Shielded_Flonk_Branch, layer_code::BFB, 2550 * g.bpower);
}
void darts(Game& g, Instance& vek) { shoot_all_round(g, vek, 4, Vek_Dart, 1.5, 3); }
void punches(Game& g, Instance& vek) { shoot_all_round(g, vek, 6, Vek_Punch, 4, 100); }
void spirit(Game& g, Instance& vek) { give_hitpoints(let_fly(g, vek, Demon_Spirit, 999, 0), 166); }

// Two of them, however much breath he has.
void beam(Game& g, Instance& vek) {
    g.create(Vek_Beam, vek.x, vek.y).potency = 200;
    // The row costs nothing, so the breath is set by hand: 1 after the first beam lets a second
    // follow, and 0 after that one ends the attack.
    own<Mood>(vek).breath = own<Mood>(vek).volleys == 0 ? 1 : 0;
}

// The volley goes off before its cost is taken and before it is counted, since `blooms` and `beam`
// read both and `beam` rewrites the breath. The alarm is set even when the breath has just run
// out, and the next call then stops at the test above. A `guard` with 10 breath fires at 10 and at
// 5, and the third call does nothing.
void volley(Game& g, Instance& vek) {
    Mood& mood = own<Mood>(vek);
    if (mood.breath <= 0) return;
    const Attack& attack = *mood.attack;
    attack.volley(g, vek);
    const bool first = mood.volleys++ == 0;
    mood.breath -= first ? attack.first_costs : attack.costs;
    g.set(vek, volleying, first ? attack.first_gap : attack.gap);
}

// --- his round, whose tempo is `fast`

const Sprite Vek_Vortex = boss_sprite("Vek_Vortex", 130, 6),
             Vek_Phase_1_Spr = boss_sprite("Vek_Phase_1_Spr", 150),
             Vek_Phase_2_Spr = boss_sprite("Vek_Phase_2_Spr", 180),
             Horror_Pop = boss_sprite("Horror_Pop", 56);

// Setting the first alarm here starts the whole round; without it he would never leave his first
// state.
void arrive(Game& g, Instance& vek) {
    appear_in(g, vek, wide_middle);
    g.set(vek, appearing, 1);
}

void hold_rank(Game&, Instance& vek) { vek.progress = row_of<Phase>(vek).rank; }

// A picture with a single frame gets speed 0, or it would keep the pace of the vortex shown before
// it. The vortex turns with `fast`, in step with the shorter time that he spends in it.
void show(Instance& vek, const Sprite& sprite) {
    vek.sprite = &sprite;
    vek.frame = 0;
    vek.frame_speed = sprite.frames > 1 ? vek.fast / 6 : 0;
}

void appear(Game& g, Instance& vek) {
    show(vek, Vek_Vortex);
    g.set(vek, attacking, 360 / vek.fast);
}

// The breath comes from his full hit points, not from what is left, so wounds don't shorten his
// attacks. Breath and count must be reset before `volley` is called, as it reads both. The list of
// attacks must not be empty.
void attack(Game& g, Instance& vek) {
    const Phase& phase = row_of<Phase>(vek);
    Mood& mood = own<Mood>(vek);
    mood.attack = &phase.attacks[g.dice.whole_below(static_cast<int>(phase.attacks.size()))];
    mood.breath = vek.maxpoints / phase.hitpoints_a_breath;
    mood.volleys = 0;
    volley(g, vek);
    show(vek, row_of<BossRow>(vek).sprite);
    g.set(vek, leaving, 900 / vek.fast);
}

// The wait until he appears is set before `fast` rises, so it still goes by the old tempo. Below
// the threshold he gains 0.075 twice, and 2 more if he rages: in the first phase 3 becomes 5.15,
// then 7.3, and after that only 0.15 is added each round.
void leave(Game& g, Instance& vek) {
    constexpr double quicker = 0.075;
    const Phase& phase = row_of<Phase>(vek);
    g.set(vek, appearing, 360 / vek.fast);
    appear_in(g, vek, middle_of_field);
    show(vek, sprite798);
    vek.fast += quicker;
    if (vek.hitpoints >= phase.rages_below) return;
    // `std::exchange` gives back the old mark and sets it in the same step, so a phase that rages
    // once passes this test the first time only.
    if (phase.rages_once ? !std::exchange(own<Mood>(vek).raged, true) : vek.fast < 6) vek.fast += 2;
    vek.fast += quicker;
}

// --- the second phase is his party

void throw_party(Game& g, Instance&) { g.create(Vek_s_Birthday_Nightmare, 64, 0); }
void drop_ball(Game& g, Instance&) { drop_guard(g, 1).sprite = &Horror_Pop; }
// The second phase is a new instance with its own mood and hit points, so neither the tempo nor
// the rage of the first is carried over.
void come_back(Game& g, Instance& vek) { give_code(g.create(Flonk_Vek_Phase_2, vek.x, vek.y), 9); }

// The count is tested first, so the picture doesn't fade while he is there. Once he is gone, a
// full alpha of 1 takes about 50 frames to reach zero.
void last_while_he_does(Game& g, Instance& party) {
    if (g.count(Flonk_Vek_Phase_2) == 0 && (party.alpha -= 0.02) <= 0) g.destroy(party);
}

const Sprite Vek_Party_Spr{
    .name = "Vek_Party_Spr", .width = 800, .height = 480, .shape = Shape::none, .origin_x = 0, .origin_y = 0};

// Both phases share tempo, size and alarms; only the row and the phase differ. Spikes pay a
// quarter of what shots do, so 9 a layer becomes 2.25.
Kind vek(const char* name, BossRow row, const Phase& phase, double money_a_layer) {
    row.code = 10109;
    row.scale = 0.6;
    row.speed = 3;
    row.hurried = false;
    row.hide = {.shots = {.pays = money_a_layer}, .spikes = {.pays = money_a_layer / 4}, .glue = Hide::adds};
    row.motion = {arrive, hold_rank};
    row.alarm = alarms({{appearing, appear}, {attacking, attack}, {leaving, leave}, {volleying, volley}});
    row.announces = {attacking};
    row.theme = "Vek_Theme";
    return boss(name, row, {&kept(phase)});
}

}  // namespace

// A beam lasts 60 frames and the second comes 5 after the first, so the two overlap for most of
// their time, each at its own random angle.
const Kind Vek_Beam = shot("Vek_Beam", &Enemy_Shot, box(260, 14),
                           {.lifetime = 60,
                            .spent = Spent::stays,
                            .faces = Faces::as_it_was,
                            .spins = 1,
                            .scale = 2,
                            .stuns = {.cap = 2000, .lasts = true},
                            .born = [](Game& g, Instance& it) { it.angle = g.dice.below(360); }});

const Kind Vek_s_Birthday_Nightmare{
    .name = "Vek_s_Birthday_Nightmare", .sprite = &Vek_Party_Spr, .depth = -45, .step = last_while_he_does};

const Kind Flonk_Vek_Phase_1 =
    vek("Flonk_Vek_Phase_1",
        {.tier = 1, .title = "boss_vek", .sprite = Vek_Phase_1_Spr, .hitpoints = 5000, .ends = come_back},
        {.attacks = {{blooms, 1, 9}, {guard, 5, 40}, {darts, 1, 8}},
         .hitpoints_a_breath = 500,
         .rages_below = 3000,
         .rages_once = false,
         .rank = 0.7},
        9);

// Full hit points of 45000 give 9 breath: one `blimp_guard`, nine volleys of punches or eighteen
// spirits. Tougher runs that raise his full hit points lengthen the attacks too.
const Kind Flonk_Vek_Phase_2 =
    vek("Flonk_Vek_Phase_2",
        {.tier = 2,
         .title = "boss_vek_2",
         .sprite = Vek_Phase_2_Spr,
         .hitpoints = 45000,
         .timers = {{.run = drop_ball,
                     .first = 30,
                     .pause = [](const Instance& it) { return 266 / it.fast; },
                     .announced = false}},
         .born = throw_party,
         .defeat = {.decides = Defeat::any_tier,
                    .reward = [](Game& g) { complete_mission(g.career, moon_mission, 3); }}},
        {.attacks = {{blimp_guard, 5, 40, 10, 60}, {punches, 1, 4}, {spirit, 0.5, 5}, {beam, 0, 5}},
         .hitpoints_a_breath = 5000,
         .rages_below = 22500,
         .rages_once = true,
         .rank = 0},
        2);
