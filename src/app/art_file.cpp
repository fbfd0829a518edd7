// Reads a file of drawings: lines of words, and pieces of SVG between them.
#include "app/art.h"

#include <algorithm>
#include <istream>
#include <map>
#include <sstream>

namespace {

constexpr std::string_view elements[] = {"g",    "path",           "circle",         "ellipse",
                                         "rect", "line",           "polygon",        "polyline",
                                         "defs", "linearGradient", "radialGradient", "stop"};

void replace_all(std::string& text, std::string_view what, std::string_view by) {
    // Going on behind the new text is what ends the loop where by contains what, as with the ids
    // below.
    for (std::size_t at = 0; (at = text.find(what, at)) != text.npos; at += by.size())
        text.replace(at, what.size(), by);
}

// Checks a piece of SVG. Its ids get a mark, `@`, for the number of the drawing they will stand in.
std::string prepared(const std::string& svg, const std::function<void(const std::string&)>& fault) {
    // Only the tags are copied; line breaks and text between them are dropped.
    std::string result;
    std::vector<std::string> open;
    std::size_t at = 0;
    while ((at = svg.find('<', at)) != svg.npos) {
        std::size_t end = svg.find('>', at);
        std::string tag = svg.substr(at, end == svg.npos ? end : end + 1 - at);
        at++;
        std::size_t first = tag.find_first_not_of("</");
        std::string name =
            first == tag.npos ? "" : tag.substr(first, tag.find_first_of(" \n/>", first) - first);
        // An odd number of quotes also means that the > found stands inside a value. Nothing after
        // such a tag can be told apart, so the whole piece is given up. The faults below are
        // reported and the reading goes on.
        if (end == svg.npos || tag.find('<', 1) != tag.npos || std::ranges::count(tag, '"') % 2) {
            fault("<" + name + "> is not closed, or a quote is missing");
            return "";
        }
        if (std::ranges::find(elements, name) == std::end(elements))
            fault("<" + name + "> cannot be drawn here");
        // open holds the elements still waiting for their end, innermost last. A wrong closing tag
        // takes nothing off, so the element it should have closed is reported too. A tag ending in
        // /> never gets in.
        if (tag[1] == '/') {
            if (open.empty() || open.back() != name)
                fault("</" + name + "> closes nothing");
            else
                open.pop_back();
        } else if (tag[tag.size() - 2] != '/') {
            open.push_back(name);
        }
        // Without it SVG measures a gradient by the box of the shape it fills; this way its
        // numbers are those of the drawing. It goes in right behind the name, and a tag that names
        // its own units is left alone.
        if (name.ends_with("Gradient") && tag[1] != '/' && tag.find("gradientUnits") == tag.npos)
            tag.insert(1 + name.size(), " gradientUnits=\"userSpaceOnUse\"");
        // Definitions and both kinds of reference get the same mark, or they would no longer find
        // each other once Composer::filled has put the number in.
        replace_all(tag, " id=\"", " id=\"@");
        replace_all(tag, "url(#", "url(#@");
        replace_all(tag, "href=\"#", "href=\"#@");
        result += tag;
    }
    if (!open.empty()) fault("<" + open.back() + "> is never closed");
    return result;
}

// Two cursors drive it: number, the line, and word, the next word to take in that line. Faults go
// to complain and the reading goes on, so one pass can report many of them.
class Reader {
public:
    Reader(std::istream& in, const std::string& file, const Complain& complain)
        : file(file), complain(complain) {
        // All lines are kept, because add_svg has to look at the next one before it takes it. A
        // line of blanks becomes empty.
        for (std::string text; std::getline(in, text);) {
            text.erase(0, text.find_first_not_of(" \t\r"));
            lines.push_back(text);
        }
    }

