/*
 * Runs the waves of a game from one instance, by the numbers and callbacks of its `SenderRow`.
 * `run_setup` lays out the run; then `run` goes through each frame: it leads stragglers, pays and
 * judges, hands over to another kind if one is due, and starts a wave where the gate allows it.
 * `press` settles in the same way before it acts. They share `wavenow`, 1 from `wave_start` to
 * `wave_end`, and `afterwave`, which a start sets to unpaid and a payout to paid. What `send`
 * begins must reach `wave_end`, or only an open gate lets another wave follow.
 */
#include "core/sender.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <utility>

namespace {

constexpr double frames_a_second = 30;

const Sprite sprite278{.name = "sprite278", .width = 64, .height = 64, .origin_x = 0, .origin_y = 0};
const Sprite Going{.name = "Going", .width = 64, .height = 64, .frames = 8, .origin_x = 0, .origin_y = 0};

const SenderRow& row(const Instance& sender) { return row_of<SenderRow>(sender); }

// `wave` is raised as soon as a wave is sent, so this turns true while the last one may still be
// on the track.
bool past_last_wave(const Game& g, const SenderRow& rules) {
    return rules.last_wave > 0 && g.wave > rules.last_wave;
}

// --- the beginning of a run

void set_apart(Game& g) {
    constexpr double seasoned = 20;  // the rank from which nobody is introduced any more
    g.strongerflonks = g.fasterflonks = g.noliveslost = g.waveskip = g.wavesqueeze = 0;
    g.flonkinfo = g.career.rank < seasoned;
    g.pointmultiplier = 1;
    g.lock = Choice{}.lock;
    g.towerlimit = Choice{}.towerlimit;
    g.trackselect = 0;
}

void begin_afresh(Game& g, const Outset& outset) {
    // This comes first because the lives, speed and points below read the modifiers that it
    // resets.
    if (outset.apart) set_apart(g);
    static_cast<Run&>(g) = Run{};
    g.before = g.career;
    g.money = outset.money;
    g.life = g.noliveslost == 1 ? 1 : outset.lives;
    // With the defaults and `fasterflonks` at 1 this gives 1.16 + 0.25 = 1.41.
    g.bspeed = outset.speed + outset.faster * g.fasterflonks;
    g.pointmultiplier *= outset.points;
}

void run_setup(Game& g, Instance& sender) {
    const SenderRow& rules = row(sender);
    const Outset& outset = rules.outset;
    // A run that carries on keeps its money, lives, points and speed, but takes its challenge,
    // income, toughness and wave from the new row all the same.
    if (!outset.carries_on) {
        begin_afresh(g, outset);
        own<Before>(sender).career = g.career;
    }
    g.challenge = outset.challenge;
    g.cashflow = outset.income;
    g.bpower = outset.toughness + outset.stronger * g.strongerflonks;
    g.wave = outset.wave;
    g.wavenow = g.cashwavereward = 0;
    // The whole state is replaced, so `afterwave` is back at never_started: a clear track is not
    // paid before its first wave. The clock for stragglers starts now.
    own<Sending>(sender) = {.last_sent = g.frame};
    if (rules.gate != Gate::open && g.count(auto_start_button) == 0) g.create(auto_start_button, 944, 544);
    for (const Fixture& fixture : rules.fixtures) set_up(g, fixture);
    // This comes last, so that a row can change whatever was set above and finds its fixtures
    // standing.
    if (rules.prepare) rules.prepare(g, sender);
}

// --- the beginning of a wave

void send_wave(Game& g, Instance& sender, Start how) {
    const SenderRow& rules = row(sender);
    if (g.flonkinfo == 1 && rules.card && rules.card(static_cast<int>(g.wave)))
        slide_in(g, Flonks_Indicator).count = g.wave;
    // Kept because `send` may reach `wave_end` at once and raise `g.wave`; the bosses belong to
    // the number from before.
    const double wave = g.wave;
    own<Sending>(sender).last_sent = g.frame;
    rules.send(g, sender, how);
    bring_bosses(g, rules.bosses, wave);
    g.sound("Wave_Start");
}

void banana_release(Game& g) { g.tell(&Species::wave_starts); }

// Behind the last wave it sends nothing, so nothing ever ends it and no other one follows.
void wave_start(Game& g, Instance& sender, Start how) {
    // A sender without waves must not touch `wavenow`, which nothing would set back.
    if (!row(sender).send) return;
    own<Sending>(sender).afterwave = Sending::unpaid;
    banana_release(g);
    g.wavenow = 1;
    // It runs 1, 2, 3, 4 and then 1 again.
    g.cycle = g.cycle >= 4 ? 1 : g.cycle + 1;
    if (!past_last_wave(g, row(sender)))
        send_wave(g, sender, how);
    else if (can_go_on_for_ever(g))
        offer_freeplay(g);
}

// An open gate waits for a press in any case; a clear track needs the switch as well.
bool starts_by_itself(const Game& g, Gate gate) {
    if (gate == Gate::all_sent) return g.wavenow == 0;
    return gate == Gate::clear_track && g.autostart == 1 && cleared(g);
}

// --- its stragglers

struct Led {  // a flonk that has been held up for too long
    double to = 0;
};

// Whatever holds flonks up, no wave waits for ever: three minutes behind its last one, or more where all are
// slow, nobody on a lane loses ground any more, and everybody gains a pixel a frame. A race counts from the
// press that has sent its last wave. Where no waves are sent, nobody waits for an end.
void lead_stragglers(Game& g, Instance& sender) {
    // 5400 frames are 180 seconds at 30 a second. A `bspeed` of 0.5 doubles that to 10800, while
    // one above 1 does not shorten it.
    const double patience = 5400 / std::min(1.0, g.bspeed), step = 1;
    double& last_sent = own<Sending>(sender).last_sent;
    // While a wave is being sent the clock is held at the present frame, so the patience begins
    // with the last of them.
    if (row(sender).gate != Gate::open && is_sending(g)) last_sent = g.frame;
    if (!row(sender).send || g.frame < last_sent + patience) return;
    for (Instance& flonk : g.all(Flonk)) {
        if (!flonk.move || g.is(flonk, Bounty)) continue;  // who is carried off keeps his lane
        double& led = own<Led>(flonk).to;
        // `led` is a share of the lane: on one of 2000 pixels it grows by 1/2000 a frame. Whoever
        // is further ahead by himself pulls the mark along, and it stops at 1, the end of the
        // lane.
        led = std::min(1.0, std::max(led + step / flonk.move->length(), flonk.progress));
        if (flonk.progress < led) g.put_at(flonk, led);
    }
}

// --- its end

// Waves that follow each other are also paid ahead of the first.
bool payout_is_due(const Game& g, const Instance& sender) {
    // Here never_started counts as due too, whereas a clear track is only paid for a wave that was
    // started.
    if (row(sender).gate == Gate::all_sent)
        return g.wavenow == 0 && own<Sending>(sender).afterwave != Sending::paid;
    return cleared(g) && own<Sending>(sender).afterwave == Sending::unpaid;
}

void payout(Game& g, Instance& sender) {
    for (Event step : row(sender).payout) step(g, sender);
    // This keeps the next frame from paying again; `wave_start` makes a payout possible once more.
    own<Sending>(sender).afterwave = Sending::paid;
}

// What the player has earned comes before anything new begins.
void settle(Game& g, Instance& sender) {
    const SenderRow& rules = row(sender);
    // The payout runs before `won` is asked, so the test sees the money, points and wave that its
    // steps leave behind.
    if (payout_is_due(g, sender)) payout(g, sender);
    // `won` is asked again on each frame and press until the outcome is no longer open.
    if (rules.won && g.outcome == Outcome::open && rules.won(g, sender))
        past_last_wave(g, row(sender)) ? win(g) : win_early(g);
}

struct Begun {
    const Kind* by = nullptr;
};

// To whoever plays this track instead, or to endless play if the player has asked for it.
bool hand_over(Game& g, Instance& sender) {
    const SenderRow& rules = row(sender);
    // A successor goes before endless play, even if the player has asked for that.
    const Kind* next = rules.successor ? rules.successor(g) : nullptr;
    if (!next && g.freeplay == 1 && rules.freeplay) {
        if (!rules.keeps_autostart) g.autostart = 0;
        // Noted before the change, so that `begun_by` still finds the first kind, whose row holds
        // the reward.
        own<Begun>(sender).by = sender.kind;
        next = rules.freeplay;
    }
    if (!next) return false;
    g.sandbox = 0;
    g.change(sender, *next);
    return true;
}

// It is the player's turn again, or the next wave comes by itself. Whoever has won hears of that alone.
void praise(Game& g, const Instance& sender) {
    if (row(sender).gate == Gate::clear_track && row(sender).send && g.count(Victory) == 0)
        g.sound(g.autostart == 1 ? "Money" : "Wave_Won");
}

// --- the button

// While there is somebody to wait for, a press makes the game faster. In a sandbox it does nothing else.
bool is_for_speed(const Game& g, const Instance& sender) {
    // Without a list of speeds a press is never for speed; without `send` it always is.
    return !row(sender).speeds.empty() && (!row(sender).send || wave_is_on(g));
}

void step_speed(Game& g, const Instance& sender) {
    const std::vector<double>& speeds = row(sender).speeds;
    // The first speed above the present one is taken, so the list must ascend. With {1, 2, 3} a
    // room speed of 60 stands for 2 and becomes 90; from 90 it wraps round to 30. The list is not
    // empty here, since `is_for_speed` has looked.
    const auto faster = std::ranges::upper_bound(speeds, g.room_speed / frames_a_second);
    g.game_speed = faster == speeds.end() ? speeds.front() : *faster;
    g.room_speed = frames_a_second * g.game_speed;
}

void show_use(const Game& g, Instance& sender) {
    const Sprite& use = is_for_speed(g, sender) ? Going : sprite278;
    // While the use stays the same the picture is left alone, or its animation would start over in
    // each frame.
    if (sender.sprite == &use) return;
    sender.sprite = &use;
    sender.frame = 0;
    sender.frame_speed = 0.25;
}

// The kind hangs one of these on each of its three pointer events, and only the one that the row
// names reacts.
template <Trigger trigger>
void answer(Game& g, Instance& sender) {
    if (row(sender).trigger == trigger && distance_to_box(g.pointer, sender) == 0) press(g, sender);
}

// Neither the row's trigger nor the place of the pointer matters here.
void answer_space(Game& g, Instance& sender) {
    if (row(sender).space) press(g, sender);
}

// --- a frame

void run(Game& g, Instance& sender) {
    if (g.outcome == Outcome::lost) return;
    for (Event duty : row(sender).every_frame) duty(g, sender);
    lead_stragglers(g, sender);
    // Asked ahead of `settle`, which marks the wave as paid; `praise` follows it, so that a
    // victory panel just created keeps it quiet.
    const bool paid = payout_is_due(g, sender);
    settle(g, sender);
    if (paid) praise(g, sender);
    // From here on the sender is of another kind, so the rest of this frame must not run by the
    // new row.
    if (hand_over(g, sender)) return;
    if (starts_by_itself(g, row(sender).gate)) wave_start(g, sender, Start::by_itself);
    show_use(g, sender);
}

}  // namespace

