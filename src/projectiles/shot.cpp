#include "projectiles/shot.h"

#include "core/kinds.h"
#include "core/look.h"
#include "projectiles/shared.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <deque>
#include <string>

namespace {

const ShotRow& row(const Instance& shot) { return *shot.kind->shot; }

// --- its beginning

// The first swing of a weaving shot is a short one, so that it keeps to the line it was thrown along.
constexpr double first_swing = 2;

void take_aim_at_pointer(Game& g, Instance& shot) {
    const auto& [speed, astray] = row(shot).to_pointer;
    if (speed == 0) return;
    if (g.count(Flonk) == 0) return g.destroy(shot);
    g.head_for(shot, g.pointer.x, g.pointer.y, speed);
    shot.direction += g.dice.between(-astray, astray);
    shot.angle = shot.direction;
}

void begin(Game& g, Instance& shot) {
    const ShotRow& start = row(shot);
    shot.LP = start.LP;
    shot.PP = start.PP;
    shot.leadpop = start.leadpop;
    shot.camopop = start.camopop;
    shot.shieldpop = start.shieldpop;
    shot.armourpop = start.armourpop;
    shot.shellpop = start.shellpop;
    shot.gluepotency = start.gluepotency;
    shot.corrosionpotency = start.corrosionpotency;
    shot.juggle = start.juggle;
    shot.count = start.weaves.by;
    shot.xscale = shot.yscale = start.scale;
    shot.tint = start.tint;
    shot.jolt = g.frame;
    shot.frame_speed = start.frame_speed;
    if (start.faces == Faces::anywhere) shot.angle = g.dice.below(360);
    if (start.lifetime > 0) g.set(shot, start.timer, start.lifetime);
    double clock = start.weaves.by != 0 ? first_swing : start.clock.first;
    if (clock > 0) g.set(shot, 1 - start.timer, clock);
    if (start.sound) g.sound(start.sound);
    take_aim_at_pointer(g, shot);
    if (start.born) start.born(g, shot);
}

// --- every frame

void steer(Game& g, Instance& shot, const ShotRow& rules) {
    if (rules.homes.speed > 0) {
        Instance* prey = g.find(shot.target);
        if (!prey && rules.homes.restless) prey = g.first(Flonk);
        double reach = rules.homes.within;
        if (prey && (reach == 0 || gap(shot, *prey) < reach))
            g.head_for(shot, prey->x, prey->y, rules.homes.speed);
    }
    shot.direction += rules.turns;
    if (rules.weaves.by != 0) shot.direction += shot.count;
    shot.speed = shot.speed * rules.pace.times + rules.pace.plus;
}

void show(Instance& shot, const ShotRow& rules) {
    if (rules.spins != 0)
        shot.angle += rules.spins;
    else if (rules.faces == Faces::ahead)
        shot.angle = shot.direction;
    if (rules.wears > 0 && shot.PP > 0) shot.frame = 5 - std::min(5.0, std::ceil(shot.PP / rules.wears) - 1);
    if (rules.girth.each > 0) shot.xscale = shot.yscale = rules.girth.base + rules.girth.each * shot.PP;
    const auto& [by, up_to, share] = rules.grows;
    if (by == 0 && share == 0) return;
    for (double* scale : {&shot.xscale, &shot.yscale})
        *scale = std::min(up_to, *scale + by + share * (up_to - *scale));
}

void end_if_spent(Game& g, Instance& shot) {
    if (shot.PP <= 0 && !row(shot).stays) g.destroy(shot);
}

void live(Game& g, Instance& shot) {
    const ShotRow& rules = row(shot);
    if (rules.fly) rules.fly(g, shot);
    if (!shot.alive) return;
    steer(g, shot, rules);
    show(shot, rules);
    if (rules.splits.within > 0 && g.any_within(Flonk, shot, rules.splits.within)) {
        g.destroy(shot);
        throw_shots(g, shot, rules.splits.into);
    }
    end_if_spent(g, shot);
}

void strike_clock(Game& g, Instance& shot) {
    const Clock& clock = row(shot).clock;
    if (clock.every > 0) g.set(shot, 1 - row(shot).timer, clock.every);
    throw_shots(g, shot, clock.throws);
    if (clock.run) clock.run(g, shot);
}

void swing_back(Game& g, Instance& shot) {
    g.set(shot, 1 - row(shot).timer, row(shot).weaves.every);
    shot.count = -shot.count;
}

// --- what it meets

bool bursts(const ShotRow& rules, Bursts when) {
    return rules.burst.one.kind && (rules.bursts == when || rules.bursts == Bursts::either);
}

void touch(Game& g, Instance& shot, Instance& flonk) {
    const ShotRow& rules = row(shot);
    afflict(g, shot, flonk, rules.afflicts);
    if (rules.retargets > 0) {
        const Instance* next = unhit_enemy(g, shot, rules.retargets);
        shot.target = next ? next->id : nobody;
    }
    if (rules.touch) rules.touch(g, shot, flonk);
    if (bursts(rules, Bursts::on_touch)) {
        g.destroy(shot);
        throw_shots(g, shot, rules.burst);
    }
    end_if_spent(g, shot);
}

void stun_tower(Game& g, Instance& shot, Instance& tower) {
    const ShotRow& rules = row(shot);
    if (tower.stun < std::min(rules.stuns.below, rules.stuns.potencies * shot.potency))
        tower.stun += shot.potency;
    if (rules.touch) rules.touch(g, shot, tower);
    if (rules.stays) return;
    g.destroy(shot);
    throw_shots(g, shot, rules.burst);
}

void run_into_wall(Game& g, Instance& shot, Instance& wall) {
    switch (row(shot).wall) {
        case AtWall::nothing:
            break;
        case AtWall::bounce:
            rebound(g, shot);
            break;
        case AtWall::jump:
            jump_anywhere(g, shot);
            break;
        case AtWall::push:
            push_away(g, shot, wall);
            break;
    }
}

void land(Game&, Instance& pile, Instance& road) {
    if (pile.speed <= 0) return;
    road.spike += 6;
    pile.friction = row(pile).lands;
}

// --- its end

void end(Game& g, Instance& shot) {
    const ShotRow& rules = row(shot);
    if (rules.over) rules.over(g, shot);
    if (bursts(rules, Bursts::when_over)) throw_shots(g, shot, rules.burst);
    g.destroy(shot);
}

void burst(Game& g, Instance& shot) { throw_shots(g, shot, row(shot).burst); }

// The wall along the top lies outside the room, and a fast shot is there before it has touched it.
void bounce_or_end(Game& g, Instance& shot) {
    Point outside{shot.x, shot.y};
    rebound(g, shot);
    if (shot.x == outside.x && shot.y == outside.y) g.destroy(shot);
}

// Comes in again on the other side.
void go_round(Game& g, Instance& shot) {
    Box box = bounds(shot);
    double across = g.width() + box.width, down = g.height() + box.height;
    double cosine = std::cos(radians(shot.direction)), sine = std::sin(radians(shot.direction));
    if (box.x > g.width() && cosine > 0) shot.x -= across;
    if (box.x + box.width < 0 && cosine < 0) shot.x += across;
    if (box.y > g.height() && sine < 0) shot.y -= down;
    if (box.y + box.height < 0 && sine > 0) shot.y += down;
}

// --- how a row becomes a kind

struct Entry {  // what a kind refers to
    std::string picture;
    Sprite sprite;
    ShotRow row;
    Entry(const char* kind, const Picture& it, const ShotRow& row)
        : picture(it.name ? it.name : std::string(kind) + "_Spr"),
          sprite{.name = picture.c_str(),
                 .width = it.width,
                 .height = it.height,
                 .shape = it.shape,
                 .frames = it.frames,
                 .origin_x = it.origin_x},
          row(row) {}
};

std::vector<Contact> contacts_of(const Kind* channel, const ShotRow& rules) {
    std::vector<Contact> all = rules.meets;
    if (rules.stuns.below > 0) {
        all.push_back({&Varada, stun_tower});
        return all;
    }
    bool ends_on_enemies = channel && !rules.stays;
    if (ends_on_enemies || rules.touch || rules.retargets > 0 || rules.afflicts.what != Ailment::none ||
        bursts(rules, Bursts::on_touch))
        all.push_back({&Flonk, touch});
    if (rules.wall != AtWall::nothing) all.push_back({&Wall, run_into_wall});
    if (rules.lands > 0) all.push_back({&Path, land});
    return all;
}

std::array<Event, 12> alarms_of(const ShotRow& rules) {
    std::array<Event, 12> all = {};
    all[rules.timer] = end;
    all[1 - rules.timer] = rules.weaves.by != 0 ? swing_back : strike_clock;
    return all;
}

}  // namespace

