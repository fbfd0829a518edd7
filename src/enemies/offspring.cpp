/*
 * Makes flonks out of other flonks in widening steps. child_on_lane creates one with its parent's
 * hits, codes, direction and lure; split_copy adds the illnesses and then the other statuses, as
 * far as Inherits allows; become also removes the source. The source must still exist while it is
 * copied, so it goes last.
 */
#include "enemies/offspring.h"

#include "core/lanes.h"
#include "core/status.h"

Instance& child_on_lane(Game& g, const Instance& parent, const Kind& kind, double behind) {
    Instance& child = g.create(kind, parent.x, parent.y);
    child.hits = parent.hits;
    child.flonklayer = parent.flonklayer;
    child.flonkmaxlayer = parent.flonkmaxlayer;
    child.direction = parent.direction;
    child.lured = parent.lured;
    set_on_lane_of(g, child, parent, behind);
    return child;
}

Instance& split_copy(Game& g, const Instance& parent, const Kind& kind, double behind, Inherits inherits) {
    Instance& copy = child_on_lane(g, parent, kind, behind);
    if (inherits == Inherits::nothing) return copy;
    copy.radiation = parent.radiation;
    copy.corrosion = parent.corrosion;
    g.copy_alarm(parent, copy, timer::radiation);
    g.copy_alarm(parent, copy, timer::corrosion);
    if (inherits == Inherits::illnesses) return copy;
    inherit_statuses(g, parent, copy);
    return copy;
}

Instance& become(Game& g, Instance& flonk, const Kind& into, Inherits inherits) {
    Instance& next = split_copy(g, flonk, into, 0, inherits);
    take_away(g, flonk);
    return next;
}

void take_away(Game& g, Instance& flonk) {
    // Must be set before destroy: burn in rags.cpp tests it and leaves no ashes.
    flonk.taken = true;
    g.destroy(flonk);
}

void mark(Instance& flonk, const Flags& flags) {
    if (flags.tattered) flonk.tattered = 1;
    if (flags.regrow) flonk.regrow = 1;
    if (flags.camo) flonk.camo = 1;
    if (flags.lead) flonk.lead = 1;
}
