// Rasterises drawings beside the game, so that no picture on the screen has to wait long for them.
#pragma once
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <thread>
#include <vector>

class Workshop {
public:
    bool waits = true;  // everything is made at once, however long that takes

    // A picture on the screen may spend a little time on what it has not got yet.
    void begin_picture() { spent = {}; }
    bool has_time(std::chrono::milliseconds in_all) const { return waits || spent < in_all; }
    bool is_idle() const { return unfinished == 0; }

    template <class Job>
    auto make_now(Job job) {
        const auto start = std::chrono::steady_clock::now();
        auto made = job();
        spent += std::chrono::steady_clock::now() - start;
        return made;
    }

    template <class Job>
    auto order(Job job) {
        auto task = std::make_shared<std::packaged_task<decltype(job())()>>(std::move(job));
        auto result = task->get_future();
        take([task] { (*task)(); });
        return result;
    }

private:
    void take(std::function<void()>);
    void work(std::stop_token);

    std::chrono::steady_clock::duration spent = {};
    std::atomic<int> unfinished = 0;
    std::mutex door;
    std::condition_variable_any bell;
    std::deque<std::function<void()>> jobs;
    std::vector<std::jthread> workers;  // last, so that they end first
};

template <class Made>
bool is_ready(const std::future<Made>& ordered) {
    return ordered.valid() && ordered.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}
