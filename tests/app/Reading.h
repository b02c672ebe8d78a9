#pragma once

#include "app/FirstMoment.h"
#include "app/GameCanvasMeasures.h"
#include "host/Stage.h"
#include "platform/PerTab.h"

namespace duskhold::test {

// What a player does before he presses anything: he reads what has come up. The game stands still meanwhile.
inline void readFirst(Stage& stage, int tab = 0) {
    constexpr double frame = 0.25;
    TabScope scope(tab);
    while (GameCanvas::hLoad() > 0) stage.step(); // the curtain rises
    while (FirstMoment::isOn()) {
        stage.picture(); // only what is drawn is read
        host::HeldClock::advance(frame);
    }
}

} // namespace duskhold::test
