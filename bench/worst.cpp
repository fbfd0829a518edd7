// The worst moments of a late run, as a player meets them: 178 towers of the highest tiers use their
// abilities whenever they can. worst [logic | drawing | families]
#include "app/player.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "defence.h"

#include <cstdio>
#include <ctime>
#include <numeric>
#include <sys/resource.h>
#include <thread>

namespace {

using Times = std::vector<double>;  // milliseconds

// Of this thread alone, so that other programs disturb it less.
template <class Work>
double time_of(Work work) {
    auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
    };
    const double start = now();
    work();
    return now() - start;
}

double megabytes() {
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024.0;
}

double worst_run(const Times& took, std::size_t frames) {
    double worst = 0;
    for (std::size_t n = 0; n + frames <= took.size(); n++)
        worst = std::max(worst, std::accumulate(&took[n], &took[n] + frames, 0.0));
    return worst;
}

struct LateRun : Player {
    explicit LateRun(int wave, const Tiers& tiers = tiers_from(5, 3)) {
        start_run(game, {});
        run(1);
        build(game, 178, tiers);
        game.wave = wave;
    }

    double next_frame() {
        game.life = game.money = 1e9;
        game.autostart = 1;
        game.freeplay = game.wave > 90;
        game.destroy_all(Victory);
        game.send(
            {Input::move, 464 + 300 * std::sin(game.frame / 50), 240 + 150 * std::sin(game.frame / 31)});
        return time_of([&] {
            use_abilities(game);
            run(1);
        });
    }

    Times play_until(double wave) {
        Times took;
        while (game.wave <= wave || game.count(Flonk) > 0) {
            took.push_back(next_frame());
            if (game.wave > wave + 1) break;
        }
        return took;
    }

    // Each round of endless play is harder for those before it.
    void skip_to_round_of(double wave) {
        while (game.wave < wave) {
            next_frame();
            game.destroy_all(Flonk);
            if (game.wavenow == 1) game.set(*game.first(Wave_Sender), 0, 1);
        }
    }
};

// The points and frames tell whether two builds have played the same game.
void report(const char* what, const LateRun& run, const Times& took) {
    std::printf(
        "%-22s worst 120 frames %6.0f ms, worst frame %5.1f ms, mean %5.2f ms, %4.0f MB (frame %.0f, XP "
        "%.0f)\n",
        what, worst_run(took, 120), worst_run(took, 1), worst_run(took, took.size()) / took.size(),
        megabytes(), run.game.frame, run.game.career.XP);
}

void logic() {
    LateRun run(80);
    report("waves 80 to 90", run, run.play_until(90));
    run.skip_to_round_of(191);
    report("waves 191 to 200", run, run.play_until(200));
}

void all_families() {
    LateRun run(84, tiers_from(5, families.size()));
    if (const Kind* boss = kind_named("Monster_Queen")) bring(run.game, *boss, 100);
    report("all families, a boss", run, run.play_until(88));
}

// As in a window, where a picture has a sixtieth of a second to itself.
double show(Player& player, Paper& paper) {
    const double took = time_of([&] {
        player.look(paper);
        paper.pixel(0, 0);
    });
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(16 - took));
    return took;
}

double longest_stop(Player& player, Paper& paper) {
    double longest = 0;
    for (int n = 0; n < 90; n++)
        longest = std::max(longest, time_of([&] { player.run(1); }) + show(player, paper));
    return longest;
}

void drawing() {
    Paper paper(1920, 1080);
    paper.painter().never_wait();
    Player player;
    longest_stop(player, paper);
    player.game.send({Input::press, 512, 490});
    player.game.send({Input::release, 512, 490});
    std::printf("longest stop on opening the tracks %.0f ms\n", longest_stop(player, paper));
    start_run(player.game, {.track = 2});
    std::printf("longest stop on starting a run     %.0f ms\n", longest_stop(player, paper));

    LateRun run(85);
    Times took;
    for (int n = 0; n < 30 + 500; n++) {
        const double frame = run.next_frame() + show(run, paper);
        if (n >= 30) took.push_back(frame);
    }
    std::printf(
        "wave 85 at 1920 x 1080: %td of %zu frames over 50 ms, worst %.0f ms, mean %.0f ms, %.0f MB\n",
        std::ranges::count_if(took, [](double it) { return it > 50; }), took.size(), worst_run(took, 1),
        worst_run(took, took.size()) / took.size(), megabytes());
}

}  // namespace

int main(int count, char** words) {
    const std::string_view only = count > 1 ? words[1] : "";
    if (only.empty() || only == "logic") logic();
    if (only.empty() || only == "families") all_families();
    if (only.empty() || only == "drawing") drawing();
}