Kind shot(const char* name, const Kind* channel, const Picture& picture, const ShotRow& numbers) {
    static std::deque<Entry> entries;
    const Entry& entry = entries.emplace_back(name, picture, numbers);
    const ShotRow& rules = entry.row;
    return {.name = name,
            .parent = channel,
            .sprite = &entry.sprite,
            .depth = rules.depth,
            .create = begin,
            .destroy = rules.bursts == Bursts::always ? burst : nullptr,
            .alarm = alarms_of(rules),
            .step = live,
            .outside = rules.wall == AtWall::bounce  ? bounce_or_end
                       : rules.edge == AtEdge::ends  ? end_now
                       : rules.edge == AtEdge::wraps ? go_round
                                                     : nullptr,
            .contacts = contacts_of(channel, rules),
            .press = rules.press,
            .draw = draw_shot,
            .shot = &rules};
}

Kind explosion(const char* name, double across, ShotRow row) {
    row.stays = true;
    return splash(name, across, row);
}

Kind splash(const char* name, double across, ShotRow row) {
    constexpr int frames = 8;
    row.shieldpop = -1;
    row.timer = 1;
    if (row.frame_speed == 0) row.frame_speed = 1;
    return shot(name, &Projectile, disc(across, frames), row);
}

void hand_over(Game& g, Instance& shot, const Charge& charge) {
    shot.LP = charge.LP;
    shot.PP = charge.PP;
    shot.leadpop = charge.leadpop;
    shot.camopop = charge.camopop;
    if (charge.lifetime <= 0) return;
    shot.range = charge.lifetime;
    g.set(shot, row(shot).timer, charge.lifetime);
}

