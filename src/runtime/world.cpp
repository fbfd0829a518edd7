/*
 * Advances the room one frame at a time: with a menu up, run_frame only takes input for the menu's
 * kind, otherwise pass_time goes through alarms, input, timelines, steps, motion, edges, contacts
 * and end steps. Each object stands in `everybody`, in a list for every kind of its lineage and in
 * the rolls of what it answers. Destroying an object only marks it and counts it out, while tidy
 * takes it off the lists and gives back its record once the frame's events are over. A change of
 * room comes last, when none of the old room's events is still running.
 */
#include "runtime/world.h"

#include "runtime/contacts.h"
#include "runtime/numbers.h"

#include <algorithm>

World::World(Game& game, std::uint64_t seed)
    : dice(seed), game(game), contacts(std::make_unique<Contacts>()) {}
// Stands here because the header only declares Contacts, and a unique_ptr needs the whole type to
// destroy it.
World::~World() = default;

void Heading::turn_to(double degrees) {
    of = degrees;
    cosine = std::cos(radians(degrees));
    sine = std::sin(radians(degrees));
}

// --- objects

const Species& World::species_of(const Kind& kind) {
    // Growing may move the elements, but each Species sits behind its own pointer, so the
    // addresses that instances keep stay good.
    if (species.size() <= kind.number) species.resize(Kind::all().size());
    auto& known = species[kind.number];
    if (known) return *known;
    known = std::make_unique<Species>(kind);
    for (const Kind* counts_as : known->lineage) known->lists.push_back(&list(*counts_as));
    contacts->expect(*known);
    for (int roll = 0; roll < Species::rolls; roll++)
        if (known->answers[roll]) known->lists.push_back(&rolls[roll]);
    return *known;
}

// Asking about a kind that nobody has created yet makes an empty list, even from const methods,
// which is why `members` is mutable.
MemberList& World::new_list(const Kind& kind) const {
    members.resize(Kind::all().size());
    return *(members[kind.number] = std::make_unique<MemberList>());
}

// The object joins its lists before its create event runs, so the event can already find it. The
// event may also destroy it: the reference is still readable then, but `alive` is false.
Instance& World::create(const Kind& kind, double x, double y) {
    Instance& it = records.blank();
    it.kind = &kind;
    it.species = &species_of(kind);
    it.alive = true;
    it.x = it.last_x = x;
    it.y = it.last_y = y;
    it.sprite = it.species->sprite;
    it.depth = it.species->depth;
    everybody.add(it);
    for (MemberList* list : it.species->lists) list->add(it);
    if (it.species->create) it.species->create(game, it);
    return it;
}

// While its Destroy runs, an object still counts, but nothing can end or change it a second time.
void World::run_destroy(Instance& it) {
    it.dying = true;
    if (it.species->destroy) it.species->destroy(game, it);
    it.dying = false;
}

void World::destroy(Instance& it) {
    if (!it.alive || it.dying) return;
    run_destroy(it);
    it.alive = false;
    dead.push_back(it.id);
    for (MemberList* list : it.species->lists) {
        list->living--;
        // A list is noted at its first death only: five deaths in an unmarked list put it into
        // `bereft` once.
        if (!std::exchange(list->bereft, true)) bereft.push_back(list);
    }
}

// Runs the old kind's destroy event, moves the object between lists, then runs the new kind's
// create event. Sprite, depth and alarms stay as they were unless one of these events sets them.
void World::change(Instance& it, const Kind& into) {
    if (!it.alive || it.dying) return;
    run_destroy(it);
    const Species &before = *it.species, &after = species_of(into);
    // Lists that both species share are left alone, so the object keeps its place in them.
    for (MemberList* list : before.lists)
        if (std::ranges::count(after.lists, list) == 0) list->remove(it);
    for (MemberList* list : after.lists)
        if (std::ranges::count(before.lists, list) == 0) list->add(it);
    it.kind = &into;
    it.species = &after;
    if (after.create) after.create(game, it);
}

void World::tell(Event Species::*event) {
    everyone([&](Instance& it) {
        if (Event run = it.species->*event) run(game, it);
    });
}

Instance* World::first(const Kind& kind) const {
    for (Instance& it : all(kind)) return &it;
    return nullptr;
}

// --- alarms

// Forgives the last bits of a sum of fractions: ten times 1.1 frames are eleven.
bool World::has_come(double moment) const { return moment < frame + 1e-6; }

