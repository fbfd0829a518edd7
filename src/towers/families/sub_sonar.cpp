#include "towers/families/sub_sonar.h"

#include "core/kinds.h"
#include "core/look.h"

#include <algorithm>

// Each tower is tested against the range as those before it have left it. What flies off would draw the range
// along with it.
static void count_towers(const Game& g, Instance& sub, double each) {
    const Box hull = bounds(sub);
    for (const Instance& tower : g.all(Varada))
        if (!World::is(tower, Aircraft) && gap_below(tower, hull, sub.range)) sub.range += each;
}

void share_range(Game& g, Instance& sub, double floor) {
    constexpr double for_a_tower = 5;
    count_towers(g, sub, -for_a_tower);
    sub.range = std::max(sub.range, floor);
    count_towers(g, sub, for_a_tower);
}

void draw_with_sonar(const Game& g, const Instance& sub, Canvas& canvas) {
    if (sub.range < g.width()) canvas.ring(canvas.place(sub), sub.range, {0xd8fbff, 0.3}, 1.5);
    draw_tower(g, sub, canvas);
}
