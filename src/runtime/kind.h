// A kind is a row of constants: who its parent is, which events it answers, the numbers they read.
#pragma once
#include "runtime/instance.h"

#include <initializer_list>
#include <string_view>
#include <utility>
#include <vector>

struct Game;
class Canvas;

using Event = void (*)(Game&, Instance& self);
using Meeting = void (*)(Game&, Instance& self, Instance& other);
struct Blow;
using Hurting = void (*)(Game&, Instance& self, Instance& shot, const Blow&);
using Drawing = void (*)(const Game&, const Instance& self, Canvas&);

// Answers an event by doing nothing, where the parent would do something.
inline void nothing(Game&, Instance&) {}
inline void no_contact(Game&, Instance&, Instance&) {}

struct Contact {
    const Kind* with;  // and all that derive from it or stand in its group
    Meeting run;
};

enum class Key { space, enter, escape, left, right, up, down, f1, f2, f3, page_up, page_down };

using Answers = std::initializer_list<std::pair<int, Event>>;

// The alarms that a kind answers, by number: alarms({{0, fire}, {11, look_out}}).
inline std::array<Event, 12> alarms(Answers answered, std::array<Event, 12> all = {}) {
    for (auto [number, run] : answered) all[number] = run;
    return all;
}

struct KeyPress {
    Key key;
    Event run;
};

// Whose contacts are judged first within a frame.
enum class Judges { inherited, first, second, last };

// Rows of the behaviours that are written once and read their numbers from the kind.
struct TowerRow;
struct ShotRow;
struct FlonkRow;
struct ArmourRow;
struct BlimpRow;
struct GradedRow;
struct SenderRow;
struct ButtonRow;
struct Toll;

struct Kind {
    const char* name;
    const Kind* parent = nullptr;
    std::vector<const Kind*> groups = {};  // counted there too
    const Sprite* sprite = nullptr;
    double depth = 0;

    Event create = nullptr, destroy = nullptr;
    std::array<Event, 12> alarm = {};
    Event step = nullptr, end_step = nullptr;
    Event path_end = nullptr, outside = nullptr;  // at the end of its path; wholly outside the room
    std::vector<Contact> contacts = {};

    Event press = nullptr, tap = nullptr;              // on its picture
    Event any_press = nullptr, any_release = nullptr;  // anywhere
    Event enter = nullptr, leave = nullptr;            // the pointer comes and goes
    Event wheel_up = nullptr, wheel_down = nullptr, middle_press = nullptr;
    std::vector<KeyPress> keys = {};
    Event game_end = nullptr;
    Event wave_starts = nullptr, wave_paid = nullptr;  // farms ripen, towers shake off their stun
    Event life_lost = nullptr;                         // a flonk got through
    Drawing draw = nullptr;                            // in place of the sprite

    Judges judges = Judges::inherited;
    bool upright = false;  // its footprint never turns (inherited)
    bool covers = false;   // presses do not reach what lies behind it

    Event dress = nullptr;       // gives a flonk the look of what it is now
    Hurting hurt = nullptr;      // by a shot, where a pool takes it
    const Toll* toll = nullptr;  // what it costs at the end of the track (inherited)
    const TowerRow* tower = nullptr;
    const ShotRow* shot = nullptr;
    const FlonkRow* flonk = nullptr;
    const ArmourRow* armour = nullptr;
    const BlimpRow* blimp = nullptr;
    const GradedRow* graded = nullptr;
    const SenderRow* sender = nullptr;
    const ButtonRow* button = nullptr;

    // Every kind enters itself here. A function that makes kinds returns them as `return {...}`, which
    // builds them in their final place; a copy would not be in the list.
    static const std::vector<const Kind*>& all(const Kind* born = nullptr) {
        static std::vector<const Kind*> kinds;
        if (born) kinds.push_back(born);
        return kinds;
    }
    std::size_t number = all(this).size() - 1;
};

const Kind* kind_named(std::string_view name);  // nullptr: there is none

// Moments of a wave or an encounter: at each frame count of `at`, `run` is told which one has come.
struct Timeline {
    std::vector<double> at;
    void (*run)(Game&, Instance& self, std::size_t moment);
};
