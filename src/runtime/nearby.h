// Who stands near a place. A full field asks this hundreds of times a frame, so the objects of a kind are
// put into squares when somebody first asks, once before things move in a frame and once after; answers go by
// where they stood at that moment.
#pragma once
#include "runtime/members.h"
#include "runtime/squares.h"

#include <cstdint>

class Crowd {
public:
    void survey(const MemberList&, double width, double height);
    bool fits(const MemberList& list) const {
        return list.shifts == shifts && list.entries.size() < 2 * known + 32;
    }
    // Whether somebody whose centre lies within the circle passes the test, also if he was born since. It
    // asks in any order, and stops at the first.
    template <class Test>
    bool any(const MemberList& list, Point centre, double radius, Test test) const {
        return look(list, centre, radius,
                    [&](Instance& it, bool within) { return within && it.alive && test(it); });
    }
    // Writes all of them down. Whether one is within is too even a chance to be worth a branch.
    void gather(const MemberList& list, Point centre, double radius, std::vector<Instance*>& found) {
        if (gathered.size() <= list.entries.size()) gathered.resize(2 * list.entries.size() + 1);
        auto end = gathered.begin();
        look(list, centre, radius, [&](Instance& it, bool within) {
            *end = &it;
            end += within;
            return false;
        });
        found.assign(gathered.begin(), end);
    }

    double widest = 0;  // how far a shape can reach from its centre
    std::uint64_t surveyed_at = 0;

private:
    struct Spot {
        double x, y;
        Instance* it;
    };
    template <class IsEnough>
    bool look(const MemberList& list, Point centre, double radius, IsEnough is_enough) const {
        auto ask = [&](const Spot& spot) {
            const double dx = spot.x - centre.x, dy = spot.y - centre.y;
            return is_enough(*spot.it, dx * dx + dy * dy <= radius * radius);
        };
        return squares.any({centre.x - radius, centre.y - radius, 2 * radius, 2 * radius}, ask) ||
               std::any_of(list.entries.begin() + known, list.entries.end(), [&](const auto& entry) {
                   return ask({entry.it->x, entry.it->y, entry.it});
               });
    }

    Squares<Spot> squares;
    std::vector<Instance*> gathered;
    std::size_t known = 0;
    int shifts = -1;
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
