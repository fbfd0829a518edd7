// A run that has just begun, and a player who can pop everything at will.
#pragma once
#include "core/kinds.h"
#include "core/sender.h"
#include "core/track_room.h"

#include <stdexcept>

struct NewRun : Game {
    explicit NewRun(const Choice& choice = {}, std::uint64_t seed = 1) : Game(seed) {
        start_run(*this, choice);
        run_frame();
    }
    // With another sender in the place of the standard one.
    explicit NewRun(const Kind& kind, const Choice& choice = {}, std::uint64_t seed = 1)
        : NewRun(choice, seed) {
        destroy_all(auto_start_button);
        change(sender(), kind);
    }

    Instance& sender() { return *first(Wave_Sender); }

    void touch(const Instance& it, Input::What what) {
        const Box box = bounds(it);
        send({what, box.x + box.width / 2, box.y + box.height / 2});
    }
    void tap(const Instance& it) {
        touch(it, Input::press);
        touch(it, Input::release);
        run_frame();
    }
    void press_go() { tap(sender()); }

    // Nobody gets through. In the end the wave is paid, and the next one may have begun by itself.
    void finish_wave() {
        constexpr int patience = 30'000;  // frames
        const double sent = wave, begun = frame;
        for (; wave == sent; run_frame()) {
            if (frame > begun + patience) throw std::runtime_error("no end of this wave in sight");
            destroy_all(Flonk);
        }
        destroy_all(Flonk);
        run_frame();
    }
};
