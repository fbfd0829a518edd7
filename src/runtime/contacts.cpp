/*
 * Narrows down who may touch whom before outlines are compared. Species that are judged by the
 * same others share a camp, and each survey sorts the bodies of the sought camps into squares.
 * `expect` marks the camps as outdated, and the next survey forms them again. Pairs are then
 * looked up by the body numbers that the survey gave out, so a survey has to come first.
 */
#include "runtime/contacts.h"

static bool is_there(const Species* it) { return it->lists.front()->living > 0; }

void Contacts::expect(const Species& species) {
    if (roles.size() <= species.number) roles.resize(Kind::all().size());
    roles[species.number].species = &species;
    are_camps_formed = false;
}

void Contacts::form_camps() {
    camps.clear();
    std::vector<Role*> all;
    for (Role& role : roles) {
        // These pointers lead into the camps just cleared and must go with them.
        role.judged.clear();
        if (role.species) all.push_back(&role);
    }
    for (Role* role : all) {
        std::vector<const Species*> judges;
        for (const Role* other : all)
            if (other->species->exchange_with(*role->species).run) judges.push_back(other->species);
        // Whole lists can be compared because each is gathered in the same order, that of `all`.
        // Species that nobody judges share the camp with the empty list, which is never sought.
        const auto found = std::ranges::find(camps, judges, &Camp::judges);
        const bool is_new = found == camps.end();
        // Roles keep pointers to camps while more are added. A deque leaves its elements in place
        // when it grows at the end; a vector could move them.
        role->camp = is_new ? &camps.emplace_back(judges) : &*found;
        if (is_new)
            for (const Species* judge : judges) roles[judge->number].judged.push_back(role->camp);
    }
    are_camps_formed = true;
}

void Contacts::survey(const MemberList& everybody, double width, double height) {
    if (!are_camps_formed) form_camps();
    for (Camp& camp : camps) {
        camp.is_sought = std::ranges::any_of(camp.judges, is_there);
        if (camp.is_sought) camp.members.clear(width, height);
    }
    bodies.clear();
    for (auto& turn : judges) turn.clear();
    for (Instance& it : Members(everybody)) {
        const Role& role = roles[it.species->number];
        // Whoever neither judges nor can be judged in this frame is dropped before the costlier
        // outline is made.
        if ((role.judged.empty() && !role.camp->is_sought) || !touchable(it)) continue;
        const std::uint32_t number = bodies.size();
        const Outline& shape = bodies.emplace_back(&it, &role, outline(it)).shape;
        if (!role.judged.empty())
            judges[static_cast<int>(it.species->judges) - static_cast<int>(Judges::first)].push_back(number);
        if (!role.camp->is_sought) continue;
        const Box box = bounds(shape);
        role.camp->members.add(
            box, {static_cast<float>(box.x), static_cast<float>(box.x + box.width), static_cast<float>(box.y),
                  static_cast<float>(box.y + box.height), number});
    }
    // One place more than there are entries, because close_to writes each candidate down before it
    // knows whether to keep it. Even after all have been kept, the next write needs room.
    std::size_t entries = 1;
    for (const Camp& camp : camps) entries += camp.members.entries;
    close.resize(std::max(close.size(), entries));
}

// Whether a box is near enough is too even a chance to be worth a branch: each is written down, and stays if
// it is.
std::span<const std::uint32_t> Contacts::close_to(std::uint32_t number) {
    constexpr double slack = 0.01;  // boxes that just touch are near, however their edges were rounded
    Box box = bounds(bodies[number].shape);
    box = {box.x - slack, box.y - slack, box.width + 2 * slack, box.height + 2 * slack};
    const float left = box.x, right = box.x + box.width, top = box.y, bottom = box.y + box.height;
    std::uint32_t* end = close.data();
    for (const Camp* camp : bodies[number].role->judged) {
        if (!camp->is_sought) continue;
        // `end` moves on by 1 only if all five conditions hold; otherwise the next candidate
        // overwrites this one. Returning false keeps the search going.
        camp->members.any(box, [&](const Entry& it) {
            *end = it.number;
            end += (it.left <= right) & (it.right >= left) & (it.top <= bottom) & (it.bottom >= top) &
                   (it.number != number);
            return false;
        });
    }
    // A body that lies across several squares can turn up more than once, and judging it twice
    // would count one touch double. Numbers follow the order of the survey, so sorting them
    // restores that order.
    return sorter.once_each_in_order({close.data(), end}, bodies.size());
}
