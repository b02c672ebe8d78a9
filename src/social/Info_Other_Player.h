#pragma once

#include "app/MainScreen.h"
#include "platform/mHashTable.h"

namespace duskhold {

class MainItem;
class MainObject;
class PetItem;

// Another player's equipment. GameCanvas::info_other_player is made when the first one is shown.
class Info_Other_Player : public MainScreen {
public:
    // To look at, or with a duel to accept.
    static constexpr int VIEW = 0, THACH_DAU = 1, THACH_DAU_INFO = 100;

    // What the player wears; keys are the numbers of the slots.
    static PerTab<mHashTable<Ref<MainItem>>> vecEquipShow;
    static PerTab<Ref<MainObject>> showObject;
    // Empty for a player without one.
    static PerTab<Ref<PetItem>> showPet;

    // Gets the screen ready for what the fields hold; Show() follows.
    void init(int type);
};

} // namespace duskhold
