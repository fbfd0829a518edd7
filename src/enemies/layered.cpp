// The six kinds of colour-layer flonks: how they move, fall ill, grow back, and which shots hurt them.
#include "core/exit.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/flyers.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

struct FlonkRow {
    double normal = 0, camo = 0, lead = 0, regrow = 0;
    double plain, tattered;  // frames of its sprite
    double tick = 48;        // frames of corrosion 1 from layer to layer
    bool thaws = true;       // illnesses work off its freezing
    bool flies = false;      // follows no path
    HitRules spike;
};

namespace {

const FlonkRow& row(const Instance& flonk) { return *flonk.kind->flonk; }

constexpr HitRules on_soft_spikes{.once = false,
                                  .first_pop = true,
                                  .black_apart = true,
                                  .shatter = Shatter::on_every_touch,
                                  .copies = Copies::on_shattering,
                                  .spacing = Spacing::close};
constexpr HitRules on_hard_spikes{.once = false,
                                  .first_pop = true,
                                  .pops_whole = false,
                                  .untatters = false,
                                  .thaws = false,
                                  .shatter = Shatter::never,
                                  .spacing = Spacing::on_the_spot,
                                  .inherits_all = false};
constexpr HitRules on_hidden_spikes = [] {
    HitRules rules = on_hard_spikes;
    rules.first_pop = false;
    rules.pops_whole = true;
    return rules;
}();
constexpr HitRules by_shot{};
constexpr HitRules by_foam{
    .shatter = Shatter::on_every_touch, .copies = Copies::on_shattering, .spacing = Spacing::close};
constexpr HitRules ill{.spacing = Spacing::close};
constexpr HitRules hardily_ill{.thaws = false, .spacing = Spacing::close, .inherits_all = false};

// --- birth and motion

void begin(Game& g, Instance& flonk) {
    const FlonkRow& kind = row(flonk);
    flonk.normal = kind.normal;
    flonk.camo = kind.camo;
    flonk.lead = kind.lead;
    flonk.regrow = kind.regrow;
    flonk.fast = 1.5;
    g.set(flonk, 5, 24);
    if (kind.regrow) g.set(flonk, 0, 15);
}

void begin_on_lane(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    begin(g, flonk);
}

// Codes that only illness and glue can make fall back to the flonk they look like.
void settle_code(Instance& flonk) {
    double& code = flonk.flonklayer;
    double fraction = code - std::floor(code);
    if (code > 5 && code < 6 && flonk.kind == &Bloom_Branch) code = 5;  // a bloom has no purple
    if (code >= 9 && !flonk.regrow) code = 8;
    if (fraction > 1e-5 && fraction < 0.5 - 1e-5 && !same_code(code, 6.1)) code = std::floor(code);
}

double speed_now(const Game& g, const Instance& flonk, double speed) {
    if (flonk.distraction > 0) return -3 * g.bspeed * flonk.distraction;
    if (flonk.freeze >= 1 || flonk.stun == 1) return 0;
    double fast = g.bspeed * speed * (flonk.tattered + 1);
    if (flonk.glue > 0) fast *= 0.6 - 0.1 * flonk.glue;
    if (flonk.freeze > 0) fast /= 1 + 2 * flonk.freeze;
    return fast;
}

void wear_layer(const Game& g, Instance& flonk) {
    settle_code(flonk);
    if (const LayerRow* layer = layer_row(flonk.flonklayer)) {
        flonk.sprite = layer->sprite;
        flonk.xscale = flonk.yscale = layer->scale;
        flonk.fast = speed_now(g, flonk, layer->speed);
    }
    flonk.frame = flonk.tattered == 1 ? row(flonk).tattered : row(flonk).plain;
}

void walk(Game& g, Instance& flonk) {
    if (flonk.regrow && flonk.freeze > 0) g.set(flonk, 0, 72);  // the cold stops it from growing back
    wear_layer(g, flonk);
    flonk.path_speed = flonk.fast;
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

void fly(Game& g, Instance& bloom) {
    wear_layer(g, bloom);
    bloom.speed = bloom.fast / 2;
    bloom.angle = bloom.direction - 90;
    bloom.progress = std::min(1.0, bloom.progress + 0.1);
    if (bloom.flonklayer < 1) g.destroy(bloom);
}

void float_about(Game& g, Instance& floaty) {
    drift(floaty);
    wear_layer(g, floaty);
    floaty.angle = floaty.direction - 90;
    if (floaty.flonklayer < 1) g.destroy(floaty);
}

void fly_to_the_end(Game& g, Instance& bloom) {
    const Instance* end = g.first(End);
    if (!end) return g.destroy(bloom);
    bloom.x = end->x;
    bloom.y = end->y;
}

// --- illnesses

const HitRules& illness(const Instance& flonk) { return row(flonk).thaws ? ill : hardily_ill; }

void corrode(Game& g, Instance& flonk) {
    if (flonk.corrosion <= 0) return;
    double period = row(flonk).tick / flonk.corrosion;
    g.set(flonk, 4, std::max(1.0, row(flonk).flies ? period : round_half_up(period)));
    take_tick(g, flonk, illness(flonk));
}

void radiate(Game& g, Instance& flonk) {
    if (flonk.radiation < 1) return;
    g.set(flonk, 5, 30);
    if (flonk.radiation > 1 && g.dice.one_in(3)) explode(g, flonk);
    take_tick(g, flonk, illness(flonk));
}

// --- growing back

void harden(Game& g, Instance& flonk) {
    Instance& ceramic = g.create(Ceramic_Flonk_Branch, flonk.x, flonk.y);
    inherit(g, flonk, ceramic, true);
    ceramic.regrow = 1;
    ceramic.flonklayer = round_half_up(flonk.flonklayer + 10);
    ceramic.armour = 1;
    ceramic.maxarmour = round_half_up(10 * g.bpower);
    set_on_lane_of(g, ceramic, flonk);
    g.destroy(flonk);
}

void grow_back(Game& g, Instance& flonk) {
    if (!flonk.regrow) return;
    if (flonk.hurt == 1) flonk.flonklayer += 1;
    bool full = flonk.flonklayer >= flonk.flonkmaxlayer;
    if (full) flonk.flonklayer = flonk.flonkmaxlayer;
    flonk.hurt = full ? 0 : 1;
    g.set(flonk, 0, full ? 1 : 72);
    if (flonk.flonklayer >= 9) harden(g, flonk);
}

// --- touches

// Lead breaks what cannot pop it; nobody hits what he cannot see.
bool gets_through(Game& g, const Instance& flonk, Instance& shot) {
    if (flonk.lead && shot.leadpop == 0) {
        g.sound("Lead_Hit");
        g.destroy(shot);
        return false;
    }
    return !flonk.camo || shot.camopop > 0;
}

void meet_shot(Game& g, Instance& flonk, Instance& shot) {
    if (gets_through(g, flonk, shot)) take_hit(g, flonk, shot, by_shot);
}

void meet_spikes(Game& g, Instance& flonk, Instance& spikes) {
    if (spikes.PP <= 0 && !row(flonk).flies) return;  // a bloom still feels used-up spikes
    if (gets_through(g, flonk, spikes)) take_hit(g, flonk, spikes, row(flonk).spike);
}

void stick(Game& g, Instance& flonk, Instance& glob) {
    flonk.glue = glob.gluepotency;
    flonk.corrosion =
        row(flonk).flies ? glob.corrosionpotency : std::max(flonk.corrosion, glob.corrosionpotency);
    if (flonk.corrosion > 0) g.set(flonk, 4, std::max(1.0, 60 / flonk.corrosion));
}
constexpr HitRules by_glue{
    .shatter = Shatter::on_every_touch, .copies = Copies::on_shattering, .after_hit = stick};

// Glue takes hold of lead as of anything else, but is never spent on a flonk that is stuck already.
void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    if (flonk.camo && glob.camopop <= 0) return;
    if (glob.PP > 0) flonk.tattered = 0;
    flonk.corrosion = std::max(flonk.corrosion, glob.corrosionpotency);
    if (flonk.glue < glob.gluepotency) take_hit(g, flonk, glob, by_glue);
}

// Foam washes lead, camouflage and regrowth off. Plain flonks it thaws and pops.
void meet_foam(Game& g, Instance& flonk, Instance& foam) {
    if (!flonk.normal) return become(g, flonk, Normal_Flonk_Branch);
    if (foam.PP > 0 && flonk.freeze > 0) flonk.freeze -= 1;
    take_hit(g, flonk, foam, by_foam);
}

// The pulse of a sub strips camouflage.
void be_exposed(Game& g, Instance& flonk, Instance&) {
    if (flonk.camo && g.dice.one_in(2))
        become(g, flonk, flonk.lead ? Lead_Flonk_Branch : Normal_Flonk_Branch);
}

Kind layered(const char* name, const Kind& category, const FlonkRow& numbers) {
    return {
        .name = name,
        .parent = &Flonk,
        .groups = {&category},
        .sprite = layer_row(1)->sprite,
        .create = begin_on_lane,
        .alarm = alarms({{0, grow_back}, {4, corrode}, {5, radiate}, {6, thaw}, {8, wake}, {9, turn_back}}),
        .step = walk,
        .contacts = {{&Projectile, meet_shot},
                     {&Spike_Proj, meet_spikes},
                     {&Glue_Glob, meet_glue},
                     {&Foam, meet_foam},
                     {&Sub_Energy, be_exposed}},
        .flonk = &numbers};
}

constexpr double tattered = variant::tattered;
const FlonkRow plain{.normal = 1, .plain = variant::plain, .tattered = tattered, .spike = on_soft_spikes};
const FlonkRow lead{
    .lead = 1, .plain = variant::lead, .tattered = tattered, .thaws = false, .spike = on_hard_spikes};
const FlonkRow camo{
    .camo = 1, .plain = variant::camo, .tattered = tattered, .thaws = false, .spike = on_hidden_spikes};
const FlonkRow camo_lead{.camo = 1,
                         .lead = 1,
                         .plain = variant::camo_lead,
                         .tattered = tattered,
                         .thaws = false,
                         .spike = on_hard_spikes};
const FlonkRow regrow{.regrow = 1,
                      .plain = variant::regrow,
                      .tattered = variant::regrow_tattered,
                      .tick = 40,
                      .spike = on_hard_spikes};
const FlonkRow bloom{.normal = 1,
                     .plain = variant::plain,
                     .tattered = tattered,
                     .tick = 60,
                     .flies = true,
                     .spike = on_soft_spikes};

}  // namespace

