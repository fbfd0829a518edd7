// A cart in the mine, which the arrow keys push to and fro for no reason at all.
#include "core/game.h"
#include "modes/kinds.h"

namespace {

template <int way>
void push(Game&, Instance& cart) {
    cart.x += way;
}

const Sprite Minecarts_Spr{.name = "Minecarts_Spr", .width = 44, .height = 44, .shape = Shape::none};

}  // namespace

const Kind Minecarts{.name = "Minecarts",
                     .sprite = &Minecarts_Spr,
                     .depth = 200,
                     .keys = {{Key::left, push<-32>}, {Key::right, push<32>}}};
