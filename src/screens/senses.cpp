/*
 * Works out which towers can find camouflage and burst lead, and which flonks demand it, in one
 * type, Senses, so that both sides can be compared. For a tower, the arms of its kind, the flags
 * of its tier and the units it owns are joined with |, so one source is enough; an instance adds
 * what it is lent. For a flonk, the guard of its kind and its variant are put together.
 * draw_senses turns a result into icons. Nothing is kept between calls.
 */
#include "screens/senses.h"

#include "core/intruders.h"
#include "core/stock.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "screens/widgets.h"
#include "spawner/spawner.h"
#include "spawner/waves.h"
#include "towers/tower.h"

#include <algorithm>

const Sprite Camo_Icon{.name = "Camo_Icon", .frames = 2}, Lead_Icon{.name = "Lead_Icon", .frames = 2};

namespace {

// A shot that finds camouflage is of no use to a tower that does not. One that bursts lead is, if only by its
// blast.
Senses of_its_arms(const Kind& kind) {
    const Armament* arms = find_row<Armament>(kind);
    // A kind without arms simply adds nothing, which lets senses_of ask about any owned unit.
    if (!arms) return {};
    Senses senses{arms->camo > 0, arms->lead > 0};
    // A single volley is enough for lead. Camouflage is read from the armament alone, whatever the
    // volleys say.
    for (const Gun& gun : arms->guns)
        for (const Volley& volley : gun.volley)
            senses.lead |= volley.leadpop > 0 || volley.shot == &Ship_Bomb;
    return senses;
}

// What lies in wait for flonks needs no eyes.
Senses of_its_touch(const Kind& kind) {
    const ShotRow* shot = find_row<ShotRow>(kind);
    return shot ? Senses{shot->camopop > 0, shot->leadpop > 0} : Senses{};
}

}  // namespace

bool fights(const Kind& tower) {
    // Families and lines are compared through the one number that place.number() gives, which is
    // why both enums can stand in a single list.
    constexpr double peaceful[] = {static_cast<double>(Family::BT), static_cast<double>(Family::MV),
                                   static_cast<double>(Line::nurses)};
    return std::ranges::count(peaceful, tier_of(tower).place.number()) == 0;
}

Senses senses_of(const Kind& tower) {
    if (!fights(tower)) return {};
    const TowerRow& row = tier_of(tower);
    Senses senses = of_its_arms(tower) | Senses{row.hits_camo, row.hits_lead};
    // Owned units are asked twice, for their guns and for what they do by touch, as a unit may
    // have either.
    for (const Owned& it : row.owns) senses = senses | of_its_arms(*it.kind) | of_its_touch(*it.kind);
    return senses;
}

Senses senses_of(const Instance& tower) {
    return senses_of(*tower.kind) | Senses{tower.camodetect > 0, tower.leaddetect > 0};
}

Senses needed_against(const Group& group) {
    // A group without a kind of its own is looked up by its layer as a plain flonk, and its type
    // is added below. A group with its own kind ignores type, so only the guard counts. Without an
    // intake row the guard is none.
    const Kind* kind = group.kind ? group.kind : kind_sent(group.layer, variant::plain);
    const Intake* intake = kind ? find_row<Intake>(*kind) : nullptr;
    const Guard guard = intake ? intake->guard : Guard::none;
    const double type = group.kind ? variant::plain : group.type;
    const bool both = guard == Guard::camo_and_lead || type == variant::camo_lead;
    return {both || guard == Guard::camo || type == variant::camo,
            both || guard == Guard::lead || type == variant::lead};
}

Senses needed_against(const Intruder& it) {
    // The flags of this one flonk are joined with what its kind and layer demand of anybody.
    return Senses{it.camo, it.lead} | needed_against(named(0, 1, *it.kind, it.layer));
}

void draw_senses(Canvas& canvas, Senses senses, Point at, Point step, double size) {
    for (const auto& [has, icon] : {std::pair{senses.camo, &Camo_Icon}, {senses.lead, &Lead_Icon}}) {
        if (!has) continue;
        draw_icon(canvas, *icon, at, size);
        // The place moves on only after a sign was drawn, so a lone lead sign stands in the first
        // place and leaves no gap.
        at = {at.x + step.x, at.y + step.y};
    }
}
