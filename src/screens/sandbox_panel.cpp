// In a sandbox the strip of waves gives way to a page of buttons that call flonks, and an index of the pages.
#include "career/texts.h"
#include "modes/sandbox_calls.h"
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/widgets.h"

namespace {

// From the top: the way to the index, an arrow, the calls, an arrow.
constexpr Grid cells{places::strip, 1, calls_a_page + 3, 0};
// Cell 0 is the index and cell 1 the arrow up. The calls begin here, and the last cell,
// calls_a_page + 2, is left for the arrow down.
constexpr int first_call_cell = 2;

struct Paging {  // own<Paging>(panel)
    // Counts from 0 and indexes call_pages(). It is written only by turn_to, which changes the
    // buttons along with it.
    int flonkpanel = 0;
};

int pages() { return static_cast<int>(call_pages().size()); }
// Looks the panel up by its kind and uses it without a test, so it may be called only while a
// Sandbox_Panel exists.
int open_page(const Game& g) { return own<Paging>(*g.first(Sandbox_Panel)).flonkpanel; }

void draw_call(Canvas& canvas, const Call& call, const Box& face) {
    const Group guest = guest_of(call);
    Box rest = face;
    // The number is cut off before the guest is drawn, so that the picture fits into what is left.
    // A single guest has no number and gets the whole face.
    if (guest.amount > 1)
        write_in(canvas, "×" + grouped(guest.amount), cut_right(rest, 27),
                 on_paper(Letters::small, Align::right));
    draw_guest(canvas, guest, rest);
}

// Cells touch each other, so that every one is a finger high; plates keep a little apart.
Box draw_cell(Canvas& canvas, const Instance& button, Plate plate) {
    // Almost nothing is taken off above and below, because the cells lie close together. Only the
    // plate shrinks; the button itself keeps its full cell for the finger.
    const Box box = shrunk(box_of(canvas, button), 2, 0.5);
    draw_plate(canvas, plate, box, pressed(button));
    // The face sits 1 above the middle and drops to 1 below it under a press, which moves it by 2
    // in all.
    return shifted(shrunk(box, 4, 5), 0, pressed(button) ? 1 : -1);
}

// --- the calls

const Call& call_of(const Game& g, const Instance& button) {
    // The number of a button counts within the open page only. The page and the buttons must
    // therefore change together, or a button would call something from another page.
    return call_pages()[open_page(g)][which(button)];
}

// The call is made from the button's own place, which is handed over as the point.
const Kind Flonk_Button{
    .name = "Flonk_Button",
    .parent = &Button,
    .tap =
        [](Game& g, Instance& it) {
            call(g, call_of(g, it), {it.x, it.y});
        },
    .draw = [](const Game& g, const Instance& it,
               Canvas& canvas) { draw_call(canvas, call_of(g, it), draw_cell(canvas, it, Plate::card)); }};
// These two differ from Flonk_Button in name alone and take tap and draw from it. Keep it as their
// parent: turn_to names only Flonk_Button when it clears a page.
const Kind Special_Flonk_Button{.name = "Special_Flonk_Button", .parent = &Flonk_Button};
const Kind Big_Flonk_Button{.name = "Big_Flonk_Button", .parent = &Flonk_Button};

const Kind& button_for(const Call& it) {
    return it.sort == Call::special ? Special_Flonk_Button
           : it.sort == Call::batch ? Big_Flonk_Button
                                    : Flonk_Button;
}

// The one way to change the page. It stores the number, removes the old buttons and puts down new
// ones. It takes the panel as an argument, so furnish can use it on the panel that is being made.
void turn_to(Game& g, Instance& panel, int page) {
    own<Paging>(panel).flonkpanel = page;
    g.destroy_all(Flonk_Button);
    for (int n = 0; const Call& it : call_pages()[page]) {
        // n is both the place and the number that call_of reads. A page with more than
        // calls_a_page entries would run into the cell of the arrow down.
        put_on(g, panel, button_for(it), cells.cell(first_call_cell + n), n);
        n++;
    }
}

// --- the arrows

template <int way>
bool can_turn(const Game& g) {
    // way is -1 or 1. On page 0 a step of -1 gives -1 and is refused; on the last of 5 pages a
    // step of 1 gives 5, which is no longer below pages().
    return open_page(g) + way >= 0 && open_page(g) + way < pages();
}

template <int way>
void turn(Game& g, Instance&) {
    // The arrows stay where they are at both ends and merely turn to stone, so a tap has to ask
    // again whether there is a page to go to.
    if (can_turn<way>(g)) turn_to(g, *g.first(Sandbox_Panel), open_page(g) + way);
}

template <int way>
void draw_arrow(const Game& g, const Instance& it, Canvas& canvas) {
    const Box face = draw_cell(canvas, it, can_turn<way>(g) ? Plate::sky : Plate::stone);
    // The arrow is sized by height, 85 percent of the face, and the same factor serves the width
    // so that it is not distorted. One icon does for both: way -1 turns it by 90 degrees, way 1 by
    // -90.
    const double scale = 0.85 * face.height / Play_Icon.height;
    canvas.sprite(Play_Icon, middle(face), {.angle = -90.0 * way, .xscale = scale, .yscale = scale});
}

const Kind Flonk_Up{.name = "Flonk_Up", .parent = &Button, .tap = turn<-1>, .draw = draw_arrow<-1>};
const Kind Flonk_Down{.name = "Flonk_Down", .parent = &Button, .tap = turn<1>, .draw = draw_arrow<1>};

// --- the index

constexpr Box index_box = box_around(middle(whole_screen), 860, 460);

void draw_page_card(const Game& g, const Instance& it, Canvas& canvas) {
    const bool open = which(it) == open_page(g);
    // The first call of a page stands for all of it, so no page may be empty.
    draw_call(canvas, call_pages()[which(it)].front(),
              shrunk(draw_face(canvas, it, open ? Plate::leaf : Plate::card, open), 7, 9));
}

const Kind Page_Card{.name = "Page_Card",
                     .parent = &Button,
                     .tap =
                         [](Game& g, Instance& card) {
                             // The page is turned before the menu closes, while the card whose
                             // number is read still belongs to an open menu.
                             turn_to(g, *g.first(Sandbox_Panel), which(card));
                             close_menu(g, card);
                         },
                     .draw = draw_page_card};

const Kind Close_Index_Button =
    button("Close_Index_Button", {.text = "back", .icon = &Back_Icon, .plate = Plate::leaf}, close_menu);

void put_cards(Game& g, Instance& index) {
    fill(index, index_box);
    Box rest = inside_panel(index_box);
    // The way back is cut off the bottom first; the grid for the cards is then fitted to the rest
    // and to the number of pages.
    put_on(g, index, Close_Index_Button, box_around(middle(cut_bottom(rest, 54, 6)), 220, 54));
    const Grid grid = roomiest(rest, pages(), 4);
    for (int page = 0; page < pages(); page++) put_on(g, index, Page_Card, grid.cell(page), page);
}

const Kind Page_Index{.name = "Page_Index",
                      .parent = &Panel,
                      .create = put_cards,
                      .draw = [](const Game& g, const Instance&, Canvas& canvas) {
                          draw_panel(canvas, index_box, text(g, "whom_to_call"));
                      }};

const Kind Index_Button{.name = "Index_Button",
                        .parent = &Button,
                        .tap = [](Game& g, Instance&) { open_menu(g, Page_Index); },
                        .draw =
                            [](const Game& g, const Instance& it, Canvas& canvas) {
                                write_in(canvas, text(g, "all_pages"), draw_cell(canvas, it, Plate::honey),
                                         on_wood(Letters::small, Align::centre));
                            }};

// --- the panel

void furnish(Game& g, Instance& panel) {
    // The fixed buttons are put down once here. Only the calls between the arrows are replaced
    // later, by turn_to, which also fills the first page at the end.
    put_on(g, panel, Index_Button, cells.cell(0));
    put_on(g, panel, Flonk_Up, cells.cell(1));
    put_on(g, panel, Flonk_Down, cells.cell(cells.rows - 1));
    turn_to(g, panel, 0);
}

// An encounter that takes the sandbox over has waves to show.
void give_way(Game& g, Instance& panel) {
    // Asked at each step. The panel stays while the sandbox is on or the run has no rules; once
    // neither holds it removes itself, and the strip of waves takes the same box. After that the
    // arrows and the index are of no use, as they look for this panel.
    if (g.sandbox == 1 || !rules_of_run(g)) return;
    g.destroy(panel);
    put(g, Wave_Strip, places::strip);
}

}  // namespace

const Kind Sandbox_Panel{.name = "Sandbox_Panel",
                         .parent = &Panel,
                         .depth = places::wall_depth,
                         .create = furnish,
                         .step = give_way,
                         .draw = [](const Game&, const Instance&, Canvas& canvas) {
                             draw_plate(canvas, Plate::wall, places::strip);
                         }};
