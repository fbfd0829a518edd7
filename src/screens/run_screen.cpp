// What stands around the field during a run: lives, money, waves, the shop and the boards of the others.
#include "bosses/boss.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "modes/clocked.h"
#include "modes/kinds.h"
#include "screens/coming_waves.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/views.h"
#include "screens/widgets.h"

#include <cmath>

namespace {

// Beside the Go button stands the wave, or the clock for as long as a run is a race against it.
void draw(const Game& g, const Instance&, Canvas& canvas) {
    // The two plates go down first, because the reading below is written over the slot.
    draw_plate(canvas, Plate::wall, places::below);
    draw_plate(canvas, Plate::slot, places::wave);
    // The clock is shown only while the outcome is open and the run has rules that ask for it.
    // rules_of_run is tested before it is read, so a run without rules falls through to the wave
    // number, as does a run that is over.
    const bool clocked = g.outcome == Outcome::open && rules_of_run(g) && rules_of_run(g)->shown.clock;
    draw_label(canvas,
               clocked ? Label{.words = clock_reading(g.time)} : Label{&Flag_Icon, grouped(wave_in_play(g))},
               shrunk(places::wave, 3),
               on_wood(Letters::medium, Align::centre, clocked && time_is_short(g) ? blush : cream));
}

// Whoever comes for the first time is announced by a ribbon that hangs down for a moment.
struct Herald {
    // Null until the first boss is announced, and draw_herald draws nothing for as long as it is.
    const char* title = nullptr;
    // Works as a high-water mark: a boss whose id is not above it counts as announced. If 120 has
    // been announced and the lead falls back to boss 110, no ribbon comes down.
    Id newest = nobody;  // of the bosses announced
    double since = 0;    // frames
};

// Runs at the end of each step. The age of the ribbon grows whether or not a boss is there, which
// lets draw_herald finish the ribbon of one that has already gone.
void announce(Game& g, Instance& bar) {
    Herald& herald = own<Herald>(bar);
    herald.since++;
    const Instance* boss = leading_boss(g);
    if (!boss || boss->id <= herald.newest) return;
    const char* title = row_of<BossRow>(*boss).title;
    // The pointers are compared, not the letters. A new boss with the title of the last one leaves
    // the ribbon's age alone, so a group of the same boss does not make it drop again and again,
    // but its id is still noted below.
    if (title != herald.title) herald.since = 0;
    herald.title = title;
    herald.newest = boss->id;
}

void draw_herald(const Game& g, const Herald& herald, Canvas& canvas) {
    constexpr double seconds = 2.4, slide = 5, away = -46, hanging = 74;
    const double now = (herald.since + canvas.between) / g.room_speed;
    if (!herald.title || now > seconds) return;
    const double out = std::min({1.0, slide * now, slide * (seconds - now)});
    draw_ribbon(canvas, {middle(places::boss).x, away + (hanging - away) * out}, text(g, herald.title));
}

// The ribbon is drawn before the test for a boss, since it may outlast the one that it announced.
// The cuts then share out the bar: the skull takes the left end, the number the right, and the
// title gets what remains, so their order matters.
void draw_boss_bar(const Game& g, const Instance& it, Canvas& canvas) {
    draw_herald(g, own<Herald>(it), canvas);
    const Instance* boss = leading_boss(g);
    if (!boss) return;
    const Health health = health_of(g, *boss);
    draw_bar(canvas, places::boss, health.left / health.full, alarm_red);
    Box rest = shrunk(places::boss, 12, 2);
    draw_icon(canvas, Skull_Icon, {places::boss.x + 4, middle(rest).y + 1}, 36);
    cut_left(rest, 14);
    // Rounded up, so that a boss with 0.3 health left reads 1 and not 0 while it still stands.
    write_in(canvas, grouped(std::ceil(health.left)), cut_right(rest, 104),
             on_wood(Letters::medium, Align::right));
    write_in(canvas, text(g, row_of<BossRow>(*boss).title), rest, on_wood(Letters::medium));
}

const Kind Boss_Bar{
    .name = "Boss_Bar", .depth = places::wall_depth, .end_step = announce, .draw = draw_boss_bar};

void furnish(Game& g, Instance& screen) {
    fill(screen, places::below);
    put(g, Pause_Button, places::pause);
    // Both candidates fill the same strip. Sandbox_Panel can later replace itself with Wave_Strip
    // there, so nothing else should count on which of the two is present.
    put(g, g.sent_by == &Sandbox_Go ? Sandbox_Panel : Wave_Strip, places::strip);
    g.create(Boss_Bar, 0, 0);
    put(g, Run_Purse, places::purse);
    put(g, Tower_Shop, places::shop);
    put(g, Tower_Board, places::desk);
    put(g, News_Sign, whole_screen);
    if (g.career.XP == 0) g.create(First_Steps, 0, 0);
    if (g.debug) g.create(tower_spawner, 260, 260);
}

}  // namespace

const Kind Run_Screen{.name = "Run_Screen",
                      .parent = &Widget,
                      .depth = places::wall_depth,
                      .create = furnish,
                      .draw = draw,
                      .covers = true};

// The two frames match the two values of g.autostart, which is handed over as the frame number
// when the button is drawn.
static const Sprite Auto_Start_butt_spr{
    .name = "Auto_Start_butt_spr", .width = 44, .height = 44, .frames = 2};

// The first time in a run it says for five seconds what it does, if there are waves that wait for it.
const Kind auto_start_button{.name = "auto_start_button",
                             .sprite = &Auto_Start_butt_spr,
                             .depth = places::on_the_wall,
                             .tap =
                                 [](Game& g, Instance& it) {
                                     g.autostart = g.autostart == 0;
                                     // Only the first tap starts timer 0, and it does so even if
                                     // that tap turned the setting off. The hint needs the timer
                                     // and the setting together, so turning it off within the five
                                     // seconds hides the bubble and turning it on again brings it
                                     // back.
                                     if (it.count++ == 0) g.set(it, 0, 5 * g.room_speed);
                                 },
                             .draw =
                                 [](const Game& g, const Instance& it, Canvas& canvas) {
                                     canvas.sprite(*it.sprite, {it.x, it.y}, {.frame = g.autostart});
                                     if (g.autostart == 1 && g.running(it, 0) && rules_of_run(g)->send &&
                                         rules_of_run(g)->gate == Gate::clear_track)
                                         draw_bubble(canvas, text(g, "autostart_hint"), {it.x, 384}, cream);
                                 }};
