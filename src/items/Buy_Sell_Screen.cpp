// What is offered, and the commands.
#include "items/Buy_Sell_Screen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "skills/FrameImage.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// For messages that consist of their type alone.
void send(Buy_Sell_Screen::Type type) { GlobalService::Buy_Sell(type, "", 0, 0, 0); }

// The first slot that holds the same thing, or -1. Empty slots are null and are passed over.
template <class Offer> int placeOf(const Offer& offer, const Ref<MainItem>& item) {
    auto found = std::ranges::find_if(offer, [&](const Ref<MainItem>& one) { return one && one->isSame(item); });
    return found == offer.end() ? -1 : int(found - offer.begin());
}

// Empty as well when the dialog on top is not an input form.
std::string typedText() {
    Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
    return form ? Text::trimmed(form->getText()) : "";
}

} // namespace

Buy_Sell_Screen::Buy_Sell_Screen(const std::string& nameBuy) : nameBuy(nameBuy), maintab(make<MainTabNew>()) {
    if (Ref<Player> player = GameScreen::player()) player->resetVx_vy();
}

void Buy_Sell_Screen::Show(Ref<MainScreen> last) {
    MainTabNew::timePaintInfo() = 0;
    // Leaving the trade leads to the screen behind the last one, and to the last one itself only
    // when nothing lies behind it.
    MainScreen::Show(last && last->lastScreen ? last->lastScreen : last);
}

// --- what the server says ---

void Buy_Sell_Screen::setmItemOther(const Thing& item, int type, int side) {
    Offer& offer = mItemOther.at(side);
    int place = placeOf(offer, item);
    if (type == TYPE_BUY_LAYITEM) {
        // The slot becomes a hole instead of closing up, so the other things keep their places.
        if (place >= 0) offer[place] = nullptr;
    } else if (place < 0) {
        auto free = std::ranges::find(offer, nullptr);
        // The first hole is filled; with no slot free the offer stays as it is.
        if (free != offer.end()) *free = item;
    } else if (side == OTHER) {
        offer[place] = item; // it may have become more
    }
}

void Buy_Sell_Screen::setLock(int newLock) {
    constexpr int nobody = -1, both = 2;
    // Checked before anything changes. Besides nobody and both there are 0 and 1 for a single
    // side; lock uses 1 for the own one.
    if (newLock < nobody || newLock > both) throw std::out_of_range("nobody's lock");
    typeLock = newLock;
    setCommands();
}

void Buy_Sell_Screen::setAgreed(int side) {
    isAgreed.at(side) = true;
    setCommands();
    if (side == OWN) GameCanvas::start_Ok_Dialog(T().xinchogiaodich + nameBuy + T().xacnhangiaodich);
}

void Buy_Sell_Screen::end() {
    // Taken out of GameCanvas at once, so a second call finds nothing to do, while this reference
    // keeps the screen alive until the end of the function.
    Ref<Buy_Sell_Screen> trade = std::exchange(GameCanvas::buy_sell(), nullptr);
    if (!trade) return;
    GameCanvas::withdraw(trade->form.lock());
    if (GameCanvas::currentScreen() == trade) return trade->lastScreen->Show();
    // Other screens lie over the trade, so it is cut out of the chain behind them: a page that led
    // back to the trade now leads to what was behind it.
    for (Ref<MainScreen> page = GameCanvas::currentScreen(); page; page = page->lastScreen)
        if (page->lastScreen == trade) page->lastScreen = trade->lastScreen;
}

// --- commands ---

