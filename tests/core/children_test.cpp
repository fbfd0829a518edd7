// A kind that only names its parent is as good as that one.
#include "bosses/kinds.h"
#include "enemies/damage.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Child {
    Kind child;
    // 0 marks a kind that is no flonk and is made by create. Any other code goes to g.flonk.
    double code;
};
const Child children[] = {
    {{"Test_Child_1", &Dart_Monkey}, 0},        {{"Test_Child_2", &Spike_Plus}, 0},
    {{"Test_Child_3", &Spider_Flonk}, 100},     {{"Test_Child_4", &Camo_Flonk_Branch}, 8},
    {{"Test_Child_5", &Storm_LPZ_Branch}, 918}, {{"Test_Child_6", &Regen_Shield_Branch}, 5},
    {{"Test_Child_7", &Zudo_Branch}, 348},      {{"Test_Child_8", &Brick_Flonk_Branch}, 48},
    {{"Test_Child_9", &Robo_Flonk_Branch}, 3},
};

// It stands among flonks and is struck in every frame.
std::vector<double> story_of(const Kind& kind, double code) {
    // A field of its own for each story, so child and parent start from the same state.
    Field g;
    const Instance& bystander = g.flonk(Ceramic_Flonk_Branch, 18);
    Instance& it = code > 0 ? g.flonk(kind, code) : g.create(kind, bystander.x, bystander.y);
    it.shield = it.shell = 50;
    // The flonk may be gone after a frame. Its id tells whether it is still there before it is
    // read or struck again.
    const Id id = it.id;
    std::vector<double> story;
    for (int frame = 0; frame < 60; frame++) {
        g.run_frame();
        // These go in even when it is gone, so what it leaves behind is compared as well. A child
        // that dies earlier than its parent also makes a shorter story.
        story.insert(story.end(), {1.0 * g.count(Flonk), 1.0 * g.count(Projectile), g.points});
        if (!g.find(id)) continue;
        story.insert(story.end(), {it.x, it.depth, it.xscale, it.PP, it.hitpoints});
        if (code > 0) damage(g, it, g.touch(Dart, it, 7));
    }
    return story;
}

TEST(Children, BehaveAsTheirParents) {
    // The numbers are compared exactly, so a difference in a single frame is enough to fail.
    for (const auto& [child, code] : children)
        EXPECT_EQ(story_of(child, code), story_of(*child.parent, code)) << child.parent->name;
}

}  // namespace
