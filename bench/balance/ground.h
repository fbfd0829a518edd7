// The field as the player sees it: its free tiles, his towers, and what they are good for where they stand.
#pragma once
#include "coverage.h"
#include "tiers.h"

#include <optional>

struct Site {
    Id there;  // the free tile, or the tower that has taken it
    Point at;
    std::size_t cell;
    bool water;
    const Tier* tower = nullptr;
    Aura around = {};  // from the villages nearby
};

class Ground {
public:
    Ground(const Game&, const Catalogue&);

    void survey();  // bosses move and destroy towers, so he looks again before every purchase

    const Coverage::Sight& sight(const Site&, const Tier&);
    double strength(const Site&, const Tier*, const Need&, std::size_t way, const Aura&);
    static double hold_on_trail(const Site&, const Tier&, const Need&);  // the part of it that is in reach
    double value_of(const Site&);                                        // to an ordinary tower
    static bool within_aura(const Site& village, const Tier&, const Site&);

    double invested(std::optional<Family> only = {}) const;
    std::string towers() const;  // by name and number

    Coverage coverage;
    std::vector<Site> built, free;

private:
    const Game& g;
    const Catalogue& tiers;
    std::vector<const Coverage::View*> views;  // by tier
};

Aura joined(const Aura&, const Aura&);  // villages do not add up: the best one counts
