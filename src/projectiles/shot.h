// How every light shot works: it carries its damage to whom it touches, flies, takes effect and ends by rules
// that are written once. A kind is a row of numbers, with a function of its own where numbers cannot tell it.
#pragma once
#include "core/status.h"
#include "core/throws.h"

constexpr double no_limit = 1e9;

// --- what it looks like

struct Picture {  // its size is balance: what the shape covers is hit
    double width = 0, height = 0;
    Shape shape = Shape::none;
    int frames = 1;
    double origin_x = 0.5;
    const char* name = nullptr;  // by default that of the kind: Dart has Dart_Spr
};
constexpr Picture box(double length, double width, int frames = 1) {
    return {length, width, Shape::box, frames};
}
constexpr Picture disc(double across, int frames = 1) { return {across, across, Shape::disc, frames}; }
// Begins at its wielder and reaches out from there.
constexpr Picture blade(double length, double width, int frames = 1) {
    return {length, width, Shape::box, frames, 0};
}
// Is seen, and touches nothing.
constexpr Picture phantom(double across, int frames = 1) { return {across, across, Shape::none, frames}; }
constexpr Picture named(const char* name, Picture picture) {
    picture.name = name;
    return picture;
}

const char* picture_name(const char* kind);  // Dart_Spr for Dart

// The sprite of a kind that has this picture.
const Sprite& sprite_for(const char* kind, const Picture&);

enum class Faces { ahead, as_it_was, anywhere };  // how its picture is turned

struct Growth {  // each frame: by so much, and by a share of the way to its full size
    double by = 0, up_to = no_limit, share = 0;
};
struct Girth {  // its size follows the pierce that is left
    double base = 0, each = 0;
};

// --- how it flies

struct Weave {  // turns by `accel` degrees a frame, and to the other side every `flip` frames
    double accel = 0, flip = 0;
};
struct Pace {  // what becomes of its speed each frame
    double times = 1, plus = 0;
};
enum class Prey { target, target_or_first, first };  // the first enemy is the one that has lived longest
struct Homing {
    double speed = 0, within = no_limit;
    Prey prey = Prey::target;
};
struct ToPointer {  // from where it is made; as long as there is no enemy, it is not made at all
    double speed = 0, spread = 0;
};

// --- how it ends

enum class Spent {  // what becomes of it when it has no pierce left
    ends,
    ends_below_one,  // a touch ends it even with a fraction left
    waits,           // for the next enemy, whose touch ends it
    stays
};
enum class AtEdge { ends, flies_on, wraps };
enum class AtWall { nothing, bounce, jump, push };

// --- what comes out of it

constexpr double blast_frames = 8;
// What a burst leaves where it happens.
inline Throw blast(const Kind& into, double scale = 1, Meeting also = nullptr) {
    return {.kind = &into, .lifetime = blast_frames, .scale = scale, .also = also};
}
inline Throw through_lead(Throw it) {
    it.leadpop = 1;
    return it;
}

enum class Bursts { on_touch, when_over, either, always };  // always: whatever ends it

struct Split {  // as soon as an enemy is near
    double within = 0;
    Throws into = {};
};
struct Clock {                    // what it does now and then while it flies
    double first = 0, every = 0;  // first 0: if its creator winds it up
    Throws throws = {};
    Event run = nullptr;
};

// --- what it does to others

struct Affliction {  // laid on an enemy in every frame of contact
    const Status* what = nullptr;
    double value = 0, frames = 0;
    double on_camo = 0;  // if set, the value for camouflaged flonks, and only a shot that sees them has it
    double one_in = 1;
    double above = -no_limit;  // only while the shot has more pierce than this
};
constexpr Affliction distract(double value, double frames, double one_in = 1) {
    return {.what = &status::distraction, .value = value, .frames = frames, .one_in = one_in};
}
// Only a shot with `impact` does it.
constexpr Affliction stun_for(double frames) { return {.what = &status::stun, .value = 1, .frames = frames}; }
constexpr Affliction with_pierce(Affliction it) {
    it.above = 0;
    return it;
}

struct Stunning {  // adds its potency to a tower's points of inaction while they are below both caps
    double cap = no_limit, potencies = no_limit;
    bool lasts = false;  // a tower does not use it up
};

struct ShotRow {
    double LP = 1, PP = 1, leadpop = 0, camopop = 0;  // nearly always overwritten by the creator
    double shieldpop = 0, armourpop = 0, shellpop = 0;
    double gluepotency = 0, corrosionpotency = 0, potency = 0;
    double juggle = 0;  // how often it comes again

    int timer = 0;          // the alarm that ends it, 0 or 1
    double lifetime = 0;    // of its own; 0: its creator arms the alarm
    bool tireless = false;  // whatever its creator says, only a touch or the edge of the room ends it
    Spent spent = Spent::ends;
    AtEdge edge = AtEdge::ends;
    AtWall wall = AtWall::nothing;
    bool reachable = true;  // a Projectile, for those who steer and strengthen the shots of others

    Faces faces = Faces::ahead;
    double spins = 0;  // its picture, in degrees a frame
    double frame_speed = 0;
    bool plays_once = false;  // its picture stops at the last frame
    double scale = 1;
    Growth grows = {};
    Girth girth = {};
    double wears = 0;  // the pierce behind each frame of its picture
    std::uint32_t tint = 0xffffff;
    double depth = -10;
    // All of its kind together would flicker from this area on, at every speed of the game. 0: as most do.
    double flickers_from = 0;
    const char* sound = nullptr;  // when it is made

    double speed = 0, friction = 0;
    double turns = 0;   // degrees a frame
    Weave weaves = {};  // in place of both clocks
    Pace pace = {};
    Homing homes = {};
    double retargets = 0;  // on touch, to an enemy within this reach that it has not hit
    ToPointer to_pointer = {};
    double lands = 0;  // the friction of the road, for what comes to rest there

    Affliction afflicts = {};
    Stunning stuns = {};
    Throws burst = {};
    Bursts bursts = Bursts::on_touch;
    Clock clock = {};         // on the one of the alarms 0 and 1 that does not end it
    Clock second_clock = {};  // on alarm 2
    Split splits = {};

    Event born = nullptr, fly = nullptr, over = nullptr;  // made; every frame; its time is up
    Event press = nullptr;                                // by the player
    Meeting touch = nullptr;                              // with an enemy that has taken its hit
    std::vector<Contact> meets = {};                      // others, or enemies of one kind
};

// Its parent is the channel, which says which of a flonk's contacts it sets off.
Kind shot(const char* name, const Kind* parent, const Picture&, const ShotRow& = {});

// No flonk takes a hit from it, so it has no use for its pierce. What it bursts into may.
Kind harmless(const char* name, const Picture&, ShotRow = {});

// Both stand for a few frames and hit everybody whom they cover; a splash is over when its pierce is spent.
Kind explosion(const char* name, double across, ShotRow = {});
Kind splash(const char* name, double across, ShotRow = {});

void burst_now(Game&, Instance& shot);  // into what its row says
void afflict(Game&, const Instance& shot, Instance& flonk, const Affliction&);
