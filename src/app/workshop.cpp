/*
 * Queues jobs under a lock for a few threads that take them oldest first.
 */
#include "app/workshop.h"

#include <algorithm>

void Workshop::take(std::function<void()> job) {
    const std::lock_guard lock(door);
    unfinished++;
    jobs.push_back(std::move(job));
    // Half the hardware's threads, held between one and three: 8 give three, and an unknown count
    // of 0 gives one.
    if (workers.size() < std::clamp(std::thread::hardware_concurrency() / 2, 1u, 3u))
        workers.emplace_back([this](std::stop_token end) { work(end); });
    bell.notify_one();
}

void Workshop::work(std::stop_token end) {
    std::unique_lock lock(door);
    while (bell.wait(lock, end, [&] { return !jobs.empty(); }) && !end.stop_requested()) {
        const std::function<void()> job = std::move(jobs.front());
        jobs.pop_front();
        lock.unlock();
        job();
        unfinished--;
        lock.lock();
    }
}
