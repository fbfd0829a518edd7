#include "runtime/contacts.h"

namespace {

bool has_a_turn(const Species& self, const Species& other) {
    const Species::Exchange others_turn = other.exchange_with(self);
    return self.exchange_with(other).run && !(others_turn.run && others_turn.answer);
}

}  // namespace

void Contacts::survey(const MemberList& everybody, const Lists& lists, double width, double height) {
    std::size_t known;
    do {
        known = groups.size();
        stripes.begin(width, height, see_who_matters(lists));
        gather(everybody);
    } while (groups.size() > known);  // a new species may meet somebody who seemed not to matter
    stripes.finish();
    for (const Group& group : groups) {
        if (group.seeker == Stripes::none) continue;
        for (int other : group.judges)
            if (groups[other].is_there) stripes.looks_for(group.seeker, groups[other].sort);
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
    for (int n = 0; n <= number; n++) {
        if (has_a_turn(species, *groups[n].species)) groups[number].judges.push_back(n);
        if (n < number && has_a_turn(*groups[n].species, species)) groups[n].judges.push_back(number);
    }
}

Stripes::Sorts Contacts::see_who_matters(const Lists& lists) {
    for (Group& group : groups) {
        group.is_there = lists[group.species->number]->living > 0;
        group.seeker = group.sort = Stripes::none;
    }
    Stripes::Sorts sorts;
    for (Group& group : groups) {
        if (!group.is_there) continue;
        for (int number : group.judges) {
            Group& other = groups[number];
            if (!other.is_there) continue;
            if (group.seeker == Stripes::none) group.seeker = sorts.seeking++;
            if (other.sort == Stripes::none) other.sort = sorts.sought++;
        }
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
        stripes.add(bounds(shapes.emplace_back(outline(it))), group.seeker, group.sort);
    });
}
