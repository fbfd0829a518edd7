// How helicopters fly, and what each of them carries. They never heed the buffs of their pads.
#include "towers/families/heli_pilots.h"

#include "core/marks.h"
#include "core/sender.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/unit.h"

// Builds the helicopters: how they move and draw, and which guns they fire. Each is a row that
// passes through helicopter(), which fills in the shared parts and the default flight and picture.
// The guns are put together from a few manners and volley builders, so that tiers differ mostly in
// numbers and in the guns added. Flight follows the field pointer, and the guns work beside it on
// their own periods. The shared volleys and guns are copied into the rows while the program
// starts, so they must stay defined above the helicopters that use them.
const Kind Heli_Pilot{.name = "Heli_Pilot",
                      .parent = &Defender,
                      .groups = {&Aircraft},
                      .contacts = {{&Wall, push_away}, {&Heli_Pilot, push_away}},
                      .enter = nothing};

namespace {

// --- flying

void fly_after_pointer(Game& g, Instance& heli) {
    constexpr double stride = 4.5;
    // Only the step waits for the stun to pass; the call below runs in either case.
    if (heli.stun <= 0) g.step_around(heli, g.field_pointer, stride, Heli_Pilot);
    face_ahead(g, heli);
}

// Neither rotor has a shape, so both are mere pictures. The 72 of the razor rotor is the same
// number as in the disc of Razor_Propeller_hit, and the two should change together, or the blades
// will seem to cut where they do not.
const Sprite Propeller_Spr{.name = "Propeller_Spr", .width = 50, .height = 50, .shape = Shape::none};
const Sprite Razor_Propeller_Spr{
    .name = "Razor_Propeller_Spr", .width = 72, .height = 72, .shape = Shape::none};

// The rotor turns also while it is stunned.
template <const Sprite& rotor, int degrees_a_frame>
void draw_heli(const Game& g, const Instance& heli, Canvas& canvas) {
    // The body is drawn first so that the rotor lies on top of it.
    draw_flier(g, heli, canvas);
    // The angle comes from the frame count and not from a stored field, so drawing changes nothing
    // in the game. At frame 12 with between at 0.5, ten degrees a frame give 125; the razors, at
    // -10, give -125 and turn the other way.
    canvas.sprite(rotor, canvas.place(heli), {.angle = degrees_a_frame * (g.frame + canvas.between)});
}
constexpr Drawing with_razors = draw_heli<Razor_Propeller_Spr, -10>;

// Parent, picture, depth and camo are overwritten whatever the row says. Only moves and draw keep
// a value that the row brings, which is how the Chinook and the razor rotors get their own.
Kind helicopter(UnitRow row) {
    row.parent = &Heli_Pilot;
    row.picture = disc(48);
    row.depth = in_the_air;
    row.camo = 1;
    if (!row.moves) row.moves = fly_after_pointer;
    if (!row.draw) row.draw = draw_heli<Propeller_Spr, 10>;
    return unit(row);
}

// --- what several of them carry

constexpr double take_off = 24;  // frames until a new helicopter fires

// The two manners look for and face the same flonk; they differ only in that one is rounded and
// the other fixed.
constexpr Manner from_above{.look = whoever_is_near, .rounded = true, .faces = whoever_is_near};
constexpr Manner from_above_unhurried{.look = whoever_is_near, .fixed = true, .faces = whoever_is_near};

constexpr PlainGun gun{from_above, take_off};

// One dart flies straight, and four weave around it.
Volleys five_darts(const Volley& straight) {
    // The weaving darts take only their lifetime from the straight one; their speed of 24 and
    // pierce of 3 are set here. In gun_chain the straight dart has speed 32 and pierce 4, yet the
    // four around it keep 24 and 3 and share just the lifetime of 30.
    Volleys all = {straight};
    for (const Kind* dart : {&Spin_Dart_L1, &Spin_Dart_L2, &Spin_Dart_R1, &Spin_Dart_R2})
        all.push_back({.shot = dart, .speed = 24, .PP = 3, .lifetime = straight.lifetime});
    return all;
}
const Volleys spin_darts = five_darts({.shot = &Dart, .speed = 24, .PP = 3, .lifetime = 15});

}  // namespace

const Kind Base_Heli = helicopter({
    .name = "Base_Heli",
    .range = 125,
    .guns = {gun(12, 4, {{.shot = &Dart, .speed = 24, .PP = 2, .lifetime = 9, .spread = {-7, 7}}})},
});

