// How the player's hands reach the objects.
#include "runtime/grasp.h"
#include "runtime/world.h"

#include <cmath>

namespace {

bool lies_at(Point at, const Instance& it) { return it.visible && it.sprite && distance_to_box(at, it) == 0; }

bool before(const Instance& it, const Instance* cover) {
    return !cover || it.depth < cover->depth || (it.depth == cover->depth && it.id >= cover->id);
}

// Those to whom a press belongs. Who needs the finger nearest to it goes before who takes it from afar.
std::vector<Instance*> who_grasps(const Members& everybody, Point at, const Instance* cover) {
    std::vector<Instance*> takers;
    double nearest = std::numeric_limits<double>::infinity();
    for (Instance& it : everybody) {
        const Grasp* grasp = find_row<Grasp>(it);
        if (!grasp || grasp->reach > nearest || !it.visible || !before(it, cover)) continue;
        if (distance_to_box(at, it) > grasp->reach) continue;
        if (grasp->reach < nearest) takers.clear();
        nearest = grasp->reach;
        takers.push_back(&it);
    }
    return takers;
}

// Nothing stands there that is pressed for its own sake: towers aim only at such places.
bool is_open(const Members& everybody, Point at) {
    constexpr double ground = 100;  // the depth of tiles and roads
    for (const Instance& it : everybody)
        if ((it.species->press || it.species->tap) && it.depth < ground && lies_at(at, it) &&
            !find_row<Grasp>(it))
            return false;
    return true;
}

}  // namespace

// Who is born while the inputs of a frame are served hears none of them.
void World::take_input() {
    auto now = std::exchange(inputs, {});
    Id youngest = everybody.youngest();
    for (const Input& input : now) deliver(input, youngest);
    hover(youngest);
}

bool World::is_second_half(Point at) const {
    constexpr double apart = 40;  // a thumb does not come down twice in the same place
    return last_press.is_over && seconds - last_press.when < double_press &&
           std::hypot(at.x - last_press.at.x, at.y - last_press.at.y) < apart;
}

void World::deliver(const Input& input, Id youngest) {
    if (input.what != Input::key) pointer = {input.x, input.y};
    const Instance* cover = cover_at(pointer, youngest);
    if (input.what == Input::press) {
        if (is_second_half(pointer)) return;
        last_press = {pointer, seconds};
        const std::vector<Instance*> takers = who_grasps(audience(youngest), pointer, cover);
        for (Instance* it : takers)
            if (it->alive) it->species->press(game, *it);
        if (!takers.empty()) return;
    }
    // A finger is lifted where it was, and what it has pressed may have gone from there.
    const bool shows_place = input.what != Input::key && input.what != Input::release;
    if (shows_place && !cover && !is_second_half(pointer) && is_open(audience(youngest), pointer))
        field_pointer = pointer;
    auto tell = [&](Event Species::*event) {
        for (Instance& it : audience(youngest))
            if (Event run = it.species->*event) run(game, it);
    };
    switch (input.what) {
        case Input::move:
            break;
        case Input::press:
            press_at(pointer, youngest);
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
            for (Instance& it : audience(youngest))
                if (Event run = it.species->key(input.which)) run(game, it);
    }
}

// The pointer arrives, then comes the press, then what any press anywhere does, then the tap.
void World::press_at(Point at, Id youngest) {
    hover(youngest);
    std::vector<Instance*> under;
    const Instance* cover = cover_at(at, youngest);
    for (Instance& it : audience(youngest))
        if (lies_at(at, it) && before(it, cover)) under.push_back(&it);
    auto tell = [&](Event Species::*event) {
        for (Instance* it : under)
            if (Event run = it->species->*event; run && it->alive) run(game, *it);
    };
    tell(&Species::press);
    for (Instance& it : audience(youngest))
        if (it.species->any_press) it.species->any_press(game, it);
    tell(&Species::tap);
}

// What lies at a place before all that it covers.
const Instance* World::cover_at(Point at, Id youngest) const {
    const Instance* cover = nullptr;
    for (const Instance& it : Members(rolls[Species::covers], youngest))
        if (hears(it) && lies_at(at, it) && (!cover || it.depth <= cover->depth)) cover = &it;
    return cover;
}

void World::hover(Id youngest) {
    const Instance* cover = cover_at(pointer, youngest);
    for (Instance& it : Members(rolls[Species::hovers], youngest)) {
        if (!hears(it)) continue;
        bool over = lies_at(pointer, it) && before(it, cover);
        if (over == it.hovered) continue;
        it.hovered = over;
        if (Event run = over ? it.species->enter : it.species->leave) run(game, it);
    }
}
