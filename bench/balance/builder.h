// A sensible player between two waves: he looks at the waves to come, finds what he is least ready for, and
// buys what helps most for its price, where it sees most of the track. Ways to build differ in their habits.
#pragma once
#include "coverage.h"
#include "tiers.h"

#include <optional>

struct Habits {
    std::string name;
    int patience = 0;            // for how many waves he will save at the start of a run
    double variety = 0;          // how much he dislikes more of the family that has most of his money
    const Tier* only = nullptr;  // he buys only this tower, what leads to it and what it leads to
    bool idle = false;           // he buys nothing at all
};

class Builder {
public:
    Builder(Game&, const Habits&, std::uint64_t seed);

    void spend();
    double invested(std::optional<Family> only = {}) const;
    std::string towers() const;  // what stands on the field

private:
    struct Site {
        Id there;  // the free tile, or the tower that has taken it
        Point at;
        bool water;
        double liking;  // no two players see a field alike
        const Tier* tower = nullptr;
    };
    struct Worry {  // about a part of a coming wave, on one lane
        Need need;
        int in_waves;
        std::size_t lane;
        double coming, ready;  // layers a frame
        double weight;

        double fear(double more_strength = 0) const;
    };
    using Worries = std::vector<Worry>;
    struct Wish {
        Site* site = nullptr;
        const Tier* goal = nullptr;
        double worth = 0;  // for each coin
    };

    double strength(const Site&, const Tier*, const Need&, std::size_t lane);
    Worry worry_about(const Group&, const Need&, int in_waves, std::size_t lane);
    Worries worries();
    int patience() const;
    int waves_to_afford(double price) const;
    double taste_for(const Tier&) const;
    const Site* best_tile(const Tier&, const Worries&);
    double worth_of(const Site&, const Tier& goal, const Worries&);
    Wish best_wish();
    bool buy_next(const Wish&);

    Game& g;
    const Habits& habits;
    Coverage coverage;
    std::vector<Site> sites;
};
