#pragma once

#include "app/AvMain.h"
#include "app/Camera.h"
#include "platform/PerTab.h"

#include <string>

namespace duskhold {

// A full screen. One at a time is shown: GameCanvas::currentScreen.
class MainScreen : public AvMain {
public:
    // The view of the map, and the scrolling of the screen or dialog that uses it.
    static PerTab<Camera> cameraMain, cameraSub;

    // The screen to go back to.
    Ref<MainScreen> lastScreen;
    std::string name;

    // Makes this the current screen and closes the menu, and the dialogs that belong to the one before. A class
    // that overrides one form takes the other over with `using MainScreen::Show`.
    virtual void Show();
    // The same for a page over the game, which remembers where to go back to. A screen never comes before itself:
    // then it keeps the one it had. While that place is not there, as between two maps, the page waits for the
    // game.
    virtual void Show(Ref<MainScreen> last);

    virtual bool isGameScr() const { return false; }
    // Whether it is a window over the screen before it, which is seen around it.
    virtual bool isWindow() const { return false; }
    // What is seen around it; empty for nothing.
    Ref<MainScreen> behind() const;
    // Whether the player sees this on his way into the game. News reach him on every other screen, and his
    // character lives on beneath it.
    virtual bool isBeforeGame() const { return false; }
    // Whether its buttons answer somebody, or cost something: then they wait until it was read, like those of a
    // question (FirstMoment).
    virtual bool isReadFirst() const { return false; }

    // When a key goes down that no dialog and no chat line takes. Not AvMain::keypress, which no screen hears.
    virtual void keyPress([[maybe_unused]] int keyCode) {}
    // Escape, or the back button of a phone.
    virtual void keyBack() {}

    void updatekey() override;
    // What is only seen around a window shows no softkeys.
    void paint(mGraphics& g) override;

protected:
    // The page that came last while there was no game. One that is over before that opens no more.
    static PerTab<Weak<MainScreen>> waiting;
};

} // namespace duskhold
