// The parent of every enemy, and the markers of the track.
#include "core/game.h"
#include "core/kinds.h"
#include "core/look.h"
#include "core/stock.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double behind_the_scenery = 1'000'000;

// Small flonks hurry through tunnels out of sight; blimps and bosses have to go over them.
void go_through(Game& g, Instance& flonk, Instance&) {
    if ((flonk.shielded == 1 && is_blimp(flonk.flonklayer)) || flonk.bigflonk > 2) return;
    g.put_at(flonk, flonk.progress + 0.01);
    flonk.depth = behind_the_scenery;
    flonk.hidden = 2;
}

// Who stands further down hides who stands behind him. In a crowd nobody but the last would be seen whole,
// so the more there are, the less that counts.
void take_place(Game& g, Instance& flonk) {
    if (flonk.hidden > 0 && --flonk.hidden > 0) return;
    double pushing = std::min(3.0, g.count(Flonk) / 200.0) * static_cast<double>(flonk.id % 13);
    flonk.depth = flonk.species->depth - (flonk.y + aside(flonk).y + pushing) / 1000;
}

// What was hit or born in this frame is seen as what it is now.
void get_ready_to_be_seen(Game& g, Instance& flonk) {
    if (flonk.species->dress) flonk.species->dress(g, flonk);
    take_place(g, flonk);
}

void score_afresh(Game& g, Instance& piece) { piece.spike = g.dice.below(12); }
void score_one_more(Game&, Instance& piece, Instance&) { piece.spike += 1; }

const Sprite Surface{.name = "Path_Spr", .width = 28, .height = 28, .shape = Shape::disc};
const Sprite Zone{.name = "Zone_Spr"};
const Sprite Spawn_Spr{.name = "FlonkSpawn_Spr", .shape = Shape::none};

void draw_nothing(const Game&, const Instance&, Canvas&) {}

}  // namespace

const Kind Flonk{.name = "Flonk",
                 .end_step = get_ready_to_be_seen,
                 .contacts = {{&Tunnel, go_through}},
                 .draw = draw_flonk,
                 .judges = Judges::second};

const Kind FlonkSpawn{.name = "FlonkSpawn", .sprite = &Spawn_Spr, .draw = draw_nothing};
const Kind Tunnel{.name = "Tunnel", .sprite = &Zone, .draw = draw_nothing};
const Kind Wall{.name = "Wall", .sprite = &Zone, .draw = draw_nothing, .fixed = true};

// The crowding score tells those who lay piles where there is room: the least covered piece is the best.
const Kind Path{.name = "Path",
                .sprite = &Surface,
                .depth = 100,  // with the tiles
                .step = score_afresh,
                .contacts = {{&Block, end_the_other}, {&Spike_Pile, score_one_more}, {&Foam, score_one_more}},
                .press = plant_on_road,
                .draw = draw_nothing,
                .fixed = true};