    std::vector<Drawn> read() {
        for (; number < lines.size(); number++) {
            if (lines[number].empty() || lines[number][0] == '#') continue;
            std::istringstream stream(lines[number]);
            words.clear();
            for (std::string word; stream >> word;) words.push_back(word);
            word = 0;
            std::string first = words[0];
            // These five words are taken at the start of a line. A part called frame can still be
            // drawn by naming its layer, as in "x: frame".
            if (first == "part" || first == "sprite" || first == "colours")
                begin_drawing(first);
            else if (drawings.empty())
                fault("this belongs to no part and no sprite");
            else if (first == "frame")
                begin_frame();
            else if (first == "frames")
                take_frames();
            else
                add_layer();
        }
        return std::move(drawings);
    }

private:
    std::string place() const { return file + ":" + std::to_string(number + 1); }
    void fault(const std::string& what) const { complain(place(), what); }

    bool more() const { return word < words.size(); }
    // When the line has ended, it complains and returns an empty word, so the callers need no
    // check of their own.
    std::string take(const char* wanted) {
        if (more()) return words[word++];
        fault(std::string("here ") + wanted + " is missing");
        return "";
    }
    // The $ counts because a factor may be a value, such as $size. In the size of a sprite it ends
    // as a fault, since take_size reads plain numbers.
    bool number_follows() const {
        return more() && std::string_view("0123456789.-$").find(words[word][0]) != std::string_view::npos;
    }
    double take_size() {
        std::string size = take("a size");
        double value = std::atof(size.c_str());
        if (value <= 0) fault("\"" + size + "\" is no size");
        return value;
    }
    // NAME=VALUE, as in skin=#e33
    bool take_given(std::vector<Given>& into) {
        // The first = divides, so a=b=c gives a the value b=c. On false the word is not taken, and
        // the caller can still complain about it.
        std::size_t equals = words[word].find('=');
        if (equals == 0 || equals == std::string::npos) return false;
        into.push_back({words[word].substr(0, equals), words[word].substr(equals + 1)});
        word++;
        return true;
    }
    // Has to step over the word, or the loops that call it would not end.
    void odd_word() { fault("\"" + words[word++] + "\" says nothing here"); }

    void begin_drawing(const std::string& what) {
        word = 1;
        Drawn drawn;
        drawn.sprite = what == "sprite";
        drawn.name = what == "colours" ? what : take("a name");
        drawn.place = place();
        while (more()) {
            if (words[word] == "like")
                word++, drawn.like = take("the name of another drawing");
            else if (drawn.sprite && number_follows())
                drawn.width = take_size(), drawn.height = take_size();
            else if (!take_given(drawn.given))
                odd_word();
        }
        // A sprite that is like another may take its size from there, so only one without an
        // ancestor needs its own. Whether an ancestor has a size is found out in Art::check.
        if (drawn.sprite && drawn.width == 0 && drawn.like.empty())
            fault(drawn.name + " needs a width and a height");
        drawings.push_back(drawn);
        named.clear();
    }

    void begin_frame() {
        word = 1;
        auto& frames = drawings.back().frames;
        DrawnFrame frame;
        while (more()) {
            if (words[word] == "like") {
                word++;
                frame.like = std::atoi(take("the number of a frame").c_str());
                // The frame itself is not in the list yet, so it cannot be like itself.
                // Composer::add counts on this to come to an end. After the fault it goes on from
                // no frame.
                if (frame.like < 0 || frame.like >= static_cast<int>(frames.size())) {
                    fault("a frame can only be like an earlier one");
                    frame.like = -1;
                }
            } else if (!take_given(frame.given))
                odd_word();
        }
        frames.push_back(frame);
        // Counting starts again, so the first ear in a frame is called ear and changes that layer
        // rather than adding another.
        named.clear();
    }

    // `frames of NAME` goes on from those of a sprite above. `frames 9 spin=40` makes nine, in which spin is
    // 0, 40, 80 and so on.
    void take_frames() {
        word = 1;
        auto& frames = drawings.back().frames;
        std::string first = take("\"of\" or a number");
        if (first == "of") {
            std::string whose = take("the name of a sprite");
            auto sprite = std::ranges::find(drawings, whose, &Drawn::name);
            if (sprite == drawings.end()) return fault("there is no sprite above called " + whose);
            // A copy that replaces what frames there were. Their changes will be applied to the
            // layers of this drawing.
            frames = std::vector(sprite->frames);
            return;
        }
        std::vector<Given> steps;
        while (more())
            if (!take_given(steps)) odd_word();
        // Each frame starts from the steps as written. With spin=40 the third gets 2 * 40, written
        // as 80.000000. A count that is no number makes no frames.
        for (int n = 0; n < std::atoi(first.c_str()); n++) {
            DrawnFrame frame;
            for (Given& given : frame.given = steps)
                given.value = std::to_string(n * std::atof(given.value.c_str()));
            frames.push_back(frame);
        }
    }

