/*
 * Breaks text into lines and paints each from a cached texture. Widths are measured with the
 * ruler, a font of fixed height, and scaled to the wanted letters, so measuring and breaking work
 * in units of the view. `write` gets its lines from `broken` and their textures from `pieces`, and
 * turns units into pixels by `scale` when it places them. `resize` has to come before the first
 * `write`, because it opens the fonts that draw; `size` needs the ruler alone.
 */
#include "app/writer.h"

#include "app/shapes.h"
#include "runtime/assets.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace {

constexpr double heights[] = {17.5, 21, 33};  // of the letters small, medium and large
constexpr double ruler_height = 100;
constexpr double line_height = 1.15;
constexpr double headroom = 0.1;  // of their height; without it the letters would sit low in their line

double height(Letters letters) { return heights[static_cast<int>(letters)]; }
double spacing(const Writing& writing) {
    // A spacing of zero or less asks for the usual one: small letters get 17.5 * 1.15 = 20.125
    // units.
    return writing.spacing > 0 ? writing.spacing : height(writing.letters) * line_height;
}

// A line may end at a space or behind a slash.
std::string_view first_word(std::string_view text) {
    // "and/or" yields "and/", while a space is left for the caller to remove. Without either,
    // `end` is npos and the whole rest is the word.
    const std::size_t end = text.find_first_of(" /");
    return text.substr(0, end != text.npos && text[end] == '/' ? end + 1 : end);
}

// Read once: whoever moves the game's folder while it runs takes no letters away.
SDL_RWops* letters_file() {
    // Open fonts go on reading from these bytes, so they are never freed. Each call wraps the same
    // bytes in a new reader.
    static std::size_t size = 0;
    static void* const bytes = SDL_LoadFile(font_file().c_str(), &size);
    return bytes ? SDL_RWFromConstMem(bytes, static_cast<int>(size)) : nullptr;
}

}  // namespace

Writer::Font Writer::open(double height) {
    if (!TTF_WasInit()) TTF_Init();
    // A font's size is a whole number; the resolution brings the rest.
    auto dots = static_cast<unsigned>(std::lround(height * 7.2));
    // At 10 points a resolution of 7.2 dots per pixel of height comes out right: 17.5 gives 126
    // dots, and 10 * 126 / 72 is 17.5 again. The 1 hands the reader over to the font, which closes
    // it.
    TTF_Font* font = TTF_OpenFontDPIRW(letters_file(), 1, 10, dots, dots);
    if (!font) throw std::runtime_error("The letters are missing: " + font_file().string());
    constexpr double tiny = 24;  // pixels; set on whole ones, such letters would stand unevenly
    TTF_SetFontHinting(font, height < tiny ? TTF_HINTING_LIGHT_SUBPIXEL : TTF_HINTING_NONE);
    return Font(font);
}

Writer::Writer(SDL_Renderer* renderer) : renderer(renderer), ruler(open(ruler_height)) {}

void Writer::resize(double pixels_per_unit) {
    // The look at `fonts[0]` lets the first call through even when the wanted scale equals the
    // initial 1.
    if (scale == pixels_per_unit && fonts[0]) return;
    scale = pixels_per_unit;
    for (std::size_t n = 0; n < std::size(heights); n++) {
        fonts[n] = open(heights[n] * scale);
        rims[n] = open(heights[n] * scale);
        TTF_SetFontOutline(rims[n].get(),
                           std::max(1, static_cast<int>(std::lround(heights[n] * scale / 10.5))));
    }
    // Their keys do not hold the scale, so textures of the old size would be found again. `broken`
    // can stay, as its widths are in units of the view.
    pieces.clear();
}

double Writer::width(const std::string& text, Letters letters) const {
    int width = 0;
    TTF_SizeUTF8(ruler.get(), text.c_str(), &width, nullptr);
    // A text 200 wide on the ruler takes 200 * 17.5 / 100 = 35 units in small letters.
    return width * height(letters) / ruler_height;
}

