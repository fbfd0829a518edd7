/*
 * Turns the layer and type codes of a wave sender's stack into a flonk on the track. An ordered
 * table of rows decides who comes: `emit` takes the first row that fits the codes and the
 * spawner's form, creates its kind where the sender stands, then sets flags, pools and code.
 * `arm_slot` fills a slot and sets its alarm; `fire_slot` sends one flonk and sets the alarm
 * again, so a slot keeps itself going until its amount is used up. `layer_faults` holds the rows
 * against the table of layers, and `kind_sent` looks a flonk up without creating it.
 */
#include "spawner/spawner.h"

#include "bosses/kinds.h"
#include "core/look.h"
#include "core/sender.h"
#include "enemies/breaks.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/some.h"
#include "enemies/wrappers.h"

#include <algorithm>
#include <optional>
#include <sstream>

namespace {

// A 0 in `these` is an empty place, and the default `below` lets nothing in, so a list and a limit
// can be given alone or together.
struct Codes {  // the layer codes that a row is for
    std::array<double, 12> these = {};
    double below = -std::numeric_limits<double>::infinity();

    bool hold(double code) const {
        return code < below ||
               std::ranges::any_of(these, [&](double it) { return it > 0 && same_code(it, code); });
    }
};

// Each pool marked here gets the whole value, not a share: with `hull` and 500, the flonk has 500
// armour and 500 shell.
struct Pools {  // which of them get the stack's value
    bool shield = false, armour = false, shell = false;
    double own_shell = 0;  // before the run's own factor, whatever the stack says
};

using enum Form;
using namespace layer_code;
using namespace variant;
using namespace graded_type;

// A row without `type` has to stand below the rows of the same layers that name one, or it would
// hide them. The default `forms` leave out the special spawner, which reaches only the rows of
// `by_grades`.
struct Row {
    Codes layers;
    std::optional<double> type = {};  // none: any
    const Kind* kind = nullptr;       // none: whose layer code it is
    Flags flags = {};
    Pools pools = {};
    Some<Form> forms = {base, sandbox, extended, regen};

