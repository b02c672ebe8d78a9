/*
 * Runs a whole client without a display for tests. Client saves settings, starts Main in a Stage,
 * steps past the start and shows a PlainScreen, which counts updates, inputs and taps and keeps
 * key codes and command indices. Tests then press or click in logical pixels and advance by ticks.
 */
#pragma once

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "app/Reading.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "host/Stage.h"
#include "platform/Rms.h"
#include "platform/mGraphics.h"

namespace duskhold::test {

// A screen that does nothing, and tells what reached it.
class PlainScreen : public MainScreen {
public:
    explicit PlainScreen(bool isGame = false) : isGame(isGame) {}

    void update() override { ++updates; }
    void updatekey() override {
        ++inputs;
        MainScreen::updatekey();
    }
    void updatePointer() override {
        taps += GameCanvas::isPointerSelect();
        MainScreen::updatePointer();
    }
    void paint(mGraphics& g) override {
        GameCanvas::resetTrans(g);
        fill(0, 0, GameCanvas::w(), GameCanvas::h(), 0x5A7A4A, g);
        MainScreen::paint(g);
    }
    void keyPress(int keyCode) override { keys.push_back(keyCode); }
    void commandTab(int index, int) override { commands.push_back(index); }
    void commandPointer(int index, int) override { commands.push_back(index); }
    bool isGameScr() const override { return isGame; }

    bool isGame;
    int updates = 0, inputs = 0, taps = 0;
    std::vector<int> keys, commands;
};

// The client of the first tab on a machine without a display, past its start and on a plain screen.
class Client {
public:
    explicit Client(int width = 480, int height = 320, bool isMobile = false)
        : stage({{}, "Client", width, height, isMobile}) {
        // The settings must be saved before the steps below, during which the client starts and
        // loads them.
        Rms::saveRMSInt("levelScreenDV", width == 480);
        // One tick for each step, also after the settings are loaded.
        Rms::saveRMSInt("vkr_speed_default_v2", 1);
        ModManager::gameSpeed() = 1;
        stage.host.loop.add(main);
        stage.step(10);
        screen->Show();
        // Set after the start, so that it serves the tests' own presses. It holds this, so a
        // Client must stay where it was built.
        stage.beforePress = [this] { readFirst(stage); };
    }
    ~Client() {
        // Main leaves the loop before it is destroyed, and tab 0 is emptied so that the next
        // Client finds nothing of this one.
        stage.host.loop.remove(main);
        TabState::empty(0);
    }

    void tick(int count = 1) { stage.step(count); }
    // Logical pixels.
    void click(int x, int y) {
        int zoom = mGraphics::zoomLevel();
        stage.click(float(x * zoom), float(y * zoom));
        tick();
    }
    void press(host::Key key) {
        stage.press(key);
        tick();
    }
    void button(bool isDown, int x, int y) {
        // The input is fed directly below, so the hook is called here. A release skips it, which
        // lets a test leave a dialog open.
        if (isDown && stage.beforePress) stage.beforePress();
        int zoom = mGraphics::zoomLevel();
        stage.host.input.button(host::Button::Left, isDown, {float(x * zoom), float(y * zoom)});
    }

    Stage stage;
    TabScope tab{0};
    Main main;
    Ref<PlainScreen> screen = make<PlainScreen>();
};

} // namespace duskhold::test
