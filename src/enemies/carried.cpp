#include "enemies/carried.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/look.h"
#include "core/routines.h"
#include "enemies/damage.h"
#include "enemies/hit.h"
#include "enemies/illnesses.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"

#include <algorithm>

namespace {

constexpr double flight_speed = 8;
constexpr int waiting_alarm = 11;

struct Carry {
    enum class Phase { flying_in, waiting, flying_back } phase = Phase::flying_in;
    Point holder, origin;  // places: whatever becomes of the tower, the flonk makes its round
    double pophit = 0;
};
using Phase = Carry::Phase;

// --- what it turns back into

struct Variant {  // it comes back once for each that it is, and without its shield
    bool (*is)(const Instance&);
    const Kind& colour;
    Flags flags = {};
};

const Variant variants[] = {
    {[](const Instance& it) { return it.normal == 1; }, Normal_Flonk_Branch},
    {[](const Instance& it) { return it.camo && !it.lead; }, Camo_Flonk_Branch, {.camo = true}},
    {[](const Instance& it) { return !it.camo && it.lead; }, Lead_Flonk_Branch, {.lead = true}},
    {[](const Instance& it) { return it.camo && it.lead; },
     Camo_Lead_Flonk_Branch,
     {.camo = true, .lead = true}},
    {[](const Instance& it) { return it.regrow == 1; }, Regrow_Flonk_Branch, {.regrow = true}},
    {[](const Instance& it) { return it.shielded == 1; }, Normal_Flonk_Branch},
    {[](const Instance& it) { return it.electric == 1; }, Normal_Flonk_Branch},
};

struct Heavy {  // it comes back as one, with less in its pool
    double bigflonk;
    const Kind& kind;
    double Layers::*pool;
    double loses, for_each_layer;  // that the holder would take off a colour
    double code = 0;               // 0: the grade that it had
};

std::vector<Heavy> list_heavies() {
    std::vector<Heavy> all = {
        {1.2, Ninja_Flonk_Branch, &Layers::armour, 5, 10},
        {1.3, Robo_Flonk_Branch, &Layers::armour, 5, 10},
        {1.5, Barrier_Flonk_Branch, &Layers::armour, 5, 10},
        {1.6, Planetarium_Flonk_Branch, &Layers::armour, 5, 10},
        {1.7, Spectrum_Flonk_Branch, &Layers::armour, 5, 10},
        {3.5, HTA_Branch, &Layers::shell, 10, 6, layer_code::HTA},
        {5, BFB_Branch, &Layers::shell, 150, 0, layer_code::BFB},
        {13.5, Prismatic_HTA_Branch, &Layers::armour, 50, 15},
    };
    for (const LayerRow& it : heavy_rows())
        if (it.shell > 0) all.push_back({it.bigflonk, *it.kind, &Layers::shell, 50, 15, it.code});
    return all;
}

const Heavy* heavy_of(const Instance& flonk) {
    static const std::vector<Heavy> heavies = list_heavies();
    for (const Heavy& it : heavies)
        if (same_code(it.bigflonk, flonk.bigflonk)) return &it;
    return nullptr;
}

void copy_pools(const Instance& from, Instance& to) {
    for (double Layers::*pool : {&Layers::armour, &Layers::maxarmour, &Layers::shell, &Layers::maxshell})
        to.*pool = from.*pool;
}

// What wore a shield over armour is a rainbow at once: a holder that took it again before its first step
// would keep it for ever, where nothing can pop it.
void return_as_colour(Game& g, const Instance& carried, const Variant& variant) {
    Instance& flonk = split_copy(g, carried, variant.colour);
    if (flonk.flonklayer >= colours_below && !flonk.regrow) flonk.flonklayer = layer_code::rainbow;
}

// A ceramic comes back broken, and what comes out of it has met no shot yet.
void return_as_rainbows(Game& g, const Instance& carried, const Variant& variant) {
    for (int n = 0; n < brood_of(g, 2); n++) {
        Instance& rainbow = split_copy(g, carried, variant.colour);
        give_code(rainbow, layer_code::rainbow);
        rainbow.hits.clear();
    }
}

void return_as_ceramics(Game& g, const Instance& carried, const Variant& variant) {
    for (int n = 0; n < brood_of(g, 2); n++) {
        Instance& ceramic = split_copy(g, carried, Ceramic_Flonk_Branch);
        give_code(ceramic, layer_code::ceramic);
        mark(ceramic, variant.flags);
    }
}

void return_variants(Game& g, Instance& carried, void (*as)(Game&, const Instance&, const Variant&)) {
    for (const Variant& variant : variants)
        if (variant.is(carried)) as(g, carried, variant);
    g.destroy(carried);
}

// A blimp whose shell is used up leaves nothing; graded armour says its farewell.
void return_as_heavy(Game& g, Instance& carried, const Heavy& heavy) {
    Instance& flonk = split_copy(g, carried, heavy.kind);
    if (heavy.code > 0) give_code(flonk, heavy.code);
    copy_pools(carried, flonk);
    flonk.shield = flonk.maxshield = 0;
    flonk.spawned = 1;  // else its first step would fill it up again
    const double left = flonk.*heavy.pool -=
        heavy.loses + heavy.for_each_layer * (1 + own<Carry>(carried).pophit);
    if (heavy.pool == &Layers::shell ? left <= 0 : left < 1) g.destroy(flonk);
    g.destroy(carried);
}

// One of any other size flies on until it has left the room.
void land(Game& g, Instance& carried) {
    constexpr double ceramic = 1, brick = 2;
    if (carried.bigflonk < ceramic) return return_variants(g, carried, return_as_colour);
    if (carried.bigflonk == ceramic) return return_variants(g, carried, return_as_rainbows);
    if (carried.bigflonk == brick) return return_variants(g, carried, return_as_ceramics);
    if (const Heavy* heavy = heavy_of(carried)) return_as_heavy(g, carried, *heavy);
}

// Lanes begin outside the room: who is out there on his way from or to such a place has not strayed.
void stray(Game& g, Instance& carried) {
    const Carry& carry = own<Carry>(carried);
    const double home = direction_of(carry.origin.x - carried.x, carry.origin.y - carried.y);
    if (carry.phase == Phase::flying_back && std::cos(radians(home - carried.direction)) < 0)
        return_variants(g, carried, return_as_colour);
}

// --- looks

double variant_frame(const Instance& flonk) {
    if (flonk.electric) return variant::electric;
    if (flonk.lead) return flonk.camo ? variant::camo_lead : variant::lead;
    if (flonk.camo) return variant::camo;
    if (flonk.regrow) return variant::regrow;
    return flonk.shielded ? variant::shielded : variant::plain;
}

// Only a colour changes on the way. The others keep the look in which they were grabbed.
void dress(Game&, Instance& carried) {
    carried.visible = own<Carry>(carried).phase != Phase::waiting && carried.flonklayer >= 1;
    carried.angle = carried.direction - (is_blimp(carried.flonklayer) ? 0 : 90);
    const LayerRow* colour = colour_row(carried.flonklayer);
    if (!colour || carried.bigflonk != 0 || carried.flonklayer >= colours_below) return;
    carried.sprite = colour->sprite;
    carried.xscale = carried.yscale = colour->scale;
    carried.frame = variant_frame(carried);
}

// --- the round

// It keeps its lane and its place on it, but does not follow it.
void lift(Game& g, const Instance& from, Instance& carried) {
    g.leave_path(carried);
    jump_to(carried, {from.x, from.y});
    for (double Layers::*trait : {&Layers::bigflonk, &Layers::normal, &Layers::camo, &Layers::lead,
                                  &Layers::shielded, &Layers::electric})
        carried.*trait = from.*trait;
    carried.regrow = from.regrow;
    carried.value = from.value;
    carried.sprite = from.sprite ? from.sprite : carried.sprite;
    carried.frame = from.frame;
    carried.xscale = from.xscale;
    carried.yscale = from.yscale;
}

void fly_back(Game& g, Instance& carried) {
    Carry& carry = own<Carry>(carried);
    carry.phase = Phase::flying_back;
    g.head_for(carried, carry.origin.x, carry.origin.y, flight_speed);
}

void carry_along(Game& g, const Instance& parent, Instance& copy) {
    lift(g, parent, copy);
    own<Carry>(copy) = own<Carry>(parent);
    g.copy_alarm(parent, copy, waiting_alarm);
    if (own<Carry>(copy).phase == Phase::flying_back) fly_back(g, copy);
}

constexpr Offsets abreast{.half = {0, 0}, .single = 0, .zebra_pair = 0, .rainbow = {0, 0, 0}};

// Shields and armour only sit it out.
void arrive(Game& g, Instance& carried) {
    constexpr double frames_inside = 30;
    static constexpr HitRules chipped{.offsets = abreast, .finish_copy = carry_along};
    Carry& carry = own<Carry>(carried);
    carry.phase = Phase::waiting;
    carried.speed = 0;
    g.set(carried, waiting_alarm, frames_inside);
    if (!carried.shielded && !carried.electric && carried.bigflonk == 0)
        take_layers(g, carried, chipped, 1 + carry.pophit);
}

void fly(Game& g, Instance& carried) {
    constexpr double at_the_holder = 20, at_home = 10;
    const double code = carried.flonklayer;
    if (code < 1 || (code >= colours_below && code < layer_code::ceramic)) return g.destroy(carried);
    if (code < colours_below) carried.flonklayer = colour_row(code)->code;
    const Carry& carry = own<Carry>(carried);
    if (carry.phase == Phase::flying_back && distance_to_box(carry.origin, carried) < at_home)
        return land(g, carried);
    if (carry.phase != Phase::flying_in) return;
    if (distance_to_box(carry.holder, carried) < at_the_holder) return arrive(g, carried);
    g.head_for(carried, carry.holder.x, carry.holder.y, flight_speed);
}

// --- illnesses: what they split off is back on the track at once

constexpr HitRules ill{.copies_are = &Normal_Flonk_Branch};

void corrode(Game& g, Instance& carried) {
    if (corrosion_ticks(g, carried, {})) take_tick(g, carried, ill);
}

void radiate(Game& g, Instance& carried) {
    if (!radiation_ticks(g, carried)) return;
    flare(g, carried);
    take_tick(g, carried, ill);
}

// --- touches: in the air neither lead nor camouflage helps, but only foam gets at armour and shells

// The last glob counts, not the strongest.
void stick(Game& g, Instance& carried, Instance& glob) {
    lay_on(g, carried, status::glue, glob.gluepotency);
    carried.corrosion = glob.corrosionpotency;
    restart_corrosion(g, carried);
}

HitRules rules_for(Cause cause) {
    constexpr Shatter shatter = Shatter::on_every_touch;
    constexpr Copies copies = Copies::on_shattering;
    if (cause == Cause::foam)
        return {.shatter = shatter, .copies = copies, .copies_are = &Normal_Flonk_Branch};
    if (cause == Cause::glue)
        return {.shatter = shatter, .copies = copies, .offsets = {.half = {0.005, 0.01}}, .after_hit = stick};
    if (cause == Cause::spikes)
        return {.once = false, .first_pop = true, .black_apart = true, .shatter = shatter, .copies = copies};
    return {.offsets = abreast, .veers = true};
}

void hit(Game& g, Instance& carried, Instance& shot, const Blow& blow) {
    if (carried.bigflonk != 0 && blow.cause != Cause::foam) return;
    HitRules rules = blow.on_layers ? *blow.on_layers : rules_for(blow.cause);
    rules.once &= blow.once;
    if (!rules.copies_are) rules.finish_copy = carry_along;
    take_hit(g, carried, shot, rules);
}

constexpr Intake in_the_air{.own = hit};

const Kind Carried_Heavy{
    .name = "Carried_Heavy", .parent = &Chipper_Flonk_Branch, .contacts = {{&Projectile, unharmed}}};

void meet_glue(Game& g, Instance& carried, Instance& glob) {
    if (carried.bigflonk != 0) return;
    carried.corrosion = std::max(carried.corrosion, glob.corrosionpotency);
    if (carried.glue < glob.gluepotency) damage(g, carried, glob, {.cause = Cause::glue});
}

void meet_foam(Game& g, Instance& carried, Instance& foam) {
    if (foam.PP > 0 && carried.freeze > 0) carried.freeze -= 1;
    damage(g, carried, foam, {.cause = Cause::foam});
}

}  // namespace

