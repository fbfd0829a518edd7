// Those who come back: a rag burns to ashes and rises once more, and the undying rise from their dust.
#include "core/routines.h"
#include "enemies/exit.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "enemies/special.h"
#include "enemies/special_kinds.h"

#include <algorithm>

namespace {

// Both the number of pictures and the cap in layers_of, so that the frame, layers_of - 1, stays
// within 0 to 9.
constexpr int layers = 10;

Sprite ten_layers(const char* name) {
    return {.name = name, .width = 30, .height = 36, .shape = Shape::disc, .frames = layers};
}
const Sprite Rag_Flonk_Spr = ten_layers("Rag_Flonk_Spr");
const Sprite Undying_Rag_Flonk_Spr = ten_layers("Undying_Rag_Flonk_Spr");
const Sprite Reincarnated_Flonk_Spr = ten_layers("Reincarnated_Flonk_Spr");
const Sprite Undying_Reincarnated_Flonk_Spr = ten_layers("Undying_Reincarnated_Flonk_Spr");
const Sprite Rag_Blimp{.name = "Rag_Blimp", .width = 64, .height = 36};
const Sprite Reincarnated_Blimp_Spr{.name = "Reincarnated_Blimp_Spr", .width = 64, .height = 36};
const Sprite Ash_Pile_Spr{.name = "Ash_Pile_Spr", .width = 32, .height = 24, .shape = Shape::disc};
const Sprite Dust_Pile_Spr{.name = "Dust_Pile_Spr", .width = 32, .height = 24, .shape = Shape::disc};

// Each of the two flonk kinds puts its Life into its rows; dress and speed fetch it from there, so
// one pair of functions serves both lives.
struct Life {  // the first or the second
    const Sprite &plain, &regrowing, &blimp;
    double speed, blimp_speed;  // with one layer, and a tenth less for each further one
    double regrowing_bonus;     // the same in every run
};
const Life first{Rag_Flonk_Spr, Undying_Rag_Flonk_Spr, Rag_Blimp, 3, 1.1, 1};
const Life second{
    Reincarnated_Flonk_Spr, Undying_Reincarnated_Flonk_Spr, Reincarnated_Blimp_Spr, 2, 0.9, 1.5};

// Judged by the highest code and not the current one, so a blimp that has lost layers is still a
// blimp.
bool is_blimp(const Instance& rag) { return rag.flonkmaxlayer >= rag_blimp_code; }

// Codes above ten look and move as ten does.
double layers_of(const Instance& rag) { return std::clamp<double>(std::floor(rag.flonklayer), 1, layers); }

void dress(Game&, Instance& rag) {
    const Life& life = row_of<Life>(rag);
    const bool blimp = is_blimp(rag);
    // Being a blimp goes before regrowing: a regrowing blimp has no picture of its own.
    rag.sprite = blimp ? &life.blimp : rag.regrow ? &life.regrowing : &life.plain;
    rag.frame = blimp ? 0 : layers_of(rag) - 1;
    rag.angle = blimp ? rag.direction : 0;
    // One layer gives 1.0, ten give 1.45.
    resize(rag, blimp ? 1.3 : 0.95 + 0.05 * layers_of(rag));
}

double speed(const Game& g, const Instance& rag) {
    const Life& life = row_of<Life>(rag);
    // A first life with seven layers moves at 3 - 6 / 10 = 2.4, a second life with ten at 2 - 9 /
    // 10 = 1.1.
    const double usual = is_blimp(rag) ? life.blimp_speed : life.speed - (layers_of(rag) - 1) / 10;
    // The bonus is added after the multiplication, which keeps it free of bspeed. It applies to
    // regrowing blimps too.
    return usual * g.bspeed + rag.regrow * life.regrowing_bonus;
}

void grow_back(Game& g, Instance& rag) {
    // regrow counts as a number here: 0 changes nothing, 1 gives a layer back. The cap matters for
    // codes with fractions: 4.5 under a highest code of 5 becomes 5, not 5.5.
    rag.flonklayer = std::min(rag.flonklayer + rag.regrow, rag.flonkmaxlayer);
    g.set(rag, 0, 60);
}

void hit_second(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    blow.cause == Cause::spikes ? prick(g, flonk, shot) : peel(g, flonk, shot, blow);
}

// Spikes do not get through more than five layers of cloth.
void hit_first(Game& g, Instance& rag, Instance& shot, const Blow& blow) {
    // A fraction of 0.5 or more makes the cloth thick whatever the whole layers are: a code of 2.2
    // may be thin, 2.6 is not.
    const bool thin = rag.flonklayer <= layer_code::pink && rag.flonklayer - std::floor(rag.flonklayer) < 0.5;
    // Thick cloth shows a pop under spikes, and that pop pays like any other, but the rag does not
    // reach peel or prick and keeps its layers.
    blow.cause == Cause::spikes && !thin ? pop(g, rag) : hit_second(g, rag, shot, blow);
}

constexpr Intake of_cloth{.own = hit_first}, of_a_ghost{.own = hit_second};

Instance& pass_on(Game& g, const Instance& from, const Kind& to) {
    // child_on_lane brings the codes and hits but not regrow, which is why it is set by hand.
    // Illnesses and other statuses stay behind.
    Instance& next = child_on_lane(g, from, to);
    next.regrow = from.regrow;
    return next;
}

// Also at the end of the track, where its ashes cost lives once more.
void burn(Game& g, Instance& rag) {
    // The pile gets the highest code because the rag's current one may be used up, and
    // rise_from_ashes hands on what the pile has. A rag of 8 that is down to 0 leaves a pile of 8
    // and rises with 8.
    if (!rag.taken) pass_on(g, rag, Ash_Pile).flonklayer = rag.flonkmaxlayer;
}

void rise_from_ashes(Game& g, Instance& pile) {
    pass_on(g, pile, Reincarnated_Flonk);
    g.destroy(pile);
}

// What a dust pile keeps of the fallen: the kind to raise. It is null until leave_dust fills it
// in, and a pile without it just vanishes.
struct Remains {
    const Kind* of = nullptr;
};

void rise_from_dust(Game& g, Instance& pile) {
    if (const Kind* fallen = own<Remains>(pile).of) {
        Instance& risen = child_on_lane(g, pile, *fallen);
        // child_on_lane does not copy armour, so it is restored here, and to the full.
        risen.armour = risen.maxarmour = pile.maxarmour;
    }
    g.destroy(pile);
}

double still(const Game&, const Instance&) { return 0; }

}  // namespace

