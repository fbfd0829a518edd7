// The parents and groups of all towers: what reaches them, and what the pointer, Escape and their end do.
#include "core/towers.h"

#include "core/kinds.h"
#include "core/look.h"
#include "relics/kinds.h"
#include "runtime/numbers.h"

// Drawn from its upper left corner, because that is where a tile's x and y lie.
const Sprite sprite277{.name = "sprite277", .origin_x = 0, .origin_y = 0};
const Sprite Tile_Open_Spr{.name = "Tile_Open_Spr", .frames = 16, .origin_x = 0, .origin_y = 0};

static const Kind Tric{.name = "Tric", .create = end_now};  // over as soon as it is made

void scr_tower_setup(Game& g, Instance& tower) {
    g.create(Tric, tower.x, tower.y);
    tower.attackrate = 1;
    tower.range = 105;
    tower.ppbuff = tower.camodetect = tower.leaddetect = 0;
    tower.stun = tower.select = 0;
    // Starts alarm 0 with 30 frames to go.
    g.set(tower, 0, 30);
    tower.specialpath = tower.ability = tower.active = 0;
}

void close_upgrade_sign(Game& g) {
    g.upgradeselect = 0;
    g.destroy_all(Upgrade_Sign);
}

void scr_towernot(Game& g) {
    // Each tower carries its own mark besides the number in `g.tower`, so both have to be cleared.
    for (Instance& tower : g.all(Selectable)) tower.select = 0;
    g.tower = g.up = 0;
    if (g.upgradeselect == 1) close_upgrade_sign(g);
}

void hurry(Game& g, Instance& tower, double attackrate, double frames) {
    tower.attackrate = attackrate;
    // Every hurry uses the same alarm, so a tower has one hurry at a time and not one for each
    // cause.
    g.set(tower, calm_alarm, frames);
}

void calm_down(Game&, Instance& tower) {
    // Goes back to 1 whatever the rate was before the hurry; an earlier rate is not remembered.
    tower.attackrate = 1;
    tower.sprite = tower.species->sprite;
}

void gain_level(Game&, Instance& agent) { agent.level += 1; }

// Undoes the look of waiting tiles on land and water alike. The frame goes back to 0 because the
// resting picture is another sprite than the one that was running.
void clear_tiles(Game& g) {
    for (const Kind* ground : {&Block, &Water_Place})
        for (Instance& tile : g.all(*ground)) {
            tile.sprite = &sprite277;
            tile.frame = 0;
            tile.frame_speed = 1;
        }
}

namespace {

constexpr double road_pile = 1001, road_pineapple = 1002, road_item_price = 30;
constexpr double agent_code = 10011;
constexpr double disk_radius = 100, widest_disk = 500;  // at scale 1; beyond it a disk says nothing

void begin(Game&, Instance& tower) {
    tower.attackrate = 1;
    tower.stun = 0;
}

// Agent does not have Defender as its parent, so the common start is called by hand.
void begin_agent(Game& g, Instance& agent) {
    begin(g, agent);
    agent.level = 0;
}

void catch_wind(Game&, Instance& tower, Instance&) { tower.attackrate = 2; }

void hide_own_disk(Game& g, Instance& tower) {
    // A disk knows its owner by the id in `value`; disks of other towers stay.
    for (Instance& disk : g.all(Real_Range_Disk))
        if (disk.value == tower.id) g.destroy(disk);
}

void show_disk(Game& g, Instance& tower, bool at_any_range) {
    Instance& disk = g.create(Real_Range_Disk, tower.x, tower.y);
    disk.value = tower.id;
    // A range of 105 gives scale 1.05. Above 500, unless any range is allowed, the disk keeps the
    // scale it was created with.
    if (at_any_range || tower.range <= widest_disk) disk.xscale = disk.yscale = tower.range / disk_radius;
}

void show_only_disk(Game& g, Instance& tower) {
    // The old disks go first, so that moving from one tower to the next leaves a single one. Water
    // monkeys get theirs drawn to size even beyond the widest.
    g.destroy_all(Real_Range_Disk);
    show_disk(g, tower, g.is(tower, Water_Monkey));
}
// Turrets add their disk to those already shown, and it is never drawn to size above the widest.
void show_another_disk(Game& g, Instance& tower) { show_disk(g, tower, false); }

// Villages pay a discount to the towers around them; whoever ends there gives a part of it back.
void settle_discounts(Game& g, const Instance& tower, double near_influencer, double near_second) {
    auto in_reach = [&](const Kind& kind, double radius) {
        for (Instance& area : g.all(kind))
            if (circle_meets({tower.x, tower.y}, radius, area)) return true;
        return false;
    };
    if (in_reach(Price_Area_Influencer, 110)) g.money += near_influencer;
    if (in_reach(Priceagain, 150)) g.money += near_second;
}

void end_tower(Game& g, Instance& tower) {
    // Groups outside Varada, such as Building, Healer and Summoner, settle nothing, and neither do
    // water monkeys.
    if (g.is(tower, Varada) && !g.is(tower, Water_Monkey)) settle_discounts(g, tower, -90, -120);
    g.destroy_all(Real_Range_Disk);
}

void end_agent(Game& g, Instance& agent) { settle_discounts(g, agent, 50, 100); }

// Escape reaches every tower; the first clears the choice, so a road item is refunded once.
void cancel_placement(Game& g, Instance&) {
    // Has to be read before `towerselect` is cleared below, or nothing would be paid back.
    if (g.towerselect == road_pile || g.towerselect == road_pineapple) g.money += road_item_price;
    g.destroy_all(Pile_Place);
    g.destroy_all(Pineapple_Place);
    for (Instance& tower : g.all(Selectable)) tower.select = 0;
    g.tower = g.towerselect = g.towerplace = 0;
    if (g.upgradeselect == 1) close_upgrade_sign(g);
    clear_tiles(g);
}

void select_agent(Game& g, Instance& agent) {
    // Comes first, since it clears the very marks that are set next.
    scr_towernot(g);
    // All agents share this one code; which of them is meant shows only in its own `select`.
    g.tower = agent_code;
    agent.select = g.upgradeselect = 1;
}

// The pointer never leaves a tower that has ended beneath it.
void go_with_owner(Game& g, Instance& disk) {
    // Disks are found by id at the end of each step, so one whose owner has ended goes in that
    // same step.
    if (!g.find(disk.value)) g.destroy(disk);
}

void draw_range(const Game&, const Instance& disk, Canvas& canvas) {
    // Turns the scale back into the range: 1.05 gives a radius of 105.
    const double radius = disk_radius * disk.xscale;
    canvas.disc(canvas.place(disk), radius, {0xffffff, 0.14});
    canvas.ring(canvas.place(disk), radius, {0xffffff, 0.6}, 2);
}

}  // namespace

