/*
 * Works out where the parts of a page stand, holds the text about the chosen item, and supplies
 * the timing, button places and fonts that pages share. layOutPanel turns the screen size into
 * static measures that the other methods read, so it has to run first. Its main result is
 * longwidth: above 0 the text has a side panel, at 0 it floats over the page, and the height limit
 * and waiting time follow from that. setContent copies an item's text, and updateTimePaintInfo
 * then counts the ticks until it shows and keeps the changing lines up to date.
 */
#include "items/MainTabNew.h"

#include "app/Camera.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "tabs/FiveTabHost.h"

#include <algorithm>

namespace duskhold {

PerTab<int> MainTabNew::Focus, MainTabNew::timePaintInfo, MainTabNew::timeRequest;
PerTab<int> MainTabNew::wOneItem, MainTabNew::wOne5, MainTabNew::xTab, MainTabNew::yBody, MainTabNew::hSmall,
    MainTabNew::wSmall, MainTabNew::xBegin, MainTabNew::yBegin, MainTabNew::wblack, MainTabNew::hblack,
    MainTabNew::xlongwidth, MainTabNew::longwidth, MainTabNew::hMaxContent, MainTabNew::yChar;
PerTab<bool> MainTabNew::is320;

namespace {

// The order is that of the enum Color, whose values are the indexes here and in the bold list.
constexpr const mFont* plainFonts[] = {&mFont::tahoma_7_white,  &mFont::tahoma_7_blue,   &mFont::tahoma_7_yellow,
                                       &mFont::tahoma_7_violet, &mFont::tahoma_7_orange, &mFont::tahoma_7_green,
                                       &mFont::tahoma_7_red,    &mFont::tahoma_7_black,  &mFont::tahoma_7_gray};
constexpr const mFont* boldFonts[] = {&mFont::tahoma_7b_white,  &mFont::tahoma_7b_blue,   &mFont::tahoma_7b_yellow,
                                      &mFont::tahoma_7b_violet, &mFont::tahoma_7b_orange, &mFont::tahoma_7b_green,
                                      &mFont::tahoma_7b_red,    &mFont::tahoma_7b_black,  &mFont::tahoma_7_gray};

template <std::size_t count> const mFont& fontOf(const mFont* const (&fonts)[count], int code) {
    // Code 34 becomes 4, orange. Code 29 becomes 9, which lies past the end of the list and so
    // falls back to white, as do negative codes and those from 50 on.
    if (code >= 20 && code < 50) code %= 10;
    return *fonts[code > 0 && code < int(count) ? code : 0];
}

} // namespace

void MainTabNew::layOutPanel() {
    constexpr int narrow = 316, wide = 380, lowScreen = 240;
    int w = GameCanvas::w(), h = GameCanvas::h();
    int cell = h < lowScreen ? 24 : 26, margin = cell / 5;
    // The rows have to fit below yBody, a fifth of the way down. A screen of 320 by 240 has cells
    // of 26 and a margin of 5, which gives 9 columns and 7 rows.
    int columns = std::min(w / cell, 9), rows = std::min((h - h / 5 - margin) / cell, 8);
    wOneItem() = cell;
    wOne5() = margin;
    is320() = w >= narrow && w < wide;

    wSmall() = is320() ? 7 * cell - 3 * margin
                       : (columns - 1) * cell - 3 * margin + (GameCanvas::isSmallScreen() ? margin : 0);
    // Clearing the lowest bit makes the height even: 7 rows of 26 and a margin of 5 are 187, which
    // becomes 186.
    hSmall() = (rows * cell + margin) & ~1;
    wblack() = wSmall() / cell * cell;
    // One row fewer than fits, because yBegin starts a whole cell below yBody.
    hblack() = (hSmall() / cell - 1) * cell;

    if (is320()) {
        // The strip begins 5 pixels off the screen to save room. At a width of 320 with cells of
        // 26 the panel starts at 198 and is 122 wide.
        xTab() = -5;
        xlongwidth() = wSmall() + cell + 2 * margin - 5;
        longwidth() = w - xlongwidth();
    } else {
        // The text ends before the icon of the tabs, which lies over the right edge of the screen.
        const std::optional<FiveTabHost::Cover> icon = FiveTabHost::cover();
        const int page = columns * cell, room = (icon ? icon->left - 1 : w) - page;
        // The panel keeps at least 140 pixels even when room is smaller, so the next line stops
        // xTab from going below 0. At a width of 480 without the icon, page is 234, room 246, the
        // panel 170 and xTab 38.
        longwidth() = w >= wide ? std::clamp(room, 140, 170) : 0;
        xTab() = std::min((w - longwidth() - page) / 2, std::max(room - longwidth(), 0));
        xlongwidth() = xTab() + page;
    }
    yBody() = h / 5;
    xBegin() = xTab() + cell + 3 * margin;
    yBegin() = yBody() + cell;
    yChar() = h / 10 - (GameCanvas::isSmallScreen() ? 17 : 21);

    bool hasPanel = longwidth() > 0;
    hMaxContent() = hasPanel ? hSmall() - cell - margin : h - 2 * GameCanvas::hCommand;
    timeRequest() = hasPanel ? 5 : 15;
}

void MainTabNew::backTab() {
    MainScreen::cameraSub().setAll(0, 0, 0, 0);
    Ref<MainScreen> shown = GameCanvas::currentScreen();
    bool isMenu = shown == GameCanvas::AllInfo(), isShop = shown == GameCanvas::shopNpc();
    // On any other screen only the camera is reset. The foodPet screen is left out of the circle
    // test below and may lead back to the menu or the shop.
    if (!isMenu && !isShop && shown != GameCanvas::foodPet()) return;
    Ref<MainScreen> last = shown->lastScreen;
    // The menu and the shop never lead back to one another.
    bool isCircle = (isMenu || isShop) && (last == GameCanvas::AllInfo() || last == GameCanvas::shopNpc());
    if (!last || isCircle) last = GameCanvas::game();
    last->Show();
}

void MainTabNew::setContent(MainItem& item) {
    // Clearing first drops the scroll list and the lines behind the text, which belong to the
    // thing chosen before. The text has no place yet: placeContent needs the lines and the width
    // set here.
    clearContent();
    told = &item;
    name = item.itemName;
    colorName = item.colorNameItem;
    mContent = item.mcontent;
    mPlusContent = item.mPlusContent;
    moreInfoconten = item.moreContenGem;
    wContent = item.sizeW;
}

// The width, the position, the name's colour and the buttons stay as they were.
void MainTabNew::clearContent() {
    name.clear();
    mContent.clear();
    mSubContent.clear();
    mPlusContent.clear();
    moreInfoconten.clear();
    xSubContent = 0;
    listContent.reset();
    isPet = false;
    told = nullptr;
}

bool MainTabNew::updateTimePaintInfo() {
    // This stands before the counter's early return, so that the remaining time goes on changing
    // while the text is shown.
    if (told && !mPlusContent.empty()) {
        told->updateTime();
        mPlusContent = told->mPlusContent;
    }
    // With timeRequest at 5, the fifth tick returns true, the text may show from the sixth, and
    // the counter rests at 7. Stopping there keeps the result from being true twice for one
    // choice.
    if (timePaintInfo() >= timeRequest() + 2) return false;
    return ++timePaintInfo() == timeRequest();
}

void MainTabNew::setPosCmd(const Commands& commands) {
    int pitch = is320() ? 22 : iCommand::hButtonCmd, lastY = yBody() + hSmall() - (is320() ? 10 : 15);
    int count = commands.size();
    Ref<FrameImage> face = is320() ? PaintInfoGameScreen::fraButton2() : nullptr;
    for (int i = 0; i < count; ++i) {
        bool isAlone = i == count - 1 && i % 2 == 0;
        int x = isAlone ? longwidth() / 2 : i % 2 ? longwidth() / 4 * 3 + 2 : longwidth() / 4;
        // The last row is 0 and earlier ones are negative, so the block grows upwards from lastY.
        // Three buttons in a panel of 160 stand at 40 and 122 in row -1 and, alone, at 80 in row
        // 0.
        int row = i / 2 - (count - 1) / 2;
        Ref<iCommand> command = commands.elementAt(i);
        command->setPos(xlongwidth() + x, lastY + row * pitch, face, command->caption);
    }
}

void MainTabNew::paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int style) {
    // The style must be 0 to 4, as `at` throws for anything else.
    fill(x, y, w, h, colorLow.at(style), g);
}

const mFont& MainTabNew::setTextColor(int code) { return fontOf(plainFonts, code); }
const mFont& MainTabNew::setTextColorName(int code) { return fontOf(boldFonts, code); }

void MainTabNew::paintNameItem(mGraphics& g, int x, int y, int w, std::string_view name, int colorName) {
    // The bold black font measures for all colours. A name that is too wide changes to the plain
    // fonts below.
    if (mFont::tahoma_7b_black.getWidth(name) <= w) {
        setTextColorName(colorName).drawString(g, name, x, y, mFont::CENTER, Clip::On);
        return;
    }
    std::vector<std::string> words = Text::split(Text::trimmed(name), " ");
    std::string lines[2];
    for (std::size_t i = 0; i < words.size(); ++i) {
        // The first line gets the larger part: five words are split into three and two.
        std::string& line = lines[i > words.size() / 2];
        line += (line.empty() ? "" : " ") + words[i];
    }
    setTextColor(colorName).drawString(g, lines[0], x, y - 6, mFont::CENTER, Clip::On);
    setTextColor(colorName).drawString(g, lines[1], x, y + 6, mFont::CENTER, Clip::On);
}

} // namespace duskhold
