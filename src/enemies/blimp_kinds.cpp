// Every blimp by its numbers.
#include "enemies/blimps.h"
#include "enemies/kinds.h"

namespace {

const Sprite Mini_Zudo_Spr{"Mini_Zudo_Spr", 44, 26, Shape::box, 11};
const Sprite HTA_Spr{"HTA_Spr", 46, 46, Shape::disc, 26};
const Sprite Zudo_Spr{"Zudo_Spr", 64, 36, Shape::box, 11};
const Sprite BRC_Spr{"BRC_Spr", 70, 42, Shape::box, 11};
const Sprite BFB_Spr{"BFB_Spr", 82, 46, Shape::box, 11};
const Sprite DDT_Spr{"DDT_Spr", 68, 32, Shape::box, 3};
const Sprite ZOMG_Spr{"ZOMG_Spr", 94, 52, Shape::box, 12};

const BlimpRow mini_zudo{.bigflonk = 3,
                         .shell = 75,
                         .quiet = true,
                         .speed = {2.1},
                         .frost = {5, 120},
                         .look = {Mini_Zudo_Spr, 1.3, 9}};
const BlimpRow hta{.bigflonk = 3.5,
                   .shell = 60,
                   .hull = Hull::heavy,
                   .corrodes = 1,
                   .quiet = true,
                   .speed = {1.8},
                   .frost = {10, 60},
                   .look = {HTA_Spr, 1.25, 24, true}};
const BlimpRow zudo{
    .bigflonk = 4, .shell = 300, .speed = {1.5}, .frost = {5, 60}, .look = {Zudo_Spr, 1.3, 9}};
const BlimpRow brc{
    .bigflonk = 4.5, .shell = 500, .speed = {1}, .frost = {10, 40}, .look = {BRC_Spr, 1.35, 9}};
const BlimpRow bfb{
    .bigflonk = 5, .shell = 900, .speed = {1.15}, .frost = {10, 30}, .look = {BFB_Spr, 1.4, 9}};
const BlimpRow ddt{.bigflonk = 5.5,
                   .shell = 303,
                   .hull = Hull::hidden,
                   .speed = {4, 0.275},
                   .frost = {10, 20},
                   .look = {DDT_Spr, 1.25}};
const BlimpRow zomg{
    .bigflonk = 6, .shell = 4000, .speed = {0.95, 0.25}, .frost = {20, 10}, .look = {ZOMG_Spr, 1.5, 10}};

// The great ones keep the shell that they were sent out with, and make trouble on their way.
const Sprite Rocket_Blimp_Spr{"Rocket_Blimp_Spr", 64, 26, Shape::box, 3};
const Sprite Mega_BRC_Spr{"Mega_BRC_Spr", 132, 78, Shape::box, 11};
const Sprite Deadly_DDT_Spr{"Deadly_DDT_Spr", 96, 44, Shape::box, 3};
const Sprite Party_Blimp_Spr{"Party_Blimp_Spr", 110, 62, Shape::box, 11};

const BlimpRow rocket{.bigflonk = 13,
                      .shell = 300,
                      .fills = false,
                      .speed = {6.5, 0.275},
                      .frost = {5, 60},
                      .look = {Rocket_Blimp_Spr, 1.05, 1, true, 5}};
const BlimpRow mega_brc{.bigflonk = 14.5,
                        .shell = 2000,
                        .fills = false,
                        .speed = {0.6, 0.4},
                        .frost = {10, 40},
                        .look = {Mega_BRC_Spr, 1, 9},
                        .throws = 5.5,
                        .drops = 300};
const BlimpRow deadly_ddt{.bigflonk = 15.5,
                          .shell = 3000,
                          .fills = false,
                          .hull = Hull::hidden,
                          .speed = {1.33, 0.55},
                          .frost = {10, 20},
                          .look = {Deadly_DDT_Spr, 1.25},
                          .drops = 210,
                          .first_drop = 210};
const BlimpRow party{.bigflonk = 16,
                     .shell = 15000,
                     .fills = false,
                     .speed = {0.9, 0.4},
                     .frost = {10, 40},
                     .look = {Party_Blimp_Spr, 1.5, 9},
                     .throws = 8,
                     .drops = 300};

// A guest that a great score brings. Nobody has to fear it: it bursts before it reaches the exit.
const Sprite BAD_Spr{"BAD_Spr", 120, 66, Shape::box, 12};
const BlimpRow bad{.bigflonk = 6,
                   .shell = 999'000,
                   .speed = {0.95, 0.5},
                   .frost = {20, 10},
                   .look = {BAD_Spr, 1.5, 10},
                   .bursts_at = 0.9};

}  // namespace

const Kind Mini_Zudo_Branch = blimp("Mini_Zudo_Branch", mini_zudo);
const Kind HTA_Branch = blimp("HTA_Branch", hta);
const Kind Zudo_Branch = blimp("Zudo_Branch", zudo);
const Kind BRC_Branch = blimp("BRC_Branch", brc);
const Kind BFB_Branch = blimp("BFB_Branch", bfb);
const Kind DDT_Branch = blimp("DDT_Branch", ddt);
const Kind ZOMG_Branch = blimp("ZOMG_Branch", zomg);
const Kind Rocket_Blimp_Branch = blimp("Rocket_Blimp_Branch", rocket);
const Kind Mega_BRC_Branch = blimp("Mega_BRC_Branch", mega_brc);
const Kind Deadly_DDT_Branch = blimp("Deadly_DDT_Branch", deadly_ddt);
const Kind The_Party_Blimp_Branch = blimp("The_Party_Blimp_Branch", party);
const Kind obj_BAD = blimp("obj_BAD", bad);
