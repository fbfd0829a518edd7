#include "spawner/spawner.h"

#include "enemies/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// What a flonk is given besides its layer code.
enum Pool { none = 0, shield = 1, armour = 2, shell = 4 };

struct Row {
    double type;
    const Kind* kind;
    int pool = none;
    double tattered = 0, regrow = 0, camo = 0, lead = 0;
    Form since = Form::base;  // which spawners know it
};

const Row colours[] = {
    {0, &Normal_Flonk_Branch},
    {.type = 1, .kind = &Normal_Flonk_Branch, .tattered = 1},
    {2, &Shielded_Flonk_Branch, shield},
    {3, &Regrow_Flonk_Branch},
    {4, &Camo_Flonk_Branch},
    {5, &Lead_Flonk_Branch},
    {6, &Static_Flonk_Branch, shield},
    {7, &Camo_Lead_Flonk_Branch},
    {.type = 8, .kind = &Regrow_Flonk_Branch, .tattered = 1},
    {.type = 12, .kind = &Super_Shielded_Flonk_Branch, .pool = shield, .since = Form::extended},
    {.type = 13, .kind = &Regen_Shield_Branch, .pool = shield, .since = Form::regen},
};

// Ceramics and bricks: `kind` is theirs unless a shield comes instead. Types without a row are plain.
const Row armoured[] = {
    {.type = 1, .kind = nullptr, .pool = armour, .tattered = 1},
    {2, &Shielded_Flonk_Branch, shield},
    {.type = 3, .kind = nullptr, .pool = armour, .regrow = 1},
    {.type = 4, .kind = nullptr, .pool = armour, .camo = 1},
    {.type = 5, .kind = nullptr, .pool = armour, .lead = 1},
    {6, &Static_Flonk_Branch, shield},
    {.type = 7, .kind = nullptr, .pool = armour, .camo = 1, .lead = 1},
    {.type = 8, .kind = nullptr, .pool = armour, .tattered = 1, .regrow = 1},
    {.type = 12, .kind = &Super_Shielded_Flonk_Branch, .pool = shield, .since = Form::extended},
};
const Row plain_armour{0, nullptr, armour};

const Row blimps[] = {
    {0, nullptr, shell},
    {2, &Shielded_Flonk_Branch, shield},
    {.type = 12, .kind = &Super_Shielded_Flonk_Branch, .pool = shield, .since = Form::extended},
};
const Row any_blimp{0, nullptr, armour | shell};
const Row any_storm{0, nullptr, armour | shield | shell};
const Row lpz{0, nullptr, shield};

enum class Block { armour, blimp, unwrapped_blimp, lpz, large, storm };

struct Code {
    double layer;
    const Kind& kind;
    Block block;
    Form since = Form::base, until = Form::regen;
};
const Code codes[] = {
    {18, Ceramic_Flonk_Branch, Block::armour},
    {48, Brick_Flonk_Branch, Block::armour},
    {93, Mini_Zudo_Branch, Block::blimp},
    {68.5, HTA_Branch, Block::unwrapped_blimp},
    {348, Zudo_Branch, Block::blimp},
    {1248, BFB_Branch, Block::blimp},
    {5248, ZOMG_Branch, Block::blimp},
    {351, DDT_Branch, Block::unwrapped_blimp},
    {593, BRC_Branch, Block::unwrapped_blimp},
    {318, LPZ_Branch, Block::lpz},
    {10068.5, Prismatic_HTA_Branch, Block::large, Form::sandbox},
    {2593, Mega_BRC_Branch, Block::large, Form::sandbox},
    {248, Rocket_Blimp_Branch, Block::large, Form::sandbox},
    {918, Storm_LPZ_Branch, Block::storm, Form::sandbox},
    {3351, Deadly_DDT_Branch, Block::large, Form::sandbox, Form::sandbox},
    {3318, Deadly_DDT_Branch, Block::large, Form::extended},
    {17248, The_Party_Blimp_Branch, Block::large, Form::sandbox},
};

const Row* find_row(std::span<const Row> rows, double type, Form form) {
    auto found = std::ranges::find_if(
        rows, [&](const Row& row) { return same_code(row.type, type) && form >= row.since; });
    return found == rows.end() ? nullptr : &*found;
}

