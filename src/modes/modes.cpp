/*
 * Lists the modes that can be chosen, and ties each to its sender, to the modifiers it reads and
 * to the career records it fills. `Mode::choice` turns what a player wished for into what the mode
 * allows, and `record_of` reads back what was reached on a track. Records that a mode doesn't name
 * are skipped.
 */
#include "modes/modes.h"

#include "core/kinds.h"
#include "core/sender.h"
#include "modes/clocked.h"
#include "modes/kinds.h"

#include <algorithm>

namespace {

const Sprite Standard_Mode_Icon{"Standard_Mode_Icon"}, Impoppable_Icon{"Impoppable_Icon"},
    Nightmare_Icon{"Nightmare_Icon"}, Sandbox_Icon{"Sandbox_Icon"};

// Pointers to members let a mode list its modifiers as data. A new one also has to go into the
// loop in `Mode::choice`, or it would stay set in modes that don't read it.
constexpr auto stronger = &Choice::strongerflonks, faster = &Choice::fasterflonks,
               one_life = &Choice::noliveslost, denser = &Choice::wavesqueeze, skipping = &Choice::waveskip,
               introductions = &Choice::flonkinfo;

const std::vector<Mode> all_modes = {
    {.text = "mode_standard",
     .picture = Standard_Mode_Icon,
     .sender = Go,
     .modifiers = {stronger, faster, one_life, denser, skipping, introductions},
     .with_boss = true,
     .waves = &Career::milestone,
     .beyond = &Career::bestwave},
    {.text = "mode_impoppable",
     .picture = Impoppable_Icon,
     .sender = Impoppable_Go,
     .modifiers = {stronger, faster, one_life, denser, skipping},
     .waves = &Career::hardstone,
     .beyond = &Career::besthardwave},
    {.text = "mode_nightmare",
     .picture = Nightmare_Icon,
     .sender = Nightmare_Go,
     .modifiers = {stronger, faster, one_life, denser, skipping, introductions},
     .waves = &Career::nightstone,
     .beyond = &Career::bestnightwave},
    {.text = "mode_time_trial", .picture = Clock_Icon, .sender = Time_Tryer, .time = &Career::time},
    {.text = "mode_sandbox",
     .picture = Sandbox_Icon,
     .sender = Sandbox_Go,
     .modifiers = {stronger, faster, denser}},
};

}  // namespace

std::span<const Mode> modes() { return all_modes; }

bool Mode::reads(double Choice::*modifier) const { return std::ranges::count(modifiers, modifier) > 0; }

// Read from the sender's own row, so the table above needs no second copy of the number.
double Mode::last_wave() const { return find_row<SenderRow>(sender)->last_wave; }

// Works on its own copy of the wish. In the sandbox, for example, `one_life`, `skipping` and
// `introductions` are put to 0, and in the time trial all six are. Only the standard mode keeps
// the boss tiers.
Choice Mode::choice(Choice wished) const {
    for (const auto modifier : {stronger, faster, one_life, denser, skipping, introductions})
        if (!reads(modifier)) wished.*modifier = 0;
    if (!with_boss) wished.boss_tier = {};
    wished.room_name = Choice{}.room_name;
    wished.fixtures.clear();
    // Keeps the address of the mode's sender, not a copy.
    wished.sent_by = &sender;
    wished.trackselect = wished.track;
    return wished;
}

TrackRecord record_of(const Career& career, const Mode& mode, int track) {
    TrackRecord it;
    if (mode.waves) it.waves = (career.*mode.waves)[track];
    if (mode.beyond) it.beyond = (career.*mode.beyond)[track];
    // The default of a new career stands for a track without a time, so only something below it
    // counts as a record.
    if (mode.time && (career.*mode.time)[track] < Career{}.time[track]) it.time = (career.*mode.time)[track];
    // A mode with waves is won at its last one: 75 on Impoppable, while 74 is not enough. The time
    // trial names no waves, so there any recorded time is a win.
    it.won = it.time || (mode.waves && it.waves >= mode.last_wave());
    return it;
}
