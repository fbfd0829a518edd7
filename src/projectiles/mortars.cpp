// What falls where the player has put a mortar's target, and the target itself.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"
#include "runtime/numbers.h"

#include <optional>

const Kind Ion_Beam = explosion("Ion_Beam", 84, {.frame_speed = 0.7});
const Kind Big_One_Explode = explosion("Big_One_Explode", 96);
const Kind Cross_Beam =
    explosion("Cross_Beam", 70, {.shellpop = 15, .frame_speed = 0.4, .grows = {.up_to = 4, .share = 0.1}});
const Kind Stagger_Explosion =
    explosion("Stagger_Explosion", 84, {.frame_speed = 2, .afflicts = with_pierce(distract(1, 2))});
const Kind Awe_Explosion = explosion("Awe_Explosion", 84, {.afflicts = distract(1.1, 4)});

// --- explosions that set the road on fire, one patch for each piece they cover

const Kind Napalm = pile("Napalm", &Spike_Proj, disc(34, 4),
                         {.shieldpop = 1,
                          .faces = Faces::anywhere,
                          .frame_speed = 0.25,
                          .girth = {.base = 0.4, .each = 0.2},
                          .lands = 5});

namespace {
struct Fire {
    int patches = 0;  // that it has laid
};
}  // namespace

static void burn(Game& g, Instance& explosion, const Instance& road, int most, Payload napalm) {
    if (own<Fire>(explosion).patches++ >= most) return;
    napalm.leadpop = napalm.camopop = 1;
    hand_over(g, g.create(Napalm, road.x, road.y), napalm);
}
static void singe(Game& g, Instance& explosion, Instance& road) {
    burn(g, explosion, road, 12, {.LP = 1, .PP = 2, .lifetime = 27});
}
static void scorch(Game& g, Instance& explosion, Instance& road) {
    burn(g, explosion, road, 18, {.LP = 1, .PP = 6, .lifetime = 40});
}
static void lay_waste(Game& g, Instance& explosion, Instance& road) {
    burn(g, explosion, road, 150, {.LP = 2, .PP = 9, .lifetime = g.dice.between(240, 330)});
}
const Kind Napalm_Explosion = explosion("Napalm_Explosion", 84, {.meets = {{&Path, singe}}});
const Kind Strike_Explosion = explosion("Strike_Explosion", 84, {.meets = {{&Path, scorch}}});
const Kind Nuke_Explosion =
    explosion("Nuke_Explosion", 110, {.frame_speed = 0.5, .meets = {{&Path, lay_waste}}});

// --- the target: it follows the pointer until a press on the field fixes it, and its tower looks at it

namespace {
struct Mark {  // own<Mark>(mortar): what it shells, also after its next tier has brought a new target
    std::optional<Point> at;
};
}  // namespace

// A press on the mortar or on its next tier is no aim: until the pointer moves, the old one holds.
static void point_out(Game& g, Instance& target) {
    Instance* tower = g.find(target.value);
    if (target.select == 1) {
        if (tower && own<Mark>(*tower).at && !is_shown_place(g, target))
            jump_to(target, *own<Mark>(*tower).at);
        else
            go_with_pointer(g, target);
    }
    if (!tower) return;
    tower->angle = direction_to(*tower, target);
    own<Mark>(*tower).at = Point{target.x, target.y};
}

static void fix(Game& g, Instance& target) {
    if (target.select == 1 && come_to_press(g, target)) target.select = 0;
}

// One that is at rest stays in the background. A row of dots leads to that of the selected mortar.
static void draw_target(const Game& g, const Instance& target, Canvas& canvas) {
    const Point at = canvas.place(target);
    const Instance* mortar = g.find(target.value);
    if (!mortar || (mortar->select != 1 && target.select != 1))
        return canvas.sprite(*target.sprite, at, {.xscale = 0.7, .yscale = 0.7, .alpha = 0.6});
    constexpr double apart = 14, clear = 26;  // of the dots: from each other, and from both ends
    const double dx = at.x - mortar->x, dy = at.y - mortar->y, way = std::hypot(dx, dy);
    for (double along = clear + std::fmod(g.frame + canvas.between, apart); along < way - clear;
         along += apart) {
        const Point dot{mortar->x + dx * along / way, mortar->y + dy * along / way};
        canvas.disc(dot, 3.5, {0x2f1a14, 0.7});
        canvas.disc(dot, 2.2, {0xffffff});
    }
    canvas.sprite(*target.sprite, at);
}

// A carpet of bombs: rings of four blasts, each further out than the last.
template <int ring>
static void lay_carpet(Game& g, Instance& target) {
    constexpr double apart = 75 * ring, rings = 4;
    for (auto [dx, dy] : {Point{apart, 0}, Point{-apart, 0}, Point{0, apart}, Point{0, -apart}}) {
        Instance& bomb = g.create(Medium_Explosion, target.x + dx, target.y + dy);
        hand_over(g, bomb,
                  {.LP = 1,
                   .PP = target.PP,
                   .leadpop = target.leadpop,
                   .camopop = target.camopop,
                   .lifetime = blast_frames});
        bomb.xscale = bomb.yscale = 1.2;
    }
    if (ring < rings) g.set(target, ring + 1, 2);
}

void unroll_carpet(Game& g, Instance& target) {
    constexpr int first_ring = 1;
    g.set(target, first_ring, 1);
}

static const Sprite Mortar_Target_Spr{.name = "Mortar_Target_Spr", .width = 48, .height = 48};
const Kind Mortar_Target{
    .name = "Mortar_Target",
    .sprite = &Mortar_Target_Spr,
    .depth = above_all,
    .create = await_place,
    .alarm = alarms({{1, lay_carpet<1>}, {2, lay_carpet<2>}, {3, lay_carpet<3>}, {4, lay_carpet<4>}}),
    .step = point_out,
    .any_press = fix,
    .draw = draw_target};

Instance& renew_target(Game& g, const Instance& mortar) {
    take_back(g, mortar, Mortar_Target);
    Instance& target = g.create(Mortar_Target, mortar.x, mortar.y);
    target.value = mortar.id;
    return target;
}
