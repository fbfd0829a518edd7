/*
 * Runs the flonks that travel inside a shield. The wrapper's code says what it holds, the layer
 * table gives size, look and speed for that code, and one ShieldRow for each kind gives strength
 * and sprites. At each step travel() brings the shield up to date and then destroys, opens or
 * moves the wrapper. Shots go through the intake and spikes through meet_spikes, and a broken
 * shield ends in release(), which turns the wrapper into the flonk it held.
 */
#include "enemies/wrappers.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "core/look.h"
#include "core/status.h"
#include "enemies/attacks.h"
#include "enemies/damage.h"
#include "enemies/gauge.h"
#include "enemies/heavy_hits.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/pops.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

using namespace layer_code;

// What a shield holds gives it its size and its speed.
const LayerRow* inside_of(double code) {
    // Null both for a code without a row and for one whose row has no shield cap. travel()
    // destroys a wrapper with such a code, and dress() leaves it as it is.
    const LayerRow* inside = layer_row(code);
    return inside && inside->shield.cap > 0 ? inside : nullptr;
}

// --- the four shields

struct ShieldRow {
    double strength = 1;       // times the cap of a plain one
    double distracted = -3.3;  // its speed then, before the run's own factor
    // Changes more than looks: speed follows another formula, and travel() does not open the
    // shield when it is empty.
    bool electric = false;
    const Kind& frees = Normal_Flonk_Branch;  // where it holds a colour
    // Without looks of its own, it is a frame of what is inside.
    const Sprite *around_flonks = nullptr, *around_blimps = nullptr;
};

// The frame is picked by the shield.frame of what is inside, so the sheets for flonks must share
// one order of frames.
Sprite great_shield(const char* name) {
    return {.name = name, .width = 30, .height = 36, .shape = Shape::disc, .frames = 17};
}
const Sprite Super_Shield_Template = great_shield("Super_Shield_Template");
const Sprite Regen_Shield_Template = great_shield("Regen_Shield_Template");
const Sprite Super_Shielded_Zudos{.name = "Super_Shielded_Zudos", .width = 100, .height = 58, .frames = 7};
const Sprite Static_Blimp_Spr{.name = "Static_Blimp_Spr", .width = 56, .height = 34};

const ShieldRow plain{};
// With distracted at 0 a distraction brings it to a stand and does not turn it back. The healing
// one does the same.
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
    // Exactly one of the two is 1, the other is 0.
    wrapper.shielded = 1 - wrapper.electric;
    wrapper.fast = 1.5;
}

// --- looks

void wear_shield(Instance& wrapper, const LayerRow& inside) {
    const ShieldRow& shield = row(wrapper);
    // The shield's own sprite goes first, then the blimp's shielded look, and last the plain
    // sprite of the colour inside. An electric shield has a sprite of its own for blimps only, so
    // around a colour it is shown by a frame of that colour.
    if (const Sprite* own = inside.shield.blimp ? shield.around_blimps : shield.around_flonks) {
        wrapper.sprite = own;
        wrapper.frame = shield.electric ? 0 : inside.shield.frame;
    } else if (inside.shield.blimp) {
        wrapper.sprite = inside.shield.blimp;
    } else {
        wrapper.sprite = inside.sprite;
        wrapper.frame = shield.electric ? variant::electric : variant::shielded;
        // Comes last, so that tattered wins over the electric and the shielded frame.
        if (wrapper.tattered == 1) wrapper.frame = variant::tattered;
    }
}

void dress(Game& g, Instance& wrapper) {
    shake_off(g, wrapper);
    const LayerRow* inside = inside_of(wrapper.flonklayer);
    // This is also the kind's dress event, so it cannot count on travel() having sorted out an
    // empty wrapper before.
    if (!inside) return;
    wear_shield(wrapper, *inside);
    wrapper.xscale = wrapper.yscale = inside->scale;
    if (inside->shield.blimp) wrapper.angle = wrapper.direction;
}

