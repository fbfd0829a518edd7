#include "enemies/wrappers.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "core/look.h"
#include "enemies/attacks.h"
#include "enemies/damage.h"
#include "enemies/gauge.h"
#include "enemies/heavy_hits.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/pops.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

using namespace layer_code;

// --- what a shield can hold. It has the size and the speed of what is inside

const Sprite Shielded_Mini_Zudo_Spr{.name = "Shielded_Mini_Zudo_Spr", .width = 50, .height = 32};
const Sprite Shielded_Zudo_Spr{.name = "Shielded_Zudo_Spr", .width = 72, .height = 44};
const Sprite Shielded_BFB_Spr{.name = "Shielded_BFB_Spr", .width = 92, .height = 56};
const Sprite Shielded_ZOMG_Spr{.name = "Shielded_ZOMG_Spr", .width = 104, .height = 62};
const Sprite Shielded_HTA_Spr{.name = "Shielded_HTA_Spr", .width = 54, .height = 54, .shape = Shape::disc};
const Sprite Shielded_DDT_Spr{.name = "Shielded_DDT_Spr", .width = 76, .height = 40};
const Sprite Shielded_BRC_Spr{.name = "Shielded_BRC_Spr", .width = 80, .height = 52};

struct Inside {
    double code;
    double shield;                  // the cap of a plain shield around it, before the run's own factor
    double frame;                   // of the great shields
    double charged = 0;             // what counts as its speed under an electric one; 0: its own
    const Sprite* blimp = nullptr;  // its look in a plain one
    bool capped = true;             // else it keeps the pool that it is given, short of a brimful one
};

const Inside insides[] = {
    {.code = red, .shield = 1, .frame = 0},
    {.code = orange, .shield = 2, .frame = 11, .charged = 2},
    {.code = blue, .shield = 2, .frame = 1},
    {.code = cyan, .shield = 4, .frame = 12, .charged = 2.4},
    {.code = green, .shield = 3, .frame = 2},
    {.code = lime, .shield = 6, .frame = 13, .charged = 2.8},
    {.code = yellow, .shield = 4, .frame = 3},
    {.code = amber, .shield = 8, .frame = 14, .charged = 4.8},
    {.code = pink, .shield = 5, .frame = 4},
    {.code = purple, .shield = 10, .frame = 15, .charged = 5.2},
    {.code = black, .shield = 8, .frame = 5},
    {.code = white, .shield = 8, .frame = 6},
    {.code = zebra, .shield = 11, .frame = 7},
    {.code = rainbow, .shield = 15, .frame = 8, .charged = 3.6},
    {.code = prismatic, .shield = 30, .frame = 16, .charged = 4},
    {.code = ceramic, .shield = 25, .frame = 9, .charged = 3.2},
    {.code = brick, .shield = 55, .frame = 10},
    {.code = HTA, .shield = 75.5, .frame = 4, .blimp = &Shielded_HTA_Spr, .capped = false},
    {.code = mini, .shield = 100, .frame = 0, .blimp = &Shielded_Mini_Zudo_Spr},
    {.code = ZUDO, .shield = 355, .frame = 1, .blimp = &Shielded_Zudo_Spr},
    {.code = DDT, .shield = 358, .frame = 5, .blimp = &Shielded_DDT_Spr, .capped = false},
    {.code = BRC, .shield = 600, .frame = 6, .blimp = &Shielded_BRC_Spr, .capped = false},
    {.code = BFB, .shield = 1255, .frame = 2, .blimp = &Shielded_BFB_Spr},
    {.code = ZOMG, .shield = 5255, .frame = 3, .blimp = &Shielded_ZOMG_Spr},
};

const Inside* inside_of(const Instance& wrapper) { return find_code<Inside>(insides, wrapper.flonklayer); }

// --- the four shields

struct ShieldRow {
    double strength = 1;       // times the cap of a plain one
    double distracted = -3.3;  // its speed then, before the run's own factor
    bool electric = false;
    const Kind& frees = Normal_Flonk_Branch;  // where it holds a colour
    // Without looks of its own, it is a frame of what is inside.
    const Sprite *around_flonks = nullptr, *around_blimps = nullptr;
};

