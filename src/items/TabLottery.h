#pragma once

#include "items/MainTabNew.h"

#include <string_view>

namespace duskhold {

// The game of cups: the player chooses a reward, watches the cups change places, and picks one.
class TabLottery final : public MainTabNew {
public:
    TabLottery(const std::string& name, Item::Items rewards);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // --- the server's answers, for the game that was opened last ---
    // The reward lies under this cup: the game begins. A cup outside the row changes nothing.
    static void beginDrawing(int cup);
    // What the pick has won, and where the reward was.
    static void showResult(bool isWin, int cup);

    // --- the game plays by itself ---
    // In every tick, whatever is open: ends that when the player has left the page.
    static void CheckAutoContext();
    // Whether this present belongs to it, so that no dialog shows it.
    static bool HandlesAutoReward(std::string_view title, bool isLottery);
};

} // namespace duskhold
