// The sprites, rasterised at about the size in which they are seen.
#pragma once
#include "app/cache.h"
#include "app/image_store.h"
#include "app/stamp.h"
#include "runtime/canvas.h"

class Pictures {
public:
    Pictures(const Easel& easel, Workshop& workshop, ImageStore& store)
        : easel(easel), workshop(workshop), store(store), atlas(easel) {}

    void begin();                                     // a picture on the screen
    void draw(const Sprite&, Point at, const Pose&);  // `at` in pixels of the view
    void resize(double pixels_per_unit) { scale = pixels_per_unit; }

private:
    struct Look {  // of a print: in whole pixels, and in as many steps of a turn as those can show
        const Sprite* sprite;
        int frame, width, height, angle;
        double density;
        std::uint32_t tint;
        bool operator==(const Look&) const = default;
        std::size_t operator()(const Look&) const;  // its hash
    };

    const Print& print_of(const Sprite&, int frame, const Image&, const Pose&);
    std::vector<Shelf>& frames(const Sprite&);
    Image* best_at_hand(const Sprite&, int frame, double density);
    void copy(Image&, Point at, const Pose&);

    const Easel& easel;
    Workshop& workshop;
    ImageStore& store;
    Atlas atlas;
    double scale = 1;
    std::vector<std::vector<Shelf>> shelves;  // by sprite and frame
    long covered = 0;                         // pixels stamped in this picture
    bool rough = false;
    Cache<Look, Print, Look> prints{8'000'000};  // pixels
};