Sprite great_shield(const char* name) {
    return {.name = name, .width = 30, .height = 36, .shape = Shape::disc, .frames = 17};
}
const Sprite Super_Shield_Template = great_shield("Super_Shield_Template");
const Sprite Regen_Shield_Template = great_shield("Regen_Shield_Template");
const Sprite Super_Shielded_Zudos{.name = "Super_Shielded_Zudos", .width = 100, .height = 58, .frames = 7};
const Sprite Static_Blimp_Spr{.name = "Static_Blimp_Spr", .width = 56, .height = 34};

const ShieldRow plain{};
const ShieldRow super{.strength = 2,
                      .distracted = 0,
                      .around_flonks = &Super_Shield_Template,
                      .around_blimps = &Super_Shielded_Zudos};
const ShieldRow healing{.strength = 2,
                        .distracted = 0,
                        .frees = Regrow_Flonk_Branch,
                        .around_flonks = &Regen_Shield_Template,
                        .around_blimps = &Super_Shielded_Zudos};
const ShieldRow electric{.strength = 2, .electric = true, .around_blimps = &Static_Blimp_Spr};

const ShieldRow& row(const Instance& wrapper) { return row_of<ShieldRow>(wrapper); }

void begin(Game& g, Instance& wrapper) {
    scr_Flonk_Paths(g, wrapper);
    wrapper.electric = row(wrapper).electric;
    wrapper.shielded = 1 - wrapper.electric;
    wrapper.fast = 1.5;
}

// --- looks

void wear_shield(Instance& wrapper, const Inside& inside, const LayerRow& layer) {
    const ShieldRow& shield = row(wrapper);
    if (const Sprite* own = inside.blimp ? shield.around_blimps : shield.around_flonks) {
        wrapper.sprite = own;
        wrapper.frame = shield.electric ? 0 : inside.frame;
    } else if (inside.blimp) {
        wrapper.sprite = inside.blimp;
    } else {
        wrapper.sprite = layer.sprite;
        wrapper.frame = shield.electric ? variant::electric : variant::shielded;
        if (wrapper.tattered == 1) wrapper.frame = variant::tattered;
    }
}

void dress(Game& g, Instance& wrapper) {
    shake_off(g, wrapper);
    const Inside* inside = inside_of(wrapper);
    if (!inside) return;
    const LayerRow& layer = *layer_row(inside->code);
    wear_shield(wrapper, *inside, layer);
    wrapper.xscale = wrapper.yscale = layer.scale;
    if (inside->blimp) wrapper.angle = wrapper.direction;
}

void draw(const Game& g, const Instance& wrapper, Canvas& canvas) {
    (wrapper.bigflonk > 2 ? draw_with_shield : draw_flonk)(g, wrapper, canvas);
}

// --- motion

double speed_now(const Game& g, const Instance& wrapper, const Inside& inside, const LayerRow& layer) {
    if (wrapper.stun == made_for_blimps) return 0;
    if (wrapper.distraction == made_for_blimps) return row(wrapper).distracted * g.bspeed;
    if (!wrapper.electric) return g.bspeed * layer.speed * (wrapper.tattered + 1);
    return g.bspeed * (inside.charged > 0 ? inside.charged : layer.speed) / 2 + (inside.blimp ? 0.5 : 1);
}

// Towers see through a shield how large its flonk is. An electric one hides that, and only a hit opens it.
void travel(Game& g, Instance& wrapper) {
    const Inside* inside = inside_of(wrapper);
    if (!inside) return g.destroy(wrapper);
    const LayerRow& layer = *layer_row(inside->code);
    if (inside->capped || wrapper.maxshield == 0 || wrapper.maxshield >= brimful)
        wrapper.maxshield = full_pool(g, inside->shield * row(wrapper).strength);
    wrapper.shield = std::min(wrapper.shield, wrapper.maxshield);
    if (!wrapper.electric) {
        wrapper.bigflonk = layer.bigflonk;
        if (inside->blimp) wrapper.shell = layer.shell;
        if (wrapper.shield <= 0) return release(g, wrapper);
    }
    dress(g, wrapper);
    wrapper.path_speed = wrapper.fast = speed_now(g, wrapper, *inside, layer);
}

// --- touches

constexpr Intake intake = [] {
    Intake it = shield_intake;
    it.ends = [](Game& g, Instance& wrapper, const Blow&) { release(g, wrapper); };
    return it;
}();
constexpr HeavyHit heavy_hit{.breed = Breed::wrapper, .blow = forced_blow};

