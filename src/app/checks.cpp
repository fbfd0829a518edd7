/*
 * Asks the tables of the game whether they fit together, and gathers what does not as sentences in
 * one list. Small questions each go through the rows of one subject and add to that list, so one
 * start can show many faults at once. An exception thrown by a question becomes a sentence too.
 * The pictures are asked separately, and `insist` turns a list that is not empty into one
 * exception.
 */
#include "app/checks.h"

#include "app/art.h"
#include "bosses/boss.h"
#include "career/formats.h"
#include "career/shop.h"
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "challenges/outings.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "modes/sandbox_calls.h"
#include "modes/standard_waves.h"
#include "screens/offer.h"
#include "screens/track_facts.h"
#include "senders/boss_sender.h"
#include "senders/outings.h"
#include "spawner/spawner.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <algorithm>
#include <map>
#include <set>
#include <stdexcept>

namespace {

// Keeps the order in which faults were found and drops repeats. Several questions may stumble over
// the same broken table and would otherwise tell the same message again.
void tell(Faults& all, const std::string& fault) {
    if (std::ranges::count(all, fault) == 0) all.push_back(fault);
}

void add(Faults& all, const Faults& more) {
    for (const std::string& fault : more) tell(all, fault);
}

// What is read at its first use, and throws then.
template <class Read>
void try_to(Faults& all, Read read) {
    // A throw ends just this question. What it told before stays in the list, and the caller goes
    // on with the next one.
    try {
        read();
    } catch (const std::exception& fault) {
        tell(all, fault.what());
    }
}

void ask_names(Faults& all) {
    std::set<std::string_view> names;
    // `insert` says in `second` whether the name was new, so the first kind of a name passes and a
    // later one is told.
    for (const Kind* kind : Kind::all())
        if (!names.insert(kind->name).second) tell(all, std::string("Two kinds are called ") + kind->name);
}

// A translation may lack a text, English may not.
void need_text(Faults& all, const std::string& owner, const std::string& key) {
    if (!has_text("en", key)) tell(all, owner + " needs the text \"" + key + "\" in assets/texts/en");
}

// Builds the keys from the rows, so a new family, boss or tier is asked for without a change here.
// A family "x" needs tower_x, tower_x_desc and tower_x_short.
void need_texts_of_kinds(Faults& all) {
    for (const FamilyRow& family : families)
        for (const char* part : {"", "_desc", "_short"})
            need_text(all, family.tower, std::string("tower_") + family.text + part);
    for (const Kind* kind : Kind::all()) {
        if (const BossRow* boss = own_row<BossRow>(*kind); boss && boss->title)
            need_text(all, kind->name, boss->title);
        const TowerRow* tier = own_row<TowerRow>(*kind);
        // Rows without a price, and those on a line above 0, are not asked for an upgrade text.
        if (!tier || tier->price <= 0 || tier->place.line > 0) continue;
        const Place& it = tier->place;
        need_text(all, kind->name, upgrade_key(it.family, it.side(), it.tier, it.special()));
    }
}

void need_texts_of_newcomers(Faults& all) {
    // A wave may have no card, so null is passed over. The waves count from 1, and the last one is
    // included.
    for (const Kind* kind : Kind::all())
        if (const SenderRow* row = own_row<SenderRow>(*kind); row && row->card)
            for (int wave = 1; wave <= row->last_wave; wave++)
                if (const Card* card = row->card(wave))
                    for (const char* part : {"", "_desc"})
                        need_text(all, "The newcomer of wave " + std::to_string(wave),
                                  std::string(card->text) + part);
}

void need_texts_of_wares(Faults& all) {
    for (const Ware& it : wares({}))
        if (it.sort != Ware::tier)
            for (const char* part : {"", "_desc"}) need_text(all, "The career's shop", it.key + part);
}

// A card needs two texts, its own key and the same key with _rule. Modes, bosses and outings share
// this.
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
    // Its values are set high so that, once written and read back, a card's `won` should say yes.
    // If one says no, its record was lost on the way.
    constexpr double highest = 99;  // tier of a boss, and step of a mission
    Career it;
    it.bounty.values.fill(highest);
    it.specialmission.values.fill(highest);
    it.challenge.values.fill(1);
    it.time_challenge.values.fill(1);
    for (auto& paths : it.counters) paths.fill(special_gate(first_special_tier));
    return it;
}

