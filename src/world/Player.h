#pragma once

#include "world/MainObject.h"

namespace duskhold {

// The own character.
class Player : public MainObject {
public:
    Player() = default;
    Player(int ID, int type, std::string name, int x, int y) {
        this->ID = ID;
        typeObject = type;
        this->name = std::move(name);
        this->x = x;
        this->y = y;
    }
};

} // namespace duskhold
