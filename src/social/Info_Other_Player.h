#pragma once

#include "social/EquipmentSheet.h"

namespace duskhold {

class MainObject;
class PetItem;

// Another player's equipment, on two pages. GameCanvas::info_other_player is made when the first one is shown.
class Info_Other_Player final : public EquipmentSheet {
public:
    // To look at, or with a duel to accept.
    static constexpr int VIEW = 0, THACH_DAU = 1, THACH_DAU_INFO = 100;

    // What the player wears; keys are the numbers of the slots.
    static PerTab<mHashTable<Ref<MainItem>>> vecEquipShow;
    // Made for this window from the message that opens it; his figure on the map is another object.
    static PerTab<Ref<MainObject>> showObject;
    // Empty for a player without one.
    static PerTab<Ref<PetItem>> showPet;

    Info_Other_Player() : EquipmentSheet(180) {}

    // Gets the screen ready for what the fields hold; Show() follows.
    void init(int type);

    bool isReadFirst() const override { return type == THACH_DAU; }
    void layOut() override;
    void updatekey() override;
    void updatePointer() override;

private:
    const Equipment& equipment() const override { return vecEquipShow(); }
    void paintOwner(mGraphics& g) override;
    Ref<iCommand> commandFor(MainItem& item) override;
    bool hasPlaceholders() const override { return true; }
    int bottom() const override;

    void turnPage();
    void openMenu();

    int type = VIEW;
    Ref<iCommand> cmdPage;
};

} // namespace duskhold
