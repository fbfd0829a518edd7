/*
 * Plays one whole game frame by frame and fills a Match with what became of it. Sitting sets up
 * the game and the builder, and its loop then sends waves as the gate of the run demands, shops,
 * looks around every few frames and passes a frame. look() remembers who was last seen at the
 * exit, and pass_a_frame() charges lost lives to him. When the outcome is settled or a wave hangs,
 * sum_up() writes the totals. A separate benchmark times a game on a full field.
 */
#include "match.h"

#include "../defence.h"
#include "agents.h"
#include "bosses/boss.h"
#include "career/progress.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "hands.h"
#include "hunt.h"
#include "modes/clocked.h"

#include <cmath>
#include <ctime>
#include <stdexcept>

namespace {

constexpr int second = 30;
// 6 * 60 * 30 = 10800 frames.
constexpr int never = 6 * 60 * second;  // a wave that lasts so long hangs

void begin(Game& g, const Course& course) {
    g.career = career_with(course.career);
    Choice choice = course.choice;
    choice.flonkinfo = 0;
    start_run(g, choice);
    pass_frame(g);
    pass_frame(g);  // in which a track may be handed to a sender of its own
}

// The name is part of the key under which leaks are added up, so camo and plain ones of a kind are
// counted apart. A boss is never marked as a blimp as well.
Leaker described(const Instance& flonk) {
    const bool boss = World::is(flonk, Bounty);
    return {std::string(flonk.camo == 1 ? "camo " : "") + (flonk.lead == 1 ? "lead " : "") + flonk.kind->name,
            boss, !boss && World::is(flonk, Zudo_Class_Flonks)};
}

// A boss that passes the exit says nothing about how well the defence holds, so look() leaves him
// out.
bool heeds_the_exit(const Instance& flonk) {
    const BossRow* boss = find_row<BossRow>(flonk);
    return !boss || boss->at_exit != AtExit::passes;
}

class Sitting {
public:
    // Members are initialised in the order of their declaration. begin() has to have run on g
    // before the builder, rules, wave and lives_before read it, hence the comma expression; moving
    // those members up would break this.
    Sitting(Match& match, const Catalogue& tiers)
        : match(match),
          g(match.seed),
          builder((begin(g, match.course), g), tiers, match.habits, match.seed) {}

    void play() {
        match.of_waves = deciding_wave(g);
        match.first_wave = wave;
        match.waves_overlap = rules.gate != Gate::clear_track;
        match.by_the_clock = rules.gate == Gate::open;
        stock_agents(g.career, match.habits.agents);
        bring_agents(g, builder.ground);
        while (g.outcome == Outcome::open && g.frame - wave_began < never) {
            if (rules.gate == Gate::open) send_on_time();
            if (rules.gate == Gate::clear_track && cleared(g)) between_waves();
            // Where the track has to be clear first, he shops during a wave only for a boss, after
            // losing lives, or when the wave has lasted 5400 frames and more money may end it.
            if (rules.gate != Gate::clear_track || g.count(Bounty) > 0 || g.life < lives_before ||
                g.frame - wave_began > never / 2)
                shop_now_and_then();
            if (g.frame >= next_look) look();
            pass_a_frame();
        }
        sum_up();
    }

private:
    // The payout may bring a guest, whom the next wave has to wait for. He is no part of the one before.
    void between_waves() {
        // When a guest has been about, the time includes his stay, so it is not measured as a
        // wave.
        if (const int frames = g.frame - wave_began; !guest_about && frames > match.longest_frames)
            match.longest_frames = frames, match.longest_wave = wave;
        pass_a_frame();
        guest_about = !cleared(g);
        if (guest_about || g.outcome != Outcome::open) return;
        gather_fruit(g);
        // The lives lost are noted before he spends, so that the builder knows of them when it
        // chooses.
        end_wave();
        builder.spend();
        press(g, *g.first(Wave_Sender));
        wave_began = g.frame;
    }

    // The last wave is sent so that there is just time to beat it. Without a budget he is in no hurry.
    void send_on_time() {
        constexpr double to_clear = 42, at_leisure = 480, on_the_track = 15;  // seconds
        const double budget = row_of<ClockRow>(*g.first(Wave_Sender)).budget;
        // A budget of 600 at bspeed 4 leaves 600 - 42 / 2 = 579 seconds for sending.
        const double span = budget > 0 ? budget - to_clear / std::max(1.0, g.bspeed / 2) : at_leisure;
        const double gone = budget > 0 ? budget - g.time : g.time, last = rules.last_wave;
        // Half the number of waves that share the track: 60 waves in 300 seconds give 15 * 60 /
        // 300 / 2 = 1.5.
        builder.crowding = std::max(1.0, on_the_track * last / span / 2);
        // Of 81 waves, wave 41 is due at half the span with haste 1, and at a quarter of it with
        // haste 2.
        if (g.wave > last || gone < span * std::pow((g.wave - 1) / (last - 1), match.habits.haste)) return;
        if (g.wave == 1) builder.spend();
        press(g, *g.first(Wave_Sender));
    }

    void shop_now_and_then() {
        constexpr double pause = 3 * second;
        // Unchanged money since the last visit means there is nothing new to afford. The initial
        // -1 lets the first visit through.
        if (g.frame < next_shopping || g.money == money_left) return;
        builder.spend();
        next_shopping = g.frame + pause;
        money_left = g.money;
    }

