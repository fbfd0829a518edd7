// Who stands near a place. A full field asks this hundreds of times a frame, so the objects of a kind are
// sorted into squares when somebody first asks, once before things move in a frame and once after; answers go
// by where they stood at that moment.
#pragma once
#include "runtime/members.h"
#include "runtime/sorter.h"

#include <cstdint>

// The objects of one kind, by the square they stand in.
class Squares {
public:
    void sort(const MemberList&);
    // Those whose centre lies within the circle, also if they were born since, in order of creation.
    void find(const MemberList&, Point centre, double radius, std::vector<Instance*>& found);
    // The same in any order.
    void gather(const MemberList&, Point centre, double radius, std::vector<Instance*>& found);
    // Whether one of those passes the test; it asks in any order, and stops at the first.
    template <class Test>
    bool any(const MemberList& list, Point centre, double radius, Test test) const {
        auto passes = [&](const Spot& spot, bool within) {
            return within && spot.it->alive && test(*spot.it);
        };
        return visit(list, centre, radius, passes);
    }
    template <class Test>
    Instance* oldest(const MemberList& list, Point centre, double radius, Test test) const {
        constexpr std::size_t few = 128;  // so many are asked by age: one of the first often passes
        const Circle circle{centre, radius};
        std::size_t place = list.entries.size();
        auto passes = [&](const Spot& spot, bool within) {
            if (spot.place < place && within && spot.it->alive && test(*spot.it)) place = spot.place;
            return place == spot.place;
        };
        if (known <= few)
            any_among(unsorted, circle, passes);
        else
            any_in_squares(circle,
                           [&](const Spot& spot, bool within) { return passes(spot, within), false; });
        if (place == list.entries.size()) any_newborn(list, circle, passes);
        return place < list.entries.size() ? list.entries[place].it : nullptr;
    }
    bool fits(const MemberList& list) const {
        return list.shifts == shifts && list.entries.size() < 2 * known + 32;
    }

    double widest = 0;  // how far a shape can reach from its centre
    std::uint64_t sorted_at = 0;

private:
    struct Spot {
        double x, y;
        Instance* it;
        std::uint32_t place;  // among the entries
        std::uint32_t square = 0;
    };

    // Which of a row of squares holds a place so far from its start. The last one at each end holds all
    // beyond.
    static int square(double from_start, int squares) {
        constexpr double size = 64;
        return from_start > 0 ? static_cast<int>(std::min(from_start / size, squares - 1.0)) : 0;
    }

    struct Circle {
        Point centre;
        double radius;
        bool holds(const Spot& spot) const {
            const double dx = spot.x - centre.x, dy = spot.y - centre.y;
            return dx * dx + dy * dy <= radius * radius;
        }
    };

    // These tell `is_the_last` of a spot, and whether it is within the circle, until it has had enough.
    template <class Visit>
    static bool any_among(std::span<const Spot> spots, Circle circle, Visit is_the_last) {
        for (const Spot& spot : spots)
            if (is_the_last(spot, circle.holds(spot))) return true;
        return false;
    }
    template <class Visit>
    bool any_in_squares(Circle circle, Visit is_the_last) const {
        const auto [centre, radius] = circle;
        const int first = square(centre.x - radius - left, columns),
                  last = square(centre.x + radius - left, columns),
                  bottom = square(centre.y + radius - top, rows);
        for (int row = square(centre.y - radius - top, rows); row <= bottom && first <= last; row++) {
            const std::uint32_t* begin = &begins[row * columns];
            if (any_among({spots.data() + begin[first], spots.data() + begin[last + 1]}, circle, is_the_last))
                return true;
        }
        return false;
    }
    template <class Visit>
    bool any_newborn(const MemberList& list, Circle circle, Visit is_the_last) const {
        for (std::uint32_t place = known, size = list.entries.size(); place < size; place++) {
            Instance* it = list.entries[place].it;
            if (const Spot spot{it->x, it->y, it, place}; is_the_last(spot, circle.holds(spot))) return true;
        }
        return false;
    }
    template <class Visit>
    bool visit(const MemberList& list, Point centre, double radius, Visit is_the_last) const {
        return any_in_squares({centre, radius}, is_the_last) ||
               any_newborn(list, {centre, radius}, is_the_last);
    }

    double left = 0, top = 0;
    int columns = 1, rows = 1;
    std::size_t known = 0;
    int shifts = -1;
    std::vector<std::uint32_t> begins;  // by square
    std::vector<Spot> unsorted, spots;
    std::vector<std::uint32_t> places;  // of the found
    std::vector<Instance*> gathered;
    Sorter sorter;
};

// What was found. Whoever dies during a loop over it is passed over.
class Nearby {
public:
    using Pool = std::vector<std::vector<Instance*>>;  // their memory serves the next question

    template <class Search>
    Nearby(Pool& pool, Search search) : pool(&pool) {
        if (!pool.empty()) {
            found = std::move(pool.back());
            pool.pop_back();
            found.clear();
        }
        search(found);
    }
    ~Nearby() { pool->push_back(std::move(found)); }
    Nearby(const Nearby&) = delete;

    struct End {};
    struct Iterator {
        std::vector<Instance*>::const_iterator next, end;
        Instance& operator*() const { return **next; }
        Iterator& operator++() {
            ++next;
            return skip_the_dead();
        }
        Iterator& skip_the_dead() {
            while (next != end && !(*next)->alive) ++next;
            return *this;
        }
        bool operator!=(End) const { return next != end; }
    };
    Iterator begin() const { return Iterator{found.begin(), found.end()}.skip_the_dead(); }
    End end() const { return {}; }

private:
    Pool* pool;
    std::vector<Instance*> found;
};
