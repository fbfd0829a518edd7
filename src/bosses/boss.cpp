// What all bosses share: their birth, their timers, how they are hurt and what they do at the exit.
#include "bosses/boss.h"

#include "core/intruders.h"
#include "core/kinds.h"
#include "core/music.h"
#include "enemies/exit.h"
#include "enemies/illnesses.h"
#include "enemies/pops.h"

#include <algorithm>
#include <stdexcept>

namespace {

// --- life

double base_hitpoints(const Game& g, const BossRow& row) {
    // Tiers count from 1, so tier 2 takes the second entry. Tier 0, a tier beyond the list or a
    // row without a family falls back to the row's plain hitpoints.
    const std::size_t played = row.family ? static_cast<std::size_t>(g.tier(*row.family)) : 0;
    return played >= 1 && played <= row.hitpoints_by_tier.size() ? row.hitpoints_by_tier[played - 1]
                                                                 : row.hitpoints;
}

void be_born(Game& g, Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    // A row without a code of its own must name a family, as the number is then derived from it.
    boss.bigflonk = row.code > 0 ? row.code : smallest_boss + career_number(*row.family);
    give_hitpoints(boss, base_hitpoints(g, row) * (row.tough ? g.bpower : 1));
    boss.dmgpower = row.dmgpower;
    boss.fast = row.speed * (row.hurried ? g.bspeed : 1);
    boss.frame = row.frame;
    boss.xscale = boss.yscale = row.scale;
    own<Tempo>(boss).spawnspeed = row.spawnspeed;
    // Timer n of the row gets alarm `first_timer` + n, the same slot that `ring<n>` sets again.
    for (int alarm = first_timer; const Timer& timer : row.timers) g.set(boss, alarm++, timer.first);
    bring_music(boss);
    if (row.motion.sets_out) row.motion.sets_out(g, boss);
    // Runs after the common part and the motion, so a row can still change what they have set.
    if (row.born) row.born(g, boss);
    make_entrance(g, boss);
}

void live(Game& g, Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    // Taken back to white before the row's own code runs, so a tint that `every_frame` gives has
    // to be given anew each frame.
    boss.tint = 0xffffff;
    if (row.motion.moves) row.motion.moves(g, boss);
    // Has to follow the motion, which may just have changed the direction.
    if (row.facing == Facing::ahead) boss.angle = boss.direction;
    if (row.every_frame) row.every_frame(g, boss);
}

void end_frame(Game& g, Instance& boss) {
    Flonk.end_step(g, boss);
    if (const Event own = row_of<BossRow>(boss).at_frames_end) own(g, boss);
}

void fall(Game& g, Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    // A boss can also be destroyed with hitpoints left; then this exit is skipped, but `ends` and
    // `defeat` still run.
    if (health_of(g, boss).left < 1) make_exit(g, boss);
    if (row.ends) row.ends(g, boss);
    defeat(g, boss);
}

// Alarm events are plain functions and are not told which alarm rang, so each slot gets its own
// copy with the number built in.
template <int number>
void ring(Game& g, Instance& boss) {
    const Timer& timer = row_of<BossRow>(boss).timers[number];
    double pause = timer.pause ? timer.pause(boss) : timer.every;
    if (timer.up_to > 0) pause += g.dice.below(timer.up_to);
    // The speed is raised first and then divides: with a speed of 1 and 0.1 to add, a pause of 100
    // becomes about 91, then about 83.
    if (timer.quickens > 0) pause /= own<Tempo>(boss).spawnspeed += timer.quickens;
    // Set before the timer runs, so that its code can still choose another pause. A pause of zero
    // lets the timer ring once and no more.
    if (pause > 0) g.set(boss, first_timer + number, pause);
    timer.run(g, boss);
}
constexpr Event rings[] = {ring<0>, ring<1>, ring<2>, ring<3>, ring<4>, ring<5>};

// --- blows

Instance* shared_pool(const Game& g, const Instance& boss) {
    // Null when the row names no pool or when none of that kind is in the game; the boss then
    // lives on its own hitpoints.
    const Kind* pool = row_of<BossRow>(boss).hide.pool;
    return pool ? g.first(*pool) : nullptr;
}

double& hitpoints_of(const Game& g, Instance& boss) {
    Instance* shared = shared_pool(g, boss);
    return (shared ? *shared : boss).hitpoints;
}

void die_if_empty(Game& g, Instance& boss, double hitpoints) {
    // Half a hitpoint keeps a boss alive if it dies at zero; any other falls as soon as less than
    // one is left.
    if (row_of<BossRow>(boss).hide.dies == Dies::at_zero ? hitpoints <= 0 : hitpoints < 1) g.destroy(boss);
}

bool pierces(Game& g, const Hide& hide, Instance& shot, const Blow& blow) {
    if (hide.lead && !gets_through(g, Guard::lead, shot, blow)) return false;
    if (hide.camo && !gets_through(g, Guard::camo, shot, blow)) return false;
    // With a pierce of 3, a shot with 2 PP is destroyed without effect, while one with 3 gets in
    // and pays all 3 in `take_blow`.
    if (hide.pierce <= 1 || shot.PP >= hide.pierce) return true;
    clink(g);
    g.destroy(shot);
    return false;
}

void take_blow(Game& g, Instance& boss, Instance& shot, const Blow& blow) {
    const BossRow& row = row_of<BossRow>(boss);
    if (!pierces(g, row.hide, shot, blow)) return;
    const bool spikes = blow.cause == Cause::spikes;
    const Channel& channel = spikes ? row.hide.spikes : row.hide.shots;
    // A reference, since the blow has to wear down the shared pool itself where there is one.
    double& hitpoints = hitpoints_of(g, boss);
    if (spikes || lands(boss, shot, blow)) {
        // At a force of 0.25, a shot with 2 LP and a bonus of 1 adds 0.75 to the channel's extra.
        // The money below counts the LP without the bonus.
        const double carried = shot.LP + (channel.bonus ? shot.*channel.bonus : 0);
        wear_down(g, boss, shot, blow, hitpoints, channel.extra + blow.force * carried);
        shot.PP -= row.hide.pierce;
        g.money += channel.pays * shot.LP;
    }
    // From here on it does not matter whether the blow landed: getting through the hide is enough
    // to use up the shot and to call `struck`.
    if (channel.absorbs && shot.shieldpop >= 0) g.destroy(shot);
    if (row.struck) row.struck(g, boss, spikes);
    die_if_empty(g, boss, hitpoints);
}

constexpr Intake intake{.pool = &Layers::hitpoints,
                        .spikes = {.cause = Cause::spikes, .force = 0.25, .once = false},
                        .ends = [](Game& g, Instance& boss, const Blow&) { g.destroy(boss); },
                        .own = take_blow};

void be_glued(Game& g, Instance& boss, Instance& glob) {
    const bool taken = take_glue(g, boss, glob);
    // Bosses whose glue adds take the corrosion even from a glob that did not stick. For the
    // others it replaces the old value, and only if the glue was taken.
    if (row_of<BossRow>(boss).hide.glue == Hide::adds) return take_corrosion(g, boss, glob);
    if (!taken) return;
    boss.corrosion = glob.corrosionpotency;
    restart_corrosion(g, boss);
}

void corrode(Game& g, Instance& boss) {
    // Corrosion too weak for this hide does no harm and also stops here, because the alarm is not
    // set again.
    if (boss.corrosion < row_of<BossRow>(boss).hide.corrodes_from) return;
    restart_corrosion(g, boss, {.frames = 120});
    boss.hitpoints -= 1;
    die_if_spent(g, boss);
}

void shed_glue(Game&, Instance& boss) { boss.glue = 0; }

// --- the exit

constexpr Toll lap_toll{
    .lives = [](const Instance& boss) { return boss.dmgpower; }, .anywhere = false, .stays = true};

void lap(Game& g, Instance& boss, Instance&) {
    // Touching the exit counts for nothing while the boss is headed elsewhere.
    if (!is_bound_for_exit(boss)) return;
    const BossRow& row = row_of<BossRow>(boss);
    start_lap(g, boss);
    // `lap_toll` charges this value, so laps grow dearer: from 10 with 5 added, it stands at 15
    // after one lap and 20 after two.
    boss.dmgpower += row.dearer;
    if (row.lapped) row.lapped(g, boss);
}

const Toll& toll_of(AtExit rule) {
    switch (rule) {
        case AtExit::laps:
            return lap_toll;
        case AtExit::presses:
            return boss_toll;
        case AtExit::leaves:
            return minion_toll;
        case AtExit::passes:
            break;
    }
    return no_toll;
}

AlarmEvents alarms_of(const char* name, const BossRow& row) {
    // Each timer needs a ready-made `ring`; one too many would be copied from beyond the end of
    // the array.
    if (row.timers.size() > std::size(rings)) throw std::logic_error(std::string(name) + ": too many timers");
    AlarmEvents all = row.alarm;
    if (row.motion.turns) all[turning] = row.motion.turns;
    // Copied last, so timers win over an alarm of the row that uses the same slot.
    std::copy_n(rings, row.timers.size(), all.begin() + first_timer);
    return all;
}

}  // namespace

