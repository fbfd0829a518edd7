/*
 * Draws plates, bars and the shade, and writes texts and numbers so that they fit their boxes.
 * `draw_plate` sums up a plate as an Order, makes a key of its numbers and gives the canvas both,
 * with `draw` as the function that turns the Order into SVG by way of a Sketch. Texts go from
 * `write_in` to `fitting`, which tries sizes and line breaks, and at last to `drawn_together`.
 * What is measured and what is drawn must use the same Writing, or the text leaves its place.
 */
#include "screens/looks.h"

#include "runtime/dice.h"

#include <algorithm>
#include <cmath>
#include <iomanip>
#include <sstream>

namespace {

// Around a plate, for its shadow. A wall has none: what is opaque all over is quickest to draw.
double margin_of(Plate plate) { return plate == Plate::wall ? 0 : 6; }

// Between its two ends a plate looks the same all along. So only those are drawn, and the canvas draws them
// out.
double width_of_ends(Plate plate, double height) {
    // The width must hold the rounded corners of both sides with a little between them: a slot has
    // corners of 9, which fit twice into 22.
    switch (plate) {
        case Plate::wall:
            return 16;
        case Plate::slot:
            return 22;
        case Plate::paper:
            return 30;
        case Plate::ribbon:
            // Each tail reaches one height inwards, so the two take twice the height, and 12 are
            // left between: 92 at a height of 40.
            return 2 * height + 12;
        default:
            return 38;
    }
}

// A height of 100 gives 3 planks, and one of 10 still gives 1, so nobody divides by zero. The
// joints and the grain both count their planks here.
int planks_in(double height) { return std::max(1, static_cast<int>(std::lround(height / 34))); }

// Each field must also go into the key in `draw_plate`, or plates that differ would get the same
// key.
struct Order {  // of a plate to be drawn
    Plate plate;
    double width, height;
    double radius;  // of a button's corners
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
// The rows are found by the number of the plate, so they must stand in the order of the enum. This
// checks only how many there are, not whether two have changed places.
static_assert(std::size(paints) == static_cast<int>(Plate::stone) + 1);

constexpr const char* outlined = R"( stroke="#2f1a14" stroke-width="3" stroke-linejoin="round")";

std::string filled(const char* with) { return std::string("fill=\"") + with + '"'; }

// Good for one plate: the constructor writes the head and the gradient, one of the public methods
// adds the shapes, and `end` closes the drawing. Later shapes cover earlier ones, so each method
// works from back to front.
class Sketch {
public:
    explicit Sketch(const Order& order) : order(order), paint(paints[static_cast<int>(order.plate)]) {
        // A negative shrinking widens. A plate of 38 by 40 gets a sheet of 50 by 52 that begins at
        // -6, so the shapes themselves can count from 0.
        const Box sheet = shrunk(whole, -margin_of(order.plate));
        // The gradient runs over the height of the plate and not of each shape, so all shapes
        // filled with it are shaded alike.
        out << std::fixed << std::setprecision(1) << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\""
            << sheet.width << "\" height=\"" << sheet.height << "\" viewBox=\"" << sheet.x << ' ' << sheet.y
            << ' ' << sheet.width << ' ' << sheet.height
            << "\"><linearGradient id=\"g\" gradientUnits=\"userSpaceOnUse\" "
            << "x1=\"0\" y1=\"0\" x2=\"0\" y2=\"" << order.height << "\"><stop offset=\"0\" stop-color=\""
            << paint.top << "\"/><stop offset=\"1\" stop-color=\"" << paint.bottom << "\"/></linearGradient>";
    }

    std::string wall() {
        // It reaches beyond the sheet, so that the corners outside the rounded wood are filled too
        // and nothing shows through.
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
        // The floor begins lower than the dark plate under it, which leaves a dark rim at the top
        // and makes the slot look sunk. The pale one, shifted down, peeps out as a lit lower edge.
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
        // At a height of 50 the band is 42 high. The tails hang from 8 to 50 and reach 50 inwards,
        // while the front begins at 30 and hides their inner ends. The second tail is the first
        // one mirrored at the right edge.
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
        const double radius = order.radius;
        Box body = whole;
        // Pressed, the face sinks by 3 and keeps its size: at a height of 40 it goes from 3 to 33
        // when up, and from 6 to 36 when down. That is why the cut below it shrinks from 4 to 1 as
        // the top loses 3.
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
        // The radius is held to half the shorter side, so a joint only 2 high gets round ends of
        // 1.
        out << "<rect x=\"" << b.x << "\" y=\"" << b.y << "\" width=\"" << b.width << "\" height=\""
            << b.height << "\" rx=\"" << std::min(radius, std::min(b.width, b.height) / 2) << "\" " << paint
            << "/>";
    }

    void shadow(double radius) {
        // Three faint layers, each smaller than the last, make a soft edge that darkens inwards.
        // The largest ends 5 below the plate, within the margin of 6; a deeper shadow would need a
        // wider margin.
        for (double soft : {0.0, 1.5, 3.0})
            rounded({soft - 1, soft + 1, order.width + 2 - 2 * soft, order.height + 4 - 2 * soft}, radius + 2,
                    "fill=\"#1a1030\" fill-opacity=\"0.13\"");
    }

