// Lists of objects in order of creation, kept for every kind and group. A loop over one may create, destroy
// and change as it likes: it meets whoever still stands there when his turn comes, and nobody born since it
// began.
#pragma once
#include "runtime/instance.h"

#include <algorithm>
#include <span>
#include <vector>

struct MemberList {
    struct Entry {
        Id id;
        Instance* it;
    };
    std::vector<Entry> entries;  // the dead among them go when the frame ends
    int living = 0;
    int shifts = 0;  // how often entries came or went before the last one
    bool bereft = false;

    Id youngest() const { return entries.empty() ? nobody : entries.back().id; }
    std::size_t place_after(Id id) const {
        return std::ranges::upper_bound(entries, id, {}, &Entry::id) - entries.begin();
    }
    bool has(const Instance& it) const { return std::ranges::binary_search(entries, it.id, {}, &Entry::id); }
    // A large field does not fit into the processor's cache, so the first lines of a record are sent for
    // before its turn.
    void fetch_ahead_of(std::size_t place, int lines) const {
        constexpr std::size_t ahead = 8, line = 64;
        if (place + ahead >= entries.size()) return;
        const char* record = reinterpret_cast<const char*>(entries[place + ahead].it);
        for (int n = 0; n < lines; n++) __builtin_prefetch(record + n * line);
    }
    void add(Instance& it) {
        living++;
        if (youngest() < it.id) return entries.push_back({it.id, &it});
        entries.insert(entries.begin() + place_after(it.id), {it.id, &it});
        shifts++;
    }
    void remove(const Instance& it) {
        living--;
        entries.erase(entries.begin() + place_after(it.id) - 1);
        shifts++;
    }
    void clear() {
        entries.clear();
        living = 0;
        shifts++;
    }
    void bury(std::span<const Id> dead) {  // by age, as the entries are
        bereft = false;
        shifts++;
        std::erase_if(entries, [&](const Entry& entry) {
            while (!dead.empty() && dead.front() < entry.id) dead = dead.subspan(1);
            return !dead.empty() && dead.front() == entry.id;
        });
    }
};

// How far into each record a loop reads, in lines of the cache.
enum class Reach { place = 1, shape = 4, path = 5, damage = 7 };

class Members {
public:
    struct End {};
    class Iterator {
    public:
        Iterator(const MemberList& list, Id last, int lines)
            : list(&list), last(last), shifts(list.shifts), lines(lines) {
            skip_the_dead();
        }
        Instance& operator*() const { return *list->entries[place].it; }
        Iterator& operator++() {
            place = shifts == list->shifts ? place + 1 : list->place_after(here);
            shifts = list->shifts;
            skip_the_dead();
            list->fetch_ahead_of(place, lines);
            return *this;
        }
        bool operator!=(End) const { return here <= last; }

    private:
        void skip_the_dead() {
            while (place < list->entries.size() && !list->entries[place].it->alive) place++;
            here = place < list->entries.size() ? list->entries[place].id : ~nobody;
        }
        const MemberList* list;
        std::size_t place = 0;
        Id here = nobody, last;
        int shifts, lines;
    };

    explicit Members(const MemberList& list) : Members(list, list.youngest()) {}
    Members(const MemberList& list, Id last) : list(&list), last(last) {}
    Iterator begin() const { return {*list, last, lines}; }
    Members reading(Reach reach) const { return Members(*this, reach); }
    End end() const { return {}; }

private:
    Members(const Members& all, Reach reach)
        : list(all.list), last(all.last), lines(static_cast<int>(reach)) {}

    const MemberList* list;
    Id last;
    int lines = static_cast<int>(Reach::damage);
};
