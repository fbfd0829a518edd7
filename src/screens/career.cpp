#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"
const Room career_room{"Career", [](Game& g) {
                           g.create(Backdrop, 0, 0);
                           put(g, Back_Button, {14, 8, 64, 58});
                       }};