// These carry no behaviour. They are labels by which other code finds or tests whole sets of
// towers, as `scr_towernot` does with Selectable.
const Kind Selectable{.name = "Selectable"}, Sharpenable{.name = "Sharpenable"},
    Drummable{.name = "Drummable"};
const Kind Mothers_Prey{.name = "Mothers_Prey"}, Shufflable{.name = "Shufflable"},
    Crushable{.name = "Crushable"};

// The common parent of all towers but the agents. A kind that names its own event, as Turrets does
// with `destroy` and `enter`, has that one instead.
const Kind Defender{.name = "Defender",
                    .create = begin,
                    .destroy = end_tower,
                    .contacts = {{&Woosh, catch_wind}},
                    .enter = show_only_disk,
                    .leave = hide_own_disk,
                    .keys = {{Key::escape, cancel_placement}},
                    .draw = draw_tower,
                    .upright = true};

// Membership is by groups and behaviour by the parent: every group made here has Defender's events
// and differs only in the sets it belongs to.
static Kind group(const char* name, std::vector<const Kind*> within) {
    return {.name = name, .parent = &Defender, .groups = std::move(within)};
}
// Enemies that look for a tower walk this group. A tower kind left out of it is passed over by
// `least_stunned_tower` and `random_tower`.
const Kind Varada = group("Varada", {&Selectable, &Sharpenable, &Mothers_Prey});
const Kind Land_Tower = group("Land_Tower", {&Varada, &Drummable, &Shufflable, &Crushable});
const Kind Water_Monkey = group("Water_Monkey", {&Varada, &Shufflable, &Crushable});
const Kind Aircraft = group("Aircraft", {&Varada, &Drummable});
// This one and the two below list Selectable themselves, because they do not come in through
// Varada.
const Kind Building = group("Building", {&Selectable, &Shufflable, &Crushable});
const Kind Healer = group("Healer", {&Selectable, &Sharpenable, &Drummable, &Shufflable, &Crushable});
const Kind Summoner = group("Summoner", {&Selectable, &Sharpenable, &Drummable, &Mothers_Prey, &Crushable});

// Not Selectable, so clearing the selection passes turrets by. With its own `destroy`, a turret
// that ends takes only its own disk along and settles no discounts.
const Kind Turrets{.name = "Turrets",
                   .parent = &Defender,
                   .groups = {&Sharpenable, &Drummable},
                   .destroy = hide_own_disk,
                   .contacts = {{&Wall, [](Game& g, Instance& it, Instance&) { g.bounce(it, Wall); }}},
                   .enter = show_another_disk};

// Stands apart from Defender: the pointer shows no disk over an agent, and Escape is not answered
// by it. What it shares with towers, such as the wind and the drawing, is therefore named again.
const Kind Agent{.name = "Agent",
                 .groups = {&Selectable, &Sharpenable, &Drummable},
                 .create = begin_agent,
                 .destroy = end_agent,
                 .contacts = {{&Woosh, catch_wind}},
                 .press = select_agent,
                 .wave_paid = gain_level,
                 .draw = draw_tower,
                 .upright = true};

const Kind Real_Range_Disk{
    .name = "Real_Range_Disk", .depth = -50, .end_step = go_with_owner, .draw = draw_range};
