// The flonks of colour layers: how they move, fall ill, grow back, and which shots hurt them.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/routines.h"
#include "enemies/damage.h"
#include "enemies/exit.h"
#include "enemies/flyers.h"
#include "enemies/heavy_hits.h"
#include "enemies/hit.h"
#include "enemies/illnesses.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

struct FlonkRow {
    Flags flags = {};
    struct {
        double plain, tattered = variant::tattered;
    } frames;
    const HitRules &on_spikes, &when_ill;
    Period corrodes = {48, Period::nearest_frame};
    bool flies = false;  // follows no lane
};

const FlonkRow& row(const Instance& flonk) { return row_of<FlonkRow>(flonk); }

constexpr int regrowth = 0;              // its alarm
constexpr double frames_a_layer = 72;    // of growing back
constexpr double first_look_at_it = 15;  // frames until a newborn sees whether it has to
constexpr int most_that_grow = 200;      // in a larger crowd nobody does, or it would never thin out

// --- birth and motion

void begin(Game& g, Instance& flonk) {
    if (!row(flonk).flies) scr_Flonk_Paths(g, flonk);
    mark(flonk, row(flonk).flags);
    flonk.normal = !flonk.camo && !flonk.lead && !flonk.regrow;
    flonk.fast = 1.5;
    watch_for_radiation(g, flonk);
    if (flonk.regrow) g.set(flonk, regrowth, first_look_at_it);
}

void wear(Instance& flonk, const LayerRow& colour) {
    const FlonkRow& its = row(flonk);
    flonk.sprite = colour.sprite;
    flonk.xscale = flonk.yscale = colour.scale;
    flonk.frame = flonk.tattered == 1 ? its.frames.tattered : its.frames.plain;
    if (its.flies) flonk.angle = flonk.direction - 90;
}

void dress(Game&, Instance& flonk) {
    if (const LayerRow* colour = colour_row(flonk.flonklayer))
        wear(flonk, *colour);
    else
        flonk.visible = false;  // a copy without a layer, gone at its first step
}

// A code that is no colour falls back to one, so that every flonk can be popped.
const LayerRow& settle_code(Instance& flonk) {
    if (flonk.flonklayer >= colours_below && !flonk.regrow) flonk.flonklayer = layer_code::rainbow;
    const LayerRow& colour = *colour_row(flonk.flonklayer);
    if (flonk.flonklayer < colours_below) flonk.flonklayer = colour.code;
    return colour;
}

constexpr Hindered hindered{.stunned = 0, .distracted = -3, .glued = 0.5};

void live(Game& g, Instance& flonk) {
    if (flonk.flonklayer < 1) return g.destroy(flonk);
    const LayerRow& colour = settle_code(flonk);
    wear(flonk, colour);
    flonk.fast = pace(g, flonk, g.bspeed * colour.speed * (flonk.tattered + 1), hindered);
}

void walk(Game& g, Instance& flonk) {
    live(g, flonk);
    flonk.path_speed = flonk.fast;
    if (flonk.regrow && (is_held_up(flonk) || g.count(Regrow_Flonk_Branch) > most_that_grow))
        g.set(flonk, regrowth, frames_a_layer);
}

// It soon counts as far along the track, for the towers and for the exit.
void fly(Game& g, Instance& bloom) {
    if (bloom.flonklayer > 5 && bloom.flonklayer < 6) bloom.flonklayer = 5;  // no bloom is purple
    live(g, bloom);
    bloom.speed = bloom.fast / 2;
    bloom.progress = std::min(1.0, bloom.progress + 0.1);
}

void fly_to_the_end(Game& g, Instance& bloom) {
    const Instance* end = g.first(End);
    if (!end) return g.destroy(bloom);
    jump_to(bloom, {end->x, end->y});
}

void begin_floating(Game& g, Instance& floaty) {
    begin(g, floaty);
    begin_drifting(g, floaty);
}

void float_about(Game& g, Instance& floaty) {
    drift(floaty);
    live(g, floaty);
}

// --- illnesses

constexpr HitRules ill{};
constexpr HitRules hardily_ill{.thaws = false, .inherits = Inherits::illnesses};

void corrode(Game& g, Instance& flonk) {
    if (corrosion_ticks(g, flonk, row(flonk).corrodes)) take_tick(g, flonk, row(flonk).when_ill);
}

