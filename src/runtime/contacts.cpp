#include "runtime/contacts.h"

#include "runtime/cells.h"

namespace {

// The rim of cells lies outside the room.
std::uint16_t cell_at(double coordinate, int cells) { return cell(coordinate + cell_size, cells); }

// Turns the sizes of buckets into the places where they end; filling them from behind leaves their
// beginnings.
void sum_up(std::vector<std::uint32_t>& sizes) {
    std::uint32_t filled = 0;
    for (std::uint32_t& size : sizes) filled = size += filled;
}

bool has_a_turn(const Species& self, const Species& other) {
    return self.meeting(other) && !(is_answered(other, self) && other.meeting(self));
}

}  // namespace

void Contacts::find(const MemberList& everybody, double width, double height) {
    columns = static_cast<int>(width / cell_size) + 3;
    rows = static_cast<int>(height / cell_size) + 3;
    std::size_t known;
    do {
        known = groups.size();
        gather(everybody);
    } while (groups.size() > known);  // a new species may meet somebody who seemed lonely
    sort_into_cells();
    pairs.clear();
    for (int cell = 0; cell < columns * rows; cell++) find_in_cell(cell);
    list_partners();
}

std::uint32_t Contacts::group_of(const Species& species) {
    const std::size_t number = groups.size();
    groups.push_back({&species, {}});
    for (std::size_t n = 0; n <= number; n++) {
        Group &fresh = groups[number], &other = groups[n];
        fresh.judges.push_back(has_a_turn(species, *other.species));
        if (n < number) other.judges.push_back(has_a_turn(*other.species, species));
        if (fresh.judges[n] || other.judges[number]) fresh.lonely = other.lonely = false;
    }
    return group_numbers[species.kind->number] = groups.size();
}

void Contacts::gather(const MemberList& everybody) {
    bodies.clear();
    covers.clear();
    begins.assign(columns * rows + 1, 0);
    group_numbers.resize(Kind::all().size());
    for (Instance& it : Members(everybody).reading(Reach::shape)) {
        const std::uint32_t known = group_numbers[it.kind->number];
        const std::uint32_t group = (known > 0 ? known : group_of(*it.species)) - 1;
        if (!groups[group].lonely && touchable(it)) add(it, group);
    }
}

void Contacts::add(Instance& it, std::uint32_t group) {
    constexpr double slack = 0.01;  // more than a float loses
    const auto number = static_cast<std::uint32_t>(bodies.size());
    const Box around = bounds(bodies.emplace_back(&it, group, outline(it)).shape);
    const Entry box{static_cast<float>(around.x - slack),
                    static_cast<float>(around.y - slack),
                    static_cast<float>(around.x + around.width + slack),
                    static_cast<float>(around.y + around.height + slack),
                    number,
                    static_cast<std::uint16_t>(group),
                    0};
    const Cover cover{box, cell_at(box.left, columns), cell_at(box.top, rows), cell_at(box.right, columns),
                      cell_at(box.bottom, rows)};
    covers.push_back(cover);
    for (int row = cover.top; row <= cover.bottom; row++)
        for (int column = cover.left; column <= cover.right; column++) begins[row * columns + column]++;
}

void Contacts::sort_into_cells() {
    group_ends.assign(groups.size(), 0);
    for (const Cover& cover : covers) group_ends[cover.box.group]++;
    sum_up(group_ends);
    by_group.resize(covers.size());
    for (const Cover& cover : covers) by_group[--group_ends[cover.box.group]] = cover.box.body;

    sum_up(begins);
    if (entries.size() < begins.back()) entries.resize(begins.back());
    for (std::uint32_t body : by_group) {
        const Cover cover = covers[body];
        for (int row = cover.top; row <= cover.bottom; row++)
            for (int column = cover.left; column <= cover.right; column++) {
                Entry& entry = entries[--begins[row * columns + column]] = cover.box;
                entry.begins = (column == cover.left) | (row == cover.top) << 1;
            }
    }
}

void Contacts::find_in_cell(int cell) {
    const Entry *next = entries.data() + begins[cell], *end = entries.data() + begins[cell + 1];
    if (close.size() < static_cast<std::size_t>(end - next)) close.resize(end - next);
    here.clear();
    while (next != end) {
        const Entry* begin = next;
        while (next != end && next->group == begin->group) next++;
        const std::span<const Entry> newest = here.emplace_back(begin, next);
        for (std::span<const Entry> group : here) {
            const bool judges = groups[begin->group].judges[group.front().group];
            const bool is_judged = groups[group.front().group].judges[begin->group];
            if (!judges && !is_judged) continue;
            newest.size() < group.size() ? compare(newest, group, judges, is_judged)
                                         : compare(group, newest, is_judged, judges);
        }
    }
}

// Two large shapes share several cells: the one where their common part begins counts. Whether two boxes meet
// is too even a chance to be worth a branch.
void Contacts::compare(std::span<const Entry> some, std::span<const Entry> others, bool one_judges,
                       bool other_judges) {
    constexpr int both = 3;
    const bool same = some.data() == others.data();
    for (std::size_t n = 0; n < some.size(); n++) {
        const Entry one = some[n];
        std::uint32_t* found = close.data();
        for (const Entry& two : others.subspan(same ? n + 1 : 0)) {
            *found = two.body;
            found += (one.left <= two.right) & (two.left <= one.right) & (one.top <= two.bottom) &
                     (two.top <= one.bottom) & ((one.begins | two.begins) == both);
        }
        for (std::uint32_t other : std::span(close.data(), found)) {
            if (!meet(bodies[one.body].shape, bodies[other].shape)) continue;
            if (one_judges) pairs.push_back({one.body, other});
            if (other_judges) pairs.push_back({other, one.body});
        }
    }
}

// Sorted by counting, first by the partner and then by the judge.
void Contacts::list_partners() {
    first.assign(bodies.size() + 1, 0);
    for (const Pair& pair : pairs) first[pair.other]++;
    sum_up(first);
    by_partner.resize(pairs.size());
    for (const Pair& pair : pairs) by_partner[--first[pair.other]] = pair;

    first.assign(bodies.size() + 1, 0);
    for (const Pair& pair : pairs) first[pair.self]++;
    sum_up(first);
    partners.resize(pairs.size());
    for (std::size_t n = pairs.size(); n-- > 0;) partners[--first[by_partner[n].self]] = by_partner[n].other;

    for (auto& turn : judges) turn.clear();
    for (std::uint32_t n = 0; n < bodies.size(); n++)
        if (first[n + 1] > first[n])
            judges[static_cast<int>(groups[bodies[n].group].species->judges) -
                   static_cast<int>(Judges::first)]
                .push_back(n);
}
