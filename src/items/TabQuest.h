#pragma once

#include "items/MainTabNew.h"

#include <string>
#include <vector>

namespace duskhold {

// The quests of the own character, in the character menu.
class TabQuest : public MainTabNew {
public:
    static PerTab<Ref<TabQuest>> me;
    // Names of quest items by id; empty until the server has sent them.
    static PerTab<std::vector<std::string>> nameItemQuest;

    // Takes over what has changed; begins at the top if wanted.
    void resetTab(bool) {}
};

} // namespace duskhold
