// Squirrels throw acorns. Every throw makes the grown ones angrier and faster, and a leak enrages them all.
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"
#include "towers/agents/stages.h"

#include <algorithm>

namespace {

// Each squirrel keeps its own: grow_angrier and lose_temper raise it, calm clears it, and
// throw_in_anger and show_temper read it.
struct Temper {
    double anger = 0;
};
constexpr double reddest = 8;  // the last frame of the picture, and as angry as all but the fury get

void calm(Game&, Instance& squirrel) { own<Temper>(squirrel) = {}; }

// Stands in for the gain_level that Agent_Stage runs after a wave, so it has to call that itself;
// otherwise a squirrel would gain no levels and never reach its next stage.
void cool_off(Game& g, Instance& squirrel) {
    gain_level(g, squirrel);
    calm(g, squirrel);
}

void rage(Game& g, Instance& squirrel) { hurry(g, squirrel, 4, 300); }

// Anger is cut down to a whole frame, so 3.7 still shows frame 3, and the picture never goes past
// frame_at_rest, however angry the fury gets.
void show_temper(Game&, Instance& squirrel) {
    squirrel.xscale = squirrel.yscale = squirrel.attackrate > 2 ? 1.5 : 1;
    squirrel.frame = std::min(std::floor(own<Temper>(squirrel).anger), frame_at_rest(squirrel));
}

void grow_angrier(Game& g, Instance& squirrel) {
    double& anger = own<Temper>(squirrel).anger;
    // Adds a tenth and rounds to whole tenths. Plain additions of 0.1 would drift: ten of them
    // come to slightly less than 1, and show_temper would still show frame 0.
    anger = round_half_up(10 * anger + 1) / 10;
    if (!g.is(squirrel, Acorn_Fury)) anger = std::min(anger, reddest);
}

// Its anger comes off its period; that of the fury, which has no end, only by half.
void throw_in_anger(Game& g, Instance& squirrel) {
    // Read before Tower's alarm runs, so whatever anger this throw adds shortens only the reloads
    // after it.
    const double haste = own<Temper>(squirrel).anger * (g.is(squirrel, Acorn_Fury) ? 0.5 : 1);
    // At attackrate 1 an Agitated_Squirrel with anger 8 gets (18 - 8) / 1 - 1 = 9 frames, and a
    // fury with the same anger 12 - 4 - 1 = 7.
    const double reload = (tier_of(squirrel).guns.front().period - haste) / squirrel.attackrate - 1;
    Tower.alarm[fire_alarm](g, squirrel);
    // Comes after Tower's alarm so that this reload has the last word. The floor of 1 is for the
    // fury: at anger 24 half of it eats up the whole period of 12.
    g.set(squirrel, ready_alarm, std::max(1.0, round_half_up(reload)));
}

const Kind Squirrel{
    .name = "Squirrel", .parent = &Selectable_Stage, .wave_paid = cool_off, .life_lost = rage};
// Angry_Squirrel is a Squirrel but no Hothead, so it keeps the timing of Tower.
const Kind Hothead{.name = "Hothead", .parent = &Squirrel, .alarm = {throw_in_anger}};

constexpr Manner pelting{.aims = 1, .wind_up = show<DM_attack_animation>};
constexpr Manner furious{.aims = 1, .gate = StunGate::zero_or_less, .wind_up = show<DM_attack_animation>};

const Volley small_acorn = {.shot = &Angry_Acorn, .speed = 22, .PP = 2, .lifetime = 11, .aim = Aim::facing};
const Volley acorn = {.shot = &Angry_Acorn, .speed = 22, .PP = 3, .lifetime = 10, .aim = Aim::facing};
const Volley great_acorn = {
    .shot = &Angry_Acorn, .speed = 24, .LP = 2, .PP = 4, .lifetime = 12, .aim = Aim::facing, .scale = 1.5};

void lose_temper(Game&, Instance& fury) { own<Temper>(fury).anger += 4; }

// Each of the two kinds makes a full ring of 12, 30 degrees apart, so one call throws 24 acorns.
void whirl_acorns(Game& g, Instance& fury) {
    for (const Kind* curling : {&Fury_Acorn, &Fury_Acorn_2})
        shoot(g, fury,
              {.shot = curling,
               .speed = 27,
               .LP = 3,
               .PP = 5,
               .lifetime = 10,
               .aim = Aim::ring,
               .count = 12,
               .scale = 1.2});
}

}  // namespace

const Kind Angry_Squirrel = agent({
    .name = "Angry_Squirrel",
    .parent = &Squirrel,
    .place = stage(Line::squirrels, 1),
    .range = 110,
    .guns = {{.manner = pelting, .first = 18, .period = 21, .stun_step = 2, .volley = {small_acorn}}},
    .every_frame = show_temper,
});
// Nine frames are 0 to 8, which fits reddest; a change to one needs the other.
const Kind Agitated_Squirrel = agent({
    .name = "Agitated_Squirrel",
    .parent = &Hothead,
    .place = stage(Line::squirrels, 2),
    .frames = 9,
    .range = 110,
    .guns = {{.manner = pelting,
              .first = 18,
              .period = 18,
              .stun_step = 3,
              .act = grow_angrier,
              .volley = {acorn}}},
    .born = calm,
    .every_frame = show_temper,
});
const Kind Buff_Squirrel = agent({
    .name = "Buff_Squirrel",
    .parent = &Hothead,
    .place = stage(Line::squirrels, 3),
    .frames = 9,
    .range = 120,
    .guns = {{.manner = pelting,
              .first = 18,
              .period = 18,
              .stun_step = 10,
              .act = grow_angrier,
              .volley = {great_acorn}}},
    .born = calm,
    .every_frame = show_temper,
});
const Kind Acorn_Fury = agent({
    .name = "Acorn_Fury",
    .parent = &Hothead,
    .place = stage(Line::squirrels, 4),
    .range = 120,
    .guns = {{.manner = furious,
              .first = 18,
              .period = 12,
              .stun_step = no_limit,
              .act = grow_angrier,
              .volley = {great_acorn}}},
    .ability = {.start = 0,
                .from = 40,
                .cap = 40,
                .period = 2,
                .lasts = 60,
                .announce = lose_temper,
                .act = whirl_acorns},
    .born = calm,
    .every_frame = show_temper,
});
