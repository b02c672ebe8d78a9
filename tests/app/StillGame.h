#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"

namespace duskhold::test {

// The game on the screen, where nothing happens by itself and no input has an effect.
class StillGame : public GameScreen {
public:
    // In place of the game that the client has made.
    template <class Game = StillGame> static void play() {
        GameCanvas::game() = make<Game>();
        GameCanvas::game()->Show();
    }

    void update() override {}
    void updatekey() override {}
    void updatePointer() override {}
    void paint(mGraphics& g) override {
        GameCanvas::resetTrans(g);
        fill(0, 0, GameCanvas::w(), GameCanvas::h(), 0x5A7A4A, g);
    }
};

} // namespace duskhold::test
