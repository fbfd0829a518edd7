#include "enemies/hit.h"

#include "core/kinds.h"
#include "enemies/bursts.h"
#include "enemies/layers.h"
#include "enemies/pops.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double deep_frozen = 28, brittle = 58;  // counted down from 30 and 60 by the second hit
constexpr int crowd = 1500;                       // with more flonks about, illnesses split no more
constexpr int own_clock = 0;                      // the alarm by which a flonk grows back or vanishes

enum class Layer { none, whole, half, white, black, zebra, rainbow };

Layer layer_of(double code) {
    if (code >= colours_below) return Layer::none;
    if (same_code(code - std::floor(code), 0.5)) return Layer::half;
    if (same_code(code, layer_code::white)) return Layer::white;
    if (same_code(code, layer_code::black)) return Layer::black;
    if (same_code(code, layer_code::zebra)) return Layer::zebra;
    if (same_code(code, layer_code::rainbow)) return Layer::rainbow;
    return code < layer_code::pink || same_code(code, layer_code::pink) ? Layer::whole : Layer::none;
}

void take_off(Instance& flonk, Layer layer, double LP) {
    flonk.flonklayer -= layer == Layer::half ? LP - 0.5 : LP;
    if (layer == Layer::white) flonk.flonklayer = round_half_up(flonk.flonklayer);
}

// --- frost

// True when the frost stood at that mark: it is gone, and two layers with it.
bool frost_breaks(Instance& flonk, double mark) {
    if (flonk.freeze != mark) return false;
    flonk.flonklayer -= 2;
    flonk.freeze = 0;
    return true;
}

bool shatters(Game& g, Instance& flonk) {
    if (!frost_breaks(flonk, brittle)) return false;
    ice_shards_scr(g, flonk);
    return true;
}

// What no shot deals works off the frost before it takes any layer.
void wear_frost(Game& g, Instance& flonk) {
    flonk.freeze -= 1;
    if (!frost_breaks(flonk, deep_frozen)) shatters(g, flonk);
}

// --- copies

struct Splitting {
    Game& g;
    const Instance& parent;
    const HitRules& rules;

    // Those that follow no lane fan out instead, and vanish together.
    void leave(int number, double behind, double turned = 0) const {
        const Kind& kind = rules.copies_are ? *rules.copies_are : *parent.kind;
        while (number-- > 0 && !is_crowded(g)) {
            Instance& copy = split_copy(g, parent, kind, behind, rules.inherits);
            if (!parent.move) copy.direction += turned;
            if (!parent.move || rules.shares_clock) g.copy_alarm(parent, copy, own_clock);
            if (rules.finish_copy) rules.finish_copy(g, parent, copy);
        }
    }
};

// The flonks that a layer held besides the one that goes on; a strong hit frees those of deeper layers too.
void split(Game& g, Instance& parent, const HitRules& rules, Layer layer, double LP) {
    if (layer == Layer::whole) return;
    const Splitting copies{g, parent, rules};
    const Offsets& behind = rules.offsets;
    if (layer == Layer::half) {
        copies.leave(1, behind.half.first, 8);
        copies.leave(1, behind.half.second, -8);
        return;
    }
    if (layer == Layer::rainbow) {
        if (LP > 3) copies.leave(4, behind.rainbow.four);
        if (LP > 2) copies.leave(2, behind.rainbow.two);
        copies.leave(1, behind.rainbow.one);
    } else {
        if (layer == Layer::zebra && LP > 2) copies.leave(2, behind.zebra_pair);
        copies.leave(1, behind.single);
    }
    if (!parent.move || rules.veers) parent.direction -= 4;
}

// --- a touch

bool counts(const Instance& flonk, const Instance& shot, const HitRules& rules, Layer layer) {
    bool pierces = layer == Layer::whole ? shot.PP > 0 : shot.PP >= 1;
    return pierces && !(rules.once && counted(flonk, shot));
}

void count_hit(Game& g, Instance& flonk, Instance& shot, const HitRules& rules, Layer layer) {
    shot.PP -= 1;
    if (rules.after_hit) rules.after_hit(g, flonk, shot);
    if (rules.remembers) count_in(g, flonk, shot);
    if (layer == Layer::whole ? rules.pops_whole : rules.pops_split) pop(g, flonk);
    if (rules.thaws) flonk.freeze -= 1;
}

// What a touch does to layers and frost. True when it sets copies free.
bool wound(Game& g, Instance& flonk, const HitRules& rules, Layer layer, double LP, bool hit) {
    if (hit) take_off(flonk, layer, LP);
    if (rules.black_apart && layer == Layer::black) return hit;
    if (hit && rules.thaws) frost_breaks(flonk, deep_frozen);
    bool tried = rules.shatter == Shatter::on_every_touch ||
                 (rules.shatter == Shatter::on_a_hit && (hit || layer == Layer::whole));
    bool shattered = tried && shatters(g, flonk);
    return rules.copies == Copies::on_every_hit ? hit : shattered;
}

}  // namespace

// The layer is chosen once: a zebra that becomes a black does not split twice.
void take_hit(Game& g, Instance& flonk, Instance& shot, const HitRules& rules) {
    if (shot.PP > 0 && rules.untatters) flonk.tattered = 0;
    if (rules.first_pop) pop(g, flonk);
    const Layer layer = layer_of(flonk.flonklayer - rules.raised);
    if (layer == Layer::none) return;
    const bool hit = counts(flonk, shot, rules, layer);
    if (hit) count_hit(g, flonk, shot, rules, layer);
    if (!harmless(shot) && wound(g, flonk, rules, layer, shot.LP, hit))
        split(g, flonk, rules, layer, shot.LP);
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

// A tick takes a whole layer, so a half code stays one and splits again at the next.
void take_tick(Game& g, Instance& flonk, const HitRules& rules) {
    flonk.tattered = 0;
    pop(g, flonk);
    if (rules.thaws) wear_frost(g, flonk);
    if (const Layer layer = layer_of(flonk.flonklayer - rules.raised); layer != Layer::none) {
        flonk.flonklayer -= 1;
        if (g.count(Flonk) <= crowd) split(g, flonk, rules, layer, 1);
    }
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

void take_layers(Game& g, Instance& flonk, const HitRules& rules, double layers) {
    pop(g, flonk);
    wear_frost(g, flonk);
    if (const Layer layer = layer_of(flonk.flonklayer - rules.raised); layer != Layer::none) {
        take_off(flonk, layer, layers);
        split(g, flonk, rules, layer, 1);
    }
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

bool counted(const Instance& flonk, const Instance& shot) { return flonk.hits.has(shot.id); }

void count_in(const Game& g, Instance& flonk, const Instance& shot) {
    flonk.hits.add(shot.id, [&](Id id) { return !g.find(id); });
    flonk.jolt = g.frame;
}
