// Areas that paid once for every tower in them, before tiles gave the village's discount.
#include "core/kinds.h"
#include "towers/families/village_influencers.h"
#include "towers/unit.h"

namespace {

enum List { first_list, second_list, lists };  // of the towers that have been paid for

struct PriceRow {
    List list;
    double pays, takes_back;  // for each tower
    double most = no_limit;
};

// A list goes by the area that has begun it: the newest of those that share it.
struct Ledger {
    Id list = nobody;
    int count = 0;
};
struct Receipts {  // of a tower
    Id on[lists] = {};
};

extern const Kind Price_Area;

void begin_list(Game& g, Instance& area) {
    area.visible = false;
    for (Instance& other : g.all(Price_Area))
        if (row_of<PriceRow>(other).list == row_of<PriceRow>(area).list) own<Ledger>(other).list = area.id;
}

void pay(Game& g, Instance& area, Instance& tower) {
    const PriceRow& row = row_of<PriceRow>(area);
    Ledger& ledger = own<Ledger>(area);
    if (ledger.count >= row.most) return;
    if (std::exchange(own<Receipts>(tower).on[row.list], ledger.list) == ledger.list) return;
    g.money += row.pays;
    ledger.count += 1;
}

void pay_unless_a_unit(Game& g, Instance& area, Instance& tower) {
    if (!find_row<UnitRow>(tower)) pay(g, area, tower);
}

void take_money_back(Game& g, Instance& area) {
    g.money -= row_of<PriceRow>(area).takes_back * own<Ledger>(area).count;
}

const Kind Price_Area{
    .name = "Price_Area", .parent = &Influencer, .create = begin_list, .destroy = take_money_back};

Kind price_area(const char* name, const PriceRow& row, std::vector<Contact> contacts) {
    return {.name = name, .parent = &Price_Area, .contacts = std::move(contacts), .rows = {&kept(row)}};
}

const std::vector<Contact> what_was_bought = {
    {&Varada, pay_unless_a_unit}, {&Building, pay}, {&Monkey_Village, no_contact}};

const Kind Priceagaindg = price_area("Priceagaindg", {second_list, 100, 0}, {{&Varada, pay}});

}  // namespace

const Kind Price_Area_Influencer =
    price_area("Price_Area_Influencer", {first_list, 100, 100, 20}, what_was_bought);
const Kind Priceagain = price_area("Priceagain", {second_list, 120, 120}, what_was_bought);
