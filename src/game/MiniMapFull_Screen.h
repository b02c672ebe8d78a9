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
    bool isWindow() const override { return true; }
    void layOut() override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyBack() override { close(); }
    void paint(mGraphics& g) override;

private:
    // One side of the window, in tiles.
    struct Side {
        int size = 0, smallest = 0, largest = 0;

        // One tick. True when it has its last size.
        bool grow();
        bool shrink();
    };

    void close();

    Side width, height;
    Ref<mImage> picture;
    bool isOpen = false, isClosing = false;
};

} // namespace duskhold
