// The signs for camouflage and lead tell the truth.
#include "screens/senses.h"

#include "core/stock.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "field.h"
#include "spawner/waves.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

// Whether it pops, glues or freezes one of those that walk by.
bool harms(const Kind& kind, const Kind& sort) {
    using layer_code::pink;
    // Tries it out instead of asking the tables: the tower stands by a track with a stream of
    // flonks for up to 600 frames, and the first harm ends the trial.
    Field g;
    g.wavenow = 1;
    lay_track(g);
    // For towers that aim at the pointer, it is set on a spot close by.
    g.field_pointer = g.pointer = {336, 176};
    // Some agents belong on the road itself, so they are put on the nearest stretch of it and not
    // beside it.
    const bool on_the_road = ground_of_agent(tier_of(kind).place.line) == &Path;
    const Instance& road = *g.nearest(Path, {368, 176});
    g.create(kind, on_the_road ? road.x : 368, on_the_road ? road.y : 176);
    for (int frame = 0; frame < 600; frame++) {
        if (frame % 10 == 0) g.flonk(sort, pink, 0.06);
        g.run_frame();
        for (Instance& it : g.all(Flonk)) {
            if (it.flonklayer < pink || it.glue > 0 || it.freeze > 0) return true;
            // Whatever has passed 0.3 of the way has gone by unharmed and makes room for those
            // that follow.
            if (it.progress > 0.3) g.destroy(it);
        }
        // A flonk popped outright leaves no instance to look at, but it does leave experience.
        if (g.career.XP > 0) return true;
    }
    return false;
}

TEST(Senses, OfWhatTheShopSellsAreThoseThatItShowsOnTheField) {
    std::vector<const Kind*> all;
    for (const FamilyRow& family : families) all.push_back(kind_named(family.tower));
    // Agents are numbered from 101 without a gap, so the first number that has no kind ends the
    // list.
    for (double choice = 101; agent_kind(choice); choice++) all.push_back(agent_kind(choice));
    EXPECT_EQ(all.size(), 29);
    for (const Kind* it : all) {
        const Kind& kind = *it;
        if (!fights(kind)) continue;
        // The sign shown in the shop has to agree with the trial in both directions: no sense
        // claimed that fails, and none kept quiet.
        EXPECT_EQ(senses_of(kind).camo, harms(kind, Camo_Flonk_Branch)) << kind.name;
        if (&kind == kind_named("Sniper_Monkey"))
            continue;  // its shot goes through lead, but not through leaden armour
        EXPECT_EQ(senses_of(kind).lead, harms(kind, Lead_Flonk_Branch)) << kind.name;
    }
}

TEST(Senses, ThatAWaveAsksForGoByItsFlonksAndTheirHulls) {
    // Type and layer both count: a DDT asks for both senses even when its type is plain, while
    // ceramic adds nothing to camouflage.
    auto needed = [](double type, double layer) {
        const Senses senses = needed_against({0, 1, type, layer});
        return std::pair(senses.camo, senses.lead);
    };
    EXPECT_EQ(needed(variant::regrow, layer_code::pink), std::pair(false, false));
    EXPECT_EQ(needed(variant::camo, layer_code::ceramic), std::pair(true, false));
    EXPECT_EQ(needed(variant::lead, layer_code::red), std::pair(false, true));
    EXPECT_EQ(needed(variant::plain, layer_code::DDT), std::pair(true, true));
    EXPECT_EQ(needed(variant::shielded, layer_code::DDT), std::pair(true, true));
}

}  // namespace
