/*
 * Works out how glue, frost, stun and distraction change a flonk's pace and looks. Each `Status`
 * joins a pace function to the field that holds its strength and the alarm that times it. `lay_on`
 * writes strength and alarm; `pace` and `draw_statuses` read them through `visit_statuses`, whose
 * order decides what prevails.
 */
#include "core/status.h"

#include "runtime/canvas.h"

#include <algorithm>

namespace {

double in_glue(double fast, double strength, double, const Hindered& family) {
    constexpr double holds = 6;
    // Strength 1 gives the family's full `glued` factor, 3.5 half of it, and 6 or more holds the
    // flonk still.
    return fast * (family.glued * std::max(0.0, holds - strength) / 5);
}
double in_frost(double fast, double strength, double, const Hindered&) {
    // A strength of 0.5 halves the pace; from 1 on it stands still.
    return strength >= 1 ? 0 : fast / (1 + 2 * strength);
}
double stunned(double fast, double strength, double bspeed, const Hindered& family) {
    // Only a strength of exactly 1 acts here, and it replaces the pace instead of scaling it.
    return strength == 1 ? family.stunned * bspeed : fast;
}
double turned_back(double, double strength, double bspeed, const Hindered& family) {
    return family.distracted * bspeed * strength;
}

const Sprite Glued_Flonk{.name = "Glued_Flonk", .width = 34, .height = 40, .shape = Shape::none};
const Sprite Iced_Flonk{.name = "Iced_Flonk", .width = 38, .height = 44, .shape = Shape::none};

}  // namespace

namespace status {
// Glue shares its alarm with distraction, which is why `lay_on` has to keep the two apart.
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

// The later ones outweigh those before them.
template <class Visit>
void visit_statuses(const Instance& flonk, Visit visit) {
    const auto look_at = [&](const Status& it) {
        if (flonk.*it.field > 0) visit(it, flonk.*it.field);
    };
    // Glue and frost multiply, but a stun of 1 or a distraction discards what came before it.
    look_at(status::glue), look_at(status::freeze), look_at(status::stun), look_at(status::distraction);
}

}  // namespace

void lay_on(Game& g, Instance& flonk, const Status& status, double strength, double frames) {
    // Who is stuck fast cannot be turned back, and would never come loose if his clock were wound up again.
    if (&status == &status::distraction && flonk.glue >= stuck_fast && g.running(flonk, status.timer)) return;
    double& now = flonk.*status.field;
    // Weaker glue or frost leaves the stronger in place; the others are overwritten. With `frames`
    // at 0 the alarm stays as it was.
    now = status.strongest ? std::max(now, strength) : strength;
    if (frames > 0) g.set_at_least(flonk, status.timer, frames);
}

double pace(const Game& g, const Instance& flonk, double fast, const Hindered& family) {
    visit_statuses(
        flonk, [&](const Status& it, double strength) { fast = it.pace(fast, strength, g.bspeed, family); });
    return fast;
}

double hull_pace(const Instance& hull, double fast, double distracted) {
    // A hull heeds only this exact strength, and the stun goes before the distraction.
    if (hull.stun == made_for_blimps) return 0;
    return hull.distraction == made_for_blimps ? distracted : fast;
}

void draw_statuses(const Instance& flonk, Point at, Pose pose, Canvas& canvas) {
    visit_statuses(flonk, [&](const Status& it, double strength) {
        if (!it.picture || strength < it.shown_from) return;
        // Set anew for each picture, so that the tint of corroded glue does not carry over to the
        // ice.
        pose.tint = &it == &status::glue && flonk.corrosion > 0 ? 0x9cff70 : 0xffffff;
        canvas.sprite(*it.picture, at, pose);
    });
}

void inherit_statuses(Game& g, const Instance& parent, Instance& copy) {
    copy.glue = parent.glue;
    copy.freeze = parent.freeze;
    // Frost goes on with the time it has left; stun and distraction are not passed on.
    g.copy_alarm(parent, copy, timer::freeze);
}

void thaw(Game&, Instance& flonk) { flonk.freeze = 0; }
void wake(Game&, Instance& flonk) { flonk.stun = 0; }
void turn_back(Game&, Instance& flonk) { flonk.distraction = 0; }
