// Whole frames of a full field: flonks on paths, towers that scan and fire, their shots and all contacts.
#include "frames.h"
#include "runtime/numbers.h"

namespace {

const Sprite flonk_picture{.name = "Bench_Flonk", .width = 26, .height = 34, .shape = Shape::disc};
const Sprite dart_picture{.name = "Bench_Dart", .width = 20, .height = 8};
const Sprite tower_picture{.name = "Bench_Tower", .width = 40, .height = 40, .shape = Shape::disc};

extern const Kind Flonk, Dart;

void walk(Game&, Instance& flonk) { flonk.path_speed = 1 + flonk.flonklayer / 10; }

void be_hit(Game& g, Instance& flonk, Instance& dart) {
    if (dart.PP < 1 || std::ranges::count(flonk.hits, dart.id)) return;
    dart.PP--;
    flonk.hits.push_back(dart.id);
    if (--flonk.flonklayer >= 1) return;
    Instance& next = g.create(Flonk, 0, 0);
    next.flonklayer = 20;
    g.follow(next, *flonk.route, 1, AtEnd::restart);
    g.put_at(next, g.dice.below(1));
    g.destroy(flonk);
}

void fly(Game& g, Instance& dart) {
    dart.angle = dart.direction;
    if (dart.PP < 1) g.destroy(dart);
}

Instance* aim(Game& g, Instance& tower) {
    Instance* first = nullptr;
    for (Instance& flonk : g.all(Flonk))
        if ((!first || flonk.progress > first->progress) && distance(tower, flonk) <= tower.range)
            first = &flonk;
    if (first) tower.angle = direction_to(tower, *first);
    return first;
}

void look_out(Game& g, Instance& tower) { aim(g, tower); }

void fire(Game& g, Instance& tower) {
    g.set(tower, 0, 2);
    aim(g, tower);
    Instance& dart = g.create(Dart, tower.x, tower.y);
    dart.PP = 2;
    dart.speed = 6;
    dart.direction = tower.angle;
    g.set(dart, 0, 30);
}

const Kind Flonk{.name = "Bench_Flonk",
                 .sprite = &flonk_picture,
                 .step = walk,
                 .contacts = {{&Dart, be_hit}},
                 .judges = Judges::second};
const Kind Dart{.name = "Bench_Dart",
                .sprite = &dart_picture,
                .alarm = {[](Game& g, Instance& dart) { g.destroy(dart); }},
                .step = fly};
const Kind Tower{
    .name = "Bench_Tower", .sprite = &tower_picture, .alarm = {fire}, .step = look_out, .upright = true};

// So many fields side by side, each with its own lane.
struct Field {
    explicit Field(int fields) {
        room.width = 1024.0 * fields;
        g.go_to(room);
        g.run_frame();
        lanes.reserve(fields);
        for (int n = 0; n < fields; n++) furnish(1024.0 * n);
        g.run_frames(100);
    }
    void furnish(double left) {
        std::vector<Point> corners;
        for (double x = 40; x <= 1000; x += 120) {
            corners.push_back({left + x, corners.size() % 4 ? 540.0 : 40.0});
            corners.push_back({left + x, corners.size() % 4 == 1 ? 540.0 : 40.0});
        }
        const Route& lane = lanes.emplace_back("lane", corners);
        for (int n = 0; n < 1000; n++) {
            Instance& flonk = g.create(Flonk, 0, 0);
            flonk.flonklayer = 20;
            g.follow(flonk, lane, 1, AtEnd::restart);
            g.put_at(flonk, n / 1000.0);
        }
        for (int n = 0; n < 100; n++) {
            Instance& tower = g.create(Tower, left + 100 + n % 10 * 90, 60 + n / 10 * 50);
            tower.range = 105;
            g.set(tower, 0, 1 + n % 2);
        }
    }
    Game g;
    Room room{.name = "Bench_Field", .furnish = [](Game&) {}};
    std::vector<Route> lanes;
};

void frame(benchmark::State& state) {
    Field field(static_cast<int>(state.range(0)));
    time_frames(state, field.g, [] {});
    state.counters["flonks"] = field.g.count(Flonk);
    state.counters["shots"] = field.g.count(Dart);
}
BENCHMARK(frame)->Arg(1)->Arg(10)->Unit(benchmark::kMillisecond)->MinTime(3);

}  // namespace

BENCHMARK_MAIN();
