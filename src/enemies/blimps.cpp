#include "enemies/blimps.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "core/look.h"
#include "core/targeting.h"
#include "enemies/attacks.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double biting = 21;   // corrosion hurts a shell from above it
constexpr double thick = 2000;  // glue and frost hold it from here on

const BlimpRow& row(const Instance& blimp) { return *blimp.kind->blimp; }

void begin(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    blimp.bigflonk = row(blimp).bigflonk;
    blimp.camo = blimp.lead = row(blimp).hull == Hull::hidden;
    blimp.normal = 1 - blimp.camo;
    if (row(blimp).throws > 0) g.set(blimp, 0, 1);
    if (row(blimp).drops > 0) g.set(blimp, 1, row(blimp).first_drop);
}

// --- looks and motion

void hold_shell(const Game& g, Instance& blimp) {
    blimp.maxshell = round_up(row(blimp).shell * g.bpower);
    if (row(blimp).fills && blimp.spawned == 0) blimp.shell = blimp.maxshell;
    blimp.shell = std::min(blimp.shell, blimp.maxshell);
    blimp.spawned = 1;
}

double frame_now(const Instance& blimp, double left) {
    const auto& look = row(blimp).look;
    double thirds = 0;
    for (double part : {2. / 3, 1. / 3}) thirds += left < part || (look.cracks_early && left == part);
    if (thirds > 0) return look.flight - 1 + thirds;
    return look.flight > 1 ? std::fmod(blimp.frame + 0.5, look.flight) : 0;
}

void be_held(Game& g, Instance& blimp) {
    const BlimpRow& kind = row(blimp);
    blimp.fast = kind.speed.usually * g.bspeed;
    blimp.tint = 0xffffff;
    if (blimp.distraction == stops_blimps) blimp.fast = kind.speed.distracted * g.bspeed;
    if (blimp.stun == stops_blimps) blimp.fast = 0;
    if (blimp.corrosion >= biting) blimp.tint = 0x00ff00;
    if (blimp.freeze >= thick) {
        blimp.freeze -= kind.frost.melts;
        blimp.fast = 0;
        blimp.tint = 0x00ffff;
    }
    if (g.running(blimp, 6) && g.left(blimp, 6) > kind.frost.lasts) g.set(blimp, 6, kind.frost.lasts);
    if (blimp.glue >= thick) {
        blimp.fast = 0;
        blimp.tint = 0xffff00;
    }
}

void fly(Game& g, Instance& blimp) {
    hold_shell(g, blimp);
    if (blimp.shell < 1 || blimp.progress > row(blimp).bursts_at) return break_flonk(g, blimp, Cause::step);
    fly_on(g, blimp, blimp.shell / blimp.maxshell);
    if (blimp.flonklayer < 1) g.destroy(blimp);
}

void draw(const Game& g, const Instance& blimp, Canvas& canvas) {
    for (double ago = row(blimp).look.trail; ago > 0 && blimp.route; ago--) {
        double there = blimp.progress - ago * blimp.path_speed / blimp.route->length();
        if (there <= 0) continue;
        Pose pose{blimp.frame, blimp.route->direction_at(there), blimp.xscale, blimp.yscale};
        pose.alpha = 0.5 * (1 - ago / (row(blimp).look.trail + 1));
        canvas.sprite(*blimp.sprite, blimp.route->at(there), pose);
    }
    draw_flonk(g, blimp, canvas);
}

// --- touches and illnesses: whichever finds the shell gone breaks the blimp

bool gets_through(Game& g, const Instance& blimp, Instance& shot) {
    if (row(blimp).hull != Hull::hidden) return true;
    if (shot.camopop != 1) return false;
    if (shot.leadpop != 1) g.destroy(shot);
    return shot.leadpop == 1;
}

void hit_heavy_hull(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    constexpr double cost = 10;
    if (blow.once && counted(blimp, shot)) return;
    if (shot.PP < (blow.cause == Cause::spikes ? cost : cost / shot.LP)) return g.destroy(shot);
    blimp.shell -= shot.LP;
    shot.PP -= cost;
    if (blow.cause != Cause::spikes) count_in(g, blimp, shot);
}

