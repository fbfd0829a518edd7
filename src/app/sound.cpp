/*
 * Turns the game's cues into sound through SDL_mixer. The first two channels are the decks of the
 * tunes, the others take the effects. For each picture, play obeys the cues, asks the studio for a
 * newly wanted tune and moves the volume goals of both decks by a step. SDL_mixer calls glide from
 * its own thread, so glide and fade share the two atomics of a deck, and a deck is halted before
 * its recording changes.
 */
#include "app/sound.h"

#include "screens/kinds.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace {

constexpr double music_volume = 0.6, fade_step = 0.03;  // for each picture

Mix_Chunk chunk_of(const Recording& recording, double from_second = 0) {
    // The chunk points into the recording without a copy, so the recording must outlive its
    // playing; the 0 in front tells SDL_mixer not to free the samples.
    auto skipped = std::min(recording.size(), static_cast<std::size_t>(from_second * sample_rate));
    auto* samples = reinterpret_cast<Uint8*>(const_cast<Moment*>(recording.data() + skipped));
    return {0, samples, static_cast<Uint32>((recording.size() - skipped) * sizeof(Moment)), MIX_MAX_VOLUME};
}

void soften(void*, Uint8* stream, int bytes) {
    soften_peaks({reinterpret_cast<Moment*>(stream), bytes / sizeof(Moment)});
}

}  // namespace

Loudspeaker::Loudspeaker() {
    if (Mix_OpenAudioDevice(sample_rate, AUDIO_F32SYS, 2, mixed_at_once, nullptr, 0) != 0) return;
    Mix_AllocateChannels(channels);
    Mix_SetPostMix(soften, nullptr);
    studio.emplace();
}

Loudspeaker::~Loudspeaker() {
    // Closing ends the mixer's use of decks and recordings before the members are destroyed.
    if (studio) Mix_CloseAudio();
}

void Loudspeaker::play(Game& game) {
    if (studio) {
        picture++;
        for (const Cue& cue : game.cues) obey(cue, game);
        if (wanted != playing) play_tune();
        fade(game.settings.music);
    }
    // Also without a device, or the cues would pile up.
    game.cues.clear();
}

void Loudspeaker::obey(const Cue& cue, const Game& game) {
    // On the title, what the field does leaves the tune in front.
    const bool behind_title = game.count(Parade) > 0 && cue.name != std::string_view("Button");
    if (cue.what == Cue::silence) {
        Mix_HaltChannel(-1);
        // Equal names keep play from starting a tune, and the next music cue begins even the same
        // tune anew.
        wanted = playing = "";
    } else if (cue.what == Cue::music) {
        wanted = cue.name;
    } else if (const Effect* effect = studio->effect(cue.name); effect && game.settings.effects) {
        play_effect(*effect, behind_title ? 0.5 : 1);
    }
}

void Loudspeaker::pause(bool paused) {
    if (studio) paused ? Mix_Pause(-1) : Mix_Resume(-1);
}

void Loudspeaker::play_effect(const Effect& effect, double gain) {
    int together = 0, others = 0, fresh = 0, free = 0;
    // The decks are passed over, so `free` at 0 means that no channel is free.
    for (int channel = decks.size(); channel < channels; channel++) {
        if (!Mix_Playing(channel)) {
            free = channel;
        } else if (heard[channel].effect == &effect) {
            together++;
            fresh += heard[channel].since == picture;
        } else {
            others++;
        }
    }
    if (effect.sort == Effect::jingle)
        together = std::min(together, effect.at_once - 1);  // the rest are echoes
    if (!free || fresh >= 2 || together >= effect.at_once) return;
    // A crowd is no louder than one alone, and one of noises makes room for all others. It falls drop after
    // drop like rain: in step with the pictures it would buzz.
    const bool makes_room = effect.sort == Effect::noise && effect.at_once > 2;
    // The volume falls with the root of the crowd: three already sounding make it 4, which halves
    // the gain.
    const double crowd = (1 + together) * (makes_room ? 1 + others / 4. : 1);
    // Takes begin with lead_in of silence. A lone effect skips all of it; one in company keeps a
    // random part and so starts late.
    double late = together ? dice.below(lead_in) : 0;
    heard[free] = {&effect, picture};
    chunks[free] = chunk_of(effect.takes[dice.whole_below(effect.takes.size())], lead_in - late);
    Mix_Volume(free, std::lround(MIX_MAX_VOLUME * gain / std::sqrt(crowd)));
    Mix_PlayChannel(free, &chunks[free], 0);
    if (effect.sort == Effect::fanfare) soloist = free;
}

void Loudspeaker::play_tune() {
    std::optional<Recording> tune = studio->tune(wanted);
    // Not recorded yet: the old tune goes on, and play asks again at the next picture.
    if (!tune) return;
    playing = wanted;
    deck = 1 - deck;
    Mix_HaltChannel(deck);
    Deck& fresh = decks[deck];
    fresh.record = std::move(*tune);
    fresh.goal = fresh.loudness = 0;
    chunks[deck] = chunk_of(fresh.record);
    Mix_Volume(deck, std::lround(MIX_MAX_VOLUME * music_volume));
    Mix_RegisterEffect(deck, glide, nullptr, &fresh);
    if (!fresh.record.empty()) Mix_PlayChannel(deck, &chunks[deck], -1);
}

void Loudspeaker::glide(int, void* stream, int bytes, void* deck) {
    auto& [record, goal, loudness] = *static_cast<Deck*>(deck);
    const std::span moments(static_cast<Moment*>(stream), bytes / sizeof(Moment));
    float now = loudness;
    // Reaches the goal over exactly one buffer. The goal is read once, because fade may move it
    // meanwhile.
    const float end = goal, step = (end - now) / moments.size();
    for (Moment& it : moments) {
        now += step;
        it = {it.left * now, it.right * now};
    }
    loudness = end;
}

void Loudspeaker::fade(bool music) {
    // The fanfare's channel may have gone to another effect since, hence the look at its sort.
    bool solo = soloist && Mix_Playing(soloist) && heard[soloist].effect->sort == Effect::fanfare;
    for (int i = 0; i < 2; i++) {
        auto& [record, goal, loudness] = decks[i];
        const float aim = i != deck || !music ? 0 : solo ? 0.2 : 1;
        goal = goal + std::clamp<float>(aim - goal, -fade_step, fade_step);
        // A goal of 0 is not silence yet: the mixer still has to glide there, and halting sooner
        // would cut the tune off.
        if (goal > 0 || (Mix_Playing(i) && loudness > 0)) continue;
        Mix_HaltChannel(i);
        record = Recording();  // frees it; {} would only empty it
    }
}
