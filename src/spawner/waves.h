// What a wave is: groups of flonks, the frame in which sending is over, and what it pays.
#pragma once
#include "core/sender.h"
#include "enemies/damage.h"
#include "enemies/layers.h"

#include <algorithm>
#include <span>
#include <string>

// Reads like a sentence: {300, 12, camo, green, 20} sends from frame 300 on twelve camo greens, one every 20.
struct Group {
    double frame;
    int amount;
    double type, layer;  // the flonk, as stacks name it
    double delay = 0;
    double pool = brimful;
    const Kind* kind = nullptr;  // in place of whom the codes name
    std::optional<Entrance> from = {};

    double frame_of(int flonk) const { return frame + flonk * delay; }  // the first is 0
    double last_frame() const { return frame_of(amount - 1); }
};

// So many of a kind that no stack names.
inline Group named(double frame, int amount, const Kind& kind, double layer, double delay = 0,
                   const std::optional<Entrance>& from = {}) {
    return {.frame = frame,
            .amount = amount,
            .type = 0,
            .layer = layer,
            .delay = delay,
            .kind = &kind,
            .from = from};
}

// Adds those of the bosses who come with that wave.
inline void list_bosses(std::vector<Group>& all, const std::vector<BossWave>& bosses, double wave) {
    for (const BossWave& boss : bosses)
        if (boss.wave == wave && boss.beside) all.push_back(named(0, boss.amount, *boss.beside, boss.layer));
}

// The row of a table that is kept by waves; nullptr where it has none.
template <class Row>
const Row* find_wave(std::span<const Row> rows, int wave) {
    const auto found = std::ranges::find(rows, wave, &Row::wave);
    return found == rows.end() ? nullptr : &*found;
}

struct Card {  // introduces a newcomer
    int wave;
    double type, layer;          // whom it shows
    const char* text;            // the key of its name; "_desc" behind it is the line that helps
    const Kind* kind = nullptr;  // in place of whom the codes name
};

struct Wave {
    std::vector<Group> groups;
    double end = 0, cash = 0;
};

// Ends a breath after its last flonk, and pays so much for every layer in it.
Wave wave_of(std::vector<Group>, double cash_per_layer = 1);

double layers_in(const std::vector<Group>&);  // shields and named kinds do not count
std::string fault_in(const Wave&);            // empty: it can be played to its end

// A wave laid out flonk by flonk, with its end as the last moment.
struct WaveTimeline : Timeline {
    explicit WaveTimeline(const Wave&);
    std::vector<Group> flonks;  // by moment: of which group it is one
    double cash;
};
