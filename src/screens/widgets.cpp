/*
 * Places the objects that screens are built of, ties them to one another and draws them. put makes
 * an object fill a box; put_on also stores the id of its panel in value and its distance from it,
 * by which it follows the panel in the end step and goes when the panel goes. A menu is such a
 * chain, from veil to panel to buttons and lid, so removing the veil clears the whole of it. The
 * drawing functions build on each other in the same way, from icons and labels up to buttons,
 * switches and cards.
 */
#include "screens/widgets.h"

#include "career/texts.h"

#include <algorithm>

namespace {

// Nothing is seen of it: it only says where a press counts.
const Sprite Touch_Spr{.name = "Touch_Spr", .width = 1, .height = 1};

// It acts in the end step, when the panel has made its move for this step, so the two do not drift
// apart. Without a panel, or when that is gone, the object stays where it is.
void stay_on_panel(Game& g, Instance& it) {
    const Instance* panel = it.value == nobody ? nullptr : g.find(it.value);
    if (!panel) return;
    it.x = panel->x + it.offset_x;
    it.y = panel->y + it.offset_y;
}

// Takes just those that stand directly on this panel. They are widgets too and take their own
// along, which is how whole chains go.
void take_along(Game& g, Instance& panel) {
    for (Instance& it : g.all(Widget))
        if (it.value == panel.id) g.destroy(it);
}

void press(Game& g, Instance& button) {
    button.active = 1;
    g.sound("Button");
}

void let_go(Game&, Instance& button) { button.active = 0; }

// Works for kinds made by the function button below, because it reads the ButtonRow kept there. A
// row without text gives empty words, and draw_label then lets the icon fill the face.
void draw_row(const Game& g, const Instance& it, Canvas& canvas) {
    const ButtonRow& row = row_of<ButtonRow>(it);
    draw_button(canvas, it, row.plate, {row.icon, row.text ? text(g, row.text) : ""}, row.letters);
}

const Kind Shade{.name = "Shade",
                 .parent = &Panel,
                 .end_step = nothing,  // it does not move with its panel
                 .draw = [](const Game&, const Instance&, Canvas& canvas) { draw_shade(canvas); }};
// Lower depths lie in front, so at -299 it covers the screen but stays just behind a menu panel,
// which is at -300.
const Kind Veil{.name = "Veil", .parent = &Shade, .depth = -299, .keys = {{Key::escape, close_menu}}};

constexpr int double_press_alarm = 0;

// Three things must hold before the lid goes: the widget still exists, it has stopped moving, and
// the alarm has run out. If the widget is gone, take_along removes the lid.
void wait_for_rest(Game& g, Instance& it) {
    const Instance* below = g.find(it.value);
    if (below && below->speed == 0 && !g.running(it, double_press_alarm)) g.destroy(it);
}

}  // namespace

const Kind Widget{.name = "Widget",
                  .sprite = &Touch_Spr,
                  .destroy = take_along,
                  .end_step = stay_on_panel,
                  .draw = [](auto&, auto&, auto&) {}};
const Kind Button{.name = "Button", .parent = &Widget, .press = press, .any_release = let_go};
const Kind Panel{.name = "Panel", .parent = &Widget, .depth = -300, .covers = true};
const Kind Lid{.name = "Lid", .parent = &Panel, .step = wait_for_rest};

// Since the kind may have its own step, that is run once before the object is first drawn. put_on
// sets value, offsets and depth after this, so a step must cope with not knowing its panel yet.
Instance& put(Game& g, const Kind& kind, const Box& box, double count) {
    Instance& it = g.create(kind, middle(box).x, middle(box).y);
    it.count = count;
    fill(it, box);
    if (Event look = it.species->step) look(g, it);  // it may have to hide at once
    return it;
}

// The offsets are taken after put has centred the object in its box. A caller may change the depth
// afterwards, as the lid and the shade do.
Instance& put_on(Game& g, const Instance& panel, const Kind& kind, const Box& box, double count) {
    Instance& it = put(g, kind, box, count);
    it.value = panel.id;
    it.offset_x = it.x - panel.x;
    it.offset_y = it.y - panel.y;
    it.depth = panel.depth - 1;
    return it;
}

// The scale is the box divided by the sprite. With the 1 by 1 sprite of Widget, a box of 96 by 40
// gives scales of 96 and 40. The last position is set too, so that nothing remembers the old
// place.
void fill(Instance& it, const Box& box) {
    it.x = it.last_x = middle(box).x;
    it.y = it.last_y = middle(box).y;
    it.xscale = box.width / it.sprite->width;
    it.yscale = box.height / it.sprite->height;
}

