// The mothers wander over the field. With each brood they stun all towers, and grow stronger.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "core/kinds.h"
#include "enemies/flyers.h"
#include "enemies/heavy_hits.h"
#include "enemies/offspring.h"
#include "projectiles/shared.h"
#include "runtime/numbers.h"
#include "tracks/track.h"

namespace {

// One row for each kind of mother, handed over by mother() and never changed in a fight. What
// changes is kept in Mothering.
struct Brood {
    double creeps;        // their hit points, before the square of her strength
    double stuns, grows;  // for each point of strength; her strength, with each brood
    double eyes = 0;      // their hit points, before a fifth of that square
};

// The state of a single mother. breed alone writes to it; throw_eye and draw_mother read it.
struct Mothering {
    double strength = 10;
    // So far back that draw_mother shows no ring before the first brood: even at frame 0 the cry
    // counts as 50 times over.
    double last_brood = -1000;  // the frame
};

// The strength serves only as the child's code here. The caller works out the hit points, since
// creeps and eyes follow different formulas.
void bear(Game& g, const Kind& kind, const Instance& at, double strength, double hitpoints) {
    Instance& child = g.create(kind, at.x, at.y);
    give_code(child, strength);
    give_hitpoints(child, hitpoints);
}

void breed(Game& g, Instance& mother) {
    const Brood& brood = row_of<Brood>(mother);
    // Bound by reference, so the two changes at the end reach the mother herself.
    auto& [strength, last_brood] = own<Mothering>(mother);
    // One creep for each spawn, all with the strength she had before this brood. For The_Mother
    // that means 100 + 10 * 10 = 200 hit points in the first brood and 100 + 11.5 * 11.5 = 232.25
    // in the second.
    for (const Instance& spawn : g.all(FlonkSpawn))
        bear(g, Creep_Flonk, spawn, strength, brood.creeps + strength * strength);
    // The limit decides who is stunned further, not where the stun ends. At strength 10 with stuns
    // at 5, a tower at 99 goes to 149, while one at 100 gets nothing.
    for (Instance& tower : g.all(Mothers_Prey))
        if (tower.stun < 10 * strength) tower.stun += brood.stuns * strength;
    // Comes last, so creeps and stuns of one brood rest on the same strength.
    strength += brood.grows;
    last_brood = g.frame;
}

// Starts from the mother, not from the spawns, and leaves her strength as it is. With eyes at 30
// and strength 10 the eye gets 30 + 20 = 50 hit points; at 11.5 it gets 30 + 26 = 56.
void throw_eye(Game& g, Instance& mother) {
    const double strength = own<Mothering>(mother).strength;
    bear(g, Eye_Flonk, mother, strength, row_of<Brood>(mother).eyes + round_half_up(strength * strength / 5));
}

// Each tower changes places with a free tile, so none lands on the road or on another. Without one it stays.
void scramble(Game& g, Instance&) {
    // Towers are placed by their middle and tiles by their corner, so half a tile is added one way
    // and taken off the other.
    constexpr double half = tile_size / 2;
    for (Instance& tower : g.all(Shufflable)) {
        const Kind& ground = g.is(tower, Water_Monkey) ? Water_Place : Block;
        // Picks one tile by chance and walks to it: with skipped at 2 it passes two tiles and
        // takes the third. Where there is no tile the body never runs.
        for (int skipped = g.dice.whole_below(g.count(ground)); Instance & tile : g.all(ground)) {
            if (skipped-- > 0) continue;
            // Has to be noted before the tower jumps, or the tile would be sent to the tower's new
            // place.
            const Point stood{tower.x - half, tower.y - half};
            jump_to(tower, {tile.x + half, tile.y + half});
            // The tile fills the gap, so the number of free tiles stays the same, and a later
            // tower in this loop may land where an earlier one stood.
            jump_to(tile, stood);
            scatter_sparks(g, {tower.x, tower.y}, {4, 3, 0xd9a0ff, 3});
            // Once the count is used up every further tile would pass the test above, and the
            // tower would be swapped again and again.
            break;
        }
    }
}

void set_out(Game& g, Instance& mother) {
    jump_to(mother, field_middle);
    // One of the four diagonals: 45, 135, 225 or 315 degrees.
    mother.direction = 45 + 90 * g.dice.whole_below(4);
    mother.speed = 1.5;
    // For these 180 frames she keeps to her first speed. Then stray takes over and gives her
    // `fast`.
    g.set(mother, turning, 180);
}

// Turns her by up to five degrees to either side and sets its own alarm again. Without that she
// would hold her course from then on, but for the walls.
void stray(Game& g, Instance& mother) {
    mother.direction += g.dice.between(-5, 5);
    mother.speed = mother.fast;
    g.set(mother, turning, 10);
}

// Her cry runs out over the whole field.
void draw_mother(const Game& g, const Instance& mother, Canvas& canvas) {
    constexpr double lasts = 20, reaches = 800;
    draw_boss(g, mother, canvas);
    // The share of the cry that is over. Five frames after a brood it is 0.25, which gives a ring
    // of radius 200 at an opacity of 0.75. From 1 on nothing is drawn.
    const double gone = (g.frame + canvas.between - own<Mothering>(mother).last_brood) / lasts;
    if (gone < 1) canvas.ring(canvas.place(mother), reaches * gone, {0xff9ae0, 1 - gone}, 18);
}

// Lays what all four mothers share over the row, so these fields cannot be set in the tables
// below. The brood travels as a further row, where breed and throw_eye look it up.
Kind mother(const char* name, BossRow row, const Brood& brood) {
    row.family = Boss::mother;
    row.facing = Facing::ahead;
    row.speed = 2;
    row.motion = {.sets_out = set_out, .turns = stray};
    row.born = [](Game&, Instance& it) { give_code(it, 1); };
    row.meets = {{&Wall, bounce_off}};
    row.draw = draw_mother;
    return boss(name, row, {&kept(brood)});
}

// --- her children

void look_at_exit(Game& g, Instance& eye) {
    // Runs once, at birth. The tiny speed is there to give the eye its direction, which is not
    // corrected afterwards; without an exit it gets none here.
    if (const Instance* end = g.first(End)) g.head_for(eye, end->x, end->y, 0.01);
}

void gather_speed(Game& g, Instance& eye) {
    // At a g.bspeed of 1 the speed is 0.01 at birth and about 0.21 after 1000 frames, so an eye
    // hardly moves at first and covers roughly 110 pixels in that time.
    eye.speed += 0.0002 * g.bspeed;
    eye.progress = nearness_to_end(g, eye);
}

void pester(Game& g, Instance& weird) {
    // Only the two monsters count; The_Mother and The_Queen do not keep it alive. The return
    // matters, since it must not be steered once it is destroyed.
    if (g.count(Monster_Mom) + g.count(Monster_Queen) == 0) return g.destroy(weird);
    hound_pointer(g, weird);
}

// The shot is not used up. It flies on at its own speed in a direction that chance picks.
void deflect(Game& g, Instance&, Instance& shot) { shot.direction = g.dice.below(360); }

const Sprite Mother_Spr = boss_sprite("Mother_Spr", 104), Queen_Spr = boss_sprite("Queen_Spr", 112);
const Sprite Monster_Mom_Spr = boss_sprite("Monster_Mom_Spr", 120);
const Sprite Monster_Queen_Spr = boss_sprite("Monster_Queen_Spr", 132);
const Sprite Creep_Spr = boss_sprite("Creep_Spr", 46), Eye_Flonk_Spr = boss_sprite("Eye_Flonk_Spr", 32);
const Sprite Weird_Spr = boss_sprite("Weird_Spr", 56);

}  // namespace

