/*
 * Provides a dummy target and a press that queues the input and runs one frame, so it has been
 * handled on return.
 */
#include "towers/field.h"

#include "core/kinds.h"

static const Sprite Dummy_Spr{.name = "Dart_Spr", .width = 28, .height = 28, .shape = Shape::disc};
const Kind Dummy_Flonk{.name = "Dummy_Flonk", .parent = &Flonk, .groups = {&Normal}, .sprite = &Dummy_Spr};

void press(Game& g, const Instance& on) {
    g.send({.what = Input::press, .x = on.x, .y = on.y});
    g.run_frame();
}
