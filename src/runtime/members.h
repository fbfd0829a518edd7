// All objects of a kind, in order of creation. A loop over them may create, destroy and change as it likes:
// it meets whoever still stands there when his turn comes, and nobody born since it began.
#pragma once
#include "runtime/instance.h"

#include <algorithm>
#include <vector>

struct MemberList {
    std::vector<Instance*> entries;  // the dead among them go when the frame ends
    int living = 0;
    int shifts = 0;  // how often entries came or went before the last one
    bool untidy = false;

    std::size_t place_after(Id id) const {
        return std::ranges::upper_bound(entries, id, {}, &Instance::id) - entries.begin();
    }
};

class Members {
public:
    struct End {};
    class Iterator {
    public:
        explicit Iterator(const MemberList& list)
            : list(&list),
              last(list.entries.empty() ? nobody : list.entries.back()->id),
              shifts(list.shifts) {
            skip_the_dead();
        }
        Instance& operator*() const { return *list->entries[place]; }
        Iterator& operator++() {
            place = shifts == list->shifts ? place + 1 : list->place_after(here);
            shifts = list->shifts;
            skip_the_dead();
            return *this;
        }
        bool operator!=(End) const { return here <= last; }

    private:
        void skip_the_dead() {
            while (place < list->entries.size() && !list->entries[place]->alive) place++;
            here = place < list->entries.size() ? list->entries[place]->id : ~nobody;
        }
        const MemberList* list;
        std::size_t place = 0;
        Id here = nobody, last;
        int shifts;
    };

    explicit Members(const MemberList& list) : list(&list) {}
    Iterator begin() const { return Iterator(*list); }
    End end() const { return {}; }

private:
    const MemberList* list;
};
