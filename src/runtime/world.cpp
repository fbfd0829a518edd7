#include "runtime/world.h"

#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr int slot_bits = 24;  // an id is the number of the birth, then the place of the record
constexpr Id slot_mask = (Id{1} << slot_bits) - 1;

}  // namespace

void Heading::face(double degrees) {
    if (of == degrees) return;
    of = degrees;
    cosine = std::cos(radians(degrees));
    sine = std::sin(radians(degrees));
}

// --- objects

const Species& World::species_of(const Kind& kind) {
    if (species.size() < Kind::all().size()) species.resize(Kind::all().size());
    auto& known = species[kind.number];
    if (!known) known = std::make_unique<Species>(kind);
    return *known;
}

MemberList& World::list(const Kind& kind) const {
    if (members.size() <= kind.number) members.resize(Kind::all().size());
    auto& list = members[kind.number];
    if (!list) list = std::make_unique<MemberList>();
    return *list;
}

// Every list in which a species stands, but not those that another one shares.
template <class Visit>
void World::lists(const Species& of, const Species* but_not_of, Visit visit) {
    for (const Kind* kind : of.lineage)
        if (!but_not_of || !but_not_of->is(*kind)) visit(list(*kind));
    for (int roll = 0; roll < Species::rolls; roll++)
        if (of.answers[roll] && !(but_not_of && but_not_of->answers[roll])) visit(rolls[roll]);
}

Instance& World::create(const Kind& kind, double x, double y) {
    if (unused.empty()) {
        if (records % on_a_shelf == 0)
            shelves.push_back(std::make_unique<std::array<Instance, on_a_shelf>>());
        unused.push_back(&record(records));
        unused.back()->id = records++;
    }
    Instance& it = *unused.back();
    unused.pop_back();
    Id slot = it.id & slot_mask;
    auto hits = std::move(it.hits);  // its memory serves the next life
    hits.clear();
    std::destroy_at(&it);
    new (&it) Instance;
    it.hits = std::move(hits);
    it.id = ++births << slot_bits | slot;
    it.kind = &kind;
    it.species = &species_of(kind);
    it.alive = true;
    it.x = it.last_x = x;
    it.y = it.last_y = y;
    it.sprite = it.species->sprite;
    it.depth = it.species->depth;
    everybody.add(it);
    lists(*it.species, nullptr, [&](MemberList& list) { list.add(it); });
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
    lists(*it.species, nullptr, [&](MemberList& list) {
        list.living--;
        if (!std::exchange(list.bereft, true)) bereft.push_back(&list);
    });
}

void World::change(Instance& it, const Kind& into) {
    if (!it.alive || it.dying) return;
    run_destroy(it);
    const Species &before = *it.species, &after = species_of(into);
    lists(before, &after, [&](MemberList& list) { list.remove(it); });
    lists(after, &before, [&](MemberList& list) { list.add(it); });
    it.kind = &into;
    it.species = &after;
    if (after.create) after.create(game, it);
}

