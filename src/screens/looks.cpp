#include "screens/looks.h"

#include "runtime/dice.h"

#include <algorithm>
#include <cmath>
#include <iomanip>
#include <sstream>

namespace {

constexpr double margin = 6;  // around every plate, for its shadow

struct Order {  // of a plate to be drawn
    Plate plate;
    double width, height;
    bool pressed = false;
};

struct Paint {
    const char *top, *bottom, *lip;  // the lip is the edge that a button stands on
};
constexpr Paint paints[] = {
    {"#c68c52", "#a4693a", "#6d4020"}, {"#6f4424", "#875632", "#8f5d36"}, {"#fff6df", "#f6e2b4", "#d3b27a"},
    {"#a5e04f", "#5fb32c", "#3a7d1c"}, {"#ffd65c", "#f5a623", "#b96f12"}, {"#ff8f75", "#e2483d", "#a02a2b"},
    {"#8fdcf2", "#3fa3d6", "#24699c"}, {"#dccbab", "#b9a07c", "#876c4e"},
};

class Drawing {
public:
    explicit Drawing(const Order& order) : order(order), paint(paints[static_cast<int>(order.plate)]) {
        out << std::fixed << std::setprecision(1) << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\""
            << order.width + 2 * margin << "\" height=\"" << order.height + 2 * margin << "\" viewBox=\""
            << -margin << ' ' << -margin << ' ' << order.width + 2 * margin << ' '
            << order.height + 2 * margin << "\"><linearGradient id=\"g\" gradientUnits=\"userSpaceOnUse\" "
            << "x1=\"0\" y1=\"0\" x2=\"0\" y2=\"" << order.height << "\"><stop offset=\"0\" stop-color=\""
            << paint.top << "\"/><stop offset=\"1\" stop-color=\"" << paint.bottom << "\"/></linearGradient>";
    }

    std::string board() {
        const double w = order.width, h = order.height;
        shadow(12);
        rounded({1.5, 1.5, w - 3, h - 3}, 12, "fill=\"url(#g)\" stroke=\"#2f1a14\" stroke-width=\"3\"");
        planks();
        rounded({4.5, 4.5, w - 9, h - 9}, 9,
                "fill=\"none\" stroke=\"#ffe0a8\" stroke-opacity=\"0.35\" stroke-width=\"2\"");
        return end();
    }

    std::string flat(double radius) {
        const double w = order.width, h = order.height;
        if (order.plate == Plate::slot) {
            rounded({0, 0, w, h}, radius, "fill=\"#3a1f10\" fill-opacity=\"0.55\"");
            rounded({0, 2.5, w, h - 2.5}, radius, "fill=\"url(#g)\"");
        } else {
            shadow(radius);
            rounded({1, 1, w - 2, h - 2}, radius, "fill=\"url(#g)\" stroke=\"#6d4020\" stroke-width=\"2\"");
            rounded({3, 3, w - 6, h - 6}, radius - 2,
                    "fill=\"none\" stroke=\"#fff\" stroke-opacity=\"0.6\" stroke-width=\"1.5\"");
        }
        return end();
    }

    std::string button() {
        const double w = order.width, h = order.height, lip = order.pressed ? 1 : 5;
        const double radius = std::min(13.0, h / 2.6), top = order.pressed ? 4 : 0;
        if (!order.pressed) shadow(radius);
        out << "<g>";
        rounded({1.5, 1.5 + top, w - 3, h - 3 - top}, radius,
                std::string("fill=\"") + paint.lip + "\" stroke=\"#2f1a14\" stroke-width=\"3\"");
        rounded({3, 3 + top, w - 6, h - 6 - lip - top}, radius - 2, "fill=\"url(#g)\"");
        rounded({7, 5.5 + top, w - 14, (h - lip - top) * 0.3}, radius * 0.6,
                "fill=\"#fff\" fill-opacity=\"0.28\"");
        out << "</g>";
        return end();
    }

private:
    void rounded(const Box& b, double radius, const std::string& paint) {
        out << "<rect x=\"" << b.x << "\" y=\"" << b.y << "\" width=\"" << b.width << "\" height=\""
            << b.height << "\" rx=\"" << std::min(radius, std::min(b.width, b.height) / 2) << "\" " << paint
            << "/>";
    }

