/*
 * Carries out the words of the command line one after another, without a window. `Orders::obey`
 * takes a word, handles what needs no game itself and passes the rest to `play`, which makes the
 * player when it is first needed. Each order takes its own arguments through `take`, so the words
 * are read in a single pass. Room, sender and picture size are remembered for later orders, which
 * is why their order matters. Whatever is not understood is thrown as `std::invalid_argument` and
 * becomes a message and exit code 2.
 */
#include "app/options.h"

#include "app/contact_sheet.h"
#include "app/player.h"
#include "app/studio.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "enemies/damage.h"
#include "screens/offer.h"
#include "screens/widgets.h"
#include "spawner/spawner.h"
#include "tracks/track.h"

#include <algorithm>
#include <charconv>
#include <iostream>
#include <stdexcept>

namespace {

// Printed as it stands by `--help`; an order added to `obey` or `play` has to be entered here by
// hand.
constexpr const char* help = R"(flonkfall            starts the game
flonkfall --debug    with a panel in every run that puts any tower anywhere

Without a window, in the order given:
  --room NAME        the room of the run that follows
  --sender NAME      its sender
  --track N          begins a run on this track
  --wave N           the wave that comes next
  --money N          so much money
  --unlock           opens every tier
  --language NAME    en or pl
  --flonks CODE,N    sends N flonks of a layer code, spread over the first half of the track
  --put NAME,X,Y     puts a tower, a flonk or anything else there
  --frames N         lets N frames of the game pass
  --press X,Y        presses at a place of the view (1024 x 576)
  --point X,Y        moves the pointer there
  --key NAME         strikes space, enter, escape, left, right, up or down
  --size WxH         the size of the pictures that follow (else 1024x576)
  --picture FILE     writes what the screen shows as PNG
  --contact-sheet FILE [WORD]
                     writes all sprites with their names and frames as PNG, or those whose name or
                     file holds WORD; fails if a sprite of the game has no picture
  --sound NAME FILE  writes a sound or a tune as WAV

  flonkfall --track 3 --put Dart_Monkey,300,200 --press 896,532 --frames 200 --picture a.png
)";

struct Named {
    const char* name;
    Key key;
};
constexpr Named keys[] = {{"space", Key::space}, {"enter", Key::enter}, {"escape", Key::escape},
                          {"left", Key::left},   {"right", Key::right}, {"up", Key::up},
                          {"down", Key::down}};

// The whole text has to be a number: "12a" is refused because reading ends before the "a". The
// range is tested as a negated "inside" so that "nan", which `from_chars` accepts, is refused too.
double number(const std::string& text, double least, double most) {
    double read = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
    if (error != std::errc() || end != text.data() + text.size() || !(read >= least && read <= most))
        throw std::invalid_argument("'" + text + "' is no number from " + std::to_string(std::lround(least)) +
                                    " to " + std::to_string(std::lround(most)));
    return read;
}

// Splits at the first comma or x, so "800x600" gives 800 and 600. In "1,2,3" the second part is
// "2,3", which `number` refuses.
std::pair<double, double> two_numbers(const std::string& text, double least = -20000, double most = 20000) {
    std::size_t between = text.find_first_of(",x");
    if (between == text.npos) throw std::invalid_argument("'" + text + "' is not two numbers");
    return {number(text.substr(0, between), least, most), number(text.substr(between + 1), least, most)};
}

// Senders and what screens are made of only work in their own place.
bool belongs_on_the_field(const Kind& kind) {
    const Species species(kind);
    return species.sprite && !species.is(Widget) && !species.is(Wave_Sender);
}

class Orders {
public:
    explicit Orders(const std::vector<std::string>& words) : words(words) {}

    // Returns 0 when all words are used up. A contact sheet that fails ends the work with 1, and
    // the words after it are not read.
    int obey() {
        while (next < words.size()) {
            std::string order = take();
            if (order == "--help")
                std::cout << help;
            else if (order == "--contact-sheet") {
                std::string file = take();
                if (!write_contact_sheet(file, next < words.size() ? take() : "")) return 1;
            } else if (order == "--sound") {
                // The name is taken in a statement of its own because C++ does not fix the order
                // in which two `take()` arguments of one call would run.
                std::string name = take();
                if (!save_sound(name, take())) throw std::invalid_argument(name);
            } else if (order == "--size") {
                auto [w, h] = two_numbers(take(), 16, 8192);
                width = static_cast<int>(w), height = static_cast<int>(h);
            } else
                play(order);
        }
        return 0;
    }

private:
    // `words.back()` needs at least one word; the free function `obey` returns before it makes an
    // `Orders` from an empty list.
    std::string take() {
        if (next == words.size()) throw std::invalid_argument(words.back() + " needs something more");
        return words[next++];
    }

