/*
 * Collects what the career can buy into one list, prices it for the career at hand and takes the
 * payment. The full list is built once, and wares hands out a filtered copy with the tier prices
 * adjusted. A ware from it goes to may_buy, which judges it, and to buy, which charges the price
 * written in the ware. Tier prices rise with what was bought, so fetch the list again after a
 * purchase. The career keeps tiers as a counter for each family and side, agents as amounts and
 * goodies as a switch.
 */
#include "career/shop.h"

#include "career/saves.h"
#include "career/upgrade_texts.h"
#include "core/goodies.h"
#include "core/stock.h"
#include "core/towers.h"
#include "runtime/numbers.h"
#include "towers/tower.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>

namespace {

// Both limits are inclusive and have to agree with the numbers in the goodies table: 1 to 5 go on
// as hats, 6 to 10 as faces.
constexpr int last_hat = 5, last_face = 10;

struct Agent {
    int number;
    double monkeymoney;
};
constexpr Agent agents[] = {{101, 60}, {102, 50}, {103, 80}, {104, 100}, {105, 150}};

const Sprite Piggy_Bank_Spr{.name = "Piggy_Bank_Spr", .width = 64, .height = 64};

struct Goodie {
    int number;
    double QV;
    const char* shown_by;  // its picture, or the visitor that it brings
};
// Each name has to lead picture_of to a picture, or the first call of wares throws.
constexpr Goodie goodies[] = {
    {1, 5, "Hat_1"},
    {2, 5, "Hat_2"},
    {3, 10, "Hat_3"},
    {4, 10, "Hat_4"},
    {5, 20, "Hat_5"},
    {6, 5, "Face_6"},
    {7, 5, "Face_7"},
    {8, 10, "Face_8"},
    {9, 10, "Face_9"},
    {10, 20, "Face_10"},
    {goodie::love, 40, "obj_Love_Flonk"},
    {goodie::piggy_bank, 30, "Piggy_Bank_Spr"},
    {goodie::storm, 60, "obj_Supra_Storm"},
};

// A kind of that name goes before a sprite of that name. A kind without a sprite throws as well,
// even if a sprite bears the name.
const Sprite* picture_of(std::string_view name) {
    const Kind* visitor = kind_named(name);
    const auto found =
        std::ranges::find(Sprite::all(), name, [](const Sprite* it) { return std::string_view(it->name); });
    const Sprite* picture = visitor ? visitor->sprite : found == Sprite::all().end() ? nullptr : *found;
    if (!picture)
        throw std::runtime_error("The career sells " + std::string(name) + ", which has no picture");
    return picture;
}

// Only for wares of the sort tier: goodies have no tower to look up.
const Place& place(const Ware& ware) { return tier_of(*ware.tower).place; }

// What the counter of the tier's path has to reach.
double gate_of(const Place& it) { return it.special() ? special_gate(it.tier) : gate(it.tier); }

// The special tiers cost QV, the others monkey money.
Ware tier_ware(const Kind& kind) {
    const Place& it = tier_of(kind).place;
    return {.key = upgrade_key(it.family, it.side(), it.tier, it.special()),
            .monkeymoney = it.special() ? 0 : unlock_price(tier_of(kind).price),
            .QV = it.special() ? special_price(tier_of(kind).price) : 0,
            .tower = &kind,
            .picture = kind.sprite};
}

// A tier is left out if it has no price, lies below the first gated tier, or belongs to a family
// whose first tower has no row of its own to be found.
bool is_for_sale(const TowerRow& tier) {
    const Kind* first = kind_named(row(tier.place.family).tower);
    return tier.price > 0 && tier.place.tier >= first_gated_tier && first && find_row<TowerRow>(*first);
}

// All that the game has, in the order of the shelves.
std::vector<Ware> collect_wares() {
    std::vector<Ware> all;
    for (const Kind* kind : Kind::all())
        if (const TowerRow* tier = own_row<TowerRow>(*kind); tier && is_for_sale(*tier))
            all.push_back(tier_ware(*kind));
    // The kinds come in no useful order, so they are sorted by family, path and tier before agents
    // and goodies are appended behind them.
    std::ranges::stable_sort(
        all, {}, [](const Ware& it) { return std::tuple(place(it).family, place(it).way, place(it).tier); });
    // An agent whose number has no kind is skipped without an error, unlike a goodie without a
    // picture.
    for (const Agent& it : agents)
        if (const Kind* agent = agent_kind(it.number))
            all.push_back({Ware::agent, "agent_" + std::to_string(it.number), it.monkeymoney, 0, agent,
                           it.number, agent->sprite});
    for (const Goodie& it : goodies)
        all.push_back({Ware::goodie, "goodie_" + std::to_string(it.number), 0, it.QV, nullptr, it.number,
                       picture_of(it.shown_by)});
    return all;
}

// The counter is set, not raised, so may_buy has to refuse first whatever the counter has already
// reached; otherwise a purchase could lower it. A goodie arrives switched off, and buy then puts
// it on.
void hand_over(Career& career, const Ware& ware) {
    if (ware.sort == Ware::tier)
        career.counter(place(ware).family, place(ware).side()) = gate_of(place(ware));
    if (ware.sort == Ware::agent) career.agents[ware.number] += 1;
    if (ware.sort == Ware::goodie) career.goodies[ware.number] = Career::switched_off;
}

}  // namespace

