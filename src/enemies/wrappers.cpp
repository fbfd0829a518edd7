#include "enemies/wrappers.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "core/targeting.h"
#include "enemies/attacks.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

struct Inside {
    double code;
    const Kind& kind;
    double armour = 0, shell = 0;
};
const Inside insides[] = {
    {.code = 18, .kind = Ceramic_Flonk_Branch, .armour = 10},
    {.code = 48, .kind = Brick_Flonk_Branch, .armour = 30},
    {.code = 68.5, .kind = HTA_Branch, .shell = 60},
    {.code = 93, .kind = Mini_Zudo_Branch, .shell = 75},
    {.code = 348, .kind = Zudo_Branch, .shell = 300},
    {.code = 351, .kind = DDT_Branch, .shell = 303},
    {.code = 593, .kind = BRC_Branch, .shell = 500},
    {.code = 1248, .kind = BFB_Branch, .shell = 900},
    {.code = 5248, .kind = ZOMG_Branch, .shell = 4000},
};

const Sprite Super_Shield_Template{"Super_Shield_Template", 30, 36, Shape::disc, 17};
const Sprite Regen_Shield_Template{"Regen_Shield_Template", 30, 36, Shape::disc, 17};
const Sprite Super_Shielded_Zudos{"Super_Shielded_Zudos", 100, 58, Shape::box, 7};
const Sprite Static_Blimp_Spr{"Static_Blimp_Spr", 56, 34};

// Frames of the two templates, by what is inside.
constexpr double template_frames[] = {1, 2, 3, 4, 5, 6, 6.1, 7, 8, 18, 48, 1.5, 2.5, 3.5, 4.5, 5.5, 8.5};
constexpr double large_frames[] = {93, 348, 1248, 5248, 68.5, 351, 593};

double frame_of(std::span<const double> codes, double code) {
    auto found = std::ranges::find_if(codes, [&](double known) { return same_code(known, code); });
    return found == codes.end() ? 0 : static_cast<double>(found - codes.begin());
}

void begin(Game& g, Instance& wrapper) {
    wrapper.shielded = 1;
    scr_Flonk_Paths(g, wrapper);
    wrapper.fast = 1.5;
}

// The cap of its shield, and what towers see of the flonk inside.
void hold_shield(const Game& g, Instance& wrapper, const LayerRow& inside, double strength) {
    wrapper.maxshield = shield_cap(g, inside.code, strength);
    wrapper.shield = std::min(wrapper.shield, wrapper.maxshield);
    wrapper.xscale = wrapper.yscale = inside.scale;
}

void travel(const Game& g, Instance& wrapper, double speed, double pushed) {
    wrapper.fast = speed;
    if (wrapper.distraction == stops_blimps) wrapper.fast = pushed * g.bspeed;
    if (wrapper.stun == stops_blimps) wrapper.fast = 0;
    wrapper.path_speed = wrapper.fast;
    wrapper.angle = wrapper.flonklayer > 48 ? wrapper.direction : 0;
}

// One look and one strength for each kind of shield.
struct Shielding {
    double strength, pushed;  // pushed back, or only held up, by a distraction
    const Sprite* small = nullptr;
    const Sprite* large = nullptr;
};

void wear(Instance& wrapper, const LayerRow& inside, const Shielding& shield) {
    bool large = inside.shielded;
    if (shield.small) {
        wrapper.sprite = large ? shield.large : shield.small;
        wrapper.frame = large ? frame_of(large_frames, inside.code) : frame_of(template_frames, inside.code);
    } else {
        wrapper.sprite = large ? inside.shielded : inside.sprite;
        wrapper.frame = large ? 0 : wrapper.tattered == 1 ? variant::tattered : variant::shielded;
    }
}

void step_shield(Game& g, Instance& wrapper, const Shielding& shield) {
    const LayerRow* inside = layer_row(wrapper.flonklayer);
    if (!inside) return g.destroy(wrapper);
    hold_shield(g, wrapper, *inside, shield.strength);
    wrapper.bigflonk = inside->bigflonk;
    if (inside->shell > 0) wrapper.shell = inside->shell;
    if (wrapper.shield <= 0) return release(g, wrapper);
    wear(wrapper, *inside, shield);
    travel(g, wrapper, g.bspeed * inside->speed * (wrapper.tattered + 1), shield.pushed);
}

constexpr double back = -3.3;
const Shielding plain{1, back};
const Shielding strong{2, 0, &Super_Shield_Template, &Super_Shielded_Zudos};
const Shielding healing{2, 0, &Regen_Shield_Template, &Super_Shielded_Zudos};

// --- hits

void take_shield(Game& g, Instance& wrapper, Instance& shot) {
    hit_shield(g, wrapper, shot);
    if (wrapper.shield < 1) release(g, wrapper);
}

void meet_shot(Game& g, Instance& wrapper, Instance& shot) {
    clink(g);
    take_shield(g, wrapper, shot);
}

