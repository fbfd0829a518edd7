// The drawings that the game makes itself, plates and tracks: rasterised in the height in which they are
// seen, and kept while there is room. One that is too narrow for its place is drawn out in its middle, and
// one whose place is out of view is only made ready.
#pragma once
#include "app/easel.h"
#include "app/raster.h"
#include "app/workshop.h"

#include <map>
#include <string>

class Drawings {
public:
    using Source = std::function<std::string()>;  // writes it as SVG

    Drawings(const Easel& easel, Workshop& workshop) : easel(easel), workshop(workshop) {}

    void begin();  // a picture on the screen
    void forget();
    void forget(std::string_view key);
    void draw(std::string_view key, const SDL_Rect& place, const Source&);

private:
    struct Image {
        int width, height;
        Pixels pixels = {};    // for an easel with pixels
        Texture texture = {};  // for one without
        bool solid = false;
        long seen = 0,
             came = 0;  // in which picture it was last drawn, and in which it came to an empty place
    };
    struct Drawing {
        std::vector<Image> sizes;
        std::future<Image> ordered;
        bool is_long = false;
    };

    static Image rasterised(const std::string& svg, int height, bool for_stamping);
    static Image* of_height(Drawing&, int height);
    void make(Drawing&, int height, const Source&);
    void accept(Drawing&, Image);
    void make_room();
    void put(const Image&, const SDL_Rect& place, double alpha);
    void put_columns(const Image&, int first, int count, const SDL_Rect& to, double alpha);
    void stretch(const Image&, const SDL_Rect& place, double alpha);

    const Easel& easel;
    Workshop& workshop;
    std::map<std::string, Drawing, std::less<>> drawings;
    long begun = 0, kept = 0;  // pictures on the screen; pixels held
};