// What ends the distraction of a flonk ends the glue of a boss.
const Kind Bounty{.name = "Bounty",
                  .parent = &Flonk,
                  .groups = {&Normal},
                  .depth = boss_depth,
                  .alarm = flonk_alarms({{timer::corrosion, corrode}, {timer::distraction, shed_glue}}),
                  .contacts = {{&Projectile, take_shot}, {&Spike_Proj, take_spikes}, {&Glue_Glob, be_glued}},
                  .rows = {&intake}};

Kind boss(const char* name, const BossRow& row, std::vector<AnyRow> more) {
    std::vector<Contact> contacts = row.meets;
    if (row.at_exit == AtExit::laps) contacts.push_back({&End, lap});
    // The rows are reached by address as long as the kind exists, so the boss row is passed
    // through `kept` first.
    more.insert(more.end(), {&kept(row), &toll_of(row.at_exit)});
    return {.name = name,
            .parent = &Bounty,
            .groups = row.groups,
            .sprite = &row.sprite,
            .create = be_born,
            .destroy = fall,
            .alarm = alarms_of(name, row),
            .step = live,
            .end_step = end_frame,
            .contacts = contacts,
            .draw = row.draw ? row.draw : draw_boss,
            .rows = more};
}

void die_if_spent(Game& g, Instance& boss) { die_if_empty(g, boss, boss.hitpoints); }