void throw_shots(Game& g, Instance& thrower, const Throws& throws) {
    if (!throws.one.kind) return;
    double chance = g.dice.below(1);  // the rings of one burst are turned alike
    for (const Throw* each : {&throws.one, &throws.two, &throws.three}) {
        const Throw& it = *each;
        if (!it.kind) break;
        double apart = it.apart == 0 ? 360.0 / it.number : it.apart;
        double start = it.from == Throw::ahead    ? thrower.direction
                       : it.from == Throw::chance ? apart * chance
                                                  : 0;
        for (int n = 0; n < it.number; n++) {
            Instance& shot = g.create(*it.kind, thrower.x, thrower.y);
            if (!it.as_it_is)
                hand_over(g, shot,
                          {.LP = it.LP == 0 ? thrower.LP : it.LP,
                           .PP = it.PP == 0 ? thrower.PP : it.PP,
                           .leadpop = std::max(thrower.leadpop, it.leadpop),
                           .camopop = std::max(thrower.camopop, it.camopop),
                           .lifetime = it.lifetime});
            shot.speed = it.speed;
            shot.direction = start + it.first + n * apart + g.dice.between(-it.astray, it.astray);
            if (row(shot).faces == Faces::ahead) shot.angle = shot.direction;
            if (it.scale > 0) shot.xscale = shot.yscale = it.scale;
            if (it.also) it.also(g, thrower, shot);
        }
    }
}

void afflict(Game& g, const Instance& shot, Instance& flonk, const Affliction& it) {
    if (it.what == Ailment::none || g.PP_before <= it.above || !g.dice.one_in(it.one_in)) return;
    switch (it.what) {
        case Ailment::none:
            break;
        case Ailment::distraction:
            flonk.distraction = it.value;
            g.set_at_least(flonk, 9, it.frames);
            break;
        case Ailment::stun:
            if (shot.impact != 1) break;
            flonk.stun = it.value;
            g.set_at_least(flonk, 8, it.frames);
            break;
        case Ailment::freeze:
            flonk.freeze = std::max(flonk.freeze, it.value);
            g.set_at_least(flonk, 6, it.frames);
            break;
    }
}

void end_now(Game& g, Instance& shot) { g.destroy(shot); }
void end_on_touch(Game& g, Instance& shot, Instance&) { g.destroy(shot); }