Instance* World::find(Id id) const {
    std::size_t slot = id & slot_mask;
    if (id == nobody || slot >= records) return nullptr;
    Instance& it = record(slot);
    return it.id == id && it.alive ? &it : nullptr;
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

void World::set_moment(Instance& it, int alarm, double due) {
    it.due[alarm] = has_come(due) ? frame + 1 : due;
    it.next_alarm = std::min(it.next_alarm, it.due[alarm]);
}

void World::set(Instance& it, int alarm, double frames) {
    bool again = it.id == ringing.of && alarm == ringing.alarm;
    set_moment(it, alarm, (again ? ringing.due : frame) + frames);
}

void World::set_at_least(Instance& it, int alarm, double frames) {
    double before = it.due[alarm];
    set(it, alarm, frames);
    if (before != Alarms::off) it.due[alarm] = std::max(before, it.due[alarm]);
}

void World::stop(Instance& it, int alarm) { it.due[alarm] = Alarms::off; }

void World::copy_alarm(const Instance& from, Instance& to, int alarm) {
    set_moment(to, alarm, from.due[alarm]);
}

void World::ring(Instance& it) {
    if (!has_come(it.next_alarm)) return;
    for (int n = 0; n < Alarms::alarm_count && it.alive; n++) {
        if (!has_come(it.due[n])) continue;
        ringing = {it.id, n, std::exchange(it.due[n], Alarms::off)};
        if (Event run = it.species->alarm[n]) run(game, it);
        ringing.of = nobody;
    }
    it.next_alarm = *std::ranges::min_element(it.due);
}

// --- the frame

void World::play(Instance& it, const Timeline& timeline, double speed) {
    if (!players.has(it)) players.add(it);
    it.timeline = &timeline;
    it.moment = 0;
    it.timeline_speed = speed;
}

void World::run_timeline(Instance& it) {
    if (!it.timeline) return;
    const Timeline& timeline = *it.timeline;
    double from = it.moment, to = it.moment += it.timeline_speed;
    auto undisturbed = [&] { return it.alive && it.timeline == &timeline && it.moment == to; };
    for (std::size_t n = std::ranges::lower_bound(timeline.at, from) - timeline.at.begin();
         n < timeline.at.size() && timeline.at[n] < to && undisturbed(); n++)
        timeline.run(game, it, n);
    if (undisturbed() && (timeline.at.empty() || to > timeline.at.back())) it.timeline = nullptr;
}

void World::move_everyone() {
    leaving.clear();
    for (Instance& it : Members(everybody).reading(Reach::path)) {
        move(it);
        bool inside = it.x >= 0 && it.y >= 0 && it.x <= width() && it.y <= height();
        if (it.arrived || (!inside && it.species->outside)) leaving.push_back(&it);
    }
    places++;
}

void World::meet_edges() {
    for (Instance* it : leaving) {
        if (!it->alive) continue;
        if (std::exchange(it->arrived, false) && it->species->path_end) it->species->path_end(game, *it);
        if (!it->alive || !it->species->outside) continue;
        Box box = bounds(*it);
        if (box.x > width() || box.y > height() || box.x + box.width < 0 || box.y + box.height < 0)
            it->species->outside(game, *it);
    }
}

// What an enemy has judged is answered at once, also where one of the two has not lived through it.
void World::judge(Instance& self, Instance& other) {
    Meeting run = self.species->meeting(*other.species);
    if (!run) return;
    Meeting answer =
        is_answered(*self.species, *other.species) ? other.species->meeting(*self.species) : nullptr;
    const double others_PP = other.PP;
    PP_before = self.PP;
    run(game, self, other);
    PP_before = others_PP;
    if (answer) answer(game, other, self);
}

void World::meet_each_other() {
    contacts.survey(everybody, members, width(), height());
    for (const auto& judges : contacts.judges)
        for (std::uint32_t number : judges) {
            Instance& self = contacts.who(number);
            if (!self.alive) continue;
            for (std::uint32_t partner : contacts.close_to(number)) {
                Instance& other = contacts.who(partner);
                if (other.alive && contacts.touch(number, partner)) judge(self, other);
                if (!self.alive) break;
            }
        }
}

void World::stand_still() {
    everyone([](Instance& it) {
        it.last_x = it.x;
        it.last_y = it.y;
    });
    take_input();
}

void World::run_frame() {
    awake = menu;
    awake ? stand_still() : pass_time();
    tidy();
    if (next_room) change_room();
}

void World::pass_time() {
    frame++;
    in_frame = true;
    places++;
    for (Instance& it : Members(everybody).reading(Reach::place)) {
        it.last_x = it.x;
        it.last_y = it.y;
        ring(it);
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
    for (Id id : dead) unused.emplace_back(&record(id & slot_mask))->hits.clear();
    if (!std::ranges::is_sorted(dead)) std::ranges::sort(dead);
    everybody.bury(dead);
    players.bury(dead);
    for (MemberList* list : bereft) list->bury(dead);
    bereft.clear();
    dead.clear();
}

// Nobody's Destroy runs: a run that is left pays nobody.
void World::change_room() {
    for (auto [id, it] : everybody.entries) {
        it->alive = false;
        unused.push_back(it);
    }
    everybody.clear();
    players.clear();
    for (auto& list : members)
        if (list) list->clear();
    for (MemberList& list : rolls) list.clear();
    inputs.clear();
    menu = awake = nullptr;
    room = std::exchange(next_room, nullptr);
    room_speed = 30;
    room->furnish(game);
}

// A hail on a blimp asks for the same sound thousands of times.
void World::play(const char* effect, double gain) {
    constexpr std::size_t din = 256, recent = 16;
    const bool heard =
        cues.size() > din && std::ranges::count(std::span(cues).last(recent), effect, &Cue::name) > 0;
    if (!heard) cues.push_back({Cue::effect, effect, gain});
}

void World::end_game() { tell(&Species::game_end); }

void World::draw(Canvas& canvas) const {
    std::vector<const Instance*> seen;
    for (const Instance& it : Members(everybody))
        if (it.visible && (it.sprite || it.species->draw)) seen.push_back(&it);
    std::ranges::stable_sort(seen, std::greater{}, &Instance::depth);
    for (const Instance* it : seen) {
        if (it->species->draw)
            it->species->draw(game, *it, canvas);
        else
            canvas.instance(*it);
    }
}