const Kind Normal_Flonk_Branch = layered("Normal_Flonk_Branch", Normal, plain);
const Kind Lead_Flonk_Branch = layered("Lead_Flonk_Branch", Lead, lead);
const Kind Camo_Flonk_Branch = layered("Camo_Flonk_Branch", Camo, camo);
const Kind Camo_Lead_Flonk_Branch = layered("Camo_Lead_Flonk_Branch", Camo, camo_lead);
const Kind Regrow_Flonk_Branch = layered("Regrow_Flonk_Branch", Normal, regrow);

// Thrown by bosses, it flies free, and is taken at the end of the track once it has left the field.
const Kind Bloom_Branch{.name = "Bloom_Branch",
                        .parent = &Normal_Flonk_Branch,
                        .groups = {&Normal},
                        .create = begin,
                        .step = fly,
                        .outside = fly_to_the_end,
                        .flonk = &bloom};

// Thrown at towers, it drifts about and is gone after some seconds.
const Kind Floaty_Branch{.name = "Floaty_Branch",
                         .parent = &Normal_Flonk_Branch,
                         .groups = {&Normal},
                         .create =
                             [](Game& g, Instance& floaty) {
                                 begin(g, floaty);
                                 expire_soon(g, floaty);
                             },
                         .alarm = {vanish},
                         .step = float_about,
                         .contacts = {{&Wall, bounce_off}},
                         .toll = &no_toll,
                         .flonk = &bloom};
