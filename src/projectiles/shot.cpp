/*
 * Turns a row of numbers and hooks into a kind whose handlers read that row back from each
 * instance. `shot` stores the row and wires it up: `begin` loads the instance and starts its
 * alarms, `live` moves and shows it in each frame, the clocks throw or run something at intervals,
 * and `touch` deals with enemies after contact. Numbers that may differ between two shots are
 * copied into the instance, while the row is shared and stays constant. A shot ends by time, spent
 * pierce, the edge or a burst, and its thrower's data is still read after it has been destroyed.
 */
#include "projectiles/shot.h"

#include "core/kinds.h"
#include "core/status.h"
#include "enemies/damage.h"
#include "projectiles/shared.h"
#include "projectiles/shot_look.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <deque>
#include <string>

namespace {

const ShotRow& row(const Instance& shot) { return row_of<ShotRow>(shot); }

// Lifetime and first clock share alarms 0 and 1: whichever the timer does not take goes to the
// clock. So `timer` must be 0 or 1.
int clock_alarm(const ShotRow& rules) { return 1 - rules.timer; }
constexpr int second_clock_alarm = 2;

// --- its beginning

void load(Instance& shot, const ShotRow& start) {
    // These are copies because they change or differ per shot: a hit uses up `PP` on the instance,
    // and the row must stay as it is for the others.
    shot.LP = start.LP;
    shot.PP = start.PP;
    shot.leadpop = start.leadpop;
    shot.camopop = start.camopop;
    shot.shieldpop = start.shieldpop;
    shot.armourpop = start.armourpop;
    shot.shellpop = start.shellpop;
    shot.gluepotency = start.gluepotency;
    shot.corrosionpotency = start.corrosionpotency;
    shot.potency = start.potency;
    shot.juggle = start.juggle;
}

void dress(Game& g, Instance& shot, const ShotRow& start) {
    shot.xscale = shot.yscale = start.scale;
    shot.tint = start.tint;
    shot.jolt = g.frame;
    shot.frame_speed = start.frame_speed;
    if (start.faces == Faces::anywhere) shot.angle = g.dice.below(360);
}

void wind_up(Game& g, Instance& shot, const ShotRow& start) {
    // Zero means that an alarm is not set at all. A clock with an `every` but no `first` would
    // therefore never start.
    if (start.lifetime > 0) g.set(shot, start.timer, start.lifetime);
    if (start.clock.first > 0) g.set(shot, clock_alarm(start), start.clock.first);
    if (start.second_clock.first > 0) g.set(shot, second_clock_alarm, start.second_clock.first);
}

void set_off(Game& g, Instance& shot, const ShotRow& start) {
    shot.speed = start.speed;
    shot.friction = start.friction;
    if (start.to_pointer.speed == 0) return;
    // Without an enemy on the field there is nothing to aim for, and the shot is taken back at
    // once.
    if (g.count(Flonk) == 0) return g.destroy(shot);
    aim_at_pointer(g, shot, start.to_pointer.speed, start.to_pointer.spread);
}

void begin(Game& g, Instance& shot) {
    const ShotRow& start = row(shot);
    load(shot, start);
    dress(g, shot, start);
    wind_up(g, shot, start);
    set_off(g, shot, start);
    if (start.sound) g.sound(start.sound);
    // Last, so that the hook finds the numbers, alarms and speed in place and can change them.
    if (start.born) start.born(g, shot);
}

// --- every frame

void home_in(Game& g, Instance& shot, const Homing& homes) {
    // `Prey::first` ignores the chosen target, `Prey::target` accepts nothing else, and otherwise
    // the first flonk stands in when the target is gone. With no prey, or none near enough, the
    // course stays as it is.
    const Instance* prey = homes.prey == Prey::first ? nullptr : g.find(shot.target);
    if (!prey && homes.prey != Prey::target) prey = g.first(Flonk);
    if (prey && (homes.within == no_limit || gap(shot, *prey) < homes.within))
        g.head_for(shot, prey->x, prey->y, homes.speed);
}

void steer(Game& g, Instance& shot, const ShotRow& rules) {
    if (rules.homes.speed > 0) home_in(g, shot, rules.homes);
    shot.direction += rules.turns;
    // With `times` 0.9 and `plus` 1, a speed of 20 becomes 19 and then 18.1, settling towards 10.
    shot.speed = shot.speed * rules.pace.times + rules.pace.plus;
}

void grow(Instance& shot, const Growth& grows) {
    // Shots that do not grow must leave here, or the limit below would cut their scale down to
    // `up_to`. `by` adds a fixed step, `share` a part of what is missing: at 0.5, with a share of
    // 0.1 and a limit of 1, the scale becomes 0.55.
    if (grows.by == 0 && grows.share == 0) return;
    for (double* scale : {&shot.xscale, &shot.yscale})
        *scale = std::min(grows.up_to, *scale + grows.by + grows.share * (grows.up_to - *scale));
}

// The first frame shows the fullest pile, the last one what is nearly used up.
void show_wear(Instance& pile, double wears) {
    // With 5 frames and `wears` 10, a PP of 50 gives frame 0, 35 gives 5 - 4 = 1 and 5 gives 4. A
    // pile with more than 50 would come out negative and is held at 0.
    pile.frame = std::max(0.0, pile.sprite->frames - std::ceil(pile.PP / wears));
}

void show(Instance& shot, const ShotRow& rules) {
    if (rules.spins != 0)
        shot.angle += rules.spins;
    else if (rules.faces == Faces::ahead)
        shot.angle = shot.direction;
    // Stops on the last picture before it would wrap: with 8 frames at speed 1 that happens at
    // frame 7.
    if (rules.plays_once && shot.frame + shot.frame_speed >= shot.sprite->frames) shot.frame_speed = 0;
    // At zero pierce the sum would point past the last frame, so an empty pile keeps the picture
    // it had.
    if (rules.wears > 0 && shot.PP > 0) show_wear(shot, rules.wears);
    if (rules.girth.each > 0) shot.xscale = shot.yscale = rules.girth.base + rules.girth.each * shot.PP;
    grow(shot, rules.grows);
}

bool spent_in_flight(const Instance& shot, Spent rule) {
    // `waits` and `stays` are left out. A shot of the `ends_below_one` sort with 0.5 pierce left
    // also flies on until its next touch.
    return shot.PP <= 0 && (rule == Spent::ends || rule == Spent::ends_below_one);
}

void live(Game& g, Instance& shot) {
    const ShotRow& rules = row(shot);
    if (rules.fly) rules.fly(g, shot);
    // The hook may have destroyed the shot, and what follows must not steer it or make it throw.
    if (!shot.alive) return;
    steer(g, shot, rules);
    show(shot, rules);
    feed_fire(g, shot);
    if (rules.splits.within > 0 && g.any_within(Flonk, shot, rules.splits.within)) {
        g.destroy(shot);
        throw_shots(g, shot, rules.splits.into);
    }
    if (spent_in_flight(shot, rules.spent)) g.destroy(shot);
}

// --- now and then

void strike(Game& g, Instance& shot, const Clock& clock, int alarm) {
    // The alarm is set again before anything is thrown or run, so `run` can still change it. With
    // `every` at 0 the clock strikes once.
    if (clock.every > 0) g.set(shot, alarm, clock.every);
    throw_shots(g, shot, clock.throws);
    if (clock.run) clock.run(g, shot);
}
void strike_clock(Game& g, Instance& shot) { strike(g, shot, row(shot).clock, clock_alarm(row(shot))); }
void strike_second_clock(Game& g, Instance& shot) {
    strike(g, shot, row(shot).second_clock, second_clock_alarm);
}

struct Weaving {
    double side = 1;
};
void change_side(Game&, Instance& shot) { own<Weaving>(shot).side *= -1; }
void swerve(Game&, Instance& shot) { shot.direction += own<Weaving>(shot).side * row(shot).weaves.accel; }

// One clock turns it, the other changes the side. Its first swing is a short one, so that it keeps close to
// the line it was thrown along.
ShotRow with_weave(ShotRow rules) {
    // A weaving row loses any clocks of its own, since both are taken for the weave. With `accel`
    // 4 the direction changes by 4 a frame, and by -4 once the side has changed.
    if (rules.weaves.accel == 0) return rules;
    rules.clock = {.first = 3, .every = rules.weaves.flip, .run = change_side};
    rules.second_clock = {.first = 1, .every = 1, .run = swerve};
    return rules;
}

// --- what it meets

bool bursts(const ShotRow& rules, Bursts when) {
    // `Bursts::always` is not answered here: such kinds throw their burst from the destroy
    // handler, and a yes would throw it twice.
    return !rules.burst.empty() && (rules.bursts == when || rules.bursts == Bursts::either);
}

bool spent_on_touch(const Instance& shot, Spent rule) {
    // With 0.5 pierce left, an `ends_below_one` shot stops here while an `ends` shot goes on.
    // `waits` ends here as well, though not in flight.
    return rule == Spent::ends_below_one ? shot.PP < 1 : rule != Spent::stays && shot.PP <= 0;
}

struct LastSearch {
    // No frame has the number -1, so the first question always leads to a search.
    double frame = -1, x = 0, y = 0;
    Id youngest = nobody, found = nobody;
};

// In a heap it touches hundreds in one frame. It looks again only where it could find somebody else.
void retarget(Game& g, Instance& shot, double reach) {
    LastSearch& last = own<LastSearch>(shot);
    const Instance* found = g.find(last.found);
    // The old answer holds in the same frame and place as long as no younger flonk has appeared
    // and the one found still exists and is unhit. Finding nobody is an answer too, and is kept on
    // the same terms.
    const bool holds = last.frame == g.frame && last.x == shot.x && last.y == shot.y &&
                       last.youngest == g.youngest(Flonk) &&
                       (last.found == nobody || (found && !has_hit(shot, *found)));
    if (!holds) {
        found = unhit_enemy(g, shot, reach);
        last = {g.frame, shot.x, shot.y, g.youngest(Flonk), found ? found->id : nobody};
    }
    shot.target = last.found;
}

void touch(Game& g, Instance& shot, Instance& flonk) {
    const ShotRow& rules = row(shot);
    // The affliction comes before the hook and the burst, so it is laid on while the shot is still
    // whole. Pierce is tested last and sees what the hook has taken, as the clouds that turn
    // enemies rely on.
    afflict(g, shot, flonk, rules.afflicts);
    if (rules.retargets > 0) retarget(g, shot, rules.retargets);
    if (rules.touch) rules.touch(g, shot, flonk);
    if (bursts(rules, Bursts::on_touch)) burst_now(g, shot);
    if (spent_on_touch(shot, rules.spent)) g.destroy(shot);
}

void run_into_wall(Game& g, Instance& shot, Instance& wall) {
    switch (row(shot).wall) {
        case AtWall::nothing:
            return;
        case AtWall::bounce:
            return rebound(g, shot);
        case AtWall::jump:
            return jump_anywhere(g, shot);
        case AtWall::push:
            return push_away(g, shot, wall);
    }
}

// While it slides it makes the piece look crowded, so that the next pile is thrown elsewhere.
void land(Game&, Instance& pile, Instance& road) {
    constexpr double crowding = 6;
    // Contact with the road goes on after the pile has stopped; without this test it would add
    // crowding for as long as it lies there.
    if (pile.speed <= 0) return;
    road.spike += crowding;
    pile.friction = row(pile).lands;
}

// --- its end

void leave_burst(Game& g, Instance& shot) { throw_shots(g, shot, row(shot).burst); }

void run_out_of_time(Game& g, Instance& shot) {
    const ShotRow& rules = row(shot);
    if (rules.over) rules.over(g, shot);
    // The hook runs first and may still move the shot; the burst then appears at its new place.
    if (bursts(rules, Bursts::when_over)) leave_burst(g, shot);
    g.destroy(shot);
}

// The wall along the top lies outside the room, and a fast shot is there before it has touched it.
void bounce_or_end(Game& g, Instance& shot) {
    Point outside{shot.x, shot.y};
    rebound(g, shot);
    // `rebound` leaves the place untouched when there was no bounce. The shot has then left the
    // room for good.
    if (shot.x == outside.x && shot.y == outside.y) g.destroy(shot);
}

// Comes in again on the other side.
void go_round(Game& g, Instance& shot) {
    Box box = bounds(shot);
    double across = g.width() + box.width, down = g.height() + box.height;
    double right = std::cos(radians(shot.direction)), up = std::sin(radians(shot.direction));
    Point place{shot.x, shot.y};
    // In a room 800 wide, a box 20 wide at 801 moves by 820 to -19, with its front edge just
    // inside. The direction is asked as well, so that a shot leaving the screen is moved but one
    // on its way in is not sent back.
    if (box.x > g.width() && right > 0) place.x -= across;
    if (box.x + box.width < 0 && right < 0) place.x += across;
    if (box.y > g.height() && up < 0) place.y -= down;
    if (box.y + box.height < 0 && up > 0) place.y += down;
    jump_to(shot, place);
}

// --- how a row becomes a kind

bool acts_on_touch(const ShotRow& rules) {
    return rules.touch || rules.retargets > 0 || rules.afflicts.what || bursts(rules, Bursts::on_touch);
}

// Only those that it has a use for: each costs time in every frame.
std::vector<Contact> contacts_of(const ShotRow& rules) {
    std::vector<Contact> all = rules.meets;
    if (acts_on_touch(rules) || rules.spent != Spent::stays)
        all.push_back({&Flonk, touch, !acts_on_touch(rules) && rules.spent == Spent::ends});
    if (rules.wall != AtWall::nothing) all.push_back({&Wall, run_into_wall});
    if (rules.lands > 0) all.push_back({&Path, land});
    return all;
}

Event at_edge(const ShotRow& rules) {
    if (rules.edge == AtEdge::flies_on) return nullptr;
    if (rules.edge == AtEdge::wraps) return go_round;
    // Only bouncing shots get a second chance at the edge; the rest end there.
    return rules.wall == AtWall::bounce ? bounce_or_end : end_now;
}

}  // namespace

