// Whole frames of a crowd: every colour-layer kind and every shield, two thousand of them under fire.
#include "core/track_room.h"
#include "defence.h"
#include "enemies/kinds.h"
#include "frames.h"

namespace {

constexpr int crowd = 2000;

void refill(Game& g) {
    static const Kind* const kinds[] = {
        &Normal_Flonk_Branch, &Lead_Flonk_Branch,   &Camo_Flonk_Branch,     &Camo_Lead_Flonk_Branch,
        &Regrow_Flonk_Branch, &Bloom_Branch,        &Shielded_Flonk_Branch, &Super_Shielded_Flonk_Branch,
        &Regen_Shield_Branch, &Static_Flonk_Branch,
    };
    // The kinds follow the place in the crowd: from empty, 200 of each. With three gone, n runs
    // from 1997 to 1999 and takes the last three kinds, so the mix shifts as flonks are popped.
    for (int n = g.count(Flonk); n < crowd; n++) {
        Instance& flonk = g.create(*kinds[n % std::size(kinds)], g.dice.between(64, 864), g.dice.below(480));
        flonk.flonklayer = flonk.flonkmaxlayer = 1 + g.dice.whole_below(8);
        flonk.shield = 100;
        flonk.direction = g.dice.below(360);
        // Whoever has a route is moved onto it, short of its last tenth; the others stay where the
        // dice put them.
        if (flonk.route) g.put_at(flonk, g.dice.below(0.9));
    }
}

void flonks(benchmark::State& state) {
    Game g;
    start_run(g, {});
    g.run_frame();
    g.life = 1e12;
    build(g, 40);
    time_frames(state, g, [&] {
        refill(g);
        g.cues.clear();
    });
}
BENCHMARK(flonks)->Unit(benchmark::kMillisecond)->MinTime(5);

}  // namespace

BENCHMARK_MAIN();
