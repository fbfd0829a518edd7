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
    // Looks at everybody once; the answers hold until the next call.
    void find(const MemberList& everybody, double width, double height);

    // From here on, objects go by their number among those that can be touched, in order of creation.
    std::array<std::vector<std::uint32_t>, 3> judges;  // who touches somebody and has a say, by turns
    Instance& who(std::uint32_t number) const { return *bodies[number].it; }
    std::span<const std::uint32_t> of(std::uint32_t number) const {  // its partners, in order of creation
        return {partners.data() + first[number], partners.data() + first[number + 1]};
    }

private:
    struct Group {  // every species seen so far is one
        const Species* species;
        std::vector<char> judges;  // by group: it has a turn of its own against those
        bool lonely = true;
    };
    struct Body {
        Instance* it;
        std::uint32_t group;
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
    struct Pair {
        std::uint32_t self, other;
    };
    std::uint32_t group_of(const Species&);
    void gather(const MemberList& everybody);
    void add(Instance&, std::uint32_t group);
    void sort_into_cells();
    void find_in_cell(int cell);
    void compare(std::span<const Entry>, std::span<const Entry>, bool one_judges, bool other_judges);
    void list_partners();

    std::vector<Group> groups;
    std::vector<std::uint32_t> group_numbers;  // by kind number, from 1

    std::vector<Body> bodies;
    std::vector<Cover> covers;  // by body
    std::vector<std::uint32_t> by_group, group_ends;
    int columns = 0, rows = 0;
    std::vector<std::uint32_t> begins;  // by cell
    std::vector<Entry> entries;         // by cell, in each by group
    std::vector<std::span<const Entry>> here;
    std::vector<std::uint32_t> close;  // those whose boxes one body meets
    std::vector<Pair> pairs, by_partner;
    std::vector<std::uint32_t> first, partners;
};
