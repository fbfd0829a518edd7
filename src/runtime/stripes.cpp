/*
 * Finds the boxes near a given one by combining bits instead of comparing boxes. The room is cut
 * both ways into stripes, 32 of them to a district, and each district keeps, for every edge and
 * stripe it knows, a row with one bit per member. After begin come the calls of add, then finish
 * lays out the rows, and only then can looks_for, take_out and close_to use them. Answers are
 * exact only to the stripe, so boxes that are found may still be a little apart.
 */
#include "runtime/stripes.h"

#include <cmath>
#include <utility>

namespace {

constexpr double stripe_width = 8;
constexpr unsigned in_a_district = 32;  // stripes
constexpr int rim = 3;  // so many more it knows on each side: a flonk finds all in the district of its middle
constexpr int known = in_a_district + 2 * rim;

int district_of(int stripe) { return std::max(0, stripe) / in_a_district; }

int districts_along(double length) { return std::max(1.0, std::ceil(length / stripe_width / in_a_district)); }

}  // namespace

void Stripes::begin(double width, double height, Sorts sorts) {
    columns = districts_along(width);
    rows = districts_along(height);
    this->sorts = sorts;
    covers.clear();
    findable.clear();
    districts.assign(columns * rows, {});
}

// The outermost stripes hold all that lies beyond them.
inline Stripes::Range Stripes::stripes_of(double from, double length, int districts) const {
    constexpr double slack = 0.01;  // boxes that just touch share a stripe, however their edges were rounded
    // Leaves room for the rim, so that the last stripe plus rim stays in the last district: with
    // one district the outermost is 28, and 28 + 3 = 31.
    const double outermost = districts * static_cast<int>(in_a_district) - 1 - rim;
    auto stripe = [&](double at) {
        return static_cast<int>(std::min(outermost, std::max(0.0, at / stripe_width)));
    };
    return {stripe(from - slack), stripe(from + length + slack)};
}

template <class Visit>
void Stripes::districts_near(const Cover& cover, Visit visit) const {
    const int first = district_of(cover.across.first - rim), last = district_of(cover.across.last + rim);
    for (int y = district_of(cover.down.first - rim); y <= district_of(cover.down.last + rim); y++)
        for (int x = first; x <= last; x++) visit(x, y);
}

// The place in covers is the number that the other methods take. A cover of sort none can look for
// others but enters no district, so it is never found.
void Stripes::add(const Box& box, int seeker, int sort) {
    Cover& cover = covers.emplace_back();
    cover.across = stripes_of(box.x, box.width, columns);
    cover.down = stripes_of(box.y, box.height, rows);
    cover.seeker = seeker;
    cover.sort = sort;
    if (sort == none) return;
    findable.push_back(covers.size() - 1);
    districts_near(cover, [&](int x, int y) { districts[y * columns + x].size++; });
}

// A stripe outside those the district knows counts as the nearest one it knows, which is enough
// for comparing inside this district.
inline std::size_t Stripes::edge_row(Edge edge, int stripe, int district) const {
    return row(edge * known + std::clamp<int>(stripe - district * in_a_district + rim, 0, known - 1));
}

std::size_t Stripes::members_row(int sort) const { return row(edges * known + sort); }

void Stripes::add_row(std::size_t from, std::size_t to) {
    Word* target = bits.data() + to;
    for (Word word : std::span(bits.data() + from, words)) *target++ |= word;
}

void Stripes::finish() {
    words = 0;
    for (District& it : districts) {
        // The size counted by add fixes the words, then starts again from 0 to deal out the bits.
        // 70 members take 2 words.
        it = {.size = 0, .first_word = static_cast<std::uint32_t>(words), .words = (it.size + 63) / 64};
        words += it.words;
    }
    bits.clear();
    bits.resize(sought_row(sorts.seeking));  // which, unlike `assign`, leaves room to grow
    // Bits past the last member are set too, but stay clear in the rows they are combined with.
    still_in.assign(words, ~Word{0});
    numbers.resize(64 * words);

    for (std::uint32_t number : findable) {
        const Cover cover = covers[number];
        districts_near(cover, [&](int x, int y) {
            District& district = districts[y * columns + x];
            const std::size_t bit = 64 * district.first_word + district.size++;
            numbers[bit] = number;
            for (std::size_t row : {edge_row(left, cover.across.first, x),
                                    edge_row(right, cover.across.last, x), edge_row(top, cover.down.first, y),
                                    edge_row(bottom, cover.down.last, y), members_row(cover.sort)})
                bits[row + bit / 64] |= Word{1} << bit % 64;
        });
    }
    // Afterwards row n of left and top holds all that begin at or before its stripe, and row n of
    // right and bottom all that end at or after it. The loops run in opposite directions so that
    // each row is complete before it is passed on.
    for (Edge edge : {left, top})
        for (int n = 1; n < known; n++) add_row(row(edge * known + n - 1), row(edge * known + n));
    for (Edge edge : {right, bottom})
        for (int n = known - 1; n > 0; n--) add_row(row(edge * known + n), row(edge * known + n - 1));
}

// Sorts add up over several calls; a seeker without any finds nothing.
void Stripes::looks_for(int seeker, int sort) { add_row(members_row(sort), sought_row(seeker)); }

void Stripes::take_out(std::uint32_t number) {
    if (std::exchange(covers[number].taken_out, true)) return;
    districts_near(covers[number], [&](int x, int y) {
        const District& district = districts[y * columns + x];
        const auto first = numbers.begin() + 64 * district.first_word;
        // Numbers were dealt out in ascending order, so they can be searched by halving. The
        // number must be one that add made findable.
        const std::size_t bit = std::lower_bound(first, first + district.size, number) - numbers.begin();
        still_in[bit / 64] &= ~(Word{1} << bit % 64);
    });
}

// It asks the fewest districts that together know all its stripes.
std::size_t Stripes::close_to(std::uint32_t number, std::uint32_t* found) {
    // Up to 7 stripes ask one district, that of their middle: 28 to 34 ask only district 0, which
    // knows up to 34, while 28 to 35 ask districts 0 and 1.
    auto asked = [](Range stripes) {
        const int middle = (stripes.first + stripes.last) >> 1;
        return Range{district_of(std::min(stripes.first + rim, middle)),
                     district_of(std::max(stripes.last - rim, middle))};
    };
    const Cover cover = covers[number];
    const Range across = asked(cover.across), down = asked(cover.down);
    const Word *all = bits.data(), *sought = all + sought_row(cover.seeker);
    std::uint32_t* end = found;
    for (int y = down.first; y <= down.last; y++)
        for (int x = across.first; x <= across.last; x++) {
            const Word *begun = all + edge_row(left, cover.across.last, x),
                       *not_ended = all + edge_row(right, cover.across.first, x),
                       *above = all + edge_row(top, cover.down.last, y),
                       *below = all + edge_row(bottom, cover.down.first, y);
            const District district = districts[y * columns + x];
            for (std::size_t n = district.first_word; n < district.first_word + district.words; n++)
                for (Word word = still_in[n] & sought[n] & begun[n] & not_ended[n] & above[n] & below[n];
                     word; word &= word - 1)
                    *end++ = numbers[64 * n + std::countr_zero(word)];
        }
    // One district yields its numbers ascending and once each. Several may repeat a number, so
    // found needs room for the repeats too.
    const bool one_district = across.first == across.last && down.first == down.last;
    return one_district ? end - found : sorter.once_each_in_order({found, end}, covers.size()).size();
}
