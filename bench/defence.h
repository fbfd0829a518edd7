// A late run's towers: the highest tiers of the first families, all over the field.
#pragma once
#include "core/kinds.h"
#include "towers/kinds.h"

inline void build(Game& g, int towers) {
    static const Kind* const top_tiers[] = {&SMFC_Aficionado, &Dart_Tank,         &Juggernaut,
                                            &Spike_Mini_Gun,  &Blade_Maelstrom,   &Ring_of_Fire,
                                            &Tack_Typhoon,    &Fireworks_Shooter, &Megarang_Toss,
                                            &Glaive_Lord,     &Turbo_Charge,      &Projectile_Master};
    int apart = g.count(Block) / towers, seen = 0, built = 0;
    for (Instance& tile : g.all(Block)) {
        if (seen++ % apart != 0 || built == towers) continue;
        g.create(*top_tiers[built++ % std::size(top_tiers)], tile.x + 16, tile.y + 16);
        g.destroy(tile);
    }
}