    void look() {
        constexpr double at_the_exit = 0.9;
        next_look = g.frame + reaction;
        attend(g, match.habits.focus > 0 && boss_is_near());
        watch_bosses();
        const Instance* suspect = nullptr;
        double& furthest = match.furthest[std::min(wave, last_wave)];
        for (const Instance& it : g.all(Flonk)) {
            if (!heeds_the_exit(it)) continue;
            if (!World::is(it, obj_Lit_Zudo)) furthest = std::max(furthest, it.progress);
            // Past 0.9 of the way the one with the greatest bigflonk is suspected, not the
            // foremost.
            if (it.progress > at_the_exit && (!suspect || it.bigflonk > suspect->bigflonk)) suspect = &it;
        }
        if (!suspect) suspect = leading_boss(g);
        if (suspect) leaker = described(*suspect);
        // Comes last, so that running out of time overrides any flonk at the exit.
        if (g.time <= 0 && time_is_short(g)) leaker = {"overtime"};
    }

    bool boss_is_near() const {
        return std::ranges::any_of(rules.bosses, [&](const BossWave& it) { return it.wave == g.wave + 1; });
    }

    // The segments of a worm share their hit points, and what a boss has healed is not counted twice.
    void watch_bosses() {
        for (const Instance& it : g.all(Bounty)) {
            const BossRow* row = find_row<BossRow>(it);
            if (!row || !row->title) continue;
            const Health health = health_of(g, it);
            // The worst wound is kept, not a sum: a boss of 1000 brought to 400, healed to 700 and
            // hit down to 500 counts 600. Segments with a common pool share the key nobody.
            double& worst = wounds[{row->hide.pool ? nobody : it.id, health.full}];
            worst = std::max(worst, health.full - health.left);
        }
        if (match.habits.focus == 0 || g.frame < next_order) return;
        next_order = g.frame + second;
        direct_the_hunt(g, builder.ground, match.habits.focus);
    }

    void pass_a_frame() {
        const double lives = g.life;
        const int loans = loans_of_lives(g);
        pass_frame(g);
        // If a loan of lives ended in this frame, the drop is taken for its return and not for a
        // leak. Falling from 5 lives to -20 counts as 5.
        if (const double lost = lives - std::max(0.0, g.life); lost > 0 && loans_of_lives(g) >= loans) {
            match.lives_lost[std::min(wave, last_wave)] += lost;
            match.leaks[leaker] += lost;
        }
        if (rules.gate != Gate::clear_track && g.wave != wave) end_wave();
    }

    // The builder hears of the old wave, so this has to happen before wave moves on.
    void end_wave() {
        builder.note_wave(match.lives_lost[std::min(wave, last_wave)]);
        wave = static_cast<int>(g.wave);
        wave_began = g.frame;
        lives_before = g.life;
    }

    void sum_up() {
        match.end = g.outcome == Outcome::won    ? Match::won
                    : g.outcome == Outcome::lost ? Match::lost
                                                 : Match::stuck;
        // A run may count past its last wave, so the number is capped.
        match.wave = std::min<int>(wave, rules.last_wave);
        match.frames = g.frame;
        // Whoever is left on the track is to blame for a hanging wave, in place of all earlier
        // leaks.
        if (const Instance* left = g.first(Flonk); left && match.end == Match::stuck)
            match.leaks = {{described(*left), 1}};
        if (const Instance* boss = leading_boss(g))
            match.boss_left = health_of(g, *boss).left / health_of(g, *boss).full;
        for (const auto& [boss, wound] : wounds) match.harm += wound;
        if (match.end == Match::lost) match.regrets = builder.regrets();
        // Bosses may have destroyed towers since the last survey; what is invested counts those
        // that still stand.
        builder.ground.survey();
        for (const Site& site : builder.ground.built)
            match.invested[site.tower->place.family] += site.tower->cost;
        match.towers = builder.ground.towers();
        const Purse fresh;
        // What a new rank pays is taken out of the gain: after two ranks, 2 * rank_QV is deducted.
        const double ranks = g.career.rank - fresh.rank;
        match.gain = {g.career.XP - fresh.XP, g.career.QV - fresh.QV - ranks * rank_QV,
                      g.career.monkeymoney + g.wages - fresh.monkeymoney - ranks * rank_money};
    }

    Match& match;
    Game g;
    Builder builder;
    const SenderRow& rules = *rules_of_run(g);
    int wave = static_cast<int>(g.wave);
    double wave_began = 0, lives_before = g.life;
    double next_look = 0, next_shopping = 0, next_order = 0, money_left = -1;
    bool guest_about = false;
    std::map<std::pair<Id, double>, double> wounds;  // by boss and his full hit points
    Leaker leaker{"something unseen"};               // whom he last saw at the exit
};

}  // namespace

Leaker Match::worst_leaker() const {
    // Without leaks both flags are false, so lessons about bosses or blimps do not apply. Among
    // equals the first in the order of Leaker is named.
    if (leaks.empty()) return {"nobody"};
    return std::ranges::max_element(leaks, {}, [](const auto& it) { return it.second; })->first;
}

void play(Match& match, const Catalogue& tiers) { std::make_unique<Sitting>(match, tiers)->play(); }

// Measures processor time, setup included. The limit is 90 * 10800 = 972000 frames in all, and a
// hang or a defeat throws, so no time is returned for a run that failed.
double seconds_of_a_full_field() {
    const std::clock_t start = std::clock();
    Game g;
    begin(g, standard_game(1, Unlocked::everything));
    build(g, g.count(Block));
    for (int frame = 0; g.outcome == Outcome::open; frame++) {
        if (frame > last_wave * never) throw std::runtime_error("A wave never ends against a full field");
        if (cleared(g)) press(g, *g.first(Wave_Sender));
        if (frame % reaction == 0) attend(g);
        pass_frame(g);
    }
    if (g.outcome == Outcome::lost) throw std::runtime_error("A full field of towers loses");
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}
