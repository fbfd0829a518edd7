// Darts and spike balls of the dart family.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

static const Sprite Dart_Spr{.name = "Dart_Spr", .width = 22, .height = 8};
static const ShotRow dart;
const Kind Dart = shot("Dart", &Projectile, Dart_Spr, dart);
