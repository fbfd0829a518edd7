#include "screens/looks.h"

#include "runtime/dice.h"

#include <algorithm>
#include <cmath>
#include <iomanip>
#include <sstream>

namespace {

// Around a plate, for its shadow. A wall has none: what is opaque all over is quickest to draw.
double margin_of(Plate plate) { return plate == Plate::wall ? 0 : 6; }

struct Order {  // of a plate to be drawn
    Plate plate;
    double width, height;
    bool pressed = false;
};

struct Paint {
    const char *top, *bottom;
    const char* lip = "";  // the edge that a button stands on, the ends of a ribbon
};
constexpr Paint paints[] = {
    {"#b97f48", "#9a6034"},
    {"#c68c52", "#a4693a"},
    {"#5f391d", "#764829"},
    {"#fff6df", "#f6e2b4"},
    {"#f4684f", "#d23a35", "#9c2429"},
    {"#fffaea", "#f8e6bb", "#cda96c"},
    {"#a5e04f", "#5fb32c", "#3a7d1c"},
    {"#ffd65c", "#f5a623", "#b96f12"},
    {"#ff8f75", "#e2483d", "#a02a2b"},
    {"#8fdcf2", "#3fa3d6", "#24699c"},
    {"#cfc6b8", "#a79c8c", "#756a5c"},
};
static_assert(std::size(paints) == static_cast<int>(Plate::stone) + 1);

constexpr const char* outlined = R"( stroke="#2f1a14" stroke-width="3" stroke-linejoin="round")";

std::string filled(const char* with) { return std::string("fill=\"") + with + '"'; }

class Sketch {
public:
    explicit Sketch(const Order& order) : order(order), paint(paints[static_cast<int>(order.plate)]) {
        const Box sheet = shrunk(whole, -margin_of(order.plate));
        out << std::fixed << std::setprecision(1) << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\""
            << sheet.width << "\" height=\"" << sheet.height << "\" viewBox=\"" << sheet.x << ' ' << sheet.y
            << ' ' << sheet.width << ' ' << sheet.height
            << "\"><linearGradient id=\"g\" gradientUnits=\"userSpaceOnUse\" "
            << "x1=\"0\" y1=\"0\" x2=\"0\" y2=\"" << order.height << "\"><stop offset=\"0\" stop-color=\""
            << paint.top << "\"/><stop offset=\"1\" stop-color=\"" << paint.bottom << "\"/></linearGradient>";
    }

    std::string wall() {
        rounded(shrunk(whole, -2), 0, filled("#2f1a14"));
        wood(shrunk(whole, 0.5), 5);
        return end();
    }

    std::string board() {
        shadow(14);
        wood(shrunk(whole, 1.5), 14);
        return end();
    }