const Kind The_Mother = mother("The_Mother",
                               {.tier = 1,
                                .title = "boss_mother",
                                .sprite = Mother_Spr,
                                .hitpoints = 18000,
                                .timers = {{breed, 900, 900}},
                                .defeat = {.decides = Defeat::any_tier, .rush_wave = 36}},
                               {.creeps = 100, .stuns = 5, .grows = 1.5});

// Eyes come at 180, well before the first brood at 600, so the earliest ones are all made with the
// starting strength of 10.
const Kind The_Queen =
    mother("The_Queen",
           {.tier = 2,
            .title = "boss_queen",
            .sprite = Queen_Spr,
            .hitpoints = 31000,
            .timers = {{breed, 600, 750}, {.run = throw_eye, .first = 180, .every = 160, .announced = false}},
            .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}},
           {.creeps = 120, .stuns = 7.5, .grows = 1.5, .eyes = 30});

// Throws no eyes, so its Brood leaves `eyes` at zero. A throw_eye timer added here would need a
// figure there too.
const Kind Monster_Mom = mother("Monster_Mom",
                                {.tier = 3,
                                 .title = "boss_monster_mom",
                                 .sprite = Monster_Mom_Spr,
                                 .hitpoints = 29000,
                                 .timers = {{breed, 900, 880}, {scramble, 1500, 1800}},
                                 .defeat = {.decides = Defeat::any_tier, .rush_wave = 40, .company = 1}},
                                {.creeps = 200, .stuns = 6, .grows = 1.6});

// The only mother with all three timers. At strength 10 her creeps have 360 hit points, her eyes
// 70, and a brood adds 90 to a stun.
const Kind Monster_Queen =
    mother("Monster_Queen",
           {.tier = 4,
            .title = "boss_monster_queen",
            .sprite = Monster_Queen_Spr,
            .hitpoints = 53000,
            .timers = {{breed, 600, 720},
                       {scramble, 1500, 1350},
                       {.run = throw_eye, .first = 180, .every = 135, .announced = false}},
            .defeat = {.decides = Defeat::any_tier, .unless = in_last_rush, .rush_wave = 45, .company = 1}},
           {.creeps = 260, .stuns = 9, .grows = 1.65, .eyes = 50});

// The hit points given here are replaced by bear for each creep that a mother brings forth. The
// same goes for Eye_Flonk.
const Kind Creep_Flonk = boss("Creep_Flonk", {.family = Boss::mother,
                                              .sprite = Creep_Spr,
                                              .hitpoints = 200,
                                              .dmgpower = 9,
                                              .tough = false,
                                              .motion = on_lane,
                                              .at_exit = AtExit::laps});

const Kind Eye_Flonk = boss("Eye_Flonk", {.family = Boss::mother,
                                          .sprite = Eye_Flonk_Spr,
                                          .facing = Facing::ahead,
                                          .hitpoints = 2000,
                                          .dmgpower = 10,
                                          .tough = false,
                                          .motion = {look_at_exit, gather_speed},
                                          .at_exit = AtExit::leaves});

// Nothing hurts it. It goes when the monsters go.
const Kind Weird_Flonk = boss("Weird_Flonk",
                              {.code = 10013,
                               .sprite = Weird_Spr,
                               .hitpoints = brimful,
                               .speed = 3,
                               .hurried = false,
                               .motion = {.moves = pester},
                               .born = [](Game&, Instance& it) { give_code(it, 10); },
                               .meets = {{&Projectile, deflect},
                                         {&Spike_Proj, no_contact},
                                         {&Glue_Glob, no_contact},
                                         {&Wall, bounce_off}}},
                              {&no_heavy_hit});
