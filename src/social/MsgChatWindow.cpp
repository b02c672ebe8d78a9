// The chat window's input and picture.
#include "social/MsgChat.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "host/ScreenKeyboard.h"
#include "items/MainTabNew.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "tabs/TabInput.h"
#include "texts/T.h"
#include "world/Other_Players.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int lineMargin = 2;

bool isPressed(host::Key key) { return TabInput::GetKeyDown(key); }

std::string shortened(const std::string& name, int characters) { return Text::substring(name, 0, characters); }

// Somebody of whom only the name is known, if he isn't here.
Ref<MainObject> personOf(const std::string& name) {
    for (const Ref<MainObject>& one : GameScreen::Vecplayers())
        if (one->typeObject == MainObject::CAT_PLAYER && one->name == name) return one;
    return make<Other_Players>(0, MainObject::CAT_PLAYER, name, 0, 0);
}

} // namespace

// --- the strip ---

MsgChat::Strip MsgChat::strip() const {
    const int count = vecChatTab().size();
    // Puts the selected cell in the middle unless the list ends sooner. With 10 conversations and
    // room for 7, selecting 8 gives 8 - 3 = 5, held back to 3, so places 3 to 9 show; selecting 2
    // starts at 0.
    const int first = std::clamp(idSelect() - maxTab / 2, 0, std::max(count - maxTab, 0));
    return {first, std::min(first + maxTab, count)};
}

int MsgChat::cellX(int tab) const {
    // Cells to the right of the selected one make way for its extra width. With cells of 24 and a
    // selected one of 70, the next begins 23 + 46 = 69 pixels after it, on its last pixel column.
    const int cell = MainTabNew::wOneItem(), wider = tab > idSelect() ? wMainTab - cell : 0;
    return xDia + xdich + (tab - strip().first) * (cell - 1) + wider;
}

int MsgChat::cellWidth(int tab) const { return tab == idSelect() ? wMainTab : MainTabNew::wOneItem(); }

// Beside the cells the arrows lead a page back and on.
void MsgChat::tapStrip() {
    if (!GameCanvas::takeTap(xDia, yDia, wDia, MainTabNew::wOneItem() + MainTabNew::wOne5())) return;
    const auto [first, end] = strip();
    const int x = GameCanvas::px();
    if (x < cellX(first)) return select(idSelect() - maxTab);
    // Going from left to right, the right edge is enough of a test, and the pixel column shared by
    // two cells counts for the left one.
    for (int tab = first; tab < end; ++tab)
        if (x < cellX(tab) + cellWidth(tab)) return select(tab);
    // Behind the last cell a tap does something only if conversations are hidden there.
    if (end < vecChatTab().size()) select(idSelect() + maxTab);
}

// --- input ---

void MsgChat::update() {
    list.moveCamera();
    updatekey();
    // A key may have closed the window just before, and the pointer must not act on it then. The
    // same goes for the field below.
    if (isOpen()) updatePointer();
    // Fetched after the input, which may have selected or closed a conversation.
    Ref<ChatDetail> tab = curentfocus();
    if (isOpen() && tab && tab->tfchat) tab->tfchat->liftAboveKeyBoard();
}

void MsgChat::keypress(int keyCode) {
    Ref<ChatDetail> tab = curentfocus();
    if (tab && tab->tfchat) tab->tfchat->keyPressed(keyCode);
}

bool MsgChat::isWritten() const {
    const Ref<ChatDetail> tab = curentfocus();
    return tab && tab->tfchat && !tab->tfchat->isEmpty();
}

// In an empty field the arrows to the left and right have nothing to do, so they lead to the next conversation.
void MsgChat::updatekey() {
    using host::Key;
    if (TabInput::wantsBack()) return close();
    Ref<ChatDetail> tab = curentfocus();
    if (!tab) return;
    // Down counts 1 and Up -1, so both together cancel out. The target moves by one line, and
    // moveCamera() brings the view there.
    const int lines = isPressed(Key::Down) - isPressed(Key::Up);
    list.cmtoX = std::clamp(list.cmtoX + lines * GameCanvas::hText, 0, list.cmxLim);
    if (!tab->tfchat || tab->tfchat->isEmpty()) {
        if (isPressed(Key::Left)) select(idSelect() - 1);
        // Wraps round: from the last of six, (5 + 1) % 6 leads to the inbox.
        if (isPressed(Key::Right)) select((idSelect() + 1) % vecChatTab().size());
    }
    MainDialog::updatekey();
}

