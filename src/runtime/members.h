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
        return std::partition_point(entries.begin(), entries.end(), [=](auto& it) { return it.id <= id; }) -
               entries.begin();
    }
    bool has(const Instance& it) const {
        const std::size_t place = place_after(it.id);
        return place > 0 && entries[place - 1].id == it.id;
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
    template <class IsDead>
    void bury(Id oldest_dead, IsDead is_dead) {
        bereft = false;
        shifts++;
        auto kept = entries.begin() + place_after(oldest_dead - 1);
        for (const Entry entry : std::span(kept, entries.end())) {
            *kept = entry;
            kept += !is_dead(entry.id);
        }
        entries.erase(kept, entries.end());
    }
};

class Members {
public:
    struct End {};
    class Iterator {
    public:
        Iterator(const MemberList& list, Id last) : list(&list), last(last), shifts(list.shifts) {
            skip_the_dead();
        }
        Instance& operator*() const { return *here.it; }
        Iterator& operator++() {
            place = shifts == list->shifts ? place + 1 : list->place_after(here.id);
            shifts = list->shifts;
            if (place + ahead < list->entries.size()) send_for(*list->entries[place + ahead].it);
            skip_the_dead();
            return *this;
        }
        bool operator!=(End) const { return here.id <= last; }

    private:
        static constexpr std::size_t ahead = 8;
        void skip_the_dead() {
            for (; place < list->entries.size(); place++)
                if (here = list->entries[place]; here.it->alive) return;
            here.id = ~nobody;
        }
        const MemberList* list;
        std::size_t place = 0;
        MemberList::Entry here{};
        Id last;
        int shifts;
    };

    explicit Members(const MemberList& list) : Members(list, list.youngest()) {}
    Members(const MemberList& list, Id last) : list(&list), last(last) {}
    Iterator begin() const { return {*list, last}; }
    End end() const { return {}; }

private:
    const MemberList* list;
    Id last;
};
