// Whole frames of a late run: a hundred towers of the highest tiers fire at a thousand flonks.
#include "core/lanes.h"
#include "core/track_room.h"
#include "defence.h"
#include "enemies/kinds.h"
#include "frames.h"

namespace {

void towers(benchmark::State& state) {
    Game g;
    start_run(g, {});
    g.run_frame();
    g.life = 1e12;
    build(g, 100);
    fill_up(g, 1000);
    g.run_frames(100);
    time_frames(state, g, [&] { fill_up(g, 1000); });
    state.counters["flonks"] = g.count(Flonk);
    state.counters["shots"] = g.count(Projectile);
}
BENCHMARK(towers)->Unit(benchmark::kMillisecond)->MinTime(3);

}  // namespace

BENCHMARK_MAIN();
