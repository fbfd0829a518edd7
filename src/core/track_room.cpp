#include "core/track_room.h"

#include "core/goodies.h"
#include "core/kinds.h"
#include "core/music.h"
#include "core/sender.h"
#include "modes/kinds.h"
#include "screens/kinds.h"
#include "tracks/picture.h"
#include "tracks/track.h"

namespace {

constexpr Point siding{464, 86};  // where the cart of the mine stands

void cover(Instance& it, const Box& box) {  // a marker that fills a part of the field
    it.xscale = box.width / it.sprite->width;
    it.yscale = box.height / it.sprite->height;
}

Instance& put_box(Game& g, const Kind& kind, const Box& box) {
    Instance& it = g.create(kind, box.x + box.width / 2, box.y + box.height / 2);
    cover(it, box);
    return it;
}

// Where the wave chooses the lane, sparks run along that of this wave, or of the next while none is under
// way. In a sandbox chance chooses.
void draw_land(const Game& g, const Instance&, Canvas& canvas) {
    const Track& here = track(static_cast<int>(g.track));
    draw_ground(canvas, here);
    if (!here.lane_by_wave || g.sandbox == 1) return;
    int cycle = static_cast<int>(g.cycle);
    if (cleared(g)) cycle = cycle % static_cast<int>(here.lanes.size()) + 1;
    if (const Route* lane = here.lane(0, cycle)) draw_sparks(canvas, *lane, g.frame + canvas.between);
}

// Flonks in a tunnel go deeper than this and are hidden by it.
const Kind Ground{.name = "Ground", .depth = 900'000, .draw = draw_land};

void furnish(Game& g) {
    static_cast<Choice&>(g) = g.chosen;
    static_cast<Run&>(g) = Run{};
    g.field_pointer = field_middle;  // until the player shows a place
    bring_piggy_bank(g);
    const Track& here = track(static_cast<int>(g.track));
    put_box(g, End, here.end);  // before the sender, whose clock it would reset
    lay_track(g);
    if (here.name == "Minecarts") g.create(Minecarts, siding.x, siding.y);
    g.create(Run_Screen, 0, 0);
    for (const Fixture& fixture : g.fixtures) set_up(g, fixture);
    g.create(g.sent_by ? *g.sent_by : Go, 854, 496);
    play_through_run(g, here.tune);
}

const Room track_room{"track", furnish};

}  // namespace

void lay_track(Game& g) {
    const Track& here = track(static_cast<int>(g.track));
    g.create(Ground, 0, 0);
    g.create(FlonkSpawn, here.spawn.x, here.spawn.y);
    for (const Box& tunnel : here.tunnels) put_box(g, Tunnel, tunnel);
    for (Point piece : path_pieces(here)) g.create(Path, piece.x, piece.y);
    for (Point wall : wall_pieces()) put_box(g, Wall, {wall.x, wall.y, tile_size, tile_size});
    for (Point tile : free_tiles(here)) g.create(Block, tile.x, tile.y);
    for (Point tile : water_places(here)) g.create(Water_Place, tile.x, tile.y);
}

void start_run(Game& g, const Choice& choice) {
    g.chosen = choice;
    g.go_to(track_room);
}

void start_again(Game& g) { g.go_to(track_room); }
