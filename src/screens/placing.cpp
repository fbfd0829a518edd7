/*
 * Carries a choice made in the shop to a tile on the field. begin_placing stores the choice in
 * g.towerselect and lays a Placing button with a Ghost over the field; at the release drop_if_held
 * gives the choice up, hands the press to a tile or reports a miss. Picture and drop both ask
 * place_meant, so the tile that is shown is the tile that gets the press. A g.towerselect of 0
 * ends it all: Placing destroys itself at its next step.
 */
#include "screens/placing.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "core/stock.h"
#include "core/towers.h"
#include "runtime/grasp.h"
#include "screens/tower_shop.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "towers/offers.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <cmath>

namespace {

constexpr double above_the_flonks = -60;

bool on_the_field(Point at) { return field.holds(at.x, at.y); }

// nullptr: none is so near to the pointer that the player can have meant it.
Instance* place_meant(const Game& g) {
    constexpr double furthest = 1.5 * tile_size;
    if (g.towerselect == 0 || !on_the_field(g.pointer)) return nullptr;
    const Kind& ground = ground_for(g.towerselect);
    // Tiles other than Path are measured from a point half a tile up and left of the pointer, so
    // that the distance runs from the middle of the tile and not from its corner.
    const double to_corner = &ground == &Path ? 0 : tile_size / 2;
    const Point at{g.pointer.x - to_corner, g.pointer.y - to_corner};
    Instance* place = g.nearest(ground, at);
    return place && std::hypot(place->x - at.x, place->y - at.y) <= furthest ? place : nullptr;
}

// --- a miss

struct Miss {
    const char* text = nullptr;
};

// Spreads 20 pixels over 1.3 seconds: at 30 steps a second that is 0.51 a step for 39 steps, after
// which alarm 0 runs end_now.
void rise(Game& g, Instance& miss) {
    constexpr double seconds = 1.3, height = 20;
    miss.direction = 90;
    miss.speed = height / seconds / g.room_speed;
    g.set(miss, 0, seconds * g.room_speed);
}

const Kind Missed_Place{.name = "Missed_Place",
                        .depth = -190,
                        .create = rise,
                        .alarm = {end_now},
                        .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
                            draw_bubble(canvas, text(g, own<Miss>(it).text), canvas.place(it), blush);
                        }};

// Leaves g.towerselect as it is, so the player can try again at once. Earlier bubbles go first, so
// that quick misses do not pile up.
void miss(Game& g) {
    constexpr double above_the_finger = 44;
    const Kind* ground = &ground_for(g.towerselect);
    g.sound("Refused");
    g.destroy_all(Missed_Place);
    own<Miss>(g.create(Missed_Place, g.pointer.x, g.pointer.y - above_the_finger)).text =
        ground == &Water_Place ? "missed_water"
        : ground == &Path      ? "missed_road"
                               : "missed_land";
}

// --- what follows the finger

void draw_ghost(const Game& g, const Instance&, Canvas& canvas) {
    // put_back clears the choice before Placing is gone, so a draw can still come between, and
    // kind_of_choice below needs a choice.
    if (g.towerselect == 0) return;
    // begin_placing gives open sprites to tiles but not to Path, so its pieces are marked here,
    // even while the pointer is off the field.
    if (&ground_for(g.towerselect) == &Path)
        for (const Instance& piece : g.all(Path)) canvas.disc({piece.x, piece.y}, 6, {0xffffff, 0.7});
    if (!on_the_field(g.pointer)) return;
    const Kind& kind = *kind_of_choice(g.towerselect);
    const Instance* place = place_meant(g);
    // Near a free place the picture jumps to the middle of that tile; elsewhere it stays at the
    // pointer, in red and with a cross.
    const Point at = place ? middle_of_tile(*place) : g.pointer;
    const std::uint32_t colour = place ? 0xffffff : alarm_red;
    draw_reach(canvas, at, tier_of(kind).range, colour);
    canvas.disc(at, 24, {place ? sap : alarm_red, 0.55});
    draw_portrait(canvas, *kind.sprite, at, 52, place ? 0.9 : 0.5);
    if (!place) draw_icon(canvas, Cross_Icon, at, 26);
}

