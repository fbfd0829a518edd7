// Plays the game without a window: for tests, for balance runs and for pictures of any moment.
#pragma once
#include "app/paper.h"
#include "core/game.h"
#include "screens/rooms.h"

class Player {
public:
    explicit Player(const Room& room = title, std::uint64_t seed = 1) : game(seed) {
        game.go_to(room);
        run(2);  // the first may lead straight on to another
    }

    Game game;

    void run(int frames) {
        while (frames-- > 0) {
            game.run_frame();
            game.cues.clear();  // nobody listens
        }
    }
    void point(double x, double y) { do_now({Input::move, x, y}); }
    void press(double x, double y) {
        game.send({Input::press, x, y});
        do_now({Input::release, x, y});
    }
    void strike(Key key) { do_now({Input::key, 0, 0, key}); }

    // What a screen of this size shows now.
    void look(Paper& paper) {
        paper.painter().begin();
        game.draw(paper.painter());
    }
    void picture(const std::string& file, int width = view_width, int height = view_height) {
        Paper paper(width, height);
        look(paper);
        paper.save(file);
    }

private:
    void do_now(const Input& input) {
        game.send(input);
        run(1);
    }
};