    void wood(const Box& box, double radius) {
        rounded(box, radius, shaded + outlined);
        joints();
        rounded(shrunk(box, 3), radius - 3,
                R"(fill="none" stroke="#ffe0a8" stroke-opacity="0.35" stroke-width="2")");
    }

    void joints() {
        const int planks = planks_in(order.height);
        // Starts at 1, as joints lie only between planks: a single plank has none, and 3 planks at
        // a height of 102 have them at 34 and 68.
        for (int n = 1; n < planks; n++) {
            const double top = order.height * n / planks;
            rounded({3, top - 1, order.width - 6, 2}, 1, R"(fill="#5b3418" fill-opacity="0.55")");
            rounded({3.4, top + 1.2, order.width - 6.8, 1.2}, 1, R"(fill="#ffe0a8" fill-opacity="0.3")");
        }
    }

    std::string end() { return out.str() + "</svg>"; }

    // Must stay the first member: members are initialised in the order of their declaration, and
    // `whole` is measured from it.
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
    // The ways follow the order of the enum up to the card. Every plate after it is a button too
    // and differs only in its paint, so the number is held at the last way.
    return (Sketch(order).*ways[static_cast<std::size_t>(std::min(order.plate, Plate::card))])();
}

const Sprite Grain_Spr{.name = "Grain_Spr", .width = 240, .height = 8, .frames = 4};

// The same board always has the same grain.
void draw_grain(Canvas& canvas, const Box& wood) {
    constexpr int lines_on_a_plank = 3;
    const double w = std::round(wood.width), h = std::round(wood.height);
    const int planks = planks_in(h);
    // The dice are seeded by the rounded size alone: a board of 100 by 50 starts from 750 at each
    // drawing, and its grain does not flicker.
    Dice dice(static_cast<std::uint64_t>(w * 7 + h));
    for (int n = 0; n < planks * lines_on_a_plank; n++) {
        // The length is cut so that each line ends at least 10 before the right edge, wherever it
        // begins.
        const double x = dice.between(8, w * 0.6),
                     length = std::min(dice.between(w * 0.15, w * 0.4), w - 10 - x);
        const double y = h / planks * (n / lines_on_a_plank + dice.between(0.25, 0.8));
        canvas.sprite(Grain_Spr, {wood.x + x + length / 2, wood.y + y},
                      {.frame = dice.below(Grain_Spr.frames), .xscale = length / Grain_Spr.width});
    }
}

bool fits(Canvas& canvas, std::string_view text, const Box& box, const Writing& writing) {
    constexpr double leading = 8;  // a line is higher than its letters
    const Point size = canvas.text_size(text, writing);
    return size.x <= box.width && size.y <= box.height + leading;
}

}  // namespace

void draw_plate(Canvas& canvas, Plate plate, const Box& box, bool pressed) {
    // Wide boxes are cut down to their ends, so papers of one height share a key whether they are
    // 100 or 300 wide.
    const Order order{plate, std::min(box.width, width_of_ends(plate, box.height)), box.height,
                      std::min(13.0, std::floor(shorter_side(box) / 4)), pressed};
    std::string key = "plate";
    for (const double it :
         {1. * static_cast<int>(plate), order.width, order.height, order.radius, 1. * pressed})
        key.append(" ").append(std::to_string(std::lround(it)));
    canvas.drawing(key, shrunk(box, -margin_of(plate)), draw, &order);
    // The grain is laid over the real box, since within the plate it would be drawn out along with
    // the middle.
    if (plate == Plate::wall || plate == Plate::board) draw_grain(canvas, box);
}

void draw_bar(Canvas& canvas, const Box& box, double full, std::uint32_t colour) {
    canvas.box(box, {ink, 0.85}, box.height / 2);
    // Written this way round, it also turns away what is not a number.
    if (!(full > 0)) return;
    Box level = shrunk(box, 2);
    // Never narrower than high, so that even a little shows as a dot: in a bar of 26 by 7, a
    // twentieth would be 1.1 wide and becomes 3.
    level.width = std::max(level.height, level.width * std::min(full, 1.0));
    canvas.box(level, {colour}, level.height / 2);
    canvas.box({level.x + 3, level.y + 1, level.width - 6, level.height / 3}, {0xffffff, 0.4}, 2);
}

void draw_shade(Canvas& canvas) { canvas.box(whole_screen, {0x1a1030, 0.55}); }

// Lines that stand a little too high for their box move together.
Writing drawn_together(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    constexpr double tightest = 15.5;  // lines of the smallest letters
    const double height = canvas.text_size(text, writing).y;
    if (height <= box.height) return writing;
    const double line = canvas.text_size("0", writing).y;
    // Three lines of 20 in a box of 54 move to 18 apart. The limit comes first, so a text that is
    // far too long still stands out of its box.
    if (height > line) writing.spacing = std::max(tightest, box.height * line / height);
    return writing;
}

Writing fitting(Canvas& canvas, std::string_view text, const Box& box, Writing writing) {
    // Each size is tried on one line, then wrapped, before the next smaller one. The size asked
    // for is thus the largest possible. The smallest is taken whether it fits or not, which ends
    // the loop; it must have the lowest number in the enum.
    for (;; writing.letters = static_cast<Letters>(static_cast<int>(writing.letters) - 1)) {
        writing.wrap = 0;
        if (fits(canvas, text, box, writing)) return writing;
        writing.wrap = box.width;
        if (fits(canvas, text, box, writing) || writing.letters == Letters::small)
            return drawn_together(canvas, text, box, writing);
    }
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
    // Fractions are dropped, not rounded, so 1999.9 shows as 1999. The clamp comes first, because
    // a greater number would not fit the whole type.
    std::string digits = std::to_string(std::llround(std::trunc(std::clamp(number, -most, most))));
    const int first = digits[0] == '-' ? 1 : 0;
    if (std::ssize(digits) - first <= 4) return digits;
    // Works from the right, so that the places still to come do not shift: 12345 becomes 12 345.
    // Stopping short of `first` keeps a space from following the minus of -123456.
    for (int at = static_cast<int>(digits.size()) - 3; at > first; at -= 3) digits.insert(at, no_break);
    return digits;
}

std::string out_of(double done, double total) { return grouped(done).append(" / ").append(grouped(total)); }
