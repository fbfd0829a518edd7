// A player who can pop anything, and has no time to lose.
#pragma once
#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/sender.h"

// Every flonk of the wave still comes, and in its order, only sooner. A clock is left alone.
inline void hurry_the_sender(Game& g) {
    for (Instance& sender : g.all(Wave_Sender)) {
        sender.timeline_speed = 100;
        if (sender.next_alarm == Alarms::off || rules_of_run(g)->shown.clock) continue;
        const double idle = std::floor(sender.next_alarm - g.frame) - 1;
        for (int alarm = 0; idle > 0 && alarm < Alarms::alarm_count; alarm++)
            if (g.running(sender, alarm)) g.set(sender, alarm, g.left(sender, alarm) - idle);
    }
}

inline void pop_everybody(Game& g) {
    g.destroy_all(Begotten_Flonk_B);  // as the last to fall he would pay less than his twin
    g.destroy_all(Flonk);
}
