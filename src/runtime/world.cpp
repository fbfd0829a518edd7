#include "runtime/world.h"

#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr int slot_bits = 20;  // an id is the number of the birth, then the place of the record
constexpr Id slot_mask = (Id{1} << slot_bits) - 1;

bool older(const Instance* a, const Instance* b) { return a->id < b->id; }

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

const MemberList& World::list(const Kind& kind) const {
    if (members.size() <= kind.number) members.resize(Kind::all().size());
    return members[kind.number];
}

// Joins the lists of its kinds, except those it already stands in as `before`.
void World::join(Instance& it, const Species* before) {
    for (const Kind* kind : it.species->lineage) {
        if (before && before->is(*kind)) continue;
        list(*kind);
        MemberList& list = members[kind->number];
        list.shuffled |= before != nullptr;
        list.entries.push_back(&it);
        list.living++;
    }
}

// Leaves the lists of its kinds, except those it will still stand in as `after`.
void World::leave(Instance& it, const Species* after) {
    for (const Kind* kind : it.species->lineage) {
        if (after && after->is(*kind)) continue;
        MemberList& list = members[kind->number];
        list.living--;
        list.gaps = true;
        if (after) *std::ranges::find(list.entries, &it) = nullptr;
    }
}

Instance& World::create(const Kind& kind, double x, double y) {
    if (unused.empty()) {
        records.emplace_back().id = records.size() - 1;
        unused.push_back(&records.back());
    }
    Instance& it = *unused.back();
    unused.pop_back();
    Id slot = it.id & slot_mask;
    auto hits = std::move(it.hits);  // its memory serves the next life
    hits.clear();
    it = Instance{};
    it.hits = std::move(hits);
    it.id = ++births << slot_bits | slot;
    it.kind = &kind;
    it.species = &species_of(kind);
    it.alive = true;
    it.x = it.last_x = x;
    it.y = it.last_y = y;
    it.sprite = it.species->sprite;
    it.depth = kind.depth;
    order.push_back(&it);
    join(it, nullptr);
    if (it.species->create) it.species->create(game, it);
    return it;
}

void World::destroy(Instance& it) {
    if (!it.alive || it.dying) return;
    it.dying = true;
    if (it.species->destroy) it.species->destroy(game, it);
    it.alive = false;
    deaths = true;
    leave(it, nullptr);
}

void World::change(Instance& it, const Kind& into) {
    if (!it.alive || it.dying) return;
    if (it.species->destroy) it.species->destroy(game, it);
    if (!it.alive) return;
    const Species& before = *it.species;
    const Species& after = species_of(into);
    leave(it, &after);
    it.kind = &into;
    it.species = &after;
    join(it, &before);
    if (after.create) after.create(game, it);
}

Instance* World::find(Id id) const {
    std::size_t slot = id & slot_mask;
    if (id == nobody || slot >= records.size()) return nullptr;
    const Instance& it = records[slot];
    return it.id == id && it.alive ? const_cast<Instance*>(&it) : nullptr;
}

void World::tell(Event Species::* event) {
    everyone([&](Instance& it) {
        if (Event run = it.species->*event) run(game, it);
    });
}

Instance* World::first(const Kind& kind) const {
    for (Instance& it : all(kind)) return &it;
    return nullptr;
}

// --- alarms

void World::set(Instance& it, int alarm, double frames) {
    bool again = it.id == ringing && alarm == ringing_alarm;
    double due = (again ? ringing_due : frame) + frames;
    it.due[alarm] = due > frame ? due : frame + 1;
    it.next = std::min(it.next, it.due[alarm]);
}

void World::set_at_least(Instance& it, int alarm, double frames) {
    if (!running(it, alarm) || left(it, alarm) < frames) set(it, alarm, frames);
}

void World::stop(Instance& it, int alarm) { it.due[alarm] = Alarms::off; }

void World::copy_alarm(const Instance& from, Instance& to, int alarm) {
    to.due[alarm] = from.due[alarm];
    to.next = std::min(to.next, to.due[alarm]);
}

void World::ring(Instance& it) {
    if (it.next > frame) return;
    for (int n = 0; n < 12 && it.alive; n++) {
        if (it.due[n] > frame) continue;
        ringing = it.id;
        ringing_alarm = n;
        ringing_due = it.due[n];
        it.due[n] = Alarms::off;
        if (Event run = it.species->alarm[n]) run(game, it);
        ringing = nobody;
    }
    it.next = *std::ranges::min_element(it.due);
}

// --- input

void World::take_input() {
    auto now = std::move(inputs);
    inputs.clear();
    for (const Input& input : now) deliver(input);
    hover();
}

void World::deliver(const Input& input) {
    if (input.what != Input::key) pointer = {input.x, input.y};
    switch (input.what) {
        case Input::move: break;
        case Input::press: press_at(pointer); break;
        case Input::release: tell(&Species::any_release); break;
        case Input::middle: tell(&Species::middle_press); break;
        case Input::wheel_up: tell(&Species::wheel_up); break;
        case Input::wheel_down: tell(&Species::wheel_down); break;
        case Input::key:
            everyone([&](Instance& it) {
                if (Event run = it.species->key(input.which)) run(game, it);
            });
    }
}

