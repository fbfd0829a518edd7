// The bomb family: cannons whose shots burst among the flonks. No lead stands up to them.
#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/shared/store.h"
#include "tracks/track.h"

// It recoils, unless its row has other frames.
static Kind cannon(TowerRow row) {
    // Only a row whose frames are still 1 gets the recoil frames. The pineapple launchers ask for
    // full_store + 1 = 9 and must keep them, because turn_the_store uses the frame to show the
    // charge.
    if (row.frames == 1) row.frames = recoil_frames;
    // This comes after the row has been filled in, so it overrules whatever a row says about lead.
    row.lead = 1;
    return tower(row);
}

// Each is a gun half filled in: the manner and one number are fixed here, and the row that calls
// it adds two numbers and the volley. They recoil alike and differ only in 48, 36 and 33.
constexpr PlainGun slow_barrel{recoiling, 48}, barrel{recoiling, 36}, quick_barrel{recoiling, 33};

// The root of the family, at place 0 with neither a way nor a price. Big_Bombs and
// Missile_Launcher follow at 1 and 2, and from 3 on the places split into the ways L, M, R and
// special.
const Kind Bomb_Cannon = cannon({
    .name = "Bomb_Cannon",
    .place = {Family::BC, 0},
    .picture = "Bomb_Tower_Sprite",
    .range = 112,
    .guns = {slow_barrel(48, 20, {.shot = &Bomb, .speed = 20, .PP = 20, .lifetime = 18})},
});

// Each row starts from the defaults of TowerRow and not from the tower before it, so whatever
// should carry over, such as the 48 of the barrel call or the lifetime of 18, is written again.
const Kind Big_Bombs = cannon({
    .name = "Big_Bombs",
    .place = {Family::BC, 1},
    .price = 450,
    .range = 115,
    .guns = {slow_barrel(48, 48, {.shot = &Big_Bomb1, .speed = 20, .PP = 40, .lifetime = 18})},
});

const Kind Missile_Launcher = cannon({
    .name = "Missile_Launcher",
    .place = {Family::BC, 2},
    .price = 400,
    .picture = "Missile_Launcher_Sprite",
    .range = 135,
    .guns = {barrel(36, 48, {.shot = &Missile, .speed = 30, .PP = 40, .lifetime = 18})},
});

// --- missiles for blimps

const Kind Flonk_Buster_Cannon = cannon({
    .name = "Flonk_Buster_Cannon",
    .place = {Family::BC, 3, Way::L},
    .price = 900,
    .picture = "Flonk_Buster_Spr0",
    .range = 135,
    .guns = {barrel(30, 88, {.shot = &Missile, .speed = 30, .LP = 2, .PP = 40, .lifetime = 18})},
});

const Kind Zudo_Mauler = cannon({
    .name = "Zudo_Mauler",
    .place = {Family::BC, 4, Way::L},
    .price = 1400,
    .picture = "Zudo_Mauler_Sprite",
    .range = 135,
    .guns = {barrel(30, 128, {.shot = &Zudo_Mauler_Proj, .speed = 30, .LP = 3, .PP = 40, .lifetime = 18})},
});

// The charge is spent also when there is nobody.
static void assassinate(Game& g, Instance& tower) {
    // The enemy found is only tested here and is not passed on: shoot has just the game, the tower
    // and the volley to go by.
    if (!worst_enemy(g, tower, Zudo_Class_Flonks)) return;
    // The shellpop is set on the finished missile through the hook, so it belongs to the missiles
    // of this ability and not to the shots of the tower's gun.
    shoot(g, tower,
          {.shot = &Zudo_Ass_Missile,
           .speed = 55,
           .LP = 1250,
           .lifetime = 40,
           .scale = 2,
           .buffed = false,
           .finish = [](Game&, Instance&, Instance& missile) { missile.shellpop = 750; }});
}

// The gun and the ability send different kinds: Zudo_Ass_Proj with 4 LP, and Zudo_Ass_Missile with
// 1250. Tuning one leaves the other as it is.
const Kind Zudo_Assassin_Cannon = cannon({
    .name = "Zudo_Assassin_Cannon",
    .place = {Family::BC, 5, Way::L},
    .price = 6500,
    .picture = "Zudo_Assassin_spr",
    .range = 150,
    .camo = 1,
    .guns = {barrel(20, 258, {.shot = &Zudo_Ass_Proj, .speed = 45, .LP = 4, .PP = 40, .lifetime = 18})},
    .ability = {.from = 25, .cap = 25, .act = assassinate},
});

// --- bombs full of bombs

const Kind Cluster_Bombs = cannon({
    .name = "Cluster_Bombs",
    .place = {Family::BC, 3, Way::M},
    .price = 800,
    .range = 135,
    .guns = {barrel(35, 200, {.shot = &Cluster_Bomb, .speed = 24, .PP = 40, .lifetime = 18})},
});

const Kind Flonk_Impactor = cannon({
    .name = "Flonk_Impactor",
    .place = {Family::BC, 4, Way::M},
    .price = 3200,
    .range = 135,
    .guns = {barrel(33, 250, {.shot = &Impact_Bomb, .speed = 24, .PP = 50, .lifetime = 18})},
});

const Kind Explosion_King = cannon({
    .name = "Explosion_King",
    .place = {Family::BC, 5, Way::M},
    .price = 9900,
    .picture = "Explosion_King_spr",
    .range = 135,
    .camo = 1,
    .guns = {quick_barrel(28, 750, {.shot = &King_Bomb, .speed = 24, .PP = 50, .lifetime = 18})},
});

// --- pineapples: one clock fills the store, and another empties it at whoever comes

