// Finds who touches whom.
#pragma once
#include "runtime/members.h"
#include "runtime/shapes.h"
#include "runtime/sorter.h"
#include "runtime/species.h"
#include "runtime/squares.h"

#include <array>
#include <cstdint>
#include <deque>

class Contacts {
public:
    void expect(const Species&);  // from now on somebody of it may be there

    // Notes where everybody stands; the answers go by that until the next call.
    void survey(const MemberList& everybody, double width, double height);

    // Who judges and whom he touches: by turns, then both in order of creation, as long as they live.
    template <class Judge>
    void each_pair(Judge judge) {
        for (const std::vector<std::uint32_t>& turn : judges)
            for (std::uint32_t number : turn) {
                const Body& self = bodies[number];
                if (!self.it->alive) continue;
                for (std::uint32_t partner : close_to(number)) {
                    const Body& other = bodies[partner];
                    if (meet(self.shape, other.shape) && other.it->alive) judge(*self.it, *other.it);
                    if (!self.it->alive) break;
                }
            }
    }

private:
    struct Entry {
        float left, right, top, bottom;
        std::uint32_t number;  // among the bodies
    };
    // The species that the same others judge. Nobody looks through a camp in which he judges no one.
    struct Camp {
        std::vector<const Species*> judges;
        bool is_sought = false;  // one of them is there
        Squares<Entry> members = {};
    };
    struct Role {  // of a species
        const Species* species = nullptr;
        Camp* camp = nullptr;
        std::vector<Camp*> judged = {};
    };
    struct Body {
        Instance* it;
        const Role* role;
        Outline shape;
    };
    void form_camps();
    std::span<const std::uint32_t> close_to(std::uint32_t number);

    std::vector<Role> roles;  // by kind number
    std::deque<Camp> camps;
    bool are_camps_formed = false;

    std::vector<Body> bodies;                          // of all who matter in this frame
    std::array<std::vector<std::uint32_t>, 3> judges;  // by turns
    std::vector<std::uint32_t> close;
    Sorter sorter;
};
