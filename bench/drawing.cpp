// A full field on the plain software renderer: 1,000 flonks, 100 towers that turn, 1,000 shots.
#include "app/paper.h"
#include "core/track_picture.h"
#include "runtime/dice.h"

#include <benchmark/benchmark.h>

namespace {

const Sprite flonk{.name = "Red_Flonk_Spr", .width = 32, .height = 40};
const Sprite tower{.name = "Dart_Monkey_Sprite", .width = 64, .height = 64};
const Sprite shot{.name = "Dart_Spr", .width = 32, .height = 12};

void draw_full_field(benchmark::State& state) {
    Paper paper(view_width, view_height);
    Painter& canvas = paper.painter();
    double moment = 0;
    for (auto _ : state) {
        moment++;
        Dice dice(7);
        auto scatter = [&](const Sprite& sprite, int count, double turning) {
            for (int n = 0; n < count; n++) {
                double x = 64 + dice.below(800), y = dice.below(480);
                canvas.sprite(sprite, {x + moment / 10, y},
                              {.angle = dice.below(360) * (turning > 0) + turning * moment});
            }
        };
        canvas.begin();
        draw_ground(canvas, track(1));
        scatter(tower, 100, 3);
        scatter(flonk, 1000, 0);
        scatter(shot, 1000, 1);
        benchmark::DoNotOptimize(paper.pixel(0, 0));
    }
}
BENCHMARK(draw_full_field)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace

BENCHMARK_MAIN();
