// The senders that take a track over from the standard game. They send its waves back to back, most of them
// from a later one on. The menu offers an encounter once its row names the waves on which bosses come.
#include "modes/back_to_back.h"

namespace {

constexpr Outset from_1{.stronger = 0.25, .speed = 1};
constexpr Outset from_10{.money = 3000, .wave = 10, .stronger = 0.25};
constexpr Outset from_15{.money = 4500, .wave = 15, .stronger = 0.25};
constexpr Outset from_20{.money = 6500, .wave = 20, .stronger = 0.25};

Kind encounter(const char* name, const Outset& outset) { return sender(name, back_to_back(outset)); }

const Kind encounters[] = {
    encounter("Bully_Go", from_10),        encounter("Bully_Go2", from_10),
    encounter("Bully_Go3", from_10),       encounter("Bully_Go4", from_10),
    encounter("Bully_Go5", from_10),       encounter("UFO_Go", from_10),
    encounter("UFO_Go2", from_10),         encounter("UFO_Go3", from_10),
    encounter("UFO_Go4", from_10),         encounter("Begotten_Go", from_10),
    encounter("Begotten_Go2", from_10),    encounter("Begotten_Go3", from_10),
    encounter("Begotten_Go4", from_10),    encounter("Worm_Go", from_15),
    encounter("Worm_Go2", from_15),        encounter("Worm_Go3", from_15),
    encounter("Worm_Go4", from_15),        encounter("Flying_Go", from_15),
    encounter("Flying_Go2", from_15),      encounter("Flying_Go3", from_15),
    encounter("Flying_Go4", from_15),      encounter("Clown_Go", from_15),
    encounter("Clown_Go2", from_15),       encounter("Clown_Go3", from_15),
    encounter("Clown_Go4", from_15),       encounter("Clown_Go5", from_15),
    encounter("Super_Go", from_15),        encounter("Super_Go2", from_15),
    encounter("Super_Go3", from_15),       encounter("Super_Go4", from_15),
    encounter("LUL_Go", from_15),          encounter("LUL_Go2", from_15),
    encounter("LUL_Go3", from_15),         encounter("LUL_Go4", from_15),
    encounter("LUL_Go5", from_15),         encounter("Crawler_Go", from_15),
    encounter("Crawler_Go2", from_15),     encounter("Crawler_Go3", from_20),
    encounter("Crawler_Go4", from_20),     encounter("Knight_Go", from_20),
    encounter("Knight_Go2", from_20),      encounter("Knight_Go3", from_20),
    encounter("Knight_Go4", from_20),      encounter("Blooming_Go", from_20),
    encounter("Blooming_Go2", from_20),    encounter("Blooming_Go3", from_20),
    encounter("Blooming_Go4", from_20),    encounter("Mighty_Zudo_Go", from_20),
    encounter("Mighty_Zudo_Go2", from_20), encounter("Mighty_Zudo_Go3", from_20),
    encounter("Mighty_Zudo_Go4", from_20), encounter("tDoM_Go", from_20),
    encounter("tDoM_Go2", from_20),        encounter("tDoM_Go3", from_20),
    encounter("tDoM_Go4", from_20),        encounter("Mother_Go", from_20),
    encounter("Mother_Go2", from_20),      encounter("Mother_Go3", from_20),
    encounter("Mother_Go4", from_20),      encounter("Secret_Go", from_1),
};

}  // namespace
