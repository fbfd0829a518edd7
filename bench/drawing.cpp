// A full field on the plain software renderer: 1,000 flonks, 100 towers that turn, 1,000 shots. And one that
// is only busy, where every flonk waddles and every shot has its trail.
#include "app/player.h"
#include "core/track_room.h"
#include "defence.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "tracks/track.h"

#include <benchmark/benchmark.h>

namespace {

constexpr double codes[] = {1, 2, 3, 4, 5, 6, 6.1, 7, 8};

void crowd(Game& g, int flonks, int shots) {
    for (int n = 0; n < flonks; n++) {
        Instance& flonk = g.create(Normal_Flonk_Branch, 0, 0);
        flonk.flonklayer = codes[n % std::size(codes)];
        g.put_at(flonk, g.dice.below(1));
    }
    g.run_frame();
    for (int n = 0; n < shots; n++) {
        Instance& dart = g.create(Dart, 64 + g.dice.below(800), g.dice.below(480));
        dart.angle = dart.direction = g.dice.below(360);
        dart.speed = 15;
    }
}

void draw_full_field(benchmark::State& state) {
    Player player;
    Game& g = player.game;
    start_run(g, {});
    player.run(1);
    build(g, 100);
    crowd(g, static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    Paper paper(view_width, view_height);
    auto draw_next = [&] {
        for (Instance& tower : g.all(Varada)) tower.angle += 3;
        for (Instance& dart : g.all(Dart)) dart.angle += 1, dart.x += 0.1;
        for (Instance& flonk : g.all(Flonk)) flonk.x += 0.1;
        player.look(paper);
        benchmark::DoNotOptimize(paper.pixel(0, 0));
    };
    for (int n = 0; n < 120; n++) draw_next();  // once round, until every picture has been made
    for (auto _ : state) draw_next();
}
BENCHMARK(draw_full_field)->Args({1000, 1000})->Args({250, 250})->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace

BENCHMARK_MAIN();
