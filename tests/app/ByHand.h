#pragma once

#include "app/GameCanvasInput.h"

namespace duskhold::test {

// Does what the player has pressed for.
template <class Act> void byHand(Act act) {
    GameCanvas::isHandAtWork() = true;
    act();
    GameCanvas::isHandAtWork() = false;
}

} // namespace duskhold::test
