// The studio records every effect, and each tune when it is wanted, in a thread of its own: the game never
// waits for a sound.
#pragma once
#include "app/synth.h"

#include <condition_variable>
#include <mutex>
#include <optional>
#include <thread>

struct Effect {
    std::vector<Recording> takes = {};  // alike, but never the same
    int at_once = 1;
    enum { noise, jingle, fanfare } sort = noise;  // the music steps back for a fanfare
};

constexpr int mixed_at_once = 1024;  // samples: fewer leave holes in the sound of a busy machine
// Seconds of silence before each take, of which a part can be played. Two whole mixes spread a crowd evenly.
constexpr double lead_in = 2. * mixed_at_once / sample_rate;

class Studio {
public:
    Studio() : thread([this](std::stop_token end) { work(end); }) {}

    const Effect* effect(std::string_view name);             // nullptr: unknown, or not ready yet
    std::optional<Recording> tune(const std::string& name);  // ask again until it is ready

private:
    void work(std::stop_token);
    std::mutex door;
    std::condition_variable_any bell;
    std::map<std::string, Effect, std::less<>> recorded;
    std::string wanted, finished;
    Recording newest;
    std::jthread thread;
};

// What can be heard. Those of sounds() are effects; those of tunes() are music and play in a loop.
std::vector<std::string> sounds();
std::vector<std::string> tunes();

// Writes a sound or a tune to a WAV file; false if there is none of that name.
bool save_sound(const std::string& name, const std::string& file);