// Tiers cost from 500 to millions in a run. In the career, fifty times the price only doubles it.
double unlock_price(double tower_price) {
    // A tier of 500 costs 710 and one of 25000 costs 710 * 50^0.186, about 1470 after rounding to
    // tens.
    constexpr double cheapest_tier = 500, its_unlock = 710, rise = 0.186;
    return 10 * round_half_up(its_unlock * std::pow(tower_price / cheapest_tier, rise) / 10);
}

double tiers_bought(const Career& career) {
    double bought = 0;
    for (const FamilyRow& it : families)
        for (const Side side : sides)
            if (const double counter = career.counter(it.family, side); counter <= gate(last_tier))
                bought += std::max(0.0, counter - gate(first_gated_tier) + 1);
    return bought;
}

double unlock_price(const Career& career, double tower_price) {
    constexpr double first = 0.35, rise = 0.044;
    // With nothing bought the share is 0.35, so a tier of 710 costs 250. After fourteen it is
    // 0.966, and from fifteen on 1.01 is capped to the full price.
    const double share = std::min(1.0, first + rise * tiers_bought(career));
    return 10 * round_half_up(share * unlock_price(tower_price) / 10);
}

// Starts from the full unlock price without the beginner's share: a tier of 25000 in a run makes
// 1470 / 110, rounded to 13 QV.
double special_price(double tower_price) {
    constexpr double monkeymoney_for_a_QV = 110;
    return round_half_up(unlock_price(tower_price) / monkeymoney_for_a_QV);
}

std::vector<Ware> wares(const Career& career) {
    static const std::vector<Ware> everything = collect_wares();
    std::vector<Ware> all;
    std::ranges::copy_if(everything, std::back_inserter(all), [&](const Ware& it) {
        return it.sort != Ware::tier || !place(it).special() ||
               career.opens_special(place(it).family, first_special_tier);
    });
    // Works on the copy, so the shared list keeps the full prices. Special tiers have 0 here and
    // keep their price in QV.
    for (Ware& it : all)
        if (it.sort == Ware::tier && it.monkeymoney > 0)
            it.monkeymoney = unlock_price(career, tier_of(*it.tower).price);
    return all;
}

// Ownership and order are judged before the money, so an owned tier is never reported as too dear.
// Agents have no such test and can be bought repeatedly.
Answer may_buy(const Career& career, const Ware& ware) {
    if (ware.sort == Ware::goodie && career.goodies[ware.number] > 0) return Answer::owned;
    if (ware.sort == Ware::tier) {
        const Place& it = place(ware);
        const double counter = career.counter(it.family, it.side());
        if (counter >= gate_of(it)) return Answer::owned;
        // A counter one below the gate means that the tier before is open. The first gated tier
        // needs no predecessor.
        if (it.tier > first_gated_tier && counter < gate_of(it) - 1) return Answer::tier_before;
    }
    return career.monkeymoney < ware.monkeymoney ? Answer::monkeymoney
           : career.QV < ware.QV                 ? Answer::QV
                                                 : Answer::yes;
}

bool can_buy_a_tier(const Career& career) {
    return std::ranges::any_of(wares(career), [&](const Ware& it) {
        return it.sort == Ware::tier && may_buy(career, it) == Answer::yes;
    });
}

bool buy(Game& g, const Ware& ware) {
    if (may_buy(g.career, ware) != Answer::yes) return false;
    g.career.monkeymoney -= ware.monkeymoney;
    g.career.QV -= ware.QV;
    hand_over(g.career, ware);
    // switch_goodie saves by itself, so a new goodie is put on and written to the disk in one go.
    if (ware.sort == Ware::goodie)
        switch_goodie(g, ware.number);
    else
        save_career(g);
    return true;
}

// Hats and faces go one at a time; the visitors do not mind each other.
void switch_goodie(Game& g, int goodie) {
    // Has to be read before the others are taken off, as that can change this very entry, and a
    // worn goodie would then go straight back on.
    const bool worn = g.career.uses(goodie);
    if (g.career.goodies[goodie] == 0) return;
    if (goodie <= last_hat)
        scr_Monkey_Goodie_Off(g.career);
    else if (goodie <= last_face)
        scr_Flonk_Goodie_Off(g.career);
    g.career.goodies[goodie] = worn ? Career::switched_off : Career::switched_on;
    save_career(g);
}
