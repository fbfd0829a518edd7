// Which boxes overlap a box, as quickly in a crowd as on an empty field.
//
// The room is cut into narrow stripes, across and down. For each stripe four rows of bits say which boxes
// begin before it and which end after it, so those that overlap a box are what four rows have in common. To
// keep the rows short, every district of the room has its own piece of them, with a bit for each box that
// comes near it.
#pragma once
#include "runtime/canvas.h"
#include "runtime/sorter.h"

class Stripes {
public:
    static constexpr int none = -1;
    struct Sorts {  // how many there are, of boxes that look for others and of boxes that can be found
        int seeking = 0, sought = 0;
    };

    // The boxes go by their number, in the order in which they are added.
    void begin(double width, double height, Sorts);
    void add(const Box&, int seeker, int sort);
    void finish();

    void looks_for(int seeker, int sort);
    void take_out(std::uint32_t number);  // nobody needs to find it any more

    // Writes down those that it looks for and that share its stripes, by number, and returns how many they
    // are. It may be among them itself.
    std::size_t close_to(std::uint32_t number, std::uint32_t* found);
    std::size_t most_found() const { return numbers.size(); }

private:
    using Word = std::uint64_t;
    struct Range {  // of stripes or of districts
        int first, last;
    };
    struct Cover {
        Range across, down;
        int seeker, sort;
        bool taken_out = false;
    };
    struct District {
        std::uint32_t size, first_word, words;
    };
    enum Edge { left, right, top, bottom, edges };

    Range stripes_of(double from, double length, int districts) const;
    template <class Visit>
    void districts_near(const Cover&, Visit) const;
    std::size_t row(int number) const { return static_cast<std::size_t>(number) * words; }
    std::size_t edge_row(Edge, int stripe, int district) const;
    std::size_t members_row(int sort) const;
    std::size_t sought_row(int seeker) const { return members_row(sorts.sought + seeker); }
    void add_row(std::size_t from, std::size_t to);

    int columns = 0, rows = 0;
    Sorts sorts;
    std::vector<Cover> covers;
    std::vector<std::uint32_t> findable;
    std::vector<District> districts;
    std::size_t words = 0;  // in a row
    std::vector<Word> bits;
    std::vector<std::uint32_t> numbers;  // of the box that each bit of a row stands for
    std::vector<Word> still_in;
    Sorter sorter;
};
