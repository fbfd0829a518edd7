// Farms ripen between waves and let go of their fruit when one starts.
#include "core/kinds.h"
#include "towers/support/pickups.h"

#include <algorithm>

namespace {

template <int bananas, int hbananas = 0>
void plant(Game&, Instance& farm) {
    // The pairs are what is ripe and its maximum, so a new farm starts with a full crop: plant<3>
    // gives {3, 3, 0, 0}.
    own<Crop>(farm) = {bananas, bananas, hbananas, hbananas};
}

// Sets the crop to its maximum instead of adding to it, so what was not released does not pile up.
void ripen(Game&, Instance& farm) {
    Crop& crop = own<Crop>(farm);
    crop.bananas = crop.maxbananas;
    crop.hbananas = crop.maxhbananas;
}

// `stock` names the field of Crop to take from, and `most` limits one call: 30 ripe with a limit
// of 25 leave 5.
template <const Kind& fruit, auto stock, int most>
void release(Game& g, Instance& farm) {
    for (int n = 0; n < most && own<Crop>(farm).*stock > 0; n++) {
        drop(g, farm, fruit);
        own<Crop>(farm).*stock -= 1;
    }
}

// A fruit for every life, or a large one for fifty. What would only heap up at the farm is paid at once.
void avenge(Game& g, Instance& farm) {
    // The small addition keeps a sum such as 2.9999999999 from being cut to 2.
    const int lives = static_cast<int>(g.leak.ouch + 1e-9);
    // 50 lives give 51 / 51 = 1 large fruit and no small one; 100 give 1 large and 50 small.
    const int large = g.leak.singly ? 0 : (lives + 1) / 51;
    int room = 60;
    for (auto [fruit, number] : {std::pair{&Blood_Banana, large}, {&Revenge_Banana, lives - 50 * large}}) {
        // Large and small fruit share the room of 60: if 70 lives leak singly, 60 are dropped and
        // 10 paid.
        const int shown = std::min(number, room);
        drop(g, farm, *fruit, shown);
        pay_for(g, *fruit, number - shown);
        room -= shown;
    }
}

}  // namespace

const Kind Banana_Tree{.name = "Banana_Tree",
                       .groups = {&Building},
                       .create = plant<3>,
                       .wave_starts = release<Banana, &Crop::bananas, 25>,
                       .wave_paid = ripen};
const Kind Banana_Factory{.name = "Banana_Factory",
                          .parent = &Banana_Tree,
                          .create = plant<12>,
                          .wave_starts = release<Super_Banana, &Crop::bananas, 35>};
const Kind Healthy_Bananas{.name = "Healthy_Bananas",
                           .parent = &Banana_Tree,
                           .create = plant<0, 9>,
                           .wave_starts = release<Healthy_Banana, &Crop::hbananas, 25>};
const Kind Healthier_Bananas{.name = "Healthier_Bananas",
                             .parent = &Banana_Tree,
                             .create = plant<0, 9>,
                             .wave_starts = release<Healthier_Banana, &Crop::hbananas, 25>};
const Kind Life_Insurance{
    .name = "Life_Insurance", .parent = &Banana_Tree, .create = plant<9>, .life_lost = avenge};