    std::string slot() {
        Box floor = whole;
        cut_top(floor, 2.5);
        rounded(shifted(whole, 0, 1.5), 9, R"(fill="#ffe0a8" fill-opacity="0.35")");
        rounded(whole, 9, filled("#3f2311"));
        rounded(floor, 9, shaded);
        return end();
    }

    std::string paper() {
        shadow(9);
        rounded(shrunk(whole, 1), 9, shaded + R"( stroke="#6d4020" stroke-width="2")");
        rounded(shrunk(whole, 3), 7, R"(fill="none" stroke="#fff" stroke-opacity="0.6" stroke-width="1.5")");
        return end();
    }

    // Its forked ends hang a little lower, behind it.
    std::string ribbon() {
        const double h = whole.height, band = 0.84 * h;
        for (const double side : {1, -1})
            out << "<path transform=\"translate(" << (side > 0 ? 1.5 : whole.width - 1.5) << " 0) scale("
                << side << " 1)\" d=\"M" << h << ' ' << h - band << "H0l" << h / 4 << ' ' << band / 2 << "L0 "
                << h << 'H' << h << "Z\" " << filled(paint.lip) << outlined << "/>";
        const Box front{0.6 * h, 0, whole.width - 1.2 * h, band};
        rounded(front, 6, shaded + outlined);
        rounded(shrunk(front, 4), 3,
                R"(fill="none" stroke="#ffd9a0" stroke-opacity="0.55" stroke-width="1.5")");
        return end();
    }

    std::string button() {
        const double radius = std::min(13.0, shorter_side(whole) / 4);
        Box body = whole;
        if (order.pressed)
            cut_top(body, 3);
        else
            shadow(radius);
        rounded(shrunk(body, 1.5), radius, filled(paint.lip) + outlined);
        Box face = shrunk(body, 3);
        cut_bottom(face, order.pressed ? 1 : 4);
        rounded(face, radius - 2, shaded);
        Box gloss = shrunk(face, 4, 2.5);
        gloss.height = std::min(0.36 * face.height, 20.0);
        rounded(gloss, radius * 0.6, R"(fill="#fff" fill-opacity="0.26")");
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

    void wood(const Box& box, double radius) {
        rounded(box, radius, shaded + outlined);
        planks();
        rounded(shrunk(box, 3), radius - 3,
                R"(fill="none" stroke="#ffe0a8" stroke-opacity="0.35" stroke-width="2")");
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
    const Box whole{0, 0, order.width, order.height};
    const std::string shaded = filled("url(#g)");
    std::ostringstream out;
};

std::string draw(const void* of) {
    const Order& order = *static_cast<const Order*>(of);
    constexpr std::array ways = {&Sketch::wall,  &Sketch::board,  &Sketch::slot,
                                 &Sketch::paper, &Sketch::ribbon, &Sketch::button};
    return (Sketch(order).*ways[static_cast<std::size_t>(std::min(order.plate, Plate::card))])();
}

bool fits(Canvas& canvas, std::string_view text, const Box& box, const Writing& writing) {
    constexpr double leading = 8;  // a line is higher than its letters
    const Point size = canvas.text_size(text, writing);
    return size.x <= box.width && size.y <= box.height + leading;
}

}  // namespace

void draw_plate(Canvas& canvas, Plate plate, const Box& box, bool pressed) {
    const Order order{plate, box.width, box.height, pressed};
    const std::string key = "plate " + std::to_string(static_cast<int>(plate)) + ' ' +
                            std::to_string(std::lround(box.width)) + ' ' +
                            std::to_string(std::lround(box.height)) + (pressed ? " pressed" : "");
    canvas.drawing(key, shrunk(box, -margin_of(plate)), draw, &order);
}

void draw_bar(Canvas& canvas, const Box& box, double full, std::uint32_t colour) {
    canvas.box(box, {ink, 0.85}, box.height / 2);
    if (!(full > 0)) return;
    Box level = shrunk(box, 2);
    level.width = std::max(level.height, level.width * std::min(full, 1.0));
    canvas.box(level, {colour}, level.height / 2);
    canvas.box({level.x + 3, level.y + 1, level.width - 6, level.height / 3}, {0xffffff, 0.4}, 2);
}

void draw_shade(Canvas& canvas) { canvas.box(whole_screen, {0x1a1030, 0.55}); }

Writing fitting(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    constexpr double tightest = 14.5;  // lines of the smallest letters
    for (;; writing.letters = static_cast<Letters>(static_cast<int>(writing.letters) - 1)) {
        writing.wrap = 0;
        if (fits(canvas, text, box, writing)) return writing;
        writing.wrap = box.width;
        if (fits(canvas, text, box, writing)) return writing;
        if (writing.letters == Letters::small) break;
    }
    writing.spacing = tightest;
    return writing;
}

void write_in(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    writing = fitting(canvas, text, box, writing);
    const double x = writing.align == Align::left    ? box.x
                     : writing.align == Align::right ? box.x + box.width
                                                     : middle(box).x;
    canvas.text(text, {x, middle(box).y - canvas.text_size(text, writing).y / 2}, writing);
}

std::string grouped(double number) {
    constexpr const char* no_break = "\u00a0";  // a space at which no line ends
    constexpr double most = 1e15 - 1;           // interest without a cap outgrows every whole type
    std::string digits = std::to_string(std::llround(std::trunc(std::clamp(number, -most, most))));
    const int first = digits[0] == '-' ? 1 : 0;
    if (std::ssize(digits) - first <= 4) return digits;
    for (int at = static_cast<int>(digits.size()) - 3; at > first; at -= 3) digits.insert(at, no_break);
    return digits;
}

std::string out_of(double done, double total) { return grouped(done).append(" / ").append(grouped(total)); }
