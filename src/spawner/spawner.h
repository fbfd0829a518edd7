// What wave senders put on the track. A flonk is named by its layer code and its type code.
#pragma once
#include "core/game.h"

// The spawners differ in the types and the large flonks they know.
enum class Form { base, sandbox, extended, regen };

// Who comes for these codes. nullptr: nobody.
const Kind* kind_sent(double layer, double type, Form = Form::base);

// Sends one flonk. False: no flonk has that layer code.
bool emit(Game&, Instance& sender, const Stack&, Form = Form::base);

// The next flonk of a sender's stack, and its alarm for the one after.
void fire_slot(Game&, Instance& sender, int slot, Form = Form::base);

// Stacks 10 and 11 name armoured flonks by their type; the layer code is their grade.
void fire_special(Game&, Instance& sender, int slot, double toughness);

// Fills a stack and sets its first moment.
void arm_slot(Game&, Instance& sender, int slot, const Stack&, double first);

template <int slot, Form form = Form::base>
void spawn(Game& g, Instance& sender) {
    fire_slot(g, sender, slot, form);
}
