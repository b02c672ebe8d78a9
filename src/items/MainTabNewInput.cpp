// What the pages have in common: where the text about the chosen thing stands, its buttons, keys and taps.
#include "items/MainTabNew.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"

#include <algorithm>
#include <cstdlib>

namespace duskhold {

namespace {
constexpr int lineHeight = GameCanvas::hText;
}

int MainTabNew::contentHeight() const {
    // Lines of a pet that are no options; only the side panel shows them.
    constexpr int petLines = 9;
    // An empty text still counts as one line. The fixed pet lines are added only with a side
    // panel, because the floating text leaves them out.
    int lines = isPet && longwidth() > 0 ? petLines + int(mContent.size()) : std::max(int(mContent.size()), 1);
    // The stones share the row of the first line between name and text, so they need a row of
    // their own only when there are no such lines.
    lines += std::max(int(mPlusContent.size()), moreInfoconten.empty() ? 0 : 1);
    return lines * lineHeight;
}

int MainTabNew::floatingHeight() const { return std::min(contentHeight() + lineHeight + 8, hMaxContent()); }

// Call it after the text and the buttons are set, since both heights decide whether the text has
// to scroll. With a side panel the three arguments play no part.
void MainTabNew::placeContent(int x, int y, int side) {
    if (longwidth() > 0) {
        listContent.reset();
        int top = yBody() + wOneItem() + lineHeight / 4 + 1;
        // An odd button takes a whole row: three small ones need two rows, 44 pixels.
        int buttons = (vecListCmd.size() + 1) / 2 * (is320() ? 22 : iCommand::hButtonCmd);
        int room = yBody() + hSmall() - 1 - top - buttons;
        if (contentHeight() > room)
            listContent = ListNew(xlongwidth(), top, longwidth(), room, 0, 0, contentHeight() - room);
        return;
    }
    floatContent(x, y, side, GameCanvas::h() - GameCanvas::hCommand);
}

void MainTabNew::floatContent(int x, int y, int side, int bottom) {
    constexpr int gap = 2;
    int h = floatingHeight(), button = cmd ? iCommand::hButtonCmd : 0;
    // The button under the text counts as well. With a cell of 26 at y 100, a text of 60 and no
    // button, the lower end is 188; if bottom is less, the text starts at 38 instead.
    bool isBelow = y + side + gap + h + button <= bottom;
    floatContent(x + side / 2 - wContent / 2, isBelow ? y + side + gap : y - gap - h - button);
}

void MainTabNew::floatContent(int x, int y) {
    constexpr int gap = 2, title = lineHeight + 3;
    // A box at its full height gives -5 here, so no list is made. One cut by 10 pixels gives 5,
    // and that is how far it can scroll.
    int h = floatingHeight(), hidden = contentHeight() - (h - title);
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // requires. A text wider than the screen therefore starts at 1.
    xCon = std::clamp(x, 1, std::max(GameCanvas::w() - wContent - 1, 1));
    yCon = std::clamp(y, gap, std::max(GameCanvas::h() - h - gap, gap));
    listContent.reset();
    if (hidden > 0) listContent = ListNew(xCon, yCon, wContent, h, 0, 0, hidden);
}

bool MainTabNew::updateContentPointer() {
    if (!listContent || !isTimeToPaintInfo()) return false;
    bool isOnText = GameCanvas::isPointLast(listContent->x, listContent->y, listContent->maxW, listContent->maxH);
    listContent->update_Pos_UP_DOWN();
    // The list moves on in any case, so it can glide without a finger; only a finger on the text
    // makes this true.
    return isOnText && (GameCanvas::isPointerDown() || GameCanvas::isPointerRelease());
}

bool MainTabNew::isContentTapped() const {
    auto [x, y, w, h] = popup();
    return GameCanvas::takeTap(x, y, w, h);
}

bool MainTabNew::scrollContent(int direction) {
    if (!listContent || !isTimeToPaintInfo()) return false;
    // One step is one line. At either end the position stays, yet the result is still true, so the
    // key counts as used.
    listContent->cmtoX = std::clamp(listContent->cmtoX + direction * lineHeight, 0, listContent->cmxLim);
    return true;
}

void MainTabNew::setListCmd(Commands commands) {
    vecListCmd = std::move(commands);
    // The places are written into the commands themselves, so this has to run again after the
    // layout changes.
    setPosCmd(vecListCmd);
}

void MainTabNew::paintListCmd(mGraphics& g) {
    // The buttons were placed in screen coordinates, so a shift left over from scrolled content
    // would move them.
    GameCanvas::resetTrans(g);
    for (const Ref<iCommand>& command : vecListCmd) command->paint(g, command->xCmd, command->yCmd);
}

void MainTabNew::updateListCmd() {
    // Each takes taps beside it too, so that rows overlap: the nearer row is meant. A button may replace them all.
    Commands nearest = vecListCmd;
    nearest.sortBy([](const Ref<iCommand>& command) {
        // The distance in height is compared first, so a button in the nearer row wins even if one
        // in another row is closer sideways.
        return std::pair(std::abs(GameCanvas::py() - command->yCmd), std::abs(GameCanvas::px() - command->xCmd));
    });
    bool isPressed = false;
    for (const Ref<iCommand>& command : nearest) {
        // Once a button is pressed, those farther away are set back without seeing the finger, so
        // one touch does not press two.
        if (isPressed)
            command->frameCmd = 0;
        else
            command->updatePointer();
        isPressed = isPressed || command->frameCmd == 1;
    }
}

bool MainTabNew::isTapped(ListNew& list) {
    switch (list.follow(GameCanvas::py())) {
    case ListNew::Touch::Held: list.value = 0; return false;
    case ListNew::Touch::Tap:
    // A long press chooses just as a tap does, and either is used up, so that nothing else acts on
    // it.
    case ListNew::Touch::LongPress: GameCanvas::useTap(); return true;
    case ListNew::Touch::None: break;
    }
    return false;
}

bool MainTabNew::isUncovered() {
    return !GameCanvas::currentDialog() && !GameCanvas::subDialog() && !GameCanvas::menu2()->isShowMenu;
}

bool MainTabNew::isOpen() { return Focus() == INFO && isUncovered(); }

} // namespace duskhold
