// Where the game begins when it is started.
#pragma once
#include "runtime/room.h"

const Room& first_room();