void bring_music(Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    // A boss without a title brings no tune, even if its row names a theme.
    own<Anthem>(boss).tune = !row.title ? nullptr : row.theme ? row.theme : boss_tune;
}

// Sets both, so the boss starts at full health and `maxpoints` keeps the measure for it.
void give_hitpoints(Instance& boss, double hitpoints) { boss.hitpoints = boss.maxpoints = hitpoints; }

void take_lives_afar(Game& g, double lives, double insured) {
    if (g.outcome == Outcome::lost) return;
    g.life -= lives;
    if (const Instance* boss = leading_boss(g)) blame(g, *boss, lives);
    if (lives >= 1) g.sound("Life_Lost");
    if (insured < 1) return;
    // Must be filled in before the loop: the farms are handed nothing but the game and themselves,
    // and can learn of the loss from here.
    g.leak = {.ouch = insured, .singly = true};
    for (Instance& farm : g.all(Life_Insurance)) farm.species->life_lost(g, farm);
}

Health health_of(const Game& g, const Instance& boss) {
    const Instance* shared = shared_pool(g, boss);
    const Instance& pool = shared ? *shared : boss;
    // An overkill shows as 0 left instead of a negative number.
    return {std::max(0.0, pool.hitpoints), pool.maxpoints};
}

const Instance* leading_boss(const Game& g) {
    const Instance* leader = nullptr;
    for (const Instance& it : g.all(Bounty)) {
        // Not everything under Bounty need have a boss row, so this asks and may get null. On
        // equal tiers the first one found stays the leader.
        const BossRow* row = find_row<BossRow>(it);
        if (row && row->title && (!leader || row->tier > row_of<BossRow>(*leader).tier)) leader = &it;
    }
    return leader;
}
