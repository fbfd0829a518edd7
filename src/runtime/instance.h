// The one record that every object of the game is: a flonk, a tower, a dart, the Go button.
#pragma once
#include "runtime/hit_list.h"
#include "runtime/route.h"
#include "runtime/sprite.h"
#include "runtime/typed.h"

#include <array>
#include <cstdint>
#include <limits>
#include <vector>

struct Kind;
struct Species;
struct Timeline;

constexpr Id nobody = 0;

// A direction with its sine and cosine, which are worked out only when it turns.
struct Heading {
    double of = 0, cosine = 1, sine = 0;
    void face(double degrees) {
        if (of != degrees) turn_to(degrees);
    }
    void turn_to(double degrees);
};

struct Being {  // who it is
    Id id = nobody;
    const Species* species = nullptr;
    bool alive = false, dying = false, hovered = false;
    double next_alarm = std::numeric_limits<double>::infinity();
};

struct Body {  // where it is and how it moves
    double x = 0, y = 0;
    double last_x = 0, last_y = 0;  // where it stood a frame ago
    double speed = 0, direction = 0, friction = 0;
};

// Alarms are kept as the moments they fall due. Game::set and its siblings write them.
struct Alarms {
    static constexpr double off = std::numeric_limits<double>::infinity();
    static constexpr int alarm_count = 16;
    std::array<double, alarm_count> due = {off, off, off, off, off, off, off, off,
                                           off, off, off, off, off, off, off, off};
};

enum class AtEnd : std::uint8_t { stop, restart, carry_on, reverse };

struct Follower {  // progress is also the rank by which towers sort enemies: free flyers set it themselves
    const Route* route = nullptr;
    double progress = 0, path_speed = 0;
    double offset_x = 0, offset_y = 0;
    AtEnd at_end = AtEnd::stop;
    bool arrived = false;
    int hidden = 0;  // frames that it stays out of sight, under a tunnel
};

struct Looks {
    const Sprite* sprite = nullptr;
    double xscale = 1, yscale = 1;
    double angle = 0;  // how its picture is turned
    double frame = 0, frame_speed = 0;
    double depth = 0;  // the larger, the further behind
};

struct Condition {  // what decides how fast a flonk goes
    double flonklayer = 0;
    double fast = 0, tattered = 0, regrow = 0;
    double glue = 0, freeze = 0, distraction = 0;
    double stun = 0;  // a flonk's stop flag, a tower's points of inaction
};

struct Bearings {
    mutable Heading heading, turned;  // of its direction and of its angle
};

struct Tinge {
    double jolt = -1000;  // the frame in which it last shot, was shot or was hit
    double alpha = 1;
    std::uint32_t tint = 0xffffff;
    bool visible = true;
};

struct Playing {  // the timeline it runs
    const Timeline* timeline = nullptr;
    double moment = 0, timeline_speed = 1;
};

struct Damage {             // what a shot carries to whom it touches
    double LP = 0, PP = 0;  // layers removed per hit; hits left
    double leadpop = 0, camopop = 0;
    double shieldpop = 0, armourpop = 0, shellpop = 0;
    double gluepotency = 0, corrosionpotency = 0;
    double impact = 0, juggle = 0, potency = 0;
};

struct Layers {  // what a flonk is made of
    HitList hits;
    double normal = 0, camo = 0, lead = 0;
    double flonkmaxlayer = 0;
    double corrosion = 0, radiation = 0;
    double path = 0;              // its lane
    const Route* move = nullptr;  // the curve of that lane
    double shielded = 0, electric = 0, bigflonk = 0, hurt = 0, spawned = 0;
    double shield = 0, maxshield = 0, armour = 0, maxarmour = 0, shell = 0, maxshell = 0;
    double hitpoints = 0, maxpoints = 0, dmgpower = 0;
    bool taken = false;  // a tower has taken it away whole
    bool lured = false;  // it has brought another one, or was brought, or comes out of such a one
};

struct Arms {  // what a tower is made of
    double attackrate = 1, ppbuff = 0, camodetect = 0, leaddetect = 0;
    double select = 0, specialpath = 0, ability = 0, active = 0;
    double targeting_mode = 0, level = 0;
};

// What every frame reads of everybody comes first.
struct alignas(64) Instance : Being,
                              Body,
                              Follower,
                              Looks,
                              Condition,
                              Bearings,
                              Damage,
                              Tinge,
                              Layers,
                              Arms,
                              Alarms,
                              Playing {
    const Kind* kind = nullptr;
    Id target = nobody, value = nobody;  // whom it aims at; whom it belongs to
    double range = 0;                    // a tower's reach in pixels, a shot's lifetime in frames
    double type = 0;                     // a role within its kind
    double count = 0;                    // which one of its kind it is: the number of a card, of a wave
    double spike = 0;                    // how crowded a piece of the road is
    Belongings belongings;
};

// A full field does not fit into the processor's cache, so whoever goes through many records sends for each a
// few turns before it is read.
inline void send_for(const Instance& it, std::size_t bytes = 5 * alignof(Instance)) {
#pragma GCC unroll 16
    for (std::size_t line = 0; line < bytes; line += alignof(Instance))
        __builtin_prefetch(reinterpret_cast<const char*>(&it) + line);
}

// What only some kinds have is a struct in their own file: own<Rotor>(heli).angle += 10. It begins with its
// defaults when it is first asked for, and is kept through a change of kind.
template <class State>
State& own(Instance& it) {
    return it.belongings.get<State>();
}
template <class State>
const State& own(const Instance& it) {
    return it.belongings.get<State>();
}
