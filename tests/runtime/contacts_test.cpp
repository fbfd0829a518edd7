// Who judges a contact first, who still takes part, and what can be touched at all.
#include "runtime/diary.h"
#include "runtime/numbers.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

const Sprite picture{.name = "Test_Crowd"};
// Bolt and Foe name each other in their contacts, so one has to be declared before it is defined.
// Only the addresses are needed at that point. Without `extern` a const would be a definition at
// once.
extern const Kind Bolt, Foe, Gate;

// Writes down who judged whom. The judge called `potency` destroys its partner, `impact` itself.
void judge(Game& g, Instance& self, Instance& other) {
    // With types below ten the two digits read as judge and partner: "31" means that 3 judged 1.
    note(g, std::to_string(static_cast<int>(self.type * 10 + other.type)) + " ");
    if (self.potency == other.type) g.destroy(other);
    if (self.impact == other.type) g.destroy(self);
}
const Kind Bolt{.name = "Test_Bolt", .sprite = &picture, .contacts = {{&Foe, judge}}};
// Foe asks to judge second and Gate first, while Bolt has no rank and merely answers. This
// ranking, not the order of creation, decides the sequence tested below.
const Kind Foe{
    .name = "Test_Foe", .sprite = &picture, .contacts = {{&Bolt, judge}}, .judges = Judges::second};
const Kind Gate{
    .name = "Test_Gate", .sprite = &picture, .contacts = {{&Foe, judge}}, .judges = Judges::first};

// 1 and 2 are bolts, 3 and 4 foes, and 5 is the gate. The gate judges both foes and gets no
// answer, as Foe has no contact with Gate. Then each foe judges each bolt and is answered at once.
// Whoever is destroyed drops out of later pairs, but the answer of the current pair still comes:
// when 3 dies of 1, "31" is still followed by "13", and "32" is missing.
TEST(Contacts, TheExitJudgesFirstThenEnemiesWhoAreAnsweredAtOnce) {
    struct {
        const char* what;
        void (*prepare)(Game&, Instance* (&crowd)[6]);
        const char* judged;
    } cases[] = {
        {"all live", [](Game&, Instance*(&)[6]) {}, "53 54 31 13 32 23 41 14 42 24 "},
        {"the exit takes 4", [](Game&, Instance*(&crowd)[6]) { crowd[5]->potency = 4; },
         "53 54 31 13 32 23 "},
        {"3 dies of 1", [](Game&, Instance*(&crowd)[6]) { crowd[3]->impact = 1; },
         "53 54 31 13 41 14 42 24 "},
        {"1 dies of 3", [](Game&, Instance*(&crowd)[6]) { crowd[1]->impact = 3; },
         "53 54 31 13 32 23 42 24 "},
        {"apart", [](Game&, Instance*(&crowd)[6]) { crowd[3]->x = crowd[4]->x = 500; }, ""},
    };
    for (auto& row : cases) {
        Diary g;
        // Place 0 stays empty, so that the index of each one is also its type.
        Instance* crowd[6] = {};
        for (int n = 1; n <= 5; n++) {
            crowd[n] = &g.create(n < 3 ? Bolt : n < 5 ? Foe : Gate, 100, 100);
            crowd[n]->type = n;
        }
        row.prepare(g, crowd);
        g.run_frame();
        EXPECT_EQ(g.read(), row.judged) << row.what;
    }
}

TEST(Contacts, HappenInEveryFrameOfOverlap) {
    Diary g;
    g.create(Foe, 100, 100).type = 1;
    Instance& bolt = g.create(Bolt, 0, 100);
    bolt.type = 2;
    bolt.speed = 20;
    // The bolt moves 20 a frame and ends at x = 180. At 60 and at 140 it is 40 away from the foe
    // and doesn't touch it, which leaves three frames of contact.
    g.run_frames(9);
    EXPECT_EQ(g.text, "12 21 12 21 12 21 ");  // at x = 80, 100 and 120
}

