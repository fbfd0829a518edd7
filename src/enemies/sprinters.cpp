// The very fast ones: bombs, water, and buckets of paint that spill a train of flonks at the first hit.
#include "enemies/exit.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "enemies/special.h"
#include "enemies/special_kinds.h"

namespace {

using namespace layer_code;

const Sprite Bomber_Flonk_Spr{
    .name = "Bomber_Flonk_Spr", .width = 30, .height = 36, .shape = Shape::disc, .frames = 5};
const Sprite Water_Flonk_Spr{.name = "Water_Flonk_Spr", .width = 30, .height = 36, .shape = Shape::disc};
const Sprite Paint_Bucket_Flonk{
    .name = "Paint_Bucket_Flonk", .width = 30, .height = 36, .shape = Shape::disc, .frames = 10};
const Sprite Paint_Blimp_Spr{.name = "Paint_Blimp_Spr", .width = 64, .height = 36};

// One row of a table: how a runner looks and moves from this code up to the code of the next row.
struct Gait {
    double code;
    const Sprite& sprite;
    double frame, scale;
    double speed, bonus = 0;  // the bonus is the same in every run
};

// last_up_to() keeps the last row that is not above the code, so in this table and the next the
// rows must stand from the lowest code to the highest.
const Gait paints[] = {
    {red, Paint_Bucket_Flonk, 0, 0.9, 3.2, 1},     {blue, Paint_Bucket_Flonk, 1, 0.95, 4, 1},
    {green, Paint_Bucket_Flonk, 2, 1, 4.8, 1},     {yellow, Paint_Bucket_Flonk, 3, 1.05, 8.8},
    {pink, Paint_Bucket_Flonk, 4, 1.1, 9.6},       {black, Paint_Bucket_Flonk, 5, 0.85, 4.8, 1},
    {white, Paint_Bucket_Flonk, 6, 0.85, 5.6, 1},  {zebra, Paint_Bucket_Flonk, 7, 1.15, 5.6, 1},
    {rainbow, Paint_Bucket_Flonk, 8, 1.2, 7.2, 1}, {ceramic, Paint_Bucket_Flonk, 9, 1.25, 6.4, 2},
    {mini, Paint_Blimp_Spr, 0, 1.3, 4, 2},
};
const Gait bombers[] = {
    {red, Bomber_Flonk_Spr, 0, 1, 9},      {blue, Bomber_Flonk_Spr, 1, 1.1, 9.5},
    {green, Bomber_Flonk_Spr, 2, 1.2, 10}, {yellow, Bomber_Flonk_Spr, 3, 1.3, 10.5},
    {pink, Bomber_Flonk_Spr, 4, 1.4, 11},
};
// Water has this one row of its own and borrows the rest from the bombers.
const Gait drop{red, Water_Flonk_Spr, 0, 1, 4};

// A code between two rows goes as the lower one does.
const Gait& last_up_to(std::span<const Gait> gaits, double code) {
    // Starting at the first row gives a code below the whole table that row too, so there is
    // always an answer as long as the table is not empty.
    const Gait* below = &gaits.front();
    for (const Gait& gait : gaits)
        if (gait.code < code || same_code(gait.code, code)) below = &gait;
    return *below;
}

// Paint stays in its own table. Bombs and water join it from black upwards, so with such a code
// they look and run like a bucket. Below that, water is a drop until it reaches blue, and from
// blue on it goes as a bomber does.
const Gait& gait_of(const Instance& flonk) {
    const double code = flonk.flonklayer;
    if (World::is(flonk, Paint_Flonk_Branch) || code >= black) return last_up_to(paints, code);
    return World::is(flonk, Water_Flonk) && code < blue ? drop : last_up_to(bombers, code);
}

void dress(Game&, Instance& flonk) {
    const Gait& gait = gait_of(flonk);
    flonk.sprite = &gait.sprite;
    flonk.frame = gait.frame;
    // The blimp points along its path. The others stay upright, and the angle has to be put back
    // to 0 for a bucket that was a blimp before.
    flonk.angle = flonk.sprite == &Paint_Blimp_Spr ? flonk.direction : 0;
    resize(flonk, gait.scale);
}

// Only the first part grows with the run: a red bucket at a bspeed of 2 goes 3.2 * 2 + 1 = 7.4.
double speed(const Game& g, const Instance& flonk) {
    const Gait& gait = gait_of(flonk);
    return gait.speed * g.bspeed + gait.bonus;
}

// Above pink only spikes hurt them.
template <int pierce>
void hit_bomber(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    // Spikes are asked about first, so they split a runner of whatever code. Other shots peel it
    // up to pink and pay `pierce` PP for it, and above pink they go on with nothing taken from
    // them.
    if (blow.cause == Cause::spikes)
        prick(g, flonk, shot);
    else if (flonk.flonklayer <= pink)
        peel(g, flonk, shot, blow, pierce);
}

// The n-th copy is given n * apart, which strings them out behind one another in even steps: ten
// at 0.004 run from 0.004 to 0.04.
void pour(Game& g, const Instance& bucket, int number, const Kind& kind, double apart) {
    for (int n = 1; n <= number; n++) {
        Instance& flonk = split_copy(g, bucket, kind, n * apart, Inherits::illnesses);
        // A code without a row in the layer table leaves armour and shell as split_copy() made
        // them.
        if (const LayerRow* row = layer_row(flonk.flonklayer))
            flonk.armour = row->armour, flonk.shell = row->shell;
    }
}

// A single hit empties the bucket, however weak: the shot's LP is not looked at, and it pays 1 PP.
// A shot with no PP left, or one already counted on this bucket, does nothing.
void burst(Game& g, Instance& bucket, Instance& shot, const Blow&) {
    if (shot.PP <= 0 || counted(bucket, shot)) return;
    shot.PP -= 1;
    count_in(g, bucket, shot);
    pop(g, bucket);
    // The code decides what is inside, and a code that fits none of the three tests pours nothing.
    // The bucket must outlive all the pouring, since each copy is made from it.
    if (bucket.flonklayer < colours_below) pour(g, bucket, 10, Normal_Flonk_Branch, 0.004);
    if (same_code(bucket.flonklayer, ceramic)) pour(g, bucket, 10, Ceramic_Flonk_Branch, 0.004);
    if (same_code(bucket.flonklayer, mini)) pour(g, bucket, 9, Mini_Zudo_Branch, 0.006);
    g.destroy(bucket);
}

// The number is the PP that a shot pays for each hit, so water wears shots out five times as fast
// as a bomb.
constexpr Intake of_a_bomb{.own = hit_bomber<1>}, of_water{.own = hit_bomber<5>}, of_paint{.own = burst};

}  // namespace

const Kind Bomb_Flonk = special("Bomb_Flonk", {.bigflonk = 102,
                                               .sprite = Bomber_Flonk_Spr,
                                               .dress = dress,
                                               .speed = speed,
                                               .intake = &of_a_bomb,
                                               .feels_spikes = true,
                                               .rows = {&bomb_toll}});

const Kind Water_Flonk = special("Water_Flonk", {.bigflonk = 103,
                                                 .sprite = Water_Flonk_Spr,
                                                 .dress = dress,
                                                 .speed = speed,
                                                 .intake = &of_water,
                                                 .feels_spikes = true});

// With feels_spikes left at false, special() gives it no_contact for Spike_Proj, so those do not
// burst a bucket.
const Kind Paint_Flonk_Branch = special("Paint_Flonk_Branch", {.sprite = Paint_Bucket_Flonk,
                                                               .dress = dress,
                                                               .speed = speed,
                                                               .intake = &of_paint,
                                                               .rows = {&paint_toll}});
