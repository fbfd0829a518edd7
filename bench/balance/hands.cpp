/*
 * Carries out a player's decisions as pointer moves, shop choices and presses, and reports from
 * the state afterwards whether the game went along. A purchase sets g.towerselect and presses a
 * tile; orders to a standing tower select it, act on its panel and end with scr_towernot. During a
 * wave attend() is the way in: it picks fruit, finds the most urgent flonk, points ahead of it and
 * asks tower by tower whether the ability is of use. The pointer is shared state, so it is set
 * before a press that depends on it.
 */
#include "hands.h"

#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/selling.h"
#include "core/towers.h"
#include "coverage.h"
#include "projectiles/in_hand.h"
#include "projectiles/kinds.h"
#include "screens/tower_shop.h"
#include "towers/offers.h"
#include "towers/shared/pickups.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

// most_urgent and attend share this threshold, so a flonk that outranks the boss there also counts
// as danger here.
constexpr double nearly_through = 0.7;

void press_on(Game& g, Instance& it) { it.species->press(g, it); }

// A refusal leaves the former g.towerselect untouched.
bool choose_in_shop(Game& g, Family family) {
    const auto choice = static_cast<double>(family);
    if (refusal(g, choice) != Refusal::none) return false;
    g.towerselect = choice;
    return true;
}

// The aim may lie outside the field, since ahead_of extrapolates; clamping brings it back to the
// edge.
void point_at(Game& g, Point at) {
    g.pointer = g.field_pointer = {std::clamp(at.x, field.x, field.x + field.width),
                                   std::clamp(at.y, field.y, field.y + field.height)};
}

// A press on the field, for those who wait for one.
void tap_for(Game& g, const Kind& waiting, Point at) {
    // any_press is given no place, so the pointer has to stand there first.
    point_at(g, at);
    for (Instance& it : g.all(waiting)) it.species->any_press(g, it);
}

// What hangs on the pointer waits for a press, but the potion is for a tower.
void let_go(Game& g, Point at) {
    point_at(g, at);
    for (Instance& it : g.all(In_Hand))
        if (!g.is(it, Amplify_Potion)) press_on(g, it);
}

// Shots take their time.
Point ahead_of(const Instance& flonk) {
    // A flonk that moved 3 in its last frame is led by 8 * 3 = 24. One that leapt 50 is led by 8 *
    // 8 = 64 at most, so a single jump cannot throw the aim far off.
    constexpr double frames = reaction, fastest = 8;
    auto lead = [=](double step) { return frames * std::clamp(step, -fastest, fastest); };
    return {flonk.x + lead(flonk.x - flonk.last_x), flonk.y + lead(flonk.y - flonk.last_y)};
}

// Looked up once and then kept. The name has to be one that kind_named knows, because the result
// is dereferenced at once.
const Kind& lender() {
    static const Kind& pad = *kind_named("AHanger_5R");
    return pad;
}

int at_work(const Game& g, const Kind& tier) {
    int active = 0;
    for (const Instance& it : g.all(tier)) active += it.active == 1;
    return active;
}

// Those who save lives take turns. Two farms pay for their abilities, with lives and with money.
bool is_of_use(const Game& g, const Instance& tower, bool in_danger) {
    constexpr double lives_to_spare = 400, money_to_burn = 8000, close = 90;
    static const Kind *const fraud = kind_named("Insurance_Fraud"), *const beam =
                                                                        kind_named("Bananabeam_Farm");
    static const Kind* const nurse = kind_named("Divine_Monkey");
    if (tower.kind == nurse) return in_danger && at_work(g, *nurse) == 0;
    if (tower.kind == &lender()) return loans_of_lives(g) == 0;  // each leaves some behind
    if (tower.kind == fraud) return g.life > lives_to_spare;
    if (tower.kind == beam) return g.money > money_to_burn;
    // A building needs nobody near. Any other tower wants a flonk within half its range, but at
    // least 90: range 300 gives 150, range 100 gives 90.
    return g.is(tower, Building) || g.any_within(Flonk, tower, std::max(close, tower.range / 2));
}

void use_abilities(Game& g, Point aim, bool in_danger) {
    for (Instance& tower : g.all(Tower)) {
        // is_of_use counts afresh for each tower, so one that has become active earlier in this
        // loop can hold back the next of its kind.
        if (!ability_ready(tower) || tower.active == 1 || !is_of_use(g, tower, in_danger)) continue;
        abilities::use(g, tower);
        let_go(g, aim);
    }
}

