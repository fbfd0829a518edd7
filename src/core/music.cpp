#include "core/music.h"

namespace {

// A tune that nobody would hear is not even made.
void begin(Game& g, Instance& tune) {
    if (g.musicmute() > 0) g.play_music(tune.kind->name);
}

const Kind Tune{.name = "Tune", .create = begin};

const Kind tunes[] = {
    {"Meadows_Tune", &Tune},
    {"Real_MM_Music", &Tune},
    {"Lawless_Tune", &Tune},
    {"Vek_Tune", &Tune},
    {"Space_Tune", &Tune},
    {"Sun_Tune", &Tune},
    {"River_Tune", &Tune},
    {"Woods_Tune", &Tune},
    {"Factory_Tune", &Tune},
    {"Xtreme_Tune", &Tune},
    {"Fort_Tune", &Tune},
    {"Lava_Tune", &Tune},
    {"Intense_Desert_music", &Tune},
    {"Swamp_tune", &Tune},
    {"Minecart_Tune", &Tune},
    {"Depths_tube", &Tune},
    {"Monkey_Docks_music", &Tune},
    {"Sky_Tune", &Tune},
    {"Boss_Tune", &Tune},
    {"Crimson_Tune", &Tune},
    {"Title_Tune", &Tune},
    {"Vek_Theme", &Tune},
    {"Moon_Father_Theme", &Tune},
};

}  // namespace

void scr_Stop_Music(Game& g) { g.stop_sounds(); }

void play_theme(Game& g, const char* tune) {
    const Kind& theme = needed_kind(tune);
    if (g.count(theme) > 0) return;
    g.destroy_all(Tune);
    g.create(theme, 0, 0);
}

void scr_Start_Music(Game& g) {
    scr_Stop_Music(g);
    for (const Kind& kind : tunes) {
        if (g.count(kind) == 0) continue;
        g.destroy_all(kind);
        g.create(kind, 0, 0);
    }
}
