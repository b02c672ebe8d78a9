#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <string>
#include <vector>

namespace duskhold {

class MainItem;
class mGraphics;

// An option of an item: what it adds to whom wears it.
struct MainInfoItem {
    int id = 0;
    int value = 0;
    // Upper end of a range; 0 for none.
    int maxDam = 0;
};

// An item as it lies in a bag, a shop or on its owner.
class Item : public Object {
public:
    // How an option is called, the colour code of its line, and how its value is written; by option id.
    struct InfoItem {
        std::string name;
        int color = 0;
        int isPercent = 0;
    };
    static PerTab<std::vector<InfoItem>> infoItems;

    // The own bag.
    static PerTab<mVector<Ref<MainItem>>> VecInvetoryPlayer;

    // The value of an option as text.
    static std::string getPercent(int kind, int value);

    int Id = 0;
    // One of MainObject's categories.
    int ItemCatagory = 0;
    // Potions restore health (0), mana (1) or something else.
    int typePotion = 0;
    int colorNameItem = 0;
    int LvItem = 0;
    std::string itemName;
    std::vector<MainInfoItem> mInfo;
    std::vector<std::string> mcontent;
};

} // namespace duskhold
