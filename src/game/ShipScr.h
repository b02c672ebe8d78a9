#pragma once

#include "app/MainScreen.h"

namespace duskhold {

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

    void Show() override;
    using MainScreen::Show;
};

} // namespace duskhold
