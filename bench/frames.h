// Times the frames of a game, one by one.
#pragma once
#include "core/game.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>

template <class Between>
void time_frames(benchmark::State& state, Game& g, Between between) {
    std::vector<double> took;
    for (auto _ : state) {
        // The timer is paused and start is taken after between() returns, so that its work enters
        // none of the times.
        state.PauseTiming();
        between();
        state.ResumeTiming();
        auto start = std::chrono::steady_clock::now();
        g.run_frame();
        took.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    // Sorted, the times give both figures by index: of 200 frames, took[100] and took[198].
    std::ranges::sort(took);
    state.counters["median_ms"] = took[took.size() / 2];
    state.counters["p99_ms"] = took[took.size() * 99 / 100];
}