void MsgChat::updatePointer() {
    // The strip comes first, as a tap there can change the selection; the conversation is fetched
    // afterwards.
    tapStrip();
    if (Ref<ChatDetail> tab = curentfocus()) {
        tapText();
        if (tab->tfchat) tab->tfchat->update();
    }
    if (isOpen()) MainDialog::updatePointer();
}

// The name at the beginning of a message leads to what can be done with that player.
void MsgChat::tapText() {
    constexpr int reach = 10; // of a finger
    if (!MainTabNew::isTapped(list)) return;
    const int row = (GameCanvas::py() - list.y - lineMargin + list.cmx) / GameCanvas::hText;
    const MainTextChat line = curentfocus()->vecDetail.elementAt(row);
    // Measures the text up to the first ": ", so for "Ann: hello" just "Ann". Without a ": " the
    // whole line counts.
    const int end = mFont::tahoma_7_white.getWidth(line.text.substr(0, line.text.find(": ")));
    if (line.speaker.empty() || GameCanvas::px() > xDia + MainTabNew::wOne5() + end + reach) return;
    Other_Players::offerCompany({personOf(line.speaker)});
}

// --- painting ---

void MsgChat::paint(mGraphics& g) {
    constexpr int title = GameCanvas::hCommand;
    GameCanvas::resetTrans(g);
    paintDialogNew(g, xDia - 10, yDia - title - 6, wDia + 20, hDia + title + 12, 0);
    paintRectNice(g, xDia, list.y, wDia, yDia + hDia - list.y, 2);
    FontBorderColor(g, T().trochuyen, xDia + wDia / 2, yDia + title / 4 - title, mFont::CENTER, 0);
    // The strip and the lines read the selected conversation without a check of their own, so they
    // may be painted only when there is one.
    if (Ref<ChatDetail> tab = curentfocus()) {
        paintStrip(g);
        paintText(g);
        if (tab->tfchat) tab->tfchat->paint(g);
    } else {
        mFont::tahoma_7_white.drawString(g, T().noMessage, xDia + wDia / 2, list.y + lineMargin, mFont::CENTER);
    }
    MainDialog::paint(g);
}

void MsgChat::paintStrip(mGraphics& g) const {
    constexpr int arrowW = 13, arrowH = 8, blinkTicks = 3;
    const auto [first, end] = strip();
    const bool isBright = GameCanvas::gameTick() % (2 * blinkTicks) < blinkTicks;
    auto isNewIn = [](int from, int to) {
        for (int i = from; i < to; ++i)
            if (vecChatTab().elementAt(i)->isNew) return true;
        return false;
    };
    // The picture has the left and the right arrow, and both again as they are lit.
    auto arrow = [&](int row, bool isNew, int x) {
        // Rows 0 and 1 are the plain arrows, and two rows further are the lit ones: the right
        // arrow with news is row 3, 24 pixels down the picture. It is lit for three ticks out of
        // six.
        g.drawRegion(imgTab()[13], 0, arrowH * (isNew && isBright ? row + 2 : row), arrowW, arrowH,
                     mGraphics::TRANS_ROT270, x, yDia + 3 * MainTabNew::wOne5(), middle);
    };
    // An arrow shows when conversations are hidden on its side, and blinks if one of those has
    // news.
    if (first > 0) arrow(0, isNewIn(0, first), cellX(first) - 6);
    for (int tab = first; tab < end; ++tab)
        if (tab != idSelect()) paintCell(g, tab);
    if (end < vecChatTab().size())
        arrow(1, isNewIn(end, vecChatTab().size()), cellX(end - 1) + cellWidth(end - 1) + 7);
    // Painted last, so that the selected cell covers the edges it shares with its neighbours.
    paintFocusedCell(g);
}

