// How often the field flashes while a tower, its ability or an agent is at work. flashes [--threads N]
// [NAME...] plays each of them, or those of these names, on a green track and on two pale ones, at every
// speed of the game, alone and six at once. It tells who flashes more than three times a second, or of those
// named everything. All of them take twenty minutes of one core.
//
// The measure is the general and the red flash of WCAG 2.3.1, over a quarter of any field of 10 degrees: 341
// x 256 units of the view, which is 1024 units wide.
#include "app/player.h"
#include "balance/crew.h"
#include "core/track_room.h"
#include "defence.h"
#include "projectiles/in_hand.h"
#include "tracks/track.h"

#include <bit>
#include <cmath>
#include <cstdio>
#include <cstdlib>

namespace {

constexpr int pictures_a_second = 60, seconds = 7;
constexpr int unit = 8;  // of the view, to a pixel that is measured
constexpr int width = view_width / unit, height = view_height / unit;
constexpr int field_width = 341 / unit, field_height = 256 / unit, apart = 4;

double linear(std::uint32_t part) {
    static const std::vector<double> of_parts = [] {
        std::vector<double> all;
        for (int n = 0; n < 256; n++) {
            const double it = n / 255.0;
            all.push_back(it <= 0.04045 ? it / 12.92 : std::pow((it + 0.055) / 1.055, 2.4));
        }
        return all;
    }();
    return of_parts[part & 255];
}

// The last second, with a mark for each picture in which something turned.
class Rhythm {
public:
    void pass(bool turned) { marks = (marks << 1 | turned) & ((1ull << pictures_a_second) - 1); }
    double flashes() const { return std::popcount(marks) / 2.0; }  // there and back is one

private:
    std::uint64_t marks = 0;
};

// Something that brightens and darkens. It turns when it has changed by enough against its last change.
class Light {
public:
    int look(double now, double enough, double darkest_below) {  // 1: up, -1: down, 0: it goes on
        utmost = rises ? std::max(utmost, now) : std::min(utmost, now);
        if (std::fabs(now - utmost) < enough || std::min(now, utmost) >= darkest_below) return 0;
        rises = !rises;
        utmost = now;
        return rises ? 1 : -1;
    }

private:
    double utmost = 0;
    bool rises = true;
};

struct Turns {
    int up = 0, down = 0;
    void add(Turns more, int times = 1) { up += times * more.up, down += times * more.down; }
};

// What an eye sees at once. It flashes when a quarter of it does, at a stroke or by and by. What passes by
// slowly is no flash: one place darkens as the next one brightens.
class Field {
public:
    void look(Turns now) {
        lit += now.up - now.down;
        by_and_by.pass(whole.look(lit, quarter, area) != 0);
        const bool up = before.up + now.up > quarter, down = before.down + now.down > quarter;
        const bool turns = last_was_up ? down : up;
        at_a_stroke.pass(turns);
        last_was_up ^= turns;
        before = turns ? Turns{} : now;
        most = std::max({most, by_and_by.flashes(), at_a_stroke.flashes()});
    }
    double most = 0;  // flashes a second

private:
    static constexpr int area = field_width * field_height, quarter = area / 4;
    int lit = 0;
    Light whole;
    Turns before;
    bool last_was_up = false;
    Rhythm by_and_by, at_a_stroke;
};

// Looks everywhere, for one sort of flash.
class Eye {
public:
    Eye(double enough, double darkest_below) : enough(enough), darkest_below(darkest_below) {}

    void look(const std::vector<double>& lights) {
        for (int y = 0, n = 0; y < height; y++) {
            Turns row;
            for (int x = 0; x < width; x++, n++) {
                const int way = pixels[n].look(lights[n], enough, darkest_below);
                row.add({way > 0, way < 0});
                sums[y + 1][x + 1] = sums[y][x + 1];
                sums[y + 1][x + 1].add(row);
            }
        }
        for (int y = 0; y < down; y++)
            for (int x = 0; x < across; x++) fields[y][x].look(turns_at(x * apart, y * apart));
    }
    double flashes() const {
        double most = 0;
        for (const auto& row : fields)
            for (const Field& it : row) most = std::max(most, it.most);
        return most;
    }

private:
    Turns turns_at(int x, int y) const {
        Turns all = sums[y + field_height][x + field_width];
        all.add(sums[y][x]);
        all.add(sums[y][x + field_width], -1);
        all.add(sums[y + field_height][x], -1);
        return all;
    }

