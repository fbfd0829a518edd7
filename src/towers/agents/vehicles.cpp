// Banana vehicles ride the lanes for the rest of the run and run over whom they meet. Fruit is their fuel.
#include "core/lanes.h"
#include "enemies/exit.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/agents/stages.h"
#include "towers/shared/manners.h"
#include "towers/shared/pickups.h"

#include <cmath>

namespace {

struct Gear {
    double speed, LP, PP, leadpop, scale, burns = 0;
};
struct Engine {
    Gear empty, fuelled, full = {};
    bool simple = false;  // it has no third gear, and strikes only once at a time
    bool drops_piles = false;
};
constexpr Engine engines[] = {
    // by stage
    {.empty = {5, 1, 50, 0, 1}, .fuelled = {10, 2, 100, 1, 1.2, 1}, .simple = true},
    {.empty = {6, 1, 50, 0, 1.1}, .fuelled = {12, 2, 100, 1, 1.25, 0.5}, .full = {18, 3, 150, 1, 1.4, 2}},
    {.empty = {6, 1, 50, 1, 1.1},
     .fuelled = {12, 2, 100, 1, 1.25, 0.5},
     .full = {18, 3, 150, 1, 1.4, 2},
     .drops_piles = true},
    {.empty = {8, 2, 50, 1, 1.15},
     .fuelled = {16, 4, 100, 1, 1.5, 0.5},
     .full = {24, 6, 150, 1, 1.9, 2.5},
     .drops_piles = true},
};
constexpr double full_from = 200;
constexpr double idle_period = 6;  // it strikes as much more often as it is faster than with an empty tank
constexpr double starting_speed = 4;

struct Fuel {
    double left = 0;
};

const Engine& engine_of(const Instance& vehicle) { return engines[tier_of(vehicle).place.tier]; }

// Returns a reference into engines, because drive and run_over tell the gears apart by address; a
// copy would match none of them. In the second stage 199.5 of fuel gives fuelled and 200 gives
// full, while the simple first stage stays in fuelled however much it holds.
const Gear& gear_of(const Instance& vehicle) {
    const Engine& engine = engine_of(vehicle);
    const double fuel = own<Fuel>(vehicle).left;
    return fuel <= 0 ? engine.empty : fuel < full_from || engine.simple ? engine.fuelled : engine.full;
}

// --- on the road

void set_out(Game& g, Instance& vehicle) {
    vehicle.move = lane_route(g, vehicle.path);
    if (vehicle.move) g.follow(vehicle, *vehicle.move, starting_speed, AtEnd::restart);
}

// A vehicle that already has a route keeps it; only the fuel goes back to zero.
void start_engine(Game& g, Instance& vehicle) {
    own<Fuel>(vehicle) = {};
    if (!vehicle.route) set_out(g, vehicle);
}

// It takes its turn at the lanes as a flonk does.
void go_round_again(Game& g, Instance& vehicle, Instance&) {
    if (!is_bound_for_exit(vehicle)) return;
    vehicle.progress = 0;
    scr_Flonk_Paths(g, vehicle);
    // Reads vehicle.path, so it has to come after the turn at the lanes.
    set_out(g, vehicle);
}

void pull_fruit(Game& g, const Instance& vehicle) {
    for (Instance& fruit : g.all(Fruit)) {
        fruit.friction = 0;
        g.head_for(fruit, vehicle.x, vehicle.y, 30);
    }
}

void drive(Game& g, Instance& vehicle) {
    // On average once in 30 frames all fruit is sent towards where the vehicle is now; as it
    // drives on, later pulls correct the course.
    if (g.dice.one_in(30)) pull_fruit(g, vehicle);
    const Engine& engine = engine_of(vehicle);
    const Gear& gear = gear_of(vehicle);
    vehicle.angle = vehicle.direction;
    vehicle.path_speed = gear.speed;
    vehicle.frame = &gear == &engine.empty ? 0 : &gear == &engine.fuelled ? 1 : 2;
}

void refuel(Game& g, Instance& vehicle, Instance& fruit) {
    // The money value of the fruit is its fuel, read before pick_up deals with the fruit.
    own<Fuel>(vehicle).left += money_of(*fruit.kind);
    pick_up(g, fruit);
}

const Kind Vehicle{.name = "Vehicle",
                   .parent = &Selectable_Stage,
                   .depth = -15,
                   .contacts = {{&End, go_round_again}, {&Fruit, refuel}},
                   .enter = nothing};

// --- what it does to flonks

const Kind Mobile_Attack = shot("Mobile_Attack", &Projectile, disc(56), {.shieldpop = -1});

// A blow is a Mobile_Attack with a lifetime of 1 and no speed, so it strikes around the spot where
// the vehicle is. The fuel is burnt here, which lets run_over find a lower gear right afterwards.
void strike_in(Game& g, Instance& vehicle, const Gear& gear) {
    Instance& attack = g.create(Mobile_Attack, vehicle.x, vehicle.y);
    hand_over(g, attack,
              {.LP = gear.LP, .PP = gear.PP, .leadpop = gear.leadpop, .camopop = 1, .lifetime = 1});
    send_off(attack, vehicle.angle, 0);
    attack.xscale = attack.yscale = gear.scale;
    own<Fuel>(vehicle).left -= gear.burns;
}

// At 0, 1 and 2 above every twenty.
void drop_pile(Game& g, Instance& vehicle) {
    const double fuel = own<Fuel>(vehicle).left, over = std::fmod(fuel, 20);
    // The test for fuel keeps an empty tank from dropping piles, as 0 is also a multiple of 20.
    // Going down from 42 by halves, piles fall at 42, 41 and 40, but not at 41.5 or 40.5.
    if (fuel > 0 && (over == 0 || over == 1 || over == 2))
        shoot(g, vehicle,
              {.shot = &Banana_Pile, .PP = 6, .lifetime = 900, .buffed = false, .leadpop = 1, .camopop = 1});
}

// A blow that brings it down a gear is followed by one in that gear.
void run_over(Game& g, Instance& vehicle) {
    const Engine& engine = engine_of(vehicle);
    // In full gear the second stage gets 6 * 6 / 18 = 2 frames. The test keeps a vehicle that
    // stands still from dividing by zero.
    if (vehicle.path_speed > 0)
        g.set(vehicle, fire_alarm, idle_period * engine.empty.speed / vehicle.path_speed);
    // The gears must run from high to low, and gear_of is asked anew for each, since strike_in
    // burns fuel. With 201 left, the second stage strikes in full gear, is down to 199, and
    // strikes again as fuelled.
    for (const Gear* gear : {&engine.full, &engine.fuelled, &engine.empty}) {
        if (gear != &gear_of(vehicle)) continue;
        strike_in(g, vehicle, *gear);
        if (engine.simple) break;
    }
    if (engine.drops_piles) drop_pile(g, vehicle);
}

// Calls tower directly, since agent would clear the groups. From the second on, the vehicles
// belong to the group Banana_Mobile, which is itself the first vehicle.
Kind vehicle(const char* name, int number) {
    return tower({
        .name = name,
        .parent = &Vehicle,
        .groups = number > 1 ? std::vector{&Banana_Mobile} : std::vector<const Kind*>{},
        .place = stage(Line::vehicles, number),
        .frames = 3,
        .range = 110,
        .guns = {{.manner = like_clockwork, .first = idle_period, .period = idle_period, .act = run_over}},
        .hits_camo = true,
        .hits_lead = engines[number - 1].empty.leadpop > 0,
        .born = start_engine,
        .every_frame = drive,
    });
}

}  // namespace

const Kind Banana_Mobile = vehicle("Banana_Mobile", 1);
const Kind Banana_Supermobile = vehicle("Banana_Supermobile", 2);
const Kind Banana_Duster = vehicle("Banana_Duster", 3);
const Kind Banana_Drifter = vehicle("Banana_Drifter", 4);
