/*
 * Draws up the courses that can be played from the tables of modes, bosses, challenges, rooms and
 * rushes. Each course pairs the choice that starts a game with how much is unlocked, and
 * career_with turns the latter into counters. A course that names no career has everything
 * unlocked.
 */
#include "courses.h"

#include "challenges/outings.h"
#include "core/sender.h"
#include "modes/kinds.h"
#include "modes/modes.h"
#include "senders/outings.h"
#include "tracks/track.h"

namespace {

Choice on_track(int number) { return {.track = 1.0 * number, .trackselect = 1.0 * number}; }

// A track of each of the lower grades.
void add_modes(std::vector<Course>& all) {
    // The first mode is passed over, and so are modes whose last_wave() is not above zero.
    for (const Mode& mode : modes().subspan(1))
        for (const int number : {1, 7})
            if (mode.last_wave() > 0)
                all.push_back(
                    {Course::mode, mode.text + (" on " + track(number).name), mode.choice(on_track(number))});
}

void add_encounters(std::vector<Course>& all) {
    for (const BossCard& card : boss_cards())
        for (std::size_t tier = 1; const Outing& it : card.tiers) {
            const std::string name = card.text + " " + std::to_string(tier);
            all.push_back({Course::encounter, name, it.choice});
            // The count rises for every outing, as the left side of && is evaluated first. A
            // second course bears the same name, so title() tells them apart: "X 1" and "X 1 (No
            // fifth tiers)".
            if (tier++ == 1 && it.is_open({}))
                all.push_back({Course::encounter, name, it.choice, Unlocked::no_fifth});
        }
}

}  // namespace

const char* name_of(Unlocked career) {
    // The value of Unlocked is the index, so the order here and in career_with has to follow the
    // enum.
    constexpr const char* names[] = {"First career", "No fifth tiers", "No special tiers",
                                     "Everything unlocked"};
    return names[static_cast<int>(career)];
}

std::string Course::title() const {
    return name + (career == Unlocked::everything ? "" : std::string(" (") + name_of(career) + ")");
}

Career career_with(Unlocked unlocked) {
    constexpr double counters[] = {0, gate(4), gate(5), special_gate(5)};
    Career career;
    for (auto& family : career.counters) family.fill(counters[static_cast<int>(unlocked)]);
    return career;
}

Course standard_game(int number, Unlocked career) {
    return {Course::standard, track(number).name, on_track(number), career};
}

// Who wins a room without special tiers has them in a full career too, and need not use them.
std::vector<Course> other_courses() {
    std::vector<Course> all;
    add_modes(all);
    add_encounters(all);
    for (const Outing& it : challenge_outings()) all.push_back({Course::challenge, it.text, it.choice});
    // The family of the reward is kept as the one whose room it is.
    for (const Outing& it : tower_room_outings())
        all.push_back({Course::room, it.text, it.choice, Unlocked::no_special, it.reward.special_path});
    for (const Outing& it : rush_outings()) all.push_back({Course::rush, it.text, it.choice});
    return all;
}