    // Numbers are checked against the state of the game where that matters: the lower bound for
    // `--wave` is the present wave, so at wave 8 a 5 is refused. Track and wave are rounded down,
    // so track 3.7 is track 3. The limit of 1e9 frames keeps the number within an `int`.
    void play(const std::string& order) {
        if (!player) player = std::make_unique<Player>();
        if (order == "--frames")
            player->run(static_cast<int>(number(take(), 0, 1e9)));
        else if (order == "--debug")
            player->game.debug = true;
        else if (order == "--track")
            start(std::floor(number(take(), 1, std::ssize(tracks()))));
        else if (order == "--room")
            choice.room_name = room_named(take());
        else if (order == "--sender")
            choice.sent_by = &sender_named(take());
        else if (order == "--wave")
            player->game.wave = std::floor(number(take(), player->game.wave, 10000));
        else if (order == "--money")
            player->game.money = number(take(), 0, 1e15);
        else if (order == "--unlock")
            for (auto& paths : player->game.career.counters) paths.fill(special_gate(5));
        else if (order == "--language")
            speak(take());
        else if (order == "--flonks")
            send(take());
        else if (order == "--put")
            put(take());
        else if (order == "--picture")
            player->picture(take(), width, height);
        else if (order == "--key")
            strike(take());
        else if (order == "--press" || order == "--point") {
            auto [x, y] = two_numbers(take());
            order == "--press" ? player->press(x, y) : player->point(x, y);
        } else
            throw std::invalid_argument(order);
    }

    // Uses the room and sender that earlier orders left in `choice`, so those have to come before
    // `--track`. One frame passes before the next order is read.
    void start(double track) {
        choice.track = choice.trackselect = track;
        start_run(player->game, choice);
        player->run(1);
    }

    // Returns the view held by the offered run, not one into `name`, which is a temporary of the
    // caller and gone after the assignment.
    static std::string_view room_named(const std::string& name) {
        for (const OfferedRun& run : offered_runs())
            if (run.choice.room_name == name) return run.choice.room_name;
        throw std::invalid_argument(name);
    }

    static const Kind& sender_named(const std::string& name) {
        const Kind* kind = kind_named(name);
        // A known kind is not enough: it also needs a row among the senders.
        if (!kind || !find_row<SenderRow>(*kind)) throw std::invalid_argument(name);
        return *kind;
    }

    void send(const std::string& what) {
        Game& g = player->game;
        auto [layer, amount] = two_numbers(what);
        // Needs a spawn in the game and a layer code that stands for some kind; otherwise nothing
        // is sent.
        if (!g.first(FlonkSpawn) || !kind_sent(layer, 0, Form::sandbox)) throw std::invalid_argument(what);
        // Flonks still at progress 0 count as just sent and are moved along the track. With an
        // amount of 4 they go to 0.125, 0.25, 0.375 and 0.5; `amount` is a double, so the division
        // keeps its fractions. An amount below 1 sends none.
        for (int n = 1; n <= amount; n++) {
            emit(g, *g.first(FlonkSpawn), {.layer = layer, .shield = brimful}, Form::sandbox);
            for (Instance& flonk : g.all(Flonk))
                if (flonk.progress == 0) g.put_at(flonk, n / amount / 2);
        }
    }

    // Splits at the first comma: "Dart_Monkey,300,200" gives the name and "300,200". Without a
    // comma the whole text is looked up, but the check below throws before the rest is cut off.
    void put(const std::string& what) {
        std::size_t comma = what.find(',');
        const Kind* kind = kind_named(what.substr(0, comma));
        if (!kind || comma == what.npos || !belongs_on_the_field(*kind))
            throw std::invalid_argument("'" + what + "' names nothing that can be put on the field");
        auto [x, y] = two_numbers(what.substr(comma + 1));
        Instance& it = player->game.create(*kind, x, y);
        // A flonk that is created with layer 0 gets layer 1, both as its present and its highest
        // layer.
        if (World::is(it, Flonk) && it.flonklayer == 0) it.flonklayer = it.flonkmaxlayer = 1;
    }

    void speak(const std::string& language) {
        // A language counts as known when it has a text for "play".
        if (!has_text(language, "play")) throw std::invalid_argument(language);
        player->game.settings.language = language;
    }

    void strike(const std::string& name) {
        // Compares the text, not the pointers, because `name` is a `std::string`.
        auto key = std::ranges::find(keys, name, &Named::name);
        if (key == std::end(keys)) throw std::invalid_argument(name);
        player->strike(key->key);
    }

    const std::vector<std::string>& words;
    std::size_t next = 0;
    int width = view_width, height = view_height;
    // Lasts from run to run: a room or sender stays chosen until another order changes it.
    Choice choice;
    std::unique_ptr<Player> player;
};

}  // namespace

// Only `std::invalid_argument` is turned into exit code 2; other exceptions go on to the caller.
// What earlier words have done, such as files written, stays done.
std::optional<int> obey(const std::vector<std::string>& words) {
    if (words.empty()) return std::nullopt;
    try {
        return Orders(words).obey();
    } catch (const std::invalid_argument& odd) {
        std::cerr << "Not understood: " << odd.what() << ". Try flonkfall --help\n";
    }
    return 2;
}