// By its waves, or by the end of a boss.
bool can_be_won(const Kind& sender) {
    // The sender must have a SenderRow, since the result is used without a check. `ask_runs` makes
    // sure of that before it calls `ask_card`.
    const SenderRow& row = *find_row<SenderRow>(sender);
    // If there is a plan it alone decides, by whether it holds a boss, a special or a worm. The
    // sender's own `won` and bosses then do not count.
    if (const Plan* plan = find_row<Plan>(sender))
        return plan->bosses.size() + plan->specials.size() + plan->worms.size() > 0;
    return row.won || !row.bosses.empty();
}

// What the career remembers of a run can be won, has to pay, and has to come back from its file.
void ask_card(Faults& all, const OfferedRun& run, const Career& stored) {
    const Outing& card = *run.card;
    // Without `won` there is no record, so neither the reward nor the file matters. The run must
    // have a card here, which the caller has checked.
    if (!card.won) return;
    if (!can_be_won(*run.choice.sent_by))
        tell(all,
             run.name + " cannot be won: " + run.choice.sent_by->name + " brings no boss, and has no `won`");
    // Either of the two currencies is enough. The sentence points to the place where the reward
    // has to be entered.
    if (card.reward.QV + card.reward.monkeymoney <= 0)
        tell(all, run.name + " pays nothing: " + (card.pays ? "career/rewards.cpp" : "its card") +
                      " has no reward for it");
    // Caught here and not left to `try_to`, so that the sentence can name the run and the runs
    // after it are still asked.
    try {
        if (!card.won(stored)) tell(all, "The career's file forgets that " + run.name + " is won");
    } catch (const std::out_of_range&) {
        tell(all, "core/career.h has no room for the record of " + run.name);
    }
}

void ask_runs(Faults& all) {
    if (!Tracks::has(std::ssize(tracks())))
        tell(all, "core/career.h has no room for the records of so many tracks");
    // An empty career will do, as the number of tracks in the grade is wanted and not how many are
    // mastered.
    for (int grade = 1; grade <= grades; grade++)
        if (mastered({}, grade).of > most_of_a_grade)
            tell(all, "The menus have no room for so many tracks of grade " + std::to_string(grade));
    // Once through the file's writer and reader, so that a field missing from either shows as a
    // forgotten win. One reading serves for all runs.
    const Career stored = bettersave.read(bettersave.write(veteran())).career;
    std::set<const Kind*> offered;
    for (const OfferedRun& run : offered_runs()) {
        offered.insert(run.choice.sent_by);
        // The order matters: a run without a sender or its row is told and goes no further,
        // because `ask_card` uses both unchecked. A run without a card is merely not asked about
        // winning.
        if (!run.choice.sent_by || !find_row<SenderRow>(*run.choice.sent_by))
            tell(all, run.name + " has no sender");
        else if (run.card)
            ask_card(all, run, stored);
        if (std::ranges::count(tracks(), run.choice.track, &Track::number) == 0)
            tell(all, run.name + " needs track " + std::to_string(static_cast<int>(run.choice.track)) +
                          ", and there is none");
    }
    // The other direction: from the senders back to the runs. Those whose outset carries on are
    // excused from having a card.
    for (const Kind* kind : Kind::all())
        if (const SenderRow* row = own_row<SenderRow>(*kind);
            row && !row->outset.carries_on && !offered.contains(kind))
            tell(all, std::string(kind->name) + " has no card, so nobody can choose it");
}

