// What has been rasterised of sprites, plates and tracks, in the sizes in which it is seen. What takes long
// is ordered from the workshop, and another size stands in until it comes. As much is kept as the view can
// use.
#pragma once
#include "app/atlas.h"
#include "app/raster.h"
#include "app/workshop.h"

#include <list>
#include <map>

struct Shelf;

struct Image {
    Pixels pixels;
    int size;               // by which its shelf knows it
    double x = 0, y = 0;    // where a sprite stands in the pixels
    double density = 1;     // pixels for each unit of a sprite
    bool is_solid = false;  // nothing shines through
    int width = 0, height = 0;
    Texture texture = {};     // a plate or track leaves its pixels to the graphics card
    Atlas::Piece piece = {};  // a sprite has a copy there
    long seen = 0, came = 0;  // in which picture on the screen it was last drawn, and came to an empty shelf
    Shelf* shelf = nullptr;
};

struct Shelf {  // for all sizes of one drawing; it has to stay where it is
    std::map<int, std::list<Image>::iterator> sizes;
    std::future<Image> ordered;
    bool lacks(int size) const { return !ordered.valid() && !sizes.contains(size); }
};

class ImageStore {
public:
    ImageStore(const Easel& easel, Workshop& workshop) : easel(easel), workshop(workshop) {}

    void begin();  // a picture on the screen
    void forget();
    void forget(Shelf&);

    // At once, unless the picture on the screen has spent so much time already.
    void make(Shelf&, std::chrono::milliseconds, std::function<Image()>);
    Image* at_hand(Shelf&, int size);  // else the largest there is; nullptr: none has come yet

private:
    void accept(Shelf&, Image);
    void drop(std::list<Image>::iterator);

    const Easel& easel;
    Workshop& workshop;
    std::list<Image> images;      // the last seen first
    std::vector<Shelf*> awaited;  // from the workshop
    long begun = 0, kept = 0;     // pictures on the screen; pixels held
};
