// A sensible player with money in his hand: he looks at the waves to come and finds what he is least ready
// for. If that can wait, he buys income; else what helps most for its price, where it sees most of the track.
#pragma once
#include "ground.h"
#include "habits.h"

class Builder {
public:
    Builder(Game&, const Catalogue&, const Habits&, std::uint64_t seed);

    void spend();
    void note_wave(double lives_lost);  // at the end of each

    struct Regret {
        const Tier* tier;
        double worth;
    };
    std::vector<Regret> regrets();  // what would help most just now, if he had the money

    Ground ground;
    double crowding = 1;  // so many waves are on the track at once

private:
    struct Worry {  // about a part of a coming wave, on one way
        Need need;
        int in_waves;
        std::size_t way;
        double coming, ready;  // layers a frame
        double weight;

        double fear(double more_strength = 0) const;
        double relief(double more_strength) const;
    };
    struct Wish {
        const Site* site = nullptr;
        const Tier* goal = nullptr;
        double worth = 0;  // for each coin
        bool is_a_project = false;

        const Tier* kept() const;  // what stands there, unless it has to be sold
        double price() const { return goal->price_from(kept()); }
    };

    int foresight() const;
    double strength_of_agents() const;
    void worry_about(const Need&, int in_waves, double factor);
    void look_ahead();
    bool feels_safe(double daring) const;

    bool dares_to_save() const;

    int waves_to_afford(double price) const;
    double taste_for(const Tier&) const;
    std::vector<const Site*> places_for(const Tier&);
    const Site* best_place(const Tier&, const std::vector<Site>& among);
    double relief_by(const Wish&, int wait);
    double worth_of(const Wish&, int patience);
    Wish next_project();
    Wish best_defence();
    Wish best_yield(double Findings::*yield, double most_for_one);
    Wish best_wish();
    bool pursue(const Wish&);

    Game& g;
    const Catalogue& tiers;
    const Habits& habits;
    std::array<double, families.size() + 1> liking;  // by family
    std::vector<double> liking_of_cell;              // no two players see a field alike
    std::map<int, std::vector<Need>> needs;          // by wave
    std::vector<Worry> worries;
    double nerves = 1;                      // a leak makes him expect more than he sees
    double income = 0, spent = 0, had = 0;  // in a wave; in all; with his purse, a wave ago
    double spent_on_lives = 0;
    std::size_t projects_done = 0;
    Id begun = nobody;  // the tower on its way to the next one
};
