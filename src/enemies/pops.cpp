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
    g.set(shreds, 0, 8);
}
const Kind Shreds{.name = "Shreds", .sprite = &Shreds_Spr, .depth = 1, .create = scatter, .alarm = {end_now}};

void fall(Game& g, Instance& piece) {
    piece.speed = 3;
    piece.friction = 0.15;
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
void leave(Game& g, const Kind& trace, Point at, const Pose& like, double direction = 0) {
    if (g.count(trace) * (400 + g.count(Flonk)) > 9000) return;
    Instance& left = g.create(trace, at.x, at.y);
    left.angle = like.angle;
    left.xscale = left.yscale = 0.6 + like.angle / 600;  // or those of many in one place would form a ring
    left.direction = direction;
    left.tint = like.tint;
    left.frame = like.frame;
}

// --- the pops themselves

struct Reward {
    double XP, for_each_rank, points;
};

void pay(Game& g, const Reward& reward) {
    g.gain_XP(reward.XP + reward.for_each_rank * g.career.rank);
    if (g.freeplay == 0) g.points += reward.points * g.pointmultiplier * g.cashflow;
}

void make_heard(Game& g) {
    constexpr int heard_below = 4;
    if (layers_popping(g) < heard_below) g.sound("Popping");
}

Pose some_look(Game& g, const Sprite& sprite) {
    constexpr int looks = 16;
    const int look = g.dice.whole_below(looks);
    return {.frame = 1. * (look % sprite.frames), .angle = look * 360.0 / looks};
}

// A hail takes hundreds of layers in a frame, so those of one frame are one object.
struct Popped {
    Point at;
    Pose pose;
};
struct Popping {
    double since = 0;
    std::vector<Popped> layers;
};

void add_layer(Game& g, Instance& pops, Point at, std::uint32_t tint) {
    Pose pose = some_look(g, Pop_Spr);
    pose.tint = tint;
    own<Popping>(pops).layers.push_back({at, pose});
    make_heard(g);
}

void begin_to_pop(Game& g, Instance& pops) {
    own<Popping>(pops).since = g.frame;
    g.set(pops, 0, 1);
}

void show_pops(const Game&, const Instance& pops, Canvas& canvas) {
    for (const Popped& it : own<Popping>(pops).layers) canvas.sprite(Pop_Spr, it.at, it.pose);
}

void remember(Game& g, Point popped) {
    if (std::exchange(g.pop_log.frame, g.frame) != g.frame) g.pop_log.places.clear();
    g.pop_log.places.push_back(popped);
}

void end_pops(Game& g, Instance& pops) {
    for (auto [at, pose] : own<Popping>(pops).layers) {
        remember(g, at);
        pose.frame = 0;
        leave(g, Shreds, at, pose);
        pay(g, {.XP = 1, .for_each_rank = 0.025, .points = 1});
    }
    g.destroy(pops);
}

void fly_off(Game& g, Instance& piece) {
    const Pose look = some_look(g, *piece.sprite);
    piece.frame = look.frame;
    piece.angle = look.angle;
    make_heard(g);
    g.set(piece, 0, 2);
}

void end_debris(Game& g, Instance& piece) {
    leave(g, Wreckage, {piece.x, piece.y}, pose_of(piece), piece.direction);
    pay(g, {.XP = 2, .for_each_rank = 0.06, .points = 5});
    g.destroy(piece);
}

}  // namespace

const Sprite Pop_Spr{.name = "Pop_Spr", .width = 48, .height = 48, .shape = Shape::none, .frames = 4};

Kind pop_kind(const char* name, const Sprite& sprite, Event create, Event over) {
    return {.name = name, .sprite = &sprite, .depth = -15, .create = create, .alarm = {over}};
}

const Kind Pop_{.name = "Pop_", .depth = -15, .create = begin_to_pop, .alarm = {end_pops}, .draw = show_pops};
const Kind Real_Pop_ = pop_kind("Real_Pop_", Debris_Spr, fly_off, end_debris);

void pop(Game& g, const Instance& flonk) { pop_at(g, {flonk.x, flonk.y}, juice_of(flonk)); }

void pop_at(Game& g, Point at, std::uint32_t tint) {
    Instance* pops = g.find(g.youngest(Pop_));
    const bool new_frame = !pops || own<Popping>(*pops).since != g.frame;
    add_layer(g, new_frame ? g.create(Pop_, 0, 0) : *pops, at, tint);
}

int layers_popping(const Game& g) {
    int layers = 0;
    for (const Instance& pops : g.all(Pop_)) layers += own<Popping>(pops).layers.size();
    return layers;
}

void clink(Game& g) {
    if (g.dice.one_in(6)) g.sound("Ceramic_Hit");
}

void debris_burst(Game& g, const Instance& blimp, const Debris& debris) {
    constexpr double slowest = 5;
    for (int n = 0; n < debris.pieces; n++) {
        Instance& piece = g.create(Real_Pop_, blimp.x, blimp.y);
        piece.direction = g.dice.below(360);
        piece.speed = slowest + g.dice.below(debris.flies);
        g.gain_XP(debris.XP);
    }
    Instance& cloud = g.create(Wreck, blimp.x, blimp.y);
    cloud.xscale = cloud.yscale = 1 + 0.06 * debris.pieces;
}

std::span<const Point> last_pops(const Game& g) {
    if (g.pop_log.frame != g.frame) return {};
    return g.pop_log.places;
}
