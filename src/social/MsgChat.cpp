// The conversations, and what the player does with the one that is selected.
#include "social/MsgChat.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "app/ipKeyboard.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "social/EventScreen.h"
#include "tabs/TabInput.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<mVector<Ref<ChatDetail>>> MsgChat::vecChatTab;
PerTab<int> MsgChat::idSelect;

namespace {

// Three quarters of the screen within limits: 320 gives 240, while 200 gives 150, which is raised
// to 160.
int windowWidth() { return std::clamp(3 * (GameCanvas::w() / 4), 160, 240); }

std::string firstLine(const std::string& text, int width) {
    return mFont::tahoma_7_white.splitFontArray(text, width).at(0);
}

} // namespace

// --- the conversations ---

int MsgChat::indexOf(const std::string& name) {
    const auto& tabs = vecChatTab();
    for (int i = 0; i < tabs.size(); ++i)
        if (tabs.elementAt(i)->isWith(name)) return i;
    return -1;
}

// The list must be empty before the inbox is added, so that the inbox gets place 0. forgetOldest()
// and openMenu() rely on that place to keep it from being removed.
void MsgChat::forgetAll() {
    vecChatTab().removeAllElements();
    idSelect() = 0;
    EventScreen::vecListEvent().removeAllElements();
    EventScreen::vecEventShow().removeAllElements();
    PaintInfoGameScreen::numMess() = 0;
    addNewChat(T().tinden, "", T().thongbaotuserver, ChatDetail::TYPE_SERVER, false);
}

void MsgChat::addNewChat(const std::string& name, const std::string& FristContent, const std::string& content,
                         int type, bool isFocus) {
    int index = indexOf(name);
    const bool isNew = index < 0;
    if (isNew) {
        // Must run before the place is taken from the size, because it may shorten the list: with
        // 50 conversations one goes, and the new one gets place 49.
        forgetOldest();
        index = vecChatTab().size();
        vecChatTab().addElement(make<ChatDetail>(name, type));
        if (type == ChatDetail::TYPE_CHAT) append(*vecChatTab().elementAt(index), T().beginChat + name, name);
    }
    // The selection moves before the line is added, since append() compares with the selected
    // conversation to choose between marking it as new and scrolling.
    if (isFocus) idSelect() = index;
    if (content.empty()) return;
    append(*vecChatTab().elementAt(index), FristContent + content, name);
    // The notification shows one line of the message, cut to half the event width for a new
    // conversation and to two fifths otherwise: 100 or 80 of 200.
    const int width = isNew ? EventScreen::width() / 2 : EventScreen::width() / 5 * 2;
    // A message counts as seen when its conversation is selected, the window is the open one and
    // takes keys, and the player is not away.
    const bool isSeen = idSelect() == index && isOpen() && TabInput::acceptsKeys() && !ModManager::isPlayerAway();
    GameCanvas::mevent()->addEvent(name, MainEvent::CHAT, firstLine(content, width), 0, isSeen);
}

// Strangers write for days: the first conversation behind the inbox goes that the player has not selected.
void MsgChat::forgetOldest() {
    constexpr int most = 50;
    if (vecChatTab().size() < most) return;
    // Place 0 is the inbox, so the search begins at 1 and moves to 2 if the player has 1 selected.
    // The list holds at least 50 here, so both places exist.
    const int oldest = idSelect() == 1 ? 2 : 1;
    EventScreen::remove(vecChatTab().elementAt(oldest)->name, MainEvent::CHAT);
    vecChatTab().removeElementAt(oldest);
    // The places behind the removed one move down, so the selection follows its conversation: 7
    // becomes 6. A selection of 0 or 1 is in front of it and stays.
    if (idSelect() > oldest) --idSelect();
}

