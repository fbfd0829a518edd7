#include "towers/dummies.h"

#include "core/kinds.h"

static const Sprite Dummy_Spr{.name = "Dart_Spr", .width = 28, .height = 28, .shape = Shape::disc};
const Kind Dummy_Flonk{.name = "Dummy_Flonk", .parent = &Flonk, .groups = {&Normal}, .sprite = &Dummy_Spr};

void press(Game& g, const Instance& on) {
    g.send({.what = Input::press, .x = on.x, .y = on.y});
    g.run_frame();
}

std::vector<Instance> seen;
static const Kind* watched;

static void look(Game& g, Instance& witness) {
    seen.clear();
    for (const Instance& it : g.all(*watched))
        if (it.id > witness.value) seen.push_back(it);
    if (!seen.empty()) witness.value = seen.back().id;
    g.set(witness, 0, 1);
}
static const Kind Witness{.name = "Test_Witness", .alarm = {look}};

void watch(Game& g, const Kind& kind) {
    watched = &kind;
    seen.clear();
    g.set(g.create(Witness, 0, 0), 0, 1);
}