const Kind Wave_Sender{.name = "Wave_Sender",
                       .sprite = &sprite278,
                       .create = run_setup,
                       .step = run,
                       .press = answer<Trigger::press>,
                       .tap = answer<Trigger::tap>,
                       .any_release = answer<Trigger::release>,
                       .keys = {{Key::space, answer_space}}};

Kind sender(const char* name, const SenderRow& numbers, std::vector<AnyRow> more, const Kind& parent) {
    // The row is held by address, so it has to be the one that `kept` returns and not the
    // argument, which may be a temporary.
    const SenderRow& rules = kept(numbers);
    more.push_back(&rules);
    return {.name = name,
            .parent = &parent,
            .depth = -203,
            .alarm = rules.alarms,
            .draw = rules.draw,
            .rows = std::move(more)};
}

double last_boss_wave(const SenderRow& rules) {
    // The maximum of an empty range is undefined, hence the test.
    return rules.bosses.empty() ? 0 : std::ranges::max(rules.bosses, {}, &BossWave::wave).wave;
}

const SenderRow* rules_of_run(const Game& g) {
    const Instance* sender = g.first(Wave_Sender);
    return sender ? find_row<SenderRow>(*sender) : nullptr;
}

const Kind& begun_by(const Instance& sender) {
    const Kind* before = own<Begun>(sender).by;
    return before ? *before : *sender.kind;
}

