#include "senders/boss_sender.h"

#include "modes/standard_waves.h"

#include <algorithm>

namespace {

const RoomRule& rule_in(const Plan& plan, std::string_view room) {
    static const RoomRule none;
    const auto found = std::ranges::find(plan.rooms, room, &RoomRule::room);
    return found == plan.rooms.end() ? none : *found;
}

const special_wave::Wave* special_in(const Plan& plan, int wave) {
    const auto found = std::ranges::find(plan.specials, wave, special_wave::number_of);
    return found == plan.specials.end() ? nullptr : &*found;
}

// --- the run

// Who is there from the start is born before the room has its say, and keeps the speed of his birth.
void prepare(Game& g, Instance& sender) {
    const Plan& plan = row_of<Plan>(sender);
    if (plan.begins) plan.begins(g, sender);
    bring_bosses(g, plan.bosses, from_the_start);
    const RoomRule& room = rule_in(plan, g.room_name);
    g.life = room.life.value_or(g.life);
    g.money = room.money.value_or(g.money);
    g.bspeed = room.bspeed.value_or(g.bspeed);
    g.bpower = room.bpower.value_or(g.bpower);
}

void send(Game& g, Instance& sender, Start) {
    const Plan& plan = row_of<Plan>(sender);
    const int wave = static_cast<int>(g.wave);
    const special_wave::Wave* instead = special_in(plan, wave);
    g.play(sender, instead ? special_wave::timeline(*instead) : standard_timeline(wave), 1 + g.wavesqueeze);
    bring_bosses(g, rule_in(plan, g.room_name).bosses, wave);
    for (const WormWave& it : plan.worms)
        if (it.wave == wave) send_worm(g, it.worm, it.delay);
}

// --- what is shown

// The standard flonks, and all bosses but those that the row of the sender names itself.
std::vector<Group> coming(const Game& g, int wave) {
    const Plan& plan = row_of<Plan>(*g.first(Wave_Sender));
    std::vector<Group> all;
    if (const special_wave::Wave* it = special_in(plan, wave)) all = special_wave::bosses(*it);
    list_bosses(all, rule_in(plan, g.room_name).bosses, wave);
    for (const WormWave& it : plan.worms)
        if (it.wave == wave) all.push_back(named(0, 1, *it.worm.kind, strongest));
    if (wave <= std::ssize(standard_waves()))
        std::ranges::copy(standard_waves()[wave - 1].groups, std::back_inserter(all));
    return all;
}

// Special waves and worms come by `send`. The row only names their waves, for the screens to mark.
std::vector<BossWave> boss_waves(const Plan& plan) {
    std::vector<BossWave> all = plan.bosses;
    std::erase_if(all, [](const BossWave& it) { return it.wave == from_the_start; });
    for (const special_wave::Wave it : plan.specials)
        all.push_back({static_cast<double>(special_wave::number_of(it))});
    for (const WormWave& it : plan.worms) all.push_back({it.wave});
    return all;
}

}  // namespace

Kind encounter(const char* name, const Plan& plan) {
    SenderRow row = back_to_back(plan.outset);
    row.prepare = prepare;
    row.send = send;
    row.bosses = boss_waves(plan);
    row.cash_factor = plan.cash_factor;
    row.skip_limit = plan.skip_limit;
    row.shown = {.coming = coming};
    if (plan.amends) plan.amends(row);
    return sender(name, row, {&kept(plan)});
}
