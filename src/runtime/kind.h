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
using Drawing = void (*)(const Game&, const Instance& self, Canvas&);

// Answers an event by doing nothing, where the parent would do something.
inline void nothing(Game&, Instance&) {}
inline void no_contact(Game&, Instance&, Instance&) {}
// It is touched, and nothing happens to it. A heap of such under a hail costs no time.
inline void unharmed(Game&, Instance&, Instance&) {}

struct Contact {
    const Kind* with;  // and all that derive from it or stand in its group
    Meeting run;
    bool only_if_harmed = false;  // it has nothing to say to whoever stays unharmed
};

enum class Key { space, enter, escape, left, right, up, down, f1, f2, f3, page_up, page_down };

using AlarmEvents = std::array<Event, Alarms::alarm_count>;
using Answers = std::initializer_list<std::pair<int, Event>>;

// The alarms that a kind answers, by number: alarms({{0, fire}, {11, look_out}}).
inline AlarmEvents alarms(Answers answered, AlarmEvents all = {}) {
    for (auto [number, run] : answered) all[number] = run;
    return all;
}

struct KeyPress {
    Key key;
    Event run;
};

// Whose contacts are judged first within a frame.
enum class Judges { inherited, first, second, last };

struct Kind {
    const char* name;
    const Kind* parent = nullptr;
    std::vector<const Kind*> groups = {};  // counted there too, and in the groups of those
    const Sprite* sprite = nullptr;
    double depth = 0;  // 0: that of its parent

    Event create = nullptr, destroy = nullptr;
    AlarmEvents alarm = {};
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
    bool fixed = false;    // it stands where it was put and waits for no alarm (inherited)
    bool covers = false;   // presses do not reach what lies behind it

    Event dress = nullptr;  // gives it the look of what it is now

    // The numbers that shared behaviours read, one row of each type: .rows = {&armour, &toll}. A type that it
    // has no row of is its nearest ancestor's.
    std::vector<AnyRow> rows = {};

    // Every kind enters itself here. A function that makes kinds returns them as `return {...}`, which
    // builds them in their final place; a copy would not be in the list.
    static const std::vector<const Kind*>& all(const Kind* born = nullptr) {
        static std::vector<const Kind*> kinds;
        if (born) kinds.push_back(born);
        return kinds;
    }
    std::size_t number = all(this).size() - 1;
};

template <class Row>
const Row* row_among(const std::vector<AnyRow>& rows) {
    for (const AnyRow& it : rows)
        if (it.type == &type_tag<Row>) return static_cast<const Row*>(it.row);
    return nullptr;
}

void expect_made(const Kind&);  // throws if its file has not begun yet

// For lists of all that have a row: a child that only inherits one is not listed beside its parent.
template <class Row>
const Row* own_row(const Kind& kind) {
    expect_made(kind);
    return row_among<Row>(kind.rows);
}

template <class Row>
const Row* find_row(const Kind& kind) {  // nullptr: it has none
    const Row* row = own_row<Row>(kind);
    return row || !kind.parent ? row : find_row<Row>(*kind.parent);
}

const Kind* kind_named(std::string_view name);   // nullptr: there is none
const Kind& needed_kind(std::string_view name);  // throws if there is none

// Moments of a wave or an encounter: at each frame count of `at`, `run` is told which one has come.
struct Timeline {
    std::vector<double> at;
    void (*run)(Game&, Instance& self, std::size_t moment);
};
