// How boards, paper, buttons and writing look. Plates are drawn to measure, so that corners stay round and
// outlines equally thick at every size.
#pragma once
#include "screens/layout.h"

enum class Plate {
    wall,    // the wood around the field
    board,   // wood that stands free
    slot,    // a dent in the wood
    paper,   // to be read
    ribbon,  // bears a heading
    card,    // buttons: one with much to read
    leaf,    // go on
    honey,   // choose
    berry,   // give up
    sky,     // change something
    stone,   // not now
};
void draw_plate(Canvas&, Plate, const Box&, bool pressed = false);  // a pressed button lies deeper

constexpr std::uint32_t ink = 0x2f1a14, bark = 0x7a4a26, cream = 0xfff3d6, gold = 0xffc93c, sap = 0x8edb3c;
constexpr std::uint32_t blush = 0xffb3a0;     // of prices that nobody can pay yet, and of refusals
constexpr std::uint32_t refusing = 0x75090f;  // the same on paper and stone
constexpr std::uint32_t alarm_red = 0xf0402f, azure = 0x4cc3ff;

void draw_bar(Canvas&, const Box&, double full, std::uint32_t colour);  // `full` from 0 to 1
void draw_shade(Canvas&);                                               // over the whole screen

// Cream letters with a dark rim, for wood, buttons and the field.
constexpr Writing on_wood(Letters letters, Align align = Align::left, std::uint32_t colour = cream) {
    return {.letters = letters, .colour = {colour}, .align = align, .edge = {ink}};
}
constexpr Writing on_paper(Letters letters, Align align = Align::left, std::uint32_t colour = ink) {
    return {.letters = letters, .colour = {colour}, .align = align};
}

// The largest letters up to the wanted ones in which a text fits, broken into lines if need be.
Writing fitting(Canvas&, std::string_view, const Box&, Writing);
void write_in(Canvas&, std::string_view, const Box&, Writing);  // in such letters, halfway down the box

std::string grouped(double number);             // 1250, but 1 250 000
std::string out_of(double done, double total);  // 3 / 9
