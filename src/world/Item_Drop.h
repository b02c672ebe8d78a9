#pragma once

#include "world/MainObject.h"

namespace duskhold {

// Something that lies on the map: an item, a potion, a thing for a quest or a material. It hops out of whoever
// dropped it, can be picked up and is gone after a minute.
class Item_Drop : public MainObject {
public:
    // `type` is a category; `color` is the quality of an item, and the kind of a potion: 0 health, 1 mana.
    Item_Drop(int ID, int type, const std::string& name, int x, int y, int IdIcon, int color);

    void update() override;
    void paint(mGraphics& g) override;
    void paintAvatarFocus(mGraphics& g, int x, int y) override;

private:
    Ref<mImage> icon();

    int64_t timeAp;  // when it appeared, milliseconds since 1970
    int timefly = 0; // ticks on its way to who picks it up
};

} // namespace duskhold
