// Keeps what was made, as far as its room goes. What has not been asked for the longest time goes first.
#pragma once
#include <list>
#include <unordered_map>

template <class Key, class Value, class Hash = std::hash<Key>>
class Cache {
public:
    explicit Cache(long room) : room(room) {}  // in what the values' `size()` counts

    // What it returns lasts until the next call.
    template <class Make>
    const Value& get(const Key& key, Make make) {
        if (auto found = places.find(key); found != places.end()) {
            entries.splice(entries.begin(), entries, found->second);
            return entries.front().value;
        }
        entries.push_front({key, make()});
        places.emplace(key, entries.begin());
        held += entries.front().value.size() + upkeep;
        for (; held > room && entries.size() > 1; entries.pop_back()) {
            held -= entries.back().value.size() + upkeep;
            places.erase(entries.back().key);
        }
        return entries.front().value;
    }

    void clear() { *this = Cache(room); }

private:
    static constexpr long upkeep = 100;  // what an entry takes besides its value

    struct Entry {
        Key key;
        Value value;
    };
    long room, held = 0;
    std::list<Entry> entries;  // the latest first
    std::unordered_map<Key, typename std::list<Entry>::iterator, Hash> places;
};