    bool serves(Form form, double layer) const { return forms.has(form) && layers.hold(layer); }
    // Without a kind the table of layers is read unchecked, so each code of such a row needs an
    // entry there; `layer_faults` reports those that have none.
    const Kind& kind_for(double layer) const { return kind ? *kind : *layer_row(layer)->kind; }
    // The LPZ row has a shield pool too, but names no kind: it sends the flonk itself and does not
    // count as a wrapper.
    bool wraps(double layer) const { return kind && pools.shield && layers.hold(layer); }
    bool sends(double layer) const { return !kind && layers.hold(layer); }
};

constexpr Codes colours{.below = colours_below}, any_grade{.below = std::numeric_limits<double>::infinity()};
constexpr Codes armoured{{ceramic, brick}}, blimps{{mini, HTA, ZUDO, BFB, ZOMG, DDT, BRC}};
constexpr Codes in_super_shields{.these = {ceramic, brick, mini, ZUDO, BFB, ZOMG}, .below = colours_below};

constexpr Pools shield{.shield = true}, armour{.armour = true}, shell{.shell = true};
constexpr Pools hull{.armour = true, .shell = true}, all_pools{.shield = true, .armour = true, .shell = true};

constexpr Some<Form> hard = {extended, regen}, great = {sandbox, extended, regen};

// The layer code filters nothing here, so these rows must stay with `special`: in another form
// they would make `knows_layer` true for any finite code.
constexpr Row by_grades(double type, const Kind& kind, const Pools& pools = armour) {
    return {.layers = any_grade, .type = type, .kind = &kind, .pools = pools, .forms = {special}};
}

// The first row that fits.
constexpr Row rows[] = {
    {.layers = in_super_shields,
     .type = super_shielded,
     .kind = &Super_Shielded_Flonk_Branch,
     .pools = shield,
     .forms = hard},

    {.layers = colours, .type = plain, .kind = &Normal_Flonk_Branch},
    {.layers = colours, .type = tattered, .kind = &Normal_Flonk_Branch, .flags = {.tattered = true}},
    {.layers = colours, .type = shielded, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = colours, .type = regrow, .kind = &Regrow_Flonk_Branch},
    {.layers = colours, .type = camo, .kind = &Camo_Flonk_Branch},
    {.layers = colours, .type = lead, .kind = &Lead_Flonk_Branch},
    {.layers = colours, .type = electric, .kind = &Static_Flonk_Branch, .pools = shield},
    {.layers = colours, .type = camo_lead, .kind = &Camo_Lead_Flonk_Branch},
    {.layers = colours, .type = regrow_tattered, .kind = &Regrow_Flonk_Branch, .flags = {.tattered = true}},
    {.layers = colours, .type = healing, .kind = &Regen_Shield_Branch, .pools = shield, .forms = {regen}},

    {.layers = armoured, .type = tattered, .flags = {.tattered = true}, .pools = armour},
    {.layers = armoured, .type = shielded, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = armoured, .type = regrow, .flags = {.regrow = true}, .pools = armour},
    {.layers = armoured, .type = camo, .flags = {.camo = true}, .pools = armour},
    {.layers = armoured, .type = lead, .flags = {.lead = true}, .pools = armour},
    {.layers = armoured, .type = electric, .kind = &Static_Flonk_Branch, .pools = shield},
    {.layers = armoured, .type = camo_lead, .flags = {.camo = true, .lead = true}, .pools = armour},
    {.layers = armoured,
     .type = regrow_tattered,
     .flags = {.tattered = true, .regrow = true},
     .pools = armour},
    {.layers = armoured, .pools = armour},

    {.layers = blimps, .type = plain, .pools = shell},
    {.layers = blimps, .type = shielded, .kind = &Shielded_Flonk_Branch, .pools = shield},
    {.layers = {{LPZ}}, .type = plain, .pools = {.shield = true, .own_shell = 300}},

    {.layers = {{prismatic_HTA, mega_BRC, rocket, party}}, .pools = hull, .forms = great},
    {.layers = {{storm_LPZ}}, .pools = all_pools, .forms = great},
    {.layers = {{called_deadly_DDT}}, .pools = hull, .forms = {sandbox}},
    {.layers = {{deadly_DDT}}, .pools = hull, .forms = hard},

    by_grades(stuffed, Stuffed_Flonk_Branch, {}),
    by_grades(ninja, Ninja_Flonk_Branch),
    by_grades(robo, Robo_Flonk_Branch),
    by_grades(patrol, Patrol_Flonk_Branch),
    by_grades(barrier, Barrier_Flonk_Branch),
    by_grades(planetarium, Planetarium_Flonk_Branch),
    by_grades(spectrum, Spectrum_Flonk_Branch),
};

// Order decides. A ceramic of type `super_shielded` gets its great shield under `extended`; under
// `base` that row does not serve, so the search runs on to the armoured row without a type, which
// sends a plain ceramic with armour.
const Row* row_for(const Stack& stack, Form form) {
    for (const Row& row : rows)
        if (row.serves(form, stack.layer) && (!row.type || same_code(*row.type, stack.type))) return &row;
    return nullptr;
}

// The special spawner goes by the type; the others know a code when they know its layer.
bool knows_layer(const Stack& stack, Form form) {
    // A known layer is enough: a camo BFB has no row, yet it counts as known and sends nobody. The
    // special form has no such leniency, so a type without a row is unknown there.
    return form != special &&
           std::ranges::any_of(rows, [&](const Row& row) { return row.serves(form, stack.layer); });
}

// Only the special spawner scales it: by the sender's own toughness, or else by that of the run.
double pool_of(const Game& g, const Instance& sender, const Stack& stack, Form form) {
    // For `special`, a stack of 40 gives 60 when the sender's `bpower` is 0 and the run's is 1.5.
    // With the sender's at 2 it gives 80, and the run's is left out.
    if (form != special) return stack.shield;
    const double bpower = own<Sending>(sender).bpower;
    return stack.shield * (bpower > 0 ? bpower : g.bpower);
}

// Value and maximum are set together, so the flonk starts full. Pools that are not marked keep
// what they had from its creation.
void fill(const Game& g, Instance& flonk, const Pools& pools, double pool) {
    if (pools.shield) flonk.shield = flonk.maxshield = pool;
    if (pools.armour) flonk.armour = flonk.maxarmour = pool;
    if (pools.shell) flonk.shell = flonk.maxshell = pool;
    // An LPZ gets 300 times the run's factor as its shell, 450 at 1.5, while the stack's value
    // goes to its shield alone.
    if (pools.own_shell > 0) flonk.shell = flonk.maxshell = pools.own_shell * g.bpower;
}

// Slots count from 1 and the array from 0; `at` throws for slot 0 or 12 instead of reaching
// outside the array.
Stack& slot_of(Instance& sender, int slot) { return own<Stacks>(sender).at(slot - 1); }

// A great shield is a picture with a frame for each whom it fits around.
bool has_great_shield(const LayerRow& it) {
    // The frame has to exist in the picture and belong to this kind alone. Rows of the same kind,
    // or without a shield `cap`, are no rivals for it.
    const auto look = super_shield_look(it.code);
    return look.second < look.first->frames && std::ranges::none_of(heavy_rows(), [&](const LayerRow& other) {
               return other.kind != it.kind && other.shield.cap > 0 && super_shield_look(other.code) == look;
           });
}

// What the tables lack of a flonk that has a layer code of its own; nullptr: nothing.
const char* fault_in(const LayerRow& it) {
    // A lookup that ends at a different row means that the code is taken, and that this row cannot
    // be reached by it.
    if (layer_row(it.code) != &it) return "has the layer code of another";
    if (it.shell > 0 && !is_blimp(it.code)) return "is a blimp, but its layer code is that of a walker";
    if (std::ranges::any_of(heavy_rows(), [&](const LayerRow& other) {
            return other.kind != it.kind && same_code(other.bigflonk, it.bigflonk);
        }))
        return "has the `bigflonk` of another: who is carried off would come back as that one";
    if (std::ranges::none_of(rows, [&](const Row& row) { return row.sends(it.code); }))
        return "is sent by no row of spawner/spawner.cpp";
    if (const char* fault = fault_inside(*it.kind, it.code)) return fault;
    if (it.armour + it.shell <= 0 && it.lives <= 0) return "costs nothing of its own at the exit";
    // The checks below matter only to a flonk that some row puts inside a shield; for the others
    // the search for faults ends here.
    if (std::ranges::none_of(rows, [&](const Row& row) { return row.wraps(it.code); })) return nullptr;
    if (it.shield.cap <= 0) return "is sent in a shield, whose `cap` its row in enemies/layers.cpp lacks";
    if (it.shell > 0 && !it.shield.blimp)
        return "is sent in a shield, whose `blimp` its row in enemies/layers.cpp lacks: how it looks in one";
    if (in_super_shields.hold(it.code) && !has_great_shield(it))
        return "is sent in a great shield, but has no `frame` of its own in those of enemies/wrappers.cpp";
    return nullptr;
}

// A stream writes 10068.5 where std::to_string would write 10068.500000.
std::string digits(double code) { return (std::ostringstream() << code).str(); }

}  // namespace

