// What a place is good for: how much of each lane a tower there has in reach.
#pragma once
#include "tracks/track.h"

#include <map>

inline Point middle_of(Point tile) { return {tile.x + tile_size / 2, tile.y + tile_size / 2}; }

class Coverage {
public:
    explicit Coverage(const Track&);

    // The ways that enemies take: the lanes, then those of bosses, who lap the track or roam the field.
    std::size_t lanes() const { return stretches.size(); }
    std::size_t laps() const { return lanes(); }
    std::size_t gate() const { return lanes() + 1; }  // the beginning of a lap
    std::size_t sky() const { return lanes() + 2; }
    double traffic(std::size_t lane) const { return shares[lane]; }  // the part of all flonks that takes it

    // By way. On a lane, what a tower is worth: about 1 beside a straight, more inside a bend. Against a
    // boss, the part of the time for which it has him in reach.
    using Sight = std::vector<double>;
    using View = std::vector<Sight>;  // by cell
    const View& with(double range);
    static std::size_t cell_of(Point);

    Point busiest() const { return crossing; }  // where most flonks pass

private:
    struct Stretch {
        Point at;
        double weight, progress;
    };
    Sight sight_from(Point, double range) const;

    std::vector<std::vector<Stretch>> stretches;  // by lane, where flonks can be shot at
    std::vector<double> shares;
    std::map<double, View> known;
    Point crossing;
};
