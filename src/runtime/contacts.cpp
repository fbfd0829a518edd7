#include "runtime/contacts.h"

#include "runtime/cells.h"

#include <bit>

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

void Contacts::survey(const MemberList& everybody, const Lists& lists, double width, double height) {
    columns = static_cast<int>(width / cell_size) + 3;
    rows = static_cast<int>(height / cell_size) + 3;
    std::size_t known;
    do {
        known = groups.size();
        see_who_matters(lists);
        gather(everybody);
    } while (groups.size() > known);  // a new species may meet somebody who seemed not to matter
    sort_into_cells();
    find_runs();
    close.resize(bodies.size() + 1);
    marked.assign(bodies.size() / 64 + 1, 0);
}

std::uint32_t Contacts::group_of(const Species& species) {
    const std::size_t number = groups.size();
    groups.push_back({&species, {}});
    for (std::size_t n = 0; n <= number; n++) {
        groups[number].judges.push_back(has_a_turn(species, *groups[n].species));
        if (n < number) groups[n].judges.push_back(has_a_turn(*groups[n].species, species));
    }
    return group_numbers[species.kind->number] = groups.size();
}

void Contacts::see_who_matters(const Lists& lists) {
    present.clear();
    for (std::uint32_t n = 0; n < groups.size(); n++) {
        groups[n].has_say = groups[n].is_judged = false;
        if (lists[groups[n].species->kind->number]->living > 0) present.push_back(n);
    }
    for (std::uint32_t one : present)
        for (std::uint32_t other : present)
            if (groups[one].judges[other]) groups[one].has_say = groups[other].is_judged = true;
}

void Contacts::gather(const MemberList& everybody) {
    bodies.clear();
    covers.clear();
    judged.clear();
    for (auto& turn : judges) turn.clear();
    begins.assign(columns * rows + 1, 0);
    group_numbers.resize(Kind::all().size());
    for (Instance& it : Members(everybody).reading(Reach::shape)) {
        const std::uint32_t known = group_numbers[it.kind->number];
        const std::uint32_t group = (known > 0 ? known : group_of(*it.species)) - 1;
        if ((groups[group].has_say || groups[group].is_judged) && touchable(it)) add(it, group);
    }
}

void Contacts::add(Instance& it, std::uint32_t group) {
    constexpr double slack = 0.01;  // more than a float loses
    const auto number = static_cast<std::uint32_t>(bodies.size());
    const Box around = bounds(bodies.emplace_back(&it, outline(it)).shape);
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
    if (groups[group].has_say)
        judges[static_cast<int>(it.species->judges) - static_cast<int>(Judges::first)].push_back(number);
    if (!groups[group].is_judged) return;
    judged.push_back(number);
    for (int row = cover.top; row <= cover.bottom; row++)
        for (int column = cover.left; column <= cover.right; column++) begins[row * columns + column]++;
}

void Contacts::sort_into_cells() {
    group_ends.assign(groups.size(), 0);
    for (std::uint32_t body : judged) group_ends[covers[body].box.group]++;
    sum_up(group_ends);
    by_group.resize(judged.size());
    for (std::uint32_t body : judged) by_group[--group_ends[covers[body].box.group]] = body;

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

void Contacts::find_runs() {
    runs.clear();
    first_run.clear();
    for (int cell = 0; cell < columns * rows; cell++) {
        first_run.push_back(runs.size());
        for (std::uint32_t next = begins[cell]; next < begins[cell + 1];) {
            const std::uint32_t begin = next;
            while (next < begins[cell + 1] && entries[next].group == entries[begin].group) next++;
            runs.push_back({entries[begin].group, begin, next});
        }
    }
    first_run.push_back(runs.size());
}

// Two large shapes share several cells: the one where their common part begins counts. Whether two boxes meet
// is too even a chance to be worth a branch.
std::span<const std::uint32_t> Contacts::close_to(std::uint32_t number) {
    constexpr int both = 3;
    const Cover cover = covers[number];
    const Entry one = cover.box;
    const char* wanted = groups[one.group].judges.data();
    std::uint32_t* found = close.data();
    for (int row = cover.top; row <= cover.bottom; row++)
        for (int column = cover.left; column <= cover.right; column++) {
            const int cell = row * columns + column, begins_here = (column == cover.left) | (row == cover.top)
                                                                                                << 1;
            for (const Run& run :
                 std::span(runs.data() + first_run[cell], runs.data() + first_run[cell + 1])) {
                if (!wanted[run.group]) continue;
                for (const Entry& two : std::span(entries.data() + run.begin, entries.data() + run.end)) {
                    *found = two.body;
                    found += (one.left <= two.right) & (two.left <= one.right) & (one.top <= two.bottom) &
                             (two.top <= one.bottom) & ((begins_here | two.begins) == both) &
                             (two.body != number);
                }
            }
        }
    put_in_order({close.data(), found});
    return {close.data(), found};
}

void Contacts::put_in_order(std::span<std::uint32_t> numbers) {
    if (numbers.size() < 4 + marked.size() / 16) return std::sort(numbers.begin(), numbers.end());
    for (std::uint32_t number : numbers) marked[number / 64] |= std::uint64_t{1} << number % 64;
    auto next = numbers.begin();
    for (std::size_t word = 0; next != numbers.end(); word++)
        for (; marked[word]; marked[word] &= marked[word] - 1)
            *next++ = word * 64 + std::countr_zero(marked[word]);
}
