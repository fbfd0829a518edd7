// The mortar family: it never aims at a flonk, but shells the marker that the player has put on the field.
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/throwers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

namespace {

// --- the marker

Point marked_by(const Game& g, const Instance& mortar) {
    const Instance* marker = owned_by(g, mortar, Mortar_Target);
    return marker ? Point{marker->x, marker->y} : Point{mortar.x, mortar.y};
}

// A press picks the marker up again, unless it is meant for the ability.
void aim_anew(Game& g, Instance& mortar) {
    renew_target(g, mortar);
    select_tower(g, mortar);
}
template <int charge>
void aim_anew_below(Game& g, Instance& mortar) {
    if (mortar.ability < charge) renew_target(g, mortar);
    select_tower(g, mortar);
}
const Kind Mortar{.name = "Mortar", .parent = &Never_Settles, .press = aim_anew};
const Kind Nuke_Mortar{.name = "Nuke_Mortar", .parent = &Mortar, .press = aim_anew_below<29>};
const Kind Awe_Mortar{.name = "Awe_Mortar", .parent = &Mortar, .press = aim_anew_below<42>};

// --- the shells

// Every marker on the field learns what the last shell carried: a carpet of bombs takes its pierce from that.
void hit_the_mark(Game& g, Instance& mortar, Instance& shell) {
    mortar.jolt = g.frame;
    jump_to(shell, marked_by(g, mortar));
    shell.direction = shell.angle = 0;
    for (Instance& marker : g.all(Mortar_Target)) {
        marker.PP = shell.PP;
        marker.leadpop = shell.leadpop;
        marker.camopop = shell.camopop;
    }
}
void come_down(Game& g, Instance& mortar, Instance& shell) {
    hit_the_mark(g, mortar, shell);
    jump_to(shell, near_the_mark(g, {shell.x, shell.y}));
}

Volley shell(const Kind& blast, double LP, double PP, double scale, double lifetime = blast_frames) {
    return {.shot = &blast, .LP = LP, .PP = PP, .lifetime = lifetime, .scale = scale, .finish = come_down};
}
Volley beam(const Kind& light, double LP, double PP, double scale, double lifetime) {
    return {.shot = &light, .LP = LP, .PP = PP, .lifetime = lifetime, .scale = scale, .finish = hit_the_mark};
}

// --- what all tiers have in common

constexpr int launch_frames = 4;

Guns fires(double period, double stun_step, Volleys shells, Event also = nullptr) {
    return {{.manner = {.look = any_flonk_lives,
                        .aims = 1,
                        .faces = nullptr,
                        .wind_up = rewind_picture,
                        .settle = play_picture},
             .first = 48,
             .period = period,
             .stun_step = stun_step,
             .act = also,
             .volley = std::move(shells)}};
}

Kind mortar(TowerRow row) {
    if (row.parent == &Tower) row.parent = &Mortar;
    row.frames = launch_frames;
    row.range = 11200;
    row.camo = row.lead = 1;
    row.owns = {{&Mortar_Target}};
    return tower(row);
}

}  // namespace

const Kind Mortar_Launcher = mortar({
    .name = "Mortar_Launcher",
    .place = {Family::ML, 0},
    .guns = fires(60, 40, {shell(Medium_Explosion, 1, 40, 1.4)}),
});

const Kind Faster_Launching = mortar({
    .name = "Faster_Launching",
    .place = {Family::ML, 1},
    .price = 300,
    .guns = fires(42, 40, {shell(Medium_Explosion, 1, 40, 1.4)}),
});

const Kind Ordinance = mortar({
    .name = "Ordinance",
    .place = {Family::ML, 2},
    .price = 400,
    .guns = fires(42, 60, {shell(Medium_Explosion, 1, 60, 1.7)}),
});

// --- shells that set the road on fire

const Kind Napalm_Launcher = mortar({
    .name = "Napalm_Launcher",
    .place = {Family::ML, 3, Way::L},
    .price = 1300,
    .guns = fires(42, 84, {shell(Napalm_Explosion, 1, 60, 1.75)}),
});

const Kind Fire_Strike = mortar({
    .name = "Fire_Strike",
    .place = {Family::ML, 4, Way::L},
    .price = 3900,
    .guns = fires(38, 184, {shell(Strike_Explosion, 2, 75, 2)}),
});

// One falls on every aim that stands, whoever has put it up. With no flonk alive the strike is lost.
static void drop_nukes(Game& g, Instance&) {
    if (g.count(Flonk) == 0) return;
    for (const Instance& aim : g.all(Dart_Bombardment))
        strike(g, {&Nuke_Explosion, 100, 100000, 16, 3.5}, {aim.x, aim.y});
    g.sound("Large_Boom");
}

