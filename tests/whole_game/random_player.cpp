/*
 * Plays the game at random by way of real input. `roam` wanders through menus and runs, while
 * `play` stays in one run. Both loop until his own clock reaches an end, and the moves they pick
 * find a target with `any`, press it with `press_on` and let frames pass with `wait`. Frames run
 * nowhere but in `wait`, which also looks for faults and throws them. `stays` tells the two modes
 * apart: with it set, lives are topped up, leaps are allowed and buttons that end the run are left
 * alone.
 */
#include "whole_game/random_player.h"

#include "core/kinds.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "screens/full_career.h"
#include "screens/widgets.h"
#include "spawner/waves.h"
#include "towers/offers.h"
#include "towers/tower.h"
#include "whole_game/inspection.h"

#include <stdexcept>

namespace {

constexpr double riches = 500'000;
constexpr int between_inspections = 20, between_looks = 50;  // frames

bool ends_the_run(const Instance& button) {
    const std::string_view name = button.kind->name;
    return name == "Leave_Button" || name == "Again_Button" || name == "Way_Out_Button" ||
           name == "Play_Again_Button";
}

}  // namespace

// The game is seeded with the seed and the whim with its complement, so his choices do not follow
// the same numbers as the game's own, yet both repeat with the seed. Each goodie is on in one case
// of three, and the tower limit lies between 4 and 19.
RandomPlayer::RandomPlayer(std::uint64_t seed) : player(title, seed), whim(~seed) {
    g.career = full_career();
    g.career.agents = 20;
    for (double& goodie : g.career.goodies.values)
        goodie = whim.one_in(3) ? Career::switched_on : Career::switched_off;
    most_towers = 4 + whim.whole_below(16);
}

void RandomPlayer::roam(int frames) {
    stays = false;
    for (const int end = clock + frames; clock < end;) {
        if (rules_of_run(g) && g.outcome == Outcome::open && !whim.one_in(4))
            make_a_move();
        else
            whim.one_in(5) ? fidget() : press_a_button();
    }
}

void RandomPlayer::play(const Choice& choice, int frames) {
    stays = true;
    start_run(g, choice);
    wait(2);
    for (const int end = clock + frames; clock < end;) make_a_move();
}

bool RandomPlayer::finds_the_title() {
    constexpr const char* ways_out[] = {"Understood_Button", "Yes_Button",  "Leave_Button",
                                        "Way_Out_Button",    "Vek_Prompt",  "Not_Here_Button",
                                        "Back_Button",       "Pause_Button"};
    // The first name in the list that is on the screen wins, so an open question is answered
    // before another way out is tried. Escape comes before every fifth try.
    for (int tries = 0; tries < 50 && g.room != &title; tries++) {
        if (tries % 5 == 4) g.send({.what = Input::key, .which = Key::escape});
        for (const char* way : ways_out)
            if (press_on(any(way))) break;
        wait(10);
    }
    return g.room == &title;
}

// --- his moves

void RandomPlayer::make_a_move() {
    using Move = void (RandomPlayer::*)();
    // The number is a weight out of 6: a row is drawn evenly, then kept with that chance, else
    // drawn again. The weights add up to 28, so he builds in 6 moves of 28 and sells in 1. The row
    // with 6 is kept whenever it is drawn, which lets the search end.
    constexpr std::pair<Move, int> habits[] = {
        {&RandomPlayer::build, 6},          {&RandomPlayer::upgrade, 3},     {&RandomPlayer::give_orders, 4},
        {&RandomPlayer::sell, 1},           {&RandomPlayer::call_flonks, 4}, {&RandomPlayer::send_wave, 3},
        {&RandomPlayer::press_a_button, 2}, {&RandomPlayer::fidget, 4},      {&RandomPlayer::leap, 1}};
    if (!rules_of_run(g) || is_shaded(g) || g.count(Victory) > 0) return press_a_button();
    g.money = std::max(g.money, riches);
    for (;;)
        if (const auto [move, often] = habits[whim.whole_below(std::size(habits))]; whim.below(6) < often)
            return (this->*move)();
}

void RandomPlayer::build() {
    if (g.count(Selectable) >= most_towers) return;
    press_on(any("Shop_Tab"));
    press_on(any("Shop_Card"));
    // Kept before the ground is pressed, since `towerselect` is read again below to see whether
    // there is still something to put down. Only 1 to `families.size()` may be cast to a `Family`.
    const double choice = g.towerselect, before = g.count(Selectable);
    const bool is_family = choice >= 1 && choice <= families.size();
    if (is_family && row(static_cast<Family>(choice)).on_water()) press_on(any("Water_Place"));
    for (const char* ground : {"Block", "Path"})
        if (g.towerselect > 0) press_on(any(ground));
    if (is_family && g.count(Selectable) > before) upgrade();
}

// Mostly the youngest tower, since it has the longest way to go.
void RandomPlayer::upgrade() {
    const Instance* tower = any("Selectable");
    if (!tower) return;
    if (!whim.one_in(3))
        for (const Instance& it : g.all(Selectable)) tower = &it;
    // Frames run between the presses, so the tower is looked up by id each time instead of through
    // a pointer that may have gone stale.
    const Id id = tower->id;
    for (int tiers = 2 + whim.whole_below(7); tiers > 0; tiers--) {
        if (tower_panel(g).tower != g.find(id)) press_on(g.find(id));
        wait(1);
        if (whim.one_in(3) && press_on(any("Special_Button"))) wait(1);
        while (any("Lid") && !g.menu) wait(1);
        if (!press_on(any("Deal_Card"))) return;
        wait(1);
        if (const Instance* it = tower_panel(g).tower)
            highest_tier = std::max(highest_tier, tier_of(*it).place.tier);
    }
}

