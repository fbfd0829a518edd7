// The saucers never touch the track. As long as one lives it drains money, ever faster, and then lives.
#include "bosses/ufos.h"

#include "bosses/boss.h"
#include "bosses/shared.h"
#include "core/kinds.h"
#include "enemies/offspring.h"
#include "projectiles/shared.h"
#include "tracks/track.h"

namespace {

// The zeros in a row choose the branch in `drain`: no money means that it takes lives from the
// start, and no lives means that it goes on taking money whatever is left.
struct Saucer {
    double money = 0.05, lives = 0.0025;  // in a frame, times its drain; lives once the money is gone
    double enters = 8, faster = 6;  // a crosser's first speed, and the most that chance adds to later ones
    double circles = 0;             // degrees in a frame; 0: it crosses
    bool absorbs = false;
};

// Each saucer has its own, so one that has been about for long drains faster than one that has
// just come.
struct Greed {
    double drain = 1;
};

// Called on every frame. At first a saucer with 0.1 takes 0.1 money a frame, and 0.2 once its
// drain has doubled. The money is tested before it is lowered, so the last helping can leave it a
// little below zero; from the next frame on the lives pay.
void drain(Game& g, Instance& ufo) {
    const Saucer& row = row_of<Saucer>(ufo);
    const double greed = own<Greed>(ufo).drain;
    if (row.money == 0)
        take_lives_afar(g, row.lives * greed / g.dmgreduction);
    else if (g.money > 0 || row.lives == 0)
        g.money -= row.money * greed;
    else
        take_lives_afar(g, row.lives * greed);
}

// The growth is even, not compounded: twelve calls add 1 to the drain. At one call in 150 frames a
// saucer takes double after 1800 frames and triple after 3600.
void grow_greedy(Game&, Instance& ufo) { own<Greed>(ufo).drain += 1.0 / 12; }

// The mothership has a timer of its own and so doesn't get the usual one for greed. Each launch
// must raise its drain instead.
void launch(Game& g, Instance& ship) {
    grow_greedy(g, ship);
    give_code(g.create(Mothership_Spawn, ship.x, ship.y), 1);
}

// --- motion

void fly_in(Game& g, Instance& ufo) { enter_from_the_left(g, ufo, row_of<Saucer>(ufo).enters); }
// Each crossing draws a new speed that doesn't build on the last. With `faster` at 6 it lies
// between 2 and just under 8, times the run's factor.
void fly_back(Game& g, Instance& ufo) {
    turn_round(g, ufo, (2 + g.dice.below(row_of<Saucer>(ufo).faster)) * g.bspeed);
}

// Whoever sends a ring of them gives each its own direction.
void beam_down(Game&, Instance& ufo) {
    // All of the ring start from the same point, and only their directions part them.
    jump_to(ufo, field_middle);
    ufo.speed = row_of<Saucer>(ufo).enters;
}
// The heading turns by a fixed angle each frame, so speed and angle together set the size of the
// circle. At speed 5 and 1 degree it closes in 360 frames with a radius of about 286; at 4 and
// 0.625 it takes 576 frames and the radius is about 367. Change one alone and the circle grows or
// shrinks.
void circle(Game&, Instance& ufo) { ufo.direction += row_of<Saucer>(ufo).circles; }

constexpr Motion to_and_fro{.sets_out = fly_in, .turns = fly_back}, circling{beam_down, circle};

// Contact damage, motion and the drain are set here over whatever the row brings. Timers are the
// exception: a row with its own keeps them and must see to its greed itself.
Kind ufo(const char* name, BossRow row, const Saucer& saucer) {
    row.family = Boss::ufo;
    row.dmgpower = 4;
    row.hide.shots.absorbs = row.hide.spikes.absorbs = saucer.absorbs;
    row.motion = saucer.circles > 0 ? circling : to_and_fro;
    row.every_frame = drain;
    if (row.timers.empty())
        row.timers = {{.run = grow_greedy, .first = 150, .every = 150, .announced = false}};
    // This has to follow the test for empty timers. Added earlier, the coins would count as a
    // timer and the saucer would never grow greedier.
    if (saucer.money > 0) row.timers.push_back(snatching_coins);
    return boss(name, row, {&kept(saucer)});
}

Sprite saucer(const char* name, double across) {
    return {.name = name, .width = across, .height = across * 3 / 4, .shape = Shape::disc};
}
const Sprite UFO_Spr = saucer("UFO_Spr", 88), UFO_Scout_Spr = saucer("UFO_Scout_Spr", 72);
const Sprite UFO_Shielded_Spr = saucer("UFO_Shielded_Spr", 96), UFO_Spiral_Spr = saucer("UFO_Spiral_Spr", 76);
const Sprite UFO_Warden_Spr = saucer("UFO_Warden_Spr", 92), Mothership_Spr = saucer("Mothership_Spr", 176);

// Waves ask for their ring while rows are still being made, so it does not read them.
constexpr double quick_speed = 5, slow_speed = 4;

// Only the last of the ring wins the run.
const Kind Spiral_Ring{.name = "Spiral_Ring"};
// Quick and slow kinds join the same group, so `outlasted_by` looks at the whole ring and not just
// at saucers of one kind.
BossRow of_the_ring(const char* title, const Sprite& sprite) {
    return {.tier = 3,
            .title = title,
            .sprite = sprite,
            .hitpoints = 1500,
            .groups = {&Spiral_Ring},
            .defeat = {.decides = Defeat::any_tier, .outlasted_by = &Spiral_Ring, .rush_wave = 40}};
}

}  // namespace

