// Every blimp by its numbers. What comes out of each is in breaks.cpp.
#include "enemies/blimps.h"
#include "enemies/kinds.h"

namespace {

// Each blimp is a sprite, a row that names it, and a kind at the end made from that row.
const Sprite Mini_Zudo_Spr{.name = "Mini_Zudo_Spr", .width = 44, .height = 26, .frames = 11};
// The smallest bigflonk here. It passes forced_blow to common_blimp, as the next one does; the
// later rows leave that argument to its default.
const BlimpRow mini_zudo{.bigflonk = 3,
                         .shell = 75,
                         .quiet = true,
                         .speed = {.usually = 2.1},
                         .frost = {.melts = 5, .lasts = 120},
                         .look = {.sprite = Mini_Zudo_Spr, .scale = 1.3},
                         .heavy = common_blimp(400, forced_blow)};

// The only round one, and with 26 frames the longest strip of pictures.
const Sprite HTA_Spr{.name = "HTA_Spr", .width = 46, .height = 46, .shape = Shape::disc, .frames = 26};
// Its 3.5 puts it between the neighbours at 3 and 4, yet its shell of 60 is thinner than the 75 of
// the one before: a higher bigflonk does not promise a thicker shell. It alone has a heavy hull
// and a corrodes of its own.
const BlimpRow hta{.bigflonk = 3.5,
                   .shell = 60,
                   .hull = Hull::heavy,
                   .corrodes = 1,
                   .quiet = true,
                   .speed = {.usually = 1.8},
                   .frost = {.melts = 10, .lasts = 60},
                   .look = {.sprite = HTA_Spr, .scale = 1.25, .cracks_early = true},
                   .heavy = common_blimp(240, forced_blow)};

const Sprite Zudo_Spr{.name = "Zudo_Spr", .width = 64, .height = 36, .frames = 11};
// Four times the shell of the smallest. Hull, corrosion and sound are left to the defaults of the
// row.
const BlimpRow zudo{.bigflonk = 4,
                    .shell = 300,
                    .speed = {.usually = 1.5},
                    .frost = {.melts = 5, .lasts = 60},
                    .look = {.sprite = Zudo_Spr, .scale = 1.3},
                    .heavy = common_blimp(240)};

const Sprite BRC_Spr{.name = "BRC_Spr", .width = 70, .height = 42, .frames = 11};
// From here on common_blimp gets 120, half of what the two before it pass.
const BlimpRow brc{.bigflonk = 4.5,
                   .shell = 500,
                   .speed = {.usually = 1},
                   .frost = {.melts = 10, .lasts = 40},
                   .look = {.sprite = BRC_Spr, .scale = 1.35},
                   .heavy = common_blimp(120)};

const Sprite BFB_Spr{.name = "BFB_Spr", .width = 82, .height = 46, .frames = 11};
// Faster than the one before, 1.15 against 1, though its shell is 900 against 500. Do not count on
// speed falling as bigflonk rises.
const BlimpRow bfb{.bigflonk = 5,
                   .shell = 900,
                   .speed = {.usually = 1.15},
                   .frost = {.melts = 10, .lasts = 30},
                   .look = {.sprite = BFB_Spr, .scale = 1.4},
                   .heavy = common_blimp(120)};

const Sprite DDT_Spr{.name = "DDT_Spr", .width = 68, .height = 32, .frames = 3};
// Speed and a hidden hull stand in for thickness: 303 of shell is close to the 300 two sizes down,
// but it moves at 4. It is also the first row to set distracted for itself.
const BlimpRow ddt{.bigflonk = 5.5,
                   .shell = 303,
                   .hull = Hull::hidden,
                   .speed = {.usually = 4, .distracted = 0.275},
                   .frost = {.melts = 10, .lasts = 20},
                   .look = {.sprite = DDT_Spr, .scale = 1.25},
                   .heavy = common_blimp(120)};

const Sprite ZOMG_Spr{.name = "ZOMG_Spr", .width = 94, .height = 52, .frames = 12};
// Frost has the least hold here: melts is at its highest with 20 and lasts at its lowest with 10,
// against 5 and 120 for the smallest blimp.
const BlimpRow zomg{.bigflonk = 6,
                    .shell = 4000,
                    .speed = {.usually = 0.95, .distracted = 0.25},
                    .frost = {.melts = 20, .lasts = 10},
                    .look = {.sprite = ZOMG_Spr, .scale = 1.5},
                    .heavy = common_blimp(60)};

// --- the great ones keep the shell that they were sent out with, and make trouble on their way

const Sprite Rocket_Blimp_Spr{.name = "Rocket_Blimp_Spr", .width = 64, .height = 26, .frames = 3};
// The fastest row, at 6.5, and the only one with a trail. Its heavy hit is written out instead of
// coming from common_blimp, so whatever is not named keeps the default of the struct.
const BlimpRow rocket{.bigflonk = 13,
                      .shell = 300,
                      .fills = false,
                      .speed = {.usually = 6.5, .distracted = 0.275},
                      .frost = {.melts = 5, .lasts = 60},
                      .look = {.sprite = Rocket_Blimp_Spr, .scale = 1.05, .cracks_early = true, .trail = 5},
                      .heavy = {.stopped_for = 240}};

const Sprite Mega_BRC_Spr{.name = "Mega_BRC_Spr", .width = 132, .height = 78, .frames = 11};
// With first at 1 and every at 300 the drops start almost at once and then come at 301, 601 and so
// on.
const BlimpRow mega_brc{.bigflonk = 14.5,
                        .shell = 2000,
                        .fills = false,
                        .speed = {.usually = 0.6, .distracted = 0.4},
                        .frost = {.melts = 10, .lasts = 40},
                        .look = {.sprite = Mega_BRC_Spr, .scale = 1},
                        .throws = {.code = 5.5},
                        .drops = {.first = 1, .every = 300},
                        .heavy = {.stopped_for = 60}};

const Sprite Deadly_DDT_Spr{.name = "Deadly_DDT_Spr", .width = 96, .height = 44, .frames = 3};
// Takes the hidden hull and the frost numbers of the smaller DDT, but has nearly ten times the
// shell and a third of the speed. Here first equals every, so even the first drop waits out a full
// 210.
const BlimpRow deadly_ddt{.bigflonk = 15.5,
                          .shell = 3000,
                          .fills = false,
                          .hull = Hull::hidden,
                          .speed = {.usually = 1.33, .distracted = 0.55},
                          .frost = {.melts = 10, .lasts = 20},
                          .look = {.sprite = Deadly_DDT_Spr, .scale = 1.25},
                          .drops = {.first = 210, .every = 210},
                          .heavy = {.stopped_for = 60}};

const Sprite Party_Blimp_Spr{.name = "Party_Blimp_Spr", .width = 110, .height = 62, .frames = 11};
// The thickest shell of the great ones. It names no heavy hit at all and relies on the defaults,
// while its drops keep the same beat as those of the Mega BRC.
const BlimpRow party{.bigflonk = 16,
                     .shell = 15000,
                     .fills = false,
                     .speed = {.usually = 0.9, .distracted = 0.4},
                     .frost = {.melts = 10, .lasts = 40},
                     .look = {.sprite = Party_Blimp_Spr, .scale = 1.5},
                     .throws = {.code = 8},
                     .drops = {.first = 1, .every = 300}};

// --- a guest that a great score brings. Nobody has to fear it: it bursts before it reaches the exit

const Sprite BAD_Spr{.name = "BAD_Spr", .width = 120, .height = 66, .frames = 12};
// Shares bigflonk 6, speed and frost with the ZOMG, so bigflonk alone cannot tell the two apart.
// Unlike the great ones it leaves fills at its default. With bursts_at at 0.9 its end comes before
// the exit, so the huge shell need not be shot through.
const BlimpRow bad{.bigflonk = 6,
                   .shell = 999'000,
                   .speed = {.usually = 0.95, .distracted = 0.5},
                   .frost = {.melts = 20, .lasts = 10},
                   .look = {.sprite = BAD_Spr, .scale = 1.5},
                   .bursts_at = 0.9};

}  // namespace

// The rows are private to this place and reach the game only through these kinds. They stand above
// because objects in one source are set up from top to bottom, and blimp needs a finished row.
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
// The text is the name that the kind carries, and here too it matches the variable, though without
// the usual ending.
const Kind obj_BAD = blimp("obj_BAD", bad);
