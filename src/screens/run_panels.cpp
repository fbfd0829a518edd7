// Panels that a run brings up by itself: won, lost, and on for ever.
#include "bosses/kinds.h"
#include "career/progress.h"
#include "career/shop.h"
#include "career/texts.h"
#include "core/intruders.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "modes/clocked.h"
#include "runtime/numbers.h"
#include "screens/career_pages.h"
#include "screens/flonk_cards.h"
#include "screens/offer.h"
#include "screens/openings.h"
#include "screens/rooms.h"
#include "screens/senses.h"
#include "screens/widgets.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double before_the_field = -290;  // but behind the pause menu

// --- the end of a run: how far it came and what it has earned

constexpr double result_width = 600, result_height = 410, news_height = 66;  // if there are any

struct ResultPlaces {
    Box picture, reached, news, earned, rank, first, leave;
};
// Cuts from the bottom upwards, so the order of the lines is the order on the panel.
// close_accounts places the buttons with it and draw_result the rest, which keeps the two in step.
ResultPlaces places_on(const Box& panel) {
    ResultPlaces it;
    Box rest = inside_panel(panel);
    it.first = cut_bottom(rest, 72, 14);
    // Taken out of the bottom row just cut, so the first button gets what is left of its width.
    it.leave = cut_right(it.first, 190, 8);
    it.rank = cut_bottom(rest, 44, 10);
    it.earned = cut_bottom(rest, 70, 10);
    // The height alone tells whether there are news. The strip and its gap take 56 + 10, just what
    // the panel has grown by, so the other parts keep their sizes.
    if (panel.height > result_height) it.news = cut_bottom(rest, news_height - 10, 10);
    it.picture = cut_left(rest, 240, 10);
    it.reached = rest;
    return it;
}

struct Earning {
    const Sprite& icon;
    const char* text;
    double Purse::*of;
};
// One column for each row, from left to right. The member pointer reads the same purse field
// before and after the run.
const Earning earnings[] = {{XP_Icon, "XP", &Purse::XP},
                            {Monkeymoney_Icon, "monkeymoney", &Purse::monkeymoney},
                            {QV_Icon, "QV", &Purse::QV}};

void draw_earnings(const Game& g, const Box& box, Canvas& canvas) {
    const Grid row{box, std::size(earnings)};
    for (int n = 0; const Earning& it : earnings) {
        const Box paper = row.cell(n++);
        draw_plate(canvas, Plate::paper, paper);
        Box rest = shrunk(paper, 6);
        write_in(canvas, text(g, it.text), cut_bottom(rest, 19),
                 on_paper(Letters::small, Align::centre, bark));
        // Shows what the run has added: 1500 now and 1200 before give +300. It relies on
        // finish_run, which close_accounts calls before the panel is first drawn.
        draw_label(canvas, {&it.icon, '+' + grouped(g.career.*it.of - g.before.*it.of)}, rest,
                   on_paper(Letters::large, Align::centre));
    }
}

void draw_rank(const Game& g, Box box, Canvas& canvas) {
    const bool promoted = g.career.rank > g.before.rank;
    draw_plate(canvas, Plate::slot, box);
    box = shrunk(box, 10, 4);
    // The label for a new rank gets 210 instead of 150, and the way to the next rank makes do with
    // the rest.
    draw_label(canvas, {&Medal_Icon, text(g, promoted ? "new_rank" : "rank", {grouped(g.career.rank)})},
               cut_left(box, promoted ? 210 : 150, 6),
               on_wood(Letters::medium, Align::left, promoted ? gold : cream));
    draw_way_to_rank(g.career, box, canvas);
}

struct Result {  // as it stood when the run ended
    std::string words, opened;
    bool out_of_time = false;
};

std::string news_of_openings(const Game& g) {
    constexpr std::size_t most = 7;  // no win opens more, and more would not fit
    // The career to compare with is kept by the Wave_Sender, so without one there is nothing to
    // tell.
    const Instance* sender = g.first(Wave_Sender);
    if (!sender) return {};
    std::string all;
    std::vector<std::string> names = opened_since(g, own<Before>(*sender).career);
    // The min keeps resize from adding empty names when there are fewer than seven.
    names.resize(std::min(names.size(), most));
    for (const std::string& name : names) all += (all.empty() ? "" : " · ") + name;
    return all.empty() ? all : text(g, "now_open", {all});
}

