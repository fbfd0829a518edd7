// Auras, snow and bolts of the ice family: they chill whom they touch, and shards finish the work.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Ice_Shard = shot("Ice_Shard", &Projectile, box(14, 8));
