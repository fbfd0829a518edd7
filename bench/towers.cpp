// Whole frames of a late run: a hundred towers of the highest tiers fire at a thousand flonks.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "frames.h"
#include "towers/kinds.h"

namespace {

const Kind* const top_tiers[] = {&SMFC_Aficionado, &Dart_Tank,    &Juggernaut,   &Spike_Mini_Gun,
                                 &Blade_Maelstrom, &Ring_of_Fire, &Tack_Typhoon, &Fireworks_Shooter,
                                 &Megarang_Toss,   &Glaive_Lord,  &Turbo_Charge, &Projectile_Master};

void build(Game& g, int towers) {
    int apart = g.count(Block) / towers, seen = 0, built = 0;
    for (Instance& tile : g.all(Block)) {
        if (seen++ % apart != 0 || built == towers) continue;
        g.create(*top_tiers[built++ % std::size(top_tiers)], tile.x + 16, tile.y + 16);
        g.destroy(tile);
    }
}

// Whoever is popped or gets away is replaced somewhere on the way.
void fill_up(Game& g, int flonks) {
    while (g.count(Flonk) < flonks) {
        Instance& flonk = g.create(Normal_Flonk_Branch, 0, 0);
        flonk.flonklayer = flonk.flonkmaxlayer = 8;
        if (flonk.route) g.put_at(flonk, g.dice.between(0.02, 0.8));
    }
}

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
