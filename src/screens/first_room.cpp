#include "screens/first_room.h"

#include "core/track_room.h"

// Straight into a run on the first track.
const Room& first_room() {
    static const Room room{"start", [](Game& g) { start_run(g, Choice{}); }};
    return room;
}
