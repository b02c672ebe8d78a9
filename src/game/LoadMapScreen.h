#pragma once

#include "app/MainScreen.h"

namespace duskhold {

// Stands between two maps, and between the choice of a character and its first map.
class LoadMapScreen final : public MainScreen {
public:
    // The next map has arrived.
    static PerTab<bool> isNextMap;

    LoadMapScreen();

    void Show() override;
    using MainScreen::Show;
    void setCaptionCmd();
    void update() override;
    void paint(mGraphics& g) override;
    void commandTab(int index, int subIndex) override;

private:
    static void enterMap();
};

} // namespace duskhold