void radiate(Game& g, Instance& flonk) {
    if (!radiation_ticks(g, flonk)) return;
    flare(g, flonk);
    take_tick(g, flonk, row(flonk).when_ill);
}

// --- growing back

// Beyond the rainbow it is a ceramic again, whose first step fills its armour.
void harden(Game& g, Instance& flonk) {
    Instance& ceramic = become(g, flonk, Ceramic_Flonk_Branch, Inherits::all);
    ceramic.regrow = 1;
    ceramic.flonklayer = round_half_up(flonk.flonklayer + 10);
    ceramic.armour = 1;
}

// A whole one looks after itself in every frame.
void grow_back(Game& g, Instance& flonk) {
    if (flonk.hurt == 1) flonk.flonklayer += 1;
    flonk.hurt = flonk.flonklayer < flonk.flonkmaxlayer;
    flonk.flonklayer = std::min(flonk.flonklayer, flonk.flonkmaxlayer);
    g.set(flonk, regrowth, flonk.hurt ? frames_a_layer : 1);
    if (flonk.flonklayer >= colours_below) harden(g, flonk);
}

// --- shots

constexpr Offsets wide{.half = {0.005, 0.01}};

// Lead breaks what cannot pop it; nobody hits what he cannot see.
void hit_layers(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    static constexpr HitRules by_shot{.offsets = wide};
    if (flonk.lead && !gets_through(g, Guard::lead, shot, {.guarded = blow.guarded})) return;
    if (flonk.camo && !gets_through(g, Guard::camo, shot, blow)) return;
    HitRules rules = blow.on_layers                ? *blow.on_layers
                     : blow.cause == Cause::spikes ? row(flonk).on_spikes
                                                   : by_shot;
    rules.once &= blow.once;
    take_hit(g, flonk, shot, rules);
}

constexpr Intake by_layers{.own = hit_layers};

// Neither lead nor camouflage helps against a heavy shot.
constexpr HeavyHit in_sight{.breed = Breed::colour, .blow = unguarded_blow};
constexpr HeavyHit out_of_sight{.breed = Breed::hidden_colour, .blow = unguarded_blow};
constexpr HeavyHit in_the_air{.blow = unguarded_blow, .slips = true};

// The pulse of a sub strips camouflage.
void be_exposed(Game& g, Instance& flonk, Instance&) {
    if (g.dice.one_in(2)) become(g, flonk, flonk.lead ? Lead_Flonk_Branch : Normal_Flonk_Branch);
}

// --- spikes: they hit again in every frame

constexpr HitRules soft_on_spikes{.once = false,
                                  .first_pop = true,
                                  .black_apart = true,
                                  .shatter = Shatter::on_every_touch,
                                  .copies = Copies::on_shattering};

constexpr HitRules hard_on_spikes(bool first_pop) {
    return {.once = false,
            .first_pop = first_pop,
            .pops_whole = !first_pop,
            .untatters = false,
            .thaws = false,
            .shatter = Shatter::never,
            .offsets = {.zebra_pair = 0, .rainbow = {.four = 0.004, .two = 0.002, .one = 0}},
            .inherits = Inherits::illnesses,
            .shares_clock = true};
}
constexpr HitRules loud_on_spikes = hard_on_spikes(true), quiet_on_spikes = hard_on_spikes(false);

void meet_spikes(Game& g, Instance& flonk, Instance& spikes) {
    if (spikes.PP <= 0 && !row(flonk).flies) return;  // what flies still feels used-up spikes
    take_spikes(g, flonk, spikes);
}

// --- glue and foam

// On what flies, the last glob counts and not the strongest.
void stick(Game& g, Instance& flonk, Instance& glob) {
    lay_on(g, flonk, status::glue, glob.gluepotency);
    if (row(flonk).flies) flonk.corrosion = glob.corrosionpotency;
    restart_corrosion(g, flonk);
}

// Glue takes hold of lead as of anything else, but is never spent on a flonk that is stuck already.
void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    static constexpr HitRules by_glue{.shatter = Shatter::on_every_touch,
                                      .copies = Copies::on_shattering,
                                      .offsets = wide,
                                      .after_hit = stick};
    if (flonk.camo && glob.camopop <= 0) return;
    if (glob.PP > 0) flonk.tattered = 0;
    flonk.corrosion = std::max(flonk.corrosion, glob.corrosionpotency);
    if (flonk.glue < glob.gluepotency)
        damage(g, flonk, glob, {.cause = Cause::glue, .guarded = false, .on_layers = &by_glue});
}

