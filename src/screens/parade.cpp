// The field behind the title plays itself: flonks keep coming, and whoever the game can build meets them.
#include "core/kinds.h"
#include "runtime/assets.h"
#include "screens/kinds.h"
#include "spawner/spawner.h"
#include "towers/tower.h"
#include "tracks/picture.h"

namespace {

// The look is the name of an SVG file among the scenery, without its ending.
struct Prop {
    const char* look;
    Point at;
    double size = 1;
};
// clang-format off
constexpr Prop props[] = {
    {"tree", {30, 40}, 1.6},          {"apple_tree", {128, 18}, 1.3},     {"blossom_tree", {110, 116}, 1.1},
    {"pine", {24, 140}, 1.2},         {"tree", {16, 200}, 1.1},           {"pine", {14, 310}, 1.1},
    {"tree", {22, 400}, 1.2},         {"rose_bush", {104, 470}, 1.1},     {"apple_tree", {24, 530}, 1.6},
    {"tree", {122, 566}, 1.3},        {"tree", {1000, 36}, 1.6},          {"apple_tree", {900, 22}, 1.3},
    {"windmill", {936, 150}, 1.3},    {"berry_bush", {1004, 262}, 1.2},   {"home_cottage", {916, 376}, 1.2},
    {"tree", {1012, 410}, 1.2},       {"blossom_tree", {1000, 540}, 1.5}, {"tree", {904, 566}, 1.3},
    {"hay", {930, 470}},              {"sheep", {770, 446}},              {"sheep", {822, 462}},
    {"flowers", {424, 430}},          {"poppies", {250, 210}},            {"blue_flowers", {600, 214}},
};

// It winds out of the wood to the cottage, between the name above and the buttons below.
const std::vector<Point> road = {
    {-40, 250}, {60, 250},  {170, 250}, {170, 410}, {340, 410}, {340, 236}, {506, 236},
    {506, 410}, {660, 410}, {660, 236}, {800, 236}, {800, 380}, {840, 380}, {890, 380}};
// clang-format on

Track build_stage() {
    Track it;
    it.name = Parade.name;
    it.theme = "meadow";
    it.lanes.emplace_back(it.name, road, true);
    for (const Prop& prop : props)
        it.scenery.push_back(
            {assets() / "tracks/scenery" / (std::string(prop.look) + ".svg"), prop.at, prop.size, 0, {}});
    return it;
}

// Flonks hold a pointer to the lane in here, so the track has to stay in one place for as long as
// they walk. Building it on first use also spares the start of the program.
const Track& stage() {
    static const Track it = build_stage();
    return it;
}

// The tier counts upgrades from the plain tower, each taken at random from those on offer.
struct Post {
    Point at;
    int tier;
};
// The strong ones stand last, so that there is something to see all along the road.
constexpr Post posts[] = {{{96, 322}, 0},  {{254, 344}, 0}, {{256, 270}, 1}, {{426, 304}, 2},
                          {{426, 372}, 1}, {{584, 344}, 3}, {{584, 272}, 2}, {{730, 300}, 3},
                          {{732, 372}, 4}, {{862, 272}, 5}};
// One entry is drawn evenly, so a repeated number comes more often: 3 has 2 chances in 12, and 8
// has 1.
constexpr double comers[] = {1, 2, 3, 3, 4, 4, 5, 5, 6, 6.1, 7, 8};
constexpr double pace = 10;
constexpr int already_there = 22;

// Keeps towers that can be built on land and have guns in their plain form. At least one must
// remain, because begin divides by the size of this list.
std::vector<const Kind*> fighters_on_land() {
    std::vector<const Kind*> all;
    for (const FamilyRow& family : families)
        if (const Kind* kind = kind_named(family.tower);
            kind && find_row<TowerRow>(*kind) && !tier_of(*kind).guns.empty() && !family.on_water())
            all.push_back(kind);
    return all;
}

// Climbs one random upgrade per call until the tiers are used up. A tower with nothing further to
// upgrade to is returned as it is, even if tiers are left over.
const Kind& upgraded(Game& g, const Kind& kind, int tiers) {
    const std::vector<Upgrade>& next = next_tiers(kind);
    if (tiers == 0 || next.empty()) return kind;
    return upgraded(g, *next[g.dice.whole_below(static_cast<int>(next.size()))].into, tiers - 1);
}

// Sends out one flonk and sets it on the road at the given share of its length, 0 being the start.
void send_one(Game& g, Instance& parade, double progress) {
    emit(g, parade, {.layer = comers[g.dice.whole_below(std::size(comers))]});
    Instance* newest = nullptr;
    // The loop runs to its end to keep the last flonk, so it counts on new ones coming last. At
    // least one must exist by now, as the pointer is used unchecked.
    for (Instance& flonk : g.all(Flonk)) newest = &flonk;
    newest->move = &stage().lanes.front();
    // The flonk must follow the lane before it can be moved along it.
    g.follow(*newest, *newest->move, 0);
    g.put_at(*newest, progress);
}

// Sets up the scene: towers first, then flonks already spread along the road, then the alarm that
// brings more.
void begin(Game& g, Instance& parade) {
    g.cashflow = 0;  // nobody learns from watching
    const std::vector<const Kind*> fighters = fighters_on_land();
    // The first fighter is random and the others follow in the order of the list, so none appears
    // twice before all have had a post.
    std::size_t turn = g.dice.whole_below(static_cast<int>(fighters.size()));
    for (const Post& post : posts)
        g.create(upgraded(g, *fighters[turn++ % fighters.size()], post.tier), post.at.x, post.at.y).angle =
            270;
    // Spreads them evenly from 0 to 0.8 * 21 / 22, about 0.76, which leaves the last stretch free
    // at the beginning.
    for (int n = 0; n < already_there; n++) send_one(g, parade, 0.8 * n / already_there);
    g.set(parade, 0, pace);
}

// The alarm has to be set again each time, or this flonk would be the last one.
void send(Game& g, Instance& parade) {
    g.set(parade, 0, pace);
    send_one(g, parade, 0);
}

// Whoever gets through goes into the cottage.
void let_go(Game& g, Instance&) {
    for (Instance& flonk : g.all(Flonk))
        if (flonk.progress >= 1) g.destroy(flonk);
}

}  // namespace

// The ground is drawn from the same stage() whose lane the flonks follow, so a change to the road
// moves both.
const Kind Parade{.name = "Parade",
                  .depth = 900'000,
                  .create = begin,
                  .alarm = {send},
                  .step = let_go,
                  .draw = [](const Game&, const Instance&, Canvas& canvas) { draw_ground(canvas, stage()); }};
