#pragma once

#include "social/EquipmentSheet.h"

#include <string>
#include <vector>

namespace duskhold {

// The own character's mount and what it wears; `name` is the title. GameCanvas::showMount is made when the first
// one is shown.
class infoShow final : public EquipmentSheet {
public:
    // What the mount wears; keys are the numbers of the slots.
    static PerTab<mHashTable<Ref<MainItem>>> vecEquipShow;

    int lv = 0;
    std::string exp;
    std::vector<std::string> info;

    infoShow() : EquipmentSheet(230) {}

    // Gets the screen ready for what the fields hold; Show() follows. All kinds are only looked at.
    void init(int);

    // A newer answer closes nothing that is open over the sheet.
    using EquipmentSheet::Show;
    void Show(Ref<MainScreen> last) override;

private:
    const Equipment& equipment() const override { return vecEquipShow(); }
    void paintOwner(mGraphics& g) override;
};

} // namespace duskhold
