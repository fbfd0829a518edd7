/*
 * Makes recordings from the patches and .tune files in the asset folders, for playing or for
 * saving as WAV. Studio::work records the effects one after another and puts a wanted tune ahead
 * of them. Meanwhile another thread may call effect and tune, which return what is finished, or
 * nothing, without waiting for a recording. `door` guards the state they share, and work lets go
 * of it while it records.
 */
#include "app/studio.h"

#include "app/tune.h"
#include "runtime/assets.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iostream>

namespace {

const std::string music_folder = (assets() / "music/").string(),
                  sound_folder = (assets() / "sounds/").string();

const Patches& instruments() {
    // Read at the first call; C++ lets one thread do this while others wait for it.
    static const Patches patches = read_patches(music_folder + "instruments.txt");
    return patches;
}

const Patches& effects() {
    static const Patches patches = read_patches(sound_folder + "effects.txt");
    return patches;
}

std::vector<std::string> tunes_in(const std::string& folder) {
    std::vector<std::string> names;
    for (const auto& file : files_in(folder, ".tune")) names.push_back(file.stem().string());
    return names;
}

Recording take(const Patch& patch, double pitch) {
    Timbre voices = patch.voices;
    for (Voice& voice : voices)
        for (double* hz : {&voice.hz, &voice.low, &voice.band, &voice.high}) *hz *= pitch;
    Tape tape;
    tape.play(voices, {.at = lead_in, .length = patch.length});
    Recording recording = tape.develop();
    soften_peaks(recording);
    return recording;
}

Recording record_tune(const std::string& name) {
    return perform(music_folder + name + ".tune", instruments(), true);
}

Effect record_jingle(const std::string& name) {
    Recording jingle = perform(sound_folder + name + ".tune", instruments(), false);
    // Measured before the silence goes in front: beyond three seconds it is a fanfare, of which
    // one sounds at a time.
    const bool is_long = jingle.size() > 3 * sample_rate;
    // The same silence as in take, because playback skips up to lead_in of each effect.
    jingle.insert(jingle.begin(), static_cast<std::size_t>(lead_in * sample_rate), Moment());
    return {{std::move(jingle)}, is_long ? 1 : 4, is_long ? Effect::fanfare : Effect::jingle};
}

Effect record_effect(const std::string& name) {
    auto patch = effects().find(name);
    if (patch == effects().end()) return record_jingle(name);
    Effect effect{.at_once = static_cast<int>(patch->second.at_once)};
    int takes = static_cast<int>(patch->second.takes);
    // Spreads the takes in semitones: a variety of 2 over 4 takes gives -1, -0.5, 0 and 0.5.
    for (int i = 0; i < takes; i++)
        effect.takes.push_back(
            take(patch->second, std::exp2(patch->second.variety * (double(i) / takes - 0.5) / 12)));
    return effect;
}

bool has(const std::vector<std::string>& names, const std::string& name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}

void write_wav(const Recording& recording, const std::string& file) {
    std::ofstream out(file, std::ios::binary);
    auto number = [&](std::uint32_t value, int bytes) {
        for (; bytes > 0; bytes--, value >>= 8) out.put(static_cast<char>(value & 255));
    };
    auto size = static_cast<std::uint32_t>(recording.size() * 4);
    out << "RIFF";
    // Counts what follows this number: the rest of the 44-byte header and the samples.
    number(36 + size, 4);
    out << "WAVEfmt ";
    number(16, 4);
    number(1, 2);
    number(2, 2);
    number(sample_rate, 4);
    number(sample_rate * 4, 4);
    number(4, 2);
    number(16, 2);
    out << "data";
    number(size, 4);
    for (const Moment& it : recording)
        for (float side : {it.left, it.right})
            number(static_cast<std::uint16_t>(std::lround(std::clamp(side, -1.f, 1.f) * 32767)), 2);
    // Closing writes out the buffer first, so the test also catches a full disk.
    out.close();
    if (!out) throw std::runtime_error(file + " cannot be written.");
}

}  // namespace

std::vector<std::string> tunes() { return tunes_in(music_folder); }

std::vector<std::string> sounds() {
    std::vector<std::string> names = tunes_in(sound_folder);
    for (const auto& [name, patch] : effects()) names.push_back(name);
    return names;
}

bool save_sound(const std::string& name, const std::string& file) {
    // A name found among both tunes and sounds is taken as a tune.
    bool tune = has(tunes(), name);
    if (!tune && !has(sounds(), name)) return false;
    write_wav(tune ? record_tune(name) : record_effect(name).takes.front(), file);
    return true;
}

const Effect* Studio::effect(std::string_view name) {
    std::lock_guard lock(door);
    auto found = recorded.find(name);
    return found == recorded.end() ? nullptr : &found->second;
}

std::optional<Recording> Studio::tune(const std::string& name) {
    std::lock_guard lock(door);
    // The finished tune is moved out, so it is handed over once; a later wish records it again.
    if (finished == name) {
        finished.clear();
        return std::move(newest);
    }
    // Replaces an earlier wish that has not begun. The caller has to ask again until the tune is
    // there.
    wanted = name;
    bell.notify_one();
    return std::nullopt;
}

void Studio::work(std::stop_token end) {
    try {
        std::vector<std::string> left = sounds();
        std::unique_lock lock(door);
        // A stop request ends the wait too, which may still return true while sounds are left;
        // hence the second test.
        while (bell.wait(lock, end, [&] { return !wanted.empty() || !left.empty(); }) &&
               !end.stop_requested()) {
            if (!wanted.empty()) {
                std::string name = wanted;
                lock.unlock();
                // An unknown name yields an empty recording, so that its asker gets an answer as
                // well.
                Recording tune = has(tunes(), name) ? record_tune(name) : Recording();
                lock.lock();
                finished = name;
                newest = std::move(tune);
                // The wish may have changed while the door was open; a newer one stays for the
                // next round.
                if (wanted == name) wanted.clear();
            } else {
                std::string name = left.back();
                left.pop_back();
                lock.unlock();
                Effect effect = record_effect(name);
                for (Recording& take : effect.takes) take.shrink_to_fit();
                lock.lock();
                recorded.emplace(name, std::move(effect));
            }
        }
    } catch (const std::exception& fault) {  // the game goes on in silence
        std::cerr << fault.what() << '\n';
    }
}
