// Finds who touches whom. Only objects that could meet somebody in this frame are looked at.
#pragma once
#include "runtime/members.h"
#include "runtime/shapes.h"
#include "runtime/species.h"
#include "runtime/stripes.h"

#include <array>
#include <cstdint>

class Contacts {
public:
    using Lists = std::vector<std::unique_ptr<MemberList>>;  // by kind number

    // Notes where everybody stands; the answers go by that until the next call.
    void survey(const MemberList& everybody, const Lists&, double width, double height);

    // Who judges and whom he touches: by turns, then both in order of creation, as long as they live.
    template <class Judge>
    void each_pair(Judge judge) {
        for (std::span<const std::uint32_t> waiting : judges)
            while (!waiting.empty()) {
                waiting = call_next(waiting);
                for (const Hearing& hearing : hearings) hold(hearing, judge);
            }
    }

private:
    struct Group {  // every species seen so far is one
        const Species* species;
        std::vector<int> judges = {};     // the groups against which it has a turn of its own
        std::vector<int> judged_by = {};  // and those that have one against it
        int judging = 0, judged = 0;      // its camps
        int seeker = Stripes::none, sort = Stripes::none;  // their numbers in this frame
    };
    // Hundreds of groups are a few camps: those that judge the same groups, or are judged by the same.
    struct Camp {
        std::vector<int> against = {};
        bool is_there = false;
        int number = Stripes::none;  // among those that have to do with somebody who is there
    };
    // Objects go by their number among those that can be touched.
    struct Hearing {
        std::uint32_t judge;
        std::size_t begin, end;  // of those in `close` that may touch him
    };
    // Many are gone before their turn, so shapes are compared only now.
    template <class Judge>
    void hold(const Hearing& hearing, Judge judge) {
        constexpr std::size_t ahead = 6;
        if (&hearing != &hearings.back()) bodies[(&hearing + 1)->judge]->hits.fetch();
        Instance& self = *bodies[hearing.judge];
        for (std::size_t n = hearing.begin; n < hearing.end && self.alive; n++) {
            if (n + ahead < hearing.end) lines_for::Hitting::fetch(*bodies[close[n + ahead]]);
            const std::uint32_t partner = close[n];
            if (partner == hearing.judge || !meet(shapes[hearing.judge], shapes[partner])) continue;
            Instance& other = *bodies[partner];
            if (other.alive) judge(self, other);
            if (!other.alive) stripes.take_out(partner);
        }
    }
    std::span<const std::uint32_t> call_next(std::span<const std::uint32_t> waiting);
    void add_group(const Species&);
    void form_camps();
    Stripes::Sorts see_who_matters(const Lists&);
    void gather(const MemberList& everybody);

    std::vector<Group> groups;
    std::vector<Camp> judging, judged;
    std::vector<int> group_numbers;  // by kind number, from 1

    std::vector<Instance*> bodies;
    std::vector<Outline> shapes;
    std::array<std::vector<std::uint32_t>, 3> judges;  // by turns
    Stripes stripes;
    std::vector<Hearing> hearings;
    std::vector<std::uint32_t> close;
};
