#pragma once

#include "app/ListNew.h"
#include "app/MainScreen.h"
#include "items/Item.h"

#include <array>

namespace duskhold {

class MainDialog;
class MainTabNew;
class PopupChat;

// A trade with another player, in a window over the screen before it. GameCanvas::buy_sell keeps it while it
// lasts. The server decides everything; sides are 0 for the own one and 1 for the other.
//
// At the left stand the two offers, the own one above, or before the other one on a low screen; at the right the
// own bag. The source files: Buy_Sell_Screen (what is offered, and the commands), Buy_Sell_ScreenInput and
// Buy_Sell_ScreenPaint.
class Buy_Sell_Screen final : public MainScreen {
public:
    // Kinds of requests, and of the server's messages.
    enum Type {
        TYPE_BUY_MOI,
        TYPE_BUY_CHAPNHAN,
        TYPE_BUY_GOIITEM,
        TYPE_BUY_LAYITEM,
        TYPE_BUY_KHOA,
        TYPE_BUY_GIAODICH,
        TYPE_BUY_HUY,
        TYPE_BUY_TIEN = 7, // the own gold; the server sends 7 for the other's and 8 for the own
        TYPE_BUY_CHAT = 9
    };

    explicit Buy_Sell_Screen(const std::string& nameBuy);

    // --- what the server says; a side that is none throws ---
    // An item is put in (TYPE_BUY_GOIITEM) or taken back. What the own side has put in already is not added again.
    void setmItemOther(const Ref<MainItem>& item, int type, int side);
    std::array<int, 2> moneyBuySell{};
    // Who can't change his offer any more: -1 nobody, 0 the other one, 1 the own side, 2 both, who may agree then.
    void setLock(int typeLock);
    // A side has agreed.
    void setAgreed(int side);
    // It is over: back to the screen beneath, at once or from the page over it. What the player is writing in it
    // is for nobody else.
    static void end();
    // A side says something.
    void ChatBuySell(int side, const std::string& str);

    static constexpr int slots = 9;
    using Offer = std::array<Ref<MainItem>, slots>;
    const Offer& offer(int side) const { return mItemOther.at(side); }
    // By the own side.
    bool isOffered(const MainItem& item) const;

    // What the player typed: the gold that he offers, and a line for the other one.
    void giveMoney(const std::string& text);
    void say(const std::string& text);

    using MainScreen::Show;
    // Over `last`, or what that goes back to.
    void Show(Ref<MainScreen> last) override;
    bool isWindow() const override { return true; }
    void layOut() override;
    void keyBack() override;

    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    using Thing = Ref<MainItem>;
    enum Side { OWN, OTHER };
    struct Place {
        int x, y;
    };

    bool isLocked(Side side) const { return typeLock == 2 || typeLock == (side == OWN ? 1 : 0); }
    void setCommands();
    void placeCommands();
    void placeBubbles();
    void openMenu();
    void lock();
    void askForMoney();
    void askToTrade();
    void cancel();
    void openChat();
    // Puts a thing of the bag into the own offer, or takes it back.
    void setItemBuySell(const Thing& item);

    // --- what is chosen: a thing of the bag or of the other offer ---
    void select(bool isOther, int cell);
    void followSelection();
    void moveSelection(int dx, int dy);
    void updateContent();
    void tapBag();
    bool tapOffers();
    Thing thingAt(bool isOther, int cell) const;
    // Where a thing lies in the bag; -1 when it doesn't.
    static int cellOf(const Thing& item);

    // --- places on the screen ---
    int bagRows() const;
    int columnsTop() const;
    Place bagCell(int cell) const;
    Place offerCell(Side side, int slot) const;

    void paintWindow(mGraphics& g);
    void paintNames(mGraphics& g);
    void paintBag(mGraphics& g);
    void paintOffer(mGraphics& g, Side side);

    std::string nameBuy;
    std::array<Offer, 2> mItemOther;
    int typeLock = -1;
    std::array<bool, 2> isAgreed{};
    int64_t cancelledAt = 0; // by the player, in milliseconds since 1970
    std::array<Ref<PopupChat>, 2> mchat;

    int xDia = 0, yDia = 0, wDia = 0, hDia = 0;
    // There is room for a title. Even without one the screen is too low for one offer above the other.
    bool hasTitle = true, isLow = false;
    ListNew list; // the bag
    int shownRows = 6;
    Ref<iCommand> cmdchat;
    Weak<MainDialog> form; // asks for gold or a line

    bool isINVEN_BUY = false; // the other offer is looked at, not the bag
    int idSelect = -1;
    // What lies there, which is looked for again when the bag has changed.
    Thing chosen;
    Ref<MainTabNew> maintab; // tells about it
};

} // namespace duskhold
