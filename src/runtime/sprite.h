// A picture by name, with the part of it that can be touched. Sizes are in pixels of the 1024 x 576 view.
#pragma once
#include <cstddef>
#include <vector>

enum class Shape { box, disc, none };

struct Sprite {
    const char* name;  // the picture in assets/art
    double width = 32, height = 32;
    Shape shape = Shape::box;
    int frames = 1;
    double origin_x = 0.5, origin_y = 0.5;  // which point of the picture stands at x, y
    double rim = 0;                         // on every side: seen, but not touched

    // Every sprite of the game enters itself here, so that none can be left without a picture.
    static const std::vector<const Sprite*>& all(const Sprite* born = nullptr) {
        static std::vector<const Sprite*> sprites;
        if (born) sprites.push_back(born);
        return sprites;
    }
    std::size_t number = all(this).size() - 1;
};
