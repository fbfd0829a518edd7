/*
 * Invisible disks around a village improve the towers they touch, each by a rule that runs on
 * contact. influencer() ties a rule to the group of towers it reaches. The rules set a flag or
 * take the larger value, so repeated contact and overlapping areas change nothing further.
 * Arm_Call is the exception: it hurries towers and is gone after a moment.
 */
#include "towers/families/village_influencers.h"

#include "core/kinds.h"
#include "core/towers.h"

#include <algorithm>

namespace {

// The sprite is as wide as two radii, so the scale that found_village sets turns directly into
// reach: 1.1 makes 110.
const Sprite Village_Aura_Spr{"Village_Aura_Spr", 2 * influencer_radius, 2 * influencer_radius, Shape::disc};

template <int pierce>
void sharpen(Game&, Instance&, Instance& tower) {
    tower.ppbuff = std::max<double>(tower.ppbuff, pierce);
}

template <int percent>
void drum(Game&, Instance&, Instance& tower) {
    tower.attackrate = std::max(tower.attackrate, percent / 100.0);
}

void show_camo(Game&, Instance&, Instance& tower) { tower.camodetect = 1; }
void brief(Game&, Instance&, Instance& tower) { tower.camodetect = tower.leaddetect = 1; }

// Who was faster than this is slowed to it.
void call_to_arms(Game& g, Instance&, Instance& tower) { hurry(g, tower, 2, 360); }

void sound_the_call(Game& g, Instance& call) {
    // Alarm 0 runs end_now, so the call touches towers for about 10 frames and then removes
    // itself.
    g.set(call, 0, 10);
    call.tint = 0xff4030;
}

Kind influencer(const char* name, const Kind& reaches, Meeting rule) {
    return {.name = name, .parent = &Influencer, .contacts = {{&reaches, rule}}};
}

}  // namespace

const Kind Influencer{.name = "Influencer", .sprite = &Village_Aura_Spr, .create = [](Game&, Instance& area) {
                          area.visible = false;
                      }};

const Kind Pop_Area_Influencer = influencer("Pop_Area_Influencer", Sharpenable, sharpen<1>);
const Kind Popx2 = influencer("Popx2", Varada, sharpen<2>);
const Kind Speed_Area_Influencer = influencer("Speed_Area_Influencer", Drummable, drum<115>);
const Kind Speedx2 = influencer("Speedx2", Varada, drum<125>);
const Kind Camo_Area_Influencer = influencer("Camo_Area_Influencer", Drummable, show_camo);
const Kind Intelligence_Area_Influencer = influencer("Intelligence_Area_Influencer", Sharpenable, brief);

const Kind Arm_Call{.name = "Arm_Call",
                    .parent = &Influencer,
                    .depth = -20,
                    .create = sound_the_call,
                    .alarm = {end_now},
                    .contacts = {{&Varada, call_to_arms}}};