bool is_sending(const Game& g) {
    const SenderRow* rules = rules_of_run(g);
    // Behind the last wave `wave_start` leaves `wavenow` at 1 for good, so that 1 must not count.
    // An open gate is exempt: its wave lasts from the first press.
    const bool is_over = rules && rules->gate != Gate::open && past_last_wave(g, *rules);
    return g.wavenow == 1 && !is_over;
}

bool wave_is_on(const Game& g) { return is_sending(g) || g.count(Flonk) > 0; }

bool is_decided(const Game& g) {
    const SenderRow* rules = rules_of_run(g);
    return rules && (past_last_wave(g, *rules) || (rules->won && rules->won(g, *g.first(Wave_Sender))));
}

bool can_go_on_for_ever(const Game& g) {
    const SenderRow* rules = rules_of_run(g);
    // Endless play needs a row to go on with and, where `only_once_won` is set, a victory first.
    if (!rules || !rules->freeplay || (rules->only_once_won && g.outcome != Outcome::won)) return false;
    return past_last_wave(g, *rules);
}

Instance& set_up(Game& g, const Fixture& fixture) {
    // The ground under the spot goes first, whichever of the two kinds it is and however many
    // tiles lie there.
    for (const Kind* ground : {&Block, &Water_Place})
        for (Instance& tile : g.all(*ground))
            if (bounds(tile).holds(fixture.at.x, fixture.at.y)) g.destroy(tile);
    return g.create(*fixture.kind, fixture.at.x, fixture.at.y);
}