// A moment that has already come is put off to the next frame, so an alarm set to 0 frames cannot
// ring again at once. In frame 10, a due of 9.5 becomes 11, while 10.4 stays and rings in frame
// 11.
void World::set_moment(Instance& it, int alarm, double due) {
    it.due[alarm] = has_come(due) ? frame + 1 : due;
    it.next_alarm = std::min(it.next_alarm, it.due[alarm]);
}

// An alarm that sets itself again counts from when it was due, not from the frame that served it,
// so fractions are not lost. Every 1.5 frames means due at 1.5, 3, 4.5 and 6, ringing in frames 2,
// 3, 5 and 6.
void World::set(Instance& it, int alarm, double frames) {
    bool again = it.id == ringing.of && alarm == ringing.alarm;
    set_moment(it, alarm, (again ? ringing.due : frame) + frames);
}

// The later moment wins: with 10 frames left, asking for 4 keeps 10 and asking for 15 gives 15.
// Within the alarm itself this is a plain `set`, as ring has already switched it off.
void World::set_at_least(Instance& it, int alarm, double frames) {
    double before = it.due[alarm];
    set(it, alarm, frames);
    if (before != Alarms::off) it.due[alarm] = std::max(before, it.due[alarm]);
}

// `next_alarm` may now be too early. That costs one idle call of ring, which works it out anew.
void World::stop(Instance& it, int alarm) { it.due[alarm] = Alarms::off; }

void World::copy_alarm(const Instance& from, Instance& to, int alarm) {
    set_moment(to, alarm, from.due[alarm]);
}

void World::ring(Instance& it) {
    for (int n = 0; n < Alarms::alarm_count && it.alive; n++) {
        if (!has_come(it.due[n])) continue;
        // Switched off before its event runs, so that the event can set it again. The species is
        // read anew for every alarm, since an earlier one may have changed the kind.
        ringing = {it.id, n, std::exchange(it.due[n], Alarms::off)};
        if (Event run = it.species->alarm[n]) run(game, it);
        ringing.of = nobody;
    }
    if (it.alive) it.next_alarm = std::ranges::min(it.due);
}

// --- the frame

void World::play(Instance& it, const Timeline& timeline, double speed) {
    if (!players.has(it)) players.add(it);
    it.timeline = &timeline;
    it.moment = 0;
    it.timeline_speed = speed;
}

// Serves the moments from `from` up to but not including `to`, and needs them in rising order. At
// speed 1, a moment of 2.5 is served in the third frame, between 2 and 3.
void World::run_timeline(Instance& it) {
    if (!it.timeline) return;
    const Timeline& timeline = *it.timeline;
    double from = it.moment, to = it.moment += it.timeline_speed;
    // `to` is stored before any event runs, so an event that destroys the object, starts a
    // timeline or shifts the moment is noticed here and ends the loop.
    auto undisturbed = [&] { return it.alive && it.timeline == &timeline && it.moment == to; };
    for (std::size_t n = std::ranges::lower_bound(timeline.at, from) - timeline.at.begin();
         n < timeline.at.size() && timeline.at[n] < to && undisturbed(); n++)
        timeline.run(game, it, n);
    if (undisturbed() && (timeline.at.empty() || to > timeline.at.back())) it.timeline = nullptr;
}

void World::meet_edges() {
    for (Instance* it : leaving) {
        if (!it->alive) continue;
        // The mark is cleared even if the species has no such event. The event may destroy the
        // object or change its kind, hence the second look at both below.
        if (std::exchange(it->arrived, false) && it->species->path_end) it->species->path_end(game, *it);
        if (!it->alive || !it->species->outside) continue;
        Box box = bounds(*it);
        // Only a box wholly beyond an edge is outside: in a room 1024 wide, one that begins at
        // 1024 still counts as inside.
        if (box.x > width() || box.y > height() || box.x + box.width < 0 || box.y + box.height < 0)
            it->species->outside(game, *it);
    }
}

// What an enemy has judged is answered at once, also where one of the two has not lived through it.
inline void World::judge(Instance& self, Instance& other) {
    const auto [run, answer, known] = self.species->exchange_with(*other.species);
    if (!run) return;
    // Read before `run`, which may lower it. If 5 PP meet 3, `run` sees 5 in `PP_before` and
    // `answer` sees 3, whatever `run` has left of either.
    const double others_PP = other.PP;
    PP_before = self.PP;
    run(game, self, other);
    PP_before = others_PP;
    if (answer) answer(game, other, self);
}