// Spikes give all their pierce at once, and lose as much as the shield was worth.
void meet_spikes(Game& g, Instance& wrapper, Instance& spikes) {
    if (spikes.PP <= 0) return;
    clink(g);
    if (const double before = wrapper.shield; before >= 1 && lands(wrapper, spikes, {})) {
        wear_down(g, wrapper, spikes, {}, wrapper.shield, 0.25 + (spikes.LP + spikes.shieldpop) * spikes.PP);
        spikes.PP -= before;
    }
    if (wrapper.shield < 1) release(g, wrapper);
}

// --- the shield that heals

constexpr double frames_a_point = 30;

void begin_healing(Game& g, Instance& wrapper) {
    begin(g, wrapper);
    g.set(wrapper, 0, frames_a_point);
}

void heal(Game& g, Instance& wrapper) {
    wrapper.shield += 1;
    g.set(wrapper, 0, frames_a_point);
}

// --- the electric shield stuns towers: the larger it is, the further and the longer

constexpr double reloads = 180, least_reach = 100;

void charge(Game& g, Instance& wrapper) {
    begin(g, wrapper);
    wrapper.range = least_reach;
    g.set(wrapper, 0, g.dice.below(reloads));
}

void shoot(Game& g, Instance& wrapper) {
    const double size = wrapper.maxshield;
    g.set(wrapper, 0, reloads + g.dice.below(30));
    shoot_at_tower(g, wrapper,
                   {.shot = Stun_Shot, .reach = least_reach + size, .speed = 8, .potency = 2 * size});
}

// --- the kinds

struct Ways {
    Event create = begin, clock = nullptr;
    std::vector<Contact> contacts = {};  // besides that with shots
};

Kind wrapper(const char* name, const Kind& category, const ShieldRow& numbers, Ways ways) {
    ways.contacts.push_back({&Projectile, take_shot_clinking});
    return {.name = name,
            .parent = &Flonk,
            .groups = {&category},
            .sprite = colour_row(1)->sprite,
            .create = ways.create,
            .alarm = alarms({{0, ways.clock}, {timer::stun, wake}, {timer::distraction, turn_back}}),
            .step = travel,
            .contacts = ways.contacts,
            .draw = draw,
            .dress = dress,
            .rows = {&numbers, &intake, &heavy_hit}};
}

}  // namespace

void release(Game& g, Instance& wrapper) {
    if (!wrapper.alive) return;
    const LayerRow* layer = layer_row(wrapper.flonklayer);
    if (!layer && wrapper.flonklayer >= colours_below) return g.destroy(wrapper);  // a comet holds nobody
    if (!layer || !layer->kind) {
        const ShieldRow* shield = find_row<ShieldRow>(wrapper);  // an egg sac has none
        become(g, wrapper, shield ? shield->frees : Normal_Flonk_Branch, Inherits::nothing);
        return;
    }
    Instance& flonk = become(g, wrapper, *layer->kind, Inherits::nothing);
    flonk.armour = flonk.maxarmour = layer->armour * g.bpower;
    flonk.shell = flonk.maxshell = round_half_up(layer->shell * g.bpower);
}

const Sprite* shielded_blimp_look(double code) {
    const Inside* inside = find_code<Inside>(insides, code);
    return inside ? inside->blimp : nullptr;
}

std::pair<const Sprite*, double> super_shield_look(double code) {
    const Inside& inside = *find_code<Inside>(insides, code);
    return {inside.blimp ? super.around_blimps : super.around_flonks, inside.frame};
}

const Kind Shielded_Flonk_Branch =
    wrapper("Shielded_Flonk_Branch", Normal, plain, {.contacts = {{&Spike_Proj, meet_spikes}}});
const Kind Super_Shielded_Flonk_Branch = wrapper("Super_Shielded_Flonk_Branch", Shield, super, {});
const Kind Regen_Shield_Branch =
    wrapper("Regen_Shield_Branch", Shield, healing, {.create = begin_healing, .clock = heal});
const Kind Static_Flonk_Branch =
    wrapper("Static_Flonk_Branch", Normal, electric,
            {.create = charge, .clock = shoot, .contacts = {{&Spike_Pile, take_shot}}});
