// The clowns cross the field and stop half way for a trick or two. They take no lives themselves.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/attacks.h"
#include "enemies/offspring.h"

namespace {

// Puts together the clown bosses, each from a row of common boss values and an Act of its own
// numbers. A clown comes on, turns at the edge for its next crossing, and at the alarm for its
// stop stands still and performs one trick drawn by chance. The alarm set at that stop leads
// either to an encore, which draws again, or straight to moving on. The Act is shared by a whole
// kind, while Showing belongs to the single clown and tells its tricks which of the two
// performances is running.
constexpr int encore = 2, moving_on = 3;  // its alarms, besides those of its crossing

// One throw, as juggle reads it. Left empty it throws nothing, since number is 0.
struct Balls {
    int number = 0;
    double speed = 0, faster = 0;  // up to so much, by chance
    double shield = 0;
    double potency = 0, by_speed = 0;
    double rank = 0.5;  // for the towers
    const Sprite* sprite = nullptr;
};

struct Act {
    double enters, faster;  // its first speed, and what each turn adds to the later ones
    double pause;           // after a trick: the time in which it would fly so many pixels
    bool encores = false;
    // Listing a trick twice doubles its chance: {stars, stars, jump_ahead} throws stars two times
    // in three. The list must not be empty, because perform picks from it without a check.
    std::vector<Event> tricks;  // each as likely as the next
    Balls stars, bombs = {};
    double relents = 0;  // the chance that the lanes are the track's own again before the encore
};

// Written before the trick runs, at the first stop and again at the encore, so that a trick can
// ask which one it is in.
struct Showing {
    bool encore = false;
};

// --- the tricks

constexpr double ball_code = 50;

// Each ball draws its own direction and speed. The speed has to be set first, because potency and
// friction are worked out from it.
void juggle(Game& g, Instance& clown, const Kind& kind, const Balls& balls) {
    for (int n = 0; n < balls.number; n++) {
        Instance& ball = let_fly(g, clown, kind, ball_code, balls.shield);
        ball.direction = g.dice.below(360);
        ball.speed = balls.speed + g.dice.below(balls.faster);
        // With potency 0, by_speed 6 and a drawn speed of 1.5 the ball gets 9, so faster balls are
        // also the stronger ones.
        ball.potency = balls.potency + balls.by_speed * ball.speed;
        ball.progress = balls.rank;
        if (balls.sprite) ball.sprite = balls.sprite;
        // Friction in proportion to the speed slows quick and slow bombs alike: 0.02 for one
        // thrown at 6, 0.01 for one at 3.
        if (g.is(ball, Bomb_Ball)) ball.friction = ball.speed / 300;
    }
}

void stars(Game& g, Instance& clown) { juggle(g, clown, Star_Ball, row_of<Act>(clown).stars); }

void bombs(Game& g, Instance& clown) {
    // This is a copy because the row serves every clown of the kind, and the encore may change the
    // rank for this one throw only.
    Balls balls = row_of<Act>(clown).bombs;
    if (own<Showing>(clown).encore) balls.rank = 0;
    juggle(g, clown, Bomb_Ball, balls);
}

// Four at the first stop and three in the encore. They start at a speed of 1 to 2, which by_speed
// turns into a potency of 6 to 12.
void hungry_ones(Game& g, Instance& clown) {
    const int number = own<Showing>(clown).encore ? 3 : 4;
    juggle(g, clown, Hungry_Hungry_Flonk,
           {.number = number, .speed = 1, .faster = 1, .shield = 999, .by_speed = 6, .rank = 0.9});
}

// Makes one for each Varada, 48 to its left, wherever the clown stands. With none on the field the
// trick has no effect.
void terrors(Game& g, Instance&) {
    for (const Instance& tower : g.all(Varada)) {
        Instance& terror = g.create(Monkey_Terror, tower.x - 48, tower.y);
        give_code(terror, ball_code);
        terror.shield = terror.maxshield = 400;
    }
}

void jump_ahead(Game& g, Instance&) { push_flonks(g, {.one_in = 10, .colour = 0xffff00}); }

void switch_track(Game& g, Instance& clown) {
    mislead(g);
    scatter_sparks(g, {clown.x, clown.y}, {12, 9, 0xff0000, 12});
}

// In a rush the trick can still be drawn but does nothing, so the clown just stands there for that
// performance.
void switch_unless_rush(Game& g, Instance& clown) {
    if (!in_rush(g)) switch_track(g, clown);
}

// --- the show

void perform(Game& g, Instance& clown) {
    const std::vector<Event>& tricks = row_of<Act>(clown).tricks;
    // Callers that need the old speed must read it before this point; stop_and_perform divides by
    // it.
    clown.speed = 0;
    tricks[g.dice.whole_below(static_cast<int>(tricks.size()))](g, clown);
}

void come_on(Game& g, Instance& clown) { enter_without_stop(g, clown, row_of<Act>(clown).enters); }

void turn(Game& g, Instance& clown) {
    turn_for_a_stop(g, clown, row_of<Act>(clown).faster, {.top = 48, .span = 408});
}

void stop_and_perform(Game& g, Instance& clown) {
    const Act& act = row_of<Act>(clown);
    // The wait is the pause divided by a speed, so quicker clowns stand still for less time: 240
    // at speed 4 gives 60, at 4.8 it gives 50. Without an encore the divisor is the current speed,
    // which perform is about to set to 0, so this line has to come first.
    g.set(clown, act.encores ? encore : moving_on, act.pause / (act.encores ? clown.fast : clown.speed));
    own<Showing>(clown).encore = false;
    // This comes before perform because the trick drawn may be switch_track, and going back to the
    // track's own lanes afterwards would undo it.
    if (g.is(clown, Misleader)) take_lanes_from(g, g.track);
    perform(g, clown);
}

// By now the clown's own speed is 0 from the first trick, so the wait is taken from fast instead:
// 180 at 4.5 gives 40.
void give_encore(Game& g, Instance& clown) {
    const Act& act = row_of<Act>(clown);
    g.set(clown, moving_on, act.pause / clown.fast);
    own<Showing>(clown).encore = true;
    // The draw lies below 1, so relents 0 keeps the lanes as they are, 1 restores them at each
    // encore, and 1.0 / 8 does so about once in eight.
    if (g.dice.below(1) < act.relents) take_lanes_from(g, g.track);
    perform(g, clown);
}

// Family, motion, alarms, announcements and defeat are overwritten here, whatever the row says
// about them. The act usually arrives as a temporary, so the Kind points at what kept returns and
// not at the argument.
Kind clown(const char* name, BossRow row, const Act& act) {
    row.family = Boss::clown;
    row.motion = {.sets_out = come_on, .turns = turn};
    row.alarm = alarms({{stopping, stop_and_perform}, {encore, give_encore}, {moving_on, leave_stop}});
    row.announces = {stopping, encore};
    row.defeat = {.decides = Defeat::its_tier};
    return boss(name, row, {&kept(act)});
}

const Sprite Clown_Spr = boss_sprite("Clown_Spr", 72), Joker_Spr = boss_sprite("Joker_Spr", 78);
const Sprite Demon_Clown_Spr = boss_sprite("Demon_Clown_Spr", 84);
const Sprite Dread_Clown_Spr = boss_sprite("Dread_Clown_Spr", 92);
const Sprite Trickster_God_Spr = boss_sprite("Trickster_God_Spr", 72);
const Sprite Demon_Ball_spr = boss_sprite("Demon_Ball_spr", 38);

constexpr Balls plain_stars{.number = 8, .speed = 2, .faster = 7, .shield = 60};
constexpr Balls plain_bombs{.number = 6, .speed = 2, .faster = 7, .shield = 70};

}  // namespace