const Kind Nuke_Strike = mortar({
    .name = "Nuke_Strike",
    .parent = &Nuke_Mortar,
    .place = {Family::ML, 5, Way::L},
    .price = 10900,
    .guns = fires(26, 184, {shell(Strike_Explosion, 3, 75, 2.25)}),
    .ability = aimed({.from = 30, .cap = 30, .spends = Spends::at_the_press}, 90, drop_nukes),
});

// --- heavy shells, then a beam from above

const Kind Deep_Impact = mortar({
    .name = "Deep_Impact",
    .place = {Family::ML, 3, Way::M},
    .price = 2000,
    .guns = fires(39, 300, {shell(Medium_Explosion, 3, 100, 1.9)}),
});

const Kind Big_One = mortar({
    .name = "Big_One",
    .place = {Family::ML, 4, Way::M},
    .price = 7500,
    .guns = fires(31, 1000, {shell(Big_One_Explode, 6, 200, 2.5)}),
});

const Kind Ion_Cannon = mortar({
    .name = "Ion_Cannon",
    .place = {Family::ML, 5, Way::M},
    .price = 22500,
    .guns = fires(27, 2000, {beam(Ion_Beam, 25, 250, 2.5, 11)}),
});

// --- a fast battery, whose blasts then make flonks stumble back

const Kind Battery_Pack = mortar({
    .name = "Battery_Pack",
    .place = {Family::ML, 3, Way::R},
    .price = 1750,
    .guns = fires(13, 60, {shell(Medium_Explosion, 1, 60, 1.8)}),
});

const Kind Staggering_Explosions = mortar({
    .name = "Staggering_Explosions",
    .place = {Family::ML, 4, Way::R},
    .price = 3300,
    .guns = fires(13, 60, {shell(Stagger_Explosion, 2, 60, 1.8, 4)}),
});

static void cover_the_field(Game& g, Point corner) {
    constexpr int columns = 8, rows = 6;
    constexpr double apart = 128;
    for (int column = 0; column < columns; column++)
        for (int row = 0; row < rows; row++)
            strike(g, {&Awe_Explosion, 6, 100, blast_frames, 2},
                   {corner.x + column * apart, corner.y + row * apart});
    g.sound("Small_Boom");
}

// Two grids of blasts, each in its own rhythm.
static void barrage(Game& g, Instance& mortar) {
    const int since_press = static_cast<int>(tier_of(mortar).ability.lasts - g.left(mortar, end_alarm));
    if (since_press % 24 == 1) cover_the_field(g, {32, 32});
    if (since_press % 16 == 13) cover_the_field(g, {128, 64});
}

const Kind Pop_and_Awe = mortar({
    .name = "Pop_and_Awe",
    .parent = &Awe_Mortar,
    .place = {Family::ML, 5, Way::R},
    .price = 12750,
    .guns = fires(10, 60, {shell(Stagger_Explosion, 2, 60, 1.9, 4)}),
    .ability = {.from = 42, .cap = 42, .period = 1, .lasts = 180, .act = barrage},
});

// --- a battery with cluster shells, then a carpet of them, then a cross of light

// Each has a third of the shell's pierce, and is seen behind it.
static void stray(Game& g, Instance& mortar, Instance& bomblet) {
    const Point mark = marked_by(g, mortar);
    jump_to(bomblet, {mark.x + g.dice.between(-70, 30), mark.y + g.dice.between(-70, 30)});
    bomblet.PP /= 3;
    bomblet.depth = -1;
}
static const Volleys cluster_shell = {
    shell(Medium_Explosion, 1, 60, 1.8),
    {.shot = &Medium_Explosion, .PP = 60, .lifetime = blast_frames, .count = 3, .finish = stray}};

const Kind Battery_Plus = mortar({
    .name = "Battery_Plus",
    .place = {Family::ML, 3, Way::special},
    .price = 2550,
    .guns = fires(13, 120, cluster_shell),
});

static void carpet_the_mark(Game& g, Instance& mortar) {
    if (Instance* marker = owned_by(g, mortar, Mortar_Target)) unroll_carpet(g, *marker);
}

const Kind Carpet_Bombing = mortar({
    .name = "Carpet_Bombing",
    .place = {Family::ML, 4, Way::special},
    .price = 7700,
    .guns = fires(13, 1080, cluster_shell, carpet_the_mark),
});

const Kind Cross_Hyper_Beam = mortar({
    .name = "Cross_Hyper_Beam",
    .place = {Family::ML, 5, Way::special},
    .price = 37000,
    .guns = fires(18, 50000, {beam(Cross_Beam, 50, 1000, 1.5, 19)}),
});
