/*
 * Sends worms out segment by segment and steers them over the field. `send_worm` makes sure that
 * the shared end exists, gives it the worm's hit points and sets up a burrow, whose alarm then
 * lets out one segment at a time until none are left. Each segment is a boss in its own right that
 * follows the same closed route, so the chain holds together only by equal speed and even spacing.
 * Hits are drawn from the shared end, which must therefore exist before the first segment does. At
 * the end of each frame the segments settle anew which of them is the head.
 */
#include "bosses/worms.h"

#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "tracks/track.h"

namespace {

// Deep under the field all worms end in one, which holds their hit points.
const Kind Super_End{.name = "Super_End"};
constexpr Point deep_down{field_middle.x, 1200};

// The count falls after a segment is out, and the burrow goes with the last one. A worm of 80 at a
// spacing of 2 is fully out 158 frames after its head. The count must start at 1 or more, since
// even 0 would let one segment out.
void let_segment_out(Game& g, Instance& burrow) {
    Worm& worm = own<Worm>(burrow);
    bring(g, *worm.kind, 1000);
    if (--worm.segments > 0) return g.set(burrow, 0, worm.spacing);
    g.destroy(burrow);
}

// It doesn't set its own alarm. `send_worm` does so once the burrow knows its worm.
const Kind Worm_Burrow{.name = "Worm_Burrow", .alarm = alarms({{0, let_segment_out}})};

// It comes in from the left and winds over the whole field, far enough for the longest never to meet its
// tail.
const Route& Worm_Flonk_Path() {
    // Built on first use and then shared by all segments. It ends where it begins, left of the
    // field, so the jump from one round to the next isn't seen.
    static const Route path("Worm_Flonk_Path",
                            {{-40, 240},
                             {-40, 40},
                             {260, 40},
                             {260, 440},
                             {480, 440},
                             {480, 40},
                             {800, 40},
                             {800, 440},
                             {640, 440},
                             {640, 160},
                             {120, 160},
                             {120, 320},
                             {740, 300},
                             {700, 460},
                             {360, 380},
                             {100, 460},
                             {-40, 440},
                             {-40, 240}},
                            true);
    return path;
}

void wind_in(Game& g, Instance& segment) { go_round(g, segment, Worm_Flonk_Path()); }

// The foremost of what is left is the head.
void show_head(Game& g, Instance& segment) {
    // Asked anew every frame, so when the head is destroyed the next segment takes over its
    // picture at once. The search goes by kind: two worms of the same kind have one head between
    // them.
    const bool head = g.first(*segment.kind) == &segment;
    segment.frame = head;
    // The head is set off by 2 and the others by 1 / id, which is at most 1, so the head keeps a
    // depth apart from its body. Each id gives its own depth, 0.01 for 100 and 0.005 for 200,
    // which keeps the order of overlapping segments steady. Without the cast, whole-number
    // division would make nearly all of them 0.
    segment.depth = Bounty.depth - (head ? 2 : 1 / static_cast<double>(segment.id));
}

// The stun adds up with each contact, so a tower under several segments is held longer than under
// one.
void jostle(Game&, Instance&, Instance& tower) { tower.stun += 0.5; }

// Only the shots, spikes and pool of `hide` are replaced, so the `lead` or `pierce` that a row
// brings stays in force. A worm without a tier gets no defeat and can't decide the run.
Kind worm(const char* name, BossRow row) {
    row.family = Boss::worm;
    row.facing = Facing::ahead;
    row.hitpoints = 5500;  // only corrosion and heavy shots take these
    row.hide.shots = hull.shots;
    row.hide.spikes = hull.spikes;
    row.hide.pool = &Super_End;
    row.motion = {wind_in, keep_pace};
    row.at_frames_end = show_head;
    if (row.tier > 0) row.defeat = {.decides = Defeat::its_tier};
    return boss(name, row);
}

const Sprite Worm_Spr = boss_sprite("Worm_Spr", 60, 2), Lead_Worm_Spr = boss_sprite("Lead_Worm_Spr", 60, 2);
const Sprite Jumbo_Worm_Spr = boss_sprite("Jumbo_Worm_Spr", 60, 2);
const Sprite Lumbo_Worm_Spr = boss_sprite("Lumbo_Worm_Spr", 60, 2);
const Sprite Titanium_Worm_Spr = boss_sprite("Titanium_Worm_Spr", 60, 2);

}  // namespace

// Does nothing when an end is there already, so it can be called any number of times and all worms
// share one.
void dig_den(Game& g) {
    if (g.count(Super_End) == 0) g.create(Super_End, deep_down.x, deep_down.y);
}

// The end has to be dug first, because the pointer to it is used unchecked. The burrow takes its
// own copy of the worm and counts that down, so the constants stay whole and several worms can
// come out at once.
void send_worm(Game& g, const Worm& worm, double delay) {
    dig_den(g);
    give_hitpoints(*g.first(Super_End), worm.pool);
    Instance& burrow = g.create(Worm_Burrow, 0, 0);
    own<Worm>(burrow) = worm;
    g.set(burrow, 0, delay);
}

// Speed and spacing belong together. At 12 a frame and 2 frames between them, the segments follow
// 24 apart, closer than their scaled width of 42, so they overlap into one body. A higher speed
// without a shorter spacing would open gaps.
const Kind Worm_Flonk =
    worm("Worm_Flonk", {.tier = 1, .title = "boss_worm", .sprite = Worm_Spr, .scale = 0.7, .speed = 12});

const Kind Lead_Worm_Flonk = worm("Lead_Worm_Flonk", {.title = "boss_lead_worm",
                                                      .sprite = Lead_Worm_Spr,
                                                      .scale = 0.7,
                                                      .speed = 12,
                                                      .hide = {.lead = true},
                                                      .meets = {{&Varada, jostle}}});

const Kind Jumbo_Worm_Flonk = worm("Jumbo_Worm_Flonk", {.tier = 2,
                                                        .title = "boss_jumbo_worm",
                                                        .sprite = Jumbo_Worm_Spr,
                                                        .speed = 11,
                                                        .meets = {{&Varada, jostle}}});

const Kind Lumbo_Worm_Flonk = worm("Lumbo_Worm_Flonk", {.tier = 3,
                                                        .title = "boss_lumbo_worm",
                                                        .sprite = Lumbo_Worm_Spr,
                                                        .speed = 11,
                                                        .hide = {.lead = true},
                                                        .meets = {{&Varada, jostle}}});

// At speed 9 and 5 frames between segments they follow 45 apart, well within the 78 that the
// larger scale makes of their 60.
const Kind Titanium_Worm_Flonk = worm("Titanium_Worm_Flonk", {.tier = 4,
                                                              .title = "boss_titanium_worm",
                                                              .sprite = Titanium_Worm_Spr,
                                                              .scale = 1.3,
                                                              .speed = 9,
                                                              .hide = {.pierce = 10},
                                                              .meets = {{&Varada, jostle}}});
