// Bushes stand on the road and prick every flonk once, for as long as they have thorns: their `PP`.
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/agents/stages.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"

#include <algorithm>

namespace {

// Touches use up the thorns' own count, so it is written back to the bush. Without that, `bristle`
// would refill them from the old count in the next frame. The bush is looked up by its id, and
// nothing happens if it is gone.
void lose_thorns(Game& g, Instance& thorns, Instance&) {
    if (Instance* bush = g.find(thorns.value)) bush->PP = std::max(0.0, thorns.PP);
}

// What the flonks run into. Some of them end any shot, and that must not be the end of the bush.
const Kind Bush_Thorns = shot("Bush_Thorns", &Projectile, disc(30),
                              {.leadpop = 1,
                               .camopop = 1,
                               .shieldpop = -1,
                               .spent = Spent::stays,
                               .reachable = false,
                               .touch = lose_thorns});
// Not brought along with the bush, because `bristle` makes them when it finds none.
const std::vector<Owned> its_thorns = {{.kind = &Bush_Thorns, .brought = false}};

// Its size shows how full it is.
template <int maxthorns>
void bristle(Game& g, Instance& bush) {
    // The cap comes first, since the thorns' count and the size both follow from it. What a wave
    // or `growth` adds beyond it is lost here.
    bush.PP = std::min<double>(bush.PP, maxthorns);
    Instance* thorns = owned_by(g, bush, Bush_Thorns);
    // After a flonk has ended the old thorns, new ones take over the count that the bush still
    // has.
    if (!thorns) thorns = &g.create(Bush_Thorns, bush.x, bush.y);
    thorns->value = bush.id;
    thorns->PP = bush.PP;
    // The scale runs from 0.5 when empty to 1.5 when full: 40 of 120 thorns give about 0.83.
    thorns->xscale = thorns->yscale = bush.xscale = bush.yscale = 0.5 + bush.PP / maxthorns;
}

void sprout(Game& g, Instance& bush) {
    gain_level(g, bush);
    bush.PP += g.is(bush, Flonkbury_Bush) ? 8 : 12;
}

// It lies under those who walk through it.
const Kind Bush{.name = "Bush",
                .parent = &Agent_Stage,
                .depth = 40,
                .press = abilities::use,
                .enter = nothing,
                .wave_paid = sprout};

void grow_a_thorn(Game& g, Instance& bush) {
    // Adds nothing while the track is empty, so a long wait between waves does not fill the bush.
    if (g.count(Flonk) > 0) bush.PP += 1;
}
const Gun growth = {.manner = like_clockwork, .first = 90, .period = 90, .act = grow_a_thorn};

// The first shot waits 24 frames whatever the period, which sets only the pace after it.
Gun thorn_shot(double period) {
    return {.manner = {.fixed = true, .gate = StunGate::any, .faces = nullptr},
            .first = 24,
            .period = period,
            .volley = {{.shot = &Thorn, .speed = 10, .LP = 2, .lifetime = 150}}};
}

// Where `by_mode` gives nothing this act sends no vines, but the ability runs on and tries again
// at its next act.
void send_vines(Game& g, Instance& garden) {
    if (by_mode(g, garden)) shoot(g, garden, {.shot = &Wild_Vines, .LP = 5, .PP = 100, .lifetime = 13});
}

}  // namespace

// It has no `growth`: from the 40 thorns of its birth it gains only the 8 of each wave.
const Kind Flonkbury_Bush = agent({
    .name = "Flonkbury_Bush",
    .parent = &Bush,
    .place = stage(Line::bushes, 1),
    .range = 0,
    .owns = its_thorns,
    .born = [](Game&, Instance& bush) { bush.PP = 40; },
    .every_frame = bristle<120>,
});
const Kind Wild_Bush = agent({
    .name = "Wild_Bush",
    .parent = &Bush,
    .place = stage(Line::bushes, 2),
    .range = 0,
    .guns = {growth},
    .owns = its_thorns,
    .every_frame = bristle<300>,
});
const Kind Thorn_Bush = agent({
    .name = "Thorn_Bush",
    .parent = &Bush,
    .place = stage(Line::bushes, 3),
    .range = whole_field,
    .camo = 1,
    .lead = 1,
    .guns = {growth, thorn_shot(24)},
    .owns = its_thorns,
    .every_frame = bristle<360>,
});
// The vines start 80 frames after the press and come every 3: eight acts from 80 to 101, and a
// ninth would fall on 104, the frame of the end. From 0, a charge of 35 takes 60 + 34 * 30 = 1080
// frames of a wave without stun or help.
const Kind Garden_of_Thorns = agent({
    .name = "Garden_of_Thorns",
    .parent = &Bush,
    .place = stage(Line::bushes, 4),
    .range = whole_field,
    .camo = 1,
    .lead = 1,
    .guns = {growth, thorn_shot(18)},
    .ability = {.start = 0,
                .from = 35,
                .cap = 35,
                .first_tick = 60,
                .delay = 80,
                .period = 3,
                .lasts = 104,
                .announce = sends_out<Ability_Lock>,
                .act = send_vines},
    .owns = its_thorns,
    .every_frame = bristle<360>,
});
