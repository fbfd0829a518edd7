// What has befallen a tower beyond an ordinary stun, so that the player can see it.
#pragma once

struct Webbed {
    double frame = -1000;  // in which a web last held it
};

// No shot stuns a tower this far. With more it is as good as dead until it is cured.
constexpr double knocked_out = 5000;
