// How long waves go on behind their last flonk, whoever stands by the way in: endings [GAMES [FIRST]]. It
// names those that last longer than two minutes; from three on, stragglers are led to the exit. As long as no
// rule has changed, the same games end with the same mark.
#include "balance/crew.h"
#include "defence.h"
#include "whole_game/one_wave.h"

#include <cstdio>
#include <cstdlib>
#include <thread>

struct Trial {
    OneWave wave;
    Ending ending = {};
};

int main(int count, char** words) {
    constexpr int long_time = 3600, patience = 20'000;
    const int games = count > 1 ? std::atoi(words[1]) : 4000, first = count > 2 ? std::atoi(words[2]) : 1;
    const Tiers tiers = tiers_from(3, families.size());
    std::vector<Trial> all;
    for (int n = 0; n < games; n++) all.push_back({some_wave(first + n, tiers)});
    share_out(all, std::thread::hardware_concurrency(),
              [&](Trial& it) { it.ending = play(it.wave, patience); });
    std::ranges::sort(all, std::greater{}, [](const Trial& it) { return it.ending.frames; });
    int most = 0;
    std::size_t mark = 0;
    for (const auto& [wave, ending] : all) {
        most = std::max(most, ending.most);
        mark += ending.mark;
        if (ending.frames > long_time)
            std::printf("%5d frames, %4d flonks, game %d: %s\n", ending.frames, ending.most,
                        static_cast<int>(wave.seed), name_of(wave).c_str());
    }
    std::printf("%d games, the longest %d frames, the fullest %d flonks, the mark %016zx\n", games,
                all.front().ending.frames, most, mark);
}
