// How boards, paper and buttons look. They are drawn to measure, so that corners stay round and outlines
// equally thick at every size.
#pragma once
#include "runtime/canvas.h"

enum class Plate {
    board,  // wood around the field
    slot,   // a dent in the wood
    paper,  // to be read
    leaf,   // buttons: go on
    honey,  // choose
    berry,  // give up
    sky,    // change something
    stone,  // not now
};
void draw_plate(Canvas&, Plate, const Box&);
void draw_button_plate(Canvas&, Plate, const Box&, bool pressed);  // a pressed one lies deeper

constexpr std::uint32_t ink = 0x2f1a14, bark = 0x7a4a26, cream = 0xfff3d6, gold = 0xffc93c;
constexpr std::uint32_t blush = 0xffb3a0;  // of prices that nobody can pay yet, and of refusals

// The largest letters up to the wanted ones in which a text fits, broken into lines if need be.
Writing fitting(Canvas&, std::string_view, const Box&, Writing);
// Text from the top of a box, or in its middle, in such letters.
void write_from_top(Canvas&, std::string_view, const Box&, Writing);
void write_in(Canvas&, std::string_view, const Box&, Writing = {.align = Align::centre});

// Cream letters with a dark rim, for wood and for the field.
constexpr Writing on_wood(Letters letters, Align align = Align::left) {
    return {.letters = letters, .colour = {cream}, .align = align, .edge = {ink}};
}
constexpr Writing on_paper(Letters letters, Align align = Align::left) {
    return {.letters = letters, .colour = {ink}, .align = align};
}

constexpr Writing price_tag(Letters letters, bool affordable) {
    Writing writing = on_wood(letters, Align::centre);
    if (!affordable) writing.colour = {blush};
    return writing;
}

inline Box shrunk(const Box& box, double by) {
    return {box.x + by, box.y + by, box.width - 2 * by, box.height - 2 * by};
}
inline Point middle(const Box& box) { return {box.x + box.width / 2, box.y + box.height / 2}; }

std::string grouped(double number);  // 1 250 000