constexpr int full_store = 8;

// The picture shows the store: charge 0 is frame 0 and charge 8 is frame 8, hence the nine frames
// in the rows that use this. A larger full_store needs a picture with more frames.
static void turn_the_store(Game& g, Instance& tower) {
    spin<-2>(g, tower);
    tower.frame = own<Store>(tower).charge;
}

// The three launchers differ in ripening time, stun step and fruit, while the first refill at 30
// and the firing every 4 are common to them. Even the quickest orchard, at 18, ripens more than
// four times as slowly as it fires.
static Guns orchard(double ripens_every, double stun_step, const Volley& fruit) {
    return from_a_store({.first_refill = 30,
                         .refills_every = ripens_every,
                         .fires_every = 4,
                         .stun_step = stun_step,
                         .shot = fruit});
}

// The fruits must stand above the rows that use them: objects at this level of one file are
// initialised from top to bottom, and orchard reads the volley while a row is being built.
static const Volley pineapple = {.shot = &Pineapple_proj, .speed = 24, .PP = 40, .lifetime = 90};
// Mega_Fruit_Cannon and MOAP_Cannon both throw this one, so a change here touches both.
static const Volley mega_pineapple = {
    .shot = &Mega_Pineapple, .speed = 24, .LP = 3, .PP = 50, .lifetime = 90};

// The guns, born and every_frame belong together, since they all rest on the tower's Store: a row
// that takes over one of them needs the other two.
const Kind Pineapple_Launcher = cannon({
    .name = "Pineapple_Launcher",
    .place = {Family::BC, 3, Way::R},
    .price = 700,
    .picture = "Pineapple_Launcher_Sprite",
    .frames = full_store + 1,
    .range = 112,
    .camo = 1,
    .guns = orchard(21, 48, pineapple),
    .born = empty_store<full_store>,
    .every_frame = turn_the_store,
});

const Kind Mega_Fruit_Cannon = cannon({
    .name = "Mega_Fruit_Cannon",
    .place = {Family::BC, 4, Way::R},
    .price = 3000,
    .picture = "Mega_Pineapples_Spr",
    .frames = full_store + 1,
    .range = 112,
    .camo = 1,
    .guns = orchard(24, 148, mega_pineapple),
    .born = empty_store<full_store>,
    .every_frame = turn_the_store,
});

// Wherever the tower stands, it falls on the middle of the field.
static void drop_moap(Game& g, Instance&) {
    // The tower is not used at all: neither its range, its target nor its buffs play a part, and
    // the pineapple falls even on an empty field.
    strike(g, {.kind = &Moap_Pineapple, .LP = 250, .PP = 10000, .lifetime = 90, .scale = 1.5}, field_middle);
}

// It throws the same fruit as Mega_Fruit_Cannon but ripens it every 18 instead of 24, which is
// four fruits in the time of three.
const Kind MOAP_Cannon = cannon({
    .name = "MOAP_Cannon",
    .place = {Family::BC, 5, Way::R},
    .price = 7500,
    .frames = full_store + 1,
    .range = 112,
    .camo = 1,
    .guns = orchard(18, 348, mega_pineapple),
    .ability = {.from = 30, .cap = 30, .act = drop_moap},
    .born = empty_store<full_store>,
    .every_frame = turn_the_store,
});

// --- slow balls that roll through everybody: a large one ahead, and small ones astray

static void pulse(Game& g, Instance&, Instance& ball) { start_pulsing(g, ball); }

// Both balls hang on one gun and so leave on the same beat. The small one has half the speed and
// half the scale, and only it is scattered.
const Kind Pop_Cannon = cannon({
    .name = "Pop_Cannon",
    .place = {Family::BC, 3, Way::special},
    .price = 1500,
    .range = 135,
    .guns = {barrel(
        30, 100,
        {{.shot = &Pop_Projectile, .speed = 6, .PP = 100, .lifetime = 90, .scale = 1.2},
         {.shot = &Pop_Projectile, .speed = 3, .PP = 30, .lifetime = 90, .scatter = 15, .scale = 0.6}})},
});

// One firing sends three balls, a large one and two small ones. The finish hook counts for its own
// volley only, so both must name pulse, or the balls of the other would not be set pulsing here.
const Kind Explosion_Machine = cannon({
    .name = "Explosion_Machine",
    .place = {Family::BC, 4, Way::special},
    .price = 6300,
    .range = 144,
    .guns = {barrel(28, 900,
                    {{.shot = &Pop_Projectile,
                      .speed = 6,
                      .LP = 3,
                      .PP = 150,
                      .lifetime = 90,
                      .scale = 1.6,
                      .finish = pulse},
                     {.shot = &Pop_Projectile,
                      .speed = 5,
                      .PP = 50,
                      .lifetime = 90,
                      .count = 2,
                      .scatter = 15,
                      .scale = 0.8,
                      .finish = pulse}})},
});

// One firing sends four balls: one of scale 1.5 with 20 LP, and three of half that scale with 7 LP
// each.
const Kind Big_Bang_Machine = cannon({
    .name = "Big_Bang_Machine",
    .place = {Family::BC, 5, Way::special},
    .price = 31000,
    .range = 150,
    .guns = {barrel(
        27, 12000,
        {{.shot = &Big_Bang, .speed = 6, .LP = 20, .PP = 300, .lifetime = 90, .scale = 1.5, .finish = pulse},
         {.shot = &Big_Bang,
          .speed = 5,
          .LP = 7,
          .PP = 150,
          .lifetime = 90,
          .count = 3,
          .scatter = 15,
          .scale = 0.75,
          .finish = pulse}})},
});
