/*
 * Throws bananas and hearts onto the field and pays the player for gathering them. What a kind is
 * worth and how it flies stands in one table, which both `fall` and `pay_for` read through `row`.
 * A press, a stroke of the finger or too large a crowd all end in `pick_up`, which pays and
 * destroys. Strokes are followed by a single Gathering_Hand, which the first pickup creates and
 * which remembers where the finger was.
 */
#include "towers/shared/pickups.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "runtime/grasp.h"
#include "tracks/track.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace {

struct Pickup {
    const Kind* kind;
    double money = 0, lives = 0;
    double speed = 12, spread = 24;               // it flies off with so much, and up to so much more
    int crowd = std::numeric_limits<int>::max();  // with more of them about, it pays at once
    double scale = 1;
};
constexpr Pickup pickups[] = {
    {.kind = &Banana, .money = 20, .crowd = 80},
    {.kind = &Super_Banana, .money = 100, .speed = 15, .spread = 27, .crowd = 50, .scale = 1.5},
    {.kind = &Healthy_Banana, .money = 20, .lives = 1, .crowd = 60},
    {.kind = &Healthier_Banana, .money = 20, .lives = 3, .crowd = 59},
    {.kind = &Revenge_Banana, .money = 18, .speed = 18, .spread = 30, .crowd = 60},
    {.kind = &Blood_Banana, .money = 900, .speed = 18, .spread = 30, .crowd = 60, .scale = 2},
    {.kind = &Health_Heart, .lives = 2},
    {.kind = &Divine_Heart, .lives = 3, .speed = 24, .spread = 20},
};

// The kind must have a row in the table: the search compares addresses, and its result is used
// without a check for the end.
const Pickup& row(const Kind& kind) { return *std::ranges::find(pickups, &kind, &Pickup::kind); }

// --- a finger gathers whatever it strokes, however fast it moves, and sets nothing off beneath it

const Kind Gatherable{.name = "Gatherable"};

struct Stroke {
    std::optional<Point> from;  // where the finger was a moment ago, while it is down
};

double distance_to_line(Point it, Point from, Point to) {
    const double dx = to.x - from.x, dy = to.y - from.y, squared = dx * dx + dy * dy;
    // How far along the stroke the nearest point lies, held between its two ends. From (0, 0) to
    // (10, 0), a pickup at (13, 4) gives 1.3, held to 1, and so a distance of 5 from the end. A
    // finger at rest has a stroke of no length, and 0 avoids the division.
    const double along =
        squared == 0 ? 0 : std::clamp(((it.x - from.x) * dx + (it.y - from.y) * dy) / squared, 0.0, 1.0);
    return std::hypot(from.x + along * dx - it.x, from.y + along * dy - it.y);
}

void sweep(Game& g, Instance& hand) {
    constexpr double fingertip = 24;
    std::optional<Point>& from = own<Stroke>(hand).from;
    if (!from) return;
    for (Instance& it : g.all(Gatherable))
        if (distance_to_line({it.x, it.y}, *from, g.pointer) < fingertip) pick_up(g, it);
    // The next stretch begins where this one ended, so the stroke has no gaps between frames.
    from = g.pointer;
}

void lift(Game& g, Instance& hand) {
    // Gathers along the last stretch before the stroke is forgotten; otherwise what the finger
    // passed since the last step would be left lying.
    sweep(g, hand);
    own<Stroke>(hand) = {};
}

void touch_down(Game& g, Instance& hand) { own<Stroke>(hand).from = g.pointer; }

const Kind Gathering_Hand{
    .name = "Gathering_Hand", .step = sweep, .any_press = touch_down, .any_release = lift};

// --- the pickups