const Code* find_code(double layer, Form form) {
    auto found = std::ranges::find_if(codes, [&](const Code& code) {
        return same_code(code.layer, layer) && form >= code.since && form <= code.until;
    });
    return found == std::end(codes) ? nullptr : found;
}

const Row* row_of(Block block, double type, Form form) {
    switch (block) {
        case Block::armour: {
            const Row* row = find_row(armoured, type, form);
            return row ? row : &plain_armour;
        }
        case Block::blimp:
            return find_row(blimps, type, form);
        case Block::unwrapped_blimp:
            return type == 12 ? nullptr : find_row(blimps, type, form);
        case Block::lpz:
            return type == 0 ? &lpz : nullptr;
        case Block::large:
            return &any_blimp;
        case Block::storm:
            return &any_storm;
    }
    return nullptr;
}

void send(Game& g, const Instance& sender, const Kind& kind, const Row& row, const Stack& stack) {
    Instance& flonk = g.create(kind, sender.x, sender.y);
    if (row.tattered) flonk.tattered = 1;
    if (row.regrow) flonk.regrow = 1;
    if (row.camo) flonk.camo = 1;
    if (row.lead) flonk.lead = 1;
    if (row.pool & armour) flonk.maxarmour = flonk.armour = stack.shield;
    if (row.pool & shield) flonk.maxshield = flonk.shield = stack.shield;
    if (row.pool & shell) flonk.maxshell = flonk.shell = stack.shield;
    if (&row == &lpz) flonk.maxshell = flonk.shell = 300 * g.bpower;
    flonk.flonkmaxlayer = flonk.flonklayer = stack.layer;
}

void rearm(Game& g, Instance& sender, int slot, Stack& stack) {
    stack.amount -= 1;
    g.set(sender, slot, stack.delay);
}

Stack& slot_of(Instance& sender, int slot) {
    if (sender.stacks.size() < 11) sender.stacks.resize(11);
    return sender.stacks[slot - 1];
}

}  // namespace

const Kind* kind_sent(double layer, double type, Form form) {
    const Code* code = find_code(layer, form);
    const Row* row = layer < 9 ? find_row(colours, type, form)
                     : code    ? row_of(code->block, type, form)
                               : nullptr;
    return !row ? nullptr : row->kind ? row->kind : &code->kind;
}

bool emit(Game& g, Instance& sender, const Stack& stack, Form form) {
    if (stack.layer < 9) {
        if (const Row* row = find_row(colours, stack.type, form)) send(g, sender, *row->kind, *row, stack);
        return true;
    }
    const Code* code = find_code(stack.layer, form);
    if (!code) return false;
    if (const Row* row = row_of(code->block, stack.type, form))
        send(g, sender, row->kind ? *row->kind : code->kind, *row, stack);
    return true;
}

void fire_slot(Game& g, Instance& sender, int slot, Form form) {
    Stack& stack = slot_of(sender, slot);
    if (stack.amount > 0 && emit(g, sender, stack, form)) rearm(g, sender, slot, stack);
}

void fire_special(Game& g, Instance& sender, int slot, double toughness) {
    static constexpr const char* kinds[] = {
        "Stuffed_Flonk_Branch", "Ninja_Flonk_Branch",       "Robo_Flonk_Branch",    "Patrol_Flonk_Branch",
        "Barrier_Flonk_Branch", "Planetarium_Flonk_Branch", "Spectrum_Flonk_Branch"};
    Stack& stack = slot_of(sender, slot);
    if (stack.type < 1 || stack.type > std::size(kinds) || stack.amount <= 0) return;
    if (const Kind* kind = kind_named(kinds[static_cast<int>(stack.type) - 1])) {
        Instance& flonk = g.create(*kind, sender.x, sender.y);
        flonk.flonkmaxlayer = flonk.flonklayer = stack.layer;
        if (stack.type > 1) flonk.armour = flonk.maxarmour = stack.shield * toughness;
    }
    rearm(g, sender, slot, stack);
}

void arm_slot(Game& g, Instance& sender, int slot, const Stack& stack, double first) {
    slot_of(sender, slot) = stack;
    g.set(sender, slot, first);
}