std::vector<Writer::Line> Writer::break_lines(std::string_view text, const Writing& writing) const {
    std::vector<Line> all;
    const char* space = writing.edge.alpha > 0 ? "  " : " ";  // rims would fill a single one
    while (!text.empty()) {
        std::string_view paragraph = text.substr(0, text.find('\n'));
        // The last paragraph has no newline behind it, and removing more than is left would be
        // undefined. An empty paragraph still yields a line, but a newline at the very end adds
        // none.
        text.remove_prefix(std::min(text.size(), paragraph.size() + 1));
        Line line;
        const char* gap = "";
        while (!paragraph.empty()) {
            const std::string_view word = first_word(paragraph);
            std::string longer = line.text + (line.text.empty() ? "" : gap) + std::string(word);
            paragraph.remove_prefix(word.size());
            gap = paragraph.starts_with(' ') ? space : "";
            if (*gap) paragraph.remove_prefix(1);
            double wide = width(longer, writing.letters);
            // A word wider than the wrap gets a line to itself, since an empty line is not pushed
            // before it.
            if (writing.wrap > 0 && wide > writing.wrap && !line.text.empty()) {
                all.push_back(line);
                longer = word;
                wide = width(longer, writing.letters);
            }
            line = {longer, wide};
        }
        all.push_back(line);
    }
    return all;
}

const std::vector<Writer::Line>& Writer::lines(std::string_view text, const Writing& writing) {
    // The mark for a rim belongs in the key because rims widen the gaps and so move the breaks.
    // Colours do not matter here.
    std::string key = std::to_string(static_cast<int>(writing.letters)) + ' ' + std::to_string(writing.wrap) +
                      (writing.edge.alpha > 0 ? '#' : ' ');
    return broken.get(key.append(text), [&] { return break_lines(text, writing); });
}

Point Writer::size(std::string_view text, const Writing& writing) {
    const std::vector<Line>& all = lines(text, writing);
    double width = 0;
    for (const Line& line : all) width = std::max(width, line.width);
    return {width, all.size() * spacing(writing)};
}

Pixels Writer::draw(const std::string& text, const Writing& writing) {
    int n = static_cast<int>(writing.letters);
    auto draw = [&](const Font& font, Colour with) {
        return Pixels(TTF_RenderUTF8_Blended(font.get(), text.c_str(), colour({with.rgb})));
    };
    Pixels letters = draw(fonts[n], writing.colour);
    if (!letters || writing.edge.alpha <= 0) return letters;
    Pixels rim = draw(rims[n], writing.edge);
    // An outline makes the picture grow by its thickness on each side, so the letters are moved in
    // by as much to sit in the middle of their rim.
    int thickness = TTF_GetFontOutline(rims[n].get());
    SDL_Rect inside{thickness, thickness, 0, 0};
    SDL_BlitSurface(letters.get(), nullptr, rim.get(), &inside);
    return rim;
}

const Writer::Written& Writer::written(const std::string& text, const Writing& writing) {
    // Alpha is left out, as `write` sets it on the texture: a text that fades needs no new pieces.
    std::string key = std::to_string(static_cast<int>(writing.letters)) + ' ' +
                      std::to_string(writing.colour.rgb) +
                      (writing.edge.alpha > 0 ? ' ' + std::to_string(writing.edge.rgb) : "") + ' ' + text;
    return pieces.get(key, [&] {
        const Pixels drawn = draw(text, writing);
        if (!drawn) return Written{};
        return Written{Texture(SDL_CreateTextureFromSurface(renderer, drawn.get())), drawn->w, drawn->h};
    });
}

void Writer::write(std::string_view text, Point at, const Writing& writing) {
    double rim =
        writing.edge.alpha > 0 ? TTF_GetFontOutline(rims[static_cast<int>(writing.letters)].get()) : 0;
    at.y -= height(writing.letters) * headroom;
    for (const Line& line : lines(text, writing)) {
        // The part of the line left of `at.x`: for one 100 wide, 0, 100 or, when centred, 50.
        double before = writing.align == Align::left    ? 0
                        : writing.align == Align::right ? line.width
                                                        : line.width / 2;
        const Written& piece = written(line.text, writing);
        if (piece.texture) {
            // The rim is already in pixels and is taken off after scaling, so that the letters
            // themselves stand at the same place with or without one.
            SDL_Rect to{static_cast<int>(std::lround((at.x - before) * scale - rim)),
                        static_cast<int>(std::lround(at.y * scale - rim)), piece.width, piece.height};
            // Texts that differ in alpha alone share a texture, so it is set anew before each
            // copy.
            SDL_SetTextureAlphaMod(piece.texture.get(),
                                   static_cast<Uint8>(std::clamp(writing.colour.alpha, 0.0, 1.0) * 255));
            SDL_RenderCopy(renderer, piece.texture.get(), nullptr, &to);
        }
        at.y += spacing(writing);
    }
}
