// The sprites' pictures: rasterised at the size in which they are first seen, then kept.
#pragma once
#include "app/atlas.h"
#include "app/raster.h"
#include "runtime/canvas.h"

#include <unordered_map>

class Pictures {
public:
    // A plain renderer copies pixels fast and does little else well: it gets every turn, size and tint
    // ready made. Others turn, stretch and tint one picture themselves.
    Pictures(SDL_Renderer* renderer, bool plain)
        : renderer(renderer), plain(plain), atlas(renderer, 2048, 2048, 8) {}

    void draw(const Sprite&, Point at, const Pose&);  // `at` in pixels
    void resize(double pixels_per_unit);

private:
    struct Key {
        std::uint32_t sprite = 0, frame = 0;
        std::int16_t width = 0, height = 0, angle = 0;  // in pixels, and in as many steps as those can show
        std::uint32_t tint = 0xffffff;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key&) const;
    };
    struct Drawing {
        Pixels pixels;
        double x = 0, y = 0;  // where the sprite stands in them
        double density = 1;   // pixels for each unit of the sprite
    };
    struct Picture : Atlas::Piece {
        double x = 0, y = 0, density = 1;
    };

    int frames(const Sprite&);
    void forget();
    Drawing draw(const Sprite&, int frame, double density) const;
    const Drawing& master(const Sprite&, int frame, double density);
    const Picture& ready_made(const Sprite&, int frame, const Pose&);
    const Picture& stretchable(const Sprite&, int frame, const Pose&);
    const Picture& keep(const Key&, const Drawing&);

    SDL_Renderer* renderer;
    bool plain;
    double scale = 1;
    Atlas atlas;
    std::vector<int> counted;  // the frames of each sprite, by its number
    std::unordered_map<Key, Drawing, Hash> masters;
    std::unordered_map<Key, Picture, Hash> pictures;
};
