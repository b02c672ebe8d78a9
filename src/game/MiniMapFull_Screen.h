#pragma once

#include "app/MainScreen.h"

namespace duskhold {

// The small map grown over the game until all of it shows.
class MiniMapFull_Screen final : public MainScreen {
public:
    // GameCanvas::fullMiniMap.
    static Ref<MiniMapFull_Screen> gI();

    void Show() override;
    using MainScreen::Show;

    bool isShowEvent() const override { return true; }
};

} // namespace duskhold
