#pragma once

#include "app/MainScreen.h"

#include <string>
#include <vector>

namespace duskhold {

// Tells a new character the story of the world, page after page; then the game begins.
class StoryScreen final : public MainScreen {
public:
    StoryScreen();

    // Shows the next page, or the game after the last one.
    void setContent();

    bool isBeforeGame() const override { return true; }
    void layOut() override;
    void update() override;
    void updatekey() override;
    void keyBack() override { skip(); }
    void paint(mGraphics& g) override;
    void commandPointer(int index, int subIndex) override;

private:
    void skip();
    void beginGame();

    std::size_t nextPage = 0;
    std::vector<std::string> lines;
    int ypaint = 0; // how far the page has scrolled, logical pixels
    int speed = 1;  // pixels for each tick
    int waited = 0; // for who speaks to the newcomer, ticks
};

} // namespace duskhold