void World::meet_each_other() {
    contacts->survey(everybody, width(), height());
    contacts->each_pair([&](Instance& self, Instance& other) { judge(self, other); });
}

void World::run_frame() {
    seconds += 1 / room_speed;
    // Taken once for the whole frame, so a menu opened or closed by an event counts from the next
    // frame on.
    awake = menu;
    awake ? take_input() : pass_time();
    tidy();
    if (next_room) change_room();
}

void World::pass_time() {
    frame++;
    in_frame = true;
    places++;
    for (Instance& it : Members(rolls[Species::moves])) {
        // Noted before its alarms ring, so a jump made by its own alarm belongs to this frame's
        // motion.
        it.last_x = it.x;
        it.last_y = it.y;
        if (has_come(it.next_alarm)) ring(it);
    }
    take_input();
    for (Instance& it : Members(players, everybody.youngest())) run_timeline(it);
    for (Instance& it : Members(rolls[Species::steps])) it.species->step(game, it);
    move_everyone();
    meet_edges();
    meet_each_other();
    for (Instance& it : Members(rolls[Species::end_steps])) it.species->end_step(game, it);
    in_frame = false;
}

// Forgets the dead. Until now their records could be read.
void World::tidy() {
    if (dead.empty()) return;
    vacated.resize(records.slots());
    for (Id id : dead) {
        Instance& it = records.at(Records::slot(id));
        it.hits.clear();
        records.give_back(it);
        vacated[Records::slot(id)] = true;
    }
    const Id oldest = std::ranges::min(dead);
    // Goes by the slot, not the whole id. Nothing may be created until the burials are over, or a
    // newcomer in such a slot would count as dead.
    const auto is_dead = [vacated = vacated.data()](Id id) { return vacated[Records::slot(id)]; };
    // destroy notes only the lists of the species in `bereft`, so these two are gone through
    // whenever somebody has died.
    everybody.bury(oldest, is_dead);
    players.bury(oldest, is_dead);
    for (MemberList* list : bereft) list->bury(oldest, is_dead);
    for (Id id : dead) vacated[Records::slot(id)] = false;
    bereft.clear();
    dead.clear();
}

// Nobody's Destroy runs: a run that is left pays nobody.
void World::change_room() {
    // tidy has run just before, so the dead are off this list and no record is given back twice.
    for (auto [id, it] : everybody.entries) {
        it->alive = false;
        records.give_back(*it);
    }
    // Lists are emptied, not replaced, because every Species keeps their addresses.
    everybody.clear();
    players.clear();
    for (auto& list : members)
        if (list) list->clear();
    for (MemberList& list : rolls) list.clear();
    inputs.clear();
    menu = awake = nullptr;
    ignore_double_press();
    // Cleared before furnishing, so that `furnish` can itself ask for another room. The speed is
    // also set first, so that `furnish` can choose its own.
    room = std::exchange(next_room, nullptr);
    room_speed = 30;
    room->furnish(game);
}

// A hail on a blimp asks for the same sound thousands of times.
void World::play(const char* effect) {
    // Drops an effect only if more than 256 cues wait and it is among the last 16. Names are
    // compared by address, not by their letters.
    constexpr std::size_t din = 256, recent = 16;
    const bool heard =
        cues.size() > din && std::ranges::count(std::span(cues).last(recent), effect, &Cue::name) > 0;
    if (!heard) cues.push_back({Cue::effect, effect});
}

void World::end_game() { tell(&Species::game_end); }

void World::draw(Canvas& canvas) const {
    if (awake) canvas.between = 1;  // no frame follows that things could be on their way to
    std::vector<const Instance*> seen;
    for (const Instance& it : Members(everybody))
        if (it.visible && (it.sprite || it.species->draw)) seen.push_back(&it);
    // Greater depths are drawn first and so lie behind. Equal depths keep their order in
    // `everybody`.
    std::ranges::stable_sort(seen, std::greater{}, &Instance::depth);
    for (const Instance* it : seen) {
        if (it->species->draw)
            it->species->draw(game, *it, canvas);
        else
            canvas.instance(*it);
    }
}
