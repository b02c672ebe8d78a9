/*
 * Draws the lottery page: the list of rewards in the first stage, and the table with its cups in
 * the others. paint() picks between the two by stage, and paintCups() draws from back to front:
 * background, ornament, cups, pointer and effects. Nothing here changes the state of the game; the
 * place of a moving cup is worked out anew for each frame from how far it has travelled.
 */
#include "items/TabLottery.h"

#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "items/MainItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/MainEffect.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
}

void TabLottery::paint(mGraphics& g) {
    if (stage == Rewards) {
        paintList(g);
        if (isOpen() && chosen && isTimeToPaintInfo()) paintPopupContent(g, false);
    } else {
        paintCups(g);
    }
    if (isUncovered()) paintListCmd(g);
}

void TabLottery::paintCups(mGraphics& g) {
    constexpr int panel = 12, ornamentWidth = 54, ornamentHeight = 105;
    GameCanvas::resetTrans(g);
    if (GameCanvas::lowGraphic())
        paintRectLowGraphic(g, xBegin(), yBegin(), wblack(), hblack(), 3);
    else
        paintRectNice(g, xBegin(), yBegin(), wblack(), hblack(), panel);
    auto [x, y] = onScreen({0, 0});
    // The image is the left half; its mirrored copy to the right of x completes the ornament.
    g.drawImage(imgRebuild(), x - ornamentWidth, y - ornamentHeight / 2);
    g.drawRegion(imgRebuild(), 0, 0, ornamentWidth, ornamentHeight, mGraphics::TRANS_MIRROR, x,
                 y - ornamentHeight / 2);
    if (stage != Opened)
        mFont::tahoma_7b_white.drawString(g, T().chondemo, xBegin() + 5, yBegin() + 5, mFont::LEFT);
    for (int cup = 0; cup < cups; ++cup) paintCup(g, cup);
    if (stage == Guessing && Main::isPC()) {
        constexpr int frames = 10, bob = 5;
        auto [x, y] = onScreen(places[curSelectPointerIdx]);
        // The image holds ten frames one above the other, and the first is drawn; the tick moves
        // it down by 0 to 4 pixels.
        int h = mImage::getImageHeight(focus()) / frames;
        g.drawRegion(focus(), 0, 0, mImage::getImageWidth(focus()), h, 0, x,
                     y - mImage::getImageHeight(imgGlass()) / 2 - 10 + GameCanvas::gameTick() % bob, middle);
    }
    for (const Ref<MainEffect>& effect : vecEffEnd) effect->paint(g);
}

// The reward stands where its cup was. A picked cup without one has nothing beneath it.
void TabLottery::paintCup(mGraphics& g, int cup) {
    constexpr int cell = 20;
    auto [x, y] = onScreen(cupPlace(cup));
    bool isOpened = stage == Opened && cup == luckyNumber;
    if (isOpened) {
        g.drawImage(imgHotKey(), x, y, middle);
        if (chosen) chosen->paintItem(g, x, y, cell, 0, 0);
    } else if (stage != Opened || cup != selectNumber) {
        g.drawImage(imgGlass(), x, y, middle);
    }
}

TabLottery::Place TabLottery::cupPlace(int cup) const {
    Place from = places[cup];
    auto moving = std::ranges::find(ranIdx, cup);
    if (stage != Shuffling || moving == ranIdx.end()) return from;
    // Flipping the lowest bit turns position 2 into 3 and 3 into 2, so ranIdx must hold an even
    // number of cups.
    int partner = int(moving - ranIdx.begin()) ^ 1; // they go in pairs
    Place to = places[ranIdx[partner]];
    // Capped at 1, so the cup stops at its partner's place. At 10 of 40 pixels part is 0.25, and
    // on the way from x 20 to 60 the cup is drawn at 30.
    float part = std::min(travelled / distance(from, to), 1.0f);
    return {from.x + int(float(to.x - from.x) * part), from.y + int(float(to.y - from.y) * part)};
}

} // namespace duskhold
