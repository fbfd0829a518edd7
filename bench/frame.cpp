// Whole frames of a full field: a thousand flonks on a track and a hundred towers that look out and fire.
// Then ten such fields side by side in one game.
#include "core/kinds.h"
#include "defence.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/kinds.h"
#include "tracks/track.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>

namespace {

constexpr int flonks = 1000, towers = 100;  // on each field

struct Scene {
    Tiers tiers;
    int shots = 0;  // so many are kept in the air over each field
};
Scene hail() { return {{&Dart_Monkey, &Tack_Shooter, &Boomerang_Thrower, &Even_More_Tacks}, 1500}; }
// Shots stay at 0, so top_up adds no darts and those in the air come from the towers.
Scene every_tier() { return {tiers_from(0, 3)}; }

// Copies of one track, each 1024 wide, stand side by side in a single Game. The constructor
// furnishes them and lets them run in; after that, each run_frame fills up what is missing and
// then times one frame.
class Fields {
public:
    Fields(const Scene& scene, int number) : scene(scene), number(number) {
        room.width = 1024.0 * number;
        g.track = 1;
        g.go_to(room);
        g.run_frame();
        lanes.reserve(number);
        for (int n = 0; n < number; n++) furnish(1024.0 * n);
        // These frames are not measured: they let the towers and shots get going first.
        for (int n = 0; n < 100; n++) run_frame();
    }

    double run_frame() {  // milliseconds
        // Filling up comes before the clock starts, so that its cost stays out of the result.
        top_up();
        auto start = std::chrono::steady_clock::now();
        g.run_frame();
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }

    Game g;

private:
    void furnish(double left) {
        const Track& map = track(1);
        std::vector<Point> lane;
        // 501 points from 0 to 1 along the lane, both ends included. The divisor is a double,
        // since whole numbers would give 0 for all but the last.
        for (int n = 0; n <= 500; n++) {
            Point place = map.lanes[0].at(n / 500.0);
            lane.push_back({place.x + left, place.y});
        }
        lanes.emplace_back("lane", lane);
        for (Point place : path_pieces(map)) g.create(Path, left + place.x, place.y);
        for (Point place : wall_pieces()) g.create(Wall, left + place.x + 16, place.y + 16);
        std::vector<Point> tiles = free_tiles(map);
        // A tower goes where n * towers / size steps up, which spreads them evenly. With 250
        // tiles, that is at n = 2, 4, 7 and so on, 100 in all; the other tiles stay free as
        // Blocks.
        for (std::size_t n = 0, built = 0; n < tiles.size(); n++)
            if (n * towers / tiles.size() != (n + 1) * towers / tiles.size())
                g.create(*scene.tiers[built++ % scene.tiers.size()], left + tiles[n].x + 16, tiles[n].y + 16);
            else
                g.create(Block, left + tiles[n].x, tiles[n].y);
    }

    // New flonks for those that popped or got through, new darts for those that are spent.
    void top_up() {
        // Surplus flonks go as well as those at the exit, so that the load stays near the same
        // from frame to frame.
        for (Instance& flonk : g.all(Flonk))
            if (flonk.progress >= 1 || g.count(Flonk) > flonks * number) g.destroy(flonk);
        // The normal kind stands here twice to make it two in five. The dice below must go up to
        // the length of this list.
        const Kind* kinds[] = {&Normal_Flonk_Branch, &Normal_Flonk_Branch, &Lead_Flonk_Branch,
                               &Camo_Flonk_Branch, &Shielded_Flonk_Branch};
        while (g.count(Flonk) < flonks * number) {
            Instance& flonk = g.create(*kinds[g.dice.whole_below(5)], 0, 0);
            flonk.flonklayer = flonk.flonkmaxlayer = 1 + g.dice.whole_below(8);
            flonk.shield = flonk.maxshield = 10;
            // The flonk keeps a pointer into lanes, which is why lanes must not grow once the
            // first top_up has run. The field is left to the dice, so a thousand on each is the
            // average, not a promise.
            flonk.move = &lanes[g.dice.whole_below(number)];
            g.follow(flonk, *flonk.move, 0);
            g.put_at(flonk, g.dice.below(1));
        }
        while (g.count(Projectile) < scene.shots * number) {
            Instance& dart = g.create(Dart, g.dice.below(1024.0 * number), g.dice.below(480));
            hand_over(g, dart, {.LP = 1, .PP = 2, .lifetime = 60});
            dart.speed = 15;
            dart.direction = g.dice.below(360);
        }
    }

    Scene scene;
    int number;
    // The room furnishes nothing itself, as the constructor does it for each field after go_to.
    Room room{.name = "Fields", .furnish = [](Game&) {}};
    std::vector<Route> lanes;
};

void frame(benchmark::State& state, Scene (*scene)()) {
    Fields fields(scene(), static_cast<int>(state.range(0)));
    std::vector<double> took;
    for (auto _ : state) {
        took.push_back(fields.run_frame());
        // The library wants seconds, and run_frame gives milliseconds.
        state.SetIterationTime(took.back() / 1000);
    }
    // Sorted, the list gives its ranks by index: of 200 frames, the median is number 100 and p99
    // number 198, counted from 0.
    std::ranges::sort(took);
    state.counters["median"] = took[took.size() / 2];
    state.counters["p99"] = took[took.size() * 99 / 100];
    state.counters["flonks"] = fields.g.count(Flonk);
    state.counters["towers"] = fields.g.count(Varada);
    state.counters["shots"] = fields.g.count(Projectile);
}

void one_and_ten(benchmark::internal::Benchmark* it) {
    // Manual time makes the library go by what frame reports; its own clock would count top_up
    // too.
    it->ArgName("fields")->Arg(1)->Arg(10)->Unit(benchmark::kMillisecond)->UseManualTime()->MinTime(2);
}
BENCHMARK_CAPTURE(frame, hail, hail)->Apply(one_and_ten);
BENCHMARK_CAPTURE(frame, every_tier, every_tier)->Apply(one_and_ten);

}  // namespace

BENCHMARK_MAIN();