Box box_of(const Canvas& canvas, const Instance& it) {
    return box_around(canvas.place(it), it.sprite->width * it.xscale, it.sprite->height * it.yscale);
}

// While a run stands still no time passes that could lift it: there a menu keeps clear of its own button.
void put_lid_on(Game& g, const Instance& widget) {
    // Buttons put on a panel at -300 lie at -301. The lid goes to -305 and so gets their presses
    // first; the -301 that put_on gave it would not be enough.
    constexpr double before_its_buttons = 5;
    if (g.menu) return;
    Instance& it = put_on(g, widget, Lid, bounds(widget));
    it.depth = widget.depth - before_its_buttons;
    g.set(it, double_press_alarm, double_press * g.room_speed);
}

bool has_lid(const Game& g, const Instance& widget) {
    for (const Instance& it : g.all(Lid))
        if (it.value == widget.id) return true;
    return false;
}

// The panel is made with create, not put, and so keeps the size of its own sprite. It must then be
// tied to the veil by hand, or it would outlive it. The offsets are taken from where its creation
// has left it.
void open_menu(Game& g, const Kind& kind) {
    g.destroy_all(Veil);  // two presses can arrive before the first one has covered anything
    const Instance& veil = put(g, Veil, whole_screen);
    Instance& panel = g.create(kind, veil.x, veil.y);
    panel.value = veil.id;
    panel.offset_x = panel.x - veil.x;
    panel.offset_y = panel.y - veil.y;
    put_lid_on(g, panel);
}

// Fits a button's tap as well as the veil's Escape key. The double press is ignored first, so that
// a second tap does not reach what the menu had covered.
void close_menu(Game& g, Instance&) {
    g.ignore_double_press();
    g.menu = nullptr;
    g.destroy_all(Veil);
}

void take_double_press(Game& g, Instance&) { g.ignore_double_press(); }

// put_on would lay the shade before the panel, so its depth is set again to one behind.
void put_shade_behind(Game& g, const Instance& panel) {
    put_on(g, panel, Shade, whole_screen).depth = panel.depth + 1;
}

bool is_shaded(const Game& g) { return g.count(Shade) > 0; }

// --- pictures and amounts

void draw_icon(Canvas& canvas, const Sprite& icon, Point at, double size, double frame, double alpha) {
    // Scaling by the longer side keeps the proportions: a 40 by 20 icon at size 80 is drawn 80 by
    // 40.
    const double scale = size / std::max(icon.width, icon.height);
    canvas.sprite(icon, at, {.frame = frame, .xscale = scale, .yscale = scale, .alpha = alpha});
}

void draw_icon_in(Canvas& canvas, const Sprite& icon, const Box& box, double frame, double alpha) {
    draw_icon(canvas, icon, middle(box), shorter_side(box), frame, alpha);
}

void draw_portrait(Canvas& canvas, const Sprite& sprite, Point at, double size, double alpha) {
    constexpr double without_tools = 0.86;  // they reach beyond the picture's own size
    const double scale = without_tools * size / std::max(sprite.width, sprite.height);
    canvas.sprite(
        sprite, at,
        {.frame = sprite.frames - 1.0, .angle = 270, .xscale = scale, .yscale = scale, .alpha = alpha});
}

// Icon and words are placed as one group. In a box 200 wide, an icon of 28 and a gap of 4 leave
// 168; words 100 wide leave 68 spare. Centred, the icon starts at 34 and the words at 66, the gap
// still 4.
void draw_label(Canvas& canvas, const Label& label, const Box& box, Writing writing) {
    if (label.words.empty()) {
        if (label.icon) draw_icon_in(canvas, *label.icon, box, label.frame);
        return;
    }
    const double size = label.icon ? std::min(box.height, 1.35 * canvas.text_size("0", writing).y) : 0;
    const double gap = size / 7;
    Box room = box;
    cut_left(room, size, gap);
    writing = fitting(canvas, label.words, room, writing);
    // Words that remain too wide even after fitting must not give a negative indent, which would
    // push the icon out of the box.
    const double spare = std::max(0.0, room.width - canvas.text_size(label.words, writing).x);
    const double indent = writing.align == Align::left    ? 0
                          : writing.align == Align::right ? spare
                                                          : spare / 2;
    if (label.icon)
        draw_icon(canvas, *label.icon, {box.x + indent + size / 2, middle(box).y}, size, label.frame);
    write_in(canvas, label.words, room, writing);
}

// --- panels and buttons