// What can be done now stands in the buttons.
void Buy_Sell_Screen::setCommands() {
    auto command = [this](const std::string& caption, void (Buy_Sell_Screen::*work)()) {
        // The screen owns these buttons. A strong reference in them would form a ring, and the
        // screen would never be freed.
        return make<iCommand>(caption, [trade = Weak<Buy_Sell_Screen>(this), work] {
            if (Ref<Buy_Sell_Screen> open = trade.lock()) (open.get()->*work)();
        });
    };
    // No left button once the player has agreed, or while only his side is locked and he has to
    // wait. With both sides locked it offers the trade; before his own lock it opens the menu,
    // even if the other side is locked already.
    left = isAgreed[OWN] || (isLocked(OWN) && !isLocked(OTHER)) ? nullptr
           : isLocked(OWN) ? command(T().buySell, &Buy_Sell_Screen::askToTrade)
                           : command(T().menu, &Buy_Sell_Screen::openMenu);
    right = command(T().cancel, &Buy_Sell_Screen::cancel);
    cmdchat = command("", &Buy_Sell_Screen::openChat);
    // The buttons are new and have no place yet.
    placeCommands();
}

void Buy_Sell_Screen::openMenu() {
    Ref<Buy_Sell_Screen> trade = this;
    // These commands belong to the menu and not to the screen, so they may hold it strongly.
    GameCanvas::menu2()->startAt({make<iCommand>(T().chuyentien, [trade] { trade->askForMoney(); }),
                                  make<iCommand>(T().khoa, [trade] { trade->lock(); })},
                                 Menu2::CENTER, T().select);
}

void Buy_Sell_Screen::lock() {
    // A menu that is still open may ask for the lock a second time; nothing is sent then.
    if (isLocked(OWN)) return;
    setLock(isLocked(OTHER) ? 2 : 1);
    select(true, -1);
    send(TYPE_BUY_KHOA);
}

void Buy_Sell_Screen::askForMoney() {
    Ref<InputDialog> dialog = make<InputDialog>(
        T().nhapsotien,
        make<iCommand>(T().xacnhan, [trade = Ref<Buy_Sell_Screen>(this)] { trade->giveMoney(typedText()); }), true,
        T().buySell);
    // Remembered weakly, so that end can withdraw the form if it is still there.
    form = dialog;
    GameCanvas::setDialog(dialog);
}

// Nothing typed takes the gold back.
void Buy_Sell_Screen::giveMoney(const std::string& text) {
    // The lock may have closed while the form was open, and a locked offer must not change.
    if (isLocked(OWN)) return;
    // Empty text counts as 0, but text that typedNumber cannot read gives no value and leads to
    // the message.
    const std::optional<int64_t> money = text.empty() ? 0 : typedNumber(text);
    if (!money) return GameCanvas::start_Ok_Dialog(T().nhapsai);
    // The amount is kept as an int, so the smaller of the two bounds holds: with 3,000,000,000
    // coins the most that can be given is 2,147,483,647.
    if (*money > std::min<int64_t>(GameScreen::player()->coin, INT32_MAX))
        return GameCanvas::start_Ok_Dialog(T().giatrinhapsai);
    moneyBuySell[OWN] = int(*money);
    GlobalService::Buy_Sell(TYPE_BUY_TIEN, "", 0, 0, moneyBuySell[OWN]);
    GameCanvas::end_Dialog();
}

// The question lies over what the other one gives, so it names that.
void Buy_Sell_Screen::askToTrade() {
    std::string question = T().banmuongiaodich + "\n" + nameBuy + ": ";
    for (const Thing& item : mItemOther[OTHER])
        if (item)
            question += (item->numPotion > 1 ? std::to_string(item->numPotion) + " " : "") + item->itemName + ", ";
    // The gold closes the list even when it is 0, which is why each thing above may end with a
    // comma.
    question += MainItem::getDotNumber(moneyBuySell[OTHER]) + " " + T().coin;
    GameCanvas::start_Left_Dialog(question, make<iCommand>(T().buySell, [] {
                                      // The agreement is only sent here; setAgreed is what marks
                                      // it on the screen.
                                      send(TYPE_BUY_GIAODICH);
                                      GameCanvas::end_Dialog();
                                  }));
}

