// Lives and money. A lost life is felt, and the last ones are seen from across the room.
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/widgets.h"
#include "tracks/track.h"

#include <cmath>

namespace {

struct Lives {
    double last = 0, most = 0;  // a frame ago; in this run
    double pain = 0;            // 1 at a loss, and soon 0 again
};

void count_lives(Game& g, Instance& purse) {
    constexpr double hurts = 0.7;  // seconds
    Lives& lives = own<Lives>(purse);
    const bool lost = g.life < lives.last && g.outcome != Outcome::lost;
    lives.pain = lost ? 1 : std::max(0.0, lives.pain - 1 / (hurts * g.room_speed));
    lives.last = g.life;
    lives.most = std::max(lives.most, g.life);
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
    const Lives& lives = own<Lives>(purse);
    if (lives.pain > 0) draw_red_rim(canvas, lives.pain);
    draw_plate(canvas, Plate::slot, places::purse);
    Box rest = shrunk(places::purse, 4, 3);
    draw_lives(g, lives, cut_top(rest, 26), canvas);
    draw_icon_in(canvas, Coin_Icon, cut_left(rest, 26, 3));
    write_in(canvas, grouped(g.money), rest, on_wood(Letters::large, Align::centre, gold));
}

}  // namespace

const Kind Run_Purse{.name = "Run_Purse",
                     .parent = &Widget,
                     .depth = places::on_the_wall,
                     .end_step = count_lives,
                     .draw = draw};
