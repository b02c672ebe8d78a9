#pragma once

#include "app/BoxDialog.h"
#include "app/GameCanvasScreens.h"

namespace duskhold::test {

// The dialog before the player, in whichever slot it lies. Empty when none is open.
inline Ref<BoxDialog> openDialog() {
    return (GameCanvas::currentDialog() ? GameCanvas::currentDialog() : GameCanvas::subDialog()).as<BoxDialog>();
}

} // namespace duskhold::test