// The guest that bursts before the exit would come back as a blimp that does not.
bool can_be_grabbed(const Instance& flonk) {
    if (World::is(flonk, Bounty) || flonk.bigflonk >= smallest_boss || World::is(flonk, obj_BAD))
        return false;
    const Heavy* heavy = World::is(flonk, Zudo_Class_Flonks) ? heavy_of(flonk) : nullptr;
    return !heavy || heavy->pool != &Layers::shell || flonk.spawned == 1;
}

Instance* grab(Game& g, Instance& flonk, const Instance& holder, double speed, double pophit) {
    if (!can_be_grabbed(flonk)) return nullptr;
    const bool blimp = is_blimp(flonk.flonklayer);
    // Inside a shield a blimp counts as a colour.
    const bool as_colour = flonk.bigflonk == 0 || (blimp && flonk.shielded);
    Instance& carried = split_copy(g, flonk, as_colour ? Chipper_Flonk_Branch : Carried_Heavy);
    lift(g, flonk, carried);
    copy_pools(flonk, carried);
    carried.progress = flonk.progress;
    carried.value = holder.id;
    if (!carried.move) carried.move = lane_route(g, 0);  // a free flyer comes down on the first lane
    if (blimp) carried.glue = 0;                         // it is torn out of whatever held it
    if (as_colour) carried.bigflonk = 0;
    own<Carry>(carried) = {.holder = {holder.x, holder.y}, .origin = {flonk.x, flonk.y}, .pophit = pophit};
    g.head_for(carried, holder.x, holder.y, speed);
    take_away(g, flonk);
    return &carried;
}

const Kind Chipper_Flonk_Branch{
    .name = "Chipper_Flonk_Branch",
    .parent = &Flonk,
    .groups = {&Normal},
    .sprite = colour_row(layer_code::red)->sprite,
    .alarm =
        flonk_alarms({{timer::corrosion, corrode}, {timer::radiation, radiate}, {waiting_alarm, fly_back}}),
    .step = fly,
    .outside = stray,
    .contacts = {{&Projectile, take_shot},
                 {&Spike_Proj, take_spikes},
                 {&Glue_Glob, meet_glue},
                 {&Foam, meet_foam},
                 {&Tunnel, no_contact}},
    .dress = dress,
    .rows = {&in_the_air}};
