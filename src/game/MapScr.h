#pragma once

#include "app/MainScreen.h"

namespace duskhold {

// A picture of the world on which the player finds the maps.
class MapScr final : public MainScreen {
public:
    // The running tab's, made when it is first asked for.
    static Ref<MapScr> gI();

    void Show() override;
    using MainScreen::Show;
};

} // namespace duskhold
