#include "screens/widgets.h"

#include "career/texts.h"

#include <algorithm>
#include <deque>

namespace {

// Nothing is seen of it: it only says where a press counts.
const Sprite Touch_Spr{.name = "Touch_Spr", .width = 1, .height = 1};

void stay_on_panel(Game& g, Instance& it) {
    if (it.value == nobody) return;
    const Instance* panel = g.find(it.value);
    if (!panel) return;
    it.x = panel->x + it.offset_x;
    it.y = panel->y + it.offset_y;
}

void take_along(Game& g, Instance& panel) {
    for (Instance& it : g.all(Widget))
        if (it.value == panel.id) g.destroy(it);
}

void press(Game& g, Instance& button) {
    button.active = 1;
    g.sound("Button");
}

void dim(const Game&, const Instance& veil, Canvas& canvas) {
    canvas.box(box_of(canvas, veil), {0x1a1030, 0.55});
}

}  // namespace

const Kind Widget{.name = "Widget",
                  .sprite = &Touch_Spr,
                  .destroy = take_along,
                  .end_step = stay_on_panel,
                  .draw = [](auto&, auto&, auto&) {}};
const Kind Button{
    .name = "Button", .parent = &Widget, .press = press, .any_release = [](Game&, Instance& button) {
        button.active = 0;
    }};
void draw_panel(Canvas& canvas, const Box& box) {
    draw_plate(canvas, Plate::board, box);
    for (const int side : {-1, 1})
        canvas.sprite(Sprig_Icon, {middle(box).x + side * (box.width / 2 - 12), box.y + 10},
                      {.xscale = side * -1.4, .yscale = 1.4});
}

const Kind Panel{
    .name = "Panel",
    .parent = &Widget,
    .depth = -300,
    .draw = [](const Game&, const Instance& it, Canvas& canvas) { draw_panel(canvas, box_of(canvas, it)); },
    .covers = true};
const Kind Veil{.name = "Veil",
                .parent = &Widget,
                .depth = -299,
                .keys = {{Key::escape, [](Game& g, Instance&) { close_menu(g); }}},
                .draw = dim,
                .covers = true};

Instance& open_menu(Game& g, const Kind& kind) {
    const Instance& veil = put(g, Veil, {0, 0, g.width(), g.height()});
    Instance& menu = g.create(kind, veil.x, veil.y);
    menu.value = veil.id;
    return menu;
}

void close_menu(Game& g) {
    g.menu = nullptr;
    g.destroy_all(Veil);
}

void fill(Instance& it, const Box& box) {
    it.x = box.x + box.width / 2;
    it.y = box.y + box.height / 2;
    it.xscale = box.width / it.sprite->width;
    it.yscale = box.height / it.sprite->height;
}

Instance& put(Game& g, const Kind& kind, const Box& box, double count) {
    Instance& it = g.create(kind, box.x, box.y);
    it.count = count;
    fill(it, box);
    if (Event look = it.species->step) look(g, it);  // it may have to hide at once
    it.last_x = it.x;
    it.last_y = it.y;
    return it;
}

Instance& put_on(Game& g, const Instance& panel, const Kind& kind, const Box& box, double count) {
    Instance& it = put(g, kind, {panel.x + box.x, panel.y + box.y, box.width, box.height}, count);
    it.value = panel.id;
    it.offset_x = it.x - panel.x;
    it.offset_y = it.y - panel.y;
    it.depth = panel.depth - 1;
    return it;
}

Box box_of(const Canvas& canvas, const Instance& it) {
    const Point at = canvas.place(it);
    const double width = it.sprite->width * it.xscale, height = it.sprite->height * it.yscale;
    return {at.x - width / 2, at.y - height / 2, width, height};
}

void draw_icon(Canvas& canvas, const Sprite& icon, Point at, double size, double frame, double alpha) {
    const double scale = size / std::max(icon.width, icon.height);
    canvas.sprite(icon, at, {.frame = frame, .xscale = scale, .yscale = scale, .alpha = alpha});
}

// Hands and tools reach beyond the picture's own size.
void draw_portrait(Canvas& canvas, const Sprite& sprite, Point at, double size, double alpha) {
    draw_icon(canvas, sprite, at, 0.8 * size, sprite.frames - 1, alpha);
}

void draw_amount(Canvas& canvas, const Sprite& icon, double amount, const Box& box, Writing writing) {
    const double size = std::min(box.height, canvas.text_size("0", writing).y);
    draw_icon(canvas, icon, {box.x + size / 2, box.y + box.height / 2}, size);
    write_in(canvas, grouped(amount), {box.x + size + 4, box.y, box.width - size - 4, box.height}, writing);
}

void draw_button(Canvas& canvas, const Instance& button, const Face& face) {
    Box box = box_of(canvas, button);
    draw_button_plate(canvas, face.plate, box, pressed(button));
    box = {box.x + 7, box.y + (pressed(button) ? 3 : 0), box.width - 14, box.height - 5};
    const double size = face.icon ? 0.8 * std::min(box.width, box.height) : 0,
                 gap = face.icon && !face.words.empty() ? 6 : 0;
    const Box room{box.x + size + gap, box.y, box.width - size - gap, box.height};
    Writing writing = on_wood(face.letters, Align::centre);
    while (writing.letters > Letters::medium && canvas.text_size(face.words, writing).x > room.width)
        writing.letters =
            static_cast<Letters>(static_cast<int>(writing.letters) - 1);  // rather than two lines
    writing = fitting(canvas, face.words, room, writing);
    const double words = face.words.empty() ? 0 : canvas.text_size(face.words, writing).x;
    const double left = middle(box).x - (size + gap + words) / 2;
    if (face.icon) draw_icon(canvas, *face.icon, {left + size / 2, middle(box).y}, size, face.frame);
    if (words > 0) write_in(canvas, face.words, {left + size + gap, box.y, words + 1, box.height}, writing);
}

Kind button(const char* name, const ButtonRow& look, Event tap) {
    static std::deque<ButtonRow> rows;
    return {.name = name,
            .parent = &Button,
            .tap = tap,
            .draw =
                [](const Game& g, const Instance& it, Canvas& canvas) {
                    const ButtonRow& row = *it.kind->button;
                    draw_button(canvas, it,
                                {.plate = row.plate,
                                 .icon = row.icon,
                                 .words = row.text ? std::string_view(text(g, row.text)) : "",
                                 .letters = row.letters});
                },
            .button = &rows.emplace_back(look)};
}