// Foam washes lead, camouflage and regrowth off. Plain flonks it thaws and pops.
void meet_foam(Game& g, Instance& flonk, Instance& foam) {
    static constexpr HitRules by_foam{.shatter = Shatter::on_every_touch, .copies = Copies::on_shattering};
    if (!flonk.normal) {
        become(g, flonk, Normal_Flonk_Branch);
        return;
    }
    if (foam.PP > 0 && flonk.freeze > 0) flonk.freeze -= 1;
    damage(g, flonk, foam, {.cause = Cause::foam, .on_layers = &by_foam});
}

// --- the kinds

const FlonkRow plain{.frames = {variant::plain}, .on_spikes = soft_on_spikes, .when_ill = ill};

const FlonkRow lead{
    .flags = {.lead = true}, .frames = {variant::lead}, .on_spikes = loud_on_spikes, .when_ill = hardily_ill};

const FlonkRow camo{.flags = {.camo = true},
                    .frames = {variant::camo},
                    .on_spikes = quiet_on_spikes,
                    .when_ill = hardily_ill};

const FlonkRow camo_lead{.flags = {.camo = true, .lead = true},
                         .frames = {variant::camo_lead},
                         .on_spikes = loud_on_spikes,
                         .when_ill = hardily_ill};

const FlonkRow regrow{.flags = {.regrow = true},
                      .frames = {variant::regrow, variant::regrow_tattered},
                      .on_spikes = loud_on_spikes,
                      .when_ill = ill,
                      .corrodes = {40, Period::nearest_frame}};

const FlonkRow flying{.frames = {variant::plain},
                      .on_spikes = soft_on_spikes,
                      .when_ill = ill,
                      .corrodes = {60},
                      .flies = true};

const Kind Layered_Flonk{
    .name = "Layered_Flonk",
    .parent = &Flonk,
    .sprite = colour_row(1)->sprite,
    .create = begin,
    .alarm = flonk_alarms({{regrowth, grow_back}, {timer::corrosion, corrode}, {timer::radiation, radiate}}),
    .step = walk,
    .contacts = {{&Projectile, take_shot},
                 {&Spike_Proj, meet_spikes},
                 {&Glue_Glob, meet_glue},
                 {&Foam, meet_foam}},
    .dress = dress,
    .rows = {&by_layers}};

Kind walker(const char* name, const Kind& category, const FlonkRow& numbers) {
    std::vector<Contact> contacts;
    if (numbers.flags.camo) contacts.push_back({&Sub_Energy, be_exposed});
    std::vector<const Kind*> groups{&category};
    if (numbers.flags.camo && numbers.flags.lead) groups.push_back(&CamoLead);
    return {.name = name,
            .parent = &Layered_Flonk,
            .groups = groups,
            .contacts = contacts,
            .rows = {&numbers, numbers.flags.camo ? &out_of_sight : &in_sight}};
}

}  // namespace

const Kind Normal_Flonk_Branch = walker("Normal_Flonk_Branch", Normal, plain);
const Kind Lead_Flonk_Branch = walker("Lead_Flonk_Branch", Lead, lead);
const Kind Camo_Flonk_Branch = walker("Camo_Flonk_Branch", Camo, camo);
const Kind Camo_Lead_Flonk_Branch = walker("Camo_Lead_Flonk_Branch", Camo, camo_lead);
const Kind Regrow_Flonk_Branch = walker("Regrow_Flonk_Branch", Normal, regrow);

// Thrown by bosses, it flies free, and is taken at the end of the track once it has left the field.
const Kind Bloom_Branch{.name = "Bloom_Branch",
                        .parent = &Layered_Flonk,
                        .groups = {&Normal},
                        .step = fly,
                        .outside = fly_to_the_end,
                        .rows = {&flying, &in_the_air}};

// Thrown at towers, it drifts about and is gone after some seconds.
const Kind Floaty_Branch{.name = "Floaty_Branch",
                         .parent = &Layered_Flonk,
                         .groups = {&Normal},
                         .create = begin_floating,
                         .alarm = {end_now},
                         .step = float_about,
                         .contacts = {{&Wall, bounce_off}},
                         .rows = {&flying, &in_the_air, &no_toll}};
