// The drawings that the game makes itself, plates and tracks: rasterised in the height in which they are
// seen. One that is too narrow for its place is drawn out in its middle, and one whose place is out of view
// is only made ready.
#pragma once
#include "app/image_store.h"

class Drawings {
public:
    using Source = std::function<std::string()>;  // writes it as SVG

    Drawings(const Easel& easel, Workshop& workshop, ImageStore& store)
        : easel(easel), workshop(workshop), store(store) {}

    void forget(std::string_view key) { store.forget(drawing(key).shelf); }
    void draw(std::string_view key, const SDL_Rect& place, const Source&);

private:
    struct Drawing {
        Shelf shelf;
        bool is_long = false;
    };

    Drawing& drawing(std::string_view key);
    void hand_over(Image&);
    void put(const Image&, const SDL_Rect& place, double alpha);
    void put_columns(const Image&, int first, int count, const SDL_Rect& to, double alpha);
    void stretch(const Image&, const SDL_Rect& place, double alpha);

    const Easel& easel;
    Workshop& workshop;
    ImageStore& store;
    std::map<std::string, Drawing, std::less<>> drawings;
};
