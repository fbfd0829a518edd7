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
        double unit_less = 0;  // of 1 QV and 100 monkey money, for one way to win
    } reward = {};
    std::function<void(Career&)> pays = {};  // measured against what was paid before; left out: every time
    bool bleeds = false;                     // lives are lost as long as its boss is about

    // What a career says of it. Left out, it is always open, and keeps no such record.
    std::function<bool(const Career&)> opens = {}, won = {};
    std::function<double(const Career&)> time_left = {};  // the most at a win

    struct Tier {
        Boss boss;
        int number;
    };
    std::optional<Tier> after = {};  // which has to be beaten first

    bool is_open(const Career& career) const { return !opens || opens(career); }
    bool is_done(const Career& career) const { return won && won(career); }
    std::optional<double> best_time(const Career& career) const {
        const double time = time_left ? time_left(career) : 0;
        return time > 0 ? std::optional(time) : std::nullopt;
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

inline Outing paying(Outing it, const std::function<void(Career&)>& pays, const Career& ready = {}) {
    it.pays = pays;
    it.reward = worth(pays, ready);
    return it;
}

inline Outing::Prize next_prize(const Outing& it, const Career& career) {
    Outing::Prize prize = it.pays ? worth(it.pays, career) : it.reward;
    if (prize.QV > 0) prize.unit_less = it.reward.unit_less;
    if (!it.is_done(career)) prize.special_path = it.reward.special_path;
    return prize;
}
