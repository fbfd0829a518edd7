// How colour layers are taken off a flonk, whatever does it: one rule, and a row of differences for each
// kind of touch.
#pragma once
#include "core/game.h"

enum class Shatter { never, on_a_hit, on_every_touch };  // when a freeze of 58 breaks into shards
enum class Copies { on_every_hit, on_shattering };
enum class Spacing { wide, close, on_the_spot };  // how far behind its parent a copy starts

struct HitRules {
    bool once = true;        // a shot counts once against a flonk and the copies it leaves
    bool first_pop = false;  // the touch itself pops before the hit does
    bool pops_whole = true;  // a hit on a whole code makes its own pop
    bool untatters = true;
    bool thaws = true;         // a hit works off freezing, and lets the marker of 28 take two more layers
    bool black_apart = false;  // code 6 splits on every hit and knows no markers
    Shatter shatter = Shatter::on_a_hit;
    Copies copies = Copies::on_every_hit;
    Spacing spacing = Spacing::wide;
    bool inherits_all = true;     // copies stay frozen and glued
    Meeting after_hit = nullptr;  // what the shot leaves on the flonk
};

void take_hit(Game&, Instance& flonk, Instance& shot, const HitRules&);

// A layer lost to an illness: corrosion or radiation.
void take_tick(Game&, Instance& flonk, const HitRules&);

// A flonk of another kind goes on in its place, with its wounds but without its status.
void become(Game&, Instance& flonk, const Kind& into);

bool counted(const Instance& flonk, const Instance& shot);
void count_in(const Game&, Instance& flonk, const Instance& shot);

void pop(Game&, const Instance& flonk);  // what the loss of a layer looks like, and pays
void clink(Game&);                       // now and then, when something hard is hit

// A shield takes more than the shot's layers and spends the shot, unless that is made for shields.
void hit_shield(Game&, Instance& flonk, Instance& shot);
