// Whole frames while ten ZOMGs are shot down: shells that burst into ever more flonks, and no end of debris.
#include "core/track_room.h"
#include "defence.h"
#include "enemies/kinds.h"
#include "frames.h"

namespace {

void send(Game& g, int blimps) {
    for (int n = 0; n < blimps; n++) {
        Instance& zomg = g.create(ZOMG_Branch, 0, 0);
        zomg.flonklayer = zomg.flonkmaxlayer = 5248;
        if (zomg.route) g.put_at(zomg, 0.1 + 0.05 * n);
    }
}

void blimps(benchmark::State& state) {
    Game g;
    start_run(g, {});
    g.run_frame();
    g.life = 1e12;
    build(g, 60);
    int most = 0, cascades = 0;
    time_frames(state, g, [&] {
        if (g.count(Flonk) == 0) send(g, 10), cascades++;
        most = std::max(most, g.count(Flonk));
        g.cues.clear();
    });
    state.counters["most_flonks"] = most;
    state.counters["cascades"] = cascades;
}
BENCHMARK(blimps)->Unit(benchmark::kMillisecond)->MinTime(5);

}  // namespace

BENCHMARK_MAIN();
