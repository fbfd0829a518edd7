// Everybody whom the player can call in a sandbox, page by page.
#pragma once
#include "spawner/waves.h"

struct Call {
    enum Sort {
        flonk,    // by layer code and type code
        batch,    // twenty of them
        special,  // by grade and the special spawner's type
    };
    double code = 0, type = 0;
    Sort sort = flonk;
    const Kind* boss = nullptr;  // in place of all that
};

constexpr int calls_a_page = 9;
using CallPage = std::vector<Call>;
const std::vector<CallPage>& call_pages();

Group guest_of(const Call&);  // whom it brings, and how many

void call(Game&, const Call&, Point button);