// Call it while the fallen flonk can still be read. The pile stores full layers and armour, so
// what rises later is whole again, however worn the fallen one was.
Instance& leave_dust(Game& g, const Instance& fallen) {
    Instance& pile = child_on_lane(g, fallen, Dust_Pile);
    pile.flonklayer = fallen.flonkmaxlayer;
    pile.armour = pile.maxarmour = fallen.maxarmour;
    own<Remains>(pile).of = fallen.kind;
    return pile;
}

const Kind Rag_Flonk = special("Rag_Flonk", {.bigflonk = 104,
                                             .sprite = Rag_Flonk_Spr,
                                             .dress = dress,
                                             .speed = speed,
                                             .intake = &of_cloth,
                                             .feels_spikes = true,
                                             .born = wind_up<30>,
                                             .ends = burn,
                                             .clock = grow_back,
                                             .rows = {&first, &rag_toll}});

const Kind Ash_Pile = special(
    "Ash_Pile", {.sprite = Ash_Pile_Spr, .speed = still, .born = wind_up<90>, .clock = rise_from_ashes});

// Unlike Rag_Flonk it has no burn at its end, so the chain from rag to ashes to this kind stops
// here.
const Kind Reincarnated_Flonk = special("Reincarnated_Flonk", {.bigflonk = 105,
                                                               .sprite = Reincarnated_Flonk_Spr,
                                                               .dress = dress,
                                                               .speed = speed,
                                                               .intake = &of_a_ghost,
                                                               .feels_spikes = true,
                                                               .born = wind_up<30>,
                                                               .clock = grow_back,
                                                               .rows = {&second}});

const Kind Dust_Pile = special("Dust_Pile", {.sprite = Dust_Pile_Spr,
                                             .speed = still,
                                             .born = wind_up<600>,
                                             .clock = rise_from_dust,
                                             .rows = {&free_toll}});
