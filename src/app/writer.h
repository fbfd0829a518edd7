// Puts text on the screen. Lines break at the same words in every window, because their widths are taken
// from letters of one large size.
#pragma once
#include "app/atlas.h"
#include "app/raster.h"
#include "runtime/canvas.h"

#include <SDL_ttf.h>
#include <string>
#include <unordered_map>

class Writer {
public:
    explicit Writer(SDL_Renderer*);

    void resize(double pixels_per_unit);
    void write(std::string_view, Point at, const Writing&);  // `at` in units of the view
    Point size(std::string_view, const Writing&);

private:
    struct CloseFont {
        void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
    };
    using Font = std::unique_ptr<TTF_Font, CloseFont>;
    struct Line {
        std::string text;
        double width = 0;
    };

    static Font open(double height);
    const std::vector<Line>& lines(std::string_view, const Writing&);
    void break_lines(std::string_view, const Writing&, std::vector<Line>&) const;
    double width(const std::string&, Letters) const;
    const Atlas::Piece& written(const std::string&, const Writing&);
    Pixels draw(const std::string&, const Writing&);

    SDL_Renderer* renderer;
    double scale = 1;
    Font ruler;
    Font fonts[3], rims[3];  // by Letters, at the size of the window
    Atlas atlas;
    std::unordered_map<std::string, std::vector<Line>> broken;
    std::unordered_map<std::string, Atlas::Piece> pieces;
};
