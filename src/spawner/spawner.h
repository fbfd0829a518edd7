// What wave senders put on the track. A flonk is named by its layer code and its type code.
#pragma once
#include "core/game.h"

struct Stack {  // one spawn slot of a wave sender
    double layer = 0, type = 0, shield = 0, amount = 0, delay = 0;
};
using Stacks = std::array<Stack, 11>;  // own<Stacks>(sender); slot 1 is the first

// The spawners differ in the codes that they know.
enum class Form {
    base,      // colours, ceramics, bricks and the usual blimps
    sandbox,   // the six great ones too
    extended,  // those, and super shields
    regen,     // and shields that heal
    special    // only armour by grades: the type code names the kind, and the layer code is its grade
};

// A layer code stands in several tables. These are the codes that one of them has forgotten, and which.
std::vector<std::string> layer_faults();

// Who comes for these codes. nullptr: nobody.
const Kind* kind_sent(double layer, double type, Form = Form::base);

// Sends one flonk, or none where its layer has no such type. False: this spawner does not know the code.
bool emit(Game&, Instance& sender, const Stack&, Form = Form::base);

// The next flonk of a sender's stack, and its alarm for the one after. Slots are counted from 1 to 11.
void fire_slot(Game&, Instance& sender, int slot, Form = Form::base);

// Fills a stack and sets its first moment.
void arm_slot(Game&, Instance& sender, int slot, const Stack&, double first);

// Empties the pools of stacks 5 to 10.
void scr_Stack_Initialize(Instance& sender);

// The alarm of a slot.
template <int slot, Form form = Form::base>
void spawn(Game& g, Instance& sender) {
    fire_slot(g, sender, slot, form);
}
