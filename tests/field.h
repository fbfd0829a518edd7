// A small field to try things on: a track without tiles, towers or waves.
#pragma once
#include "core/game.h"
#include "core/kinds.h"
#include "tracks/track.h"

struct Field : Game {
    explicit Field(int on_track = 1) {
        track = trackselect = on_track;
        const Track& here = ::track(on_track);
        create(FlonkSpawn, here.spawn.x, here.spawn.y);
        bspeed = 1;
    }

    // A flonk well on its way.
    Instance& flonk(const Kind& kind, double code, double progress = 0.4) {
        Instance& it = create(kind, 0, 0);
        it.flonklayer = it.flonkmaxlayer = code;
        put_at(it, progress);
        return it;
    }

    // A shot that lies on it and stays there.
    Instance& touch(const Kind& kind, const Instance& flonk, double LP, double PP = 10) {
        Instance& it = create(kind, flonk.x, flonk.y);
        it.LP = LP;
        it.PP = PP;
        it.leadpop = it.camopop = 1;
        return it;
    }
};
