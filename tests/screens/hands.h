// A player who finds what is on the screen and presses it, and does nothing else.
#pragma once
#include "app/player.h"

#include <stdexcept>

struct Hands : Player {
    using Player::Player;

    const Instance* see(const char* kind, double count = 0) {
        for (const Instance& it : game.all(*kind_named(kind)))
            if (it.visible && it.count == count) return &it;
        return nullptr;
    }
    void press_on(const char* kind, double count = 0) {
        const Instance* it = see(kind, count);
        if (!it) throw std::runtime_error(std::string("nothing like this is on the screen: ") + kind);
        const Box box = bounds(*it);
        press(box.x + box.width / 2, box.y + box.height / 2);
    }
};