// --- a free tile beneath a tower, as on the roofs of a city. A press on it is not for the tower.

void hold(Game& g, Instance& roof) { g.find(roof.value)->active = 1; }

void draw_roof(const Game& g, const Instance& roof, Canvas& canvas) {
    const Box box = box_of(canvas, roof);
    canvas.sprite(Tile_Open_Spr, {box.x, box.y}, {.frame = std::fmod(g.frame, Tile_Open_Spr.frames)});
    draw_icon(canvas, Up_Icon, middle(box), 22);
}

constexpr Grasp own_picture{};
// Its press marks the Placing it was put on as held, not itself, so the release is handled as if
// the bare field had been pressed.
const Kind Roof{.name = "Roof", .parent = &Widget, .press = hold, .draw = draw_roof, .rows = {&own_picture}};

// The nearest tower may stand far away, so its position must also lie within this tile. The roof's
// depth of -60 puts it before the tower, which would otherwise take the press.
void open_if_roof(Game& g, const Instance& placing, const Instance& tile) {
    const Instance* below = g.nearest(Tower, middle_of_tile(tile));
    if (below && bounds(tile).holds(below->x, below->y))
        put_on(g, placing, Roof, bounds(tile)).depth = above_the_flonks;
}

const Kind Ghost{.name = "Ghost", .parent = &Widget, .draw = draw_ghost};

// Choosing deselects every tower. Who presses one after that has changed his mind.
void wait_for_a_place(Game& g, Instance& placing) {
    // put_back leaves the choice at 0, so the next line ends the placing within the same step.
    if (selected_tower(g)) put_back(g, placing);
    if (g.towerselect == 0) g.destroy(placing);
}

// It lies between the towers and the tiles, which would buy at the press.
const Kind Placing{.name = "Placing",
                   .parent = &Button,
                   .depth = 99,
                   .step = wait_for_a_place,
                   .press = [](Game&, Instance& it) { it.active = 1; },
                   .any_release = drop_if_held,
                   .keys = {{Key::escape, put_back}},
                   .covers = true};

}  // namespace

// Hands out the kinds themselves and no copies, since callers tell them apart by address. A choice
// that is neither an agent nor of a known family gets Block.
const Kind& ground_for(double choice) {
    if (agent_kind(choice)) return ground_of_agent(choice) == &Path ? Path : Block;
    const FamilyRow* family = family_for(choice);
    return family && family->on_water() ? Water_Place : Block;
}

void begin_placing(Game& g, double choice) {
    g.towerselect = choice;
    g.towerplace = 1;
    // A second choice may come while the first is still open. Placing and Ghost read g.towerselect
    // afresh, so one pair serves both; the roofs are made anew, as the ground may be another.
    if (g.count(Placing) == 0) put_on(g, put(g, Placing, field), Ghost, field).depth = above_the_flonks;
    g.destroy_all(Roof);
    if (const Kind& ground = ground_for(choice); &ground != &Path)
        for (Instance& tile : g.all(ground)) {
            tile.sprite = &Tile_Open_Spr;
            open_if_roof(g, *g.first(Placing), tile);
        }
}

void put_back(Game& g, Instance&) {
    g.towerselect = g.towerplace = 0;
    clear_tiles(g);
}

// The money may have melted away since the choice.
void drop_if_held(Game& g, Instance& widget) {
    // Any release on the screen comes here, and active tells whether the press was on this widget.
    // It is read and cleared before the checks, so that no later release counts as a second drop.
    const bool held = std::exchange(widget.active, 0) == 1;
    // Letting go outside the field is no miss: nothing sounds and the choice stays open.
    if (!held || g.towerselect == 0 || !on_the_field(g.pointer) || selected_tower(g)) return;
    if (refusal(g, g.towerselect) != Refusal::none) {
        g.sound("Refused");
        put_back(g, widget);
    } else if (Instance* place = place_meant(g)) {
        // The tile's own press handler does the buying. It is called directly, because the place
        // meant may lie beside the pointer and Placing covers the tiles.
        place->species->press(g, *place);
    } else {
        miss(g);
    }
}
