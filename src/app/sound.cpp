#include "app/sound.h"

#include "screens/kinds.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double music_volume = 0.6, fade_step = 0.03;  // for each picture

Mix_Chunk chunk_of(const Recording& recording, double from_second = 0) {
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
    if (studio) Mix_CloseAudio();
}

void Loudspeaker::play(Game& game) {
    if (studio) {
        picture++;
        for (const Cue& cue : game.cues) obey(cue, game);
        if (wanted != playing) play_tune();
        fade(game.settings.music);
    }
    game.cues.clear();
}

void Loudspeaker::obey(const Cue& cue, const Game& game) {
    const bool behind_title = game.count(Parade) > 0 && !game.menu;  // the field leaves the tune in front
    if (cue.what == Cue::silence) {
        Mix_HaltChannel(-1);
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
    int together = 0, others = 0, fresh = 0, free = 0, oldest = 0;
    for (int channel = decks.size(); channel < channels; channel++) {
        if (!Mix_Playing(channel)) {
            free = channel;
        } else if (heard[channel].effect == &effect) {
            if (!together++ || heard[channel].since < heard[oldest].since) oldest = channel;
            fresh += heard[channel].since == picture;
        } else {
            others++;
        }
    }
    if (fresh >= 2) return;
    if (effect.sort == Effect::jingle && together == effect.at_once) {  // only an echo is left of the oldest
        Mix_HaltChannel(free = oldest);
        together--;
    }
    if (!free || together >= effect.at_once) return;
    // A crowd is no louder than one alone, and one of noises makes room for all others. It falls drop after
    // drop like rain: in step with the pictures it would buzz.
    const bool makes_room = effect.sort == Effect::noise && effect.at_once > 2;
    const double crowd = (1 + together) * (makes_room ? 1 + others / 4. : 1);
    double late = together ? dice.below(lead_in) : 0;
    heard[free] = {&effect, picture};
    chunks[free] = chunk_of(effect.takes[dice.whole_below(effect.takes.size())], lead_in - late);
    Mix_Volume(free, std::lround(MIX_MAX_VOLUME * gain / std::sqrt(crowd)));
    Mix_PlayChannel(free, &chunks[free], 0);
    if (effect.sort == Effect::fanfare) soloist = free;
}

void Loudspeaker::play_tune() {
    std::optional<Recording> tune = studio->tune(wanted);
    if (!tune) return;
    playing = wanted;
    deck = 1 - deck;
    Mix_HaltChannel(deck);
    decks[deck] = {std::move(*tune)};
    chunks[deck] = chunk_of(decks[deck].record);
    Mix_Volume(deck, 0);
    if (!decks[deck].record.empty()) Mix_PlayChannel(deck, &chunks[deck], -1);
}

void Loudspeaker::fade(bool music) {
    bool solo = soloist && Mix_Playing(soloist) && heard[soloist].effect->sort == Effect::fanfare;
    for (int i = 0; i < 2; i++) {
        double& loudness = decks[i].loudness;
        double goal = i != deck || !music ? 0 : solo ? 0.2 : 1;
        loudness += std::clamp(goal - loudness, -fade_step, fade_step);
        Mix_Volume(i, std::lround(MIX_MAX_VOLUME * music_volume * loudness));
        if (loudness > 0) continue;
        Mix_HaltChannel(i);
        decks[i].record = Recording();  // frees it; {} would only empty it
    }
}
