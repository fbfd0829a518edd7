// Lives and money. A lost life is felt, what a wave has paid is told, and the last lives are seen from across
// the room.
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "tracks/track.h"

#include <cmath>

namespace {

struct Lives {
    double last = 0, most = 0;  // a frame ago; in this run
    double pain = 0;            // 1 at a loss, and soon 0 again
};

struct Money {
    double last = 0;
    double gain = 0, joy = 0;  // what has come in since the joy was 0
};

struct Felt {
    Lives lives;
    Money money;
};

void count_lives(const Game& g, Lives& lives) {
    constexpr double hurts = 0.7;  // seconds
    const bool lost = g.life < lives.last && g.outcome != Outcome::lost;
    lives.pain = lost ? 1 : std::max(0.0, lives.pain - 1 / (hurts * g.room_speed));
    lives.last = g.life;
    lives.most = std::max(lives.most, g.life);
}

void count_money(const Game& g, Money& money) {
    constexpr double pleases = 1.6;      // seconds
    constexpr double small_change = 20;  // drips in all the time late in a run
    money.joy = std::max(0.0, money.joy - 1 / (pleases * g.room_speed));
    if (money.joy == 0) money.gain = 0;
    if (const double more = g.money - money.last; more >= small_change) money.gain += more, money.joy = 1;
    money.last = g.money;
}

// What a run begins with is no gain, nor what never runs out.
void count(Game& g, Instance& purse) {
    auto& [lives, money] = own<Felt>(purse);
    if (lives.most == 0 || g.sandbox == 1) money.last = g.money;
    count_lives(g, lives);
    count_money(g, money);
}

void draw_red_rim(Canvas& canvas, double strength) {
    constexpr double band = 7;
    for (int n = 0; n < 4; n++)
        canvas.frame(shrunk(field, band * n), {alarm_red, strength * (0.6 - 0.15 * n)}, band);
}

void draw_lives(const Game& g, const Lives& lives, Box box, Canvas& canvas) {
    constexpr double few = 20;
    const bool in_danger = g.life <= few;
    const double seconds = (g.frame + canvas.between) / g.room_speed;
    const double beat = in_danger ? std::fabs(std::sin(4 * seconds)) : 0;
    const Box heart = cut_left(box, box.height, 3);
    draw_bar(canvas, shrunk(box, 0, 1), g.life / std::max({lives.most, g.life, few}), alarm_red);
    if (in_danger) canvas.frame(box, {alarm_red, beat}, 3, box.height / 2);
    draw_icon(canvas, Heart_Icon, middle(heart), heart.height * (1 + 0.25 * beat + 0.5 * lives.pain));
    write_in(canvas, grouped(std::ceil(std::max(0.0, g.life))),
             shifted(box, 3 * lives.pain * std::sin(60 * seconds), 0),
             on_wood(Letters::medium, Align::centre));
}

void draw(const Game& g, const Instance& purse, Canvas& canvas) {
    const auto& [lives, money] = own<Felt>(purse);
    if (lives.pain > 0) draw_red_rim(canvas, lives.pain);
    if (money.joy > 0)
        draw_bubble(canvas, '+' + grouped(money.gain), {field.x + field.width, 40 + 16 * money.joy}, gold);
    draw_plate(canvas, Plate::slot, places::purse);
    Box rest = shrunk(places::purse, 4, 3);
    draw_lives(g, lives, cut_top(rest, 26), canvas);
    draw_icon(canvas, Coin_Icon, middle(cut_left(rest, 26, 3)), 26 * (1 + 0.4 * money.joy));
    write_in(canvas, grouped(g.money), rest, on_wood(Letters::large, Align::centre, gold));
}

}  // namespace

const Kind Run_Purse{
    .name = "Run_Purse", .parent = &Widget, .depth = places::on_the_wall, .end_step = count, .draw = draw};
