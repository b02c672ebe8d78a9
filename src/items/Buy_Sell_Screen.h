#pragma once

#include "app/MainScreen.h"
#include "items/Item.h"

#include <array>

namespace duskhold {

// A trade with another player, in a window over the screen before it. GameCanvas::buy_sell keeps it while it
// lasts. The server decides everything; sides are 0 for the own one and 1 for the other.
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
    // It is over: back to the screen beneath, with a message.
    static void end(const std::string& message);
    // A side says something.
    void ChatBuySell(int side, const std::string& str);

    void commandPointer(int index, int subIndex) override;
    void commandTab(int index, int subIndex) override;
    void commandMenu(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    std::string nameBuy;
};

} // namespace duskhold
