// A place that the game can be in: a track, the title, the career.
#pragma once

struct Game;

struct Room {
    const char* name;
    void (*furnish)(Game&);  // puts the first objects into it
    double width = 1024, height = 576;
};