// The kind holds a bare pointer to these characters, so the string has to be kept. "Grape" gives
// "Grape_Spr".
const char* picture_name(const char* kind) { return kept(std::string(kind) + "_Spr").c_str(); }

const Sprite& sprite_for(const char* kind, const Picture& it) {
    // A deque does not move its elements when it grows at the end, so the sprites handed out
    // before stay valid. Being local, it is also ready when kinds in other files are built at
    // start-up.
    static std::deque<Sprite> sprites;
    return sprites.emplace_back(it.name ? it.name : picture_name(kind), it.width, it.height, it.shape,
                                it.frames, it.origin_x);
}

Kind shot(const char* name, const Kind* parent, const Picture& picture, const ShotRow& numbers) {
    const ShotRow woven = with_weave(numbers);
    // The weave goes in before the row is kept: the handlers read this stored row later, and its
    // clocks must be in it.
    const ShotRow& rules = kept(woven);
    return {.name = name,
            .parent = parent,
            .sprite = &sprite_for(name, picture),
            .depth = rules.depth,
            .create = begin,
            .destroy = rules.bursts == Bursts::always ? leave_burst : nullptr,
            .alarm = alarms({{rules.timer, rules.tireless ? nullptr : run_out_of_time},
                             {clock_alarm(rules), strike_clock},
                             {second_clock_alarm, strike_second_clock}}),
            .step = live,
            .outside = at_edge(rules),
            .contacts = contacts_of(rules),
            .press = rules.press,
            .draw = draw_shot,
            .rows = {&rules, &kept(Carrier{rules.timer, rules.faces == Faces::ahead})}};
}