// The answer may never come: who still waits for it after a while leaves by himself.
void Buy_Sell_Screen::cancel() {
    constexpr int patience = 10'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    send(TYPE_BUY_HUY);
    // Later presses send the request again but leave the time alone. With presses after 0, 4 and
    // 10 seconds, the third one closes the trade.
    if (!cancelledAt)
        cancelledAt = now;
    else if (now - cancelledAt >= patience)
        end();
}
void Buy_Sell_Screen::keyBack() { cancel(); }

bool Buy_Sell_Screen::isOffered(const MainItem& item) const {
    return std::ranges::any_of(mItemOther[OWN], [&](const Thing& one) { return item.isSame(one); });
}

// Works as a switch: a thing that is not yet offered is added, and one that is offered is taken
// back.
void Buy_Sell_Screen::setItemBuySell(const Thing& item) {
    if (!item || isLocked(OWN)) return;
    if (item->canTrade != 1) return GameCanvas::start_Ok_Dialog(T().khongthetraodoi);
    Offer& offer = mItemOther[OWN];
    int place = placeOf(offer, item);
    Type type = place < 0 ? TYPE_BUY_GOIITEM : TYPE_BUY_LAYITEM;
    // Checked before sending, or the server would hear of a thing that has no slot here.
    if (place < 0 && std::ranges::find(offer, nullptr) == offer.end()) return;
    // The own side changes only if the call reports success, so a failed one leaves the offer as
    // it was.
    if (GlobalService::Buy_Sell(type, "", item->ItemCatagory, item->Id, 0)) setmItemOther(item, type, OWN);
}

// --- talk ---

// It stays open for the next line.
void Buy_Sell_Screen::openChat() {
    Ref<InputDialog> dialog = make<InputDialog>(
        T().trochuyenvoi + nameBuy,
        make<iCommand>(T().chat, [trade = Ref<Buy_Sell_Screen>(this)] { trade->say(typedText()); }), false,
        T().buySell);
    form = dialog;
    GameCanvas::setDialog(dialog);
}

void Buy_Sell_Screen::say(const std::string& text) {
    if (text.empty()) return;
    GlobalService::Buy_Sell(TYPE_BUY_CHAT, text, 0, 0, 0);
    ChatBuySell(OWN, text);
    // Opens a fresh form, with the old line already sent and shown.
    openChat();
}

void Buy_Sell_Screen::ChatBuySell(int side, const std::string& str) {
    Ref<PopupChat>& bubble = mchat.at(side);
    // A blank line leaves the earlier bubble standing.
    if (Text::trimmed(str).empty()) return;
    bubble = make<PopupChat>();
    bubble->setChat(str, true);
    placeBubbles();
}

// Below the own name, and above the other one, unless that stands beside it.
void Buy_Sell_Screen::placeBubbles() {
    const int cell = MainTabNew::wOneItem();
    for (Side side : {OWN, OTHER}) {
        const Ref<PopupChat>& bubble = mchat[side];
        if (!bubble) continue;
        const bool isBelow = side == OWN || isLow;
        bubble->indexpaint = isBelow;
        bubble->updatePos(offerCell(side, 0).x + cell, columnsTop() + (isBelow ? bubble->h : 6 * cell));
    }
}

// --- places on the screen ---

int Buy_Sell_Screen::bagRows() const { return std::max((Item::VecInvetoryPlayer().size() + 2) / 3, shownRows); }

