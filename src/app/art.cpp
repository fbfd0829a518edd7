// Composes a sprite: its layers as its ancestors and its frame leave them, each drawn with what it is given.
#include "app/art.h"

#include "runtime/assets.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <set>

namespace {

// Thrown from anywhere in a Composer and caught in Art::check, which puts it into words.
// Art::picture does not catch it and relies on check having taken out the sprites that throw.
struct Fault {
    std::string place, what;
};

using Drawings = std::map<std::string, Drawn, std::less<>>;

// Moves each channel that share of the way to the light or the dark tone, in whole numbers. #e33
// by 30: red 238 + 17 * 30 / 100 = 243, green 51 + 58 = 109, blue 51 + 52 = 103, so #f36d67.
// take_value has checked the length and the digits before, and stoi relies on it.
std::string mixed(const std::string& colour, int percent) {
    bool brief = colour.size() == 4;  // #e33
    constexpr int light[] = {255, 246, 226}, dark[] = {52, 10, 44};
    char result[8] = "#";
    for (int n = 0; n < 3; n++) {
        int part =
            std::stoi(brief ? std::string(2, colour[1 + n]) : colour.substr(1 + 2 * n, 2), nullptr, 16);
        int toward = percent > 0 ? light[n] : dark[n];
        std::snprintf(result + 1 + 2 * n, 3, "%02x", part + (toward - part) * std::abs(percent) / 100);
    }
    return result;
}

// A name already there keeps its position and takes the new value. The position matters, because
// Composer::draw fills the values in this order and a later one may use an earlier one.
void merge(std::vector<Given>& into, const std::vector<Given>& more) {
    for (const Given& given : more) {
        auto same = std::ranges::find(into, given.name, &Given::name);
        if (same == into.end())
            into.push_back(given);
        else
            same->value = given.value;
    }
}

// Good for one picture: compose moves the text out, and a Fault leaves known and depth as they
// were at the throw. The callers therefore make a new one each time. It refers to the drawings,
// which must outlive it.
class Composer {
public:
    explicit Composer(const Drawings& drawings) : drawings(drawings) {
        if (auto common = drawings.find("colours"); common != drawings.end()) colours = common->second.given;
    }

    std::string compose(const Drawn& drawn, int frame) {
        draw(drawn, frame);
        return std::move(svg);
    }

private:
    const Drawn& find(const std::string& name, const std::string& place) const {
        auto found = drawings.find(name);
        if (found == drawings.end()) throw Fault{place, "there is no drawing called " + name};
        return found->second;
    }

    // --- which layers there are

    struct Content {
        std::vector<Given> given;
        std::vector<Layer> layers;
    };

    // Ancestors come first, then the drawing itself, then the frame, so each can change what the
    // ones before it left. add leaves in frames the list nearest to the drawing, the same that
    // Art::frames counts, so a frame below that count is in range.
    Content content(const Drawn& drawn, int frame) const {
        Content all;
        const std::vector<DrawnFrame>* frames = nullptr;
        add(drawn, all, frames, 0);
        if (frames) add(*frames, frame, all);
        return all;
    }
    void add(const Drawn& drawn, Content& all, const std::vector<DrawnFrame>*& frames, int depth) const {
        if (depth > 20) throw Fault{drawn.place, drawn.name + " is like itself"};
        if (!drawn.like.empty()) add(find(drawn.like, drawn.place), all, frames, depth + 1);
        merge(all.given, drawn.given);
        change(all.layers, drawn.layers);
        if (!drawn.frames.empty()) frames = &drawn.frames;
    }
    void add(const std::vector<DrawnFrame>& frames, int n, Content& all) const {
        // This ends because the reader lets a frame be like an earlier one only, so the number
        // falls with each step.
        if (frames[n].like >= 0) add(frames, frames[n].like, all);
        merge(all.given, frames[n].given);
        change(all.layers, frames[n].layers);
    }

    static auto layer_named(std::vector<Layer>& layers, const std::string& name, const std::string& place) {
        auto found = std::ranges::find(layers, name, &Layer::name);
        if (found == layers.end()) throw Fault{place, "there is no layer called " + name};
        return found;
    }

    // Layers are drawn in the order of the list, so over means just behind the other one in it.
    // With body, ear, eye, the line "eye under ear" takes eye out and puts it before ear: body,
    // eye, ear. A new layer without a neighbour goes to the end, on top.
    void change(std::vector<Layer>& layers, const std::vector<Layer>& changes) const {
        for (const Layer& line : changes) {
            if (line.gone) {
                layers.erase(layer_named(layers, line.name, line.place));
                continue;
            }
            auto old = line.name.empty() ? layers.end() : std::ranges::find(layers, line.name, &Layer::name);
            Layer layer = old == layers.end() ? line : changed(*old, line);
            const std::string& next_to = line.over.empty() ? line.under : line.over;
            if (old != layers.end() && next_to.empty()) {
                *old = layer;
                continue;
            }
            // Erasing comes before the search for the neighbour, since it would make that iterator
            // invalid. The layer was copied above, so nothing is lost.
            if (old != layers.end()) layers.erase(old);
            auto place = next_to.empty() ? layers.end() : layer_named(layers, next_to, line.place);
            layers.insert(line.over.empty() ? place : place + 1, layer);
        }
    }

