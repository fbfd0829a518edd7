// Who stands near a place. A full field asks this hundreds of times a frame, so the objects of a kind are
// sorted into squares when somebody first asks, once before things move in a frame and once after; answers go
// by where they stood at that moment.
#pragma once
#include "runtime/cells.h"
#include "runtime/members.h"

#include <cstdint>

// The objects of one kind, by the square they stand in.
class Squares {
public:
    void sort(const MemberList&);
    // Those whose centre lies within the circle, also if they were born since, in order of creation.
    void find(const MemberList&, Point centre, double radius, std::vector<Instance*>& found);
    // Whether one of those passes the test; it asks in any order, and stops at the first.
    template <class Test>
    bool any(const MemberList& list, Point centre, double radius, Test test) const {
        auto passes = [&](std::size_t place, bool within) {
            return within && list.entries[place].it->alive && test(*list.entries[place].it);
        };
        return visit(list, centre, radius, passes);
    }
    bool fits(const MemberList& list) const {
        return list.shifts == shifts && list.entries.size() < 2 * known + 32;
    }

    double widest = 0;  // how far a shape can reach from its centre
    std::uint64_t sorted_at = 0;

private:
    struct Spot {
        double x, y;
        std::uint32_t place;  // among the entries
    };
    std::size_t square(double x, double y) const;

    template <class Visit>
    bool visit(const MemberList& list, Point centre, double radius, Visit is_the_last) const {
        auto within = [&](double x, double y) {
            double dx = x - centre.x, dy = y - centre.y;
            return dx * dx + dy * dy <= radius * radius;
        };
        int first = cell(centre.x - radius - left, columns), last = cell(centre.x + radius - left, columns);
        int bottom = cell(centre.y + radius - top, rows);
        for (int row = cell(centre.y - radius - top, rows); row <= bottom; row++)
            for (std::uint32_t n = begins[row * columns + first]; n < begins[row * columns + last + 1]; n++)
                if (is_the_last(spots[n].place, within(spots[n].x, spots[n].y))) return true;
        for (std::size_t place = known; place < list.entries.size(); place++)
            if (is_the_last(place, within(list.entries[place].it->x, list.entries[place].it->y))) return true;
        return false;
    }

    double left = 0, top = 0;
    int columns = 1, rows = 1;
    std::size_t known = 0;
    int shifts = -1;
    std::vector<std::uint32_t> begins;  // by square
    std::vector<Spot> spots;
    std::vector<std::uint64_t> marked;  // a bit for each entry brings the found back into their order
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
