#include "app/checks.h"

#include "app/art.h"
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "modes/standard_waves.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <set>
#include <stdexcept>

namespace {

void add(Faults& all, const Faults& more) { all.insert(all.end(), more.begin(), more.end()); }

// What is read at its first use, and throws then.
template <class Read>
void try_to(Faults& all, Read read) {
    try {
        read();
    } catch (const std::exception& fault) {
        all.push_back(fault.what());
    }
}

Faults namesakes() {
    Faults all;
    std::set<std::string_view> names;
    for (const Kind* kind : Kind::all())
        if (!names.insert(kind->name).second)
            all.push_back(std::string("Two kinds are called ") + kind->name);
    return all;
}

// A translation may lack a text, English may not.
void need_text(Faults& all, const std::string& owner, const std::string& key) {
    if (!has_text("en", key)) all.push_back(owner + " needs the text \"" + key + "\" in assets/texts/en");
}

Faults missing_texts() {
    Faults all;
    for (const FamilyRow& family : families)
        for (const char* part : {"", "_desc", "_short"})
            need_text(all, family.tower, std::string("tower_") + family.text + part);
    for (const Kind* kind : Kind::all())
        if (const TowerRow* tier = own_row<TowerRow>(*kind);
            tier && tier->price > 0 && tier->place.line == 0) {
            const Place& it = tier->place;
            need_text(all, kind->name, upgrade_key(it.family, it.side(), it.tier, it.special()));
        }
    return all;
}

Faults missing_towers() {
    Faults all;
    for (const FamilyRow& family : families)
        if (const Kind* first = kind_named(family.tower); !first || !own_row<TowerRow>(*first))
            all.push_back(std::string("The family ") + family.prefix + " begins with " + family.tower +
                          ", but no tower is called that");
    return all;
}

}  // namespace

Faults faults_in_rows() {
    Faults all = namesakes();
    add(all, missing_towers());
    add(all, tower_faults());
    try_to(all, [&] { add(all, missing_texts()); });
    try_to(all, standard_waves);
    try_to(all, tracks);
    return all;
}

Faults faults_in_pictures() {
    Faults all;
    for (const std::string& fault : game_art().faults()) all.push_back("assets/art/" + fault);
    for (const Sprite* sprite : Sprite::all()) {
        const int frames = game_art().frames(sprite->name);
        if (frames < sprite->frames)
            all.push_back(std::string(sprite->name) + (frames ? " has too few frames" : " has no picture"));
    }
    return all;
}

void insist(const Faults& faults) {
    std::string told;
    for (const std::string& fault : faults) told += (told.empty() ? "" : "\n") + fault;
    if (!told.empty()) throw std::runtime_error(told);
}
