// What a place is good for: how much of each lane a tower there has in reach.
#pragma once
#include "tracks/track.h"

#include <map>
#include <tuple>

class Coverage {
public:
    explicit Coverage(const Track&);

    std::size_t lanes() const { return stretches.size(); }
    double traffic(std::size_t lane) const { return shares[lane]; }  // the part of all flonks that takes it

    // By lane, what a tower there is worth: about 1 beside a straight, more inside a bend.
    const std::vector<double>& of(Point place, double range);

private:
    struct Stretch {
        Point at;
        double weight;
    };
    std::vector<std::vector<Stretch>> stretches;  // by lane, where flonks can be shot at
    std::vector<double> shares;
    std::map<std::tuple<double, double, double>, std::vector<double>> known;
};
