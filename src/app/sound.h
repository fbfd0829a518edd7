// The loudspeaker plays what the game asks for. Without a sound device it keeps quiet.
#pragma once
#include "app/studio.h"
#include "core/game.h"

#include <SDL_mixer.h>
#include <array>
#include <atomic>

class Loudspeaker {
public:
    Loudspeaker();
    ~Loudspeaker();
    Loudspeaker(const Loudspeaker&) = delete;

    void play(Game&);  // takes the game's cues, as its settings allow; once for each picture
    void pause(bool);  // while nobody looks

private:
    void obey(const Cue&, const Game&);
    void play_effect(const Effect&, double gain);
    void play_tune();
    void fade(bool music);

    struct Deck {
        Recording record;
        std::atomic<float> goal = 0, loudness = 0;  // the mixer glides to the goal: in steps it would crackle
    };
    static void glide(int channel, void* stream, int bytes, void* deck);
    std::array<Deck, 2> decks;  // one tune fades out while the next begins
    int deck = 0;               // of the newer one
    std::string wanted, playing;

    static constexpr int channels = 48;
    struct Voice {
        const Effect* effect = nullptr;
        int since = 0;  // which picture
    };
    std::array<Voice, channels> heard = {};
    int picture = 0;
    int soloist = 0;  // the channel of the last fanfare
    std::array<Mix_Chunk, channels> chunks = {};
    Dice dice{1};  // of its own: what is heard never changes what happens
    std::optional<Studio> studio;
};
