#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

// What the own character wears, in the character menu.
class TabMySeftNew final : public MainTabNew {
public:
    explicit TabMySeftNew(const std::string& name);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // How far its right half is moved on a small screen, logical pixels.
    static int delta();

    // Asks what the character would be like with an item in a slot; pages of the bag ask with slot 0. The answers
    // don't name the item but come in the order of the requests, so all of them go through here.
    static void requestInfo(int slot, int id);
    static void receiveInfo(std::vector<MainInfoItem> info);
};

} // namespace duskhold
