// A player who finds what is on the screen and presses it, and does nothing else.
#pragma once
#include "app/player.h"
#include "core/track_room.h"
#include "screens/tower_shop.h"

#include <stdexcept>

struct Hands : Player {
    using Player::Player;

    // Stands for no wish as to count, so an object whose count is -1 cannot be singled out.
    static constexpr double any = -1;

    void begin_run() {
        start_run(game, Choice{});
        run(2);
    }

    const Instance* see(const char* kind, double count = any) {
        for (const Instance& it : game.all(*kind_named(kind)))
            if (it.visible && (count == any || it.count == count)) return &it;
        return nullptr;
    }
    // Looks only after the wait, since what is visible may differ by then, and throws so that a
    // test stops where a player would find nothing to press.
    void press_on(const char* kind, double count = any) {
        wait_for_panels();
        const Instance* it = see(kind, count);
        if (!it) throw std::runtime_error(std::string("nothing like this is on the screen: ") + kind);
        press_on(*it);
    }
    void choose_in_shop(double choice) {
        if (!see("Shop_Card", choice)) press_on("Shop_Tab", page_of_choice(choice));
        press_on("Shop_Card", choice);
    }
    // With a menu open it returns at once, even if a Lid is in sight.
    void wait_for_panels() {
        while (see("Lid") && !game.menu) run(1);
    }
    void drag(Point from, Point to) {
        game.send({Input::press, from.x, from.y});
        run(3);
        game.send({Input::release, to.x, to.y});
        run(1);
    }
    void press_on(const Instance& it) {
        wait_for_panels();
        const Box box = bounds(it);
        press(box.x + box.width / 2, box.y + box.height / 2);
        // Looks the panel up again after every frame, so the wait also ends if the panel goes away
        // meanwhile.
        while (const Instance* shop = see("Upgrade_Info")) {
            if (shop->speed == 0) break;
            run(1);  // it is still sliding in
        }
    }
};
