/*
 * Puts towers and targets into a bare game, presses them and counts what they make. A witness
 * instance sets its own alarm 0 again for the next frame and refills `seen` with whatever is newer
 * than its mark. made_in adds these up frame by frame, so watch has to come first.
 */
#include "towers/dummies.h"

#include "core/kinds.h"

static const Sprite Dummy_Spr{.name = "Dart_Spr", .width = 28, .height = 28, .shape = Shape::disc};
const Kind Dummy_Flonk{.name = "Dummy_Flonk", .parent = &Flonk, .groups = {&Normal}, .sprite = &Dummy_Spr};

Instance& put(Game& g, const char* kind, double x, double y) { return g.create(*kind_named(kind), x, y); }

void tap(Game& g, const Instance& on) { tap(g, Point{on.x, on.y}); }

void tap(Game& g, Point at) {
    g.send({.what = Input::press, .x = at.x, .y = at.y});
    g.run_frame();
}

std::vector<Instance> seen;
static const Kind* watched;

static void look(Game& g, Instance& witness) {
    seen.clear();
    for (const Instance& it : g.all(*watched))
        if (it.id > witness.value) seen.push_back(it);
    // The last id becomes the new mark, which counts on all() giving ids in rising order.
    if (!seen.empty()) witness.value = seen.back().id;
    g.set(witness, 0, 1);
}
static const Kind Witness{.name = "Test_Witness", .alarm = {look}};

void watch(Game& g, const Kind& kind) {
    watched = &kind;
    seen.clear();
    g.set(g.create(Witness, 0, 0), 0, 1);
}

std::size_t made_in(Game& g, int frames) {
    std::size_t made = 0;
    for (; frames > 0; frames--, made += seen.size()) g.run_frame();
    return made;
}
