// What stands on the screens, by name.
#pragma once
#include "runtime/kind.h"
#include "runtime/room.h"

extern const Room Vek_Transition;  // between the moon and the party

extern const Kind Run_Screen;  // everything around the field of a run, but for the sender itself
extern const Kind Run_Purse, Tower_Shop, Tower_Board, Wave_Strip, Sandbox_Panel, Pause_Button;

extern const Kind Shop_Card;      // a tower for sale
extern const Kind Deal_Card;      // an upgrade for sale
extern const Kind First_Steps;    // for somebody who has never played
extern const Kind tower_spawner;  // for developers

extern const Kind Parade;           // the field behind the title, which plays itself
extern const Kind Backdrop;         // a place seen from afar, behind the other screens
extern const Kind Card_Painter;     // unseen: has the pictures of the tracks' cards painted ahead
extern const Kind Back_Button;      // to the title
extern const Kind Not_Here_Button;  // closes the last look at a run
extern const Kind News_Sign;        // what the player has to know, until he has said that he does
extern const Kind Run_Setup;        // the last look at a track before the run