static void bring_beside_lane(Game& g, const Kind& kind, double layer, const std::optional<Entrance>& from,
                              double shield, Point aside) {
    auto enter = [&](Point at) -> Instance& {
        Instance& it = g.create(kind, at.x, at.y);
        it.flonklayer = it.flonkmaxlayer = layer;
        if (shield > 0) it.shield = it.maxshield = shield;
        return it;
    };
    // An entrance brings exactly one and ignores `aside`; otherwise each spawn point gets its own,
    // shifted through its offset.
    if (from) {
        Instance& it = enter(from->at);
        it.direction = from->direction;
        it.speed = from->speed;
    } else {
        for (Instance& spawn : g.all(FlonkSpawn)) {
            Instance& it = enter({spawn.x, spawn.y});
            it.offset_x += aside.x;
            it.offset_y += aside.y;
        }
    }
}

void bring(Game& g, const Kind& kind, double layer, const std::optional<Entrance>& from, double shield) {
    bring_beside_lane(g, kind, layer, from, shield, {});
}

// Around the middle of the lane, which is left to the boss that the wave may bring.
static Point place_in_pack(int n, int amount) {
    constexpr double apart = 30;
    // Places are spread evenly on a circle, starting at the top: three stand at about (0, -30),
    // (26, 15) and (-26, 15). One alone stays in the middle.
    const double turned = 2 * std::numbers::pi * n / amount;
    return amount > 1 ? Point{apart * std::sin(turned), -apart * std::cos(turned)} : Point{};
}

void bring_bosses(Game& g, const std::vector<BossWave>& bosses, double wave) {
    // A row without `beside` is passed over, because the wave brings that boss itself.
    for (const BossWave& boss : bosses)
        if (boss.wave == wave && boss.beside)
            for (int n = 0; n < boss.amount; n++)
                bring_beside_lane(g, *boss.beside, boss.layer, boss.from, 0, place_in_pack(n, boss.amount));
}

void press(Game& g, Instance& sender) {
    if (g.outcome == Outcome::lost) return;
    // Settling first pays for the finished wave before this press can start another.
    settle(g, sender);
    if (is_for_speed(g, sender)) {
        step_speed(g, sender);
    } else if (can_go_on_for_ever(g)) {
        put_victory_away(g);
        offer_freeplay(g);
    }
    // While flonks are about, a press for speed ends here without a wave. With an open gate the
    // same press may change the speed and also send.
    if (row(sender).gate == Gate::open || cleared(g)) wave_start(g, sender, Start::by_hand);
}

// On either side a bar fills up notch by notch, and turns from yellow to red.
void scr_Fast_Forward(const Game& g, const Instance& sender, Canvas& canvas) {
    constexpr double top_speed = 3, top = 10, length = 40, width = 9, rim = 2,
                     notch = (length - rim) / top_speed;
    const double speed = std::min(top_speed, g.room_speed / frames_a_second);
    // The green part falls with the speed: 240 at normal speed, 150 at double and 60 at triple.
    // Slower than normal still gives 240.
    const std::uint32_t colour = 0xff0020 | static_cast<std::uint32_t>(330 - 90 * std::max(1.0, speed)) << 8;
    canvas.instance(sender);
    for (const double left : {sender.x + 7, sender.x + 48}) {
        canvas.box({left, sender.y + top, width, length}, {0x2f1a14}, width / 2);
        for (int n = 1; n <= top_speed; n++)
            canvas.box({left + rim, sender.y + top + length - n * notch, width - 2 * rim, notch - rim},
                       n <= speed ? Colour{colour} : Colour{0xffffff, 0.25}, rim);
    }
}

