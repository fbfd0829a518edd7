// The worst moments of a late run, as a player meets them: 178 towers of the highest tiers use their
// abilities whenever they can. worst [logic | families | drawing | memory]
#include "app/player.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "defence.h"
#include "screens/kinds.h"
#include "screens/offer.h"
#include "screens/widgets.h"
#include "tracks/track.h"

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
    // Time asleep does not count on this clock, nor does work done on other threads.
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
    // On Linux ru_maxrss holds the peak of the whole process in kilobytes, so the figure never
    // falls, and a later report includes what earlier parts needed.
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024.0;
}

// Slides a window of that many frames over the times: for 4, 9, 2 and two frames the sums are 13
// and 11, and 13 comes back. Fewer times than frames give 0. A window as long as took gives the
// plain sum, from which the callers make their means.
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

    const Kind* boss = nullptr;  // one of them is about while a wave is being sent

    // Returns the milliseconds that the abilities and the frame itself take. Life, money, the boss
    // and the input are seen to before time_of begins, so they do not count.
    double next_frame() {
        game.life = game.money = 1e9;
        game.autostart = 1;
        game.freeplay = game.wave > 90;
        game.destroy_all(Victory);
        if (boss && game.wavenow == 1 && game.count(*boss) == 0) bring(game, *boss, 100);
        game.send(
            {Input::move, 464 + 300 * std::sin(game.frame / 50), 240 + 150 * std::sin(game.frame / 31)});
        return time_of([&] {
            use_abilities(game);
            run(1);
        });
    }

    // A next wave can begin before the flonks of the last are gone, so waiting for an empty track
    // might not end. play_until(90) goes on through wave 91 while flonks remain, and stops once
    // the wave is past 91.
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
        // The waves on the way are played, not jumped over. Their times are dropped, and the
        // flonks go after each frame so that none has to be shot down.
        while (game.wave < wave) {
            next_frame();
            game.destroy_all(Flonk);
            if (game.wavenow == 1) game.set(*game.first(Wave_Sender), 0, 1);
        }
    }
};

// The points and frames tell whether two builds have played the same game.
void report(const char* what, const LateRun& run, const Times& took) {
    // The run comes by reference and the times are made before the call, so frame and XP are those
    // at the end of the measured stretch.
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
    run.boss = kind_named("Monster_Queen");
    report("all families, a boss", run, run.play_until(90));
}

// As in a window, where a picture has a sixtieth of a second to itself.
double show(Player& player, Paper& paper) {
    const double took = time_of([&] {
        player.look(paper);
        paper.pixel(0, 0);
    });
    // 5 ms of work leave 11 to sleep; above 16 the span is negative and sleep_for returns at once.
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(16 - took));
    return took;
}

// The longest picture in the half second after somebody has gone somewhere.
struct Visitor : Player {
    explicit Visitor(Paper& paper) : paper(paper) {}
    Paper& paper;

    double longest_stop() {
        double longest = 0;
        for (int n = 0; n < 30; n++)
            longest = std::max(longest, time_of([&] { run(1); }) + show(*this, paper));
        return longest;
    }
    double entering(const Room& room) {
        game.go_to(room);
        return longest_stop();
    }
    double looking_at(const Track& track) {
        game.chosen = {.track = 1. * track.number};
        // This result is dropped: the thirty pictures let the room settle, so that the stop
        // returned below belongs to the menu.
        entering(track_choice);
        open_menu(game, Run_Setup);
        return longest_stop();
    }
    double starting(const Choice& choice) {
        start_run(game, choice);
        return longest_stop();
    }
};

void stops(Paper& paper) {
    Visitor visitor(paper);
    // Dropped as well, so that the cost of the very first pictures is not laid to the tracks.
    visitor.longest_stop();
    auto tell = [](const char* what, double took) {
        std::printf("longest stop on %-26s %3.0f ms\n", what, took);
    };
    tell("opening the tracks", visitor.entering(track_choice));
    tell("starting a run", visitor.starting({.track = 2}));
    double looking = 0, starting = 0;
    for (const Track& it : tracks()) {
        looking = std::max(looking, visitor.looking_at(it));
        starting = std::max(starting, visitor.starting(ways_on(it.number).back().choice({})));
    }
    tell("opening any track", looking);
    tell("starting it, or its boss", starting);
    tell("opening the challenges", visitor.entering(challenge_choice));
    tell("opening the career", visitor.entering(Tower_Upgrades));
}

void drawing() {
    Paper paper(1920, 1080);
    paper.painter().never_wait();
    stops(paper);

    LateRun run(85);
    Times took;
    // The first 30 frames are played and drawn but not kept, which leaves 500 times.
    for (int n = 0; n < 30 + 500; n++) {
        const double frame = run.next_frame() + show(run, paper);
        if (n >= 30) took.push_back(frame);
    }
    std::printf(
        "wave 85 at 1920 x 1080: %td of %zu frames over 50 ms, worst %.0f ms, mean %.0f ms, %.0f MB\n",
        std::ranges::count_if(took, [](double it) { return it > 50; }), took.size(), worst_run(took, 1),
        worst_run(took, took.size()) / took.size(), megabytes());
}

// Run after run with ever other towers and waves, and the menus between them. It has to level off.
void memory() {
    constexpr int parts = 7, runs_in_a_part = 100, frames_in_a_run = 1000, towers = 24;
    const std::vector<OfferedRun> offered = offered_runs();
    const Room* menus[] = {&title, &track_choice, &challenge_choice, &Tower_Upgrades};
    Tiers tiers = tiers_from(0, families.size());
    Paper paper(512, 288);
    paper.painter().never_wait();
    Player player;
    Game& g = player.game;
    auto watch = [&](int frames) {
        while (frames-- > 0) {
            // Life and money rise by one with each frame: watch(50) begins at 1e9 - 49 and ends at
            // 1e9.
            g.life = g.money = 1e9 - frames;
            g.autostart = 1;
            g.menu = nullptr;
            use_abilities(g);
            player.run(1);
            player.look(paper);
        }
    };
    for (int n = 1; n <= parts * runs_in_a_part; n++) {
        g.go_to(*menus[n % std::size(menus)]);
        // 50 frames in a menu here and 950 in the run below make the 1000 by which the printed
        // number counts.
        watch(frames_in_a_run / 20);
        // Steps of 37 go round the list, so that neighbouring runs differ: of 100 offers, n = 1,
        // 2, 3 would take 37, 74 and 11.
        start_run(g, offered[n * 37 % offered.size()].choice);
        player.run(1);
        // Sends the first 24 entries to the back, so the next run's list begins with others. tiers
        // must hold at least 24.
        std::ranges::rotate(tiers, tiers.begin() + towers);
        build(g, towers, tiers);
        // The remainder lies in 0 to 58, so the waves are 1 to 59. As 59 is prime, 59 values of n
        // in a row give 59 different waves.
        if (!outing_of(g.chosen)) g.wave = 1 + n * 7 % 59;  // challenges have waves of their own
        watch(frames_in_a_run - frames_in_a_run / 20);
        if (n % runs_in_a_part == 0)
            std::printf("drawn at 512 x 288: %6d frames, %3.0f MB\n", n * frames_in_a_run, megabytes()),
                std::fflush(stdout);
    }
}

}  // namespace

// memory runs only when it is named. A word that fits none of the four runs nothing.
int main(int count, char** words) {
    const std::string_view only = count > 1 ? words[1] : "";
    if (only.empty() || only == "logic") logic();
    if (only.empty() || only == "families") all_families();
    if (only.empty() || only == "drawing") drawing();
    if (only == "memory") memory();  // takes ten minutes
}
