// Finds who touches whom. Only objects whose kinds answer each other enter the grid.
#pragma once
#include "runtime/instance.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

class Contacts {
public:
    // Looks at everybody once; the answers hold until the next call.
    void find(std::span<Instance* const> everyone, double width, double height);

    struct Partner {
        std::uint32_t who, meeting;
    };
    // Whom the n-th of them touches, in order of creation.
    std::span<const Partner> of(std::size_t n) const {
        return {partners.data() + first[n], partners.data() + first[n + 1]};
    }
    std::array<std::vector<std::uint32_t>, 3> judges;  // who has a say, in the order of their turns
    std::vector<double> PP_before;  // by meeting: of the one who judges second, before the first has judged

private:
    struct Entry {
        float left, top, right, bottom;
        std::uint32_t who;
    };
    struct Pair {
        std::uint32_t self;
        Partner other;
    };
    void sort_into_grid(std::span<Instance* const> everyone, double width, double height);
    void find_in_cell(std::span<Instance* const> everyone, int column, int row);
    void note(std::span<Instance* const> everyone, std::uint32_t a, std::uint32_t b);

    int columns = 0, rows = 0;
    std::size_t groups = 0;  // species that meet somebody
    std::vector<const Species*> group_species;
    std::vector<std::int16_t> group_of;             // by kind number
    std::vector<std::vector<std::uint16_t>> meets;  // by group: the groups not before it that it meets
    std::vector<Entry> boxes;
    std::vector<std::uint16_t> box_group;
    std::vector<std::uint32_t> bucket;  // where each cell's group begins in `entries`
    std::vector<Entry> entries;
    std::vector<Pair> pairs;
    std::vector<std::uint32_t> first;
    std::vector<Partner> partners;
};
