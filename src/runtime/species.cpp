/*
 * Flattens a kind and its ancestors into one Species, so that an event is a single field to read.
 * The constructor settles events, rows and lineage at once; what two species do to each other is
 * worked out when first asked for and then kept by kind number. A kind has to be made before its
 * row is read, which expect_made checks, and kind_named finds the made ones by name.
 */
#include "runtime/species.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace {

// A member that tests false counts as not given, so a child cannot switch off its parent's event
// by leaving it null.
template <class Member>
auto inherited(const Kind* kind, Member member) {
    while (kind && !(kind->*member)) kind = kind->parent;
    return kind ? kind->*member : std::remove_cvref_t<decltype(kind->*member)>{};
}

Event inherited_alarm(const Kind* kind, int number) {
    while (kind && !kind->alarm[number]) kind = kind->parent;
    return kind ? kind->alarm[number] : nullptr;
}

Judges inherited_judges(const Kind* kind) {
    while (kind && kind->judges == Judges::inherited) kind = kind->parent;
    return kind ? kind->judges : Judges::last;
}

// A flag set on one ancestor holds for all kinds below it; a child cannot unset it.
bool any_ancestor(const Kind* kind, bool Kind::*flag) {
    while (kind && !(kind->*flag)) kind = kind->parent;
    return kind;
}

// Adds the kind and then its groups in depth, but not the parents of those groups. The check for
// repeats also ends a ring of groups.
void join(std::vector<const Kind*>& lineage, const Kind* kind) {
    if (std::ranges::count(lineage, kind) > 0) return;
    lineage.push_back(kind);
    for (const Kind* group : kind->groups) join(lineage, group);
}

// The partner's nearness counts before the row's: a parent's contact with the partner's own kind
// beats an own contact with the partner's group. A no_contact row ends the search, and so cancels
// what an ancestor or a wider group would give.
const Contact* contact_of(const Species& self, const Species& other) {
    for (const Kind* partner : other.lineage)  // the most specific one wins
        for (const Kind* k = self.kind; k; k = k->parent)
            for (const Contact& contact : k->contacts)
                if (contact.with == partner) return contact.run == no_contact ? nullptr : &contact;
    return nullptr;
}

bool comes_to_nothing(const Contact* touch, const Contact* answer) {
    return touch && touch->run == unharmed && (!answer || answer->only_if_harmed);
}

}  // namespace

Species::Species(const Kind& row)
    : kind(&row),
      number(row.number),
      create(inherited(kind, &Kind::create)),
      destroy(inherited(kind, &Kind::destroy)),
      step(inherited(kind, &Kind::step)),
      end_step(inherited(kind, &Kind::end_step)),
      path_end(inherited(kind, &Kind::path_end)),
      outside(inherited(kind, &Kind::outside)),
      press(inherited(kind, &Kind::press)),
      tap(inherited(kind, &Kind::tap)),
      any_press(inherited(kind, &Kind::any_press)),
      any_release(inherited(kind, &Kind::any_release)),
      enter(inherited(kind, &Kind::enter)),
      leave(inherited(kind, &Kind::leave)),
      wheel_up(inherited(kind, &Kind::wheel_up)),
      wheel_down(inherited(kind, &Kind::wheel_down)),
      middle_press(inherited(kind, &Kind::middle_press)),
      game_end(inherited(kind, &Kind::game_end)),
      wave_starts(inherited(kind, &Kind::wave_starts)),
      wave_paid(inherited(kind, &Kind::wave_paid)),
      life_lost(inherited(kind, &Kind::life_lost)),
      dress(inherited(kind, &Kind::dress)),
      draw(inherited(kind, &Kind::draw)),
      sprite(inherited(kind, &Kind::sprite)),
      depth(inherited(kind, &Kind::depth)),
      judges(inherited_judges(kind)),
      upright(any_ancestor(kind, &Kind::upright)),
      answers{!any_ancestor(kind, &Kind::fixed), step != nullptr, end_step != nullptr, enter || leave,
              any_ancestor(kind, &Kind::covers)},
      counts_as(Kind::all().size()) {
    for (int n = 0; n < Alarms::alarm_count; n++) alarm[n] = inherited_alarm(kind, n);
    for (const Kind* k = kind; k; k = k->parent) {
        join(lineage, k);
        rows.insert(rows.end(), k->rows.begin(), k->rows.end());
    }
    for (const Kind* k : lineage) counts_as[k->number] = true;
}

// The nearest kind with a row for the key decides, even if the run in that row is null.
Event Species::key(Key pressed) const {
    for (const Kind* k = kind; k; k = k->parent)
        for (const KeyPress& press : k->keys)
            if (press.key == pressed) return press.run;
    return nullptr;
}

const Species::Exchange& Species::look_up(const Species& other) const {
    if (met.size() <= other.number) met.resize(Kind::all().size());
    // Marked as known before any return, so that a pair with nothing to do is not worked out
    // again.
    Exchange& it = met[other.number] = {.known = true};
    const Contact *own = contact_of(*this, other), *theirs = contact_of(other, *this);
    if (!own || comes_to_nothing(own, theirs) || comes_to_nothing(theirs, own)) return it;
    auto answers = [](const Species& shot, const Species& enemy) {
        return enemy.judges == Judges::second && shot.judges == Judges::last;
    };
    // Where one side judges second and the other last, and both have a contact, the second's turn
    // carries both runs. The last gets no run here; its contact becomes the answer when the other
    // side looks it up.
    if (theirs && answers(*this, other)) return it;
    it.run = own->run;
    if (theirs && answers(other, *this)) it.answer = theirs->run;
    return it;
}

// Whoever asks too early does so for the kind that is made next.
void expect_made(const Kind& kind) {
    const std::vector<const Kind*>& made = Kind::all();
    // A static kind that is not constructed yet still holds zeros, and number 0 would pass for the
    // first kind made. Only the address tells them apart.
    if (kind.number < made.size() && made[kind.number] == &kind) return;
    throw std::logic_error(std::string("What is made after ") +
                           (made.empty() ? "nothing" : made.back()->name) +
                           " reads a row of a kind that is not made yet. The files begin in any order: a row "
                           "may point to what stands in another file, but not read it.");
}

void refuse_without_row(const Kind& kind) {
    throw std::logic_error(std::string(kind.name) +
                           " lacks a row that its behaviour reads: it can only be a parent.");
}

// Each thread indexes just the kinds added since its last call. The keys are views, so the names
// must stay in place; of two kinds with one name the first is kept.
const Kind* kind_named(std::string_view name) {
    thread_local std::unordered_map<std::string_view, const Kind*> names;
    thread_local std::size_t known = 0;
    for (; known < Kind::all().size(); known++)
        names.try_emplace(Kind::all()[known]->name, Kind::all()[known]);
    auto found = names.find(name);
    return found == names.end() ? nullptr : found->second;
}

const Kind& needed_kind(std::string_view name) {
    if (const Kind* kind = kind_named(name)) return *kind;
    throw std::logic_error("No kind is called " + std::string(name));
}
