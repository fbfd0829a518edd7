// Somebody who presses whatever he sees. All he does is real input, but he is handed a full career, money and
// charged abilities, so that he gets everywhere. He throws the first fault that he comes across.
#pragma once
#include "app/player.h"

class RandomPlayer {
public:
    explicit RandomPlayer(std::uint64_t seed);

    // From wherever he is through menus and runs, which he may lose or leave at any time.
    void roam(int frames);

    // In this run alone, with lives to spare and leaps to its late waves and its bosses.
    void play(const Choice&, int frames);

    bool finds_the_title();  // by the ways out that are on the screen

    Game& game() { return g; }
    bool looks = true;     // at the screen, now and then
    int highest_tier = 0;  // that he has bought

private:
    void make_a_move();
    void build();
    void upgrade();
    void give_orders();
    void sell();
    void call_flonks();
    void send_wave();
    void press_a_button();
    void fidget();
    void leap();

    const Instance* any(const char* kind);  // that can be seen; nullptr: there is none
    bool press_on(const Instance*);
    Point anywhere();
    void use(Input::What, Point);
    void wait(int frames);

    Player player;
    Game& g = player.game;
    Dice whim;
    int clock = 0;  // his own, which also runs behind a menu
    int most_towers = 0;
    bool stays = false;
};
