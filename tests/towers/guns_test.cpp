// Every row with guns that the game has, and what a row may not say.
#include "field.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"
#include "towers/dummies.h"
#include "towers/shared/aiming.h"
#include "towers/tower.h"
#include "towers/unit.h"

#include <gtest/gtest.h>

namespace {

const Kind Test_Blimp_Dummy{
    .name = "Test_Blimp_Dummy", .parent = &Dummy_Flonk, .groups = {&Zudo_Class_Flonks}};
const Kind Test_Neighbour{
    .name = "Test_Neighbour", .parent = &Land_Tower, .sprite = &tower_sprite("Dart_Spr")};

// The frames in which a gun has found a target, while enemies, the road and a tower keep close to it.
std::vector<double> firings_of(const Kind& kind, const Gun& gun, double frames) {
    // Runs the gun until it has found eight targets, its time is up, or its owner dies or turns
    // into another kind. Fewer entries than eight are therefore no error in themselves.
    Field g;
    g.wavenow = 1;
    g.money = 1e9;
    g.field_pointer = {500, 300};
    Instance& owner = g.create(kind, 500, 300);
    Instance* const near[] = {&g.create(Test_Blimp_Dummy, 0, 0), &g.create(Dummy_Flonk, 0, 0),
                              &g.create(Path, 0, 0), &g.create(Test_Neighbour, 0, 0)};
    std::vector<double> found;
    for (int seen = 0; g.frame < frames && owner.alive && owner.kind == &kind && found.size() < 8;) {
        // The owner may move, so the targets are brought back to 20 pixels beside it before each
        // frame.
        for (Instance* it : near) it->x = owner.x + 20, it->y = owner.y;
        g.run_frame();
        const int now = own<Firings>(owner).of[gun.timer].found;
        // The frame is noted when the count has risen since the last look; two finds in one frame
        // give one entry.
        if (std::exchange(seen, now) < now) found.push_back(g.frame);
    }
    return found;
}

// A gun that looks in a way of its own may let a firing pass, and one that acts in its own way may set its
// timer.
bool keeps_plain_time(const Gun& gun) {
    // True if the gun has no action of its own and looks for targets in one of the five listed
    // ways; for others just one firing is asked for.
    const auto look = gun.manner.look;
    return !gun.act && !gun.then &&
           std::ranges::count(
               std::array{by_mode, whoever_is_near, without_looking, any_flonk_lives, leading_blimp}, look) >
               0;
}

TEST(Guns, OfEveryTowerAndUnitFireInTheirRhythm) {
    for (const Kind* kind : Kind::all()) {
        const Armament* arms = own_row<Armament>(*kind);
        if (!arms) continue;
        for (const Gun& gun : arms->guns) {
            SCOPED_TRACE(testing::Message() << kind->name << ", timer " << gun.timer);
            // Skips guns that are not armed from the start, and those whose timer runs an alarm of
            // the kind's own in place of the common one.
            if (gun.first == not_armed || Species(*kind).alarm[gun.timer] != guns::alarms()[gun.timer])
                continue;
            // A gun that is behind another follows the one just before it in the row and takes its
            // rhythm, so such a gun can never be the first.
            const Gun& leader = gun.behind > 0 ? (&gun)[-1] : gun;
            const std::vector<double> found = firings_of(*kind, gun, leader.first + 8 * leader.period + 300);
            ASSERT_FALSE(found.empty());
            if (!keeps_plain_time(leader)) continue;
            EXPECT_EQ(found[0], std::max(1.0, round_up(leader.first + gun.behind)));
            for (std::size_t n = 1; n < found.size(); n++) {
                // After the gun's own firing comes its period, then that of each chain link, and
                // round again. With period 2 and one link of 7, firings at 1, 3, 10 and 12 are 2,
                // 7 and 2 apart.
                const std::size_t link = (n - 1) % (leader.chain.size() + 1);
                const double period = link == 0 ? leader.period : leader.chain[link - 1].period;
                // Periods may be fractions while firings fall on whole frames, so a gap can be off
                // by almost one.
                EXPECT_NEAR(found[n] - found[n - 1], period - leader.manner.early, 0.99);
            }
        }
    }
}

const Kind Test_Gunship = unit({
    .name = "Test_Gunship",
    .guns = {{.first = 1,
              .period = 2,
              .muzzle = {10, 5},
              .volley = {{.shot = &Dart, .lifetime = 99}},
              .chain = {{.period = 7, .volley = {{.shot = &Tack, .lifetime = 99}}}}}},
});

TEST(Guns, GoThroughTheirChainAndAimFromTheirMuzzleEvenWithoutSpeed) {
    Game g;
    g.create(Test_Gunship, 500, 300);
    g.create(Dummy_Flonk, 510, 220);
    g.run_frame();
    const Instance& dart = *g.first(Dart);
    // The muzzle is right below the dummy at x = 510, so the shot goes straight up, at 90. Aimed
    // from the middle of the owner, it would be about 83.
    EXPECT_EQ(std::tuple(dart.x, dart.y, dart.direction), std::tuple(510, 295, 90));
    g.run_frames(10);
    // In 11 frames the darts leave at 1 and 10 and the tack at 3.
    EXPECT_EQ(std::pair(g.count(Dart), g.count(Tack)), std::pair(2, 1));
}

TEST(Guns, ThatCouldNeverFireAreRefused) {
    const Volleys dart = {{.shot = &Dart}};
    const Manner waiting{.aims = 2};
    // The faults count guns from 1. In the first case the second gun names no timer, and the one
    // it gets is already taken by the first.
    const std::pair<Guns, std::string> cases[] = {
        {{{.period = 5, .timer = 1, .volley = dart}, {.period = 5, .volley = dart}},
         "gun 2 has the timer of another"},
        {{{.period = 5, .timer = calm_alarm, .volley = dart}}, "gun 1 has a timer that is not for guns"},
        {{{.volley = dart}}, "gun 1 needs either a period or a gun that it is behind"},
        {{{.period = 5}}, "gun 1 does nothing"},
        {{{.manner = waiting, .period = 5, .volley = dart}, {.manner = waiting, .period = 5, .volley = dart}},
         "gun 2 waits for a target, as another does"},
    };
    for (const auto& [guns, fault] : cases) EXPECT_EQ(Armament(100, 0, 0, guns).fault(), fault);
}

TEST(Pads, OwnOneHelicopterWhoseGasTheirAbilitySetsFree) {
    Game g;
    const Kind& heli = *kind_named("Pestilence_Heli");
    Instance &pad = g.create(*kind_named("AHanger_5L"), 500, 300), &other = g.create(*pad.kind, 100, 100);
    tap(g, pad);
    watch(g, Flonk_Gas_X);
    std::size_t clouds = 0;
    // `seen` holds one frame's clouds at a time, so they are added up after each frame.
    for (int frame = 0; frame < 200; frame++, clouds += seen.size()) g.run_frame();
    EXPECT_EQ(clouds, 38u * 8);
    EXPECT_EQ(pad.ability + pad.active, 0);
    g.destroy(pad);
    ASSERT_EQ(g.count(heli), 1);
    // Both pads are of one kind, so the owner's id in value shows that the right helicopter is
    // left.
    EXPECT_EQ(g.first(heli)->value, other.id);
}

TEST(Guns, ASharpenedTowersShotsPierceMore) {
    Game g;
    // The buff has to be there before the first frame, as the gun fires in it and the shot takes
    // its pierce then.
    g.create(Test_Gunship, 500, 300).ppbuff = 2;
    g.create(Dummy_Flonk, 510, 220);
    g.run_frame();
    EXPECT_EQ(g.first(Dart)->PP, 1 + 2);
}

}  // namespace
