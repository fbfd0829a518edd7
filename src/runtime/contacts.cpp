#include "runtime/contacts.h"

#include "runtime/cells.h"
#include "runtime/shapes.h"
#include "runtime/species.h"

#include <algorithm>

namespace {

constexpr std::int16_t absent = -1;

int cell_at(double coordinate, int cells) {
    return cell(coordinate + cell_size, cells);
}  // the rim is outside

bool meet_at_all(const Species& a, const Species& b) { return a.meeting(b) || b.meeting(a); }

}  // namespace

void Contacts::find(std::span<Instance* const> everyone, double width, double height) {
    pairs.clear();
    PP_before.clear();
    sort_into_grid(everyone, width, height);
    for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++) find_in_cell(everyone, column, row);

    first.assign(everyone.size() + 1, 0);
    for (Pair pair : pairs) first[pair.self + 1]++;
    for (std::size_t n = 0; n < everyone.size(); n++) first[n + 1] += first[n];
    partners.resize(pairs.size());
    for (Pair pair : pairs) partners[first[pair.self]++] = pair.other;
    for (std::size_t n = everyone.size(); n > 0; n--)
        first[n] = first[n - 1];  // each had moved on by its share
    first[0] = 0;

    for (auto& turn : judges) turn.clear();
    for (std::uint32_t n = 0; n < everyone.size(); n++) {
        if (first[n + 1] == first[n]) continue;
        std::sort(partners.begin() + first[n], partners.begin() + first[n + 1],
                  [](Partner a, Partner b) { return a.who < b.who; });
        judges[static_cast<int>(everyone[n]->species->judges) - static_cast<int>(Judges::first)].push_back(n);
    }
}

void Contacts::sort_into_grid(std::span<Instance* const> everyone, double width, double height) {
    columns = static_cast<int>(width / cell_size) + 3;
    rows = static_cast<int>(height / cell_size) + 3;

    group_species.clear();
    group_of.assign(Kind::all().size(), absent);
    for (const Instance* it : everyone) {
        std::int16_t& group = group_of[it->kind->number];
        if (group != absent || !it->alive) continue;
        group = static_cast<std::int16_t>(group_species.size());
        group_species.push_back(it->species);
    }
    groups = group_species.size();
    meets.resize(std::max(meets.size(), groups));
    std::vector<bool> alone(groups, true);
    for (std::size_t a = 0; a < groups; a++) {
        meets[a].clear();
        for (std::size_t b = a; b < groups; b++)
            if (meet_at_all(*group_species[a], *group_species[b])) {
                meets[a].push_back(static_cast<std::uint16_t>(b));
                alone[a] = alone[b] = false;
            }
    }

    boxes.clear();
    box_group.clear();
    bucket.assign(columns * rows * groups + 1, 0);
    auto every_bucket = [&](const Entry& box, std::size_t group, auto visit) {
        for (int row = cell_at(box.top, rows), last = cell_at(box.bottom, rows); row <= last; row++)
            for (int column = cell_at(box.left, columns), end = cell_at(box.right, columns); column <= end;
                 column++)
                visit(bucket[(row * columns + column) * groups + group]);
    };
    for (std::uint32_t who = 0; who < everyone.size(); who++) {
        const Instance& it = *everyone[who];
        if (!it.alive || !it.sprite || it.sprite->shape == Shape::none || alone[group_of[it.kind->number]])
            continue;
        Box box = bounds(it);
        boxes.push_back({static_cast<float>(box.x - 0.01), static_cast<float>(box.y - 0.01),
                         static_cast<float>(box.x + box.width + 0.01),
                         static_cast<float>(box.y + box.height + 0.01), who});
        box_group.push_back(static_cast<std::uint16_t>(group_of[it.kind->number]));
        every_bucket(boxes.back(), box_group.back(), [](std::uint32_t& size) { size++; });
    }
    std::uint32_t filled = 0;
    for (std::uint32_t& size : bucket) filled = size += filled;  // now each names its end
    entries.resize(filled);
    for (std::size_t n = boxes.size(); n-- > 0;)
        every_bucket(boxes[n], box_group[n], [&](std::uint32_t& end) { entries[--end] = boxes[n]; });
}

void Contacts::find_in_cell(std::span<Instance* const> everyone, int column, int row) {
    const std::uint32_t* begins = bucket.data() + (row * columns + column) * groups;
    if (begins[0] == begins[groups]) return;
    for (std::size_t a = 0; a < groups; a++) {
        if (begins[a] == begins[a + 1]) continue;
        for (std::uint16_t b : meets[a])
            for (std::uint32_t i = begins[a]; i < begins[a + 1]; i++)
                for (std::uint32_t j = a == b ? i + 1 : begins[b]; j < begins[b + 1]; j++) {
                    const Entry &one = entries[i], &two = entries[j];
                    if (one.left > two.right || two.left > one.right || one.top > two.bottom ||
                        two.top > one.bottom)
                        continue;
                    // Two large shapes share several cells: the one where their common part begins counts.
                    if (cell_at(std::max(one.left, two.left), columns) == column &&
                        cell_at(std::max(one.top, two.top), rows) == row)
                        note(everyone, one.who, two.who);
                }
    }
}

void Contacts::note(std::span<Instance* const> everyone, std::uint32_t a, std::uint32_t b) {
    const Instance &one = *everyone[a], &two = *everyone[b];
    if (!overlap(one, two)) return;
    auto meeting = static_cast<std::uint32_t>(PP_before.size());
    PP_before.push_back(std::numeric_limits<double>::quiet_NaN());
    if (one.species->meeting(*two.species)) pairs.push_back({a, {b, meeting}});
    if (two.species->meeting(*one.species)) pairs.push_back({b, {a, meeting}});
}