// Tells where its picture belongs. Lost lives take the points with them, so a defeat is silent about those.
Box draw_result(const Game& g, const Instance& panel, const char* heading, Canvas& canvas) {
    // Worked out from the box as it is now, so the contents travel along while a victory is still
    // moving.
    const ResultPlaces at = places_on(box_of(canvas, panel));
    draw_panel(canvas, box_of(canvas, panel), text(g, heading));
    // The points take the lower half and leave the upper one to the words; after lost lives the
    // words have the whole height.
    Box reached = shrunk(at.reached, 0, 8);
    if (g.outcome != Outcome::lost)
        draw_label(canvas, {&Star_Icon, text(g, "points", {grouped(std::max(0.0, g.points))})},
                   cut_bottom(reached, reached.height / 2), on_wood(Letters::large));
    draw_label(canvas, {&Flag_Icon, own<Result>(panel).words}, reached, on_wood(Letters::large));
    draw_earnings(g, at.earned, canvas);
    if (const std::string& opened = own<Result>(panel).opened; !opened.empty()) {
        draw_plate(canvas, Plate::paper, at.news);
        write_in(canvas, opened, shrunk(at.news, 10, 4), on_paper(Letters::medium, Align::centre));
    }
    draw_rank(g, at.rank, canvas);
    return at.picture;
}

void draw_dancer(const Intruder& it, Box place, double beat, Canvas& canvas) {
    constexpr double leap = 8, sign = 20;
    draw_label(canvas, {&Heart_Icon, "−" + grouped(round_up(it.lives))}, cut_bottom(place, 22, 2),
               on_wood(Letters::small, Align::centre));
    // The height of the leap is cut off first, so that the dancer stays within his place at the
    // top of it.
    cut_top(place, leap);
    draw_icon_in(canvas, *it.sprite, shifted(place, 0, -leap * std::fabs(std::sin(beat))), it.frame);
    // The picture is taken as a square on the shorter side, centred in the place, so this is its
    // right edge and not that of the place.
    const double right = middle(place).x + shorter_side(place) / 2;
    draw_senses(canvas, needed_against(it), {right - sign / 4, place.y + sign / 2}, {0, sign + 2}, sign);
}

// Those who got through dance, and who took the most lives comes first.
void draw_failure(const Game& g, const Instance& panel, Canvas& canvas) {
    constexpr int dancers = 3;
    const Box stage = draw_result(g, panel, own<Result>(panel).out_of_time ? "time_up" : "lost", canvas);
    std::vector<Intruder> all = intruders(g);
    // The list has the worst first, so cutting its tail keeps those who took the most lives.
    if (all.size() > dancers) all.erase(all.begin() + dancers, all.end());
    // A run can also end with nobody having got through, as when its time is up; then a skull
    // fills the stage.
    if (all.empty()) return draw_icon_in(canvas, Skull_Icon, shrunk(stage, 8));
    const Grid places{stage, static_cast<int>(all.size())};
    // One leap lasts pi / 0.18, about 17 frames. Adding n shifts the dancers against each other,
    // so they do not jump in step.
    for (int n = 0; n < std::ssize(all); n++)
        draw_dancer(all[n], places.cell(n), (g.frame + canvas.between) * 0.18 + n, canvas);
}

struct Strip {  // of coloured paper
    double x, y, speed;
};

std::vector<Strip> cut_confetti() {
    constexpr int strips = 90;
    Dice dice(strips);
    std::vector<Strip> all;
    for (int n = 0; n < strips; n++)
        all.push_back({dice.between(0, whole_screen.width), dice.between(0, whole_screen.height),
                       dice.between(50, 130)});
    return all;
}

// It comes down all around the panel.
void draw_confetti(double seconds, Canvas& canvas) {
    // Cut once, at the first draw. A strip's place follows from its start and the seconds alone,
    // so nothing has to be moved from step to step.
    static const std::vector<Strip> all = cut_confetti();
    constexpr std::uint32_t colours[] = {0xff5a4f, 0xffd23c, 0x5fc94f, 0x4fb4ff, 0xff8fd0};
    constexpr double length = 6, hidden = 10;
    for (int n = 0; const Strip& it : all) {
        // Fast strips also turn faster: a speed of 100 gives 5 radians a second. Adding x makes
        // strips of equal speed start at different angles.
        const double turned = it.speed / 20 * seconds + it.x;
        // Runs from 10 above the screen to 10 below it and begins again. A strip reaches 6 from
        // its middle, so the jump back to the top happens out of sight.
        const double y = std::fmod(it.y + it.speed * seconds, whole_screen.height + 2 * hidden) - hidden;
        // end is half a strip, laid off to both sides of the middle, which makes it 12 long.
        const Point at{it.x + 12 * std::sin(turned / 2), y},
            end{length * std::cos(turned), length * std::sin(turned)};
        canvas.line({at.x - end.x, at.y - end.y}, {at.x + end.x, at.y + end.y},
                    {colours[n++ % std::size(colours)]}, 6);
    }
}

