/*
 * Keeps a tower's shots as a count of charges: one gun fires and spends a charge, the other adds
 * one on its own clock until the cap is reached. Both work on the Store of the tower, and the
 * drawing reads the same numbers to light a ring of lamps.
 */
#include "towers/shared/store.h"

#include "core/look.h"
#include "runtime/numbers.h"
#include "towers/shared/manners.h"

#include <algorithm>

namespace {

void spend(Game&, Instance& tower) { own<Store>(tower).charge -= 1; }

void refill(Game&, Instance& tower) {
    Store& store = own<Store>(tower);
    if (store.charge < store.cap) store.charge += 1;
}

const Sprite Store_Lamp_Spr{.name = "Store_Lamp_Spr", .width = 12, .height = 12, .shape = Shape::none};

}  // namespace

Guns from_a_store(const Storing& it) {
    return {{.manner = {.look = it.look, .fixed = true, .gate = StunGate::zero_or_less, .faces = it.faces},
             .first = 16,
             .period = it.fires_every,
             .stun_step = 0,
             .act = spend,
             .volley = {it.shot}},
            {.manner = on_time,
             .first = it.first_refill,
             .period = it.refills_every,
             .stun_step = it.stun_step,
             .act = refill}};
}

void overload(Game&, Instance& tower) { own<Store>(tower).charge += 150; }

// The lamp that is being filled grows; those of an overloaded store flare.
void draw_with_store(const Game& g, const Instance& tower, Canvas& canvas) {
    constexpr int lamps = 8;
    constexpr double radius = 15.5;
    draw_tower(g, tower, canvas);
    const Store& store = own<Store>(tower);
    // A cap of 0 must not become a divisor. The charge is a double, so nothing is cut off: 5
    // charges of 20 light 8 * 5 / 20 = 2 lamps.
    const double lit = store.cap > 0 ? lamps * store.charge / store.cap : 0;
    const double flare = lit > lamps ? 1.5 + 0.25 * std::sin(g.frame) : 1;
    const Point middle = canvas.place(tower);
    for (int n = 0; n < lamps && n < lit; n++) {
        const double way = radians(tower.angle + n * 360.0 / lamps);
        // With 2.5 lit, lamps 0 and 1 reach the limit of 1, and lamp 2 gets 0.4 + 0.6 * 0.5 = 0.7.
        const double size = flare * std::min(1.0, 0.4 + 0.6 * (lit - n));
        canvas.sprite(Store_Lamp_Spr, {middle.x + radius * std::cos(way), middle.y - radius * std::sin(way)},
                      {.xscale = size, .yscale = size});
    }
}
