// The sprites' pictures: rasterised at about the size in which they are seen, and kept while there is room.
#pragma once
#include "app/atlas.h"
#include "app/cache.h"
#include "app/stamp.h"
#include "app/workshop.h"
#include "runtime/canvas.h"

#include <map>

class Pictures {
public:
    Pictures(const Easel& easel, Workshop& workshop)
        : easel(easel), workshop(workshop), atlas(easel.renderer, 2048, 2048, 6) {}

    void begin();  // a picture on the screen
    void forget();
    void draw(const Sprite&, Point at, const Pose&);  // `at` in pixels of the view
    void resize(double pixels_per_unit);

private:
    struct Drawing {
        Pixels pixels;
        double x = 0, y = 0;  // where the sprite stands in them
        double density = 1;   // pixels for each unit of the sprite
    };
    struct Picture {
        Drawing drawing;
        std::future<Drawing> ordered;
        Atlas::Piece piece;
        long seen = 0;
    };
    using Sizes = std::map<int, Picture>;  // of one frame, by steps of density

    struct Look {  // of a print: in whole pixels, and in as many steps of a turn as those can show
        const Sprite* sprite;
        int frame, width, height, angle;
        double density;
        std::uint32_t tint;
        bool operator==(const Look&) const = default;
        std::size_t operator()(const Look&) const;  // its hash
    };

    const Print& print_of(const Sprite&, int frame, const Drawing&, const Pose&);
    static Drawing rasterised(const Sprite&, int frame, int step, bool for_stamping);
    std::vector<Sizes>& frames(const Sprite&);
    Picture* best_at_hand(const Sprite&, int frame, double density);
    void accept(Picture&, Drawing);
    void make_room();
    void copy(Picture&, Point at, const Pose&);

    const Easel& easel;
    Workshop& workshop;
    Atlas atlas;
    double scale = 1;
    std::vector<std::vector<Sizes>> pictures;  // by sprite and frame
    std::vector<Picture*> awaited;             // from the workshop
    long begun = 0, kept = 0, covered = 0;  // pictures on the screen; pixels held; pixels stamped in this one
    bool rough = false;
    Cache<Look, Print, Look> prints{8'000'000};  // pixels
};
