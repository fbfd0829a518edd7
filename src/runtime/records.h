// The memory of all objects. A record never moves, and serves one life after another.
#pragma once
#include "runtime/instance.h"

#include <vector>

class Records {
public:
    Records() = default;
    Records(const Records&) = delete;
    ~Records();

    Instance& blank();             // with a new id
    Instance* find(Id id) const {  // nullptr once it is gone
        if (id == nobody || slot(id) >= made) return nullptr;
        Instance& it = at(slot(id));
        return it.id == id && it.alive ? &it : nullptr;
    }
    void give_back(Instance& it) { unused.push_back(&it); }

    static std::size_t slot(Id id) { return id & ((Id{1} << slot_bits) - 1); }
    std::size_t slots() const { return made; }
    Instance& at(std::size_t slot) const { return shelves[slot / on_a_shelf][slot % on_a_shelf]; }

private:
    static constexpr int slot_bits = 24;  // an id is the number of the birth, then the slot of the record
    static constexpr std::size_t on_a_shelf = 2048;
    Instance& make_one();

    std::vector<Instance*> shelves;
    std::size_t made = 0;
    std::vector<Instance*> unused;
    std::uint64_t births = 0;
};