// The potion that hangs on the pointer goes to the tower whose last upgrade was the dearest.
bool hand_out_potion(Game& g) {
    // Without a potion no tower is chosen, and the result is false. Otherwise the pointer ends up
    // on the tower, which is why attend stops there for this time.
    Instance* potion = g.first(Amplify_Potion);
    const Instance* dearest = nullptr;
    for (const Instance& it : g.all(Land_Tower))
        if (potion && (!dearest || tier_of(it).price > tier_of(*dearest).price)) dearest = &it;
    if (!dearest) return false;
    point_at(g, {dearest->x, dearest->y});
    press_on(g, *potion);
    return true;
}

}  // namespace

void pass_frame(Game& g) {
    g.run_frame();
    g.cues.clear();  // nobody listens
}

Instance* tile_at(const Game& g, Point at) {
    for (const Kind* ground : {&Block, &Water_Place})
        for (Instance& tile : g.all(*ground))
            if (distance_to_box(at, tile) == 0) return &tile;
    return nullptr;
}

// Success is read off the tile: if it is still alive after the press, nothing was bought.
// Otherwise the new tower is the one nearest to the middle of where the tile was.
Instance* place_tower(Game& g, Family family, Instance& tile) {
    if (!choose_in_shop(g, family)) return nullptr;
    press_on(g, tile);
    return tile.alive ? nullptr : g.nearest(Tower, middle_of({tile.x, tile.y}));
}

Instance* upgrade_tower(Game& g, Instance& tower, const Kind& into) {
    // Kept apart from the tower, which may be gone once the frame has passed.
    const Id id = tower.id;
    const Place& place = tier_of(into).place;
    const bool turns_special = place.way == Way::special && tier_of(tower).place.way == Way::trunk;
    if (turns_special) g.towerselect = place.number();  // as the board's switch does
    select_tower(g, tower);
    for (const Deal& deal : tower_panel(g).deals)
        if (deal.into == &into) request(g, deal);
    // The request is served while the frame runs, so the kind can be compared only afterwards.
    pass_frame(g);
    scr_towernot(g);
    return g.find(id) && tower.kind == &into ? &tower : nullptr;
}

void sell_tower(Game& g, Instance& tower) {
    select_tower(g, tower);
    sell_selected(g, tower);
}

void place_agent(Game& g, Line line, Instance* ground) {
    if (refusal(g, static_cast<int>(line)) != Refusal::none) return;
    g.towerselect = static_cast<int>(line);
    if (ground)
        press_on(g, *ground);
    else
        put_from_stock(g, {});
}

// The mode is written only if the panel offers aims; in either case the selection is ended.
bool choose_aim(Game& g, Instance& tower, double mode) {
    select_tower(g, tower);
    const bool offered = tower_panel(g).aims;
    if (offered) tower.targeting_mode = mode;
    scr_towernot(g);
    return offered;
}

// The press comes first, since fix_markers reaches those Mortar_Target instances that wait for a
// tap. A mortar whose ability is ready is not pressed at all.
bool move_marker(Game& g, Instance& mortar, Point to) {
    if (ability_ready(mortar)) return false;
    press_on(g, mortar);
    fix_markers(g, to);
    scr_towernot(g);
    return true;
}

void fix_markers(Game& g, Point at) { tap_for(g, Mortar_Target, at); }

// at_most is one allowance for all three sorts together, spent on fruit before hearts.
void gather_fruit(Game& g, int at_most) {
    for (const Kind* sort : {&Fruit, &Health_Heart, &Divine_Heart})
        for (Instance& it : g.all(*sort))
            if (at_most-- > 0) press_on(g, it);
}

int loans_of_lives(const Game& g) { return at_work(g, lender()); }

const Instance* most_urgent(const Game& g) {
    const Instance *foremost = nullptr, *boss = nullptr;
    for (const Instance& flonk : g.all(Flonk)) {
        if (!field.holds(flonk.x, flonk.y) || flonk.hidden > 0) continue;
        if (g.is(flonk, Bounty)) {
            if (!boss || flonk.maxpoints > boss->maxpoints) boss = &flonk;
        } else if (!foremost || flonk.progress > foremost->progress)
            foremost = &flonk;
    }
    // With the foremost at 0.65 a visible boss is chosen, at 0.7 the foremost is. Without a boss
    // it is the foremost, or nullptr if nobody is in sight.
    return boss && (!foremost || foremost->progress < nearly_through) ? boss : foremost;
}

void attend(Game& g, bool boss_is_near) {
    constexpr int in_a_stroke = 3;
    gather_fruit(g, in_a_stroke);
    const Instance* urgent = most_urgent(g);
    if (hand_out_potion(g) || !urgent) return;
    const Point aim = ahead_of(*urgent);
    point_at(g, aim);
    // A boss counts as danger wherever he stands, so abilities saved for him are released once he
    // is the most urgent.
    const bool in_danger = g.is(*urgent, Bounty) || urgent->progress >= nearly_through;
    if (in_danger || !boss_is_near) use_abilities(g, aim, in_danger);
}
