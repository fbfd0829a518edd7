// Puts text on the screen. Lines break at the same words in every window, because their widths are taken
// from letters of one large size.
#pragma once
#include "app/cache.h"
#include "app/easel.h"
#include "runtime/canvas.h"

#include <SDL_ttf.h>
#include <string>
#include <vector>

class Writer {
public:
    explicit Writer(SDL_Renderer*);

    void resize(double pixels_per_unit);
    void write(std::string_view, Point at, const Writing&);  // `at` in units of the view
    Point size(std::string_view, const Writing&);

private:
    using Font = std::unique_ptr<TTF_Font, Free<TTF_CloseFont>>;
    struct Line {
        std::string text;
        double width = 0;
    };
    struct Written {
        Texture texture;  // none: there was nothing to write
        int width = 0, height = 0;
        long size() const { return long{width} * height; }
    };

    static Font open(double height);
    const std::vector<Line>& lines(std::string_view, const Writing&);
    std::vector<Line> break_lines(std::string_view, const Writing&) const;
    double width(const std::string&, Letters) const;
    const Written& written(const std::string&, const Writing&);
    Pixels draw(const std::string&, const Writing&);

    SDL_Renderer* renderer;
    double scale = 1;
    Font ruler;
    Font fonts[3], rims[3];                                 // by Letters, at the size of the window
    Cache<std::string, std::vector<Line>> broken{200'000};  // some two thousand texts
    Cache<std::string, Written> pieces{4'000'000};          // pixels
};
