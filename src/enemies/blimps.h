// Blimps: one large shell, and no status moves them but what is made for blimps.
#pragma once
#include "enemies/heavy_hits.h"

enum class Hull {
    plain,
    hidden,  // hurt only by what sees camouflage and breaks lead
    heavy    // each hit costs much pierce, and breaks what has not got it
};

struct BlimpRow {
    double bigflonk;
    double shell = 0;   // before the run's own factor
    bool fills = true;  // whatever shell it is given, it sets out with a full one
    Hull hull = Hull::plain;
    double corrodes = 6;  // shell at a time
    bool quiet = false;   // nobody hears it go down

    struct {
        double usually, distracted = -0.11;
    } speed;
    struct {
        double melts;  // in each frame
        double lasts;  // frames at most
    } frost;
    struct {
        const Sprite& sprite;  // its flight cycle, then a frame for each third that is lost
        double scale;
        bool cracks_early = false;  // at a third, not below it
        double trail = 0;           // frames that its picture lingers
    } look;

    struct {
        double code = 0;  // of most of the floaties that it throws at towers; 0: none
    } throws = {};
    struct {
        double first = 0, every = 0;  // frames until it puts bricks on its path; 0: never
    } drops = {};
    double bursts_at = 2;  // of its path; most go on to the end
    HeavyHit heavy = {};
};

constexpr HeavyHit common_blimp(double stopped_for, const Blow& blow = forced_once) {
    return {.breed = Breed::blimp, .blow = blow, .stopped_for = stopped_for};
}

Kind blimp(const char* name, const BlimpRow&);

// --- for those that are blimps only in part

constexpr double blimp_depth = -12;  // above the shots
constexpr Intake shell_intake{.pool = &Layers::shell, .bonus = &Damage::shellpop, .spikes = by_spikes(6)};

void dress_blimp(Instance& blimp, double left);  // by the part of its pool that is left
void fly_on(Game&, Instance& blimp);
void come_loose(Game&, Instance& blimp);  // from glue and distraction
void glue_shell(Game&, Instance& blimp, Instance& glob);