void RandomPlayer::give_orders() {
    if (!press_on(any("Selectable"))) return;
    wait(1);
    if (const TowerPanel panel = tower_panel(g); panel.has_ability) {
        Instance& tower = *g.find(panel.tower->id);
        const Ability& ability = tier_of(tower).ability;
        // Meets both thresholds and never lowers a charge: with `above` 40 and `from` 0, a tower
        // at 10 is set to 41.
        tower.ability = std::max({tower.ability, ability.above + 1, ability.from});
        press_on(any("Ability_Button"));
    }
    if (press_on(any("Aim_Button"))) press_on(any("Aim_Choice"));
}

void RandomPlayer::sell() {
    if (!press_on(any("Selectable"))) return;
    wait(1);
    if (!press_on(any("sell_tower_butt"))) return;
    wait(1);
    press_on(any("Yes_Button"));
}

void RandomPlayer::call_flonks() {
    constexpr int crowd = 150;
    if (g.count(Flonk) > crowd || !press_on(any("Index_Button"))) return;
    press_on(any("Page_Card"));
    for (int calls = 1 + whim.whole_below(4); calls > 0; calls--) press_on(any("Flonk_Button"));
}

void RandomPlayer::send_wave() { press_on(any(whim.one_in(8) ? "auto_start_button" : "Wave_Sender")); }

void RandomPlayer::press_a_button() {
    const Instance* button = any("Button");
    if (!button)
        use(Input::press, anywhere());
    else if (!stays || !ends_the_run(*button))
        press_on(button);
    wait(whim.whole_below(6));
}

void RandomPlayer::fidget() {
    constexpr Input::What gestures[] = {Input::move,    Input::move,   Input::move,     Input::press,
                                        Input::release, Input::middle, Input::wheel_up, Input::wheel_down};
    // A key is drawn from 0 up to and including `page_down`, hence the + 1 below.
    for (int inputs = 1 + whim.whole_below(4); inputs > 0; inputs--) {  // all within one frame
        const Point at = anywhere();
        if (whim.one_in(5))
            g.send({.what = Input::key, .which = Key(whim.whole_below(int(Key::page_down) + 1))});
        else
            g.send({gestures[whim.whole_below(std::size(gestures))], at.x, at.y});
    }
    wait(1 + whim.whole_below(30));
}

// Ahead to a wave that this run has, or to just before one of its bosses. The wave at hand is hurried to its
// end.
void RandomPlayer::leap() {
    const SenderRow& rules = *rules_of_run(g);
    if (!stays || !rules.shown.coming) return;
    const int bosses = std::ssize(rules.bosses);
    // One wave short of a boss, so that his is the next to come: for a boss in wave 40 this gives
    // 39. From 39 onwards the check below refuses, as he never leaps back or stays put.
    const int wave = bosses > 0 ? rules.bosses[whim.whole_below(bosses)].wave - 1
                                : whim.between(g.wave, rules.last_wave + 1);
    if (wave <= g.wave || rules.shown.coming(g, wave).empty()) return;
    g.wave = wave;
    g.first(Wave_Sender)->timeline_speed = 20;
}

// --- his eyes and hands

const Instance* RandomPlayer::any(const char* kind) {
    // Even choice in one pass: the nth candidate replaces the earlier one with a chance of 1 in n.
    // Of three, the first stays with 1/2 times 2/3, which is 1/3. `seen` counts only those that
    // pass the test before it, and invisibility rules out widgets alone.
    const Instance* chosen = nullptr;
    int seen = 0;
    for (const Instance& it : g.all(*kind_named(kind)))
        if ((it.visible || !g.is(it, Widget)) && whim.one_in(++seen)) chosen = &it;
    return chosen;
}

// Press and release fall within one frame, and that frame has run by the time this returns true.
// True means that the input was sent, not that it had an effect. For nullptr no frame passes.
bool RandomPlayer::press_on(const Instance* it) {
    if (!it) return false;
    const Point at = middle(bounds(*it));
    g.send({Input::press, at.x, at.y});
    use(Input::release, at);
    return true;
}

Point RandomPlayer::anywhere() {
    return {whim.between(-20, view_width + 20), whim.between(-20, view_height + 20)};
}

void RandomPlayer::use(Input::What what, Point at) {
    g.send({what, at.x, at.y});
    wait(1);
}

void RandomPlayer::wait(int frames) {
    while (frames-- > 0) {
        if (stays) g.life = std::max(g.life, riches);
        player.run(1);
        // The clock runs on across calls, so short waits do not put off an inspection. The state
        // is due every 20 frames and the picture every 50. In frame 100 both are, and the picture
        // is looked at only if the state shows no fault.
        std::string fault = ++clock % between_inspections == 0 ? fault_in_state(g) : "";
        if (fault.empty() && looks && clock % between_looks == 0) fault = fault_in_picture(g);
        if (!fault.empty()) throw std::runtime_error(fault + " in frame " + std::to_string(clock));
    }
}
