#pragma once

#include "app/MainScreen.h"

#include <cstdint>

namespace duskhold {

class EffectAuto;
class Player;

// The voyage between two harbours.
class ShipScr final : public MainScreen {
public:
    // The running tab's, made when it is first asked for.
    static Ref<ShipScr> gI();

    // Harbours from which ships leave, as the server knows them: that of map 19, that of map 67.
    static constexpr int HARBOUR_19 = 1, HARBOUR_67 = 3;
    int typeMap = HARBOUR_19;
    // The player has asked for more wind.
    bool isSpeed = false;

    // Prepares a voyage of so many seconds. It begins with Show().
    void setShipScr(int maxTime);

    bool isReadFirst() const override { return bool(center); } // more wind costs gems
    void Show() override;
    using MainScreen::Show;
    void update() override;
    void paint(mGraphics& g) override;

    // Lets the own character stand on a ship that is at (x, y).
    static void standOnDeck(Player& player, int x, int y);

private:
    void sail(int64_t now);

    Ref<EffectAuto> eff;                // the ship
    int way = 0;                        // how far it has come, logical pixels
    int64_t timeStart = 0, maxTime = 0; // milliseconds
    int64_t timeAsk = 0;                // when the server may be asked for the arrival (again)
};

} // namespace duskhold
