#pragma once

#include "platform/Object.h"

#include <string>

namespace duskhold {

// A clan, as it stands over its members' heads.
struct MainClan : Object {
    int IdClan = 0;
    std::string shortName, name;
    int IdIcon = 0;
    bool isRemove = false; // it is no more
};

} // namespace duskhold