    static constexpr int across = (width - field_width) / apart + 1,
                         down = (height - field_height) / apart + 1;
    double enough, darkest_below;
    std::vector<Light> pixels = std::vector<Light>(width * height);
    Turns sums[height + 1][width + 1] = {};  // of all above and to the left
    Field fields[down][across];
};

class Watcher {
public:
    void look(Paper& paper) {
        for (int y = 0, n = 0; y < height; y++)
            for (int x = 0; x < width; x++, n++) {
                const std::uint32_t rgb = paper.pixel(x, y);
                const double r = linear(rgb >> 16), g = linear(rgb >> 8), b = linear(rgb);
                brightness[n] = 0.2126 * r + 0.7152 * g + 0.0722 * b;
                redness[n] = r >= 0.8 * (r + g + b) ? std::max(0.0, r - g - b) : 0;
            }
        general.look(brightness);
        red.look(redness);
    }
    double flashes() const { return general.flashes(); }
    double red_flashes() const { return red.flashes(); }

private:
    std::vector<double> brightness = std::vector<double>(width * height), redness = brightness;
    Eye general{0.1, 0.8}, red{1 / 16.0, 1};
};

struct Trial {
    const Kind* tower;
    int track, speed, number;
    double flashes = 0, red_flashes = 0;
};

struct Scene : Player {
    explicit Scene(const Trial& trial) : trial(trial) {
        start_run(game, {.track = 1. * trial.track, .trackselect = 1. * trial.track});
        run(1);
        game.life = 1e12;
        game.room_speed = 30 * trial.speed;
        spot = track(trial.track).lanes[0].at(0.45);
    }

    // Nobody builds or presses twice in the same moment.
    void next_frame() {
        const bool builds = built < trial.number && game.frame >= 10 + 7 * built;
        if (builds) place();
        if (std::fmod(game.frame, 4) == 0) fill_up(game, std::min(30, game.count(Flonk) + 1));
        use_abilities(game);
        game.send({Input::move, spot.x, spot.y});
        if (builds || game.count(In_Hand) > 0) {  // a mortar wants to know where, a potion too
            game.send({Input::press, spot.x, spot.y});
            game.send({Input::release, spot.x, spot.y});
        }
        run(1);
    }

private:
    void place() {
        built++;
        Instance* nearest = nullptr;
        for (Instance& tile : game.all(Block))
            if (!nearest || distance(tile) < distance(*nearest)) nearest = &tile;
        Instance& tower = game.create(*trial.tower, nearest->x + 16, nearest->y + 16);
        tower.ability = tier_of(tower).ability.cap;
        game.destroy(*nearest);
    }
    double distance(const Instance& tile) const {
        return std::hypot(tile.x + 16 - spot.x, tile.y + 16 - spot.y);
    }

    const Trial& trial;
    Point spot;
    int built = 0;
};

void watch(Trial& trial) {
    thread_local Paper paper(width, height);
    Scene scene(trial);
    Watcher watcher;
    double due = 0;
    for (int n = 0; n < seconds * pictures_a_second; n++) {
        for (due += scene.game.room_speed / pictures_a_second; due >= 1; due--) scene.next_frame();
        paper.painter().between = due;
        scene.look(paper);
        watcher.look(paper);
    }
    trial.flashes = watcher.flashes();
    trial.red_flashes = watcher.red_flashes();
}

}  // namespace

int main(int count, char** words) {
    int threads = 2;
    std::vector<std::string_view> only;
    for (int n = 1; n < count; n++)
        if (words[n] == std::string_view("--threads") && n + 1 < count)
            threads = std::atoi(words[++n]);
        else
            only.push_back(words[n]);
    std::vector<Trial> all;
    for (const Kind* kind : Kind::all())
        if (own_row<TowerRow>(*kind) && (only.empty() || std::ranges::count(only, kind->name) > 0))
            for (int number : {1, 6})
                for (int track : {1, 28, 29})
                    for (int speed : {1, 2, 3, 4}) all.push_back({kind, track, speed, number});
    share_out(all, threads, watch);
    for (const Trial& it : all)
        if (std::max(it.flashes, it.red_flashes) > 3 || !only.empty())
            std::printf("%4.1f a second, %4.1f red: %d %s on %s at %dx\n", it.flashes, it.red_flashes,
                        it.number, it.tower->name, track(it.track).name.c_str(), it.speed);
}
