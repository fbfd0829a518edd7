/*
 * Sends ten drones across the field, each of which shoots on its way and pays out money once. The
 * launch places them and copies the tower's targeting mode; being born sets a random alarm, and
 * this alarm pays 125 for each drone. The latest alarm, at 90 frames, lies well before the end of
 * a drone's 221.
 */
#include "towers/families/sniper_drones.h"

#include "core/marks.h"
#include "projectiles/kinds.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/unit.h"

namespace {

constexpr int delivery_alarm = 12;

void set_out(Game& g, Instance& drone) { g.set(drone, delivery_alarm, g.dice.between(30, 90)); }
void cross(Game&, Instance& drone) { drone.x += 4; }

void deliver(Game& g, Instance& drone) {
    g.money += 125;
    show_income(g, drone);
}

const Kind Courier{.name = "Courier", .parent = &Flier, .alarm = alarms({{delivery_alarm, deliver}})};

const Kind Supply_Drone = unit({
    .name = "Supply_Drone",
    .parent = &Courier,
    .picture = disc(36),
    .depth = in_the_air,
    .range = 350,
    .lifetime = 221,
    .guns = {{.manner = on_the_beat,
              .first = 16,
              .period = 3,
              .stun_step = 7,
              .volley = {{.shot = &Sniper_Shot, .speed = 27, .LP = 10, .lifetime = 13, .buffed = false}}}},
    .born = set_out,
    .moves = cross,
});

}  // namespace

// Two columns, the second in the gaps of the first.
void send_supply_drones(Game& g, Instance& tower) {
    constexpr double apart = 48;
    // Odd drones start at x 0 and even ones at -48, at heights from 48 to 480, so neighbours in
    // one column are 96 apart.
    for (int n = 1; n <= 10; n++)
        g.create(Supply_Drone, n % 2 == 1 ? 0 : -apart, n * apart).targeting_mode = tower.targeting_mode;
}