// The press comes first, then what any press anywhere does, then the tap.
void World::press_at(Point at) {
    std::vector<Instance*> under;
    const Instance* cover = nullptr;
    std::size_t standing = order.size();
    for (Instance* it : order) {
        if (!it->alive || !it->visible || !it->sprite || distance_to_box(at, *it) > 0) continue;
        under.push_back(it);
        if (it->species->covers && (!cover || it->depth <= cover->depth)) cover = it;
    }
    if (cover)
        std::erase_if(under, [&](const Instance* it) {
            return it->depth > cover->depth || (it->depth == cover->depth && it->id < cover->id);
        });
    auto tell = [&](std::span<Instance* const> whom, Event Species::* event) {
        for (std::size_t n = 0; n < whom.size(); n++)
            if (Event run = whom[n]->species->*event; run && whom[n]->alive) run(game, *whom[n]);
    };
    std::vector<Instance*> everybody(order.begin(), order.begin() + standing);
    tell(under, &Species::press);
    tell(everybody, &Species::any_press);
    tell(under, &Species::tap);
}

void World::hover() {
    everyone([&](Instance& it) {
        if (!it.species->hovers) return;
        bool over = it.sprite && distance_to_box(pointer, it) == 0;
        if (over == it.hovered) return;
        it.hovered = over;
        if (Event run = over ? it.species->enter : it.species->leave) run(game, it);
    });
}

// --- the frame

void World::play(Instance& it, const Timeline& timeline, double speed) {
    it.timeline = &timeline;
    it.moment = 0;
    it.timeline_speed = speed;
}

void World::run_timeline(Instance& it) {
    if (!it.timeline) return;
    const Timeline& timeline = *it.timeline;
    double from = it.moment, to = it.moment += it.timeline_speed;
    for (std::size_t n = std::ranges::lower_bound(timeline.at, from) - timeline.at.begin();
         n < timeline.at.size() && timeline.at[n] < to && it.alive && it.timeline == &timeline; n++)
        timeline.run(game, it, n);
    if (it.timeline == &timeline && (timeline.at.empty() || it.moment > timeline.at.back())) it.timeline = nullptr;
}

void World::meet_edges() {
    everyone([&](Instance& it) {
        if (it.arrived) {
            it.arrived = false;
            if (it.species->path_end) it.species->path_end(game, it);
        }
        if (!it.alive || !it.species->outside) return;
        Box box = bounds(it);
        if (box.x > width() || box.y > height() || box.x + box.width < 0 || box.y + box.height < 0)
            it.species->outside(game, it);
    });
}

void World::meet_each_other() {
    contacts.find(order, width(), height());
    std::size_t standing = order.size();
    for (Judges turn : {Judges::first, Judges::second, Judges::last})
        for (std::size_t n = 0; n < standing; n++) {
            if (order[n]->species->judges != turn) continue;
            for (std::uint32_t other : contacts.of(n)) {
                if (!order[n]->alive) break;
                if (!order[other]->alive) continue;
                if (Meeting run = order[n]->species->meeting(*order[other]->species))
                    run(game, *order[n], *order[other]);
            }
        }
}

void World::run_frame() {
    frame++;
    everyone([&](Instance& it) {
        it.last_x = it.x;
        it.last_y = it.y;
        ring(it);
    });
    take_input();
    everyone([&](Instance& it) { run_timeline(it); });
    tell(&Species::step);
    everyone([&](Instance& it) { move(it); });
    meet_edges();
    meet_each_other();
    tell(&Species::end_step);
    tidy();
    if (next_room) change_room();
}

// Forgets the dead. Until now their records could be read.
void World::tidy() {
    for (MemberList& list : members) {
        if (list.gaps) std::erase_if(list.entries, [](const Instance* it) { return !it || !it->alive; });
        if (list.shuffled) std::ranges::sort(list.entries, older);
        list.gaps = list.shuffled = false;
    }
    if (!deaths) return;
    deaths = false;
    std::erase_if(order, [&](Instance* it) {
        if (!it->alive) unused.push_back(it);
        return !it->alive;
    });
}

// Nobody's Destroy runs: a run that is left pays nobody.
void World::change_room() {
    for (Instance* it : order) {
        it->alive = false;
        unused.push_back(it);
    }
    order.clear();
    for (MemberList& list : members) list = {};
    inputs.clear();
    room = std::exchange(next_room, nullptr);
    room_speed = 30;
    room->furnish(game);
}

void World::end_game() { tell(&Species::game_end); }

void World::draw(Canvas& canvas) const {
    std::vector<const Instance*> seen;
    for (const Instance* it : order)
        if (it->alive && it->visible && (it->sprite || it->species->draw)) seen.push_back(it);
    std::ranges::stable_sort(seen, std::greater{}, &Instance::depth);
    for (const Instance* it : seen) {
        if (it->species->draw) it->species->draw(game, *it, canvas);
        else canvas.instance(*it);
    }
}
