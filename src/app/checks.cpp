#include "app/checks.h"

#include "app/art.h"
#include "bosses/boss.h"
#include "career/formats.h"
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "modes/standard_waves.h"
#include "screens/offer.h"
#include "senders/outings.h"
#include "spawner/spawner.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <algorithm>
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
        if (std::ranges::count(all, fault.what()) == 0) all.push_back(fault.what());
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

void need_texts_of_kinds(Faults& all) {
    for (const FamilyRow& family : families)
        for (const char* part : {"", "_desc", "_short"})
            need_text(all, family.tower, std::string("tower_") + family.text + part);
    for (const Kind* kind : Kind::all()) {
        if (const BossRow* boss = own_row<BossRow>(*kind); boss && boss->title)
            need_text(all, kind->name, boss->title);
        const TowerRow* tier = own_row<TowerRow>(*kind);
        if (!tier || tier->price <= 0 || tier->place.line > 0) continue;
        const Place& it = tier->place;
        need_text(all, kind->name, upgrade_key(it.family, it.side(), it.tier, it.special()));
    }
}

void need_texts_of_menus(Faults& all) {
    auto need_card = [&](const std::string& owner, const std::string& text) {
        for (const char* part : {"", "_rule"}) need_text(all, owner, text + part);
    };
    for (const Mode& it : modes()) need_card(it.sender.name, it.text);
    for (const BossCard& it : boss_cards())
        need_card("The card of track " + std::to_string(it.track), it.text);
    for (const Outing::Sort sort : outing_sorts)
        for (const Outing* it : outings(sort)) need_card(it->choice.sent_by->name, it->text);
}

// Somebody who has won it all.
Career veteran() {
    constexpr double highest_tier = 5, all_steps = 4;
    Career it;
    it.bounty.values.fill(highest_tier);
    it.specialmission.values.fill(all_steps);
    it.challenge.values.fill(1);
    it.time_challenge.values.fill(1);
    for (auto& paths : it.counters) paths.fill(special_gate(first_special_tier));
    return it;
}

// What the career remembers of a run has to pay, and has to come back from its file.
void ask_card(Faults& all, const OfferedRun& run, const Career& stored) {
    const Outing& card = *run.card;
    if (card.won && card.reward.QV + card.reward.monkeymoney <= 0) all.push_back(run.name + " pays nothing");
    try {
        if (card.won && !card.won(stored))
            all.push_back("The career's file forgets that " + run.name + " is won");
    } catch (const std::out_of_range&) {
        all.push_back("The career has no room for the record of " + run.name);
    }
}

void ask_runs(Faults& all) {
    const Career stored = bettersave.read(bettersave.write(veteran())).career;
    for (const OfferedRun& run : offered_runs()) {
        if (!run.choice.sent_by || !find_row<SenderRow>(*run.choice.sent_by))
            all.push_back(run.name + " has no sender");
        if (run.card) ask_card(all, run, stored);
    }
    for (const BossCard& card : boss_cards())
        if (const Encounter* here = encounter_on(card.track);
            here && tiers_of(*here) > std::ssize(card.tiers))
            all.push_back(std::string(here->sender) + std::to_string(card.tiers.size() + 1) + " has no card");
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
    add(all, layer_faults());
    try_to(all, [&] { need_texts_of_kinds(all); });
    try_to(all, [&] { need_texts_of_menus(all); });
    try_to(all, [&] { ask_runs(all); });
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
