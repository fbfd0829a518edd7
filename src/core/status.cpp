#include "core/status.h"

#include "runtime/canvas.h"

#include <algorithm>
#include <vector>

namespace {

double in_glue(double fast, double strength, double, const Hindered& family) {
    constexpr double holds = 6;
    return fast * (family.glued * std::max(0.0, holds - strength) / 5);
}
double in_frost(double fast, double strength, double, const Hindered&) {
    return strength >= 1 ? 0 : fast / (1 + 2 * strength);
}
double stunned(double fast, double strength, double bspeed, const Hindered& family) {
    return strength == 1 ? family.stunned * bspeed : fast;
}
double turned_back(double, double strength, double bspeed, const Hindered& family) {
    return family.distracted * bspeed * strength;
}

const Sprite Glued_Flonk{.name = "Glued_Flonk", .width = 34, .height = 40, .shape = Shape::none};
const Sprite Iced_Flonk{.name = "Iced_Flonk", .width = 38, .height = 44, .shape = Shape::none};

}  // namespace

namespace status {
const Status glue{.pace = in_glue,
                  .picture = &Glued_Flonk,
                  .field = &Condition::glue,
                  .timer = timer::distraction,
                  .strongest = true};
const Status freeze{.pace = in_frost,
                    .picture = &Iced_Flonk,
                    .shown_from = 1,
                    .field = &Condition::freeze,
                    .timer = timer::freeze,
                    .strongest = true};
const Status stun{.pace = stunned, .field = &Condition::stun, .timer = timer::stun};
const Status distraction{.pace = turned_back, .field = &Condition::distraction, .timer = timer::distraction};
}  // namespace status

namespace {

struct Burden {  // a status that no field of the flonk stands for
    const Status* status;
    double strength, until;
};
struct Burdens {
    std::vector<Burden> all;
};

template <class Visit>
void visit_burdens(const Game& g, const Instance& flonk, Visit visit) {
    if (flonk.burdened_until <= g.frame) return;
    for (const Burden& it : own<Burdens>(flonk).all)
        if (it.until > g.frame) visit(*it.status, it.strength);
}

// The later ones outweigh those before them.
template <class Visit>
void visit_statuses(const Game& g, const Instance& flonk, Visit visit) {
    visit_burdens(g, flonk, visit);
    const auto look_at = [&](const Status& it) {
        if (flonk.*it.field > 0) visit(it, flonk.*it.field);
    };
    look_at(status::glue), look_at(status::freeze), look_at(status::stun), look_at(status::distraction);
}

void burden(const Game& g, Instance& flonk, const Burden& added) {
    std::vector<Burden>& all = own<Burdens>(flonk).all;
    std::erase_if(all, [&](const Burden& it) { return it.until <= g.frame; });
    flonk.burdened_until = std::max(flonk.burdened_until, added.until);
    const auto earlier = std::ranges::find(all, added.status, &Burden::status);
    if (earlier == all.end()) return all.push_back(added);
    *earlier = {added.status, added.strength, std::max(earlier->until, added.until)};
}

double times_as_long(const Game& g, const Instance& flonk, const Status& status) {
    double times = 1;
    visit_burdens(g, flonk, [&](const Status& it, double) {
        if (it.prolongs.which == &status) times *= it.prolongs.times;
    });
    return times;
}

}  // namespace

void lay_on(Game& g, Instance& flonk, const Status& status, double strength, double frames) {
    // Who is stuck fast cannot be turned back, and would never come loose if his clock were wound up again.
    if (&status == &status::distraction && flonk.glue >= stuck_fast) return;
    frames *= times_as_long(g, flonk, status);
    if (!status.field) return burden(g, flonk, {&status, strength, g.frame + frames});
    double& now = flonk.*status.field;
    now = status.strongest ? std::max(now, strength) : strength;
    if (frames > 0) g.set_at_least(flonk, status.timer, frames);
}

double pace(const Game& g, const Instance& flonk, double fast, const Hindered& family) {
    visit_statuses(g, flonk, [&](const Status& it, double strength) {
        fast = it.pace(fast, strength, g.bspeed, family);
    });
    return fast;
}

double hull_pace(const Game& g, const Instance& hull, double fast, double distracted) {
    if (hull.stun == made_for_blimps) return 0;
    if (hull.distraction == made_for_blimps) return distracted;
    visit_burdens(g, hull, [&](const Status& it, double strength) {
        if (strength >= made_for_blimps) fast = it.pace(fast, strength, g.bspeed, {});
    });
    return fast;
}

void draw_statuses(const Game& g, const Instance& flonk, Point at, Pose pose, Canvas& canvas) {
    visit_statuses(g, flonk, [&](const Status& it, double strength) {
        if (!it.picture || strength < it.shown_from) return;
        pose.tint = &it == &status::glue && flonk.corrosion > 0 ? 0x9cff70 : 0xffffff;
        canvas.sprite(*it.picture, at, pose);
    });
}

void inherit_statuses(Game& g, const Instance& parent, Instance& copy) {
    copy.glue = parent.glue;
    copy.freeze = parent.freeze;
    g.copy_alarm(parent, copy, timer::freeze);
    if (parent.burdened_until <= g.frame) return;
    own<Burdens>(copy) = own<Burdens>(parent);
    copy.burdened_until = parent.burdened_until;
}

void thaw(Game&, Instance& flonk) { flonk.freeze = 0; }
void wake(Game&, Instance& flonk) { flonk.stun = 0; }
void turn_back(Game&, Instance& flonk) { flonk.distraction = 0; }