void MsgChat::paintCell(mGraphics& g, int tab) const {
    constexpr int blinkTicks = 4, letters = 4;
    const ChatDetail& chat = *vecChatTab().elementAt(tab);
    const int x = cellX(tab), y = yDia + MainTabNew::wOne5(), side = MainTabNew::wOneItem();
    // Lit for four ticks out of eight, shifted by the conversation's own timeNew: with 5, tick 11
    // gives 16 % 8 = 0 and is lit, tick 8 gives 5 and is not.
    if (chat.isNew && (chat.timeNew + GameCanvas::gameTick()) % (2 * blinkTicks) < blinkTicks)
        g.drawRegion(imgTab()[10], 0, 0, side - 2, side - MainTabNew::wOne5() - 1, 0, x + 1, y + 1);
    constexpr int edge = MainTabNew::color[7];
    // Left, top and right edge. The top corners are left out, which rounds them, and the bottom
    // stays open.
    fill(x, y + 1, 1, side - 1, edge, g);
    fill(x + 1, y, side - 2, 1, edge, g);
    fill(x + side - 1, y + 1, 1, side - 1, edge, g);
    mFont::tahoma_7_black.drawString(g, shortened(chat.name, letters), x + side / 2, y + side / 2 - 7,
                                     mFont::CENTER);
}

void MsgChat::paintFocusedCell(mGraphics& g) const {
    constexpr int side = 32, letters = 8;
    const int x = cellX(idSelect()), y = yDia + MainTabNew::wOne5(), last = wMainTab / side;
    // Painting starts at y - 1, so this height ends exactly at the top of the lines and joins the
    // cell to them.
    const int height = list.y - y + 1;
    // The middle pieces come first and the two ends cover what sticks out. At a width of 70 there
    // is one middle piece from 32 to 64, and the right end lies over it from 38 to 70.
    for (int i = 1; i < last; ++i) g.drawRegion(imgTab()[2], 0, 0, side, height, 0, x + side * i, y - 1);
    g.drawRegion(imgTab()[9], 0, 0, side, height, 0, x, y - 1);
    g.drawRegion(imgTab()[9], 0, 0, side, height, mGraphics::TRANS_MIRROR, x + wMainTab - side, y - 1);
    const std::string& name = curentfocus()->name;
    const bool fits = mFont::tahoma_7b_white.getWidth(name) < wMainTab - 4;
    mFont::tahoma_7b_white.drawString(g, fits ? name : shortened(name, letters) + "..", x + wMainTab / 2,
                                      y + MainTabNew::wOneItem() / 2 - 7, mFont::CENTER);
}

void MsgChat::paintText(mGraphics& g) const {
    const mVector<MainTextChat>& lines = curentfocus()->vecDetail;
    const int x = xDia + MainTabNew::wOne5(), first = std::max(list.cmx / GameCanvas::hText, 0);
    const int end = std::min(first + list.maxH / GameCanvas::hText + 2, lines.size());
    // Keeps the cut lines at the top and bottom from running into the strip and the field.
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    for (int i = first; i < end; ++i) {
        const MainTextChat line = lines.elementAt(i);
        const mFont& font = MainTabNew::setTextColor(line.color);
        const int y = list.y + lineMargin + i * GameCanvas::hText - list.cmx;
        font.drawString(g, line.text, x, y, mFont::LEFT, Clip::On);
        if (line.speaker.empty()) continue;
        // The width of what stands before the name tells where its underline begins. The underline
        // marks lines whose name tapText() answers to.
        const std::string before = line.text.substr(0, line.text.find(line.speaker));
        g.setColor(color[1]);
        g.fillRect(x + font.getWidth(before), y + 11, font.getWidth(line.speaker), 1, Clip::On);
    }
    GameCanvas::resetTrans(g);
    list.paintScrollBar(g);
}

} // namespace duskhold