// The view stays where the player reads, and at the end it follows.
void MsgChat::append(ChatDetail& tab, const std::string& text, const std::string& nametext) {
    const int margin = MainTabNew::wOne5();
    // The text is wrapped to the window's width even while the window is closed. The result of
    // addString(), turned into pixels, is how far the view has to move back to stay on the same
    // lines.
    const int gone = GameCanvas::hText * tab.addString(text, nametext, windowWidth() - 2 * margin - 8);
    if (curentfocus() != &tab) {
        // The inbox is never marked. A conversation that is already marked keeps its timeNew, so
        // its blinking doesn't jump with further messages.
        if (tab.name == T().tinden || tab.isNew) return;
        tab.isNew = true;
        // A random start for the blinking, which paintCell() adds to the game tick, so that the
        // cells needn't blink in step.
        tab.timeNew = CRes::random(1, 11);
    } else if (isOpen()) {
        // Measured before layOutText() raises the limit for the new line. In a window 240 high, a
        // view heading for less than 60 pixels from the end counts as being there.
        const bool isAtEnd = list.cmxLim - list.cmtoX < hDia / 4;
        // Position and target move by the same amount, so a scroll that is under way goes on
        // without a jump.
        list.cmx = std::max(list.cmx - gone, 0);
        list.cmtoX = std::max(list.cmtoX - gone, 0);
        layOutText();
        if (isAtEnd) list.cmtoX = list.cmxLim;
    }
}

void MsgChat::setIndexFocus(const std::string& name) {
    if (int index = indexOf(name); index >= 0) idSelect() = index;
}

void MsgChat::addStartChat(const Ref<ChatDetail>& tab, const std::string& text) {
    const Ref<Player>& player = GameScreen::player();
    // `tab` may come from a weak reference and be empty, or be closed since; the list then doesn't
    // contain it and nothing is sent.
    if (Text::trimmed(text).empty() || !player || !vecChatTab().contains(tab)) return;
    append(*tab, player->name + ": " + text, player->name);
    GlobalService::chatTab(tab->name, text);
}

// --- the selected one ---

bool MsgChat::isOpen() const { return GameCanvas::subDialog() == this; }

void MsgChat::close() { GameCanvas::withdraw(this); }

void MsgChat::init() {
    layOut();
    updateSelect();
}

void MsgChat::select(int tab) {
    tab = resetSelect(tab, vecChatTab().size() - 1, false);
    // Choosing the selected conversation again ends here, since updateSelect() would throw the
    // view to the end.
    if (tab == idSelect()) return;
    idSelect() = tab;
    updateSelect();
}

void MsgChat::updateSelect() {
    // The buttons belong to the conversation selected before. They are cleared first, because a
    // conversation without a field or a request sets none of its own.
    center = right = nullptr;
    // Brings the place back into the list after a removal: 3 in a list of three becomes 2, and an
    // empty list gives 0.
    idSelect() = std::clamp(idSelect(), 0, std::max(vecChatTab().size() - 1, 0));
    if (Ref<TField> field = TField::currentTField().lock()) field->setFocus(false);
    Ref<ChatDetail> tab = curentfocus();
    if (!tab) return;
    tab->isNew = false;
    if (tab->tfchat) {
        // The conversation holds the field and the field holds this handler, so a strong reference
        // here would keep all of them alive after closing.
        tab->tfchat->openKeyboard = [this, tab = Weak<ChatDetail>(tab.get())] { openKeyIphone(tab.lock()); };
        tab->tfchat->onTapOutside = [] {}; // the player goes on typing
    }
    // On a PC the field takes the keys directly and the middle button sends. Elsewhere the text
    // comes back from the keyboard that openKeyIphone() opens.
    if (tab->tfchat && Main::isPC()) {
        tab->tfchat->setFocus(true);
        center = make<iCommand>(T().chat, [this] { sendTyped(); });
        right = tab->tfchat->cmdClear;
    }
    if (tab->typeChat == ChatDetail::TYPE_ADDFRIEND) {
        constexpr int accept = 1, decline = 2;
        center = make<iCommand>(T().chapnhan, [this] { answerFriend(accept); });
        right = make<iCommand>(T().tuchoi, [this] { answerFriend(decline); });
    }
    // The limit has to be worked out for this conversation first. Setting position and target
    // together shows the end at once, without scrolling there.
    layOutText();
    list.cmx = list.cmtoX = list.cmxLim;
}

// While the keyboard is open the conversation may have been closed.
void MsgChat::openKeyIphone(const Ref<ChatDetail>& tab) {
    using Status = ipKeyboard::Status;
    ipKeyboard::Open(*tab->tfchat, [this, tab = Weak<ChatDetail>(tab.get())](Status status, const auto& text) {
        if (status == Status::Done) addStartChat(tab.lock(), text);
    });
}