    // Takes four forms: "no ear" removes a layer, "ear: horn" names it, "horn" is named after its
    // part, and a < begins a piece of SVG, with or without a name before it.
    void add_layer() {
        Layer layer;
        layer.place = place();
        if (words[0] == "no") {
            word = 1;
            layer.gone = true;
            layer.name = take("the name of a layer");
        } else {
            if (words[0].ends_with(':')) {
                layer.name = words[0].substr(0, words[0].size() - 1);
                word = 1;
            }
            if (more() && words[word][0] == '<') return add_svg(layer);
            std::string part = take("a part");
            if (layer.name.empty()) name_after(layer, part);
            layer.part = part;
        }
        read_layer(layer);
        keep(layer);
    }

    // The second ear of a list is called ear2.
    void name_after(Layer& layer, const std::string& part) {
        // Only lines without a name of their own are counted: ear, ear2, ear3.
        int before = named[part]++;
        layer.name = before ? part + std::to_string(before + 1) : part;
    }

    void read_layer(Layer& layer) {
        // The braces take their words from left to right, so x comes before y.
        while (more()) {
            std::string what = words[word];
            if (what == "at")
                word++, layer.at = {take("x"), take("y")};
            else if (what == "turn")
                word++, layer.turn = {take("an angle")};
            else if (what == "over")
                word++, layer.over = take("the name of a layer");
            else if (what == "under")
                word++, layer.under = take("the name of a layer");
            else if (what == "scale") {
                word++;
                layer.scale = {take("a factor")};
                // A single factor holds for both directions, so Composer finds two: "scale 2"
                // becomes 2 and 2, "scale -1 1" stays as it is and mirrors.
                layer.scale.push_back(number_follows() ? take("a factor") : layer.scale[0]);
            } else if (!take_given(layer.given))
                odd_word();
        }
    }

    // SVG goes on for as long as lines begin with `<` or a tag is still open.
    void add_svg(Layer& layer) {
        // Cuts off the name of the layer, if there is one.
        std::string svg = lines[number].substr(lines[number].find('<'));
        auto open = [&] { return svg.find('>', svg.rfind('<')) == svg.npos; };
        // Lines that begin with < one after another thus become one layer; an empty line or a name
        // between them parts them. Moving number on keeps read() from reading them again.
        while (number + 1 < lines.size() && (open() || lines[number + 1].starts_with('<')))
            svg += "\n" + lines[++number];
        // number has moved on by now, so faults are told at the line where the piece began.
        layer.svg = prepared(svg, [&](const std::string& what) { complain(layer.place, what); });
        keep(layer);
    }

    // Once a drawing has a frame, layers go to its last one, so those after "frames 9" belong to
    // the ninth alone.
    void keep(const Layer& layer) {
        Drawn& drawn = drawings.back();
        (drawn.frames.empty() ? drawn.layers : drawn.frames.back().layers).push_back(layer);
    }

    // Both refer to what the caller holds, so a Reader must not outlive the call that made it.
    const std::string& file;
    const Complain& complain;
    std::vector<std::string> lines;
    std::size_t number = 0;  // of the line that is read
    std::vector<std::string> words;
    std::size_t word = 0;
    std::vector<Drawn> drawings;
    std::map<std::string, int> named;  // how often each part stands in the list
};

}  // namespace

// Drawings with faults are returned as well; complain is the only word of them.
std::vector<Drawn> read_drawings(std::istream& in, const std::string& file, const Complain& complain) {
    return Reader(in, file, complain).read();
}
