// How colour layers are taken off a flonk, whatever does it: one rule, and a row of differences for each
// kind of touch.
#pragma once
#include "enemies/offspring.h"

// When a frost that hits have worn down to 58 breaks into shards.
enum class Shatter { never, on_a_hit, on_every_touch };
enum class Copies { on_every_hit, on_shattering };

struct Offsets {  // how far behind their parent copies start, as fractions of the path
    struct {
        double first = 0.002, second = 0.004;
    } half = {};
    double single = 0.002;  // the one of a black, a white or a zebra
    double zebra_pair = 0.004;
    struct {
        double four = 0.006, two = 0.004, one = 0.002;
    } rainbow = {};
};

struct HitRules {
    bool once = true;        // a shot counts once against a flonk and the copies it leaves
    bool remembers = once;   // it enters the hits list
    bool first_pop = false;  // the touch itself pops before the hit does
    bool pops_whole = true;  // a hit on a whole code makes its own pop
    bool pops_split = true;  // and so does one on a code that splits
    bool untatters = true;
    bool thaws = true;         // a hit works off frost, and takes two more layers when that comes to 28
    bool black_apart = false;  // a black splits on every hit, and no frost takes more off it
    Shatter shatter = Shatter::on_a_hit;

    Copies copies = Copies::on_every_hit;
    Offsets offsets = {};
    Inherits inherits = Inherits::all;
    bool shares_clock = false;         // copies grow back when their parent does
    const Kind* copies_are = nullptr;  // by default what their parent is
    void (*finish_copy)(Game&, const Instance& parent, Instance& copy) = nullptr;
    bool veers = false;  // a split turns it aside even though it has a lane

    Meeting after_hit = nullptr;  // what the shot leaves on the flonk
    double raised = 0;            // so many more plain layers lie below black
};

void take_hit(Game&, Instance& flonk, Instance& shot, const HitRules&);

// A layer lost to an illness: corrosion or radiation.
void take_tick(Game&, Instance& flonk, const HitRules&);

// So many layers at one stroke that no shot has dealt. Only the outermost sets copies free.
void take_layers(Game&, Instance& flonk, const HitRules&, double layers);

// The hits list.
bool counted(const Instance& flonk, const Instance& shot);
void count_in(const Game&, Instance& flonk, const Instance& shot);

// Such a shot counts its touch and spends its pierce, but takes nothing off any layer or pool.
inline bool harmless(const Instance& shot) { return shot.LP <= 0; }