// Tries three shapes: one with a title, one without it if the first would begin above the screen,
// and a low, wide one if the second would too. hasTitle, isLow and the window's corner must be set
// before columnsTop and bagCell are used, because those read them.
void Buy_Sell_Screen::layOut() {
    constexpr int half = GameCanvas::hCommand / 2, halfButton = 10, mostRows = 6;
    const int cell = MainTabNew::wOneItem();
    wDia = 8 * cell;
    hDia = 9 * cell + half + 2;
    yDia = GameCanvas::hh() - half - hDia / 2 + 2;
    shownRows = mostRows;
    hasTitle = yDia >= 0;
    if (!hasTitle) {
        hDia = 8 * cell + 6;
        yDia = GameCanvas::hh() - halfButton - hDia / 2;
    }
    isLow = yDia < 0;
    if (isLow) {
        constexpr int edge = 2, buttons = iCommand::hButtonCmd + 2;
        wDia = 10 * cell;
        hDia = GameCanvas::h() - 2 * edge;
        yDia = edge;
        // As many whole rows as fit between the top of the columns and the buttons, but from 3 to
        // 6: 100 pixels and cells of 24 give 4.
        shownRows = std::clamp((yDia + hDia - buttons - columnsTop()) / cell, 3, mostRows);
    }
    xDia = GameCanvas::hw() - wDia / 2;
    // bagRows is never less than shownRows, so the scroll range cannot be negative. 25 things make
    // 9 rows, and with 6 shown there are 3 left to scroll.
    list.setPlace(ListNew(bagCell(0).x, columnsTop(), 3 * cell, shownRows * cell, cell, bagRows(),
                          (bagRows() - shownRows) * cell));
    placeBubbles();
    MainTabNew::timePaintInfo() = 0; // the text about the chosen thing finds its new place
    setCommands();
}

void Buy_Sell_Screen::placeCommands() {
    // Without a title they are small, and stand below the window.
    const bool areBelow = !hasTitle && !isLow;
    const Ref<FrameImage> face = areBelow ? PaintInfoGameScreen::fraButton2() : nullptr;
    const int apart = areBelow ? wDia / 4 : 50;
    // The low window nearly fills the height, so its buttons go inside the lower edge; otherwise
    // they stand on that edge or 10 below it.
    const int y = yDia + hDia + (isLow ? -iCommand::hButtonCmd / 2 - 2 : areBelow ? 10 : 0);
    if (left) left->setPos(GameCanvas::hw() - apart, y, face, left->caption);
    // Without a left button this one moves to the middle.
    right->setPos(GameCanvas::hw() + (left ? apart : 0), y, face, right->caption);

    const Ref<mImage>& balloon = PaintInfoGameScreen::imgOther()[1]; // as it is, and pressed below that
    const auto [x, top] = isLow      ? Place{wDia - 25, 12}
                          : hasTitle ? Place{wDia - 25, 20}
                                     : Place{15, GameCanvas::hCommand / 2 + 1};
    cmdchat->setPos(xDia + x, yDia + top,
                    make<FrameImage>(balloon, mImage::getImageWidth(balloon), mImage::getImageHeight(balloon) / 2),
                    "");
}

int Buy_Sell_Screen::columnsTop() const {
    // One cell stays free above the columns, with or without a title.
    return yDia + (hasTitle ? GameCanvas::hCommand : 0) + MainTabNew::wOneItem();
}

// Upper left corners; that of the bag unscrolled.
Buy_Sell_Screen::Place Buy_Sell_Screen::bagCell(int cell) const {
    const int w = MainTabNew::wOneItem();
    const Place first = offerCell(OWN, 0);
    // The bag starts after the own three columns, or after both offers when those stand side by
    // side. Cell 7 lies in column 1 and row 2, so in the low shape it is 7 cells right of the
    // first slot and 2 down.
    return {first.x + ((isLow ? 6 : 3) + cell % 3) * w, first.y + cell / 3 * w};
}
Buy_Sell_Screen::Place Buy_Sell_Screen::offerCell(Side side, int slot) const {
    const int w = MainTabNew::wOneItem(), column = slot % 3, row = slot / 3, behind = side == OTHER ? 3 : 0;
    // Nine columns and half a cell at each side make up the width of 10 cells.
    if (isLow) return {xDia + w / 2 + (column + behind) * w, columnsTop() + row * w};
    // Here the other offer lies three rows lower: its slot 4 is in column 1 and row 1, so it
    // stands 2 cells from the window's edge and 4 below the top of the columns.
    return {xDia + (1 + column) * w, columnsTop() + (row + behind) * w};
}

} // namespace duskhold
