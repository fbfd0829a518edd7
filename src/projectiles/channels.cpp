// The four damage channels: which of a flonk's contacts a shot sets off.
#include "core/kinds.h"
#include "projectiles/shot.h"

const Kind Projectile{.name = "Projectile"};
const Kind Spike_Proj{.name = "Spike_Proj"};

static const Sprite Glue_Glob_Spr{.name = "Glue_Glob_Spr", .width = 14, .height = 14, .shape = Shape::disc};
static const ShotRow glue_glob;
const Kind Glue_Glob = shot("Glue_Glob", nullptr, Glue_Glob_Spr, glue_glob);

static const Sprite Foam_Spr{.name = "Foam_Spr", .width = 30, .height = 30, .shape = Shape::disc};
static const ShotRow foam{.shieldpop = -1, .turns = false};
const Kind Foam = shot("Foam", nullptr, Foam_Spr, foam);

static const Sprite Big_Spikes{
    .name = "Big_Spikes", .width = 24, .height = 24, .shape = Shape::disc, .frames = 6};
static const ShotRow spike_pile{.shieldpop = 1, .turns = false};
const Kind Spike_Pile = shot("Spike_Pile", &Spike_Proj, Big_Spikes, spike_pile);
