#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

// A member of the own party.
struct ObjectParty : Object {
    std::string name;
    int Lv = 0;
    int idMap = 0, idArea = 0;
    int hp = 10, maxhp = 10;
};

// A small group of players who play together. The leader comes first.
struct MainParty : Object {
    std::string nameMain;
    mVector<Ref<ObjectParty>> vecPartys;
};

} // namespace duskhold