const Kind Quad_Darts = helicopter({
    .name = "Quad_Darts",
    .range = 125,
    .guns = {gun(12, 8, {{.shot = &Dart, .speed = 24, .PP = 2, .lifetime = 9, .spread = {-4, 4, -10, 10}}})},
});

const Kind Quintuple_Spin =
    helicopter({.name = "Quintuple_Spin", .range = 130, .guns = {gun(11, 15, spin_darts)}});

// --- a rail gun, then gas

static const Volley rail = {.shot = &Rail_Laser, .speed = 4, .LP = 2, .PP = 75, .lifetime = 7};

// A puff is seen in every frame; with every so many comes a cloud that stings.
static Gun gas_stream(double LP, double lifetime, int every, double stun_step) {
    // Puff and cloud share speed and lifetime, so the cloud never outruns the gas that shows it:
    // 24 x 20 = 480 for Flonk_Gas_Heli and 24 x 25 = 600 for Pestilence_Heli. With a period of 1,
    // an `every` of 6 means five clouds in 30 frames, and an `every` of 5 means six.
    return {.manner = {.look = whoever_is_near, .fixed = true, .gate = StunGate::zero_or_less},
            .first = take_off,
            .period = 1,
            .stun_step = stun_step,
            .volley = {{.shot = &Gas_See, .speed = 24, .lifetime = lifetime},
                       {.shot = &Flonk_Gas,
                        .speed = 24,
                        .LP = LP,
                        .PP = 20,
                        .lifetime = lifetime,
                        .every = every,
                        .after = 1}}};
}

const Kind Rail_Gun_Heli = helicopter({
    .name = "Rail_Gun_Heli",
    .range = 130,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts), gun(27, 150, {rail})},
});

const Kind Flonk_Gas_Heli = helicopter({
    .name = "Flonk_Gas_Heli",
    .range = 130,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts), gun(27, 150, {rail}), gas_stream(1, 20, 6, 2)},
});

// The pad's gas_burst looks for exactly this kind among what the pad owns. If the top tier were
// given another helicopter, its ability would find nothing to fire from.
const Kind Pestilence_Heli = helicopter({
    .name = "Pestilence_Heli",
    .range = 130,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts), gun(20, 150, {rail}), gas_stream(2, 25, 5, 2.5)},
});

// --- a rotor that cuts, then more and more guns

static const Kind Razor_Propeller_hit =
    shot("Razor_Propeller_hit", &Projectile, disc(72), {.spent = Spent::stays});

// It strikes whoever is below, lead too, and no stun stops it.
static const Gun rotor_strike = {
    .manner = like_clockwork,
    .first = 4,
    .period = 3,
    .stun_step = 0,
    .volley = {{.shot = &Razor_Propeller_hit, .PP = 20, .lifetime = 1, .leadpop = 1}}};

// Four volleys in turn, `step` frames apart; two frames after the last it begins again.
static Gun gun_chain(const Manner& manner, double step) {
    // A whole round is five darts, one dart, one dart with two missiles, and one dart: eight darts
    // and two missiles. It takes three steps and the closing 2 frames, so 8 frames with a step of
    // 2 and 5 frames with a step of 1.
    const Volley dart = {.shot = &Dart, .speed = 32, .PP = 4, .lifetime = 30};
    Volleys with_missiles = {dart};
    for (const Kind* missile : {&Apache_Missile_L, &Apache_Missile_R})
        with_missiles.push_back({.shot = missile, .speed = 18, .LP = 2, .PP = 30, .lifetime = 30});
    return {.manner = manner,
            .first = take_off,
            .period = step,
            .stun_step = 32,
            .volley = five_darts(dart),
            .chain = {{.period = step, .stun_step = 8, .volley = {dart}},
                      {.period = step, .stun_step = 128, .volley = with_missiles},
                      {.period = 2, .stun_step = 8, .volley = {dart}}}};
}

// Eight darts in a ring leave gaps of 45 degrees. The fortress alternates between 0 and 22.5, half
// a gap, so each ring flies through the openings of the one before.
static Volleys dart_ring(double turned) {
    return {{.shot = &Fortress_Dart,
             .speed = 20,
             .LP = 2,
             .PP = 16,
             .lifetime = 120,
             .aim = Aim::ring,
             .count = 8,
             .spread = {turned}}};
}

