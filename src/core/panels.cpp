#include "core/panels.h"

Instance& slide_in(Game& g, const Kind& kind) {
    Instance& panel = g.create(kind, 512, 800);
    panel.direction = 90;
    panel.speed = 75;
    panel.friction = 5;
    return panel;
}
