#include "core/game.h"

int main() {
    Game game;
    game.run_frames(1);
}