TEST(Contacts, AreTheSameAsIfEveryPairWereCompared) {
    static const Sprite round{.name = "Test_Round", .shape = Shape::disc};
    Diary g;
    for (int n = 0; n < 700; n++) {
        // A third are foes. Places reach beyond the room, and shape, angle and size are mixed,
        // with about one in 25 up to twenty times its size, so that a search by neighbourhood
        // would show if it missed a pair.
        Instance& it = g.create(n % 3 ? Bolt : Foe, g.dice.between(-80, 1100), g.dice.between(-80, 650));
        it.type = n + 1;
        it.sprite = g.dice.one_in(2) ? &round : &picture;
        it.angle = g.dice.below(360);
        it.xscale = it.yscale = g.dice.one_in(25) ? g.dice.below(20) : g.dice.below(2);
    }
    // The plain comparison of every foe with every bolt serves as the measure. The foe judges
    // first and the bolt answers, in the order the frame has to keep too. Nobody is given a
    // `potency` or `impact`, so the crowd is meant to be the same for the frame that follows.
    for (Instance& foe : g.all(Foe))
        for (Instance& bolt : g.all(Bolt))
            if (overlap(foe, bolt)) judge(g, foe, bolt), judge(g, bolt, foe);
    // `read` empties the diary, so the next reading holds only what the frame wrote.
    const std::string compared = g.read();
    g.run_frame();
    // Guards against two empty or nearly empty diaries that would agree without proving anything.
    EXPECT_GT(compared.size(), 10'000U);
    EXPECT_TRUE(g.read() == compared);
}

TEST(Contacts, WhoStaysUnharmedIsAnsweredOnlyByShotsWithAnEffectOfTheirOwn) {
    static const Kind Rock{.name = "Test_Rock", .parent = &Foe, .contacts = {{&Bolt, unharmed}}};
    static const Kind Pebble{.name = "Test_Pebble", .parent = &Bolt, .contacts = {{&Foe, judge, true}}};
    Diary g;
    // They become Rock 1, Foe 2, Bolt 3 and Pebble 4. Rock itself writes nothing. Bolt still
    // answers it with "31", but Pebble, whose contact carries the extra `true`, does not, so "41"
    // is missing. Against the ordinary Foe both answer, with "32" and "42".
    for (int n = 1; const Kind* kind : {&Rock, &Foe, &Bolt, &Pebble}) g.create(*kind, 100, 100).type = n++;
    g.run_frame();
    EXPECT_EQ(g.text, "31 23 32 24 42 ");
}

// A flonk spends a shot's pierce before the shot's own effect on that flonk asks for it.
TEST(Contacts, RememberThePierceBeforeTheTouch) {
    static const Kind Flonk{.name = "Test_Soft", .sprite = &picture, .judges = Judges::second};
    static const Kind Snow{.name = "Test_Snow",
                           .sprite = &picture,
                           .contacts = {{&Flonk, [](Game& g, Instance&, Instance&) {
                                             note(g, std::to_string(static_cast<int>(g.PP_before)) + " ");
                                         }}}};
    static const Kind Hard{
        .name = "Test_Hard", .parent = &Flonk, .contacts = {{&Snow, [](Game&, Instance&, Instance& snow) {
                                                                 if (snow.PP > 0) snow.PP--;
                                                             }}}};
    Diary g;
    g.create(Snow, 100, 100).PP = 2;
    // The first two hard ones take the pierce from 2 to 1 and from 1 to 0, the soft one takes
    // nothing, and the last finds nothing left. The snow must read the values from before each
    // touch, 2 1 0 0. Its own PP would already show 1 0 0 0.
    for (const Kind* kind : {&Hard, &Hard, &Flonk, &Hard}) g.create(*kind, 100, 100);
    g.run_frame();
    EXPECT_EQ(g.text, "2 1 0 0 ");
}

// --- shapes

const Sprite plank{.name = "Test_Plank", .width = 40, .height = 20},
    crate{.name = "Test_Crate", .width = 40, .height = 40},
    ball{.name = "Test_Ball", .width = 20, .height = 20, .shape = Shape::disc},
    ghost{.name = "Test_Ghost", .shape = Shape::none},
    flag{.name = "Test_Flag", .width = 40, .height = 20, .origin_x = 0};
const Kind Thing{.name = "Test_Thing"};
const Kind House{.name = "Test_House", .upright = true};

TEST(Shapes, FollowThePicture) {
    struct Look {
        const Sprite& sprite;
        double angle = 0, scale = 1;
    };
    // The places lie just inside or outside the limit. Two planks touch up to 20 + 20 = 40, and
    // one on end up to 10 + 20 = 30. A crate turned by 45 degrees reaches 28.3 instead of 20, so
    // it touches another up to 48.3, while a house stays at 40. Balls at 14, 14 are 19.8 apart and
    // touch, and at 15, 15 they are 21.2 apart and don't, though their boxes would.
    struct {
        const char* what;
        const Kind& kind;
        Look one, two;  // two stands at the place
        Point at;
        bool touch;
    } cases[] = {
        {"side by side", Thing, {plank}, {plank}, {39, 0}, true},
        {"apart", Thing, {plank}, {plank}, {41, 0}, false},
        {"above each other", Thing, {plank}, {plank}, {0, 21}, false},
        {"one stands on end", Thing, {plank, 90}, {plank}, {29, 0}, true},
        {"and is slimmer there", Thing, {plank, 90}, {plank}, {31, 0}, false},
        {"twice the size", Thing, {plank, 0, 2}, {plank}, {59, 0}, true},
        {"mirrored", Thing, {flag, 0, -1}, {ball}, {-45, 0}, true},
        {"not mirrored", Thing, {flag}, {ball}, {-15, 0}, false},
        {"turned about its end, counter-clockwise", Thing, {flag, 90}, {ball}, {0, -45}, true},
        {"a corner points there", Thing, {crate, 45}, {crate}, {47, 0}, true},
        {"a house never turns", House, {crate, 45}, {crate}, {47, 0}, false},
        {"boxes overlap, the turned shapes do not", Thing, {crate, 45}, {crate}, {42, 42}, false},
        {"balls", Thing, {ball}, {ball}, {14, 14}, true},
        {"balls are round", Thing, {ball}, {ball}, {15, 15}, false},
        {"a ball at a corner", Thing, {crate}, {ball}, {26, 26}, true},
        {"a ball past a corner", Thing, {crate}, {ball}, {28, 28}, false},
        {"a ghost", Thing, {ghost}, {crate}, {0, 0}, false},
    };
    for (auto& row : cases) {
        Game g;
        Instance &one = g.create(row.kind, 100, 100), &two = g.create(Thing, 100 + row.at.x, 100 + row.at.y);
        for (auto [it, look] : {std::pair{&one, &row.one}, {&two, &row.two}}) {
            it->sprite = &look->sprite;
            it->angle = look->angle;
            it->xscale = it->yscale = look->scale;
        }
        EXPECT_EQ(overlap(one, two), row.touch) << row.what;
        // Asked the other way round, the answer must be the same, also when the two have different
        // shapes.
        EXPECT_EQ(overlap(two, one), row.touch) << row.what;
    }
}

TEST(Shapes, HaveFourDistances) {
    Game g;
    Instance &one = g.create(Thing, 100, 100), &two = g.create(Thing, 160, 180);
    one.sprite = &crate;
    two.sprite = &crate;
    EXPECT_DOUBLE_EQ(distance(one, two), 100);
    // The centres are 60 and 80 apart. Half of each crate, 20 + 20, comes off in both directions,
    // which leaves 20 and 40 between the edges.
    EXPECT_DOUBLE_EQ(gap(one, two), std::hypot(20, 40));
    EXPECT_DOUBLE_EQ(distance_to_box({160, 100}, two), 60);
    EXPECT_DOUBLE_EQ(distance_to_box({150, 170}, two), 0);
    // The crate's upper edge is at y = 160, exactly 60 below the point. A circle that just reaches
    // it counts as meeting it.
    EXPECT_TRUE(circle_meets({160, 100}, 60, two));
    EXPECT_FALSE(circle_meets({160, 100}, 59, two));
    two.sprite = &ball;
    EXPECT_FALSE(circle_meets({160, 100}, 69, two));
    // y grows downwards while angles count counter-clockwise, hence the minus: something to the
    // lower right lies at about -53 degrees.
    EXPECT_DOUBLE_EQ(direction_to(one, two), -degrees(std::atan2(80, 60)));
}

}  // namespace
