// The shots that have been counted against a flonk. A blimp may know thousands and leave hundreds of
// descendants, so a copy shares what was known before it.
#pragma once
#include <algorithm>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

using Id = std::uint64_t;  // never used twice; a later object has the larger one

class HitList {
public:
    HitList() = default;
    HitList(const HitList& other) { *this = other; }
    HitList(HitList&&) = default;
    HitList& operator=(HitList&&) = default;
    HitList& operator=(const HitList& other) {
        if (other.newest.size() > usual)
            other.older = std::make_shared<const Older>(Older{std::exchange(other.newest, {}), other.older});
        newest = other.newest;
        older = other.older;
        return *this;
    }

    bool has(Id shot) const {
        if (is_among(newest, shot)) return true;
        for (const Older* part = older.get(); part; part = part->older.get())
            if (is_among(part->shots, shot)) return true;
        return false;
    }

    // It forgets shots that are gone instead of growing: their ids never come again.
    template <class IsGone>
    void add(Id shot, IsGone is_gone) {
        if (newest.size() == newest.capacity()) {
            std::erase_if(newest, is_gone);
            newest.reserve(2 * newest.size() + 8);
            if (older && !older->older && std::all_of(older->shots.begin(), older->shots.end(), is_gone))
                older.reset();
        }
        newest.insert(std::upper_bound(newest.begin(), newest.end(), shot), shot);
    }

    // The memory of a usual list serves its next life.
    void clear() {
        if (newest.capacity() > usual) newest = std::vector<Id>();
        newest.clear();
        older.reset();
    }

private:
    static constexpr std::size_t usual = 64;
    // Which half it is in is too even a chance to be worth a branch.
    static bool is_among(const std::vector<Id>& shots, Id shot) {
        if (shots.empty() || shot > shots.back()) return false;
        const Id* first = shots.data();
        for (std::size_t left = shots.size(); left > 1; left -= left / 2)
            first += first[left / 2] <= shot ? left / 2 : 0;
        return *first == shot;
    }
    struct Older {
        std::vector<Id> shots;
        std::shared_ptr<const Older> older;
    };
    mutable std::vector<Id> newest;  // by age
    mutable std::shared_ptr<const Older> older;
};