    void shadow(double radius) {
        for (double soft : {0.0, 1.5, 3.0})
            rounded({soft - 1, soft + 1, order.width + 2 - 2 * soft, order.height + 4 - 2 * soft}, radius + 2,
                    "fill=\"#1a1030\" fill-opacity=\"0.13\"");
    }

    // Joints and grain. The same board always has the same grain.
    void planks() {
        const double w = order.width, h = order.height;
        const int planks = std::max(1, static_cast<int>(std::lround(h / 34)));
        Dice dice(static_cast<std::uint64_t>(w * 7 + h));
        for (int n = 0; n < planks; n++) {
            const double top = h * n / planks, high = h / planks;
            if (n > 0) {
                stroke(4, top, w - 8, 0, "#5b3418", 2, 0.55);
                stroke(4, top + 1.8, w - 8, 0, "#ffe0a8", 1.2, 0.3);
            }
            for (int line = 0; line < 3; line++) {
                const double x = dice.between(8, w * 0.6), length = dice.between(w * 0.15, w * 0.4);
                const double y = top + high * dice.between(0.25, 0.8);
                stroke(x, y, std::min(length, w - 10 - x), dice.between(-3, 3), "#7a4a26", 1.4, 0.35);
            }
        }
    }

    void stroke(double x, double y, double length, double bend, const char* colour, double width,
                double alpha) {
        out << "<path d=\"M" << x << ' ' << y << "q" << length / 2 << ' ' << bend << ' ' << length
            << " 0\" fill=\"none\" stroke=\"" << colour << "\" stroke-width=\"" << width
            << "\" stroke-opacity=\"" << alpha << "\" stroke-linecap=\"round\"/>";
    }

    std::string end() { return out.str() + "</svg>"; }

    const Order& order;
    const Paint& paint;
    std::ostringstream out;
};

std::string draw(const void* of) {
    const Order& order = *static_cast<const Order*>(of);
    if (order.plate == Plate::board) return Drawing(order).board();
    if (order.plate < Plate::leaf) return Drawing(order).flat(9);
    return Drawing(order).button();
}

void draw_to_measure(Canvas& canvas, const Order& order, const Box& box) {
    const std::string key = "plate " + std::to_string(static_cast<int>(order.plate)) + ' ' +
                            std::to_string(std::lround(box.width)) + ' ' +
                            std::to_string(std::lround(box.height)) + (order.pressed ? " pressed" : "");
    canvas.drawing(key, shrunk(box, -margin), draw, &order);
}

bool fits(Canvas& canvas, std::string_view text, const Box& box, const Writing& writing) {
    const Point size = canvas.text_size(text, writing);
    return size.x <= box.width && size.y <= box.height + 4;
}

}  // namespace

void draw_plate(Canvas& canvas, Plate plate, const Box& box) {
    draw_to_measure(canvas, {plate, box.width, box.height}, box);
}

void draw_button_plate(Canvas& canvas, Plate plate, const Box& box, bool pressed) {
    draw_to_measure(canvas, {plate, box.width, box.height, pressed}, box);
}

Writing fitting(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    for (;; writing.letters = static_cast<Letters>(static_cast<int>(writing.letters) - 1)) {
        writing.wrap = 0;
        if (fits(canvas, text, box, writing)) return writing;
        writing.wrap = box.width;
        if (writing.letters == Letters::small || fits(canvas, text, box, writing)) return writing;
    }
}

void write_from_top(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    canvas.text(text, {box.x, box.y}, fitting(canvas, text, box, writing));
}

void write_in(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    writing = fitting(canvas, text, box, writing);
    const double x = writing.align == Align::left    ? box.x
                     : writing.align == Align::right ? box.x + box.width
                                                     : box.x + box.width / 2;
    canvas.text(text, {x, box.y + (box.height - canvas.text_size(text, writing).y) / 2}, writing);
}

std::string grouped(double number) {
    std::string digits = std::to_string(std::llround(std::trunc(number)));
    const int first = digits[0] == '-' ? 1 : 0;
    for (int at = static_cast<int>(digits.size()) - 3; at > first; at -= 3) digits.insert(at, 1, ' ');
    return digits;
}
