#include "projectiles/shot.h"

#include "core/kinds.h"

namespace {

const ShotRow& row(const Instance& shot) { return *shot.kind->shot; }

void begin(Game& g, Instance& shot) {
    const ShotRow& start = row(shot);
    shot.LP = start.LP;
    shot.PP = start.PP;
    shot.leadpop = start.leadpop;
    shot.camopop = start.camopop;
    shot.shieldpop = start.shieldpop;
    shot.armourpop = start.armourpop;
    shot.shellpop = start.shellpop;
    if (start.lifetime > 0) g.set(shot, static_cast<int>(start.ends_by), start.lifetime);
    if (start.born) start.born(g, shot);
}

void end(Game& g, Instance& shot) { g.destroy(shot); }

void end_if_spent(Game& g, Instance& shot) {
    if (shot.PP <= 0 && !row(shot).stays) g.destroy(shot);
}

void fly(Game& g, Instance& shot) {
    if (row(shot).turns) shot.angle = shot.direction;
    if (row(shot).fly) row(shot).fly(g, shot);
    end_if_spent(g, shot);
}

void touch(Game& g, Instance& shot, Instance& flonk) {
    if (row(shot).touch) row(shot).touch(g, shot, flonk);
    end_if_spent(g, shot);
}

void leave_room(Game& g, Instance& shot) {
    if (row(shot).edge == AtEdge::ends) g.destroy(shot);
}

}  // namespace

Kind shot(const char* name, const Kind* channel, const Sprite& sprite, const ShotRow& numbers) {
    return {.name = name,
            .parent = channel,
            .sprite = &sprite,
            .depth = -10,
            .create = begin,
            .destroy = numbers.ends,
            .alarm = alarms({{static_cast<int>(numbers.ends_by), end}}),
            .step = fly,
            .outside = leave_room,
            .contacts = {{&Flonk, touch}},
            .shot = &numbers};
}

void hand_over(Game& g, Instance& shot, const Charge& charge) {
    shot.LP = charge.LP;
    shot.PP = charge.PP;
    shot.leadpop = charge.leadpop;
    shot.camopop = charge.camopop;
    shot.range = charge.lifetime;
    g.set(shot, static_cast<int>(row(shot).ends_by), charge.lifetime);
}
