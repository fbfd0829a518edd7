/*
 * Looks a game over from outside and reports the first broken value it finds in its state, or a
 * fault met while drawing it, as text that is empty if there is none. Both overloads of
 * broken_part return the name of the faulty group or null, and fault_in_state turns that into a
 * sentence. For the picture, the game draws itself on a canvas that paints nothing and only checks
 * the numbers it is given. The fingerprint goes over the same list of instances as the check of
 * the state and reduces them to one number for comparing two games.
 */
#include "whole_game/inspection.h"

#include "blank_canvas.h"

#include <bit>

namespace {

constexpr std::size_t most_objects = 20'000;
constexpr double far_away = 20'000;  // pixels: who gets there is never coming back, and never ends

// Climbs to the kind at the top of the family, which has no parent; a kind without one is its own
// forefather.
const Kind& forefather_of(const Kind& kind) { return kind.parent ? forefather_of(*kind.parent) : kind; }

// A sum is a number only if all its terms are.
const char* broken_part(const Instance& it) {
    using std::isfinite;
    // Written as a negated "less than" because a comparison with NaN is false: NaN, infinity and a
    // place too far out all end here. 12,000 to the right and 9,000 down is too far, as the two
    // are added.
    if (!(std::fabs(it.x) + std::fabs(it.y) < far_away)) return "place";
    if (!isfinite(it.speed + it.direction + it.friction + it.progress + it.path_speed + it.offset_x +
                  it.offset_y))
        return "motion";
    if (!isfinite(it.xscale + it.yscale + it.angle + it.frame + it.frame_speed + it.alpha + it.depth))
        return "look";
    if (!isfinite(it.LP + it.PP + it.shieldpop + it.armourpop + it.shellpop + it.gluepotency +
                  it.corrosionpotency + it.impact + it.juggle + it.potency))
        return "damage";
    if (!isfinite(it.flonklayer + it.flonkmaxlayer + it.shield + it.maxshield + it.armour + it.maxarmour +
                  it.shell + it.maxshell + it.hitpoints + it.maxpoints + it.dmgpower))
        return "pool";
    if (!isfinite(it.fast + it.glue + it.freeze + it.distraction + it.corrosion + it.radiation + it.stun))
        return "status";
    if (!isfinite(it.attackrate + it.ppbuff + it.ability + it.level + it.range + it.count + it.spike))
        return "armament";
    const double* due = it.due.data();
    // NaN and negative times are refused, but infinity passes, unlike in the groups above.
    for (int n = 0; n < Alarms::alarm_count; n++)
        if (!(due[n] >= 0)) return "alarm";
    return nullptr;
}

// Tells apart what may never fall below zero from lives, points and time, which only have to be
// finite.
const char* broken_part(const Game& g) {
    const Career& career = g.career;
    const std::pair<const char*, double> never_negative[] = {
        {"money", g.money},
        {"wave", g.wave - 1},
        {"wages", g.wages},
        {"bpower", g.bpower},
        {"bspeed", g.bspeed},
        {"cashinflate", g.cashinflate},
        {"XP", career.XP},
        {"QV", career.QV},
        {"monkeymoney", career.monkeymoney},
        {"agents", std::ranges::min(career.agents.values)}};
    for (const auto& [name, value] : never_negative)
        if (!std::isfinite(value) || value < 0) return name;
    return std::isfinite(g.life + g.points + g.time) ? nullptr : "lives, points or time";
}

// Keeps one fault only: a later one in the same picture replaces it, so the message names the
// last.
struct WaryCanvas : BlankCanvas {
    std::string fault;

    // Takes a sum, so that one call covers the whole of a drawing order: a single NaN or infinity
    // among the terms makes it not finite.
    void expect_number(double sum, std::string_view what) {
        if (!std::isfinite(sum)) fault = "no number in the drawing of " + std::string(what);
    }
    void sprite(const Sprite& it, Point at, const Pose& pose) override {
        expect_number(at.x + at.y + pose.frame + pose.angle + pose.xscale + pose.yscale + pose.alpha,
                      it.name);
    }
    void box(const Box& it, Colour colour, double) override {
        expect_number(it.x + it.y + it.width + it.height + colour.alpha, "a box");
    }
    void disc(Point at, double radius, Colour) override { expect_number(at.x + at.y + radius, "a disc"); }
    void ring(Point at, double radius, Colour, double) override {
        expect_number(at.x + at.y + radius, "a ring");
    }
    void line(Point from, Point to, Colour, double) override {
        expect_number(from.x + from.y + to.x + to.y, "a line");
    }
    void text(std::string_view words, Point at, const Writing&) override {
        expect_number(at.x + at.y, words);
        // These words are taken as the sign that a text could not be looked up, so no text of the
        // game may consist of just them.
        if (words == "not found") fault = "a text is missing";
    }
};

}  // namespace

// The pointers lead into the game itself and hold only until it removes an instance or is
// destroyed.
std::vector<const Instance*> everybody_in(const Game& g) {
    // Gathered at the first call and kept for the whole process; a kind that came into being later
    // would be missed.
    static const std::vector<const Kind*> forefathers = [] {
        std::vector<const Kind*> all = Kind::all();
        std::erase_if(all, [](const Kind* kind) { return kind->parent; });
        return all;
    }();
    std::vector<const Instance*> all;
    for (const Kind* forefather : forefathers) {
        if (g.count(*forefather) == 0) continue;
        // Asking by forefather brings in the descendants too, so the kinds below need no turn of
        // their own, and the comparison keeps an instance from being listed twice.
        for (const Instance& it : g.all(*forefather))
            if (&forefather_of(*it.kind) == forefather) all.push_back(&it);  // not if it is only its group
    }
    return all;
}

// The game's own values come first, then the instances, and their number last, so a broken value
// is reported even in an overcrowded game. Exactly 20,000 instances still pass.
std::string fault_in_state(const Game& g) {
    if (const char* part = broken_part(g)) return std::string("invalid ") + part;
    const std::vector<const Instance*> all = everybody_in(g);
    for (const Instance* it : all)
        if (const char* part = broken_part(*it))
            return std::string("invalid ") + part + " of " + it->kind->name;
    return all.size() > most_objects ? "no end of objects" : "";
}

std::string fault_in_picture(const Game& g) {
    WaryCanvas canvas;
    g.draw(canvas);
    return canvas.fault;
}

std::uint64_t fingerprint(const Game& g) {
    std::uint64_t print = 0;
    // The rotation makes the order count and keeps two equal values in a row from cancelling out
    // under the exclusive or. The bits are compared, not the values, so even 0.0 and -0.0 differ.
    auto add = [&](double value) { print = std::rotl(print, 7) ^ std::bit_cast<std::uint64_t>(value); };
    // The next throw is drawn from a copy of the dice. It shows whether two games have used them
    // alike, without moving the game's own dice on and so changing what it does next.
    for (const double value : {g.frame, g.money, g.life, g.points, g.career.XP, Dice(g.dice).below(1)})
        add(value);
    for (const Instance* it : everybody_in(g)) add(it->id), add(it->x), add(it->y), add(it->flonklayer);
    return print;
}
