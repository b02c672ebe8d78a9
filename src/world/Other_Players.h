#pragma once

#include "world/MainObject.h"

namespace duskhold {

// Another player's character, or one that stands on a screen to be chosen.
class Other_Players : public MainObject {
public:
    Other_Players(int ID, int type, const std::string& name, int x, int y) : MainObject(ID, type, name, x, y) {
        vMax = 6;
        wOne = 30;
        hOne = 40;
        xsai = 1;
        ysai = 2;
    }
};

} // namespace duskhold
