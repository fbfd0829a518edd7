// Finds who touches whom. Only objects that could meet somebody in this frame enter the grid.
#pragma once
#include "runtime/members.h"
#include "runtime/shapes.h"
#include "runtime/species.h"

#include <array>
#include <cstdint>

// The second has its say right after the first, and not in a turn of its own.
inline bool is_answered(const Species& first, const Species& second) {
    return first.judges == Judges::second && second.judges == Judges::last;
}

class Contacts {
public:
    using Lists = std::vector<std::unique_ptr<MemberList>>;  // by kind number

    // Notes where everybody stands; the answers go by that until the next call.
    void survey(const MemberList& everybody, const Lists&, double width, double height);

    // From here on, objects go by their number among those that can be touched, in order of creation.
    std::array<std::vector<std::uint32_t>, 3> judges;  // who could have a say, by turns
    Instance& who(std::uint32_t number) const { return *bodies[number].it; }
    // Those that it would judge and whose boxes meet its own, in order of creation. Many of them are gone
    // before their turn, so their shapes are only compared on request.
    std::span<const std::uint32_t> close_to(std::uint32_t number);
    bool touch(std::uint32_t one, std::uint32_t other) const {
        return meet(bodies[one].shape, bodies[other].shape);
    }

private:
    struct Group {  // every species seen so far is one
        const Species* species;
        std::vector<char> judges;                 // by group: it has a turn of its own against those
        bool has_say = false, is_judged = false;  // among those who are there now
    };
    struct Body {
        Instance* it;
        Outline shape;
    };
    struct Entry {  // a body in one cell
        float left, top, right, bottom;
        std::uint32_t body;
        std::uint16_t group;
        std::uint16_t begins;  // a bit each: this is its first column, its first row
    };
    struct Cover {
        Entry box;
        std::uint16_t left, top, right, bottom;  // its cells
    };
    struct Run {  // the entries of one group in one cell
        std::uint32_t group, begin, end;
    };
    std::uint32_t group_of(const Species&);
    void see_who_matters(const Lists&);
    void gather(const MemberList& everybody);
    void add(Instance&, std::uint32_t group);
    void sort_into_cells();
    void find_runs();
    void put_in_order(std::span<std::uint32_t>);

    std::vector<Group> groups;
    std::vector<std::uint32_t> group_numbers;  // by kind number, from 1
    std::vector<std::uint32_t> present;

    std::vector<Body> bodies;
    std::vector<Cover> covers;                                // by body
    std::vector<std::uint32_t> judged, by_group, group_ends;  // those that enter the grid
    int columns = 0, rows = 0;
    std::vector<std::uint32_t> begins, first_run;  // by cell
    std::vector<Entry> entries;                    // by cell, in each by group
    std::vector<Run> runs;
    std::vector<std::uint32_t> close;
    std::vector<std::uint64_t> marked;  // a bit for each body
};