void draw_victory(const Game& g, const Instance& panel, Canvas& canvas) {
    const double seconds = (g.frame + canvas.between) / g.room_speed;
    // Comes before draw_result, so that the panel covers the confetti behind it.
    draw_confetti(seconds, canvas);
    const Box stage = draw_result(g, panel, "won", canvas);
    // Makes the rays 20 wider than the shorter side of the stage, whatever size their sprite has.
    const double scale = (shorter_side(stage) + 20) / Rays_Icon.width;
    canvas.sprite(Rays_Icon, middle(stage), {.angle = 15 * seconds, .xscale = scale, .yscale = scale});
    // The margin swings between 1 and 7, so the cup pulses without leaving the stage.
    draw_icon_in(canvas, Cup_Icon, shrunk(stage, 4 + 3 * std::sin(4 * seconds)));
}

const Kind Play_Again_Button =
    button("Play_Again_Button",
           {.text = "again", .icon = &Again_Icon, .plate = Plate::leaf, .letters = Letters::large},
           [](Game& g, Instance&) { start_again(g); });
const Kind Way_Out_Button =
    button("Way_Out_Button", {.text = "leave", .icon = &Leave_Icon, .plate = Plate::berry},
           [](Game& g, Instance&) { leave_run(g); });

// The button vanishes with its panel, so the second of two quick presses would otherwise land on
// what lies beneath.
void go_on(Game& g) {
    g.ignore_double_press();
    g.destroy_all(Victory);
}
const Kind For_Ever_Button =
    button("For_Ever_Button",
           {.text = "for_ever", .icon = &Endless_Icon, .plate = Plate::leaf, .letters = Letters::large},
           [](Game& g, Instance&) {
               // Set before the panel goes, and this choice needs no further offer, unlike playing
               // on.
               g.freeplay = 1;
               go_on(g);
           });
const Kind Play_On_Button =
    button("Play_On_Button",
           {.text = "play_on", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large},
           [](Game& g, Instance&) {
               go_on(g);
               if (can_go_on_for_ever(g)) offer_freeplay(g);  // the last wave has gone behind the panel
           });

// What a newcomer could open next, if the run has opened nothing. It takes him there.
struct Hint {
    std::string words;
    const Sprite* icon = nullptr;
    // Null means that there is no hint: close_accounts looks at this, and not at the words, to
    // make room and a button.
    void (*follow)(Game&) = nullptr;
};
// The shop comes before a room, and the room just played is not suggested again. The functions can
// capture nothing, being plain pointers, so next_room is asked once more at the press.
Hint hint_for(const Game& g) {
    if (const std::string words = shop_hint(g, can_buy_a_tier(g.career)); !words.empty())
        return {words, &Medal_Icon, [](Game& g) { g.go_to(Tower_Upgrades); }};
    if (const std::string words = room_hint(g); !words.empty() && next_room(g) != outing_of(g.chosen))
        return {words, &Tower_Room_Icon, [](Game& g) { show_outing(g, *next_room(g)); }};
    return {};
}

const Kind Hint_Button{.name = "Hint_Button",
                       .parent = &Button,
                       .tap = [](Game& g, Instance& it) { own<Hint>(it).follow(g); },
                       .draw =
                           [](const Game&, const Instance& it, Canvas& canvas) {
                               const Hint& hint = own<Hint>(it);
                               draw_button(canvas, it, Plate::honey, {hint.icon, hint.words});
                           }};

// Going on for ever has precedence, even after an early win. An early win with waves still to come
// offers to play on, and anything else a new run.
const Kind& after_victory(const Game& g) {
    return can_go_on_for_ever(g) ? For_Ever_Button : g.won_early ? Play_On_Button : Play_Again_Button;
}