// The one clown here outside the Misleader group. It has no switch among its tricks, so its stops
// have no lanes to restore.
const Kind Clown_Flonk = clown("Clown_Flonk",
                               {.tier = 1,
                                .title = "boss_clown",
                                .sprite = Clown_Spr,
                                .hitpoints = 5000,
                                .hitpoints_by_tier = {5000, 2500, 4000, 5000, 3000},
                                .speed = 3.8},
                               {.enters = 3,
                                .faster = 0.06,
                                .pause = 240,
                                .tricks = {stars, stars, jump_ahead},
                                .stars = {.number = 6, .speed = 1.5, .faster = 5, .shield = 40}});

const Kind Joker_Flonk = clown("Joker_Flonk",
                               {.tier = 2,
                                .title = "boss_joker",
                                .sprite = Joker_Spr,
                                .hitpoints = 8000,
                                .hitpoints_by_tier = {8000, 8000, 8000, 5000},
                                .speed = 4.3,
                                .groups = {&Misleader}},
                               {.enters = 3,
                                .faster = 0.09,
                                .pause = 240,
                                .tricks = {stars, bombs, jump_ahead, switch_track},
                                .stars = plain_stars,
                                .bombs = plain_bombs});

const Kind Demon_Clown = clown("Demon_Clown",
                               {.tier = 3,
                                .title = "boss_demon_clown",
                                .sprite = Demon_Clown_Spr,
                                .hitpoints = 12300,
                                .speed = 4.6,
                                .groups = {&Misleader}},
                               {.enters = 4.1,
                                .faster = 0.125,
                                .pause = 180,
                                .encores = true,
                                .tricks = {stars, bombs, jump_ahead, switch_track},
                                .stars = plain_stars,
                                .bombs = plain_bombs});

// Its bombs have rank 0 from the first stop on, so the encore changes nothing about them. With
// relents at 1, a switch made at the first stop lasts only until the encore.
const Kind Demon_Clown_II = clown(
    "Demon_Clown_II",
    {.tier = 4,
     .title = "boss_demon_clown_2",
     .sprite = Dread_Clown_Spr,
     .hitpoints = 15300,
     .speed = 4.9,
     .groups = {&Misleader}},
    {.enters = 4.1,
     .faster = 0.15,
     .pause = 180,
     .encores = true,
     .tricks = {stars, bombs, jump_ahead, switch_unless_rush},
     .stars =
         {.number = 8, .speed = 3, .faster = 7.5, .shield = 80, .by_speed = 1, .sprite = &Demon_Ball_spr},
     .bombs = {.number = 6, .speed = 2, .faster = 7.5, .shield = 90, .rank = 0},
     .relents = 1});

const Kind Trickster_God = clown(
    "Trickster_God",
    {.tier = 5,
     .title = "boss_trickster_god",
     .sprite = Trickster_God_Spr,
     .scale = 1.5,
     .hitpoints = 27300,
     .speed = 3.5,
     .groups = {&Misleader}},
    {.enters = 4.1,
     .faster = 0.15,
     .pause = 300,
     .encores = true,
     .tricks = {stars, bombs, jump_ahead, switch_track, hungry_ones, terrors},
     .stars = {.number = 8, .speed = 1, .faster = 1, .shield = 150, .by_speed = 6, .sprite = &Demon_Ball_spr},
     .bombs = {.number = 6, .speed = 2, .faster = 7.5, .shield = 200, .potency = 1, .rank = 0},
     .relents = 1.0 / 8});
