// Signposts, and those who follow them. No track has any, but the old blimps find their way by nothing else.
#include "core/game.h"
#include "core/kinds.h"
#include "relics/kinds.h"

namespace {

const Sprite Signpost_Spr{"Signpost_Spr"};
constexpr double warp = 192;  // pixels down

// Replaces the usual drawing, so signposts have a sprite but stay invisible.
void draw_nothing(const Game&, const Instance&, Canvas&) {}

Kind signpost(const char* name, std::vector<Contact> contacts = {}) {
    return {.name = name, .sprite = &Signpost_Spr, .contacts = std::move(contacts), .draw = draw_nothing};
}

// Kept for each post by itself. It starts false and turns true when the post meets a Conveyor;
// nothing turns it back.
struct Ground {  // of a signpost
    bool belt = false;
};

void lie_on_belt(Game&, Instance& post, Instance&) { own<Ground>(post).belt = true; }

// The direction is in degrees, counted from the right: 0 right, 90 up, 180 left, 270 down.
template <int direction>
void go(Game& g, Instance& flonk, Instance& post) {
    // The belt runs to the right. With fast 2 and bspeed 1 a flonk goes 3 to the right on it, 1.5
    // to the left, and 2 off it. Up and Down have no contact with Conveyor, so their push stays 1.
    constexpr double carried = direction == 0 ? 1.5 : 0.75;  // with the conveyor or against it
    const double push = own<Ground>(post).belt ? carried : 1;
    flonk.direction = direction;
    flonk.speed = flonk.fast * g.bspeed * push;
}

void jump(Game&, Instance& flonk, Instance&) { flonk.y += warp; }

void find_the_way(Game& g, Instance& flonk) {
    flonk.depth = 0;
    // The reach is as good as zero, so only a post that the flonk is touching counts, and then it
    // keeps its course. Otherwise it returns to the nearest FlonkPath, if that is closer than 100;
    // the arrows do not serve as guides.
    for (const Kind* post : {&FlonkPath, &Up, &Down, &Left, &Right})
        if (g.any_within(*post, flonk, 1e-9)) return;
    const Instance* guide = g.nearest(FlonkPath, {flonk.x, flonk.y});
    if (guide && gap(*guide, flonk) < 100)
        g.head_for(flonk, guide->x, guide->y, 2);
    else
        g.destroy(flonk);
}

void count_for_funds(Game& g, Instance&) {
    if (g.count(Funds_Checkers) > 0) g.wiredfunds += 1;
}

// The checker's value holds the id of its cobra. It goes when that tower is gone, and also when
// the tower has become another kind.
void leave_with_cobra(Game& g, Instance& checker) {
    const Instance* tower = g.find(checker.value);
    if (!tower || !g.is(*tower, Wired_Funds_Cobra)) g.destroy(checker);
}

}  // namespace

const Kind FlonkPath = signpost("FlonkPath"), Up = signpost("Up"), Down = signpost("Down");
const Kind Left = signpost("Left", {{&Conveyor, lie_on_belt}}),
           Right = signpost("Right", {{&Conveyor, lie_on_belt}});
const Kind Warp1 = signpost("Warp1"), Conveyor = signpost("Conveyor");

const Kind Funds_Checkers{.name = "Funds_Checkers", .step = leave_with_cobra};

const Kind Marker_Flonk{
    .name = "Marker_Flonk",
    .parent = &Flonk,
    .destroy = count_for_funds,
    .step = find_the_way,
    .contacts = {{&Up, go<90>}, {&Down, go<270>}, {&Left, go<180>}, {&Right, go<0>}, {&Warp1, jump}}};
