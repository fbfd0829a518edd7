// What falls where the player has put a mortar's target, and the target itself.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"

const Kind Ion_Beam = explosion("Ion_Beam", 84, {.frame_speed = 0.7});
const Kind Big_One_Explode = explosion("Big_One_Explode", 96);
const Kind Cross_Beam =
    explosion("Cross_Beam", 70, {.shellpop = 15, .frame_speed = 0.4, .grows = {.up_to = 4, .share = 0.1}});
const Kind Stagger_Explosion = explosion(
    "Stagger_Explosion", 84,
    {.frame_speed = 2, .afflicts = {.what = Ailment::distraction, .value = 1, .frames = 2, .above = 0}});
const Kind Awe_Explosion = explosion("Awe_Explosion", 84, {.afflicts = {Ailment::distraction, 1.1, 4}});

// --- explosions that set the road on fire, one patch for each piece they cover

const Kind Napalm = shot("Napalm", &Spike_Proj, {34, 34, Shape::disc, 4},
                         {.shieldpop = 1,
                          .faces = Faces::anywhere,
                          .frame_speed = 0.25,
                          .girth = {0.4, 0.2},
                          .depth = on_the_road});

static void burn(Game& g, Instance& fire, const Instance& road, double LP, double PP, double lifetime) {
    if (fire.count <= 0) return;
    fire.count -= 1;
    hand_over(g, g.create(Napalm, road.x, road.y), {LP, PP, 1, 1, lifetime});
}
template <int patches>
static void kindle(Game&, Instance& fire) {
    fire.count = patches;
}
const Kind Napalm_Explosion = explosion(
    "Napalm_Explosion", 84,
    {.born = kindle<12>,
     .meets = {{&Path, [](Game& g, Instance& fire, Instance& road) { burn(g, fire, road, 1, 2, 27); }}}});
const Kind Strike_Explosion = explosion(
    "Strike_Explosion", 84,
    {.born = kindle<18>,
     .meets = {{&Path, [](Game& g, Instance& fire, Instance& road) { burn(g, fire, road, 1, 6, 40); }}}});
const Kind Nuke_Explosion = explosion(
    "Nuke_Explosion", 110,
    {.frame_speed = 0.5, .born = kindle<150>, .meets = {{&Path, [](Game& g, Instance& fire, Instance& road) {
                                                             burn(g, fire, road, 2, 9,
                                                                  240 + g.dice.below(90));
                                                         }}}});

// --- the target: it follows the pointer until it is pressed, and its tower looks at it

static void point_out(Game& g, Instance& target) {
    if (Instance* tower = g.find(target.value)) tower->angle = direction_to(*tower, target);
    if (target.select == 1) go_with_pointer(g, target);
}

// A carpet of bombs: rings of four blasts, each further out than the last.
template <int ring>
static void lay_carpet(Game& g, Instance& target) {
    static const Throws bomb{{.kind = &Medium_Explosion, .LP = 1, .lifetime = 8, .scale = 1.2}};
    Point centre{target.x, target.y};
    for (auto [dx, dy] : {Point{1, 0}, Point{-1, 0}, Point{0, 1}, Point{0, -1}}) {
        target.x = centre.x + 75 * ring * dx;
        target.y = centre.y + 75 * ring * dy;
        throw_shots(g, target, bomb);
    }
    target.x = centre.x;
    target.y = centre.y;
    if (ring < 4) g.set(target, ring + 1, 2);
}

static const Sprite Mortar_Target_Spr{.name = "Mortar_Target_Spr", .width = 48, .height = 48};
const Kind Mortar_Target{
    .name = "Mortar_Target",
    .sprite = &Mortar_Target_Spr,
    .depth = -60,
    .create = [](Game&, Instance& target) { target.select = 1; },
    .alarm = alarms({{1, lay_carpet<1>}, {2, lay_carpet<2>}, {3, lay_carpet<3>}, {4, lay_carpet<4>}}),
    .step = point_out,
    .press = [](Game&, Instance& target) { target.select = 0; }};