    // What the line leaves empty stays as it was. A part equal to the name only says which layer
    // is meant: "ear at 3 4" moves the layer ear, whatever it draws, while "ear: horn" makes it
    // draw horn. The new place lets faults point to the changing line.
    Layer changed(Layer layer, const Layer& line) const {
        layer.place = line.place;
        if (!line.svg.empty())
            layer.svg = line.svg, layer.part.clear();
        else if (line.part != line.name)
            layer.part = line.part, layer.svg.clear();
        if (!line.at.empty()) layer.at = line.at;
        if (!line.turn.empty()) layer.turn = line.turn;
        if (!line.scale.empty()) layer.scale = line.scale;
        merge(layer.given, line.given);
        return layer;
    }

    // --- how they are drawn

    void draw(const Drawn& drawn, int frame) {
        if (++depth > 20) throw Fault{drawn.place, drawn.name + " is drawn with itself"};
        Content all = content(drawn, frame);
        std::size_t outside = known.size();
        // Each drawing within the picture gets a number of its own, so that a part drawn twice
        // does not bring the same id twice.
        int mark = ++marks;
        // What a drawing gives itself is only a default: a name that already has a value from
        // outside keeps it. The question also marks that value as used, which draw_part checks.
        for (const Given& given : all.given)
            if (!value_of(given.name))
                known.push_back({{given.name, filled(given.value, mark, drawn.place)}});
        for (const Layer& layer : all.layers) draw(layer, mark);
        known.resize(outside);
        depth--;
    }

    void draw(const Layer& layer, int mark) {
        auto number = [&](const std::vector<std::string>& from, std::size_t n, const char* otherwise) {
            return from.empty() ? otherwise : filled(from[n], mark, layer.place);
        };
        // SVG applies these from right to left: scaled first, then turned about its own origin,
        // then moved. Without any of the three there is no group.
        bool placed = !layer.at.empty() || !layer.turn.empty() || !layer.scale.empty();
        if (placed)
            svg += "<g transform=\"translate(" + number(layer.at, 0, "0") + " " + number(layer.at, 1, "0") +
                   ") rotate(" + number(layer.turn, 0, "0") + ") scale(" + number(layer.scale, 0, "1") + " " +
                   number(layer.scale, 1, "1") + ")\">";
        if (layer.part.empty())
            svg += filled(layer.svg, mark, layer.place);
        else
            draw_part(layer, mark);
        if (placed) svg += "</g>";
    }

    void draw_part(const Layer& layer, int mark) {
        std::size_t outside = known.size();
        // The values are filled before the first of them becomes known, so they see what holds
        // outside and not one another. skin=$skin thus hands on the outer value.
        std::vector<Known> given;
        for (const Given& each : layer.given)
            given.push_back({{each.name, filled(each.value, mark, layer.place)}});
        known.insert(known.end(), given.begin(), given.end());
        draw(find(layer.part, layer.place), 0);
        // A value that nothing inside the part has asked for is most likely a misspelt name, so it
        // is a fault.
        for (std::size_t n = outside; n < known.size(); n++)
            if (!known[n].used) throw Fault{layer.place, layer.part + " has no $" + known[n].name};
        known.resize(outside);
    }

    const std::string* value_of(std::string_view name) const {
        // From the back, so that the innermost value wins. The pointer holds until known changes.
        for (auto given = known.rbegin(); given != known.rend(); ++given)
            if (given->name == name) {
                given->used = true;
                return &given->value;
            }
        return nullptr;
    }

    // The text with its values: $skin, $skin+30 (lighter), $skin-30 (darker).
    std::string filled(std::string_view text, int mark, const std::string& place) const {
        // With mark 3, url(#@glow) becomes url(#n3-glow). What is put in is not searched again.
        std::string result;
        while (true) {
            std::size_t next =
                std::ranges::find_if(text, [](char c) { return c == '$' || c == '@'; }) - text.begin();
            result += text.substr(0, next);
            if (next == text.size()) return result;
            bool value = text[next] == '$';
            text.remove_prefix(next + 1);
            if (value)
                result += take_value(text, place);
            else
                result.append("n").append(std::to_string(mark)).append("-");
        }
    }