// First gathers the bosses that have a title, then looks for one that decides each tier on the
// cards. A card with three tiers asks for 1, 2 and 3 separately, and the same boss may answer for
// several.
void ask_bosses(Faults& all) {
    std::vector<const BossRow*> bosses;
    for (const Kind* kind : Kind::all())
        if (const BossRow* it = own_row<BossRow>(*kind); it && it->title) {
            bosses.push_back(it);
            if (it->hitpoints <= 0) tell(all, std::string(kind->name) + " has no hit points");
        }
    // Both must hold for the same boss: the right family, and a say in this tier.
    auto is_decided = [&](Boss family, int tier) {
        return std::ranges::any_of(
            bosses, [&](const BossRow* it) { return it->family == family && decides_tier(*it, tier); });
    };
    // A card whose track has no encounter is passed over, since there is no family to look for.
    for (const BossCard& card : boss_cards())
        if (const Encounter* here = encounter_on(card.track))
            for (int tier = 1; tier <= std::ssize(card.tiers); tier++)
                if (!is_decided(here->boss, tier))
                    tell(all, std::string(sender_of(*here, tier)->name) +
                                  " cannot be won: no boss of its family has a `Defeat` that decides tier " +
                                  std::to_string(tier));
}

// A challenge without a record is played for its prize alone, and may have the number of another.
void ask_challenges(Faults& all) {
    std::map<int, int> records;
    for (const Outing& it : challenge_outings()) {
        const SenderRow* sender = find_row<SenderRow>(*it.choice.sent_by);
        if (!sender) continue;
        const int number = static_cast<int>(sender->outset.challenge);
        // Adding 0 still makes the entry. A numbered challenge whose cards keep no record
        // therefore stands at 0 and is told below, while one card with a record and one without
        // make 1, which is right.
        records[number] += it.won ? 1 : 0;
        if (it.won && (number == 0 || !sender->reward))
            tell(all, it.text + " keeps a record, so " + it.choice.sent_by->name +
                          " needs a `reward`, and a `challenge` number in its outset");
    }
    // Number 0 stands for no number, so any count of cards may share it.
    for (const auto& [number, cards] : records)
        if (number > 0 && cards != 1)
            tell(all, "The record of challenge " + std::to_string(number) + " is kept by " +
                          std::to_string(cards) + " cards of challenges/outings.cpp, not by one");
}

// Gathers the kinds that the pages can call, then looks for heavy ones that are not among them.
// Codes without a layer row are ignored.
void ask_sandbox(Faults& all) {
    std::set<const Kind*> callable;
    for (const CallPage& page : call_pages())
        for (const Call& it : page)
            if (const LayerRow* row = layer_row(it.code)) callable.insert(row->kind);
    for (const LayerRow& it : heavy_rows())
        if (!callable.contains(it.kind))
            tell(all, std::string(it.kind->name) + " is on no page of modes/sandbox_calls.cpp");
}

void ask_families(Faults& all) {
    // The name has to be found before its row is asked for; `||` stops at a missing kind.
    for (const FamilyRow& family : families)
        if (const Kind* first = kind_named(family.tower); !first || !own_row<TowerRow>(*first))
            tell(all, std::string("The family ") + family.prefix + " begins with " + family.tower +
                          ", but no tower is called that");
}

}  // namespace

Faults faults_in_rows() {
    Faults all = tower_faults();
    add(all, layer_faults());
    // Each question gets its own `try_to`, so a broken table silences no more than the rest of one
    // question.
    for (auto ask : {ask_names, ask_families, need_texts_of_kinds, need_texts_of_wares, need_texts_of_menus,
                     need_texts_of_newcomers, ask_runs, ask_bosses, ask_challenges, ask_sandbox})
        try_to(all, [&] { ask(all); });
    // Called just to have them read. If an earlier question met the same exception, `tell` keeps
    // the sentence single.
    try_to(all, standard_waves);
    try_to(all, tracks);
    return all;
}

Faults faults_in_pictures() {
    Faults all;
    for (const std::string& fault : game_art().faults()) all.push_back("assets/art/" + fault);
    for (const Sprite* sprite : Sprite::all()) {
        // No frames at all means that the picture is missing, fewer than the sprite wants that it
        // is unfinished: 3 of 4 are too few, 5 of 4 are fine.
        const int frames = game_art().frames(sprite->name);
        if (frames < sprite->frames)
            all.push_back(std::string(sprite->name) + (frames ? " has too few frames" : " has no picture") +
                          " in assets/art");
    }
    return all;
}

// One sentence to a line in a single exception, so the reader sees them together. An empty list
// passes silently.
void insist(const Faults& faults) {
    std::string told;
    for (const std::string& fault : faults) told += (told.empty() ? "" : "\n") + fault;
    if (!told.empty()) throw std::runtime_error(told);
}