// This row sets no lead, unlike the two helicopters after it; the rotor brings its own leadpop.
const Kind Razor_Rotor_Heli = helicopter({
    .name = "Razor_Rotor_Heli",
    .range = 130,
    .guns = {gun(11, 30, spin_darts), rotor_strike},
    .draw = with_razors,
});

const Kind Apache_Dartship = helicopter({
    .name = "Apache_Dartship",
    .range = 145,
    .lead = 1,
    .guns = {gun_chain(from_above, 2), rotor_strike},
    .draw = with_razors,
});

const Kind Flying_Fortress = helicopter({
    .name = "Flying_Fortress",
    .range = 155,
    .lead = 1,
    .guns =
        {gun_chain(from_above_unhurried, 1),
         {.manner = {.look = whoever_is_near, .rounded = true, .gate = StunGate::zero_or_less, .further = 30},
          .first = take_off,
          .period = 11,
          .stun_step = 256,
          .volley = dart_ring(0),
          .chain = {{.period = 11, .stun_step = 256, .volley = dart_ring(22.5)}}},
         rotor_strike},
    .draw = with_razors,
});

// --- wind that blows flonks back, then supplies

static const Gun down_draft = gun(13, 50, {{.shot = &Blowback, .LP = 0, .PP = 50, .lifetime = 3}});

const Kind Blow_Back_Heli = helicopter({
    .name = "Blow_Back_Heli",
    .range = 130,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts), down_draft},
});

// Outside of sending the turn passes with nothing paid, and it is not made up later. With a period
// of 300, 3000 frames of sending bring about 10 lives and 300 money.
static void drop_supplies(Game& g, Instance& heli) {
    if (!is_sending(g)) return;
    g.life += 1;
    g.money += 30;
    show_income(g, heli);
}

static void fly_and_shelter(Game& g, Instance& heli) {
    // Moving first puts the zone where the helicopter now is; the other way round it would lag by
    // a step of up to 4.5. A stunned helicopter stays in place but still lays its zone each frame.
    fly_after_pointer(g, heli);
    g.create(Support_Zone_, heli.x, heli.y);
}

const Kind Support_Chinook = helicopter({
    .name = "Support_Chinook",
    .range = 130,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts),
             down_draft,
             {.manner = even_if_stunned, .first = 300, .period = 300, .stun_step = 0, .act = drop_supplies}},
    .moves = fly_and_shelter,
});

// --- rail guns that fire faster and faster

const Kind Rail_Gun_Heli_Plus = helicopter({
    .name = "Rail_Gun_Heli_Plus",
    .range = 136,
    .lead = 1,
    .guns = {gun(11, 15, spin_darts),
             gun(15, 150,
                 {{.shot = &Rail_Laser_Plus, .speed = 4, .LP = 2, .PP = 75, .lifetime = 5, .scatter = 4.5}})},
});

// The two helicopters that use this share speed, lifetime, count and scatter; only layers, pierce
// and size are theirs to choose.
static Volleys two_rails(double LP, double PP, double scale) {
    return {{.shot = &Rail_Laser_Plus,
             .speed = 4,
             .LP = LP,
             .PP = PP,
             .lifetime = 5,
             .count = 2,
             .scatter = 10,
             .scale = scale}};
}

const Kind Rail_Minigun_Heli = helicopter({
    .name = "Rail_Minigun_Heli",
    .range = 136,
    .lead = 1,
    .guns = {gun(5, 15, spin_darts), gun(3, 150, two_rails(3, 75, 1))},
});

// The drill is a shot that lives for one frame and is fired anew in every frame, so it seems to be
// one lasting thing. Raising the period without the lifetime would make it flicker. It also starts
// at frame 1 and does not wait for take_off as the other two guns do.
const Kind Giga_Drill_Heli = helicopter({
    .name = "Giga_Drill_Heli",
    .range = 136,
    .lead = 1,
    .guns =
        {gun(5, 15, spin_darts),
         gun(2, 360, two_rails(4, 90, 1.5)),
         {.manner = from_above_unhurried,
          .first = 1,
          .period = 1,
          .stun_step = 1200,
          .volley = {{.shot = &Giga_Drill, .speed = 4, .LP = 6, .PP = 300, .lifetime = 1, .scale = 1.1}}}},
});
