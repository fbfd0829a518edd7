#include "app/window.h"

#include "app/painter.h"
#include "app/sound.h"
#include "career/saves.h"
#include "career/texts.h"
#include "core/game.h"
#include "core/kinds.h"
#include "runtime/assets.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "tracks/picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <iostream>
#include <random>
#include <stdexcept>
#include <utility>

namespace {

struct KeyName {
    SDL_Keycode code;
    Key key;
};
constexpr KeyName keys[] = {{SDLK_SPACE, Key::space},    {SDLK_RETURN, Key::enter},
                            {SDLK_KP_ENTER, Key::enter}, {SDLK_ESCAPE, Key::escape},
                            {SDLK_AC_BACK, Key::escape}, {SDLK_LEFT, Key::left},
                            {SDLK_RIGHT, Key::right},    {SDLK_UP, Key::up},
                            {SDLK_DOWN, Key::down},      {SDLK_F1, Key::f1},
                            {SDLK_F2, Key::f2},          {SDLK_F3, Key::f3},
                            {SDLK_PAGEUP, Key::page_up}, {SDLK_PAGEDOWN, Key::page_down}};

// Without a display SDL would paint into the void, unless that is what was asked for.
bool find_screen() {
    if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
    return std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0 || std::getenv("SDL_VIDEODRIVER");
}

// SDL closes the window when the system ends the program, but knows nothing of a terminal that is closed.
void heed_the_terminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

// Comes before all else that uses SDL, and goes after it.
struct Screen {
    Screen() {
        if (!find_screen())
            throw std::runtime_error(
                "Flonkfall needs a screen and finds none; without one, run it under a virtual display: "
                "xvfb-run -a ./play");
        heed_the_terminal();
    }
    ~Screen() { SDL_Quit(); }
};

// Where this platform keeps what a program remembers of its user.
std::string data_folder() {
    std::unique_ptr<char, Free<SDL_free>> folder(SDL_GetPrefPath(nullptr, "flonkfall"));
    return folder ? folder.get() : "";
}

// Where the processor has to play the graphics card, SDL's own way of painting is three times as fast.
bool no_graphics_card() {
    using Ask = const char* (*)(unsigned);
    auto ask = reinterpret_cast<Ask>(SDL_GL_GetProcAddress("glGetString"));
    const char* name = ask && SDL_GL_GetCurrentContext() ? ask(0x1F01) : nullptr;
    return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

Game* in_play = nullptr;
void leave_game_in_play() {
    if (Game* game = std::exchange(in_play, nullptr)) leave_game(*game);
}

// When the display goes away, Xlib calls `exit` on the spot. Other threads are still drawing then, so nothing
// may be taken apart.
void end_without_display() {
    if (!in_play) return;
    leave_game_in_play();
    std::_Exit(1);
}

class Window {
public:
    Window() {
        open_window(0);
        if (renderer && no_graphics_card()) {
            open_window(SDL_RENDERER_SOFTWARE);
            if (!renderer) open_window(0);  // on Wayland SDL cannot paint by itself
        }
        if (!renderer) throw std::runtime_error(std::string("No window can be opened: ") + SDL_GetError());
        painter = std::make_unique<Painter>(renderer.get());
        painter->never_wait();
    }

    // False: what was earned could not be saved.
    bool play(bool debug) {
        game.debug = debug;
        open_saves(game, data_folder());
        in_play = &game;
        std::atexit(end_without_display);
        try {
            play_until_closed();
        } catch (...) {
            leave_game_in_play();
            throw;
        }
        leave_game_in_play();
        for (const char* news : game.news) std::cerr << text(game, news) << '\n';
        return !game.saves.refused;
    }

private:
    void play_until_closed() {
        game.go_to(title);
        game.run_frame();
        constexpr Uint64 a_minute = 60'000;
        Uint64 before = SDL_GetPerformanceCounter(), next_save = 0;
        while (open) {
            for (SDL_Event event; SDL_PollEvent(&event);) take(event);
            if (hidden) {
                sleep();
                before = SDL_GetPerformanceCounter();
                continue;
            }
            Uint64 now = SDL_GetPerformanceCounter();
            pass(static_cast<double>(now - before) / SDL_GetPerformanceFrequency());
            before = now;
            fit_screen();
            speaker.play(game);
            draw();
            if (SDL_GetTicks64() >= next_save) {
                save_in_passing(game);
                next_save = SDL_GetTicks64() + a_minute;
            }
            wait(now);
        }
        game.end_game();
    }

    void open_window(Uint32 way_of_painting) {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        renderer.reset();
        SDL_Rect desk{0, 0, view_width, view_height};
        SDL_GetDisplayUsableBounds(0, &desk);
        double room = std::min(desk.w / double{view_width}, desk.h / double{view_height});
        double size = std::max(1.0, 0.8 * room);
        game.settings.fullscreen = room < 1;  // until the player sets it: a frame takes room too
        window.reset(SDL_CreateWindow("Flonkfall", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                      std::min(desk.w, static_cast<int>(view_width * size)),
                                      std::min(desk.h, static_cast<int>(view_height * size)),
                                      SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
        if (!window) return;
        SDL_SetWindowIcon(window.get(), Pixels(IMG_Load((assets() / "icon.svg").c_str())).get());
        renderer.reset(SDL_CreateRenderer(window.get(), -1, way_of_painting | SDL_RENDERER_PRESENTVSYNC));
    }

    // Nothing moves and nothing is heard until the window is seen again.
    void sleep() {
        save_in_passing(game);  // a system short of memory ends hidden programs without a word
        note_untold_news(game);
        speaker.pause(true);
        for (SDL_Event event; open && hidden && SDL_WaitEvent(&event);) take(event);
        speaker.pause(false);
        recall_news(game);
    }

    // Lets the game run for as many frames as fit into the time. What a slow machine cannot do in it is
    // not made up for: the game gets slower, and no frame is left out.
    void pass(double seconds) {
        Uint64 end = SDL_GetTicks64() + 50;
        for (due += std::min(seconds, 0.25) * game.room_speed; due >= 1; due--) {
            game.run_frame();
            if (SDL_GetTicks64() >= end) due = std::min(due, 1.0);
        }
    }

    void fit_screen() {
        if (full == game.settings.fullscreen) return;
        full = game.settings.fullscreen;
        SDL_SetWindowFullscreen(window.get(), full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    }

    // Frees a landscape that is not seen for a while: 0 is that of the title, 1 the one of the last run.
    void flusher(int landscape) {
        constexpr int behind_the_menus = 1;
        if (landscape == 0) painter->forget(key_of_ground(Parade.name));
        if (landscape == 1 && game.chosen.track != behind_the_menus)
            painter->forget(key_of_ground(track(static_cast<int>(game.chosen.track)).name));
    }

    void enter_room() {
        if (std::exchange(room, game.room) == game.room) return;
        if (game.count(End) > 0) flusher(0);
        if (game.count(Parade) > 0) flusher(1);
    }

    void draw() {
        enter_room();
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer.get(), &width, &height);
        painter->fit(width, height);
        painter->begin();
        painter->between = due;
        game.draw(*painter);
        SDL_RenderPresent(renderer.get());
    }

    // For displays that do not set the pace: no more pictures than they can show.
    void wait(Uint64 since) {
        SDL_DisplayMode display{};
        SDL_GetWindowDisplayMode(window.get(), &display);
        double spent =
            static_cast<double>(SDL_GetPerformanceCounter() - since) / SDL_GetPerformanceFrequency();
        double left = 1.0 / (display.refresh_rate > 0 ? display.refresh_rate : 60) - spent;
        if (left > 0.002) SDL_Delay(static_cast<Uint32>(left * 1000));
    }

    void take(const SDL_Event& event) {
        switch (event.type) {
            case SDL_QUIT:
                open = false;
                break;
            case SDL_WINDOWEVENT:
                hidden = SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
                break;
            case SDL_MOUSEMOTION:
                send(Input::move, event.motion.x, event.motion.y);
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    send(Input::press, event.button.x, event.button.y);
                if (event.button.button == SDL_BUTTON_MIDDLE)
                    send(Input::middle, event.button.x, event.button.y);
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    send(Input::release, event.button.x, event.button.y);
                break;
            case SDL_MOUSEWHEEL:
                if (event.wheel.y != 0)
                    send(event.wheel.y > 0 ? Input::wheel_up : Input::wheel_down, event.wheel.mouseX,
                         event.wheel.mouseY);
                break;
            case SDL_KEYDOWN:
                strike(event.key);
                break;
        }
    }

    // The mouse is counted in the window's units, which on dense displays hold several pixels.
    void send(Input::What what, int x, int y) {
        int width = 1, height = 1, wide = 1, high = 1;
        SDL_GetWindowSize(window.get(), &width, &height);
        SDL_GetRendererOutputSize(renderer.get(), &wide, &high);
        Point at = painter->to_view({x * double(wide) / width, y * double(high) / height});
        game.send({what, at.x, at.y});
    }

    void strike(const SDL_KeyboardEvent& event) {
        if (event.repeat) return;
        if (event.keysym.sym == SDLK_F11) {
            game.settings.fullscreen = !game.settings.fullscreen;
            save_settings(game);
        }
        for (const KeyName& name : keys)
            if (name.code == event.keysym.sym) game.send({Input::key, 0, 0, name.key});
    }

    Screen screen;
    std::unique_ptr<SDL_Window, Free<SDL_DestroyWindow>> window;
    std::unique_ptr<SDL_Renderer, Free<SDL_DestroyRenderer>> renderer;
    std::unique_ptr<Painter> painter;
    Loudspeaker speaker;
    Game game{std::random_device{}()};
    bool open = true, hidden = false, full = false;
    const Room* room = nullptr;  // that was last drawn
    double due = 0;              // frames of the game that the clock has earned
};

}  // namespace

int play_in_window(bool debug) { return Window().play(debug) ? 0 : 1; }
