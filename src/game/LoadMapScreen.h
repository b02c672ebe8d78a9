#pragma once

#include "app/MainScreen.h"

namespace duskhold {

// Stands between two maps, and between the choice of a character and its first map.
class LoadMapScreen final : public MainScreen {
public:
    // The next map has arrived.
    static PerTab<bool> isNextMap;

    // What else the first map waits for, with MainRMS::isLoadBegin: the skills. Both are cleared when a character
    // is chosen.
    bool isLoadSkill = false;
    // The tutorial's place has arrived, and is to be shown with the map.
    bool isLoadHelp = false;
    // The own character appears by magic.
    bool isTele = false;

    bool isBeforeGame() const override { return true; }
    void Show() override;
    using MainScreen::Show;
    void update() override;
    void paint(mGraphics& g) override;

    // Plays the music of the map.
    static void PlayMusicLang();

private:
    void enterMap();
    void showGame();
};

} // namespace duskhold