Kind harmless(const char* name, const Picture& picture, ShotRow row) {
    // Overrides whatever rule the row has. Contact with flonks is then wired only if the row has
    // something to do on touch.
    row.spent = Spent::stays;
    return shot(name, nullptr, picture, row);
}

static Kind area(const char* name, double across, ShotRow row, Spent spent) {
    constexpr int frames = 8;
    // Zero counts as not given in this row and the next, so an area cannot ask for a `shieldpop`
    // or a `frame_speed` of 0.
    if (row.shieldpop == 0) row.shieldpop = -1;
    if (row.frame_speed == 0) row.frame_speed = 1;
    row.plays_once = true;
    row.timer = 1;
    row.spent = spent;
    return shot(name, &Projectile, disc(across, frames), row);
}
Kind explosion(const char* name, double across, ShotRow row) { return area(name, across, row, Spent::stays); }
Kind splash(const char* name, double across, ShotRow row) {
    return area(name, across, row, Spent::ends_below_one);
}

void burst_now(Game& g, Instance& shot) {
    // Not for a kind with `Bursts::always`: its destroy handler throws the burst already, and the
    // next line would throw it again.
    g.destroy(shot);
    leave_burst(g, shot);
}

// Some hide though no tower overlooks them. Ice that could not hurt them would hold them for ever.
static bool is_hidden(const Instance& flonk) {
    const Intake* intake = find_row<Intake>(flonk);
    return World::is(flonk, Camo) || (intake && intake->guard == Guard::camo);
}

void afflict(Game& g, const Instance& shot, Instance& flonk, const Affliction& it) {
    // `PP_before` must exceed `above`, so an equal value is not enough. The dice come last and are
    // not rolled for shots that fail the other tests.
    if (!it.what || g.PP_before <= it.above || !g.dice.one_in(it.one_in)) return;
    const bool hidden = it.on_camo > 0 && is_hidden(flonk);
    // Where `on_camo` is 0, a hidden flonk counts as an ordinary one and gets `value`, whether or
    // not the shot can pop it.
    if (hidden && shot.camopop <= 0) return;
    if (it.what == &status::stun && shot.impact != 1) return;
    lay_on(g, flonk, *it.what, hidden ? it.on_camo : it.value, it.frames);
}
