#include "spawner/spawner.h"

#include "bosses/kinds.h"
#include "core/sender.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/some.h"

#include <algorithm>
#include <optional>

namespace {

struct Codes {  // the layer codes that a row is for
    std::array<double, 7> these = {};
    double below = -std::numeric_limits<double>::infinity();

    bool hold(double code) const {
        return code < below ||
               std::ranges::any_of(these, [&](double it) { return it > 0 && same_code(it, code); });
    }
};

struct Pools {  // which of them get the stack's value
    bool shield = false, armour = false, shell = false;
    double own_shell = 0;  // before the run's own factor, whatever the stack says
};

using enum Form;

struct Row {
    Codes layers;
    std::optional<double> type = {};  // none: any
    const Kind* kind = nullptr;       // none: whose layer code it is
    Flags flags = {};
    Pools pools = {};
    Some<Form> forms = {base, sandbox, extended, regen};

    bool serves(Form form, double layer) const { return forms.has(form) && layers.hold(layer); }
    const Kind& kind_for(double layer) const { return kind ? *kind : *layer_row(layer)->kind; }
};

constexpr Codes colours{.below = colours_below}, any_grade{.below = std::numeric_limits<double>::infinity()};
constexpr Codes armoured{{18, 48}}, blimps{{93, 68.5, 348, 1248, 5248, 351, 593}};
constexpr Codes super_shielded{.these = {18, 48, 93, 348, 1248, 5248}, .below = colours_below};

constexpr Pools shield{.shield = true}, armour{.armour = true}, shell{.shell = true};
constexpr Pools hull{.armour = true, .shell = true}, all_pools{.shield = true, .armour = true, .shell = true};

constexpr Some<Form> hard = {extended, regen}, great = {sandbox, extended, regen};

// The first row that fits.
constexpr Row rows[] = {
    {.layers = super_shielded,
     .type = 12,
     .kind = &Super_Shielded_Flonk_Branch,
     .pools = shield,
     .forms = hard},

    {.layers = colours, .type = 0, .kind = &Normal_Flonk_Branch},
    {.layers = colours, .type = 1, .kind = &Normal_Flonk_Branch, .flags = {.tattered = true}},
    {.layers = colours, .type = 2, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = colours, .type = 3, .kind = &Regrow_Flonk_Branch},
    {.layers = colours, .type = 4, .kind = &Camo_Flonk_Branch},
    {.layers = colours, .type = 5, .kind = &Lead_Flonk_Branch},
    {.layers = colours, .type = 6, .kind = &Static_Flonk_Branch, .pools = shield},
    {.layers = colours, .type = 7, .kind = &Camo_Lead_Flonk_Branch},
    {.layers = colours, .type = 8, .kind = &Regrow_Flonk_Branch, .flags = {.tattered = true}},
    {.layers = colours, .type = 13, .kind = &Regen_Shield_Branch, .pools = shield, .forms = {regen}},

    {.layers = armoured, .type = 1, .flags = {.tattered = true}, .pools = armour},
    {.layers = armoured, .type = 2, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = armoured, .type = 3, .flags = {.regrow = true}, .pools = armour},
    {.layers = armoured, .type = 4, .flags = {.camo = true}, .pools = armour},
    {.layers = armoured, .type = 5, .flags = {.lead = true}, .pools = armour},
    {.layers = armoured, .type = 6, .kind = &Static_Flonk_Branch, .pools = shield},
    {.layers = armoured, .type = 7, .flags = {.camo = true, .lead = true}, .pools = armour},
    {.layers = armoured, .type = 8, .flags = {.tattered = true, .regrow = true}, .pools = armour},
    {.layers = armoured, .pools = armour},

    {.layers = blimps, .type = 0, .pools = shell},
    {.layers = blimps, .type = 2, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = {{318}}, .type = 0, .pools = {.shield = true, .own_shell = 300}},

    {.layers = {{10068.5, 2593, 248, 17248}}, .pools = hull, .forms = great},
    {.layers = {{918}}, .pools = all_pools, .forms = great},
    {.layers = {{3351}}, .pools = hull, .forms = {sandbox}},
    {.layers = {{3318}}, .pools = hull, .forms = hard},

    {.layers = any_grade, .type = 1, .kind = &Stuffed_Flonk_Branch, .forms = {special}},
    {.layers = any_grade, .type = 2, .kind = &Ninja_Flonk_Branch, .pools = armour, .forms = {special}},
    {.layers = any_grade, .type = 3, .kind = &Robo_Flonk_Branch, .pools = armour, .forms = {special}},
    {.layers = any_grade, .type = 4, .kind = &Patrol_Flonk_Branch, .pools = armour, .forms = {special}},
    {.layers = any_grade, .type = 5, .kind = &Barrier_Flonk_Branch, .pools = armour, .forms = {special}},
    {.layers = any_grade, .type = 6, .kind = &Planetarium_Flonk_Branch, .pools = armour, .forms = {special}},
    {.layers = any_grade, .type = 7, .kind = &Spectrum_Flonk_Branch, .pools = armour, .forms = {special}},
};

const Row* row_for(const Stack& stack, Form form) {
    for (const Row& row : rows)
        if (row.serves(form, stack.layer) && (!row.type || same_code(*row.type, stack.type))) return &row;
    return nullptr;
}

// The special spawner goes by the type; the others know a code when they know its layer.
bool knows_layer(const Stack& stack, Form form) {
    return form != special &&
           std::ranges::any_of(rows, [&](const Row& row) { return row.serves(form, stack.layer); });
}

// Only the special spawner scales it: by the sender's own toughness, or else by that of the run.
double pool_of(const Game& g, const Instance& sender, const Stack& stack, Form form) {
    if (form != special) return stack.shield;
    const double bpower = own<Sending>(sender).bpower;
    return stack.shield * (bpower > 0 ? bpower : g.bpower);
}

void fill(const Game& g, Instance& flonk, const Pools& pools, double pool) {
    if (pools.shield) flonk.shield = flonk.maxshield = pool;
    if (pools.armour) flonk.armour = flonk.maxarmour = pool;
    if (pools.shell) flonk.shell = flonk.maxshell = pool;
    if (pools.own_shell > 0) flonk.shell = flonk.maxshell = pools.own_shell * g.bpower;
}

Stack& slot_of(Instance& sender, int slot) { return own<Stacks>(sender).at(slot - 1); }

}  // namespace

const Kind* kind_sent(double layer, double type, Form form) {
    const Row* row = row_for({.layer = layer, .type = type}, form);
    return row ? &row->kind_for(layer) : nullptr;
}

bool emit(Game& g, Instance& sender, const Stack& stack, Form form) {
    const Row* row = row_for(stack, form);
    if (!row) return knows_layer(stack, form);
    Instance& flonk = g.create(row->kind_for(stack.layer), sender.x, sender.y);
    mark(flonk, row->flags);
    fill(g, flonk, row->pools, pool_of(g, sender, stack, form));
    give_code(flonk, stack.layer);
    return true;
}

void fire_slot(Game& g, Instance& sender, int slot, Form form) {
    Stack& stack = slot_of(sender, slot);
    if (stack.amount <= 0 || !emit(g, sender, stack, form)) return;
    stack.amount -= 1;
    g.set(sender, slot, stack.delay);
}

void arm_slot(Game& g, Instance& sender, int slot, const Stack& stack, double first) {
    slot_of(sender, slot) = stack;
    g.set(sender, slot, first);
}

void scr_Stack_Initialize(Instance& sender) {
    for (int slot = 5; slot <= 10; slot++) slot_of(sender, slot).shield = 0;
}
