// Globs of glue that fly, weave and split, and glue that waits on the road.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Glue_Glob = shot("Glue_Glob", nullptr, disc(14), {.gluepotency = 1});
