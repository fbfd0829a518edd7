// Work that is shared among the cores.
#pragma once
#include <atomic>
#include <future>
#include <vector>

// The first fault that anybody meets is thrown when all have finished.
template <class Jobs, class Work>
void share_out(Jobs& jobs, int threads, Work work) {
    std::atomic<std::size_t> next = 0;
    std::vector<std::future<void>> crew;
    while (threads-- > 0)
        crew.push_back(std::async(std::launch::async, [&] {
            for (std::size_t n; (n = next++) < jobs.size();) work(jobs[n]);
        }));
    for (auto& hand : crew) hand.get();
}
