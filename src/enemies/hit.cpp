#include "enemies/hit.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/status.h"
#include "projectiles/bursts.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double deep_frozen = 28, brittle = 58;  // counted down from 30 and 60 by the second hit
constexpr int crowd = 1500;                       // with more flonks about, illnesses split no more

enum class Layer { none, whole, half, white, black, zebra, rainbow };

Layer layer_of(double code) {
    double fraction = code - std::floor(code + 1e-5);
    if (same_code(fraction, 0.5)) return Layer::half;
    if (same_code(code, 6.1)) return Layer::white;
    if (same_code(code, 6)) return Layer::black;
    if (same_code(code, 7)) return Layer::zebra;
    if (same_code(code, 8)) return Layer::rainbow;
    return code <= 5 + 1e-5 ? Layer::whole : Layer::none;
}

void take_off(Instance& flonk, Layer layer, double LP) {
    if (LP <= 0) return;
    flonk.flonklayer -= layer == Layer::half ? LP - 0.5 : LP;
    if (layer == Layer::white) flonk.flonklayer = round_half_up(flonk.flonklayer);
}

void thaw_and_lose_two(Instance& flonk) {
    flonk.flonklayer -= 2;
    flonk.freeze = 0;
}

void shatter(Game& g, Instance& flonk) {
    thaw_and_lose_two(flonk);
    ice_shards_scr(g, flonk);
}

// How far behind the parent its copies start, as a fraction of the path.
struct Gaps {
    double half, four, two, one;
};
Gaps gaps(Spacing spacing, Layer layer) {
    if (spacing == Spacing::wide) return {0.005, 0.006, 0.004, 0.002};
    if (spacing == Spacing::close) return {0.002, 0.006, 0.004, 0.002};
    return layer == Layer::rainbow ? Gaps{0.002, 0.004, 0.002, 0} : Gaps{0.002, 0, 0, 0.002};
}

// Those that follow no path fan out instead. What comes off a shield is a colour of its own.
void copy(Game& g, const Instance& parent, const HitRules& rules, double behind, double heading) {
    const Kind& kind = parent.shielded ? Floaty_Branch : *parent.kind;
    Instance& copy = g.create(kind, parent.x, parent.y);
    inherit(g, parent, copy, rules.inherits_all);
    if (parent.move)
        set_on_lane_of(g, copy, parent, behind);
    else {
        copy.direction = heading;
        g.copy_alarm(parent, copy, 0);
    }
    if (rules.spacing == Spacing::on_the_spot && parent.regrow) g.copy_alarm(parent, copy, 0);
}

// The flonks that a layer held besides the one that goes on; a strong hit frees those of deeper layers too.
void split(Game& g, Instance& parent, const HitRules& rules, Layer layer, double LP) {
    if (layer == Layer::whole) return;
    Gaps behind = gaps(rules.spacing, layer);
    double heading = parent.direction;
    if (layer == Layer::half) {
        copy(g, parent, rules, behind.half, heading + 8);
        copy(g, parent, rules, 2 * behind.half, heading - 8);
        return;
    }
    if (!parent.move) parent.direction = heading - 4;
    int four = layer == Layer::rainbow && LP > 3 ? 4 : 0;
    int two = (layer == Layer::rainbow || layer == Layer::zebra) && LP > 2 ? 2 : 0;
    while (four-- > 0) copy(g, parent, rules, behind.four, heading);
    while (two-- > 0) copy(g, parent, rules, behind.two, heading);
    copy(g, parent, rules, behind.one, heading);
}

// Works off freezing by one. The markers take two layers more, and the second breaks into shards.
void work_off_freezing(Instance& flonk, bool markers) {
    flonk.freeze -= 1;
    if (markers && flonk.freeze == deep_frozen) thaw_and_lose_two(flonk);
}

void hit(Game& g, Instance& flonk, Instance& shot, const HitRules& rules, Layer layer, bool markers) {
    take_off(flonk, layer, shot.LP);
    shot.PP -= 1;
    if (rules.after_hit) rules.after_hit(g, flonk, shot);
    if (rules.once) count_in(g, flonk, shot);
    if (layer != Layer::whole || rules.pops_whole) pop(g, flonk);
    if (rules.thaws) work_off_freezing(flonk, markers);
}

}  // namespace

bool counted(const Instance& flonk, const Instance& shot) {
    return std::ranges::count(flonk.hits, shot.id) > 0;
}

void count_in(const Game& g, Instance& flonk, const Instance& shot) {
    // The list forgets shots that are gone instead of growing: their ids never come again.
    if (flonk.hits.size() == flonk.hits.capacity())
        std::erase_if(flonk.hits, [&](Id id) { return !g.find(id); });
    flonk.hits.push_back(shot.id);
    flonk.jolt = g.frame;
}

void take_hit(Game& g, Instance& flonk, Instance& shot, const HitRules& rules) {
    if (shot.PP > 0 && rules.untatters) flonk.tattered = 0;
    if (rules.first_pop) pop(g, flonk);
    Layer layer = layer_of(flonk.flonklayer);
    if (layer == Layer::none) return;

    bool apart = rules.black_apart && layer == Layer::black;
    bool enough = layer == Layer::whole ? shot.PP > 0 : shot.PP >= 1;
    bool counts = enough && !(rules.once && counted(flonk, shot));
    if (counts) hit(g, flonk, shot, rules, layer, !apart);

    bool tested = rules.shatter == Shatter::on_every_touch || counts || layer == Layer::whole;
    bool shatters = tested && flonk.freeze == brittle && rules.shatter != Shatter::never && !apart;
    if (shatters) shatter(g, flonk);

    bool on_every_hit = rules.copies == Copies::on_every_hit || apart;
    if (on_every_hit ? counts && shot.LP > 0 : shatters) split(g, flonk, rules, layer, shot.LP);
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

void take_tick(Game& g, Instance& flonk, const HitRules& rules) {
    flonk.tattered = 0;
    pop(g, flonk);
    if (rules.thaws) {
        work_off_freezing(flonk, true);
        if (flonk.freeze == brittle) shatter(g, flonk);
    }
    if (Layer layer = layer_of(flonk.flonklayer); layer != Layer::none) {
        flonk.flonklayer -= 1;
        if (g.count(Flonk) <= crowd) split(g, flonk, rules, layer, 1);
    }
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

void become(Game& g, Instance& flonk, const Kind& into) {
    Instance& next = g.create(into, flonk.x, flonk.y);
    inherit(g, flonk, next, false);
    set_on_lane_of(g, next, flonk);
    g.destroy(flonk);
}

void pop(Game& g, const Instance& flonk) { g.create(Pop_, flonk.x, flonk.y).tint = juice_of(flonk); }

void clink(Game& g) {
    if (g.dice.one_in(6)) g.sound("Ceramic_Hit");
}

void hit_shield(Game& g, Instance& flonk, Instance& shot) {
    if (flonk.shield < 1 || shot.PP < 1 || shot.LP <= 0 || counted(flonk, shot)) return;
    flonk.shield -= 0.25 + shot.LP + shot.shieldpop;
    count_in(g, flonk, shot);
    if (shot.shieldpop >= 0) g.destroy(shot);
}
