// Finds who touches whom. Only objects that somebody answers enter the grid.
#pragma once
#include "runtime/members.h"
#include "runtime/shapes.h"

#include <array>
#include <cstdint>

class Contacts {
public:
    // Looks at everybody once; the answers hold until the next call.
    void find(const MemberList& everybody, double width, double height);

    // From here on, objects go by their number among those that can be touched, in order of creation.
    std::array<std::vector<std::uint32_t>, 3> judges;  // who touches somebody and has a say, by turns
    Instance& who(std::uint32_t number) const { return *bodies[number].it; }
    struct Partner {
        std::uint32_t number, meeting;
    };
    std::span<const Partner> of(std::uint32_t number) const {  // in order of creation
        return {partners.data() + first[number], partners.data() + first[number + 1]};
    }
    std::vector<char> answered;  // by meeting: both have had their say

private:
    struct Body {
        Instance* it;
        Outline shape;
        std::uint32_t group;
    };
    struct Entry {
        float left, top, right, bottom;
        std::uint32_t body, group;
    };
    struct Pair {
        std::uint32_t self;
        Partner other;
    };
    std::uint32_t group_of(const Species&);
    void gather(const MemberList& everybody);
    void sort_into_cells(double width, double height);
    void find_in_cell(int column, int row);
    void compare(std::span<const Entry>, std::span<const Entry>, int column, int row);
    void note(std::uint32_t a, std::uint32_t b);
    void list_partners();

    // Every species seen so far is a group of its own, and knows which groups it meets.
    std::vector<const Species*> groups;
    std::vector<std::uint32_t> group_numbers;  // by kind number, from 1
    std::vector<std::vector<char>> meets;
    std::vector<char> lonely;

    std::vector<Body> bodies;
    std::vector<Entry> boxes;  // by body
    std::vector<std::uint32_t> by_group;
    int columns = 0, rows = 0;
    std::vector<std::uint32_t> begins;  // by group, then by cell
    std::vector<Entry> entries;         // by cell, in each by group
    std::vector<std::span<const Entry>> here;
    std::vector<Pair> pairs;
    std::vector<std::uint32_t> first;
    std::vector<Partner> partners;
};