const Kind UFO_Flonk = ufo("UFO_Flonk",
                           {.tier = 1,
                            .title = "boss_ufo",
                            .sprite = UFO_Spr,
                            .hitpoints = 2000,
                            .defeat = {.decides = Defeat::any_tier, .rush_wave = 36}},
                           {.money = 0.1, .lives = 0.005});

const Kind UFO_No_Win =
    ufo("UFO_No_Win", {.title = "boss_ufo_scout", .sprite = UFO_Scout_Spr, .hitpoints = 1500}, {});

const Kind UFO_Flonk_2 = ufo("UFO_Flonk_2",
                             {.tier = 2,
                              .title = "boss_ufo_2",
                              .sprite = UFO_Shielded_Spr,
                              .hitpoints = 2250,
                              .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}},
                             {.money = 0.1, .lives = 0.005, .enters = 9, .faster = 7, .absorbs = true});

const Kind UFO_spiral =
    ufo("UFO_spiral", of_the_ring("boss_ufo_spiral", UFO_Spiral_Spr), {.enters = quick_speed, .circles = 1});
// With no lives in its row it never turns to them, and its share of the money is small because
// four of them fly beside the four quick ones.
const Kind UFO_Big_Spiral =
    ufo("UFO_Big_Spiral", of_the_ring("boss_ufo_big_spiral", UFO_Warden_Spr),
        {.money = 0.00375, .lives = 0, .enters = slow_speed, .circles = 0.625, .absorbs = true});

// It flies the same circle as `UFO_spiral`, but has neither the group nor a defeat. It doesn't
// hold up the end of a ring, nor win the run when it falls.
const Kind UFO_spiral_No =
    ufo("UFO_spiral_No", {.title = "boss_ufo_spiral", .sprite = UFO_Spiral_Spr, .hitpoints = 1500},
        {.enters = quick_speed, .circles = 1});
const Kind UFO_shield_no =
    ufo("UFO_shield_no", {.title = "boss_ufo_big_spiral", .sprite = UFO_Warden_Spr, .hitpoints = 1500},
        {.enters = slow_speed, .circles = 0.625, .absorbs = true});

// It takes lives from its first frame and sends out no coins, since its money is 0. Its greed
// grows only with its launches, at frame 150 and every 400 after, so the drain has doubled by
// frame 4550.
const Kind Mothership =
    ufo("Mothership",
        {.tier = 4,
         .title = "boss_mothership",
         .sprite = Mothership_Spr,
         .hitpoints = 20000,
         .timers = {{.run = launch, .first = 150, .every = 400}},
         .defeat = {.decides = Defeat::any_tier, .unless = in_last_rush, .rush_wave = 45}},
        {.money = 0, .lives = 0.0075, .enters = 2, .faster = 2});

const Kind Mothership_Spawn = ufo("Mothership_Spawn", {.sprite = UFO_Scout_Spr, .hitpoints = 1000}, {});

// Each diagonal adds a quick saucer and then a slow one 45 degrees on, so the two kinds alternate.
// The last pair is 315 and 360, which is the same way as 0. The places hold the addresses of the
// kinds, so these must outlive the ring.
std::vector<RingPlace> saucer_ring(const Kind& quick, const Kind& slow) {
    std::vector<RingPlace> ring;
    for (const double diagonal : {45, 135, 225, 315}) {
        ring.push_back({&quick, diagonal, quick_speed});
        ring.push_back({&slow, diagonal + 45, slow_speed});
    }
    return ring;
}
