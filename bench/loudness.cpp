// How loud a run is to the ear, through the game's own loudspeaker: loudness [SPEED]. It plays in real time
// and needs no sound card. Music alone has about -23 LUFS; what is lost or won has to stand out from the
// rest.
#include "app/sound.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "defence.h"
#include "towers/kinds.h"

#include <SDL_timer.h>
#include <cstdio>
#include <cstdlib>
#include <numbers>

namespace {

class Filter {
public:
    Filter(double hz, double sharpness, double gain, double middle, double lows) {
        const double k = std::tan(std::numbers::pi * hz / sample_rate), whole = 1 + k / sharpness + k * k;
        in = {(gain + middle * k / sharpness + lows * k * k) / whole, 2 * (lows * k * k - gain) / whole,
              (gain - middle * k / sharpness + lows * k * k) / whole};
        out = {2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole};
    }
    double pass(double now) {
        const double passed = in[0] * now + first;
        first = in[1] * now - out[0] * passed + second;
        second = in[2] * now - out[1] * passed;
        return passed;
    }

private:
    std::array<double, 3> in;
    std::array<double, 2> out;
    double first = 0, second = 0;
};

// As ITU-R BS.1770 weighs it: the head lifts the treble, and the ear hardly hears the lowest notes.
class Meter {
public:
    void hear(std::span<const Moment> moments) {
        for (const Moment& it : moments) {
            power += std::pow(left.pass(it.left), 2) + std::pow(right.pass(it.right), 2);
            if (++count < 3 * sample_rate) continue;
            loudness.push_back(-0.691 + 10 * std::log10(power / count));
            power = count = 0;
        }
    }
    double median() {
        std::ranges::sort(loudness);
        return loudness.at(loudness.size() / 2);
    }

private:
    struct Ear {
        Filter head{1681.97, 0.70718, 1.58486, 1.25872, 1}, depth{38.1355, 0.50033, 1, 0, 0};
        double pass(double now) { return depth.pass(head.pass(now)); }
    } left, right;
    double power = 0, count = 0;
    std::vector<double> loudness;  // of three seconds each
};

void listen(void* meter, Uint8* stream, int bytes) {
    const std::span moments(reinterpret_cast<Moment*>(stream), bytes / sizeof(Moment));
    soften_peaks(moments);
    static_cast<Meter*>(meter)->hear(moments);
}

struct Scene {
    int wave, towers;
    Tiers tiers;
};

double loudness_of(const Scene& scene, Loudspeaker& speaker, double speed) {
    constexpr int pictures_a_second = 60, seconds = 30;
    Game g;
    start_run(g, {});
    g.run_frame();
    build(g, scene.towers, scene.tiers);
    Meter meter;
    Mix_SetPostMix(listen, &meter);
    const Uint64 start = SDL_GetTicks64();
    double due = 0;
    for (int picture = 1; picture <= seconds * pictures_a_second; picture++) {
        for (due += 30 * speed / pictures_a_second; due >= 1; due--) {
            g.life = 1e9;
            if (cleared(g)) g.wave = scene.wave, press(g, *g.first(Wave_Sender));
            use_abilities(g);
            g.run_frame();
        }
        speaker.play(g);
        const Uint64 next = start + 1000 * picture / pictures_a_second, now = SDL_GetTicks64();
        if (now < next) SDL_Delay(next - now);
    }
    Mix_SetPostMix(nullptr, nullptr);
    return meter.median();
}

}  // namespace

int main(int count, char** words) {
    const double speed = count > 1 ? std::atof(words[1]) : 3;
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Loudspeaker speaker;
    for (Game g; Mix_Playing(-1) == 0; SDL_Delay(10)) {  // the last one to be recorded
        g.play(sounds().front().c_str());
        speaker.play(g);
    }
    for (const Scene& it :
         {Scene{10, 8, {&Dart_Monkey, &Tack_Shooter, &Boomerang_Thrower}},
          Scene{70, 40, tiers_from(4, families.size())}, Scene{85, 60, tiers_from(5, families.size())}})
        std::printf("wave %d: %.1f LUFS\n", it.wave, loudness_of(it, speaker, speed));
}