// Spikes give all their pierce at once, and lose as much as the shield was worth.
void meet_spikes(Game& g, Instance& wrapper, Instance& spikes) {
    if (spikes.PP <= 0) return;
    clink(g);
    if (wrapper.shield >= 1 && spikes.PP >= 1 && !counted(wrapper, spikes)) {
        double before = wrapper.shield;
        wrapper.shield -= 0.25 + (spikes.LP + spikes.shieldpop) * spikes.PP;
        spikes.PP -= before;
        count_in(g, wrapper, spikes);
    }
    if (wrapper.shield < 1) release(g, wrapper);
}

// --- the shield that heals

void heal(Game& g, Instance& wrapper) {
    wrapper.shield += 1;
    g.set(wrapper, 0, 30);
}

// --- the electric shield, which stuns towers

void charge(Game& g, Instance& wrapper) {
    begin(g, wrapper);
    wrapper.shielded = 0;
    wrapper.electric = 1;
    wrapper.range = 100;
    g.set(wrapper, 0, g.dice.below(180));
}

void step_static(Game& g, Instance& wrapper) {
    const LayerRow* inside = layer_row(wrapper.flonklayer);
    if (!inside) return g.destroy(wrapper);
    hold_shield(g, wrapper, *inside, 2);
    bool large = inside->shielded;
    wrapper.sprite = large ? &Static_Blimp_Spr : inside->sprite;
    wrapper.frame = large ? 0 : wrapper.tattered == 1 ? variant::tattered : variant::electric;
    travel(g, wrapper, g.bspeed * inside->static_speed * 0.5 + (large ? 0.5 : 1), back);
}

void shoot(Game& g, Instance& wrapper) {
    wrapper.range = 100 + wrapper.maxshield;
    g.set(wrapper, 0, 180 + g.dice.below(30));
    Instance* target = least_stunned_tower(g, wrapper, wrapper.range);
    if (target) shoot_at(g, wrapper, *target, Stun_Shot, 8, 2 * wrapper.maxshield);
}

}  // namespace

double shield_cap(const Game& g, double inner_code, double strength) {
    const LayerRow* inside = layer_row(inner_code);
    return inside ? round_up(inside->shield * g.bpower * strength) : 0;
}

void release(Game& g, Instance& wrapper) {
    auto inside = std::ranges::find_if(
        insides, [&](const Inside& row) { return same_code(row.code, wrapper.flonklayer); });
    bool layered = inside == std::end(insides), regrows = g.is(wrapper, Regen_Shield_Branch);
    const Kind& kind = !layered ? inside->kind : regrows ? Regrow_Flonk_Branch : Normal_Flonk_Branch;
    Instance& flonk = g.create(kind, wrapper.x, wrapper.y);
    flonk.hits = wrapper.hits;
    flonk.flonkmaxlayer = wrapper.flonkmaxlayer;
    flonk.flonklayer = wrapper.flonklayer;
    if (!layered) {
        flonk.armour = flonk.maxarmour = inside->armour * g.bpower;
        flonk.shell = flonk.maxshell = round_half_up(inside->shell * g.bpower);
    }
    set_on_lane_of(g, flonk, wrapper);
    g.destroy(wrapper);
}

const Kind Shielded_Flonk_Branch{.name = "Shielded_Flonk_Branch",
                                 .parent = &Flonk,
                                 .groups = {&Normal},
                                 .sprite = layer_row(1)->sprite,
                                 .create = begin,
                                 .alarm = alarms({{8, wake}, {9, turn_back}}),
                                 .step = [](Game& g, Instance& it) { step_shield(g, it, plain); },
                                 .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, meet_spikes}}};

const Kind Super_Shielded_Flonk_Branch{.name = "Super_Shielded_Flonk_Branch",
                                       .parent = &Flonk,
                                       .groups = {&Shield},
                                       .sprite = &Super_Shield_Template,
                                       .create = begin,
                                       .alarm = alarms({{8, wake}, {9, turn_back}}),
                                       .step = [](Game& g, Instance& it) { step_shield(g, it, strong); },
                                       .contacts = {{&Projectile, meet_shot}}};

const Kind Regen_Shield_Branch{.name = "Regen_Shield_Branch",
                               .parent = &Flonk,
                               .groups = {&Shield},
                               .sprite = &Regen_Shield_Template,
                               .create =
                                   [](Game& g, Instance& it) {
                                       begin(g, it);
                                       g.set(it, 0, 30);
                                   },
                               .alarm = alarms({{0, heal}, {8, wake}, {9, turn_back}}),
                               .step = [](Game& g, Instance& it) { step_shield(g, it, healing); },
                               .contacts = {{&Projectile, meet_shot}}};

const Kind Static_Flonk_Branch{.name = "Static_Flonk_Branch",
                               .parent = &Flonk,
                               .groups = {&Normal},
                               .sprite = layer_row(1)->sprite,
                               .create = charge,
                               .alarm = alarms({{0, shoot}, {8, wake}, {9, turn_back}}),
                               .step = step_static,
                               .contacts = {{&Projectile, meet_shot}, {&Spike_Pile, take_shield}}};