// The size decides whether the shield's gauge is drawn: only above 2.
void draw(const Game& g, const Instance& wrapper, Canvas& canvas) {
    (wrapper.bigflonk > 2 ? draw_with_shield : draw_flonk)(g, wrapper, canvas);
}

// --- motion

double usual_speed(const Game& g, const Instance& wrapper, const LayerRow& inside) {
    // A plain tattered one, with tattered at 1, goes twice as fast.
    if (!wrapper.electric) return g.bspeed * inside.speed * (wrapper.tattered + 1);
    const double charged = inside.shield.charged > 0 ? inside.shield.charged : inside.speed;
    // Half the charged speed grows with the run, the rest is fixed: at a bspeed of 2 a charged
    // speed of 3 gives 3 + 1 = 4 around a flonk and 3.5 around a blimp.
    return g.bspeed * charged / 2 + (inside.shield.blimp ? 0.5 : 1);
}

// Towers see through a shield how large its flonk is. An electric one hides that, and only a hit opens it.
void travel(Game& g, Instance& wrapper) {
    const LayerRow* inside = inside_of(wrapper.flonklayer);
    if (!inside) return g.destroy(wrapper);
    // The table sets the maximum where the row is capped, where none is set yet, or where it was
    // given as brimful. Any other maxshield that its creator chose stays.
    if (inside->shield.capped || wrapper.maxshield == 0 || wrapper.maxshield >= brimful)
        wrapper.maxshield = full_pool(g, inside->shield.cap * row(wrapper).strength);
    // Must follow the maximum. It trims a shield that was filled too high and also what heal() has
    // added beyond the full measure.
    wrapper.shield = std::min(wrapper.shield, wrapper.maxshield);
    if (!wrapper.electric) {
        wrapper.bigflonk = inside->bigflonk;
        if (inside->shield.blimp) wrapper.shell = inside->shell;
        // Has to return: after release() the wrapper must not be dressed or moved as a shield any
        // more.
        if (wrapper.shield <= 0) return release(g, wrapper);
    }
    dress(g, wrapper);
    wrapper.path_speed = wrapper.fast =
        hull_pace(wrapper, usual_speed(g, wrapper, *inside), row(wrapper).distracted * g.bspeed);
}

// --- touches

constexpr Intake intake = [] {
    // Takes over the common shield intake and changes only its end. The lambda is there because
    // release() has no use for the blow.
    Intake it = shield_intake;
    it.ends = [](Game& g, Instance& wrapper, const Blow&) { release(g, wrapper); };
    return it;
}();
constexpr HeavyHit heavy_hit{.breed = Breed::wrapper, .blow = forced_blow};

// Spikes give all their pierce at once, and lose as much as the shield was worth.
void meet_spikes(Game& g, Instance& wrapper, Instance& spikes) {
    if (spikes.PP <= 0) return;
    clink(g);
    // The strength is kept before the hit, since the spikes pay by what the shield was worth on
    // arrival. A shield already below 1 costs them nothing and is simply opened below.
    if (const double before = wrapper.shield; before >= 1 && lands(wrapper, spikes, {})) {
        // With LP and shieldpop of 2 together and 5 PP they take 0.25 + 2 * 5 = 10.25. A shield of
        // 20 is left with 9.75, and the spikes lose 20 PP and are spent.
        wear_down(g, wrapper, spikes, {}, wrapper.shield, 0.25 + (spikes.LP + spikes.shieldpop) * spikes.PP);
        spikes.PP -= before;
    }
    // Below 1 and not just at 0, so a fraction that is left over does not hold.
    if (wrapper.shield < 1) release(g, wrapper);
}

// --- the shield that heals

constexpr double frames_a_point = 30;

void begin_healing(Game& g, Instance& wrapper) {
    begin(g, wrapper);
    g.set(wrapper, 0, frames_a_point);
}

// No limit is needed here, because travel() cuts the shield back to maxshield at each step.
void heal(Game& g, Instance& wrapper) {
    wrapper.shield += 1;
    g.set(wrapper, 0, frames_a_point);
}

