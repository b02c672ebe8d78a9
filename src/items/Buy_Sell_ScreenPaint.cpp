/*
 * Draws the trade window from back to front: the panels and grids, the names with gold and
 * agreement, the bag, both offers, then bubbles, commands and the description on top. It reads the
 * state that input and the server's messages change. Places come from bagCell, offerCell and the
 * common cell width, which the taps use too, so a change to one must be matched in the other. Only
 * the bag is scrolled; its clip and shift have to be undone before anything else is drawn.
 */
#include "items/Buy_Sell_Screen.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// The colour taken has two uses: it frames things of the bag that are in the own offer, and the
// slots of a side that is locked.
constexpr int edge = 0xBBAA99, taken = 0xD63C2D, black = 0, white = 0xFFFFFF;

// Within the scrolled bag Clip::On has to be passed, or frames of half hidden rows would reach
// over its edge.
void frame(mGraphics& g, int x, int y, int w, int h, int color, Clip clip = Clip::Off) {
    g.setColor(color);
    g.drawRect(x, y, w, h, clip);
}

} // namespace

void Buy_Sell_Screen::paint(mGraphics& g) {
    paintWindow(g);
    paintNames(g);
    // Once the own side is locked its bag is left out, and only the empty panel from paintWindow
    // remains.
    if (!isLocked(OWN)) paintBag(g);
    paintOffer(g, OWN);
    paintOffer(g, OTHER);
    for (const Ref<PopupChat>& bubble : mchat)
        if (bubble) bubble->paint(g);
    cmdchat->paint(g, cmdchat->xCmd, cmdchat->yCmd);
    MainScreen::paint(g);
    // A dialog or menu hides the description, which would otherwise be drawn over it at the end of
    // this method.
    bool isCovered = GameCanvas::currentDialog() || GameCanvas::menu2()->isShowMenu;
    if (chosen && !isCovered && MainTabNew::isTimeToPaintInfo()) maintab->paintContent(g, false);
}

void Buy_Sell_Screen::paintWindow(mGraphics& g) {
    paintDialog(g, xDia, yDia, wDia, hDia, 0);
    if (hasTitle) {
        constexpr int w = 64, h = 14;
        int x = GameCanvas::hw() - w / 2, y = yDia + 8;
        // The plate is 64 wide, and the picture supplies one half of 32 that is drawn twice, side
        // by side.
        if (GameCanvas::lowGraphic())
            MainTabNew::paintRectLowGraphic(g, x, y, w, h, 2);
        else
            for (int dx : {0, w / 2}) g.drawRegion(imgTab()[2], 0, 0, w / 2, h, 0, x + dx, y);
        mFont::tahoma_7b_white.drawString(g, T().buySell, GameCanvas::hw(), y + 1, mFont::CENTER);
    }
    const int w = MainTabNew::wOneItem();
    const Place bag = bagCell(0), own = offerCell(OWN, 0), other = offerCell(OTHER, 0);
    paintRectNice(g, bag.x, bag.y, 3 * w, shownRows * w, 2);
    frame(g, bag.x, bag.y, 3 * w, shownRows * w, edge);
    for (const auto& [x, y] : {own, other}) {
        paintRectNice(g, x, y, 3 * w, 3 * w, 1);
        g.setColor(edge);
        // Three cells need four lines, hence i up to and including 3: with cells of 24 they stand
        // at 0, 24, 48 and 72.
        for (int i = 0; i <= 3; ++i) {
            g.fillRect(x + i * w, y, 1, 3 * w);
            g.fillRect(x, y + i * w, 3 * w, 1);
        }
    }
    // The dark lines part the panels and must come after the grids, whose edges they partly cover:
    // one left of the bag, one between the two offers, upright on a low screen and level
    // otherwise.
    g.setColor(black);
    g.fillRect(bag.x, bag.y + 1, 1, shownRows * w - 1);
    if (isLow)
        g.fillRect(other.x, other.y + 1, 1, 3 * w - 1);
    else
        g.fillRect(other.x + 1, other.y, 3 * w, 1);
}

