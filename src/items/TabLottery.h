#pragma once

#include "items/MainTabNew.h"

#include <string_view>

namespace duskhold {

// The game of cups, in the character menu.
class TabLottery : public MainTabNew {
public:
    // Whether the game plays by itself, and this present belongs to it.
    static bool HandlesAutoReward([[maybe_unused]] std::string_view title, [[maybe_unused]] bool isLottery) {
        return false;
    }
};

} // namespace duskhold
