#pragma once

#include "items/MainTabNew.h"

#include <string>
#include <vector>

namespace duskhold {

// The quests of the own character, in the character menu.
class TabQuest final : public MainTabNew {
public:
    TabQuest();
    // The one of the character menu.
    static PerTab<Ref<TabQuest>> me;
    // Names of quest items by id; empty until the server has sent them.
    static PerTab<std::vector<std::string>> nameItemQuest;

    // Takes over what has changed; begins at the top if wanted.
    void resetTab(bool isResetCmy);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
};

} // namespace duskhold
