// What the fall of the moon brings to light, picture by picture. The last one leads to Vek.
#include "career/texts.h"
#include "core/music.h"
#include "core/track_room.h"
#include "screens/kinds.h"
#include "screens/widgets.h"
#include "senders/outings.h"

namespace {

// Its frame count is also the number of pages, because at_the_last compares the prompt with it.
const Sprite Vek_Prompt_Spr{.name = "Vek_Prompt_Spr", .width = 720, .height = 400, .frames = 4};

// The state each panel owns. The prompt counts pages from 1, not from 0, and stops at 4, since the
// press on the last page starts a run instead of raising it.
struct Telling {
    int prompt = 1;
};
constexpr int settling = 0;  // the alarm during which a press is still meant for what was there before

// Runs when the panel is created and again after each turn, so that one hasty double press cannot
// skip a page unread.
void settle(Game& g, Instance& panel) { g.set(panel, settling, 15); }

bool at_the_last(const Instance& panel) { return own<Telling>(panel).prompt == Vek_Prompt_Spr.frames; }

// Serves both a press and the space key. Pages 1 to 3 step on and set the alarm anew; on page 4
// the same press starts the run.
void turn_the_page(Game& g, Instance& panel) {
    if (g.running(panel, settling)) return;
    if (at_the_last(panel)) return start_run(g, vek_outing().choice);
    own<Telling>(panel).prompt++;
    settle(g, panel);
}

void draw_page(const Game& g, const Instance& panel, Canvas& canvas) {
    const int prompt = own<Telling>(panel).prompt;
    const Box board = box_around(middle(whole_screen), 764, 540);
    canvas.box(whole_screen, {0x120d26});
    draw_plate(canvas, Plate::board, board);
    Box rest = shrunk(board, 22);
    const Box picture = cut_top(rest, Vek_Prompt_Spr.height, 12);
    // Frames count from 0 and prompts from 1, so prompt 1 shows frame 0.
    canvas.sprite(Vek_Prompt_Spr, middle(picture), {.frame = prompt - 1.0});
    if (at_the_last(panel)) draw_icon(canvas, *vek_outing().picture, middle(picture), 280);
    canvas.frame(picture, {ink}, 4);

    const Box onward = cut_right(rest, 96, 10);
    draw_plate(canvas, Plate::leaf, onward);
    draw_icon_in(canvas, at_the_last(panel) ? Skull_Icon : Play_Icon, shrunk(onward, 16));
    draw_plate(canvas, Plate::paper, rest);
    write_in(canvas, text(g, "vek_" + std::to_string(prompt)), shrunk(rest, 16, 8),
             on_paper(Letters::medium, Align::centre));
}

// The alarm has nothing to do when it runs out; turn_the_page merely asks whether it is still
// running.
const Kind Vek_Prompt{.name = "Vek_Prompt",
                      .parent = &Panel,
                      .create = settle,
                      .alarm = {nothing},
                      .press = turn_the_page,
                      .keys = {{Key::space, turn_the_page}},
                      .draw = draw_page};

void furnish(Game& g) {
    put(g, Vek_Prompt, whole_screen);
    play_theme(g, "Vek_Tune");
}

}  // namespace

const Room Vek_Transition{"Vek_Transition", furnish};
