#include "runtime/contacts.h"

#include "runtime/cells.h"
#include "runtime/species.h"

namespace {

int cell_at(double coordinate, int cells) {
    return cell(coordinate + cell_size, cells);
}  // the rim is outside

template <class Visit>
void every_cell(const auto& box, int columns, int rows, Visit visit) {
    int right = cell_at(box.right, columns), bottom = cell_at(box.bottom, rows);
    for (int row = cell_at(box.top, rows); row <= bottom; row++)
        for (int column = cell_at(box.left, columns); column <= right; column++)
            visit(row * columns + column);
}

// Turns the sizes of buckets into the places where they end; filling them from behind leaves their
// beginnings.
void sum_up(std::vector<std::uint32_t>& sizes) {
    std::uint32_t filled = 0;
    for (std::uint32_t& size : sizes) filled = size += filled;
}

}  // namespace

void Contacts::find(const MemberList& everybody, double width, double height) {
    std::size_t known;
    do {
        known = groups.size();
        gather(everybody);
    } while (groups.size() > known);  // a new species may meet somebody who seemed lonely
    pairs.clear();
    answered.clear();
    sort_into_cells(width, height);
    for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++) find_in_cell(column, row);
    list_partners();
}

std::uint32_t Contacts::group_of(const Species& species) {
    std::size_t kind = species.kind->number;
    if (kind >= group_numbers.size()) group_numbers.resize(Kind::all().size());
    if (group_numbers[kind] > 0) return group_numbers[kind] - 1;
    groups.push_back(&species);
    std::size_t number = groups.size() - 1;
    group_numbers[kind] = groups.size();
    meets.emplace_back();
    lonely.push_back(true);
    for (std::size_t other = 0; other <= number; other++) {
        bool meet = species.meeting(*groups[other]) || groups[other]->meeting(species);
        meets[number].push_back(meet);
        if (other < number) meets[other].push_back(meet);
        if (meet) lonely[other] = lonely[number] = false;
    }
    return number;
}

void Contacts::gather(const MemberList& everybody) {
    bodies.clear();
    for (Instance& it : Members(everybody)) {
        std::uint32_t group = group_of(*it.species);
        if (!lonely[group] && touchable(it)) bodies.push_back({&it, outline(it), group});
    }
}

void Contacts::sort_into_cells(double width, double height) {
    begins.assign(groups.size(), 0);
    for (const Body& body : bodies) begins[body.group]++;
    sum_up(begins);
    by_group.resize(bodies.size());
    for (std::uint32_t n = bodies.size(); n-- > 0;) by_group[--begins[bodies[n].group]] = n;

    columns = static_cast<int>(width / cell_size) + 3;
    rows = static_cast<int>(height / cell_size) + 3;
    begins.assign(columns * rows + 1, 0);
    boxes.resize(bodies.size());
    for (std::uint32_t n = 0; n < bodies.size(); n++) {
        Box box = bounds(bodies[n].shape);
        boxes[n] = {static_cast<float>(box.x - 0.01),
                    static_cast<float>(box.y - 0.01),
                    static_cast<float>(box.x + box.width + 0.01),
                    static_cast<float>(box.y + box.height + 0.01),
                    n,
                    bodies[n].group};
        every_cell(boxes[n], columns, rows, [&](int cell) { begins[cell]++; });
    }
    sum_up(begins);
    entries.resize(begins.back());
    for (std::size_t n = by_group.size(); n-- > 0;) {
        const Entry& box = boxes[by_group[n]];
        every_cell(box, columns, rows, [&](int cell) { entries[--begins[cell]] = box; });
    }
}

void Contacts::find_in_cell(int column, int row) {
    const Entry* next = entries.data() + begins[row * columns + column];
    const Entry* end = entries.data() + begins[row * columns + column + 1];
    here.clear();
    while (next != end) {
        const Entry* begin = next;
        while (next != end && next->group == begin->group) next++;
        here.emplace_back(begin, next);
        for (std::span<const Entry> group : here)
            if (meets[group.front().group][begin->group]) compare(group, here.back(), column, row);
    }
}

void Contacts::compare(std::span<const Entry> some, std::span<const Entry> others, int column, int row) {
    bool same = some.data() == others.data();
    for (std::size_t n = 0; n < some.size(); n++) {
        const Entry& one = some[n];
        for (const Entry& two : others.subspan(same ? n + 1 : 0)) {
            if ((one.left > two.right) | (two.left > one.right) | (one.top > two.bottom) |
                (two.top > one.bottom))
                continue;
            // Two large shapes share several cells: the one where their common part begins counts.
            if (cell_at(std::max(one.left, two.left), columns) == column &&
                cell_at(std::max(one.top, two.top), rows) == row &&
                meet(bodies[one.body].shape, bodies[two.body].shape))
                note(one.body, two.body);
        }
    }
}

void Contacts::note(std::uint32_t a, std::uint32_t b) {
    const Species &one = *groups[bodies[a].group], &two = *groups[bodies[b].group];
    auto meeting = static_cast<std::uint32_t>(answered.size());
    answered.push_back(false);
    if (one.meeting(two)) pairs.push_back({a, {b, meeting}});
    if (two.meeting(one)) pairs.push_back({b, {a, meeting}});
}

void Contacts::list_partners() {
    first.assign(bodies.size() + 1, 0);
    for (const Pair& pair : pairs) first[pair.self]++;
    sum_up(first);
    partners.resize(pairs.size());
    for (const Pair& pair : pairs) partners[--first[pair.self]] = pair.other;

    for (auto& turn : judges) turn.clear();
    for (std::uint32_t n = 0; n < bodies.size(); n++) {
        if (first[n + 1] == first[n]) continue;
        std::sort(partners.begin() + first[n], partners.begin() + first[n + 1],
                  [](Partner a, Partner b) { return a.number < b.number; });
        int turn = static_cast<int>(groups[bodies[n].group]->judges) - static_cast<int>(Judges::first);
        judges[turn].push_back(n);
    }
}
