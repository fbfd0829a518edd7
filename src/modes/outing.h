// A run with a card of its own: its track, its sender and its rules are fixed. Menus, tests and measurements
// all go through lists of these.
#pragma once
#include "core/game.h"

#include <functional>
#include <optional>
#include <string>

struct Outing {
    enum Sort { tower_room, trial, against_the_clock, rush, boss_tier };

    Sort sort;
    std::string text;  // the key of its name; "_rule" behind it tells it in a line
    const Sprite* picture;
    Choice choice;  // for start_run

    struct Prize {  // the most that a win pays
        double QV = 0, monkeymoney = 0;
        std::optional<Family> special_path = {};
    } reward = {};

    // What a career says of it. Left out, it is always open, and keeps no such record.
    std::function<bool(const Career&)> opens = {}, won = {};
    std::function<double(const Career&)> time_left = {};  // the most at a win

    bool is_open(const Career& career) const { return !opens || opens(career); }
    bool is_done(const Career& career) const { return won && won(career); }
    std::optional<double> best_time(const Career& career) const {
        return time_left && is_done(career) ? std::optional(time_left(career)) : std::nullopt;
    }
};

inline Choice sent_on(double track, const Kind& sender, std::string_view room_name = Choice{}.room_name) {
    return {.track = track, .trackselect = track, .room_name = room_name, .sent_by = &sender};
}

// What a career gains by a payment that it is ready for: a card promises no more and no less.
template <class Payment>
Outing::Prize worth(Payment pay, Career career = {}) {
    const Purse before = career;
    pay(career);
    return {career.QV - before.QV, career.monkeymoney - before.monkeymoney};
}
