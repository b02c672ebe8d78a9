#pragma once

#include "app/MainScreen.h"
#include "platform/mHashTable.h"

#include <string>
#include <vector>

namespace duskhold {

class MainItem;

// A mount and what it wears; `name` is the title. GameCanvas::showMount is made when the first one is shown.
class infoShow : public MainScreen {
public:
    // What the mount wears; keys are the numbers of the slots.
    static PerTab<mHashTable<Ref<MainItem>>> vecEquipShow;

    int lv = 0;
    std::string exp;
    std::vector<std::string> info;

    // Gets the screen ready for what the fields hold; Show() follows. Kinds are those of Info_Other_Player.
    void init(int type);
};

} // namespace duskhold
