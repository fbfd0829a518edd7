// A kind as the frame loop reads it: every event already looked up through its ancestors.
#pragma once
#include "runtime/kind.h"

#include <memory>

struct MemberList;

struct Species {
    explicit Species(const Kind&);

    const Kind* kind;
    std::size_t number;  // of its kind
    Event create, destroy, step, end_step, path_end, outside;
    AlarmEvents alarm;
    Event press, tap, any_press, any_release, enter, leave, wheel_up, wheel_down, middle_press, game_end;
    Event wave_starts, wave_paid, life_lost, dress;
    Drawing draw;
    const Sprite* sprite;
    double depth;
    std::vector<AnyRow> rows;  // the nearest first
    Judges judges;
    bool upright;

    // What is asked of everybody in every frame: the loop keeps a list of those who answer.
    enum Roll { moves, steps, end_steps, hovers, covers, rolls };
    std::array<bool, rolls> answers;

    // The kinds it counts as, the nearest first: itself, its groups, its parent, the parent's groups, ...
    std::vector<const Kind*> lineage;
    std::vector<MemberList*> lists;  // of those, and the rolls that it answers
    bool is(const Kind& other) const { return other.number < counts_as.size() && counts_as[other.number]; }

    Event key(Key) const;
    // What happens in its turn when it touches another. What an enemy has judged is answered at once, and not
    // in a turn of the other's own.
    struct Exchange {
        Meeting run = nullptr, answer = nullptr;  // without a run it has no turn
        bool known = false;
    };
    const Exchange& exchange_with(const Species& other) const {
        return other.number < met.size() && met[other.number].known ? met[other.number] : look_up(other);
    }

private:
    const Exchange& look_up(const Species& other) const;

    std::vector<char> counts_as;
    mutable std::vector<Exchange> met;  // by kind number
};

template <class Row>
const Row* find_row(const Instance& it) {  // nullptr: it has none
    return row_among<Row>(it.species->rows);
}

[[noreturn]] void refuse_without_row(const Kind&);

template <class Row>
const Row& row_of(const Instance& it) {
    const Row* row = find_row<Row>(it);
    if (!row) refuse_without_row(*it.kind);
    return *row;
}
