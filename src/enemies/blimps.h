// Blimps: one large shell, and no status moves them but what is made for blimps.
#pragma once
#include "enemies/pools.h"

enum class Hull {
    plain,
    hidden,  // hurt only by what sees camouflage and breaks lead
    heavy    // each hit costs much pierce, and breaks what has not got it
};

struct BlimpRow {
    double bigflonk;
    double shell;       // before the run's own factor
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
        const Sprite& sprite;
        double scale;
        int flight = 1;             // frames of its sprite; one for each third that is lost follow
        bool cracks_early = false;  // at a third, not below it
        double trail = 0;           // frames that its picture lingers
    } look;

    double throws = 0;                 // floaties of this code at towers, every now and then
    double bursts_at = 2;              // of its path; most go on to the end
    double drops = 0, first_drop = 1;  // frames from one load of bricks on its path to the next
};

Kind blimp(const char* name, const BlimpRow&);

void fly_on(Game&, Instance& blimp, double left);  // looks and motion, by the part of its pool that is left
void come_loose(Game&, Instance& blimp);           // alarm 9: from glue and distraction
void be_glued(Game&, Instance& blimp, Instance& glob);