void MsgChat::sendTyped() {
    Ref<ChatDetail> tab = curentfocus();
    if (!tab || !tab->tfchat) return;
    addStartChat(tab, tab->tfchat->getText());
    // The field is emptied even if the text was blank and addStartChat() sent nothing.
    tab->tfchat->setText("");
}

void MsgChat::openMenu() {
    // With just the inbox there is nothing to choose from, so the button closes the window without
    // a menu.
    if (vecChatTab().size() <= 1) return close();
    GameCanvas::Commands items;
    if (idSelect() > 0) items.addElement(make<iCommand>(T().delTabChat, [this] { closeTab(); }));
    items.addElement(make<iCommand>(T().trora, [this] { close(); }));
    GameCanvas::menu2()->startAt(std::move(items), Menu2::CENTER, T().trochuyen);
}

void MsgChat::closeTab() {
    Ref<ChatDetail> tab = curentfocus();
    if (!tab) return;
    EventScreen::remove(tab->name, MainEvent::CHAT);
    vecChatTab().removeElement(tab);
    // The left neighbour is selected next: closing place 3 selects 2.
    idSelect() = std::max(idSelect() - 1, 0);
    updateSelect();
}

void MsgChat::answerFriend(int answer) {
    // The name must be read before closeTab() removes the conversation that holds it.
    GlobalService::Friend(answer, curentfocus()->friendName);
    closeTab();
}

void MsgChat::onFront() {
    if (Ref<ChatDetail> tab = curentfocus(); tab && tab->tfchat && Main::isPC()) tab->tfchat->setFocus(true);
}

// A field that nobody sees must not take the keys.
void MsgChat::onClosed() {
    if (Ref<ChatDetail> tab = curentfocus(); tab && tab->tfchat) tab->tfchat->setFocus(false);
}

// --- layout ---

void MsgChat::layOut() {
    constexpr int narrowestStrip = 70, arrows = 20, highest = 240, around = 16;
    const int cell = MainTabNew::wOneItem(), step = cell - 1;
    wDia = windowWidth();
    hDia = std::min(GameCanvas::h() - 2 * iCommand::hButtonCmd - around, highest);
    xDia = GameCanvas::hw() - wDia / 2;
    yDia = GameCanvas::hh() - hDia / 2;
    wMainTab = std::min(3 * cell, narrowestStrip);
    // Neighbouring cells share an edge, so each further cell takes one pixel less than its width.
    // With a window of 240 and cells of 24, the selected cell is 70 and (240 - 70 - 20) / 23 + 1
    // gives 7 cells.
    maxTab = (wDia - wMainTab - arrows) / step + 1;
    // Half of what the full strip leaves over, which centres it: (240 - 6 * 23 - 70) / 2 = 16 in
    // the same example.
    xdich = (wDia + (1 - maxTab) * step - wMainTab) / 2;
    // Made once and afterwards just moved, as the layout can run again.
    if (!left) left = make<iCommand>("", [this] { openMenu(); });
    left->setPos(xDia + wDia - 12, yDia - 14, PaintInfoGameScreen::fraCloseMenu(), "");
    layOutText();
}

// The lines have the room between the strip and the field.
void MsgChat::layOutText() {
    constexpr int margin = 5, lineMargin = 2;
    Ref<ChatDetail> tab = curentfocus();
    const int top = yDia + MainTabNew::wOne5() + MainTabNew::wOneItem();
    int bottom = yDia + hDia - margin;
    if (tab && tab->tfchat) {
        TField& field = *tab->tfchat;
        field.x = xDia + margin;
        field.y = bottom - TField::getHeight();
        field.width = wDia - 2 * margin;
        bottom = field.y - lineMargin;
    }
    const int count = tab ? tab->vecDetail.size() : 0, height = bottom - top;
    // The last value is how far the lines can scroll: 20 lines of 12 with both margins need 244,
    // so a height of 150 leaves 94. Text that fits gives 0.
    list.setPlace({xDia, top, wDia, height, GameCanvas::hText, count,
                   std::max(count * GameCanvas::hText + 2 * lineMargin - height, 0)});
}

} // namespace duskhold
