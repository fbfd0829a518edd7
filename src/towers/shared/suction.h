// How chippers, and the temples that have learned from them, grab the flonks in reach that are furthest
// along.
#pragma once
#include "towers/guns.h"

enum class Takes { colours, armour_and_shields_too, blimps_too };

// What a chipper may choke on.
inline bool on_shields(const Instance& flonk) { return flonk.shielded == 1 || flonk.electric == 1; }
inline bool on_anything_hard(const Instance& flonk) { return on_shields(flonk) || flonk.bigflonk > 0; }
inline bool on_blimps(const Instance& flonk) { return flonk.bigflonk > 2; }

struct Maw {
    Takes takes = Takes::armour_and_shields_too;
    std::size_t at_once = 1;
    double pophit = 0;  // the layers that it takes beyond the first
    struct Choking {    // then its next firing comes after so many frames
        bool (*on)(const Instance& flonk) = nullptr;
        double frames = 0;
        bool hurried = false;  // by its attackrate
    } chokes = {};
    Meeting with_each = nullptr;  // chipper and flonk, just before the grab
};

void swallow(Game&, Instance& chipper, const Maw&);

// What it fires `besides` leaves whenever somebody is near, even if he does not fit into the maw.
template <const Maw& maw>
Gun suction(double period, double stun_step, Volleys besides = {}) {
    return {.manner = {.look = whoever_is_near,
                       .rounded = true,
                       .gate = StunGate::zero_or_less,
                       .faces = whoever_is_near},
            .first = 3,
            .period = period,
            .stun_step = stun_step,
            .act = [](Game& g, Instance& chipper) { swallow(g, chipper, maw); },
            .volley = besides};
}
