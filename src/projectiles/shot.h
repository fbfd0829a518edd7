// How every light shot works: it carries its damage to whom it touches, flies, takes effect and ends by rules
// that are written once. A kind is a row of numbers, with a function of its own where numbers cannot tell it.
#pragma once
#include "core/game.h"

struct Picture {  // its size is balance: what the shape covers is hit
    double width = 0, height = 0;
    Shape shape = Shape::none;
    int frames = 1;
    double origin_x = 0.5;
    const char* name = nullptr;  // by default that of the kind: Dart has Dart_Spr
};
constexpr Picture box(double length, double width) { return {length, width, Shape::box}; }
constexpr Picture disc(double across, int frames = 1) { return {across, across, Shape::disc, frames}; }
// Begins at its wielder and reaches out from there.
constexpr Picture blade(double length, double width) { return {length, width, Shape::box, 1, 0}; }
constexpr Picture phantom(double across, int frames = 1) { return {across, across, Shape::none, frames}; }

struct Throw {  // shots that come out of a shot
    const Kind* kind = nullptr;
    int number = 1;
    double LP = 0, PP = 0;                          // 0: what their thrower has left
    double leadpop = 0, camopop = 0;                // at least
    bool as_it_is = false;                          // carries what its own row says
    double speed = 0, lifetime = 0, scale = 0;      // 0: those of its own row
    enum From { zero, chance, ahead } from = zero;  // the way of the first: a fixed one, any, the thrower's
    double first = 0, apart = 0, astray = 0;        // degrees; up to `astray` to either side by chance
    Meeting also = nullptr;                         // thrower and shot, once the shot has the above
};
struct Throws {
    Throw one = {}, two = {}, three = {};
};
// What a burst leaves where it happens.
inline Throw blast(const Kind& into, double scale = 1) {
    return {.kind = &into, .lifetime = 8, .scale = scale};
}

enum class Ailment { none, distraction, stun, freeze };

struct Affliction {  // laid on an enemy in every frame of contact; it never shortens a longer one
    Ailment what = Ailment::none;
    double value = 0, frames = 0;
    double one_in = 1;
    double above = -1e9;  // only while the shot has more pierce than this
};

struct Stunning {  // adds its potency to a tower's points of inaction while they are below both limits
    double below = 0, potencies = 1e9;
};

enum class AtEdge { ends, flies_on, wraps };
enum class AtWall { nothing, bounce, jump, push };
enum class Faces { ahead, as_it_was, anywhere };  // how its picture is turned
enum class Bursts { on_touch, when_over, either, always };

struct Growth {  // each frame: by so much, and by a share of the way to its full size
    double by = 0, up_to = 1e9, share = 0;
};
struct Girth {  // its size follows the pierce that is left
    double base = 0, each = 0;
};
struct Weave {  // turns by so many degrees a frame, to one side and then to the other
    double by = 0, every = 0;
};
struct Pace {  // what becomes of its speed each frame
    double times = 1, plus = 0;
};
struct Homing {
    double speed = 0, within = 0;  // 0: however far it is
    bool restless = false;         // goes for the first enemy of all when its own is gone
};
struct ToPointer {  // from where it is made; as long as there is no enemy, it is not made at all
    double speed = 0, astray = 0;
};
struct Split {  // as soon as an enemy is near
    double within = 0;
    Throws into = {};
};
struct Clock {  // what it does now and then while it flies
    double first = 0, every = 0;
    Throws throws = {};
    Event run = nullptr;
};

struct ShotRow {
    double LP = 1, PP = 1, leadpop = 0, camopop = 0;  // nearly always overwritten by the creator
    double shieldpop = 0, armourpop = 0, shellpop = 0;
    double gluepotency = 0, corrosionpotency = 0;
    double juggle = 0;  // how often it comes again

    int timer = 0;        // the alarm that ends it, 0 or 1; its clock runs on the other
    double lifetime = 0;  // of its own; 0: its creator arms the alarm
    bool stays = false;   // although its pierce is spent
    AtEdge edge = AtEdge::ends;
    AtWall wall = AtWall::nothing;
    bool reachable = true;  // for those who steer and strengthen the shots of others

    Faces faces = Faces::ahead;
    double spins = 0;  // its picture, in degrees a frame
    double frame_speed = 0;
    double scale = 1;
    Growth grows = {};
    Girth girth = {};
    double wears = 0;  // the pierce behind each frame of its picture
    std::uint32_t tint = 0xffffff;
    double depth = -10;
    const char* sound = nullptr;  // when it is made

    double turns = 0;  // degrees a frame
    Weave weaves = {};
    Pace pace = {};
    Homing homes = {};
    double retargets = 0;  // on touch, to an enemy within this reach that it has not hit
    ToPointer to_pointer = {};
    double lands = 0;  // the friction of the road, for what comes to rest there

    Affliction afflicts = {};
    Stunning stuns = {};
    Throws burst = {};
    Bursts bursts = Bursts::on_touch;
    Split splits = {};
    Clock clock = {};

    Event born = nullptr, fly = nullptr, over = nullptr;  // made; every frame; its time is up
    Event press = nullptr;                                // by the player
    Meeting touch = nullptr;          // with an enemy that has taken its hit, or with the tower that it stuns
    std::vector<Contact> meets = {};  // others than enemies
};

// `channel` says which of a flonk's contacts it sets off; nullptr: none, it hurts by what it bursts into.
Kind shot(const char* name, const Kind* channel, const Picture&, const ShotRow& = {});

// Both stand for a few frames and hit everybody whom they cover; a splash is over when its pierce is spent.
Kind explosion(const char* name, double across, ShotRow = {});
Kind splash(const char* name, double across, ShotRow = {});

struct Charge {  // what a tower hands over; PP already holds the tower's bonus
    double LP = 1, PP = 1, leadpop = 0, camopop = 0, lifetime = 0;
};
void hand_over(Game&, Instance& shot, const Charge&);

void throw_shots(Game&, Instance& thrower, const Throws&);
void afflict(Game&, const Instance& shot, Instance& flonk, const Affliction&);

void end_now(Game&, Instance& shot);
void end_on_touch(Game&, Instance& shot, Instance&);
