#include "runtime/contacts.h"

#include <map>

namespace {

bool has_a_turn(const Species& self, const Species& other) {
    const Species::Exchange others_turn = other.exchange_with(self);
    return self.exchange_with(other).run && !(others_turn.run && others_turn.answer);
}

}  // namespace

void Contacts::survey(const MemberList& everybody, const Lists& lists, double width, double height) {
    for (;;) {
        const std::size_t known = groups.size();
        stripes.begin(width, height, see_who_matters(lists));
        gather(everybody);
        if (groups.size() == known) break;
        form_camps();  // a new species may meet somebody who seemed not to matter
    }
    stripes.finish();
    for (const Camp& camp : judging) {
        if (!camp.is_there) continue;
        for (int other : camp.against)
            if (judged[other].is_there) stripes.looks_for(camp.number, judged[other].number);
    }
}

// A few at a time, so that their records are at hand when their turn comes. Returns who is still waiting.
std::span<const std::uint32_t> Contacts::call_next(std::span<const std::uint32_t> waiting) {
    constexpr std::size_t few = 8, crowd = 128;
    hearings.clear();
    std::size_t filled = 0;
    for (; !waiting.empty() && hearings.size() < few && filled < crowd; waiting = waiting.subspan(1)) {
        if (close.size() < filled + stripes.most_found()) close.resize(filled + stripes.most_found());
        const std::size_t found = stripes.close_to(waiting.front(), close.data() + filled);
        if (found == 0) continue;
        lines_for::Hit::fetch(*bodies[waiting.front()]);
        lines_for::Hitting::fetch(*bodies[close[filled]]);
        hearings.push_back({waiting.front(), filled, filled + found});
        filled += found;
    }
    return waiting;
}

void Contacts::add_group(const Species& species) {
    const int number = groups.size();
    groups.push_back({&species});
    group_numbers[species.number] = groups.size();
    auto compare = [&](int one, int other) {
        if (!has_a_turn(*groups[one].species, *groups[other].species)) return;
        groups[one].judges.push_back(other);
        groups[other].judged_by.push_back(one);
    };
    for (int n = 0; n < number; n++) {
        compare(number, n);
        compare(n, number);
    }
    compare(number, number);
}

void Contacts::form_camps() {
    std::map<std::vector<int>, int> by_prey, by_judges;
    for (Group& group : groups) {
        group.judging = by_prey.try_emplace(group.judges, by_prey.size()).first->second;
        group.judged = by_judges.try_emplace(group.judged_by, by_judges.size()).first->second;
    }
    judging.assign(by_prey.size(), {});
    judged.assign(by_judges.size(), {});
    for (const auto& [prey, camp] : by_prey) {
        std::vector<int>& against = judging[camp].against;
        for (int group : prey)
            if (std::ranges::count(against, groups[group].judged) == 0)
                against.push_back(groups[group].judged);
    }
}

Stripes::Sorts Contacts::see_who_matters(const Lists& lists) {
    for (std::vector<Camp>* camps : {&judging, &judged})
        for (Camp& camp : *camps) {
            camp.is_there = false;
            camp.number = Stripes::none;
        }
    for (const Group& group : groups)
        if (lists[group.species->number]->living > 0)
            judging[group.judging].is_there = judged[group.judged].is_there = true;

    Stripes::Sorts sorts;
    for (Camp& camp : judging)
        for (int number : camp.against) {
            Camp& other = judged[number];
            if (!camp.is_there || !other.is_there) continue;
            if (camp.number == Stripes::none) camp.number = sorts.seeking++;
            if (other.number == Stripes::none) other.number = sorts.sought++;
        }
    for (Group& group : groups) {
        group.seeker = judging[group.judging].number;
        group.sort = judged[group.judged].number;
    }
    return sorts;
}

void Contacts::gather(const MemberList& everybody) {
    bodies.clear();
    shapes.clear();
    for (auto& turn : judges) turn.clear();
    group_numbers.resize(Kind::all().size());
    everybody.look_at_the_living<lines_for::Shape>([&](Instance& it) {
        const int& number = group_numbers[it.species->number];
        if (number == 0) add_group(*it.species);
        const Group& group = groups[number - 1];
        const bool has_say = group.seeker != Stripes::none;
        if ((!has_say && group.sort == Stripes::none) || !touchable(it)) return;
        if (has_say)
            judges[static_cast<int>(it.species->judges) - static_cast<int>(Judges::first)].push_back(
                bodies.size());
        bodies.push_back(&it);
        const Outline shape = outline(it);
        // Field by field: a copy of the whole would wait for what has just been written.
        shapes.emplace_back(shape.centre, shape.half_width, shape.half_height, shape.cosine, shape.sine,
                            shape.disc);
        stripes.add(bounds(shape), group.seeker, group.sort);
    });
}