void hit_shell(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    if (blimp.shell >= 1 && gets_through(g, blimp, shot)) {
        if (row(blimp).hull == Hull::heavy)
            hit_heavy_hull(g, blimp, shot, blow);
        else
            strike(g, blimp, shot, blow, blimp.shell, shot.shellpop);
    }
    if (blimp.shell < 1) break_flonk(g, blimp, blow.cause);
}

void meet_shot(Game& g, Instance& blimp, Instance& shot) {
    row(blimp).hull == Hull::heavy ? clink(g) : g.sound("Blimp_Hit");
    damage(g, blimp, shot);
}

void meet_spikes(Game& g, Instance& blimp, Instance& spikes) {
    damage(g, blimp, spikes, {Cause::spikes, 6, 6, false});
}

void lose_shell(Game& g, Instance& blimp, double amount, Cause cause) {
    if (blimp.shell >= 1) blimp.shell -= amount;
    if (blimp.shell < 1) break_flonk(g, blimp, cause);
}

void corrode(Game& g, Instance& blimp) {
    if (blimp.corrosion <= biting) return;
    g.set(blimp, 4, 120 / blimp.corrosion);
    lose_shell(g, blimp, row(blimp).corrodes, Cause::corrosion);
}

void radiate(Game& g, Instance& blimp) {
    if (blimp.radiation < 1) return;
    g.set(blimp, 5, 120 / blimp.radiation);
    if (blimp.radiation > 1 && blimp.shell >= 1) explode(g, blimp);
    lose_shell(g, blimp, 2, Cause::radiation);
}

void go_down(Game& g, Instance& blimp) {
    if (!row(blimp).quiet) g.sound("Blimp_Destroyed");
}

// --- attacks

void throw_floaties(Game& g, Instance& blimp) {
    g.set(blimp, 0, 60);
    Instance* tower = random_tower(g, blimp, 2000);
    if (!tower) return;
    throw_at(g, blimp, *tower, Floaty_Branch,
             {.number = 15, .code = row(blimp).throws, .speed = 3, .slower = 1, .faster = 1.5, .astray = 30});
    throw_at(g, blimp, *tower, Floaty_Branch,
             {.number = 3, .code = 8.5, .speed = 4, .slower = 1, .faster = 1.5, .astray = 20});
}

void drop_bricks(Game& g, Instance& blimp) {
    g.set(blimp, 1, row(blimp).drops);
    for (double behind : {-0.005, 0., 0.005}) {
        Instance& brick = g.create(Brick_Flonk_Branch, blimp.x, blimp.y);
        brick.hits = blimp.hits;
        brick.flonklayer = brick.flonkmaxlayer = 48;
        brick.camo = blimp.camo;
        brick.lead = blimp.lead;
        set_on_lane_of(g, brick, blimp, behind);
    }
}

}  // namespace

void fly_on(Game& g, Instance& blimp, double left) {
    blimp.angle = blimp.direction;
    blimp.xscale = blimp.yscale = row(blimp).look.scale;
    blimp.frame = frame_now(blimp, left);
    be_held(g, blimp);
    blimp.path_speed = blimp.fast;
}

void come_loose(Game&, Instance& blimp) { blimp.glue = blimp.distraction = 0; }

void be_glued(Game& g, Instance& blimp, Instance& glob) {
    if (take_glue(blimp, glob) && blimp.corrosion > 0) g.set(blimp, 4, 60 / blimp.corrosion);
    take_corrosion(g, blimp, glob);
}

Kind blimp(const char* name, const BlimpRow& numbers) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal, &Zudo_Class_Flonks},
            .sprite = &numbers.look.sprite,
            .depth = -12,  // above the shots
            .create = begin,
            .destroy = go_down,
            .alarm = alarms({{0, throw_floaties},
                             {1, drop_bricks},
                             {4, corrode},
                             {5, radiate},
                             {6, thaw},
                             {8, wake},
                             {9, come_loose}}),
            .step = fly,
            .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, meet_spikes}, {&Glue_Glob, be_glued}},
            .draw = draw,
            .hurt = hit_shell,
            .blimp = &numbers};
}