void fall(Game& g, Instance& it) {
    const Pickup& rules = row(*it.kind);
    it.xscale = it.yscale = rules.scale;
    it.speed = rules.speed + g.dice.below(rules.spread);
    it.direction = g.dice.below(360);
    it.friction = 8;
    // One hand serves all pickups. It has to exist before any can be pressed, because `touch` uses
    // the first hand without checking for it.
    if (g.count(Gathering_Hand) == 0) g.create(Gathering_Hand, 0, 0);
    // Comes last because it may destroy the pickup. With a crowd of 80, Banana pays at once as
    // soon as the count is above 80.
    if (g.count(*it.kind) > rules.crowd) pick_up(g, it);
}

// Whatever has thrown or pulled it, it stays where the player can reach it.
void keep_on_the_field(Game&, Instance& it) {
    const Point inside{std::clamp(it.x, field.x, field.x + field.width),
                       std::clamp(it.y, field.y, field.y + field.height)};
    // `exchange` puts the held value in and hands back the old one; if they differ, it was outside
    // and its course is mirrored. Past a side edge 30 degrees become 150, past the top or bottom
    // -30.
    if (std::exchange(it.x, inside.x) != inside.x) it.direction = 180 - it.direction;
    if (std::exchange(it.y, inside.y) != inside.y) it.direction = -it.direction;
}

constexpr Grasp fingertip_around{12};

void touch(Game& g, Instance& it) {
    // A stroke may begin on a pickup, so the hand is told of the press before the pickup is gone.
    touch_down(g, *g.first(Gathering_Hand));
    pick_up(g, it);
}

// Hearts pass Gatherable as their group: the hand finds them as it finds fruit, but they do not
// count as Fruit.
Kind pickup(const char* name, const Sprite& sprite, const Kind& group = Fruit) {
    return {.name = name,
            .groups = {&group},
            .sprite = &sprite,
            .depth = -30,
            .create = fall,
            .end_step = keep_on_the_field,
            .contacts = {{&Wall, [](Game& g, Instance& it, Instance&) { g.bounce(it, Wall); }}},
            .press = touch,
            .enter = pick_up,
            .rows = {&fingertip_around}};
}

const Sprite Banana_Spr{"Banana_Spr", 24, 24, Shape::disc};
const Sprite Healthy_Banana_Spr{"Healthy_Banana_Spr", 24, 24, Shape::disc};
const Sprite Blood_Banana_Spr{"Blood_Banana_Spr", 24, 24, Shape::disc};
const Sprite Health_Heart_Spr{"Health_Heart_Spr", 28, 28, Shape::disc};
const Sprite Divine_Heart_Spr{"Divine_Heart_Spr", 28, 28, Shape::disc};

}  // namespace

void drop(Game& g, const Instance& from, const Kind& pickup, int number) {
    for (int n = 0; n < number; n++) g.create(pickup, from.x, from.y);
}

// Also pays for pickups that were never on the field, since it needs only the kind.
void pay_for(Game& g, const Kind& pickup, int number) {
    g.money += number * row(pickup).money;
    g.life += number * row(pickup).lives;
}

double money_of(const Kind& pickup) { return row(pickup).money; }

void pick_up(Game& g, Instance& it) {
    pay_for(g, *it.kind);
    g.sound("Banana_Picked");
    // Hearts bring lives and no money, so they show no income. The pickup is destroyed only after
    // this, as its place is still needed.
    if (row(*it.kind).money > 0) show_income(g, it);
    g.destroy(it);
}

const Kind Fruit{.name = "Fruit", .groups = {&Gatherable}};
const Kind Banana = pickup("Banana", Banana_Spr);
const Kind Super_Banana = pickup("Super_Banana", Banana_Spr);
const Kind Healthy_Banana = pickup("Healthy_Banana", Healthy_Banana_Spr);
const Kind Healthier_Banana = pickup("Healthier_Banana", Healthy_Banana_Spr);
const Kind Revenge_Banana = pickup("Revenge_Banana", Blood_Banana_Spr);
const Kind Blood_Banana = pickup("Blood_Banana", Blood_Banana_Spr);
const Kind Health_Heart = pickup("Health_Heart", Health_Heart_Spr, Gatherable);
const Kind Divine_Heart = pickup("Divine_Heart", Divine_Heart_Spr, Gatherable);
