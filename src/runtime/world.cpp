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
    return members[kind.number];
}

// Joins the lists of its kinds, except those it already stands in as `before`.
void World::join(Instance& it, const Species* before) {
    for (const Kind* kind : it.species->lineage) {
        if (before && before->is(*kind)) continue;
        MemberList& members = list(*kind);
        members.living++;
        if (members.entries.empty() || members.entries.back()->id < it.id) {
            members.entries.push_back(&it);
        } else {
            members.entries.insert(members.entries.begin() + members.place_after(it.id), &it);
            members.shifts++;
        }
    }
}

// Leaves the lists of its kinds, except those it will still stand in as `after`.
void World::leave(Instance& it, const Species* after) {
    for (const Kind* kind : it.species->lineage) {
        if (after && after->is(*kind)) continue;
        MemberList& members = list(*kind);
        members.living--;
        if (after) {
            members.entries.erase(members.entries.begin() + members.place_after(it.id) - 1);
            members.shifts++;
        } else if (!std::exchange(members.untidy, true)) {
            untidy.push_back(&members);
        }
    }
}

Instance& World::create(const Kind& kind, double x, double y) {
    if (unused.empty()) {
        unused.push_back(&records.emplace_back());
        unused.back()->id = records.size() - 1;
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
    deaths = true;
    leave(it, nullptr);
}

void World::change(Instance& it, const Kind& into) {
    if (!it.alive || it.dying) return;
    run_destroy(it);
    const Species &before = *it.species, &after = species_of(into);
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
    it.next = std::min(it.next, it.due[alarm]);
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
    if (!has_come(it.next)) return;
    for (int n = 0; n < 12 && it.alive; n++) {
        if (!has_come(it.due[n])) continue;
        ringing = {it.id, n, std::exchange(it.due[n], Alarms::off)};
        if (Event run = it.species->alarm[n]) run(game, it);
        ringing.of = nobody;
    }
    it.next = *std::ranges::min_element(it.due);
}

// --- input

void World::take_input() {
    phase++;
    auto now = std::exchange(inputs, {});
    std::size_t standing = order.size();
    for (const Input& input : now) deliver(input, standing);
    hover(standing);
}

void World::deliver(const Input& input, std::size_t standing) {
    if (input.what != Input::key) pointer = {input.x, input.y};
    auto tell = [&](Event Species::*event) {
        everyone_of(standing, [&](Instance& it) {
            if (Event run = it.species->*event) run(game, it);
        });
    };
    switch (input.what) {
        case Input::move:
            break;
        case Input::press:
            press_at(pointer, standing);
            break;
        case Input::release:
            tell(&Species::any_release);
            break;
        case Input::middle:
            tell(&Species::middle_press);
            break;
        case Input::wheel_up:
            tell(&Species::wheel_up);
            break;
        case Input::wheel_down:
            tell(&Species::wheel_down);
            break;
        case Input::key:
            everyone_of(standing, [&](Instance& it) {
                if (Event run = it.species->key(input.which)) run(game, it);
            });
    }
}

// What lies at a place before all that it covers.
const Instance* World::cover_at(Point at, std::size_t standing) {
    const Instance* cover = nullptr;
    everyone_of(standing, [&](Instance& it) {
        if (it.species->covers && can_touch(at, it, nullptr) && (!cover || it.depth <= cover->depth))
            cover = &it;
    });
    return cover;
}

bool World::can_touch(Point at, const Instance& it, const Instance* cover) {
    if (!it.visible || !it.sprite || distance_to_box(at, it) > 0) return false;
    return !cover || it.depth < cover->depth || (it.depth == cover->depth && it.id >= cover->id);
}

// The pointer arrives, then comes the press, then what any press anywhere does, then the tap.
void World::press_at(Point at, std::size_t standing) {
    hover(standing);
    std::vector<Instance*> under;
    const Instance* cover = cover_at(at, standing);
    everyone_of(standing, [&](Instance& it) {
        if (can_touch(at, it, cover)) under.push_back(&it);
    });
    auto tell = [&](Event Species::*event) {
        for (Instance* it : under)
            if (Event run = it->species->*event; run && it->alive) run(game, *it);
    };
    tell(&Species::press);
    everyone_of(standing, [&](Instance& it) {
        if (it.species->any_press) it.species->any_press(game, it);
    });
    tell(&Species::tap);
}

void World::hover(std::size_t standing) {
    const Instance* cover = cover_at(pointer, standing);
    everyone_of(standing, [&](Instance& it) {
        if (!it.species->hovers) return;
        const bool over = can_touch(pointer, it, cover);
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
    auto undisturbed = [&] { return it.alive && it.timeline == &timeline && it.moment == to; };
    for (std::size_t n = std::ranges::lower_bound(timeline.at, from) - timeline.at.begin();
         n < timeline.at.size() && timeline.at[n] < to && undisturbed(); n++)
        timeline.run(game, it, n);
    if (undisturbed() && (timeline.at.empty() || to > timeline.at.back())) it.timeline = nullptr;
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
    phase++;
    contacts.find(order, width(), height());
    for (const auto& judges : contacts.judges)
        for (std::uint32_t judge : judges)
            for (Contacts::Partner partner : contacts.of(judge)) {
                Instance &self = *order[judge], &other = *order[partner.who];
                if (!self.alive) break;
                if (!other.alive) continue;
                Meeting run = self.species->meeting(*other.species);
                if (!run) continue;
                double& before = contacts.PP_before[partner.meeting];
                PP_before = std::isnan(before) ? self.PP : before;
                before = other.PP;
                run(game, self, other);
            }
}

void World::stand_still() {
    for (Instance* it : order) {
        it->last_x = it->x;
        it->last_y = it->y;
    }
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
    in_frame = false;
}

// Forgets the dead. Until now their records could be read.
void World::tidy() {
    if (!deaths) return;
    deaths = false;
    for (MemberList* list : untidy) {
        std::erase_if(list->entries, [](const Instance* it) { return !it->alive; });
        list->shifts++;
        list->untidy = false;
    }
    untidy.clear();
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
    for (MemberList& list : members) {
        list.entries.clear();
        list.living = 0;
        list.shifts++;
    }
    inputs.clear();
    menu = awake = nullptr;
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
        if (it->species->draw)
            it->species->draw(game, *it, canvas);
        else
            canvas.instance(*it);
    }
}