void wave_end(Game& g, double cash) {
    // The cash is only noted here; the steps of the payout read it later, when the gate allows.
    g.cashwavereward = cash;
    g.wavenow = 0;
    g.wave += 1;
}

bool cleared(const Game& g) { return g.wavenow == 0 && g.count(Flonk) == 0; }

double wave_in_play(const Game& g) {
    const bool lingers = g.count(Flonk) > 0 || g.outcome == Outcome::lost;
    // With wave 7 sent `g.wave` is already 8, so as long as its flonks linger, or once the run is
    // lost, this says 7. Behind the last wave it stays at that one's number.
    const double wave = g.wavenow == 0 && lingers ? std::max(1.0, g.wave - 1) : g.wave;
    const SenderRow* rules = rules_of_run(g);
    return rules && rules->last_wave > 0 ? std::min(wave, rules->last_wave) : wave;
}

bool all_beaten(const Game& g, const Instance& sender) {
    return past_last_wave(g, row(sender)) && g.count(Flonk) == 0;
}

// --- steps of a payout. In all of them `wave` is already the next one.

void after_wave_refresh(Game& g, Instance&) {
    for (Instance& tower : g.all(Varada)) tower.stun = 0;
    g.tell(&Species::wave_paid);
}

void pay_wave_cash(Game& g, Instance& sender) {
    // Rounding comes before the factor: 101 cash with `cashflow` 1 and `cashinflate` 1 makes 111,
    // and a factor of 0.5 turns that into 55.5.
    g.money +=
        row(sender).cash_factor * round_half_up(g.cashwavereward * g.cashflow * (1 + 0.1 * g.cashinflate));
}

// The factor touches only the share of `wealthiness`. At 2 and a factor of 0.5, after wave 10, it
// pays 20 + 10 = 30.
static void pay_bonus(Game& g, double factor) { g.money += factor * 20 * g.wealthiness + g.wave - 1; }
void pay_bonus_cash(Game& g, Instance& sender) { pay_bonus(g, row(sender).cash_factor); }
void pay_full_bonus(Game& g, Instance&) { pay_bonus(g, 1); }

void score_wave(Game& g, Instance&) {
    // After wave 10, with 100 cash, this is 100 + 33 + 10 = 143, times the multiplier.
    g.points += (100 + 3 * g.wave + std::sqrt(g.cashwavereward)) * g.pointmultiplier;
    // Money adds its root, 20 for 400, but only if the total is not negative; a debt counts as 0.
    if (g.points >= 0) g.points += std::sqrt(std::max(0.0, g.money)) * g.pointmultiplier;
}

void pay_last_wave(Game& g, Instance& sender) {
    if (!past_last_wave(g, row(sender))) return;
    g.points += row(sender).last_bonus * g.pointmultiplier;
    // The share is taken from the points with the bonus in them: 9000 + 5000 at 0.5 gives 7000.
    // Points scored by a later step would not count.
    g.career.XP += std::max(0.0, g.points) * row(sender).bonus_share;  // nothing takes any away
}

void skip_wave(Game& g, Instance& sender) {
    // The limit is compared with the wave to come: 87 may become 88, but 88 stays. The dice are
    // only thrown once the other conditions hold.
    if (g.wave <= row(sender).skip_limit && g.waveskip == 1 && g.dice.one_in(5)) g.wave += 1;
}

void hold_one_life(Game& g, Instance&) {
    if (g.noliveslost == 1 && g.life > 1) g.life = 1;
}

void wear_down_lives(Game& g, Instance& sender) {
    // 50 lives become 48.5 and so 48. Rounding down makes sure that at least one goes each time,
    // until a single life is left.
    if (g.noliveslost == 1 && g.life > 1) g.life = std::max(1.0, std::floor(g.life * row(sender).lives_kept));
}

void pay_interest(Game& g, Instance& sender) {
    if (g.cashinflate <= 0) return;
    const double rate = 0.03 * g.cashinflate, cap = row(sender).interest_cap;
    // With `cashinflate` 2 the rate is 6 percent: 1000 becomes 1060, while 200000 would earn 12000
    // and gets the cap of 10000. An infinite cap leaves the first branch for any finite sum.
    g.money = g.money * rate < cap ? round_half_up(g.money * (1 + rate)) : g.money + cap;
}