// --- the electric shield stuns towers: the larger it is, the further and the longer

constexpr double reloads = 180, least_reach = 100;

void charge(Game& g, Instance& wrapper) {
    begin(g, wrapper);
    wrapper.range = least_reach;
    // A random first wait keeps shields that were made together from shooting together.
    g.set(wrapper, 0, g.dice.below(reloads));
}

// Size means maxshield, so a worn shield shoots as far as a full one. At 50 it reaches 150 with a
// potency of 100, and the next shot follows after 180 to 210 frames.
void shoot(Game& g, Instance& wrapper) {
    const double size = wrapper.maxshield;
    g.set(wrapper, 0, reloads + g.dice.below(30));
    shoot_at_tower(g, wrapper,
                   {.shot = Stun_Shot, .reach = least_reach + size, .speed = 8, .potency = 2 * size});
}

// --- the kinds

struct Ways {
    // The clock answers alarm 0, so a create event that goes with one has to wind that alarm up.
    Event create = begin, clock = nullptr;
    std::vector<Contact> contacts = {};  // besides that with shots
};

// The ways come by value, because the contact with shots is added to them here.
Kind wrapper(const char* name, const Kind& category, const ShieldRow& numbers, Ways ways) {
    ways.contacts.push_back({&Projectile, take_shot_clinking});
    // No alarm ends a freeze, since dress() shakes frost off anyway. The sprite is only a first
    // one, and dressing replaces it.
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
    // Two touches in one step can both find the shield broken, and only the first may set the
    // flonk free.
    if (!wrapper.alive) return;
    const LayerRow* layer = layer_row(wrapper.flonklayer);
    if (!layer && wrapper.flonklayer >= colours_below) return g.destroy(wrapper);  // a comet holds nobody
    // Codes without a kind of their own are colours. Here the shield decides what comes out, so
    // the healing one frees a Regrow_Flonk_Branch.
    if (!layer || !layer->kind) {
        const ShieldRow* shield = find_row<ShieldRow>(wrapper);  // an egg sac has none
        become(g, wrapper, shield ? shield->frees : Normal_Flonk_Branch, Inherits::nothing);
        return;
    }
    // What has a kind of its own starts with full armour and shell, scaled by the run. Only the
    // shell is rounded: with a bpower of 1.5 a 33 becomes 49.5 as armour but 50 as shell.
    Instance& flonk = become(g, wrapper, *layer->kind, Inherits::nothing);
    flonk.armour = flonk.maxarmour = layer->armour * g.bpower;
    flonk.shell = flonk.maxshell = round_half_up(layer->shell * g.bpower);
}

const Sprite* shielded_blimp_look(double code) {
    const LayerRow* inside = inside_of(code);
    return inside ? inside->shield.blimp : nullptr;
}

// The code must be one that a shield can hold, for the row is used without a test for null.
std::pair<const Sprite*, double> super_shield_look(double code) {
    const auto& shield = inside_of(code)->shield;
    return {shield.blimp ? super.around_blimps : super.around_flonks, shield.frame};
}

const Kind Shielded_Flonk_Branch =
    wrapper("Shielded_Flonk_Branch", Normal, plain, {.contacts = {{&Spike_Proj, meet_spikes}}});
// Unlike the plain shield, this one and the healing one list no contact with spikes here.
const Kind Super_Shielded_Flonk_Branch = wrapper("Super_Shielded_Flonk_Branch", Shield, super, {});
const Kind Regen_Shield_Branch =
    wrapper("Regen_Shield_Branch", Shield, healing, {.create = begin_healing, .clock = heal});
// Spike_Pile goes through take_shot like a shot, and so through the intake and not through
// meet_spikes.
const Kind Static_Flonk_Branch =
    wrapper("Static_Flonk_Branch", Normal, electric,
            {.create = charge, .clock = shoot, .contacts = {{&Spike_Pile, take_shot}}});
