/*
 * Shows and sounds a pop or a blimp's burst, and pays for it when it is over. pop and debris_burst
 * create short-lived instances whose create event, burst, picks a look and sets alarm 0. That
 * alarm runs end_pop or end_debris, which leaves a trace, pays and destroys the instance. end_pop
 * also writes to g.pop_log, which last_pops reads; end_debris does not.
 */
#include "enemies/pops.h"

#include "core/kinds.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"

namespace {

const Sprite Shreds_Spr{.name = "Shreds_Spr", .width = 48, .height = 48, .shape = Shape::none, .frames = 5};
const Sprite Debris_Spr{.name = "Debris_Spr", .width = 24, .height = 24, .shape = Shape::none, .frames = 4};
const Sprite Wreck_Spr{.name = "Wreck_Spr", .width = 64, .height = 64, .shape = Shape::none, .frames = 8};

// --- what stays to be seen for a moment

void scatter(Game& g, Instance& shreds) {
    shreds.frame_speed = 0.6;
    // At 0.6 pictures a frame, 8 frames reach 4.8 of the 5 pictures, so it ends before they start
    // over.
    g.set(shreds, 0, 8);
}
const Kind Shreds{.name = "Shreds", .sprite = &Shreds_Spr, .depth = 1, .create = scatter, .alarm = {end_now}};

void fall(Game& g, Instance& piece) {
    piece.speed = 3;
    piece.friction = 0.15;
    // Friction would halt it after 3 / 0.15 = 20 frames; by 18, tumble has taken 18 * 0.05 = 0.9
    // off its alpha.
    g.set(piece, 0, 18);
}
void tumble(Game&, Instance& piece) {
    piece.angle += 15;
    piece.alpha -= 0.05;
}
const Kind Wreckage{.name = "Wreckage",
                    .sprite = &Debris_Spr,
                    .depth = -14,
                    .create = fall,
                    .alarm = {end_now},
                    .step = tumble};

void billow(Game& g, Instance& cloud) {
    cloud.frame_speed = 1;
    g.set(cloud, 0, Wreck_Spr.frames);
}
const Kind Wreck{.name = "Wreck", .sprite = &Wreck_Spr, .depth = -13, .create = billow, .alarm = {end_now}};

// The fuller the field, the less of it there is: nobody is to be hidden by it.
void leave(Game& g, const Kind& trace, const Instance& pop, double frame) {
    // With 500 flonks each trace weighs 900, so 10 of them still let an eleventh in; on an empty
    // field 23 fit.
    if (g.count(trace) * (400 + g.count(Flonk)) > 9000) return;
    Instance& left = g.create(trace, pop.x, pop.y);
    left.angle = pop.angle;
    left.xscale = left.yscale = 0.6 + pop.angle / 600;  // or those of many in one place would form a ring
    left.direction = pop.direction;
    left.tint = pop.tint;
    left.frame = frame;
}

// --- the pops themselves

struct Reward {
    double XP, for_each_rank, points;
};

void pay(Game& g, const Reward& reward) {
    g.gain_XP(reward.XP + reward.for_each_rank * g.career.rank);
    if (g.freeplay == 0) g.points += reward.points * g.pointmultiplier * g.cashflow;
}

template <int lifetime>
void burst(Game& g, Instance& pop) {
    constexpr int looks = 16, heard_below = 4;
    const int look = g.dice.whole_below(looks);
    // One roll sets both: look 10 gives picture 10 % 4 = 2 and 10 * 360 / 16 = 225 degrees.
    pop.frame = look % pop.sprite->frames;
    pop.angle = look * 360.0 / looks;
    if (layers_popping(g) < heard_below) g.sound("Popping");
    g.set(pop, 0, lifetime);
}

void remember(Game& g, Point popped) {
    // The exchange stamps the log with this frame and yields the old stamp, so the first pop of a
    // frame drops older places.
    if (std::exchange(g.pop_log.frame, g.frame) != g.frame) g.pop_log.places.clear();
    g.pop_log.places.push_back(popped);
}

void end_pop(Game& g, Instance& pop) {
    remember(g, {pop.x, pop.y});
    leave(g, Shreds, pop, 0);
    pay(g, {.XP = 1, .for_each_rank = 0.025, .points = 1});
    g.destroy(pop);
}

void end_debris(Game& g, Instance& piece) {
    leave(g, Wreckage, piece, piece.frame);
    pay(g, {.XP = 2, .for_each_rank = 0.06, .points = 5});
    g.destroy(piece);
}

}  // namespace

const Sprite Pop_Spr{.name = "Pop_Spr", .width = 48, .height = 48, .shape = Shape::none, .frames = 4};

Kind pop_kind(const char* name, const Sprite& sprite, Event create, Event over) {
    return {.name = name, .sprite = &sprite, .depth = -15, .create = create, .alarm = {over}};
}

const Kind Pop_ = pop_kind("Pop_", Pop_Spr, burst<1>, end_pop);
const Kind Real_Pop_ = pop_kind("Real_Pop_", Debris_Spr, burst<2>, end_debris);

void pop(Game& g, const Instance& flonk) { pop_at(g, {flonk.x, flonk.y}, juice_of(flonk)); }
void pop_at(Game& g, Point at, std::uint32_t tint) { g.create(Pop_, at.x, at.y).tint = tint; }
int layers_popping(const Game& g) { return g.count(Pop_); }

void clink(Game& g) {
    if (g.dice.one_in(6)) g.sound("Ceramic_Hit");
}

void debris_burst(Game& g, const Instance& blimp, const Debris& debris) {
    constexpr double slowest = 5;
    for (int n = 0; n < debris.pieces; n++) {
        Instance& piece = g.create(Real_Pop_, blimp.x, blimp.y);
        piece.direction = g.dice.below(360);
        piece.speed = slowest + g.dice.below(debris.flies);
        // Paid now; end_debris pays again when the piece's alarm goes off.
        g.gain_XP(debris.XP);
    }
    Instance& cloud = g.create(Wreck, blimp.x, blimp.y);
    cloud.xscale = cloud.yscale = 1 + 0.06 * debris.pieces;
}

std::span<const Point> last_pops(const Game& g) {
    // Old places stay in the log until the next pop ends, so a frame without pops must be told by
    // its stamp.
    if (g.pop_log.frame != g.frame) return {};
    return g.pop_log.places;
}
