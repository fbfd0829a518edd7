// All objects of a kind, in order of creation. A loop over them may create and destroy as it likes:
// it meets those that stood there when it began and are still alive.
#pragma once
#include "runtime/instance.h"

#include <vector>

struct MemberList {
    std::vector<Instance*> entries;  // with gaps until the frame ends
    int living = 0;
    bool gaps = false, shuffled = false;
};

class Members {
public:
    class Iterator {
    public:
        Iterator(const MemberList& list, std::size_t place, std::size_t end) : list(&list), place(place), end(end) {
            skip();
        }
        Instance& operator*() const { return *list->entries[place]; }
        Iterator& operator++() {
            place++;
            skip();
            return *this;
        }
        bool operator!=(const Iterator& other) const { return place != other.place; }

    private:
        void skip() {
            while (place < end && !(list->entries[place] && list->entries[place]->alive)) place++;
        }
        const MemberList* list;
        std::size_t place, end;
    };

    explicit Members(const MemberList& list) : list(&list), size(list.entries.size()) {}
    Iterator begin() const { return {*list, 0, size}; }
    Iterator end() const { return {*list, size, size}; }

private:
    const MemberList* list;
    std::size_t size;
};