void draw_ribbon(Canvas& canvas, Point at, std::string_view heading) {
    const Writing writing = on_wood(Letters::large, Align::centre);
    // Short headings still get 160, so no ribbon is narrower than 288 with its two ends.
    const double width = std::max(160.0, canvas.text_size(heading, writing).x) + 2 * ribbon_height;
    Box ribbon = box_around(at, width, ribbon_height);
    draw_plate(canvas, Plate::ribbon, ribbon);
    cut_bottom(ribbon, 10);  // only its ends hang so low
    write_in(canvas, heading, ribbon, writing);
}

void draw_panel(Canvas& canvas, const Box& box, std::string_view heading) {
    draw_plate(canvas, Plate::board, box);
    // The sign of the side also turns the scale, so the two sprigs mirror each other.
    for (const int side : {-1, 1})
        canvas.sprite(Sprig_Icon, {middle(box).x + side * (box.width / 2 - 10), box.y + 8},
                      {.xscale = side * -1.7, .yscale = 1.7});
    draw_ribbon(canvas, {middle(box).x, box.y + 8}, heading);
}

// The face sinks by 3 with a pressed plate. Whatever is drawn on a button must use the box
// returned here, or it would stay behind.
Box draw_face(Canvas& canvas, const Instance& button, Plate plate, bool chosen) {
    const bool down = pressed(button) || chosen;
    const Box box = box_of(canvas, button);
    draw_plate(canvas, plate, box, down);
    return shifted(face_of(box), 0, down ? 3 : 0);
}

void draw_button(Canvas& canvas, const Instance& button, Plate plate, const Label& label, Letters letters) {
    const Box face = draw_face(canvas, button, plate);
    draw_label(canvas, label, shrunk(face, face.height / 12), on_wood(letters, Align::centre));
}

// The order of the cuts sets the layout: first the knob at the right, then the note beside it, and
// the words get what is left. The state serves as the frame, 0 for off and 1 for on.
Box draw_switch(Canvas& canvas, const Instance& button, const Label& label, bool on, double note_width) {
    Box face = shrunk(draw_face(canvas, button, Plate::card), 5, 1);
    draw_icon(canvas, Switch_Icon, middle(cut_right(face, 52, 4)), 52, on);
    const Box note = cut_right(face, note_width);
    draw_label(canvas, label, face, on_paper(Letters::medium));
    return note;
}

// On a small one the tag lies over the feet of the picture.
static void draw_small_card(Canvas& canvas, Box face, const CardFace& card) {
    card.picture(face);
    write_in(canvas, card.tag.words, cut_bottom(face, 12),
             on_wood(Letters::small, Align::centre, card.too_dear ? blush : cream));
}

void draw_card(Canvas& canvas, const Instance& button, const CardFace& card) {
    constexpr double roomy = 100;
    Box face = draw_face(canvas, button, card.plate, card.chosen);
    // A shorter side below 100 leaves room for the picture and the tag alone, so the name and the
    // corner are not drawn.
    if (shorter_side(face) < roomy) return draw_small_card(canvas, face, card);
    if (!card.tag.words.empty()) {
        const Box tag = shrunk(cut_bottom(face, 28, 1), 3, 0);
        canvas.box(tag, {ink, 0.5}, 10);
        draw_label(canvas, card.tag, shrunk(tag, 2),
                   on_wood(Letters::medium, Align::centre, card.too_dear ? blush : cream));
    }
    Writing writing = on_paper(Letters::small, Align::centre);
    // The wrap must be set before the name is measured, because the number of lines decides how
    // much is cut off for it.
    writing.wrap = face.width - 4;
    const Box name = cut_bottom(face, canvas.text_size(card.name, writing).y + 2);
    // A face of 120 by 90 would allow 98.4 by its width but 86 by its height, so the picture gets
    // 86.
    const double size = std::min(0.82 * face.width, face.height - 4);
    canvas.disc(middle(face), size / 2, {0xffffff, 0.4});
    card.picture(box_around(middle(face), size, size));
    canvas.text(card.name, {middle(name).x, name.y}, writing);
    if (card.corner.empty()) return;
    const Box corner{face.x + 2, face.y + 2, 26, 26};
    canvas.box(corner, {ink, 0.6}, corner.height / 2);
    write_in(canvas, card.corner, corner, on_wood(Letters::small, Align::centre));
}

// The kind holds a pointer to its row. The look may be a temporary of the caller, so it is the
// kept one that is pointed to.
Kind button(const char* name, const ButtonRow& look, Event tap) {
    return {.name = name, .parent = &Button, .tap = tap, .draw = draw_row, .rows = {&kept(look)}};
}