    std::string take_value(std::string_view& text, const std::string& place) const {
        auto is_letter = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; };
        std::size_t end = std::ranges::find_if_not(text, is_letter) - text.begin();
        std::string_view name = text.substr(0, end);
        const std::string* value = value_of(name);
        if (auto common = std::ranges::find(colours, name, &Given::name); !value && common != colours.end())
            value = &common->value;
        if (!value) throw Fault{place, "nothing says what $" + std::string(name) + " is"};
        text.remove_prefix(end);
        // The sign belongs to the value only after a colour. If $x is 5, then $x-3 becomes 5-3,
        // with the rest left in the text.
        if (!value->starts_with('#') || text.empty() || (text[0] != '+' && text[0] != '-')) return *value;
        if (value->find_first_not_of("0123456789abcdefABCDEF", 1) != value->npos ||
            (value->size() != 4 && value->size() != 7))
            throw Fault{place, *value + " is no colour"};
        std::string percent(text.substr(0, text.find_first_not_of("0123456789", 1)));
        text.remove_prefix(percent.size());
        return mixed(*value, std::atoi(percent.c_str()));
    }

    struct Known : Given {
        mutable bool used = false;
    };
    const Drawings& drawings;
    std::vector<Given> colours;  // what holds where nobody says otherwise
    // A stack: draw and draw_part cut it back to the length they found, so values reach inward but
    // not to neighbours.
    std::vector<Known> known;
    std::string svg;
    int marks = 0, depth = 0;
};

// A sprite without frames or a size of its own has those of the one it is like.
template <class Has>
const Drawn* nearest(const Drawings& drawings, std::string_view name, Has has) {
    // The limit ends a ring of drawings that are like each other.
    for (int depth = 0; depth < 20; depth++) {
        auto found = drawings.find(name);
        if (found == drawings.end()) return nullptr;
        if (has(found->second)) return &found->second;
        name = found->second.like;
    }
    return nullptr;
}

}  // namespace

Art::Art(const std::filesystem::path& folder) {
    if (std::filesystem::is_directory(folder))
        for (const auto& file : files_in(folder, ".art")) read(file);
    check();
}

void Art::read(const std::filesystem::path& file) {
    std::ifstream in(file);
    auto complain = [&](const std::string& place, const std::string& what) {
        found.push_back(place + ": " + what);
    };
    for (Drawn& drawn : read_drawings(in, file.filename(), complain)) {
        // The first drawing of a name stays, and a later one is only reported.
        auto [other, fresh] = drawings.try_emplace(drawn.name, drawn);
        if (!fresh) complain(drawn.place, drawn.name + " is already drawn at " + other->second.place);
    }
}

// Draws everything once, so that no fault waits for the moment when its sprite is first seen.
void Art::check() {
    std::set<std::string> told;
    for (auto& [name, drawn] : drawings) {
        int frame = 0;
        try {
            // A sprite without a size is still composed once, so that its other faults come to
            // light first. Parts are tested only through the sprites that use them.
            for (int all = frames(name); drawn.sprite && frame < std::max(all, 1); frame++)
                Composer(drawings).compose(drawn, frame);
            if (drawn.sprite && frames(name) == 0) throw Fault{drawn.place, name + " has no size"};
        } catch (const Fault& fault) {
            // From now on frames() gives 0 for it and picture() an empty picture. A fault in a
            // shared part is told once, with the first sprite that meets it.
            drawn.sprite = false;
            if (told.insert(fault.place + fault.what).second)
                found.push_back(fault.place + ": " + fault.what + " (" + name + ", frame " +
                                std::to_string(frame) + ")");
        }
    }
}

// Size and frames may come from different ancestors. A sprite with a size but no frames counts as
// one.
int Art::frames(std::string_view sprite) const {
    auto itself = drawings.find(sprite);
    if (itself == drawings.end() || !itself->second.sprite) return 0;
    if (!nearest(drawings, sprite, [](const Drawn& drawn) { return drawn.width > 0; })) return 0;
    const Drawn* drawn = nearest(drawings, sprite, [](const Drawn& drawn) { return !drawn.frames.empty(); });
    return drawn ? drawn->frames.size() : 1;
}

Art::Picture Art::picture(std::string_view sprite, int frame) const {
    const Drawn* sized = nearest(drawings, sprite, [](const Drawn& drawn) { return drawn.width > 0; });
    // This must come before sized is used: a count above 0 proves that the sprite and its size
    // exist. The frame has to be below that count.
    if (frames(sprite) == 0) return {};  // also one with a fault in it
    return {sized->width, sized->height, Composer(drawings).compose(drawings.find(sprite)->second, frame)};
}

const Art& game_art() {
    // Made at the first call, which therefore takes as long as reading and checking every drawing.
    static const Art art(assets() / "art");
    return art;
}
