// The flying ones circle over the field, blow the flonks along the track, and send the undying and the
// winged.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "enemies/offspring.h"
#include "enemies/special_kinds.h"

#include <algorithm>

namespace {

// Builds bosses that fly round a closed course while timers send out wind and minions. The Host
// kept with each kind holds the numbers that the timed events read. A gust works by contact: it
// moves flonks that follow a route a little further along it, and leaves out the Wind_Maker group,
// to which flier adds its bosses. The minions come from two places, the undying from the spawn
// points and the winged from the boss itself.
struct Host {
    int gusts;                      // to each side
    double apart;                   // degrees
    double armour = 60, code = 10;  // of the undying
    double winged = 60;             // their shield
};

// A figure of eight.
const Route& Flying_Flonk_Path() {
    // Built at the first call and then shared by all fliers. The first and last points are the
    // same, so the round closes without a jump.
    static const Route path("Flying_Flonk_Path",
                            {{110, 240},
                             {110, 60},
                             {340, 60},
                             {560, 420},
                             {790, 420},
                             {790, 60},
                             {560, 60},
                             {340, 420},
                             {110, 420},
                             {110, 240}},
                            true);
    return path;
}

void take_wing(Game& g, Instance& boss) { go_round(g, boss, Flying_Flonk_Path()); }

// Sends one fan to the right and one to the left, so the row's number counts half of the gusts.
void blow(Game& g, Instance& boss) {
    const Host& host = row_of<Host>(boss);
    for (double side : {0, 180})
        for (int n = 0; n < host.gusts; n++) {
            Instance& gust = g.create(Wind_Gust, boss.x, boss.y);
            // The halving drops the remainder, which centres the fan for odd numbers: 3 gusts at
            // 30 degrees fly at -30, 0 and 30. An even number would lean to one side, as 4 would
            // run from -60 to 30.
            gust.angle = gust.direction = side + (n - host.gusts / 2) * host.apart;
            gust.speed = 4.5;
        }
}

// One appears at each FlonkSpawn, so a track with several gets several at once. The boss only
// supplies the numbers; its place does not matter.
void send_undying(Game& g, Instance& boss) {
    const Host& host = row_of<Host>(boss);
    for (const Instance& spawn : g.all(FlonkSpawn)) {
        Instance& it = g.create(Undying_Flonk, spawn.x, spawn.y);
        give_code(it, host.code);
        it.armour = it.maxarmour = host.armour;
    }
}

// The code is 10 for every host, unlike that of the undying; only the shield comes from the row.
void send_winged(Game& g, Instance& boss) { let_fly(g, boss, Winged_Flonk, 10, row_of<Host>(boss).winged); }

void send_both(Game& g, Instance& boss) {
    send_undying(g, boss);
    send_winged(g, boss);
}

void rain(Game& g, Instance&) { drop_guard(g, 0.5); }

// The first sending is at 300 whatever the interval. Awoken_Flonk's two sendings thus begin
// together and then part, one every 600 and the other every 150.
constexpr Timer sending(Event minions, double every) {
    return {.run = minions, .first = 300, .every = every, .quickens = 0.01, .announced = false};
}
constexpr Timer gusts{.run = blow, .first = 150, .every = 250, .quickens = 0.01};

// Speed, family, motion and groups set in a row are replaced here.
Kind flier(const char* name, BossRow row, const Host& host) {
    row.family = Boss::flying;
    row.speed = 2;
    // Only these two parts of the hide are replaced, not the whole, so that the dies rule set by
    // Awoken_Flonk and Almighty_Flonk is kept.
    row.hide.shots = hull.shots;
    row.hide.spikes = hull.spikes;
    row.motion = {take_wing, keep_pace};
    row.born = [](Game&, Instance& it) { it.frame_speed = 0.25; };
    row.groups = {&Wind_Maker};
    row.defeat = {.decides = Defeat::its_tier};
    return boss(name, row, {&kept(host)});
}

// The heavier they are, the less it moves them.
void push_on(Game& g, Instance&, Instance& flonk) {
    // Without a route there is no progress to add to. The fliers follow a route themselves, so
    // they need the second test or their own gusts would push them.
    if (!flonk.route || g.is(flonk, Wind_Maker)) return;
    // The limits are tested from the lightest up, so the order counts. Eight pushes move a small
    // flonk by 0.01, a hundredth of its route, where a blimp needs 40 and a boss 100.
    const double share = flonk.bigflonk < smallest_blimp  ? 0.00125
                         : flonk.bigflonk < smallest_boss ? 0.00025
                                                          : 0.0001;
    // The cap keeps progress from passing 1, the end of the route.
    flonk.progress = std::min(1.0, flonk.progress + share);
}

const Sprite Flying_Spr = boss_sprite("Flying_Spr", 72, 4), Higher_Spr = boss_sprite("Higher_Spr", 80, 4);
const Sprite Awoken_Spr = boss_sprite("Awoken_Spr", 62, 4), Almighty_Spr = boss_sprite("Almighty_Spr", 70, 4);
const Sprite Wind_Gust_Spr{.name = "Wind_Gust_Spr", .width = 44, .height = 36};

}  // namespace

// Used here only as a group, to mark those whom the wind spares.
const Kind Wind_Maker{.name = "Wind_Maker"};

const Kind Flying_Flonk = flier("Flying_Flonk",
                                {.tier = 1,
                                 .title = "boss_flying",
                                 .sprite = Flying_Spr,
                                 .hitpoints = 5500,
                                 .hitpoints_by_tier = {5500, 4000, 4000, 4000},
                                 .timers = {sending(send_both, 900), gusts}},
                                {.gusts = 3, .apart = 30});

const Kind Higher_Flonk = flier("Higher_Flonk",
                                {.tier = 2,
                                 .title = "boss_higher",
                                 .sprite = Higher_Spr,
                                 .hitpoints = 7500,
                                 .timers = {sending(send_both, 450), gusts}},
                                {.gusts = 5, .apart = 20});

const Kind Awoken_Flonk = flier("Awoken_Flonk",
                                {.tier = 3,
                                 .title = "boss_awoken",
                                 .sprite = Awoken_Spr,
                                 .scale = 1.5,
                                 .hitpoints = 10500,
                                 .hide = {.dies = Dies::at_zero},
                                 .timers = {sending(send_undying, 600), gusts, sending(send_winged, 150)}},
                                {.gusts = 7, .apart = 20, .armour = 120, .code = 20});

// The rain starts at 10, long before the other timers, and drops a half-size guard every 30
// without announcing it.
const Kind Almighty_Flonk = flier("Almighty_Flonk",
                                  {.tier = 4,
                                   .title = "boss_almighty",
                                   .sprite = Almighty_Spr,
                                   .scale = 1.5,
                                   .hitpoints = 14500,
                                   .hide = {.dies = Dies::at_zero},
                                   .timers = {sending(send_undying, 500),
                                              gusts,
                                              sending(send_winged, 120),
                                              {.run = rain, .first = 10, .every = 30, .announced = false}}},
                                  {.gusts = 9, .apart = 20, .armour = 150, .code = 20, .winged = 90});

// It has no lifetime of its own and flies on until it is outside, where end_now removes it.
const Kind Wind_Gust{.name = "Wind_Gust",
                     .sprite = &Wind_Gust_Spr,
                     .depth = -30,
                     .outside = end_now,
                     .contacts = {{&Flonk, push_on}}};