std::vector<std::string> layer_faults() {
    std::vector<std::string> all;
    // Zeros are empty places, not codes. A missing code that stands in several rows is reported
    // once for each of them.
    for (const Row& row : rows)
        for (const double code : row.layers.these)
            if (code > 0 && !layer_row(code))
                all.push_back("The spawner sends the layer code " + digits(code) +
                              ", which has no row in enemies/layers.cpp");
    // At most one fault is listed for each layer row, so mending it can bring up the next.
    for (const LayerRow& it : heavy_rows())
        if (const char* fault = fault_in(it))
            all.push_back(it.kind->name + (", layer code " + digits(it.code) + ", ") + fault);
    return all;
}

// The null answer covers both a code that the spawner does not know and a type that a known layer
// lacks; `emit` tells these two apart.
const Kind* kind_sent(double layer, double type, Form form) {
    const Row* row = row_for({.layer = layer, .type = type}, form);
    return row ? &row->kind_for(layer) : nullptr;
}

bool emit(Game& g, Instance& sender, const Stack& stack, Form form) {
    const Row* row = row_for(stack, form);
    // Nothing is created either way; the answer tells `fire_slot` whether the slot may go on.
    if (!row) return knows_layer(stack, form);
    Instance& flonk = g.create(row->kind_for(stack.layer), sender.x, sender.y);
    mark(flonk, row->flags);
    fill(g, flonk, row->pools, pool_of(g, sender, stack, form));
    give_code(flonk, stack.layer);
    return true;
}

void fire_slot(Game& g, Instance& sender, int slot, Form form) {
    Stack& stack = slot_of(sender, slot);
    // An unknown code leaves amount and alarm alone, so the slot falls silent. A type that a known
    // layer lacks still uses up one of the amount and keeps the rhythm.
    if (stack.amount <= 0 || !emit(g, sender, stack, form)) return;
    stack.amount -= 1;
    // The alarm is set even after the last flonk: with amount 3 and delay 20 they come 0, 20 and
    // 40 frames after the first moment, and the alarm at 60 finds nothing left.
    g.set(sender, slot, stack.delay);
}

// Slot and alarm share their number. The whole stack is replaced, so whatever was left of the old
// one is dropped.
void arm_slot(Game& g, Instance& sender, int slot, const Stack& stack, double first) {
    slot_of(sender, slot) = stack;
    g.set(sender, slot, first);
}

void scr_Stack_Initialize(Instance& sender) {
    // Only `shield` is cleared: codes, amounts and delays stay, and slots 1 to 4 and 11 are not
    // touched.
    for (int slot = 5; slot <= 10; slot++) slot_of(sender, slot).shield = 0;
}
