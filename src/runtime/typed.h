// How the runtime holds things of types that it does not know: the rows of a kind, the state of an object.
#pragma once
#include <any>
#include <deque>
#include <forward_list>

template <class Type>
inline char type_tag;  // its address stands for the type

// A row of constants of any type.
struct AnyRow {
    template <class Row>
    constexpr AnyRow(const Row* row) : type(&type_tag<Row>), row(row) {}
    const void *type, *row;
};

// A copy of a row that lasts as long as the kinds that point to it.
template <class Row>
const Row& kept(const Row& row) {
    static std::deque<Row> rows;
    return rows.emplace_back(row);
}

// At most one value of each type. Each stays where it is while others join it.
class Belongings {
public:
    template <class State>
    State& get() {
        for (Item& item : items)
            if (item.type == &type_tag<State>) return *std::any_cast<State>(&item.value);
        return items.emplace_front(&type_tag<State>).value.template emplace<State>();
    }
    template <class State>
    const State& get() const {
        static const State untouched{};
        for (const Item& item : items)
            if (item.type == &type_tag<State>) return *std::any_cast<State>(&item.value);
        return untouched;
    }

private:
    struct Item {
        explicit Item(const void* type) : type(type) {}
        const void* type;
        std::any value;
    };
    std::forward_list<Item> items;
};