// Who offers what gold, and who has agreed: the own side above, the other one below, or each over its offer.
void Buy_Sell_Screen::paintNames(mGraphics& g) {
    const int w = MainTabNew::wOneItem();
    const std::string names[] = {GameScreen::player()->name, nameBuy};
    for (Side side : {OWN, OTHER}) {
        const bool isBesideChat = side == OWN && !hasTitle && !isLow;
        const int x = offerCell(side, 0).x, nameX = x + (isBesideChat ? 5 : 0);
        // With cells of 24 the own line stands 18 above the columns. The other one's stands 150
        // below their top, under six rows of slots, or on a low screen at the same height as the
        // own.
        const int y = columnsTop() + (side == OWN || isLow ? -w : 6 * w) + w / 4;
        if (isLow && side == OWN) g.setClip(x, y, 3 * w - 3, w); // the other one's stands beside it
        mFont::tahoma_7b_black.drawString(g, names[side], nameX, y, mFont::LEFT, Clip::On);
        // Lifts the clip of the name again, so that gold and agreement aren't cut by it.
        GameCanvas::resetTrans(g);
        const std::string gold =
            moneyBuySell[side] > 0 ? MainItem::getDotNumber(moneyBuySell[side]) + " $" : std::string();
        const std::string agreed = isAgreed[side] ? "- Ok -" : "";
        if (isLow) {
            const int middle = x + 3 * w / 2, below = columnsTop() + 3 * w + 3;
            mFont::tahoma_7_black.drawString(g, gold, middle, below, mFont::CENTER);
            mFont::tahoma_7b_red.drawString(g, agreed, middle, below + GameCanvas::hText - 2, mFont::CENTER);
        } else {
            constexpr int halfLine = 5; // so that the gold can be read however much it is
            // The agreement moves right for a long name. With cells of 24 it stands at x + 60, but
            // a name 80 wide without indent pushes it to x + 92. The gold is 10 lower, so the two
            // may share a column.
            const int behindName = nameX + mFont::tahoma_7b_black.getWidth(names[side]) + w / 2;
            mFont::tahoma_7b_red.drawString(g, agreed, std::max(x + 5 * w / 2, behindName), y - halfLine,
                                            mFont::LEFT);
            mFont::tahoma_7_black.drawString(g, gold, x + 6 * w, y + halfLine, mFont::RIGHT);
        }
    }
}

void Buy_Sell_Screen::paintBag(mGraphics& g) {
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
    int w = MainTabNew::wOneItem();
    const Item::Items& bag = Item::VecInvetoryPlayer();
    // From here on cells are given as if nothing were scrolled; the shift moves them and the clip
    // cuts them to the list.
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    g.translate(0, -list.cmx);
    auto [x, y] = bagCell(0);
    g.setColor(edge);
    for (int i = 1; i < 3; ++i) g.fillRect(x + i * w, y, 1, list.maxSize * w, Clip::On);
    for (int i = 1; i < list.maxSize; ++i) g.fillRect(x, y + i * w, 3 * w, 1, Clip::On);

    // Only rows in sight are drawn: seven, since six rows scrolled by part of a cell touch a
    // seventh. Scrolled by 50 with cells of 24, that is cells 6 to 26, or fewer when the bag ends
    // before. The max guards against a negative offset.
    int first = std::max(list.cmx / w, 0) * 3, last = std::min((list.cmx / w + 7) * 3, bag.size());
    for (int i = first; i < last; ++i) {
        MainItem& item = *bag.elementAt(i);
        auto [x, y] = bagCell(i);
        item.paintItem(g, x + w / 2, y + w / 2, w, 0, 0);
        if (item.canTrade != 1)
            g.drawRegion(imgDelaySkill(), 0, 0, w - 1, w - 1, 0, x + w / 2, y + w / 2, middle, Clip::On);
        // This frame lies two pixels further in than the white one, so a thing that is both
        // offered and chosen shows both.
        if (isOffered(item)) frame(g, x + 3, y + 3, w - 6, w - 6, taken, Clip::On);
        if (!isINVEN_BUY && i == idSelect) frame(g, x + 1, y + 1, w - 2, w - 2, white, Clip::On);
    }
    GameCanvas::resetTrans(g);
    // A copy is widened, to put the bar beside the column without widening the area in which the
    // real list takes taps.
    ListNew besideColumn = list;
    besideColumn.maxW += 7;
    besideColumn.paintScrollBar(g);
}

void Buy_Sell_Screen::paintOffer(mGraphics& g, Side side) {
    int w = MainTabNew::wOneItem();
    for (int i = 0; i < slots; ++i) {
        auto [x, y] = offerCell(side, i);
        if (const Thing& item = mItemOther[side][i]) item->paintItem(g, x + w / 2, y + w / 2, w, 0, 0);
        if (isLocked(side)) frame(g, x + 1, y + 1, w - 2, w - 2, taken);
        // Drawn last and at the same place as the red frame, so the chosen slot of a locked offer
        // shows white.
        if (side == OTHER && isINVEN_BUY && i == idSelect) frame(g, x + 1, y + 1, w - 2, w - 2, white);
    }
}

} // namespace duskhold