void close_accounts(Game& g, Instance& panel, const Kind& first_choice) {
    // Must come first: the rank, the openings and the hint below are all read from the career it
    // has settled.
    finish_run(g);
    if (g.career.rank > g.before.rank) g.sound("Rank_Up");
    const std::string opened = news_of_openings(g);
    // Openings and a hint share one place on the panel, so a hint is sought only when nothing has
    // opened.
    const Hint hint = opened.empty() ? hint_for(g) : Hint{};
    const bool has_news = !opened.empty() || hint.follow;
    // 410 high, or 476 with news; places_on later reads from this height whether to cut the strip
    // for them.
    const Box box =
        box_around({panel.x, panel.y}, result_width, result_height + (has_news ? news_height : 0));
    fill(panel, box);
    // While a wave is being sent it counts as reached. Otherwise the one before counts: 13 gives
    // 12, but 1 stays 1.
    panel.count = is_sending(g) ? g.wave : std::max(1.0, g.wave - 1);
    const SenderRow* rules = rules_of_run(g);
    // Stored as finished text, since the game may go on behind the panel and change wave and time.
    // Rules with a result of their own word it themselves.
    own<Result>(panel) = {
        rules && rules->shown.result ? rules->shown.result(g) : text(g, "wave", {grouped(panel.count)}),
        opened, time_is_short(g) && g.time <= 0};

    // The button is made without a hint and gets it here, before it can be drawn or tapped.
    if (hint.follow) own<Hint>(put_on(g, panel, Hint_Button, places_on(box).news)) = hint;
    put_on(g, panel, first_choice, places_on(box).first);
    put_on(g, panel, Way_Out_Button, places_on(box).leave);
    put_lid_on(g, panel);
}

// A boss blows up first. Until then the panel stays below the edge, with all its speed.
constexpr double applause = 48;  // frames

// While alarm 0 runs, it returns before touching place or speed, so the climb afterwards is the
// same as without a wait. From then on it moves by speed and changes the speed by friction at each
// step.
void wait_below(Game& g, Instance& panel) {
    panel.visible = !g.running(panel, 0);
    if (panel.visible) return;
    panel.y += panel.speed;
    panel.speed += panel.friction;
}

// --- the offer to go on

void ask(Game& g, Instance& it) {
    // Until the panel is pressed the answer is no, so closing it with a press elsewhere needs no
    // further work.
    g.freeplay = 0;
    fill(it, box_around({it.x, it.y}, 460, 230));
    put_lid_on(g, it);
}

// A press outside closes it at once. One on the panel closes it only when the lid is off, so a
// press meant for the game does not answer by accident.
void put_offer_away(Game& g, Instance& it) {
    if (!has_lid(g, it) || distance_to_box(g.pointer, it) > 0) g.destroy(it);
}

// All of it is the button, as its lower half shows.
void draw_offer(const Game& g, const Instance& it, Canvas& canvas) {
    draw_panel(canvas, box_of(canvas, it), text(g, "all_waves_passed"));
    Box rest = inside_panel(box_of(canvas, it));
    Box answer = cut_bottom(rest, 76, 10);
    draw_plate(canvas, Plate::paper, rest);
    write_in(canvas, text(g, "freeplay_question"), shrunk(rest, 12, 6),
             on_paper(Letters::medium, Align::centre));
    draw_plate(canvas, Plate::leaf, answer);
    // Takes 4 off the lower edge after the plate is drawn, so the label sits slightly above its
    // middle.
    cut_bottom(answer, 4);
    draw_label(canvas, {&Endless_Icon, text(g, "for_ever")}, shrunk(answer, 8),
               on_wood(Letters::large, Align::centre));
}

}  // namespace

const Kind Failure{.name = "Failure",
                   .parent = &Panel,
                   .depth = before_the_field,
                   .create =
                       [](Game& g, Instance& panel) {
                           // No going on after a defeat: the first button starts the run again.
                           close_accounts(g, panel, Play_Again_Button);
                           put_shade_behind(g, panel);
                           g.sound("Failure");
                       },
                   .draw = draw_failure};

const Kind Victory{.name = "Victory",
                   .parent = &Panel,
                   .depth = before_the_field,
                   .create =
                       [](Game& g, Instance& panel) {
                           // The accounts are closed and the sound comes at once, even if the
                           // panel itself still has to wait below.
                           close_accounts(g, panel, after_victory(g));
                           g.sound("Victory");
                           // The alarm is set only while a wreck is there. Otherwise it is not
                           // running, and wait_below lets the panel climb from its first step.
                           if (g.count(Boss_Wreck) > 0) g.set(panel, 0, applause);
                       },
                   .step = wait_below,
                   .draw = draw_victory};

// A press on it goes on for ever, any press closes it.
const Kind Freeplay_Ask{.name = "Freeplay_Ask",
                        .parent = &Panel,
                        .depth = before_the_field,
                        .create = ask,
                        .press =
                            [](Game& g, Instance&) {
                                // Only gives the answer; taking the panel away is left to
                                // put_offer_away, which hears the same press.
                                g.freeplay = 1;
                                g.ignore_double_press();
                            },
                        .any_press = put_offer_away,
                        .draw = draw_offer};
